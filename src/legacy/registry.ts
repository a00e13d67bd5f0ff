// The only file of this folder that the game imports.
import { registerFetcher } from '@/engine'
import names from './names.json'

type Area = Record<string, unknown>

/** Each folder with an `index.ts` is fetched when one of its classes is first asked for. */
export const AREAS = import.meta.glob<Area>('./*/index.ts')

export function registerLegacyNames(): void {
  for (const [file, list] of Object.entries<string>(names)) {
    for (const name of list.split(' ')) registerFetcher(name, async () => (await AREAS[file]())[name])
  }
}
