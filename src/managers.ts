// Everyone reaches the managers through these handles. The file imports their classes as types only, so it can be
// imported from anywhere, base classes included, without closing an import cycle. `wiring.ts` supplies the classes.

import type { CommonResourceManager as CommonResourceManagerClass } from '@/app/assets/common-resource-manager'
import type { GameObjectPoolManager as GameObjectPoolManagerClass } from '@/app/assets/game-object-pool-manager'
import type { ResourceManager as ResourceManagerClass } from '@/app/assets/resource-manager'
import type { AudioManager as AudioManagerClass } from '@/app/audio/audio-manager'
import type { EventManager as EventManagerClass } from '@/app/event-manager'
import type { GameManager as GameManagerClass } from '@/app/game/game-manager'
import type { AdManager as AdManagerClass } from '@/app/host/ad-manager'
import type { ReportManager as ReportManagerClass } from '@/app/host/report-manager'
import type { SDKManager as SDKManagerClass } from '@/app/host/sdk-manager'
import type { PopupManager as PopupManagerClass } from '@/app/screens/popup-manager'
import type { UIManager as UIManagerClass } from '@/app/screens/ui-manager'
import type { DirtyWordFilter as DirtyWordFilterClass } from '@/app/text/dirty-word-filter'
import type { LabelUnderLineManager as LabelUnderLineManagerClass } from '@/app/text/label-under-line-manager'
import type { LanguageManager as LanguageManagerClass } from '@/app/text/language-manager'
import type { BattleUIManager as BattleUIManagerClass } from '@/battle/battle-ui-manager'
import type { FrameManager as FrameManagerClass } from '@/battle/frame/frame-manager'
import type { BattleAnalysisManager as BattleAnalysisManagerClass } from '@/battle/process/battle-analysis-manager'
import type { BattleProcessManager as BattleProcessManagerClass } from '@/battle/process/battle-process-manager'
import type { BattleObjectManager as BattleObjectManagerClass } from '@/battle/world/battle-object-manager'
import type { BattleResourceManager as BattleResourceManagerClass } from '@/battle/world/battle-resource-manager'
import type { CharaDataManager as CharaDataManagerClass } from '@/chara/data/chara-data-manager'
import { Singleton } from '@/core/singleton'
import type { BattleConfigDataManager as BattleConfigDataManagerClass } from '@/data/config/battle-config-data-manager'
import type { DataManager as DataManagerClass } from '@/data/profile/data-manager'
import type { HitManager as HitManagerClass } from '@/feedback/numbers/hit-manager'
import type { NetworkManager as NetworkManagerClass } from '@/online/network-manager'
import type { DescriptionManager as DescriptionManagerClass } from '@/ui/tooltip/description-manager'
import type { TweenManager as TweenManagerClass } from '@/ui/widgets/tween-manager'

/**
 * Each handle bears its class's own name, so the imports above rename the classes with a `Class`
 * suffix to avoid a clash. A handle is a value and not a type: an annotation needs the class from
 * its own module. The type argument is gone at run time, when the name string is all that the
 * constructor receives.
 */
export const AdManager = new Singleton<AdManagerClass>('AdManager')
export const AudioManager = new Singleton<AudioManagerClass>('AudioManager')
export const BattleAnalysisManager = new Singleton<BattleAnalysisManagerClass>('BattleAnalysisManager')
/**
 * The message table in `kinds.ts` is built while its module loads, so it reads `Instance` through
 * a small function that runs only when a field is checked. Its lookups there count as found when
 * the result is truthy.
 */
export const BattleConfigDataManager = new Singleton<BattleConfigDataManagerClass>('BattleConfigDataManager')
/**
 * The minion test in `hostile-partner.test.ts` reads the length of `_minionObjs` on this instance,
 * so that field has to keep its name and hold one entry for each minion created.
 */
export const BattleObjectManager = new Singleton<BattleObjectManagerClass>('BattleObjectManager')
export const BattleProcessManager = new Singleton<BattleProcessManagerClass>('BattleProcessManager')
export const BattleResourceManager = new Singleton<BattleResourceManagerClass>('BattleResourceManager')
export const BattleUIManager = new Singleton<BattleUIManagerClass>('BattleUIManager')
export const CharaDataManager = new Singleton<CharaDataManagerClass>('CharaDataManager')
export const CommonResourceManager = new Singleton<CommonResourceManagerClass>('CommonResourceManager')
/**
 * The inbox asks this instance again for each packet and message instead of keeping the answers:
 * who hosts decides which kinds are accepted, and without a partner's uid a packet is ignored
 * before it is unpacked. The `ci` check likewise compares with the player's current index.
 */
export const DataManager = new Singleton<DataManagerClass>('DataManager')
export const DescriptionManager = new Singleton<DescriptionManagerClass>('DescriptionManager')
export const DirtyWordFilter = new Singleton<DirtyWordFilterClass>('DirtyWordFilter')
export const EventManager = new Singleton<EventManagerClass>('EventManager')
export const FrameManager = new Singleton<FrameManagerClass>('FrameManager')
export const GameManager = new Singleton<GameManagerClass>('GameManager')
export const GameObjectPoolManager = new Singleton<GameObjectPoolManagerClass>('GameObjectPoolManager')
export const HitManager = new Singleton<HitManagerClass>('HitManager')
export const LabelUnderLineManager = new Singleton<LabelUnderLineManagerClass>('LabelUnderLineManager')
export const LanguageManager = new Singleton<LanguageManagerClass>('LanguageManager')
/**
 * The tests call `sendRoleInfo`, `sendBlessInfo` and `sendBattleData` on this instance to record
 * real messages, which they then alter and send to the other side.
 */
export const NetworkManager = new Singleton<NetworkManagerClass>('NetworkManager')
export const PopupManager = new Singleton<PopupManagerClass>('PopupManager')
export const ReportManager = new Singleton<ReportManagerClass>('ReportManager')
export const ResourceManager = new Singleton<ResourceManagerClass>('ResourceManager')
export const SDKManager = new Singleton<SDKManagerClass>('SDKManager')
export const TweenManager = new Singleton<TweenManagerClass>('TweenManager')
/**
 * A further manager needs a type-only import under a renamed class, a handle here and its class
 * supplied in `wiring.ts`. A plain import of the class would load its module along with this one
 * and could close a cycle.
 */
export const UIManager = new Singleton<UIManagerClass>('UIManager')
