// The figures of the crowd have several looks (art/cast/crowd-looks.mjs), of which every place mixes a few.
import { assets, type Sprite } from '@/engine'

/** By the last digit of a map's id; look 0 is the figure as it is drawn. */
const MIXES = [
  [0, 1, 2, 3, 4],
  [0, 1, 0, 2],
  [3, 2, 3, 1],
  [4, 0, 4, 3],
]

/** Goes by the enemy's id and takes no random roll, so both online peers show the same. */
export function crowdLook(mapId: number, uid: number): number {
  const mix = MIXES[mapId % 10] ?? MIXES[0]
  return mix[uid % mix.length]
}

/** A figure that has no such look stays as it is. */
export function wearLook(sprites: readonly Sprite[], look: number): void {
  for (const sprite of sprites) {
    const [plain] = sprite.frame?.id.split('~') ?? ['']
    const path = look === 0 ? plain : `${plain}~${look}`
    if (assets.has(path, 'spriteFrame')) sprite.frame = assets.frame(path)
  }
}
