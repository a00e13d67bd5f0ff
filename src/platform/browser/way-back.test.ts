/*
 * Plays the way back against a fake window and history: once in a run, where the player stays and
 * is asked, and once outside, where the page is left.
 */
import { expect, it, onTestFinished, vi } from 'vitest'
import { guardWayBack } from './way-back'

/** Two entries: the page's and, after a push, its own. */
class FakeHistory {
  state: unknown = null
  readonly moves: string[] = []
  pushState(state: unknown): void {
    this.state = state
  }
  forward(): void {
    this.moves.push('stays')
  }
  back(): void {
    this.moves.push('leaves')
  }
}

it.each([
  { isInRun: true, moves: ['stays'], questions: 1, isThumbStopped: true },
  { isInRun: false, moves: ['leaves'], questions: 0, isThumbStopped: false },
])('in a run ($isInRun) a way back leads to the menu, and elsewhere off the page', (expected) => {
  const [window, history] = [new EventTarget(), new FakeHistory()]
  for (const [name, value] of Object.entries({ window, history })) vi.stubGlobal(name, value)
  onTestFinished(() => void vi.unstubAllGlobals())
  const ask = vi.fn()
  const beginRun = guardWayBack(() => expected.isInRun, ask)
  beginRun()

  // The browser has already gone back to the page's first entry when it sends popstate, so the
  // state is changed by hand beforehand.
  history.state = null
  window.dispatchEvent(new Event('popstate'))
  expect([history.moves, ask.mock.calls.length]).toEqual([expected.moves, expected.questions])

  // Button 3 is the thumb's way back, stopped only during a run.
  const thumb = Object.assign(new Event('mouseup', { cancelable: true }), { button: 3 })
  window.dispatchEvent(thumb)
  expect(thumb.defaultPrevented).toBe(expected.isThumbStopped)
})
