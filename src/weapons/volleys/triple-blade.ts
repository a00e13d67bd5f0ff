/*
 * Fires one step of a three-part combo and keeps no count of its own; the step arrives with the
 * cast. Whether the slash is a finisher decides its look, its reach and its damage together, so a
 * lucky early finisher matches a real third step in all of them.
 */
import { HitSound, PropertyType as P, SkillName } from '@/data/vocab'
import { after, holds, wins } from '@/effects'
import { createHolyBo } from '../creators'
import { onLiving, shakeOnFirstHit } from '../dispatch/hit-callbacks'
import { type Cast, fire, numberArgument, type VolleyTable } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.TRIPLE_BLADE]: tripleBlade }

const FINISHER = 3

/** Slash, slash, heavy slash. The skill controller passes the step; other casts begin the combo. */
function tripleBlade(cast: Cast): void {
  const { player, skill } = cast
  const step = numberArgument(cast)
  // A real third step skips the roll, as the result is already certain.
  const finishes = step === FINISHER || wins(player, P.SKILL_104_ALL_3)
  // Narrows the step to 1, 2 or 3, since it becomes the ending of the resource name; a missing or
  // odd number is shown as the first slash.
  const shownStep = finishes ? FINISHER : step === 2 ? 2 : 1
  const burns = holds(player, P.SKILL_104_BURN)

  fire(cast, {
    resourceName: `${burns ? 'BulletTripleBladeObj2' : 'BulletTripleBladeObj'}_${shownStep}`,
    soundName: 'attack_blade_heavy',
    hitSound: HitSound.BLADE,
    createForwardDistance: finishes ? 136 : 124,
    afterInitCallback(bullet) {
      if (finishes) {
        // The first custom parameter is the finisher's damage factor, and other steps keep their
        // damage unchanged.
        bullet.multiBulletDamage(skill.getCustomParam(0))
        if (holds(player, P.SKILL_104_HOLY_BO)) after(0.1, () => createHolyBo(player))
      }
      shakeOnFirstHit(bullet)
      if (burns) bullet.setHitCallback(onLiving((_, enemy) => enemy.burned(player)))
    },
  })
}
