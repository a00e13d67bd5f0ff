/*
 * Builds the node tree of the compendium: tabs with a level stepper, search field and count badge,
 * a wide panel of entries, and a narrow panel of tags. Which entries are listed is not decided
 * here; the tree only supplies named nodes to UIBookController, which `screen` receives along with
 * it. Three recycled lists cover the three shapes of cell, and a notice stands by for an empty
 * result.
 */
import type { ScreenTable } from '@/app/screens/ui-form'
import { range } from '@/data/range'
import { TagType } from '@/data/vocab'
import { type Node, node } from '@/engine'
import { figureNode } from '@/pictures'
import type { TextKey } from '@/texts/keys'
import {
  column,
  edgeGroup,
  onPhone,
  panel,
  phrase,
  plainText,
  type RecycledListOptions,
  recycledList,
  ribbon,
  SURFACE,
  safeArea,
  screen,
  scrollArea,
  stepper,
  TEXT,
  TONE,
  TYPE,
  textField,
  unSafeArea,
  wallpaper,
} from '@/ui/kit'
import { backButton, countBadge, TAB, tabButton } from '../archive-layout'
import { bookClass, CLASS_HEIGHT } from './book-class'
import { UIBookController } from './book-controller'
import { bookItem } from './book-item'
import { bookSkill, SKILL_HEIGHT } from './book-skill'
import { bookTagItem } from './book-tag-item'

const NAME = 'UIBook'
const surface = SURFACE.night
/** In the order of `BookType`. */
const TAB_KEYS: TextKey[] = ['tag_type_0', 'common_talent', 'common_ability', 'common_role', 'common_cur_weapon_skill']
/**
 * Both panels share this y and height, so they stay level. The inner height leaves 64 of the 856
 * for the frame around the lists and the tags.
 */
const PANELS = { y: -64, height: 856, inner: 792 }
const TAG_WIDTH = 232

/**
 * The three lists take the same place on the panel, so whatever shows one has to hide the others.
 */
function entryPanel(): Node {
  const list = (name: string, cells: Pick<RecycledListOptions, 'makeCell' | 'cellHeight' | 'columns'>) =>
    recycledList(name, {
      ...cells,
      x: -14,
      y: 4,
      size: [1068, PANELS.inner],
      gap: 12,
      focusGroup: NAME,
      bar: surface.wellLip,
    })
  return panel(
    'Panel',
    { x: 16, y: PANELS.y, size: [1144, PANELS.height] },
    node(
      'Lists',
      {},
      list('Items', { makeCell: bookItem, columns: onPhone(4, 6), cellHeight: onPhone(224, 208) }),
      list('Classes', { makeCell: bookClass, cellHeight: CLASS_HEIGHT }),
      list('Skills', { makeCell: bookSkill, cellHeight: SKILL_HEIGHT }),
    ),
    plainText('Empty', phrase('book_tip_empty'), { fontSize: TYPE.heading, color: TEXT.soft, width: 1000 }),
  )
}

/**
 * The centres of the two panels lie 740 apart and their half widths add up to 572 + 144 = 716,
 * which leaves a gap of 24. Widening either one eats into it.
 */
function tagPanel(): Node {
  const tags = range(TagType.ALL, TagType.HOLY).map((tag) => bookTagItem(tag, TAG_WIDTH))
  const place = { x: -16, y: 4, size: [TAG_WIDTH, PANELS.inner], bar: surface.wellLip } as const
  return panel(
    'Tags',
    { x: 756, y: PANELS.y, size: [288, PANELS.height] },
    scrollArea('List', place, column('Content', { gap: 0, size: [TAG_WIDTH, 0] }, tags)),
  )
}

/**
 * The index of a tab doubles as its `BookType`, so `Tab3` stands for CLASS. A new type needs its
 * text key at the same position in TAB_KEYS.
 */
const compendium = () =>
  screen(
    NAME,
    UIBookController,
    unSafeArea(wallpaper()),
    safeArea(
      node(
        'Tabs',
        {},
        TAB_KEYS.map((key, index) => tabButton(`Tab${index}`, phrase(key), index)),
      ),
      stepper('Level', { x: TAB.x, y: -248, width: TAB.width }),
      textField('Search', { x: TAB.x, y: -364, width: TAB.width, placeholder: phrase('book_input_placeholder') }),
      countBadge({ x: TAB.x, y: -464 }),
      // It has come to look itself up, and is not listed.
      node('Reader', { x: 760, y: 412, scale: [-1.1, 1.1] }, figureNode('enemy-101')),
      entryPanel(),
      tagPanel(),
      edgeGroup('up', ribbon('Title', phrase('book_title'), { y: -46, tone: TONE.teal }), backButton()),
    ),
  )

export const screens: ScreenTable = { UIBookController: compendium }
