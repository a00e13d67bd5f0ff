// What effects are made of: a swish, a thud, a spark. Every gesture answers a sound whose highest peak is 1;
// pitches are in hertz, lengths in seconds.

import { voices } from './instruments.mjs'
import {
  drive,
  drop,
  envelope,
  filter,
  gain,
  glide,
  midiToHertz,
  mix,
  noise,
  peakOf,
  ring,
  samplesIn,
  tone,
  tremble,
} from './synth.mjs'

// How materials ring: [ratio to the pitch, strength, share of the length].
const MATERIALS = {
  steel: [
    [1, 0.5, 1],
    [1.47, 0.4, 0.8],
    [2.09, 0.35, 0.7],
    [2.56, 0.25, 0.5],
    [3.94, 0.2, 0.35],
  ],
  coin: [
    [1, 0.6, 1],
    [1.71, 0.35, 0.7],
    [2.93, 0.3, 0.4],
  ],
  glass: [
    [1, 0.6, 1],
    [2.32, 0.4, 0.6],
    [4.25, 0.25, 0.35],
    [6.63, 0.15, 0.2],
  ],
  bell: [
    [0.5, 0.3, 1],
    [1, 0.6, 0.9],
    [1.2, 0.3, 0.6],
    [2, 0.3, 0.5],
    [2.7, 0.15, 0.3],
  ],
  wood: [
    [1, 0.8, 0.5],
    [2.58, 0.3, 0.25],
    [4.9, 0.12, 0.12],
  ],
  stone: [
    [1, 0.6, 0.35],
    [1.63, 0.5, 0.3],
    [2.41, 0.4, 0.2],
    [3.7, 0.3, 0.15],
  ],
}

const even = (sound) => gain(sound, 1 / (peakOf([sound]) || 1))

// The two strongest resonances of the mouth.
const VOWELS = { a: [800, 1250], e: [480, 1950], i: [300, 2500], o: [480, 880], u: [330, 720] }

