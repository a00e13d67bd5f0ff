import { assets } from '@/engine'
import { BattleProcessManager, GameManager, UIManager } from '@/managers'

const LOOK_AGAIN_SECONDS = 0.5

/**
 * Fetches pictures that will be wanted sooner or later and keeps their files for good, undecoded. It asks for one at
 * a time and for none while a fight runs, so that a battle's own loads never wait for it. It begins only after the
 * first fight has, so that nothing competes with the way there on a slow line, or when the compendium shows all icons.
 */
export class IdlePreload {
  private readonly paths: string[] = []
  private next = 0
  private isBusy = false
  private hasBegun = false

  add(path: string): void {
    this.paths.push(path)
    if (!this.isBusy) this.goOnSoon()
  }

  private goOnSoon(): void {
    this.isBusy = true
    GameManager.Instance.registerTimer(() => this.goOn(), LOOK_AGAIN_SECONDS)
  }

  private goOn(): void {
    const game = GameManager.Instance
    this.hasBegun ||=
      (game.isInBattle() && BattleProcessManager.Instance.isStarted) ||
      UIManager.Instance.isUIOpened('UIBookController')
    if (!this.hasBegun || (game.isInBattle() && !game.isBattlePause())) return this.goOnSoon()
    if (this.next < this.paths.length) assets.fetchPictures([this.paths[this.next++]], () => this.goOn())
    else this.isBusy = false
  }
}
