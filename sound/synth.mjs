// The building blocks of every sound in the game. A sound is a Float32Array of samples around -1..1.
// Functions that take a sound first change it in place and return it, so that they can be chained.
// Where a number may change while the sound lasts (frequency, cutoff), a function of the time in seconds may stand instead.

export const SAMPLE_RATE = 44100
const CONTROL_STEP = 32 // samples between two looks at a changing number

export const samplesIn = (seconds) => Math.max(1, Math.round(seconds * SAMPLE_RATE))
export const midiToHertz = (note) => 440 * 2 ** ((note - 69) / 12)
export const toDecibels = (level) => 20 * Math.log10(Math.max(level, 1e-6))
export const fromDecibels = (decibels) => 10 ** (decibels / 20)

const valueAt = (curve, time) => (typeof curve === 'function' ? curve(time) : curve)

/** Random numbers from 0 to 1, always the same ones for the same seed (a text or a number). */
export function createRandom(seed) {
  let state = 2166136261
  for (const letter of String(seed)) state = Math.imul(state ^ letter.charCodeAt(0), 16777619)
  return () => {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state)
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296
  }
}

/** A frequency that glides from one value to another in the given time and stays there. */
export const glide = (from, to, seconds) => (time) => from * (to / from) ** Math.min(1, time / seconds)

/** A frequency that drops from one value towards another, fast at first; `seconds` is the time for two thirds of the way. */
export const drop = (from, to, seconds) => (time) => to + (from - to) * Math.exp(-time / seconds)

/** A frequency that wavers; the wavering sets in slowly, as a player's does. */
export const vibrato =
  (frequency, depth = 0.006, rate = 5.5, delay = 0.15) =>
  (time) =>
    frequency * (1 + depth * Math.min(1, time / delay) ** 2 * Math.sin(2 * Math.PI * rate * time))

// --- Sources ---

const TABLE_SIZE = 2048
const sineTable = Float32Array.from({ length: TABLE_SIZE }, (_, i) => Math.sin((2 * Math.PI * i) / TABLE_SIZE))
const harmonics = {
  sine: (n) => (n === 1 ? 1 : 0),
  triangle: (n) => (n % 2 ? (n % 4 === 1 ? 1 : -1) / n ** 2 : 0),
  square: (n) => (n % 2 ? 0.8 / n : 0),
  pulse: (n) => (0.9 * Math.sin(Math.PI * n * 0.24)) / n,
  saw: (n) => 0.6 / n,
  reed: (n) => (0.8 / n) * (n % 2 ? 1 : 0.45) * Math.exp(-n / 14),
  hollow: (n) => (n % 2 ? Math.exp(-n / 2.5) : 0.06 * Math.exp(-n / 4)),
  organ: (n) => ({ 1: 0.7, 2: 0.5, 3: 0.35, 4: 0.25, 6: 0.14, 8: 0.12 })[n] ?? 0,
}
const waveTables = new Map()

// One period of a wave with only the harmonics that fit below half the sample rate: that is why nothing aliases.
function waveTable(wave, frequency) {
  const room = Math.max(1, (SAMPLE_RATE * 0.46) / Math.max(20, frequency))
  const step = Math.floor(Math.log2(room) * 3)
  const name = wave + step
  let table = waveTables.get(name)
  if (table) return table
  table = new Float32Array(TABLE_SIZE + 1)
  const highest = Math.floor(2 ** (step / 3))
  for (let n = 1; n <= highest; n++) {
    const strength = harmonics[wave](n)
    if (strength) for (let i = 0; i < TABLE_SIZE; i++) table[i] += strength * sineTable[(i * n) % TABLE_SIZE]
  }
  table[TABLE_SIZE] = table[0]
  waveTables.set(name, table)
  return table
}

/** A steady tone: sine, triangle, square, pulse, saw, reed, hollow or organ. */
export function tone(wave, frequency, seconds, phase = 0) {
  const sound = new Float32Array(samplesIn(seconds))
  let position = phase * TABLE_SIZE
  for (let start = 0; start < sound.length; start += CONTROL_STEP) {
    const hertz = valueAt(frequency, start / SAMPLE_RATE)
    const table = waveTable(wave, hertz)
    const step = (hertz * TABLE_SIZE) / SAMPLE_RATE
    const end = Math.min(sound.length, start + CONTROL_STEP)
    for (let i = start; i < end; i++) {
      const whole = position | 0
      sound[i] = table[whole] + (table[whole + 1] - table[whole]) * (position - whole)
      position += step
      while (position >= TABLE_SIZE) position -= TABLE_SIZE
    }
  }
  return sound
}

