/*
 * Plays into a battle on a headless runner, stores the run, and checks what a retry, a closed page
 * or a damaged file leaves of it. A second boot gets the storage of the first, so what passes
 * between them is the text under `headless.kel`. Hiding the page makes the profile be written,
 * which is why tests hide a runner before they read the storage. Some cases change the stored
 * entries in between, to see where the continued run resumes.
 */
import { afterEach, describe, expect, it, vi } from 'vitest'
import { decodeSave } from '@/data/profile/save-format'
import { InstanceDifficulty } from '@/data/vocab'
import { engine, Label } from '@/engine'
import { BattleProcessManager, BattleResourceManager, DataManager, GameManager, UIManager } from '@/managers'
import { bootGame, startBattle } from '@/testing'
import { allowErrors } from '@/testing/logged-errors'

/**
 * Gives undefined while no passing notice stands. The lasting ones have a node of another name and
 * are not read here.
 */
const notice = () => engine.scene.find('TopCanvas/Notice/Label')?.get(Label).text

afterEach(() => void vi.restoreAllMocks())

// From the pause menu the saved run is still there. The result screen has deleted it, so there the
// retry itself must see to it that a run is stored before the loading can stall.
it.each([
  ['the pause menu', () => {}],
  ['the result screen', () => DataManager.Instance.deleteUnfinishedBattleData()],
])('a retry from %s whose loading stalls leaves the run to be continued', async (_, beforeRetry) => {
  allowErrors(/No answer within/)
  const runner = await bootGame()
  await startBattle(runner)
  DataManager.Instance.saveUnfinishedBattleData()
  beforeRetry()
  // Returns at once without loading anything, so the battle waits for resources that do not come
  // until its patience ends.
  vi.spyOn(BattleResourceManager.Instance, 'initResources').mockReturnValue()
  GameManager.Instance.retryBattle()
  await runner.waitFor(() => notice()?.includes('Your saved run is untouched'), 65)
  expect(DataManager.Instance.hasUnfinishedBattleData()).toBe(true)
})

it('who closed the page in an online run reads at the next title what became of it, once', async () => {
  const first = await bootGame()
  const { storage } = first.platform
  await startBattle(first, { players: 2 })
  // Makes the running battle pass for an online one when it is saved, so no partner has to be
  // connected.
  vi.spyOn(BattleProcessManager.Instance, 'isOnline').mockReturnValue(true)
  DataManager.Instance.saveUnfinishedBattleData()
  first.hide()

  const isTold = async (runner: typeof first) => {
    GameManager.Instance.enterLogin()
    await runner.run(1)
    return notice()?.includes('Your online run ended') ?? false
  }
  const stored = storage.get('headless.kel')
  const second = await bootGame({ storage })
  expect(await isTold(second)).toBe(true)
  // The notice stands for 10 seconds and fades for 0.5. After 11 it is gone, so the next look
  // cannot mistake the old text for a new one.
  await second.run(11)
  expect(await isTold(second)).toBe(false)
  second.hide()
  // The run may still be played in another window, which a write would keep from saving.
  expect(storage.get('headless.kel')).toBe(stored)

  // A real change makes the next hiding write the profile. From then on the file also knows that
  // the player was told, and a third boot stays silent.
  DataManager.Instance.addReviveCoin(1)
  second.hide()
  expect(await isTold(await bootGame({ storage }))).toBe(false)
})

it('a window that is merely opened writes nothing, though it takes back choices that are locked', async () => {
  const first = await bootGame()
  const { storage } = first.platform
  // The first window stores choices that are still locked. On the main screen of the second, role
  // 117 has to give way to 101.
  DataManager.Instance.setSelectRoleId(0, 117)
  DataManager.Instance.bindWeapon(0, 101, 110)
  DataManager.Instance.setSelectInstanceDifficulty(InstanceDifficulty.EASY)
  first.hide()
  const played = storage.get('headless.kel')

  const second = await bootGame({ storage })
  GameManager.Instance.enterMain(false, false, false)
  await second.run(5, 10)
  second.hide()
  // Shows that the choice was really taken back. Without this the unchanged file below would prove
  // little.
  expect(DataManager.Instance.getSelectRoleId(0)).toBe(101)
  expect(storage.get('headless.kel')).toBe(played)
})

