/*
 * Pins down vocabulary values: no two members of a checked enum share one, a few irregular ones
 * stay as they are, and host texts match letter for letter.
 */
import { expect, it } from 'vitest'
import {
  AchievementName,
  DataStoreKey,
  EventKey,
  PackageType,
  PropertyType,
  packageTypeOf,
  SkillName,
  SpecialWordType,
} from '.'

it.each([
  ['PropertyType', PropertyType],
  ['SkillName', SkillName],
  ['SpecialWordType', SpecialWordType],
  ['EventKey', EventKey],
  ['AchievementName', AchievementName],
])('each member of %s has a value of its own', (_, vocabulary) => {
  // A numeric enum also maps each number back to its name, so keys such as '1050' are dropped and
  // only real members are compared.
  const members = Object.entries(vocabulary).filter(([name]) => Number.isNaN(Number(name)))
  expect(new Set(members.map(([, value]) => value)).size).toBe(members.length)
})

it('keeps the values that saves rely on where they break the pattern', () => {
  // Looks up names by number; `undefined` means that no member has 1079 or 2303.
  expect([1050, 1825, 1079, 2303].map((type) => PropertyType[type])).toEqual([
    'CRIT_DAMAGE_ADD_BY_FREEZE',
    'SKILL_206_MULTI_CAST',
    undefined,
    undefined,
  ])
  expect(EventKey.EX_DAMAGE_UP_STRATEGY_GET).toBe('EX_DAMAGE_UP_STRATEGY_UP')
  expect(DataStoreKey.SETTING_LANGUAGE_TYPE).toBe('SETTING_LANGUAGE')
})

it.each([
  ['windows', PackageType.STEAM],
  ['taptappc', PackageType.TAPTAP_PC],
  ['Windows', PackageType.TAPTAP],
  ['constructor', PackageType.TAPTAP],
  [undefined, PackageType.TAPTAP],
])('takes the host text %s for package %i', (text, type) => {
  expect(packageTypeOf(text)).toBe(type)
})
