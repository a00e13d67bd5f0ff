// Reads and forges the messages between the two games of a pair.
import { compressText, decompressText } from '@/engine'
import { idOf, readBody, writeRequest } from '@/online/wire/frame'
import { C2S_CustomMsgSchema, ID } from '@/online/wire/rooms_pb'
import type { Side } from './pair'

export type Message = { cmt: number; msgList?: string[] } & Record<string, unknown>

/** Returns a function that gives the messages which that side has sent since the last call. */
export function tap({ line }: Side): () => Message[] {
  const frames: Uint8Array[] = (line.sent = [])
  const textOf = (frame: Uint8Array) => readBody(frame, C2S_CustomMsgSchema)?.customJsonString ?? ''
  return () =>
    frames
      .splice(0)
      .filter((frame) => idOf(frame) === ID.MSG_Custom)
      .map((frame) => JSON.parse(decompressText(textOf(frame))) as Message)
}

export const unlisted = (messages: Message[]): Message[] =>
  messages.flatMap((message) => message.msgList?.map((json) => JSON.parse(json) as Message) ?? message)

export const listOf = (...elements: unknown[]): Message => ({
  cmt: 2000,
  msgList: elements.map((element) => (typeof element === 'string' ? element : JSON.stringify(element))),
})

/** As if it had come from the other player. It is handled in that side's next frame. */
export function forgePacked({ game }: Side, customJsonString: string): void {
  const frame = writeRequest(ID.MSG_Custom, { customJsonString })
  if (frame) game.NetworkManager.Instance.session._receiveMsg(frame, true)
}

export const forge = (receiver: Side, message: unknown) => forgePacked(receiver, compressText(JSON.stringify(message)))
