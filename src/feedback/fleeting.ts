import { BattleComponent } from '@/battle/world/battle-component'
import { GameManager, GameObjectPoolManager } from '@/managers'
import { SimpleAnimation } from '@/pictures/simple-animation'

/**
 * Something pooled that shows for a while and then goes back by itself. Its looks are worked out from its age, which
 * stands still in a pause; its frame animation, or that of its child "Sprite", is held with it.
 */
export class Fleeting extends BattleComponent {
  protected _anim: SimpleAnimation | null = null
  protected _isDead = true
  protected age = 0
  protected _totalLifeTime = Infinity
  /** The frequent kinds wait far off the field under their layer, which is cheaper than changing parents. */
  protected readonly parksInPlace: boolean = false
  private _resourceName = ''

  override onLoad(): void {
    this._anim = (this.node.child('Sprite') ?? this.node).getComponent(SimpleAnimation)
  }

  override logicUpdate(dt: number): void {
    if (this._isDead || GameManager.Instance.isBattlePause()) return
    if (this.age >= this._totalLifeTime) return this.effectEnd()
    this.age += dt
    this.onUpdate(dt)
  }

  onUpdate(_dt: number): void {}

  isDead(): boolean {
    return this._isDead
  }

  effectEnd(): void {
    if (this._isDead) return
    this._isDead = true
    this.dead()
  }

  override onGamePause(): void {
    this.animate(false)
  }

  override onGameResume(): void {
    this.animate(!this._isDead)
  }

  protected begin(resourceName: string, seconds = Infinity): void {
    this._resourceName = resourceName
    this._totalLifeTime = seconds
    this._isDead = false
    this.setResting(false)
    this.age = 0
    this.animate(!GameManager.Instance.isBattlePause())
  }

  /** Lasts as long as one pass of the frame animation. */
  protected beginOnce(resourceName: string): void {
    this.begin(resourceName, this._anim?.getAnimTime() ?? 0)
    this._anim?.playFromStart(false)
  }

  protected dead(): void {
    this.animate(false)
    this.setResting(this.parksInPlace)
    GameManager.Instance.registerLogicTimer(this.recycle, 0)
  }

  private readonly recycle = () =>
    GameObjectPoolManager.Instance.recycleObj(this._resourceName, this.node, !this.parksInPlace)

  private animate(on: boolean): void {
    if (this._anim) this._anim.enabled = on
  }
}
