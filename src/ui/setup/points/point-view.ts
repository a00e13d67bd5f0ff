/*
 * Runs a page of options bought in steps, and builds its nodes. onLoad makes one row per option; a
 * click goes through step, which checks the limits and the price, stores the count and refreshes.
 * Changes from elsewhere arrive as events that only mark the page stale, and update then redraws
 * it. Subclasses decide where counts live, what a step may cost and how the title reads.
 */
import { showTip } from '@/app/text/tips'
import { EventKey } from '@/data/vocab'
import { type Child, type ComponentClass, Layout, type Node, node, ScrollView, tween, tweens, use } from '@/engine'
import { DescriptionManager } from '@/managers'
import type { TextKey } from '@/texts/keys'
import { text } from '@/texts/text'
import { bigText, phrase, row, type Sized, setText, setTextColor, setTone, showCopies, TEXT, Widget } from '@/ui/kit'
import { BELOW_BAR, PANEL_GAP, ROOM, themedPanel } from '../blocks'
import { cellWidth, scrollingCells } from '../lists/list-layout'
import { enterCell } from '../lists/select-item'
import { themed } from '../palette'
import { PointItem, type PointOption, pointRow } from './point-item'

const LIST_WIDTH = 1260
/**
 * The chosen panel takes what the list and the gap leave. In a room 2000 wide with a gap of 20 it
 * would get 720: the list would span -1000 to 260 and the panel 280 to 1000.
 */
const CHOSEN_WIDTH = ROOM.width - LIST_WIDTH - PANEL_GAP
const BOUNCE = { scales: [1.05, 0.98, 1], seconds: 0.08 }

const EVENTS = [
  EventKey.CUSTOM_DIFFICULTY_CHANGE,
  EventKey.CUSTOM_BLESS_CHANGE,
  EventKey.UNLOCKED_INSTANCE_DIFFICULTY,
  EventKey.UNLOCKED_CUSTOM_DIFFICULTY_TYPE,
  EventKey.UNLOCKED_CUSTOM_BLESS_TYPE,
  EventKey.UNLOCKED_CUSTOM_DIFFICULTY_FUNC,
] as const

/** What the title says: "Lv.<level><limit>". */
export interface Tally {
  level: number
  limit: string
  isOver: boolean
}

/** The page of Erosion and that of blessings: options that are raised in steps, each step worth some points. */
export abstract class PointView<Type extends number> extends Widget {
  protected player = 0
  /** Before the points of a step. */
  protected abstract readonly sign: string
  protected abstract readonly tips: { atMost: TextKey; atZero: TextKey }
  /**
   * In display order, filled once by onLoad. The index also sets the order in which the cells
   * enter.
   */
  private rows: { type: Type; option: PointOption; item: PointItem }[] = []
  /**
   * The tally last written to the title, kept to tell a real change from a plain redraw.
   */
  private shownTally = ''
  private isStale = false

  protected abstract options(): ReadonlyMap<Type, PointOption>
  protected abstract countOf(type: Type): number
  protected abstract setCount(type: Type, count: number): void
  /** Whether a step of that cost may be taken; it tells the player why not. */
  protected abstract allowsStep(cost: number): boolean
  protected abstract tally(): Tally
  protected abstract refreshChosen(playAnim: boolean): void

  /** The order is taken once: an option that is unlocked later keeps its place. */
  override onLoad(): void {
    // Equal weights give 0, so the type number decides: types 7 and 3 of the same weight appear as
    // 3, 7.
    const options = [...this.options()].toSorted(([a, x], [b, y]) => x.getSortWeight() - y.getSortWeight() || a - b)
    const content = this.node.at('Options/List/View/Content')
    this.rows = showCopies(content, options.length).map((made, index) => {
      const [type, option] = options[index]
      const item = made.get(PointItem)
      item.init((direction) => this.step(type, option, direction))
      return { type, option, item }
    })
    content.get(Layout).updateLayout()
  }

