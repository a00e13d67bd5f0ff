import type { StoredDeal } from '@/data/run/open-stop'
import { CharaDataManager } from '@/managers'
import type { Prices } from '../refresh-price'
import { balanceOf, GOODS, type Goods, type ShopOffer } from './goods'
import { rewardPurchase } from './perks'

/** An offer to one player, from the moment it is laid out until it is bought, removed or refreshed away. */
export class Deal {
  state: StoredDeal['state'] = 'open'
  readonly goods: Goods
  /** The day whose price it has; 0 for today. Unlocking it during the visit does not change that. */
  private readonly priceDay: number
  private receipt: StoredDeal['receipt'] = null

  constructor(
    readonly player: number,
    readonly offer: ShopOffer,
    readonly isRecommended: boolean,
    stored?: StoredDeal,
  ) {
    this.goods = GOODS[offer.kind]
    this.priceDay = stored?.priceDay ?? this.lockedDay
    if (stored) [this.state, this.receipt] = [stored.state, stored.receipt]
  }

  /** The level or the copy that is sold. */
  get level(): number {
    return this.receipt?.level ?? this.goods.owned(this.player, this.offer.id) + 1
  }

  get prices(): Prices {
    return this.receipt?.prices ?? this.goods.prices(this.player, this.offer.id, this.priceDay)
  }

  get isAffordable(): boolean {
    return this.prices.real <= balanceOf(this.player, this.goods.currency)
  }

  get isLocked(): boolean {
    return this.lockedDay > 0
  }

  private get lockedDay(): number {
    return this.goods.locks?.day(this.player, this.offer.id) ?? 0
  }

  store(): StoredDeal {
    const { offer, isRecommended, priceDay, state, receipt } = this
    return { id: offer.id, isRecommended, priceDay, state, receipt }
  }

  /** False, with nothing changed, when the player cannot pay. */
  buy(): boolean {
    if (!this.isAffordable) return false
    const { player, offer, level, prices, isLocked } = this
    // The ledger charges the price of the lock's day, and its events redraw this deal in the middle of the purchase.
    this.setLocked(true)
    this.receipt = { level, prices }
    if (!this.goods.buy(player, offer.id)) {
      this.receipt = null
      this.setLocked(isLocked)
      return false
    }
    this.state = 'sold'
    this.setLocked(false)
    rewardPurchase(
      { player, id: offer.id, paid: prices.real, isRecommended: this.isRecommended },
      offer.kind === 'skill',
    )
    return true
  }

  setLocked(locked: boolean): void {
    if (locked) this.goods.locks?.add(this.player, this.offer.id, this.priceDay)
    else this.goods.locks?.remove(this.player, this.offer.id)
  }

  /** Takes the ability out of the shops for the rest of the run. */
  remove(): void {
    this.state = 'removed'
    CharaDataManager.Instance.addDeletedInventoryId(this.player, this.offer.id)
    CharaDataManager.Instance.useDeleteTime(this.player)
  }
}
