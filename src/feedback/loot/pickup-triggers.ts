import { TREASURE_ENEMY_ID } from '@/battle/process/day-script'
import { EffectType, MinionType, PropertyType as P, SkillName } from '@/data/vocab'
import {
  amount,
  block,
  chance,
  countsForTheDay,
  flash,
  frenzy,
  has,
  holyWaves,
  horrify,
  iceWaves,
  nearestEnemy,
  onRandomEnemies,
  pick,
  rainbowArrowFan,
  randomEnemy,
  refillEnergy,
  repeat,
  type Row,
  shadowStrike,
  shield,
  shieldOne,
  staggered,
  stats,
  strike,
  stun,
  swiftCast,
  times,
  toNearestEnemy,
  toRandomEnemies,
  type Trigger,
  wildMagic,
  world,
} from '@/effects'
import { BattleProcessManager } from '@/managers'

function explodeAround(player: number, count: number, spread: number): void {
  times(count, () => {
    const place = world().getRandWorldPosAroundChara(player, 100, spread)
    if (place) world().shots.createExplodeBullet(player, place)
  })
}

export const onCoin: Row<Trigger>[] = [
  chance(P.CREATE_COIN_BULLET_BY_COLLECT_MONEY, ({ player }) => world().shots.createMoneyBulletInDirection(player, 1)),
  chance(P.HEAL_WHEN_COLLECT_COIN, ({ player }) => stats().heal(player, 1, true)),
  chance(P.SUMMON_SKELETON_BY_COLLECT_MONEY, ({ player }) => world().createMinion(player, MinionType.SKELETON, 1)),
  chance(P.GET_SHIELD_WHEN_COLLECT_COIN, shieldOne),
  chance(
    P.DAMAGE_TO_RANDOM_ENEMY_WHEN_COLLECT_COIN,
    amount(
      1,
      toRandomEnemies((t) => strike(t, 1)),
    ),
  ),
  chance(P.CREATE_TREASURE_BY_COLLECT_COIN, ({ player }) => world().createTreasure(player, 1)),
  chance(P.CREATE_MONEY_RANDOM_BY_COLLECT_MONEY, ({ player }) =>
    world().createExtraMoney(player, 1, world().getRandWorldPosInMap()),
  ),
  chance(P.DAMAGE_NEAREST_BY_COLLECT_MONEY, amount(0.1, toNearestEnemy(strike))),
  chance(P.CREATE_EXPLODE_BY_COLLECT_MONEY, ({ player }) => explodeAround(player, 3, 1000)),
  has(P.CREATE_RAINBOW_ARROW_BY_COLLECT_MONEY, rainbowArrowFan),
  onRandomEnemies(P.HORROR_RANDOM_BY_COLLECT_MONEY, horrify),
  chance(P.SKILL_126_CD_REDUCE_BY_COLLECT_MONEY, ({ player }) =>
    stats().reduceSpecificSkillCd(player, SkillName.GOLD_DAGGER, 1),
  ),
  chance(P.FREEZE_BY_COLLECT_MONEY, ({ player }) => randomEnemy()?.frozen(player)),
  chance(P.BAD_LUCK_MARK_BY_COLLECT_MONEY, ({ player }) => randomEnemy()?.showSign(EffectType.BAD_LUCK_SIGN, player)),
  countsForTheDay(P.CRIT_DAMAGE_MULTI_FOREVER_BY_COLLECT_MONEY),
  countsForTheDay(P.WAVE_ADD_BY_COLLECT_MONEY),
]

