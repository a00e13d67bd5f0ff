/*
 * Turns the contact of a projectile with an enemy into damage, knock-back and follow-up effects. A
 * shot record is filled from the bullet, then luck, general bonuses and the bonus of the weapon
 * change its value and type. The rounded result goes to the enemy, whose own multipliers still
 * apply after that. The follow-up rows run last and read the type that luck gave the shot, so they
 * can tell critical, lethal and ordinary shots apart.
 */
import { EffectType, HitType, PropertyType as P, SkillName, SkillRange } from '@/data/vocab'
import {
  applyRows,
  burn,
  chance,
  freeze,
  gives,
  has,
  isBleeding,
  isBurning,
  isPoisoned,
  isSigned,
  isStunned,
  nonZero,
  poison,
  type Row,
  runRows,
  setOffSign,
  stats,
  strike,
  stunForGood,
  when,
  wins,
  world,
} from '@/effects'
import type { BulletController } from '@/weapons/core/bullet-controller'
import type { EnemyController } from '../actor/enemy-controller'
import { bonus, raise } from '../damage/multipliers'
import { type Blow, countMissedCrit, makeCritical, makeLethal, roundOff } from './blow'

interface Shot extends Blow {
  readonly bullet: BulletController
}

/**
 * Seconds of flight after which the bonus stops growing: 1.5 seconds earn half of it, and 3 or
 * more the whole.
 */
const FLIGHT_FOR_FULL_BONUS = 3
/** How far behind an enemy a projectile without sideways motion must be to count as coming from behind. */
const BEHIND = 10
/**
 * Share of a lethal shot's value that strikes back at the player: a shot worth 500 costs 5.
 */
const LETHAL_BACKLASH = 0.01

/**
 * Asks the bullet for its type, not the shot, because makeCritical has already replaced the shot's
 * type when this runs.
 */
const thunderCrit = when<Shot>(
  ({ bullet }) => bullet.getHitType() === HitType.DAMAGE_THUNDER,
  bonus(P.DAMAGE_MULTI_IF_THUNDER_DAMAGE_CRIT),
)

const bonuses: readonly Row<Shot>[] = [
  nonZero(P.DAMAGE_MULTI_BY_ATTACK_ONLY_ENEMY, (shot, each) => {
    const { enemy, player } = shot
    // The bonus grows with the count of recent attacks and applies just while the player stays on
    // the same enemy.
    if (stats().getRecentAttackEnemyUid(player) === enemy._uid)
      raise(shot, each * stats().getRecentAttackEnemyCount(player))
  }),
  has(P.DAMAGE_MULTI_BY_RANGE_BULLET_LIFE_TIME, (shot, full) => {
    const { bullet, player } = shot
    if (stats().isRangeSkill(player, bullet.getSkillRange()))
      raise(shot, full * Math.min(1, bullet.getLifedTime() / FLIGHT_FOR_FULL_BONUS))
  }),
]

/**
 * Weapons without an entry get no bonus. The dagger's counter is read before it goes up, so the
 * first hit on an enemy earns nothing, the second one share and the third two.
 */
const bonusByWeapon: Partial<Record<number, Row<Shot>>> = {
  [SkillName.RECYCLE_DAGGER]: has(P.SKILL_106_MORE_SAME_DAMAGE, (shot, each) =>
    raise(shot, each * shot.enemy.life.recycleDaggerHits++),
  ),
  [SkillName.TIME_BLADE]: when(
    (shot) => isBurning(shot) && isPoisoned(shot),
    bonus(P.SKILL_129_DAMAGE_MULTI_BY_BURN_POISON),
  ),
  [SkillName.WRENCH]: when(isStunned, bonus(P.SKILL_134_STUN_DAMAGE)),
  [SkillName.MACE]: has(P.SKILL_135_SIGN_DAMAGE, (shot, each) => raise(shot, each * shot.enemy.getSigningNum())),
  [SkillName.HELL_AXE]: gives(P.SKILL_137_LOW_HP_DAMAGE, raise),
  [SkillName.SHADOW_FLASH]: when(isSigned, bonus(P.SHADOW_FLASH_SIGN_DAMAGE_MULTI)),
}

/**
 * The value seen here is the one before the enemy's own multipliers, which change a separate hit.
 * Rows run even if the shot has killed the enemy, so a row that needs a living target must check
 * that itself.
 */
