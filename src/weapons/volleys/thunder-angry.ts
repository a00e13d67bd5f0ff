/*
 * Plans a whole storm at the cast and leaves it to timers. A few chance effects run first, then
 * every ring is divided into evenly spaced places, each with its own series of strikes. The places
 * are computed up front, so the storm does not follow the character.
 */
import { PropertyType as P, SkillName } from '@/data/vocab'
import {
  chance,
  charaPosition,
  frenzy,
  holds,
  horrify,
  onRandomEnemies,
  type Row,
  runRows,
  staggered,
  world,
  worthOf,
} from '@/effects'
import { Vec2 } from '@/engine'
import { createThunderBall, createThunderBullet } from '../creators'
import { type Cast, sizeFactor, splitsOf, type VolleyTable, wavesOf } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.THUNDER_ANGRY]: thunderAngry }

const RINGS = 3
const INNER_CLEARING = 100
const RING_GAP = 100
/** The time in which the strikes sweep once around a ring. */
const RING_TIME = 0.3

const onCast: Row[] = [
  chance(P.SKILL_213_CREATE_THUNDER_BALL, ({ player }) => createThunderBall(player, 1)),
  onRandomEnemies(P.SKILL_213_HORROR_RANDOM, horrify),
  chance(P.SKILL_213_CRAZY, frenzy),
]

/** Fires nothing of its own: lightning strikes in widening rings around where the character stood. */
function thunderAngry(cast: Cast): void {
  const { player, skill, level } = cast
  const centre = charaPosition(player)
  // Without a character there is no centre, and the cast ends before any of the chance effects
  // run.
  if (!centre) return
  const baseSplits = splitsOf(cast)
  const waves = wavesOf(cast)
  // Base splits and waves are read before these rows, so whatever the rows change in the player
  // cannot alter them; the bonus splits and the size factor are read afterwards.
  runRows(onCast, { player })
  const splits = baseSplits + worthOf(player, P.SKILL_213_SPLIT_ADD_BY_CRIT_RATE)
  const rings = RINGS + (holds(player, P.SKILL_213_MORE_ROUND) ? 1 : 0)
  const aim = world().getCharaController(player)?.getCurAimDirection().bearing() ?? 0

  for (let ring = 0; ring < rings; ring++) {
    // At a size factor of 1 the radii are 200, 300 and 400; at 2 they are 300, 500 and 700. The
    // inner clearing does not grow.
    const radius = INNER_CLEARING + RING_GAP * (ring + 1) * sizeFactor(cast)
    for (let split = 0; split < splits; split++) {
      // The fraction of a full turn, used for angle and time alike. Split 1 of 4 gives 0.25: 90
      // degrees from the aim, and in ring 1 a start of 0.3 * 1.25 = 0.375.
      const turn = split / splits
      const place = new Vec2()
        .setBearing(aim + 360 * turn)
        .scale(radius)
        .add(centre)
      // The duration is shared out among the waves, so 2 over 4 waves leaves 0.5 between strikes
      // at one place.
      staggered(waves, RING_TIME * (ring + turn), skill.getDuration(level) / waves, () =>
        createThunderBullet(player, place, false),
      )
    }
  }
}
