// Warnings, the speech bubble and the shield. They are enemy projectiles in form, but get no body.
import { setText } from '@/app/text/lettering'
import type { SkillData } from '@/data/records'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { type Node, Opacity, Vec2, type XY } from '@/engine'
import { AudioManager, TweenManager } from '@/managers'
import { BattleObjectManager999 } from '../../factory/factory'
import { after } from '../../factory/put'
import { StandingEnemyBullet } from './base'

type Action = (() => void) | null

const WARNING_LIFE = 2
const USUAL_SECONDS = 1
const GROWTH = { seconds: 0.3, fadesBefore: 0.2, fade: 0.1 }
const BOSS_WARNING = { seconds: 1.3, life: 3 }

const scratch = new Vec2()

/** Shows for its seconds and then runs its callback. The fourth value of `initParam` is those seconds. */
class Warning extends StandingEnemyBullet {
  protected seconds = USUAL_SECONDS
  /** Belongs to one use, since a callback may come after the marker has ended and serves another. */
  private use: { callback: Action } = { callback: null }

  override initParam(uid: number, resourceName: string, _record: SkillData | null | undefined, seconds: number): void {
    this.seconds = this.secondsFor(seconds)
    super.initParam(uid, resourceName, null, 0)
  }

  protected override onInit(): void {
    super.onInit()
    this.setLifeTime(WARNING_LIFE)
    const use: typeof this.use = { callback: null }
    this.use = use
    this.at(this.seconds, () => this.onTimeUp())
    after(BattleObjectManager999.Instance, this.seconds, () => use.callback?.())
  }

  setCallback(callback: Action): void {
    this.use.callback = callback
  }

  protected secondsFor(asked: number): number {
    return asked > 0 ? asked : USUAL_SECONDS
  }

  protected onTimeUp(): void {
    this._sprite.active = false
  }
}

export class EnemyBulletLineWarningController extends Warning {
  override setCallback(callback: Action, width = this._sprite.box.width): void {
    super.setCallback(callback)
    this._sprite.box.setSize(width, this._sprite.box.height)
  }
}

/** Stays where it is, but keeps pointing as from one node to another. */
export class EnemyBulletLineFollowWarningController extends EnemyBulletLineWarningController {
  private _fromNode: Node | null = null
  private _toNode: Node | null = null

  setEnds(from: Node, to: Node | null): void {
    this._fromNode = from
    this._toNode = to
    this.move()
  }

  override move(): void {
    if (this._fromNode && this._toNode) this.setMoveDirection(scratch.copy(this._toNode).subtract(this._fromNode), true)
  }
}

/** A line that grows as long as the way between two nodes, and fades just before its time is up. */
export class EnemyBulletLineProgressWarningController extends Warning {
  protected _fromNode: Node | null = null
  protected _toNode: Node | null = null
  private loadedLength = 0
  private _maxLength = 0
  private _fixedLength = 0
  private age = 0

  override onLoad(): void {
    super.onLoad()
    this.loadedLength = this._sprite.box.height
  }

  protected override onInit(): void {
    super.onInit()
    this.age = this._fixedLength = 0
    this.move(0)
  }

  /** Without a `maxLength` it is no longer than in its prefab. */
  setEnds(from: Node, to: Node | null, maxLength = 0): void {
    this._fromNode = from
    this._toNode = to
    this._maxLength = maxLength || this.loadedLength
  }

  override setCallback(callback: Action, fixedLength = 0): void {
    super.setCallback(callback)
    this._fixedLength = fixedLength
  }

  override move(dt: number): void {
    const isGrowing = this.age < GROWTH.seconds
    this.age += dt
    if (isGrowing) this.stretch()
    const faded = (this.age - Math.max(0, this.seconds - GROWTH.fadesBefore)) / GROWTH.fade
    this._sprite.ensure(Opacity).opacity = 255 * Math.min(1, Math.max(0, 1 - faded))
  }

