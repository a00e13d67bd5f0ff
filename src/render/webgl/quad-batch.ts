import { TEXTURE_SLOTS, WORDS_PER_VERTEX } from './program'

/** As many as 16-bit indices can reach. */
const MAX_QUADS = 16_000
const WORDS_PER_QUAD = 4 * WORDS_PER_VERTEX

export interface Texture {
  handle: WebGLTexture
  /** The batch in which it last had a slot, and that slot. */
  batch: number
  slot: number
}

/** Collects quads in one buffer and draws them when it, or its set of textures, is full. */
export class QuadBatch {
  readonly floats = new Float32Array(MAX_QUADS * WORDS_PER_QUAD)
  readonly words = new Uint32Array(this.floats.buffer)
  /** Where the quad last reserved begins. */
  at = 0
  private quads = 0
  private readonly bound: Texture[] = []
  private slotsUsed = 0
  private serial = 1

  constructor(private readonly gl: WebGL2RenderingContext) {
    const indices = new Uint16Array(MAX_QUADS * 6)
    for (let quad = 0; quad < MAX_QUADS; quad++) {
      const first = quad * 4
      indices.set([first, first + 1, first + 2, first, first + 2, first + 3], quad * 6)
    }
    gl.bindBuffer(gl.ELEMENT_ARRAY_BUFFER, gl.createBuffer())
    gl.bufferData(gl.ELEMENT_ARRAY_BUFFER, indices, gl.STATIC_DRAW)
    gl.bindBuffer(gl.ARRAY_BUFFER, gl.createBuffer())
    const stride = WORDS_PER_VERTEX * 4
    gl.vertexAttribPointer(0, 2, gl.FLOAT, false, stride, 0)
    gl.vertexAttribPointer(1, 2, gl.FLOAT, false, stride, 8)
    gl.vertexAttribPointer(2, 4, gl.UNSIGNED_BYTE, true, stride, 16)
    gl.vertexAttribPointer(3, 4, gl.UNSIGNED_BYTE, true, stride, 20)
    for (let attribute = 0; attribute < 4; attribute++) gl.enableVertexAttribArray(attribute)
  }

  /** Makes room for one quad at `at` and returns the slot of its texture. */
  reserve(texture: Texture): number {
    if (this.quads === MAX_QUADS || (texture.batch !== this.serial && this.slotsUsed === TEXTURE_SLOTS)) this.flush()
    if (texture.batch !== this.serial) {
      texture.batch = this.serial
      texture.slot = this.slotsUsed++
      this.bind(texture)
    }
    this.at = this.quads++ * WORDS_PER_QUAD
    return texture.slot
  }

  flush(): void {
    if (this.quads === 0) return
    const { gl } = this
    gl.bufferData(gl.ARRAY_BUFFER, this.floats, gl.STREAM_DRAW, 0, this.quads * WORDS_PER_QUAD)
    gl.drawElements(gl.TRIANGLES, this.quads * 6, gl.UNSIGNED_SHORT, 0)
    this.quads = this.slotsUsed = 0
    this.serial++
  }

  private bind(texture: Texture): void {
    if (this.bound[texture.slot] === texture) return
    this.bound[texture.slot] = texture
    this.gl.activeTexture(this.gl.TEXTURE0 + texture.slot)
    this.gl.bindTexture(this.gl.TEXTURE_2D, texture.handle)
  }
}

/** `upload` fills the bound texture. It is bound beyond the slots, which a batch may be in the middle of filling. */
export function createTexture(gl: WebGL2RenderingContext, upload: () => void): Texture {
  const handle = gl.createTexture()
  gl.activeTexture(gl.TEXTURE0 + TEXTURE_SLOTS)
  gl.bindTexture(gl.TEXTURE_2D, handle)
  gl.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, true)
  upload()
  gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_MIN_FILTER, gl.LINEAR)
  gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_WRAP_S, gl.CLAMP_TO_EDGE)
  gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_WRAP_T, gl.CLAMP_TO_EDGE)
  return { handle, batch: 0, slot: 0 }
}

export function imageTexture(gl: WebGL2RenderingContext, image: TexImageSource): Texture {
  return createTexture(gl, () => gl.texImage2D(gl.TEXTURE_2D, 0, gl.RGBA, gl.RGBA, gl.UNSIGNED_BYTE, image))
}
