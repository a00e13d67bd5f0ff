/*
 * Throws fire balls that deal their area damage through a second shot, the burst. A ball's death
 * is the one thing that starts a burst, and a first hit simply brings that death forward. The
 * burst does the rest: it hurts, thaws frozen enemies for extra damage if the build says so, and
 * leaves a mark and perhaps a fire.
 */
import { BattleRemainType, HitType, PropertyType as P, SkillName, SpecialWordType } from '@/data/vocab'
import { after, attackShare, gainOf, holds, valueOf, wins, world } from '@/effects'
import type { Vec2 } from '@/engine'
import { AFTERMATH_DELAY, scattered } from '../core/shared-traits'
import { extraDamage, onLiving, shakeOnFirstHit } from '../dispatch/hit-callbacks'
import { countsFrom, fireAbility, recordOf } from '../dispatch/requests'
import { createFireBullet } from './explosions'

const SECOND_BURST_DELAY = 0.3
const SECOND_BURST_SCATTER = 100

/** Each ball bursts where it ends: at its first hit, or at the end of its flight. */
export function createFireBall(
  player: number,
  count: number,
  origin?: Readonly<Vec2> | null,
  direction?: Readonly<Vec2> | null,
): void {
  // The build's extra balls are added to the count before countsFrom works out the volley.
  const skill = recordOf(SkillName.FIRE_BALL)
  fireAbility(player, skill, SpecialWordType.FIRE_BALL, {
    resourceName: 'BulletFireBallObj',
    createNode: 'Bullet2Node',
    soundName: 'magic_cast_fire_ball',
    accuracyOffset: 30,
    createDirection: direction ?? undefined,
    ...countsFrom(origin, player, skill, count + gainOf(player, P.FIRE_BALL_NUM_ADD), 1),
    afterInitCallback(ball) {
      ball.setHitType(HitType.DAMAGE_FIRE)
      // Ends the ball at once instead of bursting here, so that the burst stays in the dead
      // callback and cannot happen twice.
      ball.setFirstHitCallback(() => ball.setLifeTime(0))
      ball.setDeadCallback((position) => {
        _createFireBallExplode(player, position)
        if (!wins(player, P.FIRE_BALL_EXPLODE_MORE)) return
        // The second burst lands near the first and not on it. It is a burst without a ball, so it
        // cannot bring a third.
        after(SECOND_BURST_DELAY, () => _createFireBallExplode(player, scattered(position, SECOND_BURST_SCATTER)))
      })
    },
  })
}

/**
 * The burst has a skill record of its own but keeps the fire ball's special word.
 */
function _createFireBallExplode(player: number, position: Readonly<Vec2>): void {
  fireAbility(player, recordOf(SkillName.FIRE_BALL_EXPLODE), SpecialWordType.FIRE_BALL, {
    resourceName: 'BulletFireBallExplodeObj',
    createNode: 'Bullet2Node',
    soundName: 'boom_fire_ball',
    createWorldPos: position,
    lockDirection: true,
    afterInitCallback(blast) {
      // The property is an addition: 0.5 makes 1.5 times the damage. It raises the burst, not the
      // ball.
      blast.multiBulletDamage(1 + valueOf(player, P.FIRE_BALL_DAMAGE_MULTI))
      blast.setHitType(HitType.DAMAGE_FIRE)
      shakeOnFirstHit(blast)
      blast.setHitCallback(
        onLiving((_, enemy) => {
          const thawShare = valueOf(player, P.FIRE_BALL_EXTRA_DAMAGE_TO_FREEZE_ENEMY)
          // Without the property a frozen enemy stays frozen, as the thaw is part of the bonus.
          if (thawShare <= 0 || !enemy.isFroze()) return
          extraDamage(blast, enemy, attackShare(player, thawShare), HitType.DAMAGE_FIRE)
          // Thawing uses the bonus up: a later burst pays it again only if the enemy has been
          // frozen anew.
          enemy.unfreeze()
        }),
      )
      after(AFTERMATH_DELAY, () => {
        world().createRemainObj(BattleRemainType.FIRE, position)
        if (holds(player, P.CREATE_FIRE_BY_FIRE_BALL)) createFireBullet(player, position)
      })
    },
  })
}
