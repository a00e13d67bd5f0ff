// What the build makes every attack of a weapon or skill cost and yield, before anything flies.
import { PropertyType as P, SkillType } from '@/data/vocab'
import { holds, stats, valueOf, wins, world } from '@/effects'
import type { CreateBulletParam } from '../core/create-bullet-param'

const HP_SHARE_PAID = 0.05
const LEAST_HP_SHARE_TO_PAY = 0.15
/** Of the maximum hp. */
const MOST_SHIELD_PAID = 0.2
const BURST_EVERY = 14
const BURST_SPLITS = 13

interface AttackYield {
  readonly extraSplits: number
  readonly damageBonus: number
}

const NOTHING: AttackYield = { extraSplits: 0, damageBonus: 0 }

/**
 * The volley engine calls this once per volley, not per wave, and before it looks at the level or
 * the room on the field, so the price is paid even if nothing flies. It adds the splits to the
 * volley's own and multiplies the damage by 1 plus the bonus.
 */
export function payAttackCosts(
  player: number,
  { skillData, canTriggerAttackEffect = true }: Pick<CreateBulletParam, 'skillData' | 'canTriggerAttackEffect'>,
): AttackYield {
  const isWeapon = skillData.getSkillType() === SkillType.Main
  const isSkill = skillData.getSkillType() === SkillType.Special
  if (!canTriggerAttackEffect || !(isWeapon || isSkill)) return NOTHING

  let damageBonus = payHp(player)
  if (wins(player, P.POISON_EXPLODE)) world().triggerPoisonDamageToAllPoisonEnemies()
  const extraSplits = isWeapon && isBurstAttack(player) ? BURST_SPLITS : 0
  if (stats().countsAsSkill(player, skillData.getSkillType())) damageBonus += payShield(player)
  return { extraSplits, damageBonus }
}

function payHp(player: number): number {
  const bonusPerHp = valueOf(player, P.DAMAGE_MULTI_BY_COST_CUR_HP)
  // The threshold is a share of the maximum hp, the cost below a share of the current hp: at 200
  // hp it is 10, and a property of 0.1 then yields a bonus of 1, which doubles the damage.
  if (bonusPerHp <= 0 || stats().getPercentHp(player) < LEAST_HP_SHARE_TO_PAY) return 0
  const cost = Math.ceil(stats().getHp(player) * HP_SHARE_PAID)
  // No bonus unless the hp was really taken.
  return cost > 0 && stats().unsourcedDamage(player, cost) ? cost * bonusPerHp : 0
}

function payShield(player: number): number {
  const bonusPerPoint = valueOf(player, P.SKILL_DAMAGE_MULTI_BY_COST_SHIELD)
  if (bonusPerPoint <= 0) return 0
  const cost = Math.min(stats().getShield(player), stats().getMaxHp(player) * MOST_SHIELD_PAID)
  stats().removeShield(player, cost)
  return cost * bonusPerPoint
}

function isBurstAttack(player: number): boolean {
  if (!holds(player, P.SPLIT_ADD_BY_WEAPON_ATTACK_NUM)) return false
  // A count of 0 leaves no remainder either, so it bursts just as 14 and 28 do.
  return stats().getCountInOneDay(player, P.SPLIT_ADD_BY_WEAPON_ATTACK_NUM) % BURST_EVERY === 0
}
