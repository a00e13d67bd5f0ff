/*
 * Drives the run setup screen without a display, from opening it to entering a battle. Before each
 * test, boot starts a game from seed 1; runner advances time and sends keys, while hand opens the
 * screen, clicks nodes by path and collects tips. State is mostly set through the managers before
 * hand.open, because opening may correct it. Tests for another package mock it and boot again, as
 * the first boot ran before the mock existed.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { UISelectable } from '@/app/focus/ui-selectable'
import type { ScreenName } from '@/app/screens/ui-form'
import { Const, CustomBlessType, InstanceDifficulty, InstanceType, PackageType } from '@/data/vocab'
import { engine, KeyCode, type Node, Opacity, Random } from '@/engine'
import {
  AdManager,
  BattleProcessManager,
  CharaDataManager,
  DataManager,
  GameManager,
  NetworkManager,
  SDKManager,
  UIManager,
} from '@/managers'
import { heroPage } from '@/pictures'
import { manifest } from '@/pictures/manifest'
import type { Runner } from '@/platform/headless/runner'
import { bootGame } from '@/testing'
import { phoneFaults } from '@/testing/measure-screen'
import { chooseErosion, RunSetupHand } from '@/testing/run-setup-fixtures'
import { unlockEverything } from '@/testing/unlocks'
import { text } from '@/texts/text'
import { UIMainCharaSelecItem } from './chara/select-view'

/**
 * These paths hold for one player. With two, the menus are at Main/DownNode/Menu0 and Menu1.
 */
const MENU = 'Main/LeftNode/Menu/Buttons'
const STAGE = 'Main/RightNode/BattleSelect/Buttons'
const START = 'Main/DownNode/Go/StartBtn'
/**
 * Order matters: slice(3) below picks the three battle pages, Instance, Difficulty and Erosion.
 */
const PAGES = [
  ['Chara', `${MENU}/CharaBtn`],
  ['Weapon', `${MENU}/WeaponBtn`],
  ['Bless', `${MENU}/BlessBtn`],
  ['Instance', `${STAGE}/InstanceBtn`],
  ['Difficulty', `${STAGE}/DifficultyBtn`],
  ['Erosion', `${STAGE}/ErosionBtn`],
]

/**
 * Both are replaced by every boot, so helpers must read them when called and not keep an older
 * one.
 */
let runner: Runner
let hand: RunSetupHand

const isOpen = (name: ScreenName) => UIManager.Instance.isUIOpened(name)
const focus = (player = 0) => GameManager.Instance.getCurSelectable(player)?.node

async function boot(): Promise<void> {
  runner = await bootGame({ seed: 1 })
  hand = new RunSetupHand(runner)
}

/**
 * Time has to run after the key, or the screen would have no frames in which to react.
 */
async function press(key: KeyCode, seconds = 0.2): Promise<void> {
  runner.key(key)
  await runner.run(seconds)
}

beforeEach(boot)
// Without this a mocked package type or clock would leak into the boot of the next test.
afterEach(() => void vi.restoreAllMocks())

