/*
 * Drives the focus and the joystick by key, pointer and touch input through a headless runner, and
 * checks which widget holds the focus or which moves were dispatched. Each test starts from a
 * freshly booted empty stage and puts up its own screens. Widgets are square pressables at given
 * coordinates, so the expected goal follows from their places and priorities. Results that need
 * frames, such as glides and joystick moves, are read after an awaited run or step.
 */
import { beforeEach, describe, expect, it, type MockInstance, vi } from 'vitest'
import { BattleInputType, FuncButtonType } from '@/data/vocab'
import { engine, KeyCode, Label, type Node, node } from '@/engine'
import { GameManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { bootEmptyStage, stage } from '@/testing'
import { blocker, column, joystick, pressable, ScreenController, scrollArea } from '@/ui/kit'
import { UISelectable } from './ui-selectable'

let runner: Runner

const widget = (name: string, x: number, y: number, focusPriority = 0, side = 40) =>
  node(name, { x, y, size: [side, side], with: [pressable({ focusPriority })] })
const focusOf = (player: number) => GameManager.Instance.getCurSelectable(player)?.node.name

beforeEach(async () => {
  runner = await bootEmptyStage()
})

describe('a step to the right', () => {
  // A widget up to 100 off the line counts as a near row. So 60 off loses to 0 off, while exactly
  // 100 off still beats 120, although that widget is 600 away. At the edge, over has no share in
  // the direction at all and left lies behind, so nothing qualifies.
  it.each([
    { rule: 'takes the same row before a near one', others: { near: [100, 60], same: [300, 0] }, goal: 'same' },
    { rule: 'takes a near row before a far one', others: { far: [50, 120], near: [600, 100] }, goal: 'near' },
    { rule: 'takes the first of two equals', others: { above: [90, 50], below: [90, -50] }, goal: 'above' },
    { rule: 'stays at the edge', others: { left: [-90, 0], over: [0, 90] }, goal: 'start' },
    { rule: 'may ignore rows', others: { near: [100, 60], same: [300, 0] }, anyRow: true, goal: 'near' },
  ])('$rule', ({ others, anyRow, goal }) => {
    // The entries keep their written order, which decides the tie between above and below.
    const rest = Object.entries(others).map(([name, [x, y]]) => widget(name, x, y))
    stage('Menu', widget('start', 0, 0), rest).get(UISelectable, 'start').sameAndNearLineFirstH = !anyRow
    runner.key(KeyCode.ARROW_RIGHT)
    expect(focusOf(0)).toBe(goal)
  })
})

it('a list is entered where it can be seen, and what it has scrolled away lies at its edge', async () => {
  const rows = Array.from({ length: 9 }, (_, row) => widget(`row${row}`, 0, 0, 0, 50))
  const list = scrollArea('List', { size: [100, 150], by: 'hand' }, column('Content', { gap: 0 }, rows))
  stage('Menu', list, widget('below', 0, -200, 1))
  // Using the mouse drops the focus, so the first key looks for a beginning instead of stepping.
  runner.pointer('move', { x: 660, y: 540 })
  const stops = []
  for (const key of [KeyCode.ARROW_DOWN, KeyCode.ARROW_UP, KeyCode.ARROW_DOWN]) {
    runner.key(key)
    stops.push(focusOf(0))
  }
  // The priority of 1 makes below the beginning. From there only row0 to row2 are in sight, 150 /
  // 50 = 3 rows, and row2 is the nearest. From within the list row3 counts at its true place,
  // right under row2, and so comes before below.
  expect(stops).toEqual(['below', 'row2', 'row3'])
})

it('after the mouse, a step begins at the highest priority nearest the upper right corner', () => {
  // plain is nearest the corner, but its priority of 0 rules it out before distance counts.
  stage('Menu', widget('plain', 800, 400), widget('low', -300, 0, 1), widget('high', 300, 0, 1))
  runner.pointer('move', { x: 660, y: 540 })
  expect(focusOf(0)).toBeUndefined()
  runner.key(KeyCode.ARROW_DOWN)
  expect(focusOf(0)).toBe('high')
})

it('after the mouse, a step begins where the screen wants it, once', () => {
  const menu = stage('Menu', widget('chosen', -300, 0), widget('important', 300, 0, 1))
  runner.pointer('move', { x: 660, y: 540 })
  GameManager.Instance.preferFocus(0, menu.get(UISelectable, 'chosen'))
  const stops = []
  // The first step uses up the wish, so the second visit falls back on priority.
  for (let visit = 0; visit < 2; visit++) {
    runner.key(KeyCode.ARROW_DOWN)
    stops.push(focusOf(0))
    runner.pointer('move', { x: 660, y: 540 })
  }
  expect(stops).toEqual(['chosen', 'important'])
})

it('a newer screen takes the focus and gives it back to where it was, or else nearest the cursor', async () => {
  const menu = stage('Menu', widget('far', -600, 0), widget('middle', -300, 0), widget('near', 500, 0))
  const interrupt = async (meanwhile = () => {}) => {
    const dialog = stage('Dialog', widget('yes', 400, 0))
    expect(focusOf(0)).toBe('yes')
    // Lets the cursor glide to yes at 400. From there near is 100 away and middle 700, which
    // decides the second interruption.
    await runner.run(0.5)
    meanwhile()
    dialog.destroy()
    return focusOf(0)
  }
  // Three steps reach far from whichever widget had the focus, since a step at the edge stays put.
  for (let step = 0; step < 3; step++) runner.key(KeyCode.ARROW_LEFT)
  expect(await interrupt()).toBe('far')
  expect(await interrupt(() => menu.at('far').destroy())).toBe('near')
})

it('a screen that closes while it holds locks gives them back', () => {
  stage('Menu', widget('only', 0, 0))
  const upper = stage('Upper', widget('other', 0, 0))
  // If either lock were still counted after the destruction, nobody would get a focus.
  upper.get(ScreenController).lockInputFor(1)
  upper.get(ScreenController).lockInput()
  upper.destroy()
  expect(focusOf(0)).toBe('only')
})

it('two players skip what is not theirs, and a click knows who pressed', async () => {
  GameManager.Instance.setMultiController(true, false, false)
  const menu = stage('Menu', widget('start', 0, 0), widget('first', 100, 0), widget('shared', 200, 0))
  menu.get(UISelectable, 'first').setCanSelect(1, false)
  const pressed = vi.fn()
  menu.get(ScreenController).onClick(menu.at('shared'), pressed)
  // D steps for player 0, the right arrow for player 1, and the full stop presses for player 1.
  for (const key of [KeyCode.KEY_D, KeyCode.ARROW_RIGHT, KeyCode.PERIOD]) runner.key(key)
  await runner.run(0.2)
  expect([focusOf(0), focusOf(1)]).toEqual(['first', 'shared'])
  expect(pressed.mock.calls).toEqual([[1]])
})

it.each([
  { bound: 'by default', taken: null, keys: { Space: 0, '.': 1 } },
  { bound: 'and the second has taken Space', taken: KeyCode.SPACE, keys: { '.': 0, Space: 1 } },
])('for two at one keyboard, the key beside a focus presses it, $bound', async ({ taken, keys }) => {
  GameManager.Instance.setMultiController(true, false, false)
  if (taken !== null) {
    GameManager.Instance.bindFuncButton(1, FuncButtonType.SPRINT)
    runner.key(taken)
  }
  const menu = stage('Menu', widget('only', 0, 0))
  const pressed = vi.fn()
  menu.get(ScreenController).onClick(menu.at('only'), pressed)
  await runner.run(0.2)
  const names = [0, 1].map((player) => {
    const cursor = GameManager.Instance.getMouseAimController(player)?.node
    return cursor?.get(Label, 'AllNode/MouseSelect/OpTipNode/Keyboard/Label').text
  })
  // The keys of each case are written in player order, so the first is the one shown beside player
  // 0.
  expect(names).toEqual(Object.keys(keys))
  for (const key of [KeyCode.SPACE, KeyCode.PERIOD]) {
    runner.key(key)
    await runner.run(0.2)
  }
  expect(pressed.mock.calls).toEqual([[keys.Space], [keys['.']]])
})

it('the frame glides to its widget and takes its size, but never less than 80', async () => {
  stage('Menu', widget('big', -200, 0, 0, 200), widget('tiny', 200, 0, 0, 10))
  const cursor = GameManager.Instance.getMouseAimController(0)?.node as Node
  const frame = cursor.at('AllNode/MouseSelect')
  await runner.run(1.5)
  expect(frame.box.width).toBeCloseTo(230)
  runner.key(KeyCode.ARROW_RIGHT)
  await runner.step()
  // The first step covers a fifth of the way: -200 + 400 / 5 = -120.
  expect(cursor.x).toBeCloseTo(-120)
  await runner.run(1.5)
  // With the same margin of 30 as above, tiny would get only 10 + 30 = 40, so the minimum applies.
  expect([frame.activeInHierarchy, frame.box.width]).toEqual([true, 80])
})

describe('the joystick', () => {
  let ring: Node
  let moves: MockInstance<typeof GameManager.Instance.dispatchBattleInput>

  beforeEach(() => {
    moves = vi.spyOn(GameManager.Instance, 'dispatchBattleInput')
    ring = stage('Hud', joystick(), widget('Btn', -200, -240)).at('JoyStick/Outer')
  })

  /** In the ring's space. */
  const thumb = async (type: 'touch-start' | 'touch-move' | 'touch-end', x: number, y: number, id = 1) => {
    // Leaves only the moves caused by this one touch event and the step after it.
    moves.mockClear()
    runner.touch(type, ring.toWorld({ x, y }), id)
    await runner.step()
    return moves.mock.calls.filter(([, input]) => input === BattleInputType.Move).map((call) => call.slice(2))
  }

  it('steers by direction beyond its dead zone, with the first thumb only', async () => {
    expect(await thumb('touch-start', 10, 0)).toEqual([])
    // Just past the dead zone of 15 the move already has full length, 16 / 16 = 1.
    expect(await thumb('touch-move', 16, 0)).toEqual([[1, 0]])
    expect(await thumb('touch-move', 0, 500)).toEqual([[0, 1]])
    expect(ring.at('Inner').y).toBeCloseTo(96)
    expect(await thumb('touch-start', -100, 0, 2)).toEqual([[0, 1]])
    expect(await thumb('touch-end', 0, 500)).toEqual([[0, 0]])
  })

  it('takes a thumb out to the edge and beside the picture, and one that slides onto it', async () => {
    expect(await thumb('touch-start', -500, 0)).toEqual([[-1, 0]])
    await thumb('touch-end', -500, 0)
    // Towards the middle of the canvas the reach ends at 260, so 300 is not taken but 200 is. Once
    // taken, the thumb is followed to any distance.
    expect(await thumb('touch-start', 300, 0)).toEqual([])
    expect(await thumb('touch-move', 200, 0)).toEqual([[1, 0]])
    expect(await thumb('touch-move', 0, 300)).toEqual([[0, 1]])
    expect(await thumb('touch-end', 0, 300)).toEqual([[0, 0]])
  })

  it('leaves a thumb that has pressed a button to that', async () => {
    await thumb('touch-start', 400, 0)
    expect(await thumb('touch-move', 100, 0)).toEqual([])
  })

  it.each(['still', 'moving'])('takes a %s thumb as soon as the screen that it lay on has gone', async (way) => {
    // Needed for the still thumb, which is taken only while battle input is live; a moved one
    // depends on the pause instead.
    vi.spyOn(GameManager.Instance, 'isBattleInputLive').mockReturnValue(true)
    const menu = stage('Menu', blocker())
    await thumb('touch-start', 100, 0)
    if (way === 'moving') await thumb('touch-move', 0, 100)
    // The other thumb has pressed a button there.
    await thumb('touch-start', 400, 0, 2)
    menu.destroy()
    expect(await thumb('touch-end', 400, 0, 2)).toEqual([way === 'still' ? [1, 0] : [0, 1]])
  })

  it('goes on after the window has lost its focus, and no finger presses anything then', async () => {
    const pressed = vi.fn()
    engine.scene.at('PopupCanvas/Hud/Btn').on('click', pressed)
    await thumb('touch-start', 100, 0)
    await thumb('touch-start', 400, 0, 2)
    runner.blur()
    expect(await thumb('touch-end', 400, 0, 2)).toEqual([[1, 0]])
    expect(await thumb('touch-move', 0, 100)).toEqual([[0, 1]])
    expect(await thumb('touch-end', 0, 100)).toEqual([[0, 0]])
    expect(pressed).not.toHaveBeenCalled()
  })
})
