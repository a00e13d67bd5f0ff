import {
  engine,
  KeyCode,
  type MouseButton,
  type PadButton,
  type PadReport,
  type TouchEventType,
  type XY,
} from '@/engine'
import { toScreen } from './browser-display'
import { isShortcut } from './shortcuts'

/** The browser's names of physical keys that don't follow from ours. */
const IRREGULAR_KEYS: Record<string, KeyCode | undefined> = {
  ControlLeft: KeyCode.CTRL_LEFT,
  ControlRight: KeyCode.CTRL_RIGHT,
  Minus: KeyCode.DASH,
  Backquote: KeyCode.BACK_QUOTE,
  NumpadAdd: KeyCode.NUM_PLUS,
}
/** These would scroll the page, move its focus or open its search. */
const SUPPRESSED_KEYS = /^(Tab|Space|Arrow|Slash|Quote|Backspace|Page|Home|End)/
const CTRL_KEYS = [KeyCode.CTRL_LEFT, KeyCode.CTRL_RIGHT]
const MOUSE_BUTTONS: Record<number, MouseButton | undefined> = { 0: 'left', 2: 'right' }
const TOUCH_TYPES = {
  touchstart: 'touch-start',
  touchmove: 'touch-move',
  touchend: 'touch-end',
  touchcancel: 'touch-cancel',
} as const satisfies Record<string, TouchEventType>
const WHEEL_LINE = 40
const CONFIRM_KEYS = ['Space', 'Enter', 'NumpadEnter']
const PAD_POLL_MILLISECONDS = 50
/** As in the page's style sheet, which then asks the player to turn it. */
const UPRIGHT_PHONE = '(orientation: portrait) and (pointer: coarse)'
/** In the order of the browser's standard layout. */
const PAD_BUTTONS: readonly PadButton[] = ['a', 'b', 'x', 'y', 'l1', 'r1', 'l2', 'r2', 'select', 'start', 'l3', 'r3']
/** These have buttons too, but their axes would steer for ever. */
const OTHER_DEVICES = /wheel|pedal|rudder|throttle/i
const [PAD_UP, PAD_DOWN, PAD_LEFT, PAD_RIGHT] = [12, 13, 14, 15]

function keyCodeOf(code: string): KeyCode {
  const name = code
    .replace('Numpad', 'Num')
    .replace(/([a-z])([A-Z\d])/g, '$1_$2')
    .toUpperCase()
  return IRREGULAR_KEYS[code] ?? KeyCode[name as keyof typeof KeyCode] ?? KeyCode.NONE
}

interface Keyboard {
  getLayoutMap(): Promise<Iterable<[code: string, label: string]>>
}

/** On a French keyboard, W A S D are the places of Z Q S D. Not every browser tells. */
function readKeyLabels(): void {
  const { keyboard } = navigator as { keyboard?: Keyboard }
  const note = (layout: Iterable<[string, string]>) => {
    for (const [code, label] of layout) {
      const capital = label.toUpperCase()
      // Not for "ß", which would become two letters.
      engine.input.keyLabels.set(keyCodeOf(code), capital.length === 1 ? capital : label)
    }
    engine.input.keyLabels.delete(KeyCode.NONE)
  }
  keyboard?.getLayoutMap().then(note, (error: unknown) => console.warn(`The key labels are unknown: ${String(error)}`))
}

/**
 * Hands every event on at once: sound, clipboard and full window are allowed only inside it. While `isShared`, somebody
 * else's game hangs on this page.
 */
