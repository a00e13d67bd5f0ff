import { namesOf, type ScreenTable, UIPathMap } from '@/app/screens/ui-form'
import type { PrefabTable } from '@/engine'

// Every folder keeps its builders in a `prefabs.ts` and every screen in its `layout.ts`; nobody edits this index.
// The layout of a mere widget has no table.
const modules = import.meta.glob<{ prefabs?: PrefabTable; screens?: ScreenTable }>(
  ['./**/prefabs.ts', './ui/**/layout.ts', '!./legacy/**'],
  { eager: true },
)

function byPath(screens: ScreenTable): PrefabTable {
  const entries = namesOf(screens).flatMap((name) => (screens[name] ? [[UIPathMap[name], screens[name]] as const] : []))
  return Object.fromEntries(entries)
}

export const prefabTables: PrefabTable[] = Object.values(modules).map(({ prefabs, screens = {} }) => ({
  ...prefabs,
  ...byPath(screens),
}))
