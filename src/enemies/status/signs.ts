// The enemy's side of the marks that abilities put on it. What a mark does when set off belongs to its effect.
import { EffectType, PropertyType as P, SignType } from '@/data/vocab'
import {
  chance,
  has,
  healOne,
  type OnEnemy,
  pick,
  type Row,
  runRows,
  slow,
  solidHit,
  strike,
  stun,
  times,
  when,
  wins,
} from '@/effects'
import { NetworkManager } from '@/managers'
import type { EnemyController } from '../actor/enemy-controller'

interface NewSign extends OnEnemy {
  readonly type: EffectType
}

const onSign: readonly Row<NewSign>[] = [
  has(P.SOLID_DAMAGE_BY_CREATE_SIGN, solidHit),
  chance(P.CREATE_SAME_SIGN_TO_RANDOM_ENEMY, ({ player, type }) =>
    pick(1, (other) => other.showEffect(type, true, player)),
  ),
  has(P.DAMAGE_FOR_EVERY_SIGN, (t, count) => times(t.enemy.getSigningNum(), () => strike(t, count))),
  has(P.HEAL_BY_SIGN, healOne),
  when(({ type }) => type === EffectType.ANGRY_SIGN, chance(P.STUN_BY_ANGRY_SIGN, stun)),
  when(({ type }) => type === EffectType.BAD_LUCK_SIGN, chance(P.SLOW_BY_BAD_LUCK_SIGN, slow)),
]

/** An online copy gets its signs from the host alone. A second explode sign may set off the first. */
export function mayShow(enemy: EnemyController, type: EffectType, player: number): boolean {
  if (!SignType.includes(type)) return true
  const present = type === EffectType.EXPLODE_SIGN && enemy.getEffectCtr(type)
  if (present && wins(player, P.EXPLODE_SIGN_TRIGGER_BY_AGAIN)) present.onTriggerEffect(player)
  return !enemy.online.isCopy
}

export function afterShown(enemy: EnemyController, type: EffectType, player: number): void {
  if (!SignType.includes(type)) return
  runRows(onSign, { enemy, player, type })
  if (enemy.online.isHost) NetworkManager.Instance.sendEnemyTriggerSignEffect(enemy._uid, player, type)
}
