/*
 * Plays a headless game with simulated keys, pads, mouse and finger, and checks what comes out:
 * events heard on `EventManager`, or the `InputPressing` state of a player. The outer `beforeEach`
 * boots the game again and replaces the shared `runner`, so a test must not keep the old one. Pad
 * states are followed by a frame before they are checked, while key and pointer results can be
 * read at once. The fight group forces battle input to be live; the rebinding group reads the
 * stored bindings back.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { playsByTouch } from '@/app/focus/press-button'
import { BattleInputType, EventKey, FuncButtonType, GamepadKeyCode } from '@/data/vocab'
import { KeyCode, Vec2 } from '@/engine'
import { BattleObjectManager, DataManager, EventManager, GameManager, NetworkManager, UIManager } from '@/managers'
import type { PadState, Runner } from '@/platform/headless/runner'
import { bootGame } from '@/testing'
import { InputPressing } from './input-pressing'
import { WALK_BY_TOGGLE } from './pointer-input'

const UP = { x: 0, y: 1 }
const LEFT = { x: -1, y: 0 }
/**
 * A place on the screen. Tests also expect it as the walk target, so they rely on the battle
 * camera mapping this point to itself.
 */
const PLACE = { x: 1200, y: 700 }

let runner: Runner
const held = (player: number) => GameManager.Instance.input?.battle.held[player]

/** The first argument of each such event from now on. */
function heard(event: EventKey): unknown[] {
  // The returned array goes on filling after the return, so a test can look at it several times.
  const values: unknown[] = []
  EventManager.Instance.on(event, (value?: unknown) => values.push(value))
  return values
}

beforeEach(async () => {
  runner = await bootGame()
  await runner.run(0.5)
  UIManager.Instance.closeAll()
})

describe('on a menu', () => {
  it('a held direction steps at once, after 0.6 s and then quickly, until it is released', async () => {
    const steps = heard(EventKey.UI_DIRECTION_INPUT)
    runner.key(KeyCode.ARROW_DOWN, true)
    await runner.run(0.58)
    expect(steps).toEqual([new Vec2(0, -1)])
    await runner.run(0.5)
    runner.key(KeyCode.ARROW_DOWN, false)
    await runner.run(0.5)
    // The first step, then five repeats between 0.6 s and the release at about 1.08 s; the last
    // half second adds none.
    expect(steps).toHaveLength(6)
  })

  // Period confirms as a sprint key of the second player, whose bindings act for player 0 when one
  // plays alone. Space confirms through its fixed work.
  it.each([
    { key: KeyCode.SPACE, twoPlayers: false, confirms: [0] },
    { key: KeyCode.PERIOD, twoPlayers: false, confirms: [0] },
    { key: KeyCode.PERIOD, twoPlayers: true, confirms: [1] },
  ])('key $key with two players $twoPlayers confirms for $confirms', ({ key, twoPlayers, confirms }) => {
    GameManager.Instance.setMultiController(twoPlayers, false, false)
    const players = heard(EventKey.UI_CONFIRM_INPUT)
    runner.key(key)
    expect(players).toEqual(confirms)
  })

  it.each([
    { mode: 'alone', isMulti: false, isCpu: false, isHost: null, player: 0 },
    { mode: 'with the computer', isMulti: true, isCpu: true, isHost: null, player: 0 },
    { mode: 'two at one keyboard', isMulti: true, isCpu: false, isHost: null, player: 0 },
    { mode: 'online host', isMulti: true, isCpu: false, isHost: true, player: 0 },
    { mode: 'online guest', isMulti: true, isCpu: false, isHost: false, player: 1 },
  ])("$mode: Enter confirms for player $player, and Tab shows that player's build", (seats) => {
    const { isMulti, isCpu, isHost, player } = seats
    vi.spyOn(NetworkManager.Instance, 'isOnline').mockReturnValue(isHost !== null)
    vi.spyOn(DataManager.Instance, 'getOnlineRoomId').mockReturnValue(1)
    vi.spyOn(DataManager.Instance, 'isOnlineHost').mockReturnValue(isHost === true)
    vi.spyOn(DataManager.Instance, 'getOnlineSelfCharaIndex').mockReturnValue(isHost === false ? 1 : 0)
    vi.spyOn(GameManager.Instance, 'isInBattle').mockReturnValue(true)
    // Enter confirms only while battle input is not live, but Tab needs `isInBattle`, so the two
    // are set apart.
    vi.spyOn(GameManager.Instance, 'isBattleInputLive').mockReturnValue(false)
    const status = vi.spyOn(GameManager.Instance, 'showBattleStatusUI').mockReturnValue()
    GameManager.Instance.setMultiController(isMulti, isCpu, isHost !== null)
    runner.key(KeyCode.ARROW_UP)
    const players = heard(EventKey.UI_CONFIRM_INPUT)
    for (const key of [KeyCode.ENTER, KeyCode.NUM_ENTER, KeyCode.TAB]) runner.key(key)
    // Enter and NumEnter confirm once each and Tab opens the status once: an online guest gives
    // [1, 1] and [[1]].
    expect([players, status.mock.calls]).toEqual([[player, player], [[player]]])
  })

  // A key bound to a direction or to the sprint loses its fixed work, but one bound to an attack
  // or an emote keeps it. Space as the sprint of player 1 confirms for that player alone, because
  // `onKeyDown` adds the first player only when nobody else is confirming.
  it.each([
    { key: KeyCode.KEY_E, player: 0, func: FuncButtonType.UP, does: ['step'] },
    { key: KeyCode.KEY_E, player: 1, func: FuncButtonType.UP, does: ['step'] },
    { key: KeyCode.KEY_E, player: 0, func: FuncButtonType.SPRINT, does: ['confirm 0'] },
    { key: KeyCode.KEY_E, player: 0, func: FuncButtonType.ATTACK, does: ['page'] },
    { key: KeyCode.SPACE, player: 0, func: FuncButtonType.DOWN, does: ['step'] },
    { key: KeyCode.SPACE, player: 0, func: FuncButtonType.EMOJI, does: ['confirm 0'] },
    { key: KeyCode.SPACE, player: 1, func: FuncButtonType.EMOJI, does: ['confirm 0'] },
    { key: KeyCode.SPACE, player: 1, func: FuncButtonType.SPRINT, does: ['confirm 1'] },
  ])('key $key, bound to function $func of player $player, does only $does', ({ key, player, func, does }) => {
    GameManager.Instance.setMultiController(true, false, false)
    GameManager.Instance.bindFuncButton(player, func)
    // This press answers the rebinding. The listeners are added after it, so that only the second
    // press is recorded.
    runner.key(key)
    const done: string[] = []
    EventManager.Instance.on(EventKey.UI_DIRECTION_INPUT, () => done.push('step'))
    EventManager.Instance.on(EventKey.UI_NEXT_PAGE_INPUT, () => done.push('page'))
    EventManager.Instance.on(EventKey.UI_CONFIRM_INPUT, (by) => done.push(`confirm ${by}`))
    runner.key(key)
    expect(done).toEqual(does)
  })

  it('a held pad button acts once and marks the player as using the pad, until a key is pressed', async () => {
    const pages = heard(EventKey.UI_NEXT_PAGE_INPUT)
    runner.pad({ r1: 1 })
    await runner.run(0.2)
    // The button stays down for many frames, yet one page event is heard.
    expect([pages, GameManager.Instance.isUsingGamepad(0)]).toEqual([[0], true])
    runner.key(KeyCode.KEY_W)
    expect(GameManager.Instance.isUsingGamepad(0)).toBe(false)
  })
})

