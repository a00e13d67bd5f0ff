/*
 * Turns tooltip requests into open panels, with one seat for each of the two players. A request
 * made through `show` waits in the seat until `update` has used up its delay, then `open` hands it
 * to the panel and announces it; `hide` empties the seat again and announces that too. The prefab
 * loads asynchronously, so the list of seats is empty until the callback fills it, and the methods
 * that look up a seat then find none. `update` has to run regularly, since nothing else opens a
 * panel.
 */
import { KelInstantiate } from '@/app/assets/instantiate'
import { EventKey } from '@/data/vocab'
import { engine } from '@/engine'
import { DataManager, EventManager, GameManager, ResourceManager } from '@/managers'
import { DescriptionItem } from './description-item'
import { type DescriptionItemData, DescriptionType, sameContent } from './description-item-data'
import { showCommonTips } from './reward-tips'

const PANEL_PREFAB = 'module/description/prefab/DescriptionItem'
/** A cursor that only passes over a widget opens nothing. */
const DELAY = { desktop: 0.2, phone: 0.1 }

/**
 * A null `request` means idle; a request with `isShown` false is still waiting, and with `isShown`
 * true it has been handed to the panel. `delay` counts only while waiting.
 */
interface Seat {
  readonly panel: DescriptionItem
  request: DescriptionItemData | null
  isShown: boolean
  delay: number
}

/** Owns the two players' tooltip panels. Until their prefab has loaded, every request is ignored. */
export class DescriptionManager {
  readonly showCommonTips = showCommonTips
  private seats: Seat[] = []
  private isInited = false

  initDescriptionManager(): void {
    if (this.isInited) return
    // Set before the load answers, so that a second call in the meantime does not build another
    // pair of panels.
    this.isInited = true
    ResourceManager.Instance.loadPrefabAssetAsync(PANEL_PREFAB, (_ok, prefab) => {
      if (!prefab) return
      this.seats = [0, 1].map((player) => {
        const panel = engine.scene.at('DescCanvas').addChild(KelInstantiate(prefab)).get(DescriptionItem)
        panel.initCharaIndex(player)
        return { panel, request: null, isShown: false, delay: 0 }
      })
      // Has to follow the assignment of `seats`, because `hide` looks its seat up there.
      this.hideAll()
    })
  }

  update(dt: number): void {
    for (let player = 0; player < this.seats.length; player++) {
      const seat = this.seats[player]
      if (!seat.request || seat.isShown) continue
      // The panel opens on the update after the delay has run out: with 0.1 s and steps of 0.06 s
      // it goes to 0.04, then to -0.02, and the third update opens.
      if (seat.delay > 0) seat.delay -= dt
      else this.open(player, seat.request)
    }
  }

  /** A panel that is open keeps its item: hide it first. What the other player has asked for is not shown twice. */
  show(player: number, data: DescriptionItemData): void {
    const seat = this.seats[player]
    const other = this.seats[1 - player]?.request
    const isServed =
      other && sameContent(other, data) && other.posOffset === data.posOffset && other.isHide === data.isHide
    if (!seat || isServed) return
    // Replacing a request that still waits starts the delay anew, so only the last one of a quick
    // series opens.
    seat.request = data
    seat.delay = GameManager.Instance.isMobie() ? DELAY.phone : DELAY.desktop
  }

  /** Given a request, the panel closes only if it shows that item. */
  hide(player: number, data: DescriptionItemData | null): void {
    const seat = this.seats[player]
    if (!seat) return
    // Marks the caller's own object, and does so before the panel is given it.
    if (data) data.isHide = true
    seat.panel.setData(data)
    seat.request = null
    seat.isShown = false
    EventManager.Instance.emit(EventKey.DESC_VIEW_HIDE, player)
  }

  hideAll(): void {
    for (const player of this.seats.keys()) this.hide(player, null)
  }

  isShowingData(player: number, data: DescriptionItemData): boolean {
    const shown = this.seats[player]?.isShown ? this.seats[player].request : null
    // With nothing shown the left side is undefined, which differs from the kind asked for, so
    // this line also handles an empty or waiting seat.
    if (shown?.descriptionType !== data.descriptionType) return false
    return data.descriptionType === DescriptionType.Custom
      ? shown.customStr === data.customStr
      : shown.itemId === data.itemId
  }

  getOtherDescriptionItem(player: number): DescriptionItem | undefined {
    return this.seats[player === 0 ? 1 : 0]?.panel
  }

  /** @public */
  setSkillDetailOn(on: boolean): void {
    DataManager.Instance.setSkillDetail(on)
  }
  /** @public */
  isSkillDetailOn(): boolean {
    return DataManager.Instance.isSkillDetailOn()
  }

  private open(player: number, request: DescriptionItemData): void {
    const seat = this.seats[player]
    // Set before the panel and the listeners are called, so that a listener asking `isShowingData`
    // already gets the right answer.
    seat.isShown = true
    seat.panel.setData(request)
    seat.panel.setUpPriority()
    EventManager.Instance.emit(EventKey.DESC_VIEW_SHOW, player, request)
  }
}
