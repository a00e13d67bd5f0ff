/*
 * Holds the state of one enemy and is the single door through which bullets, minions, characters,
 * skills and online messages act on it. Most methods only forward to modules for movement, looks,
 * damage, statuses and death, which write their results back into the public fields and into
 * `life`. `initParam` starts a life and must come before `setRevise`, which scales the values it
 * has set. From then on `live` advances cooldowns, target, statuses and age, while `move` walks
 * the enemy. Objects are reused, so whatever belongs to a single life goes into `EnemyLife`.
 */
import type { CollisionObj } from '@/battle/world/collision-obj'
import type { EnemyData } from '@/data/records'
import { DamageDetailType, type EffectType, EventKey, HitSound, HitType, ObjGroup, ObjMask } from '@/data/vocab'
import type { Node, Vec2, XY } from '@/engine'
import { EventManager, FrameManager, NetworkManager } from '@/managers'
import type { BulletController } from '@/weapons/core/bullet-controller'
import { Creature } from '../body/creature'
import { HitCooldowns } from '../body/hit-cooldowns'
import * as crit from '../damage/crit'
import * as pipeline from '../damage/pipeline'
import * as special from '../damage/special-damage'
import { hitByBullet } from '../hits/bullet-hit'
import * as knockBack from '../hits/knock-back'
import { hitByMinion } from '../hits/minion-hit'
import { hitWall } from '../hits/wall-hit'
import type { MinionController } from '../minions/minion-controller'
import * as bleed from '../status/bleed'
import * as burn from '../status/burn'
import * as controls from '../status/controls'
import * as ailments from '../status/damage-over-time'
import * as poison from '../status/poison'
import * as signs from '../status/signs'
import * as death from './death'
import { EnemyLife } from './enemy-life'
import * as looks from './looks'
import * as movement from './movement'
import { setUp } from './setup'

/**
 * One enemy. A `charaIndex` is the player on whose behalf something happens, and whose build shapes it. On an online
 * copy the plain status calls do nothing: the host's messages call their `real` twins.
 */
export class EnemyController extends Creature {
  override _group = ObjGroup.ENEMY
  override _mask = ObjMask.ENEMY
  _enemyData!: EnemyData
  /** An enemy without loot gives no soul either. */
  _lootIds: readonly number[] = []
  _scaleRate = 1
  /** Bosses count as elite. */
  _isElite = false
  _isBoss = false
  /** The factors that the last `isCrit` and `isLethal` worked out. */
  _critDamageRate = 1.5
  _lethalDamageRate = 2
  /**
   * `initParam` replaces this object, so a late callback that kept the old one would no longer
   * reach the enemy.
   */
  life = new EnemyLife()
  /**
   * These two maps outlast a life, unlike `life`; `setUp` clears them, or a reused enemy would
   * begin with the waits of its predecessor.
   */
  readonly _bulletDamagedMap = new HitCooldowns()
  readonly _minionDamagedMap = new HitCooldowns()
  /**
   * Only `setRevise` writes these three. They record the factors, while the scaled results are in
   * `_maxHp`, `_attackDamage` and `_moveSpeed`.
   */
  private _attackRate = 1
  private _hpRate = 1
  private _speedRate = 1

  /**
   * It listens only while enabled, so a death or a taunt does not retarget an enemy that is
   * disabled. `off` in `onDisable` must name the same handler and target as `on` does here, or the
   * listener stays registered.
   */
  override onEnable(): void {
    super.onEnable()
    EventManager.Instance.on(EventKey.CHARA_DEAD, this.resetMoveTarget, this)
    EventManager.Instance.on(EventKey.CHARA_TAUNT, this.forceSetMoveTarget, this)
  }

  override onDisable(): void {
    super.onDisable()
    EventManager.Instance.off(EventKey.CHARA_DEAD, this.resetMoveTarget, this)
    EventManager.Instance.off(EventKey.CHARA_TAUNT, this.forceSetMoveTarget, this)
  }

