/*
 * Runs the screen that ends a day. onInit either closes a fresh day, which settles a direct win
 * and saves the stop, or takes up a stored one. After the tally playButtonAnim pays the income and
 * shows the buttons, and isPaid makes sure that this happens once. A choice goes through an
 * Agreement, which takes the chosen way when the players are agreed, and that way leaves for the
 * next screen. The ways must be bound before anything asks what is offered, since that question
 * reads the agreement.
 */
import { endedDay, restoreEndedDay } from '@/battle/process/open-day'
import { showResult } from '@/battle/process/win-phases'
import type { StoredTally } from '@/data/run/open-stop'
import { DirectWinType, EventKey } from '@/data/vocab'
import { assets, type Node, tween } from '@/engine'
import {
  AudioManager,
  BattleProcessManager,
  CharaDataManager,
  DataManager,
  GameManager,
  NetworkManager,
} from '@/managers'
import { OnlineBattleStatusType as Status } from '@/online/vocab'
import { text } from '@/texts/text'
import { pagesOfTomorrow } from '@/ui/battle/canvas/run-pages'
import { Agreement, publishStatus, type Way } from '@/ui/common/agreement'
import { closeBattleMenus } from '@/ui/common/close-battle-menus'
import { enterEdges, fadeIn, type MenuKey, ScreenController, setText, slideIn } from '@/ui/kit'
import { ClickMultiConfirmNode } from '@/ui/widgets/click-multi-confirm-node'
import { playerFigure } from '../player-figure'
import { goOnward, leaveUnderCover, openUnderCover } from '../screen-changes'
import { DayEndOp, ExitButtons, springUp } from './exit-buttons'
import { type DayKind, earnedWin, endingDayKind, grantAchievements, paySkipBonus, rollLuckWin } from './rules'
import { UIBattleDayEndBars } from './tally-bars'

const TALLY_SECONDS = 3
const SUNSET_DROP = 110
const END_QUESTIONS = 3
/**
 * Besides the keys this is the list of known ops. offeredOps and the check of online messages both
 * read it, so an op left out here could not be chosen.
 */
const HOTKEYS: [DayEndOp, MenuKey][] = [
  [DayEndOp.NORMAL, 'R'],
  [DayEndOp.BLACK_MARKET, 'E'],
  [DayEndOp.SKIP, 'Q'],
  [DayEndOp.WIN, 'C'],
]

/** Closes a day: shows the tally, pays the income and leads to a shop, the route map, the next day or the victory. */
export class UIBattleDayEndController extends ScreenController {
  private directWinType = DirectWinType.NONE
  private day: DayKind = 'ordinary'
  private isPaid = false
  /**
   * Set after the last question, so that later presses on the same button pass without asking
   * again.
   */
  private hasConfirmedEnd = false
  private ways!: Record<DayEndOp, Way>
  private agreement!: Agreement

  /** What can be chosen now: nothing during the tally, and nothing once the screen is leaving. */
  get offeredOps(): DayEndOp[] {
    if (this.agreement.isSettled) return []
    return HOTKEYS.map(([op]) => op).filter((op) => this.buttons.groupOf(op).active)
  }

  private get main(): Node {
    return this.node.at('SafeArea/MainNode')
  }

  private get buttons(): ExitButtons {
    return this.main.get(ExitButtons, 'BtnLayout')
  }

  /** `stored` is given when the run was left here. */
  override onInit(data?: { directWinType?: DirectWinType; stored?: StoredTally } | null): void {
    closeBattleMenus()
    // A stored day keeps its result: luck is not rolled again and no achievements are granted a
    // second time.
    if (data?.stored) this.takeUp(data.stored)
    else this.closeDay(data?.directWinType ?? DirectWinType.NONE)
    // Comes after a stored day has been put back, and before bindWays, which picks the main way by
    // this kind.
    this.day = endingDayKind()
    this.bindWays()
    this.endTallyAfter(TALLY_SECONDS)
    this.playEntrance()
    this.showTexts()
    this.listen(EventKey.LANGUAGE_CHANGE, this.showTexts)
    assets.loadPagesLater(pagesOfTomorrow())
  }

