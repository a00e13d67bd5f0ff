import type { SpriteFrame } from '../assets/sprite-frame'
import { Sprite } from '../draw/sprite'
import { input } from '../input/input'
import { MOUSE_EVENTS, type PointerEvent, TOUCH_EVENTS } from '../input/pointer-event'
import { isUnderPointer } from '../input/pointer-route'
import { clamp } from '../math/numbers'
import { Vec2 } from '../math/vec2'
import { Component } from '../node/component'
import type { Node } from '../node/node'
import { tween, tweens } from '../tween/tween'

export type ButtonState = 'normal' | 'hover' | 'pressed' | 'disabled'
/** A state that is left out looks as 'normal' does. */
type ButtonLooks<T> = Partial<Record<ButtonState, T>>

const SCALE_SECONDS = 0.08
/** Less than a list needs to scroll. */
const SLIDER_THRESHOLD = 16

/**
 * Emits "click" on its node, with the button, and "button-state" with the new and the former state. It listens only to
 * node events, so emitting "touch-start" and then "touch-end" presses it like a finger.
 */
export class Button extends Component {
  static override prefabFields = ['target', 'colors', 'scales', 'frames', 'interactable']

  /** The node whose look changes; the button's own when null. */
  target: Node | null = null
  colors: ButtonLooks<string> | null = null
  /** Written to the target's pose, so they neither change what is hit nor fight the tweens of the node. */
  scales: ButtonLooks<number> | null = null
  frames: ButtonLooks<SpriteFrame> | null = null
  private usable = true
  private pressed = false
  private hovered = false
  private shown: ButtonState = 'normal'

  get interactable(): boolean {
    return this.usable
  }

  set interactable(on: boolean) {
    this.usable = on
    this.pressed &&= on
    this.refresh()
  }

  get state(): ButtonState {
    if (!this.usable) return 'disabled'
    return this.pressed ? 'pressed' : this.hovered ? 'hover' : 'normal'
  }

  override onEnable(): void {
    this.node.on('touch-start', this.onPress, this)
    this.node.on('touch-end', this.onRelease, this)
    this.node.on('touch-cancel', this.onCancel, this)
    this.node.on('mouse-enter', this.onHover, this)
    this.node.on('mouse-move', this.onMove, this)
    this.node.on('mouse-leave', this.onLeave, this)
    this.refresh()
  }

  override onDisable(): void {
    this.node.offOwner(this)
    this.resetTransition()
  }

  resetTransition(): void {
    this.pressed = this.hovered = false
    this.refresh()
  }

  private onPress(): void {
    this.pressed = this.usable
    this.refresh()
  }

  private onRelease(): void {
    const clicked = this.pressed
    this.onCancel()
    if (clicked) this.node.emit('click', this)
  }

  private onCancel(): void {
    this.pressed = false
    this.refresh()
  }

  private onHover(): void {
    this.hovered = true
    this.refresh()
  }

  /** A move also bubbles up from a child that sticks out, and no "mouse-leave" would ever follow that one. */
  private onMove(event: PointerEvent): void {
    if (!event.fromDevice || isUnderPointer(this.node, event)) this.onHover()
  }

  private onLeave(): void {
    this.hovered = false
    this.refresh()
  }

  private refresh(): void {
    const { state, shown, colors, scales, frames } = this
    if (state === shown || !this.loaded || !this.valid) return
    this.shown = state
    const target = this.target ?? this.node
    const sprite = target.getComponent(Sprite)
    if (sprite && colors) sprite.tint = colors[state] ?? colors.normal ?? '#ffffff'
    if (sprite && frames) sprite.frame = frames[state] ?? frames.normal ?? sprite.frame
    if (scales) {
      const scale = scales[state] ?? scales.normal ?? 1
      tweens.stopAll(target.ensurePose())
      tween(target.ensurePose()).to(SCALE_SECONDS, { scaleX: scale, scaleY: scale }, 'quadOut').start()
    }
    this.node.emit('button-state', state, shown)
  }
}

/** A button that shows or hides a mark with each click and then emits "toggle" with the new value. */
export class Toggle extends Button {
  static override prefabFields = ['mark', 'checked']

  mark: Node | null = null
  private ticked = false

  get checked(): boolean {
    return this.ticked
  }

  set checked(on: boolean) {
    this.ticked = on
    if (this.mark) this.mark.active = on
  }

  override onEnable(): void {
    super.onEnable()
    this.checked = this.ticked
    this.node.on('click', this.flip, this)
  }

  private flip(): void {
    this.checked = !this.ticked
    this.node.emit('toggle', this.ticked)
  }
}

/**
 * A value chosen along the width of the node's box. Dragging emits "slide", with the slider; setting emits nothing.
 * A finger may only be on its way to scroll, so it holds the slider once it has moved mostly sideways.
 */
export class Slider extends Component {
  static override prefabFields = ['handle', 'progress']

  /** A child that is kept at the value. */
  handle: Node | null = null
  private value = 0
  private isHeld = false
  /** How far a finger has moved that holds nothing yet; null when it never will. */
  private pulled: Vec2 | null = null

  /** 0 to 1. */
  get progress(): number {
    return this.value
  }

  set progress(progress: number) {
    const { box } = this.node
    this.value = clamp(progress, 0, 1)
    if (this.handle) this.handle.x = box.left + box.width * this.value
  }

  override onEnable(): void {
    this.progress = this.value
    this.node.on('touch-start', this.onPress, this)
    this.node.on('touch-move', this.onMove, this)
  }

  override onDisable(): void {
    this.node.offOwner(this)
  }

  private onPress(event: PointerEvent): void {
    this.isHeld = !input.isFinger
    this.pulled = input.isFinger ? new Vec2() : null
    if (this.isHeld) this.follow(event)
  }

  private onMove(event: PointerEvent): void {
    if (this.pulled && this.pulled.add({ x: event.deltaX, y: event.deltaY }).length() > SLIDER_THRESHOLD) {
      this.isHeld = Math.abs(this.pulled.x) > Math.abs(this.pulled.y)
      this.pulled = null
    }
    if (this.isHeld) this.follow(event)
  }

  private follow(event: PointerEvent): void {
    if (!event.pressed) return
    const { box } = this.node
    this.progress = (event.localIn(this.node).x - box.left) / box.width
    event.stop()
    this.node.emit('slide', this)
  }
}

/** While enabled, takes all pointer input inside its box from everything below, across canvases; keys pass. */
export class Blocker extends Component {
  override onEnable(): void {
    for (const type of [...TOUCH_EVENTS, ...MOUSE_EVENTS]) this.node.on(type, swallow, this)
  }

  override onDisable(): void {
    this.node.offOwner(this)
  }
}

/** Listening is all it takes: the topmost listener ends an event's way down. */
function swallow(): void {}
