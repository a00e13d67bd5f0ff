import { Camera, clamp, engine, type Node, Opacity, Vec2 } from '@/engine'
import { BattleObjectManager } from '@/managers'
import { BattleWidget } from '../battle-widget'

const FADED_OPACITY = 80
const OPACITY_PER_SECOND = 900
/** From a character's middle to its outline. */
const BODY_REACH = 50

const onScreen = new Vec2()

/** Its middle is measured from the node. */
interface Area {
  x?: number
  y?: number
  width: number
  height: number
}

class GivingWay extends BattleWidget {
  area: Area = { width: 0, height: 0 }
  private camera!: Camera
  private look!: Opacity
  private usualOpacity = 255

  override onLoad(): void {
    this.camera = engine.scene.get(Camera, 'BattleCamera')
    this.look = this.node.ensure(Opacity)
    this.usualOpacity = this.look.opacity
  }

  protected override advance(dt: number): void {
    const change = (this.coversCharacter() ? -OPACITY_PER_SECOND : OPACITY_PER_SECOND) * dt
    this.look.opacity = clamp(this.look.opacity + change, FADED_OPACITY, this.usualOpacity)
  }

  private coversCharacter(): boolean {
    const { x = 0, y = 0, width, height } = this.area
    for (const character of BattleObjectManager.Instance._charaNodes) {
      this.camera.worldToScreen(character.getWorldPosition(onScreen), onScreen)
      const across = Math.abs(onScreen.x - this.node.worldX - x)
      const up = Math.abs(onScreen.y - this.node.worldY - y)
      if (across < width / 2 + BODY_REACH && up < height / 2 + BODY_REACH) return true
    }
    return false
  }
}

/** Makes a part of the HUD see-through while a character stands behind it, as at a wall or far from the partner. */
export function givingWay(part: Node, area: Area = part.box): Node {
  part.addComponent(GivingWay, { area })
  return part
}
