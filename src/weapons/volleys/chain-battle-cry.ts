/*
 * Fires at once and settles the gamble a moment later. The outcome lengthens one streak and clears
 * the other, so at most one of them grows at a time. The next cast reads them back: failures raise
 * its chance of success, successes its damage.
 */
import { HitType, PropertyType as P, SkillName } from '@/data/vocab'
import { after, gainOf, heal, holds, popUp, roll, stats, valueOf } from '@/effects'
import { createBackPowerBo, createExplodeBullet } from '../creators'
import { onLiving } from '../dispatch/hit-callbacks'
import { type Cast, fire, type VolleyTable, variant } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.CHAIN_BATTLE_CRY]: chainBattleCry }

/** The cooldown that a success cuts starts only after the cast. */
const GAMBLE_DELAY = 0.1

/** A shout that may be ready again almost at once. Upgrades count the successes and the failures in a row. */
function chainBattleCry(cast: Cast): void {
  const { player, skill } = cast
  heal(player, gainOf(player, P.CHAIN_BATTLE_CRY_HEAL))
  // The chance is fixed here, before the delay; only the roll waits. Three failures at a gain of
  // 0.05 add 0.15.
  const successChance = skill.getCustomParam(0) + streakBonus(player, P.CHAIN_BATTLE_CRY_FAIL)
  after(GAMBLE_DELAY, () => (roll(successChance) ? succeed(cast) : fail(cast)))
  popUp(player, HitType.TEXT_TAP)
  const explodes = holds(player, P.CHAIN_BATTLE_CRY_EXPLODE)

  fire(cast, {
    resourceName: variant(
      'BulletChainBattleCryObj',
      [explodes, 'BulletChainBattleCryObj2'],
      [holds(player, P.CHAIN_BATTLE_CRY_HEAL), 'BulletChainBattleCryObj3'],
    ),
    soundName: 'magic_cast_hadouken',
    accuracyOffset: 10,
    afterInitCallback(bullet) {
      // Four successes at a gain of 0.1 make the damage 1.4 times as high.
      bullet.multiBulletDamage(1 + streakBonus(player, P.CHAIN_BATTLE_CRY_SUCCESS))
      if (explodes) bullet.setFirstHitCallback(onLiving((position) => createExplodeBullet(player, position)))
    },
  })
}

function succeed({ player, skill }: Cast): void {
  stats().reduceSpecificSkillCd(player, SkillName.CHAIN_BATTLE_CRY, skill.getCustomParam(1))
  extendStreak(player, P.CHAIN_BATTLE_CRY_SUCCESS)
  stats().resetCountInOneDay(player, P.CHAIN_BATTLE_CRY_FAIL)
}

function fail({ player }: Cast): void {
  const waves = valueOf(player, P.CHAIN_BATTLE_CRY_BACK_POWER_BO)
  // Without the upgrade's value a failure sends out no wave.
  if (waves > 0) createBackPowerBo(player, null, waves)
  stats().resetCountInOneDay(player, P.CHAIN_BATTLE_CRY_SUCCESS)
  extendStreak(player, P.CHAIN_BATTLE_CRY_FAIL)
}

function extendStreak(player: number, streak: P): void {
  // A streak counts only while its upgrade is held, so earlier casts do not pay out once it is
  // gained.
  if (holds(player, streak)) stats().addCountInOneDay(player, streak)
}

function streakBonus(player: number, streak: P): number {
  return gainOf(player, streak) * stats().getCountInOneDay(player, streak)
}
