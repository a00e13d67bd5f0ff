/*
 * Plays the arrival of bosses in a booted game and checks the banner by its texts, its timing, its
 * curtains and what remains after leaving. Each test creates the enemies in an emptied day and
 * starts counting once the banner is open, so the seconds it runs are measured from there. The
 * pause of the battle is followed through the banner and the greeting after it, which hold it in
 * turn.
 */
import { expect, it } from 'vitest'
import type { ScreenName } from '@/app/screens/ui-form'
import { Opacity } from '@/engine'
import { BattleObjectManager, GameManager, UIManager } from '@/managers'
import { type BattleOptions, bootGame, emptyDay, startBattle } from '@/testing'
import { textOf } from '@/testing/hud-fixtures'
import { text } from '@/texts/text'

const BANNER = 'UIBattleBossTipController'
const BOSS_RUSH = 6001

const isOpen = (name: ScreenName) => UIManager.Instance.isUIOpened(name)

/**
 * Reads only the labels that show. One boss gives its name and description; a pair gives two
 * names, as the description's plate is hidden.
 */
function linesOfBanner(): string[] {
  const banner = UIManager.Instance.getUIBaseData(BANNER)?.node?.at('UnSafeArea/AllNode')
  const labels = ['NameNode/NameLabel', 'DescNode/Plate/DescLabel', 'DescNode/SecondName'].map((path) =>
    banner?.at(path),
  )
  return labels.flatMap((label) => (label?.activeInHierarchy ? [textOf(label)] : []))
}

/**
 * Returns as soon as the banner is open, so its 2.8 s have barely begun for the caller.
 */
async function bossesArrive(enemyIds: number[], options: BattleOptions = {}) {
  const runner = await bootGame()
  await startBattle(runner, { god: true, ...options })
  emptyDay()
  await runner.run(1)
  for (const enemyId of enemyIds) {
    BattleObjectManager.Instance.createEnemy({
      enemyId,
      attackRate: 1,
      hpRate: 1,
      speedRate: 1,
      scaleRate: 1,
      lootId: [],
    })
  }
  await runner.waitFor(() => isOpen(BANNER))
  return runner
}

it('presents a boss for 2.8 s of standstill, and its greeting leads to the fight', async () => {
  const runner = await bossesArrive([8801])
  expect(linesOfBanner()).toEqual([`—— BOSS: ${text('boss_name_8801')} ——`, text('boss_desc_8801')])
  await runner.run(2.7)
  expect([isOpen(BANNER), GameManager.Instance.isBattlePause()]).toEqual([true, true])
  // Now 3.7 s in: the banner is gone, but the greeting still holds the battle until it is skipped.
  await runner.run(1)
  expect([isOpen(BANNER), GameManager.Instance.isBattlePause()]).toEqual([false, true])
  UIManager.Instance.getUIControllerByName('UITalkController')?.skip()
  await runner.run(0.5)
  expect(GameManager.Instance.isBattlePause()).toBe(false)
})

it('keeps the field and all buttons dark between the banner and the greeting', async () => {
  const runner = await bossesArrive([8801])
  await runner.run(2.7)
  // The last child is drawn over its siblings, so this curtain can cover the buttons as well.
  expect(UIManager.Instance.getUIBaseData('UIBattleController')?.node?.children.at(-1)?.name).toBe('BlackBg')
  const curtains = [
    [BANNER, 'UnSafeArea/BlackBg2'],
    ['UIBattleController', 'BlackBg'],
    ['UITalkController', 'UnSafeArea/BlackBg'],
  ] as const
  // A screen that is not open counts as 0, a curtain that hides nothing.
  const opacities = () =>
    curtains.map(([name, path]) => UIManager.Instance.getUIBaseData(name)?.node?.get(Opacity, path).opacity ?? 0)
  const lights: number[] = []
  for (let frame = 0; frame < 30; frame++) {
    // Multiplies what each curtain lets through: two at 128 of 255 leave about a quarter of the
    // light. This way a cross-fade between two curtains is judged by its joint effect, frame by
    // frame.
    lights.push(opacities().reduce((light, opacity) => light * (1 - opacity / 255), 1))
    await runner.step()
  }
  expect(Math.max(...lights)).toBeLessThan(0.4)
  // By the end the greeting's curtain alone does the covering.
  expect(opacities()).toEqual([0, 0, 255])
})

it('names both bosses of a pair', async () => {
  await bossesArrive([8801, 8802], { instance: BOSS_RUSH })
  // Compared as sets, because either boss may be the first on the banner.
  expect(new Set(linesOfBanner())).toEqual(new Set([8801, 8802].map((id) => `—— BOSS: ${text(`boss_name_${id}`)} ——`)))
})

// The banner lasts 2.8 s, so 1 s falls within it and 4 s after it.
it.each([
  ['banner', 1],
  ['greeting', 4],
])('leaves nothing behind when the battle is left during the %s', async (_when, seconds) => {
  const runner = await bossesArrive([8801])
  await runner.run(seconds)
  GameManager.Instance.exitBattle()
  // Long enough for the banner's own timer to run out after the battle has been left, so that a
  // late effect of it would show.
  await runner.run(5)
  expect([UIManager.Instance.getOpenedNames(), GameManager.Instance.isBattlePause()]).toEqual([
    ['UIMainController'],
    false,
  ])
})