  private closeDay(given: DirectWinType): void {
    // Luck is rolled only when the caller brought no win.
    this.directWinType = given === DirectWinType.NONE ? rollLuckWin() : given
    publishStatus(Status.IN_DAY_END, [this.directWinType])
    // Before the income, so the achievement for coins looks at what was held until now.
    grantAchievements()
    if (NetworkManager.Instance.isOnline()) return
    // Before anything is paid, so whoever comes back is paid then, and once.
    const stored = {
      day: endedDay(BattleProcessManager.Instance),
      coins: CharaDataManager.Instance.getCurDayMoney(),
      directWinType: this.directWinType,
    }
    DataManager.Instance.saveAtStop({ screen: 'UIBattleDayEndController', data: { stored } })
  }

  /**
   * Puts the unpaid coins back as coins of the day. playButtonAnim then pays them as it would on a
   * fresh day.
   */
  private takeUp({ day, coins, directWinType }: StoredTally): void {
    restoreEndedDay(BattleProcessManager.Instance, day)
    CharaDataManager.Instance.pickMoney(coins)
    this.directWinType = directWinType
  }

  /** Ends the tally, pays the income and shows the ways on. */
  playButtonAnim(): void {
    // Reached from the timer and from a way being taken, whichever is first; the later call ends
    // here.
    if (this.isPaid) return
    this.isPaid = true
    // If the tally is cut short, the bars jump to their final values.
    for (const bars of this.main.getComponentsInChildren(UIBattleDayEndBars)) bars.finish()
    this.node.at('SafeArea/UpNode').active = true
    enterEdges(this.node)
    CharaDataManager.Instance.dealCurDayMoney()
    // Locked meanwhile, so that the focus begins on the main button and not on whichever shows first.
    this.lockInput()
    // Shows the buttons too, which works only because isPaid is already set.
    this.showTexts()
    this.unlockInput()
    // Listening starts after the payment, since an earlier change of money could bring up the win
    // button during the tally.
    this.listen(EventKey.MONEY_CHANGE, this.refreshWin)
    this.after(0.1, () => springUp(this.main.at('BattleDayEndNext')))
    AudioManager.Instance.playSound('ui_popup_stage_7')
  }

  /**
   * Clicks and hotkeys end here. An op that is not on offer is dropped, which also covers presses
   * during the tally.
   */
  choose(op: DayEndOp, player = 0): void {
    if (!this.offeredOps.includes(op)) return
    const press = () => this.agreement.press(player, this.ways[op])
    // Only giving up an endless run needs the questions; a direct win in a normal run goes
    // straight through.
    const endsEndlessRun = op === DayEndOp.WIN && BattleProcessManager.Instance.isInfinite()
    if (endsEndlessRun && !this.hasConfirmedEnd) this.askToEnd(END_QUESTIONS, press)
    else press()
  }

  onOnlineAskDayEndOp(player: number, op: DayEndOp): void {
    // The op comes from another machine, so it is looked up among the known ones first. For an
    // unknown op the agreement receives undefined in place of a way.
    this.agreement.receive(player, HOTKEYS.some(([known]) => known === op) ? this.ways[op] : undefined)
  }

  private bindWays(): void {
    const way = (op: DayEndOp, ask: Status, entered: Status, take: () => void): Way => ({
      marks: this.buttons.groupOf(op).get(ClickMultiConfirmNode, 'ClickMultiConfirmNode'),
      ask,
      entered,
      send: (player) => NetworkManager.Instance.sendBattleAskDayEndOp(player, op),
      // The other side may lead on before the tally has ended, so the income is paid here if it
      // was not yet. The input is locked before leaving, so no second choice gets in.
      take: () => {
        this.playButtonAnim()
        this.lockInput()
        take()
      },
    })
    const onward = () => leaveUnderCover(this, goOnward)
    // The bonus is paid after the income, because take has already run playButtonAnim.
    const skip = () => {
      paySkipBonus()
      onward()
    }
    // Gives back a function and opens nothing yet. The shop receives goOnward, the same step that
    // the ways without a shop use directly.
    const shop = (name: 'UIBattleShopController' | 'UIBattleShopBlackController') => () =>
      leaveUnderCover(this, () => openUnderCover(name, goOnward))
    // After a challenge the main button skips the shop but asks with the same status. In an
    // endless run skipping announces the battle instead of the route map.
    this.ways = {
      [DayEndOp.NORMAL]:
        this.day === 'challenge'
          ? way(DayEndOp.NORMAL, Status.ASK_ENTER_SHOP, Status.IN_CHOOSE, onward)
          : way(DayEndOp.NORMAL, Status.ASK_ENTER_SHOP, Status.IN_SHOP, shop('UIBattleShopController')),
      [DayEndOp.BLACK_MARKET]: way(
        DayEndOp.BLACK_MARKET,
        Status.ASK_ENTER_SHOP_BLACK,
        Status.IN_SHOP_BLACK,
        shop('UIBattleShopBlackController'),
      ),
      [DayEndOp.SKIP]: BattleProcessManager.Instance.isInfinite()
        ? way(DayEndOp.SKIP, Status.ASK_ENTER_INFINIT_BATTLE, Status.IN_INFINIT_BATTLE, skip)
        : way(DayEndOp.SKIP, Status.ASK_ENTER_CHOOSE, Status.IN_CHOOSE, skip),
      [DayEndOp.WIN]: way(DayEndOp.WIN, Status.ASK_DEAD, Status.IN_DEAD, () => this.win()),
    }
    this.agreement = new Agreement(Object.values(this.ways))
    this.listen(EventKey.ONLINE_OTHER_BATTLE_STATUS_RECEIVE, (status: Status) => this.agreement.hear(status))
    for (const [op, key] of HOTKEYS) {
      this.onClick(this.buttons.buttonOf(op), (player) => this.choose(op, player))
      this.hotkey(key, this.buttons.buttonOf(op))
    }
  }

