// The frames of `rooms.proto`. The room server shares this folder with the game, and nothing else.
import {
  create,
  type DescMessage,
  fromBinary,
  type MessageInitShape,
  type MessageShape,
  toBinary,
} from '@bufbuild/protobuf'
import * as pb from './rooms_pb'

/**
 * Two bytes for the length of the body, then one for the id.
 */
export const HEADER_BYTES = 3
const MAX_BODY_BYTES = 0xffff
export const MAX_FRAME_BYTES = HEADER_BYTES + MAX_BODY_BYTES

/** The type of each message's body, by its direction. */
const PacketCodecTable = {
  toServer: {
    [pb.ID.MSG_Heartbeat]: pb.C2S_HeartBeatMsgSchema,
    [pb.ID.MSG_CreateRoom]: pb.C2S_CreateRoomMsgSchema,
    [pb.ID.MSG_JoinRoom]: pb.C2S_JoinRoomMsgSchema,
    [pb.ID.MSG_LeaveRoom]: pb.C2S_LeaveRoomMsgSchema,
    [pb.ID.MSG_GetRoomList]: pb.C2S_GetRoomListMsgSchema,
    [pb.ID.MSG_Connect]: pb.C2S_ConnectMsgSchema,
    [pb.ID.MSG_Ready]: pb.C2S_ReadyMsgSchema,
    [pb.ID.MSG_Custom]: pb.C2S_CustomMsgSchema,
    [pb.ID.MSG_Input]: pb.C2S_InputMsgSchema,
  },
  toClient: {
    [pb.ID.MSG_Heartbeat]: pb.S2C_HeartBeatMsgSchema,
    [pb.ID.MSG_CreateRoom]: pb.S2C_CreateRoomMsgSchema,
    [pb.ID.MSG_JoinRoom]: pb.S2C_JoinRoomMsgSchema,
    [pb.ID.MSG_LeaveRoom]: pb.S2C_LeaveRoomMsgSchema,
    [pb.ID.MSG_GetRoomList]: pb.S2C_GetRoomListMsgSchema,
    [pb.ID.MSG_Connect]: pb.S2C_ConnectMsgSchema,
    [pb.ID.MSG_Ready]: pb.S2C_ReadyMsgSchema,
    [pb.ID.MSG_Custom]: pb.S2C_CustomMsgSchema,
    [pb.ID.MSG_OtherJoinRoom]: pb.S2C_OtherJoinRoomMsgSchema,
    [pb.ID.MSG_OtherLeaveRoom]: pb.S2C_OtherLeaveRoomMsgSchema,
    [pb.ID.MSG_Start]: pb.S2C_StartMsgSchema,
    [pb.ID.MSG_Frame]: pb.S2C_FrameMsgSchema,
  },
}

type ToServer = typeof PacketCodecTable.toServer
type ToClient = typeof PacketCodecTable.toClient

export type Direction = keyof typeof PacketCodecTable
export type RequestId = keyof ToServer
export type AnswerId = keyof ToClient
export type Request<Id extends RequestId> = MessageShape<ToServer[Id]>
export type Answer<Id extends AnswerId> = MessageShape<ToClient[Id]>
/**
 * What a writer passes in may leave fields out; `create` fills in their defaults. The shapes above
 * are the complete messages that reading gives.
 */
export type RequestFields<Id extends RequestId> = MessageInitShape<ToServer[Id]>
export type AnswerFields<Id extends AnswerId> = MessageInitShape<ToClient[Id]>

/**
 * Some ids go one way only, such as `MSG_Input` to the server and `MSG_Start` to the client, so
 * the same id can have a type in one direction and none in the other.
 */
export function bodyTypeOf(id: number, direction: Direction): DescMessage | undefined {
  const types: Partial<Record<number, DescMessage>> = PacketCodecTable[direction]
  return types[id]
}

export const idOf = (frame: Uint8Array): pb.ID => frame[2]
/**
 * High byte first: 1 and 47 give 303. The header itself is not counted.
 */
export const statedLengthOf = (frame: Uint8Array) => (frame[0] << 8) | frame[1]
/**
 * False for a frame with bytes missing or left over, and for one shorter than its header, as the
 * sum is at least three.
 */
export const isWhole = (frame: Uint8Array) => frame.length === HEADER_BYTES + statedLengthOf(frame)

/** Null when the body is too long for a frame. */
export function writeFrame(id: number, type: DescMessage, fields: MessageInitShape<DescMessage>): Uint8Array | null {
  const body = toBinary(type, create(type, fields))
  if (body.length > MAX_BODY_BYTES) return null
  const frame = new Uint8Array(HEADER_BYTES + body.length)
  // The check above keeps the length within two bytes; a larger one would be cut to its low bits
  // without an error.
  frame.set([body.length >> 8, body.length & 0xff, id])
  frame.set(body, HEADER_BYTES)
  return frame
}

export const writeRequest = <Id extends RequestId>(id: Id, fields: RequestFields<Id>) =>
  writeFrame(id, PacketCodecTable.toServer[id], fields)

export const writeAnswer = <Id extends AnswerId>(id: Id, fields: AnswerFields<Id>) =>
  writeFrame(id, PacketCodecTable.toClient[id], fields)

/** Null when the body is not of that type. */
export function readBody<Type extends DescMessage>(frame: Uint8Array, type: Type): MessageShape<Type> | null {
  try {
    // Fields that the type does not know are dropped and do not make the body fail. `fromBinary`
    // throws on malformed bytes, which becomes null here.
    return fromBinary(type, frame.subarray(HEADER_BYTES), { readUnknownFields: false })
  } catch {
    return null
  }
}

/**
 * Field number 1, shifted left by three, plus 2, the wire type of a value with a stated length.
 */
const FIRST_FIELD_AS_TEXT = 0x0a

/** Whether the body is field 1 and nothing else. Such a frame can be relayed unread: no error code can hide in it. */
export function holdsOneText(frame: Uint8Array): boolean {
  if (frame[HEADER_BYTES] !== FIRST_FIELD_AS_TEXT) return false
  let at = HEADER_BYTES + 1
  let length = 0
  // A length comes in groups of seven bits, lowest first. Three groups hold 21 bits, more than any
  // body needs.
  for (let shift = 0; shift <= 14; shift += 7) {
    const byte = frame[at++]
    // For 300 the bytes are 0xac and 0x02: 44, plus 2 shifted by seven, which is 256.
    length |= (byte & 0x7f) << shift
    // A byte below 0x80 is the last of the length. The text must then end exactly with the frame,
    // so a second field or a missing byte gives false.
    if (byte < 0x80) return at + length === frame.length
  }
  // Reached when the length runs past three bytes or the frame ends within it.
  return false
}