describe('the pages', () => {
  it('each take 0.62 s to come, and Escape leads back from them and then to the title', async () => {
    // Needed even for zero points: without it the Erosion and blessing buttons answer with a tip
    // instead of opening.
    chooseErosion(0)
    await hand.open()
    for (const [page, button] of PAGES) {
      runner.click(hand.at(button))
      // The checks fall at 0.25 s, still on the old page, and at 0.58 s, on the new one with input
      // locked. The next wait reaches 0.70 s, past the end of the change.
      await runner.run(0.25)
      expect(hand.screen.page).toBe('Main')
      await runner.run(0.33)
      expect([hand.screen.page, GameManager.Instance.isLockingSelectable()]).toEqual([page, true])
      await runner.run(0.12)
      // On the main page this key starts the run. Pressed on another page, it must not keep Escape
      // from leading back.
      await press(KeyCode.KEY_E)
      await press(KeyCode.ESCAPE, 1)
      expect([hand.screen.page, hand.at('Main/LeftNode').ensurePose().x]).toEqual(['Main', 0])
    }
    await press(KeyCode.ESCAPE, 2)
    expect(UIManager.Instance.getOpenedNames()).toEqual(['UILoginController'])
  })

  it.each(PAGES.slice(3))('let the keys reach every button of %s, with the focus in sight', async (page, button) => {
    chooseErosion(0)
    await hand.open()
    await hand.click(button)
    const steps = [KeyCode.ARROW_UP, KeyCode.ARROW_DOWN, KeyCode.ARROW_LEFT, KeyCode.ARROW_RIGHT]
    // A random walk from a fixed seed, so a failure repeats exactly. It presses one arrow per
    // frame and notes where the focus lands.
    const dice = new Random(1)
    const reached = new Set<Node | undefined>()
    for (let step = 0; step < 3000; step++) {
      runner.key(steps[Math.floor(dice.next() * steps.length)])
      runner.stepNow()
      reached.add(focus())
    }
    const buttons = hand
      .at(page)
      .getComponentsInChildren(UISelectable)
      .filter(({ running }) => running)
    // Comparing names rather than a number makes a failure say which buttons were missed. An
    // undefined entry would mean that the focus was lost on some step.
    expect(buttons.filter(({ node }) => !reached.has(node)).map(({ node }) => node.name)).toEqual([])
    expect(reached.has(undefined)).toBe(false)
  })

  it('begin at what is chosen, and give the focus back to the button that led there', async () => {
    unlockEverything()
    CharaDataManager.Instance.setCurPlayingRoleId(0, 120)
    await hand.open()
    const button = hand.at(`${MENU}/CharaBtn`)
    // Walks to the button with keys alone, since a click would not test the keyboard's way. The
    // loop has no limit, so it relies on these two keys leading there.
    while (focus() !== button) await press(focus()?.name === 'StartBtn' ? KeyCode.KEY_A : KeyCode.KEY_W)
    await press(KeyCode.SPACE, 1)
    expect(focus()?.get(UIMainCharaSelecItem).isSelected).toBe(true)
    // Moves on within the list first, so that the return cannot depend on where the focus was
    // left.
    await press(KeyCode.KEY_S)
    await press(KeyCode.ESCAPE, 1)
    expect(focus()).toBe(button)
  })

  it('begin at what is chosen also for the first key after the mouse', async () => {
    unlockEverything()
    CharaDataManager.Instance.setCurPlayingRoleId(0, 120)
    await hand.open()
    await hand.click(`${MENU}/CharaBtn`)
    // The page was opened by mouse. The first key must show the chosen item and not already step
    // past it.
    await press(KeyCode.KEY_S)
    expect(focus()?.get(UIMainCharaSelecItem).isSelected).toBe(true)
  })

  it('say why they are shut', async () => {
    await hand.open()
    await hand.click(`${MENU}/SubCharaBtn`, `${MENU}/BlessBtn`, `${STAGE}/ErosionBtn`)
    // The notice counts what is reached, here 0 of 1.
    expect(hand.textAt(`${MENU}/BlessBtn/Cover/Notice`)).toMatch(/Sleepless.*>0<.*\/1\)/)
    unlockEverything()
    await hand.click(`${STAGE}/ErosionBtn`)
    // One tip per click, in order. The last comes after the unlock: the Erosion button is no
    // longer locked, but the difficulty is still too low.
    expect(hand.tips).toEqual([
      text('main_need_bless_sub_role_tip'),
      'Locked',
      'Locked',
      'Only for difficulty Sleepless',
    ])
    expect(hand.screen.page).toBe('Main')
  })

  it('let one player equip the computer partner', async () => {
    await hand.open({ isMulti: true, isCpu: true })
    await hand.click('Main/DownNode/Menu1/Buttons/WeaponBtn', 'Weapon/UpNode/RandomBtn')
    const weapons = [0, 1].map((player) => CharaDataManager.Instance.getCurBindingWeaponId(player, 101))
    // Only the partner's weapon may change. The fixed seed keeps the random pick from varying
    // between runs.
    expect(weapons.map((id) => id === 101)).toEqual([true, false])
    expect(hand.textAt('Show/P2/Names/Name/Label')).toBe('Dravok')
  })

  it("keep two people off each other's menu and list", async () => {
    await hand.open({ isMulti: true })
    const mayFocus = (node: Node) => [0, 1].map((player) => node.get(UISelectable).canSelect(player))
    expect(mayFocus(hand.at('Main/DownNode/Menu0/Buttons/CharaBtn'))).toEqual([true, false])
    await hand.click('Main/DownNode/Menu1/Buttons/CharaBtn')
    // Both nodes belong to the page that the second player opened, so the first player is kept
    // out.
    for (const own of [hand.cells()[3], hand.at('Chara/UpNode/RandomBtn')]) expect(mayFocus(own)).toEqual([false, true])
    expect(focus(1)?.activeInHierarchy).toBe(true)
    await hand.click('UpNode/CloseBtn', 'Main/DownNode/Menu0/Buttons/WeaponBtn')
    // Now the first player's page is open. The second can use nothing in its list, so their focus
    // rests on the close button.
    expect(focus(1)?.name).toBe('CloseBtn')
  })
})

