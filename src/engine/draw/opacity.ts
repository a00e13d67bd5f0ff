import { Component } from '../node/component'

/** Multiplied down the tree. At 0 a node is not drawn but still takes pointer input. */
export class Opacity extends Component {
  static override prefabFields = ['opacity']

  /** 0 to 255. */
  opacity = 255

  override onAttach(): void {
    this.node.fader = this
  }
}
