import { Component, Sprite, type SpriteFrame } from '@/engine'
// oxlint-disable-next-line no-restricted-imports -- a one-shot must stop and step with the fight
import { FrameManager } from '@/managers'

/**
 * Flips the node's sprite through a list of frames. A loop runs on rendered frames, so it moves on every screen; a
 * one-shot runs on logic frames, so only in a battle, and leaves its last frame standing.
 */
export class SimpleAnimation extends Component {
  static override prefabFields = ['spirteFrameList', 'animChangeTime', 'loop']

  /** May be shared between nodes, so it is replaced and never changed. */
  spirteFrameList: readonly SpriteFrame[] = []
  /** Seconds a frame. */
  animChangeTime = 0.067
  loop = true
  private sprite: Sprite | null = null
  private clock = 0
  private nextIndex = 0
  private ended = false
  private onEnd: (() => void) | null = null

  override onLoad(): void {
    this.sprite = this.getComponent(Sprite)
    this.clock = this.animChangeTime
  }

  override onEnable(): void {
    FrameManager.Instance.registerLogicUpdate(this)
  }

  override onDisable(): void {
    FrameManager.Instance.unregisterLogicUpdate(this)
  }

  override update(dt: number): void {
    if (this.loop) this.advance(dt)
  }

  logicUpdate(dt: number): void {
    if (this.loop) FrameManager.Instance.setResting(this, true)
    else this.advance(dt)
  }

  playFromStart(loop: boolean, onEnd: (() => void) | null = null): void {
    this.setSprite(0)
    this.clock = this.animChangeTime
    this.loop = loop
    this.ended = false
    this.onEnd = onEnd
    FrameManager.Instance.setResting(this, false)
  }

  setSprite(index: number): void {
    this.nextIndex = index
    this.show(index)
  }

  /** @public */
  setStartIndex(index: number): void {
    this.nextIndex = index
  }

  /** @public */
  insertSpriteFrame(frame: SpriteFrame): void {
    this.spirteFrameList = [...this.spirteFrameList, frame]
  }

  /** @public */
  clearSpriteFrame(): void {
    this.spirteFrameList = []
  }

  /** The length of one pass. */
  getAnimTime(): number {
    return this.animChangeTime * this.spirteFrameList.length
  }

  /** A tick either shows frames or adds time, never both. */
  private advance(dt: number): void {
    if (this.ended) return
    if (this.clock <= this.animChangeTime) {
      this.clock += dt
      return
    }
    do {
      this.clock -= this.animChangeTime
      this.show(this.nextIndex++)
      if (this.nextIndex < this.spirteFrameList.length) continue
      if (!this.loop) return this.end()
      this.nextIndex = 0
    } while (this.clock > this.animChangeTime && this.animChangeTime > 0)
  }

  private show(index: number): void {
    this.sprite ??= this.getComponent(Sprite)
    if (this.sprite && index < this.spirteFrameList.length) this.sprite.frame = this.spirteFrameList[index]
  }

  private end(): void {
    this.ended = true
    this.onEnd?.()
  }
}
