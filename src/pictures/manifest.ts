// What `npm run assets` has baked, in the form the engine reads.
import type { AssetManifest, FrameRow, PageRow, SoundRow } from '@/engine'
import { fonts } from './baked/fonts.json'
import { frames, pages } from './baked/pictures.json'
import { effects, effectsFile, songs } from './baked/sounds.json'

/**
 * Families with these beginnings are marked `always`, which the first-day budget counts.
 */
const DEFAULT_FONTS = /^(Nunito|Sign)-/

type Table<Row> = Readonly<Record<string, Row>>
type BakedPage = [width: number, height: number, file: string]
type BakedSong = [file: string, seconds: number]
/** After the page: rect (4), size (2), anchor (2), drawn (4) and, when it stretches, slice (top, right, bottom, left). */
type BakedFrame = [page: string, ...numbers: number[]]

/**
 * The prefix goes on the key only. `row` gets the bare name, so tests such as
 * `startsWith('always')` work whatever the prefix.
 */
function convert<From, To>(table: Table<From>, prefix: string, row: (from: From, name: string) => To): Table<To> {
  return Object.fromEntries(Object.entries(table).map(([name, from]) => [prefix + name, row(from, name)]))
}

/**
 * The name alone decides `always`: "always-skills" is marked, "place-1002" is not.
 */
function pageRow(baked: unknown, name: string): PageRow {
  const [width, height, file] = baked as BakedPage
  return { file: `pictures/${file}`, width, height, always: name.startsWith('always') }
}

function frameRow(baked: unknown): FrameRow {
  const [page, ...numbers] = baked as BakedFrame
  // A frame that does not stretch has only 12 numbers, so `top` is undefined and so is `slice`.
  // Otherwise the order changes: baked 1, 2, 3, 4 becomes [4, 1, 2, 3].
  const [top, right, bottom, left] = numbers.slice(12)
  return {
    page,
    rect: numbers.slice(0, 4),
    size: numbers.slice(4, 6),
    anchor: numbers.slice(6, 8),
    drawn: numbers.slice(8, 12),
    slice: top === undefined ? undefined : [left, top, right, bottom],
  }
}

/**
 * A song has a file to itself and so starts at 0.
 */
function songRow(baked: unknown): SoundRow {
  const [file, seconds] = baked as BakedSong
  return { file: `sounds/${file}`, start: 0, seconds }
}

/**
 * Effects lie one after another in a single file, told apart by `start` and `seconds`.
 */
const effectRow = ([start, seconds]: number[]): SoundRow => ({ file: `sounds/${effectsFile}`, start, seconds })

/**
 * Songs and effects share one prefix, so an effect would replace a song of the same name.
 */
export const manifest: AssetManifest = {
  pages: convert(pages, '', pageRow),
  frames: convert(frames, '', frameRow),
  sounds: { ...convert(songs, 'audios/', songRow), ...convert(effects, 'audios/', effectRow) },
  fonts: convert(fonts, 'fonts/', (file, family) => ({
    file: `fonts/${file}`,
    family,
    always: DEFAULT_FONTS.test(family),
  })),
}
