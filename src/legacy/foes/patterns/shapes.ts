// The shapes of volleys. Bearings run clockwise from up.
import { times } from '@/effects'
import type { EnemyBulletController } from '@/enemies/attacks/enemy-bullet-controller'
import type { Node, XY } from '@/engine'
import { FAN_STEP, fanOffset, heading } from '../../compat/bearings'
import type { Kind } from '../shots/kinds'
import type { Cast, Pattern } from './cast'

type Shot = EnemyBulletController
type SetUp<T> = (shot: T, cast: Cast) => void

interface Spread<T> {
  count?: number
  /** The enemy, unless given. */
  from?: XY | Node
  /** Of the first shot of a circle or the middle one of a fan; the aim of the moment, unless given. */
  bearing?: number
  /** Makes a fan of the circle. */
  step?: number
  setUp?: SetUp<T>
}

export function spread<T extends Shot>(cast: Cast, kind: Kind<T>, options: Spread<T> = {}): void {
  const { count = cast.count, from = cast.enemyNode, bearing, step, setUp } = options
  for (let index = 0; index < count; index++) {
    const offset = step === undefined ? (360 * index) / count : fanOffset(index, count, step)
    cast.fire(kind, from, (shot) => {
      shot.setMoveDirection(heading((bearing ?? cast.aim(shot.node.worldPosition)) + offset))
      setUp?.(shot, cast)
    })
  }
}

export const circle =
  <T extends Shot>(kind: Kind<T>, setUp?: SetUp<T>): Pattern =>
  (cast) =>
    spread(cast, kind, { setUp })

export const fan =
  <T extends Shot>(kind: Kind<T>, step = FAN_STEP, setUp?: SetUp<T>): Pattern =>
  (cast) =>
    spread(cast, kind, { step, setUp })

/** One shot without a direction, whatever the record's count. */
export const onEnemy =
  <T extends Shot>(kind: Kind<T>, setUp?: SetUp<T>): Pattern =>
  (cast) =>
    cast.fire(kind, cast.enemyNode, (shot) => setUp?.(shot, cast))

export const defendable = (shot: Shot): void => shot.setCanBeDefended(true)

export const aimed = (kind: Kind): Pattern =>
  onEnemy(kind, (shot, cast) => {
    shot.setMoveDirection(cast.aimVector())
    defendable(shot)
  })

export const timed =
  (pattern: Pattern): Pattern =>
  (cast) =>
    cast.timed(() => pattern(cast))

/** The rings that a record describes: their size in its first parameter, their number and gap in its second. */
export function eachRing(cast: Cast, firstGap: 0 | 1, ring: (count: number) => void): void {
  const gap = cast.timePart(1, 1) ?? 0.5
  times(cast.part(0, 1) ?? 1, (index) => cast.after((firstGap + index) * gap, () => ring(ringSize(cast))))
}

export const ringSize = (cast: Cast): number => cast.part(0) ?? 6
