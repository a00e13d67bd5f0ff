/*
 * Launches the whole game once per case under a chosen package, and clicks through it as a player
 * would. `launch` stops at the first screens, where the privacy notice may stand, and `start` goes
 * on until the game is initialised. The cases cover the way into a first battle, the answers to a
 * store login and the button for the privacy policy.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { EventKey, PackageType, packageTypeOf } from '@/data/vocab'
import { engine, KeyCode } from '@/engine'
import { launchGame } from '@/game'
import { EventManager, GameManager, SDKManager, UIManager } from '@/managers'
import { manifest } from '@/pictures/manifest'
import { createEngine, type Runner } from '@/platform/headless/runner'
import { allowErrors } from '@/testing/logged-errors'
import { packageIs, toast } from '@/testing/settings-fixtures'

const PRIVACY = 'InputCanvas/PrivacyNode'
/**
 * The splash screen may offer a login or a choice of language; the first that is visible gets
 * clicked.
 */
const WAYS_ON = ['Login/LoginBtn', 'Languages/List/English'].map(
  (path) => `MainCanvas/UISplash/SafeArea/Content/${path}`,
)

async function launch(type: PackageType): Promise<Runner> {
  // Comes before the engine and the game, so that both start under this package.
  packageIs(type)
  const runner = createEngine({ manifest })
  launchGame()
  await runner.run(0.2)
  return runner
}

async function start(type: PackageType): Promise<Runner> {
  const runner = await launch(type)
  // Not every package shows the notice, so it is confirmed only where it stands.
  if (engine.scene.find(PRIVACY)) runner.click(`${PRIVACY}/ConfirmBtn`)
  await runner.waitFor(() => GameManager.Instance.isInited)
  return runner
}

afterEach(() => {
  vi.restoreAllMocks()
  vi.unstubAllEnvs()
})

it.each([
  ['windows', PackageType.STEAM],
  ['taptappc', PackageType.TAPTAP_PC],
  ['mac', PackageType.MAC],
  ['wegame', PackageType.WEGAME],
  ['android', PackageType.ANDROID],
  ['hykb', PackageType.HYKB],
  ['taptap', PackageType.TAPTAP],
])('the package "%s" leads a new player into a battle', async (name, type) => {
  expect(packageTypeOf(name)).toBe(type)
  const runner = await start(type)
  // Makes at most one move per second, for up to 40 seconds, and stops as soon as the battle runs.
  for (let second = 0; second < 40 && !GameManager.Instance.isInBattle(); second++) {
    // A button may exist while a parent is hidden, so finding its node is not enough.
    const wayOn = WAYS_ON.map((path) => engine.scene.find(path)).find((button) => button?.activeInHierarchy)
    // While a transition holds the lock, the click waits for a later round.
    if (wayOn && !GameManager.Instance.isLockingSelectable()) runner.click(wayOn)
    else if (UIManager.Instance.isUIOpened('UIStoryController')) runner.key(KeyCode.ENTER)
    await runner.run(1, 10)
  }
  expect(GameManager.Instance.isInBattle()).toBe(true)
})

// An answer of "local" still counts as a success, but the player is told that there is no store
// account. Where the tip is undefined, no toast may show at all.
it.each([
  ['onLoginSucc', '', 1, undefined],
  ['onLoginSucc', 'local', 1, 'No store account'],
  ['onLoginFail', 'refused', 0, 'failed'],
])('a login answered with %s "%s" is told as what it is', async (name, text, successes, tip) => {
  allowErrors(/refused/)
  const runner = await start(PackageType.TAPTAP)
  const heard = vi.fn()
  EventManager.Instance.on(EventKey.LOGIN_SUCCESS, heard)
  runner.platform.host.answers.login = [name, text]
  SDKManager.Instance.login()
  await runner.run(0.2)
  expect([heard.mock.calls.length, toast()]).toEqual([successes, tip && expect.stringContaining(tip)])
})

it('the privacy notice has a button for the policy only when its page is set', async () => {
  await launch(PackageType.HYKB)
  expect(engine.scene.at(`${PRIVACY}/PrivacyBtn`).active).toBe(false)
  // The address is read from the environment when it is asked for, so the stub works for the
  // second launch without loading the modules again.
  vi.stubEnv('VITE_PRIVACY_PAGE_HYKB', 'https://policy.test/')
  const runner = await launch(PackageType.HYKB)
  runner.click(`${PRIVACY}/PrivacyBtn`)
  expect(runner.platform.host.openedUrls).toEqual(['https://policy.test/'])
})
