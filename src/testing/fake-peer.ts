import { vi } from 'vitest'
import { EventKey } from '@/data/vocab'
import { DataManager, EventManager, NetworkManager } from '@/managers'
import type { OnlineBattleStatusType } from '@/online/vocab'

/** Makes the running game one side of an online session, and returns how the other side reports its status. */
export function feignOnline(side: 'host' | 'guest'): (status: OnlineBattleStatusType, params?: number[]) => void {
  vi.spyOn(NetworkManager.Instance, 'isOnline').mockReturnValue(true)
  vi.spyOn(DataManager.Instance, 'getOnlineRoomId').mockReturnValue(123_456)
  vi.spyOn(DataManager.Instance, 'isOnlineHost').mockReturnValue(side === 'host')
  vi.spyOn(DataManager.Instance, 'getOnlineSelfCharaIndex').mockReturnValue(side === 'host' ? 0 : 1)
  return (status, params) => EventManager.Instance.emit(EventKey.ONLINE_OTHER_BATTLE_STATUS_RECEIVE, status, params)
}
