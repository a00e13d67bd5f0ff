import { DataManager, NetworkManager } from '@/managers'

/** Online the host alone decides which enemies, minions and pickups there are; the guest repeats what it is told. */
export function decidesCreations(): boolean {
  return !NetworkManager.Instance.isOnline() || DataManager.Instance.isOnlineHost()
}

export function hasGuest(): boolean {
  return NetworkManager.Instance.isOnline() && DataManager.Instance.isOnlineHost()
}
