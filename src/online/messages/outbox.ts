import { Logger } from '@/core/logger'
import { Utils } from '@/core/utils'
import { DataManager } from '@/managers'
import { NetPacket } from '../session/net-packet'
import type { Session } from '../session/session'
import { CustomMsgType as Kind } from '../vocab'
import { ID } from '../wire/rooms_pb'
import { MESSAGES, type MessageKind, MOST_MESSAGES_IN_A_LIST, type Payload } from './kinds'

type Message = { cmt: Kind } & Record<string, unknown>

const STATE_KINDS = [Kind.BATTLE_CHARA_INFO, Kind.BATTLE_ENEMY_INFO, Kind.BATTLE_MINION_INFO]

/** Of two state reports with one subject only the newer matters. A death is a subject of its own, so it stays. */
function subjectOf({ cmt, uid, hp }: Message): string | null {
  return STATE_KINDS.includes(cmt) ? [cmt, uid, Number(hp) > 0].join() : null
}

/** Sends the messages for the other player. Those of a fight are gathered and leave as one list a frame. */
export class Outbox {
  /** JSON texts in the order of queuing, by their subject or else by a serial number. */
  private readonly _waitingSendCustomMsgList = new Map<string | number, string>()
  private serial = 0

  constructor(private readonly session: Session) {}

  post<K extends MessageKind>(kind: K, payload: Payload<K>): void {
    if (!this.session.socket.isWanted) return
    const message = { cmt: kind, ...payload }
    if (MESSAGES[kind].isBatched) this._addSendCustomList(message)
    else if (!this._sendCustom(message)) Logger.caught('[net] A message is too long to be sent, kind', kind)
  }

  /** What would be lost while the socket is down waits for the next one. */
  flush(): void {
    if (this._waitingSendCustomMsgList.size === 0 || !this.session.socket.isOpen) return
    this.sendList([...this._waitingSendCustomMsgList.values()])
    this.clear()
  }

  clear(): void {
    this._waitingSendCustomMsgList.clear()
  }

  /** Returns false when it does not fit into a frame. */
  private _sendCustom(message: Message): boolean {
    if (!DataManager.Instance.getOnlineOtherUserUid()) return true
    const customJsonString = Utils.compressToString(JSON.stringify(message))
    return this.session._sendMsg(new NetPacket().initSendPacket(ID.MSG_Custom, { customJsonString }), null, true)
  }

  /** While the socket is down, a crowded field would queue hundreds of kilobytes a second. */
  private _addSendCustomList(message: Message): void {
    const key = (this.session.socket.isOpen ? null : subjectOf(message)) ?? this.serial++
    this._waitingSendCustomMsgList.delete(key)
    this._waitingSendCustomMsgList.set(key, JSON.stringify(message))
  }

  /** A list that is too long leaves in halves. */
  private sendList(msgList: string[]): void {
    if (msgList.length <= MOST_MESSAGES_IN_A_LIST && this._sendCustom({ cmt: Kind.MSG_LIST, msgList })) return
    if (msgList.length === 1) return Logger.caught('[net] A message is too long to be sent:', msgList[0].slice(0, 40))
    const half = msgList.length >> 1
    this.sendList(msgList.slice(0, half))
    this.sendList(msgList.slice(half))
  }
}
