/*
 * Fires volleys of balls all round, which can cause further volleys. A normal cast may place
 * thunder signs, fires its waves and may schedule one extra volley; a kill by any ball may also
 * start an extra one. Extra volleys go through the same function with a flag that reduces their
 * counts and swaps the signs for a chance of a full heal. A count for the day, checked on entry,
 * holds back both kinds.
 */
import { CreateBulletAimType } from '@/battle/world/create-params'
import { EffectType, PropertyType as P, SkillName, SpecialWordType } from '@/data/vocab'
import { after, callThunder, heal, holds, maxHpOf, stats, valueOf, wins, winsByLuck, world } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { Vec2 } from '@/engine'
import { fireAbility, recordOf, variant, withAdds } from '../dispatch/requests'

const MOST_BALLS = 500
const BALLS_IN_A_WAVE = 3
const FOLLOW_UP_DELAY = 0.2
const thunderSoon = callThunder(FOLLOW_UP_DELAY)

/** An extra volley, which another ball has caused, is one small wave and takes none of the build's general adds. */
export function createMifaBall(player: number, count: number, isExtra = false, origin?: Readonly<Vec2> | null): void {
  // Checked per volley, not per ball: one that starts at a count of 499 is still fired in full,
  // and from 500 on nothing is fired.
  if (stats().getCountInOneDay(player, P.SKILL_MIFA_BALL_NUM) >= MOST_BALLS) return
  const skill = recordOf(SkillName.MIFA_BALL)
  const slows = wins(player, P.SLOW_DOWN_BY_MIFA_BALL)
  const shadows = wins(player, P.SHADOW_ATTACK_BY_MIFA_BALL)
  const thunders = wins(player, P.CREATE_THUNDER_BY_MIFA_BALL)
  const shields = holds(player, P.GET_SHIELD_BY_MIFA_BALL_WHEN_FREEZE)
  const moreBalls = valueOf(player, P.MIFA_BALL_SPLIT_ADD)
  // With 2 more balls, an extra volley has 1 + 2 = 3 splits and ignores `count`, while a normal
  // one passes 3 + 2 = 5 splits and `count` waves to withAdds.
  const counts = isExtra ? { splitNum: 1 + moreBalls } : withAdds(player, skill, count, BALLS_IN_A_WAVE + moreBalls)
  if (!isExtra) signEnemies(player)
  else if (winsByLuck(player, P.HEAL_FULL_HP_BY_RECREATE_MIFA_BALL)) heal(player, maxHpOf(player))

  // The properties were settled at the cast, but whether the enemy is frozen is looked at on the
  // hit, so one volley can give shields for some enemies and not for others.
  const onHit = (enemy: EnemyController) => {
    if (slows) enemy.slowDown(player)
    if (shadows) enemy.triggerShadowAttack(player)
    if (thunders) thunderSoon({ player, enemy })
    if (shields && enemy.isFroze()) stats().gainShield(player, 1)
  }
  fireAbility(player, skill, SpecialWordType.MIFA_BALL, {
    resourceName: variant(
      'BulletMifaBallObj',
      [thunders, 'BulletMifaBallObj3'],
      [slows, 'BulletMifaBallObj4'],
      [shadows, 'BulletMifaBallObj5'],
      [shields, 'BulletMifaBallObj2'],
    ),
    createNode: 'Bullet4Node',
    soundName: 'magic_cast_missile',
    aimType: CreateBulletAimType.Round,
    accuracyOffset: 60,
    createWorldPos: origin ?? undefined,
    ...counts,
    afterInitCallback(ball) {
      ball.setHitCallback((_, enemy) => {
        if (!enemy.isDead()) onHit(enemy)
        // Asked anew at each kill. The extra volley gets no origin, and its own kills can start
        // more, so this path can repeat itself.
        if (enemy.isKilled() && wins(player, P.CREATE_MIFA_BALL_BY_ENEMY_KILLED_BY_MIFA_BALL))
          createMifaBall(player, 1, true)
      })
    },
  })
  // Extra volleys are kept out here; otherwise each follow-up could schedule another one without
  // needing a kill.
  if (!isExtra && wins(player, P.CREATE_MIFA_BALL_BY_MIFA_BALL))
    after(FOLLOW_UP_DELAY, () => createMifaBall(player, 1, true))
}

function signEnemies(player: number): void {
  const signs = valueOf(player, P.THUNDER_SIGN_RANDOM_BY_MIFA_BALL)
  if (signs > 0) world().createSignToRandomEnemies(player, signs, EffectType.THUNDER_SIGN)
}
