/*
 * Checks walking, dashing, energy, dust and the online correction by driving a booted field
 * through keys or direct calls and letting game time pass. Spies replace the camera or catch
 * warnings where the outcome depends on them. The last test stands apart and follows one special
 * move from steering to payment without running a frame.
 */
import { describe, expect, it, vi } from 'vitest'
import { HitType, PropertyType as P } from '@/data/vocab'
import { KeyCode } from '@/engine'
import { BattleObjectManager, CharaDataManager, GameManager, HitManager } from '@/managers'
import { bootQuietField } from '@/testing'
import { chara, grant } from '@/testing/chara-fixtures'

const stats = () => CharaDataManager.Instance

describe('moving', () => {
  it('walks at its speed and turns to where it walks', async () => {
    const runner = await bootQuietField()
    runner.key(KeyCode.KEY_A, true)
    await runner.run(1)
    // After one second the distance over the speed should be 1, within 0.05. The minus is there
    // because the A key walks left.
    expect(chara().node.x / -stats().getMoveSpeed(0)).toBeCloseTo(1, 1)
    expect(chara().getImageNode().scaleX).toBe(-1)
  })

  // Two frame rates, since friction is applied per frame and must be scaled by time to give the
  // same distance.
  it.each([60, 120])('dashes about 200 units to the right from a standstill at %d frames a second', async (fps) => {
    const runner = await bootQuietField()
    chara().sprint()
    await runner.run(1.5, fps)
    expect(chara().node.x).toBeGreaterThan(190)
    expect(chara().node.x).toBeLessThan(205)
    expect(chara().isSprinting()).toBe(false)
  })

  it('has energy for two sprints, and for the next after three quarters of a second', async () => {
    const runner = await bootQuietField()
    const words = vi.spyOn(HitManager.Instance, 'damageShow')
    for (let i = 0; i < 3; i++) chara().sprint()
    // Two sprints pass silently and the third raises the only warning.
    expect(words.mock.calls.map(([, type]) => type)).toEqual([HitType.TEXT_NO_ENERGY])
    // Brackets the recovery: 0.7 seconds are too few for a sprint, 0.8 are enough.
    await runner.run(0.7)
    expect(chara().hasEnoughSprintEnergy()).toBe(false)
    await runner.run(0.1)
    expect(chara().hasEnoughSprintEnergy()).toBe(true)
  })

  it('stands still in a pause, with its energy and cooldowns', async () => {
    const runner = await bootQuietField()
    const state = () => [chara().node.x, chara()._energy, chara().getSkillCtrById(101)?.getCd()]
    chara().sprint()
    chara().attack()
    // One frame lets the dash and the attack begin, so that position, energy and cooldown would
    // all change if the pause leaked.
    await runner.step()
    GameManager.Instance.setBattlePause(true)
    const before = state()
    await runner.run(1)
    expect(state()).toEqual(before)
  })

  it('returns its dust to the pool', async () => {
    const runner = await bootQuietField()
    // Counts drawn nodes by the name of their parent, which has to end in "DustEffect".
    const puffs = () => runner.drawList().filter((node) => node.parent?.name.endsWith('DustEffect')).length
    chara().sprint()
    await runner.run(0.3)
    expect(puffs()).toBeGreaterThan(1)
    await runner.run(2)
    expect(puffs()).toBe(0)
  })

  it('goes back in place and hp with a time-back sprint', async () => {
    const runner = await bootQuietField()
    grant({ [P.SPRINT_CHANGE_TO_TIME_BACK]: 0.5 })
    runner.key(KeyCode.KEY_D, true)
    await runner.run(1)
    stats().changeHp(0, -40)
    chara().sprint()
    expect(chara().node.x).toBeLessThan(10)
    // The property value of 0.5 gives back half of the 40 hp lost, so 20 stay missing.
    expect(stats().getHp(0)).toBe(stats().getMaxHp(0) - 20)
  })

  it('cannot leave the screen that it shares with a partner', async () => {
    const runner = await bootQuietField({ players: 2 })
    // Pins the camera at x = 1500, so the left limit is fixed however the players move.
    vi.spyOn(BattleObjectManager.Instance, 'getBattleCameraLogicWorldPos').mockImplementation((out) =>
      out.set(1500, 540),
    )
    runner.key(KeyCode.KEY_A, true)
    await runner.run(2)
    // 910 is half the canvas width less the margin of 50.
    expect(chara().node.worldX).toBe(1500 - 910)
  })

  it('ends on the very point that its owner reports', async () => {
    const runner = await bootQuietField({ players: 2 })
    chara(1).syncOnlineCharaInfo(60, 0, 1200.25, 600.5)
    await runner.run(0.5)
    // Exact equality is right here, because the correction snaps to the reported point once it is
    // within one unit.
    expect([chara(1).node.worldX, chara(1).node.worldY, stats().getHp(1)]).toEqual([1200.25, 600.5, 60])
  })
})

it('turns down, right and an emote into a special move that costs 30 energy in all', async () => {
  await bootQuietField()
  grant({ [P.CAN_HADOUKEN]: 1 })
  const thrown = vi.spyOn(BattleObjectManager.Instance.shots, 'createHadouken').mockImplementation(() => {})
  // An exact diagonal, which is recorded as down and not as right.
  chara().setMoveDirection({ x: Math.SQRT1_2, y: -Math.SQRT1_2 })
  chara().setMoveDirection({ x: 1, y: 0 })
  expect(chara().getInputRecordStr()).toBe('↓→')
  chara().emoji()
  // The emote's own price counts toward the 30, so a full bar of 100 ends at 70.
  expect([thrown.mock.calls.length, chara()._energy, chara().getInputRecordStr()]).toEqual([1, 70, ''])
})
