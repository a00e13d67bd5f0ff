/*
 * Tests the screen manager and the popup queue together on a headless runner, with prefab loading
 * replaced by a stub that answers through the runner's clock. The screens write their hooks and
 * their opener's callbacks into one shared `log`, so a single comparison checks both what ran and
 * in which order. Nothing opened here is shown until the test steps or runs the runner.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { CanvasLayerEnum, EventKey, PopupPriority } from '@/data/vocab'
import { assets, engine, Node, node, Prefab, use } from '@/engine'
import { DescriptionManager, EventManager, GameManager, NetworkManager, PopupManager, UIManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { bareShell } from '@/testing/bare-shell'
import { allowErrors } from '@/testing/logged-errors'
import { BaseComponent } from './base-component'
import { type PlainScreenName, type ScreenName, UIPathMap } from './ui-form'

const SHOP = 'UIBattleShopController'

let runner: Runner
let log: unknown[]
/**
 * Keyed by prefab path: a function builds the screen, null makes the load yield no prefab, and a
 * path without an entry gets a `Probe` screen.
 */
let builders: Partial<Record<string, (() => Node) | null>>

class Probe extends BaseComponent {
  override layer = CanvasLayerEnum.POPUP
  override onEnable = () => void log.push('enable')
  /**
   * Logs the data itself, so that the log tells which of two openings reached the screen.
   */
  override onInit = (data: unknown) => void log.push(data)
  override onClose = () => void log.push('close')
  override onDestroy = () => void log.push('destroy')
}

class HalfBuilt extends BaseComponent {
  override onInit = () => void this.node.at('Missing')
}

const reporting = (data: string) => ({
  data: data as never,
  onOpened: () => log.push('opened'),
  onClosed: () => log.push('closed'),
  onFailed: () => log.push('failed'),
})

beforeEach(() => {
  runner = bareShell()
  log = []
  builders = {}
  // `Probe` lies on the popup layer, and the screen manager looks its canvas up in the scene by
  // this name.
  engine.scene.addChild(new Node('PopupCanvas'))
  DescriptionManager.standIn({ hideAll() {} })
  vi.spyOn(assets, 'load').mockImplementation((path, _kind, done) => {
    const build = path in builders ? builders[path] : () => node('Screen', { with: [use(Probe)] })
    // Answering through the clock, not inside `open`, leaves a test room to close a screen that is
    // still loading.
    runner.platform.clock.after(0, () => done(null, (build ? new Prefab(path, build) : null) as never))
  })
})
afterEach(() => void vi.restoreAllMocks())

describe('a screen', () => {
  it('opens once, holds its pause and closes in order', async () => {
    UIManager.Instance.open(SHOP, reporting('first'))
    UIManager.Instance.open(SHOP, reporting('second'))
    await runner.step()
    expect(GameManager.Instance.isBattlePause()).toBe(true)
    UIManager.Instance.close(SHOP)
    // The second opening is refused while the first one lives, so none of its callbacks runs. The
    // node is enabled when it gets its parent, before `onInit`, and is destroyed only after
    // `onClosed`.
    expect(log).toEqual(['enable', 'first', 'opened', 'close', 'closed', 'destroy'])
    expect(GameManager.Instance.isBattlePause()).toBe(false)
  })

  it('closed while loading never shows, even when it is opened again', async () => {
    // Stands for another holder of the pause: the screen gives back only its own, so the battle
    // must stay paused after the close.
    GameManager.Instance.setBattlePause(true)
    UIManager.Instance.open(SHOP, reporting('first'))
    UIManager.Instance.close(SHOP)
    expect(GameManager.Instance.isBattlePause()).toBe(true)
    UIManager.Instance.open(SHOP, reporting('second'))
    await runner.step()
    // Both loads have answered by now. Each carries the record of its own opening, so the first
    // finds itself closed and stops, although a screen of the same name is open again.
    expect(log).toEqual(['enable', 'second', 'opened'])
  })

  it.each([
    ['is missing', null],
    ['has no controller', () => new Node('Empty')],
    ['throws', () => new Node('Broken').at('Missing')],
    ['has an onInit that throws', () => node('Screen', { with: [use(HalfBuilt)] })],
  ])('whose prefab %s tells its opener and gives the pause back', async (_case, build) => {
    allowErrors(/Missing/)
    builders[UIPathMap[SHOP]] = build
    UIManager.Instance.open(SHOP, reporting('data'))
    await runner.run(0.1)
    expect(log).toEqual(['failed'])
    expect([UIManager.Instance.isUIOpened(SHOP), GameManager.Instance.isBattlePause()]).toEqual([false, false])
  })

  it('that pauses only offline lets an online battle run', () => {
    NetworkManager.standIn({ isOnline: () => true })
    UIManager.Instance.open('UIBattlePauseController')
    expect(GameManager.Instance.isBattlePause()).toBe(false)
  })

  it('gives its pause back although the battle has ended meanwhile', () => {
    const inBattle = vi.spyOn(GameManager.Instance, 'isInBattle').mockReturnValue(true)
    UIManager.Instance.open('UIConfirmController', reporting('question'))
    // The pause must follow what was decided at the opening; asking again at the close would leave
    // the battle paused.
    inBattle.mockReturnValue(false)
    UIManager.Instance.close('UIConfirmController')
    expect(GameManager.Instance.isBattlePause()).toBe(false)
  })
})

it('popups wait for the end of the battle, then show by priority and arrival, past one that cannot open', async () => {
  const inBattle = vi.spyOn(GameManager.Instance, 'isInBattle').mockReturnValue(true)
  const queue = (name: PlainScreenName, priority: PopupPriority) =>
    PopupManager.Instance.addIntoPopupList(name, null, priority, null, true)
  builders[UIPathMap.UIRecordController] = null
  // Comes up second, after the urgent one, and fails to load; the queue then moves on within the
  // same turn, so no empty turn appears below.
  queue('UIRecordController', PopupPriority.NORMAL)
  queue('UIUnlockController', PopupPriority.NORMAL)
  queue('UIBookController', PopupPriority.MUST_FIRST)
  queue('UICreditController', PopupPriority.NORMAL)
  // Dropped, because the same name is already waiting: the screen keeps its first priority and
  // shows only once.
  queue('UIUnlockController', PopupPriority.MUST_FIRST)
  expect(UIManager.Instance.getOpenedNames()).toEqual([])

  inBattle.mockReturnValue(false)
  EventManager.Instance.emit(EventKey.BATTLE_EXIT)
  const shown: ScreenName[][] = []
  for (let turn = 0; turn < 4; turn++) {
    await runner.run(0.2)
    shown.push(UIManager.Instance.getOpenedNames())
    // Closing a popup opens the next one inside this call. That one survives, because `closeAll`
    // goes through a copy of the names taken beforehand.
    UIManager.Instance.closeAll()
  }
  expect(shown).toEqual([['UIBookController'], ['UIUnlockController'], ['UICreditController'], []])
  // A popup that failed once is refused from then on, even with the queue empty and no battle
  // running.
  queue('UIRecordController', PopupPriority.NORMAL)
  expect(UIManager.Instance.getOpenedNames()).toEqual([])
})
