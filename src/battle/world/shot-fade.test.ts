/*
 * Checks that two shot layers fade with the number of shots while two others stay at 255.
 */
import { expect, it } from 'vitest'
import { Opacity } from '@/engine'
import { FiringRange } from '@/testing/firing-range'

it('fades the shots of players, and only these, while there are many', async () => {
  const { runner, world } = await FiringRange.open()
  let shots = 0
  // The fade reads only this length of the list, so no real shots are needed.
  Object.defineProperty(world._bulletObjs, 'length', { get: () => shots })
  const opacities = () =>
    (['BulletDownNode', 'Bullet3Node', 'ObjNode', 'EnemyBulletNode'] as const).map((name) =>
      Math.round(world.layers![name].getComponent(Opacity)?.opacity ?? 255),
    )
  for (const [count, opacity] of [
    [60, 255],
    [300, 128],
    [2000, 128],
    [0, 255],
  ]) {
    // Half of 255 rounds to 128, and a change of 127.5 at 130 a second fits into 1.5 s.
    shots = count
    await runner.run(1.5)
    expect(opacities(), `${count} shots`).toEqual([opacity, opacity, 255, 255])
  }
})
