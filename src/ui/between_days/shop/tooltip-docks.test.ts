/*
 * Opens a shop in a booted game, puts one text after another into its tooltip, and collects those
 * whose areas overlap something that has to stay in view. The tests for offers and tags take one
 * request per card or frame and change only its item id, while the test for stats presses keys as
 * a player would. Nodes and tooltips are compared with the middle of the screen as origin, which
 * areaOf provides for the nodes. Expecting an empty list lets a failure show what was in the way.
 */
import { expect, it, vi } from 'vitest'
import { range } from '@/data/range'
import { TagType } from '@/data/vocab'
import { engine, KeyCode, type Node } from '@/engine'
import { BattleConfigDataManager, DataManager, DescriptionManager, UIManager } from '@/managers'
import { type BattleOptions, bootGame, emptyDay, startBattle } from '@/testing'
import { PropertyListItem } from '@/ui/build/stats/property-list-item'
import { TagListItem } from '@/ui/build/tags/tag-list-item'
import { DescriptionItem } from '@/ui/tooltip/description-item'
import { type Area, overlaps } from '@/ui/tooltip/tooltip-placement'
import { Tooltip } from '@/ui/tooltip/tooltip-target'

/**
 * Moves the origin to the middle of the screen, from which the docks are measured too: world (960,
 * 540) becomes (0, 0).
 */
const areaOf = (node: Node): Area => ({
  x: node.worldX - 960,
  y: node.worldY - 540,
  width: node.box.width,
  height: node.box.height,
})

/** Every twentieth, for texts of all lengths. */
function sampleIds(isSkill: boolean): number[] {
  const tables = BattleConfigDataManager.Instance
  const ids = [...(isSkill ? tables.getSkillDataMap() : tables.getInventoryDataMap()).keys()]
  // Skills are all kept; the inventory, which also serves treasure offers, is thinned to the
  // indexes 0, 20, 40 and so on.
  return isSkill ? ids : ids.filter((_, index) => index % 20 === 0)
}

type ShopName = 'UIBattleShopController' | 'UIBattleShopBlackController'

/**
 * Waits until the controller exists and then lets the game run on for 1.5, so that positions are
 * not measured right at the opening.
 */
async function enterShop(name: ShopName, options: BattleOptions) {
  const runner = await bootGame({ seed: 3 })
  await startBattle(runner, options)
  emptyDay()
  UIManager.Instance.open(name)
  const shop = await runner.waitFor(() => UIManager.Instance.getUIControllerByName(name))
  await runner.run(1.5)
  return { runner, shop, panel: engine.scene.at('DescCanvas').children[0].get(DescriptionItem) }
}

it.each<[ShopName, BattleOptions]>([
  ['UIBattleShopController', {}],
  ['UIBattleShopController', { players: 2 }],
  ['UIBattleShopController', { cpu: true }],
  ['UIBattleShopBlackController', {}],
  ['UIBattleShopBlackController', { players: 2 }],
])("%s, %j: a tooltip hides no offer of its row, nor the other person's frame or way out", async (name, options) => {
  const { shop, panel } = await enterShop(name, options)
  DataManager.Instance.setSkillDetail(true)

  // The condition groups as (players || cpu), so a second human and a computer partner both add
  // player 1; a lone player is checked as 0.
  for (const player of options.players || options.cpu ? [0, 1] : [0]) {
    // Frames are named from 1: player 0 must keep P2 free, player 1 must keep P1 free. With a
    // computer partner nothing is added, because the dock then lies in that other frame.
    const othersPaths = options.players ? [`SafeArea/Customers/P${2 - player}`, 'SafeArea/RightNode/ExitShopBtn'] : []
    for (const { node, offer } of shop.cardsOf(player).filter((card) => card.node.name === 'Offer3')) {
      const keptFree = [...(node.parent?.children ?? []), ...othersPaths.map((path) => shop.node.at(path))].map(areaOf)
      const request = node.get(Tooltip, 'Btn').describe(player)
      if (!request) throw new Error(`${node.name} has no tooltip`)
      const inTheWay = sampleIds(offer?.kind === 'skill').filter((itemId) => {
        panel.setData(Object.assign(request, { itemId }))
        return panel.areas().some((area) => keptFree.some((free) => overlaps(area, free)))
      })
      expect(inTheWay, `player ${player}, ${offer?.kind}`).toEqual([])
    }
  }
})

it.each<[ShopName, BattleOptions]>([
  ['UIBattleShopController', { players: 2 }],
  ['UIBattleShopController', { cpu: true }],
  ['UIBattleShopBlackController', { players: 2 }],
])('%s, %j: what a tag means hides no button', async (name, options) => {
  const { shop, panel } = await enterShop(name, options)
  // The spy still lets the real call through; it is there to get hold of the request that the tag
  // item builds.
  const ask = vi.spyOn(DescriptionManager.Instance, 'show')
  const frames = [1, 2].map((player) => shop.node.at(`SafeArea/Customers/P${player}`))
  const buttons = [...frames.map((frame) => frame.at('RefreshBtn')), shop.node.at('SafeArea/RightNode/ExitShopBtn')]
  for (const [player, frame] of frames.entries()) {
    frame.getComponentsInChildren(TagListItem).at(-1)?.onSelectItem(player)
    const [, request] = ask.mock.lastCall!
    const inTheWay = range(TagType.ALL + 1, TagType.HOLY).filter((itemId) => {
      panel.setData(Object.assign(request, { itemId }))
      return panel.areas().some((area) => buttons.map(areaOf).some((button) => overlaps(area, button)))
    })
    expect(inTheWay, `player ${player}`).toEqual([])
  }
})

it.each([
  [0, KeyCode.KEY_A, KeyCode.SPACE, KeyCode.KEY_S],
  [1, KeyCode.ARROW_LEFT, KeyCode.PERIOD, KeyCode.ARROW_DOWN],
])('what a stat means to player %i hides neither stats nor buttons, nor the other frame', async (player, ...keys) => {
  const { shop, runner } = await enterShop('UIBattleShopController', { players: 2 })
  const [own, others] = [player, 1 - player].map((one) => shop.node.at(`SafeArea/Customers/P${one + 1}`))
  const keptFree = [own.at('Stats'), own.at('RefreshBtn'), others].map(areaOf)
  const panels = engine.scene.at('DescCanvas').children.map((panel) => panel.get(DescriptionItem))
  const [left, confirm, down] = keys
  // One press of down per stat follows the confirmation, so with three stats the keys are left,
  // confirm, down, down, down.
  for (const key of [left, confirm, ...own.getComponentsInChildren(PropertyListItem).map(() => down)]) {
    runner.key(key)
    await runner.run(0.3)
    const areas = panels.flatMap((panel) => panel.areas())
    // Moving left must not open anything yet. From the confirmation on exactly one area has to
    // show, or the overlap check below would pass with nothing to look at.
    expect(areas).toHaveLength(key === left ? 0 : 1)
    expect(areas.filter((area) => keptFree.some((free) => overlaps(area, free)))).toEqual([])
  }
})
