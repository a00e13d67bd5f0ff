import { CollisionObj } from '@/battle/world/collision-obj'
import type { SkillData } from '@/data/records'
import { DamageDetailType, HitSound, HitType, type PropertyType, SkillRange, SkillType } from '@/data/vocab'
import { gainOf, type Plain, valueOf } from '@/effects'

/**
 * The numbers of a projectile: volleys adjust them after `initParam`, and the enemy that is hit reads them. The status
 * values only trigger a status; its strength and length are the enemy's own business.
 */
export class BulletValues extends CollisionObj {
  /** Enemies keep their re-hit cooldowns by it. */
  _uid = 0
  _fromCharaIndex = 0
  /** Path of the prefab, and so the key of its pool. */
  _resourceName = ''
  _skillData: SkillData | null = null
  _skillLevel = 1

  _damageRate = 1
  _bulletDamage = 0
  _damageCooldown = 0.15
  _critMultiRate = 1
  _mustCrit = false
  _canNotCrit = false
  _canNotLethal = false
  /** The enemy only starts its cooldown and runs no hit handlers. */
  _noDamage = false
  _canBlockEnemyBullet = false
  _hitType = HitType.DAMAGE_NORMAL
  _hitSound = HitSound.NORMAL
  _damageDetailType = DamageDetailType.OTHER
  _damageDetailId = 0
  /** 0 means without limit. */
  _damageMaxCount = 0
  _remainDamageCount = 0

  _backPower = 0
  _freezeTime = 0
  _stunTime = 0
  _slowTime = 0
  _slowRate = 0
  _burnDamage = 0
  _burnTime = 0
  _poisonDamage = 0
  _poisonTime = 0
  _bleedDamage = 0
  _bleedTime = 0

  /** The owner's sum of a property, as it is now. */
  ownerValue<P extends PropertyType>(property: Plain<P>): number {
    return valueOf<PropertyType>(this._fromCharaIndex, property)
  }

  /** The same, with a negative sum ignored. */
  ownerGain<P extends PropertyType>(property: Plain<P>): number {
    return gainOf<PropertyType>(this._fromCharaIndex, property)
  }

  ownerHolds(property: PropertyType): boolean {
    return this.ownerValue(property) > 0
  }

  setDamage(damage: number): void {
    this._bulletDamage = damage
  }

  multiBulletDamage(factor: number): void {
    this._bulletDamage *= factor
  }

  /** By the share that the owner holds of the property, if any. Repeated calls compound. */
  raiseDamageBy(property: PropertyType): void {
    this._bulletDamage *= 1 + this.ownerGain(property)
  }

  multiBackPower(factor: number): void {
    this._backPower *= factor
  }

  multiCritMultiRate(factor: number): void {
    this._critMultiRate *= factor
  }

  setMustCrit(mustCrit: boolean): void {
    this._mustCrit = mustCrit
  }

  setHitType(type: HitType): void {
    this._hitType = type
  }

  setHitSound(sound: HitSound): void {
    this._hitSound = sound
  }

  setDamageDetailType(type: DamageDetailType, id: number): void {
    this._damageDetailType = type
    this._damageDetailId = id
  }

  /** Also refills the hits left. */
  setMaxDamageCount(count: number): void {
    this._damageMaxCount = this._remainDamageCount = count
  }

  multiMaxDamageCount(factor: number): void {
    this.setMaxDamageCount(this._damageMaxCount * factor)
  }

  /** A projectile without a limit stays without one. */
  addMaxDamageCount(count: number): void {
    if (this._damageMaxCount > 0) this.setMaxDamageCount(this._damageMaxCount + count)
  }

  addExtraDamageCount(count: number): void {
    this._remainDamageCount += count
  }

  /** Whether its hits are used up. */
  checkDamageCount(): boolean {
    return this._damageMaxCount !== 0 && this._remainDamageCount <= 0
  }

  getSkillId(): number {
    return this._skillData?.getSkillId() ?? 0
  }

  getSkillType(): SkillType {
    return this._skillData?.getSkillType() ?? SkillType.None
  }

  getSkillRange(): SkillRange {
    return this._skillData?.getSkillRange() ?? SkillRange.NONE
  }

  getCustomParam(index: number): number {
    return this._skillData?.getCustomParam(index) ?? 0
  }

  getId(): number {
    return this._uid
  }

  getFromCharaIndex(): number {
    return this._fromCharaIndex
  }

  getResourceName(): string {
    return this._resourceName
  }

  getDamage(): number {
    return this._bulletDamage
  }

  getDamageCooldown(): number {
    return this._damageCooldown
  }

  getMaxDamageCount(): number {
    return this._damageMaxCount
  }

  getCritMultiRate(): number {
    return this._critMultiRate
  }

  isMustCrit(): boolean {
    return this._mustCrit
  }

  canNotCrit(): boolean {
    return this._canNotCrit
  }

  canNotLethal(): boolean {
    return this._canNotLethal
  }

  isNoDamageBullet(): boolean {
    return this._noDamage
  }

  canBlockEnemyBullet(): boolean {
    return this._canBlockEnemyBullet
  }

  getHitType(): HitType {
    return this._hitType
  }

  getHitSound(): HitSound {
    return this._hitSound
  }

  getDamageDetailType(): DamageDetailType {
    return this._damageDetailType
  }

  getDamageDetailId(): number {
    return this._damageDetailId
  }

  getBackPower(): number {
    return this._backPower
  }

  getFreezeTime(): number {
    return this._freezeTime
  }

  getStunTime(): number {
    return this._stunTime
  }

  getSlowTime(): number {
    return this._slowTime
  }

  getSlowRate(): number {
    return this._slowRate
  }

  getBurnDamage(): number {
    return this._burnDamage
  }

  getBurnTime(): number {
    return this._burnTime
  }

  getPoisonDamage(): number {
    return this._poisonDamage
  }

  getPoisonTime(): number {
    return this._poisonTime
  }

  /** @public */
  getBleedDamage(): number {
    return this._bleedDamage
  }

  getBleedTime(): number {
    return this._bleedTime
  }
}
