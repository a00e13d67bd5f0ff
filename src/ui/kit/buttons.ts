import { UISelectable } from '@/app/focus/ui-selectable'
import {
  Button,
  type ButtonState,
  type Child,
  Component,
  Label,
  Layout,
  type Node,
  type NodeOptions,
  type NodePart,
  node,
  use,
} from '@/engine'
import { GameManager } from '@/managers'
import type { ScreenPicture } from '@/pictures'
import { ButtonCommonEffect } from '@/ui/widgets/button-common-effect'
import { HINT_SHOWN } from '@/ui/widgets/op-tip-node'
import { inset, pin, row, withParts } from './arrange'
import { badge, icon, picture, setTone, skin } from './blocks'
import { type MenuKey, opTip } from './hints'
import { type Currency, price } from './money'
import { fingerRoom, tappable } from './phone'
import { bigText, plainText, setText, setTextColor, type Words } from './text'
import { mix, readableOn, SURFACE, TEXT, TONE, type Tone, TYPE } from './theme'

const SIZES = {
  small: { height: 72, depth: 8, fontSize: TYPE.body },
  medium: { height: 88, depth: 10, fontSize: TYPE.button },
  large: { height: 120, depth: 14, fontSize: 54 },
}
const DISABLED: Tone = { face: '#6b6285', lip: '#6b6285', light: '#6b6285' }
const SIDE_PADDING = 24
const CONTENT_GAP = 14
const CAPTION_LIFT = 13
/** The outlines above and below a button together. They lie outside its box, but count towards what a finger can hit. */
const INK_LINES = 12

export interface FocusOptions {
  /** False keeps keys and pads from landing on it. */
  focus?: boolean
  /** The highest is where a screen's focus begins. */
  focusPriority?: number
  /** A step up or down from here goes to whatever is nearest, not first to what stands in the same column. */
  anyColumn?: boolean
}

/** Makes a node of any look a button: "click", sound, wobble and a place in its screen's focus group. */
export function pressable({
  focus = true,
  focusPriority = 0,
  anyColumn = false,
  wobble = true,
}: FocusOptions & { wobble?: boolean } = {}): NodePart {
  return (target) => {
    target.addComponent(Button)
    fingerRoom()(target)
    target.addComponent(ButtonCommonEffect, { needChangeScale: wobble })
    if (!focus) return
    focusable(focusPriority)(target)
    target.get(UISelectable).sameAndNearLineFirstV = !anyColumn
  }
}

/** Lets the focus rest on something that is not a button, such as an icon with a tooltip. */
export const focusable = (priority = 0): NodePart => use(UISelectable, { p1Priority: priority, p2Priority: priority })

/** The look of a kit button in each state, and the way to its captions. */
export class ButtonView extends Component {
  static override prefabFields = ['tone', 'depth']

  tone: Tone = SURFACE.night.button
  depth = 0

  override onLoad(): void {
    this.node.on('button-state', this.paint, this)
    this.node.child('Top/Content')?.on('size-changed', this.fitCaption, this)
    this.node.child('OpTipNode')?.on(HINT_SHOWN, this.makeRoomForHint, this)
  }

  override onEnable(): void {
    this.paint()
    this.fitCaption()
  }

  setText(text: string): void {
    setText(this.node.at('Top/Content/Label'), text)
  }

  /** For a button that was built with a note. Without a text the caption moves into the middle. */
  setNote(text: string): void {
    this.node.at('Top/Content').y = text === '' ? 0 : CAPTION_LIFT
    setText(this.node.at('Top/Note'), text)
  }

  /** For an icon button; an empty text hides the badge. */
  setBadge(text: string): void {
    this.node.at('Badge').active = text !== ''
    setText(this.node.at('Badge/Label'), text)
  }

  setTone(tone: Tone): void {
    this.tone = tone
    this.paint()
  }

  private paint(): void {
    const { node } = this
    const { state } = node.get(Button)
    const tone = toneIn(state, this.tone)
    const off = state === 'disabled'
    setTone(node, tone)
    node.at('Hatch').active = off
    node.at('Skin/Shadow').active = !off && state !== 'pressed'
    node.at('Skin/Face').ensurePose().y = state === 'pressed' ? -this.depth : 0
    const top = node.at('Top').ensurePose()
    top.y = state === 'pressed' ? -this.depth : off ? -this.depth / 2 : 0
    top.opacity = off ? 0.6 : 1
    const [caption, note] = [node.child('Top/Content/Label'), node.child('Top/Note')]
    if (caption) setTextColor(caption, '#ffffff', tone.lip)
    if (note) setTextColor(note, readableOn(tone.face))
  }

