import { type Node, Opacity, Sprite, Vec2, type XY } from '@/engine'

/** How much of the picture's opacity each afterimage has, the newest first. */
export const AFTERIMAGE_SHARES = [0.4, 0.28, 0.17, 0.08]

/** Copies of a projectile's picture at the places of its last frames. They need a base node that is never turned. */
export class Afterimages {
  private readonly picture: Node
  private readonly source: Sprite
  private readonly images: { node: Node; fader: Opacity; sprite: Sprite; behind: Vec2 }[]

  constructor(baseNode: Node) {
    this.picture = baseNode.at('ImageNode')
    this.source = this.picture.get(Sprite, 'BulletImg')
    this.images = AFTERIMAGE_SHARES.map((_, i) => {
      const node = baseNode.at(`ShadowNode${i + 1}`)
      return { node, fader: node.get(Opacity), sprite: node.get(Sprite, 'BulletImg'), behind: new Vec2() }
    })
  }

  reset(): void {
    for (const image of this.images) {
      image.behind.set(0, 0)
      image.fader.opacity = 0
    }
  }

  /** After a step of `distance` along `direction`, each takes the place of the one before it. */
  follow(direction: XY, distance: number, opacity: number): void {
    for (let i = this.images.length - 1; i >= 0; i--) {
      const { node, fader, sprite, behind } = this.images[i]
      if (i > 0) behind.copy(this.images[i - 1].behind)
      else behind.set(0, 0)
      node.position = behind.addScaled(direction, -distance)
      fader.opacity = opacity * AFTERIMAGE_SHARES[i]
      node.angle = this.picture.angle
      sprite.frame = this.source.frame
    }
  }
}
