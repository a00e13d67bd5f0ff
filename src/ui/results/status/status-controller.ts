/*
 * Opens the pages on one player's build and stats, with the battle's input held until the screen
 * closes. The player and the page index have to be set before openPages, as the page and its title
 * depend on them. The index is stored at closing and read at the next opening.
 */
import { Utils } from '@/core/utils'
import { AudioManager, GameManager } from '@/managers'
import { text } from '@/texts/text'
import { releaseBattleInput } from '@/ui/common/close-battle-menus'
import { whose } from '@/ui/common/texts'
import { enterEdges, fadeIn, SLIDE_SECONDS, setText, slideIn } from '@/ui/kit'
import { PagedScreen } from '../pages/paged-screen'

const PAGE_KEY = 'UIBattleStatusPageIndex'
const SECTION_STAGGER = 0.02

/** A look at one player's build and stats in the midst of a battle. */
export class UIBattleStatusController extends PagedScreen {
  override onInit(data?: { CharaIndex?: number }): void {
    GameManager.Instance.setBattleInputPause(true)
    // The lock also keeps the Tab that opens the screen from closing it again.
    this.lockInputFor(SLIDE_SECONDS)
    this.player = data?.CharaIndex ?? 0
    // Only what counts as zero, such as '0' or null, gives page 0; '1' or 'abc' gives 1, so the
    // index stays within the two pages.
    this.pageIndex = Number(Utils.localStorageGetItem(PAGE_KEY)) === 0 ? 0 : 1
    this.openPages()

    const back = this.area.at('UpNode/Back')
    this.onClick(back, () => this.close())
    this.hotkey('Tab', back)
    this.hotkey('Esc', back)

    fadeIn(this.node.at('UnSafeArea/Wallpaper'))
    enterEdges(this.node)
    AudioManager.Instance.playSound('ui_flip')
    // The sections follow each other: the third starts after 0.04 seconds.
    for (const [index, section] of this.page.children.entries()) slideIn(section, 'down', index * SECTION_STAGGER)
  }

  override onClose(): void {
    releaseBattleInput('UIBattleStatusController')
    Utils.localStorageSetItem(PAGE_KEY, String(this.pageIndex))
  }

  protected override showPage(): void {
    super.showPage()
    setText(this.area.at('UpNode/Title/Label'), whose(this.player) + text('game_status_title'))
  }
}
