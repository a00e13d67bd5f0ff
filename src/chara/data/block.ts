// A block charge stops one whole hit.
import { DailyChallengeType as Challenge, Const, EffectType, PropertyType as P } from '@/data/vocab'
import {
  chance,
  flash,
  flyShields,
  has,
  healParty,
  knockBackWaves,
  onRandomEnemies,
  type Row,
  rollBelow,
  runRows,
  shield,
  sign,
  stats,
  type Trigger,
  when,
  wildMagic,
  world,
} from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { NetworkManager } from '@/managers'
import { isMirrored, isOwnOnline } from './ownership'
import type { PlayerState } from './player-state'

interface Blocked extends Trigger {
  /** The enemy whose body was blocked; none for a shot. */
  readonly enemy?: EnemyController | null
}

const beforeCharge: Row<Trigger>[] = [
  when(({ player }) => stats().getHasBlock(player), has(P.BACK_POWER_BO_BY_REPEAT_BLOCK, knockBackWaves)),
  has(P.CREATE_FLY_SHIELD_WHEN_GET_BLOCK, flyShields),
  chance(P.WILD_MAGIC_1_BY_GET_BLOCK, wildMagic),
  sign(P.BAD_LUCK_SIGN_RANDOM_BY_GET_BLOCK, EffectType.BAD_LUCK_SIGN),
]

const onBlock: Row<Blocked>[] = [
  has(P.CRIT_MUST_ON_BLOCK, ({ player }, count) => stats().mustCritSet(player, count)),
  has(P.BACK_POWER_BO_ON_BLOCK, knockBackWaves),
  has(P.GET_SHIELD_WHEN_BLOCK_BREAK, shield),
  has(P.DAMAGE_ALL_BY_BLOCK, ({ player }, rate) =>
    world().dealDamageToAllEnemies(player, stats().calculateDamage(player, rate * stats().getDefence(player))),
  ),
  has(P.HEAL_ALL_BY_BLOCK_BASE_ON_ATTACK, ({ player }, rate) =>
    healParty(player, Math.max(1, rate * stats().getAttackDamage(player))),
  ),
  chance(P.FLASH_BY_BLOCK_TRIGGER, flash),
  onRandomEnemies(P.STUN_AND_BACK_POWER_BY_BLOCK, ({ player, enemy }) => {
    const node = world().getCharaNode(player)
    if (node) enemy.addBackPowerForce(player, node, 5 * Const.BACK_POWER_FACTOR)
    enemy.stunned(player)
  }),
  ({ player }) => {
    if (stats().hasChallengeId(Challenge.DODGE_AND_BLOCK_HURT))
      stats().unsourcedDamage(player, 0.3 * stats().getHp(player))
  },
  has(P.BLOCK_DAMAGE_AND_FOREVER_MAX_HP_ADD, ({ player, enemy }, growth) => {
    if (!enemy) return
    enemy.damaged(player, stats().calculateDamage(player, stats().getMaxHp(player)), true)
    stats().addForeverChangedValue(player, P.BLOCK_DAMAGE_AND_FOREVER_MAX_HP_ADD, growth, true)
  }),
]

export function gainBlock(p: PlayerState): void {
  runRows(beforeCharge, { player: p.index })
  if (isMirrored(p.index)) return
  // The peer may have seen the hit already. A charge that adds nothing here must not arm its copy again.
  if (p.data.blockSet() && isOwnOnline(p.index)) NetworkManager.Instance.sendBattleCharaBlock()
}

/** Each machine spends its own copy of a charge, at the hit that it sees, so every charge has its effects on both. */
export function adoptPeerBlock(p: PlayerState, hasBlock: boolean): void {
  if (isMirrored(p.index) && hasBlock) p.data.blockSet()
}

export function blockHit(p: PlayerState, enemy?: EnemyController | null): void {
  runRows(onBlock, { player: p.index, enemy })
  if (rollBelow(p.value(P.BLOCK_NOT_COST))) return
  p.data.blockUse()
}
