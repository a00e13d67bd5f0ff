/*
 * Posts small JSON reports on launches, ads, battles, exits and unlocks to the report server. Each
 * report method gives `send` a kind and, where it has more to tell, a function that gathers its
 * fields; `send` adds the facts common to all kinds and does not wait for the answer. Battle
 * reports come from `battleFields`, which asks `playerFields` once for each of two players. No
 * state is kept here: the values are read from the managers at the moment of sending.
 */
import { Logger } from '@/core/logger'
import {
  type AdScene,
  type AdStep,
  type BattleInfoType,
  Const,
  InstanceDifficulty,
  type LauchStep,
  type UnlockResultType,
} from '@/data/vocab'
import { BattleProcessManager, CharaDataManager, DataManager, NetworkManager, SDKManager } from '@/managers'
import { HttpUtil, NETWORK_ERROR } from './http-util'

/** The last part of each report's address. */
enum ReportType {
  BATTLE_INFO = 'getBattleInfo',
  BATTLE_GET = 'getBattleGet',
  LAUNCH_STEP = 'getLaunchStep',
  EXIT_GAME = 'getExitGame',
  AD_STEP = 'getAdStep',
  COMMON_SHOW = 'getCommonShow',
  COMMON_CLICK = 'getCommonClick',
  UNLOCK = 'unlock',
}

type Fields = Record<string, string | number | null>

/** The fields are gathered only when the report really leaves: with a report server set, and the player's consent. */
function send(type: ReportType, fields?: () => Fields): void {
  if (!Const.REPORT_URL || !DataManager.Instance.isConfirmPrivacy()) return
  // The fields of the single report are spread last, so one that reused a common name such as
  // `platform` would replace the common value.
  const report = {
    user_id: DataManager.Instance.getUserUid(),
    platform: Const.PACKAGE_TYPE,
    device_brand: SDKManager.Instance.getDeviceBrand(),
    os_type: SDKManager.Instance.getOsType(),
    ...fields?.(),
  }
  // With or without a closing slash the setting gives one address: `a/b/` and `a/b` both lead to
  // `a/b/unlock`.
  const folder = Const.REPORT_URL.replace(/\/$/, '')
  void HttpUtil.postJson(`${folder}/${type}`, report, (status, _answer, text) => {
    // Only a failed connection is logged; any other status passes without a trace.
    if (status === NETWORK_ERROR) Logger.error(`[report] ${text}`)
  })
}

/**
 * The keys are there for both players even in a run for one. With one player, `playerFields(1)`
 * gives `role_id_2`, `weapon_id_2`, `money_2` and `soul_2` as 0 and never asks for the absent
 * player's data.
 */
function playerFields(player: number): Fields {
  const charas = CharaDataManager.Instance
  const plays = player < BattleProcessManager.Instance.getPlayerNum()
  const role = plays ? charas.getCurPlayingRoleId(player) : 0
  const number = player + 1
  return {
    [`role_id_${number}`]: role,
    [`weapon_id_${number}`]: plays ? charas.getCurBindingWeaponId(player, role) : 0,
    [`money_${number}`]: plays ? charas.getCurMoney(player) : 0,
    [`soul_${number}`]: plays ? charas.getCurInfluence(player) : 0,
  }
}

function battleFields(infoType: BattleInfoType): Fields {
  const run = BattleProcessManager.Instance
  const profile = DataManager.Instance
  // The custom levels are read only on this difficulty; on any other they are reported as 0.
  const isHell = run.getCurInstanceDifficulty() === InstanceDifficulty.HELL
  return {
    info_type: infoType,
    instance_id: run.getInstanceId(),
    instance_difficulty: run.getCurInstanceDifficulty(),
    custom_difficulty_level: isHell ? profile.getTotalCustomDifficultyValue() : 0,
    custom_bless_level_1: isHell ? profile.getTotalCustomBlessValue(0) : 0,
    custom_bless_level_2: isHell ? profile.getTotalCustomBlessValue(1) : 0,
    ...playerFields(0),
    ...playerFields(1),
    role_level: CharaDataManager.Instance.getLevel(),
    is_npc: Number(run.isCpuPlayer()),
    play_time: Math.floor(run.getGameRealStartPlayTime()),
    day_count: run.getCurDayCount(),
    is_online: Number(NetworkManager.Instance.isOnline()),
    is_p2p: Number(NetworkManager.Instance.isPeerOpen()),
  }
}

/** Usage reports. Nothing waits for them and none is ever repeated. */
export class ReportManager {
  reportLaunchStep(step: LauchStep): void {
    send(ReportType.LAUNCH_STEP, () => ({
      step,
      register_timestamp: DataManager.Instance.getRegisterTimestamp(),
      param: '',
    }))
  }

  reportExitGame(): void {
    // Carries the common fields alone. `SDKManager` calls it whenever the page is hidden, so one
    // session can send several.
    send(ReportType.EXIT_GAME)
  }

  reportAdStep(scene: AdScene | null, step: AdStep, param = ''): void {
    send(ReportType.AD_STEP, () => ({ scene, step, param }))
  }

  reportBattleInfo(infoType: BattleInfoType): void {
    send(ReportType.BATTLE_INFO, () => battleFields(infoType))
  }

  /** `itemType` is a `CommonIconType`. */
  reportBattleGet(itemType: number, itemId: number, itemLevel: number, roleId: number): void {
    send(ReportType.BATTLE_GET, () => ({
      item_type: itemType,
      item_id: itemId,
      item_level: itemLevel,
      role_id: roleId,
      role_level: CharaDataManager.Instance.getLevel(),
      day_count: BattleProcessManager.Instance.getCurDayCount(),
    }))
  }

  reportUnlock(unlockType: UnlockResultType, unlockId: number): void {
    send(ReportType.UNLOCK, () => ({ unlock_type: unlockType, unlock_id: unlockId }))
  }
}
