import { Logger } from '@/core/logger'
import { Utils } from '@/core/utils'
import { guarded } from '@/engine'
import { DataManager } from '@/managers'
import { CustomMsgType as Kind } from '../vocab'
import { faultyField, isRecord } from './checks'
import { MESSAGES, type MessageKind, MOST_PER_SECOND, type Payload, type Receivers, type Rule } from './kinds'

const MAX_UNPACKED_BYTES = 4_000_000
/** Forty times a crowded fight, so that a backlog passes. A few kilobytes can ask for megabytes of unpacking. */
const UNPACKED_BYTES_PER_SECOND = 8_000_000
const HIGHEST_PACKING_RATIO = 1000
/** The smallest packet costs as much time as this many bytes of a large one, and so does a text that is no JSON. */
const LEAST_BYTES = 2000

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
  private bytesThisSecond = 0
  private secondLeft = 0

  constructor(private readonly receivers: Receivers) {}

  update(dt: number): void {
    this.secondLeft -= dt
    if (this.secondLeft > 0) return
    this.secondLeft = 1
    this.countsThisSecond.clear()
    this.bytesThisSecond = 0
  }

  /** Ignores what still arrives after the partner or this player has left the room. */
  receive(packed: string): void {
    if (!packed || !DataManager.Instance.getOnlineOtherUserUid()) return
    if (this.bytesThisSecond >= UNPACKED_BYTES_PER_SECOND) return
    const message = parse(() => this.unpack(packed), '[net] custom data json parse error.')
    this.deliver(message, false)
  }

  /** A packet that fails counts for the most that it can have cost. */
  private unpack(packed: string): string {
    let bytes = Math.min(MAX_UNPACKED_BYTES, packed.length * HIGHEST_PACKING_RATIO)
    try {
      const json = Utils.decompressFromString(packed, MAX_UNPACKED_BYTES)
      bytes = json.length
      return json
    } finally {
      this.bytesThisSecond += Math.max(bytes, LEAST_BYTES)
    }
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
      if (element === null) this.bytesThisSecond += LEAST_BYTES
      this.deliver(element, true)
    }
  }
}
