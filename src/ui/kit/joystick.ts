import { JoystickController } from '@/app/focus/joystick'
import { type Node, node, use } from '@/engine'
import { picture } from './blocks'

/** "JoyStick", for a parent the size of the canvas: it takes the thumb on its ring, near it and out to the edge. */
export function joystick(): Node {
  return node(
    'JoyStick',
    { x: -600, y: -240, with: [use(JoystickController)] },
    picture('Outer', 'joystick_ring', { opacity: 120 }, picture('Inner', 'joystick_knob')),
  )
}
