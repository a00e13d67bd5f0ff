import { assets, type Child, Component, clamp, Layout, type Node, type NodeOptions, node, Sprite, use } from '@/engine'
import { RecommondNode } from '@/ui/widgets/idle-motions'
import { hug, inset, pin, row, type Sized, withParts } from './arrange'
import { GROUND_SHADOW, picture, plate } from './blocks'
import { phrase, plainText } from './text'
import { INK, mix, SURFACE, TYPE } from './theme'

/** Told by the corners: round, ticket and cut. */
type CardKind = 'talent' | 'ability' | 'weapon'

/** From rarity 1 to 4. */
const RARITIES = [
  { edge: '#e8ecfa', lip: '#8f97bd' },
  { edge: '#62c7ff', lip: '#2b6fc0' },
  { edge: '#d58bff', lip: '#7d3cc0' },
  { edge: '#ffc93d', lip: '#c9761a' },
]
const BORDER = 12
const LIP = 8

interface CardLook {
  kind?: CardKind
  /** 1 to 4, more counting as 4: the border's colour and the number of diamonds. */
  rarity?: number
  face?: string
  /** A border in another colour than its rarity's, as a warning; null is the rarity's again. */
  edge?: string | null
  /** Veiled: sold out, locked or passed over. */
  dimmed?: boolean
}

/** The frame of a card. */
export class Card extends Component {
  static override prefabFields = ['look']

  look: Required<CardLook> = { kind: 'talent', rarity: 1, face: SURFACE.choice.face, edge: null, dimmed: false }

  /** Changes what is named and keeps the rest. */
  set(changes: CardLook): void {
    this.look = { ...this.look, ...changes }
    const { kind, face, dimmed } = this.look
    const rarity = clamp(this.look.rarity, 1, RARITIES.length)
    const colors = RARITIES[rarity - 1]
    const layer = (path: string) => this.node.get(Sprite, path)
    for (const ring of ['Ink', 'Lip', 'Edge'])
      layer(`Frame/${ring}`).frame = assets.frame(`ui/card_${kind}_${ring.toLowerCase()}`)
    layer('Veil').frame = assets.frame(`ui/card_${kind}_shape`)
    layer('Frame/Lip').tint = this.look.edge ? mix(this.look.edge, INK, 0.45) : colors.lip
    layer('Frame/Edge').tint = this.look.edge ?? colors.edge
    layer('Frame/Face').tint = face
    layer('Frame/Face/Head').tint = mix(face, colors.lip, 0.55)
    layer('Frame/Face/Head/Beams').tint = `${colors.edge}38`
    this.node.at('Veil').active = dimmed
    const pips = this.node.at('Frame/Pips')
    pips.children.forEach((pip, index) => {
      pip.active = index < rarity && !dimmed
      pip.get(Sprite, 'Stone').tint = colors.edge
    })
    pips.get(Layout).updateLayout()
  }
}

/**
 * A card around its children, standing by its middle; `head` is the height of the field of sunbeams behind its icon.
 * The veil of a dimmed card covers the children, except those with a `priority` of 1 or more.
 */
export function card(
  name: string,
  options: Sized & Pick<CardLook, 'kind' | 'rarity' | 'face'> & { head?: number },
  ...children: Child[]
): Node {
  const { head = 152, kind = 'talent', rarity = 1, face = SURFACE.choice.face } = options
  const ring = (layer: string) => picture(layer, 'card_talent_ink', { size: [0, 0], with: [inset()] })
  const beams = picture('Beams', 'card_beams', { size: [0, 0], with: [inset()] })
  const frame = node(
    'Frame',
    { with: [inset()] },
    plate('Shadow', GROUND_SHADOW, 36, { with: [inset(-6, { top: 20, bottom: -18 })] }),
    plate(
      'Face',
      face,
      0,
      { with: [inset(BORDER - 0.5, { bottom: BORDER + LIP - 0.5 })] },
      plate('Head', face, 0, { size: [0, head], with: [pin({ left: 0, right: 0, top: 0 })] }, beams),
    ),
    ['Ink', 'Lip', 'Edge'].map(ring),
    row(
      'Pips',
      { gap: 8, with: [pin({ top: 15 })] },
      RARITIES.map(() => picture('Pip', 'pip_ink', {}, picture('Stone', 'pip'))),
    ),
  )
  const veil = picture('Veil', 'card_talent_shape', {
    size: [0, 0],
    color: '#150b26a6',
    priority: 0.5,
    with: [inset()],
  })
  const made = node(name, withParts(options, use(Card)), frame, children, veil)
  made.get(Card).set({ kind, rarity, face })
  return made
}

/** The trembling "RecommendNode": a flag for the lower edge of a big card, a round sticker for a small one. */
export function recommendMark(shape: 'flag' | 'sticker', options: NodeOptions = {}): Node {
  const caption = () =>
    plainText('Label', phrase('select_skill_recommend'), {
      y: 2,
      fontSize: TYPE.small,
      color: INK,
      align: 'left',
      with: [hug({ padX: 38 }), pin({ left: 62 })],
    })
  const mark =
    shape === 'flag'
      ? picture('AnimNode', 'recommend_flag', { size: [80, 48] }, caption())
      : picture('AnimNode', 'recommend_sticker')
  return node('RecommendNode', withParts(options, use(RecommondNode)), mark)
}