export function connectInput(
  canvas: HTMLCanvasElement,
  isBound: (key: KeyCode) => boolean,
  isShared: () => boolean,
): void {
  const { input } = engine
  const placeOf = (event: { clientX: number; clientY: number }) => toScreen(event.clientX, event.clientY)
  readKeyLabels()

  const onKey = (down: boolean) => (event: KeyboardEvent) => {
    if (down && isShortcut(event, isBound)) return
    // While Cmd is held, macOS tells of no other key's release.
    if (!down && event.key === 'Meta') return input.releaseAll()
    const code = keyCodeOf(event.code)
    if (code !== KeyCode.NONE) input.feedKey(code, down)
    // Asked afterwards: the press may just have bound the key, and F5 should not reload the page even then.
    if (SUPPRESSED_KEYS.test(event.code) || isBound(code)) event.preventDefault()
  }
  window.addEventListener('keydown', onKey(true))
  window.addEventListener('keyup', onKey(false))
  window.addEventListener('blur', () => input.loseFocus())
  // Nobody plays while a phone is on its way round.
  matchMedia(UPRIGHT_PHONE).addEventListener('change', ({ matches }) => matches && input.loseFocus())
  // Nothing keeps Ctrl+W from closing the page when Ctrl dashes and W walks, but the browser can ask first.
  window.addEventListener('beforeunload', (event) => {
    if (isShared() || CTRL_KEYS.some((key) => input.isKeyHeld(key) && isBound(key))) event.preventDefault()
  })

  const onButton = (down: boolean) => (event: MouseEvent) => {
    const button = MOUSE_BUTTONS[event.button]
    if (button) input.feedMouseButton(placeOf(event), button, down)
  }
  canvas.addEventListener('mousedown', onButton(true))
  window.addEventListener('mouseup', onButton(false))
  let mouseAt = { clientX: Number.NaN, clientY: Number.NaN }
  window.addEventListener('mousemove', (event) => {
    // When the page changes, browsers repeat the last move of a mouse that rests while a finger plays.
    if (event.clientX === mouseAt.clientX && event.clientY === mouseAt.clientY) return
    mouseAt = event
    input.feedMouseMove(placeOf(event))
  })
  canvas.addEventListener('contextmenu', (event) => event.preventDefault())
  const onWheel = (event: WheelEvent) => {
    event.preventDefault()
    input.feedWheel(placeOf(event), -event.deltaY * (event.deltaMode === WheelEvent.DOM_DELTA_PIXEL ? 1 : WHEEL_LINE))
  }
  canvas.addEventListener('wheel', onWheel, { passive: false })

  /** The browser's identifier of each finger; a place in this list is the engine's id. */
  const fingers: (number | null)[] = []
  const dropFingersBut = (held: readonly number[], place: XY) => {
    for (const [id, finger] of fingers.entries()) {
      if (finger === null || held.includes(finger)) continue
      fingers[id] = null
      input.feedTouch('touch-cancel', id, place)
    }
  }
  /** A system's gesture or dialog may swallow the end of a touch, and the joystick would wait for that finger. */
  const dropLostFingers = ({ touches, changedTouches }: TouchEvent) => {
    const fresh = Array.from(changedTouches, (touch) => touch.identifier)
    // Some browsers give the next finger the identifier of the lost one.
    const held = Array.from(touches, (touch) => touch.identifier).filter((finger) => !fresh.includes(finger))
    dropFingersBut(held, placeOf(changedTouches[0]))
  }
  // Online the fight goes on, and the hero would walk on with a finger that nobody has on the page.
  document.addEventListener('visibilitychange', () => document.hidden && dropFingersBut([], input.mouse))
  for (const name of Object.keys(TOUCH_TYPES) as (keyof typeof TOUCH_TYPES)[]) {
    const onTouch = (event: TouchEvent) => {
      // The browser logs an error for each try at a touch that it has taken back.
      if (event.cancelable) event.preventDefault()
      if (name === 'touchstart') dropLostFingers(event)
      for (const touch of event.changedTouches) {
        if (name === 'touchstart')
          fingers[fingers.includes(null) ? fingers.indexOf(null) : fingers.length] = touch.identifier
        const id = fingers.indexOf(touch.identifier)
        if (id < 0) continue
        if (name === 'touchend' || name === 'touchcancel') fingers[id] = null
        input.feedTouch(TOUCH_TYPES[name], id, placeOf(touch))
      }
    }
    canvas.addEventListener(name, onTouch, { passive: false })
  }
}

/**
 * For the page that is left when the game has ended: what confirms in the game does so there, too, wherever the page has
 * its focus. A press that is still held from the game does not count.
 */
export function listenForConfirm(onConfirm: () => void): void {
  const onKey = (event: KeyboardEvent) => {
    event.stopImmediatePropagation()
    if (!CONFIRM_KEYS.includes(event.code)) return
    event.preventDefault()
    if (!event.repeat) onConfirm()
  }
  window.addEventListener('keydown', onKey, { capture: true })

  let wasHeld = true
  setInterval(() => {
    const isHeld = readPads().some(({ buttons }) => buttons.a > 0)
    if (isHeld && !wasHeld) onConfirm()
    wasHeld = isHeld
  }, PAD_POLL_MILLISECONDS)
}

let arePadsAllowed = true

/** The call is missing on some pages, and throws in a frame whose policy forbids pads. */
export function readPads(): PadReport[] {
  try {
    if (arePadsAllowed)
      return navigator.getGamepads().flatMap((pad) => (pad?.connected && !isOtherDevice(pad) ? [reportOf(pad)] : []))
  } catch {
    arePadsAllowed = false
  }
  return []
}

function isOtherDevice({ id, mapping }: Gamepad): boolean {
  return mapping !== 'standard' && OTHER_DEVICES.test(id)
}

function reportOf(pad: Gamepad): PadReport {
  const value = (index: number) => pad.buttons[index]?.value || (pad.buttons[index]?.pressed ? 1 : 0)
  const stick = (first: number) => ({ x: pad.axes[first] ?? 0, y: 0 - (pad.axes[first + 1] ?? 0) })
  return {
    id: pad.index,
    connected: true,
    isStandard: pad.mapping === 'standard',
    leftStick: stick(0),
    rightStick: stick(2),
    dpad: { x: value(PAD_RIGHT) - value(PAD_LEFT), y: value(PAD_UP) - value(PAD_DOWN) },
    buttons: Object.fromEntries(PAD_BUTTONS.map((name, index) => [name, value(index)])) as Record<PadButton, number>,
  }
}
