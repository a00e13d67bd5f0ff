/*
 * Checks how display frames become steps and drawings, and how time scales, scheduled calls and
 * tweens count those steps. The driver tests feed timestamps to a `FrameDriver` of their own,
 * whose callbacks record what it does, so the engine takes no part in them. The other tests step
 * the shared engine through a headless runner, made before each test. Many of their expected
 * values are exact frame counts at 60 steps a second.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { Component, engine, FrameDriver, Node, node, Opacity, type TweenHandle, tween, tweens } from '@/engine'
import { createEngine, type Runner } from '@/platform/headless/runner'

let runner: Runner
beforeEach(() => {
  runner = createEngine()
})

/**
 * Tests before it steps, so a condition that already holds gives 0. The cap turns a wait without
 * end into a failed count.
 */
function framesUntil(test: () => boolean): number {
  let frames = 0
  for (; !test() && frames < 1000; frames++) runner.stepNow()
  return frames
}

describe('the frame driver', () => {
  /** The steps before each drawing, for display frames at these milliseconds. */
  function drive(stamps: number[]): number[][] {
    // Steps gather in `steps` until a drawing takes them as one entry. The clock stands at 0, so
    // steps and drawings seem to cost no time.
    const drawn: number[][] = []
    let steps: number[] = []
    const driver = new FrameDriver(
      (dt) => steps.push(dt),
      () => {
        drawn.push(steps)
        steps = []
      },
      () => 60,
      () => 0,
    )
    for (const stamp of stamps) driver.feed(stamp)
    return drawn
  }

  function stampsOf(hertz: number, seconds: number, jitter = (_frame: number) => 0): number[] {
    return Array.from({ length: hertz * seconds }, (_, frame) => (frame * 1000) / hertz + jitter(frame))
  }

  // At 144 Hz every second display frame draws, with one step of 1/72 s. At 20 Hz each drawing
  // follows two steps of 1/40 s.
  it.each([
    [20, 20, 2],
    [30, 30, 2],
    [50, 50, 1],
    [59.94, 59.94, 1],
    [60, 60, 1],
    [75, 75, 1],
    [90, 90, 1],
    [100, 100, 1],
    [119.88, 59.94, 1],
    [120, 60, 1],
    [144, 72, 1],
    [165, 82.5, 1],
    [240, 60, 1],
  ])('on a %d Hz display draws %d times a second, evenly, after %d steps each', (hertz, drawings, steps) => {
    const dt = expect.closeTo(1 / drawings / steps, 6)
    // Even 20 Hz gives about 600 drawings in 30 seconds, so the last 500 leave out the settling at
    // the start.
    expect(drive(stampsOf(hertz, 30)).slice(-500)).toEqual(Array(500).fill(Array(steps).fill(dt)))
  })

  // The first jitter makes the gaps swing between about 12.7 and 20.7 ms. The second cuts each
  // stamp down to whole milliseconds: 0, 8, 16, 25.
  it.each([
    ['a jittering 60 Hz display', 60, (frame: number) => (frame % 2 ? -2 : 2)],
    ['a 120 Hz display whose browser tells whole milliseconds', 120, (frame: number) => -((frame * 1000) / 120) % 1],
  ])('keeps the rhythm of %s', (_, hertz, jitter) => {
    const settled = drive(stampsOf(hertz, 10, jitter)).slice(-500)
    expect(settled.filter(([dt, ...more]) => Math.abs(dt - 1 / 60) > 0.005 || more.length > 0)).toEqual([])
  })

  it('makes up for a frame that the display missed, but not for a long gap', () => {
    // Stamp 118 is left out, so the gap before 119 is worth two steps. The gap of some 13 seconds
    // up to 15,000 ms yields just two steps of 0.05 s.
    const stamps = stampsOf(60, 2)
    const drawn = drive([...stamps.slice(0, -2), stamps[119], 15_000])
    expect(drawn.slice(-2)).toEqual([
      [expect.closeTo(1 / 60, 6), expect.closeTo(1 / 60, 6)],
      [0.05, 0.05],
    ])
  })

  /** The steps before each drawing on a machine that needs time for both, from 10 seconds after it stood still a moment. */
  function driveMachine(hertz: number, stepWork: number, drawWork: number): number[] {
    const period = 1000 / hertz
    let now = 0
    let steps = 0
    let drawn: number[] = []
    const driver = new FrameDriver(
      () => {
        now += stepWork
        steps++
      },
      () => {
        now += drawWork
        drawn.push(steps)
        steps = 0
      },
      () => 60,
      () => now,
    )
    const runFor = (seconds: number) => {
      // Work moves `now`, and the next feed waits for the following refresh. Two steps of 40 ms
      // and a drawing of 10 ms end at 90 ms, so at 60 Hz the next feed comes at 100 ms: ten
      // drawings a second. The 0.01 keeps the loop moving when `now` already lies on a refresh.
      for (const end = now + seconds * 1000; now < end - 1; now = Math.ceil(now / period + 0.01) * period)
        driver.feed(now)
    }
    runFor(10)
    now += 20 * period
    runFor(10)
    drawn = []
    runFor(10)
    return drawn
  }

  it.each([
    ['a fast machine', 60, 2, 2, 60, 1],
    ['a fast machine', 144, 2, 2, 72, 1],
    ['a phone that saves power', 30, 7, 5, 30, 2],
    ['a machine with time for one step a frame', 60, 7, 5, 60, 1],
    ['a machine with time for one step a frame', 120, 7, 5, 60, 1],
    ['a machine that is slow at drawing', 60, 2, 20, 30, 2],
    ['a machine that is slow at steps', 60, 18, 5, 30, 1],
    ['a machine that is slow at steps', 30, 18, 5, 30, 1],
    ['a machine that would lose time with one step', 60, 40, 10, 10, 2],
  ])('%s at %d Hz, with steps of %d ms and drawings of %d ms, draws %d times a second', (...row) => {
    const [, hertz, stepWork, drawWork, drawings, steps] = row
    expect(driveMachine(hertz, stepWork, drawWork)).toEqual(Array(drawings * 10).fill(steps))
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
  // One second at a fifth of the speed takes 300 frames, and one more comes first because a
  // tween's first frame reports the fraction 0.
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
  // The frame that fired the first call also took 1/60 s off this one, so 29 of its 30 steps are
  // left.
  expect(framesUntil(() => fired.includes('later'))).toBe(29)
})

describe('tweens', () => {
  it('ease the values but report the raw fraction', () => {
    const seen: number[][] = []
    tween({ x: 0 })
      .to(1, { x: 100 }, { easing: 'sineOut', onUpdate: ({ x }, ratio) => seen.push([ratio, x]) })
      .start()
    for (let i = 0; i < 7; i++) runner.stepNow(0.25)
    // Seven steps give five reports: the first is 0, and none follows the end. Halfway, sineOut
    // gives sin(45°), hence 70.71.
    expect(seen.map(([ratio]) => ratio)).toEqual([0, 0.25, 0.5, 0.75, 1])
    expect([seen[2][1], seen[4][1]]).toEqual([expect.closeTo(70.71, 2), 100])
  })

  it('pass surplus time on to the next step', () => {
    const target = { x: 0 }
    tween(target).by(0.04, { x: 1 }).repeat(8).start()
    // Eight rounds of 0.04 s are 19.2 frames, so 20 after the starting one. Were the surplus
    // dropped, each round would take three whole frames.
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
    // Holds the tween of `x`, but neither the one on the opacity nor the one of `y` that starts
    // afterwards.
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
    // The longer part lasts 18 frames after the starting one.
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
    // One round a frame, for 30 frames.
    expect(rounds).toBe(30)
  })
})
