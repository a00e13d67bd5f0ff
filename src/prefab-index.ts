import type { PrefabTable } from '@/engine'

/** Every subsystem keeps its builders in a `prefabs.ts` and every screen in its `layout.ts`; nobody edits this index. */
export const prefabTables = Object.values(
  import.meta.glob<{ prefabs?: PrefabTable }>(['./**/prefabs.ts', './{app,ui}/**/layout.ts'], { eager: true }),
).flatMap(({ prefabs }) => prefabs ?? [])
