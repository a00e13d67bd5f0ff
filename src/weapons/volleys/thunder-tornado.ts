/*
 * Fires whirlwinds of thunder damage with separate callbacks for ordinary and critical hits. The
 * burn chance is read once, for the look and the rolls, but its outcome is drawn anew on each hit.
 * Kills heal the player.
 */
import { HitType, PropertyType as P, SkillName } from '@/data/vocab'
import { callThunder, gainOf, heal, raisedBy, rollIfAny, valueOf, wins } from '@/effects'
import { type Cast, fire, type VolleyTable } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.THUNDER_TORNADO]: thunderTornado }

const thunderSoon = callThunder(0.2)

/** Slow whirlwinds that hit again and again. */
function thunderTornado(cast: Cast): void {
  const { player } = cast
  const burnChance = valueOf(player, P.SKILL_203_BURN)

  fire(cast, {
    resourceName: burnChance > 0 ? 'BulletThunderTornadoObj2' : 'BulletThunderTornadoObj',
    soundName: 'magic_cast_tornado',
    afterInitCallback(bullet) {
      bullet.setHitType(HitType.DAMAGE_THUNDER)
      // The speed bonus is applied here at set-up, before any wall is touched.
      bullet.multiMoveSpeed(raisedBy(player, P.SKILL_203_SPEED_UP_BOUNCE_WALL))
      bullet.setHitCallback((_, enemy) => {
        if (enemy.isKilled()) heal(player, gainOf(player, P.SKILL_203_HEAL))
        if (!enemy.isDead() && rollIfAny(burnChance)) enemy.burned(player)
      })
      bullet.setCritCallback((_, enemy) => {
        // Rolled for each critical hit on a living enemy, so one whirlwind can call thunder
        // several times.
        if (!enemy.isDead() && wins(player, P.SKILL_203_CRIT_THUNDER)) thunderSoon({ player, enemy })
      })
    },
  })
}
