import { DataManager } from '@/managers'
import { post } from '../messages/post'
import { CustomMsgType as Kind, OnlineBattleStatusType } from '../vocab'

const RESEND_SECONDS = 1

/** The phase that this machine is in. It is sent at every change and every second, so a late screen catches up. */
export class BattleStatus {
  _curBattleStatusType = OnlineBattleStatusType.IN_MAIN
  private _curBattleStatusParams: readonly number[] = []
  private _battleStatusSendIntervalTime = 0

  /** With the current type nothing changes, not even the parameters. */
  set(type: OnlineBattleStatusType, params?: readonly number[] | null): void {
    if (type === this._curBattleStatusType) return
    this._curBattleStatusType = type
    this._curBattleStatusParams = [...(params ?? [])]
    this._sendBattleStatus()
  }

  _checkSendBattleStatus(dt: number): void {
    if (this._battleStatusSendIntervalTime < 0) this._sendBattleStatus()
    else this._battleStatusSendIntervalTime -= dt
  }

  private _sendBattleStatus(): void {
    if (!DataManager.Instance.getOnlineOtherUserUid()) return
    post(Kind.BATTLE_STATUS, { bst: this._curBattleStatusType, bsp: this._curBattleStatusParams })
    this._battleStatusSendIntervalTime = RESEND_SECONDS
  }
}
