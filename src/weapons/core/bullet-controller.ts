import type { CollisionObj } from '@/battle/world/collision-obj'
import type { CharaController } from '@/chara/controller/chara-controller'
import { countDown } from '@/core/count-down'
import type { SkillData } from '@/data/records'
import { EventKey, HitType, ObjGroup, ObjMask } from '@/data/vocab'
import { attackShare } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { EnemyBulletController } from '@/enemies/attacks/enemy-bullet-controller'
import { type Node, Vec2, type XY } from '@/engine'
import { CharaDataManager, EventManager, GameManager, GameObjectPoolManager } from '@/managers'
import { SimpleAnimation } from '@/pictures/simple-animation'
import { BulletPicture } from './bullet-picture'
import { setUpShot } from './bullet-set-up'
import { BulletValues } from './bullet-values'
import { isFreeHit, runFirstHitEffects, runHitEffects, type ShotHit } from './hit-effects'
import * as motion from './motion'
import type { RowNeeds } from './row-needs'

/** `position` is a copy of the projectile's world position. The enemy has already taken the hit. */
export type HitCallback = (position: Vec2, enemy: EnemyController) => void

/**
 * The root component of every player projectile. It flies straight until its life or its hits are used up; enemies
 * decide the hits and tell it afterwards. A dead one stays enabled, parked far off the field, until it is used again.
 */
export class BulletController extends BulletValues {
  static readonly needs: RowNeeds = { least: { MoveSpeed: 2 } }

  override _group = ObjGroup.BULLET
  override _mask = ObjMask.BULLET

  _isDead = true
  _totalLifeTime = 3
  _lifeTime = 3
  _lifedTime = 0
  _scaleRate = 1

  readonly _moveDirection = new Vec2()
  _moveSpeed = 700
  /** Degrees a second, for those that circle. */
  _rotateSpeed = 180
  /** How far it is pushed ahead when it is aimed. `initParam` leaves it as it is. */
  _createForwardDistance = 30
  _canBounceWall = false
  _canBounceEnemy = false
  _needMoveAroundSelf = false
  _needMoveCharaAim = false
  /** The owner's character. */
  _charaNode: Node | null = null

  /** Turned to the direction and scaled with the projectile. The commonest have only their root, which is all in one. */
  _baseNode!: Node
  _picture!: BulletPicture
  _anim: SimpleAnimation | null = null

  /** False for pictures that stay upright whichever way they fly. */
  protected readonly facesMotion: boolean = true

  private originWidth = 0
  private originHeight = 0
  private hurts = true
  private isFirstHit = true
  private bouncedInThisFrame = false
  private onFirstHitCallback: HitCallback | null = null
  private onHitCallback: HitCallback | null = null
  private onCritCallback: HitCallback | null = null
  private onLethalCallback: HitCallback | null = null
  private onUpdateCallback: ((dt: number) => void) | null = null
  private onDeadCallback: ((position: Vec2) => void) | null = null

  override onLoad(): void {
    this._baseNode = this.node.child('BaseNode') ?? this.node
    this._picture = new BulletPicture(this._baseNode.child('ImageNode') ?? this._baseNode)
    this._anim = this._picture.node.child('BulletImg')?.getComponent(SimpleAnimation) ?? null
    this.originWidth = this.node.box.width
    this.originHeight = this.node.box.height
  }

  override onEnable(): void {
    super.onEnable()
    if (this.onOwnerSprint) EventManager.Instance.on(EventKey.TRIGGER_CHARA_SPRINT, this.onSprint, this)
  }

  override onDisable(): void {
    super.onDisable()
    if (this.onOwnerSprint) EventManager.Instance.off(EventKey.TRIGGER_CHARA_SPRINT, this.onSprint, this)
  }

  /** Begins a life. Without a record the projectile does no damage, and its creator sets its other values. */
  initParam(uid: number, resourceName: string, skillData: SkillData | null, skillLevel: number, player: number): void {
    this._uid = uid
    this._resourceName = resourceName
    this._skillData = skillData
    this._skillLevel = skillLevel
    this._fromCharaIndex = player
    this._isDead = false
    this.setResting(false)
    this.isFirstHit = true
    this.onFirstHitCallback = this.onHitCallback = this.onCritCallback = this.onLethalCallback = null
    this.onUpdateCallback = this.onDeadCallback = null
    if (this._anim) this._anim.enabled = true
    this._picture.undress()
    setUpShot(this)
    this.inflictDamage()
    this.multiTotalLifeTime(1)
    this.onInit()
  }

  /** What a class adds to the beginning of each life. Whatever it does not set is left over from the last one. */
  protected onInit(): void {}

  /** The damage of one hit before the melee and ranged bonuses. */
  calBulletInitDamage(): number {
    return attackShare(this._fromCharaIndex, this._damageRate)
  }

  override logicUpdate(dt: number): void {
    if (this._isDead || GameManager.Instance.isBattlePause()) return
    if (this._lifeTime <= 0 || this.checkDamageCount()) return this.onSpent()
    this._lifeTime = countDown(this._lifeTime, dt)
    this._lifedTime += dt
    this._picture.advance(dt)
    this.move(dt)
    this.bouncedInThisFrame = false
    this.onUpdate(dt)
  }

  move(dt: number): void {
    motion.fly(this, dt)
  }

  onUpdate(dt: number): void {
    this.onUpdateCallback?.(dt)
  }

  setMoveDirection(direction: XY): void {
    this._moveDirection.copy(direction).normalize()
    this.resetImgAngle()
    motion.advance(this, this._createForwardDistance)
  }

  getMoveDirection(): Readonly<Vec2> {
    return this._moveDirection
  }

