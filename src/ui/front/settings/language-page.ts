import type { LanguageType } from '@/data/vocab'
import { Component, type Node, node, use } from '@/engine'
import { DataManager, GameManager, SDKManager } from '@/managers'
import { LANGUAGES, offeredLanguages } from '@/texts'
import { text } from '@/texts/text'
import { ButtonView, button, grid, icon, paragraph, phrase, SURFACE, TEXT, TONE } from '@/ui/kit'
import { switchLanguage } from '../switch-language'
import { PAGE_SIZE, ROW_WIDTH } from './sizes'

export class UISettingLanguagePage extends Component {
  override onLoad(): void {
    for (const language of offeredLanguages()) this.buttonOf(language).on('click', () => this.offer(language))
  }

  refreshAll(): void {
    for (const language of offeredLanguages()) {
      const isCurrent = language === DataManager.Instance.getLanguageType()
      const choice = this.buttonOf(language)
      choice.at('Mark').active = isCurrent
      choice.get(ButtonView).setTone(isCurrent ? TONE.green : SURFACE.night.button)
    }
    this.node.at('Tip').active = SDKManager.Instance.hasLink('report')
  }

  private buttonOf(language: LanguageType): Node {
    return this.node.at('Languages').at(language)
  }

  private offer(language: LanguageType): void {
    if (language === DataManager.Instance.getLanguageType()) return
    GameManager.Instance.showCommonConfirm(
      'setting_language_confirm_title',
      'setting_language_confirm_yes',
      'setting_language_confirm_no',
      text('setting_language_confirm_content'),
      () => this.switchTo(language),
    )
  }

  private switchTo(language: LanguageType): void {
    switchLanguage(language)
    if (this.valid) this.refreshAll()
  }
}

function languageButton(language: LanguageType): Node {
  const { name, note } = LANGUAGES[language]
  const made = button(language, name, { width: 392, height: 'large', fontSize: 42, note: note || undefined })
  made.addChild(icon('Mark', 'tick', 64, { x: 168, y: 40, active: false }))
  return made
}

export function languagePage(): Node {
  return node(
    'Language',
    { size: PAGE_SIZE, active: false, with: [use(UISettingLanguagePage)] },
    grid('Languages', { y: 20, columns: 3, gap: 44 }, offeredLanguages().map(languageButton)),
    paragraph('Tip', phrase('setting_trans_help_tip'), {
      y: -346,
      width: ROW_WIDTH,
      align: 'center',
      color: TEXT.soft,
    }),
  )
}
