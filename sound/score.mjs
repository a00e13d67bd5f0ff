// Turns a song, written as data, into sound. How to write one: README.md.

import { drums, voices } from './instruments.mjs'
import {
  activeLevel,
  addEcho,
  addRoom,
  createLoop,
  createRandom,
  filterLoop,
  fromDecibels,
  gain,
  limit,
  midiToHertz,
  mix,
  place,
  rmsOf,
  SAMPLE_RATE,
} from './synth.mjs'

const STEPS_PER_BEAT = 4 // everything is written in sixteenths
const SONG_LEVEL = fromDecibels(-16)
const PRESENCE = 0.7 // how much the heights are lifted at the end
const LETTERS = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 }
const ACCIDENTALS = { '': 0, '#': 1, b: -1 }
const SCALES = {
  major: [0, 2, 4, 5, 7, 9, 11],
  minor: [0, 2, 3, 5, 7, 8, 10],
  harmonic: [0, 2, 3, 5, 7, 8, 11],
  dorian: [0, 2, 3, 5, 7, 9, 10],
}
const CHORDS = {
  '': [0, 4, 7],
  m: [0, 3, 7],
  5: [0, 7],
  6: [0, 4, 7, 9],
  m6: [0, 3, 7, 9],
  7: [0, 4, 7, 10],
  m7: [0, 3, 7, 10],
  maj7: [0, 4, 7, 11],
  mmaj7: [0, 3, 7, 11],
  sus: [0, 5, 7],
  '7sus': [0, 5, 7, 10],
  dim: [0, 3, 6],
  dim7: [0, 3, 6, 9],
  m7b5: [0, 3, 6, 10],
  aug: [0, 4, 8],
  add9: [0, 2, 4, 7],
}

// How loud each kind of part stands in the mix, in decibels; `level` in a song's part is added.
const BALANCE = { melody: -18.5, harmony: -23.5, chords: -24, arpeggio: -23, bass: -19.5, drums: -19.5 }
const REGISTER = { chords: 55, arpeggio: 60, bass: 29 } // lowest note of each kind of part

// Where the drums stand: [strength, place from -1 left to 1 right].
const DRUM_SEATS = {
  kick: [0.75, 0],
  softKick: [0.8, 0],
  snare: [1.15, 0],
  clap: [2, 0.08],
  rim: [0.8, 0],
  hat: [0.45, 0.35],
  openHat: [0.4, 0.35],
  shaker: [0.4, -0.45],
  tambourine: [0.4, 0.4],
  brush: [0.9, 0],
  sweep: [0.35, 0],
  tom: [0.8, -0.3],
  lowTom: [0.85, 0.25],
  wood: [0.5, 0.25],
  ding: [0.4, 0.35],
  tick: [0.45, 0.3],
  tock: [0.45, -0.3],
  anvil: [0.42, -0.2],
  crash: [0.5, 0],
  rise: [0.4, 0],
}

