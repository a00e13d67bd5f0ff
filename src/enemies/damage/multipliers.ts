// What the attacker's build and the enemy's state make of a hit's value, before any rounding.
import { DailyChallengeType, EffectType, HitType, PropertyType as P } from '@/data/vocab'
import {
  applyRows,
  chance,
  gives,
  has,
  isBleeding,
  isBurning,
  isFrozen,
  isHorrified,
  isPoisoned,
  isSigned,
  isSlowed,
  isStunned,
  luckyChance,
  nonZero,
  type OnEnemy,
  type Row,
  stats,
  times,
  wears,
  when,
  wins,
} from '@/effects'
import type { Hit } from './hit'

/**
 * Expands to the twelve names from getNormalDamageMulti to getRangedDamageMulti, so a misspelt
 * name in a call of kind fails to compile.
 */
type KindBonus =
  `get${'Normal' | 'Poison' | 'Thunder' | 'Shadow' | 'Bleed' | 'Burn' | 'Freeze' | 'Chaos' | 'Holy' | 'Explode' | 'Melee' | 'Ranged'}DamageMulti`

/**
 * Decides which earlier hits earn the bonus of afterOtherElement. Holy, shadow, chaos and normal
 * are missing, so a hit that follows one of those gets nothing from that row.
 */
const ELEMENTS: readonly HitType[] = [
  HitType.DAMAGE_FIRE,
  HitType.DAMAGE_THUNDER,
  HitType.DAMAGE_FREEZE,
  HitType.DAMAGE_POISON,
]
/**
 * Charges add up before they multiply: three charges give 1 + 3 * 0.5, which turns 100 into 250.
 */
const BONUS_PER_THUNDER_CHARGE = 0.5

/** Anything on its way to an enemy whose value rows may change. */
export interface Valued extends OnEnemy {
  value: number
}

/**
 * Bonuses compound because each call multiplies what the earlier ones left: 100 raised by 0.5
 * twice is 225, not 200. A bonus of -0.5 halves the value, 1 doubles it and 0 leaves it alone.
 */
export function raise(hit: Valued, bonus: number): void {
  hit.value *= 1 + bonus
}

const double = (hit: Hit) => raise(hit, 1)
/**
 * Makes a row that hands the property's value to raise, so a property of 0.2 adds a fifth. It
 * takes any Valued, which lets projectile contacts use it before they become hits.
 */
export const bonus = (property: P) => has<Valued>(property, raise)
/** Counts a negative sum too. */
const change = (property: P) => nonZero<Hit>(property, raise)
/**
 * The getter is called when the row runs, not when the table is built, so a change of the player's
 * stats counts from the next hit on.
 */
const kind = (getter: KindBonus) => (hit: Hit) => raise(hit, stats()[getter](hit.player))

/**
 * These rows run before the rows for the damage type are picked, because the last of them may
 * change that type. A row that changes the type further down the pipeline would miss the bonuses
 * of the new type.
 */
const situation: readonly Row<Hit>[] = [
  when(isBleeding, bonus(P.ENEMY_TAKEN_DAMAGE_MULTI_ON_BLEEDING)),
  when(isStunned, bonus(P.DAMAGE_MULTI_WHEN_ENEMY_STUN)),
  when(isHorrified, bonus(P.DAMAGE_MULTI_BY_FEAR)),
  has(P.DAMAGE_MULTI_BY_COMPARE_HP, (hit, perPercent) =>
    raise(hit, perPercent * 100 * Math.max(0, hit.enemy.getCurHpPercentage() - stats().getPercentHp(hit.player))),
  ),
  when(({ enemy }) => enemy._hp >= enemy._maxHp, bonus(P.DAMAGE_MULTI_ON_FULL_HP_ENEMY)),
  when(wears(EffectType.ANGRY_SIGN), change(P.ENEMY_DAMAGE_TAKEN_MULTI_BY_ANGRY_SIGN)),
  when(wears(EffectType.REVENGE_SIGN), double),
  has(P.DAMAGE_DOUBLE_LOW_HP, (hit, limit) => {
    // The limit is inclusive: with a limit of 0.3 a player at exactly 30 percent of health still
    // deals double.
    if (stats().getPercentHp(hit.player) <= limit) double(hit)
  }),
  chance(P.NORMAL_CHANGE_TO_CHAOS, (hit) => {
    // The factor can lower the hit as well as raise it. The type is replaced along with the value,
    // so multiply goes on with the chaos rows and the pipeline records a chaos hit.
    hit.value *= stats().randomChaos(hit.player, 0.5, 1.5)
    hit.type = HitType.DAMAGE_CHAOS
  }),
]

