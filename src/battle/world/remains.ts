import { Utils } from '@/core/utils'
import { SimpleAnimation } from '@/pictures/simple-animation'
import { BattleRemainType, Const, EventKey } from '@/data/vocab'
import { engine, Opacity, type XY } from '@/engine'
import { BattleObjectManager, EventManager, GameManager, GameObjectPoolManager } from '@/managers'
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
/** What a new mark takes from the life of each other one, for every mark on the ground. */
const CROWDING_SECONDS = 0.0002

/** A mark on the ground. It fades with time, and faster the more are laid after it. */
export class BattleRemainController extends BattleComponent {
  private _resourceName = ''
  private _isDead = true
  private _totalLifeTime = 0
  private _lifeTime = 0
  private _remainCount = 0
  private opacity!: Opacity
  private animation: SimpleAnimation | null = null

  override onLoad(): void {
    this.opacity = this.node.get(Opacity)
    this.animation = this.node.child('Sprite')?.getComponent(SimpleAnimation) ?? null
    EventManager.Instance.on(EventKey.CREATE_REMAIN_OBJ, this.onLaterRemain, this)
  }

  override onDestroy(): void {
    super.onDestroy()
    EventManager.Instance.off(EventKey.CREATE_REMAIN_OBJ, this.onLaterRemain, this)
  }

  initParam(resourceName: string): void {
    const life = BattleObjectManager.Instance.isOptimizeMode() ? OPTIMIZED_LIFE : USUAL_LIFE
    this._resourceName = resourceName
    this._isDead = false
    this.setResting(false)
    this._totalLifeTime = this._lifeTime = life.seconds
    this._remainCount = life.laterRemains
    this.opacity.opacity = 255
    this.setAnimating(true)
    this.node.setScale(Utils.randomIntegerWithRange(0, 1) === 1 ? -1 : 1, 1)
  }

  override logicUpdate(dt: number): void {
    if (this._isDead || GameManager.Instance.isBattlePause()) return
    if (this._lifeTime <= 0) return this.startDead()
    this._lifeTime -= dt
    this.opacity.opacity = Math.max(0, (this._lifeTime / this._totalLifeTime) * 255)
  }

  startDead(): void {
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
    this.setAnimating(!this._isDead)
  }

  private setAnimating(on: boolean): void {
    if (this.animation) this.animation.enabled = on
  }

  private onLaterRemain(): void {
    if (this._isDead) return
    if (--this._remainCount <= 0) this._lifeTime = 0
    else this._lifeTime -= CROWDING_SECONDS * BattleObjectManager.Instance.getRemainObjNum()
  }
}

export function createRemain(type: BattleRemainType, worldPos: XY): void {
  const pictures = PICTURES[type]
  if (!pictures) return
  const key = `${pictures.prefix}${Utils.randomIntegerWithRange(1, pictures.count)}`
  spawnAt(key, 'RemainNode', BattleRemainController, worldPos, (remain, path) => {
    BattleObjectManager.Instance.addRemainObjNum()
    EventManager.Instance.emit(EventKey.CREATE_REMAIN_OBJ)
    remain.initParam(path)
    // It had to be laid for its rolls, but nothing else depends on it.
    if (!engine.isWatched) remain.startDead()
  })
}
