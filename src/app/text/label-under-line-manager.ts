import { notYet } from '@/core/not-yet'
import type { Node, RichTextSegment } from '@/engine'

/** Lays underlines beneath the clickable words of a rich text. */
export class LabelUnderLineManager {
  setLabelButtonUnderLine(
    _segments: readonly RichTextSegment[],
    _isOutlineFont: boolean,
    _onLaid: (lines: Node[]) => void,
  ): void {
    notYet('LabelUnderLineManager.setLabelButtonUnderLine')
  }

  instantiateUnlerLine(_callback: (line: Node) => void): void {
    notYet('LabelUnderLineManager.instantiateUnlerLine')
  }

  recycleUnderLine(_lines: readonly Node[]): void {
    notYet('LabelUnderLineManager.recycleUnderLine')
  }
}
