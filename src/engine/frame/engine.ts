import { assets } from '../assets/assets'
import type { AssetManifest } from '../assets/manifest'
import type { Platform } from '../core/platform'
import { guarded, platform, runtime } from '../core/runtime'
import { tickClips } from '../draw/clip-player'
import { drawTable } from '../draw/draw-table'
import type { Painter } from '../draw/painter'
import { paintScene } from '../draw/scene-walk'
import { tickStreaks } from '../draw/strokes'
import { input } from '../input/input'
import { startAndUpdateComponents } from '../node/component'
import { announceTransformChanges } from '../node/listeners'
import { Node } from '../node/node'
import { Label } from '../text/label'
import { stopEveryTween, tickTweens } from '../tween/tween'
import { updateChangedLayouts } from '../ui/layout'
import { scheduler } from './scheduler'

interface EngineOptions {
  platform: Platform
  /** Without one nothing is drawn. */
  renderer?: Painter
  manifest?: AssetManifest
}

/** The root of the tree. Its children are the cameras, the canvases and the service nodes. */
export class Scene extends Node {
  override activeInHierarchy = true
  override settled = true

  constructor(name: string) {
    super(name)
    drawTable.admit(this)
  }

  find(path: string): Node | null {
    return this.child(path)
  }
}

class Engine {
  scene = new Scene('Scene')
  readonly assets = assets
  readonly input = input
  /** The components' delayed calls. Its own `timeScale` is 0 while a battle is paused. */
  readonly scheduler = scheduler
  /** Multiplies the time of everything that a frame advances. */
  timeScale = 1
  /** A setting, never a measurement: friction and the camera use it as an exponent. */
  targetFrameRate = 60
  private renderer: Painter | null = null
  private waitingForFrame: (() => void)[] = []

  get platform(): Platform {
    return platform()
  }

  /** The number of the frame that is running, or of the last one. */
  get frame(): number {
    return runtime.frame
  }

  /**
   * Switched off for games that nobody sees or inspects, which may then leave out what only changes the picture.
   * They must play exactly as watched ones do. Every start switches it on.
   */
  get isWatched(): boolean {
    return runtime.isWatched
  }

  set isWatched(isWatched: boolean) {
    runtime.isWatched = isWatched
  }

  /** Begins with an empty scene; whatever ran before is destroyed. */
  start(options: EngineOptions): void {
    this.scene.destroy()
    stopEveryTween()
    input.reset()
    runtime.platform = options.platform
    runtime.isWatched = true
    assets.install(options.manifest)
    this.scene = new Scene('Scene')
    this.renderer = options.renderer ?? null
    this.waitingForFrame = []
    this.timeScale = scheduler.timeScale = 1
  }

  /** Resolves after the next frame. */
  nextFrame(): Promise<void> {
    return new Promise((resolve) => this.waitingForFrame.push(resolve))
  }

  step(unscaledDt: number): void {
    this.advance(unscaledDt)
    this.draw()
  }

  /** A frame without its drawing. */
  advance(unscaledDt: number): void {
    const dt = unscaledDt * this.timeScale
    runtime.frame++
    input.feedPads(platform().readPads())
    startAndUpdateComponents(dt)
    scheduler.tick(dt)
    tickTweens(dt)
    tickClips(dt)
    updateChangedLayouts()
    announceTransformChanges()
    tickStreaks(dt)
    if (this.waitingForFrame.length > 0) for (const resolve of this.waitingForFrame.splice(0)) resolve()
  }

  /** Renders the texts of a node before it is shown, so that no later frame has to. */
  prepareTexts(root: Node): void {
    const { renderer } = this
    if (renderer) for (const label of root.getComponentsInChildren(Label)) label.prepare(renderer)
  }

  draw(): void {
    const { renderer, scene } = this
    if (renderer) guarded(() => paintScene(scene, renderer))
  }
}

export const engine = new Engine()
