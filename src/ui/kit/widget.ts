import type { EventKey } from '@/data/vocab'
import { Component } from '@/engine'
import type { Listener } from '@/events'
import { EventManager } from '@/managers'

/** A part of a screen that hears events of the bus while it is enabled. */
export class Widget extends Component {
  override onEnable(): void {
    this.subscribe()
  }

  override onDisable(): void {
    EventManager.Instance.offOwner(this)
  }

  protected subscribe(): void {}

  protected listen<Event extends EventKey>(key: Event, handler: Listener<Event>): void {
    EventManager.Instance.on(key, handler, this)
  }
}
