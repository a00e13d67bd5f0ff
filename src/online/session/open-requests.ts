import { engine, guarded } from '@/engine'
import { UIManager } from '@/managers'
import { ID } from '../wire/rooms_pb'
import { NOT_CONNECTED, showNetError } from './net-errors'
import type { AnyCallback, NetPacket } from './net-packet'
import { RoundTrips } from './round-trips'

const ANSWER_SECONDS = 30

interface Waiting {
  readonly callbacks: AnyCallback[]
  /** Of the oldest request. */
  readonly sentAt: number
  secondsLeft: number
}

/** The requests that wait for an answer. Answers carry only their message id, so one serves all of its kind. */
export class OpenRequests {
  readonly roundTrips = new RoundTrips()
  private readonly byId = new Map<ID, Waiting>()

  add(id: ID, callback: AnyCallback): void {
    const waiting = this.byId.get(id) ?? { callbacks: [], sentAt: engine.platform.clock.now(), secondsLeft: Infinity }
    waiting.callbacks.push(callback)
    this.byId.set(id, waiting)
    if (id === ID.MSG_Heartbeat) return
    waiting.secondsLeft = ANSWER_SECONDS
    if (!UIManager.Instance.isUIOpened('UINetLoadingController')) UIManager.Instance.open('UINetLoadingController')
  }

  /** Returns false when nobody waits for it. */
  answer(id: ID, packet: NetPacket): boolean {
    const waiting = this.take(id)
    if (!waiting) return false
    this.roundTrips.add(engine.platform.clock.now() - waiting.sentAt)
    for (const callback of waiting.callbacks) guarded(() => packet.dealReceive(callback))
    return true
  }

  update(dt: number): void {
    for (const [id, waiting] of this.byId) {
      if (waiting.secondsLeft > 0) {
        waiting.secondsLeft -= dt
      } else {
        this.fail(id)
        showNetError(NOT_CONNECTED)
      }
    }
  }

  fail(id: ID): void {
    for (const callback of this.take(id)?.callbacks ?? []) guarded(() => callback(false))
  }

  failAll(): void {
    for (const id of this.byId.keys()) this.fail(id)
  }

  /** Out of the table before any callback runs, since a callback may send the next request. */
  private take(id: ID): Waiting | undefined {
    const waiting = this.byId.get(id)
    this.byId.delete(id)
    if (waiting && id !== ID.MSG_Heartbeat) UIManager.Instance.close('UINetLoadingController')
    return waiting
  }
}
