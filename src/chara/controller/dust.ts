import { SimpleAnimation } from '@/app/widgets/simple-animation'
import { BattleComponent } from '@/battle/world/battle-component'
import { Opacity, tween, tweens, Vec2, type XY } from '@/engine'
import { GameManager, GameObjectPoolManager } from '@/managers'

const SPRINT_DRIFT = 50

/** A pooled puff that lives as long as its animation. */
abstract class Dust extends BattleComponent {
  private _anim!: SimpleAnimation
  private _uiOpacity!: Opacity
  private _resourceName = ''
  private _lifeTime = 0
  private _isDead = true

  override onLoad(): void {
    this._anim = this.node.get(SimpleAnimation, 'Sprite')
    this._uiOpacity = this.node.get(Opacity)
  }

  /** Answers the length of the puff's life. */
  protected rise(resourceName: string): number {
    this._isDead = false
    this._resourceName = resourceName
    this._anim.enabled = true
    this._anim.playFromStart(false)
    this._lifeTime = this._anim.getAnimTime()
    const third = this._lifeTime / 3
    this._uiOpacity.opacity = 0
    tween(this._uiOpacity).to(third, { opacity: 255 }).delay(third).to(third, { opacity: 0 }).start()
    return this._lifeTime
  }

  override logicUpdate(dt: number): void {
    if (this._isDead || GameManager.Instance.isBattlePause()) return
    if (this._lifeTime > 0) this._lifeTime -= dt
    else this.effectEnd()
  }

  override onGamePause(): void {
    this._anim.enabled = false
    tweens.pauseAll(this._uiOpacity)
    tweens.pauseAll(this.node)
  }

  override onGameResume(): void {
    this._anim.enabled = !this._isDead
    tweens.resumeAll(this._uiOpacity)
    tweens.resumeAll(this.node)
  }

  private effectEnd(): void {
    this._isDead = true
    this._anim.enabled = false
    tweens.stopAll(this._uiOpacity)
    tweens.stopAll(this.node)
    GameObjectPoolManager.Instance.recycleObj(this._resourceName, this.node)
  }
}

export class CharaMoveDustEffectController extends Dust {
  initParam(resourceName: string): void {
    this.rise(resourceName)
  }
}

/** Slides away against the dash. */
export class CharaSprintDustEffectController extends Dust {
  initParam(resourceName: string, direction: XY): void {
    const drift = Vec2.from(direction).normalize().scale(-SPRINT_DRIFT)
    this.node.scaleX = direction.x > 0 ? -1 : 1
    tween(this.node).by(this.rise(resourceName), { position: drift }, 'circOut').start()
  }
}
