/*
 * Runs a visit to a shop, from the cover lifting to the way out. onInit takes up a stored day,
 * opens the panels and holds input back; finishEntrance then frees the input and carries out what
 * the other machine said meanwhile. The panels own the offers, while the controller owns the
 * timing, the focus watch and the storing. Trades and ledger events merely clear a flag, and
 * update writes the visit in a later frame. Leaving goes through one agreement, fed by presses
 * here, by the partner's messages and by the partner's status.
 */
import { ownPlayer } from '@/app/focus/press-button'
import { endedDay, restoreEndedDay } from '@/battle/process/open-day'
import type { StoredEvolution, StoredShop } from '@/data/run/open-stop'
import { EventKey, GuideStage } from '@/data/vocab'
import type { Node } from '@/engine'
import {
  AudioManager,
  BattleProcessManager,
  DataManager,
  DescriptionManager,
  GameManager,
  NetworkManager,
  UIManager,
} from '@/managers'
import { OnlineBattleStatusType as Status } from '@/online/vocab'
import { Agreement, publishStatus, type Way } from '@/ui/common/agreement'
import { closeBattleMenus } from '@/ui/common/close-battle-menus'
import { dayText } from '@/ui/common/texts'
import { enterEdges, ScreenController, SLIDE_SECONDS, setText } from '@/ui/kit'
import { ClickMultiConfirmNode } from '@/ui/widgets/click-multi-confirm-node'
import { goOnward, leaveUnderCover } from '../screen-changes'
import { teachOnce } from '../tutorial-talk'
import { AdButton } from './ad-button'
import { BattleShopKeeper, type TalkKind } from './keeper'
import type { BattleShopItem, CardHost } from './offer-card'
import { LEDGER_EVENTS, ShopPanel } from './shop-panel'
import { MYSTERY_SHOP, type ShopRules, SOUL_SHOP } from './stock'

// The shop opens under the cover, and holds its entrance back until that is lifting.
const CARDS_DELAY = 0.3
const EDGES_DELAY = 0.8
const TALK_DELAY = 0.2
/** Nobody who hammers goes on for so long. */
const LATE_PRESS_SECONDS = 1
const LESSON_DELAY = 0.6
const SHOP_LESSON = 7
/** The only thing that the two machines ask of each other in a shop. */
const EXIT_OP = 1

/** What both shops are: a panel for each player at this machine, the keeper and the way out. */
export abstract class ShopController extends ScreenController implements CardHost {
  /**
   * Subclass fields are set after the base constructor has run, so rules, status and screen may be
   * read from onInit onwards but not in a constructor here.
   */
  abstract readonly rules: ShopRules
  protected abstract readonly status: Status
  protected abstract readonly screen: 'UIBattleShopController' | 'UIBattleShopBlackController'
  private panels: ShopPanel[] = []
  private keeper!: BattleShopKeeper
  private exit!: Way
  private agreement!: Agreement
  /** What the other machine says during the entrance waits here; null once that is over. */
  private earlyNews: (() => void)[] | null = []
  /**
   * By player: the first node the focus rested on. It is set once and kept for the whole visit.
   */
  private readonly firstPlaces: Node[] = []
  /**
   * Players whose focus has been elsewhere than on its first place. Nobody is taken out again, so
   * coming back to that place still counts as having looked around.
   */
  private readonly wanderers = new Set<number>()
  /** By player: how long a focus has stood without a break. */
  private readonly standing = [0, 0]
  /**
   * True while the stored visit matches what is on screen; keepVisit clears it.
   */
  private isKept = false
  /**
   * The evolution written with the last save, kept so that update notices when another one opens
   * or the present one closes.
   */
  private keptEvolution?: StoredEvolution
  /** It came back with the shop, and is opened after the entrance. */
  private owedEvolution?: StoredEvolution

  /** The entrance is over, nobody has left, and no other screen lies on top. */
  get isReady(): boolean {
    return this.earlyNews === null && this.acceptsKeys()
  }

