/*
 * Moves heroes by hand on a quiet field and checks, through the camera's world-to-screen
 * conversion, that they stay in view.
 */
import { expect, it } from 'vitest'
import { CANVAS_HEIGHT, CANVAS_WIDTH, Camera } from '@/engine'
import { BattleObjectManager } from '@/managers'
import { bootQuietField } from '@/testing'

it('widens the view to keep two players at its edges whole, and only then', async () => {
  const runner = await bootQuietField({ players: 2 })
  const { camera, _charaNodes: heroes } = BattleObjectManager.Instance
  const lens = camera.node!.get(Camera)
  await runner.run(1)
  expect(lens.zoom).toBe(1)
  heroes[0].x -= 2000
  heroes[1].x += 2000
  await runner.run(2)
  // The check below takes the smaller margin: left hero to left edge, or right hero to right edge.
  const [left, right] = heroes.map((hero) => lens.worldToScreen(hero.worldPosition).x)
  expect(Math.min(left, CANVAS_WIDTH - right)).toBeGreaterThan(120)
})

it('keeps a hero in view that dashes away from it', async () => {
  const runner = await bootQuietField()
  const { camera, _charaNodes: heroes } = BattleObjectManager.Instance
  // In total 900 units, while the camera closes at most a tenth of its gap per frame at the target
  // rate.
  for (let frame = 0; frame < 36; frame++) {
    heroes[0].y += 25
    await runner.step()
  }
  const { y } = camera.node!.get(Camera).worldToScreen(heroes[0].worldPosition)
  expect(CANVAS_HEIGHT - y).toBeGreaterThan(0)
})
