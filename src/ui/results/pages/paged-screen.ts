/*
 * Gives a screen several pages to slide through and a switch between two players. The page index
 * and the player are the state that both switches change; `showPage` then brings the visible page,
 * the player switch and its tokens in line with them. A subclass calls `openPages` to bind the
 * buttons and show the first page, or `bindSwitches` and `showPage` apart. It needs a node tree
 * with the paths that the getters name.
 */
import { assets, CANVAS_WIDTH, type Node, Sprite, tween, tweens } from '@/engine'
import { BattleProcessManager, CharaDataManager, DescriptionManager, GameManager } from '@/managers'
import { iconPath } from '@/ui/common/icons'
import { ScreenController } from '@/ui/kit'
import { UIBattleStatusPropertyPage } from './property-page'
import { UIBattleStatusSkillPage } from './skill-page'

/**
 * How far a page swings the other way before it leaves, and past its place before it settles.
 */
const SWING = 20
const TOKEN = { shown: { scale: 1, angle: -10 }, other: { scale: 0.65, angle: 14 } }

/** One page leaves to the left and the other comes in from the right, within 0.4 s. */
export function slidePages(leaving: Node, coming: Node, done?: () => void): void {
  tween(leaving)
    .to(0.1, { x: SWING }, 'sineInOut')
    .to(0.2, { x: -CANVAS_WIDTH }, 'sineInOut')
    .call(() => (leaving.active = false))
    .start()
  // Moved out of sight before it is activated, so that it does not flash up at its old place.
  coming.x = CANVAS_WIDTH
  coming.active = true
  // Takes 0.1 + 0.2 + 0.1 = 0.4 s and ends after the leaving page, so `done` runs when both are at
  // rest.
  tween(coming)
    .delay(0.1)
    .to(0.2, { x: -SWING }, 'sineOut')
    .to(0.1, { x: 0 }, 'sineInOut')
    .call(() => done?.())
    .start()
}

/** A screen whose "Pages" slide into each other, some of them about one player at a time. */
export abstract class PagedScreen extends ScreenController {
  protected pageIndex = 0
  protected player = 0

  protected get area(): Node {
    return this.node.at('SafeArea')
  }

  protected get page(): Node {
    return this.area.at('Pages').children[this.pageIndex]
  }

  protected get pageSwitch(): Node {
    return this.area.at('UpNode/SwitchPage')
  }

  protected get playerSwitch(): Node {
    return this.area.at('DownNode/SwitchChara')
  }

  onClickSwitchPageButton(): void {
    // Taken before the index changes, as the getter follows the index.
    const leaving = this.page
    // A focus on the page that leaves begins afresh: the nearest widget of the next would be any cell of a list.
    const focusStays = [0, 1].some((player) => GameManager.Instance.getCurSelectable(player)?.node === this.pageSwitch)
    // Stays locked until the slide ends, so that a second press cannot start another one in the
    // middle.
    this.lockInput()
    // Wraps around: with three pages, 2 is followed by 0.
    this.pageIndex = (this.pageIndex + 1) % this.area.at('Pages').children.length
    slidePages(leaving, this.page, () => this.unlockInput(focusStays))
    this.showPage()
  }

  onClickSwitchCharaButton(): void {
    this.player = CharaDataManager.Instance.getOtherCharaIndex(this.player)
    this.showPage()
  }

  protected openPages(): void {
    this.bindSwitches()
    this.showPage()
  }

  protected bindSwitches(): void {
    const { pageSwitch } = this
    this.onClick(pageSwitch, () => this.onClickSwitchPageButton())
    this.onClick(this.playerSwitch.at('Btn'), () => this.onClickSwitchCharaButton())
    this.hotkey('E', pageSwitch)
    this.hotkey('R', this.playerSwitch.at('Btn'))
  }

  protected showPage(): void {
    const { page } = this
    // Null for a page with neither component, which then gets no data and hides the player switch.
    const playerPage = page.getComponent(UIBattleStatusSkillPage) ?? page.getComponent(UIBattleStatusPropertyPage)
    page.active = true
    playerPage?.setData(this.player, this.node.name)
    this.playerSwitch.active = playerPage !== null && BattleProcessManager.Instance.isMultiPlayer()
    if (this.playerSwitch.active) this.showTokens()
    DescriptionManager.Instance.hideAll()
  }

  private showTokens(): void {
    for (const [player, token] of this.playerSwitch.at('Tokens').children.entries()) {
      const roleId = CharaDataManager.Instance.getCurPlayingRoleId(player)
      token.get(Sprite).frame = assets.frame(iconPath('role', roleId))
      const look = player === this.player ? TOKEN.shown : TOKEN.other
      // Undoes the token's scale for its tag: at 0.65 the tag gets about 1.54 and stays as large
      // as on the other token.
      token.at('Tag').setScale(1 / look.scale)
      // A quick second press would otherwise leave two tweens pulling at the same token.
      tweens.stopAll(token)
      tween(token).to(0.3, look, 'backOut').start()
    }
  }
}
