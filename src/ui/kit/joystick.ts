import { JoystickController } from '@/app/focus/joystick'
import { type Node, node, use } from '@/engine'
import { picture } from './blocks'

/** The direction counts from the ring's middle, so a thumb that lands far from it would steer the wrong way. */
const TOUCH_SIDE = 520

/** "JoyStick", for a parent the size of the canvas: it takes the thumb on and near its ring. */
export function joystick(): Node {
  return node(
    'JoyStick',
    { x: -600, y: -240, size: [TOUCH_SIDE, TOUCH_SIDE], with: [use(JoystickController)] },
    picture('Outer', 'joystick_ring', { opacity: 120 }, picture('Inner', 'joystick_knob')),
  )
}
