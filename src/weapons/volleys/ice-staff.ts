/*
 * Fires frost beams in one of three patterns. A cast first makes its ice balls, then lets pattern
 * choose waves, splits and aim, and hands each beam to the shared upgrade function.
 */
import { CreateBulletAimType } from '@/battle/world/create-params'
import { PropertyType as P, SkillName } from '@/data/vocab'
import { holds, valueOf } from '@/effects'
import { createIceBall } from '../creators'
import { type Cast, fire, numberArgument, splitsOf, type VolleyTable, wavesOf } from '../dispatch/requests'
import { upgradeIceStaff } from '../projectiles/beams/upgrades'

export const volleys: VolleyTable = { [SkillName.ICE_STAFF]: iceStaff }

/** A frost beam that may slow. Cast with a count, it is that many beams, one after the other, all round. */
function iceStaff(cast: Cast): void {
  const { player } = cast
  const balls = valueOf(player, P.SKILL_141_ICE_BALL)
  if (balls > 0) createIceBall(player, balls)

  fire(cast, {
    resourceName: 'BulletIceStaffObj',
    createNode: 'Bullet4Node',
    soundName: 'shoot_ice_lazer',
    createForwardDistance: 80,
    ...pattern(cast),
    afterInitCallback: upgradeIceStaff,
  })
}

function pattern(cast: Cast) {
  const waves = wavesOf(cast)
  const splits = splitsOf(cast)
  const sweep = numberArgument(cast)
  // A count in the cast overrides the player's own waves and splits: 6 gives six waves of one beam
  // each. This is also the one pattern that switches off canTriggerAttackEffect.
  if (sweep > 0)
    return { waveNum: sweep, splitNum: 1, aimType: CreateBulletAimType.Rotate, canTriggerAttackEffect: false }
  // Splits are turned into further waves. With 2 waves and 3 splits this gives 2 + 3 - 1 = 4 waves
  // of a single beam.
  if (holds(cast.player, P.SKILL_141_CHANGE_TO_WAVE)) return { waveNum: waves + splits - 1, splitNum: 1 }
  return { waveNum: waves, splitNum: splits }
}
