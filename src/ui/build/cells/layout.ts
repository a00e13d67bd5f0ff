/*
 * Builds the nodes that the cell components look up by name, such as "AnimNode/Number/Label" and
 * "AnimNode/Marks", and attaches the component for the kind. Renaming a node here breaks the
 * lookup there.
 */
import { type Component, type Node, type NodeOptions, node, use } from '@/engine'
import type { ScreenPicture } from '@/pictures'
import { badge, icon, itemIcon, onPhone, pressable, TYPE, withParts } from '@/ui/kit'
import type { AbilityMark } from './ability-marks'
import { InventoryListItem, ModuleListItem, SkillListItem2 } from './build-cells'

const CELLS = { module: ModuleListItem, inventory: InventoryListItem, skill: SkillListItem2 }
const MARK_SIGNS: Record<AbilityMark, ScreenPicture> = {
  Treasure: 'sign_chest',
  Character: 'sign_crown',
  Evolution: 'sign_sun',
}

/** "Marks": a hidden sign for each `AbilityMark`, under its name. */
export function abilityMarks(side: number, options: NodeOptions): Node {
  // The nodes take the mark's name because InventoryListItem.label compares it with markOf to
  // choose the sign to show.
  const signs = Object.entries(MARK_SIGNS).map(([mark, sign]) => icon(mark, sign, side, { active: false }))
  return node('Marks', options, signs)
}

/** A square cell for a `BuildCell` to fill; `size` is its side. */
export function buildCell(
  name: string,
  kind: keyof typeof CELLS,
  { size: side = 112, ...options }: Omit<NodeOptions, 'size'> & { size?: number } = {},
): Node {
  // At the default side of 112 the icon measures 106 and a sign about 43. Signs are added for
  // abilities alone, as no other kind's label looks for them.
  return node(
    name,
    withParts({ ...options, size: [side, side] }, pressable(), use<Component>(CELLS[kind])),
    node(
      'AnimNode',
      {},
      itemIcon(side - 6, { y: 3 }),
      kind === 'inventory' && abilityMarks(side * 0.38, { x: -side * 0.33, y: side * 0.33 }),
      badge('Number', '', { x: side / 2 - onPhone(40, 30), y: 16 - side / 2, fontSize: TYPE.smallest }),
    ),
  )
}
