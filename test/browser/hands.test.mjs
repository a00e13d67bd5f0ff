// A run from the splash to the result by each kind of input alone.
import { expect, it } from 'vitest'
import { awaitDay, finishDay, STATS, serveBuiltPage, startRun, travel } from './built-page.mjs'
import { Gamepad, Keyboard, Mouse } from './driver.mjs'

const HERO = 'quorvane.BattleObjectManager.Instance.getCharaController(0)'
const built = serveBuiltPage()

it.each([
  ['keyboard', Keyboard],
  ['gamepad', Gamepad],
  ['mouse', Mouse],
])('is played from the splash to the result with the %s alone', async (_name, Hand) => {
  const game = await built.openGame()
  const hand = new Hand(game)
  await game.takeOverTime()
  await game.reachTitle(hand)
  await game.reachRunSetup(hand)
  await hand.press(/WeaponBtn$/)
  await hand.press(/Weapon.*RandomBtn$/)
  await hand.press(/CloseBtn$/)
  await startRun(game, hand)
  expect(await game.read(`${STATS}.getOwnedSkillIdList(0)`)).not.toContain(101)

  await game.run(1)
  // Compared with the place after a walk of one second, which has to carry the hero more than 100
  // units to the right.
  const startX = await game.read(`${HERO}.node.x`)
  await hand.walkRight(1)
  expect(await game.read(`${HERO}.node.x`)).toBeGreaterThan(startX + 100)
  await game.expectPicture()

  await finishDay(game, hand)
  await travel(game, hand)
  await awaitDay(game, 2)

  await hand.pause()
  await hand.press(/BackBtn$/)
  await hand.press(/CancelBtn$/)
  // Cancelling closes only the question; the pause lasts until the button below is pressed.
  await game.until(`!probe.isOpen('UIConfirmController')`, 2)
  await hand.press(/ContinueBtn$/)
  await game.until('quorvane.GameManager.Instance.isBattleInputLive()', 2)

  // Switched off first so that the hero can die; the loss that follows is far beyond any health in
  // a normal run.
  await game.read(`${STATS}.setGodMode(false)`)
  await game.read(`${STATS}.changeHp(0, -1e6)`)
  await hand.press(/UIBattleDead.*BackBtn$/)
  await game.expectPicture()
  await hand.press(/ConfirmBtn$/)
  await game.find(/StartBtn$/)
  // The mouse has no `focus`. For the keyboard and the gamepad this demands that the focus is in
  // sight again on the setup screen.
  await hand.focus?.()
  expect(game.errors).toEqual([])
})
