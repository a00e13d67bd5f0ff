import { ConsumptionData } from '@/data/records'
import { EventKey, UseButtonType } from '@/data/vocab'
import { BattleConfigDataManager, EventManager } from '@/managers'
import { ConsumptionName } from '../../compat/vocab'
import { service } from './service'

/** What is read of a `ConsumptionController`. */
export interface Cooldown {
  isInCd(): boolean
  getCd(): number
  getCdPercentage(): number
}

/** The live table is empty, so the ids from 1 on stand for these skills. */
const SKILLS = Object.values(ConsumptionName)

/** The first player's consumables. No run offers any: the host hands them out. */
class Bag {
  private readonly counts = new Map<number, number>()
  private readonly cooldowns = new Map<number, Cooldown>()
  private readonly bound = new Map<UseButtonType, number>()

  getConsumptionData(id: number): ConsumptionData | undefined {
    const live = BattleConfigDataManager.Instance.getConsumptionData(id)
    if (live || !SKILLS[id - 1]) return live
    const row = { ConsumptionId: id, ConsumptionType: 1, ConsumptionSkillId: SKILLS[id - 1] }
    return new ConsumptionData({ ...row, BuyNum: 1, MaxNum: 0, Price: 0 })
  }

  give(id: number, count: number, cooldown?: Cooldown): void {
    this.counts.set(id, this.getConsumptionNum(id) + count)
    if (cooldown) this.cooldowns.set(id, cooldown)
    EventManager.Instance.emit(EventKey.UPGRADE_CONSUMPTION)
  }
  getConsumptionNum(id: number): number {
    return this.counts.get(id) ?? 0
  }
  getConsumptionCtrById(id: number): Cooldown | undefined {
    return this.cooldowns.get(id)
  }

  /** A consumable has one button, and a button one consumable. */
  bindConsumption(id: number, button: UseButtonType): void {
    this.bound.delete(this.getConsumptionBindUseButtonTypeByConsumptionId(id))
    this.bound.set(button, id)
  }
  getConsumptionBindUseButtonTypeByConsumptionId(id: number): UseButtonType {
    return [...this.bound].find(([, boundId]) => boundId === id)?.[0] ?? UseButtonType.NONE
  }
}

export const ConsumptionBag = service('ConsumptionBag', Bag)
