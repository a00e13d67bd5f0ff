// What a player sets a value with. None keeps a value of its own: the screen hears the press and shows the result.

import { Component, type Node, type NodeOptions, node, Slider, use } from '@/engine'
import type { ScreenPicture } from '@/pictures'
import { inset, withParts } from './arrange'
import { Bar, bar } from './bars'
import { icon, picture, plate } from './blocks'
import { type FocusOptions, iconButton, pressable } from './buttons'
import { tappable } from './phone'
import { bigText, plainText, setText } from './text'
import { INK, SURFACE, TONE, type Tone } from './theme'

const STEP_BUTTON = 64
const SLIDER_STEP = 0.1
const PERCENT_ROOM = 120

/** A box that is ticked by `setTicked`. It emits "click". */
export function tickBox(name: string, options: NodeOptions & FocusOptions = {}): Node {
  return plate(
    name,
    INK,
    20,
    withParts({ ...options, size: [STEP_BUTTON, STEP_BUTTON] }, pressable(options)),
    plate('Floor', SURFACE.night.face, 14, { with: [inset(6)] }),
    plate('Mark', TONE.green.face, 14, { active: false, with: [inset(6)] }, icon('Tick', 'tick', 72, { x: 8, y: 8 })),
  )
}

export function setTicked(box: Node, isTicked: boolean): void {
  box.at('Mark').active = isTicked
}

/** "Last" and "Next" at the ends of a width. */
function stepButtons(width: number, [lastSign, nextSign]: [ScreenPicture, ScreenPicture]): Node[] {
  const x = (width - STEP_BUTTON) / 2
  return [
    // Not every row has a button in this column, and a step up or down must skip no row.
    iconButton('Last', lastSign, { x: -x, y: 2, side: STEP_BUTTON, anyColumn: true }),
    iconButton('Next', nextSign, { x, y: 2, side: STEP_BUTTON }),
  ]
}

/** Lets the node emit "step" with -1 or 1. */
class Steps extends Component {
  override onLoad(): void {
    this.node.at('Last').on('click', () => this.node.emit('step', -1))
    this.node.at('Next').on('click', () => this.node.emit('step', 1))
  }
}

/** A "Label" between two arrows. It emits "step" with -1 or 1. */
export function stepper(name: string, options: NodeOptions & { width: number }): Node {
  const { width } = options
  return node(
    name,
    withParts({ ...options, size: [width, STEP_BUTTON] }, use(Steps)),
    stepButtons(width, ['step_last', 'step_next']),
    plainText('Label', '', { fontSize: 32, width: width - 2 * tappable(STEP_BUTTON) - 24 }),
  )
}

/** A share from 0 to 1. Its node emits "change" with the share after a drag or a step, not when the value is set. */
export class SliderView extends Component {
  get value(): number {
    return this.node.get(Slider, 'Track').progress
  }

  set value(share: number) {
    this.node.get(Slider, 'Track').progress = share
    this.node.get(Bar, 'Track/Bar').value = this.value
    setText(this.node.at('Label'), `${Math.round(100 * this.value)}%`)
  }

  override onLoad(): void {
    this.node.at('Track').on('slide', () => this.change(this.value))
    this.node.on('step', (direction: number) => this.change(this.value + direction * SLIDER_STEP))
  }

  /** Rounded to what the label shows: ten steps down from 1 would otherwise end just above 0. */
  private change(share: number): void {
    this.value = Math.round(100 * share) / 100
    this.node.emit('change', this.value)
  }
}

/** A bar with a slime for its grip, a minus and a plus for keys and pads, and the percentage. */
export function slider(name: string, options: NodeOptions & { width: number; tone?: Tone }): Node {
  const { width, tone = TONE.green } = options
  const length = width - 2 * tappable(STEP_BUTTON) - PERCENT_ROOM - 96
  const handle = picture('Handle', 'slider_slime', { y: 4 })
  return node(
    name,
    withParts({ ...options, size: [width, STEP_BUTTON] }, use(Steps), use(SliderView)),
    node(
      'Track',
      { x: -PERCENT_ROOM / 2, size: [length, tappable(STEP_BUTTON)], with: [use(Slider, { handle })] },
      bar('Bar', { size: [length, 26], tone }),
      handle,
    ),
    bigText('Label', '', { x: length / 2 + 40, fontSize: 32, width: PERCENT_ROOM }),
    stepButtons(width, ['step_minus', 'step_plus']),
  )
}
