import { PropertyType as P } from '@/data/vocab'
import { explodeNearby, stats, throwCoins, world } from './acts'
import { has, repeat, rollBelow, type Row, type Trigger } from './kit'

export const everyFiveSeconds: Row<Trigger>[] = [
  has(P.BACK_POWER_BO_BY_SECOND, ({ player }, waves) => world().createBackPowerBo(player, null, waves)),
  has(P.BLOCK_GET_BY_SECOND, ({ player }, odds) => {
    if (rollBelow(odds)) stats().blockSet(player)
  }),
  repeat(P.EXPLODE_RANDOM_POS_BY_TIME, explodeNearby),
  has(P.CREATE_COIN_BULLET_BY_TIME, ({ player }, share) => throwCoins(player, share)),
]
