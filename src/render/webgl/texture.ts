import { TEXTURE_SLOTS } from './program'

export interface Texture {
  handle: WebGLTexture
  /** Replaces the texture's own way of being read. */
  sampler: WebGLSampler | null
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
  return { handle, sampler: null, batch: 0, slot: 0 }
}

export function imageTexture(gl: WebGL2RenderingContext, image: TexImageSource): Texture {
  return createTexture(gl, () => gl.texImage2D(gl.TEXTURE_2D, 0, gl.RGBA, gl.RGBA, gl.UNSIGNED_BYTE, image))
}

/** Reads a texture at half its size. */
export function createHalving(gl: WebGL2RenderingContext): WebGLSampler {
  const sampler = gl.createSampler()
  gl.samplerParameteri(sampler, gl.TEXTURE_MIN_FILTER, gl.LINEAR_MIPMAP_NEAREST)
  gl.samplerParameteri(sampler, gl.TEXTURE_WRAP_S, gl.CLAMP_TO_EDGE)
  gl.samplerParameteri(sampler, gl.TEXTURE_WRAP_T, gl.CLAMP_TO_EDGE)
  gl.samplerParameterf(sampler, gl.TEXTURE_MIN_LOD, 1)
  return sampler
}

/** The same texture with each pixel the mean of four. */
export function halfTexture(gl: WebGL2RenderingContext, { handle }: Texture, sampler: WebGLSampler): Texture {
  bindForWriting(gl, handle)
  gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_MAX_LEVEL, 1)
  gl.generateMipmap(gl.TEXTURE_2D)
  return { handle, sampler, batch: 0, slot: 0 }
}
