// Lasting projectiles work their values out again whenever their owner's properties change.
import type { LegacyBullet } from '../compat/bullet'
import { appliesTo, type LegacyCharaStats } from '../compat/chara-stats'
import type { LegacyRecord } from '../compat/record'
import { BuffType, LegacyProperty as P } from '../compat/vocab'

/** Size, damage and statuses. A burn or slow time that no buff sets is lengthened again by each refresh. */
export function refreshValues(bullet: LegacyBullet, record: LegacyRecord, stats: LegacyCharaStats): void {
  const owner = bullet._charaIndex
  // Own bonuses are looked up for this record's skill, general ones by owner alone with group 0.
  const own = (property: P) => stats.bonusFor(record, property, owner)
  const general = (property: P) => stats.getBuffProperty(property, 0, false, owner)
  // With 50 % and 1 s of bonus, 2 s become 4 s. A time of 0 stays 0, so the flat bonus cannot
  // start a status by itself.
  const lengthened = (time: number) =>
    time > 0 ? time * (1 + general(P.ABNORMAL_TIME_PERCENT_UP)) + general(P.ABNORMAL_TIME_UP) : time
  const statusTime = (type: BuffType, otherwise: number) => {
    const buffs = stats.getBuffDataListByType(type, owner)
    // The last buff that applies wins; several do not add up.
    const last = buffs.findLast((buff) => appliesTo(buff, record.getSkillGroupId(), record.isEx()))
    return lengthened(last?.getSecondParam() ?? otherwise)
  }
  // Bonuses within one bracket add up and the brackets multiply: 0.5 and 0.5 in one bracket give
  // 2, in two brackets 2.25.
  const attack =
    stats.getAttackDamage(owner) *
    (1 + general(P.DAMAGE_UP)) *
    (1 + general(P.DAMAGE_ADDTION) + stats.getSupplyDamageAddtion()) *
    (1 + general(P.ALL_DAMAGE_UP)) *
    (1 + general(P.ROLE_DAMAGE_UP) + stats.getRoleDamageBoost())
  const skillFactor = (1 + own(P.SKILL_DAMAGE_UP)) * (1 + own(P.DAMAGE_UP_BY_EVASION))
  const burnFactor = 1 + general(P.BURN_DAMAGE_UP) + general(P.ABNORMAL_DAMAGE_UP)

  bullet._rotateSpeed = record.getRotateSpeed() * (1 + own(P.BULLET_SPEED_UP))
  bullet._scaleRate = stats.scaleFactorOf(record, owner)
  bullet._backPower = record.getBackPower() * (1 + general(P.BACK_POWER_UP))
  bullet._burnTime = statusTime(BuffType.ATTACK_ADD_BURN_EFFECT, bullet._burnTime)
  // Burn damage builds on the attack without the skill factor and is rounded down.
  bullet._burnDamage = Math.floor(own(P.BURN_BY_ATTACK) * attack * burnFactor)
  bullet._freezeTime = statusTime(BuffType.ATTACK_ADD_FREEZE_EFFECT, record.getFreezeTime())
  bullet._slowTime = statusTime(BuffType.ATTACK_ADD_SLOW_EFFECT, bullet._slowTime)
  bullet._slowRate = own(P.SLOW_BY_ATTACK)
  bullet._stunTime = lengthened(own(P.STUN_BY_ATTACK))
  // Worked out from the damage rate, never from the last damage, so repeated refreshes do not pile
  // up.
  bullet._bulletDamage = Math.floor(bullet._damageRate * attack * skillFactor * stats.getDamageMultiRate())
}

/** The same for one that also takes over another level's record. Without a record its values stay. */
export function adoptRecord(bullet: LegacyBullet, record: LegacyRecord | undefined, stats: LegacyCharaStats): void {
  // Both fields must name the same record, and a missing one clears both.
  bullet.record = bullet._skillData = record ?? null
  if (!record) return
  // Has to come before refreshValues, which multiplies the damage by this rate.
  bullet._damageRate = record.getDamageRate()
  // A bonus of 0.2 shortens a cooldown of 0.5 s to 0.4 s.
  bullet._damageCooldown =
    record.getDamageCooldown() * (1 - stats.bonusFor(record, P.BULLET_DAMAGE_COOLDOWN, bullet._charaIndex))
  refreshValues(bullet, record, stats)
}
