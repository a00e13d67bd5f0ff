import { compressText, decompressText, engine, type Node, Random } from '@/engine'
import { chineseToPinyin, japaneseToRomaji, koreanToRR } from './transliteration'

/**
 * Decides everything on which both machines of an online game must agree. Between two seedings its place depends only
 * on the number of rolls, so adding or saving a roll changes all that follows.
 */
let logic: Random | null = null
/** For looks and sounds, which must not disturb the logic sequence. */
let cosmetic: Random | null = null

/** A game that starts again in the same process must not go on with the sequences of the last one. */
export function dropGenerators(): void {
  logic = cosmetic = null
}

function randomWithRange(min: number, max: number): number {
  logic ??= new Random()
  return logic.randomInRange(min, max)
}

function randomWithRangeNoLogic(min: number, max: number): number {
  cosmetic ??= new Random()
  return cosmetic.randomInRange(min, max)
}

/** A rounded roll: the two ends come half as often as the values between them. */
function randomIntegerWithRange(min: number, max: number): number {
  return Math.floor(randomWithRange(min, max) + 0.5)
}

/** Takes one roll for each element that it takes. */
function randomPick<T>(list: readonly T[] | null | undefined, count: number): NonNullable<T>[] {
  const rest = list?.slice() ?? []
  const picked: NonNullable<T>[] = []
  for (let taken = 0; taken < count && rest.length > 0; taken++) {
    const [element] = rest.splice(randomIntegerWithRange(0, rest.length - 1), 1)
    if (element !== null && element !== undefined) picked.push(element)
  }
  return picked
}

/** Takes `count` rolls, also when the items run out. An item listed twice has its last weight. */
function randomPickWithWeight<T>(
  list: Iterable<readonly [item: T, weight: number]> | null | undefined,
  count: number,
): T[] {
  if (!list) return []
  const weights = new Map(list)
  const picked: T[] = []
  for (let step = 0; step < count; step++) {
    let total = 0
    for (const weight of weights.values()) total += weight
    let rest = randomWithRange(0, total)
    for (const [item, weight] of weights) {
      rest -= weight
      if (rest > 0) continue
      picked.push(item)
      weights.delete(item)
      break
    }
  }
  return picked
}

/** Along one axis; negative by as much as the two stretches overlap. */
function gap(startA: number, lengthA: number, startB: number, lengthB: number): number {
  return Math.max(startA, startB) - Math.min(startA + lengthA, startB + lengthB)
}

/** Between the unscaled boxes; the deeper they overlap, the further below 0. */
function getNodeRectDistance(a: Node, b: Node): number {
  const across = gap(a.worldX + a.box.left, a.box.width, b.worldX + b.box.left, b.box.width)
  const up = gap(a.worldY + a.box.bottom, a.box.height, b.worldY + b.box.bottom, b.box.height)
  if (across <= 0 && up <= 0) return Math.max(across, up)
  return Math.sqrt(Math.max(0, across) ** 2 + Math.max(0, up) ** 2)
}

/** "0.9.0" is 9000; fewer than three parts are 0. */
function getVersionCode(version: string): number {
  const parts = version.split('.').map((part) => Number.parseInt(part, 10))
  const [major, minor, patch, build = 0] = parts
  return parts.length < 3 ? 0 : major * 100000 + minor * 1000 + patch * 10 + build
}

const storage = () => engine.platform.storage
let userUid = () => ''
const userKey = (key: string) => userUid() + key

/** Says whose keys `localStorageGetItem` and its fellows use. */
export function setUserUidSource(source: () => string): void {
  userUid = source
}

export const Utils = {
  setRandomSeed(seed: number): void {
    logic = new Random(seed)
  },
  randomWithRange,
  randomIntegerWithRange,
  randomPick,
  randomPickWithWeight,
  randomWithRangeNoLogic,
  randomIntegerWithRangeNoLogic: (min: number, max: number): number =>
    Math.floor(randomWithRangeNoLogic(min, max) + 0.5),

  // The setters return whether the storage took the text.
  localStorageGetItem: (key: string): string | null => storage().get(userKey(key)),
  localStorageSetItem: (key: string, value: string): boolean => storage().set(userKey(key), value),
  localStorageRemoveItem: (key: string): void => storage().remove(userKey(key)),
  localStorageGetItemNoUid: (key: string): string | null => storage().get(key),
  localStorageSetItemNoUid: (key: string, value: string): boolean => storage().set(key, value),
  localStorageRemoveItemNoUid: (key: string): void => storage().remove(key),

  compressToString: compressText,
  decompressFromString: decompressText,
  getVersionCode,
  getNodeRectDistance,

  isPunctuation: (text: string): boolean => text.length === 1 && /\p{P}/u.test(text),
  chineseToPinyin,
  japaneseToRomaji,
  koreanToRR,

  bezierDerivative(p0: number, p1: number, p2: number, p3: number, t: number): number {
    return 3 * (1 - t) ** 2 * (p1 - p0) + 6 * (1 - t) * t * (p2 - p1) + 3 * t ** 2 * (p3 - p2)
  },
  /** Bit 1 is the lowest. */
  getBitData: (value: number, bit: number): boolean | null => (bit > 0 ? ((value >> (bit - 1)) & 1) === 1 : null),
  splitStringToIntArr: (text?: string | null): number[] => (text ? text.split('|').map(Number) : []),
}
