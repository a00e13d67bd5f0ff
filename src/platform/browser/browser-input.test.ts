/*
 * Drives the input code with bare event targets in place of window, document and canvas. connect()
 * puts them into the globals before it calls connectInput, which attaches its listeners to
 * whatever stands there at that moment. The tests then dispatch events or offer pads, and check
 * what the engine, the callback or the event itself has received.
 */
import { expect, it, onTestFinished, vi } from 'vitest'
import { engine } from '@/engine'
import { connectInput, listenForConfirm, readPads } from './browser-input'

/** Returns the page's window and its canvas. */
function connect({ isShared = false } = {}) {
  // As hidden is true from the start, a single visibilitychange counts as leaving the page. The
  // empty navigator has no keyboard, so no key labels are read.
  const page = {
    window: new EventTarget(),
    document: Object.assign(new EventTarget(), { hidden: true }),
    navigator: {},
    innerWidth: 1920,
    innerHeight: 1080,
    matchMedia: () => new EventTarget(),
  }
  for (const [name, value] of Object.entries(page)) vi.stubGlobal(name, value)
  onTestFinished(() => void vi.unstubAllGlobals())
  const canvas = new EventTarget()
  connectInput(
    canvas as HTMLCanvasElement,
    () => false,
    () => isShared,
  )
  return { ...page, canvas }
}

it.each([true, false])('asks before the page closes when somebody else plays on it: %s', (isShared) => {
  // Unless it is cancelable, preventDefault has no effect on an event. No key is bound here, so
  // isShared alone decides.
  const leave = new Event('beforeunload', { cancelable: true })
  connect({ isShared }).window.dispatchEvent(leave)
  expect(leave.defaultPrevented).toBe(isShared)
})

it('gives up a finger whose end the system has swallowed, as soon as another comes down or the page is hidden', () => {
  const fed = vi.spyOn(engine.input, 'feedTouch')
  const { canvas, document } = connect()
  const press = (identifier: number, ...others: number[]) => {
    // A new finger stands in both lists, the others only in touches. A known finger that is absent
    // there counts as lost.
    const [touch, ...rest] = [identifier, ...others].map((finger) => ({ identifier: finger, clientX: 0, clientY: 0 }))
    canvas.dispatchEvent(Object.assign(new Event('touchstart'), { touches: [touch, ...rest], changedTouches: [touch] }))
  }
  press(5)
  press(6, 5)
  // Finger 5 is missing without a touchend: its id 0 is cancelled and goes to 7, while 6 keeps id
  // 1.
  press(7, 6)
  // The same identifier comes down anew, so the old 7 is cancelled before id 0 starts again.
  press(7, 6)
  document.dispatchEvent(new Event('visibilitychange'))
  expect(fed.mock.calls.map(([type, id]) => `${type} ${id}`)).toEqual([
    'touch-start 0',
    'touch-start 1',
    'touch-cancel 0',
    'touch-start 0',
    'touch-cancel 0',
    'touch-start 0',
    'touch-cancel 0',
    'touch-cancel 1',
  ])
})

it.each([
  { id: 'Wireless Controller', mapping: 'standard', counts: true },
  { id: 'USB Joystick', mapping: '', counts: true },
  { id: 'Racing Wheel', mapping: '', counts: false },
  { id: 'Rudder Pedals', mapping: '', counts: false },
])('of the devices that the browser takes for pads, "$id" counts: $counts', ({ id, mapping, counts }) => {
  // Second in the list but with index 2: the report takes its id from the index.
  const device = { id, mapping, index: 2, connected: true, axes: [], buttons: [{ value: 1 }] }
  vi.stubGlobal('navigator', { getGamepads: () => [null, device] })
  onTestFinished(() => void vi.unstubAllGlobals())
  expect(readPads().map((pad) => [pad.id, pad.buttons.a])).toEqual(counts ? [[2, 1]] : [])
})

it('starts the game again by key and pad, but not by what is still held from the game', () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const startAgain = vi.fn()
  const { window } = connect()
  // Down before listening begins, like a button still held from the game.
  const button = { value: 1 }
  const pad = { id: 'Pad', mapping: 'standard', index: 0, connected: true, axes: [], buttons: [button] }
  vi.stubGlobal('navigator', { getGamepads: () => [pad] })
  listenForConfirm(startAgain)
  const startsAfter = (act: () => void) => {
    startAgain.mockClear()
    act()
    // Long enough for four polls, so a held button that counted more than once would show.
    vi.advanceTimersByTime(200)
    return startAgain.mock.calls.length
  }
  const press = (code: string, repeat = false) =>
    window.dispatchEvent(Object.assign(new Event('keydown'), { code, repeat }))
  expect([
    startsAfter(() => {}),
    startsAfter(() => (button.value = 0)),
    startsAfter(() => (button.value = 1)),
    startsAfter(() => press('Enter', true)),
    startsAfter(() => press('KeyA')),
    startsAfter(() => press('Space')),
    startsAfter(() => press('Enter')),
  ]).toEqual([0, 0, 1, 0, 0, 1, 1])
})
