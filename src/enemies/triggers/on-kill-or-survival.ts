// The first rows after a hit: the kill rows, once in an enemy's life, or else the rows for an enemy that survived.
import {
  DamageDetailType,
  EffectType,
  FieldMoment,
  HitSound,
  HitType,
  MinionType,
  PropertyType as P,
  SkillName,
  SpecialWordType,
} from '@/data/vocab'
import {
  after,
  chance,
  dropCoin,
  explode,
  finishOff,
  frenzy,
  giveExtraSoul,
  has,
  hasten,
  healAmount,
  healOne,
  healShare,
  isFrozen,
  isSigned,
  isStunned,
  nonZero,
  onRandomEnemies,
  pick,
  placeOf,
  poison,
  type Row,
  runRows,
  setOffSign,
  shieldOne,
  slow,
  spillPoison,
  stats,
  summonMinion,
  swiftCast,
  when,
  wildMagic,
  world,
} from '@/effects'
import { BattleProcessManager, NetworkManager } from '@/managers'
import type { EnemyController } from '../actor/enemy-controller'
import type { Hit } from '../damage/hit'

/**
 * An overflow of 40 passes on 0.2 * 40 = 8 to each picked enemy, not split between them. Below 5
 * the result is under 1 and nothing is passed on.
 */
const OVERFLOW_SHARE = 0.2
const OVERFLOW_DELAY = 0.1

/**
 * Shared by a row for kills of any type and one for shadow kills, so a single shadow kill can
 * raise two.
 */
const raiseSkeleton = (hit: Hit) => world().createMinion(hit.player, MinionType.SKELETON, 1, true, placeOf(hit))

/**
 * In a `has` row the property's value reaches the effect as its amount; in a `chance` row it is
 * the odds, so a fixed amount needs a wrapper, as in `healShare(hit, 1)`. `passOnOverflow` can be
 * named here only because function declarations are hoisted; as a `const` further down it would
 * throw when the module loads.
 */
const onKill: readonly Row<Hit>[] = [
  setOffSign(EffectType.EXPLODE_SIGN),
  chance(P.HEAL_ALL_HP_WHEN_ENENY_DEAD, (hit) => healShare(hit, 1)),
  nonZero(P.DAMAGE_MULTI_ACC_BY_KILL_ENEMY, ({ player }) => stats().addUndamagedKillCount(player)),
  chance(P.CREATE_ICE_EXPLODE_BY_KILL, (hit) => world().shots.createFreezeExplodeBullet(hit.player, placeOf(hit))),
  chance(P.SUMMON_SKELETON_BY_KILL, raiseSkeleton),
  chance(P.SUMMON_TOTEM_BY_KILL, (hit) => world().createTotem(hit.player, 1, placeOf(hit))),
  has(P.CREATE_MAGIC_BULLET_BY_KILL, (hit, count) =>
    world().shots.createMagicBullet(hit.player, count, 1, placeOf(hit)),
  ),
  chance(P.CREATE_RAINBOW_ARROW_BY_KILL, (hit) =>
    world().shots.createRainbowArrow(hit.player, hit.enemy.getSigningNum(), placeOf(hit)),
  ),
  has(P.HEAL_BY_KILL_WHEN_LOW_HP, (hit, limit) => {
    if (stats().getPercentHp(hit.player) < limit) healOne(hit)
  }),
  chance(P.CRAZY_BY_KILL, frenzy),
  when(
    isSigned,
    chance(P.CREATE_TREASURE_BY_KILL_MARK, ({ player }) => world().createTreasure(player, 1)),
  ),
  has(P.SOLID_DAMAGE_BY_OVERFLOW_DAMAGE, passOnOverflow),
  when(
    ({ enemy }) => enemy.life.hits === 1,
    chance(P.CREATE_MINION_BY_ONCE_KILL, summonMinion),
    has(P.HEAL_MAX_HP_BY_ONCE_KILL, healShare),
    chance(P.CREATE_MONEY_BY_ONE_SHOT, dropCoin),
    chance(P.WEAPON_CD_REDUCE_BY_ONE_SHOT, ({ player }) => stats().reduceWeaponCd(player, 0.5)),
    chance(P.FEAR_BY_ONE_SHOT, ({ player }) => pick(15, (enemy) => enemy.horrored(player))),
  ),
  when(
    isFrozen,
    has(P.HEAL_BY_KILL_FREEZE_ENEMY, healAmount),
    chance(P.CREATE_MONEY_BY_KILL_WHEN_FREEZE, dropCoin),
    chance(P.SUMMON_MINI_ICE_MAN_BY_KILL_FREEZE, ({ player }) =>
      world().createMinion(player, MinionType.MINI_ICE_MAN, 1),
    ),
  ),
  when(isStunned, chance(P.SWIFT_CAST_BY_KILL_WHEN_STUN, swiftCast)),
]

