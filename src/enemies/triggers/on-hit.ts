// What follows every hit, killing or not: first the rows for any hit, then those of its type.
import { Utils } from '@/core/utils'
import { EffectType, HitSound, HitType, PropertyType as P, SkillName } from '@/data/vocab'
import {
  bleed,
  burnAgain,
  byChance,
  chance,
  finishOff,
  frenzy,
  gives,
  has,
  hasten,
  healOne,
  holyWave,
  horrify,
  isBleeding,
  isBurning,
  isFrozen,
  isHorrified,
  isKilled,
  isNoBoss,
  isPoisoned,
  isSlowed,
  isStunned,
  later,
  laterThere,
  leaveSign,
  lightFire,
  mayGrow,
  onRandomEnemies,
  pick,
  placeOf,
  poison,
  type Row,
  resting,
  roll,
  runRows,
  setOffSign,
  shadowStrike,
  shieldOne,
  slow,
  solidHit,
  spillPoison,
  stats,
  strike,
  stun,
  summonMinion,
  swiftCast,
  wears,
  when,
  wonOnce,
  world,
} from '@/effects'
import type { Hit } from '../damage/hit'
import { changesType } from '../damage/multipliers'

const { DAMAGE_FIRE, DAMAGE_FREEZE, DAMAGE_POISON, DAMAGE_THUNDER } = HitType
/**
 * Distance behind the enemy, against its direction, at which poison smoke appears.
 */
const SMOKE_BEHIND = 50
/**
 * Tested as a remainder, which a count of 0 passes too, so the enemy's fire hits must be counted
 * before these rows run.
 */
const FIRE_HITS_PER_BLAST = 3
/**
 * Seconds of rest, kept on the player's character and not on the enemy, so hits on different
 * enemies share them.
 */
const LETHAL_WILD_MAGIC_REST = 3
const LETHAL_MONEY_CHANCE = 0.05
const LETHAL_MONEY_REST = 0.5

/**
 * Builds the guard for rows that a hit of the given type must not set off.
 */
const isNot = (type: HitType) => (hit: Hit) => hit.type !== type
/**
 * One delayed strike shared by three rows below, each with its own chance, so a single hit can set
 * off several.
 */
const shadowStrikeSoon = later(0.1, shadowStrike)

/**
 * Run for hits of every type, in this order and ahead of the rows by type. Conditions are asked
 * when their row is reached, so an earlier row can change what a later one finds.
 */
const onAnyHit: readonly Row<Hit>[] = [
  when(changesType, chance(P.HEAL_BY_DIFFERENT_DAMAGE_TYPE, healOne)),
  has(P.SOLID_DAMAGE_TO_RANDOM_ENEMY_BY_DAMAGE_NEAREST, ({ enemy, player, value }, count) => {
    // Only a hit on the enemy nearest to the player spreads; a hit on another one ends here.
    if (world().getNearestEnemyObj(player) !== enemy) return
    pick(count, (other) => {
      // The enemy that was hit may be among those picked and is then passed over without a
      // substitute: of 3 picked, 2 are hurt. Each takes a fifth of the hit, so 10 for a hit of 50.
      if (other !== enemy) other.solidDamaged(player, 0.2 * value, true)
    })
  }),
  when(
    isFrozen,
    wonOnce(P.FREEZE_DAMAGE_WHEN_DAMAGED_FREEZE_ENEMY, (hit) => strike(hit, 1, DAMAGE_FREEZE)),
  ),
  when(
    isNot(HitType.DAMAGE_NORMAL),
    setOffSign(EffectType.BAD_LUCK_SIGN),
    has(P.SOLID_DAMAGE_BY_SMALL_NO_NORMAL_DAMAGE, (hit, limit) => {
      // The property's value is the limit that the hit must stay under; the chance is fixed at one
      // half and rolled only for hits small enough.
      if (hit.value < limit && roll(0.5)) solidHit(hit, 1)
    }),
    gives(
      P.DAMAGE_BY_NON_NORMAL_DAMAGE_BASE_DODGE_RATE,
      byChance((hit) => strike(hit, 1)),
    ),
  ),
  when(
    isNot(HitType.DAMAGE_BLEED),
    has(P.BLEED_BY_ENEMY_NON_BLEED_DAMAGED, (hit, probability) => {
      // Here the value is the chance, and it counts only while the player is below half health.
      // The guard around the row keeps the ticks of a bleed from starting the next one.
      if (stats().getPercentHp(hit.player) < 0.5 && roll(probability)) bleed(hit)
    }),
  ),
  when(
    isNot(HitType.DAMAGE_SHADOW),
    chance(P.SHADOW_DAMAGE_BY_NOT_SHADOW_DAMAGE, shadowStrikeSoon),
    when(
      ({ enemy }) => enemy.getCurHpPercentage() < 0.5,
      chance(P.SHADOW_DAMAGE_BY_NON_SHADOW_DAMAGE_TO_LOWER_HP_ENENY, shadowStrikeSoon),
    ),
    when(isStunned, chance(P.SHADOW_DAMAGE_WHEN_ENEMY_STUN, shadowStrikeSoon)),
  ),
]

