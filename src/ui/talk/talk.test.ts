/*
 * Plays talks in a headless game and checks what can be read, what is paused and when the opener
 * goes on. The cases in `describe` start from a newly booted game with a battle under way. Time
 * passes through `runner.run`, so the waits follow from the timings in `UITalkController`. The
 * last table calls `blipFor` alone, without a game.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { BattleConfig } from '@/data/config/battle-config'
import { GuideStage, LanguageType } from '@/data/vocab'
import { assets, KeyCode, type Node, RichText } from '@/engine'
import { DataManager, GameManager, UIManager } from '@/managers'
import { portraitOf } from '@/pictures/portraits'
import type { Runner } from '@/platform/headless/runner'
import { bootGame, emptyDay, startBattle } from '@/testing'
import { text } from '@/texts/text'
import { SpeakerView } from './speaker-view'
import { nameOf, wordsOf } from './speakers'
import { blipFor } from './voice'

const TALK = 'UITalkController'

let runner: Runner

const isOpen = () => UIManager.Instance.isUIOpened(TALK)
const root = (): Node => UIManager.Instance.getUIBaseData(TALK)?.node ?? expect.fail('No talk is open')

/** What can be read in the bubbles. */
function typed(): string[] {
  const labels = root()
    .getComponentsInChildren(RichText)
    .filter((label) => label.node.activeInHierarchy)
  // `write` puts the part that is not yet revealed into colour markup at the end, so what can be
  // read ends at the first "<".
  return labels.map((label) => label.text.split('<')[0])
}

function openTalk(id: number) {
  const onClosed = vi.fn()
  UIManager.Instance.open(TALK, { data: id, onClosed })
  return onClosed
}

afterEach(() => void vi.restoreAllMocks())

