/*
 * Plays the tutorial from start to end in the headless runner, with the same inputs a player has,
 * and checks what the battle and the screens do. `enterTutorial` boots a new game and sets the
 * shared `runner`, so it has to come before every other helper. From there `awaitPrompt` skips the
 * talks up to a lesson, and a `Hold` answers it. The later tests leave that path on purpose: they
 * quit, die, tap too early or press something else.
 */
import { afterEach, expect, it, vi } from 'vitest'
import type { ScreenName } from '@/app/screens/ui-form'
import { Const, EventKey, GuideStage, PackageType, TouchButtonType } from '@/data/vocab'
import { KeyCode, type XY } from '@/engine'
import {
  BattleObjectManager,
  BattleProcessManager,
  BattleUIManager,
  CharaDataManager,
  DataManager,
  EventManager,
  GameManager,
  UIManager,
} from '@/managers'
import { type PadState, type Runner, screenMiddleOf } from '@/platform/headless/runner'
import { bootGame, keepScreensShut } from '@/testing'
import { Bot } from '@/testing/bot/bot'
import { hud } from '@/testing/hud-fixtures'
import { retryRun } from '@/ui/results/retry-run'

/**
 * In the order of play. `KEYS` and `FINGERS` are read with the same index, so the three lists must
 * keep the same order.
 */
const LESSONS = ['UIGuideMoveController', 'UIGuideSprintController', 'UIGuideAttackController'] as const

let runner: Runner

const isOpen = (name: ScreenName) => UIManager.Instance.isUIOpened(name)
const hero = () => BattleObjectManager.Instance._charaNodes[0]
const enemyCount = () => BattleObjectManager.Instance.getEnemyNum()
const stage = () => DataManager.Instance.getGuideStage()

async function enterTutorial(storedStage = GuideStage.NONE): Promise<void> {
  runner = await bootGame({ isNewPlayer: true })
  // Stored before the battle is entered, so that the tutorial starts with this stage already in
  // place.
  DataManager.Instance.setGuideStage(storedStage)
  GameManager.Instance.enterBattle(1001, 1, false, false)
  await runner.waitFor(() => GameManager.Instance.isInBattle())
}

async function skipTalksUntil(isThere: () => unknown): Promise<void> {
  // Skipping is part of the condition, so it happens again at each check. Several talks in a row
  // are thus passed, and while none is open the call does nothing.
  await runner.waitFor(() => {
    UIManager.Instance.getUIControllerByName('UITalkController')?.skip()
    return isThere()
  }, 30)
}

/** Holds an input for half a second. */
type Hold = () => Promise<void>

const key =
  (code: KeyCode): Hold =>
  async () => {
    runner.key(code, true)
    await runner.run(0.5)
    runner.key(code, false)
  }

const pad =
  (state: PadState): Hold =>
  async () => {
    runner.pad(state)
    await runner.run(0.5)
    runner.pad({})
  }

const finger =
  (control: TouchButtonType, drag = 0): Hold =>
  async () => {
    // Looked up when the input is made and not when the list is built, because no game is running
    // yet at that time.
    const { x, y }: XY = DataManager.Instance.getTouchWorldPos(control)
    runner.touch('touch-start', { x, y })
    runner.touch('touch-move', { x: x + drag, y })
    await runner.run(drag ? 0.5 : 0.3)
    runner.touch('touch-end', { x: x + drag, y })
    await runner.run(0.4)
  }

const RIGHT_OF_HERO = { x: 1600, y: 540 }

/**
 * The half second outlasts `HOLD_SECONDS` (0.2), which the move lesson demands of the left button.
 * The place is a function because the attack board exists only once its prompt is open.
 */
const mouse =
  (button: 'left' | 'right', place: () => XY = () => RIGHT_OF_HERO): Hold =>
  async () => {
    runner.pointer('down', place(), button)
    await runner.run(0.5)
    runner.pointer('up', place(), button)
  }

const boardOf = (name: ScreenName) =>
  screenMiddleOf(UIManager.Instance.getUIControllerByName(name)!.node.at('SafeArea/Board'))

const KEYS = [key(KeyCode.KEY_D), key(KeyCode.SPACE), key(KeyCode.KEY_Q)]
/**
 * The stick is dragged 80 to the right, since the lesson checks that the hero's x grows. The two
 * buttons are only touched.
 */
const FINGERS = [
  finger(TouchButtonType.JOYSTICK, 80),
  finger(TouchButtonType.SPRINT),
  finger(TouchButtonType.AUTO_ATTACK),
]

/** Until it takes answers. */
async function awaitPrompt(lesson: number): Promise<void> {
  await skipTalksUntil(() => isOpen(LESSONS[lesson]))
  // Outlasts `DEAF_SECONDS` (0.5), during which the sprint and attack prompts ignore every input.
  await runner.run(0.6)
}

/** Answers the prompts up to, but not including, the one with that index. */
async function playLessons(count: number, inputs = KEYS): Promise<void> {
  for (let lesson = 0; lesson < count; lesson++) {
    await awaitPrompt(lesson)
    await inputs[lesson]()
  }
}

