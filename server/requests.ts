// What the server does for each request.
import type { Request, RequestId } from '../src/online/wire/frame'
import { ERRORCODE, ID } from '../src/online/wire/rooms_pb'
import type { Client } from './client'
import type { Limits } from './limits'
import { type Program, packageOf } from './room-lists'
import type { Room, RoomSettings, Rooms } from './rooms'

/**
 * Answers a client's requests by reading or changing the shared rooms. HANDLERS leads from a
 * request's id to its function, which replies through the client it was given. Seats are found by
 * the client's key, so a player id inside a request gives no right to anything. Creating and
 * joining first go through `standUp`, which clears away a seat left behind by a lost socket. `now`
 * drives the budgets and lists, while `date` supplies the time told in a heartbeat.
 */
export interface Context {
  readonly rooms: Rooms
  readonly limits: Limits
  readonly now: () => number
  readonly date: () => number
}

type Handler<Id extends RequestId> = (context: Context, client: Client, request: Request<Id>) => void

const MAX_INFO_LENGTH = 256
const MAX_PROGRAM_LENGTH = 32

function mismatch(room: Program, player: Program): ERRORCODE {
  // A build that is empty on either side fits any other: '' meets 'a1', but 'a1' does not meet
  // 'b2'.
  const isOtherBuild = room.build !== player.build && room.build !== '' && player.build !== ''
  if (room.version !== player.version || isOtherBuild) return ERRORCODE.ERR_VersionNotMatch
  return packageOf(room) === packageOf(player) ? ERRORCODE.ERR_Ok : ERRORCODE.ERR_PlatFormNotMatch
}

/** A seat that the player has not claimed since reconnecting is given up. Returns whether they now have none. */
function standUp({ rooms }: Context, client: Client): boolean {
  const seat = rooms.seatsByKey.get(client.key)
  // A seat with a client is in use and blocks the request. One without is given up below.
  if (seat?.client) return false
  if (seat) rooms.leave(seat)
  return true
}

/**
 * Returns an error code instead of a room that the player may not enter. From an address that has guessed too often all
 * must wait, whether or not there is a private room of this number. The others stand in the list anyway.
 */
function lookUp({ rooms, now }: Context, { address }: Client, roomId: number): Room | ERRORCODE {
  const room = rooms.byId.get(roomId)
  if (room && !room.settings.isSecret) return room
  if (address.misses.leftAt(now()) < 1) return ERRORCODE.ERR_ServerMaintain
  // Only a number without a room costs a miss, so entering a private room by its right number uses
  // up nothing.
  if (!room) address.misses.spend(1, now())
  return room ?? ERRORCODE.ERR_NoRoom
}

function refusalToCreate(context: Context, client: Client, settings: RoomSettings): ERRORCODE {
  const { customRoomInfo, version, platForm } = settings
  if (customRoomInfo.length > MAX_INFO_LENGTH || version.length + platForm.length > MAX_PROGRAM_LENGTH)
    return ERRORCODE.ERR_RoomState
  // Comes after the length checks because it may give up an old seat. A request with overlong
  // texts is refused without touching that seat.
  if (!standUp(context, client)) return ERRORCODE.ERR_HadInRoom
  const { limits, rooms } = context
  const isCrowded = client.address.rooms >= limits.roomsPerAddress || rooms.byId.size >= limits.sockets
  return isCrowded ? ERRORCODE.ERR_ServerMaintain : ERRORCODE.ERR_Ok
}

const createRoom: Handler<ID.MSG_CreateRoom> = (context, client, { customRoomInfo, version, platForm, isSecret }) => {
  const settings = { customRoomInfo, version, platForm, isSecret, build: client.build }
  const errorCode = refusalToCreate(context, client, settings)
  client.answer(ID.MSG_CreateRoom, errorCode ? { errorCode } : { roomID: context.rooms.open(client, settings).id })
}

const joinRoom: Handler<ID.MSG_JoinRoom> = (context, client, request) => {
  const refuse = (errorCode: ERRORCODE) => client.answer(ID.MSG_JoinRoom, { errorCode })
  if (!standUp(context, client)) return refuse(ERRORCODE.ERR_HadInRoom)
  const room = lookUp(context, client, request.roomID)
  // Error codes are numbers and rooms are objects, so the type tells them apart.
  if (typeof room === 'number') return refuse(room)
  // While the host's socket is gone, a newcomer is told that there is no room, although the seat
  // may still be kept.
  if (!room.host.client) return refuse(ERRORCODE.ERR_NoRoom)
  const errorCode = room.guest
    ? ERRORCODE.ERR_RoomPlayerMax
    : mismatch(room.settings, { ...request, build: client.build })
  if (errorCode) return refuse(errorCode)
  // Spent last, so that being refused by a full or unfitting room takes nothing from the address's
  // budget.
  if (!client.address.joins.spend(1, context.now())) return refuse(ERRORCODE.ERR_ServerMaintain)
  // Sent before `join`, so that the guest has this answer ahead of anything that joining sets off.
  client.answer(ID.MSG_JoinRoom, { customRoomInfo: room.settings.customRoomInfo, otherPlayerID: room.host.alias })
  context.rooms.join(room, client)
}

const leaveRoom: Handler<ID.MSG_LeaveRoom> = ({ rooms }, client, { roomID }) => {
  const seat = rooms.seatsByKey.get(client.key)
  // Without a seat the left side is undefined, which equals no room number, so this also refuses a
  // player who sits nowhere.
  if (seat?.room.id !== roomID) return client.answer(ID.MSG_LeaveRoom, { errorCode: ERRORCODE.ERR_NoPlayer })
  rooms.leave(seat)
  client.answer(ID.MSG_LeaveRoom, {})
}

const claimSeat: Handler<ID.MSG_Connect> = (context, client, { battleID }) => {
  const seat = context.rooms.seatsByKey.get(client.key)
  if (seat?.room.id === battleID) {
    // Must go out before `resume`, since the game expects this answer ahead of the frames that
    // were kept for the seat.
    client.answer(ID.MSG_Connect, {})
    return seat.resume(client)
  }
  // Someone else's room ends in ERR_Token. Going through `lookUp` makes wrong numbers cost misses
  // here as they do when joining.
  const found = lookUp(context, client, battleID)
  client.answer(ID.MSG_Connect, { errorCode: typeof found === 'number' ? found : ERRORCODE.ERR_Token })
}

const listRooms: Handler<ID.MSG_GetRoomList> = ({ rooms, now }, client, request) => {
  if (!client.roomLists.spend(1, now()))
    return client.answer(ID.MSG_GetRoomList, { errorCode: ERRORCODE.ERR_ServerMaintain })
  client.send(rooms.lists.answerFor({ ...request, build: client.build }, now()))
}

/**
 * Entries are optional, so whoever looks up an id must expect to find none, as for MSG_Custom.
 */
export const HANDLERS: { [Id in RequestId]?: Handler<Id> } = {
  [ID.MSG_Heartbeat]: ({ date }, client) => client.answer(ID.MSG_Heartbeat, { NowTime: Math.floor(date() / 1000) }),
  [ID.MSG_Connect]: claimSeat,
  [ID.MSG_CreateRoom]: createRoom,
  [ID.MSG_JoinRoom]: joinRoom,
  [ID.MSG_LeaveRoom]: leaveRoom,
  [ID.MSG_GetRoomList]: listRooms,
}
