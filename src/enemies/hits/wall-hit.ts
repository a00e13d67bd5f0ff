/*
 * Applies what a player's build does when an enemy is knocked into the map edge. hitWall joins the
 * enemy, its last attacker and the edge into one Impact and runs it through a single table, where
 * each row depends on a property of that player and has a rest time.
 */
import { MapSide } from '@/battle/process/map-bounds'
import { PropertyType as P, SkillName } from '@/data/vocab'
import {
  bloodSlash,
  byChance,
  finishOff,
  hasten,
  healToldByHost,
  isNoBoss,
  miniStars,
  type OnEnemy,
  placeOf,
  type Row,
  resting,
  runRows,
  shadowArrowRing,
  solidHit,
  stats,
  strike,
  stun,
  swiftCast,
  when,
  world,
} from '@/effects'
import type { EnemyController } from '../actor/enemy-controller'

interface Impact extends OnEnemy {
  readonly edge: MapSide
}

const REST = 1
const BOUNCE_REST = 0.1
/**
 * Scales the solid hit on a boss: with a share of 0.1 and 500 HP it is 10, where another enemy
 * would take 50.
 */
const BOSS_SHARE = 0.2

/**
 * Just the bounce needs a real edge; the other rows run for MapSide.NONE too.
 */
const onImpact: readonly Row<Impact>[] = [
  when(({ edge }) => edge !== MapSide.NONE, resting(BOUNCE_REST, P.ENEMY_CAN_BOUNCE_ON_WALL, bounce)),
  resting(REST, P.BACK_POWER_TO_WALL_STUN, byChance(stun)),
  resting(REST, P.SKILL_130_WALL_REDUCE_CD, byChance(hasten(SkillName.BASEBALL_BAT))),
  resting(REST, P.SWIFT_CAST_ON_WALL, byChance(swiftCast)),
  resting(REST, P.SOLID_ENEMY_MAX_HP_DAMAGE_ON_WALL, (t, share) =>
    solidHit(t, share * t.enemy._hp * (t.enemy._isBoss ? BOSS_SHARE : 1)),
  ),
  resting(REST, P.BACK_POWER_TO_WALL_DAMAGE_RATE, strike),
  resting(REST, P.CREATE_MINI_STAR_ON_WALL, miniStars),
  resting(REST, P.CREATE_BLEED_ATTACK_ON_WALL, bloodSlash),
  resting(REST, P.CREATE_SHADOW_ARROW_ON_WALL, shadowArrowRing),
  resting(REST, P.HEAL_BY_BACK_POWER_WALL, healToldByHost),
  resting(
    REST,
    P.HEAL_MAX_HP_ON_WALL,
    byChance((t) => healToldByHost(t, 0.05 * stats().getMaxHp(t.player))),
  ),
  resting(
    REST,
    P.MAGIC_BLAST_ON_BACK_POWER_WALL,
    byChance((t) => world().shots.createMagicBlast(t.player, placeOf(t), 3)),
  ),
  resting(
    REST,
    P.ATTACK_MULTI_FOREVER_BY_BACK_POWER_WALL,
    byChance(({ player }) =>
      stats().addForeverChangedValue(player, P.ATTACK_MULTI_FOREVER_BY_BACK_POWER_WALL, 0.01, true),
    ),
  ),
  when(isNoBoss, resting(REST, P.IMM_KILL_BY_BACK_POWER_WALL, byChance(finishOff))),
]

/** An enemy was knocked into the edge of the map. The rows use the build of the player who hurt it last. */
export function hitWall(enemy: EnemyController, edge: MapSide): void {
  runRows(onImpact, { enemy, player: enemy.life.lastAttacker, edge })
}

/**
 * Flips the part of the force that points across the edge and keeps the other: (3, 5) becomes (3,
 * -5) at the top or bottom and (-3, 5) at a side. It writes into the enemy's own force vector.
 */
function bounce({ enemy: { _backPowerForce: force }, edge }: Impact): void {
  if (edge === MapSide.TOP || edge === MapSide.BOTTOM) force.y = -force.y
  else force.x = -force.x
}
