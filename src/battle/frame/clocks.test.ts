/*
 * Tests the timer lists, the logic pass and the pause counter. Most tests call FrameManager.update
 * by hand with a battle pretended, and compare the names that callbacks wrote into the shared
 * list, which shows both what ran and in which order. The hit-stop test uses the runner instead,
 * because it measures real against scaled time.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { EventKey } from '@/data/vocab'
import { EventManager, FrameManager, GameManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { bareShell } from '@/testing/bare-shell'
import { allowErrors } from '@/testing/logged-errors'

let runner: Runner
let calls: string[]
const note = (name: string) => () => void calls.push(name)
/**
 * Quarters are exact in binary, so four frames make one second without a rounding rest.
 */
const logicFrames = (count: number, dt = 0.25) => {
  for (let frame = 0; frame < count; frame++) FrameManager.Instance.update(dt)
}

beforeEach(() => {
  runner = bareShell()
  calls = []
  vi.spyOn(GameManager.Instance, 'isInBattle').mockReturnValue(true)
})

describe('timers', () => {
  it('fire in the tick after their time ran out, the newest first', () => {
    GameManager.Instance.registerBattleTimer(note('first'), 1)
    GameManager.Instance.registerBattleTimer(note('second'), 1)
    logicFrames(4)
    expect(calls).toEqual([])
    // Four ticks bring 1 s down to 0, and a tick that shortens a timer does not fire it, so the
    // fifth does.
    logicFrames(1)
    expect(calls).toEqual(['second', 'first'])
  })

  it('stand still in a pause only on the battle list', () => {
    const game = GameManager.Instance
    game.registerBattleTimer(note('battle'), 0.5)
    game.registerLogicTimer(note('logic'), 0.5)
    game.setBattlePause(true)
    logicFrames(10)
    game.setBattlePause(false)
    // The battle timer lost nothing in the ten paused frames: these two use up its 0.5 s, and the
    // next one fires it.
    logicFrames(2)
    expect(calls).toEqual(['logic'])
    logicFrames(1)
    expect(calls).toEqual(['logic', 'battle'])
  })

  it('are cancelled only through their own list, and never by a stale id', () => {
    const game = GameManager.Instance
    const spent = game.registerLogicTimer(note('spent'))
    logicFrames(2)
    // This timer may reuse the record of the spent one, but under a new id, so cancelling the old
    // id finds nothing.
    const kept = game.registerLogicTimer(note('kept'))
    game.unregisterLogicTimer(game.registerLogicTimer(note('cancelled')))
    game.unregisterLogicTimer(spent)
    game.unregisterBattleTimer(kept)
    logicFrames(2)
    expect(calls).toEqual(['spent', 'kept'])
  })

  it('go on after a callback that throws', () => {
    allowErrors(/broken/)
    GameManager.Instance.registerLogicTimer(note('after'))
    // Registered last, it fires first, so the other timer proves that the walk went on after the
    // error.
    GameManager.Instance.registerLogicTimer(() => {
      throw new Error('broken')
    })
    logicFrames(3)
    expect(calls).toEqual(['after'])
    expect(runner.platform.errors).toEqual([expect.stringContaining('broken')])
  })

  it('end the tick when a callback clears the list, and leave new timers their two ticks', () => {
    const game = GameManager.Instance
    game.registerBattleTimer(note('dropped'))
    // It fires before the older timer and replaces the list, which ends the tick. The new timer is
    // shortened in the third frame and fires in the fourth.
    game.registerBattleTimer(() => {
      game.clearAllBattleTimer()
      game.registerBattleTimer(note('new'))
    })
    logicFrames(3)
    expect(calls).toEqual([])
    logicFrames(1)
    expect(calls).toEqual(['new'])
  })

  it('hold a hit-stop for its real seconds after the latest request', async () => {
    GameManager.Instance.setTimeStop()
    await runner.run(0.2)
    GameManager.Instance.setTimeStop()
    await runner.run(0.35)
    const slowed = GameManager.Instance.getTimeStamp()
    await runner.run(1)
    expect(slowed).toBeCloseTo(0.55 * 0.2)
    // The slowing reaches about 0.075 s into this second: 0.075 × 0.2 + 0.925 = 0.94.
    expect(GameManager.Instance.getTimeStamp() - slowed).toBeCloseTo(0.94, 1)
  })
})

describe('the logic pass', () => {
  it('walks a copy in order of latest registration, past one that throws', () => {
    allowErrors(/broken/)
    const frames = FrameManager.Instance
    const [b, c, d] = ['b', 'c', 'd'].map((name) => ({ logicUpdate: note(name) }))
    const a = {
      logicUpdate() {
        frames.unregisterLogicUpdate(a)
        frames.unregisterLogicUpdate(c)
        frames.registerLogicUpdate(d)
        frames.registerLogicUpdate(b)
        throw new Error('broken')
      },
    }
    for (const updater of [a, b, c]) frames.registerLogicUpdate(updater)
    logicFrames(2)
    // In the first frame c still runs from the copy, although it was taken off. Registering b
    // again puts it behind d, so the second frame runs d, then b.
    expect(calls).toEqual(['b', 'c', 'd', 'b'])
  })

  it('does not run outside a battle', () => {
    vi.spyOn(GameManager.Instance, 'isInBattle').mockReturnValue(false)
    FrameManager.Instance.registerLogicUpdate({ logicUpdate: note('called') })
    logicFrames(1)
    expect(calls).toEqual([])
  })
})

it('counts pauses, and announces a resume too many without owing it', () => {
  EventManager.Instance.on(EventKey.GAME_PAUSE, note('pause'))
  EventManager.Instance.on(EventKey.GAME_RESUME, note('resume'))
  // The count goes 1, 2, 1, 0, 0, 1. The second pause is silent, and the surplus resume is
  // announced but does not go below 0, so the next pause takes hold at once.
  const paused = [true, true, false, false, false, true].map((pause) => {
    GameManager.Instance.setBattlePause(pause)
    return GameManager.Instance.isBattlePause()
  })
  expect(paused).toEqual([true, true, true, false, false, true])
  expect(calls).toEqual(['pause', 'resume', 'resume', 'pause'])
})
