import { Singleton } from '@/core/singleton'

/** The handle of a service that only these screens ask for, so that it needs no line in the game's wiring. */
export function service<T>(name: string, type: new () => T): Singleton<T> {
  const handle = new Singleton<T>(name)
  handle.provide(type)
  return handle
}
