// Characters, enemies, bosses, minions and the cat as trees of moving parts.
import { type Clip, ClipPlayer, type Node, node, sprite, use } from '@/engine'
import { rigs } from './baked/figures.json'
import { type FigureClips, figureClips } from './figure-clips'
import { shotNode } from './shots'

/** The origin of a figure is the middle of its body; its feet stand this far below, a boss's twice as far. */
export const FOOT_DROP = 44
/** A weapon's grip lies this far behind the origin of its prefab. */
export const GRIP_BACK = 16
/** A character stands off its middle, towards where it looks. */
const CHARA_LEAN = 8
/** The side of the drawing for which the clips are written. */
const CLIP_SIDE = 160
/** Shares of a drawing's side. Horns, wings and hats are no part of the body. */
const BODY_SHARE = 0.66
const HEIGHT_SHARE = 0.84

/** A number is one of the figure's pictures. */
type Layer = number | Joint
interface Joint {
  part: string
  x: number
  y: number
  layers: Layer[]
}
interface Rig {
  /** Of its drawing, in field units. */
  side: number
  nods: boolean
  layers: Layer[]
}

interface FigureOptions {
  /** The same size, but sharp when scaled up threefold. Only characters, the cat and the stranger have it. */
  large?: boolean
}

/** What the parts of a head are called, and how its eyes and mouth are hung in. */
interface Face {
  head: string
  eyes(pictures: Node[]): Node
  mouth(pictures: Node[]): Node
}

const named = (target: Node, name: string) => Object.assign(target, { name })

const CHARA_FACE: Face = {
  head: 'CharaHeadNode',
  eyes: ([eyes]) => node('CharaEyeNode', {}, named(eyes, 'CharaEyeMove')),
  mouth: (pictures) => node('CharaFaceNode', {}, node('CharaFaceMove', {}, pictures)),
}

const ENEMY_FACE: Face = {
  head: 'EnemyHeadNode',
  eyes([calm, hurt]) {
    if (hurt) hurt.active = false
    return node('EnemyEyeNode', {}, named(calm, 'EnemyEyeSprite'), hurt && named(hurt, 'EnemyEyeSprite2'))
  },
  mouth: (pictures) => node('EnemyFaceNode', {}, pictures),
}

const clipsByHead = new Map<string | null, FigureClips>()

const joint = (part: string, ...layers: Layer[]): Joint => ({ part, x: 0, y: 0, layers })
/** For a figure that is not baked yet: it can be played, and its pictures are stand-ins that are reported as missing. */
const UNBAKED_RIG: Rig = { side: 120, nods: false, layers: [joint('head', 0, joint('eyes', 1, 2), joint('face'))] }

function rigOf(key: string): Rig {
  return (rigs as Record<string, Rig | undefined>)[key] ?? UNBAKED_RIG
}

function pictureOf(key: string, piece: number | string, { large }: FigureOptions): string {
  return `figures/${key}/${piece}${large ? '@large' : ''}`
}

function clipsOf(key: string, head: string | null): Record<string, Clip> {
  const clips = clipsByHead.get(head) ?? figureClips(head)
  clipsByHead.set(head, clips)
  const [kind, id] = key.split('-')
  const family = kind === 'boss' ? 'enemy' : kind
  return { ...clips, [`${family}_idle_${id}`]: clips.idle, [`${family}_move_${id}`]: clips.move }
}

/**
 * "AnimNode" with its clip player, and "ImageNode" below it. Keys are 'chara-101', 'enemy-101', 'boss-8801',
 * 'minion-9901', 'tilly', 'tilly-shades' and 'stranger-666'. Every figure knows the clips 'idle', which plays from the
 * start, 'move' and 'hurt'; the first two also under names such as 'chara_move_101'.
 */
export function figureNode(key: string, options: FigureOptions = {}): Node {
  const rig = rigOf(key)
  const face = /^(enemy|boss|minion)/.test(key) ? ENEMY_FACE : CHARA_FACE
  const picture = (index: number) => pictureOf(key, index, options)

  const build = (layer: Layer, lift = 0): Node => {
    if (typeof layer === 'number') return sprite('Piece', picture(layer), { y: lift })
    const { part, x, y, layers } = layer
    const place = { x, y: y + lift }
    const inner = () => layers.map((one) => build(one))
    if (part === 'eyes') return face.eyes(inner())
    if (part === 'face') return face.mouth(inner())
    if (part === 'head') return node(face.head, place, inner())
    const [first] = layers
    return layers.length === 1 && typeof first === 'number'
      ? sprite(part, picture(first), place)
      : node(part, place, inner())
  }

  const drop = key.startsWith('boss') ? 2 * FOOT_DROP : FOOT_DROP
  const clips = clipsOf(key, rig.nods ? face.head : null)
  return node(
    'AnimNode',
    { with: [use(ClipPlayer, { clips, defaultClip: 'idle', playOnLoad: true, unit: rig.side / CLIP_SIDE })] },
    node(
      'ImageNode',
      { x: key.startsWith('chara') ? CHARA_LEAN : 0 },
      rig.layers.map((layer) => build(layer, -drop)),
    ),
  )
}

/** `body` is the diameter of the hit circle that fits the picture. */
export function figureSize(key: string): { body: number; height: number } {
  const { side } = rigOf(key)
  return { body: Math.round(side * BODY_SHARE), height: Math.round(side * HEIGHT_SHARE) }
}

/** What a beaten character turns into; it belongs beside "ImageNode". */
export function tombNode(key: string, options: FigureOptions = {}): Node {
  const picture = pictureOf(key, 'tomb', options)
  const stone = (name: string) => node(name, { opacity: 255 }, sprite('TombSprite', picture, { y: -FOOT_DROP }))
  return node(
    'TombNode',
    {},
    sprite('Shadow', 'fx/shadow', { y: -FOOT_DROP, size: [124, 40], opacity: 255, sprite: { tint: '#1b103080' } }),
    sprite('Soul', 'ui/soul', { opacity: 255 }),
    stone('TombAnim'),
    stone('TombAnimSafe'),
    shotNode('DeadAnim', 'EnemyDeadEffect_s'),
  )
}
