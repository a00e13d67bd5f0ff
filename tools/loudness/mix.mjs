// Mixes what a fight has played, from the recipes as they are now: nothing needs to be baked first.
import { readdirSync } from 'node:fs'
import { effectFiles, renderEffect } from '../../sound/effects.mjs'
import { renderSong } from '../../sound/score.mjs'
import { createLoop, mix, SAMPLE_RATE, samplesIn } from '../../sound/synth.mjs'

const SONGS = new URL('../../sound/songs/', import.meta.url)
const songs = new Map()
for (const file of readdirSync(SONGS)) {
  const { default: song } = await import(new URL(file, SONGS))
  songs.set(song.name, song)
}
const effects = new Map(effectFiles.map((effect) => [effect.file, effect]))
const rendered = new Map()

export const isSong = (name) => songs.has(name)

/** Both channels of a song, the one of an effect. */
function render(name) {
  const make = () => (isSong(name) ? renderSong(songs.get(name)).mix : [renderEffect(effects.get(name))])
  if (!rendered.has(name)) rendered.set(name, make())
  return rendered.get(name)
}

/** Adds a looping song to what is heard from `from` on, with its volume as it changed. */
function addSong(target, play, from) {
  const song = render(play.name)
  play.volumes.forEach(([time, volume], index) => {
    const until = Math.min(play.end, play.volumes[index + 1]?.[0] ?? Infinity)
    const first = Math.max(0, Math.round((time - from) * SAMPLE_RATE))
    const last = Math.min(target[0].length, Math.round((until - from) * SAMPLE_RATE))
    if (volume === 0 || last <= first) return
    const offset = Math.round((from - play.start) * SAMPLE_RATE)
    for (let i = first, at = (first + offset) % song[0].length; i < last; i++) {
      target[0][i] += volume * song[0][at]
      target[1][i] += volume * song[1][at]
      if (++at === song[0].length) at = 0
    }
  })
}

/** An effect as it was played, cut off where it was stopped. */
export function heardEffect({ name, start, end, volumes }) {
  const [sound] = render(name)
  return { sound: sound.subarray(0, samplesIn(end - start)), volume: volumes[0][1] }
}

/** What was heard in a stretch of time: the music in stereo, the effects that `wanted` names in one channel. */
export function mixStretch(plays, { start, end }, wanted = () => true) {
  const music = createLoop(samplesIn(end - start))
  const sounds = new Float32Array(music[0].length)
  for (const play of plays) {
    if (play.end <= start || play.start >= end) continue
    if (isSong(play.name)) addSong(music, play, start)
    else if (play.start >= start && wanted(play.name)) {
      const { sound, volume } = heardEffect(play)
      mix(sounds, sound, volume, play.start - start)
    }
  }
  return { music, sounds }
}
