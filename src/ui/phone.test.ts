/*
 * Checks that the game stays readable and tappable on a phone. One test tours a whole run and
 * measures its screens, the other hovers over route stops and measures the description panel.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { Const, LayerChooseType as Kind, PackageType } from '@/data/vocab'
import { engine } from '@/engine'
import { type BattleOptions, bootGame } from '@/testing'
import { enterBattle } from '@/testing/battle'
import { phoneFaults } from '@/testing/measure-screen'
import { tourRun } from '@/testing/screen-tour'
import { routeNode } from './between_days/route/route-node'
import { TooltipTarget } from './tooltip/tooltip-target'

// `PACKAGE_TYPE` is a getter, so the spy answers at each read until `afterEach` restores it.
beforeEach(() => void vi.spyOn(Const, 'PACKAGE_TYPE', 'get').mockReturnValue(PackageType.ANDROID))
afterEach(() => void vi.restoreAllMocks())

it.each<[string, BattleOptions]>([
  ['alone', {}],
  ['with the computer partner', { cpu: true }],
])('a run can be read and tapped on a small phone: %s', async (_case, options) => {
  // Faults are collected with their page name, so one failure lists them all.
  const faults: string[] = []
  await tourRun(
    await bootGame({ seed: 1 }),
    (page, screen) => void faults.push(...phoneFaults(screen).map((fault) => `${page}${fault}`)),
    options,
  )
  expect(faults).toEqual([])
})

it.each([1, 2])('the route explains every kind of day in letters of full size: %i at the machine', async (players) => {
  const runner = await bootGame({ seed: 1 })
  await enterBattle(runner, { players })
  const panel = engine.scene.at('DescCanvas').children[0]
  for (const kind of [Kind.NORMAL, Kind.BOSS, Kind.END, Kind.TREATURE, Kind.CHALLENGE]) {
    const stop = { id: 99, kind, x: 0, y: 0, layer: 5, nextIds: [], isOpen: false, wasChosen: false }
    const [target] = routeNode(stop).getComponentsInChildren(TooltipTarget)
    target.onSelectItem(0)
    // The panel needs a moment to appear before its place and scale are measured.
    await runner.run(0.3)
    expect([panel.x < 2000, panel.scaleX]).toEqual([true, 1])
    target.onUnSelectItem(0)
  }
})
