import { BattleObjectManager, GameManager, NetworkManager } from '@/managers'

type Receiver = (message: never) => void

/** While a retry loads, `isInBattle` is true already, but there is no world yet. */
export const isBattleBuilt = () => GameManager.Instance.isInBattle() && BattleObjectManager.Instance.hasWorld

/** The same receivers, deaf while there is no battle to apply their messages to. News of a day waits until it has begun. */
export function onlyInBattle<Table extends Record<number, Receiver>>(receivers: Table): Table {
  const wrapped = Object.entries(receivers).map(([kind, receive]) => [
    kind,
    (message: never) => NetworkManager.Instance.handOver.takeInItsDay(() => isBattleBuilt() && receive(message)),
  ])
  return Object.fromEntries(wrapped)
}
