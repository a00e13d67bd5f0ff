/*
 * Compares the classes that each area exports with `names.json`, the same list from which
 * `registerLegacyNames` registers them, and fetches one by name.
 */
import { expect, test } from 'vitest'
import { fetchByName } from '@/engine'
import { AREAS, registerLegacyNames } from './registry'

test('every exported class is registered under its name', async () => {
  const lists: Record<string, string> = {}
  for (const [file, fetchArea] of Object.entries(AREAS)) {
    const names = Object.keys(await fetchArea()).filter((name) => /^[A-Z]/.test(name))
    // Sorted, so that reordering exports does not alter the snapshot.
    lists[file] = names.sort().join(' ')
  }
  await expect(`${JSON.stringify(lists, null, 2)}\n`).toMatchFileSnapshot('names.json')
})

test('a registered name fetches its class', async () => {
  registerLegacyNames()
  expect(await fetchByName('BattleObjectManager999')).toBe((await import('./factory')).BattleObjectManager999)
  expect(await fetchByName('BattleObjectManager998')).toBeNull()
})
