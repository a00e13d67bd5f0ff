import { Logger } from '@/core/logger'
import { Utils } from '@/core/utils'
import { Const, DataStoreKey, SaveFileType } from '@/data/vocab'
import { engine } from '@/engine'
import { SDKManager } from '@/managers'
import { decodeSave, type Entries, SaveEncoder } from './save-format'

const SUFFIXES: Record<SaveFileType, string> = {
  [SaveFileType.MAIN]: '.kel',
  [SaveFileType.BACK_UP_10_MIN]: '_10.kel',
  [SaveFileType.BACK_UP_30_MIN]: '_30.kel',
}
const READING_ORDER = [SaveFileType.MAIN, SaveFileType.BACK_UP_10_MIN, SaveFileType.BACK_UP_30_MIN]
const OLDEST_VERSION = '0.5.0'

/** Only in backups: when they were written, in milliseconds since 1970. */
const WRITTEN_AT = 'SAVE_WRITTEN_AT'

export type LoadOutcome =
  | 'intact'
  /** The main file was lost and a backup stood in. */
  | 'restored'
  /** There were files, and none could be read. */
  | 'lost'
  /** The file has no version, or one too old. */
  | 'discarded'
  /** A later version of the game wrote the file. */
  | 'newer'

export function saveFileName(uid: string, type: SaveFileType): string {
  return type in SUFFIXES ? uid + SUFFIXES[type] : ''
}

/** The empty text for a file that does not exist, null when the storage does not answer. */
function readFile(name: string): string | null {
  let content: string | null = null
  SDKManager.Instance.readFile(name, (ok, text) => {
    if (ok) content = text ?? ''
  })
  return content
}

const versionOf = (entries: Entries) => Utils.getVersionCode(entries.get(DataStoreKey.SAVE_VERSION) ?? '')

function isReadableVersion(entries: Entries): boolean {
  if (!entries.get(DataStoreKey.SAVE_VERSION)) {
    Logger.log('舍弃存档: 无版本号')
    return false
  }
  const isReadable = versionOf(entries) >= Utils.getVersionCode(OLDEST_VERSION)
  Logger.log('存档版本号:', versionOf(entries))
  if (!isReadable) Logger.log('舍弃存档: 版本号过低')
  return isReadable
}

function tryDecode(text: string): Entries | null {
  try {
    return decodeSave(text)
  } catch {
    return null
  }
}

interface Save {
  entries: Entries
  /** Why the game cannot go on from it, if so. */
  fault: 'damaged' | 'outdated' | 'newer' | null
}

/** The one way in for the text of a save file, wherever it comes from. */
function openSave(text: string): Save {
  const entries = tryDecode(text)
  if (!entries) return { entries: new Map(), fault: 'damaged' }
  if (!isReadableVersion(entries)) return { entries, fault: 'outdated' }
  return { entries, fault: versionOf(entries) > Utils.getVersionCode(Const.APP_VERSION) ? 'newer' : null }
}

/**
 * Lets something else write a save file. One that the game cannot go on from is refused: it returns false. Then, and when
 * the writing fails, all is as it was. What a sound one replaces is kept beside it.
 */
export async function replaceSaveFile(name: string, write: () => Promise<unknown>): Promise<boolean> {
  const keptName = `${name}.replaced`
  const [former, formerKept] = [readFile(name), readFile(keptName)]
  if (former && !SDKManager.Instance.writeFile(former, keptName))
    throw new Error('There is no room to keep the save that would be replaced')
  let isSound = false
  try {
    await write()
    isSound = openSave(readFile(name) ?? '').fault === null
    return isSound
  } finally {
    if (!isSound) {
      SDKManager.Instance.writeFile(former ?? '', name)
      SDKManager.Instance.writeFile(formerKept ?? '', keptName)
    }
  }
}

/** The three files of one user. Nothing here overwrites a text that is the only copy of something. */
export class SaveFiles {
  private readonly encoder = new SaveEncoder()
  /** Unreadable or discarded texts by file name, until a copy of them is safe. */
  private readonly damaged = new Map<string, string>()
  /** The main file as this program last read or wrote it. */
  private knownMain: string | null = null

  constructor(private readonly uid: string) {}

  /** A readable file without a version, or with one too old, is a fresh start and ends the search. */
  load(): { entries: Entries; outcome: LoadOutcome } {
    let isAnyDamaged = false
    for (const type of READING_ORDER) {
      const found = this.read(type)
      if (found === 'damaged') isAnyDamaged = true
      if (typeof found === 'string') continue
      const { entries, fault } = found
      if (fault === 'outdated') return this.discardAll()
      if (fault === 'newer') return { entries, outcome: 'newer' }
      return { entries, outcome: type === SaveFileType.MAIN ? 'intact' : 'restored' }
    }
    return { entries: new Map(), outcome: isAnyDamaged ? 'lost' : 'intact' }
  }

  /** The fresh profile will overwrite all three files in time, good backups too. */
  private discardAll(): { entries: Entries; outcome: LoadOutcome } {
    for (const type of READING_ORDER) {
      const name = saveFileName(this.uid, type)
      const text = readFile(name)
      if (text) this.damaged.set(name, text)
    }
    return { entries: new Map(), outcome: 'discarded' }
  }

  /** Infinite for a backup that is missing or cannot be read. */
  secondsSinceWrite(backup: SaveFileType): number {
    const writtenAt = Number(tryDecode(readFile(saveFileName(this.uid, backup)) ?? '')?.get(WRITTEN_AT))
    return Number.isNaN(writtenAt) ? Infinity : Math.abs(engine.platform.clock.now() - writtenAt) / 1000
  }

  private read(type: SaveFileType): Save | 'missing' | 'damaged' {
    const name = saveFileName(this.uid, type)
    const text = readFile(name)
    if (type === SaveFileType.MAIN) this.knownMain = text
    if (text !== null) engine.platform.log('log', `${type}存档读取成功`)
    if (text === '') return 'missing'

    const save = openSave(text ?? '')
    if (save.fault !== 'damaged') return save
    if (text) {
      engine.platform.log('error', `${type}存档数据初始化Json字符串异常`)
      this.damaged.set(name, text)
    }
    engine.platform.log('error', `${type}存档读取失败，启动备用存档`)
    return 'damaged'
  }

  /** True when another window has saved a profile that this one has never seen. */
  isOvertaken(): boolean {
    const stored = readFile(saveFileName(this.uid, SaveFileType.MAIN))
    return !!stored && stored !== this.knownMain && tryDecode(stored) !== null
  }

  write(type: SaveFileType, entries: Entries): boolean {
    const name = saveFileName(this.uid, type)
    const now = String(engine.platform.clock.now())
    const text = this.encoder.encode(type === SaveFileType.MAIN ? entries : new Map(entries).set(WRITTEN_AT, now))
    if (!this.keepDamagedText(name) || !SDKManager.Instance.writeFile(text, name)) return false
    if (type === SaveFileType.MAIN) this.knownMain = text
    return true
  }

  /** Keeps a profile that may not go into the three files, for whoever wants to rescue it. */
  writeAside(entries: Entries): void {
    SDKManager.Instance.writeFile(this.encoder.encode(entries), `${saveFileName(this.uid, SaveFileType.MAIN)}.unsaved`)
  }

  private keepDamagedText(name: string): boolean {
    const text = this.damaged.get(name)
    if (text && !SDKManager.Instance.writeFile(text, `${name}.damaged`)) return false
    this.damaged.delete(name)
    return true
  }
}
