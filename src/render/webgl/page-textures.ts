import { assets, BUILT_IN_PAGE, BUILT_IN_PIXELS, type Page, type PageImage, SparingRequests } from '@/engine'
import { createTexture, halfTexture, imageTexture, type Texture } from './texture'

/** Quiet dark shades, with red in the lowest byte. Two pictures get different ones, so a hero shows on the ground. */
const STAND_IN_PIXELS = Uint32Array.of(0xa0785062, 0x9038182a, 0x9038182a, 0xa0785062)
/** What a frame may upload ahead of need: several small pages, or one of any size, since a large one takes long. */
const UPLOAD_BYTES = 5e5
/** Menus keep this much of what they have shown before, however much they show now. */
const SPARE_MENU_BYTES = 2e7
/** An animation may come back to a page within this time. */
const LATELY_FRAMES = 30

interface Held {
  page: Page
  texture: Texture
  drawnInFrame: number
  /** The last frame under a budget that needed it. What only the menus have shown is the first to go. */
  neededInFrame: number
}

const bytesOf = ({ width, height }: Page) => 4 * width * height
const heldBytes = ({ page, texture }: Held) => bytesOf(page) / (texture.isHalf ? 4 : 1)

/** Brings pages to the graphics card and takes them off it again, as the `PagePlan` says. */
export class PageTextures {
  private readonly held = new Map<Page, Held>()
  /** The pages at half their size, for the menus. A fight deletes them, since it needs the memory. */
  private readonly halves = new Map<Page, Texture>()
  private readonly requests = new SparingRequests()
  private readonly builtIn: Texture
  private readonly standIn: Texture
  private lastPage: Page | null = null
  private lastTexture: Texture | null = null
  private frame = 1
  private bytes = 0

  constructor(private readonly gl: WebGL2RenderingContext) {
    this.builtIn = this.pixelTexture(BUILT_IN_PAGE.width, BUILT_IN_PAGE.height, BUILT_IN_PIXELS)
    this.standIn = this.pixelTexture(2, 2, STAND_IN_PIXELS)
  }

  /** Null while the page is on its way. One that failed shows as flat colour and is asked for again now and then. */
  of(page: Page): Texture | null {
    if (page === this.lastPage) return this.lastTexture
    if (page === BUILT_IN_PAGE) return this.builtIn
    const held = this.held.get(page) ?? this.fetch(page)
    if (!held) return page.file?.failed ? this.standIn : null
    held.drawnInFrame = this.frame
    if (held.texture.isHalf && !assets.pagePlan.likely.has(page)) assets.pagePlan.expected.add(page)
    if (assets.pagePlan.budget !== null) held.neededInFrame = this.frame
    this.lastPage = page
    this.lastTexture = held.texture
    return held.texture
  }

  /** For what is drawn so small that it would fray between the pixels of the page. */
  halfOf(page: Page): Texture | null {
    const whole = this.of(page)
    if (!whole || whole.isHalf || !this.held.has(page)) return whole
    if (!this.halves.has(page)) this.halves.set(page, halfTexture(this.gl, whole, page))
    return this.halves.get(page) ?? whole
  }

  /** Call it when all is drawn. `otherBytes` are those of textures that share the budget. */
  endFrame(otherBytes: number): void {
    const { budget, menuBudget, expected } = assets.pagePlan
    const comingBytes = expected.size > 0 ? this.prepareExpected() : 0
    if (budget !== null) {
      if (this.halves.size > 0) this.dropHalves()
      this.shrinkTo(budget - otherBytes - comingBytes)
    } else {
      this.halveTo(menuBudget - otherBytes - comingBytes)
    }
    this.lastPage = null
    this.frame++
  }

  private fetch(page: Page): Held | null {
    const { budget, expected } = assets.pagePlan
    const image = page.file?.content
    if (image && (image.isDecoded || budget === null)) return this.upload(page, image)
    expected.add(page)
    if (!image && page.file) this.requests.request(page.file)
    return null
  }

