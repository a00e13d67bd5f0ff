import type { EventKey } from '@/data/vocab'
import type { Handler } from '@/engine'
import { EventManager } from '@/managers'

/** The events that a component hears while it is enabled, listed once for both of its hooks. */
export class Subscriptions {
  constructor(private readonly rows: readonly (readonly [EventKey, Handler])[]) {}

  on(): void {
    for (const [key, handler] of this.rows) EventManager.Instance.on(key, handler, this)
  }

  off(): void {
    for (const [key, handler] of this.rows) EventManager.Instance.off(key, handler, this)
  }
}