/**
 * Shared by the four element lists. Fire followed by thunder earns the bonus; fire followed by
 * fire does not, nor does normal followed by fire.
 */
const afterOtherElement = when<Hit>(
  ({ previous, type }) => previous !== type && ELEMENTS.includes(previous),
  bonus(P.DAMAGE_MULTI_BY_DIFFERENT_ELEMENT_HIT_TYPE),
)

/**
 * Looked up by the type that a hit has after the situation rows. A type without an entry gets no
 * rows of its own. Critical is a type like the others here, so a critical hit does not receive the
 * bonus for normal damage.
 */
const byType: Partial<Record<HitType, readonly Row<Hit>[]>> = {
  [HitType.DAMAGE_NORMAL]: [
    kind('getNormalDamageMulti'),
    luckyChance(P.NORMAL_DAMAGE_DOUBLE_BY_LUCK, double),
    when(
      () => stats().hasChallengeId(DailyChallengeType.ENEMY_NORMAL_DAMAGE_REDUCE_HALF),
      (hit) => raise(hit, -0.5),
    ),
  ],
  [HitType.DAMAGE_POISON]: [
    kind('getPoisonDamageMulti'),
    when(isSlowed, change(P.POSION_DAMAGE_MULTI_WHEN_SLOW_DOWN)),
    when(isStunned, change(P.POISON_DAMAGE_MULTI_WHEN_STUN)),
    afterOtherElement,
  ],
  [HitType.DAMAGE_THUNDER]: [
    kind('getThunderDamageMulti'),
    gives(P.THUNDER_DAMAGE_CAN_BE_EFFECTED_BY_FREEZE_DAMAGE, raise),
    gives(P.THUNDER_DAMAGE_EFFECTED_BY_HOLY_DAMAGE, raise),
    gives(P.THUNDER_DAMAGE_CAN_BE_EFFECTED_BY_MELEE_DAMAGE, raise),
    spendThunderSign,
    when(
      (hit) => isFrozen(hit) && isBurning(hit) && isPoisoned(hit),
      bonus(P.DAMAGE_MULTI_BY_THUNDER_DAMAGE_ON_BURN_FREEZE_POISON),
    ),
    when(isFrozen, chance(P.DOUBLE_THUNDER_DAMAGE_WHEN_FREEZE, double)),
    when<Hit>(({ previous }) => previous === HitType.NONE, bonus(P.THUNDER_DAMAGE_MULTI_IF_IS_FIRST_HIT)),
    has(P.THUNDER_DAMAGE_MULTI_BY_THUNDER_DAMAGE_COUNT, (hit, each) => raise(hit, each * hit.enemy.life.thunderHits)),
    afterOtherElement,
  ],
  [HitType.DAMAGE_SHADOW]: [kind('getShadowDamageMulti'), gives(P.SHADOW_DAMAGE_EFFECTED_BY_HOLY_DAMAGE, raise)],
  [HitType.DAMAGE_BLEED]: [kind('getBleedDamageMulti'), when(isSlowed, bonus(P.BLEED_DAMAGE_MULTI_WHEN_SLOW_DOWN))],
  [HitType.DAMAGE_FIRE]: [
    kind('getBurnDamageMulti'),
    gives(P.BURN_DAMAGE_CAN_BE_EFFECTED_BY_RANGED_DAMAGE, raise),
    when(isBleeding, bonus(P.BURN_DAMAGE_MULTI_ON_BLEED_ENEMY)),
    afterOtherElement,
  ],
  [HitType.DAMAGE_FREEZE]: [
    kind('getFreezeDamageMulti'),
    when(isStunned, bonus(P.FREEZE_DAMAGE_MULTI_ON_STUN_ENEMY)),
    afterOtherElement,
  ],
  [HitType.DAMAGE_CRIT]: [when(isStunned, bonus(P.DAMAGE_MULTI_BY_CRIT_WHEN_STUN))],
  [HitType.DAMAGE_CHAOS]: [
    kind('getChaosDamageMulti'),
    gives(P.CHAOS_DAMAGE_BE_EFFECTED_BY_THUNDER_DAMAGE, raise),
    when(isHorrified, change(P.CHAOS_DAMAGE_MULTI_WHEN_HORROR)),
  ],
  [HitType.DAMAGE_HOLY]: [kind('getHolyDamageMulti'), gives(P.HOLY_DAMAGE_EFFECTED_BY_SHADOW_DAMAGE, raise)],
  [HitType.DAMAGE_BOOM]: [kind('getExplodeDamageMulti'), (hit) => raise(hit, hit.enemy.life.blastBonus)],
}