  protected override live(dt: number): void {
    // Hit cooldowns run on `hitTime` from the frame manager; everything else in this method runs
    // on `dt`.
    const { hitTime } = FrameManager.Instance
    this._bulletDamagedMap.tick(hitTime)
    this._minionDamagedMap.tick(hitTime)
    movement.retarget(this, dt)
    looks.blinkWarning(this, dt)
    controls.step(this, dt)
    ailments.step(this, dt)
    // Age grows last, so all the steps above compare their `At` times and resting properties with
    // one and the same age.
    this.life.age += dt
  }

  // Set-up

  initParam(
    uid: number,
    resourceName: string,
    enemyData: EnemyData,
    lootIds: readonly number[],
    scaleRate: number,
  ): void {
    this._enemyData = enemyData
    this._lootIds = lootIds
    this._scaleRate = scaleRate
    // The new life must be in place before `setUp`, which aims the enemy and so already reads
    // `life.spirals` and `life.horror`.
    this.life = new EnemyLife()
    this.beginLife(uid, resourceName, enemyData.getAssetId(), scaleRate)
    setUp(this, enemyData)
  }

  /** The day's factors; a boss hands them on to what it summons. */
  setRevise(attackRate: number, hpRate: number, speedRate: number): void {
    // The factors are multiplied into the present values, so a second call in the same life would
    // compound them. Health is filled up as well: 100 with an `hpRate` of 1.5 becomes 150 of 150,
    // whatever the enemy had lost before.
    this._attackRate = attackRate
    this._hpRate = hpRate
    this._speedRate = speedRate
    this._maxHp *= hpRate
    this._hp = this._maxHp
    this._attackDamage *= attackRate
    this._moveSpeed *= speedRate
  }

  getEnemyData(): EnemyData {
    return this._enemyData
  }
  override isBoss(): boolean {
    return this._isBoss
  }
  /**
   * `setUp` sets `_isElite` for bosses too, so one flag answers both questions.
   */
  isBossOrElite(): boolean {
    return this._isElite
  }
  getScaleRate(): number {
    return this._scaleRate
  }
  getAttackRate(): number {
    return this._attackRate
  }
  getHpRate(): number {
    return this._hpRate
  }
  getSpeedRate(): number {
    return this._speedRate
  }

  // Movement and looks

  override move(dt: number): void {
    movement.move(this, dt)
  }
  resetMoveTarget(): void {
    movement.chaseNearest(this)
  }
  forceSetMoveTarget(charaIndex: number): void {
    movement.chase(this, charaIndex)
  }
  checkReversed(): void {
    movement.checkReversed(this)
  }
  /**
   * Works the answer out anew and stores it; `isInScreen` only returns the stored one, which is as
   * old as the last call of this.
   */
  checkInScreen(): boolean {
    return movement.checkInScreen(this)
  }
  override isInScreen(): boolean {
    return this.life.isInScreen
  }
  /**
   * `_moveSpeed` already contains the slow rate and the sign for fleeing. After a change of
   * either, it stays as it was until this runs.
   */
  override refreshMoveSpeed(): void {
    movement.setSpeed(this, this.pace())
  }
  setRotateMove(on: boolean): void {
    this.life.spirals = on
  }
  setIsHittingChara(on: boolean): void {
    this.life.isHittingChara = on
  }
  protected override _updateFace(): void {
    looks.updateFace(this)
  }
  setHighlight(on: boolean, hitType = HitType.DAMAGE_NORMAL): void {
    looks.setHighlight(this, on, hitType)
  }
  setFreezeEffect(on: boolean): void {
    // A request to switch the look off is overruled while the freeze status lasts, so another user
    // of the effect cannot thaw the picture of a frozen enemy.
    this.figure.setFrozen(on || this.life.freeze.on)
  }

  override updateDirection(direction?: Readonly<Vec2> | null): void {
    super.updateDirection(direction)
    // Only a direction that the enemy aimed for itself is turned; one that the caller gives is
    // kept exactly.
    if (!direction) movement.veer(this)
  }

