/*
 * Checks when the display really asks the browser for the full window, against a fake page that
 * refuses outside a press. A request made too early has to wait for the next press that the
 * browser counts, be made once, and be dropped if it is declined meanwhile. The input of the
 * engine is the real one, shared by the tests, while the page and its window are new for each.
 */
import { expect, it, onTestFinished, vi } from 'vitest'
import { engine, restingPad } from '@/engine'
import { BrowserDisplay } from './browser-display'

/** A page whose browser allows the full window just after a press, as all do. */
function openPage() {
  const userActivation = { isActive: false, hasBeenActive: false }
  const page = Object.assign(new EventTarget(), { fullscreenElement: null as unknown })
  const change = (element: unknown) => async () => {
    // Thrown inside an async function, so the caller gets a rejected promise, as from a browser.
    // Leaving passes null and needs no press.
    if (element && !userActivation.isActive) throw new TypeError('Permissions check failed')
    page.fullscreenElement = element
    page.dispatchEvent(new Event('fullscreenchange'))
  }
  const documentElement = { requestFullscreen: vi.fn(change({})) }
  const window = new EventTarget()
  const globals = {
    document: Object.assign(page, { documentElement, exitFullscreen: change(null) }),
    navigator: { userActivation },
    matchMedia: () => ({ matches: false }),
    OffscreenCanvas: class {
      getContext = () => null
    },
    addEventListener: window.addEventListener.bind(window),
    removeEventListener: window.removeEventListener.bind(window),
  }
  // The globals have to stand before the display is made, since its fields call OffscreenCanvas
  // and matchMedia at once.
  for (const [name, value] of Object.entries(globals)) vi.stubGlobal(name, value)
  onTestFinished(() => void vi.unstubAllGlobals())

  const display = new BrowserDisplay(new EventTarget() as HTMLCanvasElement)
  const told: boolean[] = []
  display.onFullWindow((on) => told.push(on))
  /** Escape is a press that allows nothing. */
  const press = (act: () => void, allows = true) => {
    // The permission holds only while the act runs, which is enough because the handlers ask for
    // the full window before they return.
    userActivation.isActive = allows
    userActivation.hasBeenActive ||= allows
    act()
    userActivation.isActive = false
  }
  return { display, told, press, window, request: documentElement.requestFullscreen }
}

const send = (window: EventTarget, type: string) => () => window.dispatchEvent(new Event(type))
const pressPad = () => {
  const pad = restingPad(0)
  engine.input.emit('pad', { ...pad, buttons: { ...pad.buttons, a: 1 } })
}

it.each(['pointerup', 'keydown', 'pad'])(
  'the full window that was asked for at start-up comes with the next %s, also after a press during the load',
  (event) => {
    const { display, told, press, window, request } = openPage()
    // This press is over before the wish is made: it leaves hasBeenActive true but isActive false,
    // so the display has to wait all the same.
    press(send(window, 'pointerup'))
    display.setFullWindow(true)
    press(send(window, 'keydown'), false)
    // A report with no button down is no press.
    engine.input.emit('pad', restingPad(0))
    expect(request).not.toHaveBeenCalled()
    const act = event === 'pad' ? pressPad : send(window, event)
    press(act)
    // The first press ended the waiting, so this one must add neither a request nor an event.
    press(act)
    expect(told).toEqual([true])
    expect(request.mock.calls).toEqual([[{ keyboardLock: 'browser' }]])
  },
)

it('a full window that has not come yet can be declined', () => {
  const { display, told, press, window } = openPage()
  display.setFullWindow(true)
  display.setFullWindow(false)
  press(send(window, 'keydown'))
  // The page was never full, so the display sends the change event itself, and the one answer is
  // false.
  expect(told).toEqual([false])
})
