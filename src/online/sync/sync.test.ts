import { expect, it } from 'vitest'
import type { Side } from '@/testing/online/pair'
import { pairInFight } from '@/testing/online/two-games'

const GUEST = 1
const charas = ({ game }: Side) => game.CharaDataManager.Instance

it('a level gained in the last frame of a day reaches both, and the need for the next follows it', async () => {
  const pair = await pairInFight()
  const heard = pair.sides.map(({ game }) => {
    const levels: unknown[] = []
    const hear = (...[, , needed, level, isNew]: unknown[]) => isNew && levels.push([level, needed])
    game.EventManager.Instance.on(game.EventKey.EXP_UP, hear, levels)
    return levels
  })
  charas(pair.host).executeLevelUp()
  pair.host.game.BattleProcessManager.Instance.day.events.length = 0
  await pair.run(1)
  expect(heard[0]).toHaveLength(1)
  expect(heard[1]).toEqual(heard[0])
})

it('a partner’s block is there as long as the partner has it', async () => {
  const pair = await pairInFight()
  const blocks = async () => {
    await pair.run(0.3)
    return pair.sides.map((side) => charas(side).getHasBlock(GUEST))
  }
  charas(pair.guest).blockSet(GUEST)
  expect(await blocks()).toEqual([true, true])
  // The host's copy of the guest may be hit where the guest is not.
  charas(pair.host).blockTrigger(GUEST)
  pair.guest.game.NetworkManager.Instance.sendBattleData()
  expect(await blocks()).toEqual([true, true])
  charas(pair.guest).blockTrigger(GUEST)
  expect(await blocks()).toEqual([false, false])
})
