import { CustomBlessType, CustomDifficultyType, PropertyType, TagType } from '@/data/vocab'
import { BattleProcessManager, CharaDataManager, GameManager } from '@/managers'
import { BattleConfig } from '../config/battle-config'
import { BattleConstConfig } from '../config/battle-const'
import type { InventoryRow } from '../config/row-types'
import { PassiveItem } from './item'
import { discounted, priceOnDay, withDifficulty, withOpeningDiscount } from './prices'
import type { PropertyData } from './property-data'

const PRICE_FACTOR_AFTER_FREE_FIRST = 3
const PURCHASES_BEFORE_FREE_FIFTH = 4

/** An ability: bought with coins or given, and owned in one or more copies. */
export class InventoryData extends PassiveItem {
  constructor(private readonly row: InventoryRow) {
    super('inventory', row.InventoryId, row.InventoryType, row)
  }

  getInventoryId(): number {
    return this.id
  }
  /** 0 is unlimited. */
  getMaxNum(): number {
    return this.row.MaxNum
  }
  getSelectBgColorStr(): string {
    return this.row.SelectBgColorStr ?? ''
  }
  getSelectBgShadowColorStr(): string {
    return this.row.SelectBgShadowColorStr ?? ''
  }
  getSelectLabelColorStr(): string {
    return this.row.SelectLabelColorStr ?? ''
  }
  getSelectLabelGrayColorStr(): string {
    return this.row.SelectLabelGrayColorStr ?? ''
  }

  /** The price before the buyer's shop effects. `day` is the day on which the offer was locked, 0 for today. */
  getRawPrice(charaIndex: number, day = 0): number {
    if (!GameManager.Instance.isInBattle()) return this.row.Price
    const stats = CharaDataManager.Instance
    const copies = this.row.MaxNum === 1 ? 0 : stats.getInventoryNum(charaIndex, this.id)
    const price = withDifficulty(
      priceOnDay(this.row.Price, day) * BattleConstConfig.ShopOwnedInventoryPriceRate ** copies,
    )
    const perAbility = Math.max(0, stats.getCustomDifficultyCalValue(CustomDifficultyType.ABILITY_COST_MORE))
    return Math.floor(price * (1 + perAbility * stats.getOwnedInventoryNum(charaIndex)))
  }

  getPrice(charaIndex: number, day = 0): number {
    const raw = this.getRawPrice(charaIndex, day)
    return GameManager.Instance.isInBattle() ? Math.floor(this._dealPriceExtraEffect(charaIndex, raw)) : raw
  }

  private _dealPriceExtraEffect(charaIndex: number, raw: number): number {
    const stats = CharaDataManager.Instance
    const value = (type: PropertyType) => stats.getPropertyValueByType(charaIndex, type)
    const bought = stats.getBuyInventoryCountInOneDay(charaIndex)
    if (bought <= 0 && hasWelcomeGift(charaIndex)) return 0
    if (bought === PURCHASES_BEFORE_FREE_FIFTH && value(PropertyType.FREE_FOR_FIFTH_INVENTORY) > 0) return 0

    let price = discounted(withOpeningDiscount(raw, charaIndex), value(PropertyType.SHOP_DISCOUNT))
    if (this.getTagTypes().includes(TagType.NEGATIVE))
      price = discounted(price, value(PropertyType.CURSE_ABILTIY_PRICE_REDUCE))
    if (
      value(PropertyType.SHOP_FREE_FOR_FIRST_TEN_FOR_NEXT) > 0 &&
      !BattleConfig.RoleBlackCanBuyInventoryIds.includes(this.id)
    ) {
      return bought <= 0 ? 0 : price * PRICE_FACTOR_AFTER_FREE_FIRST
    }
    return price
  }

  protected describe(line: PropertyData, charaIndex: number, num: number, showChange: boolean): string {
    return line.getDescStrByNum(charaIndex, num, showChange)
  }
}

function hasWelcomeGift(charaIndex: number): boolean {
  const process = BattleProcessManager.Instance
  if (process.getCurDayCount() !== 1 || process.isInMiniGame()) return false
  return CharaDataManager.Instance.getCustomBlessCalValue(charaIndex, CustomBlessType.FREE_FIRST_ON_FIRST_DAY_SHOP) > 0
}
