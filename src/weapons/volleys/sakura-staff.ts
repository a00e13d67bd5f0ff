/*
 * Fires a ring of petals built around slowed enemies: some parts of the cast slow, and the hit
 * callback rewards hitting what is slowed. A kill can cast the skill again at the place of the
 * hit, and that second cast runs through the same function, so its petals can bloom in turn. The
 * optional hp price is paid before firing and buys double damage.
 */
import { CreateBulletAimType } from '@/battle/world/create-params'
import { PropertyType as P, SkillName } from '@/data/vocab'
import { holds, pick, stats, valueOf, wins, world } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { onLiving } from '../dispatch/hit-callbacks'
import { type Cast, fire, isNthCast, placeArgument, type VolleyTable, variant } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.SAKURA_STAFF]: sakuraStaff }

/** A ring of petals; every few casts slow random enemies. Cast with a place, it is the ring that blooms from a kill. */
function sakuraStaff(cast: Cast): void {
  const { player, skill, level } = cast
  const poisons = holds(player, P.SKILL_133_POISON)
  const hpPrice = valueOf(player, P.SKILL_133_DAMAGE_DOUBLE)
  if (hpPrice > 0) stats().unsourcedDamage(player, hpPrice)
  const slows = wins(player, P.SKILL_133_SLOW)
  // Shared by the random slow and the first-hit slow, so the poison upgrade applies to both.
  const lull = (enemy: EnemyController) => {
    enemy.slowDown(player)
    if (poisons) enemy.poisoned(player)
  }
  // The first custom parameter sets how many casts make a round, the second how many enemies are
  // picked.
  if (isNthCast(player, P.WEAPON_SAKURA_ATTACK_COUNT, skill.getCustomParam(0))) pick(skill.getCustomParam(1), lull)
  // Present when the cast was given a place; the ring is then centred there and held to a single
  // wave.
  const origin = placeArgument(cast)

  fire(cast, {
    resourceName: variant(
      'BulletSakuraObj',
      [slows, 'BulletSakuraObj3'],
      [poisons, 'BulletSakuraObj4'],
      [hpPrice > 0, 'BulletSakuraObj2'],
    ),
    createNode: 'Bullet3Node',
    soundName: 'magic_cast_sakura',
    aimType: CreateBulletAimType.Round,
    ...(origin && { createWorldPos: origin, waveNum: 1 }),
    afterInitCallback(bullet) {
      if (hpPrice > 0) bullet.multiBulletDamage(2)
      if (slows) bullet.setFirstHitCallback(onLiving((_, enemy) => lull(enemy)))
      bullet.setHitCallback((position, enemy) => {
        // Both rewards below need a slowed enemy, the bloom included.
        if (!enemy.isSlowed()) return
        if (!enemy.isDead() && wins(player, P.SKILL_133_PIECE)) bullet.addExtraDamageCount(1)
        // Passes on the level of this cast, so the new ring is as strong in level as the one that
        // killed.
        if (enemy.isKilled() && wins(player, P.SKILL_133_KILL_ATTACK))
          world().createBullet(player, skill.getSkillId(), level, position)
      })
    },
  })
}
