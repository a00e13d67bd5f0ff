/*
 * Sends missiles to a point and sets off a blast where each one ends. The missile does no more
 * than carry a dead callback; that callback fires a second shot, and the blast's hits bring the
 * horror, the lightning chains and the thunder. Whether the cast makes chains is settled once and
 * handed to the blast, so missile, explosion and effect match.
 */
import { BattleRemainType, PropertyType as P, SkillName, SpecialWordType } from '@/data/vocab'
import { after, staggered, stats, valueOf, wins, world } from '@/effects'
import type { Vec2 } from '@/engine'
import { AFTERMATH_DELAY } from '../core/shared-traits'
import { shakeOnFirstHit } from '../dispatch/hit-callbacks'
import { countsFrom, fireAbility, recordOf } from '../dispatch/requests'
import { createLightingChain } from './lightning-chain'
import { createThunderBullet } from './thunder'

const THUNDER_GAP = 0.2

/** Missiles that fly an arc to somewhere near `target` and explode there. */
export function createMagicBlast(
  player: number,
  target: Readonly<Vec2>,
  count: number,
  from?: Readonly<Vec2> | null,
): void {
  const skill = recordOf(SkillName.MAGIC_BLAST)
  // Both points are copied because the callback below reads them later; a caller that goes on to
  // change its own vectors can't redirect the missiles.
  const aim = target.clone()
  const origin = from?.clone()
  const hpCost = valueOf(player, P.UNSOURCED_DAMAGE_BY_MAGIC_BLAST)
  // The price in hp is paid once per cast, however many missiles `count` asks for.
  if (hpCost > 0) stats().unsourcedDamage(player, hpCost)
  const chains = wins(player, P.CREATE_LIGHTING_CHAIN_BY_MAGIC_BLAST)

  fireAbility(player, skill, SpecialWordType.MAGIC_BLAST, {
    resourceName: chains ? 'BulletMagicBlastObj2' : 'BulletMagicBlastObj',
    createNode: 'Bullet5Node',
    soundName: 'magic_cast_lauch_missile',
    lockDirection: true,
    accuracyOffset: 5,
    ...countsFrom(origin, player, skill, count, 1),
    afterInitCallback(missile) {
      missile.setAimWorldPos(aim, origin)
      missile.setDeadCallback((position) => _createMagicBlastExplode(player, position, chains))
    },
  })
}

function _createMagicBlastExplode(player: number, position: Readonly<Vec2>, chains: boolean): void {
  // The blast uses the same skill record and word type as the missile, so it counts as the same
  // ability.
  fireAbility(player, recordOf(SkillName.MAGIC_BLAST), SpecialWordType.MAGIC_BLAST, {
    resourceName: chains ? 'BulletMagicBlastExplodeObj2' : 'BulletMagicBlastExplodeObj',
    createNode: 'Bullet5Node',
    soundName: 'boom_magic',
    createWorldPos: position,
    lockDirection: true,
    afterInitCallback(blast) {
      blast.multiBackPower(1 + valueOf(player, P.MAGIC_BLAST_BACK_POWER_MULTI))
      shakeOnFirstHit(blast)
      blast.setHitCallback((_, enemy) => {
        if (!enemy.isDead()) {
          if (wins(player, P.HORROR_BY_MAGIC_BLAST)) enemy.horrored(player)
          if (chains) createLightingChain(player, enemy.node)
        }
        // Horror and chains above are for survivors, thunder is for kills. Each killed enemy
        // starts its own series of strikes, and they fall at the centre of the blast, not where
        // the enemy stood.
        if (!enemy.isKilled()) return
        const strikes = valueOf(player, P.CREATE_THUNDER_BY_MAGIC_BLAST)
        staggered(strikes, 0, THUNDER_GAP, () => createThunderBullet(player, position))
      })
      // The remains are scheduled as the blast is set up, so they appear even if it hits nobody.
      after(AFTERMATH_DELAY, () => world().createRemainObj(BattleRemainType.EXPLODE, position))
    },
  })
}
