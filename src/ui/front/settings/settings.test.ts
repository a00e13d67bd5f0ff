/*
 * Plays the settings screen in the headless runner with clicks, keys, touches and pad states, then
 * compares the profile and the nodes with what a player should get. The helpers at the top share
 * `runner`, so a test has to boot before it uses them. Input and game time are separate:
 * `runner.run` lets time pass where a popup, a scroll or a change of focus needs it. The groups
 * follow the pages, after a first one for the frame around them.
 */
import { afterEach, describe, expect, it, vi } from 'vitest'
import { UISelectable } from '@/app/focus/ui-selectable'
import { range } from '@/data/range'
import {
  EventKey,
  FuncButtonType as Func,
  LanguageType,
  PackageType,
  GamepadKeyCode as Pad,
  TouchButtonType,
} from '@/data/vocab'
import { EditBox, engine, KeyCode, Label, type Node, ScrollView, Vec2 } from '@/engine'
import {
  AdManager,
  BattleObjectManager,
  DataManager,
  EventManager,
  GameManager,
  SDKManager,
  UIManager,
} from '@/managers'
import { type PadState, type Runner, screenMiddleOf } from '@/platform/headless/runner'
import { bootEmptyStage, bootGame, emptyDay, startBattle } from '@/testing'
import { phoneFaults } from '@/testing/measure-screen'
import {
  answer,
  isAsking,
  optionAt,
  PAGES,
  packageIs,
  press,
  SETTINGS,
  showSettings,
  toast,
} from '@/testing/settings-fixtures'
import { SettingType } from './setting-type'

let runner: Runner
/**
 * Functions and not values, so that the managers are looked up only after a test has booted.
 */
const profile = () => DataManager.Instance
const game = () => GameManager.Instance
const isOpen = () => UIManager.Instance.isUIOpened('UISettingController')
const at = (path: string) => engine.scene.at(`${SETTINGS}/${path}`)
const textOf = (node: Node) => node.get(Label).text

async function open(tab: SettingType, type = PackageType.STEAM): Promise<void> {
  // The package is chosen before the boot, so that the game already starts as that edition.
  packageIs(type)
  runner = await bootEmptyStage()
  await showSettings(runner, tab)
}

/**
 * Holds the state briefly, lets go and waits for the effect. Without the release, a second call
 * with the same state would not be a new press.
 */
async function pad(state: PadState): Promise<void> {
  runner.pad(state)
  await runner.run(0.05)
  runner.pad({})
  await runner.run(0.3)
}

/**
 * The reset asks first, so the answer belongs to it.
 */
async function reset(): Promise<void> {
  runner.click(at('UpNode/ResetBtn'))
  await runner.run(0.3)
  await answer(runner, true)
}

afterEach(() => void vi.restoreAllMocks())

