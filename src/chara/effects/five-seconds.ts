import { PropertyType as P } from '@/data/vocab'
import {
  at,
  explosion,
  has,
  nearPoint,
  repeat,
  rollBelow,
  type Row,
  stats,
  throwCoins,
  type Trigger,
  world,
} from '@/effects'

export const everyFiveSeconds: Row<Trigger>[] = [
  has(P.BACK_POWER_BO_BY_SECOND, ({ player }, waves) => world().shots.createBackPowerBo(player, null, waves)),
  has(P.BLOCK_GET_BY_SECOND, ({ player }, odds) => {
    if (rollBelow(odds)) stats().blockSet(player)
  }),
  repeat(P.EXPLODE_RANDOM_POS_BY_TIME, at(nearPoint, explosion)),
  has(P.CREATE_COIN_BULLET_BY_TIME, throwCoins),
]
