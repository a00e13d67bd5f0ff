// Whatever happens to the partner or the line, and wherever in a run: the player is told and can meet again.
import { describe, expect, it, vi } from 'vitest'
import type { ScreenName } from '@/app/screens/ui-form'
import type { Pair, Side } from '@/testing/online/pair'
import { pairInFight, pairInRoom } from '@/testing/online/two-games'
import type { TextKey } from '@/texts/keys'

/**
 * The longest that the game may take to notice a mishap and act on it; a wait ends as soon as its
 * condition holds.
 */
const PATIENCE_SECONDS = 35

/**
 * True as soon as the screen is open, even under a cover, where `player.isAt` need not be. So the
 * shop can be caught while it is still covered.
 */
const shows = (screen: ScreenName) => (side: Side) => side.game.UIManager.Instance.isUIOpened(screen)
/**
 * One of the texts is enough, as each side may learn of a mishap in another way. They are looked
 * up in that side's own game.
 */
const wasTold = ({ game, player }: Side, ...keys: TextKey[]) =>
  keys.some((key) => player.tips.includes(game.LanguageManager.Instance.getText(key)))

/**
 * Takes down only the side's own character, so `atResult` calls it on both. God mode is switched
 * off first, as it could swallow the blow.
 */
function fall({ game }: Side): void {
  const stats = game.CharaDataManager.Instance
  stats.setGodMode(false)
  stats.changeHp(game.DataManager.Instance.getOnlineSelfCharaIndex(), -1e6)
}

function endDay({ host }: Pair): void {
  // Only the host's clock jumps; the guest must learn of the day's end through the line.
  const { day } = host.game.BattleProcessManager.Instance
  day.time = day.endTime
}

async function afterDay(screen: ScreenName): Promise<Pair> {
  const pair = await pairInFight()
  endDay(pair)
  await pair.playUntil(shows(screen))
  return pair
}

async function atResult(): Promise<Pair> {
  const pair = await pairInFight()
  pair.sides.forEach(fall)
  await pair.waitForBoth(({ player }) => player.isAt('UIBattleDeadController'))
  return pair
}

/**
 * Each function builds a new pair, so no case inherits anything from another.
 */
const PLACES: Record<string, () => Promise<Pair>> = {
  'the run setup': pairInRoom,
  async 'the cover of the loading battle'() {
    const pair = await pairInRoom()
    await pair.getReady()
    await pair.waitForBoth(shows('UILoadingController'))
    return pair
  },
  'a fight': pairInFight,
  'the day’s end': () => afterDay('UIBattleDayEndController'),
  'the cover over the shop': () => afterDay('UIBattleShopController'),
  'the route map': () => afterDay('UIBattleChooseController'),
  'the result': atResult,
}

/** Each returns how to mend the line afterwards. */
const MISHAPS: Record<string, (pair: Pair) => () => void> = {
  'the host’s socket breaks'({ host }) {
    // Closed without a code, the socket counts as broken, where 1000 in other tests stands for an
    // orderly close.
    host.line.closeSocket()
    return () => {}
  },
  'the server is restarted in good order'({ internet }) {
    // 1012 is the WebSocket close code for a service that restarts.
    internet.stopServer(1012)
    internet.startServer()
    return () => {}
  },
  'both cables are pulled'({ sides }) {
    // With both lines cut no notice from the server can arrive, so each side has to find out by
    // itself.
    for (const { line } of sides) line.isCut = true
    return () => sides.forEach(({ line }) => (line.isCut = false))
  },
}

