/*
 * Plays through the run setup's pages on a booted game, and checks the tips, labels, visible nodes
 * and stored choices that result. Each test gets a new game with the same seed and a hand that
 * opens the setup, clicks by path and gathers the tips. The first suite runs once for characters
 * and once for weapons, since the two lists share their rules; the later ones cover what is
 * special to each page. Wins, points and unlocks are generally arranged before a page is opened,
 * so that its first drawing shows them.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { range } from '@/data/range'
import {
  BattleMapBgOutColor,
  Const,
  CustomBlessType,
  InstanceDifficulty,
  RoleType,
  UnlockConditionType,
} from '@/data/vocab'
import { assets, Color, type Node, Sprite } from '@/engine'
import { AdManager, BattleConfigDataManager, CharaDataManager, DataManager } from '@/managers'
import { bootGame } from '@/testing'
import { textAt } from '@/testing/menu-fixtures'
import { bookWin, chooseErosion, RunSetupHand } from '@/testing/run-setup-fixtures'
import { unlockEverything } from '@/testing/unlocks'
import { text } from '@/texts/text'
import { Bar } from '@/ui/kit'
import { UIMainCharaSelecItem } from './chara/select-view'
import { UIMainWeaponSelecItem } from './weapon/select-view'

const MENU = 'Main/LeftNode/Menu/Buttons'
const STAGE = 'Main/RightNode/BattleSelect/Buttons'

let hand: RunSetupHand

const profile = () => DataManager.Instance
const tables = () => BattleConfigDataManager.Instance
const nameOf = (cell: Node) => textAt(cell, 'AnimNode/Name')
const isLocked = (cell: Node) => cell.at('AnimNode/Lock').active
/**
 * Asks for the whole hierarchy, so that an icon left on inside a hidden group, such as the tree
 * behind a pool, does not count.
 */
const shownIn = (group: Node) => group.children.filter((child) => child.activeInHierarchy)

const roleIn = (cell: Node) => cell.get(UIMainCharaSelecItem).getRoleData()
const weaponIn = (cell: Node) => cell.get(UIMainWeaponSelecItem).getSkillData()

/**
 * Searches the page that is open now. It throws when nothing matches, so that a missing cell is
 * not mistaken for a failed click.
 */
function cellOf(test: (cell: Node) => unknown): Node {
  const cell = hand.cells().find(test)
  if (!cell) throw new Error('There is no such cell')
  return cell
}

/**
 * Emits at once and without waiting, unlike `hand.click`, so that what follows sees the state
 * within the same moment.
 */
function click(target: Node, times = 1): void {
  for (let clicks = 0; clicks < times; clicks++) target.emit('click')
}

/**
 * Opens the setup anew each time, which also rebuilds a page that was open before.
 */
async function openPage(button: string): Promise<void> {
  await hand.open()
  await hand.click(button)
}

beforeEach(async () => {
  hand = new RunSetupHand(await bootGame({ seed: 1 }))
})

// The spies sit on shared objects such as `Const` and the managers, and would otherwise reach into
// the next test.
afterEach(() => void vi.restoreAllMocks())

