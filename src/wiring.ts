/*
 * Connects the handles that other code imports with the classes behind them. This module imports
 * both sides, so code that uses a handle need not import the class itself, which keeps import
 * cycles away. Each handle receives the class and not an instance. A new manager needs its import
 * and its own provide call here, and it must be wired before anything asks its handle for
 * Instance.
 */
import { CommonResourceManager } from '@/app/assets/common-resource-manager'
import { GameObjectPoolManager } from '@/app/assets/game-object-pool-manager'
import { ResourceManager } from '@/app/assets/resource-manager'
import { AudioManager } from '@/app/audio/audio-manager'
import { EventManager } from '@/app/event-manager'
import { GameManager } from '@/app/game/game-manager'
import { AdManager } from '@/app/host/ad-manager'
import { ReportManager } from '@/app/host/report-manager'
import { SDKManager } from '@/app/host/sdk-manager'
import { PopupManager } from '@/app/screens/popup-manager'
import { UIManager } from '@/app/screens/ui-manager'
import { DirtyWordFilter } from '@/app/text/dirty-word-filter'
import { LabelUnderLineManager } from '@/app/text/label-under-line-manager'
import { LanguageManager } from '@/app/text/language-manager'
import { BattleUIManager } from '@/battle/battle-ui-manager'
import { FrameManager } from '@/battle/frame/frame-manager'
import { BattleAnalysisManager } from '@/battle/process/battle-analysis-manager'
import { BattleProcessManager } from '@/battle/process/battle-process-manager'
import { runView } from '@/battle/run-view'
import { BattleObjectManager } from '@/battle/world/battle-object-manager'
import { BattleResourceManager } from '@/battle/world/battle-resource-manager'
import { CharaDataManager } from '@/chara/data/chara-data-manager'
import { setUserUidSource } from '@/core/utils'
import { BattleConfigDataManager } from '@/data/config/battle-config-data-manager'
import { DataManager } from '@/data/profile/data-manager'
import { provideRunView } from '@/data/run/current-run'
import { HitManager } from '@/feedback/numbers/hit-manager'
import * as handles from '@/managers'
import { NetworkManager } from '@/online/network-manager'
import { DescriptionManager } from '@/ui/tooltip/description-manager'
import { TweenManager } from '@/ui/widgets/tween-manager'

/** Tells every handle of `managers.ts` its class, and data its view of the run. Runs once, before the launch scene is built. */
export function wireManagers(): void {
  // The data side gets the view handed in from the battle side, so it needs no import from there.
  provideRunView(runView)
  // Passed as a function because the handle of DataManager gets its class only further down.
  // Instance is looked up when somebody asks for the uid, and each time anew, so a uid that
  // changes later is picked up as well. Calling it here and passing the result would ask the
  // handle too early.
  setUserUidSource(() => String(handles.DataManager.Instance.getUserUid()))
  // The handle and its class share a name. The handles prefix keeps them apart, so a call without
  // it would address the class itself.
  handles.AdManager.provide(AdManager)
  handles.AudioManager.provide(AudioManager)
  handles.BattleAnalysisManager.provide(BattleAnalysisManager)
  handles.BattleConfigDataManager.provide(BattleConfigDataManager)
  handles.BattleObjectManager.provide(BattleObjectManager)
  handles.BattleProcessManager.provide(BattleProcessManager)
  handles.BattleResourceManager.provide(BattleResourceManager)
  handles.BattleUIManager.provide(BattleUIManager)
  handles.CharaDataManager.provide(CharaDataManager)
  handles.CommonResourceManager.provide(CommonResourceManager)
  handles.DataManager.provide(DataManager)
  handles.DescriptionManager.provide(DescriptionManager)
  handles.DirtyWordFilter.provide(DirtyWordFilter)
  handles.EventManager.provide(EventManager)
  handles.FrameManager.provide(FrameManager)
  handles.GameManager.provide(GameManager)
  handles.GameObjectPoolManager.provide(GameObjectPoolManager)
  handles.HitManager.provide(HitManager)
  handles.LabelUnderLineManager.provide(LabelUnderLineManager)
  handles.LanguageManager.provide(LanguageManager)
  handles.NetworkManager.provide(NetworkManager)
  handles.PopupManager.provide(PopupManager)
  handles.ReportManager.provide(ReportManager)
  handles.ResourceManager.provide(ResourceManager)
  handles.SDKManager.provide(SDKManager)
  handles.TweenManager.provide(TweenManager)
  handles.UIManager.provide(UIManager)
}
