import { ownPlayer } from '@/app/focus/press-button'
import { AudioManager, GameManager, NetworkManager, UIManager } from '@/managers'
import { OnlineBattleStatusType } from '@/online/vocab'
import { publishStatus } from '@/ui/common/agreement'
import { ChallengeBadge } from '@/ui/common/challenge-badge'
import { closeBattleMenus } from '@/ui/common/close-battle-menus'
import { chapterName, difficultyText } from '@/ui/common/texts'
import { enterEdges, fadeIn, SLIDE_SECONDS, setText } from '@/ui/kit'
import { PagedScreen } from '../pages/paged-screen'
import { showBackdrop } from './backdrop'
import { type Outcome, recordEnd } from './end-of-run'
import { type EndingMarks, Endings } from './endings'
import { UIBattleDeadTotalPage } from './total-page'

/** The edges wait until the figures have landed. */
const EDGES_DELAY = 2.21

function shareOwnCharacter(): void {
  if (NetworkManager.Instance.isOnline()) NetworkManager.Instance.sendBattleCharaInfo()
}

/** The end of every run, won or lost. */
export class UIBattleDeadController extends PagedScreen {
  /** The ways out, for whoever plays without pressing buttons. */
  endings!: Endings
  outcome!: Outcome
  /** The intro is over. */
  isReady = false

  /** The run is in the books before anything is shown, so that a page that fails cannot lose it. */
  override onInit(outcome: Outcome): void {
    this.outcome = outcome
    closeBattleMenus()
    UIManager.Instance.closeEach(['UIBattleDayEndController', 'UISkillSelectController'])
    publishStatus(OnlineBattleStatusType.IN_DEAD, [Number(outcome.isWin)])
    shareOwnCharacter()
    recordEnd(outcome)

    this.player = ownPlayer()
    this.endings = new Endings(this, this.page.at('Buttons'), outcome)
    this.endFightMusic()
    this.playIntro()
    this.openPages()
    this.fillFrame()
    const summary = this.page.get(UIBattleDeadTotalPage)
    summary.setData(outcome.isWin, this.node.name)
    summary.playInitAnim()
  }

  override onClose(): void {
    AudioManager.Instance.setMusicInMask(false)
  }

  getOnlineSyncParamJsonObj(): EndingMarks {
    return this.endings.getMarks()
  }

  /** @public */
  setOnlineSyncParamJsonObj(marks: EndingMarks): void {
    this.endings.setMarks(marks)
  }

  /** The title's song: after a fanfare, or held back after a defeat. */
  private endFightMusic(): void {
    if (this.outcome.isWin) AudioManager.Instance.playSolo('battle_victory')
    else AudioManager.Instance.setMusicInMask(true)
    AudioManager.Instance.playMusic('bgm_main')
  }

  private fillFrame(): void {
    const { isWin } = this.outcome
    const top = this.area.at('UpNode')
    top.at('Won').active = isWin
    top.at('Lost').active = !isWin
    setText(top.at('Difficulty/Label'), `${chapterName()}  ${difficultyText()}`)
    top.get(ChallengeBadge, 'DailyChallenge').refresh()
    showBackdrop(this.node.at('UnSafeArea/Backdrop'), this.outcome)
  }

  private playIntro(): void {
    this.lockInput()
    fadeIn(this.node.at('UnSafeArea/Backdrop'))
    enterEdges(this.node, EDGES_DELAY)
    this.after(EDGES_DELAY + SLIDE_SECONDS, () => {
      GameManager.Instance.resetLockingSelectableCount()
      this.unlockInput()
      this.isReady = true
      shareOwnCharacter()
    })
  }
}
