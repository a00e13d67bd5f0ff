// Rules that projectile classes of several families have in common.
import { Utils } from '@/core/utils'
import { attackShare, stats } from '@/effects'
import { Vec2 } from '@/engine'
import type { BulletController } from './bullet-controller'

/** Marks on the ground appear once a blast has covered the place. */
export const AFTERMATH_DELAY = 0.15
const SHORTEST_REHIT = 0.01

/** Hits the same enemy again sooner by this share: by the owner's cooldown reduction, unless another is given. */
export function shortenRehit(bullet: BulletController, share = stats().calCdEffect(bullet._fromCharaIndex)): void {
  bullet._damageCooldown = Math.max(SHORTEST_REHIT, bullet._damageCooldown * (1 - share))
}

/** For damage that rests on something other than the attack: the record's rate times `base`, through the formula. */
export function damageFrom(bullet: BulletController, base: number): number {
  return stats().calculateDamage(bullet._fromCharaIndex, bullet._damageRate * base)
}

export function damageFromDefence(bullet: BulletController): number {
  return damageFrom(bullet, stats().getDefence(bullet._fromCharaIndex))
}

/** Two rolls, x first. */
export function randomDirection(): Vec2 {
  return new Vec2(Utils.randomWithRange(-1, 1), Utils.randomWithRange(-1, 1)).normalize()
}

/** A point up to `reach` from `place` along each axis. Two rolls, x first. */
export function scattered(place: Readonly<Vec2>, reach: number): Vec2 {
  return new Vec2(place.x + Utils.randomWithRange(-reach, reach), place.y + Utils.randomWithRange(-reach, reach))
}

/** A rolled share of the attack, between the row's first two parameters. */
export function chaosDamage(bullet: BulletController): number {
  const player = bullet._fromCharaIndex
  const share = stats().randomChaos(player, bullet.getCustomParam(0), bullet.getCustomParam(1))
  return attackShare(player, share)
}
