import type { EventKey } from '@/data/vocab'
import { Emitter, type Handler } from '@/engine'
import type { Listener, PayloadOf } from '@/events'

/** The program-wide event bus: an `Emitter` that knows from `src/events.ts` what each event carries. */
export class EventManager {
  private readonly emitter = new Emitter<EventKey>()

  on<Event extends EventKey>(key: Event, listener: Listener<Event>, owner?: unknown): void
  on(key: EventKey, listener: Handler, owner?: unknown): void {
    this.emitter.on(key, listener, owner)
  }

  once<Event extends EventKey>(key: Event, listener: Listener<Event>, owner?: unknown): void
  once(key: EventKey, listener: Handler, owner?: unknown): void {
    this.emitter.once(key, listener, owner)
  }

  off(key: EventKey, listener: Handler, owner?: unknown): void {
    this.emitter.off(key, listener, owner)
  }

  offOwner(owner: unknown): void {
    this.emitter.offOwner(owner)
  }

  /** Passes its arguments on one by one, since a rest parameter would allocate. */
  emit<Event extends EventKey>(key: Event, ...payload: PayloadOf<Event>): void
  emit(key: EventKey, a?: unknown, b?: unknown, c?: unknown, d?: unknown, e?: unknown): void {
    this.emitter.emit(key, a, b, c, d, e)
  }

  listenerCount(key?: EventKey): number {
    return this.emitter.listenerCount(key)
  }
}