describe('on opening', () => {
  it('a locked chapter, as an online host may leave it, is taken back', async () => {
    // Only the first isOnline call answers true, which lets the hidden chapter be selected without
    // unlocking it.
    const online = vi.spyOn(NetworkManager.Instance, 'isOnline').mockReturnValueOnce(true)
    DataManager.Instance.setSelectInstanceType(InstanceType.HIDDEN)
    // Proves that the selection was accepted. Otherwise the test could pass with nothing to take
    // back.
    expect(DataManager.Instance.getSelectInstanceType()).toBe(InstanceType.HIDDEN)
    online.mockRestore()
    await hand.open()
    expect(hand.textAt('Main/RightNode/BattleSelect/Info/Lines/Instance/Name')).toBe(text('instance_name_1'))
  })

  it('Erosion beyond the cap is taken back', async () => {
    chooseErosion(71)
    await hand.open()
    // The whole sum is dropped, not trimmed to the cap. The tests that keep 75 through opening
    // call setUnlockErosionMax first.
    expect(DataManager.Instance.getTotalCustomDifficultyValue()).toBe(0)
  })

  // Opacities are those of difficulty_5 and erosion. At 35 of 70 each gets half of 255, which is
  // 127.5; at 70 only the Erosion layer is left. The lower difficulty shows neither, whatever the
  // Erosion.
  it.each([
    [InstanceDifficulty.HELL, 35, [127.5, 127.5]],
    [InstanceDifficulty.HELL, 70, [0, 255]],
    [InstanceDifficulty.NIGHTMARE, 35, [0, 0]],
  ])('difficulty %i with Erosion %i blends the backdrops', async (difficulty, erosion, opacities) => {
    chooseErosion(erosion)
    // Set after chooseErosion so that the difficulty of the table row is the one that stands.
    DataManager.Instance.setSelectInstanceDifficulty(difficulty)
    await hand.open()
    const layers = ['difficulty_5', 'erosion'].map((name) =>
      hand.screen.node.get(Opacity, `UnSafeArea/Backdrop/${name}`),
    )
    expect(layers.map(({ opacity }) => opacity)).toEqual(opacities)
  })

  it('the second character stands beside the first only with its blessing, and brings a second bond', async () => {
    const shown = () => [
      hand.at('Show/P1/Stand/Sub').active,
      hand.at('Show/P1/Stand/Main').x,
      hand.at('Show/P2/Bond/Line/Icons/Icon2').active,
    ]
    chooseErosion(20)
    DataManager.Instance.setCustomBlessCount(0, CustomBlessType.SUB_ROLE, 1)
    await hand.open({ isMulti: true })
    expect(shown()).toEqual([true, -40, true])
    // The blessing is not withdrawn here; lowering the difficulty is enough. No time runs before
    // the check, so the display must follow at once.
    DataManager.Instance.setSelectInstanceDifficulty(InstanceDifficulty.HARD)
    expect(shown()).toEqual([false, 0, false])
  })

  it('quick changes of character end on the last, whichever picture arrives first', async () => {
    unlockEverything()
    await hand.open()
    await hand.click(`${MENU}/CharaBtn`)
    // Holds back the picture of 105 while 110 is chosen. Released after 0.3 s, it arrives late and
    // must not replace or join the newer one.
    const release = runner.hold(manifest.pages[heroPage(105)].file)
    for (const role of [105, 110]) CharaDataManager.Instance.setCurPlayingRoleId(0, role)
    await runner.run(0.3)
    release()
    await runner.run(1)
    // The full list of children is compared, so a leftover figure fails as surely as a wrong one.
    for (const slot of ['Avatar/Main', 'Show/P1/Stand/Main'])
      expect(hand.at(`${slot}/Feet`).children.map(({ name, y }) => [name, y])).toEqual([['CharaUIObj_110', 0]])
  })
})

