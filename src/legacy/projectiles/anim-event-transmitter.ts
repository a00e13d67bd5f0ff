import { Component } from '@/engine'

/** Hands the text of each event of the clips on its node to one handler. */
export class AnimEventTransmitter extends Component {
  private handler: ((text: string) => void) | null = null

  override onLoad(): void {
    this.node.on('clip-event', (text: string) => this.handler?.(text))
  }

  setAnimEventWithParam(handler: (text: string) => void): void {
    this.handler = handler
  }
}
