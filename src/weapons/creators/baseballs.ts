/*
 * Fires baseballs from their own record, always at level 1 and without extras. The base is one
 * wave with `count` balls side by side, to which `withAdds` applies what the player's build adds.
 */
import { CreateBulletAimType } from '@/battle/world/create-params'
import { SkillName } from '@/data/vocab'
import { fire, recordOf, withAdds } from '../dispatch/requests'

/** They count for the baseball bat in the statistics. */
export function createBaseballBall(player: number, count: number): void {
  const skill = recordOf(SkillName.BASEBALL_BALL)
  fire(
    { player, skill, level: 1, extra: [] },
    {
      resourceName: 'BulletBaseballBallObj',
      createNode: 'Bullet3Node',
      soundName: 'throw_all',
      damageDetailId: SkillName.BASEBALL_BAT,
      aimType: CreateBulletAimType.Round,
      accuracyOffset: 10,
      ...withAdds(player, skill, 1, count),
    },
  )
}
