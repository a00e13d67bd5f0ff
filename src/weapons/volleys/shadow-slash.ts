/*
 * Fires a shadow crescent that, with the right property, returns from where it ended. The return
 * is a fresh cast of the same skill carrying the end point, so one function serves both ways and
 * tells them apart by whether it was given a place.
 */
import { HitType, PropertyType as P, SkillName } from '@/data/vocab'
import { charaPosition, hasten, holds, wins, world } from '@/effects'
import { type Cast, fire, placeArgument, roundIf, type VolleyTable } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.SHADOW_SLASH]: shadowSlash }

/**
 * Built once when the module loads; the player is passed at each call, so all players can share
 * it.
 */
const hastenSlash = hasten(SkillName.SHADOW_SLASH)

/** A flying crescent of shadow. Cast with a place, it is the weaker one that comes back from there. */
function shadowSlash(cast: Cast): void {
  const { player, skill, level } = cast
  // A returning cast is cut to one wave and one split, because each crescent that ends sends its
  // own. Its direction is the character's position minus this place: from (60, 0) to a character
  // at (10, 0) it is (-50, 0).
  const origin = placeArgument(cast)

  fire(cast, {
    resourceName: 'BulletShadowSlashObj',
    createNode: 'Bullet3Node',
    soundName: 'attack_shadow_slash',
    aimType: roundIf(holds(player, P.SKILL_1401_AROUND)),
    ...(origin && {
      waveNum: 1,
      splitNum: 1,
      createWorldPos: origin,
      createDirection: charaPosition(player)?.subtract(origin),
    }),
    afterInitCallback(bullet) {
      bullet.setHitType(HitType.DAMAGE_SHADOW)
      // The else matters: a returning crescent gets half damage and no dead callback, so it cannot
      // send another and the exchange ends after one return.
      if (origin) bullet.multiBulletDamage(0.5)
      else if (holds(player, P.SKILL_1401_BACK))
        bullet.setDeadCallback((end) => world().createBullet(player, skill.getSkillId(), level, end))
      bullet.setHitCallback((_, enemy) => {
        if (enemy.isDead()) return
        if (wins(player, P.SKILL_1401_SHADOW_ATTACK)) enemy.triggerShadowAttack(player)
        if (wins(player, P.SKILL_1401_HORROR)) enemy.horrored(player)
      })
      bullet.setLethalCallback(() => {
        if (wins(player, P.SKILL_1401_CD_REDUCE_BY_LETHAL)) hastenSlash({ player })
      })
    },
  })
}
