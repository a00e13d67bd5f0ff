// What follows when a coin, a heal heart or a treasure is picked up.
import { TREASURE_ENEMY_ID } from '@/battle/process/day-script'
import { EffectType, MinionType, PropertyType as P, SkillName } from '@/data/vocab'
import {
  amount,
  at,
  block,
  chance,
  coinFan,
  coinRing,
  coins,
  countsForTheDay,
  type Effect,
  explosion,
  flash,
  freeze,
  frenzy,
  grow,
  has,
  hastenSkill,
  healAmount,
  healOne,
  healShare,
  holyWaves,
  horrify,
  hurtSelf,
  iceWaves,
  ifAny,
  inTurn,
  leaveSign,
  magicBlasts,
  mapPoint,
  maxHpOf,
  minions,
  nearestEnemyPlaceEvenIfDead,
  nearPoint,
  nTimes,
  onRandomEnemies,
  per,
  poison,
  type Row,
  rainbowArrowFan,
  refillEnergy,
  repeat,
  rounded,
  shadowArrowRing,
  shadowStrike,
  shield,
  shieldOne,
  signAllEnemies,
  strike,
  stun,
  swiftCast,
  type Trigger,
  toNearestEnemy,
  toRandomEnemies,
  treasures,
  widePoint,
  wildMagic,
  world,
} from '@/effects'
import { BattleProcessManager } from '@/managers'

/**
 * Each row ties one player property to an effect, and `payCoin` runs the whole list for every coin
 * picked while the day lasts. The coin's money is booked before that. With a property value of 1 a
 * `chance` row acts on every coin: ten coins give ten shields. Coins can come in quick succession,
 * so an effect added here may run many times within a second.
 */
export const onCoin: Row[] = [
  chance(P.CREATE_COIN_BULLET_BY_COLLECT_MONEY, amount(1, coinFan)),
  chance(P.HEAL_WHEN_COLLECT_COIN, healOne),
  chance(P.SUMMON_SKELETON_BY_COLLECT_MONEY, amount(1, minions(MinionType.SKELETON))),
  chance(P.GET_SHIELD_WHEN_COLLECT_COIN, shieldOne),
  chance(P.DAMAGE_TO_RANDOM_ENEMY_WHEN_COLLECT_COIN, amount(1, toRandomEnemies(amount(1, strike)))),
  chance(P.CREATE_TREASURE_BY_COLLECT_COIN, amount(1, treasures)),
  chance(P.CREATE_MONEY_RANDOM_BY_COLLECT_MONEY, amount(1, at(mapPoint, coins))),
  chance(P.DAMAGE_NEAREST_BY_COLLECT_MONEY, amount(0.1, toNearestEnemy(strike))),
  chance(P.CREATE_EXPLODE_BY_COLLECT_MONEY, amount(3, nTimes(at(widePoint, explosion)))),
  has(P.CREATE_RAINBOW_ARROW_BY_COLLECT_MONEY, rainbowArrowFan),
  onRandomEnemies(P.HORROR_RANDOM_BY_COLLECT_MONEY, horrify),
  chance(P.SKILL_126_CD_REDUCE_BY_COLLECT_MONEY, amount(1, hastenSkill(SkillName.GOLD_DAGGER))),
  chance(P.FREEZE_BY_COLLECT_MONEY, amount(1, toRandomEnemies(freeze))),
  chance(P.BAD_LUCK_MARK_BY_COLLECT_MONEY, amount(1, toRandomEnemies(leaveSign(EffectType.BAD_LUCK_SIGN)))),
  countsForTheDay(P.CRIT_DAMAGE_MULTI_FOREVER_BY_COLLECT_MONEY),
  countsForTheDay(P.WAVE_ADD_BY_COLLECT_MONEY),
]

/**
 * Run by `payHealHeart` after the heart has healed, so a row that looks at health sees the new
 * value. The rows also run when the heart did damage instead of healing.
 */
