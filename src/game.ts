import { dropGenerators } from '@/core/utils'
import { assets } from '@/engine'
import { buildLaunchScene } from '@/launch-scene'
import { registerLegacyNames } from '@/legacy/registry'
import { prefabTables } from '@/prefab-index'
import { wireManagers } from '@/wiring'

/** Starts the game on an engine that has been started, in the page and headless alike. */
export function launchGame(): void {
  dropGenerators()
  wireManagers()
  for (const table of prefabTables) assets.addPrefabs(table)
  registerLegacyNames()
  buildLaunchScene()
}
