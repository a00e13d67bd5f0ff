/*
 * Checks when `PageTextures` uploads, halves and deletes pages, with the real engine but a fake
 * graphics context and fake images. Before each test an engine starts and the four pages are
 * fetched, but not yet uploaded. Tests then set the plan through `assets`, draw with `drawFrame`,
 * and look at `onCard`, `textures` and `decodedOnTheSpot`, which the context fills. Decoding ends
 * only when the runner steps, so the number of frames drawn matters.
 */
import { beforeEach, describe, expect, it, onTestFinished, vi } from 'vitest'
import { assets, type PageImage } from '@/engine'
import { createEngine, type Runner } from '@/platform/headless/runner'
import { PageTextures } from './page-textures'

const NAMES = ['field', 'shots', 'blast', 'shop']
/** Too many for two uploads in one frame. */
const PAGE_BYTES = 36e6
/**
 * File, page and frame share one name, so a test can use it for all three.
 */
const eachPage = <Row>(row: (name: string) => Row) => Object.fromEntries(NAMES.map((name) => [name, row(name)]))
const manifest = {
  pages: eachPage((file) => ({ file, width: 3000, height: 3000 })),
  frames: eachPage((page) => ({ page, rect: [0, 0, 10, 10], size: [10, 10] })),
  sounds: {},
  fonts: {},
}

let runner: Runner
let pages: PageTextures
let decodedOnTheSpot: string[]
const images = new Map<string, FakeImage>()
const textures = new Set<object>()
const onCard = new Map<object, string>()

/** Its decoding takes until the next step. */
class FakeImage implements PageImage {
  isDecoded = false
  /**
   * The image is its own pixels, so that `texImage2D` can tell which page it is given.
   */
  readonly pixels = this

  constructor(readonly name: string) {}

  decode(done?: () => void): void {
    runner.platform.clock.after(0, () => {
      this.isDecoded = true
      done?.()
    })
  }

  release(): void {
    this.isDecoded = false
  }
}

function fakeContext(): WebGL2RenderingContext {
  let newest = {}
  const calls: Record<string | symbol, unknown> = {
    createTexture() {
      newest = {}
      textures.add(newest)
      return newest
    },
    deleteTexture(texture: object) {
      textures.delete(texture)
      onCard.delete(texture)
    },
    texImage2D(...args: unknown[]) {
      const image = args.at(-1)
      if (!(image instanceof FakeImage)) return
      // Bindings are not tracked: an upload counts for the texture created last. Plain bytes, as
      // for the built-in page, are left out above.
      onCard.set(newest, image.name)
      if (!image.isDecoded) decodedOnTheSpot.push(image.name)
    },
  }
  // Whatever is not listed, constants included, reads as a function that does nothing.
  return new Proxy({}, { get: (_gl, name) => calls[name] ?? (() => {}) }) as WebGL2RenderingContext
}

/** Returns the pages that could be shown. */
async function drawFrame(...names: string[]): Promise<string[]> {
  // Asking comes before `endFrame`, which spares what this frame has drawn. The step after it lets
  // decoding finish for the next frame.
  const shown = names.filter((name) => pages.of(assets.frame(name).page))
  pages.endFrame(0)
  await runner.step()
  return shown
}

const held = () => [...onCard.values()].sort()

beforeEach(async () => {
  runner = createEngine({ manifest })
  runner.platform.files.loadImage = (file, done) => {
    const image = new FakeImage(file)
    images.set(file, image)
    done(image)
  }
  onCard.clear()
  decodedOnTheSpot = []
  pages = new PageTextures(fakeContext())
  assets.fetchPictures(NAMES)
  await runner.step()
})

