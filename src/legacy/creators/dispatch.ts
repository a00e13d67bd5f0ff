/*
 * Turns a skill id or a sub-skill record into a call of the matching creator. Both paths look the
 * creator up by the record's skill name in the tables of casts. A missing record or table entry
 * ends the call without an error.
 */
import type { SubSkillParam } from '../compat/bullet'
import type { LegacyRecord } from '../compat/record'
import type { Factory } from '../factory/factory'
import { CASTS, SUB_SKILLS } from './casts'

/** One attack of a weapon or skill. Every refusal is silent. */
export function createBullet(factory: Factory, skillId: number): void {
  const chara = factory._charaNode
  const record = factory.config.getSkillData(skillId)
  if (factory._needStopAttack || !chara || !record) return
  // Refreshes the shared position vector before any creator runs, so that it holds the character's
  // place at this attack.
  chara.getWorldPosition(factory._charaTempWorldPos)
  // A lone cast also fills `ex` through the default, and an unlisted skill leaves both undefined.
  const [ordinary, ex = ordinary] = CASTS[record.getSkillName()] ?? []
  const cast = record.isEx() ? ex : ordinary
  cast?.(factory, record, chara)
}

export function createSubSkillBullet(
  factory: Factory,
  record: LegacyRecord | undefined,
  param?: SubSkillParam,
  charaId?: number,
): void {
  if (record) SUB_SKILLS[record.getSkillName()]?.(factory, record, param, charaId)
}
