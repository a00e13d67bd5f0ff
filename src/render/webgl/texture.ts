import { TEXTURE_SLOTS } from './program'

export interface Texture {
  handle: WebGLTexture
  /** The batch in which it was last drawn, and its slot there. */
  batch: number
  slot: number
}

/** Beyond the slots, which a batch may be in the middle of filling. */
export function bindForWriting(gl: WebGL2RenderingContext, handle: WebGLTexture): void {
  gl.activeTexture(gl.TEXTURE0 + TEXTURE_SLOTS)
  gl.bindTexture(gl.TEXTURE_2D, handle)
}

/** `upload` fills the bound texture. */
export function createTexture(gl: WebGL2RenderingContext, upload: () => void): Texture {
  const handle = gl.createTexture()
  bindForWriting(gl, handle)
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
