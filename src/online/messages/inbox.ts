import { Logger } from '@/core/logger'
import { Utils } from '@/core/utils'
import { guarded } from '@/engine'
import { DataManager } from '@/managers'
import { CustomMsgType as Kind } from '../vocab'
import { faultyField, isRecord } from './checks'
import { MESSAGES, type MessageKind, MOST_PER_SECOND, type Payload, type Receivers, type Rule } from './kinds'

const MAX_UNPACKED_BYTES = 4_000_000

function parse(readJson: () => string, errorLine: string): unknown {
  try {
    return JSON.parse(readJson())
  } catch {
    Logger.error(errorLine)
    return null
  }
}

function isAcceptable(message: Record<string, unknown>, isInList: boolean): boolean {
  const rules: Partial<Record<number, Rule>> = MESSAGES
  const rule = typeof message.cmt === 'number' ? rules[message.cmt] : undefined
  const ownSide = DataManager.Instance.isOnlineHost() ? 'host' : 'guest'
  if (rule?.isBatched !== isInList || rule.sender === ownSide) return false
  const fault = faultyField(rule.fields, message)
  if (fault) Logger.warn('[net] Dropped a message of kind', message.cmt, 'because of its field', fault)
  return !fault
}

/** Unpacks what the other player has sent, checks it against the table of kinds and hands it to its receiver. */
export class Inbox {
  private readonly countsThisSecond = new Map<Kind, number>()
  private secondLeft = 0

  constructor(private readonly receivers: Receivers) {}

  update(dt: number): void {
    this.secondLeft -= dt
    if (this.secondLeft > 0) return
    this.secondLeft = 1
    this.countsThisSecond.clear()
  }

  /** What was under way when the partner left, or this player did, belongs to no room any more. */
  receive(packed: string): void {
    if (!packed || !DataManager.Instance.getOnlineOtherUserUid()) return
    const unpack = () => Utils.decompressFromString(packed, MAX_UNPACKED_BYTES)
    this.deliver(parse(unpack, '[net] custom data json parse error.'), false)
  }

  private deliver(message: unknown, isInList: boolean): void {
    if (!isRecord(message) || !isAcceptable(message, isInList)) return
    const kind = message.cmt as MessageKind
    const count = (this.countsThisSecond.get(kind) ?? 0) + 1
    this.countsThisSecond.set(kind, count)
    if (count > (MOST_PER_SECOND[kind] ?? Infinity)) return
    if (kind !== Kind.MSG_LIST) return guarded(() => this.receivers[kind](message as never))
    for (const json of (message as Payload<Kind.MSG_LIST>).msgList) {
      const element = parse(() => json, '[net] sub custom data json parse error.')
      this.deliver(element, true)
    }
  }
}