  protected stretch(): void {
    const gap = this._fromNode && this._toNode ? Vec2.distance(this._fromNode, this._toNode) : 0
    const length = Math.min(this._maxLength, this._fixedLength || gap)
    this._sprite.box.setSize(this._sprite.box.width, length * Math.min(1, this.age / GROWTH.seconds))
  }
}

/** The growing line, from the boss to the character while both move. */
export class EnemyBulletLineFollowProgressWarning extends EnemyBulletLineProgressWarningController {
  override move(dt: number): void {
    super.move(dt)
    if (!this._fromNode?.activeInHierarchy || !this._toNode) return
    this.node.position = this._fromNode
    this.setMoveDirection(scratch.copy(this._toNode).subtract(this._fromNode))
    this.stretch()
  }
}

/** Marks where a boss will land, and fills for its record's duration. */
export class EnemyBulletCircleProgressWarningController extends StandingEnemyBullet {
  private age = 0
  private seconds = USUAL_SECONDS

  protected override onInit(): void {
    super.onInit()
    this.age = 0
    this.seconds = this._skillData?.getDuration(1) || USUAL_SECONDS
    this.setLifeTime(this.seconds)
    this.move(0)
  }

  override move(dt: number): void {
    this.age += dt
    this._sprite.setScale(Math.min(1, this.age / this.seconds))
  }
}

export class EnemyBulletBossWarningController extends Warning {
  protected override onInit(): void {
    super.onInit()
    this.setLifeTime(BOSS_WARNING.life)
    this.picture.popIn(0.3, 0.2)
    AudioManager.Instance.playSound('boss_warning')
  }

  protected override secondsFor(): number {
    return BOSS_WARNING.seconds
  }
}

/** A mark that turns into a flash as the summoned enemy comes. */
export class EnemyBulletSummonWarningController extends Warning {
  protected override onInit(): void {
    super.onInit()
    this._sprite.active = false
    this.picture.node.at('Warning').active = true
  }

  setSummonCallback(summon: Action): void {
    this.setCallback(summon)
  }

  protected override secondsFor(): number {
    return USUAL_SECONDS
  }

  protected override onTimeUp(): void {
    this.picture.node.at('Warning').active = false
    this.play(this._sprite, () => (this._sprite.active = false))
  }
}

export interface LabelOptions {
  seconds?: number
  offset?: XY
  scale?: number
}

export class EnemyBulletLabelBubbleController extends StandingEnemyBullet {
  private readonly _offset = new Vec2()
  private _targetEnemyCtr: EnemyController | null = null
  private isEnemyAlive = () => false

  setLabel(text: string, enemy: EnemyController, { seconds = 2, offset, scale = 1 }: LabelOptions = {}): void {
    this._targetEnemyCtr = enemy
    this.isEnemyAlive = enemy.watchLife()
    this._offset.set(offset?.x ?? 0, offset?.y ?? 0)
    this.setLifeTime(seconds)
    setText(this._sprite.at('Label'), text)
    this._baseNode.setScale(scale)
    this.node.worldPosition = enemy.node.worldPosition.add(this._offset)
    TweenManager.Instance.playPopupAnim(this.picture.node)
  }

  override move(): void {
    if (this._targetEnemyCtr && this.isEnemyAlive())
      this.node.worldPosition = this._targetEnemyCtr.node.getWorldPosition(scratch).add(this._offset)
  }
}

/** Lasts until it is broken or removed. The fourth value of `initParam` is the number of hits that it stops. */
export class EnemyBulletShieldController extends StandingEnemyBullet {
  private _defendTime = 1

  override initParam(uid: number, resourceName: string, _record: SkillData | null | undefined, hits: number): void {
    super.initParam(uid, resourceName, null, 0)
    this._defendTime = hits
    this.setLifeTime(Infinity)
  }

  setMoveTarget(target: Node): void {
    this.setFollowNode(target)
  }

  /** Tells whether this hit has broken it. */
  takeDamage(): boolean {
    if (--this._defendTime > 0) return false
    this.removeShield()
    return true
  }

  removeShield(): void {
    this.setLifeTime(0)
  }
}
