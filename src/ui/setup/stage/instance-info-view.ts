/*
 * Shows the name and description of the selected chapter, read anew from DataManager whenever the
 * selection or the unlocks change.
 */
import { EventKey } from '@/data/vocab'
import { type Node, use } from '@/engine'
import { DataManager } from '@/managers'
import { text } from '@/texts/text'
import { type Sized, setText, Widget } from '@/ui/kit'
import { boxedText, panelTitle, themedPanel, themedWell } from '../blocks'
import { themedText } from '../palette'

/** The selected chapter's name and description. */
export class UIMainInstanceInfoView extends Widget {
  protected override subscribe(): void {
    for (const key of [EventKey.INSTANCE_TYPE_CHANGE, EventKey.UNLOCKED_INSTANCE_TYPE] as const)
      this.listen(key, () => this.refreshAll())
  }

  /**
   * The type is part of the text keys, so every type that can be selected needs both an
   * instance_name_ and an instance_desc_ text.
   */
  refreshAll(): void {
    const type = DataManager.Instance.getSelectInstanceType()
    setText(this.node.at('Title'), text(`instance_name_${type}`))
    setText(this.node.at('Well/Desc'), text(`instance_desc_${type}`))
  }
}

export function instanceInfoView(options: Sized): Node {
  const [width, height] = options.size
  // Smaller than the well on purpose: the well takes 56 off the width and 124 off the height, the
  // text 120 and 150. That leaves a margin of 32 at each side and 13 above and below.
  const size = [width - 120, height - 150] as const
  return themedPanel(
    'Info',
    { ...options, with: [use(UIMainInstanceInfoView)] },
    panelTitle('', width),
    themedWell(
      'Well',
      { y: -24, size: [width - 56, height - 124] },
      boxedText('Desc', '', { size, fontSize: 34, align: 'center', with: [themedText()] }),
    ),
  )
}
