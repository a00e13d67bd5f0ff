// What a fall does in a battle of two; alone it ends the run.
import { PropertyType as P } from '@/data/vocab'
import { BattleProcessManager } from '@/managers'
import { explodeNearby } from './acts'
import { type Row, repeat, runRows, type Trigger } from './kit'

const afterDeath: Row<Trigger>[] = [repeat(P.DEAD_EXPLODE, explodeNearby)]

export function runDeathEffects(trigger: Trigger): void {
  if (BattleProcessManager.Instance.isMultiPlayer()) runRows(afterDeath, trigger)
}
