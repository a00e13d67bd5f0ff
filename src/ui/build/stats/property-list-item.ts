/*
 * Fills and updates one row of the stat list, and supplies the text of its tooltip. The list first
 * binds the row to a player with `initData`, then calls `refreshByIndex` on entry and after stat
 * changes. A refresh reads the number, stores the description, picks the colour and hands over to
 * the counting animation. The tooltip later shows the description stored by the latest refresh, so
 * it does not read the stat again.
 */
import { UISelectable } from '@/app/focus/ui-selectable'
import { Label, type TweenHandle } from '@/engine'
import { BattleConfigDataManager, CharaDataManager, TweenManager } from '@/managers'
import { inWriting, text } from '@/texts/text'
import { INK, setText, setTextColor, TEXT } from '@/ui/kit'
import { customTooltip, type DescriptionItemData } from '@/ui/tooltip/description-item-data'
import type { Dock } from '@/ui/tooltip/tooltip-dock'
import { TooltipTarget } from '@/ui/tooltip/tooltip-target'
import { enterList } from '../list-entrance'
import { descriptionOf, type Stat } from './stat-table'

const COUNT_SECONDS = 0.3
/** Keeps six decimals, which removes the rounding errors of summed bonuses. */
const PRECISION = 1e6
const NAME_GAP = 10
const RAISED_BY = 9
const OUTLINE = { color: INK, width: 3.5 }

interface RowSetup {
  charaIndex: number
  selectableUIName: string
  onlySingleCharaCanSelect: boolean
}

/**
 * Value and baseline both pass through here, so a stat that equals its baseline gives a gain of
 * exactly 0 and keeps the plain colour.
 */
const tidy = (value: number) => Math.round(value * PRECISION) / PRECISION

/** One stat of a player: its name, and its value, which counts to each new number. */
export class PropertyListItem extends TooltipTarget {
  static override prefabFields = ['stat', 'dock']

  stat!: Stat
  dock: Dock | null = null
  private player = 0
  /**
   * The number at which the last finished count arrived. A count that is cut short leaves it
   * unchanged, so the next one starts from there again.
   */
  private counted = 0
  private count: TweenHandle | null = null
  private description = ''

  override onDestroy(): void {
    this.count?.stop()
  }

  /**
   * Must run before the first refresh, which reads the stats of the player set here. A UI name
   * that is already set stays.
   */
  initData({ charaIndex, selectableUIName, onlySingleCharaCanSelect }: RowSetup): void {
    this.player = charaIndex
    const focus = this.node.get(UISelectable)
    if (focus.uiName === '') focus.setUIName(selectableUIName)
    focus.reserveFor(onlySingleCharaCanSelect ? charaIndex : null)
  }

  setSelectableEnable(on: boolean): void {
    this.node.get(UISelectable).enabled = on
  }

  refreshByIndex(index: number, baseColor: string, withEntrance = false): void {
    const { stat, player } = this
    const data = CharaDataManager.Instance
    const role = BattleConfigDataManager.Instance.getRoleData(data.getCurPlayingRoleId(player))
    const value = tidy(stat.read(data, player))
    // Without role data or a baseline of its own, a stat is measured against 0.
    const baseline = tidy((role && stat.baseline?.(role)) ?? 0)
    const cap = stat.cap?.(data, player) ?? 0
    const [key, ...figures] = descriptionOf(stat, value, cap)
    this.description = text(key, ...figures.map((figure) => inWriting(figure)))
    setTextColor(this.node.at('AnimNode/Name'), baseColor)
    this.colorValue(value - baseline, baseColor)
    this.countTo(value, cap)
    if (withEntrance) enterList(this.node, index)
  }

  protected describe(): DescriptionItemData {
    return customTooltip(this.description, { needShowCharaIndex: this.player, dock: this.dock })
  }

  /** Red and green need ink around them: the panels have the characters' colours. */
  private colorValue(gain: number, baseColor: string): void {
    const figure = this.node.at('AnimNode/Value')
    setTextColor(figure, gain === 0 ? baseColor : gain < 0 ? TEXT.bad : TEXT.good)
    figure.get(Label).outline = gain === 0 ? null : OUTLINE
  }

  /**
   * In a narrow one-line row the text is split at its spaces: "12.0 (50.0%)" puts "12.0" in the
   * raised value and "(50.0%)" in the aside below.
   */
  private write(text: string): void {
    const [figure, aside] = [this.node.at('AnimNode/Value'), this.node.child('AnimNode/Aside')]
    const [value, ...rest] = aside ? text.split(' ') : [text]
    setText(figure, value)
    if (!aside) return
    figure.y = rest.length > 0 ? RAISED_BY : 0
    setText(aside, rest.join(' '))
  }

  private countTo(value: number, cap: number): void {
    const [name, figure] = [this.node.at('AnimNode/Name'), this.node.at('AnimNode/Value')]
    const show = (shown: number) => this.valid && this.write(inWriting(this.stat.format(shown, cap)))
    const arrive = () => {
      this.counted = value
      show(value)
    }
    // Otherwise the old count would go on writing its numbers over the new ones.
    this.count?.stop()
    // The final text goes in first, so that the name's room is measured against it and not against
    // a passing number.
    show(value)
    const isAbove = name.y > 0
    const taken = isAbove ? 0 : Math.max(figure.box.width, this.node.child('AnimNode/Aside')?.box.width ?? 0)
    // In a row 494 wide the name starts at -195 and the value ends at 239, so a value 60 wide
    // leaves 239 - 60 - 10 + 195 = 364.
    name.get(Label).maxWidth = figure.x - taken - NAME_GAP - name.x
    if (value === this.counted) return
    show(this.counted)
    this.count = TweenManager.Instance.playNumberAnim(this.counted, value, show, arrive, COUNT_SECONDS)
  }
}
