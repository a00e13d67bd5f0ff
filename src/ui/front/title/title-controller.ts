/*
 * Prepares the title when it opens and turns presses there into actions. The menu buttons take
 * theirs from a table in the class, the corner buttons from `CORNER_BUTTONS`. Wiring also gathers
 * the corner nodes in a map, which the language refresh walks through, so it has to come first.
 * The offer of a stored run, or of unlocks, waits until the opening is over.
 */
import { UISelectable } from '@/app/focus/ui-selectable'
import { CanvasLayerEnum, EventKey, LanguageType } from '@/data/vocab'
import { Button, type Node, Opacity, tween } from '@/engine'
import { AudioManager, DataManager, GameManager, NetworkManager } from '@/managers'
import { openScreenCovered } from '@/ui/common/covered-change'
import { bob, ScreenController } from '@/ui/kit'
import { startOnlinePlay } from '@/ui/online/entry'
import { fetchTitle } from '../fetch-ahead'
import { openSettings } from '../settings/open-settings'
import { SettingType } from '../settings/setting-type'
import { askToExit, beforeNewRun, offerStoredRunOrUnlocks, setUpRun } from './actions'
import { CORNER_BUTTONS, type CornerName } from './corner-buttons'
import { MENU_BUTTONS, type MenuButton, TitleMenu } from './menu'

const SUBTITLE_OF: Partial<Record<LanguageType, string>> = {
  [LanguageType.CHINESE]: 'Chinese',
  [LanguageType.CHINESETRADITIONAL]: 'Chinese',
  [LanguageType.JAPANESE]: 'Japanese',
}

const isCorner = (name: string): name is CornerName => name in CORNER_BUTTONS

/** The title: the way to a run, and to everything beside one. */
export class UILoginController extends ScreenController {
  override layer = CanvasLayerEnum.Main
  private readonly corners = new Map<CornerName, Node>()

  /**
   * The record type demands an action for each menu button. The arrows put off the look-up of
   * `menu` until a press.
   */
  private readonly actions: Record<MenuButton, () => void> = {
    LoginBtn: () => this.menu.show('play', 'SinglePlayBtn'),
    SettingBtn: () => openSettings(SettingType.BASE),
    BookBtn: () => openScreenCovered('UIBookController'),
    RecordBtn: () => openScreenCovered('UIRecordController'),
    ExitBtn: askToExit,
    SinglePlayBtn: () => beforeNewRun(() => setUpRun('alone')),
    // A phone skips the level for two players and goes straight to online play.
    MultiPlayBtn: () =>
      GameManager.Instance.isMobie() ? beforeNewRun(startOnlinePlay) : this.menu.show('twoPlayers', 'NpcPlayBtn'),
    LocalPlayBtn: () => beforeNewRun(() => setUpRun('friend')),
    NpcPlayBtn: () => beforeNewRun(() => setUpRun('computer')),
    OnlinePlayBtn: () => beforeNewRun(startOnlinePlay),
    // The heir is the button in the row of the pressed one: the other level's BackBtn, or ExitBtn
    // on the main level.
    BackBtn: () =>
      this.menu.level === 'twoPlayers' ? this.menu.show('play', 'BackBtn') : this.menu.show('main', 'ExitBtn'),
  }

  private get menu(): TitleMenu {
    return this.node.get(TitleMenu, 'SafeArea/LeftNode/Menu')
  }

  override onInit(): void {
    AudioManager.Instance.playMusic('bgm_main')
    GameManager.Instance.setMultiController(false, false, false)
    NetworkManager.Instance.close()
    fetchTitle()
    this.wireButtons()
    // The event comes only with a change, so the first state has to be set by hand.
    this._onLanguageChange()
    this.listen(EventKey.LANGUAGE_CHANGE, this._onLanguageChange)
    this.menu.show('main', 'LoginBtn')
    this.fadeIn()
    bob(this.node.at('UnSafeArea/Tilly'), 12, 1.1)
    bob(this.node.at('SafeArea/RightNode/NewsBtn/Flight'), 6, 0.7)
    // The change of scene opens the title first, and then closes every dialog.
    this.after(0, () => {
      // After that dialog the focus is to start at the top, not on the corner button that happens to be nearest.
      GameManager.Instance.preferFocus(0, this.menu.node.get(UISelectable, 'LoginBtn'))
      offerStoredRunOrUnlocks()
    })
  }

  private wireButtons(): void {
    const menu = this.menu.node
    for (const name of MENU_BUTTONS) this.onClick(menu.at(name), this.actions[name])
    // The target is looked up at each press, so Esc asks about the exit on the main level and goes
    // one level back on the others.
    this.hotkey('Esc', () => menu.at(this.menu.level === 'main' ? 'ExitBtn' : 'BackBtn'))
    // The search also finds the menu's buttons, which have no entry in the corner table and are
    // passed over.
    for (const { node } of this.node.getComponentsInChildren(Button)) {
      if (!isCorner(node.name)) continue
      this.corners.set(node.name, node)
      this.onClick(node, CORNER_BUTTONS[node.name].press)
    }
  }

  /** Some addresses depend on the language, and so do their buttons. */
  private _onLanguageChange(): void {
    this._refreshTitle()
    for (const [name, button] of this.corners) button.active = CORNER_BUTTONS[name].isShown()
  }

  private _refreshTitle(): void {
    // A language without a line gives undefined, which equals no node's name, so both lines are
    // hidden.
    const shown = SUBTITLE_OF[DataManager.Instance.getLanguageType()]
    for (const line of this.node.at('SafeArea/LeftNode/Title/Local').children) line.active = line.name === shown
  }

  /**
   * The cover is switched off once it is clear, so that no invisible plate stays over the screen.
   */
  private fadeIn(): void {
    const cover = this.node.at('BlackCover')
    tween(cover.get(Opacity))
      .to(0.3, { opacity: 0 }, 'circOut')
      .call(() => (cover.active = false))
      .start()
  }
}
