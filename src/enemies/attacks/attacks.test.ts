import { describe, expect, it } from 'vitest'
import type { SkillData } from '@/data/records'
import { SkillName } from '@/data/vocab'
import { Vec2 } from '@/engine'
import { EnemyField } from '@/testing/enemy-field'

const bearings = (field: EnemyField) => field.shots.map((shot) => Math.round(shot.getMoveDirection().bearing()) + 0)
const tuned = (skill: SkillData, changes: Partial<SkillData>): SkillData => Object.assign(Object.create(skill), changes)

/** One attack of an enemy that stands 500 below the player. */
async function fire(name: SkillName, changes: Partial<SkillData> = {}) {
  const field = await EnemyField.open()
  const enemy = await field.enemy(0, -500)
  field.world.createEnemyBullet(10, enemy, tuned(field.skill(name), changes))
  const shot = await field.runner.waitFor(() => field.shots[0])
  return { field, enemy, shot }
}

describe('enemy attacks', () => {
  it('fire fans that are aimed anew, also after the shooter has gone back to its pool', async () => {
    const { field, enemy, shot } = await fire(SkillName.ENEMY_MOVE_ATTACK, {
      getSplitNum: () => 3,
      getWaveNum: () => 2,
      getDuration: () => 2.4,
    })
    expect([bearings(field), shot.canBeDefended()]).toEqual([[-15, 0, 15], true])
    enemy.startDead()
    field.chara.x += 500
    await field.run(0.85)
    await field.enemy(900, 900)
    await field.run(0.3)
    expect(bearings(field).slice(3)).toEqual([30, 45, 60])
  })

  it('end a shot with its first hit', async () => {
    const { field, shot } = await fire(SkillName.ENEMY_MOVE_ATTACK)
    await field.secondsUntil(() => shot.isDead(), 1.5)
    expect(field.placeOf(shot).length()).toBeLessThan(80)
  })

  it('let a darting shot crawl before it gathers speed', async () => {
    const { field, shot } = await fire(SkillName.ENEMY_ACC_ATTACK, {
      getMoveSpeed: () => 400,
      getCustomParam: (index) => index + 1,
    })
    field.chara.x += 500
    for (const speed of [80, 240, 400]) {
      await field.run(1)
      expect(Math.abs(shot._moveSpeed - speed)).toBeLessThan(6)
    }
  })

  it('wind a spiral outwards', async () => {
    const { field, enemy, shot } = await fire(SkillName.ENEMY_ROTATE_ATTACK, {
      getMoveSpeed: () => 80,
      getRotateSpeed: () => 180,
    })
    expect(bearings(field)).toEqual([0, 60, 120, 180, -120, -60])
    for (let i = 0; i < 3; i++) await field.runner.step(0.1)
    expect(Vec2.distance(shot.node.position.subtract(enemy.node), { x: 14.78, y: 16.55 })).toBeLessThan(0.02)
  })

  it.each([SkillName.ENEMY_FOLLOW_ATTACK, SkillName.ENEMY_BOUNCE_ATTACK])(
    'turn shot %i round when it flies away from the player',
    async (name) => {
      const { field, shot } = await fire(name)
      field.chara.setPosition(field.chara.x + 300, field.chara.y - 600)
      await field.secondsUntil(() => shot.getMoveDirection().y < 0, 4)
      expect(shot.isDead()).toBe(false)
    },
  )

  it.each([SkillName.BOSS_BULLET_NET, SkillName.BOSS_BULLET_DROP])(
    'send barrage %i in from beyond the screen, unblockable',
    async (name) => {
      const field = await EnemyField.open()
      field.world.createEnemyBullet(10, null, tuned(field.skill(name), { getDuration: () => 0 }))
      await field.runner.waitFor(() => field.shots.length)
      expect(field.shots).toHaveLength(field.skill(name).getWaveNum(1))
      for (const shot of field.shots) {
        expect(field.placeOf(shot).dot(shot.getMoveDirection())).toBeLessThan(-960)
        expect(shot.canBeDefended()).toBe(false)
      }
    },
  )
})