/** Several copies of a tone, slightly out of tune with each other: wide and warm. */
export function chorus(wave, frequency, seconds, cents, random) {
  const sound = new Float32Array(samplesIn(seconds))
  for (const cent of cents) {
    const ratio = 2 ** (cent / 1200)
    mix(
      sound,
      tone(wave, (time) => valueAt(frequency, time) * ratio, seconds, random()),
      1 / Math.sqrt(cents.length),
    )
  }
  return sound
}

export function noise(seconds, random) {
  const sound = new Float32Array(samplesIn(seconds))
  for (let i = 0; i < sound.length; i++) sound[i] = random() * 2 - 1
  return sound
}

/** Something solid that rings: partials are [ratio to the frequency, strength, seconds until it has died away]. */
export function ring(frequency, seconds, partials) {
  const sound = new Float32Array(samplesIn(seconds))
  for (const [ratio, strength, fade] of partials) {
    const turn = (2 * Math.PI * frequency * ratio) / SAMPLE_RATE
    if (turn > Math.PI * 0.92) continue
    const shrink = 10 ** (-3 / (fade * SAMPLE_RATE))
    const real = Math.cos(turn) * shrink
    const imaginary = Math.sin(turn) * shrink
    let x = strength
    let y = 0
    for (let i = 0; i < sound.length; i++) {
      sound[i] += y
      const next = x * real - y * imaginary
      y = x * imaginary + y * real
      x = next
    }
  }
  return sound
}

/**
 * The shape of a string as the finger leaves it, without the hiss that noise alone would begin with. It is filtered in
 * rounds, since its end is joined to its beginning, and starts where it is flattest, so that no stroke clicks.
 */
function pluckedString(length, cutoff, random) {
  const shape = Float32Array.from({ length }, () => random() * 2 - 1)
  const rounds = new Float32Array(length * 4).map((_, i) => shape[i % length])
  const smooth = filter(filter(rounds, 'low', cutoff), 'low', cutoff).subarray(length * 3)
  const start = smooth.reduce((best, value, i) => (Math.abs(value) < Math.abs(smooth[best]) ? i : best), 0)
  return gain(
    smooth.map((_, i) => smooth[(start + i) % length]),
    0.3 / rmsOf([smooth]),
  )
}

/** A plucked string; `softness` 0..1 makes it duller, `fade` is the time until it is silent. */
export function pluck(frequency, seconds, { softness = 0.5, fade = 1.5 }, random) {
  const sound = new Float32Array(samplesIn(seconds))
  const period = SAMPLE_RATE / frequency - 0.5
  const length = Math.floor(period)
  const fraction = period - length
  const string = pluckedString(length + 1, 1500 + 4000 * (1 - softness) ** 2, random)
  const average = string.reduce((sum, value) => sum + value, 0) / string.length
  for (let i = 0; i <= length; i++) string[i] -= average
  const loss = 10 ** (-3 / (fade * frequency))
  let previous = 0
  for (let i = 0, at = 0; i < sound.length; i++) {
    const next = at === length ? 0 : at + 1
    const value = string[next] * (1 - fraction) + string[at] * fraction
    sound[i] = value
    string[at] = loss * 0.5 * (value + previous)
    previous = value
    at = next
  }
  return sound
}

// --- Changing a sound ---

/** Loudness over time: rises in `attack`, sinks to `sustain` (`decay`: two thirds of the way), closes in `release` seconds. */
export function envelope(sound, { attack = 0.002, decay = 0.2, sustain = 0, release = 0.01 } = {}) {
  const rise = samplesIn(attack)
  const close = samplesIn(release)
  const shrink = Math.exp(-1 / (decay * SAMPLE_RATE))
  let extra = 1 - sustain
  for (let i = 0; i < sound.length; i++) {
    let level = sustain + extra
    if (i < rise) level = i / rise
    else extra *= shrink
    sound[i] *= level * Math.min(1, (sound.length - 1 - i) / close)
  }
  return sound
}