describe('the frame', () => {
  it.each(['BASE', 'BATTLE', 'CONTROL', 'LANGUAGE', 'NAME_MINION'] as const)(
    'lets keys reach every widget of %s, and keeps the focus in sight',
    async (tab) => {
      // Starts on a tab that is not in the list above, so that pressing the tab under test is a
      // real change of page.
      await open(SettingType.NAME_ENEMY)
      // Thirty names fill seven rows of four and two cells of an eighth, which makes the focus
      // travel through a long list.
      profile().setCustomMinionNames(range(1, 30).map(String))
      await press(runner, at(`Window/Tabs/${tab}`))
      const { focus } = game().input ?? expect.unreachable()
      const widgets = at('Window')
        .getComponentsInChildren(UISelectable)
        .filter(({ node }) => node.activeInHierarchy)
      // A search outward from the tab. A `Set` also visits members added while it is being looped
      // over, so each widget found becomes a starting point in turn, and one already found is not
      // queued again.
      const reached = new Set([at(`Window/Tabs/${tab}`).get(UISelectable)])
      for (const from of reached) {
        for (const key of [KeyCode.KEY_W, KeyCode.KEY_A, KeyCode.KEY_S, KeyCode.KEY_D]) {
          // Every key starts from the same widget, so the focus is put back first. The brackets
          // give access to a private field.
          focus['focused'][0] = from
          await runner.run(0.4, 10)
          runner.key(key)
          await runner.run(0.4, 10)
          const to = game().getCurSelectable(0) ?? expect.unreachable()
          // A widget that took the focus while scrolled out of the list, or beyond the screen's
          // edge, would have its middle outside these heights.
          expect(screenMiddleOf(to.node).y).toBeGreaterThan(90)
          expect(screenMiddleOf(to.node).y).toBeLessThan(1030)
          reached.add(to)
        }
      }
      // Names the widgets that were not reached, so a failure says which ones they are.
      expect(
        widgets.filter((widget) => !reached.has(widget)).map(({ node }) => `${node.parent?.name}/${node.name}`),
      ).toEqual([])
    },
  )

  it("gives a player another focus when the partner's change of tab takes theirs away", async () => {
    await open(SettingType.BASE)
    game().setMultiController(true, false, false)
    // A, S and Space belong to the first player, the arrows to the second. The second goes back
    // into the page before the first moves down to BATTLE and presses it, which hides the widget
    // under the second's focus.
    for (const key of [KeyCode.KEY_A, KeyCode.ARROW_LEFT, KeyCode.ARROW_RIGHT, KeyCode.KEY_S, KeyCode.SPACE]) {
      runner.key(key)
      await runner.run(0.2)
    }
    const page = engine.scene.at(`${PAGES}/Battle`)
    expect([page.active, game().getCurSelectable(0)?.node.name]).toEqual([true, 'BATTLE'])
    // Any widget of the new page will do; which one is nearest is not the point here.
    expect(page.getComponentsInChildren(UISelectable)).toContain(game().getCurSelectable(1))
  })

  it('is left by Escape with no lock behind, while the pause menu below stays', async () => {
    // Needs a running battle, because the pause menu has to be open beneath the settings.
    runner = await bootGame()
    await startBattle(runner)
    game().setBattlePauseUIShow(true)
    await runner.run(1)
    await showSettings(runner, SettingType.BATTLE)
    runner.key(KeyCode.ESCAPE)
    await runner.run(3)
    // A lock left behind would keep the pause menu, now on top again, from taking the focus.
    expect([isOpen(), game().isLockingSelectable(), UIManager.Instance.isUIOpened('UIBattlePauseController')]).toEqual([
      false,
      false,
      true,
    ])
  })

  it('fits a phone on every page', async () => {
    await open(SettingType.BASE, PackageType.ANDROID)
    // CONTROL must stay last: on a phone it opens the touch editor, which hides the window
    // together with the tabs. NAME_ENEMY is left out because it shows the same page as
    // NAME_MINION.
    for (const tab of ['BASE', 'BATTLE', 'LANGUAGE', 'NAME_MINION', 'CONTROL']) {
      await press(runner, at(`Window/Tabs/${tab}`))
      expect(phoneFaults(engine.scene.at('PopupCanvas/UISetting')), tab).toEqual([])
    }
  })
})

describe('the general page', () => {
  // The visible rows by their short names: 13 is the length of "setting_item_". The tests below
  // skip the first three.
  const rows = () =>
    optionAt('setting_item_dark_trans')
      .parent?.children.filter(({ active }) => active)
      .map(({ name }) => name.slice(13))

  it('shows no row that could do nothing', async () => {
    await open(SettingType.BASE)
    expect(rows()?.slice(3)).toEqual(['dark_trans', 'full_window', 'black_border'])
    await open(SettingType.BASE, PackageType.ANDROID)
    // The phone has no row for the full window.
    expect(rows()?.slice(3)).toEqual(['dark_trans', 'black_border'])
  })

  it('steps through the sizes of a window that can be sized, but not in the full window', async () => {
    runner = await bootEmptyStage()
    // Stands in for a platform that can size its window and reports back through the clock. It has
    // to be in place before the settings are shown.
    runner.platform.display.resizeWindow = (_width, _height, done) => void runner.platform.clock.after(0, done)
    await showSettings(runner, SettingType.BASE)
    const sizes: string[] = []
    for (const button of [
      'resolution/Stepper/Last',
      'resolution/Stepper/Last',
      'full_window/Tick',
      'resolution/Stepper/Next',
    ]) {
      await press(runner, optionAt(`setting_item_${button}`))
      sizes.push(textOf(optionAt('setting_item_resolution/Stepper/Label')))
    }
    // The second step lands on 720x405. In the full window the row reads "-", and the step after
    // that changes neither the label nor the stored size.
    expect([sizes, profile().getResolution()]).toEqual([['1920x1080', '720x405', '-', '-'], '720x405'])
    expect(toast()).toContain('fullscreen')
  })
})

