/*
 * Checks the game's side of the host on a bare headless shell: the device bridge, rewarded ads,
 * reports and the HTTP helper. Answers are either laid out beforehand in `host.answers` under the
 * name of the call, or sent by hand with `host.answer`. Each test begins with a new shell and the
 * Steam package, which a case may override. Time limits are reached by running the runner, not by
 * waiting.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { decodeSave } from '@/data/profile/save-format'
import { AdScene, Const, LauchStep, PackageType } from '@/data/vocab'
import { engine, Label, Node } from '@/engine'
import { AdManager, DataManager, GameManager, LanguageManager, ReportManager, SDKManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { bareShell } from '@/testing/bare-shell'
import { allowErrors } from '@/testing/logged-errors'
import { fittingResolutions } from './host-facts'
import { HttpUtil } from './http-util'

let runner: Runner
const packageIs = (type: PackageType) => vi.spyOn(Const, 'PACKAGE_TYPE', 'get').mockReturnValue(type)

/**
 * The promise is not awaited directly, since the runner has to keep stepping for it to settle,
 * above all when a silent host must first run out of time.
 */
async function connect(): Promise<void> {
  let isDone = false
  void SDKManager.Instance.initSDKManager().then(() => (isDone = true))
  await runner.waitFor(() => isDone)
}

beforeEach(() => {
  runner = bareShell()
  packageIs(PackageType.STEAM)
})
afterEach(() => {
  vi.restoreAllMocks()
  vi.unstubAllGlobals()
})

describe('the bridge', () => {
  it('names the profile after the device, without path separators', async () => {
    // Both kinds of separator are dropped and the dots stay, so `../a\b` becomes `..ab`.
    runner.platform.host.answers.getDeviceId = ['getDeviceId', '../a\\b']
    await connect()
    expect([DataManager.Instance.getUserUid(), SDKManager.Instance.getOsType()]).toEqual(['..ab', 'Headless'])
  })

  it('goes on with a stand-in profile when the host keeps silent, and says so', async () => {
    allowErrors(/stand-in profile/)
    // Undefined stands for a host that does not answer this call.
    runner.platform.host.answers.getDeviceId = undefined
    // Notices are drawn below this node and are dropped without it, and the bare shell has none.
    const top = engine.scene.addChild(new Node('TopCanvas'))
    await connect()
    expect(top.get(Label, 'Notice/Label').text).toContain('stand-in profile')
  })

  it('writes the profile when the page is hidden', async () => {
    await connect()
    DataManager.Instance.addReviveCoin(3)
    runner.hide()
    // The stored entries are texts, hence '3' and not 3.
    expect(decodeSave(runner.platform.storage.get('headless.kel') ?? '').get('REVIVE_COIN')).toBe('3')
  })

  it('lists the window sizes that fit the display', () => {
    // 1366 * 9 / 16 is 768.375 and is rounded to 768. A display of 600 fits none of the widths and
    // still gets the smallest.
    expect(fittingResolutions(1366)).toEqual(['1366x768', '1280x720', '1024x576', '960x540', '720x405'])
    expect(fittingResolutions(600)).toEqual(['720x405'])
  })
})

describe('a rewarded ad', () => {
  // `after` is the time in seconds before the host's answer, `wait` the time after it. Without an
  // answer the timers decide: the simulated ad ends at 5.05, between 4.9 and 5.2, and the patience
  // with the host at 90, between 89 and 91. An end after 3 seconds is below the shortest ad of 5
  // and earns nothing.
  it.each([
    { what: 'is simulated on a desktop', type: PackageType.STEAM, answer: '', after: 4.9, wait: 0.3, rewarded: true },
    { what: 'runs to its end', type: PackageType.ANDROID, answer: 'onAdFinish', after: 6, wait: 0.1, rewarded: true },
    { what: 'ends too soon', type: PackageType.ANDROID, answer: 'onAdFinish', after: 3, wait: 0.1, rewarded: false },
    { what: 'is skipped', type: PackageType.ANDROID, answer: 'onAdSkip', after: 6, wait: 0.1, rewarded: false },
    { what: 'is never answered', type: PackageType.ANDROID, answer: '', after: 89, wait: 2, rewarded: false },
  ])('that $what answers once with $rewarded', async ({ type, answer, after, wait, rewarded }) => {
    packageIs(type)
    await connect()
    await LanguageManager.Instance.initLanguageManager()
    vi.spyOn(GameManager.Instance, 'showTipLabel').mockReturnValue()
    const results: boolean[] = []
    AdManager.Instance.initAdManager()
    // The second request comes while the first ad runs and is ignored, so its callback must not
    // add a result.
    for (let request = 0; request < 2; request++)
      AdManager.Instance.playRewardedAd(AdScene.TEST, (ok) => results.push(ok))
    await runner.run(after, 10)
    expect(results).toEqual([])
    runner.platform.host.answer(answer)
    await runner.run(wait, 10)
    // A late answer finds no running ad and must change nothing.
    runner.platform.host.answer('onAdSkip')
    await runner.step()
    expect(results).toEqual([rewarded])
  })
})

// The address is joined with exactly one slash, whether or not the setting ends in one.
it.each([
  ['http://reports.test/report/', 'http://reports.test/report/getLaunchStep'],
  ['https://reports.test', 'https://reports.test/getLaunchStep'],
])('sends no report to %s before the player has consented', (host, url) => {
  packageIs(PackageType.TAPTAP)
  vi.spyOn(Const, 'REPORT_URL', 'get').mockReturnValue(host as never)
  const post = vi.spyOn(runner.platform.network, 'request')
  // Comes before the consent and must send nothing; the single expected request is that of the
  // launch step.
  ReportManager.Instance.reportExitGame()
  DataManager.Instance.setConfirmPrivacy(true)
  ReportManager.Instance.reportLaunchStep(LauchStep.FINISH_INIT_SDK)
  const base = { user_id: '666', platform: PackageType.TAPTAP, device_brand: 'Editor', os_type: 'Editor' }
  // Compared as text, so the order of the keys counts.
  const json = JSON.stringify({ ...base, step: 1, register_timestamp: 0, param: '' })
  expect(post.mock.calls).toEqual([[{ url, json }]])
})

// A body that is no JSON gives null as the value, while its text is handed on unchanged. The rows
// with null leave the headless network as it is, where the request fails: the value is then read
// from an empty text, and the message goes only into the last argument.
it.each([
  ['getJson', { status: 200, text: '{"a":1}' }, [200, { a: 1 }, '{"a":1}']],
  ['getJson', { status: 502, text: 'Bad gateway' }, [502, null, 'Bad gateway']],
  ['getJson', null, [-1, null, 'Network error']],
  ['getString', { status: 200, text: '1' }, [200, '1', '1']],
  ['getString', null, [-1, '', 'Network error']],
] as const)('%s hands on the answer %j', async (operation, answer, expected) => {
  if (answer) vi.spyOn(runner.platform.network, 'request').mockResolvedValue(answer)
  const callback = vi.fn()
  // The promise settles after the callback, so the calls can be checked at once.
  await HttpUtil[operation]('http://server.test/', callback)
  expect(callback.mock.calls).toEqual([expected])
})