  private showTexts(): void {
    setText(this.main.at('TitleNode/Label'), text(this.day === 'ordinary' ? 'common_day_end' : 'common_any_end'))
    // Until the payment only the title is written, so a change of language during the tally cannot
    // bring up the buttons.
    if (!this.isPaid) return
    this.buttons.offer(this.day)
    this.refreshWin()
  }

  private playEntrance(): void {
    slideIn(this.main.at('TitleNode'), 'up')
    fadeIn(this.node.at('UnSafeArea'))
    // The sun sinks exactly as long as the tally lasts.
    tween(this.node.at('UnSafeArea/Sun')).by(TALLY_SECONDS, { y: -SUNSET_DROP }, 'sineOut').start()
    for (const player of BattleProcessManager.Instance.getPlayerIndexes()) {
      // Players count from 0, the nodes from 1.
      const stand = this.main.at(`CharaNode${player + 1}`)
      stand.destroyChildren()
      stand.addChild(playerFigure(player))
      this.main.get(UIBattleDayEndBars, `UIBattleDayEndBars${player + 1}`).initCharaIndex(player)
    }
    // Both stands slide in even for one player; the second is then simply empty.
    for (const stand of ['CharaNode1', 'CharaNode2']) slideIn(this.main.at(stand), 'down')
  }

  /** Buttons that appeared under the pause menu would take the focus from it. */
  private endTallyAfter(seconds: number): void {
    // While something covers the screen this asks again without delay, so the payment follows as
    // soon as the screen is on top, not 3 s later.
    this.after(seconds, () => (this.isOnTop ? this.playButtonAnim() : this.endTallyAfter(0)))
  }

  /** A win that has been offered stays on offer. */
  private refreshWin(): void {
    // An earned win replaces one by luck, and null keeps what was there.
    this.directWinType = earnedWin() ?? this.directWinType
    // An endless run gets the button even without a win, as its way to stop.
    if (this.directWinType === DirectWinType.NONE && !BattleProcessManager.Instance.isInfinite()) return
    this.buttons.offerWin(this.directWinType)
  }

  /**
   * Counts down by calling itself: 3, 2, 1, and only the last confirmation runs the action. A
   * cancel leaves hasConfirmedEnd false, so the next press starts at three again.
   */
  private askToEnd(times: number, onConfirmed: () => void): void {
    const confirmed = () => {
      // The next question can open only when this one has closed.
      if (times > 1) return this.after(0.01, () => this.askToEnd(times - 1, onConfirmed))
      this.hasConfirmedEnd = true
      // The screen may have gone while the question was open, and then there is nothing left to
      // press.
      if (this.valid) onConfirmed()
    }
    GameManager.Instance.showLossConfirm(
      'battle_end_time_tip',
      'custom_difficulty_beyond_tip_ok',
      'custom_difficulty_beyond_tip_cancel',
      text('game_confirm_back_content_2'),
      confirmed,
    )
  }

  private win(): void {
    this.close()
    showResult(true, this.directWinType)
  }
}
