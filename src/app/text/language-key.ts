/*
 * Fills a label when its node is first enabled, then again at LANGUAGE_CHANGE. Listening lasts
 * from load to destruction, so a hidden label that has been enabled once stays current. The text
 * is set at once, while the font follows when its file has loaded.
 */
import { EventKey } from '@/data/vocab'
import { Component, Label } from '@/engine'
import { EventManager, LanguageManager, ResourceManager } from '@/managers'
import type { TextKey } from '@/texts/keys'
import { fontPathsOf } from './language-files'

/** Keeps the node's label in the player's language: its text if there is a key, its font if it has one of its own. */
export class LanguageKey extends Component {
  static override prefabFields = ['languageKey']

  languageKey: TextKey | '' = ''
  private label: Label | null = null

  override onLoad(): void {
    EventManager.Instance.on(EventKey.LANGUAGE_CHANGE, this.refresh, this)
  }

  override onEnable(): void {
    if (this.label) return
    this.label = this.getComponent(Label)
    this.refresh()
  }

  override onDestroy(): void {
    EventManager.Instance.off(EventKey.LANGUAGE_CHANGE, this.refresh, this)
  }

  private refresh(): void {
    const label = this.label
    if (!label) return
    if (this.languageKey) label.text = LanguageManager.Instance.getText(this.languageKey)
    const fontPath = () => fontPathsOf(LanguageManager.Instance.getLanguageType())[0]
    if (!label.font || label.font.id === fontPath()) return
    ResourceManager.Instance.loadFontAssetAsync(fontPath(), (_ok, font) => {
      // The language may change during the load, so the path is worked out afresh and a late font
      // of the former language is dropped.
      if (label.valid && font?.id === fontPath()) label.font = font
    })
  }
}
