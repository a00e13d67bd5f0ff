/*
 * Tests how languages are fetched, switched and given up, on a headless stage whose game time
 * moves through the runner. Before each test the table functions are wrapped so that just English
 * counts as arrived, whatever other tests have loaded. The tests then choose a language, let time
 * pass and compare what the manager shows with what the profile says.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { EventKey, LanguageType } from '@/data/vocab'
import { DataManager, EventManager, GameManager, LanguageManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { bootEmptyStage } from '@/testing'
import * as tables from '@/texts'
import { inWriting } from '@/texts/text'
import { blipFor } from '@/ui/talk/voice'
import { fetchHanReadings, fetchLanguage } from './language-files'
import { LanguageManager as FreshTexts } from './language-manager'

const { CHINESE, CHINESETRADITIONAL, ENGLISH, GERMAN, JAPANESE, KOREAN } = LanguageType

let runner: Runner
const texts = () => LanguageManager.Instance

function choose(language: LanguageType): void {
  DataManager.Instance.setLanguageType(language)
  texts().resetLanguageConfig()
}

/** Tables arrive in real time, fonts in game time. */
async function fetched(language: LanguageType): Promise<void> {
  // The promise is awaited after the runner has moved, because the fonts in it load in game time
  // and could not arrive before.
  const arrival = fetchLanguage(language)
  await runner.run(1)
  await arrival
  await runner.run(0.1)
}

/** Other tests in this process may have fetched some already. */
function forgetFetchedLanguages(): void {
  // The real functions are taken before the spies replace them, or the mocks would call
  // themselves.
  const { loadTextTable, textTableOf } = tables
  const arrived = new Set([ENGLISH])
  vi.spyOn(tables, 'textTableOf').mockImplementation((language) =>
    arrived.has(language) ? textTableOf(language) : undefined,
  )
  vi.spyOn(tables, 'loadTextTable').mockImplementation(async (language) => {
    await loadTextTable(language)
    arrived.add(language)
  })
}

beforeEach(async () => {
  forgetFetchedLanguages()
  runner = await bootEmptyStage()
})
afterEach(() => void vi.restoreAllMocks())

it('fetches a language when it is chosen, and only the last of two quick choices shows', async () => {
  const heard = vi.fn()
  EventManager.Instance.on(EventKey.LANGUAGE_CHANGE, heard)
  expect(tables.textTableOf(GERMAN)).toBeUndefined()
  choose(CHINESE)
  // Both tables are requested. When the Chinese one arrives the profile already says German, so
  // its answer is dropped and LANGUAGE_CHANGE is emitted once.
  choose(GERMAN)
  expect(texts().getLanguageType()).toBe(ENGLISH)
  await fetched(GERMAN)
  await fetched(CHINESE)
  expect([texts().getText('common_back'), heard.mock.calls.length]).toEqual(['Zurück', 1])
})

it.each([
  ['cannot be fetched', () => Promise.reject(new Error('offline')), 1],
  ['is never answered', () => new Promise<never>(() => {}), 61],
])('stays with the language that shows, and says so, when the new one %s', async (_, load, seconds) => {
  vi.spyOn(tables, 'loadTextTable').mockImplementation(load)
  const toast = vi.spyOn(GameManager.Instance, 'showTipLabel').mockReturnValue()
  choose(CHINESETRADITIONAL)
  // A rejection is handled within a second; a request without an answer needs 61, just past the 60
  // of the table's patience.
  await runner.run(seconds)
  expect([texts().getLanguageType(), DataManager.Instance.getLanguageType()]).toEqual([ENGLISH, ENGLISH])
  expect(toast.mock.calls).toEqual([[texts().getText('error_language')]])
})

it('gives the start up after a minute when no table arrives', async () => {
  vi.spyOn(tables, 'textTableOf').mockReturnValue(undefined)
  vi.spyOn(tables, 'loadTextTable').mockReturnValue(new Promise(() => {}))
  const giveUp = vi.fn()
  // A new manager has no table, so it cannot return early. English is already the choice, so no
  // second wait for a fallback follows.
  new FreshTexts().initLanguageManager().catch(giveUp)
  await runner.run(61)
  expect(giveUp).toHaveBeenCalled()
})

it('writes a number as the language does, and bends no word by its last digit', async () => {
  choose(GERMAN)
  await fetched(GERMAN)
  expect([inWriting(0.1), inWriting('+2.5')]).toEqual(['0,1', '+2,5'])
  // In "0,1" a comma stands before the 1, so the word takes the same form as for "0,2".
  expect(texts().getText('property_type_1263', '0,1')).toBe(
    texts().getText('property_type_1263', '0,2').replace('2', '1'),
  )
})

it.each([
  [CHINESE, '你好', 'talk_l_8'],
  [JAPANESE, 'あさ', 'talk_l_19'],
  [KOREAN, '안녕', 'talk_l_14'],
  [GERMAN, 'Tag', 'talk_l_7'],
  [CHINESE, '好。', null],
])('in %s the voice says “%s” with %s', async (language, typed, blip) => {
  await fetchHanReadings()
  expect(blipFor(typed, 1, language)).toBe(blip)
})