// Seven places with three mishaps each make 21 cases.
describe.each(Object.keys(PLACES))('at %s', (place) => {
  it.each(Object.keys(MISHAPS))('%s', async (mishap) => {
    const pair = await PLACES[place]()
    const mend = MISHAPS[mishap](pair)
    // Awaited before the line is mended, so the way out has to work offline.
    await pair.waitForBoth(({ player }) => player.isAt('UIOnlineController'), PATIENCE_SECONDS)
    mend()
    for (const side of pair.sides) {
      expect(wasTold(side, 'net_error_888', 'net_error_2', 'online_player_leave')).toBe(true)
      expect([side.player.roomId, side.game.GameManager.Instance.isBattlePause()]).toEqual([0, false])
      const screens = side.game.UIManager.Instance.getOpenedNames()
      // The tip with the reason may still be on show; any other screen left open would be a
      // remnant of the run.
      expect(screens.filter((name) => name !== 'UITipLabelController')).toEqual(['UIOnlineController'])
    }
    await pair.waitForBoth(({ player }) => player.isInLobby, PATIENCE_SECONDS)
    // Meeting and starting again shows that nothing of the lost room stands in the way of a new
    // one.
    await pair.meet()
    await pair.start()
  })
})

it('the host follows into the run although the guest’s echo of the start is lost', async () => {
  const pair = await pairInRoom({ lag: 100 })
  await pair.run(1)
  pair.guest.player.getReady()
  await pair.run(1)
  // Only the first echo is swallowed, so a repeated one can still bring the host in.
  vi.spyOn(pair.guest.game.NetworkManager.Instance, 'sendAskStartGame').mockImplementationOnce(() => {})
  pair.host.player.getReady()
  await pair.playUntil(({ game }) => game.BattleProcessManager.Instance.getGameProcessTime() > 1, PATIENCE_SECONDS)
})

it('a host who is slow to reload for a retry still gets the build that the guest has sent meanwhile', async () => {
  const pair = await atResult()
  const { host, guest } = pair
  for (const [player, { game }] of pair.sides.entries())
    game.UIManager.Instance.getUIControllerByName('UIBattleDeadController')?.endings.retry(player)
  await pair.waitFor(() => shows('UILoadingController')(host))
  // Stopped under the loading cover, the host cannot handle the purchase that the guest makes
  // below until it runs again.
  pair.stopped.add(host)
  await pair.waitFor(() => guest.player.isAt('UIBattleChooseController'))
  guest.game.CharaDataManager.Instance.buySkill(1, 209, true, 1)
  pair.stopped.clear()
  await pair.waitFor(() => host.player.isAt('UIBattleChooseController'))
  expect(host.game.CharaDataManager.Instance.getRawOwnedSkillIds(1).get(209)).toBe(1)
})

it('the shop waits with leaving until an open evolution has been chosen', async () => {
  const pair = await afterDay('UIBattleShopController')
  await pair.waitForBoth(({ player }) => player.isAt('UIBattleShopController'))
  const screens = pair.guest.game.UIManager.Instance
  for (const [player, { game }] of pair.sides.entries())
    game.UIManager.Instance.getUIControllerByName('UIBattleShopController')?.leave(player)
  // This purchase brings up the selection screen after both have asked to leave, so the shop has
  // to stay open on both sides.
  pair.guest.game.CharaDataManager.Instance.buySkill(1, 101, true, 3)
  await pair.run(4)
  expect([...pair.sides.map(shows('UIBattleShopController')), screens.isUIOpened('UISkillSelectController')]).toEqual([
    true,
    true,
    true,
  ])
  // With the choice made, the earlier requests to leave take effect without being repeated.
  screens.getUIControllerByName('UISkillSelectController')?.onClickSelect(1, 0)
  await pair.waitForBoth(shows('UIBattleChooseController'))
})

