import { beforeEach, describe, expect, it, vi } from 'vitest'
import {
  AchievementName,
  Const,
  CustomBlessType,
  CustomDifficultyType,
  InstanceDifficulty as Difficulty,
  EventKey,
  FuncButtonType,
  InstanceType,
  LanguageType,
  TouchButtonType,
  UnlockResultType,
} from '@/data/vocab'
import { engine, KeyCode, Vec2 } from '@/engine'
import { EventManager, NetworkManager, SDKManager } from '@/managers'
import { MemoryStorage } from '@/platform/headless/memory-storage'
import { pretendBattle, pretendSnapshots, startData, UID } from '@/testing/data-fixtures'
import { allowErrors } from '@/testing/logged-errors'
import { range } from '../range'
import type { DataManager } from './data-manager'
import { decodeSave } from './save-format'
import { LEVELS, type LevelName } from './settings'

/**
 * Assigned anew before each test. Tests that need the storage, the platform or the told messages
 * start their own profile and shadow or ignore this one.
 */
let profile: DataManager
beforeEach(() => {
  profile = startData().profile
  pretendSnapshots()
})

function goOnline(asHost: boolean): void {
  NetworkManager.standIn({ isOnline: () => true })
  if (asHost) profile.onlineCreateRoom(7)
}

describe('settings', () => {
  it('tells the listener of a change and of the return to the default', () => {
    const heard: boolean[] = []
    // The listener reads the setting while the event is being handled, so the test also fails if
    // the event is sent before the new value is stored.
    EventManager.Instance.on(EventKey.DAILY_TIP_CHANGE, () => heard.push(profile.isDailyTipOn()))
    profile.setDailyTip(false)
    profile.defaultDailyTip()
    expect(heard).toEqual([false, true])
  })

  it('returns every level to its default, also those of the device', () => {
    const names = Object.keys(LEVELS) as LevelName[]
    // The accessor names are built from the keys of LEVELS, so a level added there is tested
    // without a change here, provided its get, set and default methods follow the same naming.
    const levels = () => names.map((name) => profile[`get${name}`]())
    const defaults = levels()
    for (const name of names) profile[`set${name}`](2)
    expect(levels()).toEqual(names.map(() => 2))
    for (const name of names) profile[`default${name}`]()
    expect(levels()).toEqual(defaults)
  })

  it('shakes the picture only for players who have not asked their system for less motion, or who chose it', () => {
    // With nothing stored, the system's wish decides and the shake is off. Once the player has
    // chosen, the stored choice wins although the system still asks for less motion.
    vi.spyOn(engine.platform.display, 'wantsLessMotion').mockReturnValue(true)
    expect(profile.isCameraShakeOn()).toBe(false)
    profile.setCameraShake(true)
    expect(profile.isCameraShakeOn()).toBe(true)
  })

  it('takes a stored 0 for 0, not for the default', () => {
    // Zero is falsy, so a fallback applied to the number rather than to a missing text would lose
    // it. The untouched sound volume shows what a default looks like beside it.
    profile.setMusicVolume(0)
    profile.setBulletOpacity(0)
    expect([profile.getMusicVolume(), profile.getBulletOpacity(), profile.getSoundVolume()]).toEqual([0, 0, 0.5])
  })

  it('follows the difficulty with the camera until a mode is chosen', () => {
    // Unlocked first, because selecting a locked difficulty would not take effect and the camera
    // mode would have nothing to follow.
    profile.unlockInstanceDifficulty(Difficulty.HELL)
    expect(profile.getCameraSpeedMode()).toBe(0)
    profile.setSelectInstanceDifficulty(Difficulty.HELL)
    expect(profile.getCameraSpeedMode()).toBe(1)
  })

  it('keeps bindings by player and device, and restores them all', () => {
    const bindings = () => [
      profile.getFuncButtonBindValue(1, FuncButtonType.SPRINT, false),
      profile.getFuncButtonBindValue(1, FuncButtonType.MOVE, true),
      profile.getFuncButtonBindValue(1, FuncButtonType.MOVE, false),
    ]
    // The third argument picks the device, so only the middle reading may change, from 1 to 2. The
    // same button on the other device stays 0, and the restore brings back 1.
    profile.bindFuncButton(1, FuncButtonType.MOVE, true, 2)
    expect(bindings()).toEqual([KeyCode.PERIOD, 2, 0])
    profile.defaultFuncButton()
    expect(bindings()).toEqual([KeyCode.PERIOD, 1, 0])
  })

  it('stores touch places as whole numbers', () => {
    // The fractions are cut off, not rounded: 1600.9 becomes 1600, where rounding would give 1601.
    profile.setTouchWorldPos(TouchButtonType.JOYSTICK, new Vec2(1600.9, 0.2))
    expect(profile.getTouchWorldPos(TouchButtonType.JOYSTICK)).toEqual(new Vec2(1600, 0))
    profile.defaultTouchWorldPos()
    expect(profile.getTouchWorldPos(TouchButtonType.JOYSTICK)).toEqual(new Vec2(360, 300))
  })

  it.each([
    ['zh_TW', LanguageType.CHINESETRADITIONAL],
    ['pt_BR', LanguageType.ENGLISH],
  ])('reads the platform language %s', (code, language) => {
    // Codes must match exactly. The list has pt_PT but not pt_BR, which therefore reads English.
    // The second value stays true because the platform's language is kept in memory only and is
    // not stored as the player's choice.
    profile.initLanguage(code)
    expect([profile.getLanguageType(), profile.isNoLanguageType()]).toEqual([language, true])
  })
})

