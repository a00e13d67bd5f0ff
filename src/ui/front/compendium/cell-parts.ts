/*
 * Holds what the compendium cells share: the name label with its colours by level, and the ability
 * icon with its dimming by filter. The makers are used while a cell is built, and the show
 * functions each time an entry is bound to it.
 */
import { CommonIconLevelLabelColor, CommonIconLevelLabelShadowColor, CommonIconType } from '@/data/vocab'
import { clamp, Label, type Node } from '@/engine'
import { BattleConfigDataManager } from '@/managers'
import { bigText, focusable, itemIcon, type Sized, setText, setTextColor, type TextOptions } from '@/ui/kit'
import { CommonIconNode } from '@/ui/widgets/common-icon-node'
import { type BookFilter, matches } from './entries'

/** A name that wraps, and then shrinks, into its box. */
export function nameLabel(options: Sized & Omit<TextOptions, 'size'>): Node {
  const name = bigText('Name', '', options)
  const letters = name.get(Label)
  Object.assign(letters, { mode: 'fixed', wrap: true, lineHeight: letters.fontSize * 1.08 })
  name.box.setSize(options.size[0], options.size[1])
  return name
}

/**
 * Six colours serve all levels: level 0 or 1 takes the first, and 6 or more the last.
 */
export const colorIndexOf = (level: number): number => clamp(level, 1, 6) - 1

export function showName(label: Node, name: string, level: number): void {
  setText(label, name)
  setTextColor(
    label,
    CommonIconLevelLabelColor[colorIndexOf(level)],
    CommonIconLevelLabelShadowColor[colorIndexOf(level)],
  )
}

export const abilityIcon = (name: string, side: number, place: { x?: number; y?: number } = {}): Node =>
  itemIcon(side, { ...place, with: [focusable()] }, name)

/** Dimmed unless it passes the filter. A cell is reused, so an icon without an ability is hidden. */
export function showAbility(icon: Node, id: number | undefined, filter: BookFilter): void {
  // A missing id is looked up as 0. The check below turns away 0 as well, so no icon is set for
  // it.
  const ability = BattleConfigDataManager.Instance.getInventoryData(id ?? 0)
  icon.active = ability !== undefined
  if (!id || !ability) return
  icon
    .get(CommonIconNode)
    .setIcon(id, CommonIconType.Inventory, { canShowDesc: true, forceMask: !matches(ability, filter) })
}
