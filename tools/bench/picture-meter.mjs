// Runs inside the page, before the game. It counts the decoded pixels that the page holds, in all textures and open
// bitmaps, and notes each decoding and upload.
;(() => {
  const bytes = new Map()
  let work = []
  let written = ''
  const gl = WebGL2RenderingContext.prototype
  let bound = null

  /** Calls the listener with the arguments of each call of a method. */
  function listen(prototype, name, listener) {
    const method = prototype[name]
    prototype[name] = function (...args) {
      listener(this, ...args)
      return method.apply(this, args)
    }
  }

  listen(gl, 'bindTexture', (_gl, _target, texture) => (bound = texture))
  listen(gl, 'texImage2D', (_gl, ...args) => {
    const source = args.length === 6 ? args[5] : null
    const { width, height } = source ?? { width: args[3], height: args[4] }
    bytes.set(bound, 4 * width * height)
    if (source instanceof HTMLImageElement) work.push({ kind: 'decoded', width, height })
    if (source instanceof OffscreenCanvas) work.push({ kind: 'rendered', text: written })
    else if (source) work.push({ kind: 'uploaded', width, height })
  })
  listen(gl, 'deleteTexture', (_gl, texture) => bytes.delete(texture))
  listen(OffscreenCanvasRenderingContext2D.prototype, 'fillText', (_pen, text) => (written = text))
  listen(ImageBitmap.prototype, 'close', (bitmap) => bytes.delete(bitmap))

  const decode = createImageBitmap
  window.createImageBitmap = async (...args) => {
    const bitmap = await decode(...args)
    const { width, height } = bitmap
    bytes.set(bitmap, 4 * width * height)
    work.push({ kind: 'decoded', width, height })
    return bitmap
  }

  /** What has been done since the last call. */
  window.takePictureWork = () => {
    const done = work
    work = []
    return done
  }
  window.heldPictureBytes = () => bytes.values().reduce((sum, size) => sum + size, 0)
})()
