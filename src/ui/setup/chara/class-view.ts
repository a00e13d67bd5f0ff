/*
 * Draws a character's initial ability, bond ability and classes as icons joined by lines.
 * `classView` builds two layouts once, a tree of three branches and a pool of five icons; `show`
 * then switches one of them on by role type and fills its icons with ability ids. The base class
 * decides when `show` runs and whether it fades in. Builders and `show` meet only through child
 * names and child order, so both sides must be changed together.
 */
import { range } from '@/data/range'
import type { RoleData } from '@/data/records'
import { CommonIconType, RoleType } from '@/data/vocab'
import { type Node, type NodeOptions, node, use } from '@/engine'
import { DataManager, DescriptionManager } from '@/managers'
import { text } from '@/texts/text'
import { bigText, fadeIn, fingerRoom, focusable, itemIcon, phrase, picture, setText, type Words } from '@/ui/kit'
import { CommonIconNode } from '@/ui/widgets/common-icon-node'
import { DETAILS, panelTitle, themedPanel } from '../blocks'
import { themedText, themedTint } from '../palette'
import { RoleView } from './role-view'

/**
 * The levels written beside the first and the second classes; a sub-character has its own, lower
 * pair.
 */
const CLASS_LEVELS = { main: [8, 12], sub: [6, 10] }
const SIDE = 78
const COLUMNS = [-70, 60, 190]
const TIP_X = -196
/** The character's own abilities, the first classes, and three rows of second classes. */
const ROWS = [170, 58, -44, -134, -224]
/**
 * Halfway between the first two rows: (170 + 58) / 2 = 114.
 */
const FORK_Y = (ROWS[0] + ROWS[1]) / 2
/**
 * Pairs of a column, which may be a fraction, and an index into `ROWS`. They place three icons in
 * one row and two below, in the gaps between them.
 */
const POOL = [
  [0, 1],
  [1, 1],
  [2, 1],
  [0.5, 2],
  [1.5, 2],
]

/** An icon's frame tells the best win that the ability was carried to. */
function showAbility(icon: Node, id: number | undefined): void {
  icon.active = id !== undefined
  if (id === undefined) return
  // The difficulty is raised by one so that a best of 0 still gets the first frame.
  const level = DataManager.Instance.getRoleAbilityPassedMaxInstanceDifficulty(id) + 1
  icon.get(CommonIconNode).setIcon(id, CommonIconType.Inventory, { level, canShowDesc: true, showRankEffects: true })
}

/**
 * Icons and ids are paired by position. When there are fewer ids than icons, `at` gives undefined
 * and the icons left over are hidden.
 */
function showAbilities(group: Node, ids: readonly number[]): void {
  for (const [index, icon] of group.children.entries()) showAbility(icon, ids.at(index))
}

/** What the chosen character starts with, lends to a partner and can grow into. */
export class UIMainCharaClassView extends RoleView {
  protected show(role: RoleData, withFade: boolean): void {
    const all = this.node.at('Classes')
    const hasPool = role.getRoleType() === RoleType.OLD_GOD
    const [first, second] = this._isSubRole ? CLASS_LEVELS.sub : CLASS_LEVELS.main
    const firstClasses = role.getRoleClassInventoryIds()
    // Takes the first key of the map; an empty map gives undefined, which hides the icon.
    showAbility(all.at('Initial'), role.getInitInventoryIdAndNums().keys().next().value)
    showAbility(all.at('Bond'), role.getBindInventoryId())
    // The pool has no separate rows for the two levels, so both go into one tip, such as 8/12 for
    // a main character, and the second tip is emptied.
    setText(all.at('FirstTip'), text('common_level', hasPool ? `${first}/${second}` : first))
    setText(all.at('SecondTip'), hasPool ? '' : text('common_level', second))
    all.at('Pool').active = hasPool
    all.at('Tree').active = !hasPool
    showAbilities(all.at(hasPool ? 'Pool/Icons' : 'Tree/First'), firstClasses)
    // Runs over nothing for a pool, whose tree is hidden anyway.
    for (const branch of hasPool ? [] : COLUMNS.keys()) {
      const stem = firstClasses.at(branch)
      // The second classes are looked up by the first class they grow from. A branch without a
      // first class gets an empty list, which clears the icons that the previous character left
      // there.
      showAbilities(all.at(`Tree/Second${branch}`), stem ? role.getRoleClassInventoryIds(stem) : [])
    }
    if (withFade) fadeIn(all)
    // A description opened from an icon would otherwise stay up after that icon has changed.
    DescriptionManager.Instance.hideAll()
  }
}

