/*
 * Fires skills through the world's own entry point and checks the shots that come out: their
 * number, bearings, speeds and ends. `fire` sets up the usual scene and waits for the first shot,
 * while `tuned` bends single values of a skill to make the timing and numbers easy to follow.
 * Bearings count in degrees clockwise from straight up. The last group checks that attacks begun
 * before a mini-game do not reach into it.
 */
import { describe, expect, it, vi } from 'vitest'
import type { SkillData } from '@/data/records'
import { SkillName } from '@/data/vocab'
import { Vec2 } from '@/engine'
import { BattleProcessManager } from '@/managers'
import { emptyDay } from '@/testing/battle'
import { EnemyField } from '@/testing/enemy-field'
import { BOSS_VOLLEYS } from './boss-volleys'

/**
 * Adding 0 turns a rounded -0 into 0, which `toEqual` would otherwise treat as different.
 */
const bearings = (field: EnemyField) => field.shots.map((shot) => Math.round(shot.getMoveDirection().bearing()) + 0)
/**
 * The changes sit on a new object whose prototype is the skill, so the shared record stays as it
 * is for later tests.
 */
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
    // The enemy is straight below the player, so the middle shot has bearing 0 and the fan spreads
    // 15 to each side.
    expect([bearings(field), shot.canBeDefended()]).toEqual([[-15, 0, 15], true])
    enemy.startDead()
    field.chara.x += 500
    await field.run(0.85)
    // By now the dead shooter is back in the pool, and this call can take it out again at another
    // place. The second wave must still come from the old place.
    await field.enemy(900, 900)
    await field.run(0.3)
    // The player is now 500 to the right and 500 above the old place, which is bearing 45, so the
    // fan is 30, 45 and 60.
    expect(bearings(field).slice(3)).toEqual([30, 45, 60])
  })

  it.each([
    [SkillName.ENEMY_MOVE_ATTACK, true],
    [SkillName.BOSS_BULLET_GUN_FOLLOW, false],
  ])('let a blocking projectile stop shot %i: %s', async (name, isStopped) => {
    const { field, shot } = await fire(name, { getSplitNum: () => 1, getWaveNum: () => 1 })
    field.world.createBullet(0, SkillName.BIG_GUN, 1)
    const blocker = await field.runner.waitFor(() => field.world._bulletObjs.items[0])
    // The blocker's own movement is replaced by one that puts it on the shot, so the two are sure
    // to overlap.
    Object.assign(blocker, { canBlockEnemyBullet: () => true, move: () => (blocker.node.position = shot.node) })
    const told = vi.spyOn(blocker, 'onBlockedEnemyBullet')
    await field.run(0.15)
    const count = isStopped ? 1 : 0
    expect([shot.isDead(), told.mock.calls.length, field.shown('BlockBulletEffect').length]).toEqual([
      isStopped,
      count,
      count,
    ])
  })

  it('end a shot with its first hit', async () => {
    const { field, shot } = await fire(SkillName.ENEMY_MOVE_ATTACK)
    await field.secondsUntil(() => shot.isDead(), 1.5)
    // The shot must end close to the player, not somewhere behind after flying through.
    expect(field.placeOf(shot).length()).toBeLessThan(80)
  })

  it('let a darting shot crawl before it gathers speed', async () => {
    const { field, shot } = await fire(SkillName.ENEMY_ACC_ATTACK, {
      getMoveSpeed: () => 400,
      getCustomParam: (index) => index + 1,
    })
    // The player steps aside, or the shot would end on it before the last speed is measured.
    field.chara.x += 500
    // The shot first crawls at a fifth of its 400, then passes 240, halfway between the two, and
    // ends at full speed.
    for (const speed of [80, 240, 400]) {
      await field.run(1)
      expect(Math.abs(shot._moveSpeed - speed)).toBeLessThan(6)
    }
  })

  it('wind a spiral outwards', async () => {
    const { field, enemy, shot } = await fire(SkillName.ENEMY_ROTATE_ATTACK, {
      getSplitNum: () => 6,
      getMoveSpeed: () => 80,
      getRotateSpeed: () => 180,
    })
    expect(bearings(field)).toEqual([0, 60, 120, 180, -120, -60])
    for (let i = 0; i < 3; i++) await field.runner.step(0.1)
    // The shot that set out at bearing 0 is about 22 away from the enemy after three steps, at a
    // bearing near 42.
    expect(Vec2.distance(shot.node.position.subtract(enemy.node), { x: 14.78, y: 16.55 })).toBeLessThan(0.02)
  })

  it.each([SkillName.ENEMY_FOLLOW_ATTACK, SkillName.ENEMY_BOUNCE_ATTACK])(
    'turn shot %i round when it flies away from the player',
    async (name) => {
      const { field, shot } = await fire(name)
      // The player is now 100 below the enemy, so a shot that was sent upwards has to turn to a
      // downward direction.
      field.chara.setPosition(field.chara.x + 300, field.chara.y - 600)
      await field.secondsUntil(() => shot.getMoveDirection().y < 0, 4)
      expect(shot.isDead()).toBe(false)
    },
  )

  it.each([SkillName.BOSS_BULLET_NET, SkillName.BOSS_BULLET_DROP])(
    'send barrage %i in from beyond the screen, unblockable',
    async (name) => {
      const field = await EnemyField.open()
      // These barrages need no shooter, hence the null. A duration of 0 lets all the waves come
      // together.
      field.world.createEnemyBullet(10, null, tuned(field.skill(name), { getDuration: () => 0 }))
      await field.runner.waitFor(() => field.shots.length)
      expect(field.shots).toHaveLength(field.skill(name).getWaveNum(1))
      for (const shot of field.shots) {
        // Measured along its own flight, each shot starts more than 960 before the point from
        // which places are counted, so it flies in towards it.
        expect(field.placeOf(shot).dot(shot.getMoveDirection())).toBeLessThan(-960)
        expect(shot.canBeDefended()).toBe(false)
      }
    },
  )
})

