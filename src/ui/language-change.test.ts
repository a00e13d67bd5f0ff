/*
 * Opens each screen in a started battle, then makes every text lookup return one Chinese character
 * and announces a language change. A label that still shows two lowercase letters in a row has
 * kept its old text.
 */
import { afterEach, expect, it, vi } from 'vitest'
import type { ScreenName } from '@/app/screens/ui-form'
import { EventKey } from '@/data/vocab'
import { Label, type Node } from '@/engine'
import { EventManager, LanguageManager, UIManager } from '@/managers'
import { bootGame, emptyDay, startBattle } from '@/testing'

const WORD = /\p{Ll}{2}/u
/**
 * Tag names such as "color" would otherwise count as words.
 */
const MARKUP = /<[^>]*>/g
/** What Tilly has said stays said, and keys are named as on the keyboard. */
const FIXED = ['Bubble', 'Keyboard', 'TabKeyboard']

const wordsOn = (screen: Node) =>
  screen
    .getComponentsInChildren(Label)
    .filter(({ node }) => node.activeInHierarchy && !FIXED.includes(node.parent?.name ?? ''))
    .map(({ text }) => text.replaceAll(MARKUP, ''))
    .filter((text) => WORD.test(text))

// A lookup still mocked would leave the next case without words at its first check.
afterEach(() => vi.restoreAllMocks())

it.each<[ScreenName, unknown]>([
  ['UIBattleController', undefined],
  ['UISkillSelectController', {}],
  ['UIBattleDayEndController', undefined],
  ['UIBattleShopController', undefined],
  ['UIBattleShopBlackController', undefined],
  ['UIBattlePauseController', undefined],
  ['UIBattleChooseController', { IsOpenFromStart: false }],
])('%s speaks another language as soon as it is chosen in the pause menu', async (name, data) => {
  const runner = await bootGame({ seed: 1 })
  await startBattle(runner)
  emptyDay()
  if (!UIManager.Instance.isUIOpened(name)) UIManager.Instance.open(name, { data: data as never })
  const { node } = await runner.waitFor(() => UIManager.Instance.getUIControllerByName(name))
  await runner.run(6)
  // Without this, a screen that shows no words at all would pass the last check.
  expect(wordsOn(node)).not.toEqual([])
  vi.spyOn(LanguageManager.Instance, 'getText').mockReturnValue('文')
  EventManager.Instance.emit(EventKey.LANGUAGE_CHANGE)
  await runner.run(0.2)
  expect(wordsOn(node)).toEqual([])
})
