// Each achievement is earned through the game's own screens, and with its own talents and abilities.
import { afterEach, expect, it, vi } from 'vitest'
import { Utils } from '@/core/utils'
import { ModuleData } from '@/data/records'
import {
  AchievementName as A,
  CustomBlessType,
  DirectWinType,
  InstanceDifficulty,
  PropertyType as P,
  TagType,
} from '@/data/vocab'
import { stats } from '@/effects'
import {
  BattleConfigDataManager,
  BattleProcessManager,
  DataManager,
  GameManager,
  SDKManager,
  UIManager,
} from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { type BattleOptions, emptyDay, jumpToDay, startBattle } from '@/testing'
import { bookCareer, chooseAllErosion, itemsWith } from '@/testing/career'
import { bootWithoutScreens } from '@/testing/menu-fixtures'
import { CatObj } from '@/ui/common/cat-obj'

/**
 * Either a module or an ability, whichever `itemsWith` returns; `take` tells them apart with
 * `instanceof`.
 */
type Item = ReturnType<typeof itemsWith>[number]

/** What a long run can afford of an ability that has no limit. */
const MOST_COPIES = 5
/** From here on abilities belong to a character or a weapon. */
const FIRST_OWN_ABILITY = 8800
const HELL = { difficulty: InstanceDifficulty.HELL }

let runner: Runner

const tables = () => BattleConfigDataManager.Instance

/**
 * The options are spread after `god: true`, so a way that needs a vulnerable player can still turn
 * it off.
 */
async function fight(options: BattleOptions = {}): Promise<void> {
  await startBattle(runner, { god: true, ...options })
  emptyDay()
  await runner.run(0.2)
}

/**
 * A module goes to its highest level in one step, while an ability is bought copy by copy up to
 * the smaller of `most` and its own limit. A limit of 0 falls back to `most`: with `most` at 5, a
 * limit of 3 gives three copies and a limit of 0 gives five.
 */
function take(item: Item, most = MOST_COPIES): void {
  if (item instanceof ModuleData) stats().upgradeModule(0, item.getModuleId(), true, item.getMaxLevel())
  else
    for (let copy = 0; copy < Math.min(most, item.getMaxNum() || most); copy++)
      stats().buyInventory(0, item.getInventoryId(), true)
}

/** Takes all that any character can be offered with one of the effects, where it pulls in that direction. */
function collect(effects: P[], direction = 1): void {
  // The sign at level 1 decides. With a direction of -1 a line worth -5 becomes 5 and counts,
  // while one worth 5 does not. One matching line is enough, whatever the item's other lines do.
  const helps = (item: Item) =>
    item
      .getProperties()
      .some((line) => effects.includes(line.getPropertyType()) && direction * line.getPropertyValueByLevel(1) > 0)
  const isCommon = (item: Item) => item instanceof ModuleData || item.getInventoryId() < FIRST_OWN_ABILITY
  // The set drops an item found under several of the effects, which would otherwise be taken once
  // for each.
  for (const item of new Set(effects.flatMap(itemsWith))) if (isCommon(item) && helps(item)) take(item)
}

/**
 * Opens the result screen directly, so no battle has to be played out to its end.
 */
async function end(isWin: boolean, directWinType = DirectWinType.NONE): Promise<void> {
  UIManager.Instance.open('UIBattleDeadController', { data: { isWin, directWinType } })
  await runner.run(0.2)
}

/**
 * Returns a function, so the battle begins when the test calls it and not while `WAYS` is being
 * built. `before` runs in the started battle, ahead of the result.
 */
const win = (options: BattleOptions, before?: () => void) => async () => {
  await fight(options)
  before?.()
  await end(true)
}

/**
 * Starts from every erosion at its highest and takes points away for as long as the total stays at
 * `least` or above. If even the full choice is worth less than `least`, nothing is taken away and
 * the win counts for too little.
 */
