import { UISelectable } from '@/app/focus/ui-selectable'
import { CheckWinPhase } from '@/battle/process/check-win-phase'
import { earnedChoices, restoreEarnedChoices } from '@/battle/process/open-day'
import { AdScene, EventKey, GuideStage } from '@/data/vocab'
import { type Node, Opacity } from '@/engine'
import {
  AudioManager,
  BattleProcessManager,
  BattleUIManager,
  CharaDataManager,
  DataManager,
  DescriptionManager,
  GameManager,
  NetworkManager,
} from '@/managers'
import { reportAdOffered, watchAd } from '@/ui/common/ads'
import { releaseBattleInput } from '@/ui/common/close-battle-menus'
import { onOwnClick } from '@/ui/common/seating'
import { ButtonView, enterEdges, fadeIn, joinFocusGroup, ScreenController } from '@/ui/kit'
import { ClickMultiConfirmNode } from '@/ui/widgets/click-multi-confirm-node'
import { CHARGE_SECONDS, SkillSelectExtraAnim } from '../choice_card/skill-select-extra-anim'
import { CARD_CHOSEN } from '../choice_card/skill-select-panel-controller'
import { teachOnce } from '../tutorial-talk'
import { backdrop, fadeAway } from './backdrop'
import { type Board, buildBoard, skipNote } from './boards'
import { type Choice, type ChoiceData, readChoice } from './choice-kinds'
import { grantPicks, rewardSkip } from './gains'
import { FOCUS_GROUP, Seat } from './seat'

/** Seconds from the opening, without and with a reveal. */
const TIMES = {
  plain: { cards: 0.4, edges: 0.5, live: 0.7, partnerPick: 1 },
  revealed: { cards: 1.4, edges: 1.5, live: 2.2, partnerPick: 2.5 },
}
const REVEAL_AT = 0.4
const DIM_SECONDS = 0.5
const CARRY_OUT_SECONDS = 0.5
const PARTNER = 1
const FIRST_CHOICE_TALK = 6
/** What the pause menu and the status screen may do while they lie over a choice. */
const COVERED_CHANGES = [
  EventKey.LANGUAGE_CHANGE,
  EventKey.OFFER_SETTING_CHANGE,
  EventKey.UPGRADE_MODULE,
  EventKey.UPGRADE_INVENTORY,
] as const

/** The choice among up to three cards: a talent, the spoils of a boss, a class or an evolution. */
export class UISkillSelectController extends ScreenController {
  seats: readonly Seat[] = []
  /** What was asked for, with the cards, for a shop that is stored with it. */
  evolution: ChoiceData['EvoParams']
  private data!: ChoiceData
  private choice!: Choice
  private board!: Board
  private phase: 'opening' | 'choosing' | 'decided' = 'opening'

  /** Whether cards, refresh and skip can be used. */
  get isReady(): boolean {
    return this.phase === 'choosing'
  }

  private get times() {
    return this.choice.reveal ? TIMES.revealed : TIMES.plain
  }

  /** The marks of a skip that two people must agree on. */
  private get skipMarks(): ClickMultiConfirmNode | undefined {
    if (!GameManager.Instance.isMultiController() || this.seats.length < 2) return undefined
    return this.board.skip?.get(ClickMultiConfirmNode, 'ClickMultiConfirmNode')
  }

  override onInit(data?: ChoiceData | null): void {
    GameManager.Instance.setBattleInputPause(true)
    this.data = data ?? {}
    if (this.data.stored) restoreEarnedChoices(BattleProcessManager.Instance, this.data.stored)
    this.choice = readChoice(this.data)
    this.lockInput()
    this.node.at('UnSafeArea').addChild(backdrop(this.choice.theme))
    this.build()
    if (this.seats.some(({ offers }) => offers.length === 0)) return this.finish()
    this.storeRun()
    this.bindControls()
    this.playOpening()
    for (const seat of this.seats) this.letPartnerPick(seat)
  }

