import type { RectTable } from './rect-table'
import { Sprite } from './sprite'

/**
 * Shows its frame at the frame's own size and anchor. The node's box is then free to say how wide the thing is to the
 * touch, so that what flies about by the hundred needs one node, not two.
 */
export class FreeSprite extends Sprite {
  static override prefabFields = ['zoom', 'rise']

  zoom = 1
  /** How far the picture is moved up in the node's own space. */
  rise = 0

  override addRects(rects: RectTable): void {
    const { frame, zoom } = this
    if (!frame) return
    const { width, height, anchorX, anchorY } = frame
    rects.addFrame(frame, -anchorX * width * zoom, this.rise - anchorY * height * zoom, zoom, zoom)
    rects.colorList(rects.first, this.tint, this.add, this.grey)
  }
}
