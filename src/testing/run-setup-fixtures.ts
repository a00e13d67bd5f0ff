// Opens and works the run setup for its tests.
import { type CustomBlessType, type CustomDifficultyType, InstanceDifficulty, InstanceType } from '@/data/vocab'
import { Label, type Node } from '@/engine'
import { BattleConfigDataManager, CharaDataManager, DataManager, GameManager, UIManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import type { UIMainController } from '@/ui/setup/main-controller'
import { unlockEverything } from './unlocks'

/** A change of page, and a little more. */
const SWITCH_SECONDS = 0.7

export class RunSetupHand {
  /** Every toast so far. */
  readonly tips: string[] = []

  constructor(readonly runner: Runner) {
    Object.assign(GameManager.Instance, { showTipLabel: (tip: string) => this.tips.push(tip) })
  }

  get screen(): UIMainController {
    const screen = UIManager.Instance.getUIControllerByName('UIMainController')
    if (!screen) throw new Error('The run setup is not open')
    return screen
  }

  /** Opens a fresh run setup, without the popup of what it unlocks. */
  async open({ isMulti = false, isCpu = false } = {}): Promise<void> {
    UIManager.Instance.close('UIMainController')
    GameManager.Instance.enterMain(false, isMulti, isCpu)
    DataManager.Instance.clearUnlockWaitingMap()
    await this.runner.run(0.6)
  }

  at(path: string): Node {
    return this.screen.at(path)
  }

  textAt(path: string): string {
    return this.at(path).get(Label).text
  }

  async click(...targets: (string | Node)[]): Promise<void> {
    for (const target of targets) {
      this.runner.click(typeof target === 'string' ? this.at(target) : target)
      await this.runner.run(SWITCH_SECONDS)
    }
  }

  /** The cells of the list that shows. They are clicked with `emit('click')`, since most are scrolled out of reach. */
  cells(): Node[] {
    const list = this.at(this.screen.page).children.flatMap(
      (edge) => edge.child('Select') ?? edge.child('Points/Options') ?? [],
    )
    return list[0].at('List/View/Content').children.filter((cell) => cell.active)
  }

  /** Presses a button of the confirm dialog. */
  async answer(name: 'ConfirmBtn' | 'CancelBtn'): Promise<void> {
    const dialog = await this.runner.waitFor(() => UIManager.Instance.getUIControllerByName('UIConfirmController'))
    await this.runner.run(0.7)
    dialog.node.walk((part) => part.name === name && this.runner.click(part))
    await this.runner.run(0.1)
  }
}

interface Option {
  getCostPoint(): number
  getMaxCount(): number
}

function spend<Type>(
  points: number,
  options: ReadonlyMap<Type, Option>,
  set: (type: Type, count: number) => void,
): void {
  let left = points
  for (const [type, option] of [...options].toSorted(([, a], [, b]) => b.getCostPoint() - a.getCostPoint())) {
    const count = Math.min(option.getMaxCount(), Math.floor(left / option.getCostPoint()))
    set(type, count)
    left -= count * option.getCostPoint()
  }
  if (left > 0) throw new Error(`The options do not add up to ${points}`)
}

/** Opens everything, and selects the highest difficulty with these totals. */
export function chooseErosion(total: number, blessingsByPlayer: readonly number[] = []): void {
  const [profile, tables] = [DataManager.Instance, BattleConfigDataManager.Instance]
  unlockEverything()
  profile.setSelectInstanceDifficulty(InstanceDifficulty.HELL)
  spend<CustomDifficultyType>(total, tables.getCustomDifficultyDataMap(), (type, count) =>
    profile.setCustomDifficultyCount(type, count),
  )
  for (const [player, points] of blessingsByPlayer.entries())
    spend<CustomBlessType>(points, tables.getCustomBlessDataMap(), (type, count) =>
      profile.setCustomBlessCount(player, type, count),
    )
}

/** Books a win of the first chapter on the highest difficulty. */
export function bookWin(role: number, weapon: number, erosion: number): void {
  chooseErosion(erosion)
  CharaDataManager.Instance.setCurBindWeaponId(0, role, weapon)
  DataManager.Instance.recordWin(0, [role], InstanceType.MAIN, InstanceDifficulty.HELL)
}
