/*
 * Builds and fills the compendium cell of a character. bookClass lays out the portrait, the two
 * abilities of its own, a tree and a pool; binding an entry then finds these nodes by name, so the
 * names in both halves must agree. A character shows either the tree or the pool, depending on its
 * role type. Cells are reused for other entries, so binding switches the parts on and off both
 * ways.
 */
import { Formatter } from '@/app/text/formatter'
import { range } from '@/data/range'
import type { RoleData } from '@/data/records'
import { RoleType } from '@/data/vocab'
import { type Node, node, Sprite, use } from '@/engine'
import { BattleConfigDataManager } from '@/managers'
import { text } from '@/texts/text'
import { iconPath, SILHOUETTE } from '@/ui/common/icons'
import {
  colored,
  icon,
  ListCell,
  paragraph,
  phrase,
  plainText,
  plate,
  type Size,
  SURFACE,
  setText,
  TEXT,
  TYPE,
  type Words,
  well,
} from '@/ui/kit'
import { LoadedSprite, loadedSprite } from '@/ui/widgets/loaded-sprite'
import { abilityIcon, nameLabel, showAbility } from './cell-parts'
import type { BookEntry } from './entries'

const LONGEST_UNBROKEN = 8
const SIDE = 92
const BRANCHES = 3
const POOL_SIZE = 5
/** Where the columns stand, from the middle of the cell. */
const X = { role: -370, own: -110, fork: -20, first: 70, second: 230, step: 106 }
/**
 * Heights in the cell: the middle row, the distance between rows, and the tips above the top row.
 */
const ROW = { middle: -24, step: 108, tips: 164 }

/**
 * Progress is added only when there is something to count: with 12 of 50 a second line reads
 * (12/50), the 12 in its own colour. A need of 0 leaves the condition alone.
 */
function conditionOf(role: RoleData): string {
  const need = role.getUnlockConditionNeedValue()
  const progress = need === 0 ? '' : `\n(${colored('#FF5555', role.getUnlockConditionCurValue())}/${need})`
  return colored('#FFDDE8', role.getUnlockConditionInfo() + progress)
}

/** A character with the abilities that it begins with, lends to a partner and can grow into. */
class UIBookClass extends ListCell<BookEntry> {
  override onBindItem(_index: number, entry: BookEntry): void {
    const role = BattleConfigDataManager.Instance.getRoleData(entry.itemId)
    if (!role) return
    const hasPool = role.getRoleType() === RoleType.OLD_GOD
    // Only a locked character with a pool loses its name. Other locked ones keep theirs beside the
    // silhouette.
    this.showRole(role, hasPool && !role.isUnlocked() ? '???' : role.getNameStr())
    // Shows the first of the initial abilities. If there is none, showAbility gets undefined and
    // hides the icon.
    showAbility(this.node.at('Initial'), [...role.getInitInventoryIdAndNums().keys()].at(0), entry)
    showAbility(this.node.at('Bond'), role.getBindInventoryId(), entry)

    const firstClasses = role.getRoleClassInventoryIds()
    this.node.at('Pool').active = hasPool
    this.node.at('Tree').active = !hasPool
    // For a pool the same ids are one flat list, and the hidden tree need not be filled.
    if (hasPool) return this.showIcons('Pool/Icons', firstClasses, entry)
    this.showIcons('Tree/First', firstClasses, entry)
    for (const branch of range(0, BRANCHES - 1)) {
      const first = firstClasses.at(branch)
      // Asks for the classes that follow the first one of this branch. A branch without a first
      // class gets an empty list, which hides its icons.
      this.showIcons(`Tree/Second${branch}`, first ? role.getRoleClassInventoryIds(first) : [], entry)
    }
  }

  private showRole(role: RoleData, name: string): void {
    const { node } = this
    const isUnlocked = role.isUnlocked()
    setText(node.at('Name'), Formatter.formatEnglishWords(name, LONGEST_UNBROKEN))
    node.get(LoadedSprite, 'Portrait').show(iconPath('role', role.getRoleType()))
    // Set in both cases, as the cell may have shown a locked character before.
    node.get(Sprite, 'Portrait').tint = isUnlocked ? '#ffffffff' : SILHOUETTE
    node.at('LockPanel').active = !isUnlocked
    if (!isUnlocked) setText(node.at('LockPanel/Label'), conditionOf(role))
  }

