import { beforeEach, describe, expect, it } from 'vitest'
import { Component, engine, FrameDriver, Node, node, Opacity, type TweenHandle, tween, tweens } from '@/engine'
import { createEngine, type Runner } from '@/platform/headless/runner'

let runner: Runner
beforeEach(() => {
  runner = createEngine()
})

function framesUntil(test: () => boolean): number {
  let frames = 0
  for (; !test() && frames < 1000; frames++) runner.stepNow()
  return frames
}

describe('the frame driver', () => {
  function drive(stamps: number[]): number[] {
    const steps: number[] = []
    const driver = new FrameDriver(
      (dt) => steps.push(dt),
      () => 60,
    )
    for (const stamp of stamps) driver.feed(stamp)
    return steps
  }

  it.each([75, 120, 144, 240])('holds 60 steps a second on a %d Hz display', (hertz) => {
    const steps = drive(Array.from({ length: hertz * 10 }, (_, frame) => (frame * 1000) / hertz))
    expect(Math.abs(steps.length - 600)).toBeLessThanOrEqual(2)
    expect(Math.abs(steps.reduce((sum, dt) => sum + dt) - 10)).toBeLessThan(0.02)
  })

  it('loses no frame of a jittering 60 Hz display, and does not catch up after a gap', () => {
    const stamps = Array.from({ length: 600 }, (_, frame) => (frame * 1000) / 60 + (frame % 2 ? -2 : 2))
    const steps = drive([...stamps, 15_000])
    expect(steps).toHaveLength(601)
    expect(steps.at(-1)).toBe(0.1)
  })
})

it('slows updates and tweens by the time scale', () => {
  const seen: number[] = []
  class Watching extends Component {
    override update(dt: number): void {
      seen.push(dt)
    }
  }
  const target = engine.scene.addChild(new Node())
  target.addComponent(Watching)
  engine.timeScale = 0.2
  tween(target).to(1, { x: 1 }).start()
  expect(framesUntil(() => target.x === 1)).toBe(301)
  expect(seen[0]).toBeCloseTo(0.00333, 5)
})

it('holds scheduled calls, but not tweens, while the scheduler stands', async () => {
  const fired: string[] = []
  const owner = engine.scene.addChild(new Node()).addComponent(Component)
  engine.scheduler.timeScale = 0
  owner.scheduleOnce(() => fired.push('at once'), 0)
  owner.scheduleOnce(() => fired.push('later'), 0.5)
  tween({})
    .delay(0.5)
    .call(() => fired.push('tween'))
    .start()
  await runner.run(1)
  expect(fired).toEqual(['tween'])
  engine.scheduler.timeScale = 1
  expect(framesUntil(() => fired.includes('at once'))).toBe(1)
  expect(framesUntil(() => fired.includes('later'))).toBe(29)
})

describe('tweens', () => {
  it('ease the values but report the raw fraction', () => {
    const seen: number[][] = []
    tween({ x: 0 })
      .to(1, { x: 100 }, { easing: 'sineOut', onUpdate: ({ x }, ratio) => seen.push([ratio, x]) })
      .start()
    for (let i = 0; i < 7; i++) runner.stepNow(0.25)
    expect(seen.map(([ratio]) => ratio)).toEqual([0, 0.25, 0.5, 0.75, 1])
    expect([seen[2][1], seen[4][1]]).toEqual([expect.closeTo(70.71, 2), 100])
  })

  it('pass surplus time on to the next step', () => {
    const target = { x: 0 }
    tween(target).by(0.04, { x: 1 }).repeat(8).start()
    expect(framesUntil(() => tweens.count(target) === 0)).toBe(21)
    expect(target.x).toBe(8)
  })

  it('treat a node and its opacity as separate targets, and end with the node', async () => {
    const target = engine.scene.addChild(node('Target', { opacity: 255 }))
    let called = false
    tween(target)
      .to(1, { x: 100 })
      .call(() => (called = true))
      .start()
    tween(target.get(Opacity))
      .to(1, { opacity: 0 })
      .call(() => (called = true))
      .start()
    tweens.pauseAll(target)
    tween(target).to(1, { y: 100 }).start()
    await runner.run(0.5)
    expect([target.x, target.y > 0, target.get(Opacity).opacity < 255]).toEqual([0, true, true])
    target.destroy()
    await runner.run(1)
    expect([called, tweens.count()]).toEqual([false, 0])
  })

  it('wait for the longest of parallel parts and call nothing once stopped', () => {
    const [a, b] = [{ x: 0 }, { x: 0 }]
    const calls: number[] = []
    const chain: TweenHandle = tween(a)
      .parallel(tween(a).to(0.1, { x: 1 }), tween(b).to(0.3, { x: 1 }))
      .call(() => calls.push(a.x + b.x))
      .call(() => chain.stop())
      .call(() => calls.push(-1))
      .start()
    expect(framesUntil(() => calls.length > 0)).toBe(19)
    expect(calls).toEqual([2])
  })

  it('do not hang on an endless round of no length', async () => {
    let rounds = 0
    tween({})
      .call(() => rounds++)
      .repeatForever()
      .start()
    await runner.run(0.5)
    expect(rounds).toBe(30)
  })
})