const afterShot: readonly Row<Shot>[] = [
  when(
    ({ type }) => type === HitType.DAMAGE_CRIT,
    ({ enemy, player }) => enemy.crited(player),
  ),
  when(
    ({ type }) => type === HitType.DAMAGE_LETHAL,
    has(P.LETHAL_RATE_DOUBLE_BUT_SELF_DAMAGED, ({ player, value }) =>
      stats().unsourcedDamage(player, LETHAL_BACKLASH * value),
    ),
    has(P.EXTRA_LETHAL_RATE_ADD_FOREVER_WHEN_NOT_LETHAL, ({ player }) => stats().resetUnLethalCount(player)),
  ),
  when(
    ({ type }) => type !== HitType.DAMAGE_CRIT && type !== HitType.DAMAGE_LETHAL,
    countMissedCrit,
    has(P.EXTRA_LETHAL_RATE_ADD_FOREVER_WHEN_NOT_LETHAL, ({ player }) => stats().addUnLethalCount(player)),
  ),
  when(
    isBleeding,
    has(P.EXTRA_BLEED_DAMAGE_WHEN_HIT_BLEED, ({ enemy }) => enemy.dealBleeded()),
  ),
  // A projectile only says whether it carries a status; strength and length come from the player.
  when<Shot>(({ bullet }) => bullet.getFreezeTime() > 0, freeze),
  when<Shot>(({ bullet }) => Math.round(bullet.getBurnDamage()) > 0 && bullet.getBurnTime() > 0, burn),
  when<Shot>(({ bullet }) => Math.round(bullet.getPoisonDamage()) > 0 && bullet.getPoisonTime() > 0, poison),
  chance(P.STUN_FOREVER_BY_DAMAGED, stunForGood),
  nonZero(P.DAMAGE_RATE_BY_ATTACK_BEHIND, (shot, count) => {
    // The property's value is passed on as the strength of an additional strike, so the shot
    // itself stays unchanged.
    if (comesFromBehind(shot)) strike(shot, count)
  }),
  when<Shot>(({ bullet }) => bullet.getSkillRange() !== SkillRange.NONE, setOffSign(EffectType.PREPARE_SIGN)),
]

/**
 * The enemy may be touched by the same bullet frame after frame, so most of the work is behind the
 * checks at the top. From there the order is fixed: the value must be final before deal, and the
 * follow-up rows need the damage to have been dealt.
 */
export function hitByBullet(enemy: EnemyController, bullet: BulletController): void {
  if (enemy._isDead || enemy._hp <= 0 || !bullet.covers(enemy)) return
  // The map admits a bullet again only after its cooldown, so two contacts in quick succession
  // make one hit. A bullet without damage is asked for admission too, but goes no further.
  if (!enemy._bulletDamagedMap.admit(bullet.getId(), bullet.getDamageCooldown()) || bullet.isNoDamageBullet()) return
  const player = bullet.getFromCharaIndex()
  // Value and type are taken from the bullet once; later changes stay in the shot and do not carry
  // over to the next enemy it meets.
  const shot: Shot = { enemy, player, bullet, value: bullet.getDamage(), type: bullet.getHitType() }
  tryLuck(shot)
  applyRows(bonuses, shot)
  bonusByWeapon[bullet.getSkillId()]?.(shot)
  roundOff(shot)
  deal(shot)
  bullet.onEnemyHit(enemy, shot.type)
  enemy.addBackPowerForce(player, world().getCharaNode(player), bullet.getBackPower())
  runRows(afterShot, shot)
}

/** A critical shot that turns lethal takes the lethal factor instead of its own. */
function tryLuck(shot: Shot): void {
  const { enemy, player, bullet } = shot
  // Lethal is tried first and ends the search, so a shot that would be both is lethal: 10 with
  // factors of 2 and 5 becomes 50, not 20 or 100.
  if (enemy.isLethal(player, bullet)) return makeLethal(shot, enemy._lethalDamageRate)
  if (!enemy.isCrit(player, bullet)) return
  if (wins(player, P.CRIT_CHANGE_TO_LETHAL)) return makeLethal(shot, enemy._lethalDamageRate)
  makeCritical(shot)
  thunderCrit(shot)
}

function deal({ enemy, player, bullet, value, type }: Shot): void {
  const sound = bullet.getHitSound()
  const detailType = bullet.getDamageDetailType()
  const detailId = bullet.getDamageDetailId()
  // Shadow shots take their own way into the enemy. A shadow shot that became critical or lethal
  // has lost that type by now and takes the ordinary way.
  if (type === HitType.DAMAGE_SHADOW) enemy.darknessDamaged(player, value, true, sound, detailType, detailId)
  else enemy.damaged(player, value, true, type, sound, detailType, detailId)
}

/**
 * A sideways shot comes from behind if it flies the way the enemy faces. Without sideways motion
 * position decides: an enemy at 100 facing right is hit from behind by a bullet at 80, but not by
 * one at 95.
 */
function comesFromBehind({ enemy, bullet }: Shot): boolean {
  const facing = enemy.isReversed() ? -1 : 1
  const sideways = bullet.getMoveDirection().x
  return sideways === 0 ? (enemy.node.worldX - bullet.node.worldX) * facing > BEHIND : sideways * facing > 0
}
