/*
 * Most of these tests drive tooltips on a headless runner: they stage small targets, send pointer,
 * touch or key input, let the runner's clock run, and read the text of the panels that are open by
 * then. Opening takes time, so an input without a following run shows nothing yet. The rest skip
 * the stage and check the text builder and the two placement functions by their return values.
 * Every test starts from a newly booted empty stage.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { Const, PackageType, TagType } from '@/data/vocab'
import { engine, KeyCode, Label, type Node, node, Opacity, ScrollView } from '@/engine'
import {
  BattleConfigDataManager,
  CharaDataManager,
  DataManager,
  DescriptionManager,
  GameManager,
  NetworkManager,
} from '@/managers'
import { type Runner, screenMiddleOf } from '@/platform/headless/runner'
import { bootEmptyStage, stage } from '@/testing'
import { column, focusable, scrollArea } from '@/ui/kit'
import { DescriptionItem } from './description-item'
import { customTooltip, DescriptionItemData, DescriptionType } from './description-item-data'
import { tooltipContent } from './tooltip-content'
import { placeGlossary, placePanel } from './tooltip-placement'
import { tooltip } from './tooltip-target'

let runner: Runner

/**
 * A panel counts only while its item says it is showing; merely being a child of the canvas node
 * is not enough.
 */
const openPanels = () =>
  engine.scene.at('DescCanvas').children.filter((panel) => panel.get(DescriptionItem).isShowing())
/**
 * Strips markup so that the tests compare bare words; undefined becomes an empty string.
 */
const withoutTags = (text = '') => text.replace(/<[^>]+>/g, '')
const shownTexts = () =>
  openPanels().map((panel) => withoutTags(panel.get(Label, 'AnimNode/MainNode/Layout/InfoLabel').text))
/**
 * The tooltip's text is the target's own name, so a shown text tells which target opened it. At
 * 100 wide, targets 100 apart touch, which lets the pointer cross without a gap.
 */
const target = (name: string, x: number) =>
  node(name, { x, size: [100, 100], with: [focusable(), tooltip(() => customTooltip(name))] })

beforeEach(async () => {
  runner = await bootEmptyStage()
})

it('opens after a moment, follows the pointer straight to a neighbour, and closes when it leaves', async () => {
  const row = stage('Row', target('left', 0), target('right', 100))
  const point = async (at: Node | null, seconds: number) => {
    // Null sends the pointer to a corner spot that is on neither target.
    runner.pointer('move', at ? screenMiddleOf(at) : { x: 10, y: 10 })
    await runner.run(seconds)
    return shownTexts()
  }
  expect(await point(row.at('left'), 0.15)).toEqual([])
  // The second move lands on a target that already has the pointer and so asks nothing new; the
  // wait simply runs on from 0.15 to 0.3 seconds.
  expect(await point(row.at('left'), 0.15)).toEqual(['left'])
  expect(await point(row.at('right'), 0.3)).toEqual(['right'])
  expect(await point(null, 0.1)).toEqual([])
})

it('on a phone opens at every tap, and closes at a tap elsewhere', async () => {
  // The package type is replaced before booting again, so that whatever the boot reads from it
  // already sees a phone.
  const phone = vi.spyOn(Const, 'PACKAGE_TYPE', 'get').mockReturnValue(PackageType.ANDROID)
  runner = await bootEmptyStage()
  const icon = screenMiddleOf(stage('Row', target('icon', 0)).at('icon'))
  const shown: string[][] = []
  // The second tap on the same icon must open it again, because its own press has closed the
  // panel; the third tap hits no target.
  for (const place of [icon, icon, { x: 10, y: 10 }]) {
    runner.touch('touch-start', place)
    runner.touch('touch-end', place)
    await runner.run(0.2)
    shown.push(shownTexts())
  }
  // Restored before the assertion, so that a failure here doesn't leave the phone setting to later
  // tests.
  phone.mockRestore()
  expect(shown).toEqual([['icon'], ['icon'], []])
})