  /** For a button whose hotkey is off: the caption moves to the middle. */
  dropHint(): void {
    this.node.at('OpTipNode').active = false
    this.node.at('Top').x = 0
  }

  private makeRoomForHint(isShown: boolean): void {
    this.node.at('Top').x = isShown ? -hintRoom(this.node.at('OpTipNode')) / 2 : 0
  }

  /** The caption shrinks into what the icon and the price leave of the room. */
  private fitCaption(): void {
    const content = this.node.child('Top/Content')
    const caption = content?.child('Label')
    if (!content || !caption) return
    const others = content.children.filter((child) => child !== caption && child.active)
    const taken = others.reduce((sum, child) => sum + child.box.width + CONTENT_GAP, 0)
    caption.get(Label).maxWidth = this.node.at('Top').box.width - taken
    content.get(Layout).updateLayout()
  }
}

const hintRoom = (tip: Node) => tip.box.width + 14

function toneIn(state: ButtonState, tone: Tone): Tone {
  if (state === 'disabled') return DISABLED
  if (state === 'hover') return { ...tone, face: mix(tone.face, tone.light, 0.3) }
  return state === 'pressed' ? { face: tone.lip, lip: mix(tone.lip, TEXT.ink, 0.5), light: tone.face } : tone
}

type BodyOptions = NodeOptions & FocusOptions & { tone?: Tone }

function body(name: string, options: BodyOptions, depth: number, ...children: Child[]): Node {
  const { tone = SURFACE.night.button } = options
  return node(
    name,
    withParts(options, pressable(options), use(ButtonView, { tone, depth })),
    skin({ tone, radius: 24, depth }),
    picture('Hatch', 'hatch', { active: false, color: '#5c5376', tiled: true, size: [0, 0], with: [inset(8)] }),
    children,
  )
}

export interface ButtonOptions extends BodyOptions {
  width: number
  height?: keyof typeof SIZES
  /** `TONE.main` for the one main action, otherwise the `button` of the screen's surface. */
  tone?: Tone
  /** A picture before the caption, such as "sign_exit". */
  icon?: ScreenPicture
  /** A small second line. */
  note?: Words
  /** Adds "Top/Content/Price". */
  cost?: Currency
  /** Adds an "OpTipNode"; `ScreenController.hotkey` makes the key work. */
  hint?: MenuKey
  /** The buttons of a group should share one. */
  fontSize?: number
}

/** Stands by its middle. Disabled (`Button.interactable`) it is flat and hatched. */
export function button(name: string, words: Words, options: ButtonOptions): Node {
  const { width, note, cost, hint } = options
  const { height: usualHeight, depth, fontSize: usualSize } = SIZES[options.height ?? 'medium']
  const height = tappable(usualHeight + INK_LINES) - INK_LINES
  const { fontSize = note && height < SIZES.large.height ? 32 : usualSize } = options
  const tip = hint && opTip(hint, { y: depth / 2, with: [pin({ right: SIDE_PADDING })] })
  const taken = tip && !GameManager.Instance.isMobie() ? hintRoom(tip) : 0
  const room = width - 2 * SIDE_PADDING - taken
  const content = row(
    'Content',
    { y: note ? CAPTION_LIFT : 0, gap: CONTENT_GAP },
    options.icon ? icon('Icon', options.icon, fontSize * 1.35) : null,
    bigText('Label', words, { y: 1, fontSize, width: room }),
    cost && price('Price', cost, { fontSize: fontSize - 2, roomy: true }),
  )
  const noteLine =
    note !== undefined && plainText('Note', note, { y: -height / 4, fontSize: TYPE.smallest, width: room + 12 })
  const top = node('Top', { x: -taken / 2, y: depth / 2, size: [room, height - depth] }, content, noteLine)
  return body(name, { ...options, size: [width, height] }, depth, top, tip)
}

/** A square button with a picture, a hidden red "Badge" and perhaps a caption below. */
export function iconButton(
  name: string,
  file: ScreenPicture,
  options: BodyOptions & { side?: number; caption?: Words } = {},
): Node {
  const { caption } = options
  const side = tappable((options.side ?? 88) + INK_LINES) - INK_LINES
  const depth = 9
  return body(
    name,
    { ...options, size: [side, side] },
    depth,
    icon('Top', file, side * 0.72, { y: depth / 2 }),
    badge('Badge', '', { x: side / 2 - 4, y: side / 2 - 4, active: false, color: TEXT.bright, face: TONE.red.face }),
    caption !== undefined && bigText('Caption', caption, { y: -side / 2 - 30, fontSize: TYPE.small }),
  )
}
