import type { LayerChooseType } from '@/data/vocab'
import { type Node, type NodeOptions, sprite } from '@/engine'

/** The tile that stands for a kind of day, on the route map and in its preview. */
export function dayIcon(name: string, kind: LayerChooseType, side: number, options: NodeOptions = {}): Node {
  const picturePath = `module/battle_choose/texture/battle_choose_icon_${kind}/spriteFrame`
  return sprite(name, picturePath, { ...options, size: [side, side] })
}
