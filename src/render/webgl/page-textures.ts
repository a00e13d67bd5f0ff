import { assets, BUILT_IN_PAGE, BUILT_IN_PIXELS, type Page } from '@/engine'
import { createTexture, imageTexture, type Texture } from './quad-batch'

const STAND_IN_COLOR = 0xb0e03cff
const RETRY_MILLISECONDS = 3000

/** Brings pages to the graphics card before or when they are first drawn, and fetches those that nobody has asked for yet. */
export class PageTextures {
  private readonly textures = new Map<Page, Texture>()
  private readonly askedAt = new Map<Page, number>()
  private readonly standIn: Texture
  private lastPage: Page | null = null
  private lastTexture: Texture | null = null

  constructor(private readonly gl: WebGL2RenderingContext) {
    this.textures.set(BUILT_IN_PAGE, this.pixelTexture(BUILT_IN_PAGE.width, BUILT_IN_PAGE.height, BUILT_IN_PIXELS))
    this.standIn = this.pixelTexture(1, 1, Uint32Array.of(STAND_IN_COLOR))
  }

  /** Null while the page is on its way. One that failed shows as flat colour and is asked for again now and then. */
  of(page: Page): Texture | null {
    if (page === this.lastPage) return this.lastTexture
    const texture = this.textures.get(page)
    if (!texture) return this.fetch(page)
    this.lastPage = page
    this.lastTexture = texture
    return texture
  }

  /** A large page takes longer than a frame, so one that is announced goes up as soon as it is there: one a call. */
  uploadAhead(): void {
    for (const page of assets.announcedPages) {
      if (!page.file?.content || this.textures.has(page)) continue
      this.fetch(page)
      return
    }
  }

  private fetch(page: Page): Texture | null {
    const { file } = page
    if (file?.content) {
      this.textures.set(page, imageTexture(this.gl, file.content as TexImageSource))
      return this.of(page)
    }
    if (performance.now() - (this.askedAt.get(page) ?? -Infinity) > RETRY_MILLISECONDS) {
      this.askedAt.set(page, performance.now())
      file?.request()
    }
    return file?.failed ? this.standIn : null
  }

  private pixelTexture(width: number, height: number, pixels: Uint32Array): Texture {
    const { gl } = this
    const bytes = new Uint8Array(pixels.buffer)
    return createTexture(gl, () =>
      gl.texImage2D(gl.TEXTURE_2D, 0, gl.RGBA, width, height, 0, gl.RGBA, gl.UNSIGNED_BYTE, bytes),
    )
  }
}
