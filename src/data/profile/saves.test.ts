/*
 * Runs whole profiles against an in-memory storage and checks what ends up in its files. Most
 * cases follow one path: storageOf lays out the files, startData opens a profile on them, pass or
 * saveNow makes it write, and stored decodes the result. The storage's accepts hook decides
 * whether a write goes through and so plays a full disk. REVIVE_COIN serves as the marker that
 * tells which version of a profile a file holds.
 */
import { beforeEach, describe, expect, it, onTestFinished, vi } from 'vitest'
import { Utils } from '@/core/utils'
import { AchievementName, Const, EventKey, LanguageType } from '@/data/vocab'
import { EventManager, LanguageManager, SDKManager } from '@/managers'
import { MemoryStorage } from '@/platform/headless/memory-storage'
import { pretendBattle, pretendSnapshots, startData, UID } from '@/testing/data-fixtures'
import { allowErrors } from '@/testing/logged-errors'
import { BattleConfig } from '../config/battle-config'
import { range } from '../range'
import { DataManager } from './data-manager'
import { decodeSave, SaveEncoder } from './save-format'

/**
 * In the order in which the loader tries them. storageOf assigns its texts by this position.
 */
const FILES = [`${UID}.kel`, `${UID}_10.kel`, `${UID}_30.kel`]
const [MAIN, BACKUP] = FILES

const stored = (storage: MemoryStorage, name = MAIN) => Object.fromEntries(decodeSave(storage.get(name) ?? ''))
/**
 * Plain JSON without a seal, which decodeSave takes as it is because it starts with a brace. The
 * default version keeps the file from counting as outdated or newer.
 */
const withCoins = (coins: number, version: string = Const.APP_VERSION) =>
  JSON.stringify({ SAVE_VERSION: version, REVIVE_COIN: String(coins) })

/**
 * Null leaves a file missing, while an empty text creates an empty file.
 */
function storageOf(...texts: (string | null)[]): MemoryStorage {
  const storage = new MemoryStorage()
  for (const [index, text] of texts.entries()) if (text !== null) storage.set(FILES[index], text)
  return storage
}

/**
 * Four updates make a second. Quarters add up without rounding errors, so time limits are met
 * exactly.
 */
function pass(profile: DataManager, seconds: number): void {
  for (let step = 0; step < seconds * 4; step++) profile.update(0.25)
}

describe('the file', () => {
  it('is plain compressed JSON to any reader, however it is pieced together', () => {
    // Quotes, backslashes and characters outside ASCII need escaping or several bytes. Each text
    // is 3000 characters before escaping, so the list takes the encoder's path for large values
    // and is split at its joints.
    const list = range(1, 3).map((n) => JSON.stringify({ text: `"\\é😀${n}`.repeat(500) }))
    const entries = new Map([...range(1, 300).map((n) => [`KEY_${n}`, `${n}`] as const), ['LIST', list.join('_')]])
    const encoder = new SaveEncoder()
    encoder.encode(entries)
    // Only some pieces change: the 300 small entries are packed in groups of 128, and KEY_7
    // touches just the first group. The second file therefore mixes kept pieces with new ones, and
    // the list's last part moves to another place.
    entries.set('LIST', list.slice(1).join('_')).set('KEY_7', 'changed')
    const file = encoder.encode(entries)
    // The parsed object also holds the seal, hence the loose match. decodeSave removes it, so
    // there the comparison is exact.
    expect(JSON.parse(Utils.decompressFromString(file))).toMatchObject(Object.fromEntries(entries))
    expect(decodeSave(file)).toEqual(entries)
  })

  it('stays under 500 kB with everything unlocked and a full history', () => {
    const { profile, storage } = startData()
    const abilities = [...BattleConfig.InventoryConfig, ...BattleConfig.InventoryConfig2].map((row) => row.InventoryId)
    // About one row in ten gets a 2 at random, so that the rows are not one regular pattern that
    // would compress too well.
    const shelf = (ids: number[]) => ids.map((id) => [id, Utils.randomWithRange(0, 1) < 0.1 ? 2 : 0])
    const talents = BattleConfig.ModuleConfig.map((row) => row.ModuleId)
    pretendSnapshots(() => ({ OwnedInventoryIds: [shelf(abilities.slice(0, 700))], OwnedModuleIds: [shelf(talents)] }))
    pretendBattle()
    for (const id of abilities) profile.unlockInventory(id)
    for (const id of talents) profile.unlockModule(id)
    // Five more wins than the history keeps: after reloading, 50 records are expected.
    for (const run of range(1, 55)) profile.winGame([101 + (run % 27)], 1, 5)
    profile.saveUnfinishedBattleData()
    profile.saveNow()
    expect(storage.get(MAIN)?.length).toBeLessThan(500_000)
    expect(startData(storage).profile.getBattleRecordDatas()).toHaveLength(50)
  })
})

