/*
 * Puts the two lists of custom names behind one interface, so that the names page can read, store
 * and suggest names by a `NameKind` alone, and decides whether a name may join a list.
 */
import { Const } from '@/data/vocab'
import { DataManager, GameManager } from '@/managers'
import type { TextKey } from '@/texts/keys'

export enum NameKind {
  MINION = 1,
  ENEMY = 2,
}

interface NameList {
  read(): string[]
  write(names: readonly string[]): void
  defaults(): readonly string[]
}

export const NAME_LISTS: Record<NameKind, NameList> = {
  [NameKind.MINION]: {
    read: () => DataManager.Instance.getCustomMinionNames(),
    write: (names) => DataManager.Instance.setCustomMinionNames(names),
    defaults: () => GameManager.Instance.getDefaultMinionNames(),
  },
  [NameKind.ENEMY]: {
    read: () => DataManager.Instance.getCustomEnemyNames(),
    write: (names) => DataManager.Instance.setCustomEnemyNames(names),
    defaults: () => GameManager.Instance.getDefaultEnemyNames(),
  },
}

/** Why a name cannot be added, or null. The profile joins the names with "_". */
export function objectionTo(name: string, names: readonly string[]): TextKey | null {
  // The first objection wins, so a full list is reported even for an empty name. The comparison is
  // exact: "Bob" and "bob" can stand side by side.
  if (names.length >= Const.MAX_CUSTOM_NAME) return 'name_tip_full'
  if (name.trim() === '') return 'name_tip_input'
  if (name.includes('_')) return 'name_tip_error'
  return names.includes(name) ? 'name_tip_duplicate' : null
}
