import { CollisionObj } from '@/battle/world/collision-obj'
import type { SkillController } from '@/chara/skills/skill-controller'
import { countDown } from '@/core/count-down'
import { EffectType, HitType, ObjGroup, PropertyType } from '@/data/vocab'
import { type Box, type Node, Vec2 } from '@/engine'
import type { EffectController } from '@/feedback/effects/effect-controller'
import { BattleObjectManager, BattleProcessManager, GameManager, GameObjectPoolManager, HitManager } from '@/managers'
import { crowdLook } from '@/pictures'
import type { EnemyController } from '../actor/enemy-controller'
import { EffectSlots } from './effect-slots'
import { Figure } from './figure'
import { decayForces } from './forces'
import { HostLink } from './host-link'

/** `killed` is false for a silent removal; `player` dealt the last damage, or owns the minion. */
type DeadCallback = (killed: boolean, player: number) => void

const HEAL_CROSS_INTERVAL = 0.2
const HIDE_DELAY = 0.1
const RECYCLE_DELAY = 0.8

const place = new Vec2()
const step = new Vec2()

/**
 * What enemies and minions have in common: a pooled body that walks after a target, is pushed about, wears effects,
 * runs skills and dies. Damage never ends a life by itself: the next logic frame does.
 */
export abstract class Creature extends CollisionObj {
  _uid = 0
  _assetId = 0
  _maxHp = 20
  _hp = 20
  _attackDamage = 10
  /** Negative while it walks away from its target. */
  _moveSpeed = 50
  _originMoveSpeed = 50
  _moveSpeedRate = 1
  _collisionPriority = 0
  _isDead = true
  _isMoveable = true
  _isAvoiding = false
  _needUpdateDirection = true
  _needCheckReverse = true
  _moveTargetNode: Node | null = null
  readonly _tempDirection = new Vec2()
  readonly _tempVelocity = new Vec2()
  readonly _pushForce = new Vec2()
  readonly _backPowerForce = new Vec2()
  figure!: Figure
  readonly effects = new EffectSlots()
  readonly online = new HostLink()
  readonly skills: SkillController[] = []
  protected readonly loadedSize = new Vec2()
  private _resourceName = ''
  private _isRecycled = true
  private hasFreshHealCross = false
  private _deadCallback: DeadCallback | null = null
  private haste: { left: number; rate: number } | null = null

  abstract move(dt: number): void
  abstract startDead(killed?: boolean): void
  abstract refreshMoveSpeed(): void
  abstract getDamageCooldown(): number
  protected abstract _updateFace(): void
  protected abstract sendInfo(): void
  /** The part of a logic frame that only the living have, after their skills. */
  protected abstract live(dt: number): void

  override onLoad(): void {
    this.figure = new Figure(this.node)
    this.loadedSize.set(this.node.box.width, this.node.box.height)
  }

  override logicUpdate(dt: number): void {
    if (this._isRecycled || GameManager.Instance.isBattlePause()) return
    this.move(dt)
    if (this.online.isReportDue(dt)) this.sendInfo()
    this._updateFace()
    this.figure.tick(dt)
    decayForces(this, dt)
    if (this._isDead) return
    if (this._hp <= 0) return this.startDead()
    for (let i = 0; i < this.skills.length; i++) this.skills[i].logicUpdate(dt)
    this.live(dt)
    this._updateBuff(dt)
  }

  override onGamePause(): void {
    if (!this._isDead) this.figure.pause()
  }
  override onGameResume(): void {
    if (!this._isDead) this.figure.resume()
  }

