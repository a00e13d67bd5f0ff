import { Component, type XY } from '@/engine'
import { GameManager, NetworkManager } from '@/managers'

/** Lets keys and gamepads reach a widget. Its node hears "selectable_enter", "_leave" and "_click" with the player. */
export class UISelectable extends Component {
  static override prefabFields = [
    ...['uiName', 'sameAndNearLineFirstH', 'sameAndNearLineFirstV'],
    ...['p1Priority', 'p2Priority', 'p1CanSelect', 'p2CanSelect'],
  ]

  /** The group; only the newest group is navigated. Without one the widget takes no part. */
  uiName = ''
  /** A step away from here prefers the same row, then a near one. */
  sameAndNearLineFirstH = true
  sameAndNearLineFirstV = true
  /** The highest gets a focus that has no starting point; below 0 never does. */
  p1Priority = 0
  p2Priority = 0
  p1CanSelect = true
  p2CanSelect = true
  /** Says where a step from here leads, for a direction in which the nearest widget is not the one that players mean. */
  leadsTo: (direction: XY) => UISelectable | undefined = () => undefined
  /** A step only comes here from a widget that `leadsTo` it. */
  isAside = false
  private registeredAs: string | null = null

  override onEnable(): void {
    this.register()
  }

  override onDisable(): void {
    if (this.registeredAs === null) return
    const group = this.registeredAs
    this.registeredAs = null
    GameManager.Instance.unregisterSelectable(group, this)
  }

  /** For a widget that has no group yet. */
  setUIName(name: string): void {
    this.uiName = name
    if (this.running) this.register()
  }

  setPriority(player: number, value: number): void {
    if (player === 0) this.p1Priority = value
    else if (player === 1) this.p2Priority = value
  }

  getPriority(player: number): number {
    return [this.p1Priority, this.p2Priority][player] ?? 0
  }

  setCanSelect(player: number, allowed: boolean): void {
    if (player === 0) this.p1CanSelect = allowed
    else if (player === 1) this.p2CanSelect = allowed
  }

  /** For one player alone; null opens it to both. */
  reserveFor(player: number | null): void {
    this.p1CanSelect = player !== 1
    this.p2CanSelect = player !== 0
  }

  /** The permissions count only when two people play. */
  canSelect(player: number): boolean {
    if (!GameManager.Instance.isMultiController() && !NetworkManager.Instance.isOnline()) return true
    return [this.p1CanSelect, this.p2CanSelect][player] ?? false
  }

  getSelectableAnchorXOffsetWorldPosX(): number {
    return (0.5 - this.node.box.anchorX) * this.getSelectableWidth()
  }

  getSelectableAnchorYOffsetWorldPosY(): number {
    return (0.5 - this.node.box.anchorY) * this.getSelectableHeight()
  }

  /** As it is seen, through the scales of all parents. */
  getSelectableWidth(): number {
    return this.node.box.width * Math.abs(this.node.worldScaleX)
  }

  getSelectableHeight(): number {
    return this.node.box.height * Math.abs(this.node.worldScaleY)
  }

  private register(): void {
    if (this.uiName === '' || this.registeredAs !== null) return
    this.registeredAs = this.uiName
    GameManager.Instance.registerSelectable(this.uiName, this)
  }
}
