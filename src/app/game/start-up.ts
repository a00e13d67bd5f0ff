/*
 * Runs the launch as one fixed sequence: SDK, language, input, battle configuration, characters,
 * auto aim, shared resources, achievements. A launch step is reported after the SDK, the
 * configuration and the resources. If an awaited step rejects, the rest is left out and `onDone`
 * is not called.
 */
import { Const, EventKey, LauchStep } from '@/data/vocab'
import { assets } from '@/engine'
import {
  AudioManager,
  BattleConfigDataManager,
  CharaDataManager,
  CommonResourceManager,
  DataManager,
  DescriptionManager,
  EventManager,
  LanguageManager,
  ReportManager,
  SDKManager,
} from '@/managers'
import type { GameManager } from './game-manager'
import { tellTrouble } from './trouble'

/** Brings up every service, each after those that it needs. The profile exists from the first step on. */
export async function runStartUp(game: GameManager, onDone: () => void): Promise<void> {
  await SDKManager.Instance.initSDKManager()
  ReportManager.Instance.reportLaunchStep(LauchStep.FINISH_INIT_SDK)

  await LanguageManager.Instance.initLanguageManager()
  // Waits for the languages, since the notice takes its words from LanguageManager.
  assets.whenAnyFileFails(() => tellTrouble('error_files'))
  AudioManager.Instance.initAudioManager()
  game.initInputMap()
  await BattleConfigDataManager.Instance.initBattleConfig()
  ReportManager.Instance.reportLaunchStep(LauchStep.FINISH_INIT_CONFIG)

  DataManager.Instance.withoutSaving(() => CharaDataManager.Instance.resetCharaManager())
  DescriptionManager.Instance.initDescriptionManager()
  // Applies the stored choice once by hand; the event below brings later changes.
  for (let player = 0; player < Const.MAX_PLAYER; player++)
    game.setAutoAim(player, DataManager.Instance.isAutoAimOn(player))
  EventManager.Instance.on(EventKey.AUTO_AIM_CHANGE, game.setAutoAim, game)
  EventManager.Instance.on(EventKey.FUNC_BUTTON_RESTORED, game.initInputMap, game)
  // Without a call of `done` the start-up stays here, and `isInited` is not set.
  await new Promise<void>((done) => CommonResourceManager.Instance.initCommonResources(done))
  EventManager.Instance.emit(EventKey.INIT_COMMON_RESOURCE_FINISH)
  ReportManager.Instance.reportLaunchStep(LauchStep.FINISH_INIT_RESOURCE)

  DataManager.Instance.checkAllAchievementDone()
  // Set before `onDone`, so that the callback already finds the game ready.
  game.isInited = true
  onDone()
}