describe('selections', () => {
  it('has a weapon and a partner for every character', () => {
    expect([
      profile.getBindedWeaponSkillId(0, 108),
      profile.getBindedSubRoleId(0, 101),
      profile.getBindedSubRoleId(0, 108),
    ]).toEqual([101, 109, 101])
  })

  // Neither the hidden type nor the blessing is unlocked in a new profile, so the type reads MAIN
  // and the blessing total stays 0. The event still comes once.
  it('falls back from what is locked, and still announces the change', () => {
    const heard = vi.fn()
    EventManager.Instance.on(EventKey.INSTANCE_TYPE_CHANGE, heard)
    profile.setSelectInstanceType(InstanceType.HIDDEN)
    profile.setCustomBlessCount(0, CustomBlessType.MONEY_SOUL, 2)
    expect([profile.getSelectInstanceType(), profile.getTotalCustomBlessValue(0), heard.mock.calls.length]).toEqual([
      InstanceType.MAIN,
      0,
      1,
    ])
  })

  it("takes the host's choices unchecked as a guest, and clips them", () => {
    goOnline(false)
    // Nothing has unlocked HELL here, yet a guest must accept it, as the host's progress decides.
    // The count of 9 is still cut to its limit.
    profile.setSelectInstanceDifficulty(Difficulty.HELL)
    profile.setCustomDifficultyCount(CustomDifficultyType.ENEMY_SPEED, 9)
    expect([profile.getSelectInstanceDifficulty(), profile.getTotalCustomDifficultyValue()]).toEqual([
      Difficulty.HELL,
      10,
    ])
  })
})

