import { CANVAS_HEIGHT, CANVAS_WIDTH } from '../core/runtime'
import { Vec2, type XY } from '../math/vec2'
import { Component } from '../node/component'
import type { Node } from '../node/node'

/** Shows what lies around its node in the middle of the screen. */
export class Camera extends Component {
  /** Shows this many times what `orthoHeight` asks for. */
  widening = 1
  private halfHeight = CANVAS_HEIGHT / 2

  /** Half the visible height. A value of 0 or less is ignored. */
  get orthoHeight(): number {
    return this.halfHeight
  }

  set orthoHeight(height: number) {
    if (height > 0) this.halfHeight = height
  }

  get zoom(): number {
    return CANVAS_HEIGHT / 2 / (this.halfHeight * this.widening)
  }

  screenToWorld(point: XY, out = new Vec2()): Vec2 {
    const { node, zoom } = this
    return out.set(
      node.worldX + (point.x - CANVAS_WIDTH / 2) / zoom,
      node.worldY + (point.y - CANVAS_HEIGHT / 2) / zoom,
    )
  }

  worldToScreen(point: XY, out = new Vec2()): Vec2 {
    const { node, zoom } = this
    return out.set(
      CANVAS_WIDTH / 2 + (point.x - node.worldX) * zoom,
      CANVAS_HEIGHT / 2 + (point.y - node.worldY) * zoom,
    )
  }
}

/** Makes a child of the scene a canvas: 1920 × 1080 around (960, 540). Canvases stack in the scene's child order. */
export class Canvas extends Component {
  /** Without one, world space is screen space. */
  camera: Camera | null = null
  /** Draws only outside the 16:9 area and takes no input. */
  letterbox = false

  override onAttach(): void {
    this.node.setPosition(CANVAS_WIDTH / 2, CANVAS_HEIGHT / 2)
    this.node.box.setSize(CANVAS_WIDTH, CANVAS_HEIGHT)
  }
}

export function canvasOf(node: Node): Canvas | null {
  return node.getComponent(Canvas) ?? (node.parent && canvasOf(node.parent))
}
