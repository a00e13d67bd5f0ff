/*
 * Fits an existing tooltip panel to a given width by passing the width inside its padding on to
 * title, paragraphs, dividers, tags and skill figures. It finds the parts by node name, so those
 * names have to agree with the prefab.
 */
import { Label, Layout, type Node } from '@/engine'
import { SkillInfoLine } from './skill-info-line'

export const PANEL_WIDTH = 526
/** Left and right together. */
export const PANEL_PADDING = 56
const PARAGRAPHS = ['InfoLabel', 'TagLevelLabel', 'SettingTipLabel', 'DescLabel']
const DIVIDER_GAP = 18
/**
 * Compared with the inner width, so two columns begin at a panel width of 776.
 */
const TWO_COLUMNS_FROM = 720

function stretchDivider(divider: Node, width: number): void {
  for (const half of divider.children.filter(({ name }) => name === 'Line')) {
    // For a width of 470 each half is 217 long and centred at 126.5 on its own side, so it runs
    // from 18 to 235 and leaves a gap of 36 in the middle.
    half.box.width = width / 2 - DIVIDER_GAP
    half.x = Math.sign(half.x) * (width / 4 + DIVIDER_GAP / 2)
  }
}

/** Stretches the parts of a tooltip panel. Its height follows when it is filled. */
export function setPanelWidth(panel: Node, width: number): void {
  const lines = panel.at('AnimNode/MainNode/Layout')
  const inner = width - PANEL_PADDING
  panel.box.width = width
  lines.box.width = lines.at('TitleNode').box.width = inner
  for (const name of PARAGRAPHS) lines.at(name).box.width = inner
  for (const name of ['Line1', 'Line2']) stretchDivider(lines.at(name), inner)
  for (const part of lines.at('TitleNode').children) part.x = ((part.get(Label).align === 'left' ? -1 : 1) * inner) / 2
  lines.at('TagNode').x = 2 - inner / 2

  const bars = lines.get(Layout, 'SkillInfoNode')
  bars.columns = inner >= TWO_COLUMNS_FROM ? 2 : 1
  // Two lines and the gap between them fill the inner width exactly: at 720 with a gap of 32, (720
  // + 32) / 2 - 32 = 344.
  const lineWidth = (inner + bars.spacingX) / bars.columns - bars.spacingX
  for (const line of bars.node.children) line.get(SkillInfoLine).setWidth(lineWidth)
  bars.updateLayout()
}
