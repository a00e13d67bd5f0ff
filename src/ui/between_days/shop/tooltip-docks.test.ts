import { expect, it } from 'vitest'
import { engine, type Node } from '@/engine'
import { BattleConfigDataManager, DataManager, UIManager } from '@/managers'
import { type BattleOptions, bootGame, emptyDay, startBattle } from '@/testing'
import { DescriptionItem } from '@/ui/tooltip/description-item'
import { type Area, overlaps } from '@/ui/tooltip/tooltip-placement'
import { Tooltip } from '@/ui/tooltip/tooltip-target'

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
  return isSkill ? ids : ids.filter((_, index) => index % 20 === 0)
}

it.each<['UIBattleShopController' | 'UIBattleShopBlackController', BattleOptions]>([
  ['UIBattleShopController', {}],
  ['UIBattleShopController', { players: 2 }],
  ['UIBattleShopController', { cpu: true }],
  ['UIBattleShopBlackController', {}],
  ['UIBattleShopBlackController', { players: 2 }],
])("%s, %j: a tooltip hides no offer of its row, nor the other person's frame or way out", async (name, options) => {
  const runner = await bootGame({ seed: 3 })
  await startBattle(runner, options)
  emptyDay()
  UIManager.Instance.open(name)
  const shop = await runner.waitFor(() => UIManager.Instance.getUIControllerByName(name))
  await runner.run(1.5)
  DataManager.Instance.setSkillDetail(true)
  const panel = engine.scene.at('DescCanvas').children[0].get(DescriptionItem)

  for (const player of options.players || options.cpu ? [0, 1] : [0]) {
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
