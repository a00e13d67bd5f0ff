// What an enemy gets back for hurting the character with its body.
import { DailyChallengeType, EffectType, PropertyType as P } from '@/data/vocab'
import {
  advanceCurses,
  amount,
  burn,
  chance,
  coinsOf,
  defenceOf,
  has,
  horrify,
  inChallenge,
  isPoisoned,
  knockBack,
  nonZero,
  type OnEnemy,
  onRandomEnemies,
  per,
  plainHit,
  poison,
  type Row,
  roll,
  signAllEnemies,
  solidHit,
  stats,
  strike,
  when,
} from '@/effects'
import type { Hurt } from './damage-source'

/**
 * How far the curses advance once the row's chance is won; the property itself is only the
 * probability.
 */
const CURSE_PROGRESS = 0.2

/**
 * Runs after the general hurt tables and only with a known enemy, so rows use it without a null
 * check. The first row counts the contact for every player, whatever the build. Rows made with
 * nonZero also act on negative sums, which has would ignore.
 */
export const afterContact: Row<Hurt & OnEnemy>[] = [
  ({ player, enemy }) => enemy.addDamagedCharaCount(player),
  nonZero(P.BACK_POWER_ON_BE_DAMAGED, knockBack),
  has(P.BE_DAMAGED_ATTACK_BACK, strike),
  has(P.BE_DAMAGED_ATTACK_BACK_ONLY_CLASS, strike),
  has(P.BE_DAMAGED_DAMAGE_BACK, (hurt, share) => plainHit(hurt, share * hurt.damage)),
  has(P.DAMAGE_ENEMY_BASE_ON_DEFENCE_WHEN_ENEMY_DAMAGED, (hurt, share) =>
    plainHit(hurt, stats().calculateDamage(hurt.player, share * defenceOf(hurt.player))),
  ),
  chance(P.BURN_AND_POISON_BY_ENEMY_DAMAGED, (hurt) => {
    // One draw decides both, so burn and poison come together or not at all.
    burn(hurt)
    poison(hurt)
  }),
  has(P.DAMAGE_MULTI_FOREVER_BY_ENEMY_DAMAGED, ({ player, enemy }, probability) => {
    // The flag is asked first, so an enemy that has already paid out costs no draw. A lost draw
    // leaves the enemy unmarked, and its next contact may try again.
    if (enemy.hasTriggeredHurtDamageForeverMulti() || !roll(probability)) return
    // The property is the chance, the step is fixed: five different enemies that win add 0.1 in
    // all.
    stats().addForeverChangedValue(player, P.DAMAGE_MULTI_FOREVER_BY_ENEMY_DAMAGED, 0.02, true)
    enemy.triggeredHurtDamageForeverMulti()
  }),
  has(P.CHAOS_MAX_DAMAGE_INCREASE_BY_COLLISION, ({ player, enemy }, probability) => {
    // This flag is separate from the one in the row above, so the same enemy can grant both gains.
    if (enemy.hasTriggeredHurtChaosDamageForeverMulti() || !roll(probability)) return
    stats().addForeverChangedValue(player, P.CHAOS_MAX_DAMAGE_INCREASE_BY_COLLISION, 0.01, true)
    enemy.triggeredHurtChaosDamageForeverMulti()
  }),
  when(inChallenge(DailyChallengeType.BASE_HP_MINUS_ON_HURT_BY_ENEMY), ({ player }) =>
    stats().addForeverChangedValue(player, P.DAILY_CHALLENGE_BASE_HP_MINUS_ON_HURT_BY_ENEMY, -1, true),
  ),
  has(P.SOLID_DAMAGE_BY_COLLISION_BASE_MONEY, per(coinsOf, solidHit)),
  when(
    isPoisoned,
    nonZero(P.POSION_DAMAGE_MULTI_FOREVER_BY_POSION_ENEMY_DAMAGED, ({ player }, step) =>
      stats().addForeverChangedValue(player, P.POSION_DAMAGE_MULTI_FOREVER_BY_POSION_ENEMY_DAMAGED, step),
    ),
  ),
  has(P.CURSE_SIGN_TRIGGER_BY_CRUSE_SIGN_ENEMY_DAMAGE, ({ enemy }) =>
    enemy.getEffectCtr(EffectType.CURSE_SIGN)?.addProgress(1),
  ),
  chance(P.CURSE_PROGRESS_BY_COLLISION, amount(CURSE_PROGRESS, advanceCurses)),
  chance(P.CURSE_MARK_ALL_BY_COLLISION, signAllEnemies(EffectType.CURSE_SIGN)),
  onRandomEnemies(P.FEAR_BY_COLLISION, horrify),
]
