import { Component, Label, type Node } from '@/engine'

const REST_SECONDS = 0.1

/** For a label that shows a new number again and again during a fight. */
export function counting(label: Node): Node {
  label.get(Label).counts = true
  return label
}

/** Writes a label whose value may change many times in a frame: soon after a change, but at most ten times a second. */
export class BusyText extends Component {
  compose: () => string = () => ''
  private isStale = true
  private restLeft = 0

  static on(label: Node, compose: () => string): BusyText {
    return counting(label).addComponent(BusyText, { compose })
  }

  invalidate(): void {
    this.isStale = true
  }

  override update(dt: number): void {
    this.restLeft -= dt
    if (!this.isStale || this.restLeft > 0) return
    this.write()
  }

  write(): void {
    this.isStale = false
    this.restLeft = REST_SECONDS
    this.node.get(Label).text = this.compose()
  }
}
