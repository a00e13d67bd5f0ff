// What the server does for each request.
import type { Request, RequestId } from '../src/online/wire/frame'
import { ERRORCODE, ID } from '../src/online/wire/rooms_pb'
import type { Client } from './client'
import type { Limits } from './limits'
import type { Room, RoomSettings, Rooms } from './rooms'

export interface Context {
  readonly rooms: Rooms
  readonly limits: Limits
  readonly now: () => number
  readonly random: () => number
}

type Handler<Id extends RequestId> = (context: Context, client: Client, request: Request<Id>) => void
type Build = Pick<RoomSettings, 'version' | 'platForm'>

const MOST_LISTED_ROOMS = 50
const MAX_INFO_LENGTH = 256
const MAX_BUILD_LENGTH = 32
/** The page is package 0 on a desktop and 4 on a phone, but one and the same program. */
const PAGE_PACKAGES = ['0', '4']

function mismatch(room: Build, player: Build): ERRORCODE {
  if (room.version !== player.version) return ERRORCODE.ERR_VersionNotMatch
  const bothOnPage = PAGE_PACKAGES.includes(room.platForm) && PAGE_PACKAGES.includes(player.platForm)
  return bothOnPage || room.platForm === player.platForm ? ERRORCODE.ERR_Ok : ERRORCODE.ERR_PlatFormNotMatch
}

/** A seat that the player has not claimed since reconnecting is given up. Returns whether they now have none. */
function standUp({ rooms }: Context, client: Client): boolean {
  const seat = rooms.seatsByKey.get(client.key)
  if (seat?.client) return false
  if (seat) rooms.leave(seat)
  return true
}

/** To an address that has guessed too often, no private room exists. The others stand in the list anyway. */
function lookUp({ rooms, now }: Context, { address }: Client, roomId: number): Room | undefined {
  const room = rooms.byId.get(roomId)
  if (room && !room.settings.isSecret) return room
  if (address.misses.leftAt(now()) < 1) return undefined
  if (!room) address.misses.spend(1, now())
  return room
}

function refusalToCreate(context: Context, client: Client, settings: RoomSettings): ERRORCODE {
  const { customRoomInfo, version, platForm } = settings
  if (customRoomInfo.length > MAX_INFO_LENGTH || version.length + platForm.length > MAX_BUILD_LENGTH)
    return ERRORCODE.ERR_RoomState
  if (!standUp(context, client)) return ERRORCODE.ERR_HadInRoom
  const { limits, rooms } = context
  const isCrowded = client.address.rooms >= limits.roomsPerAddress || rooms.byId.size >= limits.sockets
  return isCrowded ? ERRORCODE.ERR_ServerMaintain : ERRORCODE.ERR_Ok
}

const createRoom: Handler<ID.MSG_CreateRoom> = (context, client, { customRoomInfo, version, platForm, isSecret }) => {
  const settings = { customRoomInfo, version, platForm, isSecret }
  const errorCode = refusalToCreate(context, client, settings)
  client.answer(ID.MSG_CreateRoom, errorCode ? { errorCode } : { roomID: context.rooms.open(client, settings).id })
}

const joinRoom: Handler<ID.MSG_JoinRoom> = (context, client, request) => {
  const refuse = (errorCode: ERRORCODE) => client.answer(ID.MSG_JoinRoom, { errorCode })
  if (!standUp(context, client)) return refuse(ERRORCODE.ERR_HadInRoom)
  const room = lookUp(context, client, request.roomID)
  if (!room?.host.client) return refuse(ERRORCODE.ERR_NoRoom)
  const errorCode = room.guest ? ERRORCODE.ERR_RoomPlayerMax : mismatch(room.settings, request)
  if (errorCode) return refuse(errorCode)
  client.answer(ID.MSG_JoinRoom, { customRoomInfo: room.settings.customRoomInfo, otherPlayerID: room.host.alias })
  context.rooms.join(room, client)
}

const leaveRoom: Handler<ID.MSG_LeaveRoom> = ({ rooms }, client, { roomID }) => {
  const seat = rooms.seatsByKey.get(client.key)
  if (seat?.room.id !== roomID) return client.answer(ID.MSG_LeaveRoom, { errorCode: ERRORCODE.ERR_NoPlayer })
  rooms.leave(seat)
  client.answer(ID.MSG_LeaveRoom, {})
}

const claimSeat: Handler<ID.MSG_Connect> = (context, client, { battleID }) => {
  const seat = context.rooms.seatsByKey.get(client.key)
  if (seat?.room.id === battleID) {
    client.answer(ID.MSG_Connect, {})
    return seat.resume(client)
  }
  const errorCode = lookUp(context, client, battleID) ? ERRORCODE.ERR_Token : ERRORCODE.ERR_NoRoom
  client.answer(ID.MSG_Connect, { errorCode })
}

/** Rooms that can be joined come first. Each list begins somewhere else, since the lobby shows only a few. */
const listRooms: Handler<ID.MSG_GetRoomList> = ({ rooms, random, now }, client, request) => {
  if (!client.roomLists.spend(1, now()))
    return client.answer(ID.MSG_GetRoomList, { errorCode: ERRORCODE.ERR_ServerMaintain })
  const isListed = ({ settings, host }: Room) => !settings.isSecret && host.client && !mismatch(settings, request)
  const listed = [...rooms.byId.values()].filter(isListed)
  const start = Math.floor(random() * listed.length)
  const playersIn = (room: Room) => (room.guest ? 2 : 1)
  const roomList = [...listed.slice(start), ...listed.slice(0, start)]
    .sort((a, b) => playersIn(a) - playersIn(b))
    .slice(0, MOST_LISTED_ROOMS)
    .map((room) => ({ ...room.settings, playerID: room.host.alias, roomID: room.id, playerNum: playersIn(room) }))
  client.answer(ID.MSG_GetRoomList, { roomList })
}

export const HANDLERS: { [Id in RequestId]?: Handler<Id> } = {
  [ID.MSG_Heartbeat]: ({ now }, client) => client.answer(ID.MSG_Heartbeat, { NowTime: Math.floor(now() / 1000) }),
  [ID.MSG_Connect]: claimSeat,
  [ID.MSG_CreateRoom]: createRoom,
  [ID.MSG_JoinRoom]: joinRoom,
  [ID.MSG_LeaveRoom]: leaveRoom,
  [ID.MSG_GetRoomList]: listRooms,
}
