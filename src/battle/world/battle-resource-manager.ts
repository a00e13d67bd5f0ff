import { assets, type SpriteFrame } from '@/engine'
import { CharaDataManager, GameObjectPoolManager, ResourceManager } from '@/managers'
import { portraitOf, STRANGER } from '@/pictures/portraits'
import { BATTLE_OBJ_RESOURCE_NAME_MAP } from './resource-names'

const SCREENS = [
  'module/battle_tip/prefab/UIBattleBossTip',
  'module/battle_pause/prefab/UIBattlePause',
  'module/skill_select/prefab/UISkillSelect',
  'module/guide/prefab/UIGuideMove',
  'module/guide/prefab/UIGuideAttack',
  'module/guide/prefab/UIGuideSprint',
]
const LOOT_EFFECTS = ['module/loot/prefab/LootObj_RareEffect', 'module/loot/prefab/LootObj_SuperEffect']
const PRELOADED_PORTRAITS = [101, 102, 103, 104, 105, 106, 107, 108, 109, 110, 111, 8801, 8802, 8803, 8804]

/** All that a fight may call for, since nothing tells what a build sets off. The characters come with the stage. */
const fieldObjects = () => [
  ...LOOT_EFFECTS,
  ...[...BATTLE_OBJ_RESOURCE_NAME_MAP].flatMap(([key, path]) => (key.startsWith('CharaObj') ? [] : path)),
]

type FrameCallback = (frame: SpriteFrame | null) => void

/** Adds to the callbacks that wait for a path; returns whether this is the first, which has to start the load. */
function joinWaiting<T>(waiting: Map<string, T[]>, path: string, callback: T | null): boolean {
  const earlier = waiting.get(path)
  const callbacks = earlier ?? []
  if (callback) callbacks.push(callback)
  waiting.set(path, callbacks)
  return !earlier
}

function takeWaiting<T>(waiting: Map<string, T[]>, path: string): T[] {
  const callbacks = waiting.get(path) ?? []
  waiting.delete(path)
  return callbacks
}

/** Loads what a battle needs before it starts, and builds the first of everything that it may show. */
export class BattleResourceManager {
  private readonly _preloadedSpriteFrame = new Map<string, SpriteFrame>()
  private readonly _loadAndPoolPrefabCallbacks = new Map<string, (() => void)[]>()
  private readonly _loadedEnemySpriteFrame = new Map<string, SpriteFrame>()
  private readonly _loadEnemyCallbackMap = new Map<string, FrameCallback[]>()

  /** A load that fails counts too (the loader has logged it): one broken asset must not lock the player out. */
  initResources(callback: () => void): void {
    const objects = fieldObjects()
    let left = SCREENS.length + objects.length + PRELOADED_PORTRAITS.length
    const count = () => {
      if (--left === 0) callback()
    }
    for (const path of [...SCREENS, ...objects]) this.poolPrefab(path, count)
    for (const path of objects) GameObjectPoolManager.Instance.buildAhead(path)
    for (const id of PRELOADED_PORTRAITS) this.keepPortrait(portraitOf(id), count)
  }

  /** Ahead of a battle, so that `initResources` and the tutorial's first talk need not wait for them. */
  fetchPortraits(): void {
    assets.fetchPictures([STRANGER, ...PRELOADED_PORTRAITS].map(portraitOf))
  }

  /**
   * While a boss is announced. Its figure is there since the day began, except in an endless run. The portraits of its
   * banner and its talk are only fetched: they are decoded when the battle stands still.
   */
  fetchBossPictures(assetId: number): void {
    assets.loadPictures([`figures/boss-${assetId}/0`])
    assets.fetchPictures([assetId, CharaDataManager.Instance.getCurPlayingRoleId(0)].map(portraitOf))
  }

  /** Requests for one path share one load. When it fails, no callback runs and the next request tries again. */
  loadAndPoolPrefab(path: string, callback: () => void): void {
    if (!joinWaiting(this._loadAndPoolPrefabCallbacks, path, callback)) return
    this.poolPrefab(path, (pooled) => {
      const callbacks = takeWaiting(this._loadAndPoolPrefabCallbacks, path)
      if (pooled) for (const waiting of callbacks) waiting()
    })
  }

  /** @public */
  getPreloadSpriteFrame(path: string): SpriteFrame | null {
    return this._preloadedSpriteFrame.get(path) ?? null
  }

  /** The callback gets null when the picture cannot be loaded. @public */
  loadAndGetEnemySpriteFrame(path: string, callback: FrameCallback | null = null): void {
    const cached = this._loadedEnemySpriteFrame.get(path)
    if (cached) return callback?.(cached)
    if (!joinWaiting(this._loadEnemyCallbackMap, path, callback)) return
    ResourceManager.Instance.loadSpriteFrameAssetAsync(path, (_loaded, frame) => {
      if (frame) this._loadedEnemySpriteFrame.set(path, frame)
      for (const waiting of takeWaiting(this._loadEnemyCallbackMap, path)) waiting(frame)
    })
  }

  unloadEnemySpriteFrame(): void {
    for (const path of this._loadedEnemySpriteFrame.keys()) ResourceManager.Instance.unloadAsset(path)
    this._loadedEnemySpriteFrame.clear()
    this._loadEnemyCallbackMap.clear()
  }

  private poolPrefab(path: string, done: (pooled: boolean) => void): void {
    ResourceManager.Instance.loadPrefabAssetAsync(path, (_loaded, prefab) => {
      if (prefab) GameObjectPoolManager.Instance.initObjPool(path, prefab)
      else ResourceManager.Instance.unloadAsset(path)
      done(!!prefab)
    })
  }

  private keepPortrait(path: string, done: () => void): void {
    if (this._preloadedSpriteFrame.has(path)) return done()
    ResourceManager.Instance.loadSpriteFrameAssetAsync(path, (_loaded, frame) => {
      if (frame) this._preloadedSpriteFrame.set(path, frame)
      done()
    })
  }
}
