/*
 * Makes minions act at intervals. A table of beats gives the period and, by kind of minion, the
 * action; a kind may stand in several beats, as the turret does in all three. On each tick the
 * clocks of the beats that name the minion's kind count down, and one that has run out runs its
 * action and is wound up again. The clocks belong to the instance, while the table is shared.
 */
import { countDown } from '@/core/count-down'
import { Utils } from '@/core/utils'
import { MinionType, PropertyType as P } from '@/data/vocab'
import { chance, has, healOne, type Row, shield, shieldOne, stats, times, world } from '@/effects'
import { Vec2 } from '@/engine'
import { BattleProcessManager } from '@/managers'
import type { MinionController } from './minion-controller'
import { forTotems, kindOf, type OnMinion, triggerOf } from './trigger'

interface Beat {
  readonly period: number
  /** The wait after an action, where it is not the period. */
  readonly wait?: (owner: number) => number
  readonly actions: Partial<Record<MinionType, Row<OnMinion>>>
}

const TURRET_PERIOD = 0.2
const TOTEM_STRIKES = 5

const BEATS: readonly Beat[] = [
  {
    period: 1,
    actions: {
      [MinionType.DEAD_GOD]: ({ player, place, minion }) =>
        world().shots.createDeadGodAttack(player, place, minion._tempDirection, minion.getDamage()),
      [MinionType.SKELETON_ARCHER]: ({ player, place, minion }) =>
        world().shots.createSkeletonArrowAttack(player, place, minion._tempDirection, minion.getDamage()),
      [MinionType.MAGA]: ({ player, place, minion }) =>
        world().shots.createMagicBulletInPos(player, place, minion._tempDirection, 1, 1),
      [MinionType.BEAR]: shieldOne,
      [MinionType.TURRET]: has(P.TURRET_GAIN_SHIELD_BY_TIME, shield),
      ...forTotems(chance(P.HEAL_BY_TOTEM_BY_TIME, healOne)),
    },
  },
  {
    period: 5,
    actions: {
      [MinionType.WARRIOR]: ({ player, place, minion }) =>
        world().shots.createWarriorSwordAttack(player, place, minion._tempDirection, minion.getDamage()),
      [MinionType.VICE_DRAVOK]: ({ player, minion }) =>
        world().shots.createBossRotate(player, minion, minion.getDamage()),
      [MinionType.BEAR]: ({ player, place }) => world().shots.createBackPowerBo(player, place),
      [MinionType.EARTH_SPIDER]: ({ player, place }) =>
        world().createMinion(player, MinionType.MINI_EARTH_SPIDER, 1, true, place),
      [MinionType.CHARM_SPIDER]: ({ player, place }) =>
        world().createMinion(player, MinionType.MINI_CHARM_SPIDER, 1, true, place),
      [MinionType.HELL_DOG]: ({ player, place, minion }) =>
        world().shots.createFireBall(player, 3, place, minion._tempDirection),
      // Blasts the spot where its target stands, or its own place when it has no target.
      [MinionType.SKELETON_MAGE]: ({ player, place, minion }) =>
        world().shots.createMagicBlast(player, minion._moveTargetNode?.worldPosition ?? place, 3, place),
      [MinionType.TURRET]: has(P.TURRET_HEAL_ALL_MINION_BY_TIME, ({ player }, share) =>
        world().healAllMinions(share * stats().getMaxHp(player), false),
      ),
      [MinionType.TOTEM_FIRE]: ({ player, place, minion }) =>
        world().shots.createFireBall(player, 1, place, minion._tempDirection),
      // The point is drawn inside the callback, so each strike lands on a spot of its own.
      [MinionType.TOTEM_POISON]: ({ player, place }) =>
        times(TOTEM_STRIKES, () => world().shots.createPoisonSmokeBullet(player, pointAround(place))),
      [MinionType.TOTEM_FREEZE]: ({ player, place }) => world().shots.createIceBall(player, TOTEM_STRIKES, place),
      [MinionType.TOTEM_THUNDER]: ({ player, place }) =>
        times(TOTEM_STRIKES, () => world().shots.createThunderBullet(player, pointAround(place))),
    },
  },
  {
    period: TURRET_PERIOD,
    // A cooldown effect of 0.5 halves the wait to 0.1 seconds. At 1 or more the product would be
    // zero or negative, so 0.01 is the floor.
    wait: (owner) => Math.max(0.01, TURRET_PERIOD * (1 - stats().calCdEffect(owner))),
    actions: {
      [MinionType.TURRET]: ({ player, place, minion }) =>
        world().shots.createTurretBulletInPos(player, place, minion._tempDirection),
    },
  },
]

/** What a minion does on its own clocks. They run on from one life of a pooled node to the next. */
export class TimedActions {
  /**
   * One clock for each beat, at the same index. They start full, so a new instance waits a whole
   * period before its first action, and the owner's cooldown effect does not shorten that first
   * wait.
   */
  private readonly left = BEATS.map((beat) => beat.period)

  tick(minion: MinionController, dt: number): void {
    for (let i = 0; i < BEATS.length; i++) {
      const { period, wait, actions } = BEATS[i]
      const action = actions[kindOf(minion)]
      if (!action) continue
      // A tick that counts down does not act, even if it brings the clock to zero; the next one
      // does. A wait of 0.01 at 60 ticks a second therefore gives a shot on every second tick.
      if (this.left[i] > 0) {
        this.left[i] = countDown(this.left[i], dt)
        continue
      }
      action(triggerOf(minion))
      // The wait is asked for after each action, so a change in the owner's cooldown effect counts
      // from the next wait on. Time overrun is not carried over.
      this.left[i] = wait?.(minion._fromCharaIndex) ?? period
    }
  }
}

/** 100 to 400 units away, inside the map. */
function pointAround(center: Vec2): Vec2 {
  // The offset is added before the point is fitted to the map, because a centre near the edge can
  // throw it outside. Both steps change this new vector, not the centre.
  const point = new Vec2().setBearing(Utils.randomWithRange(0, 360))
  point.scale(Utils.randomWithRange(100, 400)).add(center)
  BattleProcessManager.Instance.resetPosByMapSize(point)
  return point
}
