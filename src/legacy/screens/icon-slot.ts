import { type Node, Sprite } from '@/engine'
import { HeldPicture } from '@/ui/widgets/held-picture'
import { livePicture } from '../compat/borrowed-icons'

/** A sprite whose picture is swapped by path. The last request wins, and a failed one leaves the old picture. */
export class IconSlot {
  private isWanted = false
  private readonly sprite: Sprite
  private readonly picture = new HeldPicture((frame) => {
    this.sprite.frame = frame
    this.node.active = this.isWanted && frame !== null
  })

  constructor(private readonly node: Node) {
    this.sprite = node.get(Sprite)
  }

  show(path: string, onFailed?: () => void): void {
    this.isWanted = true
    this.picture.show(livePicture(path), onFailed)
    this.node.active = this.sprite.frame !== null
  }

  hide(): void {
    this.node.active = this.isWanted = false
  }

  release(): void {
    this.picture.release()
  }
}
