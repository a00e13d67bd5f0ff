// A small phone (844 × 390) shows the canvas at 36 %, so letters and buttons have least sizes there.
import { Component, type NodePart, use } from '@/engine'
import { GameManager } from '@/managers'

/** In canvas units: letters of 10 px and a target of 32 px. */
const PHONE_LEAST = { text: 28, tap: 90 }

/** The first value on a phone, the second elsewhere. */
export const onPhone = <T>(phone: T, otherwise: T): T => (GameManager.Instance.isMobie() ? phone : otherwise)

/** The font size, raised on a phone. The kit's text builders do this themselves. */
export const readable = (fontSize: number): number => onPhone(Math.max(fontSize, PHONE_LEAST.text), fontSize)

/** The side of a button or the height of a row, raised on a phone. */
export const tappable = (side: number): number => onPhone(Math.max(side, PHONE_LEAST.tap), side)

/** A component, so that clones get the room too. */
class FingerRoom extends Component {
  override onLoad(): void {
    this.node.box.leastHitSide = tappable(0)
  }
}

/** On a phone a small widget also takes the taps just beside it. Keep its neighbours `tappable` apart. */
export const fingerRoom = (): NodePart => use(FingerRoom)
