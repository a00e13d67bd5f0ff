import { EventKey } from '@/data/vocab'
import { DataManager, EventManager, GameManager, NetworkManager } from '@/managers'
import type { OnAnswer } from '../session/net-packet'
import { CONNECTION_LOST, showNetError, showTip } from '../session/tips'
import { OnlineBattleStatusType } from '../vocab'
import type { ID } from '../wire/rooms_pb'
import { checkSendConnect, sendLeaveRoom } from './room-requests'
import { WayOut } from './way-out'

/** A partner reports its status every second. One whose page is frozen may keep its socket all the same. */
const PARTNER_SILENCE_SECONDS = 28
/** Longer than the two ever are apart when they leave a run together. */
const LEFT_BEHIND_SECONDS = 10

/** Keeps the player's place in a room true: who comes, who goes, and what follows when either side drops out. */
export class Membership {
  readonly wayOut = new WayOut()
  /** A room that was given up while the server could not be told. */
  private abandonedRoomId = 0
  private partnerSilentFor = 0
  private partnerWasInRun = false
  private partnerIsInSetup = true
  private leftBehindFor = 0

  reset(): void {
    this.wayOut.cancel()
    this.abandonedRoomId = 0
    if (DataManager.Instance.getOnlineRoomId() !== 0) DataManager.Instance.onlineLeaveRoom()
  }

  update(dt: number): void {
    this.wayOut.update()
    if (GameManager.Instance.isInBattle() && !this.wayOut.leadsToLobby) return this.watchPartner(dt)
    this.partnerSilentFor = this.leftBehindFor = 0
    this.partnerWasInRun = false
  }

  notePartnerStatus(status: OnlineBattleStatusType): void {
    this.partnerSilentFor = 0
    this.partnerIsInSetup = status === OnlineBattleStatusType.IN_MAIN
    this.partnerWasInRun ||= !this.partnerIsInSetup
  }

  onSocketOpen(): void {
    if (this.abandonedRoomId !== 0) sendLeaveRoom(this.abandonedRoomId)
    else checkSendConnect()
    this.abandonedRoomId = 0
  }

  onSocketLost(): void {
    this.abandonedRoomId ||= DataManager.Instance.getOnlineRoomId()
    this.wayOut.toLobby()
    showNetError(CONNECTION_LOST)
  }

  onPartnerGaveUp(): void {
    this.wayOut.toRunSetup()
    showTip('online_battle_exit_tip')
  }

  /** A refusal means that the room has ended meanwhile, or that the server was restarted. */
  readonly onSeatAnswer: OnAnswer<ID.MSG_Connect> = (ok) => {
    if (!ok) this.wayOut.toLobby()
  }

  readonly onOtherJoin: OnAnswer<ID.MSG_OtherJoinRoom> = (_ok, notice) => {
    if (!notice || DataManager.Instance.getOnlineRoomId() === 0) return
    const network = NetworkManager.Instance
    DataManager.Instance.setOnlineOtherUserUid(notice.joinPlayerID)
    network.sendRoleInfo()
    network.sendInstanceInfo()
    network.sendBlessInfo()
    showTip('online_player_join')
    network.connectPeer()
  }

  readonly onOtherLeave: OnAnswer<ID.MSG_OtherLeaveRoom> = (_ok, notice) => {
    if (!notice) return
    const profile = DataManager.Instance
    if (notice.leavePlayerID === profile.getOnlineOtherUserUid()) {
      if (profile.isOnlineHost()) {
        this.wayOut.toRunSetup()
        profile.setOnlineOtherUserUid('')
      } else this.wayOut.toLobby()
      showTip('online_player_leave')
    }
    NetworkManager.Instance.closePeer()
  }

  readonly onStart: OnAnswer<ID.MSG_Start> = (ok) => {
    if (ok) EventManager.Instance.emit(EventKey.ONLINE_START_BATTLE)
  }

  /** In a run every step waits for the partner, so one who has gone without a word must be noticed. */
  private watchPartner(dt: number): void {
    this.partnerSilentFor += dt
    this.leftBehindFor = this.partnerWasInRun && this.partnerIsInSetup ? this.leftBehindFor + dt : 0
    if (this.partnerSilentFor >= PARTNER_SILENCE_SECONDS) {
      sendLeaveRoom(DataManager.Instance.getOnlineRoomId())
      this.wayOut.toLobby()
      showTip('online_player_leave')
    } else if (this.leftBehindFor >= LEFT_BEHIND_SECONDS) {
      this.partnerWasInRun = false
      this.onPartnerGaveUp()
    }
  }
}
