/*
 * Checks who pays a revive coin when two connected games retry a lost day. `defeated` brings both
 * sides to the result screen with one coin each, and the tests then let them ask for a new try.
 * Some asks are forged messages that one side never agreed to, others are real choices on both
 * screens. The outcome is read from the retry count and the coins left in each game.
 */
import { expect, it, onTestFinished, vi } from 'vitest'
import { PackageType } from '@/data/vocab'
import { CustomMsgType as Kind, OnlineAskType, OnlineBattleStatusType as Status } from '@/online/vocab'
import type { Pair, Side } from '@/testing/online/pair'
import { pairInFight } from '@/testing/online/two-games'
import { forge } from '@/testing/online/wiretap'

/**
 * Goes out as `opType` in the forged asks.
 */
const RETRY = 2

const resultOf = ({ game }: Side) => game.UIManager.Instance.getUIControllerByName('UIBattleDeadController')
const coins = ({ game }: Side) => game.DataManager.Instance.getReviveCoin()
const retries = ({ game }: Side) => game.BattleProcessManager.Instance.getCurReviveCount()

/** At the result of a lost day, each with one coin for a new try. */
async function defeated(isEndless = false): Promise<Pair> {
  const pair = await pairInFight()
  for (const [player, { game }] of pair.sides.entries()) {
    // Makes the game pass for a phone store's package, where a new try costs a coin.
    const phone = vi.spyOn(game.Const, 'PACKAGE_TYPE', 'get').mockReturnValue(PackageType.TAPTAP)
    onTestFinished(() => phone.mockRestore())
    game.DataManager.Instance.addReviveCoin(1)
    Object.assign(game.BattleProcessManager.Instance, { infinite: isEndless })
    game.CharaDataManager.Instance.setGodMode(false)
    // Each side takes the life of its own player, far more than needed, after its god mode is off.
    game.CharaDataManager.Instance.changeHp(player, -1e6)
  }
  await pair.waitForBoth((side) => resultOf(side)?.isReady)
  return pair
}

it.each([
  ['host', 'an ordinary', Status.IN_CHOOSE],
  ['guest', 'an ordinary', Status.ASK_ENTER_CHOOSE],
  ['host', 'an endless', Status.IN_INFINIT_BATTLE],
  ['guest', 'an endless', Status.ASK_ENTER_INFINIT_BATTLE],
] as const)(
  'no partner can spend the coin of a %s who has not asked for a new try of %s day',
  async (role, day, bst) => {
    const pair = await defeated(day === 'an endless')
    const victim = pair[role]
    // The partner falls silent, so the messages forged below stand in for its own.
    for (const side of pair.sides) if (side !== victim) pair.stopped.add(side)
    // One ask in the name of each player, as if both had agreed.
    for (const ci of [0, 1])
      forge(victim, { cmt: Kind.BATTLE_ASK_TO, askType: OnlineAskType.ASK_DEAD_OP, ci, opType: RETRY })
    await pair.step()
    forge(victim, { cmt: Kind.BATTLE_STATUS, bst, bsp: [] })
    // The new try does begin, and the victim's coin is still there.
    await pair.waitFor(() => retries(victim) === 1)
    expect(coins(victim)).toBe(1)
  },
)

it('each pays for a new try on which both agree, also when one has changed their mind meanwhile', async () => {
  const pair = await defeated()
  const { host, guest } = pair
  // The guest asks first and has half a second to be heard before the host agrees.
  resultOf(guest)?.endings.retry(1)
  await pair.run(0.5)
  resultOf(host)?.endings.retry(0)
  // The host asks for the new try before it hears of this.
  await pair.run(0.1)
  resultOf(guest)?.endings.quit(1)
  await pair.waitForBoth((side) => retries(side) === 1)
  // The late change of mind neither stops the new try nor spares anyone the coin.
  expect(pair.sides.map(coins)).toEqual([0, 0])
})
