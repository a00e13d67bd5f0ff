// Item pictures with their frames, and the small emblems of chapters, difficulties, tags and damage kinds.
import { centred, fromDocument, texture } from '../describe.mjs'
import { tags } from '../items/drawers.mjs'
import { glyph, resetGlyphs } from '../items/glyphs.mjs'
import { ids } from '../items/ids.mjs'
import { frame, picture, shine, sign, stencil } from '../items/items.mjs'
import { reset } from '../kit.mjs'
import { fonts, glyph as numberSign } from '../shots/numbers.mjs'

/**
 * Each key is handed on as the kind to picture, frame, shine and stencil, and also indexes ids, so
 * it must match there. An id in withSafeName gets its picture a second time under a name ending in
 * _safe.
 */
const KINDS = {
  item: { icon: 'inventory_icon', outline: 'rank_outline', withSafeName: [107, 115, 605, 610, 6648] },
  skill: { icon: 'skill_icon', outline: 'rank_outline_square', withSafeName: [] },
  talent: { icon: 'module_icon', outline: 'rank_outline_poly', withSafeName: [2005, 2401, 2407] },
}
const RANKS = [1, 2, 3, 4, 5, 6, 7]
const ICON_SHARPNESS = 1.5
/**
 * Emblems, tags and damage signs spread this whole object. The frames of items and talents take
 * just its group and set a scale of their own, 2.
 */
const EMBLEM = { group: 'always-emblems', scale: ICON_SHARPNESS }

/** The only ones that a fight shows, in its list of cooldowns. */
const SKILL_PAGE = 'always-skills'

/** Icons that are seen together share a page: those of a tag, of a character's classes, of ten weapons' evolutions. */
function pageOf(kind, id) {
  // This test comes first, so a skill goes to its page whatever its number.
  if (kind === 'skill') return SKILL_PAGE
  // 990123 gives 9901, and the remainder by 100 is 1, hence icons-class-1. No zero is padded.
  if (id >= 990000) return `icons-class-${Math.floor(id / 100) % 100}`
  // Ids 10000 apart meet on one page: 60100 and 70100 both leave 1.
  if (id >= 60000 && id < 77000) return `icons-evolution-${Math.floor(id / 100) % 100}`
  // Whatever fits no range above lands here, 77000 to 989999 included. 605 goes to icons-6 and
  // 6648 to icons-66.
  return `icons-${Math.floor(id / 100)}`
}

function itemPictures([kind, { icon, outline, withSafeName }]) {
  const group = kind === 'skill' ? SKILL_PAGE : EMBLEM.group
  const ofFrame = (name, document) => ({ name: texture(name), ...fromDocument(document), group, scale: 2 })
  // The ending changes the name alone: a _safe picture is drawn from the same id and lies on the
  // same page as its twin.
  const ofItem = (id, ending = '') => ({
    name: texture(`${icon}_${id}${ending}`),
    ...fromDocument(picture(kind, id)),
    scale: ICON_SHARPNESS,
    group: pageOf(kind, id),
  })
  // The ids go through an arrow function on purpose. Passing ofItem straight to map would hand it
  // the index as its ending, and the names would come out wrong.
  return [
    ...ids[kind].map((id) => ofItem(id)),
    ...withSafeName.map((id) => ofItem(id, '_safe')),
    ...RANKS.map((rank) => ofFrame(`${outline}_${rank}`, frame(kind, rank))),
    ...RANKS.map((rank) => ofFrame(`${outline}_light_${rank}`, shine(kind, rank))),
    ofFrame(`${outline}_mask`, stencil(kind)),
  ]
}

/** Name → number → glyph and its colours. */
const EMBLEMS = {
  skill_info_icon: {
    1: 'broadsword steel',
    2: 'hourglass cyan',
    3: 'big-wave blue',
    4: 'striking-arrows gold',
    5: 'pierced-heart red',
    6: 'boxing-glove orange',
    7: 'expand green',
    8: 'stopwatch lilac',
  },
  instance_icon: {
    1: 'sun gold',
    2: 'lantern orange',
    3: 'moon cyan',
    4: 'sunrise rose',
    5: 'hourglass lilac',
    6: 'alarm-clock red',
    9999: 'archery-target cream',
  },
  instance_difficulty: {
    1: 'pillow white',
    2: 'coffee-cup green',
    3: 'alarm-clock cyan',
    4: 'ringing-bell pink',
    5: 'rooster gold',
  },
}

function emblem(name, recipe) {
  resetGlyphs()
  // A recipe is split at its space, so names of several words need hyphens: 'big-wave blue' gives
  // the thing big-wave in blue.
  const [thing, colour] = recipe.split(' ')
  return { name, svg: glyph(thing, colour, { y: 47, size: 82 }), width: 96, height: 96, ...EMBLEM }
}

/** A kind of damage is known by the sign in front of its numbers. */
function damageIcon(kind) {
  const name = texture(`damage_icon_${kind}`)
  // A font without a size counts as 1. The sign is scaled by 2.3 / size, so size 2 gives 1.15 and
  // signs of large fonts don't outgrow the 96 units.
  const { prefix, size = 1 } = fonts[kind]
  if (!prefix) return emblem(name, 'broadsword steel')
  reset()
  return { name, ...centred(`<g transform="scale(${2.3 / size})">${numberSign(kind, prefix)}</g>`, 96), ...EMBLEM }
}

/**
 * The keys of fonts are strings, which the comparison with 200 turns into numbers; a key that is
 * no number would compare as false and drop out.
 */
export const pictures = () => [
  ...Object.entries(KINDS).flatMap(itemPictures),
  ...Object.entries(EMBLEMS).flatMap(([name, recipes]) =>
    Object.entries(recipes).map(([id, recipe]) => emblem(texture(`${name}_${id}`), recipe)),
  ),
  ...Object.keys(tags).map((tag) => ({ name: texture(`tag_icon_${tag}`), ...fromDocument(sign(tag)), ...EMBLEM })),
  ...Object.keys(fonts)
    .filter((kind) => kind < 200)
    .map(damageIcon),
]
