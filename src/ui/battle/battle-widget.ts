import { BattleComponent } from '@/battle/world/battle-component'
import type { EventKey } from '@/data/vocab'
import type { Listener, PayloadOf } from '@/events'
import { EventManager, GameManager } from '@/managers'

type OwnListener<Payload> = Payload extends [number, ...infer Rest] ? (...rest: Rest) => void : never

/** A part of the battle's screens. It hears events while it is enabled and stands still in a pause. */
export class BattleWidget extends BattleComponent {
  /** For a widget that belongs to one player. */
  player = 0

  override onEnable(): void {
    super.onEnable()
    this.subscribe()
  }

  override onDisable(): void {
    super.onDisable()
    EventManager.Instance.offOwner(this)
  }

  override logicUpdate(dt: number): void {
    if (!GameManager.Instance.isBattlePause()) this.advance(dt)
  }

  protected subscribe(): void {}

  protected advance(_dt: number): void {}

  protected listen<Event extends EventKey>(key: Event, handler: Listener<Event>): void {
    EventManager.Instance.on(key, handler, this)
  }

  /** For the events whose first argument is a player index: the handler gets the rest, and only this player's. */
  protected listenOwn<Event extends EventKey>(key: Event, handler: OwnListener<PayloadOf<Event>>): void
  protected listenOwn(key: EventKey, handler: (a: unknown, b: unknown, c: unknown) => void): void {
    this.listen(key, (player?: unknown, a?: unknown, b?: unknown, c?: unknown) => {
      if (player === this.player) handler.call(this, a, b, c)
    })
  }
}
