/*
 * Fills one entry for each special word, lays the entries out as a grid and reveals them after a
 * wait. `show` prepares everything at opacity 0 and starts the countdown in `wait`; `update` ends
 * it, makes the node visible and plays the entrance of each active entry. `spreadOver` can be
 * called again at any time to fit the same entries into another width, as the docked layout does
 * when it tries out its places.
 */
import type { SpecialWordType } from '@/data/vocab'
import { Component, Layout, Opacity } from '@/engine'
import { LanguageManager, TweenManager } from '@/managers'
import { setText, showCopies } from '@/ui/kit'

const ENTRY_STAGGER = 0.05
export const ENTRY_WIDTH = 340
const WIDEST_ENTRY = 900
/** Left and right together. */
export const ENTRY_PADDING = 52

/** Explains the special words of a tooltip, beside it. */
export class GlossaryPanel extends Component {
  /** Seconds until it shows; null once it does. */
  private wait: number | null = null

  show(words: readonly SpecialWordType[], wait: number): void {
    const { node } = this
    node.active = words.length > 0
    node.setScale(words.length >= 5 ? 0.7 : words.length === 4 ? 0.9 : 1)
    // Transparent but still active, so that the entries can be laid out and measured during the
    // wait.
    node.get(Opacity).opacity = 0
    this.wait = wait
    for (const [index, entry] of showCopies(node, words.length).entries()) {
      const lines = entry.at('AnimNode/Layout')
      setText(lines.at('TitleLabel'), LanguageManager.Instance.getText(`special_word_name_${words[index]}`))
      setText(lines.at('InfoLabel'), LanguageManager.Instance.getText(`special_word_desc_${words[index]}`))
    }
    this.spreadOver(ENTRY_WIDTH)
  }

  /** Sets as many entries side by side as fit into the width, and widens them to fill it. */
  spreadOver(width: number): void {
    const grid = this.node.get(Layout)
    const entries = this.node.children.filter((entry) => entry.active)
    // With n columns there are n - 1 gaps, so one extra gap is added to let each column count as
    // entry plus gap. For a width of 800 and a gap of 20, 820 / 360 gives 2 columns, each 820 / 2
    // - 20 = 390 wide.
    const room = width + grid.spacingX
    // At least one column, even without entries or in a width below `ENTRY_WIDTH`, which also
    // keeps the next line from dividing by zero.
    grid.columns = Math.max(1, Math.min(entries.length, Math.floor(room / (ENTRY_WIDTH + grid.spacingX))))
    const each = Math.min(WIDEST_ENTRY, room / grid.columns - grid.spacingX)
    for (const entry of entries) {
      const lines = entry.at('AnimNode/Layout')
      entry.box.width = entry.at('AnimNode').box.width = each
      for (const line of lines.children) line.box.width = each - ENTRY_PADDING
      lines.get(Layout).updateLayout()
    }
    // Comes last, because the grid places entries whose texts have just been wrapped to a new
    // width.
    grid.updateLayout()
  }

  override update(dt: number): void {
    if (this.wait === null) return
    this.wait -= dt
    if (this.wait > 0) return
    this.wait = null
    this.node.get(Opacity).opacity = 255
    for (const [rank, entry] of this.node.children.entries()) {
      if (entry.active) TweenManager.Instance.playListItemShowAnim(entry.at('AnimNode'), ENTRY_STAGGER * rank)
    }
  }
}
