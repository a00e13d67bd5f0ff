// From a skill record and the owner's build to the values of one shot.
import type { SkillData } from '@/data/records'
import { DamageDetailType, HitSound, HitType, PropertyType as P, TagType } from '@/data/vocab'
import { attackShare } from '@/effects'
import { BattleObjectManager, CharaDataManager } from '@/managers'
import type { BulletController } from './bullet-controller'

/**
 * Called by `initParam` once the owner, record and level are set, since each step reads them. The
 * reset comes first because a node is used again; the range bonuses come last because they
 * multiply the damage, size and back power that the two readers assign.
 */
export function setUpShot(bullet: BulletController): void {
  forgetLastShot(bullet)
  const skill = bullet._skillData
  if (skill) {
    readFlight(bullet, skill)
    readStatuses(bullet, skill)
    applyRangeBonuses(bullet, skill)
  }
  // Refilled only after `readFlight` has settled the limit. Without a record the limit is not
  // touched here, so the count starts from whatever the field still holds.
  bullet._remainDamageCount = bullet._damageMaxCount
  bullet._charaNode = BattleObjectManager.Instance.getCharaNode(bullet._fromCharaIndex) ?? null
  bullet._needMoveAroundSelf = bullet.ownerHolds(P.ALL_BULLET_MOVE_AROUND_SELF)
  bullet._canBounceWall = bullet.ownerHolds(P.BULLET_BOUNCE_BY_WALL)
  bullet._canBounceEnemy = bullet.ownerHolds(P.BULLET_BOUNCE_BY_ENEMY)
}

/**
 * Covers the values that a shot without a record would otherwise inherit from the node's last
 * life. Speed, life time, scale and hit limit are not among them: those change only when there is
 * a record or a creator sets them.
 */
function forgetLastShot(bullet: BulletController): void {
  bullet._bulletDamage = bullet._backPower = 0
  bullet._freezeTime = bullet._stunTime = bullet._slowTime = bullet._slowRate = 0
  bullet._burnDamage = bullet._poisonDamage = bullet._bleedDamage = 0
  bullet._burnTime = bullet._poisonTime = bullet._bleedTime = 0
  bullet._critMultiRate = 1
  bullet._mustCrit = bullet._canNotCrit = bullet._canNotLethal = bullet._needMoveCharaAim = false
  bullet._hitType = HitType.DAMAGE_NORMAL
  bullet._hitSound = HitSound.NORMAL
  bullet.setDamageDetailType(DamageDetailType.OTHER, 0)
}

function readFlight(bullet: BulletController, skill: SkillData): void {
  const { _fromCharaIndex: player, _skillLevel: level } = bullet
  const sizeBonus = CharaDataManager.Instance.getScaleMultiRate(player, skill.getSkillType(), skill.getSkillRange())
  const hitLimit = skill.getDamageCount(level)
  bullet._damageRate = skill.getDamageRate(level)
  // Must follow the line above, as `calBulletInitDamage` works from `_damageRate`.
  bullet._bulletDamage = bullet.calBulletInitDamage()
  bullet._moveSpeed = skill.getMoveSpeed(level)
  bullet._rotateSpeed = skill.getRotateSpeed(level)
  bullet._damageCooldown = skill.getDamageCooldown(level)
  // Only the total is set; `initParam` then copies it to `_lifeTime` through
  // `multiTotalLifeTime(1)`. A record's 2 seconds with a bonus of 0.5 give 3.
  bullet._totalLifeTime = skill.getLifeTime(level) * (1 + bullet.ownerValue(P.LIFE_TIME_MULTI))
  bullet._scaleRate = skill.getScaleRate(level) * (1 + sizeBonus)
  // The bonus extends a real limit only: 3 hits and a bonus of 2 give 5, while 0 stays 0, or an
  // unlimited shot would end after 2 hits.
  bullet._damageMaxCount = hitLimit > 0 ? hitLimit + bullet.ownerValue(P.DAMAGE_COUNT_ADD) : 0
}

function readStatuses(bullet: BulletController, skill: SkillData): void {
  const { _fromCharaIndex: player, _skillLevel: level } = bullet
  const backPower = skill.getBackPower(level) * CharaDataManager.Instance.getBackPowerRate(player)
  const leastBackPower = bullet.ownerValue(P.MIN_BACK_POWER_CHANGE_TO)
  // A floor, not a replacement: with a least value of 25, a power of 10 becomes 25 and 40 stays
  // 40. The melee factor is applied afterwards.
  bullet._backPower = leastBackPower > 0 ? Math.max(backPower, leastBackPower) : backPower
  bullet._freezeTime = skill.getFreezeTime(level)
  bullet._stunTime = skill.getStunTime(level)
  bullet._slowRate = skill.getSlowRate(level)
  bullet._slowTime = skill.getSlowTime(level)
  bullet._burnTime = skill.getBurnTime(level)
  bullet._poisonTime = skill.getPoisonTime(level)
  bullet._bleedTime = skill.getBleedTime(level)
  // The damage formula reads dozens of properties, and a status without a time is never looked at.
  if (bullet._burnTime > 0) bullet._burnDamage = attackShare(player, skill.getBurnDamageRate(level))
  if (bullet._poisonTime > 0) bullet._poisonDamage = attackShare(player, skill.getPoisonDamageRate(level))
  if (bullet._bleedTime > 0) bullet._bleedDamage = attackShare(player, skill.getBleedDamageRate(level))
}

/** A build that swaps the ranges can make a skill melee and ranged at once. */
function applyRangeBonuses(bullet: BulletController, skill: SkillData): void {
  const stats = CharaDataManager.Instance
  const player = bullet._fromCharaIndex
  if (stats.isMeleeSkill(player, skill.getSkillRange())) {
    bullet.multiBulletDamage(1 + stats.getMeleeDamageMulti(player))
    // The bare field is enough, because `inflictDamage` applies the scale to box and picture later
    // in `initParam`.
    if (bullet.ownerHolds(P.MELEE_SCALE_EFFECTED_BY_SPEED)) bullet._scaleRate *= stats.calSpeedMultiRate(player)
    bullet.multiBackPower(1 + bullet.ownerValue(P.MELEE_ATTACK_BACK_POWER_MULTI))
  }
  if (stats.isRangeSkill(player, skill.getSkillRange()))
    bullet.multiBulletDamage(1 + stats.getRangedDamageMulti(player))
  // Compounds with the bonuses above: 100 damage with 0.2 ranged and 0.5 here becomes 180.
  if (skill.getTagTypes().includes(TagType.DARKNESS)) bullet.raiseDamageBy(P.DAMAGE_MULTI_FOR_SHADOW_TAG_SKILL)
}
