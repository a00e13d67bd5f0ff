import type { ScreenName } from '@/app/screens/ui-form'
import type { Vec2 } from '@/engine'
import { BattleProcessManager, UIManager } from '@/managers'
import type { Buff } from '../compat/chara-stats'

/** What the older battle knew of its run and the present one does not. The host sets it. */
export class LegacyRun {
  /** Takes the place of the live instance's type. */
  instanceType: number | null = null
  initDropNum = 5
  initDropId = 6601
  flagType = 1
  playMulti = 1
  inGots = 0
  readonly ownStrategyBuffList: number[] = []
  readonly buffsById = new Map<number, Buff>()
  /** The middle of the last barrier. */
  arenaCentre: Vec2 | null = null

  /** The game has no such screen, and the screen manager says so. A host that has one puts it here. */
  openStrategySelect = (): void => UIManager.Instance.open('UIStrategySelectController' as ScreenName)

  getInitDropNum(): number {
    return this.initDropNum
  }
  getInitDropID(): number {
    return this.initDropId
  }
  getFlagType(): number {
    return this.flagType
  }
  getPlayMulti(): number {
    return this.playMulti
  }
  getOwnStrategyBuffList(): readonly number[] {
    return this.ownStrategyBuffList
  }
  gainInGot(amount: number): void {
    this.inGots += amount
  }
  getCurInstanceType(): number {
    return this.instanceType ?? BattleProcessManager.Instance.getCurInstanceType()
  }
}
