/*
 * Stages one or two characters and a few enemies on a test field, moves time by frames or seconds,
 * and checks what an enemy does from its set-up to its return to the pool. Each test opens its own
 * field, so nothing is shared between them. The second group makes the enemy a copy that a host
 * steers, and checks that it obeys reports instead of acting by itself.
 */
import { describe, expect, it, vi } from 'vitest'
import { EffectType, HitType, PropertyType as P } from '@/data/vocab'
import { Sprite } from '@/engine'
import { BattleProcessManager, DataManager, NetworkManager } from '@/managers'
import { EnemyField } from '@/testing/enemy-field'
import type { EnemyController } from './enemy-controller'

const tintOf = (enemy: EnemyController) => enemy.getImageNode().getComponentsInChildren(Sprite)[0].add.toHex()

describe('an enemy', () => {
  it('chases the nearest living character at its speed, facing it', async () => {
    const field = await EnemyField.open({}, 2)
    const other = field.world.getCharaNode(1)!
    // From 1000 the second character is 400 away and the first 1000, so the second must win.
    other.x = field.chara.x + 600
    const enemy = await field.enemy(1000, 0, { speedRate: 1 })
    await field.run(1)
    expect(enemy.getMoveTargetNode()).toBe(other)
    // One second of walking takes off one second's speed; a precision of -1 allows an error of 5
    // units.
    expect(field.placeOf(enemy).x).toBeCloseTo(1000 - enemy.getEnemyData().getMoveSpeed(), -1)
    expect(enemy.isReversed()).toBe(true)
  })

  it('starts up and to the left when it spirals in from the right', async () => {
    const field = await EnemyField.open()
    const enemy = await field.enemy(500, 0, { id: 104, speedRate: 1 })
    await field.runner.step()
    // The target lies at bearing -90, and the spiral turn of 45 degrees makes that -45.
    expect(enemy.getCurDirection().bearing()).toBeCloseTo(-45, 0)
  })

  it('dies in its next frame, pays once, is hidden and pooled, and comes back clean', async () => {
    const field = await EnemyField.open()
    const enemy = await field.enemy(500, 0, { lootIds: [1] })
    const soul = field.stats.getCurInfluence(0)
    // The burn and the endless stun are there to be inherited: the assertions after the respawn
    // fail if either survives.
    enemy.burned(0)
    enemy.stunned(0, true)
    enemy.damaged(0, 5000, true)
    expect(enemy.isDead()).toBe(false)
    await field.runner.step()
    // A second `startDead` must not pay again, so soul and loot both stay at 1.
    enemy.startDead()
    expect([enemy.isDead(), field.stats.getCurInfluence(0) - soul, field.world._lootObjs.length]).toEqual([true, 1, 1])
    await field.run(0.15)
    expect(enemy.getImageNode().active).toBe(false)
    expect(
      ['EnemyBurnEffect', 'EffectShadowEffect', 'EnemyDeadEffect_s'].map((key) => field.shown(key).length),
    ).toEqual([0, 0, 1])
    expect(await field.secondsUntil(() => !enemy.node.activeInHierarchy)).toBeCloseTo(0.67, 1)

    // The pool hands back the same object, so the checks below look at a reused enemy, not at a
    // fresh one.
    expect(await field.enemy(500, 0)).toBe(enemy)
    expect([enemy.isBurned(), enemy.isStunned(), enemy.getImageNode().active, tintOf(enemy)]).toEqual([
      false,
      false,
      true,
      '#000000',
    ])
    expect(enemy.getEffectCtr(EffectType.SHADOW)).not.toBeNull()
  })

  it('gives nothing when it is removed', async () => {
    const field = await EnemyField.open()
    const enemy = await field.enemy(500, 0, { lootIds: [1] })
    const soul = field.stats.getCurInfluence(0)
    // Health of -9999 marks a silent leave; an online copy receives the same number below.
    enemy.startDead(false)
    expect([field.stats.getCurInfluence(0) - soul, field.world._lootObjs.length, enemy.getCurHp()]).toEqual([
      0, 0, -9999,
    ])
  })

  it('flashes for 0.2 s, and not again within 0.4 s', async () => {
    const field = await EnemyField.open()
    const enemy = await field.enemy(500, 0)
    enemy.damaged(0, 1, true)
    expect(tintOf(enemy)).toBe('#aaaaaa')
    await field.run(0.3)
    // After 0.3 s the first flash is over but the 0.4 s pause is not, so the tint stays black. At
    // 0.45 s the fire hit may flash again.
    enemy.damaged(0, 1, true)
    expect(tintOf(enemy)).toBe('#000000')
    await field.run(0.15)
    enemy.damaged(0, 1, true, HitType.DAMAGE_FIRE)
    expect(tintOf(enemy)).toBe('#9b3700')
  })

  it('lets a flash die down before it ends', async () => {
    const field = await EnemyField.open()
    const enemy = await field.enemy(500, 0)
    enemy.damaged(0, 1, true)
    await field.run(0.15)
    // Three equal channels from 30 to 7f: a grey darker than the full aa, yet not black.
    expect(tintOf(enemy)).toMatch(/^#([3-7].)\1\1$/)
  })

  it('keeps only its latest speed buff, and loses it in time', async () => {
    const field = await EnemyField.open()
    const enemy = await field.enemy(1200, 0, { speedRate: 1 })
    enemy.addSpeedUpBuff(P.SPEED_MULTI, 0.5, 3)
    enemy.addSpeedUpBuff(P.SPEED_MULTI, 0.2, 1)
    // The ratio is 1.2 and not 1.7, so the second buff has replaced the first, along with its 3 s.
    expect(enemy._moveSpeed / enemy._originMoveSpeed).toBeCloseTo(1.2)
    await field.run(1.1)
    expect([enemy._moveSpeed / enemy._originMoveSpeed, enemy.getEffectCtr(EffectType.SPEED_UP)]).toEqual([1, null])
  })

  it('as a boss ends its fight and pays its soul', async () => {
    const field = await EnemyField.open()
    const boss = await field.enemy(500, 0, { id: 8801, lootIds: [6] })
    const soul = field.stats.getCurInfluence(0)
    expect(BattleProcessManager.Instance.day.liveBossCount).toBe(1)
    boss.damaged(0, 5000, true)
    await field.runner.step()
    expect([BattleProcessManager.Instance.day.liveBossCount, field.stats.getCurInfluence(0) - soul]).toEqual([0, 250])
    expect(field.runner.platform.errors).toEqual([])
  })
})

describe('an online copy', () => {
  async function copyOnField() {
    const field = await EnemyField.open()
    // The mocks must stand before the enemy is made, so that its set-up already sees an online
    // guest.
    vi.spyOn(NetworkManager.Instance, 'isOnline').mockReturnValue(true)
    vi.spyOn(DataManager.Instance, 'isOnlineHost').mockReturnValue(false)
    return { field, copy: await field.enemy(500, 0) }
  }

  it('follows the host without overshooting in long frames, and ignores broken reports', async () => {
    const { field, copy } = await copyOnField()
    const { x, y } = copy.node.worldPosition
    copy.syncOnlineEnemyInfo(40, x + 200, y)
    // The broken health must not overwrite the 40 of the report before it.
    copy.syncOnlineEnemyInfo(Number.NaN, x, y)
    await field.runner.step(0.1)
    expect([copy.getCurHp(), copy.node.worldX]).toEqual([40, x + 200])
  })

  it('starts no status by itself, and leaves silently when the host says so', async () => {
    const { field, copy } = await copyOnField()
    copy.frozen(0)
    expect(copy.isFroze()).toBe(false)
    copy.syncOnlineEnemyInfo(-9999, 0, 0)
    expect([copy.isDead(), field.shown('EnemyDeadEffect_s').length]).toEqual([true, 0])
  })
})
