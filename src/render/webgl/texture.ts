import type { Page } from '@/engine'
import { TEXTURE_SLOTS } from './program'

export interface Texture {
  handle: WebGLTexture
  /** It has half the width and height of its page. */
  isHalf: boolean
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
  return { handle, isHalf: false, batch: 0, slot: 0 }
}

export function imageTexture(gl: WebGL2RenderingContext, image: TexImageSource): Texture {
  return createTexture(gl, () => gl.texImage2D(gl.TEXTURE_2D, 0, gl.RGBA, gl.RGBA, gl.UNSIGNED_BYTE, image))
}

/** A copy at half the size, with each pixel the mean of four. */
export function halfTexture(gl: WebGL2RenderingContext, whole: Texture, { width, height }: Page): Texture {
  const [halfWidth, halfHeight] = [Math.ceil(width / 2), Math.ceil(height / 2)]
  const half = createTexture(gl, () =>
    gl.texImage2D(gl.TEXTURE_2D, 0, gl.RGBA, halfWidth, halfHeight, 0, gl.RGBA, gl.UNSIGNED_BYTE, null),
  )
  const isCut = gl.isEnabled(gl.SCISSOR_TEST)
  gl.disable(gl.SCISSOR_TEST)
  const frames = [frameOf(gl, gl.READ_FRAMEBUFFER, whole.handle), frameOf(gl, gl.DRAW_FRAMEBUFFER, half.handle)]
  gl.blitFramebuffer(0, 0, width, height, 0, 0, halfWidth, halfHeight, gl.COLOR_BUFFER_BIT, gl.LINEAR)
  // Chromium cuts to masks again only when the canvas is bound, not when the bound framebuffer is deleted.
  gl.bindFramebuffer(gl.FRAMEBUFFER, null)
  for (const frame of frames) gl.deleteFramebuffer(frame)
  if (isCut) gl.enable(gl.SCISSOR_TEST)
  half.isHalf = true
  return half
}

function frameOf(gl: WebGL2RenderingContext, target: number, texture: WebGLTexture): WebGLFramebuffer {
  const frame = gl.createFramebuffer()
  gl.bindFramebuffer(target, frame)
  gl.framebufferTexture2D(target, gl.COLOR_ATTACHMENT0, gl.TEXTURE_2D, texture, 0)
  return frame
}
