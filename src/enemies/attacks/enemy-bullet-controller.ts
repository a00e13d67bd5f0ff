import { CollisionObj } from '@/battle/world/collision-obj'
import { countDown } from '@/core/count-down'
import type { SkillData } from '@/data/records'
import { ObjGroup, ObjMask } from '@/data/vocab'
import { type Node, Sprite, type SpriteFrame, Vec2, type XY } from '@/engine'
import { BattleObjectManager, GameManager, GameObjectPoolManager } from '@/managers'
import { SimpleAnimation } from '@/pictures/simple-animation'
import type { BulletController } from '@/weapons/core/bullet-controller'
import { BulletPicture } from '@/weapons/core/bullet-picture'

/** A shot starts this far ahead of where it was put. */
const HEAD_START = 60

/** An enemy's projectile or hazard. It flies straight until its life or its hits are used up; those it touches decide the hits. */
export class EnemyBulletController extends CollisionObj {
  override _group = ObjGroup.ENEMY_BULLET
  override _mask = ObjMask.ENEMY_BULLET
  _moveSpeed = 700
  readonly _moveDirection = new Vec2()
  /** Degrees a second, for those that circle. */
  protected _rotateSpeed = 180
  protected _skillData: SkillData | null = null
  protected _baseNode!: Node
  protected _anim: SimpleAnimation | null = null
  protected picture!: BulletPicture
  private _uid = 0
  private _resourceName = ''
  private _damageRate = 1
  private _enemyAttackDamage = 10
  private _damageCooldown = 0.15
  private _lifeTime = 3
  private _damageCount = Infinity
  private _canBeDefended = false
  private _isDead = true
  private sprite!: Sprite
  private readonly loadedSize = new Vec2()

  override onLoad(): void {
    this._baseNode = this.node.at('BaseNode')
    this.picture = new BulletPicture(this._baseNode.at('ImageNode'))
    this.sprite = this.picture.node.get(Sprite, 'Sprite')
    this._anim = this.sprite.getComponent(SimpleAnimation)
    this.loadedSize.set(this.node.box.width, this.node.box.height)
  }

  /** Enemy records have one level. A pattern that wants a shot which can be blocked says so afterwards. */
  initParam(uid: number, resourceName: string, skillData: SkillData | null | undefined, enemyAttack: number): void {
    this._uid = uid
    this._resourceName = resourceName
    this._skillData = skillData ?? null
    this._enemyAttackDamage = enemyAttack
    this._damageRate = skillData?.getDamageRate(1) ?? 1
    this._moveSpeed = skillData?.getMoveSpeed(1) ?? 700
    this._rotateSpeed = skillData?.getRotateSpeed(1) ?? 180
    this._damageCooldown = skillData?.getDamageCooldown(1) ?? 0.15
    this._damageCount = skillData?.getDamageCount(1) || Infinity
    this._canBeDefended = this._isDead = false
    const scale = skillData?.getScaleRate(1) ?? 1
    this.node.box.setSize(this.loadedSize.x * scale, this.loadedSize.y * scale)
    this._baseNode.setScale(scale)
    this.setLifeTime(skillData?.getLifeTime(1) ?? 3)
    this.animate(true)
    this.onInit()
  }

  /** What a class adds to the beginning of each life. */
  protected onInit(): void {}

  /** The picture is gone exactly when the life runs out. */
  protected setLifeTime(seconds: number, fadeOutSeconds?: number): void {
    this._lifeTime = seconds
    this.picture.restartFade(seconds, fadeOutSeconds)
  }

  /** Opens a hit window, at the prefab's size whatever the record's scale. */
  protected inflictDamage(): void {
    this.node.box.setSize(this.loadedSize.x, this.loadedSize.y)
  }

  protected removeDamage(): void {
    this.node.box.setSize(0, 0)
  }

  override logicUpdate(dt: number): void {
    if (this._isDead || GameManager.Instance.isBattlePause()) return
    if (this._lifeTime <= 0 || this.checkDamageCount()) return this.startDead()
    this._lifeTime = countDown(this._lifeTime, dt)
    this.picture.advance(dt)
    this.move(dt)
  }

  move(dt: number): void {
    this.advance(this._moveSpeed * dt)
  }

  setMoveDirection(direction: XY, keepPosition = false, keepImageAngle = false): void {
    this._moveDirection.copy(direction).normalize()
    if (!keepImageAngle) this.faceMotion()
    if (!keepPosition) this.advance(HEAD_START)
  }

  /** Shooters of one pattern may each have an outline of their own. */
  setCostume(frame: SpriteFrame): void {
    this.sprite.frame = frame
  }
  setCanBeDefended(canBe: boolean): void {
    this._canBeDefended = canBe
  }
  canBeDefended(): boolean {
    return this._canBeDefended
  }
  checkDamageCount(): boolean {
    return this._damageCount <= 0
  }
  getId(): number {
    return this._uid
  }
  getDamage(): number {
    return Math.floor(this._damageRate * this._enemyAttackDamage)
  }
  getDamageCooldown(): number {
    return this._damageCooldown
  }
  getMoveDirection(): Readonly<Vec2> {
    return this._moveDirection
  }
  getResourceName(): string {
    return this._resourceName
  }
  getSkillData(): SkillData | null {
    return this._skillData
  }
  isDead(): boolean {
    return this._isDead
  }
  needDeleted(): number {
    return this._isDead ? 1 : 0
  }
  onCharaHit(): void {
    this._damageCount--
  }
  override onGamePause(): void {
    this.animate(false)
  }
  override onGameResume(): void {
    this.animate(!this._isDead)
  }

  override onCollision(other: CollisionObj): void {
    if (!this._canBeDefended || this._lifeTime <= 0 || other.getObjGroup() !== ObjGroup.BULLET) return
    const blocker = other as BulletController
    if (!blocker.canBlockEnemyBullet()) return
    this.onSpecialBulletCollision()
    blocker.onBlockedEnemyBullet(this)
  }

  onSpecialBulletCollision(): void {
    if (this._canBeDefended) this._lifeTime = 0
    BattleObjectManager.Instance.createBlockBulletEffect(this.node.worldPosition)
  }

  startDead(): void {
    if (this._isDead) return
    this.getKeeper().deleteEnemyBullet(this._uid)
    this.clearCollsionBody()
    this._isDead = true
    this.dead()
  }

  dead(): void {
    this.lease.end()
    this.animate(false)
    this.lease.logicTimer(() => GameObjectPoolManager.Instance.recycleObj(this._resourceName, this.node))
  }

  protected faceMotion(): void {
    this._baseNode.angle = -this._moveDirection.bearing()
  }

  private advance(distance: number): void {
    this.node.x += this._moveDirection.x * distance
    this.node.y += this._moveDirection.y * distance
  }

  private animate(on: boolean): void {
    if (this._anim) this._anim.enabled = on
  }
}

/** The base already runs the frame animation of a picture that has one. */
export class EnemyBulletCommonAnimController extends EnemyBulletController {}

export class EnemyBulletCommonNotMoveController extends EnemyBulletCommonAnimController {
  override move(): void {}
}

/** Lasts exactly as long as its animation, whatever its record says. */
export class EnemyBulletCommonNotMoveOnceAnimController extends EnemyBulletCommonNotMoveController {
  protected override onInit(): void {
    this.setLifeTime(this._anim?.getAnimTime() ?? 0)
    this._anim?.playFromStart(false)
  }
}
