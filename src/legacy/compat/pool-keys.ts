import { assets, type PrefabTable } from '@/engine'

/** Some paths name a live prefab too, with another class on it, and pools go by path. */
const PREFIX = 'legacy/'

export function addLegacyPrefabs(table: PrefabTable): void {
  assets.addPrefabs(Object.fromEntries(Object.entries(table).map(([path, recipe]) => [PREFIX + path, recipe])))
}

/** The older factory's own prefab of that path; the live one if it has none. */
export function poolKeyOf(path: string): string {
  return assets.has(PREFIX + path, 'prefab') ? PREFIX + path : path
}