describe('in a fight', () => {
  // Vitest takes a function returned from `beforeEach` for a cleanup and calls it later. A spy is
  // a function, so `void` keeps it from being returned.
  beforeEach(() => void vi.spyOn(GameManager.Instance, 'isBattleInputLive').mockReturnValue(true))

  it.each([
    { mode: 'alone', isMulti: false, isOnline: false, wasd: 0, arrows: 0 },
    { mode: 'two at one machine', isMulti: true, isOnline: false, wasd: 0, arrows: 1 },
    { mode: 'online guest', isMulti: true, isOnline: true, wasd: 1, arrows: 1 },
  ])('$mode: the key sets steer players $wasd and $arrows', ({ isMulti, isOnline, wasd, arrows }) => {
    GameManager.Instance.setMultiController(isMulti, false, isOnline)
    runner.key(KeyCode.KEY_W, true)
    runner.key(KeyCode.ARROW_LEFT, true)
    // The other player is checked too, so a key that steered both would fail.
    expect([held(wasd)?.isPressingUp, held(1 - wasd)?.isPressingUp]).toEqual([true, false])
    expect([held(arrows)?.isPressingLeft, held(1 - arrows)?.isPressingLeft]).toEqual([true, false])
  })

  it('the only pad of two players steers the second; with two pads the first has the first', async () => {
    GameManager.Instance.setMultiController(true, false, false)
    runner.pad({ leftStick: UP })
    await runner.step()
    expect([held(0)?.isPressingMove, held(1)?.isPressingMove]).toEqual([null, UP])
    runner.pad({}, 1)
    await runner.run(0.1)
    // Pad 0 still holds its stick up. When pad 1 joins, that hold must move to player 0 and be
    // cleared for player 1.
    expect([held(0)?.isPressingMove, held(1)?.isPressingMove]).toEqual([UP, null])
  })

  // Number 2 was not there before, so the seat has to go by which player lost a pad and not by the
  // pad's number.
  it.each([0, 2])('a pad that drops out gets its old player back, also as number %i', async (id) => {
    GameManager.Instance.setMultiController(true, false, false)
    for (const pad of [0, 1]) runner.pad({}, pad)
    await runner.step()
    runner.pad(null, 0)
    await runner.step()
    runner.pad({ leftStick: UP }, id)
    await runner.step()
    expect([held(0)?.isPressingMove, held(1)?.isPressingMove]).toEqual([UP, null])
  })

  // The stick at (0.3, 0.3) is about 0.42 from its centre and must still count as resting.
  it.each([
    ['the direction pad', { dpad: UP }],
    ['a stick inside its dead zone', { leftStick: { x: 0.3, y: 0.3 } }],
    ['pedals', { isStandard: false, leftStick: { x: -1, y: 1 } }],
  ])('%s: nobody moves', async (_control, state) => {
    runner.pad(state)
    await runner.step()
    // Comparing with a fresh object also catches a direction flag or an aim that was set by
    // mistake.
    expect(held(0)).toEqual(new InputPressing())
  })

  it('a pad without a known layout plays and takes its seat from the first press of a face button', async () => {
    GameManager.Instance.setMultiController(true, false, false)
    const moves = async (state: PadState) => {
      runner.pad({ isStandard: false, ...state }, 0)
      runner.pad({ leftStick: LEFT }, 1)
      await runner.run(0.1)
      return [held(0)?.isPressingMove, held(1)?.isPressingMove]
    }
    // Neither the stick nor R1 earns the unknown pad a seat, so pad 1 counts as the only pad and
    // steers the second player.
    expect(await moves({ leftStick: UP, r1: 1 })).toEqual([null, LEFT])
    // X seats pad 0 as the later of the two: pad 1 moves to player 0, and pad 0 gets player 1.
    expect(await moves({ leftStick: UP, x: 1 })).toEqual([LEFT, UP])
    // Letting go of X does not cost the pad its seat.
    expect(await moves({ leftStick: UP })).toEqual([LEFT, UP])
  })

  it('a worn trigger that never comes back to 0 can be pressed again', async () => {
    const dash = vi.spyOn(BattleObjectManager.Instance, 'sprintChara').mockReturnValue()
    DataManager.Instance.bindFuncButton(0, FuncButtonType.SPRINT, true, GamepadKeyCode.R2)
    GameManager.Instance.initInputMap()
    // Two presses from a rest position of 0.02. If a release needed exactly 0, the second would be
    // missed and the count would stay at 1.
    for (const r2 of [0.02, 1, 0.02, 1]) {
      runner.pad({ r2 })
      await runner.step()
    }
    expect(dash).toHaveBeenCalledTimes(2)
  })

  it('one of two keys for the same direction goes on when the other is released', () => {
    for (const key of [KeyCode.KEY_D, KeyCode.ARROW_RIGHT]) runner.key(key, true)
    runner.key(KeyCode.ARROW_RIGHT, false)
    // `onKeyUp` asks `holds` whether another key of this player still gives the direction; D does,
    // so nothing is released yet.
    expect(held(0)?.isPressingRight).toBe(true)
    runner.key(KeyCode.KEY_D, false)
    expect(held(0)?.isPressingRight).toBe(false)
  })

  it("a partner's keys and pad leave the controls of a finger alone, the player's own put them away", async () => {
    GameManager.Instance.setMultiController(true, false, false)
    // Touches first each time, so every press is tried against a finger that has just taken the
    // controls.
    const staysWith = async (press: () => void) => {
      runner.touch('touch-start', PLACE)
      press()
      await runner.step()
      return playsByTouch()
    }
    for (const key of [KeyCode.ARROW_UP, KeyCode.PERIOD, KeyCode.KEY_P])
      expect(await staysWith(() => runner.key(key))).toBe(true)
    // The only pad belongs to the second player, so it counts as the partner's.
    expect(await staysWith(() => runner.pad({ leftStick: UP, a: 1 }))).toBe(true)
    expect(await staysWith(() => runner.key(KeyCode.KEY_W))).toBe(false)
    // Pad 1 now has the second player and pad 0 the first. What pad 0 still holds from before is
    // no new press, so the finger keeps its controls.
    expect(await staysWith(() => runner.pad({ a: 1 }, 1))).toBe(true)
    expect(await staysWith(() => runner.pad({ x: 1 }, 0))).toBe(false)
  })

  it('the mouse walks while its button is held, and a second wheel notch comes too soon', async () => {
    const emote = vi.spyOn(BattleObjectManager.Instance, 'emojiChara').mockReturnValue()
    runner.pointer('down', PLACE)
    expect(held(0)?.isPressingMouse).toEqual(PLACE)
    runner.pointer('up', PLACE)
    runner.pointer('move', UP)
    expect(held(0)?.isPressingMouse).toBeNull()
    for (let notch = 0; notch < 3; notch++) {
      runner.wheel(PLACE, 100)
      await runner.run(0.1)
    }
    // The notches come at 0, 0.1 and 0.2 s. With a cooldown of 0.14 s the second is dropped and
    // the third counts.
    expect(emote).toHaveBeenCalledTimes(2)
  })

  it('where clicks switch the walk, the hero rests from the release until the mouse moves', async () => {
    DataManager.Instance.setMouseTypeMode(WALK_BY_TOGGLE)
    const targets = []
    for (const action of ['down', 'up', 'move', 'down', 'up', 'move'] as const) {
      runner.pointer(action, PLACE)
      targets.push(held(0)?.isPressingMouse)
      // Longer than the 0.05 s between walk inputs. A move dropped for coming too soon would leave
      // null and hide a walk that was still on.
      await runner.run(0.1)
    }
    // The second press switches the walk off but leaves the target standing; the release clears
    // it, and the last move sets none.
    expect(targets).toEqual([PLACE, null, PLACE, PLACE, null, null])
  })

  it('a key released after the fight is not held in the next', () => {
    runner.key(KeyCode.KEY_D, true)
    vi.spyOn(GameManager.Instance, 'isBattleInputLive').mockReturnValue(false)
    // The release must reach the held state even when input is no longer live, or the character
    // would start the next fight walking right.
    runner.key(KeyCode.KEY_D, false)
    expect(held(0)).toEqual(new InputPressing())
  })

  it('what is held from before the fight counts from its first frame', async () => {
    const live = vi.spyOn(GameManager.Instance, 'isBattleInputLive').mockReturnValue(false)
    // One frame passes outside the fight first, so that the next one is seen as the change to live
    // input.
    await runner.step()
    for (const key of [KeyCode.KEY_W, KeyCode.KEY_D]) runner.key(key, true)
    runner.pointer('down', PLACE)
    live.mockReturnValue(true)
    await runner.step()
    expect(held(0)).toMatchObject({ isPressingUp: true, isPressingRight: true, isPressingMouse: PLACE })
  })

  it("the other machine's nonsense is ignored", () => {
    // In turn a player out of range, a coordinate that is not a number and an unknown direction.
    // None may throw or change what player 0 holds.
    GameManager.Instance.dealInputLogic(2, BattleInputType.Move, 1, 1)
    GameManager.Instance.dealInputLogic(0, BattleInputType.Move, Number.NaN, 1)
    GameManager.Instance.dealInputLogic(0, BattleInputType.Direction, 9, 1)
    expect(held(0)).toEqual(new InputPressing())
  })
})

