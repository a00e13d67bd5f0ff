import { fromDecibels, SAMPLE_RATE, toDecibels } from '../../sound/synth.mjs'
import { median } from '../bench/figures.mjs'

// --- Loudness, as broadcasters measure it ---

/** What the head does to a sound, and the ear's weakness in the depths: [b0, b1, b2, a1, a2], for 44100 samples a second. */
const EAR = [
  [1.53084123, -2.65098, 1.16907908, -1.66365511, 0.71259543],
  [1, -2, 1, -1.98916967, 0.98919904],
]
const BLOCK = Math.round(0.1 * SAMPLE_RATE)

function weigh(channel, [b0, b1, b2, a1, a2]) {
  const weighed = new Float32Array(channel.length)
  let [x1, x2, y1, y2] = [0, 0, 0, 0]
  for (let i = 0; i < channel.length; i++) {
    const x = channel[i]
    const y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2
    x2 = x1
    x1 = x
    y2 = y1
    y1 = y
    weighed[i] = y
  }
  return weighed
}

/** The power of every tenth of a second, over all channels. */
function blockPowers(channels) {
  const powers = new Float64Array(Math.floor(channels[0].length / BLOCK))
  for (const channel of channels.map((one) => EAR.reduce(weigh, one))) {
    for (let i = 0; i < powers.length * BLOCK; i++) powers[Math.floor(i / BLOCK)] += channel[i] ** 2 / BLOCK
  }
  return powers
}

const mean = (values) => values.reduce((sum, value) => sum + value, 0) / (values.length || 1)
const unitsOf = (power) => -0.691 + 10 * Math.log10(power + 1e-12)

/** In LUFS. Pauses don't count, nor what lies 10 LU below the rest. One channel alone is heard from both speakers. */
export function loudnessOf(channels) {
  const tenths = blockPowers(channels)
  const blocks = Array.from({ length: Math.max(0, tenths.length - 3) }, (_, at) => mean(tenths.slice(at, at + 4)))
  const heard = blocks.filter((power) => unitsOf(power) > -70)
  const gate = mean(heard) / 10
  return unitsOf(mean(heard.filter((power) => power > gate)) * (channels.length === 1 ? 2 : 1))
}

// --- The limiter ---

/** As src/platform/browser/browser-audio.ts sets it. */
const LIMITER = { threshold: -3, ratio: 20, attack: 0.001, release: 0.15 }

/** By how many decibels the game's limiter turns the mix down, at the median of the moments that sound. */
export function limiterTakes(channels) {
  const { threshold, ratio, attack, release } = LIMITER
  const [fast, slow] = [attack, release].map((seconds) => 1 - Math.exp(-1 / (seconds * SAMPLE_RATE)))
  const floor = fromDecibels(threshold)
  const taken = []
  let reduction = 0
  for (let i = 0; i < channels[0].length; i++) {
    const peak = Math.max(...channels.map((channel) => Math.abs(channel[i])))
    const wanted = peak > floor ? (toDecibels(peak) - threshold) * (1 - 1 / ratio) : 0
    reduction += (wanted - reduction) * (wanted > reduction ? fast : slow)
    if (i % 441 === 0) taken.push(reduction)
  }
  return median(taken)
}

// --- What covers what ---

const FRAME = 2048
/** Thirds of octaves from 100 to 10000 Hz, as edges between the lines of a spectrum. */
const EDGES = Array.from({ length: 22 }, (_, n) => (90 * 2 ** (n / 3) * FRAME) / SAMPLE_RATE)
const window = Float64Array.from({ length: FRAME }, (_, i) => 0.5 - 0.5 * Math.cos((2 * Math.PI * i) / FRAME))

function transform(real, imaginary) {
  for (let i = 1, j = 0; i < FRAME; i++) {
    let bit = FRAME >> 1
    for (; j & bit; bit >>= 1) j ^= bit
    j ^= bit
    if (i < j) [real[i], real[j]] = [real[j], real[i]]
  }
  for (let size = 2; size <= FRAME; size *= 2) {
    for (let k = 0; k < size / 2; k++) {
      const [cos, sin] = [Math.cos((2 * Math.PI * k) / size), -Math.sin((2 * Math.PI * k) / size)]
      for (let a = k; a < FRAME; a += size) {
        const b = a + size / 2
        const x = real[b] * cos - imaginary[b] * sin
        const y = real[b] * sin + imaginary[b] * cos
        real[b] = real[a] - x
        imaginary[b] = imaginary[a] - y
        real[a] += x
        imaginary[a] += y
      }
    }
  }
}

/** The power of each third of an octave in the frame that begins at `start`. */
function bandsAt(sound, start) {
  const real = window.map((weight, i) => weight * (sound[start + i] ?? 0))
  const imaginary = new Float64Array(FRAME)
  transform(real, imaginary)
  return EDGES.slice(1).map((edge, band) => {
    let power = 1e-12
    for (let line = Math.ceil(EDGES[band]); line < edge; line++) power += real[line] ** 2 + imaginary[line] ** 2
    return power
  })
}

/** What lies this far below the loudest third of an octave is no part of what one hears. */
const FAINT = 0.01

const share = (list, test) => (list.length === 0 ? Number.NaN : list.filter(test).length / list.length)

/** The share of the music that stands out: of all its thirds of octaves that matter, those that the effects don't cover. */
export function musicHeard(music, sounds) {
  const cells = []
  for (let start = 0; start < sounds.length; start += 2 * FRAME) {
    const [own, other] = [bandsAt(music, start), bandsAt(sounds, start)]
    const loudest = Math.max(...own)
    own.forEach((power, band) => power > loudest * FAINT && cells.push(power > other[band]))
  }
  return share(cells, Boolean)
}

/** The share of a signal's moments in which two thirds of octaves or more rise above everything else. */
export function signalMoments(signal, rest) {
  const frames = []
  for (let start = 0; start < signal.length; start += FRAME / 2) {
    const [own, other] = [bandsAt(signal, start), bandsAt(rest, start)]
    frames.push({ power: Math.max(...own), clear: own.filter((power, band) => power > other[band]).length >= 2 })
  }
  const loudest = Math.max(...frames.map(({ power }) => power))
  return frames.filter(({ power }) => power > loudest / 10).map(({ clear }) => clear)
}