describe.each([
  {
    kind: 'characters',
    page: 'Chara',
    recordIn: roleIn,
    abilitiesIn: (cell: Node) => roleIn(cell)?.getAllClassInventoryIds(),
  },
  {
    kind: 'weapons',
    page: 'Weapon',
    recordIn: weaponIn,
    abilitiesIn: (cell: Node) => weaponIn(cell)?.getEvoInventoryIds(),
  },
])('the list of $kind', ({ page, recordIn, abilitiesIn }) => {
  // `every` is true for an empty list, so the length is checked too; otherwise a record without
  // abilities would pass unnoticed.
  const areOpen = (ids: readonly number[] = []) =>
    ids.length > 0 && ids.every((id) => tables().getInventoryData(id)?.isUnlocked())

  it('has what is open first, then the locked from the easiest to the hardest', async () => {
    await openPage(`${MENU}/${page}Btn`)
    // What is open weighs 0, so a single check for ascending order proves both that it comes first
    // and that the locked ones follow by difficulty.
    const weights = hand.cells().map((cell) => (isLocked(cell) ? (recordIn(cell)?.getUnlockSortWeight() ?? 0) : 0))
    expect(weights).toEqual(weights.toSorted((a, b) => a - b))
    // Makes sure that the list does begin with something open, and that this is the current pick.
    expect([weights[0], hand.cells()[0].at('AnimNode/Current').active]).toEqual([0, true])
  })

  it('leaves out what is coming soon where the edition may not announce it', async () => {
    await openPage(`${MENU}/${page}Btn`)
    const record = recordIn(hand.cells()[5])
    // The condition alone is not enough to hide a record, so the edition's switch is set as well
    // before the page is opened again.
    if (record) vi.spyOn(record, 'getUnlockConditionType').mockReturnValue(UnlockConditionType.COMING_SOON)
    vi.spyOn(Const, 'BANHAO_MODE', 'get').mockReturnValue(true)
    await openPage(`${MENU}/${page}Btn`)
    expect(hand.cells().map((cell) => recordIn(cell))).not.toContain(record)
  })

  it('gives way at the twelfth click in a row, abilities and all', async () => {
    await openPage(`${MENU}/${page}Btn`)
    // The last cell is the hardest of the locked ones, given the order tested above.
    const [cell] = hand.cells().slice(-1)
    // Read before the clicks, as an unlock may sort the list again and put another record into
    // this cell.
    const [record, abilities] = [recordIn(cell), abilitiesIn(cell)]
    click(cell, 11)
    // The first click only says that it is locked, and the ten after it give the numbered tips: 1
    // + 10 = 11.
    expect(hand.tips).toEqual(['Locked', ...range(1, 10).map((number) => text(`game_unlock_tip_${number}`))])
    // The other player's picks break the row. The eleven clicks after them therefore leave the
    // lock in place, although there have been 22 in all, and only the next one is a twelfth.
    CharaDataManager.Instance.setCurPlayingRoleId(1, 101)
    CharaDataManager.Instance.setCurBindWeaponId(1, 101, 102)
    click(cell, 11)
    expect(record?.isUnlocked()).toBe(false)
    click(cell)
    expect([record?.isUnlocked(), areOpen(abilities)]).toEqual([true, true])
  })

  it('opens each of those that cost an ad, and only when the ad was seen out', async () => {
    const ad = vi.spyOn(AdManager.Instance, 'playRewardedAd')
    const costsAd = (cell: Node) => isLocked(cell) && recordIn(cell)?.isAdUnlock()
    await openPage(`${MENU}/${page}Btn`)
    // Counted in advance, because each unlock takes one away from those that can be found.
    const count = hand.cells().filter(costsAd).length
    // While the ad is broken off, each round finds the same cell again and nothing opens. Once it
    // is seen out, every click opens one, so the same number of clicks leaves none.
    for (const isSeenOut of [false, true]) {
      // Answers within the call, so the cell is already unlocked when the next search begins.
      ad.mockImplementation((_scene, onResult) => onResult(isSeenOut))
      for (let bought = 0; bought < count; bought++) click(cellOf(costsAd))
      expect(hand.cells().some(costsAd)).toBe(!isSeenOut)
    }
  })

  // The columns are the Erosion, the stars, the shine and the light. In these rows the stars are
  // the full tens of the Erosion, the shine is there at 50 and the light at 70.
  it.each([
    [35, 3, false, false],
    [50, 5, true, false],
    [70, 7, true, true],
  ])('shows a win at Erosion %i with %i stars', async (erosion, stars, shines, radiates) => {
    // The same win serves both lists, as 101 is the id of the first character and of the first
    // weapon.
    bookWin(101, 101, erosion)
    await openPage(`${MENU}/${page}Btn`)
    const [won, other] = hand.cells().map((cell) => cell.at('AnimNode/Mastery'))
    expect([shownIn(won.at('Stars')).length, won.at('Shine').active, won.at('Light').active]).toEqual([
      stars,
      shines,
      radiates,
    ])
    // The neighbour did not take part in the win, so it must not show a mastery.
    expect(other.active).toBe(false)
    expect(hand.textAt(`${page}/DownNode/Summary/Records/Record1/Label`)).toBe(`Erosion\nLv.${erosion}`)
    // The win belongs to one chapter, so the next chapter's record stays empty.
    expect(hand.textAt(`${page}/DownNode/Summary/Records/Record2/Label`)).toBe('Empty')
  })
})

