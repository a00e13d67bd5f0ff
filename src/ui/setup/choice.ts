// What the picker offers, and the choice that it remembers on this device.
import { Utils } from '@/core/utils'
import { range } from '@/data/range'
import { InstanceDifficulty } from '@/data/vocab'
import { GameManager } from '@/managers'

export const ROLES = [101, 108, 117, 124]
export const WEAPONS = range(101, 114)
export const DIFFICULTIES = [InstanceDifficulty.EASY, InstanceDifficulty.NORMAL, InstanceDifficulty.HARD]

/** One player, two on this machine, or one with the computer partner. */
export type Company = 'one' | 'two' | 'partner'

/** A phone has no focus rings, so a second person could never answer a screen. */
export function companies(): Company[] {
  return GameManager.Instance.isMobie() ? ['one', 'partner'] : ['one', 'two', 'partner']
}

export interface Loadout {
  role: number
  weapon: number
}

export interface Choice {
  company: Company
  difficulty: InstanceDifficulty
  /** Of both players, also while only one plays. */
  loadouts: Loadout[]
}

/** Not in the profile, which takes back every selection that is only lent. */
const STORAGE_KEY = 'picker_choice'

function readStored(): Partial<Choice> | null {
  try {
    return JSON.parse(Utils.localStorageGetItemNoUid(STORAGE_KEY) || 'null')
  } catch {
    return null
  }
}

function offeredOr<T>(offers: readonly T[], wish: T | undefined, usual: T): T {
  return offers.find((offer) => offer === wish) ?? usual
}

/** Whatever is missing, damaged or not on offer gives way to the usual. */
export function lastChoice(): Choice {
  const stored = readStored()
  return {
    company: offeredOr(companies(), stored?.company, 'one'),
    difficulty: offeredOr(DIFFICULTIES, stored?.difficulty, InstanceDifficulty.NORMAL),
    loadouts: [0, 1].map((player) => ({
      role: offeredOr(ROLES, stored?.loadouts?.[player]?.role, ROLES[player]),
      weapon: offeredOr(WEAPONS, stored?.loadouts?.[player]?.weapon, WEAPONS[player]),
    })),
  }
}

export function rememberChoice(choice: Choice): void {
  Utils.localStorageSetItemNoUid(STORAGE_KEY, JSON.stringify(choice))
}

/** Of those who take part. */
export function playingLoadouts({ company, loadouts }: Choice): Loadout[] {
  return loadouts.slice(0, company === 'one' ? 1 : 2)
}