/** A filter: 'low' keeps what lies below the cutoff, 'high' what lies above, 'band' what lies around it. */
export function filter(sound, kind, cutoff, resonance = 0.7) {
  let first = 0
  let second = 0
  let a1 = 0
  let a2 = 0
  let a3 = 0
  const damping = 1 / resonance
  for (let i = 0; i < sound.length; i++) {
    if (i % CONTROL_STEP === 0) {
      const hertz = Math.min(SAMPLE_RATE * 0.45, Math.max(15, valueAt(cutoff, i / SAMPLE_RATE)))
      const g = Math.tan((Math.PI * hertz) / SAMPLE_RATE)
      a1 = 1 / (1 + g * (g + damping))
      a2 = g * a1
      a3 = g * a2
    }
    const input = sound[i]
    const rest = input - second
    const band = a1 * first + a2 * rest
    const low = second + a2 * first + a3 * rest
    first = 2 * band - first
    second = 2 * low - second
    sound[i] = kind === 'low' ? low : kind === 'band' ? band * damping : input - damping * band - low
  }
  return sound
}

/** Warmth and bite by gentle overload; the level stays about the same. */
export function drive(sound, amount) {
  const level = Math.tanh(amount)
  for (let i = 0; i < sound.length; i++) sound[i] = Math.tanh(sound[i] * amount) / level
  return sound
}

/** Multiplies a sound with a slow or fast wave: trembling, ticking, growling. */
export function tremble(sound, rate, depth) {
  for (let i = 0; i < sound.length; i++) {
    sound[i] *= 1 - depth * (0.5 + 0.5 * Math.sin((2 * Math.PI * rate * i) / SAMPLE_RATE))
  }
  return sound
}

export function gain(sound, factor) {
  for (let i = 0; i < sound.length; i++) sound[i] *= factor
  return sound
}

/** Adds one sound to another, `delay` seconds later. */
export function mix(target, sound, factor = 1, delay = 0) {
  const offset = Math.round(delay * SAMPLE_RATE)
  const length = Math.min(sound.length, target.length - offset)
  for (let i = 0; i < length; i++) target[offset + i] += sound[i] * factor
  return target
}

// --- Loops: everything below treats the end of a track as joined to its beginning ---

/** Adds a mono sound to a stereo loop; what hangs over the end sounds on at the beginning. Pan: -1 left, 1 right. */
export function place(loop, sound, start, factor = 1, pan = 0) {
  const left = Math.cos(((pan + 1) * Math.PI) / 4) * Math.SQRT2 * factor
  const right = Math.sin(((pan + 1) * Math.PI) / 4) * Math.SQRT2 * factor
  const length = loop[0].length
  for (let i = 0, at = ((start % length) + length) % length; i < sound.length; i++) {
    loop[0][at] += sound[i] * left
    loop[1][at] += sound[i] * right
    if (++at === length) at = 0
  }
}

export const createLoop = (length) => [new Float32Array(length), new Float32Array(length)]

/** Echoes that change sides; `delay` in samples. */
export function addEcho(target, source, delay, feedback = 0.38, factor = 1) {
  const length = target[0].length
  const repeats = Math.ceil(Math.log(0.01) / Math.log(feedback))
  for (let repeat = 1; repeat <= repeats; repeat++) {
    const level = factor * feedback ** (repeat - 1)
    const near = repeat % 2 ? 1 : 0
    for (let i = 0, at = (repeat * delay) % length; i < length; i++) {
      target[near][at] += level * (source[0][i] * 0.65 + source[1][i] * 0.35)
      target[1 - near][at] += level * 0.3 * source[1][i]
      if (++at === length) at = 0
    }
  }
}

const ROOM_DELAYS = [1117, 1361, 1543, 1777, 2011, 2239]

