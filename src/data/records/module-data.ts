import type { ModuleRow } from '../config/row-types'
import { PassiveItem } from './item'
import type { PropertyData } from './property-data'

/** A talent: chosen for free on a level-up, one level at a time. */
export class ModuleData extends PassiveItem {
  constructor(private readonly row: ModuleRow) {
    super('module', row.ModuleId, row.ModuleType, row)
  }

  getModuleId(): number {
    return this.id
  }
  getMaxLevel(): number {
    return this.row.MaxLevel
  }

  protected describe(line: PropertyData, charaIndex: number, level: number, showChange: boolean): string {
    return line.getDescStrByLevel(charaIndex, level, showChange)
  }
}
