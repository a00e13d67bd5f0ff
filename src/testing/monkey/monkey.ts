/*
 * Turns dice rolls into input on keyboard, mouse, wheel, touch and gamepads, a few random moves at
 * a time. Each call of `act` renews the mood when it is due, carries out the releases that have
 * fallen due, and only then rolls for mishaps and new moves. A press leaves its release in
 * `pending` under a frame number, so `act` has to be called once a frame, and `stop` has to follow
 * the last call or keys and fingers stay down. Randomness comes from the given `Dice` alone.
 */
import { CANVAS_HEIGHT, CANVAS_WIDTH, KeyCode, type Node, type PadButton, type XY } from '@/engine'
import { GameManager } from '@/managers'
import { type PadState, type Runner, screenMiddleOf } from '@/platform/headless/runner'
import { isInSight, screenNodes, widgetsOf } from '../hands'
import type { Dice } from './dice'

const K = KeyCode
/** Without the keys that cheat in a test build, which players don't have. */
const ALL_KEYS = Object.values(K).filter(
  (key): key is KeyCode => typeof key === 'number' && ![K.NONE, K.BACK_QUOTE, K.KEY_B].includes(key),
)
const WALKING_KEYS = [K.KEY_W, K.KEY_A, K.KEY_S, K.KEY_D, K.ARROW_UP, K.ARROW_LEFT, K.ARROW_DOWN, K.ARROW_RIGHT]
const MENU_KEYS = [K.ENTER, K.SPACE, K.ESCAPE, K.TAB, K.KEY_Q, K.KEY_E, K.KEY_R, K.KEY_P, K.KEY_Z, K.KEY_C]
/**
 * A repeated entry raises the odds: 'a' comes up in 3 of 13 picks.
 */
const PAD_BUTTONS: PadButton[] = ['a', 'a', 'a', 'b', 'x', 'y', 'l1', 'r1', 'l2', 'r2', 'l3', 'select', 'start']
/** Old triggers never come back to 0. */
const WORN_PAD: PadState = { l2: 0.02, r2: 0.05 }
/** These stay plugged in, and must not keep anybody from playing. */
const PEDALS_ID = 2
const PAD_AXES = ['leftStick', 'rightStick', 'dpad'] as const
/**
 * Matches whole node names: "Back" and "CloseBtn" count, "BackGround" does not.
 */
const WAYS_OUT = /^(Back|Close|Exit)(Btn)?$/
/**
 * The emoji takes two UTF-16 units, so code that cuts a text by its length can split it.
 */
const TEXTS = ['', ' ', 'a', '0', '123456', '-1e9', '<color=#f00>', '</b>[(\\', '{0}%s', '猫🐈', 'W'.repeat(80)]
/** The chance of a move in a frame: from a bored child to a cat on the keyboard. */
const TEMPOS = [0.03, 0.08, 0.2, 0.55]
const FRAMES_OF_A_MOOD = 180

export type Controls = Pick<Runner, 'key' | 'pointer' | 'wheel' | 'touch' | 'pad' | 'blur' | 'hide'> & {
  /** Null unless a text field is open, which then takes all keys. */
  field(): { onChange(text: string): void; onEnd(): void } | null
}

/** Presses whatever there is, on all devices at once. It favours the widgets that show, or it would get nowhere. */
export class Monkey {
  /**
   * The state last sent for pads 0 and 1. A missing entry means unplugged, which a pending release
   * checks. The pedals are not kept here, so `stop` leaves them plugged in.
   */
  private readonly pads = new Map<number, PadState>()
  private readonly fingers = new Set<number>()
  private pending: { frame: number; act: () => void }[] = []
  private frame = 0
  private tempo = 0
  /** Otherwise it spares the ways out, and so gets deeper into a screen. */
  private isRestless = false
  private favourite = () => {}

  /** Each with its weight. */
  private readonly moves: [number, () => void][] = [
    [30, () => this.pressKey()],
    [35, () => (GameManager.Instance.isMobie() ? this.tap() : this.click())],
    [5, () => (GameManager.Instance.isMobie() ? this.click() : this.tap())],
    [25, () => this.workPad()],
    [2, () => this.stepOnPedals()],
    [4, () => this.controls.pointer('move', this.place())],
    [3, () => this.controls.wheel(this.place(), this.dice.between(-600, 600))],
  ]
  private readonly mishaps = [() => this.hideTab(), () => this.controls.blur(), () => this.unplugPad()]

  constructor(
    private readonly controls: Controls,
    private readonly dice: Dice,
  ) {}

  /** Once a frame. */
  act(): void {
    // The old count is compared, so the very first call sets a mood; until then the tempo is 0 and
    // the favourite does nothing.
    if (this.frame++ % FRAMES_OF_A_MOOD === 0) {
      this.tempo = this.dice.pick(TEMPOS)
      this.isRestless = this.dice.chance(0.35)
      this.favourite = this.dice.weighted(this.moves)
    }
    // The due acts leave the list before they run, so whatever they add to it is kept. Those due
    // together run in the order in which they were added.
    const due = this.pending.filter(({ frame }) => frame <= this.frame)
    this.pending = this.pending.filter(({ frame }) => frame > this.frame)
    for (const { act } of due) act()
    if (this.dice.chance(0.004)) this.dice.pick(this.mishaps)()
    // One frame can hold several moves, as each success rolls again. A tempo of 0.55 gives 0.55 /
    // 0.45, about 1.2 moves a frame; 0.03 gives one in some 32 frames.
    while (this.dice.chance(this.tempo)) (this.dice.chance(0.6) ? this.favourite : this.dice.weighted(this.moves))()
  }

