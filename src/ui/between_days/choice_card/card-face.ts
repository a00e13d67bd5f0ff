// What a card shows of its offer.

import type { InventoryData, ModuleData } from '@/data/records'
import { CommonIconType, type TagType } from '@/data/vocab'
import { Label, Layout, type Node, ScrollView } from '@/engine'
import { BattleConfigDataManager, CharaDataManager, LanguageManager } from '@/managers'
import { Card, colored, onPhone, readable, SURFACE, setText, setTextColor, showCopies, TagObj } from '@/ui/kit'
import { CommonIconNode } from '@/ui/widgets/common-icon-node'
import { ScrollViewAutoScroll } from '@/ui/widgets/scroll-helpers'
import type { Offer } from '../choice/offers'

const USUAL_COLORS = { face: SURFACE.choice.face, label: '#DDFFFE', gray: '#A3C5C4' }
const SHINING_LEVEL = 5
/** Chips that would have to shrink further take another line. */
const SMALLEST_CHIP_SCALE = 0.85
const TEXT_GAP = 12
const LEADING = 1.25
/** The sizes of the effects and of the flavour line, tried until they fit; what is still too long rolls. */
// biome-ignore format: a short table
const TYPE_STEPS = [[28, 24], [26, 24], [24, 22], [22, 22], [24, 0], [22, 0], [20, 0]]
/**
 * The text area is the card's width less its margins: a narrow card of 320 leaves 320 - 44 = 276,
 * which is below this limit.
 */
const NARROW_TEXT = 300
const READING_PACE = { speed: 40, rest: 3.5 }

export interface CardItem {
  id: number
  type: CommonIconType.Module | CommonIconType.Inventory
  record: ModuleData | InventoryData
  /** The level or count that the pick would bring. */
  level: number
  colors: typeof USUAL_COLORS
}

/**
 * The talent table is asked first, so the moduleId of 0 in an ability must find no record there.
 * Null means that neither table knows the offer.
 */
export function itemOf(player: number, { moduleId, inventoryId }: Offer): CardItem | null {
  const [tables, stats] = [BattleConfigDataManager.Instance, CharaDataManager.Instance]
  const talent = tables.getModuleData(moduleId)
  if (talent) {
    // The level after the pick: a talent at level 4 is shown as 5 and so already shines.
    const level = stats.getModuleLevel(player, moduleId) + 1
    return { id: moduleId, type: CommonIconType.Module, record: talent, level, colors: USUAL_COLORS }
  }
  const record = tables.getInventoryData(inventoryId)
  if (!record) return null
  // Each colour falls back by itself, so a record may set just one of them.
  const colors = {
    face: record.getSelectBgColorStr() || USUAL_COLORS.face,
    label: record.getSelectLabelColorStr() || USUAL_COLORS.label,
    gray: record.getSelectLabelGrayColorStr() || USUAL_COLORS.gray,
  }
  const level = stats.getInventoryNum(player, inventoryId) + 1
  return { id: inventoryId, type: CommonIconType.Inventory, record, level, colors }
}

export function fillFace(body: Node, player: number, { id, type, record, level, colors }: CardItem): void {
  const isTalent = type === CommonIconType.Module
  body.get(Card).set({ kind: isTalent ? 'talent' : 'ability', rarity: record.getRare(), face: colors.face, edge: null })
  body.get(CommonIconNode, 'CommonIconNode').setIcon(id, type, { level, showRankEffects: true })
  body.at('CommonAnimStar').active = body.at('CommonAnimSweep').active = isTalent && level >= SHINING_LEVEL
  setText(body.at('LevelText/Label'), LanguageManager.Instance.getText('common_level', level))
  setText(body.at('SkillNameText'), record.getNameStr())
  setTextColor(body.at('SkillNameText'), colors.label)

  const [area, chips] = [body.at('InfoScrollView'), body.at('TagNode')]
  fillChips(chips, record.getTagTypes(), area.box.width)
  // The text hangs from its upper edge and the chips stand on their lower one, so the space
  // between is what is left. With the area at 60, the chips at -150, 40 high and scaled by 0.9, it
  // is 60 + 150 - 36 - 12 = 162. The chips must be filled first, as that settles their height and
  // scale.
  area.box.height = area.y - chips.y - chips.box.height * chips.scaleY - TEXT_GAP
  const effects = colored(colors.label, markChanges(record.getInfoStr(player, level, true), colors.gray))
  fitTexts(area, effects, colored(colors.gray, record.getDescStr()))
}

/** In "old -> new" the old value steps back. */
function markChanges(effects: string, gray: string): string {
  // Matches only arrows between no-break spaces. In "10 -> 15" written that way, "10 -> " turns
  // gray and 15 keeps the label colour. Leaving ">" out of the run keeps a preceding tag from
  // being drawn in.
  return effects.replaceAll(/[^ >]+\u00a0->\u00a0/g, (old) => colored(gray, old))
}

function fillChips(holder: Node, tags: readonly TagType[], room: number): void {
  for (const [index, chip] of showCopies(holder, tags.length).entries()) chip.get(TagObj).setData(tags[index])
  const lines = holder.get(Layout)
  // Five tags are tried in 5, then 3, then 1 column, and the first layout that fits stays.
  for (const columns of [tags.length, Math.ceil(tags.length / 2), 1]) {
    lines.columns = columns
    lines.updateLayout()
    if (holder.box.width * onPhone(1, SMALLEST_CHIP_SCALE) <= room) break
  }
  // A row of 340 in a room of 300 passes with the factor 0.85, as 289, and is then scaled to 300 /
  // 340, about 0.88. A single column that is still too wide shrinks as far as it must.
  holder.setScale(Math.min(1, room / holder.box.width))
}

function fitTexts(area: Node, effects: string, flavour: string): void {
  const content = area.at('View/Content')
  const write = (name: string, text: string, fontSize: number) => {
    const line = content.at(name)
    line.active = fontSize > 0
    if (line.active)
      Object.assign(line.get(Label), { text, fontSize: readable(fontSize), lineHeight: readable(fontSize) * LEADING })
  }
  // Narrow areas start at the third step, 24 and 22. A flavour size of 0 hides that line to make
  // room for the effects. If nothing fits, the last step stays and the text scrolls.
  for (const [effectSize, flavourSize] of TYPE_STEPS.slice(area.box.width < NARROW_TEXT ? 2 : 0)) {
    write('InfoLabel', effects, effectSize)
    write('DescLabel', flavour, flavourSize)
    content.get(Layout).updateLayout()
    if (content.box.height <= area.box.height) break
  }
  area.get(ScrollView).scrollToTop()
  area.get(ScrollViewAutoScroll).restart(READING_PACE.speed, READING_PACE.rest)
}