  isEnemy(): this is EnemyController {
    return this._group === ObjGroup.ENEMY
  }
  isBoss(): boolean {
    return false
  }
  isDead(): boolean {
    return this._isDead
  }
  /** Returns a test for later: whether it still lives, and its pooled node does not yet serve another. */
  watchLife(): () => boolean {
    const uid = this._uid
    return () => this._uid === uid && !this._isDead
  }
  /** True from the killing hit on; `isDead` follows only in the next frame. */
  isKilled(): boolean {
    return this._hp <= 0
  }
  needDeleted(): number {
    return this._isDead ? 1 : 0
  }
  isInScreen(): boolean {
    return false
  }
  getId(): number {
    return this._uid
  }
  getAssetId(): number {
    return this._assetId
  }
  getDamage(): number {
    return this._attackDamage
  }
  getCurHp(): number {
    return this._hp
  }
  getMaxHp(): number {
    return this._maxHp
  }
  getCurHpPercentage(): number {
    return this._hp / this._maxHp
  }
  getCollisionPriority(): number {
    return this._collisionPriority
  }
  /** @public */
  getUITransform(): Box {
    return this.node.box
  }
  getMoveTargetNode(): Node | null {
    return this._moveTargetNode
  }
  getOriginMoveSpeed(): number {
    return this._originMoveSpeed
  }
  /** @public */
  getLastVelocity(): Readonly<Vec2> {
    return this._tempVelocity
  }
  /** Normalizes the last velocity in place, so until the next move `getLastVelocity` returns this unit vector too. */
  getCurDirection(): Readonly<Vec2> {
    return this._tempVelocity.normalize()
  }
  getBackPowerForce(): Readonly<Vec2> {
    return this._backPowerForce
  }
  getImageNode(): Node {
    return this.figure.image
  }
  getEffectDownNode(): Node {
    return this.figure.effectDownNode
  }
  isReversed(): boolean {
    return this.figure.isReversed
  }
  isFaceRight(): boolean {
    return !this.figure.isReversed
  }
  playMoveAnim(): void {
    this.figure.playMove()
  }
  playIdleAnim(): void {
    this.figure.playIdle()
  }
  playStopAnim(): void {
    this.figure.halt()
  }
  setMoveable(on: boolean): void {
    this._isMoveable = on
  }
  setNeedUpdateDirection(on: boolean): void {
    this._needUpdateDirection = on
  }
  setNeedCheckReverse(on: boolean): void {
    this._needCheckReverse = on
  }
  setDeadCallback(callback: DeadCallback | null): void {
    this._deadCallback = callback
  }
  getEffectCtr(type: EffectType): EffectController | null {
    return this.effects.get(type)
  }
  bindEffect(type: EffectType, effect: EffectController): void {
    this.effects.bind(type, effect)
  }

  showEffect(type: EffectType, on: boolean, charaIndex = 0): void {
    if (on) this.wear(type, charaIndex)
    else this.effects.close(type)
  }

  /** Tells whether the effect is new. */
  wear(type: EffectType, charaIndex: number): boolean {
    if (this._isDead || !this.effects.reserve(type)) return false
    BattleObjectManager.Instance.createEffect(charaIndex, type, this)
    return true
  }

  getToTargetDistancePow(): number {
    return this._moveTargetNode ? Vec2.distanceSquared(this.node, this._moveTargetNode) : Infinity
  }

  updateDirection(direction?: Readonly<Vec2> | null): void {
    if (!this._needUpdateDirection) return
    const { node, _moveTargetNode: target } = this
    if (direction) this._tempDirection.copy(direction)
    else if (target) this._tempDirection.set(target.x - node.x, target.y - node.y)
    this._tempDirection.normalize()
  }

  /** Adds its own walk to the velocity. It stops short of overstepping its target, or it would tremble there. */
  addWalk(velocity: Vec2, dt: number): void {
    const hasArrived = this._moveSpeed > 0 && this.getToTargetDistancePow() < (this._moveSpeed * dt) ** 2
    if (!hasArrived || !this._needUpdateDirection) velocity.addScaled(this._tempDirection, this._moveSpeed)
  }

  /** Faces the target, or turns its back on it. Tells whether the side has changed. */
  faceTarget(away: boolean): boolean {
    if (!this._needCheckReverse || !this._moveTargetNode) return false
    const offset = this.node.x - this._moveTargetNode.x
    return this.figure.mirror(away ? offset < 0 : offset > 0)
  }

  /** Moves by the last velocity, inside the map, and returns the edge that it met; 0 is none. */
  stride(dt: number): number {
    this.node.getWorldPosition(place)
    this.online.blend(step.copy(this._tempVelocity).scale(dt), place, dt)
    const edge = BattleProcessManager.Instance.resetPosByMapSize(place.add(step))
    this.node.setWorldPosition(place.x, place.y)
    return edge
  }

