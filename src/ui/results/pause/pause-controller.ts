/*
 * Holds the battle's input while the pause menu is open, fills in its texts and carries out its
 * buttons. onInit wires the buttons and draws everything once; a change of language draws it all
 * again, while update renews only the play time. onClose gives back the input and the music that
 * onInit has changed. Replaying, giving up and exiting wait for a confirmed question, and the
 * settings and the compendium first have to pass onlineRefusal.
 */
import { showTip } from '@/app/text/tips'
import { BattleConstConfig } from '@/data/config/battle-const'
import { EventKey } from '@/data/vocab'
import { Button, type Node } from '@/engine'
import { AudioManager, BattleProcessManager, DataManager, GameManager, NetworkManager, SDKManager } from '@/managers'
import { text } from '@/texts/text'
import { stackPanels } from '@/ui/build/lists/list-panel'
import { blessingPanels, erosionPanels } from '@/ui/build/lists/modifier-lists'
import { ask } from '@/ui/common/ask'
import { CatObj } from '@/ui/common/cat-obj'
import { ChallengeBadge } from '@/ui/common/challenge-badge'
import { releaseBattleInput } from '@/ui/common/close-battle-menus'
import { openScreenCovered } from '@/ui/common/covered-change'
import { chapterName, dayText, playSeconds, playTime } from '@/ui/common/texts'
import { openSettings } from '@/ui/front/settings/open-settings'
import { SettingType } from '@/ui/front/settings/setting-type'
import { ButtonView, enterEdges, fadeIn, ScreenController, SURFACE, setText, TONE } from '@/ui/kit'
import { retryRun } from '../retry-run'
import { onlineRefusal } from './online-refusal'

const MENU = 'DownNode/Menu'

const isOnline = () => NetworkManager.Instance.isOnline()

/** Says why not. */
function mayOpenMenu(): boolean {
  const refusal = onlineRefusal()
  if (refusal) showTip(refusal)
  return refusal === null
}

/** The stored run goes at once, for the page may be closed while the cover comes: it would be offered, and recorded, again. */
function giveUp(): void {
  const run = BattleProcessManager.Instance
  // Until its first endless day, the victory on record says all about a run.
  const isOnRecord = run.isInfinite() && run.getCurDayCount() === BattleConstConfig.GameTotalDay
  // The record is taken from the current battle's data, so it has to be made before exitBattle
  // runs. The false marks a run that was not won.
  if (!isOnRecord) DataManager.Instance.addBattleRecordWithCurBattleData(false)
  DataManager.Instance.deleteUnfinishedBattleData()
  GameManager.Instance.showBlackAnim(() => GameManager.Instance.exitBattle())
  // Sent without waiting for the cover, unlike exitBattle, which is left to the callback.
  if (isOnline()) NetworkManager.Instance.sendExitGame()
}

/**
 * Unlike giveUp, this neither records the run nor deletes the stored one. The partner is told
 * first, as nothing after the exit can be relied on to run.
 */
function exitGame(): void {
  if (isOnline()) NetworkManager.Instance.sendExitGame()
  SDKManager.Instance.exit()
}

/** Online the battle goes on behind it, and only the own character's input is held. */
export class UIBattlePauseController extends ScreenController {
  /**
   * The play time that the label shows now; refreshTime sets it and update compares with it.
   */
  private shownSeconds = 0

  override onInit(): void {
    // From here on the input is held until onClose releases it, so the two have to stay paired.
    GameManager.Instance.setBattleInputPause(true)
    AudioManager.Instance.setMusicInMask(true)
    this.onClick(this.at(`${MENU}/ContinueBtn`), () => this.close())
    this.onClick(this.at(`${MENU}/SettingBtn`), () => this.onClickSettingButton())
    this.onClick(this.at(`${MENU}/BookBtn`), () => this.onClickBookButton())
    this.onClick(this.at(`${MENU}/ReplayBtn`), () => this.onClickReplayButton())
    this.onClick(this.at(`${MENU}/BackBtn`), () => this.onClickBackButton())
    this.onClick(this.at(`${MENU}/ExitBtn`), () => this.onClickExitButton())
    this.onClick(this.at('UpNode/ReportBtn'), () => this.onClickReportButton())
    this.onClick(this.at('DownNode/Auto/Btn'), () => this.onClickAutoButton())
    // Escape acts as a press of Continue and so closes the page in the same way.
    this.hotkey('Esc', this.at(`${MENU}/ContinueBtn`))
    // The settings can be opened from this page, so its texts have to follow a language that
    // changes while it is open.
    this.listen(EventKey.LANGUAGE_CHANGE, () => this.refreshAll())
    this.at('DownNode/Auto/CatObj').get(CatObj).setClickable(false)
    this.refreshAll()

    fadeIn(this.node.at('UnSafeArea/BlackBg'))
    enterEdges(this.node)
    AudioManager.Instance.playSound('ui_popup_stage')
    // Puts the focus on Continue without making anybody wait.
    this.lockInput()
    this.unlockInput()
  }

