import type { CtrlEffectType } from '@/data/vocab'
import { NetworkManager } from '@/managers'
import type { OnEnemy } from '../triggers/words'

/** The host tells the other player of every status that starts. `detail` is a duration, or 1 for a flag. */
export function reportStart({ enemy, player }: OnEnemy, type: CtrlEffectType, detail: number): void {
  if (enemy.online.isHost) NetworkManager.Instance.sendEnemyTriggerCtrlEffect(enemy._uid, player, type, detail)
}
