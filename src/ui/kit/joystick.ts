import { JoystickController } from '@/app/focus/joystick'
import { CANVAS_HEIGHT, CANVAS_WIDTH, type Node, node, use } from '@/engine'
import { picture } from './blocks'

/** "JoyStick", for a parent the size of the canvas: it takes the thumb anywhere on the left half. */
export function joystick(): Node {
  return node(
    'JoyStick',
    { x: -CANVAS_WIDTH / 4, size: [CANVAS_WIDTH / 2, CANVAS_HEIGHT], with: [use(JoystickController)] },
    picture('Outer', 'joystick_ring', { x: -120, y: -240, opacity: 120 }, picture('Inner', 'joystick_knob')),
  )
}