/**
 * Looked up by the type of the killing hit and run after `onKill`, so both tables can act on one
 * kill. A type without an entry adds nothing. With 200 maximum health, the bleed row heals 0.05 *
 * 200 = 10.
 */
const onKillByType: Partial<Record<HitType, readonly Row<Hit>[]>> = {
  [HitType.DAMAGE_SHADOW]: [
    chance(P.CREATE_SHADOW_ARROW_WHEN_ENEMY_DEAD_BY_SHADOW_DAMAGE, ({ player }) =>
      world().shots.createShadowArrowInDirection(player, 1),
    ),
    chance(P.SHADOW_DAMAGE_TO_RANDOM_WHEN_ENEMY_DEAD_BY_SHADOW_DAMAGE, ({ player }) =>
      pick(1, (enemy) => enemy.triggerShadowAttack(player)),
    ),
    chance(P.SKILL_201_SHADOW_KILL_CD_REDUCE, hasten(SkillName.SUN_LIGHT)),
    chance(P.WILD_MAGIC_BY_SHADOW_DAMAGE_KILL, wildMagic),
    chance(P.EXTRA_SOUL_POWER_BY_SHADOW_DAMAGE_KILL, giveExtraSoul),
    chance(P.SUMMON_SKELETON_BY_SHADOW_DAMAGE_KILL, raiseSkeleton),
    chance(P.CURSE_SIGN_BY_SHADOW_DAMAGE_KILL, ({ player }) =>
      world().createSignToRandomEnemies(player, 1, EffectType.CURSE_SIGN),
    ),
  ],
  [HitType.DAMAGE_FIRE]: [chance(P.CREATE_POISON_LAKE_BY_BURN_KILL, spillPoison)],
  [HitType.DAMAGE_POISON]: [onRandomEnemies(P.POISON_RANDOM_BY_POISON_KILL, poison)],
  [HitType.DAMAGE_BLEED]: [
    chance(P.HEAL_MAX_HP_WHEN_BLEED_KILL, (hit) => healShare(hit, 0.05)),
    chance(P.CRAZY_BY_BLEED_DAMAGE_KILL, frenzy),
    has(P.HEAL_BY_BLEED_DAMAGE_KILL_WHEN_CRAZY, healAmount),
    chance(P.WILD_MAGIC_BY_BLEED_TRIGGER, wildMagic),
    chance(P.SUMMON_CHAOS_METEOR_BY_BLEED, (hit) => world().shots.createChaosStone(hit.player, 1, placeOf(hit))),
    has(P.HOLY_ARROW_BY_BLEED, (hit, count) => world().shots.createHolyArrow(hit.player, count, placeOf(hit))),
  ],
  [HitType.DAMAGE_HOLY]: [
    when(
      isFrozen,
      chance(P.CREATE_MINI_STAR_BY_HOLY_DAMAGE_KILL_WHEN_FREEZE, ({ player }) =>
        world().shots.createMiniStar(player, 1),
      ),
    ),
    chance(P.GAIN_SHIELD_BY_HOLY_DAMAGE_KILL, shieldOne),
  ],
  [HitType.DAMAGE_CHAOS]: [
    chance(P.SKILL_122_CD_REDUCE_BY_CHAOS_KILL, hasten(SkillName.MAGIC_STAFF)),
    chance(P.WILD_MAGIC_BY_CHAOS_DAMAGE_KILL, wildMagic),
  ],
  [HitType.DAMAGE_CRIT]: [chance(P.CREATE_EXPLODE_BY_CRIT_KILL, explode)],
}

