/*
 * Boots the game on the headless host and follows the splash to the story, and from there to the
 * tutorial or the title. The start helper prepares a profile in a first boot and then boots again
 * from the same storage, this time as the wanted package. The tests move time forward through the
 * shared runner and look at the open screens, the active card and the input lock. Expected seconds
 * are sums of the splash's fades, holds and pauses, so a change to those constants must be carried
 * over here.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { Const, GuideStage, LanguageType, LauchStep, PackageType } from '@/data/vocab'
import { engine, KeyCode } from '@/engine'
import { BattleProcessManager, DataManager, GameManager, ReportManager, UIManager } from '@/managers'
import { HeadlessHost } from '@/platform/headless/headless-host'
import type { Runner } from '@/platform/headless/runner'
import { bootGame } from '@/testing'
import * as texts from '@/texts'

const { STEAM, WEGAME, ANDROID, HYKB, TAPTAP } = PackageType
const CONTENT = 'MainCanvas/UISplash/SafeArea/Content'

let runner: Runner

beforeEach(() => {
  // With fewer than two languages the splash would not ask at all.
  vi.spyOn(texts, 'offeredLanguages').mockReturnValue([LanguageType.ENGLISH, LanguageType.GERMAN])
})
// The package type and the host's language are mocked on shared objects and would otherwise leak
// into the next test.
afterEach(() => void vi.restoreAllMocks())

const screens = () => UIManager.Instance.getOpenedNames()
const card = () => engine.scene.at(CONTENT).children.find(({ active }) => active)?.name

/** Past the privacy notice of the phone stores. */
async function start(type: PackageType, language?: LanguageType, stage = GuideStage.ALL_DONE): Promise<void> {
  // This boot serves to fill the profile. Without a language argument none is stored, and the
  // question can come up.
  const earlier = await bootGame({ isNewPlayer: true })
  DataManager.Instance.setConfirmPrivacy(true)
  DataManager.Instance.setGuideStage(stage)
  if (language) DataManager.Instance.setLanguageType(language)
  earlier.hide()
  vi.spyOn(Const, 'PACKAGE_TYPE', 'get').mockReturnValue(type)
  runner = await bootGame({ isNewPlayer: true, storage: earlier.platform.storage })
}

/**
 * Checks both sides of the moment: for 4.9 the splash must still be open at 4.8 seconds, and the
 * story must have replaced it at 5.0. The last check catches an input lock that was never
 * released.
 */
async function expectStoryAfter(seconds: number): Promise<void> {
  await runner.run(seconds - 0.1)
  expect(screens()).toContain('UISplashController')
  await runner.run(0.2)
  expect(screens()).toContain('UIStoryController')
  expect(screens()).not.toContain('UISplashController')
  expect(GameManager.Instance.isLockingSelectable()).toBe(false)
}

async function skipStory(): Promise<void> {
  await runner.waitFor(() => screens().includes('UIStoryController'))
  runner.key(KeyCode.ENTER)
  runner.key(KeyCode.ENTER)
  await runner.run(3)
}

it.each([
  { who: 'a returning desktop player', type: WEGAME, language: LanguageType.ENGLISH, seconds: 4.9 },
  { who: 'a returning phone player', type: ANDROID, language: LanguageType.ENGLISH, seconds: 2.1 },
  { who: 'a store that asks for no language', type: HYKB, language: undefined, seconds: 2.1 },
])('opens the story for $who after $seconds s', async ({ type, language, seconds }) => {
  await start(type, language)
  await expectStoryAfter(seconds)
})

// Counted from the answer: a fade-out of 0.3, then on a desktop a pause of 0.5 and the notice of
// 2.6, together 3.4.
it.each([
  { type: STEAM, seconds: 3.4 },
  { type: ANDROID, seconds: 0.3 },
])('waits for a language, stores it and opens the story $seconds s later', async ({ type, seconds }) => {
  await start(type)
  // The question is up after 2.6 seconds, so the rest of the wait shows that it does not pass by
  // itself.
  await runner.run(10)
  expect(card()).toBe('Languages')
  runner.click(`${CONTENT}/Languages/List/English`)
  expect(DataManager.Instance.isNoLanguageType()).toBe(false)
  await expectStoryAfter(seconds)
})