  /** Returns the bytes of the pages that are still to come. */
  private prepareExpected(): number {
    const { expected } = assets.pagePlan
    let uploadedBytes = 0
    let comingBytes = 0
    for (const page of expected) {
      const image = page.file?.content
      if (this.isReady(page) || page.file?.failed) {
        expected.delete(page)
      } else if (image?.isDecoded && (uploadedBytes === 0 || uploadedBytes + bytesOf(page) <= UPLOAD_BYTES)) {
        this.upload(page, image)
        uploadedBytes += bytesOf(page)
      } else {
        image?.decode()
        comingBytes += bytesOf(page)
      }
    }
    return comingBytes
  }

  private upload(page: Page, image: PageImage): Held {
    const { budget, expected } = assets.pagePlan
    const texture = imageTexture(this.gl, image.pixels as TexImageSource)
    image.release()
    const half = this.held.get(page)
    if (half) this.letGo(half)
    const held = {
      page,
      texture,
      drawnInFrame: half?.drawnInFrame ?? 0,
      neededInFrame: budget === null ? 0 : this.frame,
    }
    this.held.set(page, held)
    this.bytes += bytesOf(page)
    expected.delete(page)
    return held
  }

  /** Half the size will do only while nobody knows whether the page will be seen. */
  private isReady(page: Page): boolean {
    const held = this.held.get(page)
    return held !== undefined && (!held.texture.isHalf || assets.pagePlan.likely.has(page))
  }

  private dropHalves(): void {
    for (const { handle } of this.halves.values()) this.gl.deleteTexture(handle)
    this.halves.clear()
  }

  /** What is kept or on the screen stays as it is, even beyond the limit. */
  private shrinkTo(limit: number): void {
    while (this.bytes > limit) {
      const spare = this.leastNeeded()
      if (!spare) break
      this.letGo(spare)
    }
    for (const page of assets.pagePlan.likely) {
      if (this.bytes <= limit) return
      const held = this.held.get(page)
      if (held && !held.texture.isHalf && !this.isInUse(held)) this.halve(held)
    }
  }

  /** Only when all that is not shown has been halved do pages go. */
  private halveTo(limit: number): void {
    while (this.bytes > limit) {
      const spare = this.spareInMenus()
      if (!spare) return
      if (spare.texture.isHalf) this.letGo(spare)
      else this.halve(spare)
    }
  }

  /** What was seen longest ago comes first. Of what is still to be seen, the newest will be needed last. */
  private spareInMenus(): Held | null {
    const spare = [...this.held.values()]
      .filter((held) => this.frame - held.drawnInFrame > LATELY_FRAMES && !this.isPlanned(held.page))
      .sort((a, b) => a.drawnInFrame - b.drawnInFrame)
    if (spare.reduce((sum, held) => sum + heldBytes(held), 0) < SPARE_MENU_BYTES) return null
    const whole = spare.filter((held) => !held.texture.isHalf)
    return whole.find((held) => held.drawnInFrame > 0) ?? whole.at(-1) ?? spare[0]
  }

  private leastNeeded(): Held | null {
    let least: Held | null = null
    for (const held of this.held.values()) {
      if (this.isInUse(held) || this.isPlanned(held.page)) continue
      if (!least || held.neededInFrame < least.neededInFrame) least = held
    }
    return least
  }

  private isPlanned(page: Page): boolean {
    const { kept, likely } = assets.pagePlan
    return kept.has(page) || likely.has(page)
  }

  private isInUse({ drawnInFrame, neededInFrame }: Held): boolean {
    return drawnInFrame === this.frame || neededInFrame === this.frame
  }

  private letGo(held: Held): void {
    this.gl.deleteTexture(held.texture.handle)
    this.held.delete(held.page)
    this.bytes -= heldBytes(held)
  }

  private halve(held: Held): void {
    const texture = this.halves.get(held.page) ?? halfTexture(this.gl, held.texture, held.page)
    this.halves.delete(held.page)
    const half = { ...held, texture }
    this.letGo(held)
    this.held.set(held.page, half)
    this.bytes += heldBytes(half)
  }

  private pixelTexture(width: number, height: number, pixels: Uint32Array): Texture {
    const { gl } = this
    const bytes = new Uint8Array(pixels.buffer)
    return createTexture(gl, () =>
      gl.texImage2D(gl.TEXTURE_2D, 0, gl.RGBA, width, height, 0, gl.RGBA, gl.UNSIGNED_BYTE, bytes),
    )
  }
}