describe('characters', () => {
  it('keep the Old God a secret, and Random has nothing to pick for a new player', async () => {
    await openPage(`${MENU}/CharaBtn`)
    await hand.click('Chara/UpNode/RandomBtn')
    // The only open character is the one already chosen, which is not choosable. Random therefore
    // leaves it in place, and does so without a tip.
    expect([CharaDataManager.Instance.getCurPlayingRoleId(0), hand.tips]).toEqual([101, []])
    expect(nameOf(cellOf((cell) => roleIn(cell)?.getRoleType() === RoleType.OLD_GOD))).toBe('???')
  })

  it('are described as they are picked', async () => {
    unlockEverything()
    await openPage(`${MENU}/CharaBtn`)
    const classes = hand.at('Chara/RightNode/Class/Classes')
    // An ordinary character uses the tree, with three first classes and a level of its own for the
    // second ones.
    expect([shownIn(classes.at('Tree/First')).length, textAt(classes, 'SecondTip')]).toEqual([3, 'Lv.12'])
    const god = cellOf((cell) => roleIn(cell)?.getRoleType() === RoleType.OLD_GOD)
    click(god)
    // Gives the bars time to grow. They close only a part of the gap in each frame, which is why
    // the length is compared approximately further down.
    await hand.runner.run(2)
    // The Old God uses the pool: five icons, and both levels in the first tip.
    expect([shownIn(classes.at('Pool/Icons')).length, textAt(classes, 'FirstTip')]).toEqual([5, 'Lv.8/12'])
    expect(hand.textAt('Chara/DownNode/Summary/Title')).toBe(`Current Soul: ${nameOf(god)}`)
    const [health] = hand.at('Chara/DownNode/Summary/Stats').getComponentsInChildren(Bar)
    // 170 is the health that fills the bar.
    expect(health.value).toBeCloseTo((roleIn(god)?.getMaxHp() ?? 0) / 170)
  })

  it('frame each ability by the best win that it was carried to', async () => {
    // The first key is the ability that the panel shows as the initial one.
    const [carried] = tables().getRoleData(101)?.getInitInventoryIdAndNums().keys() ?? []
    vi.spyOn(profile(), 'getRoleAbilityPassedMaxInstanceDifficulty').mockImplementation((id) =>
      id === carried ? 6 : 0,
    )
    await openPage(`${MENU}/CharaBtn`)
    const frames = ['Initial', 'Bond'].map(
      (name) => hand.at(`Chara/RightNode/Class/Classes/${name}/Outline`).get(Sprite).frame,
    )
    // Each frame is one above the best difficulty: 6 gives 7 for the initial ability, and 0 gives
    // 1 for the bond.
    expect(frames).toEqual([7, 1].map((rank) => assets.frame(`common/texture_load/rank_outline_${rank}`)))
  })

  it('cannot be their own second class, by click or by chance', async () => {
    // The second character is a blessing, and blessings draw on the Erosion's points, so both are
    // set before its page is opened.
    chooseErosion(20)
    profile().setCustomBlessCount(0, CustomBlessType.SUB_ROLE, 1)
    await openPage(`${MENU}/SubCharaBtn`)
    // The first cell holds the main character itself, and is the source of the one tip expected
    // below.
    click(hand.cells()[0])
    // Many draws, so that a rare forbidden pick has a good chance to turn up.
    const picks = range(1, 150).map(() => {
      click(hand.at('Chara/UpNode/RandomBtn'))
      return CharaDataManager.Instance.getCurBindingSubRoleId(0, 101)
    })
    expect(hand.tips).toEqual([text('main_same_sub_role_tip')])
    // Keeps each pick that is the main character or repeats the one before it. For the first pick
    // there is no earlier one to compare with.
    expect(picks.filter((id, index) => id === 101 || id === picks[index - 1])).toEqual([])
    // 6 is the first level of a sub-character, where a main one has 8. The pattern leaves the end
    // open, since the Old God would add a second level.
    expect(hand.textAt('Chara/RightNode/Class/Classes/FirstTip')).toMatch(/^Lv.6/)
  })
})

