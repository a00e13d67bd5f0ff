/*
 * Checks menu figures through simulated pointer moves and clicks: how they look at the cursor, how
 * weapons are swapped and released, and how the cat limits clicks.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import type { Node } from '@/engine'
import { ResourceManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { bootEmptyStage, stage } from '@/testing'
import { CatObj } from './cat-obj'
import { CharaUIObj } from './chara-ui-obj'
import { catFigure, charaFigure } from './figures'

let runner: Runner

function eyesOf(figure: Node): Node {
  let eyes = figure
  figure.walk((part) => {
    if (part.name === 'CharaEyeMove') eyes = part
  })
  return eyes
}

beforeEach(async () => {
  runner = await bootEmptyStage()
})

it('a figure turns its eyes to the cursor the short way, and its weapon at once', async () => {
  const [figure] = stage('Stage', charaFigure(101)).children
  figure.get(CharaUIObj).setWeapon(101)
  runner.pointer('move', { x: 100, y: 540 })
  await runner.run(0.2)
  const mount = figure.at('BaseNode/WeaponNode')
  // The weapon takes the full bearing in one frame, while the eyes are still on their way to -3,
  // their whole reach.
  expect([mount.angle, mount.scaleX]).toEqual([90, -1])
  expect(eyesOf(figure).x).toBeLessThan(0)
  await runner.run(3)
  expect(eyesOf(figure).x).toBeCloseTo(-3)
  runner.pointer('move', { x: 900, y: 40 })
  await runner.run(3)
  // The cursor crosses below the figure, so its bearing jumps from near -180 to near 180. Turning
  // the long way would lift the eyes; the short way keeps them low.
  runner.pointer('move', { x: 1020, y: 40 })
  await runner.run(0.3)
  expect(eyesOf(figure).y).toBeLessThan(-2.8)
})

it('only the last weapon shows, and every one is given back', async () => {
  const [figure] = stage('Stage', charaFigure(101)).children
  const held = () =>
    [102, 103].map((id) => ResourceManager.Instance.getRefCounts().get(`module/chara/prefab/CharaWeapon_${id}`) ?? 0)
  const before = held()
  figure.get(CharaUIObj).setWeapon(102)
  // Called with no frame between, so a late load of 102 must not add a weapon.
  figure.get(CharaUIObj).setWeapon(103, true)
  await runner.run(0.3)
  const weapons = ['WeaponNode', 'WeaponNode2'].flatMap((mount) => figure.at(`BaseNode/${mount}`).children)
  expect(weapons.map(({ name }) => name)).toEqual(['CharaWeapon_103', 'CharaWeapon_103'])
  figure.destroy()
  expect(held()).toEqual(before)
})

it('the cat answers one of three quick clicks', async () => {
  const [cat] = stage('Shop', catFigure()).children
  const purr = vi.fn()
  cat.get(CatObj).setClickCallback(purr)
  // No time passes between these three, so only the first counts; 0.2 seconds later the cooldown
  // of 0.14 is over.
  for (let i = 0; i < 3; i++) runner.click(cat.at('Btn'))
  await runner.run(0.2)
  runner.click(cat.at('Btn'))
  expect(purr).toHaveBeenCalledTimes(2)
})
