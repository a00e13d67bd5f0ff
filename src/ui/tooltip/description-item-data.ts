import type { XY } from '@/engine'
import type { Dock } from './tooltip-dock'

export enum DescriptionType {
  None = 0,
  Inventory = 1,
  Module = 2,
  Skill = 3,
  Tag = 4,
  DailyChallenge = 5,
  Custom = 99,
}

const NO_OFFSET: XY = { x: 0, y: 0 }

/** One request for a tooltip. */
export class DescriptionItemData {
  /** 0 hides the panel. Kinds that have no table use their own number. */
  itemId = 0
  descriptionType = DescriptionType.None
  /** Shifts the panel from its place beside the cursor. Requests compare it by identity. */
  posOffset = NO_OFFSET
  /** Places on the canvas to stand in, instead of following the cursor. */
  dock: Dock | null = null
  level = 1
  /** The player whose build the texts describe; -1 for none. */
  needShowCharaIndex = -1
  /** `Custom`: the text. `DailyChallenge`: the date, "_" and the rules. */
  customStr = ''
  isHide = false
  bgColorHexStr = '#2D4442'
  /** Only the glossary is shown. */
  onlySubLayout = false
  /** Changing values read "now -> at `level`". */
  needShowLevelChange = false

  constructor(fields: Partial<DescriptionItemData> = {}) {
    Object.assign(this, fields)
  }
}

/** A request for any text. */
export function customTooltip(customStr: string, fields: Partial<DescriptionItemData> = {}): DescriptionItemData {
  const descriptionType = DescriptionType.Custom
  return new DescriptionItemData({ itemId: descriptionType, descriptionType, customStr, ...fields })
}

/** Whether two requests fill a panel with the same. */
export function sameContent(a: DescriptionItemData, b: DescriptionItemData): boolean {
  const fields = ['itemId', 'descriptionType', 'level', 'needShowCharaIndex', 'customStr', 'bgColorHexStr'] as const
  return fields.every((field) => a[field] === b[field])
}