describe('weapons', () => {
  // The columns are the switch for merged records, the label of the first record and whether the
  // cell shows a mastery.
  it.each([
    [true, 'Erosion\nLv.40', true],
    [false, 'Empty', false],
  ])("with merged records: %s, show another character's win", async (isMerged, record, hasStars) => {
    // Won by character 102 with weapon 101 while character 101 is chosen, so only merged records
    // can show it.
    bookWin(102, 101, 40)
    profile().setWeaponRecordMerge(isMerged)
    await openPage(`${MENU}/WeaponBtn`)
    expect(hand.textAt('Weapon/DownNode/Summary/Records/Record1/Label')).toBe(record)
    expect(hand.cells()[0].at('AnimNode/Mastery').active).toBe(hasStars)
  })

  it('are each bound by a click, and show up to seven evolutions', async () => {
    unlockEverything()
    await openPage(`${MENU}/WeaponBtn`)
    // Goes backwards, so that the weapon bound at the start comes last and clicking it is a real
    // change too.
    for (const cell of hand.cells().toReversed()) {
      click(cell)
      // Further evolutions are not shown, so the expected count stops at seven.
      const count = Math.min(7, weaponIn(cell)?.getEvoInventoryIds().length ?? 0)
      const scales = shownIn(hand.at('Weapon/RightNode/Desc/Evolutions/Icons')).map(({ scaleX }) => scaleX)
      // A full row of seven is drawn smaller, at 0.25, to fit; fewer icons keep 0.3.
      expect(scales).toEqual(range(1, count).map(() => (count === 7 ? 0.25 : 0.3)))
      expect(hand.textAt('Weapon/DownNode/Summary/Title')).toBe(`Current Weapon: ${nameOf(cell)}`)
    }
  })
})

describe('the stage', () => {
  it("hides the hidden chapter's name, and takes the colours of a chapter within the click", async () => {
    await openPage(`${STAGE}/InstanceBtn`)
    const cells = hand.cells().slice(0, 6)
    expect(cells.map(isLocked)).toEqual([false, true, true, true, true, true])
    // The name is hidden in the chapter's own cell and also in the next cell's condition, which
    // would otherwise give it away.
    expect([nameOf(cells[4]), textAt(cells[5], 'AnimNode/Lock/Condition')]).toEqual([
      '???',
      expect.stringContaining('???'),
    ])
    click(cells[1])
    // A click on a locked chapter gives a tip and leaves the selection at the first one.
    expect([hand.tips, profile().getSelectInstanceType()]).toEqual([['Locked'], 1])
    profile().unlockInstanceType(2)
    click(cells[1])
    // Read straight after the click with no frame in between, so the colours must have changed
    // within the click itself.
    const { tint } = hand.at('Instance/RightNode/Info').get(Sprite, 'Skin/Face')
    expect(tint.toHex()).toBe(Color.from(BattleMapBgOutColor[2002]).toHex())
  })

  it('tells what each difficulty does, and unlocks them all when asked to', async () => {
    await hand.open({ isMulti: true })
    await hand.click(`${STAGE}/DifficultyBtn`)
    const info = hand.at('Difficulty/DownNode/Info')
    const written = () => shownIn(info.at('Panel/Well/Lines')).map((line) => textAt(line, ''))
    // Drops the colour tags, so that the words can be compared without them.
    const lines = () => written().map((line) => line.replace(/<.*?>/g, ''))
    click(hand.cells()[0])
    // The easiest difficulty has nothing of its own to tell, so only the line for several players
    // remains.
    expect(lines()).toEqual([text('instance_difficulty_desc_multi')])
    // The panel stands higher while there is something to unlock, and moves to 0 once the
    // unlocking is done.
    expect(info.at('Panel').y).toBe(90)
    await hand.click(info.at('Cheat/CheatBtn'))
    await hand.answer('ConfirmBtn')
    expect([hand.cells().some(isLocked), info.at('Panel').y]).toEqual([false, 0])
    // Unlocking all of them must not change the one that is selected.
    expect(profile().getSelectInstanceDifficulty()).toBe(InstanceDifficulty.EASY)
    click(hand.cells()[4])
    expect(lines().slice(2, 4)).toEqual(['Enemy Speed ++++', 'Shop prices +++'])
    // The tags were stripped for the comparison above, so the colour is checked on the raw text.
    expect(written()[3]).toContain('<color=#FF5555>+++</color>')
  })
})

