/*
 * Offers the ways on from a day's end by filling in and revealing button groups that the layout
 * built hidden. The kind of day picks a caption and a set of ways, and their notes are written
 * before the groups spring up; a win has a path of its own. Both paths share one reveal, which
 * lays the row out again and fits it between the figures. Nothing here hides a group again or
 * handles a press.
 */
import { BattleConstConfig } from '@/data/config/battle-const'
import { DirectWinType } from '@/data/vocab'
import { Component, clamp, Label, Layout, type Node, tween } from '@/engine'
import type { TextKey } from '@/texts/keys'
import { text } from '@/texts/text'
import { ButtonView, fadeIn, type Tone } from '@/ui/kit'
import { CommonAnimStar } from '@/ui/widgets/common-anim-star'
import { type DayKind, mysteryShopEntry } from './rules'

/** The ways on from a day's end. The numbers travel to the other machine. */
export enum DayEndOp {
  NORMAL = 1,
  BLACK_MARKET = 2,
  SKIP = 3,
  WIN = 4,
}

/**
 * These are the node names that the layout gives its groups, so a name has to change in both
 * places.
 */
const GROUPS: Record<DayEndOp, string> = {
  [DayEndOp.NORMAL]: 'NormalNode',
  [DayEndOp.BLACK_MARKET]: 'ShopNode',
  [DayEndOp.SKIP]: 'SkipNode',
  [DayEndOp.WIN]: 'WinNode',
}

/**
 * `ops` sets the order in which groups are revealed; their places in the row come from the layout.
 */
const OFFERS: Record<DayKind, { caption: TextKey; ops: DayEndOp[] }> = {
  ordinary: { caption: 'day_end_enter_shop', ops: [DayEndOp.NORMAL, DayEndOp.SKIP] },
  warmUp: { caption: 'day_end_enter_shop', ops: [DayEndOp.NORMAL, DayEndOp.SKIP] },
  treasure: { caption: 'day_end_enter_shop_discount', ops: [DayEndOp.NORMAL, DayEndOp.BLACK_MARKET, DayEndOp.SKIP] },
  challenge: { caption: 'game_continue', ops: [DayEndOp.NORMAL] },
}

/** Without a direct win the button ends an endless run. */
const WIN_LOOKS: Record<DirectWinType, Tone & { sparkle: string }> = {
  [DirectWinType.NONE]: { face: '#607BD6', lip: '#204781', light: '#D8E1FF', sparkle: '#ECF1FF' },
  [DirectWinType.MONEY]: { face: '#D6C754', lip: '#8A6821', light: '#FFFBE0', sparkle: '#FFFDF1' },
  [DirectWinType.KINDNESS]: { face: '#93ACB9', lip: '#577179', light: '#F3FBFF', sparkle: '#F7FCFF' },
  [DirectWinType.LUCK]: { face: '#3DA841', lip: '#296920', light: '#E2FFE3', sparkle: '#F3FFF4' },
}

/** What the figures at the sides leave free. */
const ROOM = 1400
/**
 * Each swing is about half the one before and trades width for height. The last pose must be the
 * rest pose, since the node stays in it.
 */
const SPRING = [
  { y: 10, scaleX: 1.25, scaleY: 0.75 },
  { y: -5, scaleX: 0.9, scaleY: 1.1 },
  { y: 2.5, scaleX: 1.05, scaleY: 0.95 },
  { y: -1.2, scaleX: 0.98, scaleY: 1.02 },
  { y: 0, scaleX: 1, scaleY: 1 },
]

export function springUp(node: Node): void {
  node.active = true
  fadeIn(node)
  const spring = tween(Object.assign(node.ensurePose(), { y: -20, scaleX: 0.5, scaleY: 1.5 }))
  for (const [step, pose] of SPRING.entries()) spring.to(0.08, pose, step === 0 ? 'sineOut' : 'sineInOut')
  spring.start()
}

/** The row of buttons, all hidden until they are offered. */
export class ExitButtons extends Component {
  groupOf(op: DayEndOp): Node {
    return this.node.at(GROUPS[op])
  }

  buttonOf(op: DayEndOp): Node {
    return this.groupOf(op).at('Btn')
  }

  offer(day: DayKind): void {
    const { caption, ops } = OFFERS[day]
    const normal = this.buttonOf(DayEndOp.NORMAL).get(ButtonView)
    const discount = text('game_shop_discount_enter_tip', 100 * BattleConstConfig.ShopFirstRoundDiscountRate)
    normal.setText(text(caption))
    normal.setNote(day === 'treasure' ? discount : '')
    // The constant is a fraction, so 0.2 reads as +20%; `paySkipBonus` multiplies a player's coins
    // by the same one.
    const bonus = `${text('day_end_skip_tip')} +${100 * BattleConstConfig.SkipShopValue}%`
    this.buttonOf(DayEndOp.SKIP).get(ButtonView).setNote(bonus)
    this.groupOf(DayEndOp.SKIP).get(Label, 'Advice').text = `(${text('common_not_recommend')})`
    if (ops.includes(DayEndOp.BLACK_MARKET)) this.priceMysteryShop()
    for (const op of ops) this.reveal(op)
  }

  /**
   * A second call with another type changes the caption and colours without a second spring.
   */
  offerWin(type: DirectWinType): void {
    const button = this.buttonOf(DayEndOp.WIN)
    const caption = type === DirectWinType.NONE ? 'battle_end_time_tip' : 'day_end_direct_win'
    this.reveal(DayEndOp.WIN)
    button.get(ButtonView).setText(text(caption))
    button.get(ButtonView).setTone(WIN_LOOKS[type])
    this.groupOf(DayEndOp.WIN).get(CommonAnimStar, 'CommonAnimStar').setColor(WIN_LOOKS[type].sparkle)
  }

  private priceMysteryShop(): void {
    const { price, isAffordable } = mysteryShopEntry()
    // With no goods for anybody, the least price is the minimum of an empty list, Infinity, which
    // reads as sold out.
    const note = Number.isFinite(price) ? text('game_shop_black_enter_tip', price) : text('common_sold_out')
    this.buttonOf(DayEndOp.BLACK_MARKET).get(ButtonView).setNote(note)
    const advice = isAffordable ? '' : `(${text('common_money_not_enough')})`
    this.groupOf(DayEndOp.BLACK_MARKET).get(Label, 'Advice').text = advice
  }

  /** The main button stays in the middle as long as the others fit beside it. */
  private reveal(op: DayEndOp): void {
    if (this.groupOf(op).active) return
    springUp(this.groupOf(op))
    // The width is read only after this, so that it counts the group just shown.
    this.node.get(Layout).updateLayout()
    const { width } = this.node.box
    // Normal and skip take 520 + 48 + 392 = 960, which leaves 220 on either side, just enough to
    // bring the main button to the middle. With the shop the row fills all 1400 and the slack is
    // 0; four groups take 1840 and shrink to about 0.76.
    const slack = Math.max(0, ROOM - width) / 2
    this.node.setScale(Math.min(1, ROOM / width))
    this.node.x = clamp(-this.groupOf(DayEndOp.NORMAL).x, -slack, slack)
  }
}
