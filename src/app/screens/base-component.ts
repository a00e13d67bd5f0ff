import { CanvasLayerEnum } from '@/data/vocab'
import { Component } from '@/engine'
import { UIManager } from '@/managers'
import type { ScreenName } from './ui-form'

/** The base of every screen's controller. Its hooks come in this order: load, enable, `onInit`, start … `onClose`. */
export class BaseComponent extends Component {
  layer: CanvasLayerEnum = CanvasLayerEnum.OPT
  componentName: ScreenName | null = null

  getCanvasLayer(): CanvasLayerEnum {
    return this.layer
  }

  init(name: ScreenName, data: unknown): void {
    this.componentName = name
    this.onInit(data)
  }

  /** Fills the screen from what its opener gave as `data`; each screen narrows the type to its own shape. */
  onInit(_data?: unknown): void {}

  close(): void {
    if (this.componentName) UIManager.Instance.close(this.componentName)
    else this.node.destroy()
  }

  /** The last moment at which the screen is whole. */
  onClose(): void {}
}
