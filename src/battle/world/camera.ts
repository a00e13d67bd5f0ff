import type { CharaController } from '@/chara/controller/chara-controller'
import { CANVAS_HEIGHT, CANVAS_WIDTH, Camera, lerp, type Node, Vec2, type XY } from '@/engine'
import { BattleProcessManager, DataManager, GameManager } from '@/managers'

/** By speed setting: the share of the way to its target that the camera has still left after one frame. */
const LAG_PER_FRAME = [0.975, 0.95, 0.9]
/** The field shakes less than the screens above it. */
const SHAKE_SHARE = 0.3
/** Two players may walk to the very edge of the view, and dashes outrun it, so it widens to leave this much for a figure. */
const EDGE_ROOM = 150
const WIDEST = 1.2
const WIDENING_LAG_PER_FRAME = 0.9

/** Follows the living characters smoothly and stays inside the map. */
export class FollowCamera {
  node: Node | null = null
  /** Without the shake. */
  readonly position = new Vec2()
  private readonly target = new Vec2()
  private lastFollowed = 0
  private lens: Camera | null = null

  /** Screen units for one unit of the field. */
  get zoom(): number {
    return this.lens?.zoom ?? 1
  }

  attach(node: Node, charas: readonly CharaController[]): void {
    this.node = node
    this.lens = node.getComponent(Camera)
    if (this.lens) this.lens.widening = 1
    this.lastFollowed = 0
    if (charas.length === 0) return
    this.aimBetween(charas[0], charas[charas.length - 1])
    this.jumpTo(this.target)
  }

  jumpTo(worldPos: XY): void {
    this.position.copy(worldPos)
    if (this.node) this.node.worldPosition = worldPos
  }

  update(dt: number, charas: readonly CharaController[]): void {
    if (!this.node || charas.length === 0) return
    const game = GameManager.Instance
    const { position, target } = this
    this.chooseTarget(charas)
    BattleProcessManager.Instance.resetCameraWorldPosByMapSize(target)
    const frames = dt * game.getTargetFrameRate()
    const lag = LAG_PER_FRAME[DataManager.Instance.getCameraSpeedMode()] ?? LAG_PER_FRAME[0]
    position.lerp(target, 1 - lag ** frames)
    if (this.lens) {
      this.lens.widening = lerp(this.wideningFor(charas), this.lens.widening, WIDENING_LAG_PER_FRAME ** frames)
    }
    this.node.setWorldPosition(
      position.x + SHAKE_SHARE * game.getCameraShakingRandX(),
      position.y + SHAKE_SHARE * game.getCameraShakingRandY(),
    )
  }

  private wideningFor(charas: readonly CharaController[]): number {
    let widening = 1
    for (const chara of charas) {
      if (chara.isDead()) continue
      const across = (Math.abs(chara.node.worldX - this.position.x) + EDGE_ROOM) / (CANVAS_WIDTH / 2)
      const up = (Math.abs(chara.node.worldY - this.position.y) + EDGE_ROOM) / (CANVAS_HEIGHT / 2)
      widening = Math.max(widening, across, up)
    }
    return Math.min(widening, WIDEST)
  }

  private chooseTarget(charas: readonly CharaController[]): void {
    const first = charas[0]
    const last = charas[charas.length - 1]
    if (!first.isDead() && !last.isDead()) return this.aimBetween(first, last)
    if (first.isDead() !== last.isDead()) this.lastFollowed = first.isDead() ? 1 : 0
    this.aimBetween(charas[this.lastFollowed], charas[this.lastFollowed])
  }

  private aimBetween(one: CharaController, other: CharaController): void {
    this.target.set((one.node.worldX + other.node.worldX) / 2, (one.node.worldY + other.node.worldY) / 2)
  }
}