  private showIcons(path: string, ids: readonly number[], entry: BookEntry): void {
    // Goes through the icons and not the ids: icons left over are hidden, and ids beyond the last
    // icon are not shown.
    for (const [index, one] of this.node.at(path).children.entries()) showAbility(one, ids.at(index), entry)
  }
}

const tip = (name: string, words: Words, x: number, y = ROW.tips) =>
  plainText(name, words, { x, y, fontSize: TYPE.small, color: TEXT.soft, width: 170 })

/**
 * Meant for level or upright lines, since the plate covers the whole box between the ends. The
 * extra 8 is the thickness and also lets lines overlap at corners: from -110 to -20 at one height
 * gives 98 by 8, centred on -65.
 */
function line(from: [x: number, y: number], to: [x: number, y: number]): Node {
  const size = [Math.abs(to[0] - from[0]) + 8, Math.abs(to[1] - from[1]) + 8] as const
  return plate('Line', SURFACE.night.light, 4, { x: (from[0] + to[0]) / 2, y: (from[1] + to[1]) / 2, size })
}

/**
 * Branches 0, 1 and 2 stand at 84, -24 and -132, from top to bottom.
 */
const rowY = (branch: number) => ROW.middle + (1 - branch) * ROW.step
const iconRow = (name: string, count: number, x: number, y: number) =>
  node(
    name,
    {},
    range(0, count - 1).map((index) => abilityIcon('Class', SIDE, { x: x + index * X.step, y })),
  )

function tree(): Node {
  // The order of the branches is also the order of the icons in First, which binding fills by
  // index.
  const branches = range(0, BRANCHES - 1)
  return node(
    'Tree',
    {},
    line([X.own, rowY(0)], [X.fork, rowY(0)]),
    line([X.fork, rowY(0)], [X.fork, rowY(2)]),
    branches.map((branch) => line([X.fork, rowY(branch)], [X.second + 2 * X.step, rowY(branch)])),
    tip('FirstTip', text('common_level', 8), X.first),
    tip('SecondTip', text('common_level', 12), X.second + X.step),
    node(
      'First',
      {},
      branches.map((branch) => abilityIcon('Class', SIDE, { x: X.first, y: rowY(branch) })),
    ),
    branches.map((branch) => iconRow(`Second${branch}`, BRANCHES, X.second, rowY(branch))),
  )
}

function pool(): Node {
  // The pool ends where the tree does, at 442, and is laid out backwards from there: five icons
  // begin at 18.
  const last = X.second + 2 * X.step
  const first = last - (POOL_SIZE - 1) * X.step
  return node(
    'Pool',
    {},
    line([X.own, rowY(0)], [last, rowY(0)]),
    tip('Tip', text('common_level', '8/12'), (first + last) / 2),
    iconRow('Icons', POOL_SIZE, first, rowY(0)),
  )
}

export const CLASS_HEIGHT = 400

export function bookClass(size: Size): Node {
  return well(
    'UIBookClass',
    { size, with: [use(UIBookClass)] },
    nameLabel({ x: X.role, y: 146, size: [300, 80], fontSize: 34 }),
    loadedSprite('Portrait', { x: X.role, y: -20, size: [220, 220] }),
    node(
      'LockPanel',
      { x: X.role },
      icon('Lock', 'padlock', 72, { y: 44 }),
      paragraph('Label', '', { y: 0, anchor: [0.5, 1], width: 300, fontSize: TYPE.small, align: 'center' }),
    ),
    tree(),
    pool(),
    tip('InitialTip', phrase('common_init'), X.own),
    abilityIcon('Initial', SIDE, { x: X.own, y: rowY(0) }),
    tip('BondTip', phrase('common_bond'), X.own, rowY(2) + 76),
    abilityIcon('Bond', SIDE, { x: X.own, y: rowY(2) }),
  )
}