  resetImgAngle(): void {
    if (this.facesMotion) this._baseNode.angle = -this._moveDirection.bearing()
  }

  setCreateForwardDistance(distance: number): void {
    this._createForwardDistance = distance
  }

  multiMoveSpeed(factor: number): void {
    this._moveSpeed *= factor
  }

  setCanBounceWall(bounces: boolean): void {
    this._canBounceWall = bounces
  }

  checkWallReflect(): void {
    if (!motion.reflectAtScreenEdge(this)) return
    this.resetImgAngle()
    this.onHitWall()
  }

  onHitWall(): void {}

  getLifedTime(): number {
    return this._lifedTime
  }

  /** The life starts afresh. */
  multiTotalLifeTime(factor: number): void {
    this._totalLifeTime *= factor
    this._lifedTime = 0
    this.setLifeTime(this._totalLifeTime)
  }

  addLifeTime(seconds: number): void {
    this.setLifeTime(this._lifeTime + seconds)
  }

  /** What remains of it; the fade follows. */
  setLifeTime(seconds: number): void {
    this._lifeTime = seconds
    this.startImageOpacityTween()
  }

  startImageOpacityTween(): void {
    this._picture.restartFade(this._lifeTime)
  }

  multiScale(factor: number): void {
    this._scaleRate *= factor
    this.applyScale()
  }

  /** Opens the window in which it hits. */
  inflictDamage(): void {
    this.hurts = true
    this.applyScale()
  }

  /** Closes that window: an empty box touches nothing. */
  removeDamage(): void {
    this.hurts = false
    this.applyScale()
  }

  private applyScale(): void {
    const boxScale = this.hurts ? this._scaleRate : 0
    this.node.box.setSize(this.originWidth * boxScale, this.originHeight * boxScale)
    if (this._baseNode === this._picture.node) this._picture.resize(this._scaleRate)
    else this._baseNode.setScale(this._scaleRate)
  }

  setFirstHitCallback(callback: HitCallback): void {
    this.onFirstHitCallback = callback
  }

  setHitCallback(callback: HitCallback): void {
    this.onHitCallback = callback
  }

  setCritCallback(callback: HitCallback): void {
    this.onCritCallback = callback
  }

  setLethalCallback(callback: HitCallback): void {
    this.onLethalCallback = callback
  }

  setUpdateCallback(callback: (dt: number) => void): void {
    this.onUpdateCallback = callback
  }

  setDeadCallback(callback: (position: Vec2) => void): void {
    this.onDeadCallback = callback
  }

  override onCollision(other: CollisionObj): void {
    if (!this._isDead && other.getObjGroup() === ObjGroup.CHARA) this.onCharaHit(other as CharaController)
  }

  /** Only the classes that have this hook listen for sprints. */
  protected onOwnerSprint?(): void

  private onSprint(player: number): void {
    if (!this._isDead && player === this._fromCharaIndex) this.onOwnerSprint?.()
  }

  /** Either player's character. */
  onCharaHit(_chara: CharaController): void {}

  /** The enemy projectile has ended itself. */
  onBlockedEnemyBullet(_enemyBullet: EnemyBulletController): void {}

  /** Whether an enemy within the hit circle is touched. Only what is far from round leaves some out. */
  covers(_enemy: EnemyController): boolean {
    return true
  }

  /** The limit is tested in the next update, so all enemies touched in one pass are hit, however many. */
  onEnemyHit(enemy: EnemyController, hitType: HitType): void {
    const hit: ShotHit = { player: this._fromCharaIndex, bullet: this, enemy }
    if (this.isFirstHit) this.onFirstHit(hit)
    CharaDataManager.Instance.setRecentAttackEnemyUid(hit.player, enemy.getId())
    if (!isFreeHit(hit, hitType)) this._remainDamageCount--
    if (hitType === HitType.DAMAGE_CRIT) this.onCritCallback?.(this.node.worldPosition, enemy)
    if (hitType === HitType.DAMAGE_LETHAL) this.onLethalCallback?.(this.node.worldPosition, enemy)
    if (this._canBounceEnemy && this._damageMaxCount !== 0 && !this.bouncedInThisFrame) {
      this.bouncedInThisFrame = true
      motion.reflect(this._moveDirection, enemy.node, this.node)
      this.resetImgAngle()
    }
    runHitEffects(hit)
    this.onHitCallback?.(this.node.worldPosition, enemy)
  }

  private onFirstHit(hit: ShotHit): void {
    this.isFirstHit = false
    runFirstHitEffects(hit)
    this.onFirstHitCallback?.(this.node.worldPosition, hit.enemy)
  }

  /** Its life or its hits have run out. */
  protected onSpent(): void {
    this.startDead()
  }

  startDead(): void {
    if (this._isDead) return
    this._isDead = true
    this.onEnd()
    this.onDeadCallback?.(this.node.worldPosition)
    this.getKeeper().deleteBullet(this._uid)
    this.clearCollsionBody()
    this.dead()
  }

  /** What a class adds to the end of each life, whatever has ended it. */
  protected onEnd(): void {}

  dead(): void {
    this.lease.end()
    if (this._anim) this._anim.enabled = false
    GameManager.Instance.registerLogicTimer(this.park, 0)
  }

  private readonly park = () => {
    this.setResting(true)
    GameObjectPoolManager.Instance.recycleObj(this._resourceName, this.node, false)
  }

  needDeleted(): boolean {
    return this._isDead
  }

  override onGamePause(): void {
    if (this._anim) this._anim.enabled = false
  }

  override onGameResume(): void {
    if (this._anim && !this._isDead) this._anim.enabled = true
  }
}
