/*
 * Turns news about the socket, the room and the partner into a tip and a way out to the lobby or
 * the run setup. The session calls the handlers for the socket and the server's notices, while
 * `update` looks each frame for a partner that has dropped out without one. The host keeps its
 * room when the guest goes, the guest falls back to the lobby, and a room given up offline is
 * remembered until the server can be told.
 */
import { showTip } from '@/app/text/tips'
import { showResult } from '@/battle/process/win-phases'
import { EventKey } from '@/data/vocab'
import { DataManager, EventManager, NetworkManager } from '@/managers'
import { CONNECTION_LOST, NO_ROOMS } from '../session/net-errors'
import type { OnAnswer } from '../session/net-packet'
import { ERRORCODE, type ID } from '../wire/rooms_pb'
import { type Parting, PartnerWatch } from './partner-watch'
import { checkSendConnect, sendLeaveRoom } from './room-requests'
import { WayOut } from './way-out'

/** Keeps the player's place in a room true: who comes, who goes, and what follows when either side drops out. */
export class Membership {
  readonly partner = new PartnerWatch()
  private readonly wayOut = new WayOut()
  /** A room that was given up while the server could not be told. */
  private abandonedRoomId = 0

  reset(): void {
    this.wayOut.cancel()
    this.abandonedRoomId = 0
    if (DataManager.Instance.getOnlineRoomId() !== 0) DataManager.Instance.onlineLeaveRoom()
  }

  update(dt: number): void {
    this.wayOut.update()
    const parting = this.partner.update(dt)
    // While one way out is under way, a second reason must not start another.
    if (parting && !this.wayOut.isUnderWay) this.onParting(parting)
  }

  onSocketOpen(): void {
    if (this.abandonedRoomId !== 0) sendLeaveRoom(this.abandonedRoomId)
    else checkSendConnect()
    this.abandonedRoomId = 0
  }

  onSocketLost(): void {
    // The socket can be lost again before the server was told, so an id that is already kept is
    // not overwritten.
    this.abandonedRoomId ||= DataManager.Instance.getOnlineRoomId()
    const { lacksRooms } = NetworkManager.Instance.session.socket
    this.wayOut.toLobby(`net_error_${lacksRooms ? NO_ROOMS : CONNECTION_LOST}`)
  }

  onPartnerGaveUp(): void {
    this.wayOut.toRunSetup('online_battle_exit_tip')
  }

  /** A refusal means that the room has ended meanwhile, or that the server was restarted. */
  readonly onSeatAnswer: OnAnswer<ID.MSG_Connect> = (ok) => {
    if (!ok) this.wayOut.toLobby(`net_error_${ERRORCODE.ERR_NoRoom}`)
  }

  readonly onOtherJoin: OnAnswer<ID.MSG_OtherJoinRoom> = (_ok, notice) => {
    if (!notice || DataManager.Instance.getOnlineRoomId() === 0) return
    const network = NetworkManager.Instance
    // Must come first: the outbox drops what it would send while no partner id is set, and the
    // setup below would be lost.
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
        this.wayOut.toRunSetup('online_player_leave')
        profile.setOnlineOtherUserUid('')
      } else this.wayOut.toLobby('online_player_leave')
    }
    NetworkManager.Instance.closePeer()
  }

  readonly onStart: OnAnswer<ID.MSG_Start> = (ok) => {
    if (ok) EventManager.Instance.emit(EventKey.ONLINE_START_BATTLE)
  }

  private onParting(parting: Parting): void {
    if (parting === 'gave up') return this.onPartnerGaveUp()
    if (parting === 'lost') return showResult(false)
    // The partner is silent but its socket may still live, so no notice from the server can be
    // counted on and the player leaves the room itself.
    sendLeaveRoom(DataManager.Instance.getOnlineRoomId())
    this.wayOut.toLobby('online_player_leave')
  }
}
