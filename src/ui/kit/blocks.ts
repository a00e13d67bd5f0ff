// Blocks are stacks of white, tinted layers that follow their node's box; the ink line lies outside the box.
import { type Child, clamp, type Node, type NodeOptions, node, Sprite, sprite, WHITE_FRAME } from '@/engine'
import type { ScreenPicture } from '@/pictures'
import { hug, inset, pin, type Sized, withParts } from './arrange'
import { readable } from './phone'
import { bigText, paragraph, plainText, type Words } from './text'
import { INK, SURFACE, type Surface, TEXT, TONE, type Tone, TYPE } from './theme'

export const GROUND_SHADOW = '#150b2661'
const VEIL = '#150b26de'
const LARGEST_RADIUS = 54

type PictureOptions = NodeOptions & { color?: string; tiled?: boolean }

/** The picture "ui/<name>", stretched by its slices if it has any. */
export function picture(
  name: string,
  file: ScreenPicture,
  { color = '#ffffff', tiled, ...options }: PictureOptions = {},
  ...children: Child[]
): Node {
  return sprite(
    name,
    `ui/${file}`,
    { ...options, sprite: tiled ? { tint: color, mode: 'tiled' } : { tint: color } },
    children,
  )
}

/** A square picture by the length of its side. */
export function icon(
  name: string,
  file: ScreenPicture,
  side: number,
  options: PictureOptions = {},
  ...children: Child[]
): Node {
  return picture(name, file, { ...options, size: [side, side] }, children)
}

/** A flat, rounded area of one colour ("#RRGGBBAA" too). Radii are rounded to even numbers up to 54. */
export function plate(
  name: string,
  color: string,
  radius: number,
  options: NodeOptions = {},
  ...children: Child[]
): Node {
  if (radius === 0) return sprite(name, WHITE_FRAME, { size: [0, 0], ...options, sprite: { tint: color } }, children)
  const baked = clamp(2 * Math.round(radius / 2), 2, LARGEST_RADIUS)
  return picture(name, `box_${baked}`, { size: [0, 0], ...options, color }, children)
}

interface SkinOptions {
  tone: Tone
  radius: number
  /** The height of the lip. */
  depth?: number
  line?: number
  shadow?: boolean
}

const RIM_RADII = [16, 22, 24, 34, 40]

/** The body of a toy-like block: ground shadow, ink line, lip, face and, at the radii that have one, a rim light. */
export function skin({ tone, radius, depth = 10, line = 6, shadow = true }: SkinOptions): Node {
  return node(
    'Skin',
    { with: [inset()] },
    shadow && plate('Shadow', GROUND_SHADOW, radius + line, { with: [inset(-line, { top: 10, bottom: -10 - line })] }),
    plate('Ink', INK, radius + line, { with: [inset(-line)] }),
    plate('Lip', tone.lip, radius, { with: [inset()] }),
    plate(
      'Face',
      tone.face,
      radius,
      { with: [inset(0, { bottom: depth })] },
      RIM_RADII.includes(radius) && picture('Rim', `rim_${radius}`, { color: tone.light, with: [inset()] }),
    ),
  )
}

/** Gives any block with a skin other colours. */
export function setTone(block: Node, { face, lip, light }: Tone): void {
  block.get(Sprite, 'Skin/Lip').tint = lip
  block.get(Sprite, 'Skin/Face').tint = face
  block.child('Skin/Face/Rim')?.get(Sprite).tint.set(light)
}

export function slab(name: string, options: NodeOptions & SkinOptions, ...children: Child[]): Node {
  return node(name, options, skin(options), children)
}

/** The body of every window. A title stands on a ribbon across its upper edge. */
export function panel(name: string, options: Sized & { surface?: Tone; title?: Words }, ...children: Child[]): Node {
  const { surface = SURFACE.night, title } = options
  const heading = title !== undefined && ribbon('Title', title, { fontSize: TYPE.heading, with: [pin({ top: -34 })] })
  return slab(name, { ...options, tone: surface, radius: 34, depth: 14 }, children, heading)
}

/** A sunken area inside a panel, for lists and text. */
export function well(name: string, options: Sized & { surface?: Surface }, ...children: Child[]): Node {
  const { surface = SURFACE.night } = options
  return plate(
    name,
    surface.wellLip,
    22,
    options,
    plate('Floor', surface.well, 22, { with: [inset(0, { top: 6 })] }),
    children,
  )
}

/** A line with the diamond of the coins in its middle. */
export function divider(name: string, width: number, color: string, options: NodeOptions = {}): Node {
  const half = (side: number) => plate('Line', color, 2, { x: side * (width / 4 + 9), size: [width / 2 - 18, 4] })
  return node(name, { ...options, size: [width, 16] }, half(-1), picture('Diamond', 'diamond', { color }), half(1))
}