describe('boss volleys', () => {
  const waves = (count: number, shots: number) => ({
    // One wave per 0.1 s, whatever the count, so `waves(3, 2)` is through in 0.3 s.
    getWaveNum: () => count,
    getSplitNum: () => shots,
    getDuration: () => 0.1 * count,
  })

  it('each fire their own class, and the later waves end with the boss', async () => {
    const field = await EnemyField.open()
    const counts = new Set<number>()
    for (const name of Object.keys(BOSS_VOLLEYS).map(Number)) {
      const boss = await field.enemy(0, -900)
      // The longer duration replaces the one from `waves`, which leaves time to remove the boss
      // between the first wave and the second.
      field.world.createEnemyBullet(10, boss, tuned(field.skill(name), { ...waves(2, 3), getDuration: () => 1 }))
      await field.secondsUntil(() => field.shots.length, 0.3)
      const first = new Set(field.shots)
      counts.add(first.size)
      boss.startDead(false)
      await field.run(0.6)
      expect(
        field.shots.filter((shot) => !first.has(shot)),
        SkillName[name],
      ).toEqual([])
      // Clears the field, so that the next skill's first wave is counted alone.
      for (const shot of field.shots) shot.startDead()
    }
    // Over all the skills the first wave holds either one shot or three, and both occur.
    expect([counts, field.runner.platform.errors]).toEqual([new Set([1, 3]), []])
  })

  it.each([
    [SkillName.BOSS_BULLET_ANGLE, [-15, 0]],
    [SkillName.BOSS_BULLET_ROUND_SLOW_ACC, [0, 180, 6, -174, 12, -168]],
    [SkillName.BOSS_BULLET_GUN_ROTATE, [0, 180, 10, -170, 20, -160]],
  ])('spread skill %i over %j', async (name, expected) => {
    // Two shots in a wave lie opposite each other in the round skills. Each later wave is turned
    // further, by 10 for `BOSS_BULLET_GUN_ROTATE`, so 0 and 180 become 10 and -170.
    const { field } = await fire(name, { ...waves(3, 2), getRotateSpeed: () => 10, getMoveSpeed: () => 50 })
    await field.run(0.3)
    expect(bearings(field)).toEqual(expected)
  })

  it.each([
    [SkillName.BOSS_SHIFT_FRONT, 400, [80, 400, 400]],
    [SkillName.BOSS_BULLET_ROUND_SLOW_ACC, 2500, [0, 2500, 5000]],
    [SkillName.BOSS_BULLET_OUT_IN, 500, [500, 500, 0, 500, 500]],
    [SkillName.BOSS_GLOST_FIRE_STAY, 1000, [0, 0]],
  ])('take a shot of skill %i from speed %i through %j, a second apart', async (name, speed, speeds) => {
    const { field, shot } = await fire(name, { ...waves(1, 1), getMoveSpeed: () => speed, getLifeTime: () => 9 })
    field.chara.x += 700
    for (const expected of speeds) {
      await field.run(1)
      // The tolerance grows with the speed: about 33 at 400 and 208 at 2500.
      expect(Math.abs(shot._moveSpeed - expected)).toBeLessThan(speed / 12)
    }
  })

  it.each([
    [SkillName.BOSS_BULLET_OUT_IN, 180],
    [SkillName.BOSS_GLOST_FIRE_LOCK, 90],
  ])('turn a halted shot of skill %i to bearing %i', async (name, bearing) => {
    const { field, shot } = await fire(name, { ...waves(1, 1), getMoveSpeed: () => 200, getLifeTime: () => 9 })
    field.chara.x += 700
    await field.run(2.6)
    // The inner `Math.abs` makes -180 and 180 the same, since a reversed shot may report either.
    expect(Math.abs(Math.abs(shot.getMoveDirection().bearing()) - bearing)).toBeLessThan(3)
  })

  it('burst a rolling bomb where it stops, a second later', async () => {
    const { field, shot } = await fire(SkillName.BOSS_EXPLODE_BALL, { ...waves(1, 1), getMoveSpeed: () => 400 })
    await field.secondsUntil(() => shot.isDead())
    const stop = field.placeOf(shot)
    // The bomb was the only shot, so the list is empty until the burst, and the time found is the
    // delay itself.
    expect(await field.secondsUntil(() => field.shots.length)).toBeCloseTo(1, 1)
    expect(Vec2.distance(field.placeOf(field.shots[0]), stop)).toBeLessThan(1)
  })
})

