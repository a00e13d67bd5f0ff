import type { KeyValueStorage } from '@/engine'
import { keepDeviceId } from './device-id'

/** Other programs may share the origin's storage, so the keys that this game wrote are noted under this one. */
const OWN_KEYS = 'quorvane.keys'

/** Any access may throw: storage can be full, or forbidden altogether. */
export class BrowserStorage implements KeyValueStorage {
  get(key: string): string | null {
    try {
      return localStorage.getItem(key)
    } catch {
      return null
    }
  }

  set(key: string, value: string): boolean {
    try {
      const own = this.ownKeys()
      if (!own.includes(key)) {
        keepDeviceId()
        localStorage.setItem(OWN_KEYS, [...own, key].join('\n'))
      }
      localStorage.setItem(key, value)
      return true
    } catch {
      return false
    }
  }

  remove(key: string): void {
    if (this.get(key) !== null) localStorage.removeItem(key)
  }

  clear(): void {
    for (const key of [...this.ownKeys(), OWN_KEYS]) this.remove(key)
  }

  private ownKeys(): string[] {
    return this.get(OWN_KEYS)?.split('\n') ?? []
  }
}
