/*
 * Runs two players' strips side by side on a quiet field and reads back what their chips show.
 * Builds are changed through grant and tooltips through the manager, so the strips have to update
 * themselves by the events they listen to.
 */
import { describe, expect, it } from 'vitest'
import type { TagType } from '@/data/vocab'
import { Label, type Node, Opacity } from '@/engine'
import { DescriptionManager, LanguageManager } from '@/managers'
import { bootQuietField, stage } from '@/testing'
import { grant, stripBuilds } from '@/testing/chara-fixtures'
import { DescriptionItemData, DescriptionType } from '@/ui/tooltip/description-item-data'
import { tagStrip } from './layout'
import { ModuleInventoryLayout } from './module-inventory-layout'

/**
 * Ascending, because tags with equal counts are ordered by the lower number.
 */
const [FIRST, SECOND, THIRD]: TagType[] = [20, 21, 22]

async function showStrips() {
  const runner = await bootQuietField({ players: 2 })
  stripBuilds()
  const strips = [tagStrip('One'), tagStrip('Two')]
  stage('UITags', strips)
  // The strip's place in the array is also its player's number.
  for (const [player, strip] of strips.entries()) {
    strip.get(ModuleInventoryLayout).init(player, 'UITags')
  }
  return { runner, strips }
}

/**
 * The widget keeps chips it no longer needs switched off, so only active ones count.
 */
const chipsOf = (strip: Node) => strip.at('Layout').children.filter((chip) => chip.active)
const textsOf = (strip: Node) => chipsOf(strip).map((chip) => chip.get(Label, 'AnimNode/Chip/Label').text)
const chipText = (tag: TagType, count: number) => `${LanguageManager.Instance.getText(`tag_type_${tag}`)}  ${count}`

describe('the tag strip', () => {
  it("follows its own player's build, most frequent first, and is cut where the line is full", async () => {
    const { strips } = await showStrips()
    // Adds up to three of THIRD and two each of FIRST and SECOND; the tie puts 20 before 21.
    for (const tags of [[THIRD, SECOND], [THIRD], [THIRD, FIRST], [FIRST, SECOND]]) grant({}, { player: 1, tags })
    expect(textsOf(strips[1]).slice(0, 3)).toEqual([chipText(THIRD, 3), chipText(FIRST, 2), chipText(SECOND, 2)])
    expect(textsOf(strips[0])).not.toContain(chipText(THIRD, 3))
    expect(strips[0].at('More').active).toBe(false)

    grant({}, { player: 1, tags: [2, 3, 4, 5, 6, 7, 8, 9] })
    // The second player's line grows to the left from 0, so its last chip lies furthest left, its
    // outer edge may reach -820 at most, and the "..." comes at a still smaller x.
    const last = chipsOf(strips[1]).at(-1)!
    expect(last.x - last.box.width / 2).toBeGreaterThanOrEqual(-820)
    expect(strips[1].at('More').active).toBe(true)
    expect(strips[1].at('More').x).toBeLessThan(last.x)
  })

  it("points out the tags of the item in its own player's tooltip", async () => {
    const { runner, strips } = await showStrips()
    // Keeps the id of the first player's first item. Both players end with two of each tag, so
    // FIRST leads in both strips.
    const [itemId] = [0, 0, 1, 1].map((player) => grant({}, { player, tags: [FIRST] }))
    for (const player of [0, 0, 1, 1]) grant({}, { player, tags: [SECOND] })
    const looks = async () => {
      // Gives the grey veil time to finish fading, so that its opacity reads exactly 0 or 255.
      await runner.run(0.6)
      const look = (chip: Node) =>
        chip.at('AnimNode/Arrow').active ? 'arrow' : chip.get(Opacity, 'AnimNode/Gray').opacity
      return strips.map((strip) => chipsOf(strip).slice(0, 2).map(look))
    }
    DescriptionManager.Instance.show(0, new DescriptionItemData({ itemId, descriptionType: DescriptionType.Inventory }))
    expect(await looks()).toEqual([
      ['arrow', 255],
      [0, 0],
    ])
    DescriptionManager.Instance.hide(0, null)
    expect(await looks()).toEqual([
      [0, 0],
      [0, 0],
    ])
  })
})