describe('the battle page', () => {
  it('steps a dragged slider by a tenth from where it stands', async () => {
    await open(SettingType.BATTLE)
    const slider = optionAt('setting_item_bullet_opacity/Slider')
    const { x, y } = screenMiddleOf(slider.at('Track'))
    // The press in the middle stands for 0.5 and the move adds 0.05 of the track. The button then
    // takes 0.1 from 0.55, which gives 0.45 and not a rounded 0.5.
    const to = { x: x + 0.05 * slider.at('Track').box.width, y }
    runner.pointer('down', { x, y })
    runner.pointer('move', to)
    runner.pointer('up', to)
    runner.click(slider.at('Last'))
    expect([profile().getBulletOpacity(), textOf(slider.at('Label'))]).toEqual([0.45, '45%'])
  })

  // `end` is the way the finger goes, and its longer part decides: 80 across against 60 up moves
  // the slider, 80 up against 30 across scrolls the page by 80.
  it.each([
    { way: 'sideways', end: { x: 80, y: 60 }, opacity: 0.69, scrolled: 0 },
    { way: 'upwards', end: { x: 30, y: 80 }, opacity: 0.9, scrolled: 80 },
  ])('moves the slider or the page for a finger that goes $way', async ({ end, opacity, scrolled }) => {
    await open(SettingType.BATTLE)
    const slider = optionAt('setting_item_bullet_opacity/Slider')
    const { x, y } = screenMiddleOf(slider.at('Track'))
    // Brings the opacity to 0.9, away from the 0.5 under the finger, so a slider that jumped to
    // the touch before the direction was clear would be noticed.
    runner.click(slider.at('Last'))
    const { worldY } = slider
    runner.touch('touch-start', { x, y })
    // Goes in two moves, half the way and then all of it, as the direction has to be told from the
    // early part.
    for (const share of [0.5, 1]) runner.touch('touch-move', { x: x + share * end.x, y: y + share * end.y })
    expect([profile().getBulletOpacity(), Math.round(slider.worldY - worldY)]).toEqual([opacity, scrolled])
  })

  it('ticks a box by a click on its row', async () => {
    await open(SettingType.BATTLE)
    // The click lands on the row's area, not on the box itself.
    runner.click(optionAt('setting_item_hurt_god/Area'))
    expect([profile().isHurtGodOn(), optionAt('setting_item_hurt_god/Tick/Mark').active]).toEqual([true, true])
  })

  it('asks three times for Beyond Erosion, and from the start again after a refusal', async () => {
    await open(SettingType.BATTLE)
    // The refusal comes at the second question. If the yes before it still counted, the next round
    // would need only two more, and the setting would be on before its third answer.
    for (const answers of [
      [true, false],
      [true, true, true],
    ]) {
      await press(runner, optionAt('custom_difficulty_beyond/Tick'))
      for (const isYes of answers) {
        // Checked before each answer, so the setting must not come on early.
        expect(profile().isUnlockErosionMaxOn()).toBe(false)
        await answer(runner, isYes)
      }
      expect(isAsking()).toBe(false)
    }
    expect(profile().isUnlockErosionMaxOn()).toBe(true)
  })

  it('resets every row but the last two', async () => {
    await open(SettingType.BATTLE)
    const rows = optionAt('setting_item_line_exp').parent?.children ?? []
    // A ticked row is judged by its mark, any other by its texts.
    const state = (row: Node) =>
      row.child('Tick/Mark')?.active ?? row.getComponentsInChildren(Label).map(({ text }) => text)
    const fresh = rows.map(state)
    for (const row of rows) {
      // Uses whichever control the row has; headings have none and are passed over.
      const button = row.child('Tick') ?? row.child('Slider/Last') ?? row.child('Stepper/Next')
      if (button) await press(runner, button)
      // Some rows ask before they change, one of them three times, so every question gets a yes.
      while (isAsking()) await answer(runner, true)
    }
    await reset()
    // All but the last two rows must look as they did at the start. Those two keep the state that
    // the presses gave them.
    expect(rows.map(state)).toEqual([...fresh.slice(0, -2), false, true])
  })

  it('on a phone unlocks an assist by an ad and leaves it off', async () => {
    await open(SettingType.BATTLE, PackageType.ANDROID)
    // Without ads the unlock is a wait of five seconds. The ad manager is set up again to take
    // notice.
    runner.platform.host.hasAds = false
    AdManager.Instance.initAdManager()
    const row = optionAt('setting_item_sprint_god')
    const state = () => [row.at('Ad').active, profile().isSprintGodOn()]
    await press(runner, row.at('Tick'))
    expect(state()).toEqual([true, false])
    // Half a second more than the wait, so that it has surely ended.
    await runner.run(5.5, 10)
    // The badge has gone, but the assist is still off: the first press only paid for it, and the
    // next one turns it on.
    expect(state()).toEqual([false, false])
    // The other assist stays locked, so each one is unlocked by itself.
    expect(textOf(optionAt('setting_item_hurt_god/Ad/Label'))).toBe('Wait 5 s to unlock')
    await press(runner, row.at('Tick'))
    expect(state()).toEqual([false, true])
  })
})

