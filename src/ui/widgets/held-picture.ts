import { assets, type SpriteFrame } from '@/engine'
import { ResourceManager } from '@/managers'

/** A picture that is loaded by path and changed at will: the last request wins, and one that fails leaves the old. */
export class HeldPicture {
  private wanted: string | null = null
  private held: string | null = null

  constructor(private readonly onFrame: (frame: SpriteFrame | null) => void) {}

  show(path: string, onFailed?: () => void): void {
    if (path === this.wanted) return
    this.wanted = path
    const { awaited } = ResourceManager.Instance
    awaited.add(this)
    if (assets.has(path, 'spriteFrame')) assets.loadPictures([path])
    ResourceManager.Instance.loadSpriteFrameAssetAsync(path, (_ok, frame) => {
      if (path === this.wanted) awaited.delete(this)
      if (!frame) return onFailed?.()
      const outdated = path === this.wanted ? this.held : path
      if (path === this.wanted) {
        this.held = path
        this.onFrame(frame)
      }
      if (outdated) ResourceManager.Instance.unloadAsset(outdated)
    })
  }

  /** Shows nothing any more; its owner calls it when it is destroyed. */
  release(): void {
    if (this.held) ResourceManager.Instance.unloadAsset(this.held)
    this.wanted = this.held = null
    ResourceManager.Instance.awaited.delete(this)
    this.onFrame(null)
  }
}
