/*
 * Checks what granted properties set off in a running battle, from chance rolls and day changes to
 * timers, walking, damage, touches and deaths. Before each test a quiet field is booted and damage
 * is let through; the tests for two players boot again and so have to repeat that second step. A
 * test then grants properties, drives the game by events, keys, direct calls or simulated time,
 * and reads either lasting values in the character data or the calls that a spy has seen.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { Utils } from '@/core/utils'
import { EventKey, PropertyType as P, SkillRange, SkillType } from '@/data/vocab'
import { chance, runRows, when } from '@/effects'
import { KeyCode } from '@/engine'
import { BattleObjectManager, CharaDataManager, EventManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { bootQuietField, emptyDay, jumpToDay } from '@/testing'
import { chara, grant, stripBuilds } from '@/testing/chara-fixtures'
import { EnemyField } from '@/testing/enemy-field'
import { afterBump } from './bump-and-shield-break'

/**
 * A function and not a constant, so that the instance is looked up at the time of use, after the
 * boot.
 */
const stats = () => CharaDataManager.Instance
let runner: Runner

beforeEach(async () => {
  runner = await bootQuietField()
  stats().setInvulnerable(false)
})

it('rolls for a chance row only when it is held and its condition is met, but then even for a sure one', () => {
  grant({ [P.ATTACK_WITH_ATTACK]: 1 })
  const draws = vi.spyOn(Utils, 'randomWithRange')
  const effect = vi.fn()
  const rows = [
    chance(P.SWIFT_CAST_BY_ATTACK, effect),
    when(() => false, chance(P.ATTACK_WITH_ATTACK, effect)),
    chance(P.ATTACK_WITH_ATTACK, effect),
  ]
  // The first row's property is not held and the second row's condition fails, so neither may
  // draw. The third is sure at a value of 1 and must still draw once.
  runRows(rows, { player: 0 })
  expect([draws.mock.calls.length, effect.mock.calls.length]).toEqual([1, 1])
  draws.mockRestore()
})

it('gives the first character its refresh each morning and its deletions after the first day only', () => {
  const tickets = () => [stats().getFreeRefreshTime(0), stats().getDeleteTime(0)]
  const refreshes = stats().getPropertyValueByType(0, P.FREE_REFRESH_TIME_ADD_ON_DAY_START)
  const deletions = stats().getPropertyValueByType(0, P.DELETE_TIME_ADD_ON_FIRST_DAY_END)
  expect(tickets()).toEqual([refreshes, 0])
  // Ending day one pays the deletions, and the jump to day two brings the second refresh. Ending
  // day two must then add no more deletions.
  EventManager.Instance.emit(EventKey.END_THIS_DAY)
  jumpToDay(2)
  EventManager.Instance.emit(EventKey.END_THIS_DAY)
  expect(tickets()).toEqual([2 * refreshes, deletions])
  // If either value were 0, the checks above could pass without anything having been given.
  expect(refreshes * deletions).toBeGreaterThan(0)
})

it('grows by potential each morning, and once more at 20 seconds', async () => {
  stripBuilds()
  grant({
    [P.POTENTIAL_ADD]: 3,
    [P.POTENTIAL_TRIGGER_EFFECT_MULTI]: 0.5,
    [P.ATTACK_ADD_FOREVER_BY_POTENTIAL_ON_DAY_START]: 2,
    [P.TRIGGER_DAY_START_EFFECT]: 1,
  })
  jumpToDay(2)
  emptyDay()
  expect(stats().getAttackDamage(0)).toBe(22)
  // This passes the 20-second mark, where the morning's growth runs again and adds another 34 - 22
  // = 12.
  await runner.run(25, 20)
  expect(stats().getAttackDamage(0)).toBe(34)
})

it('runs the five-second rows at their own pace, and not while dead', async () => {
  grant({ [P.EXPLODE_RANDOM_POS_BY_TIME]: 1.5, [P.TIMER_CHANGE_5]: 0.6 })
  const blasts = vi.spyOn(BattleObjectManager.Instance.shots, 'createExplodeBullet').mockImplementation(() => {})
  jumpToDay(2)
  emptyDay()
  // 4.5 seconds is less than one plain round of five, so blasts by now show that the timer was
  // shortened.
  await runner.run(4.5)
  expect(blasts).toHaveBeenCalledTimes(4)
  // The loss is far beyond the character's HP. The count has to stay at 4 through the two seconds
  // that follow.
  stats().changeHp(0, -999)
  await runner.run(2)
  expect(blasts).toHaveBeenCalledTimes(4)
})

it('counts the distance before an effect is owned, and fires it once however long it was', async () => {
  const casts = vi.spyOn(stats(), 'triggerSwiftCast')
  // Walking out and back adds up distance although the two ways cancel out, and all of it comes
  // before the grant.
  for (const key of [KeyCode.KEY_D, KeyCode.KEY_A]) {
    runner.key(key, true)
    await runner.run(7, 20)
    runner.key(key, false)
  }
  grant({ [P.SWIFT_CAST_BY_MOVE]: 2 })
  await runner.run(0.5)
  // The granted value of 2 makes two casts out of one firing. A payout for every stretch already
  // walked would give more.
  expect(casts).toHaveBeenCalledTimes(2)
})