  override update(): void {
    // Runs each frame, but touches the label only when the count has changed.
    if (playSeconds() !== this.shownSeconds) this.refreshTime()
  }

  override onClose(): void {
    releaseBattleInput('UIBattlePauseController')
    AudioManager.Instance.setMusicInMask(false)
  }

  onClickSettingButton(): void {
    if (mayOpenMenu()) openSettings(SettingType.BATTLE)
  }

  onClickBookButton(): void {
    if (mayOpenMenu()) openScreenCovered('UIBookController')
  }

  onClickReplayButton(): void {
    // The button can still be pressed online, where it answers with a tip and asks nothing.
    if (isOnline()) return showTip('online_ban_tip')
    // retryRun waits for the cover, then chooses between the backup and a fresh start.
    ask('game_confirm_replay', () => GameManager.Instance.showBlackAnim(retryRun), { isLoss: true })
  }

  onClickBackButton(): void {
    const isInfinite = BattleProcessManager.Instance.isInfinite()
    ask('game_confirm_back', giveUp, {
      content: isInfinite ? 'game_confirm_back_content_2' : 'game_confirm_back_content',
      consequence: isOnline() ? 'online_ends_for_both' : undefined,
      isLoss: true,
    })
  }

  onClickExitButton(): void {
    ask('game_exit', exitGame, {
      content: isOnline() ? 'game_exit_content' : 'game_exit_content_2',
      consequence: isOnline() ? 'online_ends_for_both' : undefined,
      isLoss: true,
    })
  }

  onClickReportButton(): void {
    SDKManager.Instance.openLink('report')
  }

  onClickAutoButton(): void {
    const run = BattleProcessManager.Instance
    this.at('DownNode/Auto/CatObj').get(CatObj).playDuangAnim()
    // The run itself holds the setting. refreshAuto reads it back from there, so button and flame
    // cannot disagree with it.
    run.setAutoPlayer(!run.isAutoPlayer())
    this.refreshAuto()
  }

  private at(path: string): Node {
    // Covers what lies in the safe area only; the dimmer is outside it and has to be reached from
    // this.node.
    return this.node.at(`SafeArea/${path}`)
  }

  private refreshAll(): void {
    setText(this.at(`${MENU}/Title/Label`), text('common_pause'))
    setText(this.at(`${MENU}/Chapter`), chapterName())
    setText(this.at(`${MENU}/Day`), dayText())
    this.refreshTime()
    this.at('UpNode/DailyChallenge').get(ChallengeBadge).refresh()
    this.at('UpNode/ReportBtn').active = SDKManager.Instance.hasLink('report')

    const replay = this.at(`${MENU}/ReplayBtn`)
    // Only the tutorial disables the button. Being online merely changes its tone, so that a click
    // can still explain the refusal.
    replay.get(Button).interactable = !DataManager.Instance.needsTutorial()
    replay.get(ButtonView).setTone(isOnline() ? SURFACE.night : SURFACE.night.button)
    // The tone reflects the moment of the refresh. The partner or the screen below may change
    // after that, so mayOpenMenu asks again at the click.
    for (const name of ['SettingBtn', 'BookBtn'])
      this.at(`${MENU}/${name}`)
        .get(ButtonView)
        .setTone(onlineRefusal() ? SURFACE.night : SURFACE.night.button)
    this.refreshAuto()

    const [left, right] = [this.at('LeftNode/Lists'), this.at('RightNode/Lists')]
    stackPanels(left, erosionPanels(left))
    stackPanels(right, blessingPanels(right))
  }

  private refreshTime(): void {
    // Stored together with the drawing, or update would find a difference in every frame.
    this.shownSeconds = playSeconds()
    setText(this.at(`${MENU}/Time`), `${text('battle_dead_game_time')} ${playTime()}`)
  }

  private refreshAuto(): void {
    const run = BattleProcessManager.Instance
    const auto = this.at('DownNode/Auto')
    const isOn = run.isAutoPlayer()
    // Three conditions have to hold: offline, a single player and no tutorial left to do.
    // Otherwise the flame and the cat vanish with the button.
    auto.active = !isOnline() && !run.isMultiPlayer() && !DataManager.Instance.needsTutorial()
    auto.at('Flame').active = isOn
    auto.get(ButtonView, 'Btn').setText(text(isOn ? 'game_npc_ctr_on' : 'game_npc_ctr'))
    auto.get(ButtonView, 'Btn').setTone(isOn ? TONE.teal : SURFACE.night.button)
  }
}
