import { expect, it } from 'vitest'
import {
  AchievementName,
  DataStoreKey,
  EventKey,
  PackageType,
  packageTypeOf,
  PropertyType,
  SkillName,
  SpecialWordType,
} from '.'

it.each([
  ['PropertyType', PropertyType, 2044],
  ['SkillName', SkillName, 280],
  ['SpecialWordType', SpecialWordType, 125],
  ['EventKey', EventKey, 179],
  ['AchievementName', AchievementName, 32],
])('%s has all its members, each with a value of its own', (_, vocabulary, size) => {
  const members = Object.entries(vocabulary).filter(([name]) => Number.isNaN(Number(name)))
  expect(members).toHaveLength(size)
  expect(new Set(members.map(([, value]) => value)).size).toBe(size)
})

it('keeps the values that saves rely on where they break the pattern', () => {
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
