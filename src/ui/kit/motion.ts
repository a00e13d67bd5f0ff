// How things come and go. All but the fades move a node's pose, so its place, its layout and what can be clicked stay put.

import { type Node, Opacity, type Pose, type Tween, type TweenHandle, tween, tweens } from '@/engine'
import { AudioManager } from '@/managers'
import { playSquash, SQUASH } from '@/ui/widgets/squash'

const SIDES = { up: [0, 1], down: [0, -1], left: [-1, 0], right: [1, 0] }
export type Side = keyof typeof SIDES

const OUTSIDE = 1000
const OVERSHOOT = 20
export const SLIDE_SECONDS = 0.3
const CARD_STAGGER = 0.05

/** Ends the motion that the node is in and begins a new one from `start`. */
function motion(node: Node, start: Partial<Pose> = {}): Tween<Pose> {
  const pose = node.ensurePose()
  tweens.stopAll(pose)
  pose.clear()
  return tween(Object.assign(pose, start))
}

function towards(side: Side, distance: number): { x: number; y: number } {
  return { x: SIDES[side][0] * distance, y: SIDES[side][1] * distance }
}

export function slideIn(node: Node, from: Side, delay = 0): TweenHandle {
  return motion(node, towards(from, OUTSIDE))
    .delay(delay)
    .to(0.2, towards(from, -OVERSHOOT), 'sineOut')
    .to(0.1, { x: 0, y: 0 }, 'sineInOut')
    .start()
}

/** The node stays out of sight until it slides in again. */
export function slideOut(node: Node, to: Side, done?: () => void): TweenHandle {
  return motion(node)
    .to(0.1, towards(to, -OVERSHOOT), 'sineOut')
    .to(0.2, towards(to, OUTSIDE), 'sineInOut')
    .call(() => done?.())
    .start()
}

/** A card unfolds; the cards of a row follow each other by their `index`. */
export function unfold(node: Node, index = 0, delay = 0): TweenHandle {
  return motion(node, { scaleY: 0, opacity: 0 })
    .delay(delay + index * CARD_STAGGER)
    .set({ opacity: 1 })
    .to(0.08, { scaleY: 1.1 })
    .to(0.08, { scaleY: 0.9 })
    .to(0.08, { scaleY: 1 })
    .start()
}

export function popIn(node: Node, delay = 0): TweenHandle {
  return motion(node, { scaleX: 0, scaleY: 0 }).delay(delay).to(0.25, { scaleX: 1, scaleY: 1 }, 'backOut').start()
}

/** Shows a stamp and lets it fall. */
export function stampDown(node: Node): TweenHandle {
  node.active = true
  return motion(node, { scaleX: 2, scaleY: 2 })
    .to(0.1, { scaleX: 0.98, scaleY: 0.98 }, 'sineIn')
    .to(0.1, { scaleX: 1, scaleY: 1 }, 'sineOut')
    .start()
}

/** Shakes its head, with the sound of a lock. */
export function refuse(node: Node): TweenHandle {
  AudioManager.Instance.playSound('ui_lock_sway')
  const shake = motion(node)
  for (const x of [-15, 10, -5, 2.5, 0]) shake.to(0.08, { x })
  return shake.start()
}

export function squash(node: Node): TweenHandle {
  return playSquash(motion(node), SQUASH.strong).start()
}

/** Endless; at most one thing on a screen should. */
export function breathe(node: Node): TweenHandle {
  return motion(node)
    .to(0.9, { scaleX: 1.03, scaleY: 1.03 }, 'sineInOut')
    .to(0.9, { scaleX: 1, scaleY: 1 }, 'sineInOut')
    .repeatForever()
    .start()
}

export function bob(node: Node, reach = 10, seconds = 0.5): TweenHandle {
  return motion(node)
    .to(seconds, { y: reach }, 'sineInOut')
    .to(seconds, { y: -reach }, 'sineInOut')
    .repeatForever()
    .start()
}

/** Endless; a negative time turns clockwise. */
export function spin(node: Node, secondsPerTurn: number): TweenHandle {
  return motion(node)
    .by(Math.abs(secondsPerTurn), { angle: 360 * Math.sign(secondsPerTurn) })
    .repeatForever()
    .start()
}

/** To an opacity from 0 to 255, in place of the fade that is running. */
export function fadeTo(node: Node, opacity: number, seconds = 0.2, delay = 0): TweenHandle {
  const fader = node.ensure(Opacity)
  tweens.stopAll(fader)
  const fade = delay > 0 ? tween(fader).delay(delay) : tween(fader)
  return fade.to(seconds, { opacity }).start()
}

export function fadeIn(node: Node, seconds = 0.2, delay = 0): TweenHandle {
  node.ensure(Opacity).opacity = 0
  return fadeTo(node, 255, seconds, delay)
}
