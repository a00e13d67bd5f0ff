/*
 * Opens bullets at places near enemies and gives each a random strength. What happens to a victim
 * is settled hit by hit in the callback.
 */
import { Const, HitType, PropertyType as P, SkillName } from '@/data/vocab'
import { doubledBy, stats, wins, worthOf } from '@/effects'
import { createChaosStone } from '../creators'
import { type Cast, fire, nearEnemies, type VolleyTable } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.BLACK_HOLE]: blackHole }

/**
 * The minus sign turns the knockback force into a pull towards the hole.
 */
const PULL = -0.3 * Const.BACK_POWER_FACTOR

/** Holes that open by the enemies and pull them in. */
function blackHole(cast: Cast): void {
  const { player, skill } = cast
  const chaos = skill.getCustomParam(0)

  fire(cast, {
    resourceName: 'BulletBlackHoleObj',
    createNode: 'BulletDownNode',
    soundName: 'magic_cast_black_hole',
    getCreateWorldPosFunc: nearEnemies(player, 100),
    afterInitCallback(bullet) {
      // A parameter of 0.4 draws a factor between 0.6 and 1.4, anew for each hole.
      bullet.multiBulletDamage(stats().randomChaos(player, 1 - chaos, 1 + chaos))
      bullet.setHitType(HitType.DAMAGE_CHAOS)
      bullet.multiScale(1 + worthOf(player, P.SKILL_215_SCALE_MULTI_BY_BACK_POWER))
      bullet.setHitCallback((position, enemy) => {
        if (enemy.isDead()) return
        enemy.addBackPowerForce(player, bullet.node, PULL * doubledBy(player, P.SKILL_215_DOUBLE_SUCK))
        // The three upgrades are tried independently, so one hit may bring all of them or none.
        if (wins(player, P.SKILL_215_CREATE_CHAOS_STONE_RAIN)) createChaosStone(player, 1, position)
        if (wins(player, P.SKILL_215_STUN)) enemy.stunned(player)
        if (wins(player, P.SKILL_215_SHADOW_ATTACK)) enemy.triggerShadowAttack(player)
      })
    },
  })
}
