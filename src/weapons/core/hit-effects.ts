// What the owner's build adds to the hits of every projectile. The enemy has taken the hit's damage by now.
import { EffectType, HitType, PropertyType as P, SkillRange, SkillType } from '@/data/vocab'
import {
  after,
  at,
  bleed,
  bloodExplosion,
  burn,
  callThunder,
  chainLightning,
  chance,
  dropCoin,
  explode,
  freeze,
  has,
  heal,
  healOne,
  holds,
  holyWave,
  horrify,
  isKilled,
  leaveSign,
  nearestEnemyPlaceEvenIfDead,
  type OnEnemy,
  placeOf,
  poison,
  type Row,
  roll,
  rollBelow,
  runRows,
  shadowStrike,
  shieldOne,
  slow,
  solidHit,
  spillPoison,
  stats,
  stun,
  swiftCast,
  valueOf,
  wears,
  when,
  windAttack,
  winsByLuck,
  world,
} from '@/effects'
import { extraDamage } from '../dispatch/hit-callbacks'
import type { BulletController } from './bullet-controller'

/**
 * The projectile travels with the enemy and the player because rows are chosen by its skill range
 * and skill type, and because the killing blow on a horrified enemy is dealt through it.
 */
export interface ShotHit extends OnEnemy {
  readonly bullet: BulletController
}

const STAR_DELAY = 0.2
const THUNDER_DELAY = 1
/** Of the player's maximum hp. */
const MINION_HEAL_SHARE = 0.05
/** Of the sign's whole fuse. */
const CURSE_PROGRESS = 0.2
/**
 * Rolled for a melee hit only when the character's coin cooldown has run out.
 */
const MELEE_COIN_CHANCE = 0.01
/**
 * Kept on the character and not on the projectile, so all melee projectiles of one player share
 * it.
 */
const MELEE_COIN_COOLDOWN = 0.5
/**
 * The property of this row holds the share of the attack to heal by, not a chance, so the chance
 * has to stand here.
 */
const MELEE_KILL_HEAL_CHANCE = 0.2

/**
 * The stats decide for this player what counts as melee, so rows must not compare the range with a
 * constant themselves.
 */
const isMelee = ({ player, bullet }: ShotHit) => stats().isMeleeSkill(player, bullet.getSkillRange())
const isRanged = ({ player, bullet }: ShotHit) => stats().isRangeSkill(player, bullet.getSkillRange())
const thunder = callThunder(THUNDER_DELAY)

/**
 * Each row names the property it rests on, and rows inside `when` also need its condition. One
 * property may set off two effects, as the row that both burns and poisons does.
 */
const FIRST_HIT: Row<ShotHit>[] = [
  chance(P.SELF_DAMAGE_WHEN_HIT_ENEMY, ({ player }) => stats().unsourcedDamage(player, 1)),
  chance(P.CREATE_STAR_DROP_BY_BULLET_FIRST_DAMAGE, dropStarLater),
  chance(P.CREATE_MONEY_BY_BULLET_FIRST_HIT, dropCoin),
  when(isMelee, chance(P.MELEE_ATTACK_HP_STEAL, healOne), chance(P.MELEE_ATTACK_SHIELD_ADD, shieldOne)),
  when(
    isRanged,
    chance(P.FIRST_ATTACK_EXPLODE, explode),
    chance(P.FIRST_ATTACK_BURN, burn),
    chance(P.FIRST_ATTACK_POISON, poison),
    chance(P.FIRST_ATTACK_BLEED, bleed),
    chance(P.FIRST_ATTACK_FREEZE, freeze),
    chance(P.FIRST_ATTACK_THUNDER, thunder),
    chance(P.FIRST_ATTACK_DARKNESS, shadowStrike),
    chance(P.FIRST_ATTACK_STUN, stun),
    chance(P.HORROR_BY_RANGE_BULLET_FIRST_HIT, horrify),
    chance(P.FIRST_ATTACK_LIGHTING_CHAIN, chainLightning),
    chance(P.POISON_LAKE_CREATE_BY_FIRST_ATTACK, spillPoison),
    chance(P.CREATE_BLOOD_EXPLODE_BY_ATTACK, at(placeOf, bloodExplosion)),
    chance(P.BURN_AND_POISON_BY_RANGED_BULLET, (hit) => {
      burn(hit)
      poison(hit)
    }),
    chance(P.GET_SHIELD_BY_RANGED_BULLET_FIRST_HIT, shieldOne),
    chance(P.CREATE_TOGETHER_SIGN_BY_RANGED_BULLET_FIRST_HIT, leaveSign(EffectType.TOGETHER_SIGN)),
    chance(P.CURSE_MARK_BY_RANGED_FIRST_HIT, leaveSign(EffectType.CURSE_SIGN)),
    chance(P.SLOW_DOWN_BY_RANGED_BULLET_FIRST_HIT, slow),
    chance(P.CREATE_BACK_POWER_BO_BY_RANGE_BULLET, ({ player, enemy }) =>
      world().shots.createBackPowerBo(player, enemy.node.worldPosition),
    ),
  ),
]

/**
 * Conditions on death work here because the damage has already been taken. The row against
 * horrified enemies spares bosses and deals one point more than the enemy has left: 41 to one with
 * 40 hp.
 */
