/*
 * Plays the change of local slots and the cloud's uploads and downloads through the screens
 * themselves, on a headless runner. Where a test asks what was kept, it boots again on the same
 * storage and reads the profile. The runner is shared by the helpers and replaced at a new start,
 * so the profile, the host and the rows are looked up afresh at each use. Coins mark a profile: 5
 * in the uploaded copy, 6 in the one played on.
 */
import { afterEach, describe, expect, it, vi } from 'vitest'
import { AchievementName, PackageType, SaveFileType } from '@/data/vocab'
import { engine, KeyCode, Label } from '@/engine'
import { DataManager, GameManager, SDKManager, UIManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { bootEmptyStage, bootGame } from '@/testing'
import { allowErrors } from '@/testing/logged-errors'
import { answer, isAsking, packageIs, press, toast } from '@/testing/settings-fixtures'
import { openCloudSaves } from './open-cloud-saves'

let runner: Runner
const profile = () => DataManager.Instance
const host = () => runner.platform.host
/**
 * A wait has two halves, shut input and a spinner, and either one left behind counts as busy.
 */
const isBusy = () =>
  GameManager.Instance.isLockingSelectable() || UIManager.Instance.isUIOpened('UITipLoadingController')
/**
 * Never settles, and so plays a host that gives no answer.
 */
const never = () => new Promise<never>(() => {})

async function startAgain(): Promise<void> {
  // The longest delay before an exit is the 5 seconds of a change of slot, so 6 are enough. Only
  // the storage passes to the new runner, as in a real restart.
  await runner.waitFor(() => host().hasQuit, 6)
  runner = await bootGame({ storage: runner.platform.storage })
}

afterEach(() => void vi.restoreAllMocks())

it('the next start is in the chosen slot, and the slots keep apart', async () => {
  const slot = (index: number) => engine.scene.at(`PopupCanvas/UIChangeSave/SafeArea/Panel/Slots/Slot${index}`)
  async function switchTo(index: number): Promise<string> {
    UIManager.Instance.open('UIChangeSaveController')
    await runner.run(0.5)
    // Always the progress of slot 0, whichever slot is in use, and read before the switch.
    const progress = slot(0).get(Label, 'Detail').text
    expect(slot(profile().getCurrentUserDataIndex()).at('ChangeBtn').active).toBe(false)
    await press(runner, slot(index).at('ChangeBtn'))
    await answer(runner, true)
    // Escape must not close the busy screen: 4 seconds later the row is still there, and the exit,
    // due after 5, has not come.
    runner.key(KeyCode.ESCAPE)
    await runner.run(4, 10)
    expect([slot(index).activeInHierarchy, host().hasQuit]).toEqual([true, false])
    await startAgain()
    return progress
  }
  const state = () => [profile().getCurrentUserDataIndex(), profile().getReviveCoin(), profile().isHurtGodOn()]

  runner = await bootEmptyStage()
  profile().addReviveCoin(5)
  // Gives slot 0 some progress, which the second switch, made from slot 2, must still show as 25%.
  for (const name of Object.values(AchievementName).slice(0, 8)) profile().setAchievementDone(name)
  await switchTo(2)
  // Slot 2 begins without the 5 coins, and the option set in it next must not show up in slot 0.
  expect(state()).toEqual([2, 0, false])
  profile().setHurtGod(true)
  expect(await switchTo(0)).toBe('Progress: 25%')
  expect(state()).toEqual([0, 5, false])
})

it('does not say good night when the choice of a slot could not be saved', async () => {
  allowErrors(/cannot be saved/)
  runner = await bootEmptyStage()
  const quit = vi.spyOn(host(), 'quit')
  // With all writes refused from here on, the choice of slot cannot reach the storage before the
  // exit.
  runner.platform.storage.accepts = () => false
  profile().setCurrentUserDataIndex(1)
  SDKManager.Instance.exit()
  expect(quit).toHaveBeenCalledWith(expect.objectContaining({ message: expect.stringContaining('storage is full') }))
})

describe('the cloud', () => {
  const slot = (index: number) => engine.scene.at(`PopupCanvas/UICloudSave/SafeArea/Panel/Slots/Slot${index}`)

  async function open(): Promise<void> {
    openCloudSaves()
    await runner.run(0.5)
  }

  /** Leaves a copy with 5 coins in slot 2, 6 coins in the profile and the screen open. */
  async function uploadAndPlayOn(): Promise<void> {
    packageIs(PackageType.TAPTAP_PC)
    runner = await bootEmptyStage()
    await open()
    profile().addReviveCoin(5)
    // The slot is still empty, so this click uploads without a dialog. Success closes the screen,
    // hence the second opening below.
    runner.click(slot(2).at('UploadBtn'))
    await runner.run(0.3)
    expect(toast()).toContain('uploaded successfully')
    profile().addReviveCoin(1)
    await open()
  }

  async function download(): Promise<void> {
    await press(runner, slot(2).at('DownloadBtn'))
    await answer(runner, true)
  }

  it('keeps a real copy, which no later change and no hiding of the page overwrites once it is downloaded', async () => {
    await uploadAndPlayOn()
    expect(
      [1, 2].map((index) => [slot(index).at('DownloadBtn').active, slot(index).get(Label, 'Detail').text]),
    ).toEqual([
      [false, 'Empty'],
      [true, expect.stringMatching(/^\d{4}\/\d\d\/\d\d \d\d:\d\d$/)],
    ])
    await download()
    // Neither these coins nor a save on hiding the page may replace the downloaded file, so the
    // next start counts 5, not 16.
    profile().addReviveCoin(10)
    runner.hide()
    await startAgain()
    expect(profile().getReviveCoin()).toBe(5)
  })

  // The first two cases refuse one group of keys each, those of the copies or all others, and the
  // third gets no answer from the host.
  it.each([
    ['the storage is full', () => (runner.platform.storage.accepts = (key) => !key.startsWith('cloud'))],
    ['the profile cannot be written', () => (runner.platform.storage.accepts = (key) => key.startsWith('cloud'))],
    ['the host keeps silent', () => (host().cloud.uploadCloudSave = never)],
  ])('calls an upload failed when %s', async (_, spoil) => {
    allowErrors(/cannot be saved/)
    await uploadAndPlayOn()
    // Spoiled only now, as the first upload must succeed for the second to find a copy and ask
    // before replacing it.
    spoil()
    profile().addReviveCoin(1)
    await press(runner, slot(2).at('UploadBtn'))
    await answer(runner, true)
    // The 31 seconds have to outlast the patience with a silent host.
    await runner.waitFor(() => toast()?.includes('upload failed'), 31)
    expect(isBusy()).toBe(false)
  })

  it.each([
    ['cut short', (content: string) => content.slice(0, -20)],
    ['empty', () => ''],
    ['without a version', () => '{}'],
    ['too old', () => '{"SAVE_VERSION":"0.1.0"}'],
    ['from a newer version', () => '{"SAVE_VERSION":"99.0.0"}'],
  ])('refuses a copy that is %s, and keeps the profile', async (_, spoil) => {
    await uploadAndPlayOn()
    const { storage } = runner.platform
    const copy = JSON.parse(storage.get('cloud_copy_2') ?? '')
    // Only the content changes. The rest of the copy stays as it was uploaded, so the refusal must
    // come from the content.
    storage.set('cloud_copy_2', JSON.stringify({ ...copy, content: spoil(copy.content) }))
    await download()
    expect([toast(), isBusy()]).toEqual([expect.stringContaining('damaged, or comes from another version'), false])
    profile().addReviveCoin(1)
    // Leaves time for the profile to be saved, and for an exit that must not come. The boot then
    // finds 6 + 1 = 7 coins.
    await runner.run(4, 10)
    await bootGame({ storage })
    expect(profile().getReviveCoin()).toBe(7)
  })

  it('keeps the profile that a download replaces, also when the next one fails', async () => {
    await uploadAndPlayOn()
    const { storage } = runner.platform
    await download()
    await startAgain()
    host().cloud.downloadCloudSave = () => Promise.reject(new Error('offline'))
    await open()
    await download()
    const file = profile().getUserDataFileName(SaveFileType.MAIN)
    // The first download set the profile with 6 coins aside. Putting it back as the main file
    // shows that the failed download did not overwrite it.
    storage.set(file, storage.get(`${file}.replaced`) ?? '')
    await bootGame({ storage })
    expect(profile().getReviveCoin()).toBe(6)
  })

  it('saves again after a download that failed', async () => {
    await uploadAndPlayOn()
    host().cloud.downloadCloudSave = () => Promise.reject(new Error('offline'))
    await download()
    expect([toast(), isBusy()]).toEqual([expect.stringContaining('download failed'), false])
    profile().addReviveCoin(1)
    await runner.run(4, 10)
    await bootGame({ storage: runner.platform.storage })
    expect(profile().getReviveCoin()).toBe(7)
  })

  it('offers a way out when a download keeps silent, and saves nothing meanwhile', async () => {
    await uploadAndPlayOn()
    host().cloud.downloadCloudSave = never
    await download()
    // Earned while the download is still pending, and so not to be stored: the next start counts
    // 6, not 16.
    profile().addReviveCoin(10)
    await runner.waitFor(isAsking, 31)
    await runner.run(0.3)
    await answer(runner, true)
    await startAgain()
    expect(profile().getReviveCoin()).toBe(6)
  })

  it('gives the player the menu back when no list comes', async () => {
    packageIs(PackageType.TAPTAP_PC)
    runner = await bootEmptyStage()
    host().cloud.getCloudSaveList = never
    await open()
    // First proves that the wait had begun, as the last line would also pass if nothing had ever
    // been shut.
    expect(isBusy()).toBe(true)
    await runner.waitFor(() => toast()?.includes('load failed'), 31)
    expect(isBusy()).toBe(false)
  })
})