describe('progress', () => {
  it('opens the next difficulty and chapter after a first win, and keeps what is new for the pop-up', () => {
    // Read before the win, to compare with the list after it. The first check of a new profile
    // must find no news, or the pop-up would greet a new player.
    const skills = profile.getUnlockedSkillIds()
    profile.checkAnyCanUnlocked()
    expect(profile.getUnlockWaitingMap().size).toBe(0)

    // Has to come before the win, which reads the current run.
    pretendBattle()
    profile.winGame([101], InstanceType.MAIN, Difficulty.NORMAL)
    profile.checkAnyCanUnlocked()
    const news = profile.getUnlockWaitingMap()
    expect([profile.getUnlockedInstanceDifficultys(), profile.getUnlockedInstanceTypes()]).toEqual([
      [1, 2, 3],
      [1, 9999, 9998, 2],
    ])
    // New skills are expected after the old ones. If the win brought no skill news, the made-up
    // entry makes the comparison fail instead of letting it pass with nothing unlocked.
    expect(profile.getUnlockedSkillIds()).toEqual([...skills, ...(news.get(UnlockResultType.SKILL) ?? ['some'])])
    expect(profile.isUnlockedCustomDifficultyFunc()).toBe(false)
  })

  it('stores no list of what is open from the start, so a win opens its items also when the page closes on it', () => {
    const { storage } = startData()
    // Each visit loads from the same storage, as a reopened page would.
    const visit = () => {
      const { profile } = startData(storage)
      profile.checkAnyCanUnlocked()
      return { profile, skills: profile.getUnlockedSkillIds(), news: profile.getUnlockWaitingMap() }
    }
    const first = visit()
    pretendBattle()
    first.profile.winGame([101], InstanceType.MAIN, Difficulty.NORMAL)
    // Saved before the unlock check, as if the page closed right after the win. The check two
    // lines on is not saved, so the second visit has to find the new skills from the stored
    // results alone.
    first.profile.saveNow()
    expect(decodeSave(storage.get(`${UID}.kel`) ?? '').has('UNLOCKED_SKILL')).toBe(false)
    first.profile.checkAnyCanUnlocked()
    const second = visit()
    expect(first.profile.getUnlockedSkillIds().length).toBeGreaterThan(first.skills.length)
    // Compared as sets, since the order of the skills may differ between the two ways of reaching
    // them.
    expect([new Set(second.skills), second.news.has(UnlockResultType.SKILL)]).toEqual([
      new Set(first.profile.getUnlockedSkillIds()),
      false,
    ])
  })

  it('keeps the best of all wins, with 6 for abilities held in an eroded hell', () => {
    // Only ability 8801 is held, so it alone gets the 6 while 990110 stays at 0.
    pretendBattle({ stats: { getInventoryNum: (_, id) => (id === 8801 ? 1 : 0) } })
    profile.setCustomDifficultyCount(CustomDifficultyType.ENEMY_HP, 12, false, true)
    profile.winGame([101], InstanceType.MAIN, Difficulty.HELL)
    // An easier win after HELL must not lower what is recorded.
    profile.winGame([101], InstanceType.MAIN, Difficulty.EASY)
    profile.winGame([102], InstanceType.EPISODE_2, Difficulty.HARD)
    expect([8801, 990110].map((id) => profile.getRoleAbilityPassedMaxInstanceDifficulty(id))).toEqual([6, 0])
    // Type 0 reads the best over the types. The HARD win gives type 2 its 3, and type 3, never
    // won, reads 0.
    expect([0, 1, 2, 3].map((type) => profile.getWeaponPassedMaxInstanceDifficulty(101, type))).toEqual([5, 5, 3, 0])
    expect([profile.getTotalPassedMaxCustomDifficultyValue(), profile.getCurPassedMaxInstanceType()]).toEqual([12, 2])
  })

  it("records only the guest's own results online, but counts the run", () => {
    pretendBattle()
    goOnline(false)
    profile.winGame([101, 102], InstanceType.MAIN, Difficulty.HARD)
    // The guest is player 1, so only character 102 gets the result and the host's 101 stays at 0.
    expect([101, 102].map((role) => profile.getRolePassedMaxInstanceDifficulty(role))).toEqual([0, 3])
    expect([profile.getWinMultiGameNum(), profile.getFinishGameNum()]).toEqual([1, 1])
  })

  it('leaves no trace of a lost run that is retried', () => {
    profile.loseGame([101], InstanceType.MAIN, Difficulty.NORMAL)
    expect(profile.getBattleRecordDatas()).toHaveLength(1)
    profile.retryGame([101], InstanceType.MAIN, Difficulty.NORMAL)
    expect([profile.getFinishGameNum(), profile.getBattleRecordDatas()]).toEqual([0, []])
  })

  it('reports an achievement once and spends no coin that is not there', () => {
    const report = vi.spyOn(SDKManager.Instance, 'finishAchievement')
    profile.setAchievementDone(AchievementName.FIRST_DEAD)
    // The second call finds the stored mark and returns before it reports.
    profile.setAchievementDone(AchievementName.FIRST_DEAD)
    expect([report.mock.calls.length, profile.useReviveCoin(1), profile.getReviveCoin()]).toEqual([1, false, 0])
  })
})

