import type { TimerId } from '@/app/time/timer-list'
import { Logger } from '@/core/logger'
import { type Asset, type AssetKind, assets, guarded } from '@/engine'
import { GameManager } from '@/managers'

/** The asset is null exactly when `ok` is false. */
export type AssetCallback<T extends Asset> = (ok: boolean, asset: T | null) => void

const MAX_TRIES = 3
/** Whoever comes back within this time finds the asset still there. Not so a song, which takes 50 MB once decoded. */
const RELEASE_DELAY = 30

/** One path: its asset, how many use it, and who still waits for it. */
export class LoadAssetRequest {
  refCount = 0
  private asset: Asset | null = null
  private isLoading = false
  private waiting: AssetCallback<Asset>[] = []
  private releaseTimer: TimerId = null
  /** Never reset, so a path that has failed for good gets a single try from then on. */
  private failures = 0

  constructor(
    private readonly path: string,
    private readonly kind: AssetKind,
    private readonly onReleased: () => void,
  ) {}

  load(callback: AssetCallback<Asset>): void {
    this.refCount++
    this.cancelRelease()
    if (this.asset) return callback(true, this.asset)
    this.waiting.push(callback)
    if (!this.isLoading) this.fetch()
  }

  /** When the last user lets go, those who still wait are never answered. */
  unload(): void {
    this.refCount = Math.max(0, this.refCount - 1)
    if (this.refCount > 0) return
    this.waiting = []
    if (this.asset) this.scheduleRelease()
  }

  private fetch(): void {
    this.isLoading = true
    assets.load(this.path, this.kind, (error, asset) => {
      this.isLoading = false
      if (asset) this.onLoaded(asset)
      else this.onFailed(error)
    })
  }

  private onLoaded(asset: Asset): void {
    this.asset = asset.addRef()
    Logger.log('资源真正加载:', this.path)
    this.answer()
    if (this.refCount === 0) this.scheduleRelease()
  }

  private onFailed(error: Error | null): void {
    Logger.log('资源加载失败重试：', ++this.failures, this.path, error?.message)
    if (this.refCount === 0) return
    if (this.failures < MAX_TRIES) return this.fetch()
    Logger.error('资源加载彻底失败：', this.path, error?.message)
    this.answer()
  }

  private answer(): void {
    const asset = this.asset
    for (const callback of this.waiting.splice(0)) guarded(() => callback(asset !== null, asset))
  }

  private scheduleRelease(): void {
    this.cancelRelease()
    const delay = this.kind === 'audio' ? 0 : RELEASE_DELAY
    this.releaseTimer = GameManager.Instance.registerTimer(() => this.release(), delay)
  }

  private cancelRelease(): void {
    GameManager.Instance.unregisterTimer(this.releaseTimer)
    this.releaseTimer = null
  }

  private release(): void {
    const heldElsewhere = this.asset?.decRef().refCount ?? 0
    this.asset = null
    if (heldElsewhere > 0) {
      Logger.log('资源虚假卸载:', this.path, ' 剩余refCount:', heldElsewhere)
    } else {
      Logger.log('资源真正卸载:', this.path)
      assets.release(this.path)
    }
    this.onReleased()
  }
}
