// What follows when the two players bump into each other, and when a shield breaks.
import { Const, MinionType, PropertyType as P } from '@/data/vocab'
import {
  chance,
  type CharaTrigger,
  has,
  heal,
  healParty,
  onRandomEnemies,
  repeat,
  type Row,
  stats,
  type Trigger,
  world,
} from '@/effects'

/**
 * The rows need the character itself and not just the player, because coins drop where it stands.
 * Each effect hangs on the property named in its row.
 */
export const afterBump: Row<CharaTrigger>[] = [
  has(P.COLLISION_OTHER_HEAL, ({ player }, amount) => heal(player, amount)),
  repeat(P.COLLISION_OTHER_CREATE_THUNDER, ({ player }) => {
    // There may be no point to strike, and then this bolt is left out.
    const point = world().getRandWorldPosAroundChara(player)
    if (point) world().shots.createThunderBullet(player, point)
  }),
  has(P.COLLISION_OTHER_CREATE_RAINBOW_ARROW, ({ player }, count) => world().shots.createRainbowArrow(player, count)),
  chance(P.COLLISION_OTHER_CREATE_MINION, ({ player }) => world().createMinion(player, MinionType.NORMAL, 1)),
  has(P.COLLISION_OTHER_CREATE_COIN, ({ player, chara }, count) =>
    world().createExtraMoney(player, count, chara.node.worldPosition),
  ),
  chance(P.BACK_POWER_ALL_BY_OTHER_COLLISION, ({ player }) =>
    world().backPowerToAllEnemies(player, Const.BACK_POWER_FACTOR),
  ),
]

/**
 * A plain trigger is enough here, as nothing reads the character. The party heal is a share of the
 * player's attack, but at least 1: a rate of 0.02 with 30 attack gives 0.6, which is raised to 1.
 */
export const afterShieldBreak: Row<Trigger>[] = [
  onRandomEnemies(P.SHIELD_EXPLODE, ({ player, enemy }) =>
    world().shots.createExplodeBullet(player, enemy.node.worldPosition),
  ),
  has(P.HEAL_ALL_BY_SHIELD_0_BASE_ON_ATTACK, ({ player }, rate) =>
    healParty(player, Math.max(1, rate * stats().getAttackDamage(player))),
  ),
]
