/*
 * Checks the baked manifest against the recipes, the files on disk and the game's data rows, and
 * adds up what a first day loads. It reads real files below `public`, so the assets must have been
 * baked beforehand.
 */
import { existsSync, statSync } from 'node:fs'
import { join } from 'node:path'
import { describe, expect, it } from 'vitest'
import { InventoryConfig } from '@/data/rows/abilities.json'
import skills from '@/data/rows/skills.json'
import talents from '@/data/rows/talents.json'
import { SkillName } from '@/data/vocab'
import { ROOT, recipeOf } from '../../tools/makers/recipe.mjs'
import { recipe as fonts } from './baked/fonts.json'
import { recipe as pictures } from './baked/pictures.json'
import { recipe as sounds } from './baked/sounds.json'
import { battlePages } from './battle-pages'
import { manifest } from './manifest'

/** Of the 10 MB that a first day may load, the rest is left to code, rows and texts. */
const FIRST_DAY_BYTES = 8_500_000

/**
 * Cuts off everything from a question mark on, since that belongs to the address and not to the
 * file's name.
 */
const onDisk = (file: string) => join(ROOT, 'public', file.replace(/\?.*/, ''))

describe('baked assets', () => {
  it.each([
    ['pictures', pictures],
    ['fonts', fonts],
    ['sounds', sounds],
  ] as const)('%s are as new as their recipes (else: npm run assets)', (kind, baked) => {
    expect(baked).toBe(recipeOf(kind))
  })

  it('has every file that it names', () => {
    // Sound effects share one file, so if that is absent it is listed once for each effect.
    const rows = [manifest.pages, manifest.sounds, manifest.fonts].flatMap((table) => Object.values(table))
    expect(rows.map(({ file }) => file).filter((file) => !existsSync(onDisk(file)))).toEqual([])
  })

  it('keeps every frame inside its page', () => {
    // A frame may end exactly on the edge of its page: x 100 and width 28 fit a page 128 wide.
    const outside = Object.entries(manifest.frames).filter(([, { page, rect }]) => {
      const [x, y, width, height] = rect
      return x + width > manifest.pages[page].width || y + height > manifest.pages[page].height
    })
    expect(outside).toEqual([])
  })

  it('has the picture of every weapon, skill, talent and ability', () => {
    const icons = [
      ...skills.map(({ SkillId }) => `skill_icon_${SkillId}`),
      ...talents.map(({ ModuleId }) => `module_icon_${ModuleId}`),
      ...InventoryConfig.map(({ InventoryId }) => `inventory_icon_${InventoryId}`),
    ]
    // Looks the icons up by their full frame path; the ids that come out are those without a
    // frame.
    expect(icons.filter((icon) => !manifest.frames[`common/texture_load/${icon}`])).toEqual([])
  })

  it('keeps what a first day loads within its budget', () => {
    const chosen = battlePages({
      roles: [101],
      weapons: [SkillName.TRIPLE_BLADE],
      mapIds: [1001, 1002, 1003],
      enemies: [101, 8801],
      isFirstDay: true,
      hasWildMagic: false,
    })
    // Makes sure that the choice holds the pages it should, as a list that came out too short
    // would pass the budget easily.
    expect(chosen).toEqual(
      expect.arrayContaining(['shots-TripleBlade', 'place-1002', 'large-chara-101', 'cast-chapter-1', 'route-map']),
    )
    // Goes through the manifest's pages rather than the chosen names, so a page that is both
    // chosen and marked `always` is counted once.
    const files = [
      ...Object.entries(manifest.pages).flatMap(([name, row]) => (row.always || chosen.includes(name) ? [row] : [])),
      ...['bgm_main', 'bgm_battle', 'ui_item_drop'].map((name) => manifest.sounds[`audios/${name}`]),
      ...Object.values(manifest.fonts).filter((row) => row.always),
    ]
    expect(files.reduce((sum, { file }) => sum + statSync(onDisk(file)).size, 0)).toBeLessThan(FIRST_DAY_BYTES)
  })
})
