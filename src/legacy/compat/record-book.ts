import { BattleConfig } from '@/data/config/battle-config'
import { SkillName } from '@/data/vocab'
import { BattleConfigDataManager } from '@/managers'
import { LegacyRecord, type LegacyRow } from './record'
import type { PassiveSkillName } from './vocab'

/** What decides the level and the form of a record that is asked for by its id alone. */
interface Owner {
  getSkillLevel(skillName: number): number
  isEvolved(skillName: number): boolean
}

function liveRecord(id: number, level: number): LegacyRecord | undefined {
  const row = BattleConfig.SkillConfig.find((candidate) => candidate.SkillId === id)
  return row && LegacyRecord.ofLive(row, level)
}

/** The factory's look-ups: its own rows first, then the live ones. */
export class RecordBook {
  /** Of two rows that fit, the later one holds. */
  private readonly rows: LegacyRow[] = []
  private readonly records = new Map<string, LegacyRecord | undefined>()

  constructor(private readonly owner: Owner) {}

  add(...rows: readonly LegacyRow[]): void {
    this.rows.push(...rows)
    this.records.clear()
  }

  /** The Ex form once the skill has evolved; the owned level, but at least 1, unless one is given. */
  getSkillData(id: number, level = Math.max(1, this.owner.getSkillLevel(id))): LegacyRecord | undefined {
    const isEvolved = this.owner.isEvolved(id)
    return this.remember(`${id} ${level} ${isEvolved}`, () => {
      if (level < 1) return undefined
      const rows = this.rows.filter((row) => row.id === id && !row.isEnemy && (row.level ?? 1) <= level)
      const row = rows.findLast(({ isEx }) => isEx && isEvolved) ?? rows.findLast(({ isEx }) => !isEx)
      if (row) return LegacyRecord.of(row, level)
      return BattleConfigDataManager.Instance.getSkillData(id) && liveRecord(id, level)
    })
  }

  getEnemySkillData(id: number): LegacyRecord | undefined {
    return this.remember(`enemy ${id}`, () => {
      const row = this.rows.findLast((candidate) => candidate.id === id && candidate.isEnemy)
      if (row) return LegacyRecord.of(row)
      return BattleConfigDataManager.Instance.getEnemySkillData(id) && liveRecord(id, 1)
    })
  }

  getPassiveSkillData(name: PassiveSkillName, level: number): LegacyRecord | undefined {
    return this.getSkillData(name, level)
  }

  getRotateBladeSkillDataBySkillLevel(level: number): LegacyRecord | undefined {
    return this.getSkillData(SkillName.ROTATE_BLADE, level)
  }

  getGroupIdBySkillName(skillName: number): number {
    return this.getSkillData(skillName)?.getSkillGroupId() ?? 0
  }

  private remember(key: string, make: () => LegacyRecord | undefined): LegacyRecord | undefined {
    if (!this.records.has(key)) this.records.set(key, make())
    return this.records.get(key)
  }
}