  // Touching a character

  override getDamageCooldown(): number {
    return this._enemyData.getDamageCooldown()
  }
  /**
   * Hits on all characters go into one sum, so the index plays no part.
   */
  addDamagedCharaCount(_charaIndex: number): void {
    this.life.hitsOnCharas++
  }
  /**
   * This flag and the one for chaos damage live in `life`, so each growth can be triggered again
   * after a respawn.
   */
  hasTriggeredHurtDamageForeverMulti(): boolean {
    return this.life.hasGrownDamage
  }
  triggeredHurtDamageForeverMulti(): void {
    this.life.hasGrownDamage = true
  }
  hasTriggeredHurtChaosDamageForeverMulti(): boolean {
    return this.life.hasGrownChaosDamage
  }
  triggeredHurtChaosDamageForeverMulti(): void {
    this.life.hasGrownChaosDamage = true
  }

  // Hits and knock-back

  override onCollision(other: CollisionObj): void {
    // The group decides what the other object is cast to. The casts are not checked at run time,
    // so an object in the wrong group would be handled as the wrong class. Groups not named here
    // have no effect.
    const group = other.getObjGroup()
    if (group === ObjGroup.ENEMY) knockBack.jostle(this, other as EnemyController)
    else if (group === ObjGroup.BULLET) this.onBulletCollision(other as BulletController)
    else if (group === ObjGroup.MINION) this.onMinionHit(other as MinionController)
  }

  onBulletCollision(bullet: BulletController): void {
    hitByBullet(this, bullet)
  }
  onMinionHit(minion: MinionController): void {
    hitByMinion(this, minion)
  }
  /** @public */
  isBulletDamageInCd(uid: number): boolean {
    // The key is the `uid` passed to `setBulletDamageInCd`; its wait runs down in `live`, not by
    // wall-clock time.
    return this._bulletDamagedMap.isWaiting(uid)
  }
  /** @public */
  setBulletDamageInCd(uid: number, seconds: number): void {
    this._bulletDamagedMap.set(uid, seconds)
  }
  addBackPowerForce(charaIndex: number, fromNode: Node | null | undefined, power: number): void {
    knockBack.knock(this, charaIndex, fromNode, power)
  }
  /**
   * Switching this off keeps a knock from adding to the velocity in `movement.move`; the push
   * force and the walk still count.
   */
  setCanApplyBackPowerForce(on: boolean): void {
    this.life.takesKnockBack = on
  }
  onEnemyCollision(other: EnemyController, push: XY): void {
    knockBack.bump(this, other, push)
  }
  /** `edge` is the side of the map; without one nothing bounces. */
  onWallCollision(edge = 0): void {
    hitWall(this, edge)
  }

  // Damage

  damaged(
    charaIndex: number,
    value: number,
    showNumber: boolean,
    hitType = HitType.DAMAGE_NORMAL,
    hitSound = HitSound.NORMAL,
    detailType = DamageDetailType.OTHER,
    detailId = 0,
  ): void {
    // Packs the arguments into one record that travels through the pipeline. A direct hit starts
    // with no previous type and no overflow.
    pipeline.damaged({
      enemy: this,
      player: charaIndex,
      value,
      showNumber,
      type: hitType,
      previous: HitType.NONE,
      overflow: 0,
      sound: hitSound,
      detailType,
      detailId,
    })
  }

  solidDamaged(
    charaIndex: number,
    value: number,
    showNumber: boolean,
    hitType = HitType.DAMAGE_NORMAL,
    hitSound = HitSound.NORMAL,
  ): void {
    // Goes past `damaged` into its own routine and takes no detail type or id.
    special.solidDamaged(this, charaIndex, value, showNumber, hitType, hitSound)
  }

