import { assets } from '@/engine'
import { BattleProcessManager, GameManager, UIManager } from '@/managers'
import { manifest } from '@/pictures/manifest'

const LOOK_AGAIN_SECONDS = 0.5
const TRY_AGAIN_SECONDS = 30

/**
 * Fetches pictures that will be wanted sooner or later and keeps their files for good, undecoded. It asks for one at
 * a time and for none while a fight runs, so that a battle's own loads never wait for it. It begins only after the
 * first fight has, so that nothing competes with the way there on a slow line, or when the compendium shows all icons.
 */
export class IdlePreload {
  /** One picture of each page, which brings the others. */
  private paths: string[] = []
  private missing: string[] = []
  private hasBegun = false

  start(pictures: readonly string[]): void {
    this.paths = [...new Map(pictures.map((path) => [manifest.frames[path]?.page, path])).values()]
    this.goOnAfter(LOOK_AGAIN_SECONDS)
  }

  private goOnAfter(seconds: number): void {
    GameManager.Instance.registerTimer(() => this.goOn(), seconds)
  }

  private goOn(): void {
    const game = GameManager.Instance
    this.hasBegun ||=
      (game.isInBattle() && BattleProcessManager.Instance.isStarted) ||
      UIManager.Instance.isUIOpened('UIBookController')
    if (!this.hasBegun || (game.isInBattle() && !game.isBattlePause())) return this.goOnAfter(LOOK_AGAIN_SECONDS)
    const path = this.paths.shift()
    if (path) assets.fetchPictures([path], (ok) => this.onAnswer(path, ok))
  }

  /** Once only missing ones are left, a single one tells whether the others are worth asking for. */
  private onAnswer(path: string, ok: boolean): void {
    if (!ok) this.missing.push(path)
    if (this.paths.length > 0) return this.goOn()
    this.paths = this.missing.splice(0, ok ? Infinity : 1)
    if (this.paths.length > 0) this.goOnAfter(TRY_AGAIN_SECONDS)
  }
}
