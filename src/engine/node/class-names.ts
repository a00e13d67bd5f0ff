const fetchers = new Map<string, () => Promise<unknown>>()

/** For a class whose code is not part of the download. */
export function registerFetcher(name: string, fetchClass: () => Promise<unknown>): void {
  fetchers.set(name, fetchClass)
}

/** Resolves to null for a name that nobody has registered. */
export function fetchByName(name: string): Promise<unknown> {
  return fetchers.get(name)?.() ?? Promise.resolve(null)
}