describe('writing', () => {
  it('writes the main file at most every three seconds, and the backups on their own clocks', () => {
    const { profile, storage } = startData()
    const writes: string[] = []
    let time = 0
    // push returns the new length, which is above 0, so the hook notes each write and accepts it.
    storage.accepts = (key) => writes.push(`${key} ${time}`) > 0
    for (; time <= 1800; time += 0.5) {
      if ([0, 1, 2.5].includes(time)) profile.addReviveCoin(1)
      profile.update(0.5)
    }
    // The first coin is written at once. Those added at 1 and 2.5 wait for the same write at 3,
    // which is why the main file appears only twice although three coins were added.
    expect(writes).toEqual([`${MAIN} 0`, `${MAIN} 3`, `${BACKUP} 600`, `${BACKUP} 1200.5`, `${FILES[2]} 1800`])
    expect(stored(storage).REVIVE_COIN).toBe('3')
  })

  // Counting starts at 1, so 0 refuses nothing. The volume is stored under a key of its own,
  // outside the three files, and its writes count as well.
  function playSession(refusedWrite: number) {
    const { profile, storage, told } = startData(storageOf(withCoins(1)))
    let writes = 0
    storage.accepts = () => ++writes !== refusedWrite
    for (const coins of [2, 3]) {
      profile.addReviveCoin(1)
      profile.setTotalVolume(coins / 10)
      pass(profile, 1)
      // A refused write may leave the file one coin behind at this moment, but no further.
      expect(Number(stored(storage).REVIVE_COIN)).toBeGreaterThanOrEqual(coins - 1)
      // Two rounds of 906 seconds come to 1812, just enough for the 30-minute backup to fall due.
      pass(profile, 905)
    }
    return {
      writes,
      told,
      saved: [...FILES.map((name) => stored(storage, name).REVIVE_COIN), storage.get('SETTING_TOTAL_VOLUME')],
    }
  }

  it('warns and tries again, whichever write of a session is refused', () => {
    const sound = playSession(0)
    expect(sound).toEqual({ writes: 8, told: [], saved: ['3', '3', '3', '0.3'] })
    // The undisturbed session tells how many writes there are to refuse. Each is refused once, and
    // the files must still end up the same, with a single warning.
    for (const refused of range(1, sound.writes)) {
      expect(playSession(refused)).toMatchObject({
        saved: sound.saved,
        told: [expect.stringContaining('cannot be saved')],
      })
    }
  })

  it('renews the backup at a hiding of the page only when it is missing or ten minutes old', () => {
    const { profile, storage, platform } = startData()
    const backupAfter = (minutes: number) => {
      platform.clock.advance(minutes * 60_000)
      profile.addReviveCoin(1)
      profile.saveNow()
      return stored(storage, BACKUP).REVIVE_COIN
    }
    // The waits add up to 0, 9 and 11 minutes. The missing backup is written with 1 coin, is still
    // too young at 9 minutes, and takes all 3 coins at 11.
    expect([0, 9, 2].map(backupAfter)).toEqual(['1', '1', '3'])
  })

  it('warns once while the storage stays full', () => {
    const { profile, storage, told } = startData()
    storage.accepts = () => false
    // Long enough for the ten-minute backup to be refused too, which must not bring a second
    // warning.
    pass(profile, 700)
    expect(told).toHaveLength(1)
  })

  it('goes on saying so until a write succeeds, also after a change of the language', () => {
    const { profile, storage } = startData()
    const strip = vi.spyOn(SDKManager.Instance, 'showLastingNotices')
    storage.accepts = () => false
    pass(profile, 60)
    expect(strip).toHaveBeenLastCalledWith([expect.stringContaining('cannot be saved')])
    // With the lookup replaced, the new words can appear only if the notice is translated again
    // when the language changes.
    const words = vi.spyOn(LanguageManager.Instance, 'getText').mockReturnValue('Der Speicher ist voll.')
    // Registered before the expectations, so the real lookup returns even when one of them fails.
    onTestFinished(() => words.mockRestore())
    EventManager.Instance.emit(EventKey.LANGUAGE_CHANGE)
    expect(strip).toHaveBeenLastCalledWith(['Der Speicher ist voll.'])
    storage.accepts = () => true
    // Longer than the three seconds between writes of the main file, so a new attempt falls within
    // it.
    pass(profile, 4)
    expect(strip).toHaveBeenLastCalledWith([])
  })

  it('gives way to another window that has saved since, but not to one that was merely opened', () => {
    const { profile, storage, told } = startData()
    // Stands for a second window: another DataManager for the same user on the same storage.
    // update(0) gives it one turn to save without letting time pass.
    const openAnother = (change?: (other: DataManager) => void) => {
      const other = new DataManager()
      other.initUserUid(UID)
      change?.(other)
      other.update(0)
    }
    pass(profile, 4)
    openAnother()
    profile.addReviveCoin(1)
    pass(profile, 4)
    expect([stored(storage).REVIVE_COIN, told]).toEqual(['1', []])

    openAnother((other) => other.addReviveCoin(10))
    profile.addReviveCoin(1)
    pass(profile, 700)
    // The other window loaded 1 coin and saved 11. This one holds 2, finds a main file it does not
    // know, and puts its own profile aside instead. Its backup stays unwritten too, even after ten
    // minutes.
    expect([stored(storage).REVIVE_COIN, stored(storage, `${MAIN}.unsaved`).REVIVE_COIN, storage.get(BACKUP)]).toEqual([
      '11',
      '2',
      null,
    ])
    expect(told).toEqual([expect.stringContaining('another window')])
  })

  // Each row gives the starting main file, what goes wrong before leaving, and the words expected
  // on the last page.
  it.each<[string, string | null, (storage: MemoryStorage) => void, RegExp]>([
    ['all is saved', null, () => {}, /^Good night/],
    ['the storage is full', null, (storage) => (storage.accepts = () => false), /storage is full.*Free some space\.$/],
    ['another window has saved', null, (storage) => storage.set(MAIN, withCoins(9)), /another window/],
    ['the save is newer', withCoins(1, '99.0.0'), () => {}, /newer version/],
  ])('leaves a page that tells of it: %s', (_, file, spoil, words) => {
    const { profile, storage, platform } = startData(storageOf(file))
    const quit = vi.spyOn(platform.host, 'quit')
    // Saving first and adding a coin afterwards leaves something unsaved, so the trouble made by
    // spoil meets the save at the exit.
    profile.saveNow()
    profile.addReviveCoin(1)
    spoil(storage)
    SDKManager.Instance.exit()
    expect(quit).toHaveBeenCalledWith(expect.objectContaining({ message: expect.stringMatching(words) }))
  })
})

