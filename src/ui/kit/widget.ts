import type { EventKey } from '@/data/vocab'
import { Component, type Handler } from '@/engine'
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

  protected listen(key: EventKey, handler: Handler): void {
    EventManager.Instance.on(key, handler, this)
  }
}
