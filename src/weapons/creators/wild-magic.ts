// Wild magic casts any weapon or skill as if the player owned it.
import { isMirrored } from '@/chara/data/ownership'
import { BattleConfig } from '@/data/config/battle-config'
import { EffectType, PropertyType as P } from '@/data/vocab'
import {
  at,
  block,
  burn,
  chance,
  chaosStones,
  ECHO_DELAY,
  freeze,
  has,
  holds,
  isDayOver,
  magicBlasts,
  nearestEnemyPlace,
  onRandomEnemies,
  popUpSkillName,
  type Row,
  runRows,
  shadowArrowRing,
  sign,
  staggered,
  stats,
  valueOf,
  wins,
  world,
} from '@/effects'
import { NetworkManager } from '@/managers'
import { pickVariant } from '../dispatch/requests'

/**
 * Caps the level after the bonus is added; there is no lower limit.
 */
const HIGHEST_LEVEL = 6
/** Of the current hp. */
const BACKFIRE_SHARE = 0.1

/**
 * Side effects that follow every cast, echoes and replays included. Rows that call world() do so
 * inside functions, so the world is looked up when a row runs and not when this module loads.
 */
const onWildMagic: Row[] = [
  has(P.CREATE_CHAOS_STONE_RAIN_BY_WILD_MAGIC, chaosStones),
  has(P.CREATE_SHADOW_ARROW_BY_WILD_MAGIC, shadowArrowRing),
  has(P.CREATE_MAGIC_BLAST_RANDOM_BY_WILD_MAGIC, at(nearestEnemyPlace, magicBlasts)),
  chance(P.CREATE_BACK_POWER_BO_BY_WILD_MAGIC, ({ player }) => world().shots.createBackPowerBo(player)),
  chance(P.GET_BLOCK_BY_WILD_MAGIC, block),
  sign(P.CURSE_SIGN_RANDOM_BY_WILD_MAGIC, EffectType.CURSE_SIGN),
  sign(P.CRIT_SIGN_RANDOM_BY_WILD_MAGIC, EffectType.CRIT_SIGN),
  chance(P.THUNDER_BALL_BY_WILD_MAGIC, ({ player }) => world().shots.createThunderBall(player, 1)),
  onRandomEnemies(P.FREEZE_BY_WILD_MAGIC, freeze),
  onRandomEnemies(P.BURN_RANDOM_BY_WILD_MAGIC, burn),
]

/** Without a skill, each cast picks its own. Online only the player's own machine decides, and tells the other. */
export function createWildMagic(player: number, baseLevel: number, skillId?: number | null): void {
  // Runs before anything is rolled or sent, so a mirrored player causes no draws and no damage
  // here.
  if (isMirrored(player) || isDayOver()) return
  // Settled once, so the echoes keep the level of the first cast.
  const level = Math.min(HIGHEST_LEVEL, baseLevel + valueOf(player, P.WILD_MAGIC_LEVEL_ADD))
  const cast = () => {
    // Inside the closure, so each echo picks again unless a skill was given. An id of 0 also
    // counts as none.
    const picked = skillId || pickVariant(BattleConfig.WildMagicRandomSkillIds)
    realCreateWildMagic(player, level, picked)
    // Sends the final level and the chosen skill, which spares the receiver any roll for them.
    // Echoes pass through here too, each with its own message.
    if (NetworkManager.Instance.isOnline()) NetworkManager.Instance.sendBattleCharaWildMagic(level, picked)
  }
  cast()
  // Rolled once, after the first cast, so echoes cannot earn further echoes and a lost gamble
  // costs hp only once the first cast is out.
  staggered(rollExtraCasts(player), ECHO_DELAY, ECHO_DELAY, cast)
}

/** One cast with its side effects; the other machine replays it from the message. */
export function realCreateWildMagic(player: number, level: number, skillId: number): void {
  world().createBullet(player, skillId, level)
  popUpSkillName(player, skillId, level)
  runRows(onWildMagic, { player })
}

/**
 * Returns 0 to 2. The two chances are independent: losing the gamble costs hp but does not take
 * away the extra cast won by the other property.
 */
function rollExtraCasts(player: number): number {
  const safeCasts = wins(player, P.WILD_MAGIC_AGAIN) ? 1 : 0
  const gamble = P.WILD_MAGIC_CAST_AGAIN_BUT_FAIL_UNSOURCED_DAMAGE
  if (wins(player, gamble)) return safeCasts + 1
  // A lost roll and a property the player lacks both fail the check above, so holds tells them
  // apart. At 250 hp a loss costs 25.
  if (holds(player, gamble)) stats().unsourcedDamage(player, BACKFIRE_SHARE * stats().getHp(player))
  return safeCasts
}
