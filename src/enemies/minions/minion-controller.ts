/*
 * Holds the state of one summon and ties the shared Creature behaviour to the modules that do the
 * detailed work: setup, timed actions, damage taken and death effects. initParam has to come
 * first, because it stores the data and the owner that the other methods read. From then on live
 * advances the clocks, move steers towards the chosen target, and onCollision sorts contacts into
 * pushes and hits. A death passes from startDead through dead to endLife.
 */
import type { CollisionObj } from '@/battle/world/collision-obj'
import type { MinionData } from '@/data/records'
import { DamageDetailType, EventKey, ObjGroup, ObjMask } from '@/data/vocab'
import { type Node, Opacity, type Vec2 } from '@/engine'
import { BattleObjectManager, EventManager, FrameManager, NetworkManager } from '@/managers'
import type { EnemyController } from '../actor/enemy-controller'
import type { EnemyBulletController } from '../attacks/enemy-bullet-controller'
import { Creature } from '../body/creature'
import { TINTS } from '../body/figure'
import { knockAway, pushFrom } from '../body/forces'
import { HitCooldowns } from '../body/hit-cooldowns'
import * as intake from './damage-taken'
import { afterDeath } from './death-effects'
import { minionOpacity } from './opacity'
import { chooseTarget, setUp } from './setup'
import { TimedActions } from './timed-actions'

/**
 * Seconds until the same enemy can be bitten again; hitByMinion hands it to the enemy's map
 * through getDamageCooldown.
 */
const TOUCH_COOLDOWN = 0.5

/** A player's summon. It runs at the nearest enemy, or after its owner, and fights by touch; enemies work out its hits. */
export class MinionController extends Creature {
  override _group = ObjGroup.MINION
  override _mask = ObjMask.MINION
  _fromCharaIndex = 0
  _minionData!: MinionData
  /** Whether its death may summon a replacement. */
  _canRevive = true
  _canNotDead = false
  /**
   * Clocks for the hits this minion takes, by enemy id. Its own bites are clocked in the enemy's
   * _minionDamagedMap, so the two directions do not block each other.
   */
  readonly _enemyDamagedMap = new HitCooldowns()
  readonly _enemyBulletDamagedMap = new HitCooldowns()
  private readonly timedActions = new TimedActions()

  override onEnable(): void {
    super.onEnable()
    EventManager.Instance.on(EventKey.CHANGE_MINION_OPACITY, this.applyOpacity, this)
    // Applied at once too, since a change announced while the minion was disabled did not reach
    // it.
    this.applyOpacity()
  }

  override onDisable(): void {
    super.onDisable()
    EventManager.Instance.off(EventKey.CHANGE_MINION_OPACITY, this.applyOpacity, this)
  }

  initParam(uid: number, resourceName: string, minionData: MinionData, charaIndex: number): void {
    this._minionData = minionData
    this._fromCharaIndex = charaIndex
    this.beginLife(uid, resourceName, minionData.getAssetId(), 1)
    // Gets nothing but the minion, so the data and the owner must already be stored on it.
    setUp(this)
  }

  protected override live(dt: number): void {
    // The hit cooldowns run on hitTime, the timed actions on dt, so the two need not advance
    // alike.
    const { hitTime } = FrameManager.Instance
    this._enemyDamagedMap.tick(hitTime)
    this._enemyBulletDamagedMap.tick(hitTime)
    this.timedActions.tick(this, dt)
  }

  getFromCharaIndex(): number {
    return this._fromCharaIndex
  }
  getMinionData(): MinionData {
    return this._minionData
  }
  override getDamageCooldown(): number {
    return TOUCH_COOLDOWN
  }
  getDamageDetailType(): DamageDetailType {
    return DamageDetailType.SUMMON
  }
  getDamageDetailId(): number {
    return this._minionData.getMinionType()
  }
  setCanRevive(canRevive: boolean): void {
    this._canRevive = canRevive
  }

  override move(dt: number): void {
    // Without a target it returns early, so pushes and knockback do not move it here either.
    if (!this._isMoveable || !chooseTarget(this)) return
    this.updateDirection()
    // The forces are summed in a scratch vector, to which addWalk adds the walk, so _pushForce and
    // _backPowerForce keep their values. updateDirection has to run before, as the walk follows
    // _tempDirection.
    this.addWalk(this._tempVelocity.copy(this._pushForce).add(this._backPowerForce), dt)
    this.stride(dt)
    this.checkReversed()
  }

