// For the tests of the battle's screens.

import type { ScreenName } from '@/app/screens/ui-form'
import type { OpenOptions } from '@/app/screens/ui-manager'
import { engine, Label, type Node } from '@/engine'
import { GameManager, UIManager } from '@/managers'
import { type BattleOptions, bootGame, emptyDay, startBattle } from '@/testing'

const REAL_SCREENS: ScreenName[] = ['UIInBattleController', 'UIBattleController', 'UIBattleDayTipController']
/** These wait for `closeScreen`; all others fail to open. */
const FEIGNED_SCREENS: ScreenName[] = ['UISkillSelectController', 'UIBattleBossTipController', 'UITalkController']

export const hud = (path: string): Node => engine.scene.at(`OptCanvas/UIBattle/${path}`)
export const textOf = (label: Node): string => label.get(Label).text

/** A day in which nothing comes and nobody fires, under the real HUD. `asked` grows by the screens that are opened. */
export async function bootHud(options: BattleOptions = {}) {
  const runner = await bootGame({ seed: 1 })
  const screens = UIManager.Instance
  const [open, isOpened] = [screens.open.bind(screens), screens.isUIOpened.bind(screens)]
  const asked: [name: ScreenName, data: unknown][] = []
  const waiting = new Map<ScreenName, OpenOptions | null | undefined>()
  screens.isUIOpened = (name) => waiting.has(name) || isOpened(name)
  screens.open = (name, request) => {
    if (REAL_SCREENS.includes(name)) return open(name, request)
    asked.push([name, request?.data])
    if (FEIGNED_SCREENS.includes(name)) waiting.set(name, request)
    else request?.onFailed?.()
  }
  const closeScreen = (name: ScreenName, how: 'onClosed' | 'onFailed' = 'onClosed') => {
    const request = waiting.get(name)
    waiting.delete(name)
    request?.[how]?.()
  }
  await startBattle(runner, options)
  emptyDay()
  for (const player of [0, 1]) GameManager.Instance.switchAutoAttack(player, false)
  await runner.run(0.2)
  asked.length = 0
  return { runner, asked, closeScreen }
}