/** The room around the players: `seconds` until it is silent, `softness` of its walls from 0 to 1. */
export function addRoom(target, source, { seconds = 1.4, softness = 0.45, factor = 1 } = {}) {
  const length = target[0].length
  const lines = ROOM_DELAYS.map((delay) => ({
    memory: new Float32Array(delay),
    at: 0,
    dull: 0,
    keep: 10 ** ((-3 * delay) / (seconds * SAMPLE_RATE)),
  }))
  const warmUp = Math.min(length, samplesIn(seconds)) // so that the beginning hears the end
  let lowCut = 0
  for (let i = -warmUp; i < length; i++) {
    const at = i < 0 ? i + length : i
    const middle = (source[0][at] + source[1][at]) * 0.25
    lowCut += (middle - lowCut) * 0.03
    let sum = 0
    for (const line of lines) {
      const value = line.memory[line.at]
      line.dull = value + (line.dull - value) * softness
      sum += line.dull
    }
    sum /= 3
    let left = 0
    let right = 0
    for (let n = 0; n < lines.length; n++) {
      const line = lines[n]
      if (n % 2) left += line.dull
      else right += line.dull
      line.memory[line.at] =
        (line.dull - sum) * line.keep + (n % 2 ? source[0][at] : source[1][at]) * 0.3 + (middle - lowCut) * 0.4
      if (++line.at === line.memory.length) line.at = 0
    }
    if (i < 0) continue
    target[0][at] += left * factor
    target[1][at] += right * factor
  }
}

/** Filters a stereo loop; the filter hears the end before the beginning, so that the seam stays smooth. */
export function filterLoop(loop, kind, cutoff, resonance) {
  return loop.map((channel) => {
    const before = Math.min(channel.length, SAMPLE_RATE / 2)
    const sound = new Float32Array(before + channel.length)
    sound.set(channel.subarray(channel.length - before))
    sound.set(channel, before)
    return filter(sound, kind, cutoff, resonance).subarray(before)
  })
}

const LIMIT_BLOCK = 64

/** Turns loud moments down, softly and ahead of time, so that no sample passes the ceiling. */
export function limit(loop, ceiling = fromDecibels(-2), reach = 10) {
  const length = loop[0].length
  const blocks = Math.ceil(length / LIMIT_BLOCK)
  const needed = new Float32Array(blocks).fill(1)
  for (let i = 0; i < length; i++) {
    const peak = Math.max(...loop.map((channel) => Math.abs(channel[i])))
    const block = (i / LIMIT_BLOCK) | 0
    if (peak * needed[block] > ceiling) needed[block] = ceiling / peak
  }
  const at = (list, index) => list[((index % blocks) + blocks) % blocks]
  const lowest = needed.map((_, block) => {
    let value = 1
    for (let near = -reach - 1; near <= reach + 1; near++) value = Math.min(value, at(needed, block + near))
    return value
  })
  const smooth = lowest.map((_, block) => {
    let sum = 0
    for (let near = -reach; near <= reach; near++) sum += at(lowest, block + near)
    return sum / (2 * reach + 1)
  })
  for (let i = 0; i < length; i++) {
    const position = i / LIMIT_BLOCK - 0.5
    const block = Math.floor(position)
    const from = at(smooth, block)
    const factor = from + (at(smooth, block + 1) - from) * (position - block)
    for (const channel of loop) channel[i] *= factor
  }
  return loop
}

// --- Measuring ---

export const peakOf = (channels) =>
  channels.reduce((peak, channel) => channel.reduce((most, value) => Math.max(most, Math.abs(value)), peak), 0)

export function rmsOf(channels) {
  let sum = 0
  for (const channel of channels) for (const value of channel) sum += value * value
  return Math.sqrt(sum / (channels.length * channels[0].length))
}

/** Level of the moments that sound at all, in blocks of `seconds`: pauses do not count. `share` is the loudest part that does. */
export function activeLevel(channels, seconds = 0.1, share = 0.5) {
  const size = Math.min(channels[0].length, samplesIn(seconds))
  const levels = []
  for (let start = 0; start + size <= channels[0].length; start += size) {
    levels.push(rmsOf(channels.map((channel) => channel.subarray(start, start + size))))
  }
  levels.sort((a, b) => b - a)
  const loudest = levels
    .filter((level) => level > levels[0] * 0.05)
    .slice(0, Math.max(1, Math.round(levels.length * share)))
  return Math.sqrt(loudest.reduce((sum, level) => sum + level * level, 0) / loudest.length)
}