export const onHealHeart: Row[] = [
  has(P.GET_SHIELD_BY_HEAL_HEART, shield),
  repeat(P.SWIFT_CAST_BY_HEAL_HEART, swiftCast),
  chance(P.BLOCK_BY_HEAL_HEART, block),
  chance(P.CRAZY_BY_HEAL_HEART, frenzy),
  chance(P.WILD_MAGIC_BY_HEAL_HEART, wildMagic),
  has(P.CREATE_ICE_BO_BY_HEAL_HEART, iceWaves),
  has(P.CREATE_MAGIC_BLAST_BY_HEAL_HEART, at(nearestEnemyPlaceEvenIfDead, magicBlasts)),
  has(P.CREATE_HOLY_BO_BY_HEAL_HEART, holyWaves),
  onRandomEnemies(P.SHADOW_ATTACK_TO_RANDOM_ENEMY_BY_HEAL_HEART, shadowStrike),
  onRandomEnemies(P.STUN_RANDOM_BY_HEAL_HEART, stun),
]

/**
 * Built once per treasure by `payTreasure`. All rows of that treasure share the one amount, even
 * if an earlier row changes the purse.
 */
interface TreasureFind extends Trigger {
  /** What the player holds with the treasure's coins. */
  readonly money: number
}

/** Makes the value a share of the player's money; the effect acts when that comes to a whole number above 0. */
function shareOfMoney(round: (share: number) => number, effect: Effect): Effect<TreasureFind> {
  // Rounding comes before the test for a usable amount, and the order matters. A share of 0.02 of
  // 120 coins is 2.4, and rounded down the effect gets 2. Of 40 coins it is 0.8, which rounds down
  // to 0, so nothing happens; with `Math.round` it would be 1 and the effect would act.
  const act = rounded(round, ifAny(effect))
  return (find, share) => act(find, share * find.money)
}

/**
 * Brings the world's method into the shape of an effect, so that `shareOfMoney` can wrap it. The
 * world is looked up at the moment of the hit, not when this module loads.
 */
const solidHitAll: Effect = ({ player }, damage) => world().dealSolidDamageToAllEnemies(player, damage)

/**
 * Run by `payTreasure` with the purse as it stands after the payment. Rows wrapped in
 * `shareOfMoney` grow with that purse, which is why the list needs a `TreasureFind`; the others
 * use it as a plain trigger. Damage and healing round their share down, while the coin ring rounds
 * to the nearest number and so can act from half a coin on.
 */
export const onTreasure: Row<TreasureFind>[] = [
  grow(P.ATTACK_ADD_FOREVER_BY_COLLECT_TREASURE, true),
  has(P.DAMAGE_ALL_BY_COLLECT_TREASURE, shareOfMoney(Math.floor, solidHitAll)),
  chance(P.CREATE_TREASURE_BY_COLLECT_TREASURE, amount(1, treasures)),
  has(P.HEAL_BY_COLLECT_TREASURE, shareOfMoney(Math.floor, healAmount)),
  chance(P.HEAL_FULL_BY_COLLECT_TREASURE, amount(1, healShare)),
  has(P.CREATE_COIN_BULLET_BY_COLLECT_TREASURE, shareOfMoney(Math.round, coinRing)),
  has(P.CREATE_ICE_BO_BY_COLLECT_TREASURE, iceWaves),
  has(P.WILD_MAGIC_BY_TREASURE, inTurn(wildMagic)),
  has(P.RECOVER_ALL_ENERGY_BY_COLLECT_TREASURE, refillEnergy),
  has(P.SWIFT_CAST_BY_COLLECT_TREASURE, swiftCast),
  chance(P.CREATE_TREASURE_BOUNY_BY_COLLECT_TREASURE, () =>
    BattleProcessManager.Instance.addCreateEnemyEvent(TREASURE_ENEMY_ID, 1),
  ),
  chance(P.POISON_RAND_BY_COLLECT_TREASURE, amount(15, toRandomEnemies(poison))),
  chance(P.FLASH_BY_COLLECT_TREASURE, flash),
  chance(P.SHADOW_ARROW_BY_COLLECT_TREASURE, amount(50, shadowArrowRing)),
  chance(P.EXPLODE_BY_COLLECT_TREASURE, amount(10, nTimes(at(nearPoint, explosion)))),
  chance(P.CURSE_MARK_BY_COLLECT_TREASURE, signAllEnemies(EffectType.CURSE_SIGN)),
  chance(P.HURT_BY_COLLECT_TREASURE, amount(0.1, per(maxHpOf, hurtSelf))),
]