  /** Lets go of everything. */
  stop(): void {
    // Runs the acts without waiting for their frames. The order of adding keeps each gesture's
    // move ahead of its release.
    for (let next = this.pending.shift(); next; next = this.pending.shift()) next.act()
    for (const id of this.pads.keys()) this.controls.pad(null, id)
    this.pads.clear()
  }

  private later(frames: number, act: () => void): void {
    this.pending.push({ frame: this.frame + frames, act })
  }

  private holdFrames(): number {
    // Mostly 1 to 8 frames, otherwise 1 to 90, which is up to a second and a half.
    return this.dice.between(1, this.dice.chance(0.85) ? 8 : 90)
  }

  /** Mostly of the newest screen that has any, and now and then of one below it. */
  private widgets(): Node[] {
    // The first screen with widgets is taken in 85 of 100 cases, the second in 15% of 85%, about
    // 13. If the dice refuse them all, the list is empty and `place` falls back on any point.
    for (const screen of screenNodes()) {
      const widgets = widgetsOf(screen)
      if (widgets.length > 0 && this.dice.chance(0.85)) return widgets
    }
    return []
  }

  private place(): XY {
    const targets = this.widgets().filter((node) => isInSight(node) && (this.isRestless || !WAYS_OUT.test(node.name)))
    if (targets.length > 0 && this.dice.chance(0.8)) return screenMiddleOf(this.dice.pick(targets))
    // The 20 units beyond each edge bring in presses on the border and off the canvas.
    return { x: this.dice.between(-20, CANVAS_WIDTH + 20), y: this.dice.between(-20, CANVAS_HEIGHT + 20) }
  }

  private pressKey(): void {
    const field = this.controls.field()
    if (field) return this.dice.chance(0.7) ? field.onChange(this.dice.pick(TEXTS)) : field.onEnd()
    // A group is picked first and a key from it second, so walking and menu keys get two fifths
    // each, however long the list of all keys is.
    const key = this.dice.pick(this.dice.pick([WALKING_KEYS, WALKING_KEYS, MENU_KEYS, MENU_KEYS, ALL_KEYS]))
    // Escape counts as a way out, too, except while a battle takes input.
    if (key === K.ESCAPE && !this.isRestless && !GameManager.Instance.isBattleInputLive()) return
    this.controls.key(key, true)
    this.later(this.holdFrames(), () => this.controls.key(key, false))
  }

  private click(): void {
    const button = this.dice.chance(0.9) ? 'left' : 'right'
    this.gesture((phase, place) => {
      if (phase === 'down') this.controls.pointer('move', place)
      this.controls.pointer(phase, place, button)
    })
  }

  private tap(): void {
    // The lowest free of three ids. While all three are down, the tap is dropped.
    const id = [0, 1, 2].find((finger) => !this.fingers.has(finger))
    if (id === undefined) return
    // Rolled once for the gesture, so both releases of a double press end alike.
    const end = this.dice.chance(0.95) ? 'touch-end' : 'touch-cancel'
    this.gesture((phase, place) => {
      if (phase === 'up') this.fingers.delete(id)
      else this.fingers.add(id)
      this.controls.touch(({ down: 'touch-start', move: 'touch-move', up: end } as const)[phase], place, id)
    })
  }

  /** A press, a double press or a drag. */
  private gesture(send: (phase: 'down' | 'move' | 'up', place: XY) => void): void {
    const from = this.place()
    const to = this.dice.chance(0.85) ? from : this.place()
    const frames = this.holdFrames()
    this.controls.field()?.onEnd()
    send('down', from)
    // With a hold of 1 frame the move is due at 0.5 and the release at 1. Both run in the next
    // frame, the move first because it was added first.
    if (to !== from) this.later(frames / 2, () => send('move', to))
    this.later(frames, () => send('up', to))
    if (this.dice.chance(0.7)) return
    this.later(frames + 2, () => send('down', to))
    this.later(frames + 4, () => send('up', to))
  }

  private workPad(): void {
    const id = this.dice.chance(0.75) ? 0 : 1
    const set = (change: PadState) => {
      // Later spreads win: the worn triggers are only a default, and what is already held stays
      // held while one control changes.
      const state = { ...WORN_PAD, ...this.pads.get(id), ...change }
      this.pads.set(id, state)
      this.controls.pad(state, id)
    }
    const isButton = this.dice.chance(0.5)
    const control = isButton ? this.dice.pick(PAD_BUTTONS) : this.dice.pick(PAD_AXES)
    if (control === 'b' && !this.isRestless) return
    // Whole numbers only, so an axis is at rest or fully pushed: nine positions, the middle among
    // them.
    set({ [control]: isButton ? 1 : { x: this.dice.between(-1, 1), y: this.dice.between(-1, 1) } })
    // Without the check, a release after `unplugPad` would plug the pad in again.
    this.later(this.holdFrames(), () => this.pads.has(id) && set({ [control]: isButton ? 0 : { x: 0, y: 0 } }))
  }

  private stepOnPedals(): void {
    const leftStick = { x: this.dice.between(-1, 1), y: -1 }
    this.controls.pad({ isStandard: false, leftStick }, PEDALS_ID)
  }

  private unplugPad(): void {
    const id = this.dice.between(0, 1)
    this.pads.delete(id)
    this.controls.pad(null, id)
  }

  private hideTab(): void {
    this.controls.field()?.onEnd()
    this.controls.hide(true)
    this.later(this.holdFrames(), () => this.controls.hide(false))
  }
}
