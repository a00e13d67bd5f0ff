import { Logger } from '@/core/logger'
import {
  type Asset,
  type AssetKind,
  type AssetKinds,
  type AudioClip,
  assets,
  type Font,
  type Prefab,
  type SpriteFrame,
} from '@/engine'
import { type AssetCallback, LoadAssetRequest } from './load-asset-request'

/**
 * Loads assets by path and counts their users. Every load owes one `unloadAsset`, unless it is kept for good. A
 * callback runs inside the call when the asset is already there, so callers set their state up first.
 */
export class ResourceManager {
  /** The widgets whose picture is still on its way. */
  readonly awaited = new Set<object>()
  private readonly requests = new Map<string, LoadAssetRequest>()
  private recordedCounts: Map<string, number> | null = null

  loadPrefabAssetAsync(path: string, callback: AssetCallback<Prefab>): void {
    this.load(path, 'prefab', callback)
  }

  loadSpriteFrameAssetAsync(path: string, callback: AssetCallback<SpriteFrame>): void {
    this.load(path, 'spriteFrame', callback)
  }

  loadAudioAssetAsync(path: string, callback: AssetCallback<AudioClip>): void {
    this.load(path, 'audio', callback)
  }

  loadFontAssetAsync(path: string, callback: AssetCallback<Font>): void {
    this.load(path, 'font', callback)
  }

  loadMaterialAssetAsync(path: string, callback: AssetCallback<Asset>): void {
    this.load(path, 'material', callback)
  }

  private load<Kind extends AssetKind>(path: string, kind: Kind, callback: AssetCallback<AssetKinds[Kind]>): void {
    let request = this.requests.get(path)
    if (!request) {
      request = new LoadAssetRequest(path, kind, () => this.requests.delete(path))
      this.requests.set(path, request)
    }
    request.load(callback as AssetCallback<Asset>)
  }

  unloadAsset(path: string): void {
    this.requests.get(path)?.unload()
  }

  releaseAllUnusedAssets(): void {
    assets.releaseUnused()
  }

  /** The number of users of each path that has a record. */
  getRefCounts(): Map<string, number> {
    return new Map([...this.requests].map(([path, request]) => [path, request.refCount]))
  }

  printAll(): void {
    Logger.log('已加载的资源总数:', this.requests.size)
    for (const [path, count] of this.getRefCounts()) Logger.log('已加载的资源:', path, count)
  }

  /** For finding leaks: one call notes the counts, the next prints what has changed since. */
  recordAll(): void {
    const before = this.recordedCounts
    this.recordedCounts = before ? null : this.getRefCounts()
    if (!before) return Logger.log('已记录当前加载的资源')
    for (const [path, count] of this.getRefCounts()) {
      if (!before.has(path)) Logger.log('新增资源:', path, count)
      else if (before.get(path) !== count) Logger.log('引用计数变化:', path, before.get(path), '->', count)
    }
  }
}
