/*
 * Throws grenades that share one filling, picked at random among those the player's upgrades
 * allow. The entry picked supplies both the resource and the explosion type.
 */
import { PropertyType as P, SkillName } from '@/data/vocab'
import { doubledBy, holds, pickOne } from '@/effects'
import { type Cast, fire, type VolleyTable, wavesOf } from '../dispatch/requests'
import { ExplodeType } from '../projectiles/thrown/grenade'

export const volleys: VolleyTable = { [SkillName.GRENADE]: grenade }

const PLAIN = { key: 'BulletGrenadeObj', type: ExplodeType.BLAST } as const
/**
 * Key and type sit in one entry so that the look cannot drift from the explosion; a new filling
 * needs all three fields.
 */
const FILLINGS = [
  { key: 'BulletGrenadeObj2', type: ExplodeType.ICE, needs: P.SKILL_701_CHANGE_TO_ICE_EXPLODE },
  { key: 'BulletGrenadeObj3', type: ExplodeType.POISON, needs: P.SKILL_701_CHANGE_TO_POISON_EXPLODE },
  { key: 'BulletGrenadeObj4', type: ExplodeType.BLOOD, needs: P.SKILL_701_CHANGE_TO_BLOOD_EXPLODE },
] as const

/** Lobbed grenades, all of one of the fillings that the player has. */
function grenade(cast: Cast): void {
  const { player } = cast
  // With no upgrade the filtered list is empty and the plain grenade steps in. Picking before
  // `fire` keeps one filling for all waves.
  const { key, type } = pickOne(FILLINGS.filter(({ needs }) => holds(player, needs))) ?? PLAIN

  fire(cast, {
    resourceName: key,
    createNode: 'Bullet2Node',
    soundName: 'throw_all',
    waveNum: wavesOf(cast) * doubledBy(player, P.SKILL_701_DOUBLE_WAVE_DOUBLE_CD),
    accuracyOffset: 15,
    afterInitCallback(bullet) {
      // Applies to the plain grenade as well as the filled ones.
      bullet.multiBulletDamage(0.5)
      bullet.setExplodeType(type)
    },
  })
}
