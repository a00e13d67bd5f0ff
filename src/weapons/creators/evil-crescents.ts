/*
 * Fires crescents along the aim, with the build's extra waves and splits added, and gives each hit
 * a chance to burn and poison.
 */
import { SkillName, SpecialWordType } from '@/data/vocab'
import { roll } from '@/effects'
import { fireAbility, recordOf, withAdds } from '../dispatch/requests'

const CURSE_CHANCE = 0.5

/** Crescents of green fire along the aim. */
export function createEvilFireBo(player: number, waves = 1): void {
  const skill = recordOf(SkillName.EVIL_FIRE_BO)
  fireAbility(player, skill, SpecialWordType.EVIL_FIRE_BO, {
    resourceName: 'BulletEvilFireBoObj',
    soundName: 'attack_blade_bo',
    ...withAdds(player, skill, waves, 1),
    afterInitCallback(crescent) {
      crescent.setHitCallback((_, enemy) => {
        // One roll covers both effects, so an enemy gets burn and poison together or neither. An
        // enemy the hit has killed gets nothing.
        if (!roll(CURSE_CHANCE) || enemy.isDead()) return
        enemy.burned(player)
        enemy.poisoned(player)
      })
    },
  })
}
