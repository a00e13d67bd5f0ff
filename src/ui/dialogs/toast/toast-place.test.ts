/*
 * Opens each battle menu in turn, shows a message over it, and compares world rectangles to prove
 * that the message fits the canvas's width and covers no widget that the player needs next. The
 * shop and the choice are tried for one and for two players, since the message's height there
 * depends on that.
 */
import { expect, it } from 'vitest'
import type { ScreenName } from '@/app/screens/ui-form'
import { CANVAS_WIDTH, engine, type Node } from '@/engine'
import { GameManager, UIManager } from '@/managers'
import { bootGame, emptyDay, startBattle } from '@/testing'

const LONG = 'As many words as fit into one line. '.repeat(4)
const LONGEST_IN_SHOP = 'No shop says more than this at once, in any language.'

/**
 * Gives left, bottom, right and top. A box that starts at -50 and is 100 wide, at x 200 and scale
 * 2, spans 100 to 300.
 */
function edgesOf({ box, worldX, worldY, worldScaleX, worldScaleY }: Node): [number, number, number, number] {
  const [left, bottom] = [worldX + box.left * worldScaleX, worldY + box.bottom * worldScaleY]
  return [left, bottom, left + box.width * worldScaleX, bottom + box.height * worldScaleY]
}

/**
 * Rectangles that only touch don't count, since the comparisons are strict.
 */
function covers(above: Node, below: Node): boolean {
  const [left, bottom, right, top] = edgesOf(above)
  const [otherLeft, otherBottom, otherRight, otherTop] = edgesOf(below)
  return left < otherRight && otherLeft < right && bottom < otherTop && otherBottom < top
}

const named = (root: Node, name: RegExp): Node[] => [
  ...(root.activeInHierarchy && name.test(root.name) ? [root] : []),
  ...root.children.flatMap((child) => named(child, name)),
]

it.each<[ScreenName, number, RegExp, string]>([
  ['UIBattleShopController', 1, /^(ExitShopBtn|RefreshBtn|Offer\d)$/, LONGEST_IN_SHOP],
  ['UIBattleShopController', 2, /^(ExitShopBtn|RefreshBtn|Offer\d)$/, LONG],
  ['UISkillSelectController', 1, /^(Card|RefreshBtn|SkipBtn)$/, LONG],
  ['UISkillSelectController', 2, /^(Card|RefreshBtn|SkipBtn)$/, LONG],
  ['UIBattleDayEndController', 2, /^(Bar|ShopNode|SkipNode)$/, LONG],
])('on %s for %i, a long message leaves free what is needed next', async (name, players, needed, message) => {
  const runner = await bootGame()
  await startBattle(runner, { players })
  emptyDay()
  UIManager.Instance.open(name, {})
  const { node } = await runner.waitFor(() => UIManager.Instance.getUIControllerByName(name))
  await runner.run(4)
  GameManager.Instance.showTipLabel(message)
  // Shorter than the second for which even the briefest message stays, so the toast is still there
  // to measure.
  await runner.run(0.5)
  const toast = engine.scene.at('TopCanvas/UITipLabel/SafeArea/Content')
  const [left, , right] = edgesOf(toast)
  expect([left >= 0, right <= CANVAS_WIDTH]).toEqual([true, true])
  const widgets = named(node, needed)
  // Without a match the next check would pass on an empty list.
  expect(widgets).not.toEqual([])
  expect(widgets.filter((widget) => covers(toast, widget)).map((widget) => widget.name)).toEqual([])
})
