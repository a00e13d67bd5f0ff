import type { ComponentClass } from './component'

const classes = new Map<string, ComponentClass>()

/** For the few components that are looked up by a name in data: the build renames classes, but not these names. */
export function registerClass(name: string, type: ComponentClass): void {
  classes.set(name, type)
}

export function classByName(name: string): ComponentClass | null {
  return classes.get(name) ?? null
}
