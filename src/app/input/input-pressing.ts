import type { Vec2 } from '@/engine'

/** What a player holds down. The steering reads the pointer target first, then the move vector, then the keys. */
export class InputPressing {
  isPressingLeft = false
  isPressingRight = false
  isPressingUp = false
  isPressingDown = false
  /** The move stick or the touch joystick. */
  isPressingMove: Vec2 | null = null
  /** The battle-world point to which the mouse walks the character. */
  isPressingMouse: Vec2 | null = null
  /** The aim stick. */
  isPressingAim: Vec2 | null = null
}
