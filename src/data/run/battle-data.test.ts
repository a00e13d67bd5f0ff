/*
 * Plays a two-player run up to a known state, stores it as one JSON text and checks what that text
 * can do: load again unchanged, continue a battle after a restart, be refused when damaged, and
 * travel inside a run record. `beforeAll` makes the text once, and the tests only read it. Damaged
 * variants are built from parsed copies, so one case cannot spoil the next.
 */
import { beforeAll, describe, expect, it } from 'vitest'
import { DamageDetailType, HitType } from '@/data/vocab'
import { BattleAnalysisManager, BattleProcessManager, CharaDataManager, DataManager, GameManager } from '@/managers'
import { bootGame, bootQuietField, jumpToDay, keepScreensShut } from '@/testing'
import { BattleData } from './battle-data'
import { BattleRecordData } from './battle-record-data'

function capture(): BattleData {
  const snapshot = new BattleData()
  snapshot.initWithCurBattle()
  return snapshot
}

/**
 * Does not throw on broken text, because `initWithJsonStr` catches the error; a test has to ask
 * `verifyData` instead.
 */
function read(text: string): BattleData {
  const snapshot = new BattleData()
  snapshot.initWithJsonStr(text)
  return snapshot
}

function readRecord(text: string): BattleRecordData {
  const record = new BattleRecordData()
  record.initWithJsonStr(text)
  return record
}

describe('a snapshot', () => {
  // Still empty while the cases are being collected, so the table of damages below holds only
  // overrides, which are merged into the text inside the test.
  let text = ''

  beforeAll(async () => {
    const runner = await bootQuietField({ players: 2 })
    jumpToDay(5)
    await runner.run(0.2)
    BattleProcessManager.Instance.setLayerChoose(6, 2)
    BattleProcessManager.Instance.setBattleChooseLayerRandOffsetXs(6, [-12, 30.5])
    // Of these 150 points the next line assigns 120 to a source, which leaves the 30 that the
    // restart test expects as other damage.
    BattleAnalysisManager.Instance.addDamage(1, 150, HitType.DAMAGE_FIRE)
    BattleAnalysisManager.Instance.addDamageDetail(1, 120, DamageDetailType.SKILL, 7)
    CharaDataManager.Instance.tryChangeMoney(1, 77)
    // Taken last, so that it contains the changes above.
    text = capture().getJsonStr()
  })

  it('has 48 keys and nothing that would split the list of records', () => {
    const stored = JSON.parse(text) as Record<string, unknown>
    expect(Object.keys(stored)).toHaveLength(48)
    // Player 0 has no details. Player 1 has one entry: the source type in its own array, then id 7
    // with 120 damage.
    expect(stored.DamageDetailMap).toEqual([[], [[[1], [[7, 120]]]]])
    expect(text).not.toContain('_')
    // Equality of the texts, not just of the values, also pins the order of the keys.
    expect(read(text).getJsonStr()).toBe(text)
  })

  it('brings the run back after a restart, with the strength of its last day', async () => {
    const runner = await bootGame()
    keepScreensShut()
    const process = BattleProcessManager.Instance
    DataManager.Instance.getUnfinishedBattleData = () => read(text)
    // Keeps the day from moving on, so that the state compared below is the restored one.
    process.enterNextDay = () => {}
    GameManager.Instance.continueBattle()
    await runner.waitFor(() => GameManager.Instance.isInBattle())

    // The start time is overwritten on both sides, so it cannot make the comparison fail.
    const ignored = { GameRealStartPlayTime: 0 }
    expect({ ...JSON.parse(capture().getJsonStr()), ...ignored }).toEqual({ ...JSON.parse(text), ...ignored })
    expect(process.getCurDayId()).toBe(105)
    expect(BattleAnalysisManager.Instance.getDamageDetailOtherDamage(1)).toBe(30)
  })

  // Each row replaces one key of a valid snapshot. A value of undefined is dropped by
  // `JSON.stringify`, which makes the key missing. Some rows fail by shape, such as one amount of
  // money for two players; others have the right shape and fail by rule, such as level 0, which
  // leaves that player without a usable weapon.
  it.each<[string, object]>([
    ['another version', { AppVersion: '0.1.0' }],
    ['no instance', { InstanceId: 0 }],
    ['a missing key', { OwnedSkillIds: undefined }],
    ['too few players in a list', { CurMoney: [5] }],
    ['a text for a number', { CurDayCount: '5' }],
    ['a broken pair', { ChoosedIdMap: [[1]] }],
    ['an unknown instance', { InstanceId: 7 }],
    ['an unknown difficulty', { InstanceDifficulty: 99 }],
    ['an unknown character', { CurPlayingRoleIds: [101, 5] }],
    ['an unknown weapon', { OwnedSkillIds: [[[101, 1]], [[77, 1]]] }],
    ['a weapon at level 0', { OwnedSkillIds: [[[101, 1]], [[101, 0]]] }],
    ['half an ability', { OwnedInventoryIds: [[], [[905, 0.5]]] }],
    ['debts', { CurMoney: [0, -1] }],
    ['a level below 0', { CharaLevel: -1 }],
    ['a stop far off the map', { BattleChooseLayerRandOffsetXsMap: [[1, [1e15]]] }],
  ])('cannot be entered with %s', (_, damage) => {
    // Proves that the undamaged text passes, so the refusal on the next line is due to the damage
    // alone.
    expect(read(text).verifyData()).toBe(true)
    expect(read(JSON.stringify({ ...JSON.parse(text), ...damage })).verifyData()).toBe(false)
  })

  // The first text fails in `JSON.parse`; 'null' parses, and fails only when a key is read from
  // it.
  it.each(['{"AppVersion', 'null'])('survives the text %s, also as a record, which keeps it', (damaged) => {
    expect(read(damaged).verifyData()).toBe(false)
    expect(readRecord(damaged).getBattleData()).toBeNull()
    expect(readRecord(damaged).getJsonStr()).toBe(damaged)
  })

  it('goes into a run record and comes out again', () => {
    const record = new BattleRecordData()
    record.initWithData(read(text), true)
    const again = readRecord(record.getJsonStr())
    // One empty list per player: two players, and nothing chosen.
    expect(JSON.parse(record.getJsonStr()).CustomBlessMap).toEqual([[], []])
    expect(again.getBattleData()?.getJsonStr()).toBe(text)
    expect(again.isWin()).toBe(true)
    // Only the pattern is checked, since the value depends on the clock and the time zone.
    expect(again.getRecordLocalTimeStr()).toMatch(/^\d{4}\/\d\d\/\d\d \d\d:\d\d:\d\d$/)
  })
})
