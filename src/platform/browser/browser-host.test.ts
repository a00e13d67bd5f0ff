/*
 * Plays several starts of the page by making a new host over the same fake storage, and compares
 * the device id each is told. The id has to survive a plain restart, a clearing of the storage and
 * a storage that was full at first.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { StoredCloud } from '../stored-cloud'
import { BrowserHost } from './browser-host'
import { BrowserStorage } from './browser-storage'

let kept: Map<string, string>
let isFull: boolean

beforeEach(() => {
  kept = new Map()
  isFull = false
  vi.stubGlobal('location', { search: '' })
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => kept.get(key) ?? null,
    setItem(key: string, value: string) {
      // Throws before the map is touched, so a full storage keeps what it had and can still be
      // read.
      if (isFull) throw new Error('QuotaExceededError')
      kept.set(key, value)
    },
  })
})

afterEach(() => void vi.unstubAllGlobals())

/** What each start of the page is told. */
function deviceId(): Promise<string> {
  const host = new BrowserHost({ keepRunningHidden() {}, quit() {} }, new StoredCloud(new BrowserStorage()))
  return new Promise((resolve) => {
    // The host answers from a timer, so the promise settles only after send has returned.
    host.onAnswer((_name, text) => resolve(text))
    host.send('getDeviceId')
  })
}

it('keeps its id from start to start', async () => {
  const first = await deviceId()
  expect(await deviceId()).toBe(first)
})

it('keeps its id when the player clears the data of the site under the open game', async () => {
  const first = await deviceId()
  const storage = new BrowserStorage()
  storage.set(`${first}.kel`, 'a profile')
  kept.clear()
  // After the clearing, this save under a name that begins with the id is all the test does before
  // the next start.
  storage.set(`${first}.kel`, 'a profile')
  expect(await deviceId()).toBe(first)
})

it('keeps the id of a first start on a full storage, once a profile has been saved under it', async () => {
  isFull = true
  const first = await deviceId()
  isFull = false
  new BrowserStorage().set(`${first}.kel`, 'a profile')
  expect(await deviceId()).toBe(first)
})
