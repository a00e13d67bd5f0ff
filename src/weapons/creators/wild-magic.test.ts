/*
 * Checks wild magic through a test range with a real world, spying on createBullet to record the
 * casts. Time is advanced by hand with range.run, so delayed echoes show up as a growing list of
 * calls. The cases cover the number and level of casts, the choice of skill, the cost of a lost
 * gamble, and which machine casts and sends when online. All spies are restored after each test,
 * because several sit on shared manager instances.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { HitType, PropertyType as P, SkillName } from '@/data/vocab'
import { DataManager, HitManager, NetworkManager } from '@/managers'
import { type Build, FiringRange } from '@/testing/firing-range'
import { fixDraws } from '@/testing/fix-draws'

const GAMBLE = P.WILD_MAGIC_CAST_AGAIN_BUT_FAIL_UNSOURCED_DAMAGE

/**
 * The range must be open before its world can be spied on. The returned casts array is the live
 * record, so later calls appear in it without asking again.
 */
async function watchCasts(build: Build, players = 1) {
  const range = await FiringRange.open(build, players)
  return { range, casts: vi.spyOn(range.world, 'createBullet').mock.calls }
}

afterEach(() => vi.restoreAllMocks())

it('casts a given skill up to three times, an echo apart, at level 6 at most, and names it', async () => {
  // Level 5 plus 3 would be 8 and is cut to 6. One certain extra cast and one certainly won gamble
  // make two echoes, three casts in all.
  const { range, casts } = await watchCasts({ [P.WILD_MAGIC_LEVEL_ADD]: 3, [P.WILD_MAGIC_AGAIN]: 1, [GAMBLE]: 1 })
  const popups = vi.spyOn(HitManager.Instance, 'damageShow')
  range.world.shots.createWildMagic(0, 5, SkillName.YOYO)
  const counts = [casts.length]
  // The checks fall at 0.3, 0.5 and 1.5 seconds in total; the last proves that no fourth cast
  // follows.
  for (const seconds of [0.3, 0.2, 1]) {
    await range.run(seconds)
    counts.push(casts.length)
  }
  expect(counts).toEqual([1, 2, 3, 3])
  expect(casts).toEqual(Array(3).fill([0, SkillName.YOYO, 6]))
  expect(popups).toHaveBeenCalledWith(expect.anything(), HitType.TEXT_SKILL_NAME, 2_100_006)
})

it('picks a skill afresh for an extra cast', async () => {
  const { range, casts } = await watchCasts({ [P.WILD_MAGIC_AGAIN]: 1 })
  range.world.shots.createWildMagic(0, 1)
  await range.run(0.3)
  // Two distinct ids show both that a second cast came and that it did not reuse the first pick.
  expect(new Set(casts.map(([, skillId]) => skillId)).size).toBe(2)
})

it('takes a tenth of the hp for a lost gamble, and casts only once', async () => {
  const { range, casts } = await watchCasts({ [GAMBLE]: 0.5 })
  const hp = range.stats.getHp(0)
  // A draw of 0.9 loses against a chance of 0.5.
  fixDraws(0.9)
  range.world.shots.createWildMagic(0, 1, SkillName.YOYO)
  await range.run(1)
  // With 1000 hp the loss leaves 900; the rounding covers totals that do not divide evenly.
  expect([casts.length, range.stats.getHp(0)]).toEqual([1, Math.floor(0.9 * hp)])
})

it('online casts and sends only for the own player, and replays the partner’s cast with its side effects', async () => {
  const { range, casts } = await watchCasts({ [P.GET_BLOCK_BY_WILD_MAGIC]: 1 }, 2)
  const block = vi.spyOn(range.stats, 'blockSet').mockReturnValue()
  vi.spyOn(NetworkManager.Instance, 'isOnline').mockReturnValue(true)
  // Makes player 1 the local one, so player 0 is the partner whose direct cast is ignored.
  vi.spyOn(DataManager.Instance, 'getOnlineSelfCharaIndex').mockReturnValue(1)
  const sent = vi.spyOn(NetworkManager.Instance, 'sendBattleCharaWildMagic').mockReturnValue()
  range.world.shots.createWildMagic(0, 1, SkillName.GRENADE)
  range.world.shots.createWildMagic(1, 2, SkillName.YOYO)
  // Calls the inner function, as a received message would, which passes by the check on whose
  // player it is.
  range.world.shots.realCreateWildMagic(0, 3, SkillName.PHOENIX)
  expect(casts).toEqual([
    [1, SkillName.YOYO, 2],
    [0, SkillName.PHOENIX, 3],
  ])
  // Only the local player's cast is sent; replaying the partner's must not send it back.
  expect(sent.mock.calls).toEqual([[2, SkillName.YOYO]])
  // The block for player 0 can only stem from the replay, since the direct call for that player
  // returned early.
  expect(block.mock.calls).toEqual([[0]])
})
