// Renders the songs, a file each, and all effects into one file. Ogg keeps exact lengths, which loops and pieces need.
import { readdirSync } from 'node:fs'
import { createOggEncoder } from 'wasm-media-encoders'
import { effectFiles, PICKUP_NOTES, renderEffect } from '../../sound/effects.mjs'
import { readSong, renderSong } from '../../sound/score.mjs'
import { SAMPLE_RATE } from '../../sound/synth.mjs'
import { cached, publish, recipeOf } from './recipe.mjs'

const SONGS = new URL('../../sound/songs/', import.meta.url)
const QUALITY = { song: 3, effects: 2 }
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

/** The numbers of the pickup notes that go with any chord of a song: those among five notes of its key. */
function pickupNotesOf(song) {
  const { tonic, scale } = readSong(song).song.key
  const degrees = scale[2] === 4 ? [1, 2, 3, 5, 6] : [1, 3, 4, 5, 7]
  const fitting = degrees.map((degree) => (tonic + scale[degree - 1]) % 12)
  return PICKUP_NOTES.flatMap((note, index) => (fitting.includes(note % 12) ? [index + 1] : []))
}

export async function bake() {
  const recipe = recipeOf('sounds')
  const { bytes, effects } = await cached(`effects-${recipe}`, bakeEffects)
  const [files, songs, pickupNotes] = [new Map([['effects.ogg', bytes]]), {}, {}]
  for (const file of readdirSync(SONGS).sort()) {
    const { default: song } = await import(new URL(file, SONGS))
    const baked = await cached(`${song.name}-${recipe}`, () => bakeSong(song))
    files.set(`${song.name}.ogg`, baked.bytes)
    songs[song.name] = baked.length
    pickupNotes[song.name] = pickupNotesOf(song)
  }
  publish('sounds', files)
  return { songs, effects, pickupNotes }
}
