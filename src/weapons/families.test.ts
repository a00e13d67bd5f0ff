// How the projectile classes move and what they add, each on its own prefab.
import { describe, expect, it, vi } from 'vitest'
import { SHOT_KEYS } from '@/battle/world/resource-names'
import { EventKey, HitType, PropertyType as P, SkillName } from '@/data/vocab'
import type { EnemyBulletController } from '@/enemies/attacks/enemy-bullet-controller'
import { Vec2 } from '@/engine'
import { EventManager } from '@/managers'
import { bearingsOf, countHits, FiringRange, keysOf } from '@/testing/firing-range'
import { recordOf } from './dispatch/requests'

const sprint = (player: number) => EventManager.Instance.emit(EventKey.TRIGGER_CHARA_SPRINT, player)

it('has a prefab for every projectile key, each of which lives and ends without a fault', async () => {
  const range = await FiringRange.open()
  await range.dummy(0, 150)
  // The record is the same for all keys, since only the prefab and its class are under test. The
  // enemy above gives the shots something to hit.
  for (const key of SHOT_KEYS) await range.shoot(SkillName.MAGIC_BOW, key)
  await range.runner.waitFor(() => range.live.length === 0, 30)
  expect(range.runner.platform.errors).toEqual([])
})

it('hits with a lance what touches it from its fighter to its point, and nothing beside it', async () => {
  const range = await FiringRange.open()
  const [probe] = await range.cast(SkillName.SPEAR)
  // The box is as long as the lance, so the first lance serves only to measure it. It then gets a
  // second to vanish before enemies are placed.
  const half = probe.node.box.width / 2
  await range.run(1)
  const enemies = []
  // At -3 each enemy overlaps the lance by 3, at 3 it misses it by as much. The same three places
  // are used both times: beside the middle of the lance, past its point and behind the fighter. So
  // the first three enemies are hit once and the last three not at all.
  for (const beyond of [-3, 3]) {
    // This enemy is there only to be measured, and stands far off to the side of the lance.
    const body = (await range.dummy(900, 0)).node.box.width / 2 + beyond
    const places = [new Vec2(0.11 * half + body, half), new Vec2(0, 2 * half + body), new Vec2(0, -body)]
    for (const { x, y } of places) enemies.push(await range.dummy(x, y))
  }
  await range.shoot(SkillName.SPEAR, 'BulletSpearObj')
  await range.run(0.5)
  expect(enemies.map((enemy) => enemy.life.hits)).toEqual([1, 1, 1, 0, 0, 0])
})

describe('daggers', () => {
  it('lie harmless until their owner sprints, and then cut their way back', async () => {
    const range = await FiringRange.open()
    const [dagger] = await range.cast(SkillName.RECYCLE_DAGGER)
    await range.run(1)
    const counter = countHits(dagger)
    const place = range.placeOf(dagger)
    // The enemy stands right on the dagger, so a dagger that was not harmless would score at once.
    // The sprint of player 1 must change nothing, as player 0 owns it.
    await range.dummy(place.x, place.y)
    sprint(1)
    await range.run(0.5)
    expect([counter.hits, range.placeOf(dagger)]).toEqual([0, place])
    sprint(0)
    await range.run(0.7)
    expect(counter.hits).toBeGreaterThan(0)
    expect(dagger.needDeleted()).toBe(true)
  })

  it('may fly on through their owner and lie down behind', async () => {
    const range = await FiringRange.open({ [P.SKILL_106_STILL_MOVE]: 1 })
    const [dagger] = await range.cast(SkillName.RECYCLE_DAGGER)
    await range.run(0.6)
    sprint(0)
    await range.run(1.3)
    // A box without width can touch nothing: the dagger lies on the ground again, not yet deleted,
    // and below its owner, who sprinted while it was above.
    expect([dagger.needDeleted(), dagger.node.box.width]).toEqual([false, 0])
    expect(range.placeOf(dagger).y).toBeLessThan(-150)
  })

  it('are thrown at the nearest enemy by whoever walks up to them, harder each time', async () => {
    const range = await FiringRange.open({ [P.SKILL_113_AGAIN_DAMAGE_MULTI]: 0.5 })
    const [, dagger] = await range.cast(SkillName.AUTO_DAGGER)
    await range.run(1)
    const { y } = range.placeOf(dagger)
    const damage = dagger.getDamage()
    // Level with the dagger, so that a throw at this enemy has a bearing of exactly -90.
    await range.dummy(-700, y)
    await range.run(0.1)
    // Walking up is enough to throw it; nobody sprints here. One throw with a property of 0.5
    // makes the damage 1.5 times as high.
    range.chara.node.worldPosition = range.at(0, y - 140)
    await range.run(0.05)
    expect([bearingsOf([dagger]), dagger.getDamage()]).toEqual([[-90], damage * 1.5])
  })

  it('split on every second wall when endless, the new one flying back the other way', async () => {
    const range = await FiringRange.open({ [P.SKILL_212_SPLIT_ON_WALL]: 1 })
    const dagger = await range.shoot(SkillName.ENDLESS_DAGGER, 'BulletEndlessDaggerObj')
    const cast = vi.spyOn(range.world, 'createBullet')
    // The walls are reported by hand, and each entry is the running total of casts: the second and
    // the fourth wall add one each.
    const splits = [1, 2, 3, 4].map(() => {
      dagger.onHitWall()
      return cast.mock.calls.length
    })
    expect(splits).toEqual([0, 1, 1, 2])
    // The fifth argument is the direction of the new dagger; a y of -1 points down, against the
    // upward shot.
    expect(cast.mock.calls[0][4]).toMatchObject({ y: -1 })
  })
})