const onSurvival: readonly Row<Hit>[] = [
  has(P.KILL_BY_HP_LOW, finishIfLow),
  has(P.SLOW_BY_3_DIFFERENT_DAMAGE_TYPE, (hit, kinds) => {
    const { life } = hit.enemy
    // The value is the number of different types needed: with 3, hits of two types stop here,
    // however many they were. This exit leaves the row ready, so a later hit can still bring the
    // third type.
    if (life.hitTypes.size < kinds || !life.isReady(P.SLOW_BY_3_DIFFERENT_DAMAGE_TYPE)) return
    life.rest(P.SLOW_BY_3_DIFFERENT_DAMAGE_TYPE, Infinity)
    slow(hit)
  }),
]

export function afterOutcome(hit: Hit): void {
  const { enemy, player, type } = hit
  if (enemy._hp > 0) return runRows(onSurvival, hit)
  runKillRows(hit)
  // Carries what `repeatKill` takes, with the uid in place of the enemy. It goes out even when the
  // rows were skipped for a paid enemy.
  if (enemy.online.isHost) NetworkManager.Instance.sendBattleFieldMoment(FieldMoment.KILL, player, type, enemy._uid)
}

/** The host has killed an enemy whose copy would have lived a little longer. */
export function repeatKill(enemy: EnemyController, player: number, type: HitType): void {
  if (enemy.isKilled()) return
  enemy._hp = 0
  // Counted before the rows run, because the one-hit rows ask for exactly 1: a copy at 0 hits
  // qualifies, one at 3 goes to 4 and does not.
  enemy.life.hits++
  enemy.life.lastAttacker = player
  // Goes straight to the rows and not through `afterOutcome`, so this function sends no message
  // back. With `overflow` 0, `passOnOverflow` returns early.
  runKillRows({
    enemy,
    player,
    type,
    value: 0,
    previous: enemy.life.lastHitType,
    overflow: 0,
    showNumber: false,
    sound: HitSound.NORMAL,
    detailType: DamageDetailType.OTHER,
    detailId: 0,
  })
}

function runKillRows(hit: Hit): void {
  // Only reads the paid mark, so the rows have to run before the enemy is paid; a later call does
  // nothing.
  if (BattleProcessManager.Instance.day.roster.isPaid(hit.enemy._uid)) return
  runRows(onKill, hit)
  const rows = onKillByType[hit.type]
  if (rows) runRows(rows, hit)
}

/** Solid damage passes nothing on, or this would feed itself. */
function passOnOverflow({ player, overflow, detailType, detailId }: Hit, count: number): void {
  const damage = OVERFLOW_SHARE * overflow
  const wasSolid = detailType === DamageDetailType.BULLET && detailId === SpecialWordType.DAMAGE_SOLID
  if (damage < 1 || wasSolid) return
  // The damage is fixed now, but the targets are picked when the delay ends.
  after(OVERFLOW_DELAY, () => pick(count, (enemy) => enemy.solidDamaged(player, damage, true)))
}

/** The finishing hit may be cut down and leave the enemy alive; it must not then finish it again and again. */
function finishIfLow(hit: Hit, limit: number): void {
  const { enemy } = hit
  const { life } = enemy
  // An enemy exactly at the limit is spared. A boss is finished only where it is no copy, while
  // other enemies are finished on copies too.
  if (enemy.getCurHpPercentage() >= limit || life.isBeingFinished || (enemy._isBoss && enemy.online.isCopy)) return
  // Stays set across `finishOff`, which deals `_hp + 1`, so survival rows that run inside that
  // call stop at the check above. Clearing it afterwards lets a later hit try again.
  life.isBeingFinished = true
  finishOff(hit)
  life.isBeingFinished = false
}