export const onHealHeart: Row<Trigger>[] = [
  has(P.GET_SHIELD_BY_HEAL_HEART, shield),
  repeat(P.SWIFT_CAST_BY_HEAL_HEART, swiftCast),
  chance(P.BLOCK_BY_HEAL_HEART, block),
  chance(P.CRAZY_BY_HEAL_HEART, frenzy),
  chance(P.WILD_MAGIC_BY_HEAL_HEART, wildMagic),
  has(P.CREATE_ICE_BO_BY_HEAL_HEART, iceWaves),
  has(P.CREATE_MAGIC_BLAST_BY_HEAL_HEART, ({ player }, n) => {
    const enemy = nearestEnemy(player)
    if (enemy) world().shots.createMagicBlast(player, enemy.node.worldPosition, n)
  }),
  has(P.CREATE_HOLY_BO_BY_HEAL_HEART, holyWaves),
  onRandomEnemies(P.SHADOW_ATTACK_TO_RANDOM_ENEMY_BY_HEAL_HEART, shadowStrike),
  onRandomEnemies(P.STUN_RANDOM_BY_HEAL_HEART, stun),
]

interface TreasureFind extends Trigger {
  /** What the player holds with the treasure's coins. */
  readonly money: number
}

/** A row whose property is a share of the player's money; it acts when that comes to a whole number above 0. */
function shareOfMoney(
  property: P,
  round: (share: number) => number,
  effect: (player: number, amount: number) => void,
): Row<TreasureFind> {
  return has(property, ({ player, money }, share) => {
    const amount = round(share * money)
    if (amount > 0) effect(player, amount)
  })
}

export const onTreasure: Row<TreasureFind>[] = [
  has(P.ATTACK_ADD_FOREVER_BY_COLLECT_TREASURE, ({ player }, n) =>
    stats().addForeverChangedValue(player, P.ATTACK_ADD_FOREVER_BY_COLLECT_TREASURE, n, true),
  ),
  shareOfMoney(P.DAMAGE_ALL_BY_COLLECT_TREASURE, Math.floor, (player, n) =>
    world().dealSolidDamageToAllEnemies(player, n),
  ),
  chance(P.CREATE_TREASURE_BY_COLLECT_TREASURE, ({ player }) => world().createTreasure(player, 1)),
  shareOfMoney(P.HEAL_BY_COLLECT_TREASURE, Math.floor, (player, n) => stats().heal(player, n, true)),
  chance(P.HEAL_FULL_BY_COLLECT_TREASURE, ({ player }) => stats().heal(player, stats().getMaxHp(player), true)),
  shareOfMoney(P.CREATE_COIN_BULLET_BY_COLLECT_TREASURE, Math.round, (player, n) =>
    world().shots.createMoneyBullet(player, n),
  ),
  has(P.CREATE_ICE_BO_BY_COLLECT_TREASURE, iceWaves),
  has(P.WILD_MAGIC_BY_TREASURE, ({ player }, n) =>
    staggered(n, 0, 0.2, () => world().shots.createWildMagic(player, 1)),
  ),
  has(P.RECOVER_ALL_ENERGY_BY_COLLECT_TREASURE, refillEnergy),
  has(P.SWIFT_CAST_BY_COLLECT_TREASURE, swiftCast),
  chance(P.CREATE_TREASURE_BOUNY_BY_COLLECT_TREASURE, () =>
    BattleProcessManager.Instance.addCreateEnemyEvent(TREASURE_ENEMY_ID, 1),
  ),
  chance(P.POISON_RAND_BY_COLLECT_TREASURE, ({ player }) => pick(15, (enemy) => enemy.poisoned(player))),
  chance(P.FLASH_BY_COLLECT_TREASURE, flash),
  chance(P.SHADOW_ARROW_BY_COLLECT_TREASURE, ({ player }) => world().shots.createShadowArrow(player, 50)),
  chance(P.EXPLODE_BY_COLLECT_TREASURE, ({ player }) => explodeAround(player, 10, 300)),
  chance(P.CURSE_MARK_BY_COLLECT_TREASURE, ({ player }) => world().signToAllEnemies(player, EffectType.CURSE_SIGN)),
  chance(P.HURT_BY_COLLECT_TREASURE, ({ player }) => stats().unsourcedDamage(player, 0.1 * stats().getMaxHp(player))),
]
