/*
 * Checks markers, flashes and effects on a battle field: when their callbacks come, how large a
 * lane is drawn, and which way, how big and how visible an effect is shown. The tests open a fresh
 * EnemyField, create things through its world or its enemies, and read the resulting nodes, where
 * needed after battle time or a pause has gone by.
 */
import { describe, expect, it, vi } from 'vitest'
import { EffectType } from '@/data/vocab'
import { Opacity } from '@/engine'
import { DataManager } from '@/managers'
import { EnemyField } from '@/testing/enemy-field'

const PLACE = { x: 1200, y: 700 }

describe('markers and flashes', () => {
  it.each<[string, number, (field: EnemyField, callback: () => void) => void]>([
    ['a spawn flash', 0.1, ({ world }, callback) => world.createSummonEffect(PLACE, callback)],
    ['a boss marker', 0.8, ({ world }, callback) => world.createBossWarning(1, PLACE, callback)],
    ['a circle', 1, ({ world }, callback) => world.createCircleWarning(1, 400, PLACE, callback)],
  ])('%s calls back once, after %d s of battle time', async (_, seconds, create) => {
    const field = await EnemyField.open()
    const callback = vi.fn()
    create(field, callback)
    // Two seconds exceed the longest delay here, 1 s, so a callback that ran on during the pause
    // would already have come and the wait below would measure too little.
    await field.pauseFor(2)
    // One decimal allows an error of less than 0.05 s.
    expect(await field.secondsUntil(() => callback.mock.calls.length)).toBeCloseTo(seconds, 1)
    await field.run(1)
    expect(callback).toHaveBeenCalledOnce()
  })

  it.each([
    ['createLineWarning', 'BattleWarningLineController', 500],
    ['createLineBigWarning', 'BattleWarningLineBigController', 900],
  ] as const)('%s marks a lane of usual size unless told otherwise', async (create, name, usualLength) => {
    const field = await EnemyField.open()
    const enemy = await field.enemy(-500, 0)
    const outline = () => field.shown(name)[0].at('BaseNode/ImageNode/PreWarning').box
    field.world[create](0.2, enemy, { width: 30, length: 50 })
    expect([outline().width, outline().height]).toEqual([30, 50])
    // Outlasts the first warning's 0.2 s, so that `shown(name)[0]` finds the second.
    await field.run(0.3)
    field.world[create](0.2, enemy)
    await field.run(0.1)
    expect(Math.abs(outline().height - usualLength)).toBeLessThan(30)
    // A width left over from the first call would be exactly 30 and fail.
    expect(outline().width).toBeGreaterThan(30)
  })

  it('a level-up ends on time even in a pause', async () => {
    const field = await EnemyField.open()
    field.world.createCharaLevelUpEffect(0)
    expect(field.shown('CharaLevelUpEffect')).toHaveLength(1)
    // Unlike the age of a Fleeting, its time has to run on in a pause.
    await field.pauseFor(1.1)
    expect(field.shown('CharaLevelUpEffect')).toHaveLength(0)
  })
})

describe('effects', () => {
  it('follow and mirror with their enemy, except its name, and are doubled on a boss', async () => {
    const field = await EnemyField.open()
    DataManager.Instance.setEnemyName(true)
    const boss = await field.enemy(-500, 0, { id: 8801 })
    const enemy = await field.enemy(500, 0, { speedRate: 1 })
    boss.burned(0)
    // Facing and position are applied on updates, not in `initParam`, so a little time must pass.
    await field.run(0.2)
    const [shadow, name] = [EffectType.SHADOW, EffectType.NAME].map((type) => enemy.getEffectCtr(type)!.node)
    expect([shadow.scaleX, name.scaleX]).toEqual([-1, 1])
    expect(shadow.x).toBe(enemy.node.x)
    const flames = boss.getEffectCtr(EffectType.BURN)!.node
    // Reads `scaleY` because mirroring may turn `scaleX` negative.
    expect([flames.scaleY, flames.parent?.name, boss.getEffectCtr(EffectType.NAME)]).toEqual([2, 'EffectUpNode', null])
  })

  it('fade with the minion setting on minions only', async () => {
    const field = await EnemyField.open()
    field.world.createMinion(0, 9901, 1)
    const enemy = await field.enemy(900, 0)
    const [minion] = field.world._minionObjs.items
    // Set once the creatures exist, so the shadows must react to the change and not just read the
    // setting at their start.
    DataManager.Instance.setMinionOpacity(0.4)
    const nodes = [
      minion.node,
      minion.getEffectCtr(EffectType.SHADOW)!.node,
      enemy.getEffectCtr(EffectType.SHADOW)!.node,
    ]
    // 0.4 of 255 is 102, while the enemy's shadow keeps the full 255.
    expect(nodes.map((node) => node.get(Opacity).opacity)).toEqual([102, 102, 255])
  })

  it('introduce of a pack only as many by name as can be read', async () => {
    const field = await EnemyField.open()
    field.world.createMinion(0, 9901, 30)
    await field.runner.waitFor(() => field.world._minionObjs.length > 0)
    const names = field.world._minionObjs.items.map((minion) => minion.getEffectCtr(EffectType.NAME)!.node)
    // A name without room still has its node but starts with its label at 0. The label's own
    // opacity is read, because the root's follows the minion setting.
    const shown = names.filter((name) => name.get(Opacity, 'Label').opacity > 0)
    expect(names).toHaveLength(30)
    expect(shown.length).toBeGreaterThan(0)
    expect(shown.length).toBeLessThan(15)
  })
})
