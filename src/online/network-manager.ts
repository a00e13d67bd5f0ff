import { notYet } from '@/core/not-yet'
import type { LootSingleData } from '@/data/records'
import type { BattleInputType, CtrlEffectType, EffectType } from '@/data/vocab'
import { type ChatType, OnlineBattleStatusType, ServerType } from './vocab'

interface Place {
  readonly x: number
  readonly y: number
}

/**
 * The link to the other player. No session can be opened so far, so it answers as in every offline game: nobody is
 * there, nothing arrives, and whatever is sent is dropped.
 */
export class NetworkManager {
  serverType = ServerType.PRO_CN
  private battleStatus = OnlineBattleStatusType.IN_MAIN

  init(): void {
    notYet('NetworkManager.init')
  }
  close(): void {
    this.battleStatus = OnlineBattleStatusType.IN_MAIN
  }
  update(_dt: number): void {}
  setServerType(type: ServerType): void {
    this.serverType = type
  }
  isOnline(): boolean {
    return false
  }
  isWsOpen(): boolean {
    return false
  }
  isPeerOpen(): boolean {
    return false
  }
  setCurBattleStatus(status: OnlineBattleStatusType, _params?: readonly number[] | null): void {
    this.battleStatus = status
  }
  getCurBattleStatus(): OnlineBattleStatusType {
    return this.battleStatus
  }
  checkOnlineSyncBattleData(): void {}
  clearWaitingSyncBattleData(): void {}

  // The room and the run setup
  sendLeaveRoom(_roomId: number): void {}
  sendRoleInfo(): void {}
  sendInstanceInfo(): void {}
  sendOnlineUserName(): void {}
  sendBlessInfo(): void {}
  sendReady(_isReady: boolean): void {}
  sendAskStartGame(): void {}
  sendExitGame(): void {}
  sendChat(_chatType: ChatType, _content: string): void {}
  sendDraw(_drawType: number, _fromX: number, _fromY: number, _toX: number, _toY: number): void {}

  // The own character
  sendBattleInput(_charaIndex: number, _type: BattleInputType, _value1?: number, _value2?: number): void {}
  sendBattleCharaInfo(): void {}
  sendBattleCharaExp(): void {}
  sendBattleCharaRevive(): void {}
  sendBattleCharaBlock(): void {}
  sendBattleCharaCrazy(): void {}
  sendBattleCharaWildMagic(_level: number, _skillId: number): void {}
  sendBattleCharaCurseSkills(_skillIds: readonly number[]): void {}

  // What the host owns: enemies, minions and loot
  sendCreateEnemy(
    _enemyId: number,
    _attackRate: number,
    _hpRate: number,
    _speedRate: number,
    _lootIds: readonly number[],
    _scaleRate: number,
    _worldPos: Place,
    _eventParam: number,
    _uid: number,
  ): void {}
  sendEnemyInfo(_uid: number, _hp: number, _worldPos: Place): void {}
  sendEnemyTriggerCtrlEffect(
    _uid: number,
    _charaIndex: number,
    _type: CtrlEffectType,
    _p1: number,
    _p2?: number,
    _p3?: number,
  ): void {}
  sendEnemyTriggerSignEffect(_uid: number, _charaIndex: number, _sign: EffectType): void {}
  sendEnemyBossSkill(_uid: number, _comboList: readonly number[]): void {}
  sendCreateMinion(_charaIndex: number, _minionId: number, _canRevive: boolean, _worldPos: Place, _uid: number): void {}
  sendMinionInfo(_uid: number, _hp: number, _worldPos: Place): void {}
  sendCreateLoot(
    _worldPos: Place,
    _loot: LootSingleData,
    _popOut: boolean,
    _popOutParams: readonly number[],
    _spParam: number,
  ): void {}

  // Moving through the run together
  sendBattleAskDayEndOp(_charaIndex: number, _opType: number): void {}
  sendBattleAskShopOp(_charaIndex: number, _opType: number): void {}
  sendBattleAskDeadOp(_charaIndex: number, _opType: number): void {}
  sendBattleAskChooseOp(_charaIndex: number, _chooseLayer: number, _chooseId: number): void {}
  sendBattleProcessTime(_processTime: number, _dayId: number, _miniGameDayId: number, _battleCount: number): void {}
  sendBattleRequireProcessTime(): void {}
  sendBattleData(): void {}
}
