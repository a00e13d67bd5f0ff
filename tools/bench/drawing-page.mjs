// Runs in the game's page: the full field against a library's bare particle container with as many moving sprites.
import { engine, NO_RECORD, paintScene, RectColumn, rectTable } from '@/engine'
import { GameManager } from '@/managers'
import { frameLoop } from '@/page/start-in-browser'
import { NullPainter } from '@/render/null/null-painter'
import { emptyDay, startBattle } from '@/testing/battle'
import { Crowd } from '@/testing/bench/crowd'
import { Particle, ParticleContainer, Texture, WebGLRenderer } from '../../node_modules/pixi.js/dist/pixi.mjs'
import { timed } from './figures.mjs'
import { nextFrame, waitFor } from './page-frames.mjs'

const WARM_UP = 400
const FRAMES = 600

/**
 * Paints the scene once with a painter that draws nothing and counts what it is handed.
 */
function countSprites() {
  let count = 0
  const one = () => count++
  const rects = (first) => {
    // The rectangles form a chain: each row's NEXT column holds the row of the following one,
    // until NO_RECORD.
    for (let rect = first; rect !== NO_RECORD; rect = rectTable.ints[rect + RectColumn.NEXT]) count++
  }
  paintScene(engine.scene, Object.assign(new NullPainter(), { rects, corners: one, text: one }))
  return count
}

/**
 * Returns a function that moves all particles and renders one frame, so that setting up is not
 * timed.
 */
async function bareContainer(count) {
  const renderer = new WebGLRenderer()
  await renderer.init({ width: 320, height: 180 })
  // Everything is marked as changing, so the container uploads it all anew each frame.
  const dynamicProperties = { vertex: true, position: true, rotation: true, uvs: true, color: true }
  const particles = Array.from(
    { length: count },
    (_, i) => new Particle({ texture: Texture.WHITE, x: i % 320, y: i % 179, scaleX: 8, scaleY: 8 }),
  )
  const container = new ParticleContainer({ dynamicProperties, particles })
  container.update()
  return () => {
    for (const particle of particles) {
      // Wraps around at 320, the width of the canvas, so no particle wanders out of the picture
      // for good.
      particle.x = (particle.x + 0.7) % 320
      particle.rotation += 0.01
    }
    renderer.render(container)
  }
}

// Returns the samples in milliseconds lists for logic, drawing and the bare container, along with
// the number of sprites.
window.measureFullField = async () => {
  await waitFor(() => GameManager.Instance.isInited)
  await startBattle({ waitFor }, { god: true })
  emptyDay()
  // From here on the page's own loop no longer runs, and the game moves only through `advance`.
  frameLoop.stop()
  const crowd = new Crowd({ enemies: 100, projectiles: 1500, coins: 400, numbers: 300 })
  const advance = () => {
    // Refilling before every step keeps the crowd at its size while enemies and projectiles come
    // and go.
    crowd.refill()
    engine.advance(1 / 60)
  }
  for (let frame = 0; frame < WARM_UP; frame++) advance()
  // Counted after the warm-up, when the field is full, so the bare container gets as many
  // particles as the scene has sprites.
  const sprites = countSprites()
  const rivals = { drawing: () => engine.draw(), bare: await bareContainer(sprites) }
  const times = { logic: [], drawing: [], bare: [] }
  for (let frame = 0; frame < WARM_UP / 4 + FRAMES; frame++) {
    await nextFrame()
    // The logic runs first in each frame, so that the drawing has a changed scene to show.
    times.logic.push(timed(advance))
    // They take turns to go first: on a busy machine, where in a frame one runs decides how often it is interrupted.
    for (const name of frame % 2 === 0 ? ['drawing', 'bare'] : ['bare', 'drawing'])
      times[name].push(timed(rivals[name]))
  }
  // The first 100 of 700 frames only warm up the drawing, which leaves 600.
  for (const samples of Object.values(times)) samples.splice(0, WARM_UP / 4)
  return { size: crowd.size, sprites, ...times }
}