it('on a phone stays shut when the finger has scrolled the list', async () => {
  const phone = vi.spyOn(Const, 'PACKAGE_TYPE', 'get').mockReturnValue(PackageType.ANDROID)
  runner = await bootEmptyStage()
  // Three rows of 100 in a window of 200 leave 100 to scroll, and the finger travels that far.
  const rows = column('Content', { gap: 0 }, target('first', 0), target('second', 0), target('third', 0))
  const list = stage('Stage', scrollArea('List', { size: [100, 200] }, rows))
  const { x, y } = screenMiddleOf(list.at('List'))
  runner.touch('touch-start', { x, y: y - 60 })
  runner.touch('touch-move', { x, y: y + 40 })
  runner.touch('touch-end', { x, y: y + 40 })
  await runner.run(0.5)
  phone.mockRestore()
  // The offset proves that the list really moved; without it, an empty result could also come from
  // a drag that never happened.
  expect([list.get(ScrollView, 'List').offset.y > 0, shownTexts()]).toEqual([true, []])
})

it('two players on one widget share a panel; on two, both panels dim where they meet', async () => {
  GameManager.Instance.setMultiController(true, false, false)
  // A player's very first key closes his tooltip, as any change of device does.
  runner.key(KeyCode.ARROW_UP)
  // The centres are 120 apart, so the panels, placed by the same rule, overlap once both are open.
  stage('Row', target('left', 700), target('right', 820))
  await runner.run(0.5)
  expect(shownTexts()).toEqual(['left'])
  runner.key(KeyCode.ARROW_RIGHT)
  await runner.run(0.5)
  expect(shownTexts()).toEqual(['left', 'right'])
  expect(openPanels().map((panel) => panel.get(Opacity).opacity)).toEqual([150, 150])
})

it("stands beside an online guest's pointer, although the first cursor was left behind", async () => {
  vi.spyOn(NetworkManager.Instance, 'isOnline').mockReturnValue(true)
  DataManager.Instance.onlineJoinRoom(123456, 'host', { onlineUserName: 'Host' })
  GameManager.Instance.setMultiController(true, false, true)
  runner.pointer('move', screenMiddleOf(stage('Row', target('far', -700)).at('far')))
  await runner.run(0.5)
  const [panel] = openPanels()
  // The panel's centre is the cursor plus half its width plus the gap of 50, so its left edge is
  // at -700 + 50 = -650 whatever its width.
  expect(panel.x - panel.box.width / 2).toBeCloseTo(-650)
})

it('shows every kind of item without an error, and inside the canvas', async () => {
  DataManager.Instance.setSkillDetail(true)
  for (const descriptionType of [
    DescriptionType.Skill,
    DescriptionType.Module,
    DescriptionType.Inventory,
    DescriptionType.Tag,
  ]) {
    DescriptionManager.Instance.hideAll()
    const itemId = descriptionType === DescriptionType.Tag ? TagType.BURN : 101
    // Goes straight to the manager, since no target or pointer is needed to try each kind of
    // content.
    DescriptionManager.Instance.show(
      0,
      new DescriptionItemData({ itemId, descriptionType, level: 2, needShowCharaIndex: 0, needShowLevelChange: true }),
    )
    await runner.run(1.3)
    const [panel] = openPanels()
    expect(panel.box.height).toBeGreaterThan(150)
    expect(
      panel
        .getComponentsInChildren(Label)
        .map(({ text }) => text)
        .join(),
    ).not.toMatch(/NaN|undefined/)
    // Half the canvas height is 540 and the edge gap is 20, which leaves 520 for the panel's
    // farthest edge.
    expect(Math.abs(panel.y) + panel.box.height / 2).toBeLessThanOrEqual(520)
  }
  expect(runner.platform.errors).toEqual([])
})