it('asks a tenth more damage for each payout of coins', () => {
  grant({ [P.CREATE_MONEY_BY_COST_HP]: 2 })
  const drops = vi.spyOn(BattleObjectManager.Instance, 'createExtraMoney')
  // The damage since the last payout is compared with 10, then 11, then 12.1. So 6 is too little
  // and 6 + 4 pays; 10 is too little and 11.1 pays; 12 is too little and 12.2 pays.
  const payouts = [6, 4, 10, 1.1, 12, 0.2].map((amount) => {
    chara().dealDamagedEffect(amount)
    return drops.mock.calls.length
  })
  expect(payouts).toEqual([0, 1, 1, 2, 2, 3])
})

it('reacts to a touch by pushing the enemy away, and only a shot by shooting back', async () => {
  const field = await EnemyField.open({ [P.BACK_POWER_ON_BE_DAMAGED]: 15, [P.BOUNCE_BACK_BULLET_BY_DAMAGED]: 2 })
  // The stub only records the calls, so no real missile flies into the field and disturbs the
  // enemies.
  const missiles = vi.spyOn(field.world.shots, 'createMagicBulletInDirection').mockImplementation(() => {})
  const enemy = await field.enemy(30, 0)
  await field.run(0.5)
  expect(field.placeOf(enemy).x).toBeGreaterThan(120)
  expect(missiles).not.toHaveBeenCalled()
  // The second enemy stands far off, so what reaches the character from it is a shot and not its
  // body.
  await field.enemy(400, 0, { id: 401 })
  await field.secondsUntil(() => missiles.mock.calls.length > 0)
  expect(missiles).toHaveBeenCalledWith(0, 1, 2)
})

it('doubles what a melee attack sets off', () => {
  grant({ [P.SWIFT_CAST_BY_MELEE_ATTACK]: 1, [P.DOUBLE_MELEE_ATTACK_TRIGGER]: 1 })
  const casts = vi.spyOn(stats(), 'triggerSwiftCast')
  for (const range of [SkillRange.RANGE, SkillRange.MELEE]) chara()._afterAttackEffect(SkillType.Main, range)
  // The ranged attack adds nothing, and the melee one counts its single cast twice.
  expect(casts).toHaveBeenCalledTimes(2)
})

it('counts a death for both players, each by their own value', async () => {
  await bootQuietField({ players: 2 })
  grant({ [P.DAMAGE_MULTI_FOREVER_BY_ANY_DEAD]: 0.1 })
  grant({ [P.DAMAGE_MULTI_FOREVER_BY_ANY_DEAD]: 0.05 }, { player: 1 })
  stats().setInvulnerable(false)
  // Only the first player dies, yet the second player's value has to grow as well, by that
  // player's own 0.05.
  stats().changeHp(0, -999)
  expect([0, 1].map((player) => stats().getForeverChangedValue(player, P.DAMAGE_MULTI_FOREVER_BY_ANY_DEAD))).toEqual([
    0.1, 0.05,
  ])
})

it('pays two players for every death and every bump, however many a day has', async () => {
  await bootQuietField({ players: 2 })
  grant({ [P.ATTACK_FOREVER_ADD_BY_DEAD]: 2, [P.GAIN_MONEY_TO_OTHER_BY_DEAD]: 40, [P.COLLISION_OTHER_CREATE_COIN]: 12 })
  const drop = vi.spyOn(BattleObjectManager.Instance, 'createExtraMoney')
  const before = stats().getCurMoney(1)
  // The second round falls on the same day, so a limit of one payout a day would show here. After
  // it the totals are 4 attack, 80 money and 2 coin drops.
  for (const deaths of [1, 2]) {
    runRows(afterBump, chara().trigger)
    // Set in each round, so that the second death does not depend on the state in which the
    // revival leaves the character.
    stats().setInvulnerable(false)
    stats().changeHp(0, -999)
    stats().revive(0, 1)
    expect(stats().getForeverChangedValue(0, P.ATTACK_FOREVER_ADD_BY_DEAD)).toBe(2 * deaths)
    expect(stats().getCurMoney(1) - before).toBe(40 * deaths)
    expect(drop).toHaveBeenCalledTimes(deaths)
  }
})

it('counts a heavy hit as a death, but not the repayment of a loan of HP, however cursed', async () => {
  await bootQuietField({ players: 2 })
  grant({ [P.ATTACK_FOREVER_ADD_BY_DEAD]: 1 })
  stats().buyInventory(0, 1622, true)
  stats().setInvulnerable(false)
  chara().damaged(0.6 * stats().getMaxHp(0))
  // The granted value is 1 per death, so the sum reads directly as the number of deaths.
  const deaths = () => stats().getForeverChangedValue(0, P.ATTACK_FOREVER_ADD_BY_DEAD)
  expect(deaths()).toBe(1)
  stats().upgradeModule(0, 1608, true, 5)
  for (let curses = 0; curses < 5; curses++) stats().buyInventory(0, 2612, true)
  const loans = vi.spyOn(stats(), 'unsourcedDamage')
  await runner.run(13, 20)
  // Two repayments went through as damage without a source, and the count still stands at the 1
  // from the heavy hit.
  expect([loans.mock.calls.length, deaths()]).toEqual([2, 1])
})
