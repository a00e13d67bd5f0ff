/*
 * Slides a group of lights across the node's box and starts over.
 */
import { Component, type Node } from '@/engine'

/** A light that crosses the node's box every two seconds. */
export class CommonAnimSweep extends Component {
  private lights!: Node

  override start(): void {
    this.lights = this.node.at('Mask/AnimNode')
    for (const light of this.lights.children) light.box.height = 2 * this.node.box.height
    this.lights.x = -2 * this.node.box.width
  }

  override update(dt: number): void {
    const reach = 2 * this.node.box.width
    // At width 100 it runs from -200 to 200 at 200 a second; reading the width each frame lets it
    // change midway.
    this.lights.x = this.lights.x >= reach ? -reach : this.lights.x + reach * dt
  }

  setWidth(width: number): void {
    this.node.box.width = width
  }
}
