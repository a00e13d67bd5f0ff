/*
 * Checks when `assets` asks the platform for pages that are needed now and for those that may be
 * needed later. Before each test a fresh engine gets a `loadImage` that notes the file and holds
 * its callback. No page arrives until the test answers, with an image or with null for a failure.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { assets, type PageImage } from '@/engine'
import { createEngine, type Runner } from '@/platform/headless/runner'

const NAMES = ['icons', 'shots', 'portraits', 'shop']
const IMAGE: PageImage = { isDecoded: true, pixels: {}, decode: (done) => done?.(), release() {} }

let runner: Runner
let asked: string[]
let underWay: ((image: PageImage | null) => void)[]

beforeEach(() => {
  const each = <Row>(row: (name: string) => Row) => Object.fromEntries(NAMES.map((name) => [name, row(name)]))
  runner = createEngine({
    manifest: {
      pages: each((file) => ({ file, width: 10, height: 10 })),
      frames: each((page) => ({ page, rect: [0, 0, 10, 10], size: [10, 10] })),
      sounds: {},
      fonts: {},
    },
  })
  asked = []
  underWay = []
  runner.platform.files.loadImage = (file, done) => {
    asked.push(file)
    underWay.push(done)
  }
})

it('fetches what is seen now before what may be needed, which still comes', async () => {
  const answer = async (image: PageImage | null) => {
    // `splice(0)` empties the list first, so a request started by one of these callbacks waits for
    // the next answer.
    for (const done of underWay.splice(0)) done(image)
    await runner.step()
  }

  assets.loadPagesLater(['shots'])
  assets.fetchPictures(['portraits'])
  assets.loadPictures(['icons'])
  await runner.step()
  expect(asked).toEqual(['icons'])
  await answer(null)
  expect(asked).toEqual(['icons', 'shots', 'portraits'])
  assets.loadPagesLater(['shop'])
  assets.loadPages(['shop'])
  // No step is needed here: `loadPages` asks inside the call, even with two later pages still
  // under way.
  expect(asked).toEqual(['icons', 'shots', 'portraits', 'shop'])
  await answer(IMAGE)
  expect(asked).toHaveLength(4)
})

it('asks less and less often for a missing page that may be needed, but at once when it is', async () => {
  let second = 0
  const clock = vi.spyOn(performance, 'now').mockImplementation(() => second * 1000)
  const secondsOfRequests: number[] = []
  for (; second < 100; second++) {
    assets.loadPagesLater(['shots'])
    await runner.step()
    if (underWay.length > 0) secondsOfRequests.push(second)
    for (const done of underWay.splice(0)) done(null)
  }
  clock.mockRestore()
  // The gaps grow from 4 to 7, 13, 25 and 31 seconds, though the page is wanted every second.
  expect(secondsOfRequests).toEqual([0, 4, 11, 24, 49, 80])
  assets.loadPages(['shots'])
  expect(underWay).toHaveLength(1)
})
