import type { KeyValueStorage } from '@/engine'

/** Hand the same one to a second runner to play a reload. */
export class MemoryStorage implements KeyValueStorage {
  readonly entries = new Map<string, string>()
  /** Asked before each write; false plays a full storage. */
  accepts: (key: string, value: string) => boolean = () => true

  get(key: string): string | null {
    return this.entries.get(key) ?? null
  }

  set(key: string, value: string): boolean {
    if (!this.accepts(key, value)) return false
    this.entries.set(key, value)
    return true
  }

  remove(key: string): void {
    this.entries.delete(key)
  }

  clear(): void {
    this.entries.clear()
  }
}