it('brings a boomerang back past its thrower, with one blast where it turns', async () => {
  const range = await FiringRange.open({ [P.SKILL_209_EXPLODE]: 1 })
  const [boomerang] = await range.cast(SkillName.BOOMERANG)
  // Fires nothing itself, but waits for the next projectile to appear, which is the blast at the
  // turning point. The final count of 2, boomerang and blast, shows that the way back sets off no
  // other.
  const [blast] = await range.launch(() => {})
  expect(range.placeOf(blast).y).toBeGreaterThan(350)
  await range.run(0.8)
  expect(range.placeOf(boomerang).y).toBeLessThan(0)
  expect(range.fired).toHaveLength(2)
})

it('glances a shuriken off an enemy, harder than before', async () => {
  const range = await FiringRange.open({ [P.SKILL_112_BOUNCE_DAMAGE_MULTI]: 0.1 })
  await range.dummy(0, 300)
  // Takes the second star: in a fan of 2 or 3 splits that is the one at 0 degrees, which meets the
  // enemy head-on and so comes straight back.
  const [, star] = await range.cast(SkillName.BOUNCE_SHURIKEN)
  const damage = star.getDamage()
  await range.run(0.5)
  expect(star.getMoveDirection().y).toBeCloseTo(-1)
  expect(star.getDamage()).toBeCloseTo(damage * 1.1)
})

it.each([
  ['a vampire bat', (range: FiringRange) => range.cast(SkillName.VAMPIRE_STAFF)],
  ['a following sword', (range: FiringRange) => range.shoot(SkillName.FOLLOW_SWORD, 'BulletFollowSwordObj')],
])('steers %s into an enemy beside its line', async (_, launch) => {
  const range = await FiringRange.open()
  // At 45 degrees from the line of fire, where a shot that flew straight on would never touch it.
  const enemy = await range.dummy(400, 400)
  await launch(range)
  await range.run(1.2)
  expect(enemy.getCurHpPercentage()).toBeLessThan(1)
})

it('circles plates around the moving character, half a turn in a second', async () => {
  const range = await FiringRange.open()
  const [plate] = await range.cast(SkillName.FLY_CIRCLE)
  range.chara.node.worldPosition = range.at(300, 0)
  await range.run(1)
  // The circle has a radius of 200 and its centre moves with the character, so half a turn from
  // the top ends 200 below the new place. The tolerance allows for the frame in which the clock
  // stops.
  expect(Vec2.distance(range.placeOf(plate), new Vec2(300, -200))).toBeLessThan(15)
})

it('stops a bubble by friction', async () => {
  const range = await FiringRange.open()
  const bubble = await range.shoot(SkillName.BUBBLE_GUN, 'BulletBubbleObj_1')
  bubble._moveSpeed = 700
  // The bubble has to come to rest between 0.65 and 0.75 s, and at exactly 0, so that friction
  // does not push it backwards.
  await range.run(0.65)
  expect(bubble._moveSpeed).toBeGreaterThan(0)
  await range.run(0.1)
  expect(bubble._moveSpeed).toBe(0)
})

