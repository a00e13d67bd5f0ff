/*
 * Plays the route map's drawing through real clicks and drags in a headless game, from opening the
 * map to leaving the run. What was drawn is read back from DataManager as segment lengths, so the
 * tests do not depend on where the sheet lies on the screen. The online test replaces sendDraw and
 * emits the other player's events by hand.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { Const, EventKey, PackageType } from '@/data/vocab'
import { engine, VectorPad, type XY } from '@/engine'
import { DataManager, EventManager, GameManager, NetworkManager, UIManager } from '@/managers'
import { type Runner, screenMiddleOf } from '@/platform/headless/runner'
import { type BattleOptions, bootGame, enterBattle } from '@/testing'
import { feignOnline } from '@/testing/fake-peer'

const MAP = 'PopupCanvas/UIBattleChoose/SafeArea'
const START = { x: 900, y: 500 }

let runner: Runner

const map = () => UIManager.Instance.getUIControllerByName('UIBattleChooseController')
const press = (button: 'DrawBtn' | 'ClearBtn') => runner.click(`${MAP}/Controls/UpNode/DrawTools/${button}`)
const lengthsOf = (player: number) =>
  (DataManager.Instance.getDrawData(player) ?? []).map(([x, y, toX, toY]) => Math.round(Math.hypot(toX - x, toY - y)))

/**
 * Ending the intro switches the controls on and unlocks the input; before that the buttons cannot
 * be pressed.
 */
async function mapIsReady(): Promise<void> {
  ;(await runner.waitFor(map)).endIntro()
  await runner.run(1.5)
}

async function openMap(options: BattleOptions = {}): Promise<void> {
  runner = await bootGame()
  await enterBattle(runner, options)
  await mapIsReady()
}

/** Through the points that lie that far to the right of the first. */
function drag(offsets: number[], from: XY = START): void {
  const isPhone = GameManager.Instance.isMobie()
  const feed = (mouse: 'down' | 'move' | 'up', touch: 'touch-start' | 'touch-move' | 'touch-end', offset = 0) => {
    const place = { x: from.x + offset, y: from.y }
    if (isPhone) runner.touch(touch, place)
    else runner.pointer(mouse, place)
  }
  feed('down', 'touch-start')
  for (const offset of offsets) feed('move', 'touch-move', offset)
  // An empty list has no last offset, so the default 0 applies and the press ends where it began:
  // a dot.
  feed('up', 'touch-end', offsets.at(-1))
}

afterEach(() => void vi.restoreAllMocks())

it.each([
  ['mouse', PackageType.STEAM],
  ['finger', PackageType.ANDROID],
])('a %s draws segments of at least 10 units, in drawing mode only', async (_device, packageType) => {
  vi.spyOn(Const, 'PACKAGE_TYPE', 'get').mockReturnValue(packageType)
  await openMap()
  drag([30, 60])
  expect(lengthsOf(0)).toEqual([])
  press('DrawBtn')
  // 4 and 9 lie within 10 units of the start and are skipped, 12 ends the first segment; 20 is
  // just 8 further and is skipped, 42 ends the second, 30 long.
  drag([4, 9, 12, 20, 42])
  expect(lengthsOf(0)).toEqual([12, 30])
  press('DrawBtn')
  press('ClearBtn')
  expect(lengthsOf(0)).toEqual([])
})

it('a dot on a node does not choose it', async () => {
  await openMap()
  press('DrawBtn')
  drag([], screenMiddleOf(engine.scene.at(`${MAP}/MiddleNode/ScrollView/View/Content/LayerNode1/ChooseNode1`)))
  await runner.run(2)
  // A choice would have emptied openStops, so one stop left means that none was made.
  expect(map()?.openStops).toHaveLength(1)
})

it('strokes are back after a retry, and gone once the run is left', async () => {
  await openMap()
  press('DrawBtn')
  drag([20, 40])
  // Spied on after the drag, so the two calls counted below are the two stored segments drawn
  // again by the new map.
  const lineTo = vi.spyOn(VectorPad.prototype, 'lineTo')
  GameManager.Instance.retryBattle()
  await mapIsReady()
  expect(lineTo).toHaveBeenCalledTimes(2)
  GameManager.Instance.exitBattle()
  expect(lengthsOf(0)).toEqual([])
})

it('online, own strokes are sent, and only sound ones of the other player are taken', async () => {
  await openMap({ players: 2 })
  feignOnline('host')
  const sendDraw = vi.spyOn(NetworkManager.Instance, 'sendDraw').mockReturnValue()
  press('DrawBtn')
  drag([20])
  const [segment] = DataManager.Instance.getDrawData(0) ?? []
  press('ClearBtn')
  expect(sendDraw.mock.calls).toEqual([
    [0, ...segment],
    [1, 0, 0, 0, 0],
  ])
  // Just the first is taken: 0 is the own player, 7 is no player of this run, and NaN is no
  // coordinate.
  for (const [player, toX] of [
    [1, 50],
    [0, 60],
    [7, 70],
    [1, Number.NaN],
  ]) {
    EventManager.Instance.emit(EventKey.ONLINE_DRAW_LINE, player, 0, 0, toX, 0)
  }
  expect([lengthsOf(0), lengthsOf(1)]).toEqual([[], [50]])
  EventManager.Instance.emit(EventKey.ONLINE_DRAW_CLEAR, 1)
  // Still two calls: what arrives from the other player is not sent back.
  expect([lengthsOf(1), sendDraw.mock.calls.length]).toEqual([[], 2])
})
