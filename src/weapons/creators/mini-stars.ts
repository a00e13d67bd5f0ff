/*
 * Fires a ring of small holy stars whose hits can set off many other abilities. Crit signs may be
 * placed first; then the properties that decide the look are asked once, and their answers also
 * steer the hits. On a living enemy the hit callback works through the effects, calling the arrow,
 * explosion, lightning and poison creators in turn.
 */
import { CreateBulletAimType } from '@/battle/world/create-params'
import { EffectType, HitType, PropertyType as P, SkillName, SpecialWordType } from '@/data/vocab'
import { heal, holds, staggered, stats, valueOf, wins, world } from '@/effects'
import { onLiving } from '../dispatch/hit-callbacks'
import { fireAbility, recordOf, variant } from '../dispatch/requests'
import { createHolyArrow } from './arrows'
import { createExplodeBullet } from './explosions'
import { createLightingChain } from './lightning-chain'
import { createPoisonSmokeBullet } from './poison'

const EXPLOSION_GAP = 0.2

export function createMiniStar(player: number, count: number): void {
  const signs = valueOf(player, P.CRIT_SIGN_RANDOM_WHEN_CREATE_MINI_STAR)
  // The signs go out before the stars are fired, so they belong to the cast and don't depend on a
  // hit.
  if (signs > 0) world().createSignToRandomEnemies(player, signs, EffectType.CRIT_SIGN)
  const hastens = wins(player, P.SWIFT_CAST_BY_MINI_STAR)
  const healing = valueOf(player, P.HEAL_BY_MINI_STAR)
  const stuns = holds(player, P.STUN_BY_MINI_STAR)
  // Serves twice: any value above 0 changes the look, and the value itself is the number of
  // explosions per hit.
  const explosions = valueOf(player, P.CREATE_EXPLODE_BY_MINI_STAR)
  const chains = holds(player, P.CREATE_LIGHTING_CHAIN_BY_MINI_STAR)
  const poisons = wins(player, P.CREATE_POISON_GAS_BY_MINI_STAR)

  // The number of stars is `count` plus the star's own add, such as 2 + 3 = 5, and doesn't go
  // through withAdds.
  fireAbility(player, recordOf(SkillName.MINI_STAR), SpecialWordType.MINI_STAR, {
    resourceName: variant(
      'BulletMiniStarObj',
      [hastens, 'BulletMiniStarObj2'],
      [poisons, 'BulletMiniStarObj3'],
      [stuns, 'BulletMiniStarObj4'],
      [chains, 'BulletMiniStarObj5'],
      [healing > 0, 'BulletMiniStarObj6'],
      [explosions > 0, 'BulletMiniStarObj7'],
    ),
    createNode: 'Bullet2Node',
    soundName: 'magic_cast_star_show',
    aimType: CreateBulletAimType.Round,
    splitNum: count + valueOf(player, P.MINI_STAR_NUM_ADD),
    afterInitCallback(star) {
      star.setHitType(HitType.DAMAGE_HOLY)
      star.setHitCallback(
        onLiving((position, enemy) => {
          // Asked at each hit, so one star can win several times and raise its own count with
          // each.
          if (wins(player, P.MINI_STAR_CAN_DAMAGE_COUNT_ADD)) star.addExtraDamageCount(1)
          if (hastens) stats().triggerSwiftCast(player)
          // Arrows aren't part of the look, so their number can be read afresh at each hit.
          const arrows = valueOf(player, P.CREATE_HOLY_ARROW_BY_MINI_STAR)
          if (arrows > 0) createHolyArrow(player, arrows)
          if (healing > 0) heal(player, healing)
          if (stuns) enemy.stunned(player)
          // The explosions use the position of the hit, while the chain below starts from the
          // enemy's node.
          staggered(explosions, 0, EXPLOSION_GAP, () => createExplodeBullet(player, position))
          if (chains) createLightingChain(player, enemy.node)
          if (poisons) createPoisonSmokeBullet(player, position)
        }),
      )
    },
  })
}
