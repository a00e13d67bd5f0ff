import type { PrefabTable } from '@/engine'

// Every subsystem keeps its builders in a `prefabs.ts` and every screen in its `layout.ts`; nobody edits this index.
// The layout of a mere widget has no table.
const modules = import.meta.glob<{ prefabs?: PrefabTable }>(['./**/prefabs.ts', './ui/**/layout.ts'], {
  eager: true,
})

export const prefabTables: PrefabTable[] = Object.values(modules).map(({ prefabs }) => prefabs ?? {})
