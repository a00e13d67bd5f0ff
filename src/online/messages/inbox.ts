// Unpacks what the other player has sent, checks it against the table of kinds and hands it to its receiver.
import { Logger } from '@/core/logger'
import { Utils } from '@/core/utils'
import { guarded } from '@/engine'
import { DataManager } from '@/managers'
import { CustomMsgType as Kind } from '../vocab'
import { faultyField, isRecord } from './checks'
import { MESSAGES, type MessageKind, type Payload, type Receivers, type Rule } from './kinds'

const MAX_UNPACKED_BYTES = 4_000_000

export function receiveCustom(packed: string, receivers: Receivers): void {
  if (!packed) return
  const unpack = () => Utils.decompressFromString(packed, MAX_UNPACKED_BYTES)
  deliver(parse(unpack, '[net] custom data json parse error.'), false, receivers)
}

function parse(readJson: () => string, errorLine: string): unknown {
  try {
    return JSON.parse(readJson())
  } catch {
    Logger.error(errorLine)
    return null
  }
}

function deliver(message: unknown, isInList: boolean, receivers: Receivers): void {
  if (!isRecord(message) || !isAcceptable(message, isInList)) return
  const kind = message.cmt as MessageKind
  if (kind !== Kind.MSG_LIST) return guarded(() => receivers[kind](message as never))
  for (const json of (message as Payload<Kind.MSG_LIST>).msgList) {
    const element = parse(() => json, '[net] sub custom data json parse error.')
    deliver(element, true, receivers)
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