/** The rows that all four elements end with. One of `others` is picked at random. */
function elementRows(...others: HitType[]): Row<Hit>[] {
  // Callers leave their own type out of `others`, so the extra hit is of another element. It
  // carries the full value of the first.
  return [
    chance(P.SKILL_202_ELEMENT_DAMAGE_CD, hasten(SkillName.ROUND_BALL)),
    chance(P.BLEED_BY_ELEMENT_DAMAGE, bleed),
    chance(P.SHADOW_ATTACK_BY_ELEMENT_DAMAGE, shadowStrike),
    // The statistics count it for the source of the hit that set it off.
    chance(P.RANDOM_ELEMENT_DAMAGE_BY_ELEMENT_DAMAGE, ({ enemy, player, value, detailType, detailId }) =>
      enemy.damaged(player, value, true, Utils.randomPick(others, 1)[0], HitSound.NORMAL, detailType, detailId),
    ),
  ]
}

/**
 * A type without an entry has no rows of its own. Elements list their special rows first and then
 * spread the shared ones in.
 */
const onHitByType: Partial<Record<HitType, readonly Row<Hit>[]>> = {
  [HitType.DAMAGE_NORMAL]: [
    resting(Infinity, P.DAMAGE_BY_ENEMY_CUR_HP, ({ enemy, player }, share) =>
      enemy.damaged(player, share * enemy._hp, true),
    ),
    chance(P.EXPLODE_SIGN_BY_NORMAL_DAMAGE, leaveSign(EffectType.EXPLODE_SIGN)),
  ],
  [DAMAGE_THUNDER]: [
    chance(P.STUN_BY_THUNDER_DAMAGE, stun),
    when(
      isFrozen,
      chance(P.EXTRA_FREEZE_DAMAGE_BY_THUNDER_DAMAGE_FREEZE_ENEMY, (hit) => {
        // The strike comes before the thaw, so that it still lands on a frozen enemy.
        strike(hit, 1, DAMAGE_FREEZE)
        hit.enemy.unfreeze()
      }),
    ),
    when(isBleeding, onRandomEnemies(P.BLEED_RANDOM_BY_THUNDER_DAMAGE_BLEED_ENEMY, bleed)),
    when(isBurning, chance(P.BURN_TRIGGER_BY_THUNDER_DAMAGE, burnAgain)),
    when(
      isPoisoned,
      chance(P.CREATE_POISON_EXPLODE_BY_THUNDER_DAMAGER, (hit) =>
        world().shots.createPoisonExplodeBullet(hit.player, placeOf(hit)),
      ),
    ),
    when(
      (hit) => isSlowed(hit) && isHorrified(hit) && isNoBoss(hit),
      chance(P.KILL_BY_THUNDER_DAMAGE_WHEN_HORROR_AND_SLOW, finishOff),
    ),
    ...elementRows(DAMAGE_FIRE, DAMAGE_FREEZE, DAMAGE_POISON),
  ],
  [DAMAGE_FREEZE]: [
    chance(P.SHIELD_ADD_BY_FREEZE_DAMAGE, shieldOne),
    chance(P.SLOW_DOWN_BY_FREEZE_DAMAGE, slow),
    ...elementRows(DAMAGE_FIRE, DAMAGE_THUNDER, DAMAGE_POISON),
  ],
  [DAMAGE_POISON]: [
    setOffSign(EffectType.POISON_SIGN),
    chance(P.POISON_SMOKE_CREATE_BY_POISON_DAMAGE, (hit) =>
      world().shots.createPoisonSmokeBullet(
        hit.player,
        placeOf(hit).addScaled(hit.enemy.getCurDirection(), -SMOKE_BEHIND),
      ),
    ),
    ...elementRows(DAMAGE_FIRE, DAMAGE_FREEZE, DAMAGE_THUNDER),
  ],
  [HitType.DAMAGE_BOOM]: [
    has(P.EXPLODE_DAMAGE_FOEVER_MULTI_BY_EXPOLDE_DAMAGE, ({ enemy }, bonus) => {
      // Stored on the enemy and added up with each explosion: three hits with a value of 0.1 leave
      // a bonus of 0.3.
      enemy.life.blastBonus += bonus
    }),
    chance(P.SLOW_DOWN_BY_EXPOLDE_DAMAGE, slow),
    chance(P.STUN_BY_EXPLODE_DAMAGE, stun),
    chance(P.CREATE_QTE_SIGN_BY_EXPOLDE_DAMAGE, leaveSign(EffectType.QTE_SIGN)),
    when(isPoisoned, wonOnce(P.CREATE_POISON_LAKE_EXPLODE_DAMAGE_ON_POISON_ENEMY, spillPoison)),
  ],
  [DAMAGE_FIRE]: [
    has(P.BURN_CAN_TRIGGER_POISON_SIGN, setOffSign(EffectType.POISON_SIGN)),
    when(
      ({ enemy }) => enemy.life.fireHits % FIRE_HITS_PER_BLAST === 0,
      chance(
        P.BURN_EXPLODE,
        laterThere(0.2, (player, place) => world().shots.createExplodeBullet(player, place)),
      ),
    ),
    wonOnce(P.CREATE_FIRE_BY_BURN_DAMAGE, lightFire),
    when(
      isKilled,
      chance(P.CREATE_SHADOW_ARROW_WHEN_ENEMY_DEAD_BY_BURN_DAMAGE, ({ player }) =>
        world().shots.createShadowArrowInDirection(player, 3),
      ),
    ),
    ...elementRows(DAMAGE_THUNDER, DAMAGE_FREEZE, DAMAGE_POISON),
  ],
  [HitType.DAMAGE_SHADOW]: [
    wonOnce(P.CREATE_FIRE_BY_SHADOW_DAMAGE, lightFire),
    when(
      isBleeding,
      has(P.EXTRA_BLEED_DAMAGE_BY_SHADOW_DAMAGE_ON_BLEED_ENEMY, ({ enemy }) => enemy.dealBleeded()),
    ),
    chance(
      P.SOLID_DAMAGE_BY_SHADOW_DAMAGE,
      later<Hit>(0.1, (hit) => solidHit(hit, hit.value)),
    ),
    when(
      wears(EffectType.CURSE_SIGN),
      chance(P.CURSE_SIGN_PROCESS_ADD_BY_SHADOW_DAMAGE, ({ enemy }) =>
        enemy.getEffectCtr(EffectType.CURSE_SIGN)?.addProgress(0.2),
      ),
    ),
    chance(P.SLOW_DOWN_BY_SHADOW_DAMAGE, slow),
    chance(P.HORROR_BY_SHADOW_DAMAGE, horrify),
    chance(P.POISON_BY_SHADOW_DAMAGE, poison),
    chance(P.HEAL_BY_SHADOW_DAMAGE, healOne),
    chance(P.THUNDER_SIGN_BY_SHADOW_DAMAGE, leaveSign(EffectType.THUNDER_SIGN)),
  ],
  [HitType.DAMAGE_BLEED]: [chance(P.HEAL_BY_BLEED_DAMAGE, healOne)],
  [HitType.DAMAGE_HOLY]: [
    chance(P.HEAL_BY_HOLY_DAMAGE, healOne),
    when(isBurning, chance(P.BURN_TRIGGER_BY_HOLY_DAMAGE, burnAgain)),
    chance(P.HOLY_BLEED_BY_HOLY_DAMAGE, bleed),
  ],
  [HitType.DAMAGE_CHAOS]: [when(isBurning, chance(P.TRIGGER_BURN_BY_CHAOS_DAMAGE, burnAgain))],
  [HitType.DAMAGE_LETHAL]: [
    chance(P.SUMMON_MINION_BY_LETHAL, summonMinion),
    chance(P.CRAZY_BY_LETHAL_TRIGGER, frenzy),
    has(P.WILD_MAGIC_BY_LETHAL_TRIGGER, ({ player }, probability) => {
      const chara = world().getCharaController(player)
      // The roll stands last, so no chance is drawn while the character is missing or still
      // resting.
      if (!chara || chara.getFatalWildMagicCd() > 0 || !roll(probability)) return
      world().shots.createWildMagic(player, 1)
      // The rest begins only after a success; a lost roll leaves the next lethal hit free to try
      // again.
      chara.setFatalWildMagicCd(LETHAL_WILD_MAGIC_REST)
    }),
    chance(P.SWIFT_CAST_BY_LETHAL_TRIGGER, swiftCast),
    chance(P.CREATE_CHAOS_STONE_RAIN_BY_LETHAL_TRIGGER, ({ player }) => world().shots.createChaosStone(player, 1)),
    chance(P.HOLY_BO_BY_LETHAL, holyWave),
    has(P.CREATE_MONEY_BY_LETHAL, (hit, coins) => {
      const chara = world().getCharaController(hit.player)
      // Unlike the wild magic above, the property's value is the number of coins, and the chance
      // is the same 5 percent for every build.
      if (!chara || chara.getLethalCreateMoneyCd() > 0 || !roll(LETHAL_MONEY_CHANCE)) return
      world().createExtraMoney(hit.player, coins, placeOf(hit))
      // Holds back further coins for half a second, so a burst of lethal hits pays at most once in
      // that time.
      chara.setLethalCreateMoneyCd(LETHAL_MONEY_REST)
    }),
    mayGrow(P.SPEED_MULTI_FOREVER_BY_LETHAL, 0.01),
    mayGrow(P.MELEE_SCALE_MULTI_FOREVER_BY_LETHAL_TRIGGER, 0.01),
    mayGrow(P.MAX_HP_ADD_FOREVER_BY_LETHAL_TRIGGER, 1),
    has(P.HEAL_BY_LEHTAL_TRIGGER, healOne),
  ],
}

/**
 * Expects a hit whose damage has been dealt, since rows ask whether the enemy was killed and how
 * much health it has left.
 */
export function afterHit(hit: Hit): void {
  runRows(onAnyHit, hit)
  // The type is read after the general rows have run and may have no entry, in which case nothing
  // more happens.
  const rows = onHitByType[hit.type]
  if (rows) runRows(rows, hit)
}
