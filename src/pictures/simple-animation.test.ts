/*
 * Drives an animation by hand and writes the index of the frame shown after each tick as one
 * digit, so a whole run compares as a string. A loop has to move on rendered ticks and a one-shot
 * on logic ticks, and a one-shot has to report its end just once.
 */
import { expect, it, vi } from 'vitest'
import { engine, Sprite, STAND_IN_FRAME, sprite, use, WHITE_FRAME } from '@/engine'
import { bareShell } from '@/testing/bare-shell'
import { SimpleAnimation } from './simple-animation'

const FRAMES = [WHITE_FRAME, STAND_IN_FRAME]

function animate(spirteFrameList = FRAMES): SimpleAnimation {
  bareShell()
  const picture = sprite('Sprite', null, { with: [use(SimpleAnimation, { spirteFrameList, animChangeTime: 0.1 })] })
  return engine.scene.addChild(picture).get(SimpleAnimation)
}

/** The index of the frame that shows after each of that many ticks. */
function shownAfter(animation: SimpleAnimation, hook: 'update' | 'logicUpdate', ticks: number): string {
  return Array.from({ length: ticks }, () => {
    animation[hook](0.06)
    return FRAMES.findIndex((frame) => frame === animation.node.get(Sprite).frame)
  }).join('')
}

it('loops on rendered frames only', () => {
  const animation = animate()
  animation.playFromStart(true)
  expect(shownAfter(animation, 'logicUpdate', 6)).toBe('000000')
  // The clock starts full at 0.1: tick 1 makes it 0.16, tick 2 shows frame 0 and leaves 0.06, tick
  // 3 makes it 0.12, tick 4 shows frame 1.
  expect(shownAfter(animation, 'update', 8)).toBe('00011100')
})

it('plays a one-shot on logic frames and tells of its end once, with the last frame standing', () => {
  const animation = animate()
  const onEnd = vi.fn()
  animation.playFromStart(false, onEnd)
  expect(shownAfter(animation, 'update', 6)).toBe('000000')
  expect(shownAfter(animation, 'logicUpdate', 10)).toBe('0001111111')
  expect(onEnd).toHaveBeenCalledOnce()
})

it('ends a one-shot without frames, so that its owner returns to its pool', () => {
  const animation = animate([])
  const onEnd = vi.fn()
  animation.playFromStart(false, onEnd)
  // The first tick only adds time; the second finds no frame left and ends.
  shownAfter(animation, 'logicUpdate', 2)
  expect(onEnd).toHaveBeenCalledOnce()
})