describe('a mini-game', () => {
  const enter = () => {
    BattleProcessManager.Instance.enterMiniGame(6604)
    emptyDay()
  }

  it.each([
    SkillName.BOSS_ARROW_DROP,
    SkillName.BOSS_4_DIRECTION_SWORD,
    SkillName.BOSS_MOON_ATTACK,
    SkillName.ENEMY_MOVE_ATTACK,
    SkillName.ENEMY_CAN_EXPLODE,
  ])('is not reached by attack %i of the day before', async (name) => {
    const field = await EnemyField.open()
    const enemy = await field.enemy(0, -500)
    const waves = { getWaveNum: () => 10, getDuration: () => 5 }
    field.world.createEnemyBullet(10, enemy, tuned(field.skill(name), waves))
    // Ten waves in 5 s leave most of the attack still to come when the mini-game starts.
    await field.run(0.6)
    enemy.startDead()
    enter()
    await field.run(0.05)
    // Shots in flight and warning circles must both be gone shortly after the change.
    expect(field.shots.length + field.shown('BattleWarningCircleController').length).toBe(0)
    // Watching the ids catches each new shot that takes one, even if it has vanished again before
    // the 2 s are over.
    const fired = vi.spyOn(field.world, 'getEnemyBulletIncreasedId')
    await field.run(2)
    expect(fired).not.toHaveBeenCalled()
  })

  it('keeps its own attacks', async () => {
    const field = await EnemyField.open()
    enter()
    const waves = { getWaveNum: () => 3, getDuration: () => 1.5 }
    // This barrage starts after the change, so it belongs to the mini-game and all three waves
    // must arrive.
    field.world.createEnemyBullet(10, null, tuned(field.skill(SkillName.BOSS_BULLET_NET), waves))
    await field.run(1.2)
    expect(field.shots).toHaveLength(3)
  })
})