describe('content', () => {
  const talent = (level: number) =>
    tooltipContent(new DescriptionItemData({ itemId: 101, descriptionType: DescriptionType.Module, level }))

  it('never names a level above the highest', () => {
    const max = BattleConfigDataManager.Instance.getModuleData(101)?.getMaxLevel()
    expect(talent(99)?.level).toBe(`Lv.${max}/${max}`)
  })

  it('gives a locked item its condition with the progress, and no glossary', () => {
    // The overrides go onto the record that the manager hands out, so the content builder meets
    // them when it looks up the same id.
    Object.assign(BattleConfigDataManager.Instance.getModuleData(101) ?? {}, {
      isUnlocked: () => false,
      getUnlockConditionInfo: () => 'Win',
      getUnlockConditionCurValue: () => 3,
      getUnlockConditionNeedValue: () => 10,
    })
    // The odd spaces around the 10 are what is left once the tags are taken out.
    expect([withoutTags(talent(1)?.lock), talent(1)?.glossary]).toEqual(['Win (3/ 10 )', undefined])
  })

  it("counts a player's way to each threshold and sums up the last, which repeats", () => {
    const tag = BattleConfigDataManager.Instance.getTagData(TagType.BURN)!
    const last = tag.getPropertyCount()
    const linesAt = (count: number) => {
      vi.spyOn(CharaDataManager.Instance, 'getTagNum').mockReturnValue(count)
      const request = new DescriptionItemData({
        itemId: TagType.BURN,
        descriptionType: DescriptionType.Tag,
        needShowCharaIndex: 0,
      })
      return withoutTags(tooltipContent(request)?.thresholds).split('\n')
    }
    const property = tag.getPropertyData(last)!
    // A percentage is stored as a fraction but shown as a whole number: a value of 0.05 counted
    // twice is expected as +10.
    const twice = Math.round(2 * property.getPropertyValueByLevel(1) * (property.isValuePercentage() ? 100 : 1))
    expect(linesAt(1)).toHaveLength(last)
    expect(linesAt(1)[0]).toContain(`(1/${tag.getTagNeedNum(1)})`)
    // Five beyond the last threshold is expected to count its property a second time.
    expect(linesAt(tag.getTagNeedNum(last) + 5).at(-1)).toContain(`+${twice}`)
  })
})

// The panel is 500 by 400, so its centre stands 250 + 50 = 300 from the cursor. At x 500 the right
// edge would be 1050, outside, so it flips to 200. Vertically the limit is 540 - 20 - 200 = 320.
// In the last case the right side meets the other panel, but the left would reach -1350, so it
// stays at -800 + 300 = -500.
it.each([
  { where: 'right of the cursor', cursor: [0, 0], at: [300, 0] },
  { where: 'left at the right edge', cursor: [500, 0], at: [200, 0] },
  { where: '20 above the lower edge', cursor: [0, -500], at: [300, -320] },
  { where: '20 below the upper edge', cursor: [0, 500], at: [300, 320] },
  { where: "left of the other's panel", cursor: [0, 0], other: 400, at: [-300, 0] },
  { where: 'right again when the left is outside', cursor: [-800, 0], other: -400, at: [-500, 0] },
])('a panel stands $where', ({ cursor: [x, y], other, at }) => {
  const panel = { x: 0, y: 0, width: 500, height: 400 }
  const place = placePanel(panel, { x, y }, { x: 0, y: 0 }, other ? [{ ...panel, x: other }] : [])
  expect([place.x, place.y]).toEqual(at)
})

// The reach is (500 + 300) / 2 = 400. A height of 300 leaves a slack of 50, hence y 50. In the
// second case the right side would span 550 to 850 and cover the cursor's 550 to 650, so it goes
// to 300 - 400 = -100. At height 1000 the limit of 540 - 20 - 500 = 20 decides.
it.each([
  { where: 'right of the panel, flush with its top', height: 300, panelX: 0, cursor: [-300, 0], at: [400, 50] },
  { where: 'left where it would cover the widget', height: 300, panelX: 300, cursor: [600, 0], at: [-100, 50] },
  { where: 'whole on the canvas', height: 1000, panelX: 0, cursor: [-300, 0], at: [400, 20] },
])('the glossary stands $where', ({ height, panelX, cursor: [x, y], at }) => {
  const panel = { x: panelX, y: 0, width: 500, height: 400 }
  const place = placeGlossary({ x: 0, y: 0, width: 300, height }, panel, { x, y }, [])
  expect([place.x, place.y]).toEqual(at)
})