describe('snapshots and records', () => {
  it('keeps the backup for a retry', () => {
    profile.saveUnfinishedBattleData()
    expect(profile.hasUnfinishedBattleData()).toBe(true)
    profile.deleteUnfinishedBattleData()
    expect([profile.hasUnfinishedBattleData(), !!profile.getBackupBattleData()]).toEqual([false, true])
  })

  it('keeps the last good day when a value of the run is not a number, and says so', () => {
    allowErrors(/not saved because of CurMoney/)
    const { profile, told, platform } = startData()
    pretendSnapshots(() => ({ CurMoney: [7] }))
    profile.saveUnfinishedBattleData()
    pretendSnapshots(() => ({ CurMoney: [Number.NaN] }))
    profile.saveUnfinishedBattleData()
    // Messages are queued when they arise and shown by the update, so without this call nothing
    // would have been told.
    profile.update(0)
    expect(
      [profile.getUnfinishedBattleData(), profile.getBackupBattleData()].map((run) => run?.getCurMoney(0)),
    ).toEqual([7, 7])
    expect([told, platform.errors.length]).toEqual([[expect.stringContaining('could not be saved')], 1])
  })

  it.each([
    ['a damaged run', { CurMoney: {} }, {}, true],
    ['a run of another version', { AppVersion: '0.8.9' }, { AppVersion: '0.8.9' }, false],
  ])('takes the backup for %s, or else says once that it is lost', (_, runFlaw, backupFlaw, isOffered) => {
    // Saved only to get a well-formed run, whose text is then copied with single fields spoiled.
    profile.saveUnfinishedBattleData()
    const good: object = JSON.parse(profile.getBackupBattleData()?.getJsonStr() ?? '')
    const storage = new MemoryStorage()
    const runs = { UNFINISHED_BATTLE_DATA: { ...good, ...runFlaw }, BACKUP_BATTLE_DATA: { ...good, ...backupFlaw } }
    storage.set(`${UID}.kel`, JSON.stringify({ SAVE_VERSION: Const.APP_VERSION, ...runs }))
    const next = startData(storage)
    // Asked twice to show that the answer stays the same while the loss is told only once.
    for (let asked = 0; asked < 2; asked++) {
      expect(next.profile.hasUnfinishedBattleData()).toBe(isOffered)
      next.profile.update(0)
    }
    expect(next.told).toEqual(isOffered ? [] : [expect.stringContaining('cannot be continued')])
  })

  it('drops the oldest of 51 records', () => {
    // Only run 2 is won. When run 1 is dropped, the first of the 50 left is a win, which proves
    // that the oldest went.
    for (const run of range(1, 51)) profile.addBattleRecordWithCurBattleData(run === 2)
    const records = profile.getBattleRecordDatas()
    expect([records.length, records[0].isWin()]).toEqual([50, true])
  })

  it('goes on past an unreadable record', () => {
    const storage = new MemoryStorage()
    // The record text breaks off in the middle of a key, so it cannot be parsed. It is skipped and
    // the new record is the only one read.
    storage.set(`${UID}.kel`, JSON.stringify({ SAVE_VERSION: Const.APP_VERSION, BATTLE_RECORD: '{"Batt' }))
    const damaged = startData(storage).profile
    damaged.addBattleRecordWithCurBattleData(true)
    expect(damaged.getBattleRecordDatas().map((record) => record.isWin())).toEqual([true])
  })
})