const winWithErosion = (least: number) => async () => {
  bookCareer()
  const profile = DataManager.Instance
  chooseAllErosion()
  for (const type of tables().getCustomDifficultyDataMap().keys()) {
    const cost = tables().getCustomDifficultyData(type)?.getCostPoint() ?? 0
    // With `least` at 20, a total of 26 and a cost of 3, the total goes to 23 and 20 and stops
    // there, since 17 would be too low.
    while (profile.getCustomDifficultyCount(type) > 0 && profile.getTotalCustomDifficultyValue() - cost >= least)
      profile.setCustomDifficultyCount(type, profile.getCustomDifficultyCount(type) - 1)
  }
  await win(HELL)()
}

/**
 * The preparation comes before the jump, so that whatever is worked out at the start of day 2
 * already includes it.
 */
const atDayStart = (prepare: () => void, options?: BattleOptions) => async () => {
  await fight(options)
  prepare()
  jumpToDay(2)
  await runner.run(0.2)
}

/**
 * The half second lets what `prepare` set going take hold before the day-end screen opens.
 */
const atDayEnd = (prepare: () => void) => async () => {
  await fight()
  prepare()
  await runner.run(0.5)
  UIManager.Instance.open('UIBattleDayEndController')
  await runner.run(0.2)
}

/**
 * No time passes after `act`, so the achievement has to be granted by the act itself.
 */
const inFight = (act: () => void) => async () => {
  await fight()
  act()
}

/**
 * The item that carries `allowedBy` is taken first, because the purchases after it go up to level
 * 6.
 */
const mastery = (skillId: number, allowedBy: P) =>
  inFight(() => {
    take(itemsWith(allowedBy)[0])
    // The counter is not read back from the stats: from level 1 it makes five purchases, and one
    // that fails is not repeated.
    for (let level = stats().getSkillLevel(0, skillId); level < 6; level++) stats().buySkill(0, skillId, true)
  })

/** What is left after a career is what the ads open. */
async function collectEverybody(): Promise<void> {
  const profile = DataManager.Instance
  bookCareer()
  // Opens nothing but the records marked for ads. Had the career left another one locked, the
  // achievement would fail to come.
  for (const id of tables().getAllRoleIdList()) if (tables().getRoleData(id)?.isAdUnlock()) profile.unlockRole(id)
  for (const id of tables().getAllWeaponSkillIdList())
    if (tables().getSkillData(id)?.isAdUnlock()) profile.unlockSkill(id)
  // The collection achievements are granted in the run setup, so it must be entered after the
  // unlocking.
  GameManager.Instance.enterMain(false, false, false)
  await runner.run(1)
}

/**
 * Lasts until `afterEach` restores it, so it is called as late as possible, when the rolls before
 * it have been made.
 */
const alwaysRollLowest = () => vi.spyOn(Utils, 'randomWithRange').mockImplementation((least) => least)

/**
 * The `Record` type demands a way for each achievement, so a new name without one does not
 * compile.
 */
