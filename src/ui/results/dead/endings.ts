import { showTip } from '@/app/text/tips'
import { DirectWinType, EventKey } from '@/data/vocab'
import type { Node } from '@/engine'
import { BattleProcessManager, DataManager, GameManager, NetworkManager } from '@/managers'
import { OnlineBattleStatusType as Status } from '@/online/vocab'
import { Agreement, type Way } from '@/ui/common/agreement'
import { ask, type QuestionDetails } from '@/ui/common/ask'
import { needsBothPlayers } from '@/ui/common/seating'
import { ButtonView, type ScreenController } from '@/ui/kit'
import { ClickMultiConfirmNode } from '@/ui/widgets/click-multi-confirm-node'
import { retryRun } from '../retry-run'
import { type Outcome, takeBackLoss } from './end-of-run'
import { canAffordRevival, payForRevival, showReviveCoins, watchAdForCoin } from './revive-coins'

/** In the order of their numbers in messages, from 1. They also name the buttons and the fields of `EndingMarks`. */
const ENDINGS = ['Back', 'Retry', 'Infinite'] as const
type Ending = (typeof ENDINGS)[number]

/** `isWin`, and for each ending and player whether it is marked: `isBackP1` to `isInfiniteP2`. */
export type EndingMarks = Record<string, boolean>

const markField = (ending: Ending, player: number) => `is${ending}P${player + 1}`

/** The coin is paid in the same moment in which the run is stored again, however soon the page is closed. */
function revive(isPaid: boolean): void {
  GameManager.Instance.showBlackAnim(() => {
    if (isPaid) payForRevival()
    takeBackLoss()
    BattleProcessManager.Instance.addReviveCount()
    retryRun()
  })
}

/** The three ways out of the result screen. Two people have to agree on one. */
export class Endings {
  private readonly ways: Record<Ending, Way>
  private readonly agreement: Agreement
  private isWarned = false
  /** An online partner can forge marks and statuses, and with them a new try, but not this press. */
  private hasPressedRetry = false

  constructor(
    private readonly screen: ScreenController,
    private readonly buttons: Node,
    private readonly outcome: Outcome,
  ) {
    this.ways = this.layOutWays()
    this.agreement = new Agreement(Object.values(this.ways))
    this.showButtons()
    screen.onClick(this.button('Back'), (player) => this.quit(player))
    screen.onClick(this.button('Retry'), (player) => this.retry(player))
    screen.onClick(this.button('Infinite'), (player) => this.goEndless(player))
    screen.onClick(buttons.at('Coins/AdBtn'), () => watchAdForCoin(buttons))
    // A victory is left without a question, so a stray key would give up Endless Mode.
    if (outcome.isWin) this.button('Back').get(ButtonView).dropHint()
    else screen.hotkey('Esc', this.button('Back'))
    screen.listen(EventKey.ONLINE_ASK_DEAD_OP, (player: number, op: number) =>
      this.agreement.receive(player, this.ways[ENDINGS[op - 1]]),
    )
    screen.listen(EventKey.ONLINE_OTHER_BATTLE_STATUS_RECEIVE, (status, params) => this.hear(status, params))
  }

  quit(player: number): void {
    if (this.outcome.isWin || needsBothPlayers()) this.press(player, 'Back')
    else
      this.confirm(() => this.press(player, 'Back'), {
        title: 'game_back',
        content: 'game_back_click_content',
      })
  }

  retry(player: number): void {
    if (!canAffordRevival()) return showTip('revive_coin_not_enough')
    this.hasPressedRetry = true
    this.press(player, 'Retry')
  }

  goEndless(player: number): void {
    if (this.isWarned) return this.press(player, 'Infinite')
    this.confirm(() => {
      this.isWarned = true
      this.press(player, 'Infinite')
    })
  }

  getMarks(): EndingMarks {
    const marks = ENDINGS.flatMap((ending) =>
      [0, 1].map((player) => [markField(ending, player), this.ways[ending].marks.isConfirm(player)]),
    )
    return { isWin: this.outcome.isWin, ...Object.fromEntries(marks) }
  }

  setMarks(marks: EndingMarks): void {
    for (const ending of ENDINGS) {
      for (const player of [0, 1]) this.ways[ending].marks.setConfirm(player, marks[markField(ending, player)] ?? false)
    }
  }

  private button(ending: Ending): Node {
    return this.buttons.at(`${ending}Btn`)
  }

  private layOutWays(): Record<Ending, Way> {
    const run = BattleProcessManager.Instance
    const game = GameManager.Instance
    const way = (ending: Ending, [asking, entered]: Status[], take: () => void, params?: number[]): Way => ({
      marks: this.button(ending).get(ClickMultiConfirmNode, 'ClickMultiConfirmNode'),
      ask: asking,
      entered,
      params,
      send: (player) => NetworkManager.Instance.sendBattleAskDeadOp(player, ENDINGS.indexOf(ending) + 1),
      take,
    })
    const endless = [Status.ASK_ENTER_INFINIT_BATTLE, Status.IN_INFINIT_BATTLE]
    const playOn = () => {
      run.setInfiniteManual()
      DataManager.Instance.saveUnfinishedBattleData(run.getOpenDay())
      run.playCurProcessMusic()
      this.screen.close()
    }
    return {
      Back: way('Back', [Status.ASK_EXIT, Status.IN_MAIN], () => game.showBlackAnim(() => game.exitBattle())),
      Retry: way('Retry', run.isInfinite() ? endless : [Status.ASK_ENTER_CHOOSE, Status.IN_CHOOSE], () =>
        revive(this.hasPressedRetry),
      ),
      Infinite: way('Infinite', endless, playOn, [run.getCurChooseLayer(), run.getCurChooseId()]),
    }
  }

  private showButtons(): void {
    const run = BattleProcessManager.Instance
    const { isWin, directWinType } = this.outcome
    this.button('Retry').active = !isWin
    this.button('Infinite').active =
      isWin && directWinType === DirectWinType.NONE && !run.isInfinite() && !run.isBossRush()
    showReviveCoins(this.buttons, !isWin)
  }

  /** The buttons are always those of the warning before an endless run. */
  private confirm(onConfirm: () => void, details?: QuestionDetails): void {
    if (!this.agreement.isSettled)
      ask('game_infinite_click', () => this.screen.valid && onConfirm(), { ...details, isLoss: true })
  }

  private press(player: number, ending: Ending): void {
    this.agreement.press(player, this.ways[ending])
  }

  /** The guest reports this status during a whole endless day, so the host ignores it until it has asked itself. */
  private hear(status: Status, params?: number[] | null): void {
    const hasNotAsked =
      DataManager.Instance.isOnlineHost() && NetworkManager.Instance.getCurBattleStatus() === Status.IN_DEAD
    if (status !== Status.IN_INFINIT_BATTLE || !hasNotAsked) this.agreement.hear(status, params)
  }
}
