import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import type { ScreenName } from '@/app/screens/ui-form'
import { Const, DirectWinType, PackageType } from '@/data/vocab'
import { BattleProcessManager, CharaDataManager, DataManager, UIManager } from '@/managers'
import { type BattleOptions, bootGame, emptyDay, startBattle } from '@/testing'
import { phoneFaults } from '@/testing/measure-screen'

/** Long enough for every entrance, and for the shopkeeper to finish talking. */
const SETTLING_SECONDS = 7.5
const DEFEAT = { isWin: false, directWinType: DirectWinType.NONE }

beforeEach(() => void vi.spyOn(Const, 'PACKAGE_TYPE', 'get').mockReturnValue(PackageType.ANDROID))
afterEach(() => void vi.restoreAllMocks())

const SCREENS: [name: ScreenName, pages: number][] = [
  ['UIBattleController', 1],
  ['UIBattleShopController', 1],
  ['UIBattleShopBlackController', 1],
  ['UISkillSelectController', 1],
  ['UIBattleDayEndController', 1],
  ['UIBattleChooseController', 1],
  ['UIBattlePauseController', 1],
  ['UIBattleStatusController', 2],
  ['UIBattleDeadController', 3],
  ['UIRecordController', 1],
  ['UIBookController', 1],
]

it.each<[string, BattleOptions]>([
  ['alone', {}],
  ['with the computer partner', { cpu: true }],
])('a run can be read and tapped on a small phone: %s', async (_case, options) => {
  const runner = await bootGame({ seed: 1 })
  await startBattle(runner, options)
  emptyDay()
  for (const player of BattleProcessManager.Instance.getPlayerIndexes()) {
    for (const id of DataManager.Instance.getUnlockedModuleIds().slice(0, 20))
      CharaDataManager.Instance.upgradeModule(player, id, true, 1)
  }
  const faults: string[] = []
  for (const [name, pages] of SCREENS) {
    const isNew = !UIManager.Instance.isUIOpened(name)
    if (isNew) UIManager.Instance.open(name, { data: name === 'UIBattleDeadController' ? DEFEAT : undefined })
    const { node } = await runner.waitFor(() => UIManager.Instance.getUIControllerByName(name))
    for (let page = 0; page < pages; page++) {
      if (page > 0) runner.click(node.at('SafeArea/UpNode/SwitchPage'))
      await runner.run(name === 'UISkillSelectController' ? 0.9 : SETTLING_SECONDS)
      faults.push(...phoneFaults(node).map((fault) => `${node.name}${fault}`))
    }
    if (isNew) UIManager.Instance.close(name)
  }
  expect(faults).toEqual([])
})
