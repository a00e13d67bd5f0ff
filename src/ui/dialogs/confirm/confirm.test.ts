/*
 * Opens confirm dialogs on an empty stage, answers them with each kind of input and checks what
 * the callbacks have noted in `answers`. Time passes only through the runner, so the waits between
 * presses are exact. Ordinary questions must take the first press, and those about a loss must
 * outlast hammering. The rest covers focus, Escape and the place of the text.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { engine, KeyCode, ScrollView } from '@/engine'
import { GameManager, UIManager } from '@/managers'
import { type Runner, screenMiddleOf } from '@/platform/headless/runner'
import { bootEmptyStage } from '@/testing'
import type { TextKey } from '@/texts/keys'

const MAIN = 'PopupCanvas/UIConfirm/SafeArea/MainNode'

let runner: Runner
/**
 * Grows by one entry per callback, so a question that is answered twice shows up as two entries.
 */
let answers: boolean[]

function open(
  content: string,
  cancelKey: TextKey | null,
  show: 'showCommonConfirm' | 'showLossConfirm' = 'showCommonConfirm',
): void {
  // The outer call only fixes the value; the function it returns is the callback that notes it.
  const answer = (confirmed: boolean) => () => answers.push(confirmed)
  GameManager.Instance[show]('game_exit', 'game_exit_continue', cancelKey, content, answer(true), answer(false))
}

/**
 * Half a second lets the dialog open and settle before a test acts; tests of the very first moment
 * use `open` and wait for the node instead.
 */
async function ask(content = 'Sure?', cancelKey: TextKey | null = 'game_exit_back'): Promise<void> {
  open(content, cancelKey)
  await runner.run(0.5)
}

/**
 * Looked up at each call, since the button does not exist until a dialog is open.
 */
const confirmPlace = () => screenMiddleOf(engine.scene.at(`${MAIN}/ButtonNode/ConfirmBtn`))

/**
 * Returns a function because the tables below are built before `beforeEach` has made a runner.
 */
const keys =
  (...codes: KeyCode[]) =>
  () => {
    for (const code of codes) runner.key(code)
  }

beforeEach(async () => {
  runner = await bootEmptyStage()
  answers = []
})

// Each way ends in exactly one entry. With "R twice" the second press comes before any time has
// passed, so it tests that an answered dialog ignores further answers.
it.each([
  { way: 'a click on cancel', act: () => runner.click(`${MAIN}/ButtonNode/CancelBtn`), answer: false },
  { way: 'Escape', act: keys(KeyCode.ESCAPE), answer: false },
  { way: 'R twice', act: keys(KeyCode.KEY_R, KeyCode.KEY_R), answer: true },
  { way: 'Enter on the first focus', act: keys(KeyCode.ENTER), answer: true },
  { way: 'left and Enter', act: keys(KeyCode.ARROW_LEFT, KeyCode.ENTER), answer: false },
  { way: 'the south button of a pad', act: () => runner.pad({ a: 1 }), answer: true },
  { way: 'the east button of a pad', act: () => runner.pad({ b: 1 }), answer: false },
])('$way answers $answer once and closes the dialog', async ({ act, answer }) => {
  await ask()
  act()
  await runner.run(0.3)
  expect(answers).toEqual([answer])
  expect(UIManager.Instance.isUIOpened('UIConfirmController')).toBe(false)
  expect(runner.platform.errors).toEqual([])
})

