import { KelInstantiate } from '@/app/assets/instantiate'
import { type ColorLike, type Node, Sprite } from '@/engine'
import { ResourceManager } from '@/managers'

const PATH = 'common/prefab/LabelUnderLine'
const DROP = { outlined: 2, plain: 3.5 }
/** The size at which the drop holds; larger letters lift the line. */
const USUAL_FONT_SIZE = 23

export interface ClickableSegment {
  /** A child of the rich text that covers the segment, anchored at its lower left. */
  node: Node
  color: ColorLike
  fontSize: number
}

/** Lays underlines beneath the clickable words of a rich text. */
export class LabelUnderLineManager {
  /** `onLaid` comes with the last underline, and not at all when there is nothing to lay or the prefab fails. */
  setLabelButtonUnderLine(
    segments: readonly ClickableSegment[],
    isOutlineFont: boolean,
    onLaid: (lines: Node[]) => void,
  ): void {
    const text = segments[0]?.node.parent
    const container = text?.parent
    if (!text || !container) return
    const lines: Node[] = []
    for (const segment of segments) {
      this.instantiateUnlerLine((line) => {
        if (segment.node.valid && container.valid) {
          container.addChild(line).siblingIndex = text.siblingIndex
          fit(line, segment, isOutlineFont)
          lines.push(line)
        } else this.recycleUnderLine([line])
        if (segment === segments.at(-1)) onLaid(lines)
      })
    }
  }

  /** The underline holds a reference on its prefab until it is recycled. */
  instantiateUnlerLine(callback: (line: Node) => void): void {
    ResourceManager.Instance.loadPrefabAssetAsync(PATH, (_ok, prefab) => prefab && callback(KelInstantiate(prefab)))
  }

  recycleUnderLine(lines: readonly Node[]): void {
    for (const line of lines) {
      ResourceManager.Instance.unloadAsset(PATH)
      line.destroy()
    }
  }
}

function fit(line: Node, { node, color, fontSize }: ClickableSegment, isOutlineFont: boolean): void {
  const [outlined, plain] = line.children
  line.box.setSize(node.box.width, node.box.height)
  outlined.active = isOutlineFont
  plain.active = !isOutlineFont
  for (const variant of line.children) variant.get(Sprite).tint = color
  const drop = isOutlineFont ? DROP.outlined : DROP.plain
  line.setWorldPosition(node.worldX, node.worldY - drop + 0.1 * (fontSize - USUAL_FONT_SIZE))
}
