// Bakes every picture that a module of art/sources lists; art/README.md tells how one is described.
import { readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { pack } from './atlas.mjs'
import { letteringFont } from './fonts.mjs'
import { rasterize } from './raster.mjs'
import { CACHE, cached, digest, publish, ROOT, versioned, writeTable } from './recipe.mjs'

/** The group of pictures that name none: the blocks of the screens. It is stored without loss. */
const DEFAULT_GROUP = 'always'
/**
 * How many bakers in `bake` draw from the one queue of groups.
 */
const GROUPS_AT_ONCE = 4

const rounded = (value) => Number(value.toFixed(3))
/**
 * Part of every group's cache key, so an edit to raster.mjs or atlas.mjs has the groups baked
 * anew.
 */
const method = digest(...['raster', 'atlas'].map((name) => readFileSync(new URL(`${name}.mjs`, import.meta.url))))

async function collect() {
  const pictures = new Map()
  // Sorted, since the order of pictures enters the cache keys and the packing.
  for (const file of readdirSync(join(ROOT, 'art/sources')).sort()) {
    const source = await import(`../../art/sources/${file}`)
    for (const picture of source.pictures()) {
      if (pictures.has(picture.name)) throw new Error(`${file} lists ${picture.name} a second time`)
      pictures.set(picture.name, picture)
    }
    for (const [name, table] of Object.entries(source.tables?.() ?? {})) writeTable(name, table)
  }
  return [...pictures.values()]
}

async function bakeGroup(group, pictures, fontFile) {
  const rasters = await Promise.all(pictures.map((picture) => rasterize(picture, fontFile)))
  // Equal pixels are stored once, whatever their names.
  const looks = rasters.map(({ pixels, width }) => digest(pixels, `${width}`))
  // Looks a, b, a leave two rasters to pack: the first and third pictures share a place, yet each
  // keeps its own paint. The width is part of a look because 2×8 and 4×4 clear pixels have the
  // same bytes.
  const distinct = new Map(looks.map((look, index) => [look, rasters[index]]))
  const exact = group === DEFAULT_GROUP || pictures.some((picture) => picture.exact)
  const { pages, places } = await pack([...distinct.values()], exact)
  const order = [...distinct.keys()]
  return {
    pages,
    cuts: rasters.map(({ width, height, paint }, index) => ({
      ...places[order.indexOf(looks[index])],
      width,
      height,
      paint,
    })),
  }
}

/** src/pictures/manifest.ts reads these rows. */
function frameRow(page, cut, { width, height, anchor = [0.5, 0.5], slice = [] }) {
  // Corner and size are in pixels of the page, the rest in the picture's units. A row has 13
  // entries, and more only with a slice, which therefore comes last.
  return [page, cut.x, cut.y, cut.width, cut.height, ...[width, height, ...anchor, ...cut.paint, ...slice].map(rounded)]
}

export async function bake() {
  const fontFile = join(CACHE, 'lettering.ttf')
  // Cutting the font comes first: it also makes sure that the cache folder exists. The file must
  // be there before any group is baked, as `rasterize` gets only its path.
  writeFileSync(fontFile, await letteringFont())
  const groups = new Map()
  for (const picture of await collect()) {
    const group = picture.group ?? DEFAULT_GROUP
    groups.set(group, [...(groups.get(group) ?? []), picture])
  }

  const baked = new Map()
  // One iterator serves all bakers, so each group is taken once, by whichever is free.
  const waiting = groups.entries()
  const baker = async () => {
    for (const [group, pictures] of waiting) {
      const key = `pictures-${digest(method, JSON.stringify(pictures))}`
      baked.set(group, await cached(key, () => bakeGroup(group, pictures, fontFile)))
    }
  }
  await Promise.all(Array.from({ length: GROUPS_AT_ONCE }, baker))

  const [files, pages, frames] = [new Map(), {}, {}]
  // Goes by `groups`, not `baked`, whose order depends on which bake ended first.
  for (const [group, pictures] of groups) {
    const { pages: images, cuts } = baked.get(group)
    // The first page bears the group's bare name, the second is `always.2`.
    const pageName = (index) => (index ? `${group}.${index + 1}` : group)
    images.forEach(({ width, height, bytes }, index) => {
      const file = versioned(`${pageName(index)}.webp`, bytes)
      files.set(file, bytes)
      pages[pageName(index)] = [width, height, file]
    })
    pictures.forEach((picture, index) => {
      frames[picture.name.replace(/\/spriteFrame$/, '')] = frameRow(pageName(cuts[index].page), cuts[index], picture)
    })
  }
  publish('pictures', files)
  return { pages, frames }
}