  /** One message of the other player raises dozens of events, so they are answered once a frame. */
  protected override subscribe(): void {
    // The handler only sets a flag, so thirty events before the next update still cost one redraw.
    for (const key of EVENTS) this.listen(key, () => (this.isStale = true))
  }

  override update(): void {
    if (this.isStale) this.refreshAll()
  }

  protected refreshAll(playAnim = false): void {
    // Cleared before the work, so that an event raised during this refresh is still answered in
    // the next frame. A refresh after a step likewise covers events that the step has already
    // raised.
    this.isStale = false
    this.showTally(!playAnim)
    for (const [index, { type, option, item }] of this.rows.entries()) {
      // Repeated on each refresh, since the same page can be handed to another player.
      item.setCharaIndex(this.player)
      item.refreshAll(option, this.countOf(type), this.sign)
      if (playAnim) enterCell(item.node, index)
    }
    this.refreshChosen(playAnim)
    if (playAnim) this.node.get(ScrollView, 'Options/List').scrollToTop()
    DescriptionManager.Instance.hideAll()
  }

  private step(type: Type, option: PointOption, direction: number): void {
    // Count limits come before the price, so an option at 3/3 answers with the maximum tip even
    // when points are lacking. Lowering skips allowsStep, which lets a player who has overspent
    // always give points back.
    const count = this.countOf(type) + direction
    if (count < 0) return showTip(this.tips.atZero)
    if (count > option.getMaxCount()) return showTip(this.tips.atMost)
    if (direction > 0 && !this.allowsStep(option.getCostPoint())) return
    this.setCount(type, count)
    this.refreshAll()
  }

  private showTally(mayBounce: boolean): void {
    const { level, limit, isOver } = this.tally()
    const title = this.node.at('Options/Title')
    setText(title.at('Level'), text('common_level', level))
    setTextColor(title.at('Level'), isOver ? TEXT.bad : TEXT.gold)
    setText(title.at('Limit'), limit)
    // Number and text are joined, so 12 and "/70" give "12/70". A change of either part counts,
    // and the value is remembered even when no bounce may play.
    const hasChanged = this.shownTally !== level + limit
    this.shownTally = level + limit
    if (!mayBounce || !hasChanged) return
    // Quick steps can interrupt a bounce halfway. The scale is put back to 1 so that the new one
    // does not start from a leftover size. Its three stages take 0.24 s and end at 1.
    tweens.stopAll(title)
    title.setScale(1)
    const bounce = tween(title)
    for (const scale of BOUNCE.scales) bounce.to(BOUNCE.seconds, { scale }, 'sineOut')
    bounce.start()
  }
}

interface PointPage {
  kind: ComponentClass
  title: TextKey
  color: string
  /** Builds the panel of what has been chosen. */
  chosen: (options: Sized) => Node
}

/**
 * PointView finds its parts by the paths 'Options/Title' and 'Options/List', so the names used
 * here are part of its contract. The panel returned by chosen must contain a node 'Empty', which
 * the theme recolours.
 */
export function pointPage({ kind, title, color, chosen }: PointPage, ...children: Child[]): Node {
  const size = [LIST_WIDTH, BELOW_BAR] as const
  const sunken = themed((panel, { info, quietText }) => {
    setTone(panel, { face: info.well, lip: info.wellLip, light: info.face })
    setTextColor(panel.at('Empty'), quietText)
  })
  const look = { fontSize: 40, color, width: 520 }
  return node(
    'Points',
    { y: BELOW_BAR / 2, with: [use(kind)] },
    themedPanel(
      'Options',
      { x: (LIST_WIDTH - ROOM.width) / 2, size },
      row(
        'Title',
        { y: BELOW_BAR / 2 - 46, gap: 10 },
        bigText('Caption', phrase(title), look),
        bigText('Level', '', look),
        bigText('Limit', '', look),
      ),
      scrollingCells(size, pointRow(cellWidth(LIST_WIDTH), color), 10),
    ),
    chosen({ x: (ROOM.width - CHOSEN_WIDTH) / 2, size: [CHOSEN_WIDTH, BELOW_BAR], with: [sunken] }),
    children,
  )
}