describe('a talk', () => {
  beforeEach(async () => {
    runner = await bootGame()
    await startBattle(runner, { god: true })
    emptyDay()
    await runner.run(4)
  })

  it('types a sign every 0.03 s over the paused battle, with a voice', async () => {
    openTalk(1)
    // The first page comes after 0.3 s, and 20 signs take 0.6 s more. The check allows 2 signs
    // either way, as signs come with whole frames.
    await runner.run(0.3 + 20 * 0.03)
    expect(text('talk_guide_1_1').startsWith(typed()[0])).toBe(true)
    expect(Math.abs(typed()[0].length - 20)).toBeLessThanOrEqual(2)
    expect(runner.platform.played.join()).toMatch(/talk_l_/)
    expect(GameManager.Instance.isBattlePause()).toBe(true)
  })

  it.each<[string, () => void]>([
    ['Space', () => runner.key(KeyCode.SPACE)],
    ['a click', () => runner.click(root().at('UnSafeArea/BlackBg'))],
  ])('is finished and turned page by page by %s, but not by a double press', async (_input, press) => {
    const onClosed = openTalk(1)
    // By now a sign or two are out, too few for a confirm, so the first press in the loop is
    // ignored. 0.2 s bring about six more signs, the second press completes the page and the third
    // turns it. On page 4 the third press starts the closing, which takes 0.4 s of the 0.5 s
    // below.
    await runner.run(0.35)
    for (const page of [1, 2, 3, 4]) {
      press()
      expect(typed()[0].length).toBeLessThan(4)
      await runner.run(0.2)
      press()
      expect(typed()).toEqual([text(`talk_guide_1_${page}`)])
      press()
    }
    await runner.run(0.5)
    expect([onClosed.mock.calls.length, GameManager.Instance.isBattlePause()]).toEqual([1, false])
  })

  it('is skipped by E, but not while it opens or lies under the pause menu', async () => {
    openTalk(1)
    // Past the first page at 0.3 s, but before the opening ends at 0.6 s, so this E does nothing.
    await runner.run(0.4)
    runner.key(KeyCode.KEY_E)
    await runner.run(2)
    GameManager.Instance.setBattlePauseUIShow(true)
    runner.key(KeyCode.KEY_E)
    runner.key(KeyCode.SPACE)
    await runner.run(1)
    expect(typed()).toEqual([text('talk_guide_1_1')])
    runner.key(KeyCode.KEY_E)
    await runner.run(0.6)
    expect(isOpen()).toBe(false)
  })

  it('without a row lets its opener go on', async () => {
    // No talk has this id: the first turn at 0.3 s finds no line, and the closing is over at 0.7
    // s.
    const onClosed = openTalk(404)
    await runner.run(0.8)
    expect(onClosed).toHaveBeenCalledOnce()
  })

  it('lies on the first shop, keeps the keys from it and is heard once', async () => {
    DataManager.Instance.setGuideStage(GuideStage.TALK_6_DONE)
    UIManager.Instance.open('UIBattleShopController')
    await runner.waitFor(isOpen)
    await runner.run(2)
    expect([root().parent?.children.at(-1)?.name, root().parent?.name]).toEqual(['UITalk', 'PopupCanvas'])
    runner.key(KeyCode.KEY_E)
    await runner.run(3)
    expect(UIManager.Instance.getUIControllerByName('UIBattleShopController')?.isReady).toBe(true)
    expect(DataManager.Instance.getGuideStage()).toBe(GuideStage.TALK_7_DONE)
  })

  it.each([
    { what: 'choice', screen: 'UISkillSelectController', stage: GuideStage.ATTACK_DONE, key: KeyCode.SPACE },
    { what: 'shop', screen: 'UIBattleShopController', stage: GuideStage.TALK_6_DONE, key: KeyCode.KEY_E },
  ] as const)(
    'gives the $what that it explains back when its last presses are over',
    async ({ screen, stage, key }) => {
      DataManager.Instance.setGuideStage(stage)
      UIManager.Instance.open(screen)
      await runner.waitFor(isOpen)
      await runner.run(1)
      expect(GameManager.Instance.isLockingSelectable()).toBe(true)
      runner.key(KeyCode.KEY_E)
      await runner.waitFor(() => !isOpen())
      // Presses that still follow the skip must not act on the menu. After a pause of 1 s the same
      // key has to work there again.
      for (let presses = 0; presses < 3; presses++) {
        runner.key(key)
        await runner.run(0.2)
      }
      await runner.run(1)
      expect(UIManager.Instance.isUIOpened(screen)).toBe(true)
      runner.key(key)
      await runner.run(2)
      expect(UIManager.Instance.isUIOpened(screen)).toBe(false)
    },
  )

  it('of any row has its words, names and portraits, and fits its bubble at full size', () => {
    openTalk(1)
    const [view] = root().getComponentsInChildren(SpeakerView)
    const label = view.node.get(RichText, 'TextPart/Bubble/Text')
    const faulty = BattleConfig.TalkConfig.flatMap(({ TalkStage }) => TalkStage).filter((line) => {
      // Infinity reveals the whole page, so no unseen rest is left. A label that had to shrink its
      // letters counts as faulty.
      view.write(wordsOf(line), Infinity)
      const fits = label.actualFontSize === label.fontSize && label.textHeight <= label.node.box.height
      return !fits || !label.text || !nameOf(line.TalkChara) || !assets.has(portraitOf(line.TalkChara), 'spriteFrame')
    })
    expect(faulty).toEqual([])
  })
})

// "cab" has 3 signs and ends on the second letter, hence clip 2. The capital in "caB" has no clip
// and gets the bare pitch, and 2 signs are too few in English. Japanese and Korean sound at 2
// signs: か is spelled with a k, letter 11, and 한 with an h, letter 8.
it.each([
  ['cab', 1, LanguageType.ENGLISH, 'talk_l_2'],
  ['caB', 3, LanguageType.ENGLISH, 'talk_h'],
  ['ca', 2, LanguageType.ENGLISH, null],
  ['ca!', 2, LanguageType.ENGLISH, null],
  ['あか', 2, LanguageType.JAPANESE, 'talk_m_11'],
  ['가한', 2, LanguageType.KOREAN, 'talk_m_8'],
])('the voice after "%s" at pitch %i', (said, voice, language, sound) => {
  expect(blipFor(said, voice, language)).toBe(sound)
})
