// Renders the songs, a file each, and all effects into one file. Ogg keeps exact lengths, which loops and pieces need.
import { readdirSync } from 'node:fs'
import { createOggEncoder } from 'wasm-media-encoders'
import { effectFiles, renderEffect } from '../../sound/effects.mjs'
import { renderSong } from '../../sound/score.mjs'
import { SAMPLE_RATE } from '../../sound/synth.mjs'
import { cached, publish, recipeOf } from './recipe.mjs'

const SONGS = new URL('../../sound/songs/', import.meta.url)
const QUALITY = { song: 1, effects: 2 }
/** Silence between packed effects, so that none hears its neighbour. */
const GAP_SAMPLES = Math.round(0.03 * SAMPLE_RATE)
/** The encoder would draw a random one, and every bake would differ. */
const STREAM_SERIAL = 1

const seconds = (samples) => Number((samples / SAMPLE_RATE).toFixed(5))

async function encode(channels, vbrQuality) {
  const encoder = await createOggEncoder()
  encoder.configure({ sampleRate: SAMPLE_RATE, channels: channels.length, vbrQuality, oggSerialNo: STREAM_SERIAL })
  const pieces = []
  for (let start = 0; start < channels[0].length; start += SAMPLE_RATE) {
    pieces.push(Buffer.from(encoder.encode(channels.map((channel) => channel.subarray(start, start + SAMPLE_RATE)))))
  }
  return Buffer.concat([...pieces, Buffer.from(encoder.finalize())])
}

async function bakeSong(song) {
  const { mix } = renderSong(song)
  return { bytes: await encode(mix, QUALITY.song), length: seconds(mix[0].length) }
}

async function bakeEffects() {
  const sounds = effectFiles.map(renderEffect)
  const all = new Float32Array(sounds.reduce((sum, sound) => sum + sound.length + GAP_SAMPLES, 0))
  const effects = {}
  let start = 0
  sounds.forEach((sound, index) => {
    all.set(sound, start)
    effects[effectFiles[index].file] = [seconds(start), seconds(sound.length)]
    start += sound.length + GAP_SAMPLES
  })
  return { bytes: await encode([all], QUALITY.effects), effects }
}

export async function bake() {
  const recipe = recipeOf('sounds')
  const { bytes, effects } = await cached(`effects-${recipe}`, bakeEffects)
  const [files, songs] = [new Map([['effects.ogg', bytes]]), {}]
  for (const file of readdirSync(SONGS).sort()) {
    const { default: song } = await import(new URL(file, SONGS))
    const baked = await cached(`${song.name}-${recipe}`, () => bakeSong(song))
    files.set(`${song.name}.ogg`, baked.bytes)
    songs[song.name] = baked.length
  }
  publish('sounds', files)
  return { songs, effects }
}
