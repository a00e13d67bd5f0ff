// The game is balanced at 60 frames a second. These are the rates at which faster displays show it.
import { beforeAll, expect, it } from 'vitest'
import { SkillName } from '@/data/vocab'
import { FrameManager } from '@/managers'
import { countHits, FiringRange } from '@/testing/firing-range'

/**
 * The scene gives two numbers that a wrong frame step would shift: the hits of a bullet that stays
 * on the dummy, and the farthest distance that the butterfly reaches.
 */
async function playAt(framesPerSecond: number) {
  const range = await FiringRange.open()
  await range.dummy(0, 300)
  const saw = await range.shoot(SkillName.LITTLE_GUN, 'BulletBulletObj_1', {
    createWorldPos: range.at(0, 300),
    afterInitCallback(bullet) {
      bullet.multiMoveSpeed(0)
      bullet.setMaxDamageCount(0)
      // Longer than the 3 that the run below is given, so the bullet is there to hit until the
      // end.
      bullet.setLifeTime(10)
      bullet._damageCooldown = 0.1
    },
  })
  const counter = countHits(saw)
  const [butterfly] = await range.cast(SkillName.MAGIC_BUTTERFLY)
  let widest = 0
  butterfly.setUpdateCallback(() => {
    widest = Math.max(widest, range.placeOf(butterfly).length())
  })
  await range.runner.run(3, framesPerSecond)
  return { hits: counter.hits, widest }
}

let usual: Awaited<ReturnType<typeof playAt>>
beforeAll(async () => {
  usual = await playAt(60)
})

it.each([72, 75, 90, 100])('hits as often and circles as wide at %d frames a second', async (framesPerSecond) => {
  const { hits, widest } = await playAt(framesPerSecond)
  // Where the run stops between two hits can differ with the rate, so one hit more or less is
  // allowed.
  expect(Math.abs(hits - usual.hits)).toBeLessThanOrEqual(1)
  expect(Math.abs(widest / usual.widest - 1)).toBeLessThan(0.05)
})

it('searches for hits in every frame of a 60 Hz display, however it jitters', async () => {
  const { runner } = await FiringRange.open()
  const hitTimes: number[] = []
  // With a target rate of 60 and a time scale of 1, this leaves half a frame owed. The next steps
  // bring the sum to 1.48, then 1.49, and so on, which must still count as one frame. Rounding
  // would give 2 here and 0 in the next step.
  await runner.step(1.5 / 60)
  for (let frame = 0; frame < 20; frame++) {
    await runner.step((frame % 2 ? 1.01 : 0.98) / 60)
    hitTimes.push(FrameManager.Instance.hitTime)
  }
  expect(hitTimes).toEqual(Array(20).fill(expect.closeTo(1 / 60)))
})
