/*
 * Sends the player's requests about rooms to the server over the current session. Each function
 * gathers its fields from the player's profile, and one shared helper packs them under the message
 * id and hands them on. Creating, joining and listing rooms also state the app's version and
 * platform, and pass the answer to the caller's callback. Connecting and leaving take no callback.
 */
import { Const } from '@/data/vocab'
import { DataManager, NetworkManager } from '@/managers'
import { type AnyCallback, NetPacket, type OnAnswer } from '../session/net-packet'
import type { RequestFields, RequestId } from '../wire/frame'
import { ID } from '../wire/rooms_pb'

/**
 * The id decides which fields the compiler accepts, so a request cannot be built with those of
 * another message.
 */
function request<Id extends RequestId>(id: Id, fields: RequestFields<Id>, callback?: AnyCallback): void {
  NetworkManager.Instance.session._sendMsg(new NetPacket().initSendPacket(id, fields), callback)
}

const playerID = () => DataManager.Instance.getUserUid()
const introduction = () => ({
  playerID: playerID(),
  version: Const.APP_VERSION,
  platForm: String(Const.PACKAGE_TYPE),
})

/** Names the room that is held, if any, so that a new socket gets the player's seat. */
export function checkSendConnect(): void {
  // Room id 0 means that none is held.
  const battleID = DataManager.Instance.getOnlineRoomId()
  if (battleID !== 0) request(ID.MSG_Connect, { playerID: playerID(), battleID, token: '' })
}

export function sendCreateRoom(callback: OnAnswer<ID.MSG_CreateRoom>): void {
  const profile = DataManager.Instance
  const customRoomInfo = JSON.stringify({ onlineUserName: profile.getOnlineUserName() })
  request(ID.MSG_CreateRoom, { ...introduction(), customRoomInfo, isSecret: profile.isOnlinePrivateRoomOn() }, callback)
}

export function sendJoinRoom(roomID: number, callback: OnAnswer<ID.MSG_JoinRoom>): void {
  request(ID.MSG_JoinRoom, { ...introduction(), roomID }, callback)
}

export function sendLeaveRoom(roomID: number): void {
  request(ID.MSG_LeaveRoom, { playerID: playerID(), roomID })
}

export function sendGetRoomList(callback: OnAnswer<ID.MSG_GetRoomList>): void {
  request(ID.MSG_GetRoomList, introduction(), callback)
}