  /** Beside its owner it ends one step before them, or it would tremble there. At an enemy it has to keep pushing. */
  override addWalk(velocity: Vec2, dt: number): void {
    const step = this._moveSpeed * dt
    const distancePow = this.getToTargetDistancePow()
    const isWaiting = this._moveTargetNode === BattleObjectManager.Instance.getCharaNode(this._fromCharaIndex)
    // The plain walk serves from two steps away. A step of zero or less also goes there, which
    // covers the negative speed while avoiding and keeps the division below from meeting zero.
    if (!isWaiting || step <= 0 || distancePow >= (2 * step) ** 2) return super.addWalk(velocity, dt)
    // Slows down so that the frame ends one step short. At speed 120 and 60 frames a second a step
    // is 2: from distance 3 the factor is 0.5, it walks 1 and stops at 2. Any nearer than that the
    // factor is 0, so it stays and does not back off.
    velocity.addScaled(this._tempDirection, this._moveSpeed * Math.max(0, Math.sqrt(distancePow) / step - 1))
  }

  checkReversed(): void {
    this.faceTarget(this._isAvoiding)
  }
  override refreshMoveSpeed(): void {
    // A negative speed along the unchanged direction leads away from the target.
    this._moveSpeed = this._isAvoiding ? -this.pace() : this.pace()
  }
  protected override _updateFace(): void {
    this.figure.look(this._tempDirection, false)
  }
  addBackPowerForce(fromNode: Node, power: number): void {
    knockAway(this, fromNode, power)
  }

  setHighlight(on: boolean): void {
    if (on) this.figure.flash(TINTS.hit)
    else this.figure.endFlash()
  }

  override onCollision(other: CollisionObj): void {
    const group = other.getObjGroup()
    if (group === ObjGroup.MINION) this.onMinionCollision(other as MinionController)
    else if (group === ObjGroup.ENEMY) this.onEnemyHit(other as EnemyController)
    else if (group === ObjGroup.ENEMY_BULLET) this.onEnemyBulletHit(other as EnemyBulletController)
  }

  /**
   * The push is added up in _pushForce and takes effect when move next reads it, so several
   * neighbours can push in the same frame.
   */
  onMinionCollision(other: MinionController): void {
    const push = pushFrom(this, other)
    if (push) this._pushForce.add(push)
  }

  onEnemyHit(enemy: EnemyController): void {
    intake.touchEnemy(this, enemy)
  }
  onEnemyBulletHit(bullet: EnemyBulletController): void {
    intake.touchShot(this, bullet)
  }
  damaged(amount: number, showNumber: boolean): void {
    intake.damaged(this, amount, showNumber)
  }
  healHp(amount: number): void {
    if (amount > 0) this.regain(amount)
  }
  healHpInPercentage(fraction: number): void {
    // The cap at 1 limits the heal to the maximum HP: with 100, a fraction of 0.25 asks for 25 and
    // 1.5 for 100.
    this.healHp(this._maxHp * Math.min(1, fraction))
  }

  /** Without `normal` it leaves silently: no death effect, no replacement. */
  override startDead(normal = true): void {
    // A second call does nothing, so the death effects and replacements of one life cannot run
    // twice.
    if (this._isDead) return
    BattleObjectManager.Instance.deleteMinion(this._uid)
    this.leavePlay()
    this.dead(normal)
  }

  dead(normal = true): void {
    // Must come before endLife, because the death rows still read the minion's place, kind and
    // owner.
    if (normal) afterDeath(this)
    this.endLife(normal, this._fromCharaIndex)
  }

  syncOnlineMinionInfo(hp: number, x: number, y: number): void {
    // accept is asked first, so it receives the values even when the minion is already dead.
    if (!this.online.accept(hp, x, y) || this._isDead) return
    // The HP is taken over as it is, without passing through damaged, so no hurt rows run. At zero
    // or below a normal death follows, with its effects and replacements.
    this._hp = hp
    if (hp <= 0) this.startDead()
  }

  protected override sendInfo(): void {
    NetworkManager.Instance.sendMinionInfo(this._uid, this._hp, this.node.worldPosition)
  }

  private applyOpacity(): void {
    this.node.get(Opacity).opacity = minionOpacity()
  }
}
