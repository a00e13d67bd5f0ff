import { ownPlayer } from '@/app/focus/press-button'
import { EventKey } from '@/data/vocab'
import { EventManager, GameManager, NetworkManager, UIManager } from '@/managers'
import { isBattleBuilt } from '../sync/in-battle'
import { OnlineBattleStatusType as Status } from '../vocab'

const BETWEEN_DAYS = [Status.IN_DAY_END, Status.IN_SHOP, Status.IN_SHOP_BLACK, Status.IN_CHOOSE]
/** The partner's news come first, since a new stage takes the ready marks back. */
const READY_DELAY = 1
/** What is sent so shortly before the socket closes may be lost. */
const UNDER_WAY_SECONDS = 0.5

function repeatReady(): void {
  const setup = UIManager.Instance.getUIControllerByName('UIMainController')
  if (!setup) return
  const network = NetworkManager.Instance
  const isReady = setup.isOnlineReady(ownPlayer())
  network.sendRoleInfo()
  network.sendBlessInfo()
  // The host asks for the start again if both are ready.
  EventManager.Instance.emit(EventKey.ONLINE_READY_CHANGE, ownPlayer(), isReady)
  network.sendReady(isReady)
}

/**
 * Nothing leaves while the socket is closed, but after an orderly close the players go on choosing and buying. Once the
 * room server has given the seat back, this side repeats what nothing else would tell the partner.
 */
export class Repeats {
  /** While it is above 0, the guest may not know the stage. */
  private stageDoubt = 0
  private owesBuild = false

  onStageChange(): void {
    this.stageDoubt = UNDER_WAY_SECONDS
  }

  onSeatTaken(): void {
    if (this.stageDoubt > 0) NetworkManager.Instance.sendInstanceInfo()
    GameManager.Instance.registerTimer(repeatReady, READY_DELAY)
    this.owesBuild = GameManager.Instance.isInBattle()
    this.repeatBuild()
  }

  /** Only while the socket is open. */
  update(dt: number): void {
    this.stageDoubt -= dt
    if (this.owesBuild) this.repeatBuild()
  }

  /**
   * The build waits until both stand at the same step between two days. While one is a step ahead, what grows as a day
   * ends or begins would be lost in the other's copy, or come twice.
   */
  private repeatBuild(): void {
    const network = NetworkManager.Instance
    const status = network.getCurBattleStatus()
    const areTogether = BETWEEN_DAYS.includes(status) && status === network.membership.partner.status
    if (!areTogether || !isBattleBuilt()) return
    this.owesBuild = false
    network.sendBattleData()
  }
}