// Without this the faked package type and the spy on `setGuideStage` would reach into the tests
// that follow.
afterEach(() => void vi.restoreAllMocks())

it.each<[string, Hold[]]>([
  ['keyboard', KEYS],
  ['mouse', [mouse('left'), mouse('right'), mouse('left', () => boardOf('UIGuideAttackController'))]],
  ['gamepad', [pad({ leftStick: { x: 1, y: 0 } }), pad({ a: 1 }), pad({ y: 1 })]],
  ['touch', FINGERS],
  ['touch on a device that has a mouse too', FINGERS],
])('teaches moving, dashing and attacking by %s', async (device, [move, dash, attack]) => {
  // Matches the plain touch row alone. The row with a mouse too keeps the package type as it is,
  // yet counts as touch below, where only the start of the name is compared.
  if (device === 'touch') vi.spyOn(Const, 'PACKAGE_TYPE', 'get').mockReturnValue(PackageType.ANDROID)
  await enterTutorial()
  const isTouch = device.startsWith('touch')
  // A touch ahead of the first lesson, so that the prompt already opens for a finger.
  if (isTouch) await finger(TouchButtonType.JOYSTICK)()
  const onDash = vi.fn()
  EventManager.Instance.on(EventKey.TRIGGER_CHARA_SPRINT, onDash)

  await awaitPrompt(0)
  expect(BattleUIManager.Instance.getUIShow()).toBe(false)
  if (isTouch) expect(runner.drawList()).toContain(hud('UnSafeArea/TouchControls/SprintBtn/Top'))
  const { x } = hero()
  await move()
  expect(hero().x).toBeGreaterThan(x + 50)

  await awaitPrompt(1)
  expect(enemyCount()).toBe(0)
  await dash()
  // Once and not twice: the prompt keeps the touch to itself, or the sprint control beneath it
  // would dash again on top of the lesson's own dash.
  expect(onDash).toHaveBeenCalledOnce()

  await awaitPrompt(2)
  // The two slimes have arrived, but auto attack must stay off until the player answers.
  expect([enemyCount(), GameManager.Instance.isAutoAttack(0)]).toEqual([2, false])
  await attack()
  expect([stage(), GameManager.Instance.isAutoAttack(0), BattleUIManager.Instance.getUIShow()]).toEqual([
    GuideStage.ATTACK_DONE,
    true,
    true,
  ])
  // More enemies than the lesson's two show that the fighting goes on after the tutorial.
  await runner.waitFor(() => enemyCount() > 2)
})

it('takes the mouse in a lesson that opened for a finger, and the other way round', async () => {
  await enterTutorial()
  await finger(TouchButtonType.JOYSTICK)()
  const takeMouse = async () => {
    // Moving the mouse is enough to change the device, so the open prompt has to swap its boards
    // before the click comes.
    runner.pointer('move', RIGHT_OF_HERO)
    await runner.run(0.3)
  }
  await awaitPrompt(0)
  await takeMouse()
  await mouse('left')()
  await awaitPrompt(1)
  await FINGERS[1]()
  await awaitPrompt(2)
  await takeMouse()
  await mouse('left', () => boardOf('UIGuideAttackController'))()
  expect(GameManager.Instance.isAutoAttack(0)).toBe(true)
})

it.each([GuideStage.NONE, GuideStage.FIRST_ENTER_BATTLE_DONE, GuideStage.TALK_5_DONE])(
  'leads from the stored stage %i through every other into day 2, past the talks on the first choice and the first shop',
  async (storedStage) => {
    await enterTutorial(storedStage)
    // Set up after `enterTutorial`, so the stage stored there is not counted. The spy still calls
    // the real method.
    const reach = vi.spyOn(DataManager.Instance, 'setGuideStage')
    await playLessons(3)
    CharaDataManager.Instance.setGodMode(true)
    BattleProcessManager.Instance.setAutoPlayer(true)
    const bot = new Bot(runner, 1, Infinity)
    await runner.waitFor(() => {
      bot.act()
      return BattleProcessManager.Instance.getCurDayCount() === 2
    }, 120)
    const { TALK_1_DONE, TALK_7_DONE } = GuideStage
    const stages = Array.from({ length: TALK_7_DONE - TALK_1_DONE + 1 }, (_, i) => TALK_1_DONE + i)
    // Each call has one argument, so `flat` gives the plain list of stages. It must hold every
    // number from `TALK_1_DONE` to `TALK_7_DONE` once and in order, even when a later stage was
    // stored: the tutorial starts over instead of resuming.
    expect(reach.mock.calls.flat()).toEqual(stages)
  },
)

