/*
 * Throws balls with bleeding damage and feeds on bleeding that is already there. The split count
 * is settled first because it serves twice, as the number of balls and as the shield gained. The
 * hit callback looks at old bleeding before it adds new.
 */
import { HitType, PropertyType as P, SkillName } from '@/data/vocab'
import { holds, stats, worthOf } from '@/effects'
import { type Cast, fire, splitsOf, type VolleyTable, variant } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.SPIKE_BALL]: spikeBall }

/** Spiked balls that make everything bleed. */
function spikeBall(cast: Cast): void {
  const { player } = cast
  const splits = splitsOf(cast) + worthOf(player, P.SKILL_216_SPLIT_ADD_BY_BLEED_DAMAGE)
  // Given once per cast: 3 splits and a worth of 2 make 5 balls and 5 shield.
  if (splits > 0 && holds(player, P.SKILL_216_GET_SHIELD)) stats().gainShield(player, splits)
  const poisons = holds(player, P.SKILL_216_POISON)
  const stuns = holds(player, P.SKILL_216_STUN_BY_BLEED)
  const rollsOn = holds(player, P.SKILL_216_DAMAGE_COUNT_ADD_BY_KILL_BLEED)

  fire(cast, {
    resourceName: variant(
      'BulletSpikeBallObj',
      [poisons, 'BulletSpikeBallObj4'],
      [stuns, 'BulletSpikeBallObj3'],
      [rollsOn, 'BulletSpikeBallObj2'],
    ),
    createNode: 'Bullet3Node',
    soundName: 'throw_all',
    splitNum: splits,
    afterInitCallback(bullet) {
      bullet.setHitType(HitType.DAMAGE_BLEED)
      bullet.setHitCallback((_, enemy) => {
        // Kept above the dead check, since it is meant for kills; a bleeding victim lets this ball
        // deal damage one more time.
        if (rollsOn && enemy.isKilled() && enemy.isBleeded()) bullet.addExtraDamageCount(1)
        if (enemy.isDead()) return
        // Tested before the bleeding below is added, so that bleeding cannot trigger the stun of
        // the same hit.
        if (stuns && enemy.isBleeded()) enemy.stunned(player)
        enemy.bleeded(player)
        if (poisons) enemy.poisoned(player)
      })
    },
  })
}