  /** The present speed becomes the base of every later change. */
  finishSetAllRevise(): void {
    this._originMoveSpeed = this._moveSpeed
  }

  setMoveSpeedRate(rate: number): void {
    this._moveSpeedRate = rate
    this.refreshMoveSpeed()
  }

  setAvoid(on: boolean): void {
    this._isAvoiding = on
    this.refreshMoveSpeed()
  }

  /** Speed is the only thing that a buff can change. A new one replaces the old. */
  addSpeedUpBuff(type: PropertyType, rate: number, seconds: number): void {
    if (type !== PropertyType.SPEED_MULTI || seconds <= 0 || this.isBoss()) return
    this.haste = { left: seconds, rate }
    this.showEffect(EffectType.SPEED_UP, true)
    this.refreshMoveSpeed()
  }

  /** The speed that skills and buffs leave, without its sign. */
  pace(skillRate = this._moveSpeedRate): number {
    return Math.abs(this._originMoveSpeed * skillRate * (1 + (this.haste?.rate ?? 0)))
  }

  protected regain(amount: number): void {
    if (!this.online.isCopy) this._hp += amount
    this._hp = Math.min(this._hp, this._maxHp)
    this.showHealCross()
    const popups = HitManager.Instance
    if (popups.hasRoomFor(HitType.SELF_HEAL_HP))
      popups.damageShow(this.node.worldPosition, HitType.SELF_HEAL_HP, amount, 'creature')
  }

  /** A hundred turrets that each heal a hundred minions would otherwise put up ten thousand crosses in one frame. */
  private showHealCross(): void {
    if (this.hasFreshHealCross) return
    this.hasFreshHealCross = true
    this.lease.battleTimer(() => (this.hasFreshHealCross = false), HEAL_CROSS_INTERVAL)
    BattleObjectManager.Instance.createEffect(0, EffectType.HEAL, this)
  }

  /** Wipes what the node's last life left. */
  beginLife(uid: number, resourceName: string, assetId: number, scale: number): void {
    this.lease.end()
    this._uid = uid
    this._resourceName = resourceName
    this._assetId = assetId
    this._isDead = this._isRecycled = this._isAvoiding = this.hasFreshHealCross = false
    this._isMoveable = this._needUpdateDirection = this._needCheckReverse = true
    this._moveSpeedRate = 1
    this._deadCallback = this.haste = null
    this._pushForce.set(0, 0)
    this._backPowerForce.set(0, 0)
    this.skills.length = 0
    this.online.reset()
    this.figure.reset(this.isEnemy() ? 'enemy' : 'minion', assetId)
    this.figure.wear(crowdLook(BattleProcessManager.Instance.getCurMapAssetId(), uid))
    this.node.box.setSize(this.loadedSize.x * scale, this.loadedSize.y * scale)
    this.node.setScale(scale)
  }

  addSkill(skillId: number): void {
    const skill = BattleObjectManager.Instance.createEnemySkillController(this, skillId)
    if (!skill) return
    skill.initParam(this.node, this._moveTargetNode)
    this.skills.push(skill)
  }

  /** Takes it out of the collisions and voids whatever was put off for it. */
  leavePlay(): void {
    this.clearCollsionBody()
    this._isDead = true
    this.lease.end()
  }

  /** The end of every death. The node waits a while, since effects and attacks may still follow it. */
  endLife(killed: boolean, player: number): void {
    this.effects.closeAll()
    const callback = this._deadCallback
    this._deadCallback = null
    callback?.(killed, player)
    this.lease.logicTimer(() => {
      this.figure.image.active = false
    }, HIDE_DELAY)
    this.lease.logicTimer(() => this.recycle(), RECYCLE_DELAY)
    if (this.online.isHost) this.sendInfo()
  }

  private recycle(): void {
    this.figure.stop()
    this._isRecycled = true
    GameObjectPoolManager.Instance.recycleObj(this._resourceName, this.node)
  }

  private _updateBuff(dt: number): void {
    if (!this.haste) return
    if (this.haste.left > 0) {
      this.haste.left = countDown(this.haste.left, dt)
      return
    }
    this.haste = null
    this.showEffect(EffectType.SPEED_UP, false)
    this.refreshMoveSpeed()
  }
}
