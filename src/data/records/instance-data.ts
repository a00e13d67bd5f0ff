/*
 * Gives read access to one instance row; the module limit alone is not taken from the row but is
 * the same for each instance.
 */
import type { InstanceType, MapType } from '@/data/vocab'
import type { InstanceRow } from '../config/row-types'

const MAX_MODULE_NUM = 6

/** A chapter or mode: its experience curve and its days. */
export class InstanceData {
  constructor(private readonly row: InstanceRow) {}

  getInstanceId(): number {
    return this.row.InstanceId
  }
  getInstanceType(): InstanceType {
    return this.row.InstanceType
  }
  getExpTempId(): number {
    return this.row.ExpTempId
  }
  getMapType(): MapType {
    return this.row.MapType
  }
  getDayIds(): readonly number[] {
    return this.row.DayIds
  }
  /**
   * Undefined outside the list: with three days the indexes run from 0 to 2.
   */
  getDayIdByIndex(index: number): number | undefined {
    return this.row.DayIds[index]
  }
  /** @public */
  getDayNum(): number {
    return this.row.DayIds.length
  }
  /** @public */
  getMaxModuleNum(): number {
    return MAX_MODULE_NUM
  }
}