describe('what is stored beside a run', () => {
  type Entries = Record<string, string>
  // Gets the profile of the tested day and that of the day after, and returns the entries that the
  // second boot will find.
  type Change = (now: Entries, later: Entries) => Entries
  const FILE = 'headless.kel'
  const run = () => BattleProcessManager.Instance

  /** Plays until `store` on that day, and on to the next, then goes on with what is made of the two profiles. */
  async function comeBack(day: number, store: () => void, change: Change): Promise<void> {
    const first = await bootGame()
    const { storage } = first.platform
    await startBattle(first)
    // Sets the day, stores the run, and returns the written file as its separate text entries.
    const profileAfter = async (dayCount: number, store: () => void): Promise<Entries> => {
      run().dayCount = dayCount
      store()
      await first.run(0.1)
      first.hide()
      return Object.fromEntries(decodeSave(storage.get(FILE)!))
    }
    const now = await profileAfter(day, store)
    // The later profile is taken with the shop of the earlier day closed.
    UIManager.Instance.close('UIBattleShopController')
    const later = await profileAfter(day + 1, () => DataManager.Instance.saveUnfinishedBattleData())

    // Goes back as plain JSON, which the next boot has to read as well.
    storage.set(FILE, JSON.stringify(change(now, later)))
    const second = await bootGame({ storage })
    GameManager.Instance.continueBattle()
    await second.waitFor(() => GameManager.Instance.isInBattle(), 30)
    await second.run(2)
  }

  /** As older versions wrote it. */
  const unsealed = (text: string) => JSON.stringify({ ...JSON.parse(text), runSeal: undefined })

  // Each row names the state of OPEN_STOP, the expected screen and day, and the change. An
  // unusable entry costs the shop but not the run: with the entry of day 3 in the profile of day
  // 4, the run goes on at "Choose 4". `unsealed` works because JSON.stringify leaves out a key
  // whose value is undefined.
  it.each<[string, string, Change]>([
    ['is read', 'Shop 3', (now) => now],
    ['is an older one', 'Shop 3', (now) => ({ ...now, OPEN_STOP: unsealed(now.OPEN_STOP) })],
    ['is cut off', 'Choose 3', (now) => ({ ...now, OPEN_STOP: now.OPEN_STOP.slice(0, 50) })],
    ['has no offers', 'Choose 3', (now) => ({ ...now, OPEN_STOP: '{"screen":"UIBattleShopController","data":{}}' })],
    ['is of another day', 'Choose 4', (now, later) => ({ ...later, OPEN_STOP: now.OPEN_STOP })],
    ['is an older one of another day', 'Choose 4', (now, later) => ({ ...later, OPEN_STOP: unsealed(now.OPEN_STOP) })],
  ])('a shop that %s leads to the screen and day %s', async (_, expected, change) => {
    allowErrors(/UIBattleShop|TypeError/)
    await comeBack(3, () => UIManager.Instance.open('UIBattleShopController'), change)
    // Shortens UIBattleShopController to "Shop" and drops names that match neither word. Had both
    // screens been open, the joined text would hold both and fail.
    const screens = UIManager.Instance.getOpenedNames().flatMap((name) => /Shop|Choose/.exec(name) ?? [])
    expect([...screens, run().getCurDayCount()].join(' ')).toBe(expected)
  })

  // With a readable entry day 15 is still owed and resumes. Without one the stored day counts as
  // done, so 15 leads to 16, and the later profile, stored on day 16, leads to 17.
  it.each<[string, number, Change]>([
    ['is read', 15, (now) => now],
    ['is an older one', 15, (now) => ({ ...now, OPEN_DAY: unsealed(now.OPEN_DAY) })],
    ['is cut off', 16, (now) => ({ ...now, OPEN_DAY: now.OPEN_DAY.slice(0, 20) })],
    ['has no content', 16, (now) => ({ ...now, OPEN_DAY: '{}' })],
    ['is of another day', 17, (now, later) => ({ ...later, OPEN_DAY: now.OPEN_DAY })],
  ])('what the first endless day owes leads, if it %s, to day %i', async (_, expected, change) => {
    allowErrors(/TypeError/)
    // Passes the open day along with the run. The second save in `comeBack` passes none.
    const playOn = () => {
      run().setInfiniteManual()
      DataManager.Instance.saveUnfinishedBattleData(run().getOpenDay())
    }
    await comeBack(15, playOn, change)
    expect(run().getCurDayCount()).toBe(expected)
  })
})
