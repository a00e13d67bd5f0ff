// What flies between the two players.
import { CreateBulletAimType } from '@/battle/world/create-params'
import { HitSound, HitType, PropertyType as P, SkillName, SpecialWordType } from '@/data/vocab'
import { healParty, holds, raisedBy, rollIfAny, valueOf, wins } from '@/effects'
import { onLiving } from '../dispatch/hit-callbacks'
import { fireAbility, recordOf, withAdds } from '../dispatch/requests'
import { createExplodeBullet } from './explosions'

/**
 * The splits come from the caller and always go with 1 wave before withAdds puts in the player's
 * adds.
 */
export function createFriendBall(player: number, splits = 1): void {
  const skill = recordOf(SkillName.FRIEND_BALL)
  // One answer sets both the look and the damage type, so a burning ball deals fire damage.
  const burns = holds(player, P.FRIEND_BALL_DAMAGE_TYPE_TO_BURN)
  fireAbility(player, skill, SpecialWordType.FRIEND_BALL, {
    resourceName: burns ? 'BulletFriendBallObj2' : 'BulletFriendBallObj',
    soundName: 'magic_cast_attack',
    aimType: CreateBulletAimType.Round,
    ...withAdds(player, skill, 1, splits),
    afterInitCallback(ball) {
      if (burns) ball.setHitType(HitType.DAMAGE_FIRE)
      // The heal hangs on the end of the ball, not on a hit, so each ball that ends heals the
      // party, even one that struck nobody. The amount is read at that moment, and 0 heals
      // nothing.
      ball.setDeadCallback(() => {
        const amount = valueOf(player, P.HEAL_BY_FRIEND_BALL_DEAD)
        if (amount > 0) healParty(player, amount)
      })
    },
  })
}

export function createMultiRotateBlade(player: number): void {
  const skill = recordOf(SkillName.MULTI_ROTATE_BLADE)
  // Player 0 has the first look and any other index the second, which tells the blades of the
  // players apart.
  fireAbility(player, skill, SpecialWordType.MULTI_ROTATE_BLADE, {
    resourceName: player === 0 ? 'BulletMultiRotateBladeObj' : 'BulletMultiRotateBladeObj2',
    createNode: 'Bullet5Node',
    soundName: 'attack_round',
    hitSound: HitSound.BLADE,
    afterInitCallback(blade) {
      blade.multiScale(raisedBy(player, P.MULTI_ROTATE_BLADE_SIZE_MULTI))
      blade.setHitCallback(
        onLiving((position, enemy) => {
          // For this skill the first custom parameter is the chance to bleed, rolled anew at each
          // hit.
          if (rollIfAny(skill.getCustomParam(0))) enemy.bleeded(player)
          if (wins(player, P.CREATE_EXPLODE_BY_MULTI_ROTATE_BLADE)) createExplodeBullet(player, position)
        }),
      )
    },
  })
}
