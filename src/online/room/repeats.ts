import { ownPlayer } from '@/app/focus/press-button'
import { EventKey } from '@/data/vocab'
import { BattleProcessManager, EventManager, GameManager, NetworkManager, UIManager } from '@/managers'
import { isBattleBuilt } from '../sync/in-battle'
import { OnlineBattleStatusType as Status } from '../vocab'

const BETWEEN_DAYS = [Status.IN_DAY_END, Status.IN_SHOP, Status.IN_SHOP_BLACK, Status.IN_CHOOSE]
/** The partner's news come first, since a new stage takes the ready marks back. */
const READY_DELAY = 1

function repeatReady(): void {
  const setup = UIManager.Instance.getUIControllerByName('UIMainController')
  if (!setup || setup.runStart._isClosing) return
  const network = NetworkManager.Instance
  const isReady = setup.isOnlineReady(ownPlayer())
  network.sendRoleInfo()
  network.sendBlessInfo()
  // The host asks for the start again if both are ready.
  EventManager.Instance.emit(EventKey.ONLINE_READY_CHANGE, ownPlayer(), isReady)
  network.sendReady(isReady)
}

export function repeatReadySoon(): void {
  GameManager.Instance.registerTimer(repeatReady, READY_DELAY)
}

/**
 * Nothing leaves while the socket is closed, and what a dying direct channel takes is lost. Meanwhile the players go on
 * choosing, buying and fighting. So each side then says again where it stands.
 */
export class Repeats {
  private owesBuild = false

  /** A direct channel has broken, or the socket is open again and the request for the seat has just left on it. */
  afterLoss(): void {
    const network = NetworkManager.Instance
    network.sendInstanceInfo()
    repeatReadySoon()
    this.owesBuild = GameManager.Instance.isInBattle()
    // The guest may have missed the host's stage, and the host does not know.
    if (!isBattleBuilt()) return network.sendBattleRequireProcessTime()
    const run = BattleProcessManager.Instance
    // A guest who has not begun this day yet must not count what follows to the last one.
    if (!run.isGameProcessEnd()) run.sendSyncOnlineProcessTime()
    run.day.roster.afterLoss()
    network.sendBattleCharaExp()
  }

  /**
   * Only while the socket is open. The build waits until both stand at the same step between two days. While one is a
   * step ahead, what grows as a day ends or begins would be lost in the other's copy, or come twice.
   */
  update(): void {
    if (!this.owesBuild || !isBattleBuilt()) return
    const network = NetworkManager.Instance
    const status = network.getCurBattleStatus()
    if (!BETWEEN_DAYS.includes(status) || status !== network.membership.partner.status) return
    this.owesBuild = false
    network.sendBattleData()
  }
}
