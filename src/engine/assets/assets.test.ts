import { expect, it } from 'vitest'
import { assets, type PageImage } from '@/engine'
import { createEngine } from '@/platform/headless/runner'

const NAMES = ['icons', 'shots', 'portraits', 'shop']
const IMAGE: PageImage = { isDecoded: true, pixels: {}, decode: (done) => done?.(), release() {} }

it('fetches what is seen now before what may be needed, which still comes', async () => {
  const each = <Row>(row: (name: string) => Row) => Object.fromEntries(NAMES.map((name) => [name, row(name)]))
  const runner = createEngine({
    manifest: {
      pages: each((file) => ({ file, width: 10, height: 10 })),
      frames: each((page) => ({ page, rect: [0, 0, 10, 10], size: [10, 10] })),
      sounds: {},
      fonts: {},
    },
  })
  const asked: string[] = []
  const underWay: ((image: PageImage | null) => void)[] = []
  runner.platform.files.loadImage = (file, done) => {
    asked.push(file)
    underWay.push(done)
  }
  const answer = async (image: PageImage | null) => {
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
  expect(asked).toEqual(['icons', 'shots', 'portraits', 'shop'])
  await answer(IMAGE)
  expect(asked).toHaveLength(4)
})