const slot = (x: number, y: number, name = 'Class') => itemIcon(SIDE, { x, y, with: [focusable(), fingerRoom()] }, name)

const tip = (name: string, words: Words, x: number, y: number) =>
  bigText(name, words, { x, y, fontSize: 28, width: 136, with: [themedText()] })

/** Upright or level. */
function line([fromX, fromY]: number[], [toX, toY]: number[]): Node {
  // One of the two differences is zero, so their sum is the length. The extra 12 equals the
  // thickness and closes the corners: from x -70 to 190 the picture is 272 long.
  return picture('Line', 'class_line', {
    x: (fromX + toX) / 2,
    y: (fromY + toY) / 2,
    size: [Math.abs(toX - fromX) + Math.abs(toY - fromY) + 12, 12],
    angle: fromX === toX ? 90 : 0,
    with: [themedTint(({ info }) => info.well)],
  })
}

/** From the initial ability to the fork, and from there down to the given places. */
function branches(ends: number[][]): Node[] {
  // The level line spans all the columns, whatever ends are given.
  const [left] = COLUMNS
  return [
    line([left, ROWS[0]], [left, FORK_Y]),
    line([left, FORK_Y], [COLUMNS[2], FORK_Y]),
    ...ends.map(([x, y]) => line([x, FORK_Y], [x, y])),
  ]
}

/**
 * Each branch is one line from the fork down to the last row. The lines are added before the
 * icons, which sit along them.
 */
function tree(): Node {
  return node(
    'Tree',
    {},
    branches(COLUMNS.map((x) => [x, ROWS[4]])),
    node(
      'First',
      {},
      COLUMNS.map((x) => slot(x, ROWS[1])),
    ),
    COLUMNS.map((x, branch) =>
      node(
        `Second${branch}`,
        {},
        range(2, 4).map((row) => slot(x, ROWS[row])),
      ),
    ),
  )
}

function pool(): Node {
  // Turns a column into x by the distance between two columns, 130: column 1.5 in row 2 lies at
  // -70 + 195 = 125, -44.
  const places = POOL.map(([column, row]) => [COLUMNS[0] + column * (COLUMNS[1] - COLUMNS[0]), ROWS[row]])
  return node(
    'Pool',
    {},
    branches(places),
    node(
      'Icons',
      {},
      places.map(([x, y]) => slot(x, y)),
    ),
  )
}

/**
 * The icons called Initial and Bond, and the three tips without fixed words, are found by these
 * names in `show`.
 */
export function classView(place: NodeOptions): Node {
  return themedPanel(
    'Class',
    { ...place, size: [DETAILS.width, DETAILS.height], with: [use(UIMainCharaClassView)] },
    panelTitle(phrase('main_chara_class'), DETAILS.width),
    node(
      'Classes',
      {},
      tree(),
      pool(),
      tip('InitialTip', phrase('common_init'), TIP_X, ROWS[0]),
      slot(COLUMNS[0], ROWS[0], 'Initial'),
      tip('BondTip', phrase('common_bond'), COLUMNS[1] + 16, ROWS[0]),
      slot(COLUMNS[2], ROWS[0], 'Bond'),
      tip('FirstTip', '', TIP_X, ROWS[1]),
      tip('SecondTip', '', TIP_X, ROWS[3]),
    ),
  )
}
