/*
 * Fires a ring of thunder balls and gives each its follow-ups on hit. The number of balls is
 * settled before the request is made, while the follow-ups are rolled anew at each hit. Chain and
 * thunder go through short delays, but the curse explosion starts within the hit itself.
 */
import { CreateBulletAimType } from '@/battle/world/create-params'
import { HitType, PropertyType as P, SkillName, SpecialWordType } from '@/data/vocab'
import { afterIfAlive, callThunder, doubledBy, valueOf, wins } from '@/effects'
import { fireAbility, recordOf, withAdds } from '../dispatch/requests'
import { createCurseExplode } from './explosions'
import { createLightingChain } from './lightning-chain'

const FOLLOW_UP_DELAY = 0.1
/**
 * Built once when the module loads and shared by all balls; the player and enemy are given at each
 * call.
 */
const thunderSoon = callThunder(FOLLOW_UP_DELAY)

export function createThunderBall(player: number, count: number): void {
  const skill = recordOf(SkillName.THUNDER_BALL)
  // The flat bonus joins the count before withAdds sees it, and the doubling factor is applied to
  // the result. A count of 2 with a bonus of 1 goes in as 3.
  const { waveNum, splitNum } = withAdds(player, skill, 1, count + valueOf(player, P.THUNDER_BALL_SPLIT_ADD))
  fireAbility(player, skill, SpecialWordType.THUNDER_BALL, {
    resourceName: 'BulletThunderBallObj',
    soundName: 'magic_cast_lighting_ball',
    aimType: CreateBulletAimType.Round,
    waveNum,
    splitNum: splitNum * doubledBy(player, P.THUNDER_BALL_NUM_DOUBLE),
    afterInitCallback(ball) {
      ball.setHitType(HitType.DAMAGE_THUNDER)
      ball.setHitCallback((position, enemy) => {
        if (wins(player, P.CREATE_LIGHTING_CHAIN_BY_THUNDER_BALL)) {
          // The chain starts from the enemy's node, so it is tied to that enemy still being alive
          // when the delay ends.
          afterIfAlive(FOLLOW_UP_DELAY, enemy, () => createLightingChain(player, enemy.node))
        }
        if (wins(player, P.CREATE_THUNDER_BY_LIGHTING_THUNDER_BALL) && !enemy.isDead()) thunderSoon({ player, enemy })
        // Needs only the place of the hit, so it has no check on whether the enemy survived.
        if (wins(player, P.CREATE_CURSE_EXPLODE_BY_THUNDER_BALL)) createCurseExplode(player, position)
      })
    },
  })
}
