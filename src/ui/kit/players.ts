import { type Child, type Node, type NodeOptions, node, use } from '@/engine'
import { ClickMultiConfirmNode } from '@/ui/widgets/click-multi-confirm-node'
import { inset, pin, type Sized, withParts } from './arrange'
import { icon, picture, plate } from './blocks'
import { readable } from './phone'
import { bigText, phrase, plainText } from './text'
import { INK, TEXT, TONE, TYPE } from './theme'

const TAG_FONT = 34
/** From a button's edge to the middle of its confirm marks: they stay clear of two focus rings. */
export const MARKS_CLEARANCE = 58

/** "P1" on a pointed plate, "P2" on a round one. */
export function playerTag(
  name: string,
  player: number,
  options: NodeOptions & { fontSize?: number } = {},
  ...children: Child[]
): Node {
  const fontSize = readable(options.fontSize ?? TYPE.small)
  const share = fontSize / TAG_FONT
  const text = plainText('Label', phrase(player === 0 ? 'common_p1' : 'common_p2'), { fontSize, color: INK })
  return picture(name, `player_tag_${player}`, { ...options, size: [92 * share, 54 * share] }, text, children)
}

/** Horns for player 1, ears for player 2, on the upper corners of the parent; they belong below its body. */
export function crests(player: number, scale = 1, sunk = 0): Node[] {
  const crest = (name: string, edge: 'left' | 'right') =>
    node(
      name,
      { scale, with: [pin({ top: sunk, [edge]: sunk })] },
      picture('Crest', player === 0 ? 'horn' : 'ear', { scale: [edge === 'left' ? 1 : -1, 1] }),
    )
  return [crest('CrestLeft', 'left'), crest('CrestRight', 'right')]
}

/** The bright ring of the focus, "Plate" being the part to tint. It looks right 15 wider than its content on each side. */
export function focusRing(
  name: string,
  player: number,
  options: Sized & { color?: string; crestScale?: number },
): Node {
  return node(
    name,
    options,
    crests(player, options.crestScale),
    picture('Ink', 'focus_ink', { with: [inset()] }),
    picture('Plate', 'focus_plate', { color: options.color, with: [inset()] }),
  )
}

/** One player's part of a shared screen, with his tag on the upper edge. */
export function playerFrame(name: string, player: number, options: Sized, ...children: Child[]): Node {
  return node(
    name,
    options,
    crests(player, 1.1, player === 0 ? 6 : 0),
    picture('Frame', `player_frame_${player}`, { with: [inset()] }),
    playerTag('Tag', player, { fontSize: TAG_FONT, with: [pin({ top: -27 })] }),
    children,
  )
}

/**
 * The "ClickMultiConfirmNode" of a choice that needs both players: a tag with a tick for each who has agreed,
 * and a pale one with a question mark for who is awaited. `isBacked` is for places where they lie over
 * other things.
 */
export function confirmMarks(options: NodeOptions & { isBacked?: boolean } = {}): Node {
  const { isBacked = false } = options
  const spread = isBacked ? 48 : 92
  const marks = (player: number) => {
    const place = { x: player ? spread : -spread, active: false }
    const corner = { x: 34, y: 16 }
    const tick = icon('Tick', 'tick', 36, { ...corner, color: TONE.green.light })
    const question = bigText('Question', '?', { ...corner, fontSize: 36, color: TEXT.gold })
    return [
      playerTag(`P${player + 1}`, player, place, tick),
      playerTag(`AwaitedP${player + 1}`, player, { ...place, opacity: 190 }, question),
    ]
  }
  return node(
    'ClickMultiConfirmNode',
    withParts(options, use(ClickMultiConfirmNode)),
    isBacked && plate('Backing', INK, 30, { x: 4, y: 2, size: [216, 64], active: false }),
    node('Layout', {}, marks(0), marks(1)),
  )
}
