// Pictures that hit nothing. They are in no list and go back to their pools by themselves.
import { BattleComponent } from '@/battle/world/battle-component'
import type { CharaController } from '@/chara/controller/chara-controller'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { clamp, easings, lerp, type Node, Skeleton, Sprite, Vec2 } from '@/engine'
import { AudioManager, GameManager, GameObjectPoolManager } from '@/managers'
import { CHARA_ID } from '../compat/chara-stats'
import { SubSkillId } from '../compat/vocab'
import { BattleObjectManager999 } from '../factory/factory'

/**
 * Scratch vector shared by the bound effects, so a value in it holds just until the next one
 * moves.
 */
const place = new Vec2()

/**
 * A subclass calls appear to start a use. From then on logicUpdate adds up the age and calls show
 * at each step, until the life is over and vanish hands the node back to its pool.
 */
class Passing extends BattleComponent {
  /** In seconds; one play of its pictures if null. */
  protected readonly life: number | null = null
  /**
   * When true, the countdown goes on through a battle pause, although onGamePause still stops the
   * film.
   */
  protected readonly endsInPause: boolean = false
  protected age = 0
  /**
   * The pool key, which also marks the node as in use: while it is null, logicUpdate does nothing.
   */
  private resourceName: string | null = null
  private film!: Skeleton

  override onLoad(): void {
    this.film = this.node.get(Skeleton, 'BaseNode/ImageNode')
  }

  /**
   * The same node serves many uses, so the age starts again at 0 and the film's speed is put back
   * to 1 in case a pause had left it at 0.
   */
  protected appear(resourceName: string): void {
    this.resourceName = resourceName
    this.age = 0
    this.film.timeScale = 1
    this.film.play()
  }

  protected show(): void {}

  /**
   * Clearing the key makes a second call harmless: the node is not handed to the pool twice.
   */
  protected vanish(): void {
    if (this.resourceName) GameObjectPoolManager.Instance.recycleObj(this.resourceName, this.node)
    this.resourceName = null
  }

  override logicUpdate(dt: number): void {
    if (!this.resourceName || (GameManager.Instance.isBattlePause() && !this.endsInPause)) return
    this.age += dt
    // The step that reaches the end calls vanish in place of show, so the last picture drawn may
    // fall a little short of the end.
    if (this.age < (this.life ?? this.film.firstDuration)) this.show()
    else this.vanish()
  }

  override onGamePause(): void {
    this.film.timeScale = 0
  }

  override onGameResume(): void {
    this.film.timeScale = 1
  }
}

/** What a strike leaves on the ground. */
export class GroundMark extends Passing {
  protected override readonly life = 1
  /**
   * With these values the mark is opaque until 0.5 s, has half its alpha at 0.75 s and none at 1
   * s.
   */
  protected readonly fade: readonly [from: number, seconds: number] = [0.5, 0.5]
  private sprite!: Sprite
  private scale = 1

  /**
   * The closing call of show sets alpha and size at once; without it a reused mark would keep the
   * faded look of its last use until the next step.
   */
  initParam(resourceName: string, scale = 1): void {
    this.sprite = this.node.get(Sprite, 'BaseNode/ImageNode/Sprite')
    this.scale = scale
    this.appear(resourceName)
    this.show()
  }

  protected sizeFor(scale: number): number {
    return scale
  }

  protected override show(): void {
    this.sprite.tint.a = 255 * clamp(1 - (this.age - this.fade[0]) / this.fade[1], 0, 1)
    this.sprite.node.setScale(this.sizeFor(this.scale))
  }
}

export class BulletThunderSubController extends GroundMark {}
export class BulletThunderExSubController extends GroundMark {}
export class BulletAdvancedThunderSubController extends GroundMark {}
export class BulletAdvancedThunderExSubController extends GroundMark {}

export class BulletSkyFireBallDownController extends GroundMark {
  /**
   * Invisible from 0.7 s, though it goes back to the pool at 1 s like the others.
   */
  protected override readonly fade = [0.5, 0.2] as const
}

export class BulletDropSwordDownController extends GroundMark {
  /**
   * The fade ends at 0.5 s, just as sizeFor stops growing.
   */
  protected override readonly fade = [0.2, 0.3] as const

  protected override sizeFor(scale: number): number {
    // Starts at size 1 whatever the scale. A scale of 1.5 ends at 9, with most of the growth early
    // on, and the minimum holds that size after 0.5 s.
    return lerp(1, 6 * scale, easings.expoOut(Math.min(1, this.age / 0.5)))
  }
}

export class BulletRotateBladeEffectController extends Passing {
  protected override readonly life = 0.2
  protected override readonly endsInPause = true

  initParam(resourceName: string): void {
    this.appear(resourceName)
    AudioManager.Instance.playSound('rotate_blade_dead')
  }
}

/** The phoenix that saves the character, and sets off its wave. */
export class EquipFenghuangEffectController extends Passing {
  initParam(resourceName: string, buffId?: number, owner = CHARA_ID): void {
    this.appear(resourceName)
    AudioManager.Instance.playSound('equip_phoenix')
    // The position is read when the callback runs, so a place given to the node after initParam
    // still counts for the wave.
    this.scheduleOnce(() => {
      const factory = BattleObjectManager999.Instance
      const wave = factory.config.getSkillData(SubSkillId.FENGHUANG_WAVE)
      factory.createSubSkillBullet(wave, { pos: this.node.worldPosition, buffId }, owner)
    })
  }
}

/** Keeps to its target for one play, or until the target dies. */
export class BoundEffect extends Passing {
  private isTargetGone = () => false
  private _followNode: Node | null = null

  initParam(resourceName: string, target: EnemyController | CharaController): void {
    // A dead target's controller may be reused for somebody else and no longer count as dead, so a
    // changed serial also means that the target is gone.
    const { serial } = target.lease
    this.isTargetGone = () => target.isDead() || target.lease.serial !== serial
    this.appear(resourceName)
  }

  /**
   * Without a node to follow, the effect stays where it was put but still ends with its target.
   */
  setFollowNode(node: Node): void {
    this._followNode = node
  }

  protected override show(): void {
    if (this.isTargetGone()) this.vanish()
    else if (this._followNode) this.node.worldPosition = this._followNode.getWorldPosition(place)
  }
}

export class EffectBurstController extends BoundEffect {}
export class EffectEliteBossCircle extends BoundEffect {}
export class EffectKillAddProperty extends BoundEffect {}
