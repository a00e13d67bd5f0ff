/*
 * Keeps the choices that the players have earned and opens a screen for one after the other when
 * the battle allows it. Events and `add` put forced and class offers into their own lists, and
 * every addition also raises one shared count. A plain talent choice has no entry in a list: it is
 * what remains of the count. `advance` decides in each frame whether the next screen may open,
 * `openNext` takes the offer out of its list, and the count falls later, through `finishOne`.
 */
import { CheckWinPhase } from '@/battle/process/check-win-phase'
import type { ClassSelect, OpenChoices } from '@/data/run/open-day'
import { EventKey, InstanceType } from '@/data/vocab'
import { BattleProcessManager, UIManager } from '@/managers'
import type { ChoiceData } from '@/ui/between_days/choice/choice-kinds'
import { fetchTalentIcons } from '@/ui/between_days/choice/offers'
import { BattleWidget } from '../battle-widget'

const CHOICE_SCREEN = 'UISkillSelectController'
const DELAY_SECONDS = 0.85

/** The choices that the players have earned. They open one after the other once the day's loot is in. */
export class ChoiceQueue extends BattleWidget {
  /** A choice counts until its screen has closed. */
  count = 0
  private delay = 0
  /** Each entry holds the ability ids on offer, by player. */
  private forcedOffers: number[][][] = []
  private classOffers: ClassSelect[] = []

  get open(): OpenChoices {
    const [spoils, classes] = [this.forcedOffers, this.classOffers]
    // With a count of 4, one forced and one class offer, two talents remain.
    return { talents: this.count - spoils.length - classes.length, spoils, classes }
  }

  add({ talents, spoils, classes }: OpenChoices): void {
    for (const offers of spoils) this.addOffer(this.forcedOffers, offers)
    for (const offer of classes) this.addOffer(this.classOffers, offer)
    for (let talent = 0; talent < talents; talent++) this.addOne()
  }

  finishOne(): void {
    this.count = Math.max(0, this.count - 1)
  }

  protected override subscribe(): void {
    this.listen(EventKey.EXP_UP, this.onExpUp)
    this.listen(EventKey.INVENTORY_SELECT, (offers?: number[][]) => this.addOffer(this.forcedOffers, offers))
    this.listen(EventKey.CLASS_SELECT, (offer?: ClassSelect) => this.addOffer(this.classOffers, offer))
    this.listen(EventKey.ENTER_NEXT_DAY, this.clear)
  }

  protected override advance(dt: number): void {
    if (this.count <= 0) return
    const run = BattleProcessManager.Instance
    if (run.getCurInstanceType() !== InstanceType.TRAIN && run.getCheckWinPhase() !== CheckWinPhase.IN_SELECT) return
    // The delay runs down only past the check above, so outside training it starts with the
    // selection phase and not when the choice was earned.
    if (this.delay > 0) this.delay -= dt
    else if (!run.isAllPlayerDead() && !UIManager.Instance.isUIOpened(CHOICE_SCREEN)) this.openNext()
  }

  /** A screen that cannot be shown costs its choice: the day would wait for it for ever. */
  private openNext(): void {
    UIManager.Instance.open(CHOICE_SCREEN, { data: this.takeOffer(), onFailed: () => this.finishOne() })
  }

  private takeOffer(): ChoiceData {
    if (this.forcedOffers.length > 0) return { InventoryIdList: this.forcedOffers.shift() }
    return this.classOffers.length > 0 ? { RoleClassParam: this.classOffers.shift() } : {}
  }

  private onExpUp(_gained: number, _exp: number, _needed: number, _level: number, leveledUp: boolean): void {
    if (!leveledUp || BattleProcessManager.Instance.getCurInstanceType() === InstanceType.VIDEO) return
    this.addOne()
    fetchTalentIcons()
  }

  private addOffer<Offer>(offers: Offer[], offer: Offer | undefined): void {
    if (!offer) return
    offers.push(offer)
    this.addOne()
  }

  private addOne(): void {
    // Only the first choice of an empty queue sets the delay, so this must come before the count
    // rises. Later ones follow as soon as the screen before them has closed.
    if (this.count <= 0) this.delay = DELAY_SECONDS
    this.count++
  }

  private clear(): void {
    this.count = this.delay = 0
    this.forcedOffers = []
    this.classOffers = []
  }
}
