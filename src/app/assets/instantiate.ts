import { clone, Node, type Prefab } from '@/engine'

/** A new, unparented node: built from a prefab, or the copy of a template node. */
export function KelInstantiate(source: Prefab | Node): Node {
  return source instanceof Node ? clone(source) : source.instantiate()
}
