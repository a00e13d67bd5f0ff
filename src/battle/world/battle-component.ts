import { EventKey } from '@/data/vocab'
import { Component } from '@/engine'
import { EventManager, FrameManager } from '@/managers'
import { Lease } from './lease'

/** Anything on the field that advances with battle time: it takes part in the logic pass while it is enabled. */
export class BattleComponent extends Component {
  readonly lease = new Lease()

  override onEnable(): void {
    EventManager.Instance.on(EventKey.GAME_PAUSE, this.onGamePause, this)
    EventManager.Instance.on(EventKey.GAME_RESUME, this.onGameResume, this)
    FrameManager.Instance.registerLogicUpdate(this)
  }

  override onDisable(): void {
    EventManager.Instance.off(EventKey.GAME_PAUSE, this.onGamePause, this)
    EventManager.Instance.off(EventKey.GAME_RESUME, this.onGameResume, this)
    FrameManager.Instance.unregisterLogicUpdate(this)
  }

  override onDestroy(): void {
    this.lease.end()
  }

  /** Also called while the battle is paused, and while the object is parked in its pool, unless it rests. */
  logicUpdate(_dt: number): void {}

  /** Lets the logic pass skip an object that has nothing to do. Enabling it again also ends the rest. */
  protected setResting(rests: boolean): void {
    FrameManager.Instance.setResting(this, rests)
  }

  /** A pause stops neither tweens nor animations: whoever has any holds them here. */
  onGamePause(): void {}

  onGameResume(): void {}
}
