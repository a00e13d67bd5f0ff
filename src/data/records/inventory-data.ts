import { SDKManager } from '@/managers'
import { text } from '@/texts/text'
import type { InventoryRow } from '../config/row-types'
import { currentRun } from '../run/current-run'
import { PassiveItem } from './item'
import type { PropertyData } from './property-data'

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
  /** @public */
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
    return currentRun().priceAbility(charaIndex, this, this.row.Price, day).full
  }

  getPrice(charaIndex: number, day = 0): number {
    return currentRun().priceAbility(charaIndex, this, this.row.Price, day).real
  }

  /** Where no ad plays, one selects a thing and waits. Evolutions are never selected: they come with their weapon. */
  override getUnlockConditionInfo(): string {
    const isWaitedFor = this.isAdUnlock() && !SDKManager.Instance.hasAdProvider()
    return isWaitedFor ? text('ad_wait_evolution') : super.getUnlockConditionInfo()
  }

  protected describe(line: PropertyData, charaIndex: number, num: number, showChange: boolean): string {
    return line.getDescStrByNum(charaIndex, num, showChange)
  }
}
