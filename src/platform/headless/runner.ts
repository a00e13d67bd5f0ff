import {
  type AssetManifest,
  canvasOf,
  engine,
  type KeyCode,
  type MouseButton,
  type Node,
  nodesUnder,
  type PadButton,
  type PadReport,
  PointerEvent,
  paintScene,
  restingPad,
  type TouchEventType,
  type XY,
} from '@/engine'
import { NullPainter } from '@/render/null/null-painter'
import { type HeadlessOptions, HeadlessPlatform } from './headless-platform'

const FRAME = 1 / 60

export interface RunnerOptions extends HeadlessOptions {
  manifest?: AssetManifest
}

export type PadState = Partial<
  Pick<PadReport, 'isStandard' | 'leftStick' | 'rightStick' | 'dpad'> & Record<PadButton, number>
>

/** Starts the engine afresh in plain Node. Everything but drawing is real, and time passes only by stepping. */
export function createEngine(options: RunnerOptions = {}): Runner {
  const platform = new HeadlessPlatform(options)
  engine.start({ platform, manifest: options.manifest })
  return new Runner(platform)
}

export class Runner {
  constructor(readonly platform: HeadlessPlatform) {}

  /** Lets waiting promises finish before and after, since start-up and battle loading are chains of them. */
  async step(dt = FRAME): Promise<void> {
    this.platform.clock.advance(dt * 1000)
    await promisesSettled()
    engine.step(dt)
    await promisesSettled()
  }

  /** A frame for stretches in which nothing waits for a promise. */
  stepNow(dt = FRAME): void {
    this.platform.clock.advance(dt * 1000)
    engine.step(dt)
  }

  async run(seconds: number, fps = 60): Promise<void> {
    for (let frame = Math.round(seconds * fps); frame > 0; frame--) await this.step(1 / fps)
  }

  /** Steps until the test returns something, and returns that. */
  async waitFor<T>(test: () => T, maxSeconds = 10): Promise<NonNullable<T>> {
    for (let waited = 0; waited <= maxSeconds; waited += FRAME) {
      const answer = test()
      if (answer) return answer
      await this.step()
    }
    throw new Error(
      [`Still waiting after ${maxSeconds} s for ${test.toString()}`, ...this.platform.errors.slice(0, 3)].join('\n'),
    )
  }

  /** The nodes that would be drawn, from below. */
  drawList(): Node[] {
    const drawn: Node[] = []
    paintScene(engine.scene, new NullPainter(), (node) => drawn.push(node))
    return drawn
  }

  nodeCount(): number {
    let count = 0
    engine.scene.walk(() => count++)
    return count
  }

  /** Without `down`, a press and its release. */
  key(code: KeyCode, down?: boolean): void {
    engine.input.feedKey(code, down ?? true)
    if (down === undefined) engine.input.feedKey(code, false)
  }

  /** The mouse, in screen space. */
  pointer(action: 'move' | 'down' | 'up', place: XY, button: MouseButton = 'left'): void {
    if (action === 'move') engine.input.feedMouseMove(place)
    else engine.input.feedMouseButton(place, button, action === 'down')
  }

  wheel(place: XY, amount: number): void {
    engine.input.feedWheel(place, amount)
  }

  touch(type: TouchEventType, place: XY, id = 0): void {
    engine.input.feedTouch(type, id, place)
  }

  /** Connects a pad and holds this state from the next frame on; null disconnects it. */
  pad(state: PadState | null, id = 0): void {
    if (!state) {
      this.platform.pads.delete(id)
      return
    }
    const rest = restingPad(id)
    const { isStandard = true, leftStick = rest.leftStick, rightStick = rest.rightStick, dpad = rest.dpad } = state
    const buttons = { ...rest.buttons }
    for (const name of Object.keys(buttons) as PadButton[]) buttons[name] = state[name] ?? 0
    this.platform.pads.set(id, { ...rest, isStandard, leftStick, rightStick, dpad, buttons })
  }

  /** Clicks the middle of a node, or of the one at a path from the scene. Throws when the click does not reach it. */
  click(target: Node | string): void {
    const node = typeof target === 'string' ? engine.scene.at(target) : target
    const place = screenMiddleOf(node)
    let reached = false
    const notice = () => {
      reached = true
    }
    const above = nodesUnder(new PointerEvent('touch-start', place.x, place.y))
    node.on('touch-start', notice)
    this.pointer('move', place)
    this.pointer('down', place)
    node.off('touch-start', notice)
    this.pointer('up', place)
    if (!reached)
      throw new Error(`"${node.name}" is hidden or covered; there lie: ${above.map(({ name }) => name).join(', ')}`)
  }

  blur(): void {
    engine.input.loseFocus()
  }

  hide(hidden = true): void {
    if (hidden) this.blur()
    this.platform.host.setHidden(hidden)
  }

  /** Keeps the load of an asset's file waiting until the returned function is called. */
  hold(file: string): () => void {
    return this.platform.hold(file)
  }
}

export function screenMiddleOf(node: Node): XY {
  const { box } = node
  const middle = node.toWorld({ x: box.left + box.width / 2, y: box.bottom + box.height / 2 })
  return canvasOf(node)?.camera?.worldToScreen(middle) ?? middle
}

/** A turn of the event loop also lets imports and sockets through. An unwatched game needs neither, and saves a tenth. */
function promisesSettled(): Promise<void> {
  return new Promise((resolve) => {
    if (engine.isWatched) setImmediate(resolve)
    else queueMicrotask(() => process.nextTick(resolve))
  })
}