describe('rebinding', () => {
  const bound = (player: number, func: FuncButtonType, isGamepad: boolean) =>
    DataManager.Instance.getFuncButtonBindValue(player, func, isGamepad)

  it("refuses Escape, and hands the old key to the other player's function that had the new one", () => {
    GameManager.Instance.bindFuncButton(0, FuncButtonType.UP)
    runner.key(KeyCode.ESCAPE)
    runner.key(KeyCode.ARROW_UP)
    // Before, player 0 had W and player 1 the up arrow. Escape left the wait open, so the arrow
    // was taken and the two keys changed places.
    expect([0, 1].map((player) => bound(player, FuncButtonType.UP, false))).toEqual([KeyCode.ARROW_UP, KeyCode.KEY_W])
    expect(GameManager.Instance.isLockingSelectable()).toBe(false)
  })

  it("takes only a stick for a direction, and exchanges buttons within one player's pad", async () => {
    GameManager.Instance.bindFuncButton(1, FuncButtonType.LEFT)
    // A is refused for a direction and the wait goes on; the right stick then becomes the whole
    // `MOVE` control of player 1.
    for (const state of [{ a: 1 }, { rightStick: UP }]) {
      runner.pad(state)
      await runner.step()
    }
    GameManager.Instance.bindFuncButton(1, FuncButtonType.SPRINT)
    runner.pad({ x: 1 })
    await runner.step()
    const controls = (player: number) =>
      [FuncButtonType.MOVE, FuncButtonType.SPRINT, FuncButtonType.EMOJI].map((func) => bound(player, func, true))
    // X was the emote button, so the emote gets A, the old sprint button. Player 0 keeps the same
    // codes, since pad buttons are exchanged within one player only.
    expect(controls(1)).toEqual([GamepadKeyCode.RIGHT_STICK, GamepadKeyCode.X, GamepadKeyCode.A])
    expect(controls(0)).toEqual([GamepadKeyCode.LEFT_STICK, GamepadKeyCode.A, GamepadKeyCode.X])
  })
})
