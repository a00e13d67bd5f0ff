/*
 * Builds the language page and runs it: one button for each offered language, with a tick on the
 * one in use. A click asks for confirmation and only then hands the language to `switchLanguage`;
 * the page itself stores nothing. The ticks are drawn by `refreshAll`, which runs when the
 * settings bring the page up and again on LANGUAGE_CHANGE, so a switch that finishes later still
 * moves the tick.
 */
import { EventKey, type LanguageType } from '@/data/vocab'
import { type Node, node, use } from '@/engine'
import { DataManager, GameManager, LanguageManager, SDKManager } from '@/managers'
import { LANGUAGES, offeredLanguages } from '@/texts'
import { text } from '@/texts/text'
import { ButtonView, button, grid, icon, paragraph, phrase, SURFACE, TEXT, TONE, Widget } from '@/ui/kit'
import { switchLanguage } from '../switch-language'
import { PAGE_SIZE, ROW_WIDTH } from './sizes'

/** False also for a chosen language that has not arrived, so that it can be asked for again. */
function isShown(language: LanguageType): boolean {
  return [DataManager, LanguageManager].every(({ Instance }) => Instance.getLanguageType() === language)
}

export class UISettingLanguagePage extends Widget {
  override onLoad(): void {
    for (const language of offeredLanguages()) this.buttonOf(language).on('click', () => this.offer(language))
  }

  protected override subscribe(): void {
    this.listen(EventKey.LANGUAGE_CHANGE, this.refreshAll)
  }

  refreshAll(): void {
    for (const language of offeredLanguages()) {
      const isCurrent = isShown(language)
      // Both the tick and the tone are set for every button, so the one that was current before
      // loses its mark in the same pass.
      const choice = this.buttonOf(language)
      choice.at('Mark').active = isCurrent
      choice.get(ButtonView).setTone(isCurrent ? TONE.green : SURFACE.night.button)
    }
    this.node.at('Tip').active = SDKManager.Instance.hasLink('report')
  }

  /**
   * Relies on `languageButton` having named each node by its language value.
   */
  private buttonOf(language: LanguageType): Node {
    return this.node.at('Languages').at(language)
  }

  private offer(language: LanguageType): void {
    // The language already in use needs no question, and switching to it would change nothing.
    if (isShown(language)) return
    GameManager.Instance.showCommonConfirm(
      'setting_language_confirm_title',
      'setting_language_confirm_yes',
      'setting_language_confirm_no',
      text('setting_language_confirm_content'),
      () => switchLanguage(language),
    )
  }
}

function languageButton(language: LanguageType): Node {
  const { name, note } = LANGUAGES[language]
  // An empty note is passed as undefined, so that the button is asked for without one.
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
