/*
 * Keeps copies of a saved file as JSON, each slot under a key of its own. Uploading wraps the
 * file's text with its version and time, and downloading writes that text back under the file's
 * name. Whatever fails on the way, a missing file or a refused write, rejects the promise.
 */
import type { Cloud, CloudSaveEntry, KeyValueStorage } from '@/engine'

/**
 * The list shows these slots alone, though upload and download take any number.
 */
const SLOTS = [0, 1, 2]

interface Copy {
  version: string
  time: number
  content: string
}

const keyOf = (slot: number) => `cloud_copy_${slot}`

/** For a host without a cloud service: the copies lie in the same storage as the file. */
export class StoredCloud implements Cloud {
  readonly isLocal = true

  constructor(private readonly storage: KeyValueStorage) {}

  async getCloudSaveList(): Promise<CloudSaveEntry[]> {
    return SLOTS.flatMap((slot) => {
      const copy = this.read(slot)
      return copy ? [entryOf(slot, copy)] : []
    })
  }

  async uploadCloudSave(fileName: string, slot: number, version: string, time: number): Promise<void> {
    const content = this.storage.get(fileName)
    if (!content) throw new Error(`There is no file "${fileName}"`)
    this.write(keyOf(slot), JSON.stringify({ version, time, content } satisfies Copy))
  }

  async downloadCloudSave(fileName: string, slot: number): Promise<void> {
    const copy = this.read(slot)
    if (!copy) throw new Error(`Slot ${slot} holds no copy`)
    this.write(fileName, copy.content)
  }

  /** A copy that cannot be read counts as an empty slot. */
  private read(slot: number): Copy | null {
    try {
      const copy = JSON.parse(this.storage.get(keyOf(slot)) ?? '') as Copy
      // Stored text such as `null` parses but throws here, and so ends as an empty slot too.
      return typeof copy.content === 'string' && Number.isFinite(copy.time) ? copy : null
    } catch {
      return null
    }
  }

  private write(key: string, text: string): void {
    if (!this.storage.set(key, text)) throw new Error('The storage is full or blocked')
  }
}

/**
 * The size counts the characters of the text, not its bytes.
 */
function entryOf(slot: number, { version, time, content }: Copy): CloudSaveEntry {
  const name = keyOf(slot)
  return {
    uuid: name,
    file_id: name,
    name,
    save_size: content.length,
    cover_size: 0,
    summary: String(slot),
    extra: version,
    playtime: time,
    created_time: time,
    modified_time: time,
  }
}
