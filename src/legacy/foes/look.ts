import { type Node, Sprite } from '@/engine'
import { shotNode, shotOf } from '@/pictures'
import { SimpleAnimation } from '@/pictures/simple-animation'

/** A live picture, as the older factory shows it. */
export interface Look {
  picture: string
  /** Its own, unless given. */
  width?: number
  tint?: string
  /** How long one pass of its film takes. */
  seconds?: number
}

export function lookNode(name: string, { picture, width, tint, seconds }: Look): Node {
  const made = shotNode(name, picture)
  const shot = shotOf(picture)
  if (width) made.box.setSize(width, (shot.height * width) / shot.width)
  if (tint) made.get(Sprite).tint = tint
  if (seconds) made.get(SimpleAnimation).animChangeTime = seconds / shot.frameCount
  return made
}