// Each device is reduced to one function that presses or releases, so the same tests run for all
// of them.
describe.each([
  { device: 'the mouse', hold: (down: boolean) => runner.pointer(down ? 'down' : 'up', confirmPlace()) },
  { device: 'a finger', hold: (down: boolean) => runner.touch(down ? 'touch-start' : 'touch-end', confirmPlace()) },
  { device: 'Enter', hold: (down: boolean) => runner.key(KeyCode.ENTER, down) },
  { device: 'a shortcut', hold: (down: boolean) => runner.key(KeyCode.KEY_R, down) },
  { device: 'a pad', hold: (down: boolean) => runner.pad({ a: Number(down) }) },
])('with $device', ({ hold }) => {
  // Holds for 0.03 s and rests for what is left, so `seconds` is the time from one press to the
  // next.
  async function press(seconds = 0.15): Promise<void> {
    hold(true)
    await runner.run(0.03)
    hold(false)
    await runner.run(seconds - 0.03)
  }

  it('an ordinary question is answered as soon as it shows', async () => {
    open('Sure?', 'game_exit_back')
    await runner.waitFor(() => engine.scene.child(MAIN))
    await press()
    expect(answers).toEqual([true])
  })

  // With 0.45 the presses begin at 0.4, 0.85, 1.3 and 1.75 s. All but the first come after the 0.6
  // s of reading time, so it is the hammering itself that must keep the dialog from answering.
  it.each([0.12, 0.3, 0.45])(
    'one about a loss takes no answer from presses %f s apart, and then the first',
    async (apart) => {
      open('Sure?', 'game_exit_back', 'showLossConfirm')
      await runner.waitFor(() => engine.scene.child(MAIN))
      for (let presses = 0; presses < 4; presses++) {
        await runner.run(apart - 0.05)
        await press(0.05)
      }
      expect(answers).toEqual([])
      // With the rest of the last press this makes a pause of about 0.55 s, longer than the widest
      // spacing above, and the next press counts.
      await runner.run(0.5)
      await press()
      expect(answers).toHaveLength(1)
    },
  )

  it('one about a loss does not wait for ever for the last press', async () => {
    open('Sure?', 'game_exit_back', 'showLossConfirm')
    await runner.waitFor(() => engine.scene.child(MAIN))
    // Fifteen presses 0.15 s apart last 2.25 s without a real pause. One of them has to get
    // through, or a player who keeps pressing would be stuck.
    for (let presses = 0; presses < 15; presses++) await press()
    expect(answers).toHaveLength(1)
  })
})

it('begins on Cancel where confirming destroys something', async () => {
  open('Sure?', 'game_exit_back', 'showLossConfirm')
  // Just past the 0.6 s in which a question about a loss takes no answer, so that this single
  // Enter counts.
  await runner.run(0.7)
  runner.key(KeyCode.ENTER)
  await runner.run(0.3)
  expect(answers).toEqual([false])
})

it('takes Esc for itself, also from a screen on a lower canvas that has opened after it', async () => {
  await ask()
  UIManager.Instance.open('UITalkController', { data: 1 })
  const talk = await runner.waitFor(() => UIManager.Instance.getUIControllerByName('UITalkController'))
  const skip = talk.node.at('SafeArea/TopNode/SkipBtn')
  // Registered after the dialog's own Esc, yet the dialog must get the key: it closes, and the
  // talk screen stays open.
  talk.hotkey('Esc', skip)
  await runner.run(1)
  runner.key(KeyCode.ESCAPE)
  await runner.run(1)
  expect(UIManager.Instance.getOpenedNames()).toEqual(['UITalkController'])
})

it('ignores its keys while navigation is locked', async () => {
  await ask()
  GameManager.Instance.setLockingSelectable(true)
  runner.key(KeyCode.ESCAPE)
  await runner.run(0.3)
  expect(answers).toEqual([])
})

it('can be left with Escape when it has only one button', async () => {
  // Without a cancel key that button is inactive, so Esc falls through to the first active one,
  // Confirm, and the answer is true.
  await ask('Noted.', null)
  runner.key(KeyCode.ESCAPE)
  await runner.run(0.3)
  expect(answers).toEqual([true])
})

it('centres a short text', async () => {
  await ask()
  const body = engine.scene.at(`${MAIN}/ScrollView/View/Content`)
  // The text hangs down from its origin, which stands half its height above the middle: for a
  // height of 40 that is 20 - 40 + 20 = 0.
  expect(body.y + body.box.bottom + body.box.height / 2).toBe(0)
})

it('shows a long text from its top and scrolls it with the keys and by its bar', async () => {
  // Even at the smallest size, 24 with a leading of 1.25, twenty lines need 600, and the view is
  // only 540 - 268 - 48 = 224 high.
  await ask('A line.\n'.repeat(20))
  const list = engine.scene.get(ScrollView, `${MAIN}/ScrollView`)
  expect(list.offset.y).toBeCloseTo(0)
  runner.key(KeyCode.ARROW_DOWN)
  await runner.run(0.4)
  expect(list.offset.y).toBeCloseTo(120)
  const track = screenMiddleOf(list.node.at('Bar'))
  runner.pointer('down', track)
  // Dragged beyond the end of the track, the list stops at its greatest offset.
  runner.pointer('move', { x: track.x, y: 0 })
  expect(list.offset.y).toBeCloseTo(list.maxOffset.y)
})
