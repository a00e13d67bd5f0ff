// What a snapshot of the right shape must also mean. It may come from a damaged save or from the other player.
import { Const, InstanceDifficulty, SkillType } from '@/data/vocab'
import { CANVAS_WIDTH } from '@/engine'
import { BattleConfigDataManager } from '@/managers'
import type { Pairs, SnapshotFields } from './snapshot-format'

type Rules = { [Key in keyof SnapshotFields]?: (value: SnapshotFields[Key]) => boolean }

/** Far beyond the longest endless run. Effects repeat for each copy, so millions would freeze the game. */
const MOST_LEVELS = 20_000

const registry = () => BattleConfigDataManager.Instance

const isCount = (value: number) => Number.isInteger(value) && value >= 0
const areAmounts = (values: number[]) => values.every((value) => value >= 0)
const totalOf = (owned: Pairs) => owned.reduce((sum, [, level]) => sum + level, 0)
const areLevels = (players: Pairs[]) =>
  players.every((owned) => owned.every(([, level]) => isCount(level)) && totalOf(owned) <= MOST_LEVELS)
const hasWeapon = (skills: Pairs) =>
  skills.some(([id, level]) => level > 0 && registry().getSkillData(id)?.getSkillType() === SkillType.Main)

/** Unknown ids in the lists of owned, locked and damaging things do no harm, and pass. */
const RULES: Rules = {
  AppVersion: (version) => version === Const.APP_VERSION,
  InstanceId: (id) => Boolean(registry().getInstanceData(id)),
  InstanceDifficulty: (level) => isCount(level) && level >= InstanceDifficulty.EASY && level <= InstanceDifficulty.HELL,
  CurBattleCount: isCount,
  CurReviveCount: isCount,
  CurDayCount: isCount,
  CurChooseLayer: isCount,
  CurChooseId: isCount,
  BattleChooseLayerRandOffsetXsMap: (layers) => layers.every(([, xs]) => xs.every((x) => Math.abs(x) <= CANVAS_WIDTH)),
  ChooseConfigRandomIndex: isCount,
  CharaLevel: isCount,
  CurExp: (exp) => exp >= 0,
  CurMoney: areAmounts,
  CurInfluence: areAmounts,
  CurPlayingRoleIds: (ids) => ids.every((id) => registry().getRoleData(id)),
  OwnedSkillIds: (players) => areLevels(players) && players.every(hasWeapon),
  OwnedModuleIds: areLevels,
  OwnedInventoryIds: areLevels,
}

export function implausibleKeys(fields: SnapshotFields): string[] {
  const holds = <Key extends keyof SnapshotFields>(key: Key) => RULES[key]?.(fields[key]) ?? true
  return (Object.keys(RULES) as (keyof Rules)[]).filter((key) => !holds(key))
}
