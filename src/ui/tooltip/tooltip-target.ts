import { playsByTouch } from '@/app/focus/press-button'
import { CustomEventName } from '@/data/vocab'
import { Component, type NodePart, type PointerEvent, ScrollView, use } from '@/engine'
import { DescriptionManager, GameManager } from '@/managers'
import type { DescriptionItemData } from './description-item-data'

/** The targets under the pointer. */
const pointedAt = new Set<TooltipTarget>()

/** The finger has moved a list, which is no question about where it let go. */
const endsScroll = ({ pressed }: PointerEvent) => pressed?.some((node) => node.getComponent(ScrollView)?.isDragging)

/** Opens a tooltip while a player's focus or the pointer is on its node. The pointer's goes to the first player. */
export abstract class TooltipTarget extends Component {
  /** Whether the pointer opens it; the focus always does. */
  byPointer = true

  /** A fresh request each time; null when there is nothing to tell. */
  protected abstract describe(player: number): DescriptionItemData | null

  /** Before any enable hook, in which the first focus of a screen may already arrive. */
  override onLoad(): void {
    this.node.on(CustomEventName.SELECTABLE_ENTER, this.onSelectItem, this)
    this.node.on(CustomEventName.SELECTABLE_LEAVE, this.onUnSelectItem, this)
    this.node.on('touch-end', this.onPointer, this)
    this.node.on('mouse-move', this.onPointer, this)
  }

  override onDisable(): void {
    if (pointedAt.delete(this)) this.onUnSelectItem(0)
  }

  override update(): void {
    if (pointedAt.has(this)) this.leaveUnlessPointedAt()
  }

  onSelectItem(player: number): void {
    const request = this.describe(player)
    if (request) DescriptionManager.Instance.show(player, request)
  }

  onUnSelectItem(player: number): void {
    const request = this.describe(player)
    if (request) DescriptionManager.Instance.hide(player, request)
  }

  /** Asks again for whoever is still looking at it, after what it tells of has changed. */
  retell(): void {
    for (const player of [0, 1]) {
      const isFocused = GameManager.Instance.getCurSelectable(player)?.node === this.node
      if (isFocused || (player === 0 && pointedAt.has(this))) this.onSelectItem(player)
    }
  }

  get isPointedAt(): boolean {
    return pointedAt.has(this)
  }

  private holdsPointer(): boolean {
    return GameManager.Instance.isMouseIn(this.node, Math.abs(this.node.worldScaleX))
  }

  private leaveUnlessPointedAt(): void {
    if (this.holdsPointer()) return
    pointedAt.delete(this)
    this.onUnSelectItem(0)
  }

  private onPointer(event: PointerEvent): void {
    const isHover = event.type === 'mouse-move'
    event.letThrough ||= isHover
    // A finger asks by its tap: the hover that comes with it is over as soon as it presses.
    if (isHover === playsByTouch()) return
    // Every tap asks again, since its own press has closed the panel.
    if (!this.byPointer || (isHover && pointedAt.has(this)) || !this.holdsPointer() || endsScroll(event)) return
    // The neighbour that the pointer comes from hides first, or its hide would drop this request.
    for (const former of pointedAt) former.leaveUnlessPointedAt()
    pointedAt.add(this)
    this.onSelectItem(0)
  }
}

type Describe = (player: number) => DescriptionItemData | null

/** A tooltip on any node. */
export class Tooltip extends TooltipTarget {
  static override prefabFields = ['describe']

  override describe: Describe = () => null
}

export const tooltip = (describe: Describe): NodePart => use(Tooltip, { describe })
