/*
 * Plants bars at random places near the character and makes enemies that touch them bleed.
 * Explosion and slowing are rolled once per cast, so all bars of a wave share the result and the
 * look that goes with it. The hit callback adds these effects to the bleeding, which prick
 * handles.
 */
import { PropertyType as P, SkillName } from '@/data/vocab'
import { holds, rollIfAny, stats, wins, world, worthOf } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { createExplodeBullet } from '../creators'
import { type Cast, fire, splitsOf, type VolleyTable, variant } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.IRON_STICK]: ironStick }

/**
 * Compared with a count that is kept per player and per day.
 */
const MOST_ON_THE_FIELD = 500
const MOST_IN_A_WAVE = 100

/** Spiked bars planted around the character. */
function ironStick(cast: Cast): void {
  const { player } = cast
  // Comes before the rolls, so a cast stopped here neither rolls nor fires.
  if (stats().getCountInOneDay(player, P.SKILL_IRON_STICK_NUM) >= MOST_ON_THE_FIELD) return
  const explodes = wins(player, P.SKILL_1001_EXPLODE)
  const slows = wins(player, P.SKILL_1001_SLOW)
  // Scales the number of bars, not their movement: 8 splits at a factor of 1.5 become 12, and
  // anything above 100 is cut to 100.
  const speedFactor = holds(player, P.SKILL_1001_SPLIT_SPEED_MULTI) ? stats().calSpeedMultiRate(player) : 1

  fire(cast, {
    resourceName: variant(
      'BulletIconStickObj',
      [explodes, 'BulletIconStickObj4'],
      [slows, 'BulletIconStickObj3'],
      [holds(player, P.SKILL_1001_DODGE_DAMAGE_COUNT), 'BulletIconStickObj2'],
    ),
    createNode: 'BulletDownNode',
    soundName: 'magic_cast_icon_stick',
    splitNum: Math.min(splitsOf(cast) * speedFactor, MOST_IN_A_WAVE),
    lockDirection: true,
    getCreateWorldPosFunc: () => world().getRandWorldPosAroundChara(player, 50, 300),
    afterInitCallback(bullet) {
      bullet.setHitCallback((position, enemy) => {
        // Rolled before the check for dead enemies, so a hit on a dead enemy can also earn the bar
        // its additional damage count.
        if (rollIfAny(worthOf(player, P.SKILL_1001_DODGE_DAMAGE_COUNT))) bullet.addExtraDamageCount(1)
        if (enemy.isDead()) return
        prick(player, enemy)
        if (explodes) createExplodeBullet(player, position)
        if (slows) enemy.slowDown(player)
      })
    },
  })
}

/**
 * Bleeding from earlier hits is dealt before the new one is applied. With the upgrade the bleeding
 * is dealt once more afterwards, so an enemy that was already bleeding can suffer it twice in one
 * hit.
 */
function prick(player: number, enemy: EnemyController): void {
  if (enemy.isBleeded()) enemy.dealBleeded()
  enemy.bleeded(player)
  if (holds(player, P.SKILL_1001_BLEED_IMM) && enemy.isBleeded()) enemy.dealBleeded()
}