describe('the start', () => {
  const isStarting = () => hand.screen.runStart._isClosing

  it.each([
    { type: InstanceType.MAIN, instance: 1001, hasStory: true, mode: {} },
    { type: InstanceType.HIDDEN, instance: 5001, hasStory: true, mode: { isMulti: true, isCpu: true } },
    { type: InstanceType.BOSS_RUSH, instance: 6001, hasStory: false, mode: { isMulti: true } },
  ])('enters $instance, after a story: $hasStory', async ({ type, instance, hasStory, mode }) => {
    unlockEverything()
    DataManager.Instance.setSelectInstanceType(type)
    await hand.open(mode)
    await press(KeyCode.KEY_E, 2.5)
    expect([isOpen('UIStoryController'), isOpen('UIMainController')]).toEqual([hasStory, false])
    // Two presses bring the story to its end; without them the battle would not be reached.
    if (hasStory) for (let presses = 0; presses < 2; presses++) await press(KeyCode.SPACE)
    await runner.waitFor(() => GameManager.Instance.isInBattle(), 10)
    const run = BattleProcessManager.Instance
    // Tests whether the key is present, not its value, so a mode must leave a flag out rather than
    // set it to false.
    expect([run.getInstanceId(), run.isMultiPlayer(), run.isCpuPlayer()]).toEqual([
      instance,
      'isMulti' in mode,
      'isCpu' in mode,
    ])
  })

  // Unspent points raise one question and Erosion beyond the cap another. With 10 and 4 spent, 6
  // are left and one is asked; 75 with 75 spent asks only about the cap; 75 with 70 spent asks
  // both.
  it.each([
    { erosion: 10, blessings: [10], questions: 0 },
    { erosion: 10, blessings: [4], questions: 1 },
    { erosion: 75, blessings: [75], questions: 1 },
    { erosion: 75, blessings: [70], questions: 2 },
    { erosion: 10, blessings: [4, 12], questions: 1 },
  ])(
    'asks $questions times with Erosion $erosion and blessings $blessings',
    async ({ erosion, blessings, questions }) => {
      // Lets an Erosion of 75 survive the opening, which would otherwise set it back to 0.
      DataManager.Instance.setUnlockErosionMax(true)
      chooseErosion(erosion, blessings)
      await hand.open({ isMulti: blessings.length > 1 })
      runner.click(hand.at(START))
      for (let asked = 0; asked < questions; asked++) {
        // Checked before each answer, so the run cannot begin while a question is still open.
        expect(isStarting()).toBe(false)
        await hand.answer('ConfirmBtn')
      }
      expect(isStarting()).toBe(true)
    },
  )

  it('sends a player who is blessed beyond the Erosion to their page', async () => {
    chooseErosion(10, [10, 12])
    await hand.open({ isMulti: true })
    await hand.click(START)
    expect(hand.tips).toEqual([`P2 ${text('custom_bless_tip_unbalanced')}`])
    // Erosion 10 less 12 spent gives -2. The first player has spent exactly 10 and causes no tip.
    expect(hand.textAt('Bless/DownNode/Points/Options/Title/Level')).toBe('Lv.-2')
    expect([hand.screen.page, isStarting()]).toEqual(['Bless', false])
  })

  it('does not follow on a double press past the question about the cap, and can be tried again', async () => {
    DataManager.Instance.setUnlockErosionMax(true)
    chooseErosion(75, [75])
    await hand.open()
    // Cancelling comes first, so the second round also proves that a refused start leaves the
    // button usable.
    for (const answer of ['CancelBtn', 'ConfirmBtn'] as const) {
      runner.click(hand.at(START))
      await runner.run(0.3)
      // Pressed while the question is up, the key must neither answer it nor start the run.
      await press(KeyCode.KEY_R)
      expect(isStarting()).toBe(false)
      await hand.answer(answer)
      expect(isStarting()).toBe(answer === 'ConfirmBtn')
    }
  })
})

