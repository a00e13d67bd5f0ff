import type { ComponentClass } from './component'

const classes = new Map<string, ComponentClass>()

/** For the few components that are looked up by a name in data: the build renames classes, but not these names. */
export function registerClass(name: string, type: ComponentClass): void {
  classes.set(name, type)
}

export function classByName(name: string): ComponentClass | null {
  return classes.get(name) ?? null
}

const fetchers = new Map<string, () => Promise<unknown>>()

/** For a class whose code is not part of the download. */
export function registerFetcher(name: string, fetchClass: () => Promise<unknown>): void {
  fetchers.set(name, fetchClass)
}

/** Resolves to null for a name that nobody has registered. */
export function fetchByName(name: string): Promise<unknown> {
  return fetchers.get(name)?.() ?? Promise.resolve(classByName(name))
}
