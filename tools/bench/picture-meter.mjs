// Runs inside the page, before the game, and counts the decoded pixels that it holds: textures, open bitmaps and
// the canvases that it writes on again and again.
;(() => {
  const bytes = new Map()
  const gl = WebGL2RenderingContext.prototype
  const uploadedCanvases = new WeakSet()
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
    const { width, height } = args.length === 6 ? args[5] : { width: args[3], height: args[4] }
    bytes.set(bound, 4 * width * height)
    const source = args.at(-1)
    if (!(source instanceof OffscreenCanvas)) return
    if (uploadedCanvases.has(source)) bytes.set(source, 4 * source.width * source.height)
    uploadedCanvases.add(source)
  })
  listen(gl, 'deleteTexture', (_gl, texture) => bytes.delete(texture))
  listen(ImageBitmap.prototype, 'close', (bitmap) => bytes.delete(bitmap))

  const decode = createImageBitmap
  window.createImageBitmap = async (...args) => {
    const bitmap = await decode(...args)
    bytes.set(bitmap, 4 * bitmap.width * bitmap.height)
    return bitmap
  }

  window.heldPictureBytes = () => bytes.values().reduce((sum, size) => sum + size, 0)
})()
