import { JoystickController } from '@/app/focus/joystick'
import { CANVAS_HEIGHT, CANVAS_WIDTH, type Node, node, use } from '@/engine'
import { picture } from './blocks'

/** On a long phone the thumb rests on the border beside the canvas. */
const BORDER_REACH = 600
const WIDTH = CANVAS_WIDTH / 2 + BORDER_REACH

/** "JoyStick", for a parent the size of the canvas: it takes the thumb anywhere on the left half. */
export function joystick(): Node {
  return node(
    'JoyStick',
    { size: [WIDTH, CANVAS_HEIGHT], anchor: [1, 0.5], with: [use(JoystickController)] },
    picture('Outer', 'joystick_ring', { x: -600, y: -240, opacity: 120 }, picture('Inner', 'joystick_knob')),
  )
}