/** A cloth banner that grows with its "Label". */
export function ribbon(
  name: string,
  words: Words,
  options: NodeOptions & { tone?: Tone; fontSize?: number; minWidth?: number } = {},
): Node {
  const { tone = TONE.red, fontSize = TYPE.title, minWidth = 0 } = options
  const height = Math.round(fontSize * 1.55)
  const tail = (edge: 'left' | 'right') => {
    const layer = (file: ScreenPicture, color?: string) => picture('Tail', file, { x: -20, size: [84, height], color })
    const placed: NodeOptions = { y: -height * 0.22, scale: [edge === 'left' ? 1 : -1, 1], with: [pin({ [edge]: 0 })] }
    return node('Tail', placed, layer('ribbon_tail_ink'), layer('ribbon_tail', tone.lip), layer('ribbon_fold'))
  }
  const stitch = (y: number) =>
    picture('Stitch', 'stitch', {
      y,
      size: [0, 4],
      color: `${tone.light}c0`,
      tiled: true,
      with: [pin({ left: 18, right: 18 })],
    })
  return node(
    name,
    { ...options, size: [0, height] },
    tail('left'),
    tail('right'),
    skin({ tone, radius: 12, depth: 8, shadow: false }),
    stitch(height / 2 - 12),
    stitch(20 - height / 2),
    bigText('Label', words, {
      y: 5,
      fontSize,
      shade: tone.light,
      width: 1100,
      with: [hug({ padX: fontSize, minWidth })],
    }),
  )
}

/** A rubber stamp for "Selected" and "Sold Out"; `stampDown` brings it in. */
export function stamp(
  name: string,
  words: Words,
  options: NodeOptions & { tone?: Tone; fontSize?: number; width?: number } = {},
): Node {
  const { tone = TONE.green, fontSize = TYPE.heading, width } = options
  return node(
    name,
    { angle: 9, ...options, size: [0, fontSize * 1.7] },
    plate('Ink', INK, 24, { with: [inset(-6)] }),
    plate('Lip', tone.lip, 18, { with: [inset()] }),
    plate('Line', '#ffffff', 14, { with: [inset(5)] }),
    plate('Face', tone.face, 10, { with: [inset(9)] }),
    bigText('Label', words, { y: 1, fontSize, width, shade: tone.light, with: [hug({ padX: 28 })] }),
  )
}

const BUBBLE_TAILS = {
  down: { angle: 0, edges: { bottom: 0, right: 100 } },
  left: { angle: -90, edges: { left: 0, bottom: 62 } },
  right: { angle: 90, edges: { right: 0, bottom: 62 } },
}

/** A speech bubble whose height follows its "Label". `tail` points to the speaker. */
export function bubble(
  name: string,
  words: Words,
  options: NodeOptions & { width: number; tail?: keyof typeof BUBBLE_TAILS; fontSize?: number },
): Node {
  const { width, fontSize = 26 } = options
  const { angle, edges } = BUBBLE_TAILS[options.tail ?? 'down']
  // The tail is there twice: its ink under the body, its colour over the body's edge.
  const tail = (file: ScreenPicture, color?: string) =>
    node('Tail', { angle, with: [pin(edges)] }, picture('Shape', file, { y: -10, color }))
  return node(
    name,
    { ...options, size: [width, 0] },
    tail('bubble_tail_ink'),
    skin({ tone: TONE.paper, radius: 40 }),
    tail('bubble_tail', TONE.paper.face),
    paragraph('Label', words, {
      width: width - 60,
      fontSize,
      color: INK,
      with: [hug({ padY: 36 }), pin({ left: 30, top: 31 })],
    }),
  )
}

/** A short "Label" on a dark plate that grows with it: a level, a count. */
export function badge(
  name: string,
  words: Words,
  options: NodeOptions & { fontSize?: number; color?: string; face?: string } = {},
): Node {
  const { fontSize = TYPE.small, color = TEXT.gold, face = INK } = options
  const height = readable(fontSize) + 14
  return node(
    name,
    { ...options, size: [0, height] },
    plate('Ink', INK, 18, { with: [inset(-3)] }),
    plate('Face', face, 16, { with: [inset()] }),
    plainText('Label', words, { fontSize, color, with: [hug({ padX: 11, minWidth: height })] }),
  )
}

/** A veil over its parent, with a sleeping padlock and the condition as "Label". */
export function lockCover(
  name: string,
  words: Words,
  options: NodeOptions & { width: number; radius?: number; lockSize?: number },
): Node {
  const { width, radius = 24, lockSize = 96 } = options
  const condition = paragraph('Label', words, {
    y: -lockSize / 4,
    anchor: [0.5, 1],
    width: width - 48,
    fontSize: TYPE.small,
    color: '#fff2d5',
    align: 'center',
  })
  return plate(
    name,
    VEIL,
    radius,
    withParts(options, inset()),
    icon('Lock', 'padlock', lockSize, { y: lockSize * 0.36 }),
    condition,
  )
}
