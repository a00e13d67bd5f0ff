import type { Node } from '@/engine'
import { ButtonView, ScreenController } from '@/ui/kit'

export interface PanelButton {
  /** A switch words its label by the state that it finds. */
  label: string | (() => string)
  press(): void
  /** Otherwise the panel closes after the press. */
  staysOpen?: boolean
}

/** By the names of their nodes, in the panel's order. */
export type PanelButtons = Record<string, PanelButton>

/** A developer panel: a table of buttons. */
export abstract class ButtonPanel extends ScreenController {
  protected abstract readonly buttons: PanelButtons

  override onInit(): void {
    for (const [name, { label, press, staysOpen }] of Object.entries(this.buttons)) {
      const button = this.part(name)
      const relabel = () => button.get(ButtonView).setText(typeof label === 'string' ? label : label())
      relabel()
      this.onClick(button, () => {
        press()
        if (!staysOpen) this.close()
        else if (this.valid) relabel()
      })
    }
  }

  protected part(name: string): Node {
    return this.node.at(`SafeArea/Panel/Buttons/${name}`)
  }
}
