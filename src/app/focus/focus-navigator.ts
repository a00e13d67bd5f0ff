import { CustomEventName } from '@/data/vocab'
import { Button, remove } from '@/engine'
import { GameManager, UIManager } from '@/managers'
import { mostImportant, nearestTo, neighbour } from './focus-search'
import type { MouseAimController } from './mouse-aim-controller'
import { pressButton } from './press-button'
import type { UISelectable } from './ui-selectable'

const PLAYERS = [0, 1]

type Search = (candidates: readonly UISelectable[], cursor: MouseAimController) => UISelectable | undefined

function shownCursor(player: number): MouseAimController | null {
  const cursor = GameManager.Instance.getMouseAimController(player)
  return cursor?.canShow() ? cursor : null
}

/** Moves each player's focus over the widgets of the newest group. */
export class FocusNavigator {
  /** In the order in which the groups came to be. */
  private readonly groups = new Map<string, UISelectable[]>()
  private readonly focused: (UISelectable | null)[] = [null, null]
  /** Where each player last stood in a group, for when a screen above it closes. */
  private readonly lastStood = new WeakMap<UISelectable[], (UISelectable | null)[]>()
  /** By player: where the screen in front wants a focus to begin. The first step uses it up. */
  private readonly beginnings: (UISelectable | null)[] = [null, null]
  private locks = 0
  /** The newest group was there before, and a screen above it has closed under the current lock. */
  private isReturning = false

  private get newestGroup(): UISelectable[] {
    return [...this.groups.values()].at(-1) ?? []
  }

  registerSelectable(group: string, selectable: UISelectable): void {
    const members = this.groups.get(group)
    if (!members) {
      this.groups.set(group, [selectable])
      this.isReturning = false
      this.startOver()
    } else if (!members.includes(selectable)) members.push(selectable)
  }

  unregisterSelectable(group: string, selectable: UISelectable): void {
    const members = this.groups.get(group)
    if (!members) return
    remove(members, selectable)
    if (members.length > 0) return
    // Only the newest group had covered another one, to which the focus now returns.
    if (members === this.newestGroup) this.isReturning = this.locks > 0
    this.groups.delete(group)
    this.startOver()
  }

  /** Locks are counted. While there is one, nobody has a focus. */
  setLockingSelectable(lock: boolean, fromCursor = false): void {
    this.locks = Math.max(0, this.locks + (lock ? 1 : -1))
    for (const player of PLAYERS) {
      if (this.locks > 0) this.clear(player)
      else this.checkEmptyAndFindNearestSelectableComponent(player, fromCursor)
    }
    if (this.locks === 0) this.isReturning = false
  }

  resetLockingSelectableCount(): void {
    this.locks = 0
  }

  isLockingSelectable(): boolean {
    return this.locks > 0
  }

  /** Gives a focus to a player who steers with keys or a pad and has none. */
  checkEmptyAndFindNearestSelectableComponent(player: number, fromCursor = false): void {
    if (this.locks > 0 || shownCursor(player)?.isUsingMouse() || this.getCurSelectable(player)) return
    const former = fromCursor || this.isReturning ? this.lastStood.get(this.newestGroup)?.[player] : null
    this.move(player, (candidates, cursor) => {
      if (former && candidates.includes(former)) return former
      return fromCursor ? nearestTo(cursor.node.worldPosition, candidates) : this.beginningOf(player, candidates)
    })
  }

  /** Makes the next search end here, as if the player had stood here before. */
  preferFocus(player: number, selectable: UISelectable | null): void {
    this.beginnings[player] = selectable
    this.noteStand(player, selectable)
  }

  private noteStand(player: number, selectable: UISelectable | null): void {
    const members = this.newestGroup
    this.lastStood.set(members, (this.lastStood.get(members) ?? [null, null]).with(player, selectable))
  }

  /** A player who last used the mouse has no focus to confirm with, and gets one as soon as no lock forbids it. */
  takeOverFromMouse(player: number): void {
    const cursor = shownCursor(player)
    if (!cursor?.isUsingMouse()) return
    cursor.setIsUsingMouse(false)
    this.checkEmptyAndFindNearestSelectableComponent(player)
  }

  getCurSelectable(player: number): UISelectable | null {
    const focus = this.focused[player]
    return focus?.node.activeInHierarchy ? focus : null
  }

  /** One step along an axis. At the edge the focus leaves its widget and enters it again. */
  step(player: number, x: number, y: number): void {
    if (UIManager.Instance.isUIOpened('UILoadingController')) return
    const from = this.getCurSelectable(player)
    this.move(player, (candidates) => {
      if (!from) return this.beginningOf(player, candidates)
      const goal = from.leadsTo({ x, y })
      if (goal && candidates.includes(goal)) return goal
      return neighbour(
        from,
        { x, y },
        candidates.filter(({ isAside }) => !isAside),
      )
    })
  }

  click(player: number): void {
    const cursor = shownCursor(player)
    const node = this.getCurSelectable(player)?.node
    if (!cursor || !node) return
    if (node.getComponent(Button)) pressButton(node, player)
    node.emit(CustomEventName.SELECTABLE_CLICK, player)
    cursor.playClickAnim()
  }

  leave(player: number): void {
    const node = this.focused[player]?.node
    if (node?.getComponent(Button)) node.emit('mouse-leave')
    node?.emit(CustomEventName.SELECTABLE_LEAVE, player)
  }

  clear(player: number): void {
    this.leave(player)
    this.focused[player] = null
  }

  private enter(player: number): void {
    const node = this.getCurSelectable(player)?.node
    if (node?.getComponent(Button)) {
      node.emit('mouse-enter')
      node.emit('mouse-move')
    }
    node?.emit(CustomEventName.SELECTABLE_ENTER, player)
  }

  private move(player: number, search: Search): void {
    const cursor = shownCursor(player)
    if (!cursor) return
    cursor.setIsUsingMouse(false)
    this.leave(player)
    const members = this.newestGroup
    const candidates = members.filter((member) => member.node.activeInHierarchy && member.canSelect(player))
    this.focused[player] = search(candidates, cursor) ?? this.focused[player]
    this.beginnings[player] = null
    this.noteStand(player, this.focused[player])
    this.enter(player)
  }

  private beginningOf(player: number, candidates: readonly UISelectable[]): UISelectable | undefined {
    const beginning = this.beginnings[player]
    return beginning && candidates.includes(beginning) ? beginning : mostImportant(player, candidates)
  }

  private startOver(): void {
    for (const player of PLAYERS) this.clear(player)
    for (const player of PLAYERS) this.checkEmptyAndFindNearestSelectableComponent(player, true)
  }
}
