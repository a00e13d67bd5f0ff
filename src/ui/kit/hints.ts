import { type Hand, handOf } from '@/app/focus/press-button'
import { LanguageKey } from '@/app/text/language-key'
import { EventKey, GamepadKeyCode as Pad } from '@/data/vocab'
import { Component, KeyCode, type Node, type NodeOptions, node, sprite, use } from '@/engine'
import { GameManager } from '@/managers'
import type { TextKey } from '@/texts/keys'
import { text } from '@/texts/text'
import { OpTipNode } from '@/ui/widgets/op-tip-node'
import { hug, row, withParts } from './arrange'
import { slab } from './blocks'
import { plainText, setText } from './text'
import { INK } from './theme'

/** The fixed keys of the menus, by their names on most keyboards, with the gamepad button and the event of each. */
export const MENU_KEYS = {
  Esc: { key: KeyCode.ESCAPE, pad: Pad.B, event: EventKey.UI_EXIT_INPUT },
  Tab: { key: KeyCode.TAB, pad: Pad.Share, event: EventKey.UI_TAB_INPUT },
  E: { key: KeyCode.KEY_E, pad: Pad.R1, event: EventKey.UI_NEXT_PAGE_INPUT },
  Q: { key: KeyCode.KEY_Q, pad: Pad.L1, event: EventKey.UI_LAST_PAGE_INPUT },
  C: { key: KeyCode.KEY_C, pad: Pad.R2, event: EventKey.UI_NEXT_PAGE_2_INPUT },
  Z: { key: KeyCode.KEY_Z, pad: Pad.L2, event: EventKey.UI_LAST_PAGE_2_INPUT },
  R: { key: KeyCode.KEY_R, pad: Pad.Y, event: EventKey.UI_FUNC_INPUT },
  P: { key: KeyCode.KEY_P, pad: Pad.Y, event: EventKey.UI_FUNC_INPUT },
  Space: { key: KeyCode.SPACE, pad: Pad.A, event: EventKey.UI_CONFIRM_INPUT },
} as const

export type MenuKey = keyof typeof MENU_KEYS

const KEY_TONE = { face: '#fffaf0', lip: '#a99cc9', light: '#ffffff' }
const KEY_SIDE = 44

/** A key of the keyboard that grows with its "Label". */
export function keyCap(name: string, text: string, options: NodeOptions = {}): Node {
  return slab(
    name,
    { ...options, size: [KEY_SIDE, KEY_SIDE], tone: KEY_TONE, radius: 10, depth: 7, line: 4, shadow: false },
    plainText('Label', text, { y: 3, fontSize: 25, color: INK, with: [hug({ padX: 11, minWidth: KEY_SIDE })] }),
  )
}

export const padPicture = (button: Pad): string => `common/texture_load/gamepad_${button}/spriteFrame`

export function padGlyph(name: string, button: Pad, options: NodeOptions = {}): Node {
  return sprite(name, padPicture(button), options)
}

/** An "OpTipNode": the key or the gamepad button, whichever the player holds. It is gone on phones. */
export function opTip(name: MenuKey, options: NodeOptions = {}): Node {
  const { key, pad } = MENU_KEYS[name]
  const cap = keyCap('Keyboard', name)
  return node(
    'OpTipNode',
    withParts({ ...options, size: [cap.box.width, KEY_SIDE] }, use(OpTipNode, { key })),
    cap,
    padGlyph('Gamepad', pad, { active: false }),
  )
}

/** What each hand is told to do. */
export type HandWords = Readonly<Record<Hand, TextKey>>

/** Keeps the words of a hint to the hand that played last. */
export class HandHint extends Component {
  words!: HandWords
  private shown: TextKey | null = null

  override onLoad(): void {
    this.update()
  }

  override update(): void {
    const { words } = this
    const game = GameManager.Instance
    const hand = handOf(game.getLastControlCharaIndex())
    const key = words[hand]
    const [line, tip] = [this.node.at('Label'), this.node.at('OpTipNode')]
    // A line that tells the keyboard only what the mouse does is not about a key.
    tip.active = hand === 'gamepad' || (words.keyboard !== words.mouse && !game.isMobie())
    tip.box.width = hand === 'gamepad' ? KEY_SIDE : tip.at('Keyboard').box.width
    if (key === this.shown) return
    this.shown = key
    line.get(LanguageKey).languageKey = key
    setText(line, text(key))
  }
}

/** A line, the text node "Label", that tells how to go on with the hand that plays. */
export function handHint(name: string, words: HandWords, line: Node, options: NodeOptions = {}): Node {
  return row(name, withParts(options, use(HandHint, { words })), opTip('Space'), line)
}
