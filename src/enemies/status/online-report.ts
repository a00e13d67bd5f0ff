import type { CtrlEffectType } from '@/data/vocab'
import type { OnEnemy } from '@/effects'
import { NetworkManager } from '@/managers'

/** The host tells the other player of every status that starts. `detail` is a duration, or 1 for a flag. */
export function reportStart({ enemy, player }: OnEnemy, type: CtrlEffectType, detail: number): void {
  if (enemy.online.isHost) NetworkManager.Instance.sendEnemyTriggerCtrlEffect(enemy._uid, player, type, detail)
}
