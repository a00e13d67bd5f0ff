/*
 * Fades full-screen pictures in and out to match the selected chapter, difficulty and Erosion.
 * `backdrop` builds one transparent sprite per layer name; `refresh` then works out a share from 0
 * to 1 for each layer and hands it to `fade`, which touches only those whose share has changed.
 */
import { InstanceType } from '@/data/vocab'
import { Blocker, Component, clamp, type Node, use } from '@/engine'
import { DataManager } from '@/managers'
import { BLEED, fadeTo, INK, plate } from '@/ui/kit'
import { LoadedSprite, loadedSprite } from '@/ui/widgets/loaded-sprite'
import { activeErosion, CHAPTERS, DIFFICULTIES, EROSION_CAP } from './selection'

const INSTANCES = [...CHAPTERS, InstanceType.VIDEO, InstanceType.TRAIN]
/**
 * Each name serves both as the child's name and as the end of its picture's path, so the two must
 * change together.
 */
const LAYERS = [
  ...INSTANCES.map((type) => `backdrop_${type}`),
  ...DIFFICULTIES.map((difficulty) => `difficulty_${difficulty}`),
  'erosion',
]
const SECONDS = { instance: 0.3, difficulty: 0.2 }

/** The chapter's scenery under the difficulty's. Each layer is a large picture, fetched when it is first seen. */
export class Backdrop extends Component {
  private readonly shares = new Map<string, number>()

  refresh(): void {
    const instance: number = DataManager.Instance.getSelectInstanceType()
    const difficulty: number = DataManager.Instance.getSelectInstanceDifficulty()
    // At half the cap this is 0.5, and the chosen difficulty and the Erosion layer each go to an
    // opacity of 127.5.
    const eroded = clamp(activeErosion() / EROSION_CAP, 0, 1)
    for (const type of INSTANCES) this.fade(`backdrop_${type}`, Number(type === instance), SECONDS.instance)
    for (const each of DIFFICULTIES)
      this.fade(`difficulty_${each}`, each === difficulty ? 1 - eroded : 0, SECONDS.difficulty)
    this.fade('erosion', eroded, SECONDS.difficulty)
  }

  private fade(name: string, share: number, seconds: number): void {
    // A layer without an entry counts as 0, the opacity it was built with, so its picture is not
    // requested until it is wanted.
    if (share === (this.shares.get(name) ?? 0)) return
    this.shares.set(name, share)
    const layer = this.node.at(name)
    layer.get(LoadedSprite).show(`ui/setup_${name}`)
    fadeTo(layer, 255 * share, seconds)
  }
}

export function backdrop(): Node {
  const layers = LAYERS.map((name) => loadedSprite(name, { opacity: 0 }))
  return plate('Backdrop', INK, 0, { size: BLEED, with: [use(Blocker), use(Backdrop)] }, layers)
}
