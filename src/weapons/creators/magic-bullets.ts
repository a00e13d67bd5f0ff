/*
 * Fires magic missiles in three ways that differ only in aim and starting point. The exported
 * functions pack their arguments and hand them to one shared routine, which works out the counts,
 * picks the look and adds the swift cast.
 */
import { CreateBulletAimType } from '@/battle/world/create-params'
import { PropertyType as P, SkillName, SpecialWordType } from '@/data/vocab'
import { stats, valueOf, wins } from '@/effects'
import type { Vec2 } from '@/engine'
import type { CreateBulletParam } from '../core/create-bullet-param'
import { countsFrom, fireAbility, recordOf } from '../dispatch/requests'

/**
 * Limited to the aiming fields, so that an aim can't replace the counts or the look when it is
 * spread into the request.
 */
type Aim = Pick<CreateBulletParam, 'aimType' | 'accuracyOffset' | 'createDirection'>

interface Missiles {
  splits: number
  waves: number
  origin?: Readonly<Vec2> | null
}

const MAGIC_FAN: Aim = { accuracyOffset: 10 }
const MAGIC_RING: Aim = { accuracyOffset: 10, aimType: CreateBulletAimType.Round }

export function createMagicBullet(player: number, splits: number, waves: number, origin?: Readonly<Vec2> | null): void {
  fireMissiles(player, { splits, waves, origin }, MAGIC_RING)
}

/**
 * Gives neither an origin nor a direction, so both are left to the request's defaults.
 */
export function createMagicBulletInDirection(player: number, splits: number, waves: number): void {
  fireMissiles(player, { splits, waves }, MAGIC_FAN)
}

/**
 * The given direction is the whole aim here: the accuracy offset of 10 used by the other two is
 * left out.
 */
export function createMagicBulletInPos(
  player: number,
  origin: Readonly<Vec2>,
  direction: Readonly<Vec2>,
  splits: number,
  waves: number,
): void {
  fireMissiles(player, { splits, waves, origin }, { createDirection: direction })
}

function fireMissiles(player: number, { splits, waves, origin }: Missiles, aim: Aim): void {
  const skill = recordOf(SkillName.MAGIC_BULLET)
  const factor = 1 + valueOf(player, P.MAGIC_BULLET_NUM_MULTI)
  // Only the larger count grows, so that the bonus is not applied twice.
  const wide = splits > waves
  // The larger count is picked by a strict comparison, so equal counts grow the waves. With a
  // bonus of 0.5, 4 splits in 1 wave become 6 splits in 1 wave, while 2 splits in 2 waves become 2
  // splits in 3 waves.
  const swift = wins(player, P.SWIFT_CAST_BY_MAGIC_BULLET)

  fireAbility(player, skill, SpecialWordType.MAGIC_BULLET, {
    resourceName: swift ? 'BulletMagicBulletObj2' : 'BulletMagicBulletObj',
    soundName: 'magic_cast_missile',
    ...aim,
    ...countsFrom(origin, player, skill, wide ? waves : waves * factor, wide ? splits * factor : splits),
    afterInitCallback(bullet) {
      // Asked once per cast; when it is won, each hit of each missile triggers a swift cast,
      // whether or not the enemy survives.
      if (swift) bullet.setHitCallback(() => stats().triggerSwiftCast(player))
    },
  })
}