  /**
   * Takes up a left visit if there is one. The day is put back before the panels open, and all
   * panels are opened before any of them is dealt its cards.
   */
  override onInit(stored?: StoredShop): void {
    if (stored) restoreEndedDay(BattleProcessManager.Instance, stored.day)
    closeBattleMenus()
    publishStatus(this.status)
    this.lockInput()
    this.keeper = this.node.getComponentsInChildren(BattleShopKeeper)[0]
    this.panels = this.node.getComponentsInChildren(ShopPanel)
    for (const [index, panel] of this.panels.entries()) panel.open(this, stored?.stocks[index])
    for (const [index, panel] of this.panels.entries()) panel.layOut(CARDS_DELAY, stored?.stocks[index])
    // Comes before the first update, which would otherwise store the visit without its spent ads,
    // coins and evolution.
    if (stored) this.takeUp(stored)
    // One purchase can raise several of these events. They all clear the same flag, so update
    // still saves once.
    for (const event of LEDGER_EVENTS) this.listen(event, () => this.keepVisit())
    // The panel is looked up at each press, so a player without a panel here gets no button.
    this.hotkey('R', (player) => this.panelOf(player)?.parts.refreshButton ?? null)
    this.node.child('SafeArea/LeftNode/PauseBtn')?.on('click', () => GameManager.Instance.setBattlePauseUIShow(true))
    this.offerExit()
    const showDay = () => setText(this.node.at('SafeArea/RightNode/DayText'), dayText())
    showDay()
    this.listen(EventKey.LANGUAGE_CHANGE, showDay)
    DescriptionManager.Instance.hideAll()
    AudioManager.Instance.playSound('ui_bell_ring')
    enterEdges(this.node, EDGES_DELAY)
    this.after(EDGES_DELAY + SLIDE_SECONDS, () => this.finishEntrance())
  }

  /**
   * Empty for a player who has no panel at this machine.
   */
  cardsOf(player: number): BattleShopItem[] {
    return this.panelOf(player)?.cards ?? []
  }

  getCurRefreshTime(player: number): number {
    return this.panelOf(player)?.stock.refreshCount ?? 0
  }

  /**
   * The answer is 0 both when there is no price to show and when the player has no panel, so it
   * can't tell the two apart.
   */
  refreshPrice(player: number): number {
    return this.panelOf(player)?.stock.refreshPrices()?.real ?? 0
  }

  refresh(player: number): void {
    this.panelOf(player)?.refresh()
  }

  /**
   * A press during the entrance is dropped, unlike a message from the other machine, which waits
   * in earlyNews.
   */
  leave(player: number): void {
    if (this.earlyNews === null) this.agreement.press(player, this.exit)
  }

  isSelfChoosed(): boolean {
    return this.exit.marks.isConfirm(ownPlayer())
  }

  onOnlineAskShopOp(player: number, op: number): void {
    if (op === EXIT_OP) this.whenOpen(() => this.agreement.receive(player, this.exit))
  }

  onTrade(kind: TalkKind): void {
    this.after(TALK_DELAY, () => this.keeper.playTalk(kind))
    this.keepVisit()
  }

  /** @public */
  playBuyTalk(): void {
    this.keeper.playTalk('buy')
  }

  /** The run is stored with the next frame, when all that belongs to the change has happened. */
  keepVisit(): void {
    this.isKept = false
  }

  /** Whether a player's focus has left the place where it began, or has stood there for a while. */
  hasLookedAround(player: number): boolean {
    return this.wanderers.has(player) || this.standing[player] > LATE_PRESS_SECONDS
  }

  /**
   * The focus is watched first, since the press guard needs it online as well. Storing comes after
   * and is skipped online and once the exit is settled.
   */
  override update(dt: number): void {
    for (const player of [0, 1]) {
      const place = GameManager.Instance.getCurSelectable(player)?.node
      // A frame without a focus starts the count again from 0.
      this.standing[player] = place ? this.standing[player] + dt : 0
      // The first place is remembered in the same step as it is compared, so the first frame with
      // a focus can't count as wandering.
      if (place && place !== (this.firstPlaces[player] ??= place)) this.wanderers.add(player)
    }
    if (this.agreement.isSettled || NetworkManager.Instance.isOnline()) return
    const choice = UIManager.Instance.getUIControllerByName('UISkillSelectController')
    // An open evolution screen counts before the owed one. The owed one fills the gap between
    // coming back and that screen being open.
    const evolution = choice?.evolution ?? this.owedEvolution
    if (this.isKept && evolution === this.keptEvolution) return
    this.isKept = true
    // Must be set before store() runs, which reads it from here.
    this.keptEvolution = evolution
    DataManager.Instance.saveAtStop({ screen: this.screen, data: this.store() })
  }

