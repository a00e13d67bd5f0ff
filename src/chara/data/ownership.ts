// Online, each side decides its own player's numbers and the host decides the shared ones.
import { DataManager, NetworkManager } from '@/managers'

/** Online, and this is the peer's player. */
export function isMirrored(player: number): boolean {
  return NetworkManager.Instance.isOnline() && player !== DataManager.Instance.getOnlineSelfCharaIndex()
}

/** Online, and this is the player whose changes this side has to send. */
export function isOwnOnline(player: number): boolean {
  return NetworkManager.Instance.isOnline() && player === DataManager.Instance.getOnlineSelfCharaIndex()
}

export function isOnlineGuest(): boolean {
  return isMirrored(0)
}
