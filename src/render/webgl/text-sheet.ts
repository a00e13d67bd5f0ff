import { bindForWriting, createTexture, type Texture } from './texture'

const WIDTH = 1024
const HEIGHT = 512
/** A larger picture would leave too little room for the rest. */
const MOST_PIXELS = (WIDTH * HEIGHT) / 8
/** Shelves come in heights that are multiples of this. */
const SHELF_STEP = 16
/** Between two pictures, so that neither bleeds into the other. */
const GAP = 1

interface Shelf {
  top: number
  height: number
  filled: number
}

/** One texture that holds copies of many small ones, on shelves. Room is only won back all at once. */
export class TextSheet {
  static readonly BYTES = 4 * WIDTH * HEIGHT

  readonly texture: Texture
  /** A picture has been refused since the last clearing. */
  isFull = false
  private readonly framebuffer: WebGLFramebuffer
  private shelves: Shelf[] = []

  constructor(private readonly gl: WebGL2RenderingContext) {
    this.texture = createTexture(gl, () => this.blank())
    this.framebuffer = gl.createFramebuffer()
  }

  /** Returns the left, bottom, right and top of the copy on the sheet, or null if there is no room for it. */
  copy(source: Texture, width: number, height: number): number[] | null {
    if (width > WIDTH || width * height > MOST_PIXELS) return null
    const shelf = this.shelfFor(width, height)
    this.isFull ||= !shelf
    if (!shelf) return null
    const { gl } = this
    const { top, filled: left } = shelf
    shelf.filled += width + GAP
    bindForWriting(gl, this.texture.handle)
    gl.bindFramebuffer(gl.READ_FRAMEBUFFER, this.framebuffer)
    gl.framebufferTexture2D(gl.READ_FRAMEBUFFER, gl.COLOR_ATTACHMENT0, gl.TEXTURE_2D, source.handle, 0)
    gl.copyTexSubImage2D(gl.TEXTURE_2D, 0, left, top, 0, 0, width, height)
    gl.bindFramebuffer(gl.READ_FRAMEBUFFER, null)
    return [left / WIDTH, (top + height) / HEIGHT, (left + width) / WIDTH, top / HEIGHT]
  }

  clear(): void {
    bindForWriting(this.gl, this.texture.handle)
    this.blank()
    this.shelves = []
    this.isFull = false
  }

  private shelfFor(width: number, pictureHeight: number): Shelf | null {
    const height = Math.ceil((pictureHeight + GAP) / SHELF_STEP) * SHELF_STEP
    const begun = this.shelves.find((shelf) => shelf.height === height && shelf.filled + width <= WIDTH)
    if (begun) return begun
    const top = this.shelves.reduce((sum, shelf) => sum + shelf.height, 0)
    if (top + height > HEIGHT) return null
    const shelf = { top, height, filled: 0 }
    this.shelves.push(shelf)
    return shelf
  }

  private blank(): void {
    const { gl } = this
    gl.texImage2D(gl.TEXTURE_2D, 0, gl.RGBA, WIDTH, HEIGHT, 0, gl.RGBA, gl.UNSIGNED_BYTE, null)
  }
}
