/*
 * Plays short runs in a freshly booted game and checks two things about them: that the field of
 * each day can be collected afterwards, and that watching the engine does not alter the course of
 * a run. Both listen to day events while the run plays itself.
 */
import { setFlagsFromString } from 'node:v8'
import { runInNewContext } from 'node:vm'
import { expect, it } from 'vitest'
import { Utils } from '@/core/utils'
import { EventKey } from '@/data/vocab'
import { stats, world } from '@/effects'
import { engine } from '@/engine'
import { EventManager } from '@/managers'
import { bootGame } from '../boot'
import { playShortRun } from './run-series'

it('keeps nothing of the field in memory once a run is over', async () => {
  const runner = await bootGame({ seed: 1 })
  const fields: WeakRef<object>[] = []
  const noteField = () => fields.push(new WeakRef(world()._charaNodes[0]))
  EventManager.Instance.on(EventKey.ENTER_NEXT_DAY, noteField, null)
  await playShortRun(runner, 1)
  // The flag has to come first, because gc appears only in contexts created after it is set.
  setFlagsFromString('--expose-gc')
  runInNewContext('gc')()
  expect(fields.map((field) => field.deref() !== undefined)).toEqual([false, false])
})

it('plays the same run whether it is watched or not', async () => {
  const play = async (isWatched: boolean) => {
    const runner = await bootGame({ seed: 1 })
    engine.isWatched = isWatched
    const days: number[][] = []
    // The random draw at the end exposes a differing number of earlier rolls, even where health
    // and counters agree.
    const noteDay = () =>
      days.push([
        stats().getHp(0),
        world().getEnemyIncreasedId(),
        world().getBulletIncreasedId(),
        Utils.randomWithRange(0, 1),
      ])
    EventManager.Instance.on(EventKey.END_THIS_DAY, noteDay, null)
    await playShortRun(runner, 2)
    return days
  }
  const watched = await play(true)
  expect(watched).toHaveLength(2)
  expect(await play(false)).toEqual(watched)
})
