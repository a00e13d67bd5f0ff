import { Mask, type Node, type NodeOptions, node, sprite, use } from '@/engine'
import { CommonAnimStar } from '@/ui/widgets/common-anim-star'
import { CommonAnimSweep } from '@/ui/widgets/common-anim-sweep'
import { CommonIconNode } from '@/ui/widgets/common-icon-node'
import { inset, type Sized, withParts } from './arrange'
import { icon, plate } from './blocks'

/** A "CommonAnimStar": sparkles that come and go along the edges of its box. */
export function sparkles(options: Sized): Node {
  const template = icon('Star', 'sparkle', 36, { active: false })
  return node('CommonAnimStar', withParts(options, use(CommonAnimStar)), node('AnimNode', {}, template))
}

/** A "CommonAnimSweep": a light that crosses its box again and again. */
export function sweep(options: Sized): Node {
  const [width] = options.size
  const light = (name: string, x: number, share: number) =>
    plate(name, '#ffffff55', 0, { x, angle: -20, size: [width * share, 0] })
  const lights = node('AnimNode', {}, light('Light1', 0, 0.2), light('Light2', width * 0.2, 0.06))
  return node(
    'CommonAnimSweep',
    withParts(options, use(CommonAnimSweep)),
    node('Mask', { with: [inset(), use(Mask)] }, lights),
  )
}

/** The icon of a weapon, skill, talent or ability; its `CommonIconNode` fills it. Add `focusable()` for keys and pads. */
export function itemIcon(side: number, options: NodeOptions = {}, name = 'CommonIconNode'): Node {
  const size = [side, side] as const
  const layer = (layerName: string, more: NodeOptions = {}) => sprite(layerName, null, { size, ...more })
  return node(
    name,
    withParts({ ...options, size }, use(CommonIconNode)),
    node('LightEffect', { active: false }, icon('Sprite', 'glow', side * 1.5, { opacity: 110 })),
    layer('Shadow', { y: -side * 0.055 }),
    node('OutlineMask', { size, with: [use(Mask, { enabled: false })] }, layer('Icon'), sweep({ size, active: false })),
    sprite('Mask', null, { size, opacity: 0, sprite: { tint: '#1d1233b8' } }),
    layer('Outline'),
    layer('Light'),
    node('LockNode', { x: side * 0.33, y: -side * 0.3, active: false }, icon('Lock', 'padlock', side * 0.5)),
    sparkles({ size: [side * 1.1, side * 1.1], active: false }),
  )
}
