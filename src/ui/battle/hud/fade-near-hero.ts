import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { Camera, clamp, engine, type Node, Opacity, Vec2 } from '@/engine'
import { BattleObjectManager } from '@/managers'
import { BattleWidget } from '../battle-widget'

const FADED_OPACITY = 80
const OPACITY_PER_SECOND = 900
/** From a character's middle to its outline. */
const BODY_REACH = 50

const onScreen = new Vec2()

/** Around the node, or `x` beside it. */
interface Area {
  x?: number
  width: number
  height: number
}

export class GivingWay extends BattleWidget {
  area: Area | null = null
  /** It gives way to these too, while they live. */
  readonly bosses: EnemyController[] = []
  private camera!: Camera
  private look!: Opacity
  private usualOpacity = 255

  override onLoad(): void {
    this.camera = engine.scene.get(Camera, 'BattleCamera')
    this.look = this.node.ensure(Opacity)
    this.usualOpacity = this.look.opacity
  }

  protected override advance(dt: number): void {
    const change = (this.coversAnybody() ? -OPACITY_PER_SECOND : OPACITY_PER_SECOND) * dt
    this.look.opacity = clamp(this.look.opacity + change, FADED_OPACITY, this.usualOpacity)
  }

  private coversAnybody(): boolean {
    for (const character of BattleObjectManager.Instance._charaNodes)
      if (this.covers(character, BODY_REACH)) return true
    for (const boss of this.bosses) if (!boss.isDead() && this.covers(boss.node, boss.node.box.width / 2)) return true
    return false
  }

  private covers(figure: Node, reach: number): boolean {
    const { area, node } = this
    const { width, height } = area ?? node.box
    const x = node.worldX + (area ? (area.x ?? 0) : node.box.left + width / 2)
    const y = node.worldY + (area ? 0 : node.box.bottom + height / 2)
    this.camera.worldToScreen(figure.getWorldPosition(onScreen), onScreen)
    return Math.abs(onScreen.x - x) < width / 2 + reach && Math.abs(onScreen.y - y) < height / 2 + reach
  }
}

/**
 * Makes a part of the HUD see-through while a character stands behind it, as at a wall or far from the partner. Without
 * an area the part's box counts, also as it changes.
 */
export function givingWay(part: Node, area: Area | null = null): Node {
  part.addComponent(GivingWay, { area })
  return part
}
