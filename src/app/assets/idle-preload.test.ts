/*
 * Checks in which order and how often the idle preload asks for picture files, by watching
 * `assets.fetchPictures`. Both tests report every screen as open, which lets the preload begin
 * without a fight.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { assets, Sprite } from '@/engine'
import { GameManager, UIManager } from '@/managers'
import { manifest } from '@/pictures/manifest'
import { bootGame } from '@/testing'
import { bareShell } from '@/testing/bare-shell'
import { IdlePreload } from './idle-preload'

const ICONS = Object.keys(manifest.frames).filter((path) => /\/module_icon_\d+$/.test(path))

afterEach(() => void vi.restoreAllMocks())

it('the idle preload asks once for each missing file, then for one now and then, and for all when that has come', async () => {
  const runner = bareShell()
  const pages = new Set(ICONS.map((path) => manifest.frames[path].page))
  const asked: string[] = []
  let isOffline = true
  vi.spyOn(UIManager.Instance, 'isUIOpened').mockReturnValue(true)
  vi.spyOn(assets, 'fetchPictures').mockImplementation(([path], done) => {
    asked.push(manifest.frames[path].page)
    // Answers through the runner's clock, after the call has returned.
    runner.platform.clock.after(0, () => done?.(!isOffline))
  })

  new IdlePreload().start(ICONS)
  // The first round starts at 0.5 s and ends with one missing file chosen for a retry 30 s later,
  // so 25 s stop short of it.
  await runner.run(25)
  expect(asked.splice(0)).toEqual([...pages])
  // Up to 85 s, single retries fall at about 30.5 s and 60.5 s.
  await runner.run(60)
  expect(asked.splice(0)).toHaveLength(2)
  isOffline = false
  // The retry at about 90.5 s succeeds, and 30 s later the rest follow, so each page is asked for
  // once more.
  await runner.run(70)
  expect(new Set(asked)).toEqual(pages)
  expect(asked).toHaveLength(pages.size)
})

it('the first pages that the idle preload fetches are those of the title', async () => {
  const runner = await bootGame({ seed: 1 })
  GameManager.Instance.enterLogin()
  const title = await runner.waitFor(() => UIManager.Instance.getUIControllerByName('UILoginController'))
  await runner.run(1)
  const sprites = title.node.getComponentsInChildren(Sprite).filter(({ node }) => node.activeInHierarchy)
  const pages = new Set(sprites.flatMap(({ frame }) => manifest.frames[frame?.id ?? '']?.page ?? []))
  const needed = [...pages].filter((page) => !manifest.pages[page].always).sort()
  const fetch = vi.spyOn(assets, 'fetchPictures')
  // Set only now, so that the spy sees the very first requests.
  vi.spyOn(UIManager.Instance, 'isUIOpened').mockReturnValue(true)
  await runner.run(1)
  const asked = fetch.mock.calls.map(([[path]]) => manifest.frames[path].page)
  // Sorted, since the title's pages must come first but in no particular order.
  expect(asked.slice(0, needed.length).sort()).toEqual(needed)
})