  darknessDamaged(
    charaIndex: number,
    value: number,
    showNumber: boolean,
    hitSound = HitSound.NORMAL,
    detailType = DamageDetailType.OTHER,
    detailId = 0,
  ): void {
    // The blow is handed over as a closure, so `strikeWithEchoes` has the say over when it lands.
    // When it runs, it takes the ordinary path of `damaged`, as shadow damage.
    special.strikeWithEchoes(this, charaIndex, () =>
      this.damaged(charaIndex, value, showNumber, HitType.DAMAGE_SHADOW, hitSound, detailType, detailId),
    )
  }

  triggerShadowAttack(charaIndex: number): void {
    special.shadowAttack(this, charaIndex)
  }
  onBombHit(charaIndex: number, value: number): void {
    // The damage goes through the usual pipeline as normal damage, but without a number on the
    // screen.
    this.damaged(charaIndex, value, false)
  }
  isLethal(charaIndex: number, bullet?: BulletController | null): boolean {
    return crit.isLethal(this, charaIndex, bullet)
  }
  isCrit(charaIndex: number, bullet?: BulletController | null): boolean {
    return crit.isCrit(this, charaIndex, bullet)
  }
  crited(charaIndex: number): void {
    crit.crited(this, charaIndex)
  }
  /**
   * There is room for one callback: a new one replaces the last, and null removes it. It goes with
   * the life that it was set on.
   */
  setOnDamagedCallback(callback: ((damage: number) => void) | null): void {
    this.life.onDamaged = callback
  }
  /**
   * `HitType.NONE`, the value at the start of a life, lifts the restriction.
   */
  setOnlyDamagedHitType(hitType: HitType): void {
    this.life.onlyHitType = hitType
  }

  healHpInPercentage(fraction: number): void {
    // A share of zero, below zero or NaN does nothing, and one above 1 counts as 1. With 250
    // maximum health, 0.25 gives 62.5, which rounds to 63.
    if (fraction > 0) this.regain(Math.round(this._maxHp * Math.min(1, fraction)))
  }

  // Statuses

  frozen(charaIndex: number): void {
    // The test for a copy is made only here. `realFrozen` has none, so calling it directly starts
    // the freeze on a copy too; the other pairs below work alike.
    if (!this.online.isCopy) this.realFrozen(charaIndex)
  }
  realFrozen(charaIndex: number): void {
    controls.freeze(this, charaIndex)
  }
  unfreeze(): void {
    controls.thaw(this)
  }
  isFroze(): boolean {
    return this.life.freeze.on
  }

  stunned(charaIndex: number, forever = false): void {
    if (!this.online.isCopy) this.realStunned(charaIndex, forever)
  }
  realStunned(charaIndex: number, forever = false): void {
    controls.stun(this, charaIndex, forever)
  }
  /** @public */
  stunRecover(): void {
    controls.wake(this)
  }
  isStunned(): boolean {
    return this.life.stun.on
  }

  horrored(charaIndex: number): void {
    if (!this.online.isCopy) this.realHorrored(charaIndex)
  }
  realHorrored(charaIndex: number): void {
    controls.horrify(this, charaIndex)
  }
  /** @public */
  horrorRecover(): void {
    controls.calm(this)
  }
  isHorrored(): boolean {
    return this.life.horror.on
  }

  slowDown(charaIndex: number): void {
    if (!this.online.isCopy) this.realSlowDown(charaIndex)
  }
  realSlowDown(charaIndex: number): void {
    controls.slow(this, charaIndex)
  }
  /** @public */
  slowRecover(): void {
    controls.quicken(this)
  }
  isSlowed(): boolean {
    return this.life.slow.on
  }

  /** `spread` says that it comes from a touching enemy. */
  burned(charaIndex: number, spread = false): void {
    if (!this.online.isCopy) this.realBurned(charaIndex, spread)
  }
  realBurned(charaIndex: number, spread = false): void {
    burn.start(this, charaIndex, spread)
  }
  dealBurned(): void {
    burn.tick(this)
  }
  burnRecover(): void {
    // The three ailments share one ending and differ only in the descriptor that is passed.
    ailments.end(this, ailments.BURN)
  }
  addBurnTime(seconds: number): void {
    // Lengthens a burn that is running and never starts one: 2 s left plus 1.5 makes 3.5, while an
    // enemy that is not burning stays untouched.
    if (this.life.burn.on) this.life.burn.left += seconds
  }
  isBurned(): boolean {
    return this.life.burn.on
  }