it('throws a blocked shot back as a magic bullet', async () => {
  const range = await FiringRange.open()
  const orb = await range.shoot(SkillName.REFLECT_WAVE, 'BulletReflectBulletObj')
  const enemy = await range.dummy(600, 0)
  enemy.node.position = orb.node.position.add(new Vec2(40, 0))
  // Only the node and the direction are filled in, so the orb may use nothing else of a blocked
  // shot. It flies left, at a bearing of -90, and the answer must go to the right, at 90. The
  // enemy merely lends its node.
  const shot = { node: enemy.node, getMoveDirection: () => new Vec2(-2, 0) } as unknown as EnemyBulletController
  const answer = await range.launch(() => orb.onBlockedEnemyBullet(shot))
  expect([keysOf(answer), bearingsOf(answer)]).toEqual([['BulletMagicBulletObj'], [90]])
})

it('shuttles a friend ball between two players', async () => {
  const range = await FiringRange.open({ [P.FRIEND_BALL_LIFE_TIME]: 3 }, 2)
  range.world.getCharaNode(1)!.worldPosition = range.at(0, 400)
  const ball = await range.shoot(SkillName.FRIEND_BALL, 'BulletFriendBallObj')
  const touches = vi.spyOn(ball, 'onCharaHit')
  await range.run(6)
  const players = touches.mock.calls.map(([chara]) => chara.getCharaIndex()).join('')
  // A touch may be reported several times in a row, hence the repeats. What counts is the order:
  // to player 1, back to player 0 and to player 1 again.
  expect(players).toMatch(/1+0+1/)
})

it('heals a player inside a big shield once a second, but not in its first', async () => {
  const range = await FiringRange.open({ [P.SKILL_601_HEAL_IN_AREA]: 0.05 })
  const heal = vi.spyOn(range.stats, 'heal')
  await range.shoot(SkillName.BIG_SHIELD, 'BulletBigShieldObj')
  await range.run(0.9)
  expect(heal).not.toHaveBeenCalled()
  // Now 2.3 s have passed, which holds the heals after the first and the second full second.
  await range.run(1.4)
  expect(heal).toHaveBeenCalledTimes(2)
})

describe('a shock wave', () => {
  it('hits only between 0.15 and 0.6 s, even when it was resized, by the maximum hp', async () => {
    const range = await FiringRange.open({ [P.BACK_POWER_BO_SCALE_MULTI]: 0.5 })
    const [wave] = await range.launch(() => range.world.shots.createBackPowerBo(0))
    const open: boolean[] = []
    // The looks fall at 0, 0.1, 0.2, 0.55 and 0.65 s, close to both edges of the time in which it
    // may hit. A box without width is a closed one, and the resizing must not open it early.
    for (const wait of [0, 0.1, 0.1, 0.35, 0.1]) {
      await range.run(wait)
      open.push(wave.node.box.width > 0)
    }
    expect(open).toEqual([false, false, true, true, false])
    const rate = recordOf(SkillName.BACK_POWER_BO).getDamageRate(1)
    expect(wave.getDamage()).toBeCloseTo(range.stats.calculateDamage(0, rate * range.stats.getMaxHp(0)))
  })

  it.each([
    [0, 0, 0],
    [2, 1, 0],
    [3, 0, 1],
  ])('of the holy shield ends after %i hits with %i heals and %i shields', async (hits, heals, shields) => {
    const range = await FiringRange.open()
    const enemy = await range.dummy(600, 0)
    const gifts = [vi.spyOn(range.stats, 'heal'), vi.spyOn(range.stats, 'gainShield')]
    const [wave] = await range.cast(SkillName.HOLY_SHIELD)
    // Hits are reported by hand, so their number is exact whatever the wave itself touches; the
    // run after them lets it end and give its reward.
    for (let i = 0; i < hits; i++) wave.onEnemyHit(enemy, HitType.DAMAGE_NORMAL)
    await range.run(1.2)
    // Calls with an amount of 0 give nothing and are left out of the count.
    expect(gifts.map((gift) => gift.mock.calls.filter(([, amount]) => amount > 0).length)).toEqual([heals, shields])
  })
})