it.each(['Main', 'Chara', 'Weapon', 'Instance', 'Difficulty', 'Erosion', 'Bless'])(
  'a phone can read and tap all of %s',
  async (page) => {
    vi.spyOn(Const, 'PACKAGE_TYPE', 'get').mockReturnValue(PackageType.ANDROID)
    await boot()
    chooseErosion(30, [10])
    await hand.open()
    // 'Main' matches no entry, so nothing is clicked and the main page itself is measured.
    await hand.click(...PAGES.filter(([name]) => name === page).map(([, button]) => button))
    // Leaves time for the page to arrive, since sizes measured during its entry would not be
    // final.
    await runner.run(2)
    expect(phoneFaults(hand.screen.node)).toEqual([])
  },
)

it("a phone can read why the buttons of two players' menus are shut", async () => {
  vi.spyOn(Const, 'PACKAGE_TYPE', 'get').mockReturnValue(PackageType.ANDROID)
  await boot()
  // Nothing is unlocked or chosen beforehand, so the menus show their reasons for being shut.
  await hand.open({ isMulti: true })
  await runner.run(2)
  expect(phoneFaults(hand.at('Main/DownNode'))).toEqual([])
})

describe('the upper bar', () => {
  const DAILY = 'Main/UpNode/Extras/DailyChallenge'
  const COINS = 'Main/UpNode/Extras/ReviveCoins'

  it('offers the daily challenge to one player on the highest difficulty, until 23:59:59', async () => {
    const { clock } = engine.platform
    // Sets the clock to 23:00:00. The offer ends at 23:59:59, so the label reads 00:59:59.
    vi.spyOn(clock, 'now').mockReturnValue(clock.midnight(clock.now()) + 23 * 3600_000)
    await hand.open()
    expect(hand.at(DAILY).active).toBe(false)
    // Raises the difficulty while the screen is open; the button has to appear without a new
    // opening.
    chooseErosion(0)
    await hand.click(DAILY)
    expect([hand.textAt(`${DAILY}/Top/Content/Label`), DataManager.Instance.isDailyChallengeOn()]).toEqual([
      '00:59:59',
      true,
    ])
    // Opened again for two players, the bar hides both the challenge and the coins, although the
    // difficulty still allows the first.
    await hand.open({ isMulti: true })
    expect([hand.at(DAILY).active, hand.at(COINS).active]).toEqual([false, false])
  })

  it('offers no revive coins in the package that takes none', async () => {
    vi.spyOn(Const, 'PACKAGE_TYPE', 'get').mockReturnValue(PackageType.ANDROID)
    await boot()
    await hand.open()
    expect(hand.at(COINS).active).toBe(false)
  })

  it('gives a phone one free revive coin in three hours, and 2, 3 and 4 for ads', async () => {
    const packageType = vi.spyOn(Const, 'PACKAGE_TYPE', 'get').mockReturnValue(PackageType.ANDROID)
    await boot()
    // The package is switched after the boot but before the screen opens, because the one used for
    // booting offers no coins.
    packageType.mockReturnValue(PackageType.HYKB)
    vi.spyOn(SDKManager.Instance, 'hasAdProvider').mockReturnValue(false)
    AdManager.Instance.initAdManager()
    await hand.open()
    const counts: number[] = []
    for (const button of ['CoinBtn', 'CoinBtn', 'AdBtn', 'AdBtn', 'AdBtn']) {
      await hand.click(`${COINS}/${button}`)
      await runner.run(5, 10)
      counts.push(DataManager.Instance.getReviveCoin())
    }
    // The first click gives the free coin and the second, still within the wait, gives none. The
    // ads then add 2, 3 and 4: 1 + 2 = 3, 3 + 3 = 6, 6 + 4 = 10.
    expect(counts).toEqual([1, 1, 3, 6, 10])
    // Five rounds of 5 s have passed since the free coin, so about 25 s are gone from three hours.
    // The last digit is left open for the time that the clicks take.
    expect(hand.textAt(`${COINS}/CoinBtn/Top/Note`)).toMatch(/^02:59:3\d$/)
    expect(hand.at(`${COINS}/AdBtn`).active).toBe(false)
  })
})
