// Runs inside the page, before the game, and counts the decoded pixels that it holds: all textures and open bitmaps.
;(() => {
  const bytes = new Map()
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
    const { width, height } = args.length === 6 ? args[5] : { width: args[3], height: args[4] }
    bytes.set(bound, 4 * width * height)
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
