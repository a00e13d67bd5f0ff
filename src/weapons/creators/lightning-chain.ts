/*
 * Draws a lightning link between two nodes and carries the chain on by calling itself. Each call
 * finds one enemy, fires one link at it and schedules the next call from that enemy with one fewer
 * link to go. The chain ends when the count reaches 0 or no enemy is in reach. Every link asks the
 * player's properties afresh, so looks and effects belong to the link, not to the chain.
 */
import { HitType, PropertyType as P, SkillName, SkillRange, SkillType, SpecialWordType } from '@/data/vocab'
import { after, callThunder, gainOf, stats, wins, world } from '@/effects'
import type { Node } from '@/engine'
import { fireAbility, recordOf, variant } from '../dispatch/requests'
import { createExplodeBullet } from './explosions'

/** Passed as `remaining` for a first link: the record then says how many links follow. */
const NEW_CHAIN = -1
const REACH = 200
const LINK_DELAY = 0.1
const thunderSoon = callThunder(0.1)

/** One link to an enemy near `from`, which goes on from there while links remain and an enemy is in reach. */
export function createLightingChain(player: number, from: Node, remaining = NEW_CHAIN): void {
  // The rate widens the search: 0.25 makes the reach 250 instead of 200.
  const reach = REACH * (1 + stats().getScaleMultiRate(player, SkillType.None, SkillRange.NONE))
  const to = world().getRandEnemyObjNodeInRadius(from.worldPosition, reach)
  if (!to) return
  const skill = recordOf(SkillName.LIGHTING_CHAIN)
  const recasts = wins(player, P.SWIFT_CAST_BY_LIGHTING_CHAIN_KILL_WHEN_FREEZE)
  const explodes = wins(player, P.CREATE_EXPLODE_BY_LIGHTNING_CHAIN)
  const bleeds = wins(player, P.BLEED_BY_LIGHTNING_CHAIN)
  const burns = wins(player, P.BURN_BY_LIGHTING_CHAIN)
  const poisons = wins(player, P.POISON_BY_LIGHTING_CHAIN)
  // With 3 following links the calls hold 3, 2, 1 and 0, so four enemies are struck at most. A
  // follow-up is made only above 0, so the count passed on never falls to -1 and is never taken
  // for a new chain.
  const following =
    remaining === NEW_CHAIN ? skill.getCustomParam(0) + gainOf(player, P.LIGHTING_CHAIN_BOUNCE_ADD) : remaining

  fireAbility(player, skill, SpecialWordType.LIGHTING_CHAIN, {
    resourceName: variant(
      'BulletLightingChainObj',
      [burns, 'BulletLightingChainObj2'],
      [poisons, 'BulletLightingChainObj3'],
      [explodes, 'BulletLightingChainObj4'],
      [bleeds, 'BulletLightingChainObj5'],
      [recasts, 'BulletLightingChainObj6'],
    ),
    createNode: 'Bullet2Node',
    soundName: 'magic_cast_lighting_chain',
    lockDirection: true,
    afterInitCallback(link) {
      link.setTarget(from, to)
      // The next link is scheduled when this one is set up, not when it hits, so effects on the
      // hit don't decide whether the chain goes on.
      if (following > 0) after(LINK_DELAY, () => createLightingChain(player, to, following - 1))
      link.setHitType(HitType.DAMAGE_THUNDER)
      link.setHitCallback((_, enemy) => {
        if (!enemy.isDead()) {
          if (explodes) createExplodeBullet(player, enemy.node.worldPosition)
          if (bleeds) enemy.bleeded(player)
          if (burns) enemy.burned(player)
          if (poisons) enemy.poisoned(player)
          if (wins(player, P.CREATE_THUNDER_BY_LIGHTING_CHAIN)) thunderSoon({ player, enemy })
        }
        // This stands outside the living check because it needs an enemy that was killed while
        // frozen.
        if (recasts && enemy.isKilled() && enemy.isFroze()) stats().triggerSwiftCast(player)
      })
    },
  })
}
