import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { BattleObjectManager, BattleProcessManager, DataManager, NetworkManager } from '@/managers'
import { post } from '../messages/post'
import { CustomMsgType as Kind } from '../vocab'

/** Each answer may be as long as the field is full, so neither side does its part more often. */
const INTERVAL_SECONDS = 0.5
/** No field holds many more enemies. */
export const MOST_MISSED = 200
/** A second of the host's clock, in which it reports each living enemy many times. */
const HOST_TIMES_BETWEEN_LOOKS = 5

/**
 * A creation is lost on a guest whose page stands still as the day begins, and with the direct channel, and so is a
 * death. The host's reports then name an enemy that the guest has never met, or one of the guest's no more: it asks for
 * that one, and the host repeats what has become of it.
 */
export class MissedEnemies {
  private readonly uids = new Set<number>()
  private wait = 0
  private hostTimes = 0

  /** On the guest one that it is in doubt about, on the host one that the guest has asked for. */
  note(uid: number): void {
    if (this.uids.size < MOST_MISSED) this.uids.add(uid)
  }

  /** The guest goes by the host's clock, which stands when the reports do. */
  onHostTime(): void {
    if (++this.hostTimes % HOST_TIMES_BETWEEN_LOOKS === 0) this.noteLiving((enemy) => !enemy.online.takeNews())
  }

  /** With the direct channel any death may have been lost. The host needs a moment to notice that it is gone. */
  onDirectBreak(): void {
    if (DataManager.Instance.isOnlineHost()) return
    this.noteLiving(() => true)
    for (const uid of BattleProcessManager.Instance.day.unconfirmedKills.keys()) this.note(uid)
    this.wait = INTERVAL_SECONDS
  }

  update(dt: number): void {
    if (this.wait > 0) this.wait -= dt
    if (this.wait > 0 || this.uids.size === 0) return
    if (DataManager.Instance.isOnlineHost()) this.answer()
    else post(Kind.BATTLE_REQUIRE_PROCESS_TIME, { uids: [...this.uids] })
    this.uids.clear()
    this.wait = INTERVAL_SECONDS
  }

  private noteLiving(isInDoubt: (enemy: EnemyController) => boolean): void {
    for (const enemy of BattleObjectManager.Instance.getAllEnemy())
      if (!enemy.isDead() && isInDoubt(enemy)) this.note(enemy.getId())
  }

  private answer(): void {
    BattleObjectManager.Instance.repeatEnemyCreations(this.uids)
    const { fallen } = BattleProcessManager.Instance.day
    for (const uid of this.uids) {
      const place = fallen.get(uid)
      if (place) NetworkManager.Instance.sendEnemyInfo(uid, 0, place)
    }
  }
}
