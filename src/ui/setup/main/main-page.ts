/*
 * Joins the main page's panels and buttons to the screen. `init` picks the menus, links and start
 * button that fit the mode, and it does so once, so a change of mode needs the setup to be opened
 * again. refreshAll shows what depends on the ready flag and passes the refresh on to the panels.
 * It relies on `init` having stored the screen and the menus.
 */
import { ownPlayer } from '@/app/focus/press-button'
import { Component, type Node } from '@/engine'
import { DataManager, GameManager, SDKManager, UIManager } from '@/managers'
import { text } from '@/texts/text'
import { usesReviveCoins } from '@/ui/common/ads'
import { openScreenCovered, reopenRunSetup } from '@/ui/common/covered-change'
import { ButtonView, setText } from '@/ui/kit'
import { enterDefaultLobby } from '@/ui/online/entry'
import { ROOM } from '../blocks'
import type { UIMainController } from '../main-controller'
import { isHell } from '../selection'
import { UIMainBattleSelectView } from './battle-select-view'
import { UIMainCharaMenuView } from './chara-menu-view'
import { DailyChallengeButton } from './daily-challenge'
import { ReviveCoins } from './revive-coins'
import { SIDE_PANEL } from './sizes'

/** The page from which the others are opened and the run is started. */
export class MainPage extends Component {
  private screen!: UIMainController
  private menus: UIMainCharaMenuView[] = []

  /**
   * This button belongs to the screen's upper bar, outside the page, so it has to be reached
   * through the screen.
   */
  private get closeButton(): Node {
    return this.screen.at('UpNode/CloseBtn')
  }

  init(screen: UIMainController): void {
    const { node } = this
    const { isMulti, isOnline } = screen.mode
    this.screen = screen
    // Both kinds of menu exist in the tree. The ones chosen here are switched on and kept, and
    // refreshAll leaves the others alone.
    const menus = (isMulti ? ['DownNode/Menu0', 'DownNode/Menu1'] : ['LeftNode/Menu']).map((path) => node.at(path))
    for (const menu of menus) menu.active = true
    this.menus = menus.map((menu) => menu.get(UIMainCharaMenuView))
    for (const [player, menu] of this.menus.entries()) menu.init(player, screen)
    node.get(UIMainBattleSelectView, 'RightNode/BattleSelect').init(screen)

    // Centres the start buttons below the right panel. In a room 1920 wide with a panel of 400, x
    // becomes 760, which is half a panel short of the edge at 960.
    if (isMulti) node.at('DownNode/Go').x = (ROOM.width - SIDE_PANEL.width) / 2
    node.at('DownNode/Go/StartBtn').active = node.at('UpNode/Links/MultiBtn').active = !isOnline
    node.at('UpNode/Links/Online').active = isOnline
    node.at('UpNode/Extras/ReviveCoins').active = usesReviveCoins()
    node.get(ButtonView, 'UpNode/Links/MultiBtn').setText(text(isMulti ? 'game_single_play' : 'game_multi_play'))
    const roomId = DataManager.Instance.getOnlineRoomId()
    setText(node.at('UpNode/Links/Online/RoomLabel'), text('common_named_value', text('online_room_id'), roomId))
    this.bindButtons()
  }

  refreshAll(): void {
    const { node, screen } = this
    const isReady = screen.isOnlineReady(ownPlayer())
    // Online, exactly one of PrepareBtn and UnPrepareBtn is active. Offline, PrepareBtn stays off
    // and StartBtn, set in `init`, is used.
    node.at('DownNode/Go/UnPrepareBtn').active = node.at('DownNode/Go/Waiting').active = isReady
    node.at('DownNode/Go/PrepareBtn').active = screen.mode.isOnline && !isReady
    // A player who is ready has to take that back before leaving or opening the book.
    node.at('UpNode/Links/BookBtn').active = this.closeButton.active = !isReady
    // Ready and its undoing take each other's place, and the focus with it.
    if (screen.mode.isOnline) GameManager.Instance.checkEmptyAndFindNearestSelectableComponent(ownPlayer())

    for (const menu of this.menus) menu.refreshAll()
    node.get(UIMainBattleSelectView, 'RightNode/BattleSelect').refreshAll()
    const daily = node.get(DailyChallengeButton, 'UpNode/Extras/DailyChallenge')
    // The challenge is offered where isHell() holds and the mode is not multi. The button is built
    // inactive, so it stays hidden until this line turns it on.
    daily.node.active = !screen.mode.isMulti && isHell()
    daily._refreshDailyChallenge()
    node.get(ReviveCoins, 'UpNode/Extras/ReviveCoins')._refreshReviveCoin(isReady)
  }

  private bindButtons(): void {
    const { screen } = this
    const { runStart } = screen
    const [start, ready, unready] = ['StartBtn', 'PrepareBtn', 'UnPrepareBtn'].map((name) =>
      this.node.at(`DownNode/Go/${name}`),
    )
    screen.onClick(start, () => runStart._onClickStartBtn())
    screen.onClick(ready, () => runStart._onClickPrepareBtn())
    screen.onClick(unready, () => runStart._onClickUnPrepareBtn())
    // The target can be picked once, since the mode does not change while the screen is open.
    screen.hotkey('E', screen.mode.isOnline ? ready : start)
    // Esc needs a function because its target changes with the ready flag: the close button while
    // that is active, otherwise the button that takes readiness back.
    screen.hotkey('Esc', () => (this.closeButton.active ? this.closeButton : unready))

    const links = this.node.at('UpNode/Links')
    screen.onClick(links.at('MultiBtn'), () => this.switchMode())
    screen.onClick(links.at('BookBtn'), () => openScreenCovered('UIBookController'))
    screen.onClick(links.at('Online'), () =>
      SDKManager.Instance.copyToClipboard(String(DataManager.Instance.getOnlineRoomId())),
    )
  }

  /**
   * From multi play the setup reopens for a single player. From single play nothing is switched
   * here; the player goes to the lobby or to the multiplayer screen, depending on isMobie.
   */
  private switchMode(): void {
    if (this.screen.mode.isMulti) reopenRunSetup({ isMulti: false, isCpu: false })
    else if (GameManager.Instance.isMobie()) enterDefaultLobby()
    else UIManager.Instance.open('UIOnlineMultiController')
  }
}
