/*
 * Throws bouncing blades until the day's count reaches a cap. The same handler serves the ordinary
 * cast and the one that passes a place and a direction, which narrows the volley to a single
 * blade. Kills may then shorten the skill's wait through `hastenDaggers`.
 */
import { PropertyType as P, SkillName } from '@/data/vocab'
import { hasten, holds, raisedBy, stats, wins } from '@/effects'
import { type Cast, fire, placeArgument, type VolleyTable, variant } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.ENDLESS_DAGGER]: endlessDagger }

const MOST_IN_A_DAY = 300
const hastenDaggers = hasten(SkillName.ENDLESS_DAGGER)

/** Blades that bounce all day. Cast with a place and a direction, it is the one that splits off at a wall. */
function endlessDagger(cast: Cast): void {
  const { player } = cast
  // Checked before anything else, so at a count of 300 neither an ordinary cast nor a split-off
  // blade is fired.
  if (stats().getCountInOneDay(player, P.SKILL_ENDLESS_DAGGER_NUM) >= MOST_IN_A_DAY) return
  // Without a place this is empty and the spread below adds no fields; with one, waves and splits
  // are both forced to 1, otherwise a split would release a whole volley.
  const origin = placeArgument(cast)

  fire(cast, {
    resourceName: variant(
      'BulletEndlessDaggerObj',
      [holds(player, P.SKILL_212_CREATE_POISON_SMOKE), 'BulletEndlessDaggerObj6'],
      [holds(player, P.SKILL_212_SPLIT_ON_WALL), 'BulletEndlessDaggerObj5'],
      [holds(player, P.SKILL_212_CREATE_MONEY), 'BulletEndlessDaggerObj4'],
      [holds(player, P.SKILL_212_CD_REDUCE), 'BulletEndlessDaggerObj3'],
      [holds(player, P.SKILL_212_BACK_POWER_MULTI), 'BulletEndlessDaggerObj2'],
    ),
    createNode: 'Bullet2Node',
    soundName: 'throw_shuriken',
    ...(origin && { waveNum: 1, splitNum: 1, createWorldPos: origin, createDirection: placeArgument(cast, 1) }),
    afterInitCallback(bullet) {
      bullet.multiBackPower(raisedBy(player, P.SKILL_212_BACK_POWER_MULTI))
      bullet.setLethalCallback(() => {
        // Rolled inside the callback, so one kill's luck does not decide the next.
        if (wins(player, P.SKILL_212_CD_REDUCE)) hastenDaggers({ player })
      })
    },
  })
}
