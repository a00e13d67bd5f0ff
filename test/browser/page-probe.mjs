// Runs inside the page, before the game. It stands in for a gamepad, listens in on Web Audio and reads the scene.
;(() => {
  const FRAME_SECONDS = 1 / 60
  const pad = {
    index: 0,
    connected: false,
    mapping: 'standard',
    axes: [0, 0, 0, 0],
    buttons: Array.from({ length: 17 }, () => ({ value: 0 })),
  }
  navigator.getGamepads = () => [pad]
  // The same seeds each time, so that a failure can be repeated. A battle takes its own from the clock.
  Date.now = () => Date.UTC(2030, 0, 1)
  crypto.getRandomValues = (numbers) => numbers.fill(7)
  performance.setResourceTimingBufferSize(10_000)

  const sounds = []
  const { start } = AudioBufferSourceNode.prototype
  AudioBufferSourceNode.prototype.start = function (when, offset, seconds) {
    sounds.push({ source: this, offset, seconds })
    start.call(this, when, offset, seconds)
  }

  function loudnessOf({ source: { buffer, loop, context }, offset, seconds = 10 }) {
    const samples = buffer
      .getChannelData(0)
      .subarray(offset * buffer.sampleRate, (offset + seconds) * buffer.sampleRate)
    return { loop, state: context.state, peak: samples.reduce((peak, sample) => Math.max(peak, Math.abs(sample)), 0) }
  }

  const pathOf = (node) => (node.parent ? `${pathOf(node.parent)}/${node.name}` : '')

  /** In window pixels. */
  function placeOf(node) {
    const { x, y } = quorvane.screenMiddleOf(node)
    const scale = innerWidth / quorvane.CANVAS_WIDTH
    return { x: x * scale, y: innerHeight - y * scale }
  }

  /** The first widget on the newest screen whose path matches. */
  function widget(pattern) {
    const screens = quorvane.UIManager.Instance
    const roots = screens.getOpenedNames().flatMap((name) => screens.getUIBaseData(name).node ?? [])
    const buttons = roots.toReversed().flatMap((root) => root.getComponentsInChildren(quorvane.Button))
    const node = buttons.find(({ node }) => node.activeInHierarchy && pattern.test(pathOf(node)))?.node
    return node && { path: pathOf(node), ...placeOf(node) }
  }

  /** Null unless the player can see its ring. */
  function focus() {
    const game = quorvane.GameManager.Instance
    const node = game.getCurSelectable(0)?.node
    const cursor = game.getMouseAimController(0)
    if (!node || cursor.isUsingMouse() || !cursor.isShowing()) return null
    const place = placeOf(node)
    const isInWindow = place.x > 0 && place.x < innerWidth && place.y > 0 && place.y < innerHeight
    const isRinged = node.box.holds(cursor.node.worldX - node.worldX, cursor.node.worldY - node.worldY)
    return isInWindow && isRinged ? { path: pathOf(node), ...place } : null
  }

  /** Game time stands still while a file is on its way, so that a slow machine plays the same game as a fast one. */
  const downloads = new Set()
  function awaited(done) {
    const { promise, resolve } = Promise.withResolvers()
    downloads.add(promise)
    return (content) => {
      downloads.delete(promise)
      done(content)
      resolve()
    }
  }

  /** A page that is about to be seen has arrived only when it is decoded. */
  function awaitDecoding(image) {
    const decode = image?.decode.bind(image)
    if (image) image.decode = (done) => decode(done && awaited(done))
    return image
  }

  function awaitFiles({ files }) {
    const { loadImage, loadSound } = files
    files.loadImage = (file, done) =>
      loadImage(
        file,
        awaited((image) => done(awaitDecoding(image))),
      )
    files.loadSound = (file, done) => loadSound(file, awaited(done))
  }

  /** Lets the page's own tasks run, without the delay that browsers put on nested timers. */
  function nextTask() {
    const { port1, port2 } = new MessageChannel()
    return new Promise((resolve) => {
      port1.onmessage = resolve
      port2.postMessage(0)
    })
  }

  const settle = () => Promise.all([nextTask(), ...downloads])

  /** Returns whether the test came true within that much game time. */
  async function stepUntil(test, seconds, frameSeconds = FRAME_SECONDS) {
    for (let time = 0; time < seconds && !test(); time += frameSeconds) {
      quorvane.engine.advance(frameSeconds)
      await settle()
    }
    return Boolean(test())
  }

  /** Draws a frame and counts its colours, of 4,096 that it tells apart. */
  function countColours() {
    const canvas = document.querySelector('canvas')
    const copy = new OffscreenCanvas(canvas.width, canvas.height).getContext('2d')
    quorvane.engine.draw()
    copy.drawImage(canvas, 0, 0)
    const pixels = new Uint32Array(copy.getImageData(0, 0, canvas.width, canvas.height).data.buffer)
    return new Set(pixels.map((pixel) => pixel & 0xf0f0f0)).size
  }

  /** Draws a frame and returns the relative luminance of 16 × 9 cells. */
  function lightOfCells() {
    const copy = new OffscreenCanvas(16, 9).getContext('2d')
    copy.imageSmoothingQuality = 'high'
    quorvane.engine.draw()
    copy.drawImage(document.querySelector('canvas'), 0, 0, 16, 9)
    const { data } = copy.getImageData(0, 0, 16, 9)
    const linear = (byte) => (byte / 255) ** 2.2
    return Array.from({ length: 16 * 9 }, (_, cell) => {
      const [red, green, blue] = data.subarray(4 * cell, 4 * cell + 3)
      return 0.2126 * linear(red) + 0.7152 * linear(green) + 0.0722 * linear(blue)
    })
  }

  /** Takes all the room that the browser grants, down to the last character. */
  function fillStorage() {
    for (let length = 0, more = 2 ** 23; more >= 1; more /= 2) {
      try {
        localStorage.setItem('ballast', 'x'.repeat(length + more))
        length += more
      } catch {
        // Too much; half as much may still fit.
      }
    }
  }

  window.probe = {
    fillStorage,
    pad,
    widget,
    focus,
    settle,
    stepUntil,
    countColours,
    lightOfCells,
    sounds: () => sounds.map(loudnessOf),
    isOpen: (name) => Boolean(quorvane.UIManager.Instance.getUIControllerByName(name)),
    takeOverTime() {
      quorvane.frameLoop.stop()
      awaitFiles(quorvane.engine.platform)
    },
  }
})()
