/*
 * Decides by chance or by rule whether a hit is lethal or critical, and runs what a critical hit
 * sets off. The lethal and the crit check each leave their damage factor on the enemy before they
 * roll, so it can be there even when the answer is no. Both start from the player's rate, adjust
 * it for the bullet and the enemy's state, and let certain conditions skip the roll. `crited` is
 * the second stage: it counts the crit and then goes through the table of effects.
 */
import { EffectType, HitType, PropertyType as P, SkillName, SkillRange } from '@/data/vocab'
import {
  after,
  belowChance,
  burn,
  chance,
  gainOf,
  has,
  healOne,
  holds,
  isFrozen,
  later,
  type OnEnemy,
  pick,
  type Row,
  rollIfAny,
  runRows,
  shadowStrike,
  slow,
  stats,
  strike,
  summonMinion,
  swiftCast,
  times,
  valueOf,
  when,
  world,
  worthOf,
} from '@/effects'
import { BattleConfigDataManager } from '@/managers'
import type { BulletController } from '@/weapons/core/bullet-controller'
import type { EnemyController } from '../actor/enemy-controller'

type Bullet = BulletController | null | undefined

const CRITS_PER_REFRESH = 100
/**
 * Shadows come one after the other: index 0 after 0.1 s, index 2 after 0.3 s.
 */
const SHADOW_GAP = 0.1

/**
 * Bonuses add up, so an enemy both slowed and burning gets two.
 */
const LETHAL_BY_STATUS = [
  ['bleed', P.LETHAL_RATE_ADD_ON_BLEED_ENEMY],
  ['freeze', P.LETHAL_ADD_BY_FREEZE_ENEMY],
  ['slow', P.LETHAL_ADD_BY_SLOW_ENEMY],
  ['stun', P.LETHAL_ADD_BY_STUN_ENEMY],
  ['burn', P.LETHAL_ADD_BY_BURN_ENEMY],
  ['poison', P.LETHAL_ADD_BY_POISON_ENEMY],
] as const

const afterCrit: readonly Row<OnEnemy>[] = [
  has(P.CRIT_REFRESH_WEAPON_CD, ({ player }) => {
    // `crited` counts first, so the hundredth crit itself brings the refresh.
    if (stats().getCritCount(player) % CRITS_PER_REFRESH === 0) stats().reduceWeaponCd(player, 1)
  }),
  belowChance(P.SWIFT_CAST_BY_CRIT, swiftCast),
  has(P.DARKNEES_BY_CRIT, (t, count) => times(count, (index) => later(SHADOW_GAP * (index + 1), shadowStrike)(t))),
  chance(P.CRIT_HEAL_HP, healOne),
  chance(P.SLOW_BY_CRIT, slow),
  chance(P.BURN_BY_CRIT, burn),
  when(
    isFrozen,
    has(P.CRIT_FREEZE_DAMAGE_ON_ENEMY_FREEZE, (t, count) => strike(t, count, HitType.DAMAGE_FREEZE)),
  ),
  chance(P.MINION_CREATE_9901_BY_CRIT, summonMinion),
  chance(P.THUNDER_RANDOM_CREATE_BY_CRIT, ({ player }) =>
    after(1, () => pick(1, (enemy) => world().shots.createThunderBullet(player, enemy.node.worldPosition))),
  ),
  has(P.EXTRA_CRIT_RATE_ADD_FOREVER_WHEN_NOT_CRIT, ({ player }) => stats().resetUnCritCount(player)),
  chance(P.AUTO_EMOJI_WHEN_CRIT, ({ player }) => world().getCharaController(player)?.afterEmojiEffect()),
]