describe('the controls', () => {
  // Only opens the prompt. The key or pad input that follows in the test is what gets bound.
  const bind = (name: string) => press(runner, optionAt(`setting_item_control_${name}/Buttons/Key`))
  const capOf = (name: string) => textOf(optionAt(`setting_item_control_${name}/Buttons/Key/Cap/Label`))
  const padOf = (player: number, func: Func) => profile().getFuncButtonBindValue(player, func, true)

  it('hands the old key to whoever had the new one, and the new key steers after a reload', async () => {
    await open(SettingType.CONTROL)
    await bind('up_p1')
    // Escape is not taken as the new key and does not end the wait, since the arrow pressed
    // afterwards is still bound.
    runner.key(KeyCode.ESCAPE)
    await runner.run(2)
    runner.key(KeyCode.ARROW_UP)
    await bind('right_p1')
    runner.key(KeyCode.KEY_H)
    // The first player had W and takes the second's arrow, so the second gets W in return. H
    // belonged to nobody, and nothing is handed back for it.
    expect([capOf('up_p1'), capOf('up_p2'), capOf('right_p1'), game().isLockingSelectable()]).toEqual([
      '↑',
      'W',
      'H',
      false,
    ])

    runner.hide()
    // A second game on the storage of the first, so only what was really saved can steer the hero.
    runner = await bootGame({ storage: runner.platform.storage })
    await startBattle(runner)
    emptyDay()
    await runner.run(1)
    const hero = BattleObjectManager.Instance.getCharaNode(0) ?? expect.unreachable()
    // Keeps the number from before the move; the node's own `x` changes.
    const { x } = hero
    runner.key(KeyCode.KEY_H, true)
    await runner.run(0.5)
    expect(hero.x).toBeGreaterThan(x + 50)
  })

  it('swaps pad buttons and sticks within one player, and the reset brings all back', async () => {
    await open(SettingType.CONTROL)
    // Sprint, emoji and movement of the first player, then the movement of the second, which has
    // to stay as it is.
    const pads = () => [padOf(0, Func.SPRINT), padOf(0, Func.EMOJI), padOf(0, Func.MOVE), padOf(1, Func.MOVE)]
    await bind('sprint_p1')
    // A stick cannot be bound to a button's action, so this is passed over and the prompt waits on
    // for X.
    await pad({ rightStick: { x: 1, y: 0 } })
    await pad({ x: 1 })
    await bind('left_p1')
    // On a pad one stick carries all four directions, so binding "left" moves the whole movement
    // to the right stick.
    await pad({ rightStick: { x: 1, y: 0 } })
    expect(pads()).toEqual([Pad.X, Pad.A, Pad.RIGHT_STICK, Pad.LEFT_STICK])
    await reset()
    expect(pads()).toEqual([Pad.A, Pad.X, Pad.LEFT_STICK, Pad.LEFT_STICK])
  })

  it('gives a binding up at a click on the prompt', async () => {
    await open(SettingType.CONTROL)
    await bind('up_p1')
    // Given by its full path because the prompt lies outside the area that `at` searches.
    runner.click('PopupCanvas/UISetting/BindPrompt')
    // Comes after the cancel and must not be bound: the cap still reads W.
    runner.key(KeyCode.KEY_H)
    expect([capOf('up_p1'), game().isLockingSelectable()]).toEqual(['W', false])
  })

  it('on a phone moves the button of the paused battle to where it is dropped', async () => {
    packageIs(PackageType.ANDROID)
    runner = await bootGame()
    await startBattle(runner)
    game().setBattlePauseUIShow(true)
    await showSettings(runner, SettingType.BATTLE)
    runner.click(at('Window/Tabs/CONTROL'))
    // Collects every sprint button in the scene. There are two, in the battle and in the editor,
    // and both must move together.
    const places = () => {
      const found: Vec2[] = []
      engine.scene.walk((node) => {
        if (node.name === 'SprintBtn') found.push(node.worldPosition)
      })
      // The small addition keeps a position such as 1569.9999 from being rounded down to 1569.
      return found.map(({ x, y }) => [Math.floor(x + 0.001), Math.floor(y + 0.001)])
    }
    runner.touch('touch-start', { x: 1570, y: 290 })
    runner.touch('touch-move', { x: 1200, y: 500 })
    // Only the drop counts, not the stop on the way, and its fractions are cut off: 1600.9 and
    // 300.2 are stored as 1600 and 300.
    runner.touch('touch-end', { x: 1600.9, y: 300.2 })
    expect(profile().getTouchWorldPos(TouchButtonType.SPRINT)).toEqual(new Vec2(1600, 300))
    expect(places()).toEqual([
      [1600, 300],
      [1600, 300],
    ])
    await reset()
    expect(places()).toEqual([
      [1570, 290],
      [1570, 290],
    ])
    runner.click(at('UpNode/BackBtn'))
    await runner.run(2)
    // The back button left the editor alone, and the battle page opened at the start is there
    // again.
    expect([isOpen(), optionAt('setting_item_line_exp').activeInHierarchy]).toEqual([true, true])
  })
})

