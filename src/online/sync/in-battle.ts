import { BattleObjectManager, GameManager } from '@/managers'

/** A retry counts as in a battle all through its loading, hence the second question. */
export const isBattleBuilt = () => GameManager.Instance.isInBattle() && BattleObjectManager.Instance.hasWorld

/** The same receivers, deaf while there is no battle to apply their messages to. */
export function onlyInBattle<Table extends Record<number, (message: never) => void>>(receivers: Table): Table {
  const guard = (receive: (message: never) => void) => (message: never) => isBattleBuilt() && receive(message)
  return {
    ...receivers,
    ...Object.fromEntries(Object.entries(receivers).map(([kind, receive]) => [kind, guard(receive)])),
  }
}
