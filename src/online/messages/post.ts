import { NetworkManager } from '@/managers'
import type { MessageKind, Payload } from './kinds'

/** Sends a message to the other player: now or with this frame's list, as its kind has it. */
export function post<K extends MessageKind>(kind: K, payload: Payload<K>): void {
  NetworkManager.Instance.outbox.post(kind, payload)
}
