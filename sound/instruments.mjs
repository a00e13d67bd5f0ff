// The band. A voice plays one note: (frequency, seconds, random) → sound. A drum plays one stroke: (random) → sound.
// How loud they stand in the mix is decided in score.mjs; here only their own sound matters.

import {
  chorus,
  drive,
  drop,
  envelope,
  filter,
  gain,
  glide,
  mix,
  noise,
  pluck,
  ring,
  tone,
  tremble,
  vibrato,
} from './synth.mjs'

const bright = (frequency, factor, least = 400) => Math.max(least, frequency * factor)

/** A filter that opens with the note and closes again, as strings, horns and hammers do. */
const opening = (frequency, from, to, seconds) => (time) => frequency * (to + (from - to) * Math.exp(-time / seconds))

export const voices = {
  whistle(frequency, seconds, random) {
    const pitch = vibrato(frequency, 0.007, 5.6, 0.25)
    const scoop = (time) => pitch(time) * (1 - 0.035 * Math.exp(-time / 0.02))
    const sound = tone('sine', scoop, seconds + 0.06)
    mix(
      sound,
      tone('sine', (time) => 2 * scoop(time), seconds + 0.06),
      0.07,
    )
    mix(sound, filter(noise(seconds + 0.06, random), 'band', frequency * 1.5, 3), 0.12)
    return envelope(sound, { attack: 0.025, decay: 0.4, sustain: 0.75, release: 0.06 })
  },

  flute(frequency, seconds, random) {
    const sound = tone('hollow', vibrato(frequency, 0.005, 5, 0.3), seconds + 0.08)
    mix(sound, filter(noise(seconds + 0.08, random), 'band', frequency * 2, 2), 0.16)
    return envelope(sound, { attack: 0.035, decay: 0.3, sustain: 0.8, release: 0.08 })
  },

  ukulele(frequency, seconds, random) {
    const sound = pluck(frequency, Math.min(seconds + 0.12, 1.1), { softness: 0.55, fade: 1.1 }, random)
    mix(sound, envelope(filter(noise(0.02, random), 'band', 1800, 1), { decay: 0.006 }), 0.25)
    return envelope(sound, { attack: 0.001, decay: 0.5, release: 0.09 })
  },

  guitar(frequency, seconds, random) {
    return envelope(pluck(frequency, seconds + 0.2, { softness: 0.25, fade: 2.6 }, random), {
      attack: 0.001,
      decay: 0.9,
      release: 0.15,
    })
  },

  accordion(frequency, seconds, random) {
    const sound = chorus('reed', frequency, seconds + 0.06, [-7, 0, 9], random)
    mix(sound, tone('reed', frequency / 2, seconds + 0.06, random()), 0.35)
    return envelope(filter(sound, 'low', bright(frequency, 7, 2600)), {
      attack: 0.03,
      decay: 0.25,
      sustain: 0.78,
      release: 0.06,
    })
  },

  musicBox(frequency, seconds, random) {
    const sound = ring(frequency, 1.5, [
      [1, 0.8, 1.6],
      [2.01, 0.16, 0.9],
      [5.1, 0.2, 0.25],
      [9.3, 0.07, 0.08],
    ])
    mix(sound, envelope(filter(noise(0.015, random), 'high', 4000), { decay: 0.004 }), 0.12)
    return envelope(sound, { attack: 0.001, decay: 0.8, release: 0.2 })
  },

  marimba(frequency, seconds, random) {
    const sound = ring(frequency, 0.7, [
      [1, 0.9, 0.75],
      [3.95, 0.25, 0.16],
      [9.2, 0.08, 0.05],
    ])
    mix(sound, envelope(filter(noise(0.02, random), 'band', 900, 1), { decay: 0.006 }), 0.3)
    return envelope(sound, { attack: 0.001, decay: 0.5, release: 0.1 })
  },

  bell(frequency) {
    const partials = [
      [0.5, 0.25, 3],
      [1, 0.6, 2.4],
      [1.19, 0.3, 1.6],
      [2, 0.35, 1.3],
      [2.74, 0.16, 0.8],
      [4.1, 0.08, 0.4],
    ]
    return envelope(ring(frequency, 2.4, partials), { attack: 0.002, decay: 1.2, release: 0.4 })
  },

  brass(frequency, seconds, random) {
    const scoop = (time) => vibrato(frequency, 0.004, 5, 0.35)(time) * (1 - 0.02 * Math.exp(-time / 0.03))
    const sound = chorus('saw', scoop, seconds + 0.07, [-6, 5], random)
    filter(
      sound,
      'low',
      (time) => frequency * (1.6 + 5.5 * (1 - Math.exp(-time / 0.035)) * (0.55 + 0.45 * Math.exp(-time / 0.25))) + 300,
      0.8,
    )
    return envelope(sound, { attack: 0.022, decay: 0.3, sustain: 0.75, release: 0.06 })
  },

  strings(frequency, seconds, random) {
    const sound = chorus('saw', vibrato(frequency, 0.003, 5.2, 0.4), seconds + 0.25, [-11, -4, 5, 12], random)
    return envelope(filter(sound, 'low', bright(frequency, 4, 1500), 0.6), {
      attack: 0.09,
      decay: 1,
      sustain: 0.85,
      release: 0.25,
    })
  },

  choir(frequency, seconds, random) {
    const source = chorus('saw', vibrato(frequency, 0.006, 4.8, 0.3), seconds + 0.3, [-12, -3, 6, 13], random)
    const sound = new Float32Array(source.length)
    for (const [formant, strength] of [
      [620, 1],
      [1080, 0.55],
      [2600, 0.2],
    ])
      mix(sound, filter(source.slice(), 'band', formant, 5), strength)
    mix(sound, filter(source, 'low', frequency * 1.5), 0.4)
    return envelope(sound, { attack: 0.1, decay: 1, sustain: 0.9, release: 0.3 })
  },

  organ(frequency, seconds, random) {
    const sound = chorus('organ', frequency, seconds + 0.04, [-3, 4], random)
    mix(sound, envelope(filter(noise(0.03, random), 'band', frequency * 4, 1), { decay: 0.008 }), 0.15)
    return envelope(tremble(sound, 6.3, 0.16), { attack: 0.008, decay: 0.3, sustain: 0.85, release: 0.04 })
  },

  lead(frequency, seconds, random) {
    const sound = tone('pulse', vibrato(frequency, 0.006, 5.8, 0.2), seconds + 0.05)
    mix(sound, tone('saw', frequency * 1.004, seconds + 0.05, random()), 0.45)
    filter(sound, 'low', opening(frequency, 9, 4.5, 0.15), 0.8)
    return envelope(sound, { attack: 0.005, decay: 0.25, sustain: 0.6, release: 0.05 })
  },

  /** An electric guitar: the note and the fifth above it, so give it roots. */
  crunch(frequency, seconds, random) {
    const sound = chorus('saw', frequency, seconds + 0.03, [-5, 6], random)
    mix(sound, chorus('saw', frequency * 1.4983, seconds + 0.03, [-4, 5], random), 0.7)
    filter(drive(filter(sound, 'high', 120), 3.2), 'low', 3000, 0.7)
    return envelope(sound, { attack: 0.004, decay: 0.3, sustain: 0.65, release: 0.03 })
  },

  pizzicato(frequency, seconds, random) {
    const sound = envelope(tone('triangle', frequency, 0.35), { attack: 0.002, decay: 0.07, release: 0.1 })
    return mix(sound, pluck(frequency, 0.35, { softness: 0.7, fade: 0.5 }, random), 0.8)
  },

  roundBass(frequency, seconds, random) {
    const sound = tone('triangle', frequency, seconds + 0.04)
    mix(sound, pluck(frequency, seconds + 0.04, { softness: 0.75, fade: 1.6 }, random), 1.1)
    return envelope(sound, { attack: 0.004, decay: 0.45, sustain: 0.25, release: 0.05 })
  },

  deepBass(frequency, seconds) {
    const sound = tone('sine', frequency, seconds + 0.05)
    mix(sound, filter(tone('saw', frequency, seconds + 0.05), 'low', opening(frequency, 8, 3, 0.12)), 0.45)
    return envelope(sound, { attack: 0.006, decay: 0.5, sustain: 0.55, release: 0.05 })
  },

  driveBass(frequency, seconds, random) {
    const sound = chorus('saw', frequency, seconds + 0.02, [-5, 5], random)
    mix(sound, tone('sine', frequency, seconds + 0.02), 0.8)
    filter(drive(sound, 1.8), 'low', opening(frequency, 16, 5, 0.09), 0.9)
    return envelope(sound, { attack: 0.003, decay: 0.3, sustain: 0.6, release: 0.025 })
  },
}

