/*
 * Tests the shared loader, the common preload and the node pools with the engine's loads held
 * back. The replaced `assets.load` only queues each callback, and a test settles the oldest one
 * with `succeed` or `fail`, so it decides when an answer comes and what it says. `ask` takes a
 * loader reference and notes its answer in `answers`; the queue and the notes start empty for each
 * test.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { EventKey } from '@/data/vocab'
import { type Asset, assets, engine, type LoadCallback, Node, node, Prefab } from '@/engine'
import { CommonResourceManager, EventManager, GameObjectPoolManager, ResourceManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { bareShell } from '@/testing/bare-shell'
import { allowErrors } from '@/testing/logged-errors'

const PATH = 'test/Thing'
const prefab = new Prefab(PATH, () => new Node('Thing'))

let runner: Runner
/** The engine's loads that wait for an answer. */
let loads: LoadCallback<Asset>[]
let answers: string[]

const ask = (who: string) => ResourceManager.Instance.loadPrefabAssetAsync(PATH, (ok) => answers.push(`${who} ${ok}`))
const succeed = () => loads.shift()?.(null, prefab)
const fail = () => loads.shift()?.(new Error('gone'), null)

beforeEach(() => {
  runner = bareShell()
  loads = []
  answers = []
  vi.spyOn(assets, 'load').mockImplementation((_path, _kind, done) => void loads.push(done as LoadCallback<Asset>))
})
afterEach(() => void vi.restoreAllMocks())

describe('the loader', () => {
  it('answers all callers of one load in order, past one that throws', () => {
    allowErrors(/broken/)
    ask('a')
    ResourceManager.Instance.loadPrefabAssetAsync(PATH, () => {
      throw new Error('broken')
    })
    ask('b')
    expect(loads).toHaveLength(1)
    succeed()
    expect(answers).toEqual(['a true', 'b true'])
  })

  it('keeps an asset for 30 s after its last user', async () => {
    ask('a')
    succeed()
    ResourceManager.Instance.unloadAsset(PATH)
    // One second short of the limit, so `b` is answered from the kept asset without a new load.
    // Its release starts the 30 s anew: after another 29 s the asset is still there, and 2 s more
    // make 31.
    await runner.run(29, 10)
    ask('b')
    ResourceManager.Instance.unloadAsset(PATH)
    await runner.run(29, 10)
    expect(answers).toEqual(['a true', 'b true'])
    expect(ResourceManager.Instance.getRefCounts().has(PATH)).toBe(true)
    await runner.run(2, 10)
    expect(ResourceManager.Instance.getRefCounts().has(PATH)).toBe(false)
  })

  it('tries three times, and from then on once', () => {
    ask('a')
    // Each failure but the last makes the loader ask again at once. Otherwise the queue would be
    // empty and the next `fail` would do nothing.
    fail()
    fail()
    expect(answers).toEqual([])
    fail()
    ask('b')
    fail()
    expect(answers).toEqual(['a false', 'b false'])
  })

  it('never answers a last user who has let go', () => {
    ask('a')
    ResourceManager.Instance.unloadAsset(PATH)
    ask('b')
    succeed()
    expect(answers).toEqual(['b true'])
  })
})

it('the preload reaches exactly 1 and ends, also with broken entries', () => {
  const progress: number[] = []
  const done = vi.fn()
  EventManager.Instance.on(EventKey.INIT_COMMON_RESOURCE_PROGRESS, (share: number) => progress.push(share))
  CommonResourceManager.Instance.initCommonResources(done)
  while (loads.length > 1) succeed()
  expect(done).not.toHaveBeenCalled()
  // A loop, because a failed load queues itself again until its tries are used up.
  while (loads.length > 0) fail()
  expect(progress.at(-1)).toBe(1)
  expect(done).toHaveBeenCalledOnce()
})

it('a pool hands out the last returned node, and leaves nothing behind when cleared', () => {
  const pools = GameObjectPoolManager.Instance
  const layer = engine.scene.addChild(new Node('Layer'))
  pools.initGameObjectPoolManager(engine.scene.addChild(node('RecycleNode', { active: false })))
  // Two references, one for each `initObjPool` below: the first pool keeps its own, the second
  // call gives its back.
  for (const who of ['a', 'b']) ask(who)
  succeed()
  pools.initObjPool(PATH, prefab)
  pools.initObjPool(PATH, prefab)
  const [stored, parked] = [0, 1].map(() => pools.getObj(PATH, layer, false) as Node)
  pools.recycleObj(PATH, stored)
  pools.recycleObj(PATH, parked, false)
  // `stored` moved under the inactive recycle node, while `parked` stayed active under the layer,
  // only far away.
  expect([stored.activeInHierarchy, parked.activeInHierarchy, parked.x]).toEqual([false, true, 100000])
  expect(pools.getObj(PATH, layer)).toBe(parked)

  // `parked` is in use again, so only `stored` is waiting to be destroyed.
  pools.clearAll()
  expect([stored.valid, pools.getObj(PATH, layer)]).toEqual([false, null])
  expect(ResourceManager.Instance.getRefCounts().get(PATH)).toBe(0)
})
