/*
 * Checks which picture pages are planned for a run and when: the budget in bytes, the shots that
 * come early or late, and the notice when a file is broken. The tests start battles and then
 * mostly read `assets.pagePlan`, whose `kept`, `expected` and `likely` are compared with the page
 * of a known frame.
 */
import { afterEach, describe, expect, it, vi } from 'vitest'
import { range } from '@/data/range'
import { SkillName } from '@/data/vocab'
import { assets, engine } from '@/engine'
import { BattleProcessManager, CharaDataManager, GameManager, UIManager } from '@/managers'
import { manifest } from '@/pictures/manifest'
import { bootGame, jumpToDay, keepScreensShut, startBattle } from '@/testing'
import { FIGHT_PICTURE_BYTES } from './stage'

/** What the budget must leave for texts, and for the shots of abilities and of further weapons. */
const SPARE_BYTES = 27e6

/**
 * An offer without wild magic, to compare with.
 */
const PLAIN_SPOIL = 6601
/** It makes skills count as wild magic. */
const WILD_SPOIL = 6640

/**
 * Four bytes for each pixel: a page of 1000 by 1000 counts as 4 million.
 */
const keptBytes = () => [...assets.pagePlan.kept].reduce((sum, { width, height }) => sum + 4 * width * height, 0)

afterEach(() => void vi.restoreAllMocks())

describe('the pictures of a fight', () => {
  it.each([1001, 2001, 3001, 4001, 5001, 6001])('fit its budget on every day of chapter %i', async (instance) => {
    const runner = await bootGame()
    keepScreensShut()
    await startBattle(runner, { instance, players: 2, unlocked: true })
    const run = BattleProcessManager.Instance
    for (const day of range(1, run.isBossRush() ? 7 : 15)) {
      jumpToDay(day)
      expect(keptBytes()).toBeLessThan(FIGHT_PICTURE_BYTES - SPARE_BYTES)
      // Floor, hero and weapon must be among the kept pages, or a small sum could just mean that
      // something needed was left out.
      for (const picture of [`places/${run.getCurMapAssetId()}/tile`, 'figures/chara-101/0', 'figures/weapon-101'])
        expect(assets.pagePlan.kept).toContain(assets.frame(picture).page)
    }
  })

  it('include the shots of abilities from the first choice on', async () => {
    await startBattle(await bootGame())
    const isOnItsWay = () => assets.pagePlan.expected.has(assets.frame('shots/BulletFireObj/0').page)
    expect(isOnItsWay()).toBe(false)
    // A pause is enough to bring the shots in; no choice has to be opened here.
    GameManager.Instance.setBattlePause(true)
    expect(isOnItsWay()).toBe(true)
  })

  it.each([
    ['a magic staff', { weapon: SkillName.MAGIC_STAFF }, true],
    ['a hero with wild magic', { role: 104 }, true],
    ['no one else', {}, false],
  ])('include the shots of all weapons before the run of %s', async (_who, options, isLoaded) => {
    // Set before the battle starts, since the loads in question are made on the way in.
    const loads = vi.spyOn(assets, 'loadPages')
    await startBattle(await bootGame(), options)
    expect(loads.mock.calls.some(([pages]) => pages.includes('shots-AngelSword'))).toBe(isLoaded)
  })

  it('include the shots of all weapons as soon as either player is offered wild magic, and once he has it', async () => {
    await startBattle(await bootGame(), { players: 2 })
    const { page } = assets.frame('shots/BulletAngelSwordObj/0')
    // One list for each player: the first is offered the plain spoil, the second the one under
    // test.
    const offer = (id: number) =>
      UIManager.Instance.open('UISkillSelectController', { data: { InventoryIdList: [[PLAIN_SPOIL], [id]] } })
    offer(PLAIN_SPOIL)
    expect(assets.pagePlan.expected).not.toContain(page)
    UIManager.Instance.close('UISkillSelectController')
    offer(WILD_SPOIL)
    expect(assets.pagePlan.expected).toContain(page)
    // Once the second player has it, the page must be among the likely ones.
    CharaDataManager.Instance.buyInventory(1, WILD_SPOIL, true)
    expect(assets.pagePlan.likely).toContain(page)
  })

  it('that could not be loaded are told of at the start of every run', async () => {
    const runner = await bootGame()
    const isTold = () => Boolean(engine.scene.find('TopCanvas/Notice'))
    runner.platform.brokenFiles.add(manifest.pages['cast-chapter-2'].file)
    // The good chapter between the two broken runs shows that the notice belongs to the run, and
    // the repeat shows that it isn't given just once.
    for (const [instance, isBroken] of [
      [2001, true],
      [1001, false],
      [2001, true],
    ] as const) {
      await startBattle(runner, { instance, god: true })
      expect(isTold()).toBe(isBroken)
      await runner.run(12)
      expect(isTold()).toBe(false)
    }
  })

  it('have a budget only while it runs', async () => {
    await startBattle(await bootGame())
    const game = GameManager.Instance
    // Reads the budget right after the change. The calls below build on one another, so their
    // order matters.
    const budgetAfter = (change: () => void) => {
      change()
      return assets.pagePlan.budget
    }
    expect(assets.pagePlan.budget).toBe(FIGHT_PICTURE_BYTES)
    expect(budgetAfter(() => game.setBattlePause(true))).toBeNull()
    expect(budgetAfter(() => game.setBattlePause(false))).toBe(FIGHT_PICTURE_BYTES)
    expect(budgetAfter(() => game.exitBattle())).toBeNull()
  })
})