it.each<[string, () => Promise<unknown>]>([
  ['the close-up', () => runner.run(0.2)],
  ['a talk', () => runner.waitFor(() => isOpen('UITalkController'))],
  ['a prompt', () => skipTalksUntil(() => isOpen('UIGuideMoveController'))],
  ['the free play between two lessons', () => playLessons(2)],
])('is over for good when the battle is left during %s', async (_when, getThere) => {
  await enterTutorial()
  await getThere()
  GameManager.Instance.exitBattle()
  // Leaves time for a talk or prompt that was still due to open, which would then show up among
  // the opened names.
  await runner.run(6)
  expect([stage(), UIManager.Instance.getOpenedNames()]).toEqual([GuideStage.ALL_DONE, ['UIMainController']])
  GameManager.Instance.enterBattle(1001, 1, false, false)
  await runner.waitFor(() => isOpen('UIBattleChooseController'))
  // The close-up at the start of the tutorial must not linger in the next battle.
  expect(GameManager.Instance.getCameraHeightValue()).toBe(1)
})

it('lets a hero who falls to the slimes try again', async () => {
  await enterTutorial()
  await playLessons(2)
  await skipTalksUntil(() => enemyCount() === 2)
  CharaDataManager.Instance.changeHp(0, -1000)
  // The hero's death and the attack prompt may come in either order, so whichever screen is first
  // ends the wait.
  await skipTalksUntil(() => isOpen('UIGuideAttackController') || isOpen('UIBattleDeadController'))
  await runner.run(0.6)
  await KEYS[2]()
  await runner.waitFor(() => isOpen('UIBattleDeadController'))
  retryRun()
  await runner.waitFor(() => isOpen('UIBattleChooseController'))
  expect([stage(), BattleProcessManager.Instance.isAttackGuiding()]).toEqual([GuideStage.ALL_DONE, false])
})

it('moves the attack prompt off a slime', async () => {
  await enterTutorial()
  await playLessons(2)
  await skipTalksUntil(() => enemyCount() === 2)
  await skipTalksUntil(() => {
    const world = BattleObjectManager.Instance
    // Put back at each check, so that they are still there when the prompt picks its side. At 300
    // above the middle they lie behind a board at 318, and none lies behind one at -318, so the
    // board goes below.
    for (const { node } of world.getAllEnemy())
      node.setWorldPosition(world.camera.position.x, world.camera.position.y + 300)
    return UIManager.Instance.getUIControllerByName(LESSONS[2])
  })
  expect(UIManager.Instance.getUIControllerByName(LESSONS[2])?.node.at('SafeArea/Board').y).toBeLessThan(0)
})

it('shows the pause button from the first moment, and does not lose the dash to taps through the talk', async () => {
  await enterTutorial()
  runner.pointer('move', RIGHT_OF_HERO)
  await runner.run(0.2)
  expect(runner.drawList()).toContain(hud('SafeArea/PauseCorner/PauseBtn/Top'))
  await playLessons(1)
  await runner.waitFor(() => {
    runner.key(KeyCode.SPACE)
    return isOpen('UIGuideSprintController')
  }, 30)
  // Three taps 0.15 apart take 0.45, which stays within the 0.5 in which the prompt is deaf.
  for (const _tap of [1, 2, 3]) {
    runner.key(KeyCode.SPACE)
    await runner.run(0.15)
  }
  expect(isOpen('UIGuideSprintController')).toBe(true)
})

it('takes no answer from a finger that lay on the talk, near the stick, and moves', async () => {
  await enterTutorial()
  const { x, y } = DataManager.Instance.getTouchWorldPos(TouchButtonType.JOYSTICK)
  await runner.waitFor(() => isOpen('UITalkController'))
  // This finger goes down before the prompt exists and stays down. Sliding it on must not answer;
  // only a new touch after it was lifted does.
  runner.touch('touch-start', { x: x + 60, y })
  await awaitPrompt(0)
  runner.touch('touch-move', { x: x + 80, y })
  await runner.run(0.2)
  expect(isOpen('UIGuideMoveController')).toBe(true)
  runner.touch('touch-end', { x: x + 80, y })
  const start = hero().x
  await FINGERS[0]()
  expect([isOpen('UIGuideMoveController'), hero().x > start + 50]).toEqual([false, true])
})

it('takes no answer from a slow press of the pause button', async () => {
  await enterTutorial()
  await awaitPrompt(0)
  runner.pointer('move', RIGHT_OF_HERO)
  await runner.run(0.1)
  // Held longer than `HOLD_SECONDS`, so only the check for a pressed button keeps the lesson open.
  await mouse('left', () => screenMiddleOf(hud('SafeArea/PauseCorner/PauseBtn')))()
  expect([isOpen('UIBattlePauseController'), isOpen('UIGuideMoveController')]).toEqual([true, true])
})

it('takes no answer from the keys that work the pause menu', async () => {
  await enterTutorial()
  await skipTalksUntil(() => isOpen('UIGuideMoveController'))
  runner.key(KeyCode.ESCAPE)
  // The move prompt is never deaf, so it stays open only because the pause menu lies on top of it.
  await KEYS[0]()
  expect([isOpen('UIBattlePauseController'), isOpen('UIGuideMoveController')]).toEqual([true, true])
})

it('starts the day even when none of its screens can be shown', async () => {
  await enterTutorial()
  // No prompt can open and be answered now, so the tutorial has to reach its end without any
  // answer.
  keepScreensShut()
  await runner.waitFor(() => !BattleProcessManager.Instance.isAttackGuiding(), 20)
})
