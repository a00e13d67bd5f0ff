// What a fall does in a battle of two; alone it ends the run.
import { PropertyType as P } from '@/data/vocab'
import { at, explosion, grow, nearPoint, nonZero, repeat, type Row, runRows, stats, type Trigger } from '@/effects'
import { BattleProcessManager } from '@/managers'

const countAnyDeath: Row<Trigger> = nonZero(P.DAMAGE_MULTI_FOREVER_BY_ANY_DEAD, ({ player }, step) =>
  stats().addForeverChangedValue(player, P.DAMAGE_MULTI_FOREVER_BY_ANY_DEAD, step, true),
)

const afterOwnDeath: Row<Trigger>[] = [
  repeat(P.DEAD_EXPLODE, at(nearPoint, explosion)),
  grow(P.ATTACK_FOREVER_ADD_BY_DEAD, true),
  grow(P.MAX_HP_FOREVER_ADD_BY_DEAD, true),
  grow(P.DEFENCE_ADD_FOREVER_BY_DEAD, true),
  countAnyDeath,
]

const afterPartnerDeath: Row<Trigger>[] = [countAnyDeath, grow(P.INCOME_ADD_FOREVER_BY_OTHER_DEAD)]

export function runDeathEffects({ player }: Trigger): void {
  if (!BattleProcessManager.Instance.isMultiPlayer()) return
  runRows(afterOwnDeath, { player })
  runRows(afterPartnerDeath, { player: stats().getOtherCharaIndex(player) })
}
