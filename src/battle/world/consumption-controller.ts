import type { CharaController } from '@/chara/controller/chara-controller'
import type { ConsumptionData } from '@/data/records'
import { PropertyType } from '@/data/vocab'
import { valueOf } from '@/effects'
import { BattleObjectManager } from '@/managers'

/** One purchase of an item that fires its skill once for each use. No run offers such an item, so none is saved. */
export class ConsumptionController {
  private usesLeft = 0
  private cooldown = 0
  private cooldownLeft = 0

  constructor(
    private readonly owner: CharaController,
    private data: ConsumptionData,
  ) {
    this.resetConsumptionData(data)
  }

  /** A record brings its uses with it; without one only the cooldown is worked out again. */
  resetConsumptionData(data: ConsumptionData | null = null): void {
    if (data) {
      this.data = data
      this.usesLeft = data.getBuyNum()
    }
    const baseCooldown = this.data.getConsumptionSkillData()?.getAttackCooldown(1) ?? 0
    this.cooldown = Math.max(0, baseCooldown * (1 - valueOf(this.owner.getCharaIndex(), PropertyType.COOLDOWN_ADD)))
  }

  logicUpdate(dt: number): void {
    this.cooldownLeft = Math.max(0, this.cooldownLeft - dt)
  }

  use(): void {
    if (this.usesLeft <= 0 || this.isInCd()) return
    this.usesLeft--
    this.cooldownLeft = this.cooldown
    BattleObjectManager.Instance.useConsumption(this.owner.getCharaIndex(), this.data.getConsumptionId())
  }

  isInCd(): boolean {
    return this.cooldownLeft > 0
  }
  getCd(): number {
    return this.cooldownLeft
  }
  getCdPercentage(): number {
    return this.cooldown > 0 ? this.cooldownLeft / this.cooldown : 0
  }
}