/** What another program makes of a save when it changes the coins and keeps all other members. */
function rewritten(coins: number): string {
  // The old seal is copied along and no longer fits the new coins. Since the text is compressed as
  // a whole, it does not begin with the seal as a separate piece, and decodeSave does not hold it
  // to the seal.
  const save = new SaveEncoder().encode(new Map(Object.entries(JSON.parse(withCoins(0)))))
  const members: object = JSON.parse(Utils.decompressFromString(save))
  return Utils.compressToString(JSON.stringify({ ...members, REVIVE_COIN: String(coins) }))
}

describe('loading', () => {
  // Reading damaged files logs errors containing this word, and here they are expected.
  beforeEach(() => allowErrors(/存档/))

  // Each row lists the files in reading order, the coins expected after loading, and part of the
  // message, if there is one. An outdated main file ends the search, so the good backup with 2
  // coins is passed over and the profile starts at 0.
  it.each<[string, (string | null)[], number, string?]>([
    ['a new player', [], 0],
    ['plain JSON', [withCoins(1), withCoins(2)], 1],
    ['compressed JSON without a seal', [Utils.compressToString(withCoins(1))], 1],
    ['a save that another program has changed', [rewritten(5), withCoins(2)], 5],
    ['a missing main file', [null, withCoins(2)], 2, 'backup'],
    ['an emptied main file', ['', withCoins(2)], 2, 'backup'],
    ['two damaged files', ['{"SAVE', '!!', withCoins(3)], 3, 'backup'],
    ['a version that is too old', [withCoins(1, '0.4.9'), withCoins(2)], 0, 'new profile'],
    ['no version', ['{"REVIVE_COIN":"1"}', withCoins(2)], 0, 'new profile'],
    ['nothing readable', ['{"SAVE', 'AwA', null], 0, 'Opps!'],
  ])('%s', (_, files, coins, message) => {
    const { profile, told } = startData(storageOf(...files))
    pass(profile, 1)
    expect(profile.getReviveCoin()).toBe(coins)
    expect(told).toEqual(message ? [expect.stringContaining(message)] : [])
  })

  it('survives a main file that is cut or altered at any place, and keeps the damaged text', () => {
    const { profile, storage, told } = startData()
    profile.addReviveCoin(1234)
    profile.unlockRole(108)
    // Also writes the backup, as none exists yet. That is the copy from which each damaged main
    // file is made good below.
    profile.saveNow()
    const good = storage.get(MAIN) ?? ''
    const content = stored(storage)
    // Five flaws for one place: the text cut off there, and the character replaced by each of four
    // signs that are valid in URL-safe base64.
    const flawsAt = (at: number) => [
      good.slice(0, at),
      ...['A', 'n', '7', '_'].map((sign) => good.slice(0, at) + sign + good.slice(at + 1)),
    ]

    for (const flawed of range(1, good.length - 1).flatMap(flawsAt)) {
      storage.set(MAIN, flawed)
      // Emptied in place, because the profiles go on adding to this same array.
      told.length = 0
      const next = new DataManager()
      next.initUserUid(UID)
      next.update(0)
      expect(stored(storage), flawed).toMatchObject(content)
      // A flaw may do no harm, for instance when the sign was already there. Then nothing is told;
      // otherwise the flawed text must have been copied.
      expect(storage.get(`${MAIN}.damaged`) === flawed || told.length === 0).toBe(true)
    }
  })

  it('leaves the file of a newer version alone', () => {
    const newer = withCoins(1, '99.0.0')
    const { profile, storage, told } = startData(storageOf(newer))
    // A change, a long wait and an explicit save are all reasons to write, and none of them may
    // touch the files.
    profile.addReviveCoin(1)
    pass(profile, 700)
    profile.saveNow()
    expect(FILES.map((name) => storage.get(name))).toEqual([newer, null, null])
    expect(told).toEqual([expect.stringContaining('newer version')])
  })

  it('keeps copies of what a fresh start overwrites', () => {
    // The first version cannot be read as a number, so the whole set is discarded. The second file
    // is sound but gets a copy too, because it has no writing time, counts as infinitely old and
    // is overwritten at the next save.
    const files = [withCoins(1, 'x.y.z'), withCoins(2)]
    const { profile, storage } = startData(storageOf(...files))
    profile.saveNow()
    expect([MAIN, BACKUP].map((name) => storage.get(`${name}.damaged`))).toEqual(files)
  })

  it('does not overwrite a damaged file of which no copy could be made', () => {
    const { profile, storage } = startData(storageOf('{"SAVE'))
    // Refuses the copy but would accept the main file, so only the rule that the copy comes first
    // protects the damaged text.
    storage.accepts = (key) => key === MAIN
    pass(profile, 10)
    expect(storage.get(MAIN)).toBe('{"SAVE')
  })

  it('changes slots at the next start, sharing only the language', () => {
    const { profile, storage } = startData()
    profile.setLanguageType(LanguageType.GERMAN)
    for (const name of Object.values(AchievementName).slice(0, 8)) profile.setAchievementDone(name)
    // Takes effect at the next start: the role chosen on the following line still goes to the
    // first slot.
    profile.setCurrentUserDataIndex(2)
    profile.setSelectRoleId(1, 108)
    profile.saveNow()

    const next = startData(storage).profile
    expect([next.getSelectRoleId(1), next.getLanguageType()]).toEqual([101, LanguageType.GERMAN])
    expect([0, 2].map((slot) => next.getUserDataTotalProgress(slot))).toEqual([0.25, 0])
    next.setSelectRoleId(1, 117)
    next.saveNow()
    // Both slots live in one file. The first uses the bare key and slot 2 adds its number at the
    // end.
    expect(stored(storage)).toMatchObject({ SELECT_ROLE_ID_1: '108', SELECT_ROLE_ID_1_2: '117' })
  })
})