it('switches the language only after a confirmation', async () => {
  runner = await bootEmptyStage()
  // A language that no button stands for, so English is not current and the first press has to
  // ask.
  profile().setLanguageType('Klingon' as LanguageType)
  await showSettings(runner, SettingType.LANGUAGE)
  const english = engine.scene.at(`${PAGES}/Language/Languages/${LanguageType.ENGLISH}`)
  const heard = vi.fn()
  EventManager.Instance.on(EventKey.LANGUAGE_CHANGE, heard)
  // A refusal leaves no tick and no event; a yes gives the tick and exactly one event.
  for (const isYes of [false, true]) {
    await press(runner, english)
    await answer(runner, isYes)
    expect([english.at('Mark').active, heard.mock.calls.length]).toEqual([isYes, Number(isYes)])
  }
  // English is now in use, so pressing it again opens no question. The page has no defaults, hence
  // no reset button.
  await press(runner, english)
  expect([isAsking(), at('UpNode/ResetBtn').active]).toEqual([false, false])
})

describe('the names', () => {
  const widget = (name: string) => engine.scene.at(`${PAGES}/Names/${name}`)
  // Puts the text straight into the field, so the filter that runs after editing plays no part.
  async function add(name: string): Promise<void> {
    widget('Field').get(EditBox).text = name
    await press(runner, widget('AddBtn'))
  }

  // The stored names are "1" up to the count. The first case is empty as well as one too many and
  // must get the tip about the limit, which shows the order of the checks.
  it.each([
    ['', 50, 'limit'],
    ['  ', 1, 'enter a name'],
    ['a_b', 1, 'Invalid'],
    ['1', 1, 'already exists'],
  ])('refuses "%s" beside %i names', async (name, count, tip) => {
    await open(SettingType.NAME_MINION)
    profile().setCustomMinionNames(range(1, count).map(String))
    await add(name)
    expect([toast(), profile().getCustomMinionNames().length]).toEqual([expect.stringContaining(tip), count])
  })

  it('puts a late answer of the word filter into the list of the press, and checks it again', async () => {
    await open(SettingType.NAME_MINION)
    const waiting: ((name: string) => void)[] = []
    // Holds the answers back, so that the test can give them after the change of tab.
    SDKManager.Instance.dirtyWordFilter = (_text, callback) => void waiting.push(callback)
    for (const name of ['Bob', 'Rude']) await add(name)
    await press(runner, at('Window/Tabs/NAME_ENEMY'))
    waiting[0]('Bob')
    // "Rude" passed the first check, but the answer contains "_" and is refused by the second.
    // "Bob" joins the minions although the enemies are on show.
    waiting[1]('R__e')
    expect([profile().getCustomMinionNames(), profile().getCustomEnemyNames()]).toEqual([['Bob'], []])
  })

  it("begins another tab's list at its top", async () => {
    await open(SettingType.NAME_MINION)
    // Both lists are long enough to scroll, so a position carried over from one to the other would
    // show.
    profile().setCustomMinionNames(range(1, 50).map(String))
    profile().setCustomEnemyNames(range(1, 50).map(String))
    await press(runner, at('Window/Tabs/NAME_ENEMY'))
    const list = widget('List').get(ScrollView)
    list.scrollToBottom()
    await press(runner, at('Window/Tabs/NAME_MINION'))
    expect(list.offset.y).toBeCloseTo(0)
  })

  it('deletes the selected name, and none without a selection', async () => {
    await open(SettingType.NAME_ENEMY)
    for (const name of ['A', 'B', 'C']) await add(name)
    runner.click(widget('List/View/Content').children[1])
    // The first press removes B and clears the selection, so the second finds nothing to delete
    // and A and C remain.
    for (let presses = 0; presses < 2; presses++) await press(runner, widget('DeleteBtn'))
    expect([profile().getCustomEnemyNames(), textOf(widget('Count'))]).toEqual([['A', 'C'], '2/50'])
  })

  it('lets a pad enter and leave the text field without moving the focus or closing the screen', async () => {
    await open(SettingType.NAME_MINION)
    for (const dpad of [
      { x: 1, y: 0 },
      { x: 0, y: 1 },
      { x: -1, y: 0 },
      { x: 0, y: 0 },
    ]) {
      // Walks until the field has the focus and skips the remaining directions once it is there.
      if (game().getCurSelectable(0)?.node !== widget('Field')) await pad({ dpad })
    }
    await pad({ a: 1 })
    // Plays the part of the platform's text input, which reports the typed text.
    runner.platform.editing?.onChange('Wes')
    // While the text is being edited, the direction must not move the focus, and B must end the
    // editing instead of closing the screen.
    await pad({ dpad: { x: 1, y: 0 } })
    await pad({ b: 1 })
    await runner.run(2)
    expect([runner.platform.editing, widget('Field').get(EditBox).text, isOpen()]).toEqual([null, 'Wes', true])
    expect(game().getCurSelectable(0)?.node.name).toBe('Field')
  })
})
