// Thrown coins. They cost nothing: the purse only decides how hard they hit.
import { CreateBulletAimType } from '@/battle/world/create-params'
import { PropertyType as P, SkillName, SpecialWordType } from '@/data/vocab'
import { holds, rollIfAny, valueOf, wins, world } from '@/effects'
import { fireAbility, recordOf, type Shape, variant, withAdds } from '../dispatch/requests'
import type { ShotKey } from '../shot-keys'
import { createExplodeBullet } from './explosions'

/**
 * Caps the count that is asked for, not the final one: 250 coins become 100, and the build's
 * additions are applied after that.
 */
const MOST_COINS = 100

/**
 * The count becomes waves here, so the coins leave one after another while the aim rotates.
 */
export function createMoneyBullet(player: number, count: number): void {
  const skill = recordOf(SkillName.MONEY)
  fireAbility(player, skill, SpecialWordType.COIN_BULLET, {
    ...coinShape(player),
    ...withAdds(player, skill, Math.min(MOST_COINS, count), 1),
    soundName: 'throw_coin_all',
    aimType: CreateBulletAimType.Rotate,
  })
}

/**
 * The count becomes splits, so all coins of a wave leave together as a fan.
 */
export function createMoneyBulletInDirection(player: number, count: number): void {
  const skill = recordOf(SkillName.MONEY)
  fireAbility(player, skill, SpecialWordType.COIN_BULLET, {
    ...coinShape(player),
    ...withAdds(player, skill, 1, Math.min(MOST_COINS, count)),
    soundName: 'throw_coin_single',
    accuracyOffset: 10,
  })
}

function coinShape(player: number): Shape<Extract<ShotKey, `BulletMoneyObj${string}`>> {
  // Exploding and stunning are settled once for each volley, because the prefab shows them and all
  // its coins must match. Piercing is only a chance here and is rolled at each hit.
  const explodes = wins(player, P.COIN_BULLET_CAN_EXPLODE)
  const stuns = wins(player, P.STUN_BY_MONEY_BULLET)
  const pierceChance = valueOf(player, P.COIN_BULLET_PIERCE)
  return {
    resourceName: variant(
      'BulletMoneyObj',
      [stuns, 'BulletMoneyObj2'],
      [explodes, 'BulletMoneyObj3'],
      [pierceChance > 0, 'BulletMoneyObj4'],
    ),
    afterInitCallback(coin) {
      if (holds(player, P.MONEY_BULLET_MUST_CRIT)) coin.setMustCrit(true)
      coin.setFirstHitCallback((position) => {
        // Tied to the first hit, so a coin that pierces several enemies explodes once.
        if (explodes) createExplodeBullet(player, position)
        if (wins(player, P.CREATE_MONEY_BY_COIN_BULLET_FIRST_HIT)) world().createExtraMoney(player, 1, position)
      })
      coin.setHitCallback((_, enemy) => {
        // A won roll grants one more hit, which makes up for the one just spent.
        if (rollIfAny(pierceChance)) coin.addExtraDamageCount(1)
        if (stuns && !enemy.isDead()) enemy.stunned(player)
      })
    },
  }
}
