/*
 * Lays marks on the ground and lets them fade. `createRemain` picks a picture, adds the new mark
 * to the shared totals in `laid` and starts it with `initParam`. From then on each mark compares
 * those totals with what it saw last, ages in `logicUpdate` and ends in `startDead`, which returns
 * its node to the pool. A mark ends when its time runs out or when enough later ones have been
 * laid.
 */
import { countDown } from '@/core/count-down'
import { Utils } from '@/core/utils'
import { BattleRemainType, Const } from '@/data/vocab'
import { engine, Opacity, type XY } from '@/engine'
import { BattleObjectManager, GameManager, GameObjectPoolManager } from '@/managers'
import { SimpleAnimation } from '@/pictures/simple-animation'
import { BattleComponent } from './battle-component'
import { spawnAt } from './spawn'

const PICTURES: Partial<Record<BattleRemainType, { prefix: string; count: number }>> = {
  [BattleRemainType.BLOOD]: { prefix: Const.SAFE_MODE ? 'BattleRemainBlood_s_' : 'BattleRemainBlood_', count: 7 },
  [BattleRemainType.EXPLODE]: { prefix: 'BattleRemainExplode_', count: 5 },
  [BattleRemainType.FREEZE]: { prefix: 'BattleRemainFreeze_', count: 3 },
  [BattleRemainType.FIRE]: { prefix: 'BattleRemainFire_', count: 5 },
}
const USUAL_LIFE = { seconds: 15, laterRemains: 500 }
const OPTIMIZED_LIFE = { seconds: 7.5, laterRemains: 250 }
/** A new mark shortens the life of all others by this, times the number of marks on the ground. */
const CROWDING_SECONDS = 0.0002

/** Running totals. Each mark reads what was added since its last frame; telling every mark of each new one is slow. */
const laid = { count: 0, crowdingSeconds: 0 }

/** A mark on the ground. It fades with time, and faster the more are laid after it. */
export class BattleRemainController extends BattleComponent {
  private _resourceName = ''
  /**
   * True until `initParam`, so a node that has not been started neither ages nor lowers the count
   * of marks.
   */
  private _isDead = true
  private _totalLifeTime = 0
  private _lifeTime = 0
  /** The number of the later mark that ends this one. */
  private endingMark = 0
  private crowdingSeen = 0
  /**
   * No real opacity is -1, so the first `fadeTo` always writes.
   */
  private shownOpacity = -1
  private opacity!: Opacity
  private animation: SimpleAnimation | null = null

  override onLoad(): void {
    this.opacity = this.node.get(Opacity)
    this.animation = this.node.getComponent(SimpleAnimation)
  }

  initParam(resourceName: string): void {
    const life = BattleObjectManager.Instance.isOptimizeMode() ? OPTIMIZED_LIFE : USUAL_LIFE
    this._resourceName = resourceName
    this._isDead = false
    this.setResting(false)
    this._totalLifeTime = this._lifeTime = life.seconds
    // With 1200 marks laid so far, a usual mark ends once the total reaches 1700, however much
    // time it has left.
    this.endingMark = laid.count + life.laterRemains
    this.crowdingSeen = laid.crowdingSeconds
    this.fadeTo(255)
    this.setAnimating(true)
    this.node.setScale(Utils.randomIntegerWithRange(0, 1) === 1 ? -1 : 1, 1)
  }

  override logicUpdate(dt: number): void {
    if (this._isDead || GameManager.Instance.isBattlePause()) return
    // With 300 marks on the ground, one new mark costs each older one 300 * 0.0002 = 0.06 seconds.
    // What is added during a pause is charged on the first frame after it.
    this._lifeTime -= laid.crowdingSeconds - this.crowdingSeen
    this.crowdingSeen = laid.crowdingSeconds
    if (this._lifeTime <= 0 || laid.count >= this.endingMark) return this.startDead()
    this._lifeTime = countDown(this._lifeTime, dt)
    // Halfway through, 7.5 of 15 seconds give 127.5, which is rounded up to 128.
    this.fadeTo(Math.max(0, Math.ceil((this._lifeTime / this._totalLifeTime) * 255)))
  }

  startDead(): void {
    // A second call must stop here, or the mark would be taken off the count twice.
    if (this._isDead) return
    this._isDead = true
    BattleObjectManager.Instance.reduceRemainObjNum()
    this.setAnimating(false)
    this.setResting(true)
    this.lease.logicTimer(() => GameObjectPoolManager.Instance.recycleObj(this._resourceName, this.node, false))
  }

  isDead(): boolean {
    return this._isDead
  }
  override onGamePause(): void {
    this.setAnimating(false)
  }
  override onGameResume(): void {
    // A mark that has ended stays still after a pause.
    this.setAnimating(!this._isDead)
  }

  private fadeTo(opacity: number): void {
    if (opacity !== this.shownOpacity) this.shownOpacity = this.opacity.opacity = opacity
  }

  private setAnimating(on: boolean): void {
    if (this.animation) this.animation.enabled = on
  }
}

export function createRemain(type: BattleRemainType, worldPos: XY): void {
  const pictures = PICTURES[type]
  // A type without pictures leaves no mark and does not touch the totals.
  if (!pictures) return
  const key = `${pictures.prefix}${Utils.randomIntegerWithRange(1, pictures.count)}`
  spawnAt(key, 'RemainNode', BattleRemainController, worldPos, (remain, path) => {
    BattleObjectManager.Instance.addRemainObjNum()
    // The totals grow before `initParam` reads them, so a mark is not charged for its own arrival,
    // and its limit counts only marks laid after it.
    laid.count++
    laid.crowdingSeconds += CROWDING_SECONDS * BattleObjectManager.Instance.getRemainObjNum()
    remain.initParam(path)
    // Only its random rolls matter where nobody watches.
    if (!engine.isWatched) remain.startDead()
  })
}
