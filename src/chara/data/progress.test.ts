/*
 * Checks how a player's run moves forward: setting up and restoring a battle, buying, and earning
 * money and levels. The tests drive the stats manager through its public methods and read the
 * outcome back from it, from snapshots, from the character on the field or from recorded events.
 * Each one boots its own quiet field first, since the managers are shared singletons. Mocks are
 * kept to the boss reward rate and the online state.
 */
import { describe, expect, it, vi } from 'vitest'
import { BattleConfig } from '@/data/config/battle-config'
import { BattleData } from '@/data/run/battle-data'
import { EventKey, InstanceDifficulty, InstanceType, PropertyType as P, SkillName } from '@/data/vocab'
import {
  BattleConfigDataManager,
  BattleProcessManager,
  CharaDataManager,
  DataManager,
  NetworkManager,
} from '@/managers'
import { bootQuietField, jumpToDay, keepScreensShut } from '@/testing'
import { chara, grant, listen, stripBuilds } from '@/testing/chara-fixtures'

/**
 * Looked up at each call, because no field has been booted when the module loads.
 */
const stats = () => CharaDataManager.Instance

/**
 * Captures the battle as it stands now; the tests compare two of these by their JSON text or hand
 * one back to `initCharaInfo`.
 */
function snapshot(): BattleData {
  const data = new BattleData()
  data.initWithCurBattle()
  return data
}

describe('set-up', () => {
  it('restores from a snapshot exactly what it saved', async () => {
    await bootQuietField()
    stats().tryChangeMoney(0, 77)
    stats().buySkill(0, SkillName.BOOMERANG, true, 2)
    stats().upgradeModule(0, 101)
    stats().addLockedSkillId(0, SkillName.SPEAR)
    stats().addDeletedInventoryId(0, 102)
    stats().addForeverChangedValue(0, P.ATTACK_ADD_FOREVER_ON_DAY_START, 2)
    stats().executeLevelUp()
    // While the character is invulnerable, the loss on the next line would be ignored and the
    // saved health would stay full.
    stats().setInvulnerable(false)
    stats().changeHp(0, -13)
    // The attack is a derived number, so it is noted separately to show that the build was summed
    // up again after the restore.
    const [saved, attack] = [snapshot(), stats().getAttackDamage(0)]

    stats().initCharaInfo(1001)
    // Guards the test itself: a fresh start must differ from the save, or the equality below would
    // prove nothing.
    expect(snapshot().getJsonStr()).not.toBe(saved.getJsonStr())
    stats().initCharaInfo(1001, saved)
    expect(snapshot().getJsonStr()).toBe(saved.getJsonStr())
    expect(stats().getAttackDamage(0)).toBe(attack)
  })

  it('starts the next day with the same health after a reload, also where coins stand in for it', async () => {
    await bootQuietField()
    // Whatever the character has beyond 100 health, kept apart so that the expected totals don't
    // depend on it.
    const bonus = stats().getMaxHp(0) - 100
    stats().buyInventory(0, 2529, true)
    // Brings the purse to exactly 1000, whatever it held before.
    stats().tryChangeMoney(0, 1000 - stats().getCurMoney(0))
    const saves: BattleData[] = []
    const mornings = [2, 3, 4].map((day) => {
      // Saved before the jump, so the last snapshot belongs to the day before day 4. Restoring it
      // and jumping to day 4 again has to give the same morning health.
      saves.push(snapshot())
      jumpToDay(day)
      return stats().getHp(0)
    })
    expect(mornings.at(-1)).toBe(400 + bonus)
    stats().initCharaInfo(1001, saves.at(-1))
    jumpToDay(4)
    expect(stats().getHp(0)).toBe(400 + bonus)
  })

  it('gives back the shield and the blocks that outlast a day', async () => {
    await bootQuietField()
    grant({ [P.MAX_BLOCK_3]: 1 })
    stats().gainShield(0, 30)
    for (let block = 0; block < 2; block++) stats().blockSet(0)
    stats().initCharaInfo(1001, snapshot())
    expect(stats().getShield(0)).toBe(30)
    // Two blocks were saved, so one must remain after the first trigger and none after the second.
    // A restore that kept just the fact of having a block would fail here.
    for (const isLeft of [true, false]) {
      stats().blockTrigger(0)
      expect(stats().getHasBlock(0)).toBe(isLeft)
    }
  })

  it("starts both players with full health, whatever the partner's bond adds", async () => {
    await bootQuietField({ players: 2, unlocked: true, difficulty: InstanceDifficulty.HARD })
    // 105 takes both seats across the pairs, so a bond that raises the maximum is tried from
    // either side.
    const pairs = [
      [104, 105],
      [116, 105],
      [105, 104],
    ]
    const missing = pairs.map((pair) => {
      // Roles have to be set before `initCharaInfo`, which builds the characters from them.
      for (const player of [0, 1]) stats().setCurPlayingRoleId(player, pair[player])
      stats().initCharaInfo(1001)
      // Missing health is the maximum minus the current value; 0 for both players means that the
      // bond was counted before the health was filled.
      return pair.map((_, player) => stats().getMaxHp(player) - stats().getHp(player))
    })
    expect(missing).toEqual(pairs.map(() => [0, 0]))
  })

  it('starts a boss rush with a purse', async () => {
    await bootQuietField()
    const rush = BattleConfig.InstanceConfig.find((row) => row.InstanceType === InstanceType.BOSS_RUSH)
    stats().initCharaInfo(rush?.InstanceId ?? 0)
    expect([stats().getCurMoney(0), stats().getCurInfluence(0)]).toEqual([200, 150])
  })

  it('gives each of two players the bond of the other', async () => {
    await bootQuietField({ players: 2 })
    expect([0, 1].map((player) => stats().getInventoryNum(player, 77101))).toEqual([1, 1])
  })

  it('binds the first character in place of a locked one', async () => {
    await bootQuietField()
    stats().setCurPlayingRoleId(0, 127)
    expect(stats().getCurPlayingRoleId(0)).toBe(101)
  })
})

