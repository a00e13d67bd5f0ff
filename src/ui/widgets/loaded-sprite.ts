import { Component, type Node, type NodeOptions, Sprite, sprite, use } from '@/engine'
import { withParts } from '@/ui/kit'
import { HeldPicture } from './held-picture'

/** A sprite whose picture is fetched when it is asked for, and given back with the node. */
export class LoadedSprite extends Component {
  private readonly picture = new HeldPicture((frame) => (this.node.get(Sprite).frame = frame))

  override onDestroy(): void {
    this.picture.release()
  }

  show(path: string): void {
    this.picture.show(path)
  }
}

export const loadedSprite = (name: string, options: NodeOptions): Node =>
  sprite(name, null, withParts(options, use(LoadedSprite)))