describe('pages', () => {
  it('that are expected go up one a frame, decoded off the main thread, and leave no second copy', async () => {
    assets.loadPages(['field', 'shots'])
    const counts = []
    for (let frame = 0; frame < 3; frame++) {
      await drawFrame()
      counts.push(onCard.size)
    }
    expect(counts).toEqual([0, 1, 2])
    expect(decodedOnTheSpot).toEqual([])
    expect(images.get('field')?.isDecoded).toBe(false)
  })

  it('that do not arrive are asked for less and less often', async () => {
    // Starts afresh, because the pages have already been fetched for the first engine.
    runner = createEngine({ manifest })
    let second = 0
    const asked: number[] = []
    runner.platform.files.loadImage = (_file, done) => {
      asked.push(second)
      done(null)
    }
    // The stepped clock takes its precise time from here, so each frame drawn below counts as a
    // whole second.
    const clock = vi.spyOn(performance, 'now').mockImplementation(() => second * 1000)
    onTestFinished(() => clock.mockRestore())
    for (; second < 100; second++) await drawFrame('field')
    // The page is wanted every second, yet the gaps between requests grow: 4, 7, 13, 25 and 31
    // seconds.
    expect(asked).toEqual([0, 4, 11, 24, 49, 80])
  })

  it('that a fight does not keep are given up before their upload', async () => {
    assets.loadPages(['field', 'shop'])
    await drawFrame()
    // Both are decoded by now and neither is uploaded. The two frames that follow would be enough
    // to upload both.
    assets.keepPages(['field'])
    await drawFrame()
    await drawFrame()
    expect([held(), images.get('shop')?.isDecoded]).toEqual([['field'], false])
  })

  it('are never decoded inside a frame under a budget, and never left out without one', async () => {
    assets.pagePlan.budget = 4 * PAGE_BYTES
    // The first frame only starts the decoding, and the second finds it done.
    expect([await drawFrame('shots'), await drawFrame('shots')]).toEqual([[], ['shots']])
    expect(decodedOnTheSpot).toEqual([])
    // Without a budget, `of` uploads at once, even if the image must then be decoded inside the
    // frame.
    assets.pagePlan.budget = null
    expect(await drawFrame('shop')).toEqual(['shop'])
  })

  it('give way to the budget, those of menus first, and come back at once in the next menu', async () => {
    await drawFrame('field', 'shots', 'blast')
    assets.keepPages(['field'])
    assets.pagePlan.budget = 3 * PAGE_BYTES
    await drawFrame('shots')
    await drawFrame('blast')
    assets.pagePlan.budget = null
    await drawFrame('shop')
    // Four pages are held and three fit. `shop` was drawn only without a budget, so its
    // `neededInFrame` is 0, against 2 for `shots` and 3 for `blast`, and `field` is kept.
    assets.pagePlan.budget = 3 * PAGE_BYTES
    await drawFrame()
    expect(held()).toEqual(['blast', 'field', 'shots'])
    // Even with no room at all, `field` stays because it is kept and `shots` because this frame
    // draws it.
    assets.pagePlan.budget = 0
    await drawFrame('shots')
    expect(held()).toEqual(['field', 'shots'])
    assets.pagePlan.budget = null
    expect(await drawFrame('shop', 'blast')).toEqual(['shop', 'blast'])
  })

  it('that a fight is likely to need outlast those of menus', async () => {
    assets.loadPages(['shots'])
    assets.keepPages(['field'], ['shots'])
    for (let frame = 0; frame < 3; frame++) await drawFrame('blast', 'shop')
    assets.pagePlan.budget = 2 * PAGE_BYTES
    await drawFrame()
    expect(held()).toEqual(['field', 'shots'])
  })

  it('that a fight is only likely to need are halved for want of room, and whole again when it is sure to', async () => {
    // Asking through `of` also marks the page as drawn in the coming frame, which protects it from
    // being halved there.
    const isHalf = (name: string) => pages.of(assets.frame(name).page)?.isHalf
    assets.loadPages(['shots', 'blast'])
    assets.keepPages(['field'], ['shots', 'blast'])
    for (let frame = 0; frame < 4; frame++) await drawFrame()
    // Three whole pages exceed this. Halving `shots` frees three quarters of a page, and the
    // resulting 2.25 fit, so `blast` stays whole.
    assets.pagePlan.budget = 2.5 * PAGE_BYTES
    await drawFrame()
    expect([isHalf('field'), isHalf('shots'), isHalf('blast')]).toEqual([false, true, false])
    assets.keepPages(['field', 'shots'], ['blast'])
    // The first frame decodes `shots` again. The second uploads it whole, which makes 3 pages, and
    // halves `blast` to return to 2.25.
    for (let frame = 0; frame < 2; frame++) await drawFrame()
    expect([isHalf('field'), isHalf('shots'), isHalf('blast')]).toEqual([false, false, true])
    expect(decodedOnTheSpot).toEqual([])
  })

  it('of earlier menus are halved where memory is short, and whole again a few frames after they return', async () => {
    const isHalf = (name: string) => pages.of(assets.frame(name).page)?.isHalf
    // Room for one whole page and two halved ones, at a quarter of the bytes each.
    assets.pagePlan.menuBudget = 1.5 * PAGE_BYTES
    assets.loadPages(['blast'])
    // Forty frames are more than the thirty for which a page counts as lately drawn, so `field`
    // can be halved while `shots` is on the screen.
    for (const name of ['field', 'shots']) for (let frame = 0; frame < 40; frame++) await drawFrame(name)
    expect([isHalf('field'), isHalf('shots'), isHalf('blast')]).toEqual([true, false, true])
    // The first showing of `field` and `shots` did decode on the spot, so only the return is
    // counted.
    decodedOnTheSpot = []
    for (let frame = 0; frame < 4; frame++) expect(await drawFrame('field')).toEqual(['field'])
    expect(isHalf('field')).toBe(false)
    expect(decodedOnTheSpot).toEqual([])
  })

  it('are held at half their size too, until a fight needs the room', async () => {
    await drawFrame('field')
    // Compared with a count taken here, since `textures` is not emptied between tests.
    const before = textures.size
    pages.halfOf(assets.frame('field').page)
    pages.halfOf(assets.frame('field').page)
    expect(textures.size).toBe(before + 1)
    // Any budget makes `endFrame` delete the halves, even one with room to spare.
    assets.pagePlan.budget = 4 * PAGE_BYTES
    await drawFrame('field')
    expect(textures.size).toBe(before)
  })
})