it('gives the focus to the language of the device, and takes two quick presses as one', async () => {
  vi.spyOn(HeadlessHost.prototype, 'language').mockReturnValue('de-AT')
  await texts.loadTextTable(LanguageType.GERMAN)
  await start(STEAM)
  await runner.run(3)
  runner.key(KeyCode.ENTER)
  await runner.run(0.05)
  runner.key(KeyCode.ENTER)
  // Counted from the second press, 0.05 seconds after the first. The story must open 3.4 to 3.6
  // seconds after the first press, which leaves room for a key's click that lands late.
  await expectStoryAfter(3.45)
  expect(DataManager.Instance.isNoLanguageType()).toBe(false)
  expect(DataManager.Instance.getLanguageType()).toBe(LanguageType.GERMAN)
})

it('stays at the store login after a failure, and goes on once after two successes', async () => {
  await start(TAPTAP)
  const { host } = runner.platform
  // Kept so that the host can succeed again after the failed try.
  const success = host.answers.login
  const login = () => runner.click(`${CONTENT}/Login/LoginBtn`)
  await runner.run(1)
  host.answers.login = ['onLoginFail', '']
  login()
  await runner.run(10)
  expect(card()).toBe('Login')

  host.answers.login = success
  login()
  // If the second success counted too, it would stop the first fade-out before its unlock had run.
  // The lock check at the end guards against that.
  login()
  await runner.run(1)
  expect(screens()).toContain('UIStoryController')
  expect(GameManager.Instance.isLockingSelectable()).toBe(false)
})

it('sends a player who left the tutorial before its attack step back to its beginning', async () => {
  await start(STEAM, LanguageType.ENGLISH, GuideStage.ATTACK_DONE - 1)
  // Set up after the start, so the stage that the helper stores is not among the calls. Just the
  // first call is compared.
  const stages = vi.spyOn(DataManager.Instance, 'setGuideStage')
  await skipStory()
  expect(stages.mock.calls[0]).toEqual([GuideStage.NONE])
  expect(GameManager.Instance.isInBattle()).toBe(true)
  expect(BattleProcessManager.Instance.getInstanceId()).toBe(1001)
})

it('brings everyone else to the title, and reports each step of the launch once', async () => {
  await start(STEAM, LanguageType.ENGLISH, GuideStage.ATTACK_DONE)
  const report = vi.spyOn(ReportManager.Instance, 'reportLaunchStep')
  // The splash has already reported its opening before the spy exists. Opening it again lets the
  // spy see the launch from its first step.
  UIManager.Instance.close('UISplashController')
  UIManager.Instance.open('UISplashController')
  await skipStory()
  expect(screens()).toEqual(['UILoginController'])
  const { FINISH_SPLASH_OPEN, FINISH_STORY_OPEN, FINISH_LAUCH } = LauchStep
  expect(report.mock.calls.flat()).toEqual([FINISH_SPLASH_OPEN, FINISH_STORY_OPEN, FINISH_LAUCH])
})

it.each([
  ['the tutorial', GuideStage.NONE],
  ['the title', GuideStage.ALL_DONE],
])('has fetched the story and %s by the time they are seen', async (_, stage) => {
  await start(STEAM, LanguageType.ENGLISH, stage)
  // Still before the story opens at 4.9 seconds, so an image requested from here on was not
  // fetched ahead.
  await runner.run(4.5)
  const late = vi.spyOn(runner.platform.files, 'loadImage')
  await runner.waitFor(() => screens().includes('UIStoryController'))
  await runner.run(9)
  runner.drawList()
  await skipStory()
  runner.drawList()
  // Comparing file names instead of a count makes a failure say which image came late.
  expect(late.mock.calls.map(([file]) => file)).toEqual([])
})