  /**
   * Stocks are written in the order of the panels, and onInit hands them back by the same index.
   * An ad counts as spent when its button is hidden.
   */
  private store(): StoredShop {
    return {
      day: endedDay(BattleProcessManager.Instance),
      stocks: this.panels.map((panel) => panel.store()),
      spentAds: this.adButtons.filter(({ node }) => !node.active).map(({ currency }) => currency),
      coinsGiven: this.keeper.coinsGiven,
      evolution: this.keptEvolution,
    }
  }

  private takeUp({ spentAds, coinsGiven, evolution }: StoredShop): void {
    // The reverse of store(): hiding the button is the whole memory of a spent ad.
    for (const { node, currency } of this.adButtons) node.active = !spentAds.includes(currency)
    this.keeper.coinsGiven = coinsGiven
    this.owedEvolution = evolution
  }

  private get adButtons(): AdButton[] {
    return this.node.getComponentsInChildren(AdButton)
  }

  private panelOf(player: number): ShopPanel | undefined {
    return this.panels.find((panel) => panel.player === player)
  }

  private offerExit(): void {
    const button = this.node.at('SafeArea/RightNode/ExitShopBtn')
    // Read once when the shop opens, so both statuses of the exit stay the same for the visit.
    const endless = BattleProcessManager.Instance.isInfinite()
    this.exit = {
      marks: this.node.get(ClickMultiConfirmNode, 'SafeArea/RightNode/ClickMultiConfirmNode'),
      ask: endless ? Status.ASK_ENTER_INFINIT_BATTLE : Status.ASK_ENTER_CHOOSE,
      entered: endless ? Status.IN_INFINIT_BATTLE : Status.IN_CHOOSE,
      send: (player) => NetworkManager.Instance.sendBattleAskShopOp(player, EXIT_OP),
      take: () => {
        this.lockInput()
        DescriptionManager.Instance.hideAll()
        leaveUnderCover(this, goOnward)
      },
    }
    // A single way out, so what is left to settle is whether everyone has asked for it.
    this.agreement = new Agreement([this.exit])
    this.onClick(button, (player) => this.leave(player))
    this.hotkey('E', button)
    this.listen(EventKey.ONLINE_OTHER_BATTLE_STATUS_RECEIVE, (status: Status) => {
      // An evolution that has been paid for is chosen first. The status comes again every second.
      if (!UIManager.Instance.isUIOpened('UISkillSelectController')) this.whenOpen(() => this.agreement.hear(status))
    })
  }

  /**
   * Keeps the order of arrival during the entrance and acts at once afterwards.
   */
  private whenOpen(act: () => void): void {
    if (this.earlyNews) this.earlyNews.push(act)
    else act()
  }

  private finishEntrance(): void {
    const news = this.earlyNews ?? []
    // Set to null before the queue is worked off, so whatever the queued acts set off runs at once
    // and isn't pushed onto the list being walked.
    this.earlyNews = null
    this.unlockInput()
    this.keeper.playTalk('enter')
    for (const act of news) act()
    if (!this.owedEvolution) return
    // The debt ends once the screen is open and not when it is asked for. A save made in between
    // still holds the evolution.
    const onOpened = () => (this.owedEvolution = undefined)
    UIManager.Instance.open('UISkillSelectController', { data: { EvoParams: this.owedEvolution }, onOpened })
  }
}

export class UIBattleShopController extends ShopController {
  readonly rules = SOUL_SHOP
  protected readonly status = Status.IN_SHOP
  protected readonly screen = 'UIBattleShopController'

  override onInit(stored?: StoredShop): void {
    super.onInit(stored)
    this.after(LESSON_DELAY, () => teachOnce(this, SHOP_LESSON, GuideStage.TALK_7_DONE))
  }
}

export class UIBattleShopBlackController extends ShopController {
  readonly rules = MYSTERY_SHOP
  protected readonly status = Status.IN_SHOP_BLACK
  protected readonly screen = 'UIBattleShopBlackController'
}
