/*
 * Turns focus and pointer events on a node into showing and hiding one localised description.
 * Focus events carry their player, while mouse and touch act for player 0. Leaving with the
 * pointer raises no event here, so update polls until the pointer is gone. The base's enable and
 * disable steps are moved to loading and destruction, and this class's own handlers come and go
 * with enabling instead.
 */
import { UISelectable } from '@/app/focus/ui-selectable'
import { CustomEventName } from '@/data/vocab'
import type { PointerEvent } from '@/engine'
import { DescriptionManager, GameManager } from '@/managers'
import { customTooltip } from '@/ui/tooltip/description-item-data'
import { legacyText } from '../../records/legacy-text'

/** Shows a fixed text while it is focused or pointed at. Unlike its base, it stays registered while it is disabled. */
export class UISelectableTip extends UISelectable {
  static override prefabFields = ['tipLanguageKey']

  tipLanguageKey = ''
  private _customStr = ''
  private _isMouseIn = false

  /**
   * The base's onEnable does the registering, so it runs once here and is undone in onDestroy.
   */
  override onLoad(): void {
    super.onEnable()
  }

  override onEnable(): void {
    this.node.on(CustomEventName.SELECTABLE_ENTER, this.onSelectItem, this)
    this.node.on(CustomEventName.SELECTABLE_LEAVE, this.onUnSelectItem, this)
    if (GameManager.Instance.isMobie()) this.node.on('touch-end', this.onTouchEnd, this)
    else this.node.on('mouse-move', this.onMouseMove, this)
  }

  override start(): void {
    this._customStr = legacyText(this.tipLanguageKey)
  }

  override update(): void {
    // Polls only after raise has set the flag, so a tip opened by focus alone is not closed from
    // here.
    if (!this._isMouseIn || this.holdsPointer()) return
    this._isMouseIn = false
    this.onUnSelectItem(0)
  }

  override onDisable(): void {
    this.node.offOwner(this)
  }

  override onDestroy(): void {
    super.onDisable()
  }

  /**
   * Before loading, the name is just stored, and onLoad registers under it. Afterwards the base
   * step must run again to take up the new name.
   */
  override setUIName(name: string): void {
    this.uiName = name
    if (this.loaded) super.onEnable()
  }

  onSelectItem(player: number): void {
    DescriptionManager.Instance.show(player, customTooltip(this._customStr))
  }

  onUnSelectItem(player: number): void {
    DescriptionManager.Instance.hide(player, customTooltip(''))
  }

  onMouseMove(event?: PointerEvent): void {
    if (!event) return
    // Nodes beneath still receive the move.
    event.letThrough = true
    // The flag keeps further moves inside the node from showing the tip again.
    if (!this._isMouseIn && this.holdsPointer()) this.raise()
  }

  onTouchEnd(event?: PointerEvent): void {
    if (event) this.raise()
  }

  private raise(): void {
    this._isMouseIn = true
    this.onSelectItem(0)
  }

  private holdsPointer(): boolean {
    return GameManager.Instance.isMouseIn(this.node, Math.abs(this.node.worldScaleX))
  }
}
