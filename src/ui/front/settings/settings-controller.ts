/*
 * Runs the settings screen: it chooses the page to show, refreshes it, offers its reset and
 * handles the wait for a new binding. `current` holds the tab, and `showCurrentTab` turns it into
 * active pages and a marked tab. The touch editor stands outside the pages and takes precedence
 * over the current one while its node is active, which `visiblePage` decides for refresh and reset
 * alike. A binding runs from 'bind' on the controls page to either FUNC_BUTTON_BIND_CHANGE or a
 * cancel.
 */
import { UISelectable } from '@/app/focus/ui-selectable'
import { showTip } from '@/app/text/tips'
import { EventKey, type FuncButtonType } from '@/data/vocab'
import type { Node } from '@/engine'
import { GameManager } from '@/managers'
import { ask } from '@/ui/common/ask'
import { closeCovered } from '@/ui/common/covered-change'
import { ScreenController, selectTab } from '@/ui/kit'
import { UISettingBasePage } from './base-page'
import { UISettingBattlePage } from './battle-page'
import { UISettingControlPage } from './control-page'
import { UISettingLanguagePage } from './language-page'
import { NameKind } from './name-lists'
import { UISettingNamePage } from './name-page'
import { SettingType } from './setting-type'
import { UISettingTouchNode } from './touch-editor'

/**
 * What the frame needs of a page. The kind matters to the names page, which serves two tabs.
 */
interface Page {
  readonly node: Node
  refreshAll(kind?: NameKind): void
  /** A page that has this gets the reset button. */
  restoreDefaults?(): void
}

/**
 * Tabs without an entry give undefined, and their pages are refreshed without a kind.
 */
const NAME_KINDS: Partial<Record<SettingType, NameKind>> = {
  [SettingType.NAME_MINION]: NameKind.MINION,
  [SettingType.NAME_ENEMY]: NameKind.ENEMY,
}

/** The frame of the settings. Each page stores a change at once, so leaving only closes the screen. */
export class UISettingController extends ScreenController {
  private current = SettingType.BASE
  private pages!: Record<SettingType, Page>
  private touchEditor!: Page

  override onInit(data?: { EnterSetttingType?: SettingType }): void {
    // Comes first, since the listeners and the first display below need the pages.
    this.findPages()
    this.current = data?.EnterSetttingType ?? SettingType.BASE
    // Tab nodes bear the enum's keys, so the name 'BASE' leads to `SettingType.BASE`, which is 1.
    for (const tab of this.tabs)
      this.onClick(tab, () => this.onClickTab(SettingType[tab.name as keyof typeof SettingType]))
    this.onClick(this.at('UpNode/BackBtn'), () => this.goBack())
    this.onClick(this.at('UpNode/ResetBtn'), () => this.offerReset())
    this.onClick(this.bindPrompt, () => this.cancelBind())
    this.hotkey('Esc', this.at('UpNode/BackBtn'))
    this.pages[SettingType.CONTROL].node.on('bind', this.showBind, this)
    // The caps are redrawn here and not in `showBind`, because the new binding is only known with
    // this event.
    this.listen(EventKey.FUNC_BUTTON_BIND_CHANGE, () => {
      this.bindPrompt.active = false
      this.showCurrentTab()
    })
    this.showCurrentTab()
    // Prefers the opened tab when a focus is chosen, for both players.
    for (const player of [0, 1]) this.currentTab?.get(UISelectable).setPriority(player, 1)
  }

  /**
   * A screen closed during a binding must not leave the game waiting for a key.
   */
  override onClose(): void {
    GameManager.Instance.cancelBinding()
  }

  showBind(player: number, func: FuncButtonType): void {
    this.bindPrompt.active = true
    GameManager.Instance.bindFuncButton(player, func)
  }

  private get tabs(): readonly Node[] {
    return this.at('Window/Tabs').children
  }

  private get currentTab(): Node | undefined {
    // Uses the reverse mapping of a numeric enum: 4 gives 'LANGUAGE', the name of the tab's node.
    return this.tabs.find(({ name }) => name === SettingType[this.current])
  }

  private get bindPrompt(): Node {
    return this.node.at('BindPrompt')
  }

  private get visiblePage(): Page {
    return this.touchEditor.node.active ? this.touchEditor : this.pages[this.current]
  }

  private at(path: string): Node {
    return this.node.at(`SafeArea/${path}`)
  }

  private findPages(): void {
    const pages = this.at('Window/Panel/Pages')
    const names = pages.get(UISettingNamePage, 'Names')
    // The two name tabs hold the same object, told apart only by the kind passed to `refreshAll`.
    this.pages = {
      [SettingType.BASE]: pages.get(UISettingBasePage, 'Base'),
      [SettingType.BATTLE]: pages.get(UISettingBattlePage, 'Battle'),
      [SettingType.CONTROL]: pages.get(UISettingControlPage, 'Control'),
      [SettingType.LANGUAGE]: pages.get(UISettingLanguagePage, 'Language'),
      [SettingType.NAME_MINION]: names,
      [SettingType.NAME_ENEMY]: names,
    }
    this.touchEditor = this.node.get(UISettingTouchNode, 'UnSafeArea/TouchEditor')
  }

  private onClickTab(type: SettingType): void {
    // `current` is left alone here, so leaving the touch editor brings back the tab that was open
    // before it.
    if (type === SettingType.CONTROL && GameManager.Instance.isMobie()) return this.showTouchEditor(true)
    if (type === this.current) return
    this.current = type
    this.showCurrentTab()
    // The partner's focus may have gone with the other page.
    for (const player of [0, 1]) GameManager.Instance.checkEmptyAndFindNearestSelectableComponent(player, true)
  }

  private showCurrentTab(): void {
    // Compares pages, not tabs. The names page comes up twice in this loop, and a comparison by
    // tab would switch it on for one name tab and off again for the other.
    for (const page of Object.values(this.pages)) page.node.active = page === this.pages[this.current]
    selectTab(this.tabs, this.currentTab)
    this.refreshVisiblePage()
  }

  private showTouchEditor(isShown: boolean): void {
    this.touchEditor.node.active = isShown
    this.at('Window').active = !isShown
    this.refreshVisiblePage()
  }

  private refreshVisiblePage(): void {
    this.visiblePage.refreshAll(NAME_KINDS[this.current])
    // Pages without defaults, such as the languages and the names, hide the button.
    this.at('UpNode/ResetBtn').active = this.visiblePage.restoreDefaults !== undefined
  }

  private cancelBind(): void {
    this.bindPrompt.active = false
    GameManager.Instance.cancelBinding()
  }

  private offerReset(): void {
    // The page is taken at the press, so the answer resets the one the question was about.
    const page = this.visiblePage
    const restore = () => {
      page.restoreDefaults?.()
      showTip('game_default_setting_result')
      // The defaults are restored even if the screen has closed meanwhile; only the redraw needs
      // it.
      if (this.valid) page.refreshAll()
    }
    ask('game_default_setting', restore, { isLoss: true })
  }

  private goBack(): void {
    // From the touch editor the first press returns to the window, and the next one leaves the
    // settings.
    if (this.touchEditor.node.active) return this.showTouchEditor(false)
    closeCovered(this)
  }
}
