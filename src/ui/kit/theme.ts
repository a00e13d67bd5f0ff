import {
  BattleMapBgInColor,
  BattleMapBgInHighLightColor,
  BattleMapBgInShadowColor,
  BattleMapBgOutColor,
  BattleMapBgOutShadowColor,
  BattleMapBtnColor,
  BattleMapBtnShadowColor,
  BattleMapLabelColor,
  BattleMapLabelShadowColor,
} from '@/data/vocab'
import { Color, INK, lerp } from '@/engine'

export { INK }
/** What screens keep clear at the edges; only scenery goes beyond. */
export const MARGIN = { side: 64, top: 48 }
export const TYPE = { hero: 112, title: 60, heading: 44, button: 36, body: 28, small: 24, smallest: 22 }
export const TEXT = { bright: '#fffaf0', soft: '#d5c8ee', good: '#55ff5c', bad: '#ff5555', gold: '#ffe07a', ink: INK }

/** The colours of one block: its top, its thick lower edge and its rim light. */
export interface Tone {
  face: string
  lip: string
  light: string
}

const tone = (face: string, lip: string, light: string): Tone => ({ face, lip, light })

export const TONE = {
  /** The one main action of a screen. */
  main: tone('#ffb52e', '#c2581f', '#ffe58a'),
  red: tone('#f2485a', '#b1234f', '#ff8f7c'),
  orange: tone('#ff9636', '#d9552b', '#ffc765'),
  gold: tone('#ffcb3d', '#e08a1f', '#fff0a0'),
  green: tone('#5fd068', '#258f6b', '#b4f28a'),
  teal: tone('#35c9bf', '#1a7f97', '#98f5dc'),
  blue: tone('#4a8df6', '#2d50b8', '#97cbff'),
  purple: tone('#9a5bef', '#5c32ac', '#cf9dff'),
  pink: tone('#ff86b3', '#cf4a8d', '#ffc2d8'),
  paper: tone('#fffaf0', '#c9b6d9', '#ffffff'),
  health: tone('#f2485a', '#a81f4c', '#ff9c8c'),
  shield: tone('#8fb4e8', '#4a66a8', '#e3f1ff'),
  experience: tone('#35c9e8', '#1a6fb0', '#b4f6ff'),
  boss: tone('#ff7a2e', '#b0263a', '#ffd06a'),
}

/** Colours a whole screen: its panels, the wells sunk into them, its letters and its quiet buttons. */
export interface Surface extends Tone {
  well: string
  wellLip: string
  text: string
  textShade: string
  button: Tone
}

function surface(panel: Tone, [well, wellLip]: string[], [text, textShade]: string[], button: Tone): Surface {
  return { ...panel, well, wellLip, text, textShade, button }
}

// biome-ignore format: one surface a line
export const SURFACE = {
  night: surface(tone('#4d3a86', '#2c1d57', '#8f78d6'), ['#33245f', '#22163f'], ['#f4edff', '#7b66b8'], tone('#7a5be0', '#4526a0', '#b7a0ff')),
  choice: surface(tone('#2d4442', '#172a25', '#6a9e90'), ['#1e302e', '#12201e'], ['#ddfffe', '#6a9e90'], tone('#6dc5c3', '#2a7c6f', '#c0f5f0')),
  shop: surface(tone('#8c4a4a', '#4f2338', '#d98b6c'), ['#5c2c3d', '#3d1a2d'], ['#fff4d8', '#a8624a'], tone('#c97a4a', '#7a3a30', '#f5b985')),
  paper: surface(tone('#f6dfae', '#b98250', '#fff6dc'), ['#e5c48b', '#b98250'], [INK, '#b98250'], tone('#c98b52', '#7d4a35', '#f2c088')),
}

/** The colour a share of the way from one to another. */
export function mix(from: string, to: string, share: number): string {
  const [a, b] = [Color.from(from), Color.from(to)]
  return a.setRgb(lerp(a.r, b.r, share), lerp(a.g, b.g, share), lerp(a.b, b.b, share)).toHex()
}

/** A whole tone from a table that names only a face, and perhaps its shadow. */
export function toneOf(face: string, lip = mix(face, INK, 0.5)): Tone {
  const { r, g, b } = Color.from(face)
  const lit = (channel: number) => Math.min(255, channel * 1.5 + 36)
  return tone(face, lip, new Color(lit(r), lit(g), lit(b)).toHex())
}

function lightOf(color: string): number {
  const { r, g, b } = Color.from(color)
  const light = (channel: number) => (channel / 255) ** 2.2
  return 0.2126 * light(r) + 0.7152 * light(g) + 0.0722 * light(b)
}

/** From 1 to 21. Letters without an outline need 4.5 to be read by everybody. */
export function contrast(a: string, b: string): number {
  const [darker, lighter] = [lightOf(a), lightOf(b)].toSorted((x, y) => x - y)
  return (lighter + 0.05) / (darker + 0.05)
}

/** Dark or light letters, whichever stands out more on the face. */
export function readableOn(face: string): string {
  return contrast(face, INK) > contrast(face, '#ffffff') ? INK : '#ffffff'
}

/** The surface of one of the seven maps that lend the menus their colours. */
export function surfaceOfMap(id: number): Surface {
  return surface(
    tone(BattleMapBgOutColor[id], BattleMapBgOutShadowColor[id], BattleMapBgInHighLightColor[id]),
    [BattleMapBgInColor[id], BattleMapBgInShadowColor[id]],
    [BattleMapLabelColor[id], BattleMapLabelShadowColor[id]],
    toneOf(BattleMapBtnColor[id], BattleMapBtnShadowColor[id]),
  )
}
