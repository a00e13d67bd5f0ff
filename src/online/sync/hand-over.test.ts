import { expect, it } from 'vitest'
import { InstanceType } from '@/data/vocab'
import type { Pair, Side } from '@/testing/online/pair'
import { charas, fell, livingIds, quietPair } from '@/testing/online/quiet-pair'
import { pairInRoom } from '@/testing/online/two-games'

/** By then the bosses of the boss rush have come and fallen, and any other day has sent enough. */
const SECONDS_OF_A_DAY = 12

const run = ({ game }: Side) => game.BattleProcessManager.Instance
const sum = (counts: Iterable<number>) => [...counts].reduce((total, count) => total + count, 0)

/** What both must agree on at a day's end. */
function dayOf(side: Side) {
  const { day, dayCount, battleCount } = run(side)
  return [dayCount, battleCount, day.miniGameDayId, day.kills, charas(side).getCurDayMoney()]
}

/** What the days have brought a player: soul, abilities and talents. */
const gainsOf = (side: Side, player: number) => [
  charas(side).getCurInfluence(player),
  sum(charas(side).getRawOwnedInventoryIds(player).values()),
  sum(charas(side).getRawOwnedModuleIds(player).values()),
]

/** The guest's page stands still on the map, from the choice of the day until the host has played it. */
async function playDayWithoutGuest(pair: Pair): Promise<void> {
  const { host, guest } = pair
  const { NetworkManager: network, OnlineBattleStatusType: Status } = guest.game
  await pair.playUntil(() => network.Instance.getCurBattleStatus() === Status.IN_BATTLE)
  pair.stopped.add(guest)
  const days = run(host).getCurBattleCount()
  await pair.waitFor(() => run(host).getCurBattleCount() > days)
  const { day } = run(host)
  await pair.waitFor(() => {
    for (const uid of livingIds(host)) fell(host, uid)
    return day.time > SECONDS_OF_A_DAY || run(host).isGameProcessEnd()
  }, 2 * SECONDS_OF_A_DAY)
  charas(host).pickMoney(100)
  day.time = Math.max(day.time, day.endTime)
  await pair.run(1)
  pair.stopped.clear()
}

it.each([
  ['a day and a mini-game', InstanceType.MAIN, 2],
  ['three treasures and two bosses', InstanceType.BOSS_RUSH, 4],
])('a guest whose page stands still while the host plays %s ends them with it, and is paid', async (_, type, days) => {
  const pair = await pairInRoom({ direct: true })
  pair.host.game.DataManager.Instance.setSelectInstanceType(type)
  await pair.start()
  for (let day = 1; day <= days; day++) {
    await pair.playUntil(({ game }) => game.UIManager.Instance.isUIOpened('UIBattleChooseController'))
    const before = pair.sides.map(gainsOf)
    await playDayWithoutGuest(pair)
    await pair.playUntil(({ game }) => game.UIManager.Instance.isUIOpened('UIBattleDayEndController'))
    expect(dayOf(pair.guest)).toEqual(dayOf(pair.host))
    const [hostGains, guestGains] = pair.sides.map((side, player) =>
      gainsOf(side, player).map((count, i) => count - before[player][i]),
    )
    expect(guestGains).toEqual(hostGains)
  }
})

it('a host hears its guest, whatever it last heard as the guest of another run', async () => {
  const pair = await quietPair()
  const { host, guest } = pair
  host.game.NetworkManager.Instance.handOver.hostBattleCount = run(host).getCurBattleCount() + 1
  charas(guest).tryChangeMoney(1, 50)
  await pair.run(1)
  expect(charas(host).getCurMoney(1)).toBe(charas(guest).getCurMoney(1))
})
