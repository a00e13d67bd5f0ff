/*
 * Checks the status widgets inside a booted battle display, from game state to what a player would
 * read. The tests change state through the managers, events or a skill's own fields, let the
 * runner advance time where a widget needs it, then look at nodes found by path. Those paths
 * depend on the node names used by the builders.
 */
import { describe, expect, it, vi } from 'vitest'
import { EventKey, SkillName } from '@/data/vocab'
import { Sprite } from '@/engine'
import { BattleObjectManager, CharaDataManager, EventManager, GameManager, NetworkManager } from '@/managers'
import { bootHud, hud, textOf } from '@/testing/hud-fixtures'
import { Bar } from '@/ui/kit'

const stats = () => CharaDataManager.Instance
/**
 * Players count from 0 but node names from 1: player 1 is found under RightNode with the ending
 * P2.
 */
const side = (player: number, name: string, path: string) =>
  hud(`SafeArea/${player === 0 ? 'Left' : 'Right'}Node/${name}P${player + 1}/${path}`)
const block = (player: number, path: string) => side(player, 'CharaStatusNode', path)
const items = (player: number) => side(player, 'UIBattleSkillCdList', 'CdLayout').children

describe('the status block', () => {
  it("shows its own player's loss at once, with a trail that takes 2.5 s of battle time for half the bar", async () => {
    const { runner } = await bootHud({ players: 2 })
    const [first, second] = [0, 1].map((player) => block(player, 'CharaHpNode').get(Bar))
    const most = stats().getMaxHp(1)
    const left = most - 50
    stats().changeHp(1, -50)
    stats().gainShield(1, 25)
    // No time has passed yet, so the bar and shield must have changed within the calls themselves,
    // with the trail still full.
    expect([first.value, second.value, second.shield, second.trail]).toEqual([1, left / most, 25 / most, 1])
    GameManager.Instance.setBattlePause(true)
    // A second in pause must not drain the trail, yet it is long enough for the label to be
    // written, as the next check shows.
    await runner.run(1)
    GameManager.Instance.setBattlePause(false)
    expect(textOf(block(1, 'CharaHpNode/Label'))).toBe(`${left}/${most} (25)`)
    await runner.run(2)
    // Two seconds at 0.2 each take the trail from 1 to 0.6. The health left must be no more than
    // that, or the trail would have stopped earlier.
    expect(second.trail).toBeCloseTo(0.6)
    await runner.run(0.6)
    // Another 0.6 s could drain 0.12 more, down to 0.48, but the trail stops where the health is.
    expect(second.trail).toBe(left / most)
  })

  it('follows a rain of coins without writing its label in every frame', async () => {
    const { runner } = await bootHud()
    const label = block(0, 'Purses/TotalMoneyNode/Label')
    const written = new Set<string>()
    stats().tryChangeMoney(0, 1250)
    for (let frame = 0; frame < 60; frame++) {
      stats().pickMoney(1)
      await runner.step()
      written.add(textOf(label))
    }
    await runner.run(0.2)
    // The count changes in each of the 60 frames, so a label written every time would give about
    // 60 texts.
    expect(written.size).toBeLessThanOrEqual(11)
    // Coins picked up today appear in brackets and are not added to the 1,250.
    expect(textOf(label)).toBe('1,250 (+60)')
  })
})

it('bounds the experience bar, also for a level that needs nothing', async () => {
  await bootHud()
  const shareAt = ([exp, needed]: number[]) => {
    EventManager.Instance.emit(EventKey.EXP_UP, 1, exp, needed, 3, false)
    return hud('SafeArea/DownNode/Experience/ExpNode').get(Bar).value
  }
  // biome-ignore format: a table
  expect([[0, 50], [10, 50], [70, 50], [0, 0]].map(shareAt)).toEqual([0, 0.2, 1, 0])
  expect(textOf(hud('SafeArea/DownNode/Experience/LevelLabel'))).toBe('Lv.3')
})

it("adds a skill to its buyer's row and shows its cooldown", async () => {
  const { runner } = await bootHud({ players: 2 })
  stats().buySkill(1, SkillName.BOOMERANG, true)
  // The row refreshes a moment after the purchase, once the skill's controller can exist.
  await runner.run(0.1)
  expect([items(0).length, items(1).length]).toEqual([1, 2])

  const skill = BattleObjectManager.Instance.getCharaController(1)!.getSkillCtrById(SkillName.BOOMERANG)!
  const overlay = items(1)[1].at('Mask')
  // One step later slightly less than 2.54 s is left of 5 s, which reads 2.5 and fills about 0.505
  // of the circle.
  Object.assign(skill, { _attackCooldown: 5, _attackTime: 2.54 })
  await runner.step()
  expect(textOf(overlay.at('CdLabel'))).toBe('2.5')
  expect(overlay.get(Sprite, 'CdSprite').fillRange).toBeCloseTo(0.505, 2)
  // Longer than the time left, so the cooldown must have ended.
  await runner.run(2.6)
  expect(overlay.active).toBe(false)
})

it("names the way to each player's details by that player's device, online too", async () => {
  vi.spyOn(NetworkManager.Instance, 'isOnline').mockReturnValue(true)
  await bootHud({ players: 2 })
  const ways = () =>
    [0, 1].map((player) => {
      const signs = side(player, 'UIBattleSkillCdList', 'TabNode').children
      return signs.filter(({ activeInHierarchy }) => activeInHierarchy).map(({ name }) => name)
    })
  expect(ways()).toEqual([['TabKeyboard'], ['TabKeyboard']])
  // Only the second player changes device; the first must keep the keyboard sign.
  GameManager.Instance.input?.setIsUsingGamepad(1, true)
  expect(ways()).toEqual([['TabKeyboard'], ['TabGamepad']])
})
