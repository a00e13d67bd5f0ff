import type { SpecialWordType } from '@/data/vocab'
import { Component, Layout, Opacity } from '@/engine'
import { LanguageManager, TweenManager } from '@/managers'
import { setText, showCopies } from '@/ui/kit'

const ENTRY_STAGGER = 0.05

/** Explains the special words of a tooltip, beside it. */
export class GlossaryPanel extends Component {
  /** Seconds until it shows; null once it does. */
  private wait: number | null = null

  show(words: readonly SpecialWordType[], wait: number): void {
    const { node } = this
    node.active = words.length > 0
    node.setScale(words.length >= 5 ? 0.7 : words.length === 4 ? 0.9 : 1)
    node.get(Opacity).opacity = 0
    this.wait = wait
    for (const [index, entry] of showCopies(node, words.length).entries()) {
      const lines = entry.at('AnimNode/Layout')
      setText(lines.at('TitleLabel'), LanguageManager.Instance.getText(`special_word_name_${words[index]}`))
      setText(lines.at('InfoLabel'), LanguageManager.Instance.getText(`special_word_desc_${words[index]}`))
      lines.get(Layout).updateLayout()
    }
    node.get(Layout).updateLayout()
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