export function isLethal(enemy: EnemyController, player: number, bullet: Bullet): boolean {
  // Leaves before the factor is written, so the enemy keeps the one from an earlier hit. A hit
  // without a bullet goes on.
  if (bullet?.getSkillRange() === SkillRange.NONE) return false
  let rate = stats().getLethalRate(player, bullet)
  enemy._lethalDamageRate = stats().getLethalDamageRate(player)
  if (bullet?.canNotLethal()) return false
  for (const [status, property] of LETHAL_BY_STATUS) {
    if (enemy.life[status].on) rate += gainOf(player, property)
  }
  // Doubles the sum, status bonuses included: 0.1 + 0.05 becomes 0.3.
  if (enemy.isHorrored() && holds(player, P.LETHAL_RATE_DOUBLE_WHEN_HORROR)) rate *= 2
  return mustBeLethal(enemy, player, bullet) || rollIfAny(rate)
}

function mustBeLethal(enemy: EnemyController, player: number, bullet: Bullet): boolean {
  const lowHp = valueOf(player, P.MUST_LETHAL_WHEN_ENEMY_HP_LOW)
  // The threshold itself is not low enough, and 0 switches the rule off.
  if (lowHp > 0 && enemy.getCurHpPercentage() < lowHp) return true
  if (!bullet || !enemy.getEffectCtr(EffectType.CURSE_SIGN)) return false
  return (
    holds(player, P.MUST_LETHAL_BY_MELEE_BULLET_WHEN_CURSE_SIGN) && stats().isMeleeSkill(player, bullet.getSkillRange())
  )
}

export function isCrit(enemy: EnemyController, player: number, bullet: Bullet): boolean {
  if (bullet?.getSkillRange() === SkillRange.NONE) return false
  enemy._critDamageRate = critFactor(enemy, player, bullet)
  if (bullet?.canNotCrit()) return false
  const rate = critRate(enemy, player, bullet)
  const sign = enemy.getEffectCtr(EffectType.CRIT_SIGN)
  // Triggered even when the bullet would crit anyway; a bullet that cannot crit has returned above
  // and leaves the sign alone.
  sign?.onTriggerEffect(player)
  return sign !== null || bullet?.isMustCrit() || rollIfAny(rate)
}

function critFactor(enemy: EnemyController, player: number, bullet: Bullet): number {
  let factor = stats().getCritDamageRate(player)
  if (enemy.isFroze()) factor += valueOf(player, P.CRIT_DAMAGE_ADD_BY_FREEZE)
  if (!bullet) return factor
  if (isRanged(player, bullet)) factor += worthOf(player, P.RANGED_CRIT_DAMAGE_MULTI_BY_THUNDER_TAG_NUM)
  // The doubling comes last and takes in the bonuses: 2 + 0.5 becomes 5.
  return bullet.getSkillId() === SkillName.BLUNDERBUSS ? factor * 2 : factor
}

function critRate(enemy: EnemyController, player: number, bullet: Bullet): number {
  let rate = stats().getCritRate(player)
  if (bullet) {
    // For a base of 0.1, a bonus of 0.05 and a bullet factor of 2 this gives 0.3; a burning enemy
    // can double that to 0.6 below.
    rate = (rate + weaponCritBonus(enemy, player, bullet.getSkillId())) * bullet.getCritMultiRate()
    if (holds(player, P.CRIT_RATE_DOUBLE_TO_MARK_ENEMY_BY_RANGED) && isRanged(player, bullet)) rate *= 2
  }
  return enemy.isBurned() && holds(player, P.CRIT_RATE_DOUBLE_TO_BURN_ENEMY) ? rate * 2 : rate
}

function weaponCritBonus(enemy: EnemyController, player: number, skill: SkillName): number {
  if (skill === SkillName.WAR_FLAG) return worthOf(player, P.SKILL_131_MINION_CRIT)
  // The blunderbuss gets its bonus only on burning enemies, from its own skill record, or 0
  // without one.
  if (skill !== SkillName.BLUNDERBUSS || !enemy.isBurned()) return 0
  return BattleConfigDataManager.Instance.getSkillData(skill)?.getCustomParam(0) ?? 0
}

function isRanged(player: number, bullet: BulletController): boolean {
  return stats().isRangeSkill(player, bullet.getSkillRange())
}

export function crited(enemy: EnemyController, player: number): void {
  stats().addCritCount(player)
  runRows(afterCrit, { enemy, player })
}
