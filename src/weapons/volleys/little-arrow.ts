import { Utils } from '@/core/utils'
import { HitSound, PropertyType as P, SkillName } from '@/data/vocab'
import { holds, raisedBy, roll, solidDamageBy } from '@/effects'
import { createHolyArrowInDirection, createRainbowArrowInDirection, createShadowArrowInDirection } from '../creators'
import { onLiving } from '../dispatch/hit-callbacks'
import { type Cast, fire, splitAdd, type VolleyTable, waveAdd, wavesOf } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.LITTLE_ARROW]: littleArrow }

/** A loose fan of splinters that its upgrades turn into magic arrows. */
function littleArrow(cast: Cast): void {
  const { player, skill, level } = cast
  const doubled = roll(skill.getCustomParam(0))
  const waves = wavesOf(cast) * raisedBy(player, P.SKILL_102_WAVE_MULTI)
  const splits = skill.getSplitNum(level) * (doubled ? 2 : 1)
  if (fireMagicArrows(cast, splits, waves)) return

  const critsTwice = holds(player, P.SKILL_102_DOUBLE_CRIT)
  fire(cast, {
    resourceName: critsTwice ? 'BulletMiniArrowObj2' : 'BulletMiniArrowObj',
    soundName: 'shoot_arrow',
    hitSound: HitSound.ARROW,
    // Extra waves count twice for this bow.
    waveNum: waves + waveAdd(player, skill),
    splitNum: splits + splitAdd(player, skill),
    accuracyOffset: 10,
    afterInitCallback(bullet) {
      if (critsTwice) bullet.multiCritMultiRate(2)
      bullet.setHitCallback(onLiving((_, enemy) => solidDamageBy(player, P.SKILL_102_SOLID_DAMAGE, enemy)))
    },
  })
}

/** Fires one of the kinds that the player holds; false if there is none. */
function fireMagicArrows({ player, skill }: Cast, splits: number, waves: number): boolean {
  const rainbow = holds(player, P.SKILL_102_CHANGE_TO_RAINBOW_ARROW)
  const kinds = [
    rainbow && (() => createRainbowArrowInDirection(player, splits, waves, skill)),
    holds(player, P.SKILL_102_SHADOW_ARROW) &&
      (() => createShadowArrowInDirection(player, splits, waves, false, skill)),
    holds(player, P.SKILL_102_HOLY_ARROW) && (() => createHolyArrowInDirection(player, splits, waves, skill)),
  ].filter((kind) => kind !== false)
  if (kinds.length === 0) return false
  // Without the rainbow, a roll of 0 is the holy arrow.
  if (!rainbow) kinds.reverse()
  kinds[kinds.length === 1 ? 0 : Utils.randomIntegerWithRange(0, kinds.length - 1)]()
  return true
}
