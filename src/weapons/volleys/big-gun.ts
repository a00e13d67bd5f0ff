/*
 * Fires either the normal spread or, when the cast carries a place, a ring around that place. A
 * kill asks the world for a new bullet of the same skill and level at the hit position, which is
 * how the ring comes about. Both forms get the same hit callback.
 */
import { CreateBulletAimType } from '@/battle/world/create-params'
import { HitType, PropertyType as P, SkillName } from '@/data/vocab'
import { holds, valueOf, world } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { costumeFrame } from '@/pictures'
import type { BulletController } from '../core/bullet-controller'
import { extraDamage } from '../dispatch/hit-callbacks'
import { type Cast, fire, placeArgument, type VolleyTable } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.BIG_GUN]: bigGun }

/** A tight spread that knocks back. Cast with a place, it is the ring of pellets that bursts from a kill. */
function bigGun(cast: Cast): void {
  const { player, skill, level } = cast
  const origin = placeArgument(cast)
  // Without a place this is empty and its spread below changes nothing. With one, it comes last
  // and so overrides the aim and the counts.
  const ring = origin && {
    createWorldPos: origin,
    aimType: CreateBulletAimType.Round,
    waveNum: 1,
    splitNum: valueOf(player, P.SKILL_103_CREATE_SMALL_BULLET_WHEN_KILL),
  }

  const resourceName = holds(player, P.SKILL_103_TRIGGER_BLEED) ? 'BulletBulletObj5_1' : 'BulletBulletObj_1'
  const slug = costumeFrame(resourceName, skill.getSkillId())
  fire(cast, {
    resourceName,
    soundName: 'shoot_gun',
    splitAngle: holds(player, P.SKILL_103_ANGLE_LESS) ? 3 : 8,
    ...ring,
    afterInitCallback(bullet) {
      bullet._picture.wear(slug)
      bullet.setHitCallback((position, enemy) => {
        // Comes before the kill check, so that a kill by the extra damage can open a ring too.
        if (!enemy.isDead()) wound(player, bullet, enemy)
        if (enemy.isKilled() && holds(player, P.SKILL_103_CREATE_SMALL_BULLET_WHEN_KILL)) {
          world().createBullet(player, skill.getSkillId(), level, position)
        }
      })
    },
  })
}

function wound(player: number, bullet: BulletController, enemy: EnemyController): void {
  if (holds(player, P.SKILL_103_TRIGGER_BLEED) && enemy.isBleeded()) enemy.dealBleeded()
  const hpShare = valueOf(player, P.SKILL_103_EXTRA_HP_DAMAGE)
  // The hp is read after the bleeding has been dealt. A share of 0.05 at 200 current hp adds 10;
  // bosses are exempt.
  if (hpShare > 0 && !enemy.isBoss()) extraDamage(bullet, enemy, hpShare * enemy.getCurHp(), HitType.DAMAGE_NORMAL)
}
