import type { Node } from '../node/node'
import type { FontRow, SoundRow } from './manifest'
import type { RemoteFile } from './remote-file'

export class Asset {
  /** How often `addRef` holds it. At 0 `releaseUnused` may let it go. */
  refCount = 0
  /** The last piece of the path. */
  readonly name: string

  /** The id of an asset is its path. */
  constructor(readonly id: string) {
    this.name = id.slice(id.lastIndexOf('/') + 1)
  }

  addRef(): this {
    this.refCount++
    return this
  }

  decRef(): this {
    this.refCount = Math.max(0, this.refCount - 1)
    return this
  }
}

type PrefabBuilder = () => Node
/** `pictures` names frames whose pages must have arrived before the prefab counts as loaded. */
export type PrefabRecipe = PrefabBuilder | { build: PrefabBuilder; pictures: readonly string[] }
export type PrefabTable = Readonly<Record<string, PrefabRecipe>>

export class Prefab extends Asset {
  readonly pictures: readonly string[]
  private readonly build: PrefabBuilder

  constructor(path: string, recipe: PrefabRecipe) {
    super(path)
    this.build = typeof recipe === 'function' ? recipe : recipe.build
    this.pictures = typeof recipe === 'function' ? [] : recipe.pictures
  }

  /** Runs the builder and returns an unparented node. */
  instantiate(): Node {
    return this.build()
  }
}

export class AudioClip extends Asset {
  constructor(
    path: string,
    readonly row: SoundRow,
    readonly file: RemoteFile,
  ) {
    super(path)
  }

  get seconds(): number {
    return this.row.seconds
  }
}

export class Font extends Asset {
  readonly family: string

  constructor(path: string, row: FontRow) {
    super(path)
    this.family = row.family
  }
}
