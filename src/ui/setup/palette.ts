// The run setup wears the colours of the selected chapter.
import * as colors from '@/data/vocab'
import { Component, type Node, type NodePart, Sprite, use } from '@/engine'
import { DataManager } from '@/managers'
import { type Surface, setTextColor, surfaceOfMap, type Tone, toneOf } from '@/ui/kit'

const FIRST_CHAPTER_MAP = 1001
/** The entry of the difficulty tables for the highest difficulty with Erosion. */
export const ERODED = 6
export const EROSION_COLOR = colors.DifficultyLabelColor[ERODED]
export const BLESS_COLOR = '#FFF2D5'

export interface Palette {
  /** The panels that describe. */
  info: Surface
  /** The panels that are chosen from: menus and lists. */
  list: Surface
  cell: Tone
  /** The buttons that lead back. */
  back: Tone
  quietText: string
}

/** Picks the colours of one kind of panel. */
export type PanelKind = 'info' | 'list'

export function palette(): Palette {
  const id = DataManager.Instance.getSelectInstanceTypeUIMapAssetId() || FIRST_CHAPTER_MAP
  const cell = {
    face: colors.BattleMapBg2InColor[id],
    lip: colors.BattleMapBg2InShadowColor[id],
    light: colors.BattleMapBg2InHighLightColor[id],
  }
  return {
    info: surfaceOfMap(id),
    list: {
      ...toneOf(colors.BattleMapBg2OutColor[id], colors.BattleMapBg2OutShadowColor[id]),
      well: cell.face,
      wellLip: cell.lip,
      text: colors.BattleMapLabel2Color[id],
      textShade: colors.BattleMapLabel2ShadowColor[id],
      button: toneOf(colors.BattleMapBtn2Color[id], colors.BattleMapBtnShadow2Color[id]),
    },
    cell,
    back: toneOf(colors.BattleMapBtnDarkColor[id], colors.BattleMapBtnDarkShadowColor[id]),
    quietText: colors.BattleMapLabelGrayColor[id],
  }
}

export const difficultyTone = (entry: number): Tone => ({
  face: colors.DifficultyBgColor[entry],
  lip: colors.DifficultyBgShadowColor[entry],
  light: colors.DifficultyBgHighlightColor[entry],
})

type Paint = (node: Node, palette: Palette) => void

class Themed extends Component {
  static override prefabFields = ['paint']

  paint: Paint = () => {}

  override onEnable(): void {
    this.paint(this.node, palette())
  }
}

/** Paints the node whenever it is shown, and on `repaint`. */
export const themed = (paint: Paint): NodePart => use(Themed, { paint })

export const themedText = (kind: PanelKind = 'info'): NodePart =>
  themed((label, { [kind]: surface }) => setTextColor(label, surface.text, surface.textShade))

export const quietText = (): NodePart => themed((label, current) => setTextColor(label, current.quietText))

export const themedTint = (pick: (palette: Palette) => string): NodePart =>
  themed((target, current) => target.get(Sprite).tint.set(pick(current)))

export function repaint(root: Node): void {
  const current = palette()
  for (const part of root.getComponentsInChildren(Themed)) if (part.running) part.paint(part.node, current)
}
