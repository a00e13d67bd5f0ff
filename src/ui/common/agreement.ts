import { ownPlayer } from '@/app/focus/press-button'
import { DataManager, NetworkManager } from '@/managers'
import type { OnlineBattleStatusType } from '@/online/vocab'
import type { ClickMultiConfirmNode } from '@/ui/widgets/click-multi-confirm-node'
import { needsBothPlayers } from './seating'

/** One of the ways to leave a screen that the players can only take together. */
export interface Way {
  readonly marks: ClickMultiConfirmNode
  /** The status with which the host calls the guest onto this way. */
  readonly ask: OnlineBattleStatusType
  /** The status of a machine that has taken it. */
  readonly entered: OnlineBattleStatusType
  /** Goes with both statuses, where they alone don't tell the ways apart. */
  readonly params?: readonly number[]
  /** Tells the other machine that a player wants this way. */
  send(player: number): void
  take(): void
}

/** Tells the other machine, if there is one, where this one stands. */
export function publishStatus(status: OnlineBattleStatusType, params?: readonly number[]): void {
  if (NetworkManager.Instance.isOnline()) NetworkManager.Instance.setCurBattleStatus(status, params)
}

/**
 * Collects the players' marks and takes at most one way. Online a press goes to the other machine and counts here when
 * its echo is back; on seeing both marks the host asks, the guest leaves first and the host follows.
 */
export class Agreement {
  private settled = false

  constructor(private readonly ways: readonly Way[]) {
    for (const { marks } of ways) marks.node.active = needsBothPlayers()
  }

  get isSettled(): boolean {
    return this.settled
  }

  press(player: number, way: Way): void {
    if (this.settled) return
    if (NetworkManager.Instance.isOnline()) way.send(player)
    else this.mark(player, way)
  }

  /** A press or an echo from the other machine. One that names no player would bounce to and fro for ever. */
  receive(player: number, way: Way | undefined): void {
    if (!way || (player !== 0 && player !== 1)) return
    if (player !== ownPlayer()) way.send(player)
    this.mark(player, way)
  }

  /** The other machine's status. Of several ways that share it, the first is taken. */
  hear(status: OnlineBattleStatusType, params?: readonly number[] | null): void {
    const isHost = DataManager.Instance.isOnlineHost()
    const isMeant = (way: Way) =>
      status === (isHost ? way.entered : way.ask) && (way.params ?? []).every((value, i) => value === params?.[i])
    const way = this.ways.find(isMeant)
    if (way) this.settle(way)
  }

  private mark(player: number, way: Way): void {
    if (this.settled) return
    if (!needsBothPlayers()) return this.settle(way)
    for (const other of this.ways) other.marks.setConfirm(player, other === way)
    if (!way.marks.isAllConfirm()) return
    if (!NetworkManager.Instance.isOnline()) this.settle(way)
    else if (DataManager.Instance.isOnlineHost()) publishStatus(way.ask, way.params)
  }

  private settle(way: Way): void {
    if (this.settled) return
    this.settled = true
    publishStatus(way.entered, way.params)
    way.take()
  }
}
