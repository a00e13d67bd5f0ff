/*
 * Sets one whirl around the character's position at the cast and routes its hits through haunt,
 * which chooses the added effect. With the crit upgrade, crits get a callback to haunt as well,
 * with a draw of its own.
 */
import { HitSound, HitType, PropertyType as P, SkillName } from '@/data/vocab'
import { charaPosition, doubledBy, holds, stats, times } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { Vec2 } from '@/engine'
import type { BulletController } from '../core/bullet-controller'
import { createChaosStone } from '../creators'
import { extraStrike, onLiving, shakeOnFirstHit } from '../dispatch/hit-callbacks'
import { type Cast, fire, pickVariant, RING, type VolleyTable } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.BLACK_SWORD]: blackSword }

/** Of the player's attack. */
const CHAOS_SHARE = { least: 0.1, most: 0.3 }

/** A whirl around the character. Each hit adds a shadow strike or chaos damage, at even odds. */
function blackSword(cast: Cast): void {
  const { player } = cast

  fire(cast, {
    resourceName: 'BulletBlackSwordObj',
    createNode: 'Bullet4Node',
    soundName: 'attack_black_sword',
    hitSound: HitSound.BLADE,
    ...RING,
    createWorldPos: charaPosition(player),
    afterInitCallback(bullet) {
      if (holds(player, P.SKILL_138_SPEED_BOUNS)) bullet.multiScale(stats().calSpeedMultiRate(player))
      shakeOnFirstHit(bullet)
      // A stone from a normal hit lands on the enemy itself, one from a crit at the position that
      // the callback is given.
      bullet.setHitCallback(onLiving((_, enemy) => haunt(bullet, enemy, enemy.node.worldPosition)))
      if (holds(player, P.SKILL_138_CRIT_EFFECT))
        bullet.setCritCallback(onLiving((position, enemy) => haunt(bullet, enemy, position)))
    },
  })
}

function haunt(bullet: BulletController, enemy: EnemyController, stonePlace: Vec2): void {
  const player = bullet.getFromCharaIndex()
  // True gives the shadow strike alone, false the chaos alone. With the upgrade for both, the draw
  // no longer matters, as neither condition below can stop its part.
  const isShadow = pickVariant([true, false])
  const both = holds(player, P.SKILL_138_BOTH_EFFECT)
  if (isShadow || both) times(doubledBy(player, P.SKILL_138_SHADOW_STRIKE), () => enemy.triggerShadowAttack(player))
  if (isShadow && !both) return
  // The stone replaces the chaos strike and does not come on top of it. Otherwise the strike takes
  // between 0.1 and 0.3 of the attack.
  if (holds(player, P.SKILL_138_CHAOS_STONE)) createChaosStone(player, 1, stonePlace)
  else
    extraStrike(bullet, enemy, stats().randomChaos(player, CHAOS_SHARE.least, CHAOS_SHARE.most), HitType.DAMAGE_CHAOS)
}
