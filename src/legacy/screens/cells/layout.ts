/*
 * Builds the node trees for the cells and attaches the component that drives each one. The
 * components find their parts by path, so the node names here have to agree with the strings in
 * those classes. Most parts start empty or inactive, and the components fill and switch them on
 * once they have data. Small helpers hold the shared pieces, such as the ground plate, the icon
 * and the count, and the exported functions put these together.
 */
import {
  Button,
  type Child,
  type ComponentClass,
  type Node,
  type NodeOptions,
  node,
  sprite,
  use,
  WHITE_FRAME,
} from '@/engine'
import {
  badge,
  bigText,
  column,
  INK,
  icon,
  plainText,
  plate,
  pressable,
  row,
  SURFACE,
  TEXT,
  TONE,
  TYPE,
  withParts,
} from '@/ui/kit'
import { legacyText } from '../../records/legacy-text'
import { EliteChallengeTipController } from './elite-tip'
import { ExchangeItem } from './exchange-item'
import { BattleRewardAccountItem, ConsumptionListItem, RoleListItem, UIStrategyInfoItem } from './icon-cells'
import { UIBattleConsumptionCdItem, UIPrepareConsumptionShowItem, UIPrepareSkillBindingItem } from './key-slots'

/**
 * Side of a square cell. The loadout screen also works out its list heights and columns from it.
 */
export const CELL = 112
const SQUARE = [CELL, CELL] as const
const ROW = [520, 64] as const

/**
 * Starts without a frame and inactive; `IconSlot` activates the node once there is a picture to
 * show.
 */
const emptyIcon = (name: string, side: number, x = 0) => sprite(name, null, { x, size: [side, side], active: false })
const ground = () => plate('Bg', SURFACE.night.well, 20, { size: SQUARE })
const count = () => bigText('NumLabel', '', { x: 52, y: -38, fontSize: TYPE.small, align: 'right' })

/**
 * The size is written after the spread, so a size in `options` is overridden and the cell stays
 * square.
 */
export function square(name: string, type: ComponentClass, options: NodeOptions, ...children: Child[]): Node {
  return node(name, withParts({ ...options, size: SQUARE }, use(type)), children)
}

/** An icon that can be marked as the chosen one. */
export const markedIcon = (): Node[] => [
  ground(),
  plate('EquipBg', TONE.gold.face, 20, { size: SQUARE, active: false }),
  emptyIcon('Icon', 96),
  badge('EquipNode', 'E', { x: -38, y: 38, active: false, color: TEXT.bright, face: TONE.green.lip }),
]

/**
 * May wrap a cell's content, as for roles, or stay empty as an area for the pointer, as for
 * consumables. The components listen on `Btn` in both cases.
 */
const cellButton = (...children: Child[]) => node('Btn', { size: SQUARE, with: [pressable()] }, children)
const keyedIcon = () => [ground(), emptyIcon('Icon', 88), bigText('KeyLabel', '', { y: 62, fontSize: TYPE.small })]

/**
 * The marked icon goes inside the button here, matching the `Btn/Icon` path in `RoleListItem`.
 */
export const roleListItem = (): Node => square('RoleListItem', RoleListItem, {}, cellButton(markedIcon()))

export const consumptionListItem = (): Node =>
  square('ConsumptionListItem', ConsumptionListItem, {}, markedIcon(), count(), cellButton())

/**
 * Takes a name because the loadout screen puts several of these side by side and finds them by it.
 */
export const skillBindingItem = (name: string): Node =>
  square(name, UIPrepareSkillBindingItem, {}, keyedIcon(), node('Btn', { size: SQUARE, with: [use(Button)] }))

export const consumptionShowItem = (): Node =>
  square('UIPrepareConsumptionShowItem', UIPrepareConsumptionShowItem, {}, keyedIcon(), count())

/**
 * The mask starts off and is switched on by the component during a cooldown. `CdSprite` is a plain
 * white frame with a tint, and its vertical fill follows the cooldown's percentage.
 */
export function consumptionCdItem(): Node {
  const fill = sprite('CdSprite', WHITE_FRAME, { size: [96, 96], sprite: { mode: 'vertical', tint: '#150b26c0' } })
  const mask = node('Mask', { active: false }, fill, bigText('CdLabel', '', { fontSize: TYPE.button }))
  return square('UIBattleConsumptionCdItem', UIBattleConsumptionCdItem, {}, keyedIcon(), mask, count())
}

/**
 * The positions fit a row 520 wide with its centre at 0: the icon of 56 at -228 spans -256 to
 * -200, and the text runs from -184 to 256. The opacity is given though it is full, because
 * `UIStrategyInfoItem` fetches an `Opacity` from its row.
 */
function iconRow(name: string, type: ComponentClass, [iconName, textName]: string[]): Node {
  const words = plainText(textName, '', { x: -184, align: 'left', width: 440 })
  return node(name, { size: ROW, opacity: 255, with: [use(type)] }, emptyIcon(iconName, 56, -228), words)
}

export const rewardAccountItem = (): Node =>
  iconRow('BattleRewardAccountItem', BattleRewardAccountItem, ['Icon', 'Text'])

export const strategyInfoItem = (): Node => iconRow('UIStrategyInfoItem', UIStrategyInfoItem, ['strategyIcon', 'desc'])

/**
 * The four faces have the same size and place, and all start inactive until `ExchangeItem` picks
 * one. The press is taken by the outer node, so it works the same whichever face is showing.
 */
export function exchangeItem(): Node {
  const size = [220, 80] as const
  const face = (name: string, color: string, content: Node) => plate(name, color, 24, { size, active: false }, content)
  const words = (name: string, text = '') => bigText(name, text, { fontSize: TYPE.button })
  return node(
    'ExchangeItem',
    { size, with: [pressable(), use(ExchangeItem)] },
    face('PayNode', TONE.main.face, words('Price')),
    face('ExchangeNode', TONE.blue.face, row('Layout', { gap: 8 }, emptyIcon('icon', 52), words('num'))),
    face('AdNode', TONE.purple.face, icon('Sign', 'sign_play', 52)),
    face('FreeNode', TONE.green.face, words('Label', legacyText('trade_free'))),
  )
}

export function eliteChallengeTip(): Node {
  // Numbers start at 1, giving `TaskItem1` to `TaskItem3`. The gold star of 36 lies in a star of
  // 44, which leaves a rim of 4, and it starts inactive. Three rows of 48 with two gaps of 8 take
  // 160 of the plate's 190.
  const task = (number: number) =>
    node(
      `TaskItem${number}`,
      { size: [420, 48] },
      icon(
        'StarBg',
        'mastery_star',
        44,
        { x: -188, color: INK },
        icon('Star', 'mastery_star', 36, { color: TEXT.gold, active: false }),
      ),
      plainText('Desc', '', { x: -152, align: 'left', width: 360 }),
    )
  const options = { size: [460, 190] as const, with: [use(Button), use(EliteChallengeTipController)] }
  return plate('EliteChallengeTip', '#33245fd0', 20, options, column('Layout', { gap: 8 }, [1, 2, 3].map(task)))
}