describe('in a fight', () => {
  it('a host whose guest is gone waits in its room for the next, and the guest’s keys are let go', async () => {
    const pair = await pairInFight()
    const { host, guest } = pair
    guest.game.GameManager.Instance.dispatchBattleInput(1, guest.game.BattleInputType.Move, 1, 0)
    await pair.run(0.2)
    // Gives null and not false once the key is let go. The guest never sends a release here, so
    // the host has to clear it.
    const held = () => host.game.GameManager.Instance.input?.battle.held[1].isPressingMove
    expect(held()).toBeTruthy()
    guest.line.closeSocket()
    await pair.waitFor(() => host.player.isAt('UIMainController') && guest.player.isInLobby, PATIENCE_SECONDS)
    expect([wasTold(host, 'online_player_leave'), held()]).toEqual([true, null])
    // Joining by the same id proves that the host's room outlived the guest.
    guest.player.joinRoom(host.player.roomId)
    await pair.waitForBoth(({ player }) => player.isAt('UIMainController'))
    await pair.start()
  })

  it('a partner whose page is frozen is waited for in plain words, then given up although its socket lives', async () => {
    const pair = await pairInFight()
    const note = 'BattleCanvas/UIInBattle/CharaDataNode/HpMpNode_1/OnlineWaitingNode/OnlineWaitingLabel'
    const isNoted = () => pair.guest.game.engine.scene.at(note).activeInHierarchy
    expect(isNoted()).toBe(false)
    // A stopped game no longer answers, but its socket stays open, so the guest must judge by the
    // silence and not by a notice of departure.
    pair.stopped.add(pair.host)
    await pair.run(5)
    expect(isNoted()).toBe(true)
    await pair.waitFor(() => pair.guest.player.isInLobby, PATIENCE_SECONDS)
    expect(wasTold(pair.guest, 'online_player_leave')).toBe(true)
    await pair.run(0.7)
    expect(shows('UITipLabelController')(pair.guest), 'the reason can be read in the lobby').toBe(true)
  })

  it('an orderly close goes unnoticed: the guest gets the enemies that were made meanwhile', async () => {
    const pair = await pairInFight()
    const enemyIds = ({ game }: Side) => game.BattleObjectManager.Instance.getAllEnemy().map((enemy) => enemy.getId())
    const tipsBefore = pair.sides.map(({ player }) => [...player.tips])
    pair.host.line.closeSocket(1000)
    // After 4 seconds the guest still lacks the newest enemy; 0.6 seconds later the line is back
    // and the waiting messages have arrived.
    await pair.run(4)
    const newest = Math.max(...enemyIds(pair.host))
    expect(enemyIds(pair.guest)).not.toContain(newest)
    await pair.run(0.6)
    expect(enemyIds(pair.guest)).toContain(newest)
    expect(pair.sides.map(({ player }) => player.tips)).toEqual(tipsBefore)
  })

  it('the day ends for both although its last seconds are lost with the direct channel', async () => {
    const pair = await pairInFight({ direct: true })
    // Without this check the cut below could prove nothing, because the messages might be taking
    // the socket.
    expect(pair.host.game.NetworkManager.Instance.isPeerOpen()).toBe(true)
    pair.host.line.isDirectCut = true
    endDay(pair)
    await pair.playUntil(shows('UIBattleDayEndController'), 20)
  })

  it.each([
    ['says so', true],
    ['cannot say so', false],
  ])('when one gives up and %s, both stand at the run setup of their room', async (_case, saysSo) => {
    const pair = await pairInFight()
    const { GameManager, NetworkManager } = pair.guest.game
    GameManager.Instance.showBlackAnim(() => GameManager.Instance.exitBattle())
    if (saysSo) NetworkManager.Instance.sendExitGame()
    // With the message both are out within 4 seconds; without it the host has to work it out and
    // gets 12.
    await pair.waitForBoth(({ player }) => player.isAt('UIMainController'), saysSo ? 4 : 12)
    expect(wasTold(pair.host, 'online_battle_exit_tip')).toBe(true)
    await pair.start()
  })

  it('a defeat that only one side has seen ends the day for both', async () => {
    const pair = await pairInFight()
    // Opens the result on the guest alone; the host must follow from what it hears of the guest.
    pair.guest.game.UIManager.Instance.open('UIBattleDeadController', { data: { isWin: false, directWinType: 0 } })
    await pair.waitForBoth(shows('UIBattleDeadController'), 8)
  })
})