  override onClose(): void {
    releaseBattleInput('UISkillSelectController')
  }

  /** Until everybody has chosen, a player may change their mind. */
  onClickSelect(player: number, index: number): void {
    const seat = this.seatOf(player)
    if (!this.isReady || !seat?.offers[index]) return
    DescriptionManager.Instance.hide(player, null)
    this.skipMarks?.setConfirm(player, false)
    seat.select((at) => at === index)
    AudioManager.Instance.playSound('ui_equip_on')
    const picks = this.seats.flatMap(({ pick }) => pick ?? [])
    if (picks.length === this.seats.length) this.carryOut(() => grantPicks(picks))
  }

  isAnySelected(player: number): boolean {
    return Boolean(this.seatOf(player)?.pick)
  }

  refresh(player: number): void {
    const seat = this.seatOf(player)
    if (!this.isReady || !seat?.refreshButton) return
    this.skipMarks?.setConfirm(player, false)
    if (!seat.refreshButton.pay()) return
    seat.redraw(this.node.at('DiscardNode'))
    this.storeRun()
    this.letPartnerPick(seat)
  }

  skip(player: number): void {
    const { skipMarks, seats } = this
    if (!this.isReady || !this.board.skip) return
    skipMarks?.setConfirm(player, true)
    // The other player's tooltip lies over the marks that now ask for their word.
    if (skipMarks && !skipMarks.isAllConfirm()) return DescriptionManager.Instance.hideAll()
    for (const rewarded of seats.length > 1 ? this.choice.players : [player]) rewardSkip(rewarded)
    this.finish()
  }

  /** Whose choice it is, if it is not everybody's. */
  get onlyPlayer(): number | undefined {
    return this.seats.length === 1 ? this.seats[0].player : undefined
  }

  private seatOf(player: number): Seat | undefined {
    return this.seats.find((seat) => seat.player === player)
  }

  private build(): void {
    const { choice } = this
    this.board = buildBoard(choice)
    for (const part of this.board.parts) this.node.at('SafeArea').addChild(part)
    const { stored, EvoParams } = this.data
    const storedSeats = stored?.seats ?? [EvoParams?.[4]]
    const storedOf = (player: number) => storedSeats.find((seat) => seat?.player === player)
    this.seats = choice.players.map(
      (player, index) => new Seat(player, choice, this.board.seats[index], storedOf(player)),
    )
    joinFocusGroup(this.node, FOCUS_GROUP)
    for (const seat of this.seats) seat.draw(storedOf(seat.player)?.offers)
  }

  /**
   * A day that has been won is kept from its first choice on, and no reload brings other cards. The shop that has opened
   * an evolution stores it.
   */
  private storeRun(): void {
    if (this.data.EvoParams) {
      const [player, evolution, candidates, skillId] = this.data.EvoParams
      this.evolution = [player, evolution, candidates, skillId, this.seats[0].store()]
      return
    }
    const run = BattleProcessManager.Instance
    if (run.isOnline() || run.getCheckWinPhase() !== CheckWinPhase.IN_SELECT) return
    const { InventoryIdList, RoleClassParam } = this.data
    const stored = { ...earnedChoices(run), seats: this.seats.map((seat) => seat.store()) }
    DataManager.Instance.saveAtStop({
      screen: 'UISkillSelectController',
      data: { InventoryIdList, RoleClassParam, stored },
    })
  }

  private bindControls(): void {
    const { skip, wantAll } = this.board
    for (const { player, cards, refreshButton } of this.seats) {
      for (const [index, card] of cards.entries()) card.node.on(CARD_CHOSEN, () => this.onClickSelect(player, index))
      if (refreshButton) onOwnClick(refreshButton.node, player, () => this.refresh(player))
    }
    this.hotkey('R', (player) => this.seatOf(player)?.refreshButton?.node ?? null)
    this.listen(EventKey.INFLUENCE_CHANGE, (player: number) => this.seatOf(player)?.showSoul())
    for (const event of COVERED_CHANGES) this.listen(event, () => this.retell())
    if (skip) this.bindSkip(skip)
    if (wantAll) this.bindWantAll(wantAll)
  }

