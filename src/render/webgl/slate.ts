import { createTexture, type Texture } from './texture'

/** A canvas on which texts are written to be uploaded. Making one for each text would cost more than the writing. */
export class Slate {
  private readonly canvas: OffscreenCanvas
  private readonly pen: OffscreenCanvasRenderingContext2D | null

  constructor(
    readonly width: number,
    readonly height: number,
  ) {
    this.canvas = new OffscreenCanvas(width, height)
    this.pen = this.canvas.getContext('2d', { willReadFrequently: true })
  }

  get bytes(): number {
    return 4 * this.width * this.height
  }

  /** Returns a texture of what `write` has left in the upper left corner. */
  textureOf(
    gl: WebGL2RenderingContext,
    [width, height]: readonly [number, number],
    write: (pen: OffscreenCanvasRenderingContext2D) => void,
  ): Texture {
    const { canvas, pen } = this
    if (pen) {
      pen.resetTransform()
      pen.clearRect(0, 0, width, height)
      write(pen)
    }
    return createTexture(gl, () =>
      gl.texImage2D(gl.TEXTURE_2D, 0, gl.RGBA, width, height, 0, gl.RGBA, gl.UNSIGNED_BYTE, canvas),
    )
  }
}
