/*
 * Plays two connected games through the run setup and checks what host and guest may do and what
 * each learns of the other. Every test gets a pair already in a room, acts on one side, and lets
 * time run before it reads the other side, since readiness and changes have to travel between the
 * games.
 */
import { expect, it, vi } from 'vitest'
import type { Side } from '@/testing/online/pair'
import { pairInRoom } from '@/testing/online/two-games'
import type { TextKey } from '@/texts/keys'

const STAGE = 'Main/RightNode/BattleSelect/Buttons'

function setupOf({ game }: Side) {
  const screen = game.UIManager.Instance.getUIControllerByName('UIMainController')
  if (!screen) throw new Error('The run setup is not open')
  return screen
}

const click = (side: Side, path: string) => side.player.runner.click(setupOf(side).at(path))
const said = ({ game }: Side, ...keys: TextKey[]) => keys.map((key) => game.LanguageManager.Instance.getText(key))
const readyFlags = (side: Side) => [0, 1].map((player) => setupOf(side).isOnlineReady(player))

it("keeps the guest from the stage and the host's menu, and a ready player from their own", async () => {
  const pair = await pairInRoom()
  const { guest } = pair
  // Clears what joining may have said, so that the list below holds only the answers to the five
  // clicks.
  guest.player.tips.length = 0
  for (const name of ['InstanceBtn', 'DifficultyBtn', 'ErosionBtn']) click(guest, `${STAGE}/${name}`)
  click(guest, 'Main/DownNode/Menu0/Buttons/WeaponBtn')
  guest.player.getReady()
  click(guest, 'Main/DownNode/Menu1/Buttons/WeaponBtn')
  await pair.run(1)
  // Three stage buttons and the host's menu give the foreign answer four times. The guest's own
  // menu, clicked once ready, gives the other.
  const [foreign, ready] = said(guest, 'unlock_type_info_online', 'online_preparing_tip')
  expect(guest.player.tips).toEqual([foreign, foreign, foreign, foreign, ready])
  // Still on the main page: none of the refused clicks opened another one.
  expect([setupOf(guest).page, setupOf(guest).at('UpNode/CloseBtn').active]).toEqual(['Main', false])
  expect(setupOf(pair.host).at('Show/P2/ReadyMark').active).toBe(true)
})

it('takes readiness back when the host changes the stage, and tells the guest once', async () => {
  const pair = await pairInRoom()
  const { host, guest } = pair
  await pair.run(1)
  guest.player.getReady()
  // The host must know of the guest's readiness first, or there would be nothing to take back.
  await pair.waitFor(() => readyFlags(host)[1])
  for (const { player } of pair.sides) player.tips.length = 0
  host.game.DataManager.Instance.setSelectInstanceDifficulty(host.game.InstanceDifficulty.EASY)
  await pair.run(1)
  // Four flags in all: each side's view of both players.
  expect(pair.sides.flatMap(readyFlags)).not.toContain(true)
  expect([host.player.tips, guest.player.tips]).toEqual([[], said(guest, 'main_instance_changed')])
  expect(setupOf(guest).at('Main/DownNode/Go/PrepareBtn').active).toBe(true)
})

it('lets a host who is ready last ask for the start before saying so, and the guest enter first', async () => {
  const pair = await pairInRoom()
  const { host, guest } = pair
  const network = host.game.NetworkManager.Instance
  // The spies only watch: the real methods still run, so the start goes ahead.
  const [askStart, sayReady] = [vi.spyOn(network, 'sendAskStartGame'), vi.spyOn(network, 'sendReady')]
  await pair.run(1)
  guest.player.getReady()
  await pair.waitFor(() => readyFlags(host)[1])
  host.player.getReady()
  expect(askStart).toHaveBeenCalledBefore(sayReady)
  // Caught at the moment when the guest is already closing the setup and the host is not.
  await pair.waitFor(() => setupOf(guest).runStart._isClosing)
  expect(setupOf(host).runStart._isClosing).toBe(false)
  await pair.waitForBoth(({ player }) => player.isAt('UIBattleChooseController'), 60)
  // Counted at the very end, so a second request at any point on the way would fail the test.
  expect(askStart).toHaveBeenCalledOnce()
})