  private retell(): void {
    if (this.phase === 'decided') return
    this.board.skip?.get(ButtonView).setNote(skipNote())
    for (const seat of this.seats) {
      seat.showSoul()
      seat.drawFaces()
    }
  }

  private bindSkip(button: Node): void {
    if (this.onlyPlayer !== undefined) button.get(UISelectable).reserveFor(this.onlyPlayer)
    this.onClick(button, (player) => this.skip(player))
    this.hotkey('Q', button)
  }

  /** The ad's own spinner keeps the finger off the cards meanwhile. */
  private bindWantAll(button: Node): void {
    reportAdOffered(AdScene.WANT_ALL)
    const reward = () => this.valid && this.isReady && this.takeAll(this.seats[0])
    this.onClick(button, (player) => {
      DescriptionManager.Instance.hide(player, null)
      watchAd(AdScene.WANT_ALL, reward)
    })
  }

  private takeAll(seat: Seat): void {
    seat.select(() => true)
    this.carryOut(() => {
      for (const offer of seat.offers) grantPicks([{ player: seat.player, offer, isRecommended: false }])
    })
  }

  private playOpening(): void {
    const { times, board } = this
    fadeIn(this.node.at('UnSafeArea'), DIM_SECONDS)
    enterEdges(this.node, times.edges)
    if (this.choice.reveal) this.after(REVEAL_AT, () => this.playReveals())
    this.after(times.cards, () => {
      for (const { row } of board.seats) row.get(Opacity).opacity = 255
      for (const seat of this.seats) seat.deal()
    })
    if (!NetworkManager.Instance.isOnline())
      this.after(times.edges, () => teachOnce(this, FIRST_CHOICE_TALK, GuideStage.TALK_6_DONE))
    this.after(times.live, () => {
      this.phase = 'choosing'
      this.unlockInput()
    })
  }

  private playReveals(): void {
    for (const [index, { player }] of this.seats.entries()) {
      const reveal = this.choice.reveal?.(player)
      if (reveal) this.board.seats[index].reveal?.get(SkillSelectExtraAnim).setInfo(reveal)
    }
    AudioManager.Instance.playSound('ui_skill_charge')
    this.after(CHARGE_SECONDS, () => AudioManager.Instance.playSound('ui_skill_shine'))
  }

  /** A choice that is the computer partner's alone waits for the human. */
  private letPartnerPick(seat: Seat): void {
    if (seat.player !== PARTNER || this.seats.length < 2 || !BattleProcessManager.Instance.isCpuPlayer()) return
    const { offers } = seat
    this.after(this.times.partnerPick, () => {
      if (seat.offers === offers && !this.isAnySelected(PARTNER)) this.onClickSelect(PARTNER, seat.recommendedIndex)
    })
  }

  /** On the logic timer, which runs in a pause and ends with the battle. */
  private carryOut(grant: () => void): void {
    this.phase = 'decided'
    this.lockInput()
    for (const seat of this.seats) seat.playFinalAnims()
    GameManager.Instance.registerLogicTimer(() => {
      if (!this.valid) return
      grant()
      this.finish()
    }, CARRY_OUT_SECONDS)
  }

  private finish(): void {
    if (this.phase !== 'opening') fadeAway(this.node.at('UnSafeArea/Backdrop'), this.node.parent, DIM_SECONDS)
    this.phase = 'decided'
    CharaDataManager.Instance.setInvulnerable(true)
    // An evolution does not come from the queue of choices, and would use up one that waits there.
    if (this.choice.kind !== 'evolution') BattleUIManager.Instance.reduceSkillSelectNum()
    this.close()
  }
}