function parsePitch(text) {
  const [, letter, accidental, octave] = /^([A-G])([#b]?)(\d)$/.exec(text)
  return LETTERS[letter] + ACCIDENTALS[accidental] + 12 * (Number(octave) + 1)
}

function parseKey(key) {
  const [tonic, scale] = key.split(' ')
  return { tonic: parsePitch(tonic), scale: SCALES[scale] }
}

/** Degree 1 is the key's own note, 8 the octave above, 0 the step below; '#' and 'b' in front raise and lower. */
function degreeToNote(text, { tonic, scale }) {
  const [, accidental, number] = /^([#b]?)(-?\d+)$/.exec(text) ?? []
  if (number === undefined) throw new Error(`"${text}" is no degree`)
  const steps = Number(number) - 1
  const octave = Math.floor(steps / 7)
  return tonic + 12 * octave + scale[steps - 7 * octave] + ACCIDENTALS[accidental]
}

function parseChord(text) {
  const [, letter, accidental, kind, bass] = /^([A-G])([#b]?)([^/]*)(?:\/([A-G][#b]?))?$/.exec(text) ?? []
  if (!CHORDS[kind]) throw new Error(`"${text}" is no chord that we know`)
  const root = (LETTERS[letter] + ACCIDENTALS[accidental] + 12) % 12
  const low = bass ? (LETTERS[bass[0]] + ACCIDENTALS[bass[1] ?? ''] + 12) % 12 : root
  return { name: text, root, bass: low, tones: CHORDS[kind].map((step) => (root + step) % 12), steps: CHORDS[kind] }
}

const barsOf = (text) => text.split('|').map((bar) => bar.trim().split(/\s+/).filter(Boolean))

/** 'F | Dm7 Gm | C7' → one chord for every step; chords in a bar share it equally, on whole beats where that works out. */
function parseChords(text, barSteps) {
  return barsOf(text).flatMap((bar) => {
    const chords = bar.map(parseChord)
    const beats = barSteps / STEPS_PER_BEAT
    return Array.from(
      { length: barSteps },
      (_, step) =>
        chords[Math.min(chords.length - 1, Math.floor((Math.floor(step / STEPS_PER_BEAT) * chords.length) / beats))],
    )
  })
}

/** '1:3 5:3 6 .:4' → notes with start, length and pitch; a length is in sixteenths, 2 when not given; '.' is a rest. */
function parseMelody(text, key, barSteps, where = 'melody') {
  const notes = []
  barsOf(text).forEach((bar, index) => {
    let step = index * barSteps
    for (const word of bar) {
      const [degree, length = 2] = word.split(':')
      if (degree !== '.')
        notes.push({ step, length: Number(length), note: degreeToNote(degree, key), degree, home: key.tonic % 12 })
      step += Number(length)
    }
    if (step !== (index + 1) * barSteps)
      throw new Error(`${where}, bar ${index + 1}: ${step - index * barSteps} steps in place of ${barSteps}`)
  })
  return notes
}

/** 'x-.x' → strokes: '-' holds, '.' is silence, any other sign starts a stroke. */
function parsePattern(pattern, steps, known = /^[Xxo.-]+$/) {
  const signs = pattern.replace(/[\s|]/g, '')
  if (!known.test(signs)) throw new Error(`"${pattern}" has a sign that this part does not know`)
  const strokes = []
  for (let step = 0; step < steps; step++) {
    const sign = signs[step % signs.length]
    const last = strokes.at(-1)
    if (sign === '-' && last?.step + last?.length === step) last.length++
    else if (sign !== '.' && sign !== '-') strokes.push({ step, length: 1, sign })
  }
  return strokes
}

const atOrAbove = (pitchClass, lowest) => lowest + ((((pitchClass - lowest) % 12) + 12) % 12)

/** A chord's notes from `lowest` upwards, without one that would rub against its neighbour below. */
const closeVoicing = (chord, lowest) =>
  chord.tones
    .map((tone) => atOrAbove(tone, lowest))
    .sort((a, b) => a - b)
    .filter((note, _, all) => !all.includes(note - 1))

const isNewChord = (chords, step) => step === 0 || chords[step].name !== chords[step - 1].name

/** A held chord moves on where the harmony does. */
function followChords(strokes, chords) {
  return strokes.flatMap((stroke) => {
    const pieces = [{ ...stroke, length: 1 }]
    for (let step = stroke.step + 1; step < stroke.step + stroke.length; step++) {
      if (isNewChord(chords, step)) pieces.push({ ...stroke, step, length: 1 })
      else pieces.at(-1).length++
    }
    return pieces
  })
}

function bassNote(chord, sign, lowest) {
  const root = atOrAbove(chord.bass, lowest)
  if (sign === '8') return root + 12
  return sign === '1' || chord.bass !== chord.root
    ? root
    : root + (chord.steps[{ 3: 1, 5: chord.steps.length > 2 ? 2 : 1, 7: 3 }[sign]] ?? 0)
}

const readers = {
  melody: (text, song, chords, part, where) => {
    const notes = parseMelody(text, part.key, song.barSteps, where)
    if (notes.some((note) => note.step >= chords.length)) throw new Error(`${where}: longer than its chords`)
    return notes.map((note) => ({ ...note, notes: [note.note] }))
  },
  chords: (text, song, chords, part) =>
    followChords(parsePattern(text, chords.length), chords).map((stroke) => ({
      ...stroke,
      notes: closeVoicing(chords[stroke.step], part.lowest),
    })),
  arpeggio: (text, song, chords, part) =>
    parsePattern(text, chords.length, /^[1-9a-f.-]+$/).map((stroke) => {
      const voicing = closeVoicing(chords[stroke.step], part.lowest)
      const index = parseInt(stroke.sign, 16) - 1
      return { ...stroke, notes: [voicing[index % voicing.length] + 12 * Math.floor(index / voicing.length)] }
    }),
  bass: (text, song, chords, part) =>
    followChords(parsePattern(text, chords.length, /^[13578.-]+$/), chords).map((stroke) => {
      const sign = isNewChord(chords, stroke.step) ? '1' : stroke.sign // a new chord needs its root
      return { ...stroke, notes: [bassNote(chords[stroke.step], sign, part.lowest)] }
    }),
}

/** A second voice below a melody: the next chord note at least a third lower. */
function harmonise(notes, chords) {
  return notes.map((note) => {
    const chord = chords[note.step]
    const below = chord.tones.map((tone) => atOrAbove(tone, note.note - 14)).filter((pitch) => pitch <= note.note - 3)
    return { ...note, notes: [Math.max(...below)] }
  })
}

/** A section's texts, with those of the section that it is `like`. */
function sectionOf(song, name) {
  const own = song.sections[name]
  if (!own) throw new Error(`${song.name} has no section "${name}"`)
  return own.like ? { ...sectionOf(song, own.like), ...own } : own
}

/** What a part plays in a section. A section's `lead` takes the tune from the part that has it otherwise. */
function textOf(section, part) {
  if (!section.lead || (part !== 'tune' && part !== section.lead)) return section[part]
  return part === section.lead ? section.tune : ''
}

/** Reads a song: all notes and strokes with their steps, section after section. */
export function readSong(data) {
  const song = { ...data, key: parseKey(data.key), barSteps: (data.beats ?? 4) * STEPS_PER_BEAT }
  const parts = Object.fromEntries(
    Object.entries(data.parts).map(([name, part]) => [
      name,
      { lowest: REGISTER[part.plays], ...part, key: part.key ? parseKey(part.key) : song.key, events: [] },
    ]),
  )
  const strokes = []
  const chords = []
  const sections = []
  for (const name of data.form.split(/\s+/)) {
    const section = sectionOf(song, name)
    const sectionKey = section.key && parseKey(section.key)
    const own = parseChords(section.chords, song.barSteps)
    const from = chords.length
    sections.push({ name, from, steps: own.length })
    chords.push(...own)
    for (const [partName, part] of Object.entries(parts)) {
      const text = textOf(section, partName)
      if (!text) continue
      const where = `${data.name}, ${name}, ${partName}`
      const player = { ...part, key: sectionKey ?? part.key }
      const events =
        part.plays === 'harmony'
          ? harmonise(readers.melody(section[text], song, own, player, where), own)
          : readers[part.plays](text, song, own, player, where)
      part.events.push(...events.map((event) => ({ ...event, step: event.step + from })))
    }
    const bars = (section.drums ?? '').split(/\s+/).filter(Boolean)
    for (let bar = 0; bars.length && bar < own.length / song.barSteps; bar++) {
      const groove = song.grooves[bars[bar % bars.length]]
      if (!groove) throw new Error(`${data.name} has no groove "${bars[bar % bars.length]}"`)
      for (const [drum, pattern] of Object.entries(groove)) {
        for (const stroke of parsePattern(pattern, song.barSteps))
          strokes.push({ drum, step: from + bar * song.barSteps + stroke.step, sign: stroke.sign })
      }
    }
  }
  return { song, parts, strokes, chords, sections }
}

const SWELL = 3 // decibels by which the middle of a phrase stands above its ends
const UNEVEN = 1.5 // decibels of chance between one note and the next
const LATENESS = { melody: 0.018, harmony: 0.018, chords: 0.008, arpeggio: 0.008, bass: 0.005 } // seconds at most

/** A melody as somebody with lungs plays it: each phrase swells and sinks, high notes are stronger. Answers factors. */
function breathe(events, random) {
  const phrases = [[]]
  events.forEach((event, index) => {
    const before = events[index - 1]
    if (before && event.step > before.step + before.length) phrases.push([])
    phrases.at(-1).push(event)
  })
  return phrases.flatMap((phrase) => {
    const middle = phrase.reduce((sum, { notes }) => sum + notes[0], 0) / phrase.length
    return phrase.map(({ notes }, index) => {
      const swell = SWELL * (Math.sin((Math.PI * (index + 0.5)) / phrase.length) - 0.6)
      return fromDecibels(swell + (notes[0] - middle) / 6 + UNEVEN * (random() - 0.5))
    })
  })
}

const STROKE_LEVEL = { X: 1.25, x: 1, o: 0.55 }

/** Renders a song: `mix` is the finished stereo loop, `stems` its parts before the last steps (for checks). */
export function renderSong(data) {
  const { song, parts, strokes, chords } = readSong(data)
  const stepSamples = (60 / data.tempo / STEPS_PER_BEAT) * SAMPLE_RATE
  const length = Math.round(chords.length * stepSamples)
  const swing = data.swing ?? 0 // how late every second sixteenth comes, as a share of a step
  const startOf = (step) => Math.round((step + (step % 2 ? swing : 0)) * stepSamples)
  const dry = createLoop(length)
  const echo = createLoop(length)
  const room = createLoop(length)
  const stems = {}

  const blend = (name, stem, decibels, part) => {
    const factor = fromDecibels(decibels) / (activeLevel(stem) || 1)
    stems[name] = stem.map((channel) => gain(channel, factor))
    for (const side of [0, 1]) {
      mix(dry[side], stem[side])
      if (part.echo) mix(echo[side], stem[side], part.echo)
      if (part.room) mix(room[side], stem[side], part.room)
    }
  }

  for (const [name, part] of Object.entries(parts)) {
    if (!part.events.length) continue
    const stem = createLoop(length)
    const cache = new Map()
    const random = createRandom(`${data.name} ${name}`)
    const isSung = part.plays === 'melody' || part.plays === 'harmony'
    const breath = isSung ? breathe(part.events, random) : []
    for (const [index, event] of part.events.entries()) {
      const seconds = ((event.length - 0.15) * stepSamples) / SAMPLE_RATE
      const accent =
        (STROKE_LEVEL[event.sign] ?? 1) *
        (event.step % song.barSteps === 0 ? 1.06 : 0.94 + 0.08 * random()) *
        (breath[index] ?? 1)
      const start = startOf(event.step) + Math.round(LATENESS[part.plays] * (random() - 0.3) * SAMPLE_RATE)
      event.notes.forEach((note, string) => {
        const pitch = note + (part.transpose ?? 0)
        const id = `${pitch} ${event.length}`
        if (!cache.has(id))
          cache.set(id, voices[part.voice](midiToHertz(pitch), seconds, createRandom(`${name} ${id}`)))
        const spread = event.notes.length > 1 ? (string / (event.notes.length - 1) - 0.5) * (part.width ?? 0.5) : 0
        const late = (part.strum ?? 0) * string * SAMPLE_RATE
        place(stem, cache.get(id), start + Math.round(late), accent, (part.pan ?? 0) + spread)
      })
    }
    blend(name, stem, BALANCE[part.plays] + (part.level ?? 0), part)
  }

  if (strokes.length) {
    const stem = createLoop(length)
    const cache = new Map()
    strokes.forEach(({ drum, step, sign }, index) => {
      const [strength, pan] = DRUM_SEATS[drum]
      const id = `${drum} ${index % 4}` // four strokes of each drum, so that none sounds like a machine
      if (!cache.has(id)) cache.set(id, drums[drum](createRandom(id)))
      place(stem, cache.get(id), startOf(step), STROKE_LEVEL[sign] * strength, pan)
    })
    blend('drums', stem, BALANCE.drums + (data.drumLevel ?? 0), { room: 0.12 })
  }

  addEcho(dry, echo, Math.round(stepSamples * 3))
  addRoom(dry, room, data.room)
  const finished = filterLoop(dry, 'high', 32) // neither rumble nor offset
  const presence = filterLoop(dry, 'high', 3000, 0.5)
  finished.forEach((channel, side) => mix(channel, presence[side], PRESENCE))
  for (let round = 0; round < 2; round++) {
    const factor = SONG_LEVEL / rmsOf(finished)
    finished.forEach((channel) => gain(channel, factor))
    limit(finished)
  }
  return { mix: finished, stems, length }
}