const isCursed = wears(EffectType.CURSE_SIGN)

/**
 * Applied last and whatever the type, so these rows also reach hits that have no entry in byType.
 */
const general: readonly Row<Hit>[] = [
  when<Hit>(
    (hit) => hit.type !== HitType.DAMAGE_NORMAL && isCursed(hit),
    bonus(P.NON_NORMAL_DAMAGE_MULTI_BY_CURSE_MARK),
  ),
  when(changesType, bonus(P.DAMAGE_MULTI_ON_LAST_DIFFERENT_DAMAGE_TYPE)),
  has(P.DAMAGE_MULTI_TO_SIGN_ENEMY, (hit, value) => {
    if (isSigned(hit)) raise(hit, value)
  }),
  when(({ enemy }) => enemy._isBoss, bonus(P.DAMAGE_MULTI_TO_BOSS)),
]

/**
 * Changes value, and possibly type, in place. It needs hit.previous to be filled in already,
 * because several rows compare it with the current type. Nothing is rounded or limited here; the
 * caller does that afterwards, so fractions survive from row to row.
 */
export function multiply(hit: Hit): void {
  applyRows(situation, hit)
  // Must come after the situation rows: read earlier, a hit that has just turned into chaos would
  // still get the rows of its old type.
  const rows = byType[hit.type]
  if (rows) applyRows(rows, hit)
  applyRows(general, hit)
}

/**
 * The first hit on an enemy has NONE as its previous type and does not count as a change. Thunder
 * after fire does, and so does normal after holy.
 */
export function changesType({ previous, type }: Hit): boolean {
  return previous !== HitType.NONE && previous !== type
}

/**
 * Takes one charge, or the whole remaining level if the player wins the roll, and pays for each
 * with half of the hit's value. Without a sign the hit stays as it is.
 */
function spendThunderSign(hit: Hit): void {
  const sign = hit.enemy.getEffectCtr(EffectType.THUNDER_SIGN)
  if (!sign) return
  // The number of charges is settled before the first one is triggered, since triggering lowers
  // the remaining level and the bonus below needs the number that was spent.
  const charges = wins(hit.player, P.THUNDER_SIGN_COST_ALL_LEVEL) ? sign.getRemainLevel() : 1
  times(charges, () => sign.onTriggerEffect(hit.player))
  raise(hit, BONUS_PER_THUNDER_CHARGE * charges)
}
