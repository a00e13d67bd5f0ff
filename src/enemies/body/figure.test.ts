/*
 * Shifts an enemy sideways past its target and checks that its gaze swings through straight down,
 * not over the top.
 */
import { expect, it } from 'vitest'
import { EnemyField } from '@/testing/enemy-field'

it('an enemy turns its eyes the short way when a character crosses its path', async () => {
  const field = await EnemyField.open()
  const enemy = await field.enemy(-50, 300)
  const eyes = enemy.getImageNode().at('EnemyHeadNode/EnemyEyeNode')
  await field.run(2)
  expect(eyes.y).toBeLessThan(-2.8)

  enemy.node.x += 100
  for (let step = 0; step < 20; step++) {
    await field.run(0.1)
    expect(eyes.y).toBeLessThan(-2.8)
  }
  // Multiplying by scaleX undoes the image's mirroring, so negative means left on screen.
  expect(eyes.x * enemy.getImageNode().scaleX).toBeLessThan(0)
})