const EVERY_HIT: Row<ShotHit>[] = [
  has(P.SOLID_DAMAGE_BY_BULLET, solidHit),
  chance(P.SLOW_DOWN_BY_BULLET_DAMAGE, slow),
  chance(P.DAMAGE_TRIGGER_PREPARE_SIGN, leaveSign(EffectType.PREPARE_SIGN)),
  when<ShotHit>(
    wears(EffectType.CURSE_SIGN),
    chance(P.CURSE_PROGRESS_ADD_BY_BULLET, ({ enemy }) =>
      enemy.getEffectCtr(EffectType.CURSE_SIGN)?.addProgress(CURSE_PROGRESS),
    ),
  ),
  when(
    (hit) => hit.bullet.getSkillType() === SkillType.Main && isKilled(hit),
    chance(P.HEAL_ALL_MINION_BY_WEAPON_KILL, ({ player }) =>
      world().healAllMinions(MINION_HEAL_SHARE * stats().getMaxHp(player), false),
    ),
  ),
  when(
    isMelee,
    chance(P.MELEE_ATTACK_EXPLODE, explode),
    chance(P.MELEE_ATTACK_BURN, burn),
    chance(P.MELEE_ATTACK_POISON, poison),
    chance(P.MELEE_ATTACK_BLEED, bleed),
    chance(P.MELEE_ATTACK_FREEZE, freeze),
    chance(P.MELEE_ATTACK_THUNDER, thunder),
    chance(P.MELEE_ATTACK_DARKNESS, shadowStrike),
    chance(P.MELEE_ATTACK_STUN, stun),
    chance(P.CREATE_PREPARE_SIGN_BY_MELEE_BULLET, leaveSign(EffectType.PREPARE_SIGN)),
    chance(P.POISON_SIGN_BY_MELEE_DAMAGE, leaveSign(EffectType.POISON_SIGN)),
    chance(P.SLOW_DOWN_BY_MELEE_BULLET, slow),
    chance(P.WIND_ATTACK_BY_MELEE_ATTACK, at(placeOf, windAttack)),
    has(P.CREATE_MONEY_BY_MELEE_ATTACK, maybeDropCoins),
    chance(P.LIGHTING_CHAIN_BY_MELEE_DAMAGE, chainLightning),
    when(
      ({ enemy }) => !enemy.isBoss() && enemy.isHorrored(),
      chance(P.KILL_BY_MELEE_BULLET_WHEN_HORROR, ({ bullet, enemy }) =>
        extraDamage(bullet, enemy, enemy.getCurHp() + 1, HitType.DAMAGE_NORMAL),
      ),
    ),
    when(
      isKilled,
      chance(P.WIND_ATTACK_BY_MELEE_KILL, at(nearestEnemyPlaceEvenIfDead, windAttack)),
      chance(P.SWIFT_CAST_BY_MELEE_KILL, swiftCast),
      chance(P.CREATE_HOLY_BO_BY_MELEE_KILL, holyWave),
      has(P.HEAL_BY_MELEE_KILL_BASE_ON_ATTACK, ({ player }, share) => {
        // At least one point is healed, however small the share: 0.5 of an attack of 30 heals 15,
        // while 0.01 of it would be 0.3 and is raised to 1.
        if (roll(MELEE_KILL_HEAL_CHANCE)) heal(player, Math.max(1, share * stats().getAttackDamage(player)))
      }),
    ),
  ),
  when(
    isRanged,
    chance(P.CURSE_SIGN_BY_RANGE_BULLET, leaveSign(EffectType.CURSE_SIGN)),
    chance(P.THUNDER_SIGN_BY_RANGED_DAMAGE, leaveSign(EffectType.THUNDER_SIGN)),
  ),
]

/** Blasts, strikes and the like have no range and set none of these off. */
export function runFirstHitEffects(hit: ShotHit): void {
  // Only the first-hit rows are held back by this check.
  if (hit.bullet.getSkillRange() !== SkillRange.NONE) runRows(FIRST_HIT, hit)
}

/**
 * Asks for no range up front: the melee and ranged groups test it themselves, and the rows above
 * them also count for projectiles without one.
 */
export function runHitEffects(hit: ShotHit): void {
  runRows(EVERY_HIT, hit)
}

/** Whether the build spares the projectile's hit limit this once. */
export function isFreeHit({ player, enemy }: ShotHit, hitType: HitType): boolean {
  // This and the critical case are both worked out before the return, so a critical hit makes its
  // roll even if the burning enemy has already made the hit free.
  const burning = holds(player, P.BURN_NOT_REDUCE_DAMAGE_COUNT) && enemy.isBurned()
  const critical = hitType === HitType.DAMAGE_CRIT && rollBelow(valueOf(player, P.CRIT_NOT_REDUCE_DAMAGE_COUNT))
  // Luck is tried last, and only if neither of the others has spared the hit.
  return burning || critical || winsByLuck(player, P.PIERCE_BY_LUCK)
}

/** Where the enemy is by then; where it was hit, if it has died meanwhile. */
function dropStarLater({ player, enemy }: ShotHit): void {
  // Remembered at the time of the hit: if the serial differs later, the object no longer stands
  // for the enemy that was hit, and its position must not be used.
  const { serial } = enemy.lease
  const hitAt = enemy.node.worldPosition
  after(STAR_DELAY, () => {
    world().shots.createStarDrop(player, enemy.lease.serial === serial ? enemy.node.worldPosition : hitAt)
  })
}

/**
 * `coins` is the value of the property, and so the amount of a drop, not its chance.
 */
function maybeDropCoins({ player, enemy }: ShotHit, coins: number): void {
  const chara = world().getCharaController(player)
  // The cooldown is checked before the roll, so hits during it do not roll at all.
  if (!chara || chara.getGoldenSwordCreateMoneyCd() > 0 || !roll(MELEE_COIN_CHANCE)) return
  world().createExtraMoney(player, coins, enemy.node.worldPosition)
  // Only a drop starts the cooldown; after a failed roll the very next hit may try again.
  chara.setGoldenSwordCreateMoneyCd(MELEE_COIN_COOLDOWN)
}