const hiss = (random, seconds, kind, cutoff, decay, resonance) =>
  envelope(filter(noise(seconds, random), kind, cutoff, resonance), { attack: 0.0008, decay })

const metal = (random, seconds, base, decay) => {
  const sound = new Float32Array(Math.round(seconds * 44100))
  for (const ratio of [1, 1.34, 1.79, 2.28, 2.83, 3.41])
    mix(sound, tone('square', base * ratio, seconds, random()), 0.16)
  return envelope(filter(sound, 'high', 7200), { attack: 0.0008, decay })
}

export const drums = {
  kick(random) {
    const sound = envelope(tone('sine', drop(165, 49, 0.028), 0.3), { attack: 0.001, decay: 0.1 })
    return mix(drive(sound, 1.4), hiss(random, 0.02, 'low', 2500, 0.004), 0.25)
  },
  softKick: () => envelope(tone('sine', drop(110, 46, 0.03), 0.32), { attack: 0.003, decay: 0.11 }),
  snare(random) {
    const sound = hiss(random, 0.25, 'band', 2300, 0.07, 0.6)
    return mix(gain(sound, 1.1), envelope(tone('triangle', drop(290, 185, 0.012), 0.12), { decay: 0.035 }), 0.8)
  },
  clap(random) {
    const sound = new Float32Array(8000)
    for (const delay of [0, 0.011, 0.021]) mix(sound, hiss(random, 0.03, 'band', 1250, 0.006, 1.3), 0.9, delay)
    return mix(sound, hiss(random, 0.15, 'band', 1350, 0.04, 1.1), 0.9, 0.028)
  },
  rim: (random) =>
    mix(
      envelope(
        ring(820, 0.06, [
          [1, 0.6, 0.05],
          [2.1, 0.4, 0.03],
        ]),
        { decay: 0.02 },
      ),
      hiss(random, 0.02, 'high', 3000, 0.004),
      0.4,
    ),
  hat: (random) => mix(metal(random, 0.07, 3100, 0.014), hiss(random, 0.07, 'high', 8500, 0.012), 0.4),
  openHat: (random) => mix(metal(random, 0.3, 3100, 0.09), hiss(random, 0.3, 'high', 8000, 0.08), 0.4),
  shaker: (random) => envelope(filter(noise(0.08, random), 'band', 6800, 1.2), { attack: 0.018, decay: 0.018 }),
  tambourine: (random) => mix(metal(random, 0.16, 4400, 0.045), hiss(random, 0.1, 'band', 8200, 0.025, 2), 0.7),
  brush: (random) => envelope(filter(noise(0.24, random), 'band', 3600, 0.6), { attack: 0.012, decay: 0.05 }),
  sweep: (random) =>
    envelope(
      filter(noise(0.3, random), 'band', (time) => 2200 + 5000 * time, 0.8),
      { attack: 0.12, decay: 0.07, release: 0.05 },
    ),
  tom: () => envelope(tone('sine', drop(210, 118, 0.04), 0.3), { decay: 0.09 }),
  lowTom: () => envelope(tone('sine', drop(150, 78, 0.05), 0.4), { decay: 0.13 }),
  wood: () =>
    envelope(
      ring(980, 0.1, [
        [1, 0.8, 0.09],
        [2.6, 0.25, 0.04],
      ]),
      { decay: 0.03 },
    ),
  tick: (random) =>
    mix(
      envelope(
        ring(2450, 0.05, [
          [1, 0.6, 0.04],
          [1.52, 0.4, 0.03],
        ]),
        { decay: 0.012 },
      ),
      hiss(random, 0.01, 'high', 5000, 0.002),
      0.4,
    ),
  tock: (random) =>
    mix(
      envelope(
        ring(1630, 0.06, [
          [1, 0.7, 0.05],
          [1.52, 0.35, 0.03],
        ]),
        { decay: 0.015 },
      ),
      hiss(random, 0.01, 'high', 4000, 0.002),
      0.3,
    ),
  anvil: (random) =>
    mix(
      envelope(
        ring(1120, 0.7, [
          [1, 0.4, 0.8],
          [1.51, 0.35, 0.6],
          [2.77, 0.3, 0.4],
          [4.2, 0.2, 0.2],
        ]),
        { attack: 0.0008, decay: 0.16 },
      ),
      hiss(random, 0.03, 'high', 3000, 0.006),
      0.5,
    ),
  ding: () =>
    envelope(
      ring(2093, 0.9, [
        [1, 0.5, 1],
        [2.76, 0.3, 0.6],
        [5.4, 0.12, 0.25],
      ]),
      { attack: 0.001, decay: 0.3 },
    ),
  crash: (random) => mix(metal(random, 1.4, 2300, 0.42), hiss(random, 1.4, 'high', 5200, 0.35), 0.55),
  rise: (random) =>
    envelope(filter(noise(1.2, random), 'band', glide(600, 7000, 1.2), 1.2), {
      attack: 1.1,
      decay: 0.1,
      release: 0.06,
    }),
}
