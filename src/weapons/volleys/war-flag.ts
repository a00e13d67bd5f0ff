/*
 * Heals the minions when the flag is cast, before any hit, then fires a ring of projectiles
 * centred on the character. Whether enemies get marked is settled once per cast, and the same
 * answer picks the look and adds the hit callback.
 */
import { EffectType, HitSound, PropertyType as P, SkillName } from '@/data/vocab'
import { charaPosition, holds, world, worthOf } from '@/effects'
import { onLiving, shakeOnFirstHit } from '../dispatch/hit-callbacks'
import { type Cast, fire, RING, type VolleyTable } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.WAR_FLAG]: warFlag }

/** A flag whirled around the character, which rallies the minions. */
function warFlag(cast: Cast): void {
  const { player } = cast
  const minionHeal = Math.floor(worthOf(player, P.SKILL_131_HEAL_MINION_DEFENCE))
  // The worth was rounded down, so anything below 1 heals nothing.
  if (minionHeal > 0) world().healAllMinions(minionHeal, false)
  const marks = holds(player, P.SKILL_131_MINION_MARK)

  fire(cast, {
    resourceName: marks ? 'BulletWarFlagObj2' : 'BulletWarFlagObj',
    createNode: 'Bullet3Node',
    soundName: 'attack_flag_spear',
    hitSound: HitSound.BLADE,
    ...RING,
    createWorldPos: charaPosition(player),
    afterInitCallback(bullet) {
      shakeOnFirstHit(bullet)
      if (marks) bullet.setHitCallback(onLiving((_, enemy) => enemy.showSign(EffectType.MINION_SIGN, player)))
    },
  })
}
