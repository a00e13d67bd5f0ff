import { EventKey, LanguageType } from '@/data/vocab'
import { Component, Label } from '@/engine'
import { EventManager, LanguageManager, ResourceManager } from '@/managers'

const HAN_FONT = 'fonts/ResourceHanRoundedCN-Heavy'
const CONDENSED_FONT = 'fonts/RobotoCondensed-Black'

const LANGUAGE_FONTS: Record<LanguageType, string> = {
  [LanguageType.CHINESE]: HAN_FONT,
  [LanguageType.CHINESETRADITIONAL]: HAN_FONT,
  [LanguageType.ENGLISH]: 'fonts/Nunito-Black',
  [LanguageType.JAPANESE]: 'fonts/ResourceHanRoundedJP-Heavy',
  [LanguageType.KOREAN]: 'fonts/ResourceHanRoundedKR-Heavy',
  [LanguageType.RUSSIAN]: CONDENSED_FONT,
  [LanguageType.FRENCH]: CONDENSED_FONT,
  [LanguageType.SPANISH]: CONDENSED_FONT,
  [LanguageType.PORTUGUESE]: CONDENSED_FONT,
  [LanguageType.GERMAN]: CONDENSED_FONT,
  [LanguageType.ITALIAN]: CONDENSED_FONT,
}

/** Keeps the node's label in the player's language: its text if there is a key, its font if it has one of its own. */
export class LanguageKey extends Component {
  static override prefabFields = ['languageKey']

  languageKey = ''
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
    const fontPath = () => LANGUAGE_FONTS[LanguageManager.Instance.getLanguageType()]
    if (!label.font || label.font.id === fontPath()) return
    ResourceManager.Instance.loadFontAssetAsync(fontPath(), (_ok, font) => {
      if (label.valid && font?.id === fontPath()) label.font = font
    })
  }
}