  bleeded(charaIndex: number): void {
    if (!this.online.isCopy) this.realBleeded(charaIndex)
  }
  realBleeded(charaIndex: number): void {
    bleed.start(this, charaIndex)
  }
  dealBleeded(): void {
    bleed.tick(this)
  }
  /** @public */
  bleedRecover(): void {
    ailments.end(this, ailments.BLEED)
  }
  addBleedTime(seconds: number): void {
    if (this.life.bleed.on) this.life.bleed.left += seconds
  }
  isBleeded(): boolean {
    return this.life.bleed.on
  }

  poisoned(charaIndex: number, spread = false): void {
    if (!this.online.isCopy) this.realPoisoned(charaIndex, spread)
  }
  realPoisoned(charaIndex: number, spread = false): void {
    poison.start(this, charaIndex, spread)
  }
  dealPoisoned(multiplier = 1): void {
    poison.tick(this, multiplier)
  }
  /** @public */
  poisonRecover(): void {
    ailments.end(this, ailments.POISON)
  }
  isPoisoned(): boolean {
    return this.life.poison.on
  }

  /** Whether a lightning chain holds it, so that no other picks it. */
  isLightingChained(): boolean {
    return this.life.isLightingChained
  }
  setLightingChained(on: boolean): void {
    this.life.isLightingChained = on
  }
  /** Some chains may share a boss or an elite: how many of them hold it. */
  getLightningChainedNum(): number {
    // This count is separate from the flag above, and neither setter touches the other.
    return this.life.lightningChainedNum
  }
  addLightningChainedNum(): void {
    this.life.lightningChainedNum++
  }
  /**
   * Drops the whole count at once; there is no way to release a single chain.
   */
  resetLightningChainedNum(): void {
    this.life.lightningChainedNum = 0
  }

  // Effects and signs

  override showEffect(type: EffectType, on: boolean, charaIndex = 0): void {
    // Only showing can be refused. Closing passes unasked, so an effect can be removed whatever
    // `mayShow` would say.
    if (!on || signs.mayShow(this, type, charaIndex)) this.realShowEffect(type, on, charaIndex)
  }

  showSign(type: EffectType, charaIndex: number): void {
    this.showEffect(type, true, charaIndex)
  }

  realShowEffect(type: EffectType, on: boolean, charaIndex = 0): void {
    // The follow-up runs only if `wear` reports success, so an effect that was not put on has no
    // consequences. `mayShow` is not asked here, so a direct caller skips that test.
    if (!on) this.effects.close(type)
    else if (this.wear(type, charaIndex)) signs.afterShown(this, type, charaIndex)
  }

  isSigning(): boolean {
    return this.effects.countSigns() > 0
  }
  getSigningNum(): number {
    return this.effects.countSigns()
  }

  // Death and online play

  /** Without `killed` it leaves silently and gives nothing. */
  override startDead(killed = true): void {
    death.startDead(this, killed)
  }
  dead(killed = true): void {
    death.dead(this, killed)
  }
  syncOnlineEnemyInfo(hp: number, x: number, y: number): void {
    // `accept` judges health and position together. If it refuses the report, the health is
    // dropped too, and no death can come of it.
    if (this.online.accept(hp, x, y)) death.takeReportedHp(this, hp)
  }
  protected override sendInfo(): void {
    // Sends the health and position that `syncOnlineEnemyInfo` takes in on the other side, with
    // the uid to tell which enemy is meant.
    NetworkManager.Instance.sendEnemyInfo(this._uid, this._hp, this.node.worldPosition)
  }
}