describe('buying', () => {
  it('changes nothing when one soul is missing, and arms the character when none is', async () => {
    await bootQuietField()
    const price = BattleConfigDataManager.Instance.getSkillData(SkillName.BOOMERANG)?.getPrice(0, 1, 0) ?? 0
    // The soul balance starts at 0, so this leaves it exactly one short of the price.
    stats().tryChangeInfluence(0, price - 1)
    expect(stats().buySkill(0, SkillName.BOOMERANG)).toBe(false)
    // The refused purchase must neither take souls nor put a weapon controller on the character.
    expect([stats().getCurInfluence(0), chara().getSkillCtrById(SkillName.BOOMERANG)]).toEqual([price - 1, null])
    stats().tryChangeInfluence(0, 1)
    expect(stats().buySkill(0, SkillName.BOOMERANG)).toBe(true)
    expect([stats().getCurInfluence(0), chara().getSkillCtrById(SkillName.BOOMERANG)?.getSkillLevel()]).toEqual([0, 1])
  })

  it('offers evolutions at levels 3 and 5, without those already owned', async () => {
    await bootQuietField()
    const opened = keepScreensShut()
    // Owned before the first evolution screen opens, so it has to be missing from both lists of
    // choices.
    stats().buyInventory(0, 61011, true)
    // The gun starts at level 1, so these four purchases take it through levels 2 to 5.
    for (let level = 2; level <= 5; level++) stats().buySkill(0, SkillName.LITTLE_GUN, true)
    const others = expect.not.arrayContaining([61011])
    // Level 3 opens stage 1 and level 5 opens stage 2; the purchases at 2 and 4 must open nothing.
    expect(opened.map(({ data }) => data)).toEqual([1, 2].map((stage) => ({ EvoParams: [0, stage, others, 101] })))
    expect(stats().getCanBuySkillIdList(0)).not.toContain(SkillName.LITTLE_GUN)
  })

  it('offers further weapons only to a player who may buy them', async () => {
    await bootQuietField()
    // A function, so that the list is read afresh after the grant.
    const weapons = () =>
      stats()
        .getCanBuySkillIdList(0)
        .filter((id) => id < SkillName.MAX_WEAPON_ID)
    // The gun is listed because it is already owned and can still be upgraded.
    expect(weapons()).toEqual([SkillName.LITTLE_GUN])
    grant({ [P.CAN_BUY_OTHER_WEAPON]: 1 })
    expect(weapons().length).toBeGreaterThan(1)
  })
})

describe('income and levels', () => {
  it('pays each player the whole pot with their own bonuses', async () => {
    await bootQuietField({ players: 2 })
    stripBuilds()
    grant({ [P.DAILY_INCOME_ADD]: 10, [P.DAILY_INCOME_MULTI]: 0.5 })
    vi.spyOn(BattleProcessManager.Instance, 'getBossRewardRate').mockReturnValue(1)
    stats().pickMoney(100)
    stats().dealCurDayMoney()
    // The first player gets (100 + 10) * (1 + 0.5 + 1) = 275 and the second, without bonuses, 100
    // * (1 + 1) = 200. Neither share reduces the other, and the pot is empty afterwards.
    expect([stats().getCurMoney(0), stats().getCurMoney(1), stats().getCurDayMoney()]).toEqual([275, 200, 0])
  })

  it('gains one level for each call and offers classes at 8 and 12 alone', async () => {
    await bootQuietField()
    const classes = listen(EventKey.CLASS_SELECT)
    // Far more experience than one level takes, yet the level rises by just one; the surplus lets
    // the calls with 0 below go on raising it.
    stats().expUp(1e6)
    expect(stats().getLevel()).toBe(2)
    // Eleven more calls lead from level 2 to 13, one past the second class offer, so an extra
    // offer there would show up.
    for (let i = 0; i < 11; i++) stats().expUp(0)
    expect(stats().getLevel()).toBe(13)
    expect(classes.mock.calls.map(([choice]) => choice)).toEqual(
      [1, 2].map((stage) => ({ isSubRole: false, classLevel: [stage, stage] })),
    )
  })

  it('leaves the pot and the purse of the host to the host when online', async () => {
    await bootQuietField({ players: 2 })
    vi.spyOn(NetworkManager.Instance, 'isOnline').mockReturnValue(true)
    // This side plays the second character, which makes player 0 the peer's and this side the
    // guest.
    vi.spyOn(DataManager.Instance, 'getOnlineSelfCharaIndex').mockReturnValue(1)
    stats().pickMoney(5)
    // The call reports success although the purse stays untouched, since the host will send the
    // real amount.
    expect(stats().tryChangeMoney(0, 9)).toBe(true)
    expect([stats().getCurDayMoney(), stats().getCurMoney(0)]).toEqual([0, 0])
    // The host's numbers are taken over as they are: level 2, experience 3, a pot of 40 and a
    // purse of 9.
    stats().syncOnlineCharaExp(0, 2, 3, 40, 9, 4)
    expect([stats().getLevel(), stats().getCurExp(), stats().getCurDayMoney(), stats().getCurMoney(0)]).toEqual([
      2, 3, 40, 9,
    ])
  })
})