describe('points', () => {
  // Puts the two labels together, so that a title can be compared as one string.
  const titleOf = (page: string) =>
    ['Level', 'Limit'].map((name) => hand.textAt(`${page}/DownNode/Points/Options/Title/${name}`)).join('')
  /** The button that raises a row whose step is worth one point and which is not full. */
  const cheapStep = () =>
    cellOf(
      (row) => textAt(row, 'AnimNode/Points').slice(1) === '1' && /^0\/[3-9]/.test(textAt(row, 'AnimNode/Count')),
    ).at('AnimNode/Next')

  // The columns are the switch for passing the cap, the title after three clicks and the tips they
  // give.
  it.each([
    [false, 'Lv.70/70', ['custom_difficulty_tip_max', 'custom_difficulty_tip_max']],
    [true, 'Lv.72/70 (Beyond Erosion)', ['custom_difficulty_tip_overflow']],
  ] as const)('of Erosion pass the cap only with its switch: %s', async (mayPass, title, tips) => {
    profile().setUnlockErosionMax(mayPass)
    chooseErosion(69)
    await openPage(`${STAGE}/ErosionBtn`)
    // From 69 with a cap of 70, the first click fits either way. Without the switch the other two
    // are refused, with a tip each; with it they reach 72, and the tip comes only once.
    click(cheapStep(), 3)
    expect([titleOf('Erosion'), hand.tips]).toEqual([title, tips.map((key) => text(key))])
  })

  it("of blessings reach the Erosion's, stay when that is lowered, and are reset for one player only", async () => {
    // Two points of Erosion, with player 1 having already spent two on blessings.
    chooseErosion(2, [0, 2])
    await hand.open({ isMulti: true, isCpu: true })
    await hand.click('Main/DownNode/Menu0/Buttons/BlessBtn')
    click(cheapStep(), 3)
    // Two of the three clicks use up the two points, leaving 0 of 2, and the third is refused.
    expect([titleOf('Bless'), hand.tips]).toEqual(['Lv.0/2', [text('custom_bless_tip_not_enough')]])
    await hand.click('Bless/UpNode/ToErosionBtn', 'Erosion/UpNode/ResetBtn', 'Erosion/UpNode/ToBlessBtn')
    // Resetting the Erosion lowers the limit to 0 but takes no blessing back, so the balance is 0
    // - 2 = -2.
    expect(titleOf('Bless')).toBe('Lv.-2/0')
    await hand.click('Bless/UpNode/ResetBtn')
    // The reset clears the blessings of the player whose page is open; the two points of player 1
    // remain.
    expect([titleOf('Bless'), profile().getTotalCustomBlessValue(1)]).toEqual(['Lv.0/0', 2])
  })

  it('cannot be put into a locked option', async () => {
    profile().unlockCustomDifficultyFunc()
    profile().unlockInstanceDifficulty(InstanceDifficulty.HELL)
    profile().setSelectInstanceDifficulty(InstanceDifficulty.HELL)
    await openPage(`${STAGE}/ErosionBtn`)
    // A row can offer either of two controls, so a locked one must show neither.
    const canStep = (row: Node) => ['Next', 'Tick'].some((name) => row.at(`AnimNode/${name}`).active)
    // Only the first two of the sixteen rows can be raised, which agrees with the fourteen locks
    // counted next.
    expect(hand.cells().map(canStep)).toEqual(range(1, 16).map((place) => place <= 2))
    expect(hand.cells().filter(isLocked)).toHaveLength(14)
  })
})
