import type { DescMessage, Message, MessageInitShape } from '@bufbuild/protobuf'
import { Logger } from '@/core/logger'
import {
  type Answer,
  type AnswerId,
  bodyTypeOf,
  HEADER_BYTES,
  idOf,
  isWhole,
  type RequestFields,
  type RequestId,
  readBody,
  statedLengthOf,
  writeFrame,
} from '../wire/frame'
import type { ERRORCODE, ID } from '../wire/rooms_pb'
import { showNetError, UNREADABLE } from './net-errors'

/** The answer is there only when `ok`; otherwise the player has been told what went wrong. */
export type OnAnswer<Id extends AnswerId> = (ok: boolean, answer?: Answer<Id>) => void
export type AnyCallback = (ok: boolean, answer?: never) => void

/** One frame that is being built or has been received. */
export class NetPacket {
  private _pbId: ID | null = null
  private _pbObj: MessageInitShape<DescMessage> | (Message & { errorCode?: ERRORCODE }) | null = null
  private _pbInterface: DescMessage | undefined

  initSendPacket<Id extends RequestId>(id: Id, message: RequestFields<Id>): this {
    this._pbId = id
    this._pbObj = message
    this._pbInterface = bodyTypeOf(id, 'toServer')
    if (!this._pbInterface) Logger.error('[net] 发送消息异常, 无对应pbInterface', id)
    return this
  }

  /** Null also when the message is too long for a frame. */
  serialize(): Uint8Array | null {
    if (this._pbId === null || !this._pbInterface || !this._pbObj) return null
    return writeFrame(this._pbId, this._pbInterface, this._pbObj)
  }

  /** Returns false when the body cannot be decoded. A frame that is faulty in another way is reported at its turn. */
  initReceivePacket(bytes: Uint8Array, fromPeer = false): boolean {
    if (bytes.length < HEADER_BYTES) return logFault('[net] 收到的消息长度小于最小长度')
    const id = (this._pbId = idOf(bytes))
    if (!isWhole(bytes)) {
      const actual = bytes.length - HEADER_BYTES
      return logFault('[net] 收到的消息', id, '长度计算不对: 应该: ', statedLengthOf(bytes), ' 实际: ', actual)
    }
    // The other player writes its frames as it would for the server.
    this._pbInterface = bodyTypeOf(id, fromPeer ? 'toServer' : 'toClient')
    if (!this._pbInterface) return logFault('[net] 收到消息异常, 无对应pbInterface', id)
    this._pbObj = readBody(bytes, this._pbInterface)
    return this._pbObj !== null
  }

  dealReceive(callback: AnyCallback): void {
    const message = this._pbObj
    const errorCode = message ? Number('errorCode' in message && message.errorCode) : UNREADABLE
    if (!errorCode) return callback(true, message as never)
    showNetError(errorCode)
    callback(false)
  }

  getPbId(): ID | null {
    return this._pbId
  }
}

function logFault(...values: unknown[]): true {
  Logger.error(...values)
  return true
}
