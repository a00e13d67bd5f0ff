import { HitType, PropertyType as P, SkillName, TagType } from '@/data/vocab'
import { gainOf, holds, stats, world } from '@/effects'
import { createCurseExplode, createFreezeExplodeBullet } from '../creators'
import { type Cast, fire, splitsOf, type VolleyTable } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.ICE_BOOM]: iceBoom }

const CURSE_TAGS_PER_SPLIT = 2

/** Lumps of ice that burst at their first hit. */
function iceBoom(cast: Cast): void {
  const { player } = cast
  let splits = splitsOf(cast)
  if (holds(player, P.SKILL_206_SPLIT_ADD_BY_CURSE_TAG))
    splits += Math.floor(stats().getTagNum(player, TagType.NEGATIVE) / CURSE_TAGS_PER_SPLIT)
  const shieldGain = gainOf(player, P.SKILL_206_GET_SHIELD) * Math.floor(splits)
  if (shieldGain > 0) stats().gainShield(player, shieldGain)
  dropCoins(player, Math.floor(splits * gainOf(player, P.SKILL_206_CREATE_MONEY)))
  const cursed = holds(player, P.SKILL_206_CHANGE_TO_CURSE_EXPLODE)
  const burst = cursed ? createCurseExplode : createFreezeExplodeBullet

  fire(cast, {
    resourceName: cursed ? 'BulletIceBoomObj2' : 'BulletIceBoomObj',
    soundName: 'shoot_arrow_ice',
    splitNum: splits,
    afterInitCallback(bullet) {
      bullet.setHitType(HitType.DAMAGE_FREEZE)
      bullet.setFirstHitCallback((position) => burst(player, position))
    },
  })
}

function dropCoins(player: number, count: number): void {
  const place = count > 0 && world().getRandWorldPosAroundChara(player, 100, 100)
  if (place) world().createExtraMoney(player, count, place)
}