const WAYS: Record<A, () => Promise<void>> = {
  [A.FIRST_DEAD]: () => fight().then(() => end(false)),
  [A.PASS_CHAPTER_1]: win({ instance: 1001 }),
  [A.PASS_CHAPTER_2]: win({ instance: 2001 }),
  [A.PASS_CHAPTER_3]: win({ instance: 3001 }),
  [A.PASS_CHAPTER_4]: win({ instance: 4001 }),
  [A.PASS_CHAPTER_5]: win({ instance: 5001 }),
  [A.PASS_CHAPTER_6]: win({ instance: 6001 }),
  [A.PASS_DIFFICULTY_5]: win(HELL),
  [A.PASS_CUSTOM_DIFFICULTY_20]: winWithErosion(20),
  [A.PASS_CUSTOM_DIFFICULTY_50]: winWithErosion(50),
  [A.PASS_CUSTOM_DIFFICULTY_70]: winWithErosion(70),
  [A.KILL_HIDDEN_BOSS]: win({ instance: 5001 }, () => take(itemsWith(P.HIDDEN_BOSS)[0])),
  [A.UNLOCKED_ALL_CHARA]: collectEverybody,
  [A.UNLOCKED_ALL_WEAPON]: collectEverybody,
  [A.KILL_BOSS_BY_NO_MOVE]: win({}),
  [A.DEFENCE_50]: atDayStart(() => collect([P.DEFENCE_ADD, P.DEFENCE_MULTI])),
  // The shops alone sell too little harm; a blessing brings the rest.
  [A.DAMAGE_MINUS_100]: () => {
    // The career and the blessing change the profile, so both come before `atDayStart` begins the
    // battle.
    bookCareer()
    DataManager.Instance.setCustomBlessCount(0, CustomBlessType.DOUBLE_WEAPON_BUT_DAMAGE_REDUCE, 1)
    return atDayStart(() => collect([P.DAMAGE_MULTI], -1), HELL)()
  },
  [A.MAX_HP_1000]: atDayStart(() => collect([P.MAX_HP_ADD, P.MAX_HP_MULTI])),
  [A.SPEED_10]: atDayStart(() => collect([P.SPEED_MULTI])),
  [A.RECOVERY_30]: atDayStart(() => collect([P.RECOVER_HP_ADD, P.RECOVER_HP_MULTI])),
  [A.ANY_TAG_30]: atDayStart(() => {
    const ofTag = [...tables().getInventoryDataMap().values()].filter((item) =>
      item.getTagTypes().includes(TagType.COMMON),
    )
    // One copy each of thirty different abilities; `slice` would quietly return fewer if the
    // tables held fewer.
    for (const item of ofTag.filter((one) => one.getInventoryId() < FIRST_OWN_ABILITY).slice(0, 30)) take(item, 1)
  }),
  [A.ANY_SPECIAL_WIN]: () => fight().then(() => end(true, DirectWinType.MONEY)),
  [A.INFINITE_30]: atDayEnd(() => {
    BattleProcessManager.Instance.setInfiniteManual()
    jumpToDay(30)
  }),
  [A.BULLET_HELL]: atDayEnd(() => BattleProcessManager.Instance.enterMiniGame(6604)),
  [A.SEAL_5]: inFight(() => itemsWith(P.SUMMON_VICE_DRAVOK_ON_DAY_START).forEach((item) => take(item))),
  [A.MONEY_10000]: atDayStart(() => stats().tryChangeMoney(0, 10_000)),
  [A.EROSION]: inFight(() => take(itemsWith(P.GOD_START)[0])),
  [A.WIN_LOTTERY]: atDayStart(() => {
    // The roll is fixed only once the battle is running, so its start is rolled as usual and day 2
    // gets the lowest values.
    take(itemsWith(P.CREATE_MONEY_ON_DAY_START)[0], 1)
    alwaysRollLowest()
  }),
  [A.WEAPON_LEVEL_6]: mastery(101, P.WEAPON_CAN_LV6),
  [A.SKILL_LEVEL_6]: mastery(201, P.SKILL_CAN_LEVEL_6),
  [A.SHOP_CLICK]: async () => {
    await fight()
    UIManager.Instance.open('UIBattleShopController')
    await runner.run(1.5)
    alwaysRollLowest()
    // Without a shop or a cat this is undefined and the loop is skipped, so the test fails on the
    // missing achievement.
    const cat =
      UIManager.Instance.getUIControllerByName('UIBattleShopController')?.node.getComponentsInChildren(CatObj)[0]
    for (let poke = 0; cat && poke < 3; poke++) {
      runner.click(cat.node.at('Btn'))
      await runner.run(0.6)
    }
  },
  [A.DAILY_CHALLENGE_DONE]: () => {
    // Switched on before `win` starts the battle.
    DataManager.Instance.setDailyChallengeOn(true)
    return win(HELL)()
  },
}

afterEach(() => void vi.restoreAllMocks())

it.each(Object.values(A))('grants %s', async (name) => {
  runner = await bootWithoutScreens({ seed: 1 })
  const granted = vi.spyOn(SDKManager.Instance, 'finishAchievement')
  await WAYS[name]()
  // The arguments of all calls are joined, so other achievements may be granted along the way.
  expect(granted.mock.calls.flat()).toContain(name)
})
