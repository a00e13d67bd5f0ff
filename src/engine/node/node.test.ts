/*
 * Runs small scenes on the headless engine to pin down when component hooks run, and how emitting,
 * converting between spaces and cloning behave. Components and plain handlers push words into one
 * shared log, and reading it also empties it, so an expectation covers just what has happened
 * since the last reading. Hooks that follow from a move or a switch are checked right after the
 * call, while start and update first need a frame from the runner.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import {
  Button,
  Component,
  clone,
  Emitter,
  engine,
  isValid,
  Label,
  label,
  Node,
  node,
  Sprite,
  sprite,
  tween,
  use,
  WHITE_FRAME,
} from '@/engine'
import { createEngine, type Runner } from '@/platform/headless/runner'
import { allowErrors } from '@/testing/logged-errors'

let runner: Runner
let log: string[]

class Logging extends Component {
  whileLoading?: (self: Node) => void

  override onLoad(): void {
    this.note('load')
    this.whileLoading?.(this.node)
  }
  override onEnable(): void {
    this.note('enable')
  }
  override start(): void {
    this.note('start')
  }
  override update(): void {
    this.note('update')
  }
  override onDisable(): void {
    this.note('disable')
  }
  override onDestroy(): void {
    this.note('destroy')
  }

  private note(hook: string): void {
    log.push(`${this.node.name} ${hook}`)
  }
}

/**
 * The children are parented before the node itself reaches the scene, so no hook runs until the
 * whole branch is attached.
 */
const logging = (name: string, whileLoading?: (self: Node) => void, ...children: Node[]) =>
  node(name, { with: [use(Logging, { whileLoading })] }, children)
const taken = () => log.splice(0).join(', ')

beforeEach(() => {
  log = []
  runner = createEngine()
  // Drops whatever was logged while the engine was being made.
  log = []
})

describe('component hooks', () => {
  it('run all loads, then all enables, inside the parenting call; start comes in the next frame', async () => {
    logging('A', undefined, logging('B')).setParent(engine.scene)
    expect(taken()).toBe('A load, B load, A enable, B enable')
    await runner.step()
    expect(taken()).toBe('A start, B start, A update, B update')
  })

  it('do not run on a template that its parent hides while loading', async () => {
    const template = logging('B')
    // A loads before its child, so B is switched off in time to miss even its own load.
    logging('A', () => (template.active = false), template).setParent(engine.scene)
    await runner.run(10 / 60)
    expect(taken()).not.toContain('B')
    template.active = true
    expect(taken()).toBe('B load, B enable')
  })

  it('only disable and enable a pooled node, which then is updated last', async () => {
    const pool = engine.scene.addChild(node('Pool', { active: false }))
    const [x, y] = ['X', 'Y', 'Z'].map((name) => engine.scene.addChild(logging(name)))
    await runner.step()
    // Clears the loads, enables and first updates, so that the moves below are judged alone.
    taken()
    x.setParent(pool)
    x.setParent(engine.scene)
    // Both parents are active here, so this move runs neither hook.
    x.setParent(engine.scene.addChild(new Node('Other')))
    expect(taken()).toBe('X disable, X enable')
    await runner.step()
    expect(taken()).toBe('Y update, Z update, X update')
    y.get(Logging).enabled = false
    expect(taken()).toBe('Y disable')
  })

  it('stop at a node that destroys itself while loading, and its siblings go on', async () => {
    const child = node('Child', { x: 5 })
    const doomed = logging(
      'A',
      (self) => {
        self.destroy()
        log.push(`valid ${isValid(self)}`)
      },
      child,
    )
    node('Root', { x: 10 }, doomed, logging('B')).setParent(engine.scene)
    tween(child)
      .call(() => log.push('tween'))
      .start()
    await runner.step()
    // A gets no enable after its destroy, and the tween started on its child afterwards has not
    // made its call.
    expect(taken()).toBe('A load, A destroy, valid false, B load, B enable, B start, B update')
    // A destroyed branch keeps its links upwards for reading: 5 + 0 + 10 = 15, although `parent`
    // already gives null.
    expect(child.worldX).toBe(15)
    expect(doomed.parent).toBeNull()
  })

  it('survive a hook that throws', async () => {
    allowErrors(/broken/)
    const throwing = logging('A', () => {
      throw new Error('broken')
    })
    node('Root', {}, throwing, logging('B')).setParent(engine.scene)
    expect(taken()).toBe('A load, B load, A enable, B enable')
    expect(runner.platform.errors).toHaveLength(1)
  })
})

it('emits to the handlers that were present and still are', () => {
  allowErrors(/broken/)
  const bus = new Emitter()
  const [two, three, four] = [2, 3, 4].map((number) => () => log.push(`${number}`))
  // Changes the handlers in the middle of an emit: two is gone before its turn, and four must wait
  // for the next emit.
  const one = () => {
    bus.off('key', one)
    bus.off('key', two)
    bus.on('key', four)
    throw new Error('broken')
  }
  // Adding three twice still logs it once per emit.
  for (const handler of [one, two, three, three]) bus.on('key', handler)
  bus.emit('key')
  expect(taken()).toBe('3')
  bus.emit('key')
  expect(taken()).toBe('3, 4')
})

it('converts places through turned and scaled parents, whatever the pose', () => {
  const child = node('Child', { x: 10 })
  // The child's 10 is scaled to 20, turned to point up, then moved: (0, 20) + (100, 50) = (100,
  // 70). The pose's 500 is for drawing alone and must not count.
  const parent = engine.scene.addChild(node('Parent', { x: 100, y: 50, angle: 90, scale: [2, 1] }, child))
  parent.ensurePose().x = 500
  expect([child.worldX, child.worldY]).toEqual([expect.closeTo(100), expect.closeTo(70)])
  // Backwards, (100, 90) less the parent's place is (0, 40), turned back (40, 0), and divided by
  // the scale of 2 gives x = 20.
  child.worldPosition = { x: 100, y: 90 }
  expect([child.x, child.y]).toEqual([expect.closeTo(20), expect.closeTo(0)])
  child.setParent(engine.scene, true)
  expect([child.x, child.y, child.angle]).toEqual([expect.closeTo(100), expect.closeTo(90), 90])
})

it('clones what is shown, with references into the copy and without listeners', () => {
  const face = sprite('Face', WHITE_FRAME, { size: [30, 40], sprite: { tint: '#ff000080' } })
  // Letters measure half the font size here, so nine of them need 90 and wrap into two lines in a
  // width of 50.
  const caption = label('Caption', 'aaaa bbbb', { size: [50, 10], label: { fontSize: 20, mode: 'grow' } })
  const original = node('Card', { active: false, with: [use(Button, { target: face })] }, face, caption)
  original.on('click', () => log.push('click'))
  const copy = clone(original)
  // Writes a channel in place, which would show in the original too if both shared one colour.
  copy.get(Sprite, 'Face').tint.g = 9
  copy.emit('click')
  expect(copy.active).toBe(false)
  expect(copy.get(Button).target).toBe(copy.at('Face'))
  expect([face.get(Sprite).tint.toHex(), copy.get(Sprite, 'Face').tint.toHex()]).toEqual(['#ff000080', '#ff090080'])
  expect([copy.at('Face').box.width, copy.get(Label, 'Caption').lineCount]).toEqual([30, 2])
  expect(taken()).toBe('')
})
