// Renders the songs, a file each, and all effects into one file. Ogg keeps exact lengths, which loops and pieces need.
import { readdirSync } from 'node:fs'
import { createOggEncoder } from 'wasm-media-encoders'
import { effectFiles, MELODIES, PICKUP_NOTES, renderEffect } from '../../sound/effects.mjs'
import { readSong, renderSong } from '../../sound/score.mjs'
import { SAMPLE_RATE } from '../../sound/synth.mjs'
import { cached, publish, recipeOf, versioned } from './recipe.mjs'

const SONGS = new URL('../../sound/songs/', import.meta.url)
/** The first two songs and the effects are fetched before the first day, which has 10 MB for all it needs. */
const EARLY_SONGS = ['bgm_main', 'bgm_battle']
const QUALITY = { earlySong: 1, song: 3, effects: 1.5 }
/** Nobody misses what lies above 16 kHz, and what lies below gets its room. */
const CODED_RATE = 32_000
/** Silence between packed effects, so that none hears its neighbour. */
const GAP_SAMPLES = Math.round(0.03 * SAMPLE_RATE)
/** The encoder would draw a random one, and every bake would differ. */
const STREAM_SERIAL = 1

const seconds = (samples) => Number((samples / SAMPLE_RATE).toFixed(5))

/** Samples a loop anew at the lower rate: each new sample is a weighed mean of those around its place. */
function resample(loop) {
  const step = SAMPLE_RATE / CODED_RATE
  const reach = 24
  const sinc = (x) => (x === 0 ? 1 : Math.sin(Math.PI * x) / (Math.PI * x))
  return Float32Array.from({ length: Math.round(loop.length / step) }, (_, index) => {
    const place = index * step
    let sum = 0
    for (let at = Math.ceil(place - reach); at <= place + reach; at++) {
      const distance = at - place
      const weight = sinc(distance / step) * (0.5 + 0.5 * Math.cos((Math.PI * distance) / reach))
      sum += (loop[(at + loop.length) % loop.length] * weight) / step
    }
    return sum
  })
}

async function encode(loops, vbrQuality) {
  const channels = loops.map(resample)
  const encoder = await createOggEncoder()
  encoder.configure({ sampleRate: CODED_RATE, channels: channels.length, vbrQuality, oggSerialNo: STREAM_SERIAL })
  const pieces = []
  for (let start = 0; start < channels[0].length; start += CODED_RATE) {
    pieces.push(Buffer.from(encoder.encode(channels.map((channel) => channel.subarray(start, start + CODED_RATE)))))
  }
  return Buffer.concat([...pieces, Buffer.from(encoder.finalize())])
}

async function bakeSong(song) {
  const { mix } = renderSong(song)
  const quality = EARLY_SONGS.includes(song.name) ? QUALITY.earlySong : QUALITY.song
  return { bytes: await encode(mix, quality), length: seconds(mix[0].length) }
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

/** By how many semitones, at least, each melody must move to lie in a song's key. */
function tuningsOf(song) {
  const { tonic, scale } = readSong(song).song.key
  const inKey = (note) => scale.some((step) => (note - tonic - step) % 12 === 0)
  const shiftOf = (notes) => [0, -1, 1, -2, 2, -3, 3].find((shift) => notes.every((note) => inKey(note + shift)))
  return Object.fromEntries(Object.entries(MELODIES).map(([file, notes]) => [file, shiftOf(notes)]))
}

export async function bake() {
  const recipe = recipeOf('sounds')
  const { bytes, effects } = await cached(`effects-${recipe}`, bakeEffects)
  const effectsFile = versioned('effects.ogg', bytes)
  const [files, songs, pickupNotes, tunings] = [new Map([[effectsFile, bytes]]), {}, {}, {}]
  for (const file of readdirSync(SONGS).sort()) {
    const { default: song } = await import(new URL(file, SONGS))
    const baked = await cached(`${song.name}-${recipe}`, () => bakeSong(song))
    const songFile = versioned(`${song.name}.ogg`, baked.bytes)
    files.set(songFile, baked.bytes)
    songs[song.name] = [songFile, baked.length]
    pickupNotes[song.name] = pickupNotesOf(song)
    tunings[song.name] = tuningsOf(song)
  }
  publish('sounds', files)
  return { effectsFile, songs, effects, pickupNotes, tunings }
}
