/*
 * Flicks coins that earn money on each hit. Throwing coins and healing happen once per cast,
 * before firing, while the earnings are worked out anew for each enemy struck.
 */
import { PropertyType as P, SkillName } from '@/data/vocab'
import { doubledBy, gainOf, heal, holds, stats, throwCoins, valueOf, world, worthOf } from '@/effects'
import { type Cast, fire, pickVariant, type VolleyTable } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.MONEY_FINGER]: moneyFinger }

const LOOKS = [1, 2, 3, 4] as const

/** Flicked change that knocks coins out of what it hits. Its upgrades count the purse, but spend nothing. */
function moneyFinger(cast: Cast): void {
  const { player } = cast
  throwCoins({ player }, gainOf(player, P.SKILL_2501_MONEY_BULLET))
  // Rounded down, so a gain of 0.02 with 130 coins heals 2.
  heal(player, Math.floor(gainOf(player, P.SKILL_2501_HEAL) * stats().getCurMoney(player)))

  fire(cast, {
    // Passed as a function, so that the look is picked at each call instead of once here.
    getResourceNameFunc: () => `BulletMoneyFingerObj_${pickVariant(LOOKS)}` as const,
    createNode: 'Bullet2Node',
    soundName: 'throw_coin_single',
    afterInitCallback(bullet) {
      if (holds(player, P.SKILL_2501_MONEY_DAMAGE_MULTI))
        bullet.multiBulletDamage(worthOf(player, P.SKILL_2501_MONEY_DAMAGE_MULTI))
      bullet.setHitCallback((position, enemy) => {
        const payout = doubledBy(player, P.SKILL_2501_DOUBLE_MONEY_AND_CD)
        world().createExtraMoney(player, payout, position)
        const bounty = valueOf(player, P.SKILL_2501_KILL_CREATE_MONEY)
        // The bounty comes on top of the normal payout and is multiplied by it. With a payout of 2
        // and a bounty of 3, a killing hit brings 2 + 3 * 2 = 8.
        if (bounty > 0 && enemy.isKilled()) world().createExtraMoney(player, bounty * payout, position)
      })
    },
  })
}