/** The gestures for one sound: `random` makes its noise, `pitch` shifts all of it a little (variants of a sound differ by both). */
export function createGestures(random, pitch = 1) {
  const between = (low, high) => low + (high - low) * random()
  const air = (seconds) => noise(seconds, random)

  /** Sounds one upon the other; a layer is a sound or [sound, strength, delay]. */
  function layers(...list) {
    const all = list.map((layer) => (Array.isArray(layer) ? layer : [layer]))
    const sound = new Float32Array(Math.max(...all.map(([one, , delay = 0]) => one.length + samplesIn(delay))))
    for (const [one, strength = 1, delay = 0] of all) mix(sound, one, strength, delay)
    return even(sound)
  }

  /** Air cut by something: the noise moves `from` one pitch `to` another. `rise` is the share of the length until it is loudest. */
  const swish = (from, to, seconds, { rise = 0.35, width = 1.6 } = {}) =>
    even(
      envelope(filter(air(seconds), 'band', glide(from * pitch, to * pitch, seconds), width), {
        attack: seconds * rise,
        decay: seconds * 0.22,
        release: 0.02,
      }),
    )

  /** Something solid that is struck. */
  function ting(hertz, seconds, material = 'steel') {
    const partials = MATERIALS[material].map(([ratio, strength, share]) => [ratio, strength, share * seconds])
    return even(envelope(ring(hertz * pitch, seconds, partials), { attack: 0.001, decay: seconds * 0.4 }))
  }

  /** Something heavy that lands. */
  const thud = (hertz, seconds, { snap = 0.35 } = {}) =>
    layers(
      drive(
        envelope(tone('sine', drop(hertz * 3 * pitch, hertz * pitch, 0.018), seconds), {
          attack: 0.001,
          decay: seconds * 0.3,
        }),
        1.8,
      ),
      [crack(1400, 0.03), snap],
    )

  /** A short dry noise. */
  const crack = (hertz, seconds, width = 0.8) =>
    even(envelope(filter(air(seconds), 'band', hertz * pitch, width), { attack: 0.0007, decay: seconds * 0.25 }))

  /** A burst with a belly: dark noise that closes, over a falling tone. */
  const burst = (hertz, seconds, { open = 3500, belly = 0.9 } = {}) =>
    layers(
      [
        drive(
          envelope(filter(air(seconds), 'low', drop(open * pitch, hertz * 2, seconds * 0.18), 0.8), {
            attack: 0.002,
            decay: seconds * 0.24,
          }),
          2.2,
        ),
        0.8,
      ],
      [
        envelope(tone('sine', drop(hertz * 3.2 * pitch, hertz * pitch, 0.05), seconds), {
          attack: 0.002,
          decay: seconds * 0.25,
        }),
        belly,
      ],
    )

  /** A tone on its way from one pitch to another. */
  const slide = (wave, from, to, seconds, { attack = 0.004, decay = seconds * 0.45, sustain = 0 } = {}) =>
    even(
      envelope(tone(wave, glide(from * pitch, to * pitch, seconds), seconds), {
        attack,
        decay,
        sustain,
        release: Math.min(0.03, seconds / 4),
      }),
    )

  /** A spark that cannot keep its pitch. */
  function zap(from, to, seconds, { rough = 0.35 } = {}) {
    const way = glide(from * pitch, to * pitch, seconds)
    const sound = tone('saw', (time) => way(time) * (1 + rough * (random() - 0.5) * 2), seconds)
    return even(
      envelope(filter(layers(sound, [air(seconds), 0.25]), 'high', 500), { attack: 0.001, decay: seconds * 0.3 }),
    )
  }

  const bubble = (hertz, seconds = 0.09) =>
    slide('sine', hertz, hertz * 2.1, seconds, { attack: 0.006, decay: seconds * 0.5 })

  /** Fire: low breath with crackles in it. */
  const flames = (seconds, hertz = 700) =>
    layers(
      even(
        envelope(filter(air(seconds), 'band', glide(hertz * 1.8 * pitch, hertz * pitch, seconds), 0.7), {
          attack: seconds * 0.12,
          decay: seconds * 0.3,
        }),
      ),
      [scatter(Math.round(seconds * 30), seconds * 0.8, () => crack(between(2500, 5000), 0.012)), 0.5],
    )

  /** Many small sounds, early ones closer together and louder. */
  function scatter(count, seconds, make) {
    return layers(
      ...Array.from({ length: count }, (_, index) => [
        make(index),
        1 - (0.65 * index) / count,
        seconds * (index / count) ** 1.25 + between(0, seconds / count / 2),
      ]),
    )
  }

  /** A few notes of a band's voice, given as MIDI numbers, one every `gap` seconds; each is cut off soon after its `length`. */
  function notes(voice, list, gap, length = Math.max(gap, 0.12)) {
    const play = (note) => {
      const sound = voices[voice](midiToHertz(note) * pitch ** 0.25, length, random)
      return envelope(sound.slice(0, samplesIn(length * 1.5 + 0.1)), { sustain: 1, release: length * 0.5 + 0.1 })
    }
    return layers(...list.map((note, index) => [play(note), 1, index * gap]))
  }

  /** A mouth: one vowel, gliding in pitch. */
  function speak(vowel, from, to, seconds, { breath = 0.06, attack = 0.008 } = {}) {
    const throat = layers(tone('saw', glide(from * pitch, to * pitch, seconds), seconds), [air(seconds), breath])
    const [first, second] = VOWELS[vowel]
    const sound = layers(
      filter(throat.slice(), 'band', first, 4),
      [filter(throat.slice(), 'band', second, 6), 0.7],
      [filter(throat, 'low', from * 1.5), 0.35],
    )
    return even(envelope(sound, { attack, decay: seconds, sustain: 0.5, release: seconds * 0.35 }))
  }

  return {
    layers,
    swish,
    ting,
    thud,
    crack,
    burst,
    slide,
    zap,
    bubble,
    flames,
    scatter,
    notes,
    speak,
    between,
    tremble,
    filter,
  }
}
