/*
 * Tries the loudness measurements on sine tones whose results are known beforehand, then holds the
 * game's own effects to a peak of 1. Levels are given in decibels and turned into factors by
 * `sine`.
 */
import { expect, it } from 'vitest'
import { effectFiles, renderEffect } from '../sound/effects.mjs'
import { fromDecibels, gain, mix, peakOf, tone } from '../sound/synth.mjs'
import { SoundPlayConfig } from '../src/app/audio/sound-table.ts'
import { limiterTakes, loudnessOf, musicHeard, signalMoments } from '../tools/loudness/measure.mjs'

const sine = (hertz, decibels, seconds = 1) => gain(tone('sine', hertz, seconds), fromDecibels(decibels))

it('gives the reference tone of broadcasters its loudness, from two speakers as from one channel', () => {
  const reference = sine(997, -23, 3)
  // The second argument counts decimal digits, so 0.5 allows a difference of about 0.16.
  expect(loudnessOf([reference, reference])).toBeCloseTo(-23, 0.5)
  expect(loudnessOf([reference])).toBeCloseTo(-23, 0.5)
})

it('hears a signal where nothing louder lies on its pitches', () => {
  const signal = mix(sine(500, -20), sine(2000, -20))
  const share = (rest) => signalMoments(signal, rest).filter(Boolean).length / signalMoments(signal, rest).length
  expect(share(sine(120, -6))).toBe(1)
  // The rest is 10 decibels louder on both pitches, so no moment of the signal counts as heard.
  expect(share(mix(sine(500, -10), sine(2000, -10)))).toBe(0)
  // Only one of the two pitches is covered, which leaves half.
  expect(musicHeard(signal, sine(500, -10))).toBeCloseTo(0.5, 1)
})

it('notices how much a limiter has to take', () => {
  expect(limiterTakes([sine(200, -12)])).toBe(0)
  expect(limiterTakes([sine(200, 6)])).toBeGreaterThan(3)
})

it('lets no sound clip at the volume at which the game plays it', () => {
  // An effect without a rate of its own plays at 1. A peak of 1.25 at a rate of 0.8 comes to 1 and
  // still passes.
  const peakAsPlayed = (effect) => peakOf([renderEffect(effect)]) * (SoundPlayConfig[effect.name]?.volumeRate ?? 1)
  expect(effectFiles.filter((effect) => peakAsPlayed(effect) > 1).map(({ file }) => file)).toEqual([])
})
