import { BattleObjectManager, DataManager } from '@/managers'
import { post } from '../messages/post'
import { CustomMsgType as Kind } from '../vocab'

/** Each answer may be as long as the field is full, so neither side does its part more often. */
const INTERVAL_SECONDS = 0.5
/** No field holds many more enemies. */
export const MOST_MISSED = 200

/**
 * A creation is lost on a guest whose page stands still as the day begins, and with the direct channel. The host's
 * reports then name an enemy that the guest has never met: it asks for that one, and the host repeats its creation.
 */
export class MissedEnemies {
  private readonly uids = new Set<number>()
  private wait = 0

  /** On the guest one that it lacks, on the host one that the guest has asked for. */
  note(uid: number): void {
    if (this.uids.size < MOST_MISSED) this.uids.add(uid)
  }

  update(dt: number): void {
    if (this.wait > 0) this.wait -= dt
    if (this.wait > 0 || this.uids.size === 0) return
    if (DataManager.Instance.isOnlineHost()) BattleObjectManager.Instance.repeatEnemyCreations(this.uids)
    else post(Kind.BATTLE_REQUIRE_PROCESS_TIME, { uids: [...this.uids] })
    this.uids.clear()
    this.wait = INTERVAL_SECONDS
  }
}
