// The paths of projectiles that return, circle, fall, or stay with the players.
import { describe, expect, it, vi } from 'vitest'
import { EventKey, MinionType, PropertyType as P, SkillName } from '@/data/vocab'
import { Vec2 } from '@/engine'
import { EventManager, GameManager } from '@/managers'
import { countHits, FiringRange, keysOf } from '@/testing/firing-range'
import type { BulletController } from '../core/bullet-controller'
import { recordOf } from '../dispatch/requests'

/**
 * Length of one step in seconds. Flight times are counted in whole steps, so they can be off by
 * about one.
 */
const FRAME = 1 / 60

/** Follows a projectile to its end. */
async function flightOf(range: FiringRange, bullet: BulletController) {
  let [seconds, farthest] = [0, 0]
  let last = range.placeOf(bullet)
  for (; !bullet.needDeleted(); seconds += FRAME) {
    // Read before the step is run, so at the end it holds the last place where the projectile was
    // still alive.
    last = range.placeOf(bullet)
    // Measured from the zero point of the range, not from where the projectile started.
    farthest = Math.max(farthest, last.length())
    await range.run(FRAME)
  }
  return { seconds, farthest, last }
}

function near(value: number, tolerance: number) {
  // A matcher instead of a check of its own, so that it can stand inside the arrays given to
  // toEqual. Both bounds count: near(1.03, 0.05) takes 0.98 to 1.08.
  return expect.toSatisfy((found: number) => Math.abs(found - value) <= tolerance, `${value} ± ${tolerance}`)
}

describe('returning', () => {
  it('takes a yo-yo thrown at 900 some 465 out and back into the hand in about a second', async () => {
    const range = await FiringRange.open()
    const yoyo = await range.shoot(SkillName.YOYO, 'BulletYoyoObj', {
      createWorldPos: range.at(0, 0),
      // Set after the start has run, so the expected distance and time do not hang on the speed in
      // the record.
      afterInitCallback: (bullet) => void (bullet._moveSpeed = 900),
    })
    const { seconds, farthest, last } = await flightOf(range, yoyo)
    expect([seconds, farthest, last.length()]).toEqual([near(1.03, 0.05), near(465, 5), near(0, 25)])
  })

  it('catches a crystal ball however fast it comes back, after one blast where it turned', async () => {
    const range = await FiringRange.open({ [P.SKILL_132_EXPLODE_STOP]: 1 })
    const ball = await range.shoot(SkillName.CRISTAL_BALL, 'BulletCristalBallObj')
    const owner = range.at(900, -600)
    // The owner moves more than 1000 away from the zero point while the ball is out, so the ball
    // has to come back to the owner and not to where it was thrown.
    range.chara.node.worldPosition = owner
    const { last } = await flightOf(range, ball)
    expect(Vec2.distance(last, new Vec2(900, -600))).toBeLessThan(25)
    expect(keysOf(range.fired)).toEqual(['BulletCristalBallObj', 'BulletExplodeObj'])
  })

  it('trades the second that spin blades stay out for damage', async () => {
    // Kept in a variable because the same object is changed between the two throws, which then
    // differ in this one value.
    const build = { [P.SKILL_501_NO_STAY_DAMAGE_MULTI]: 0 }
    const range = await FiringRange.open(build)
    const throwBlades = async () => {
      const blades = await range.shoot(SkillName.SPIN_BLADES, 'BulletSpinBladesObj')
      // The damage is read before the flight is followed, while the blades are fresh.
      return { damage: blades.getDamage(), ...(await flightOf(range, blades)) }
    }
    const staying = await throwBlades()
    build[P.SKILL_501_NO_STAY_DAMAGE_MULTI] = 0.5
    const hasty = await throwBlades()
    // A value of 0.5 stands for half as much damage again, hence the ratio of 1.5, paid for with
    // the one second of staying.
    expect([staying.seconds - hasty.seconds, hasty.damage / staying.damage]).toEqual([near(1, 0.05), near(1.5, 0.001)])
    expect(staying.last.length()).toBeLessThan(25)
  })

  it('keeps a phantom waiting for a second, then ends it at its owner with its frost wave', async () => {
    const range = await FiringRange.open({ [P.CREATE_ICE_BO_BY_PHANTOM_DEAD]: 1 })
    const [phantom] = await range.launch(() => range.world.shots.createPhantom(0, range.at(300, 0)))
    // Just short of the full second, so the phantom must not have moved at all yet.
    await range.run(0.95)
    expect(range.placeOf(phantom)).toEqual(new Vec2(300, 0))
    expect((await flightOf(range, phantom)).last.length()).toBeLessThan(25)
    // Leaves the wave time to appear. By then the phantom must be gone from the live projectiles.
    await range.run(0.1)
    expect(keysOf(range.live)).toEqual(['BulletIceBoObj'])
  })

  it('lets a lying orb hurt, and whoever walks over it throw a new one', async () => {
    const range = await FiringRange.open({}, 2)
    const partner = range.world._charaNodes[1]
    // Far from the orb, so that the partner cannot pick it up before the test wants it.
    partner.worldPosition = range.at(0, -700)
    const [orb] = await range.launch(() => range.world.shots.createMifaBall(0, 1, true))
    await range.run(1)
    // A speed of 0 shows that the orb lies still, and a box with some width that it can still
    // touch enemies.
    expect([orb._moveSpeed, orb.node.box.width > 0]).toEqual([0, true])
    // The callback creates nothing itself. It only puts the partner on the orb, so what launch
    // hands back was thrown by the pick-up.
    const [next] = await range.launch(() => void (partner.worldPosition = orb.node.worldPosition))
    expect(next.getFromCharaIndex()).toBe(1)
    // The count has to move with the orb: down to 0 for the first player and up to 1 for the one
    // who threw the new orb.
    expect([0, 1].map((player) => range.stats.getCountInOneDay(player, P.SKILL_MIFA_BALL_NUM))).toEqual([0, 1])
  })
})

describe('circling', () => {
  // The last column is the sense of turning: 1 where the bearing grows, which is clockwise, and -1
  // where it falls.
  it.each([
    ['createCurseFire', SkillName.CURSE_FIRE, -1],
    ['createMiniStar', SkillName.MINI_STAR, -1],
    ['createGodSword', SkillName.GOD_SWORD, 1],
  ] as const)('%s spreads a ring that turns its own way', async (creator, record, sense) => {
    const range = await FiringRange.open()
    const ring = await range.launch(() => range.world.shots[creator](0, 2))
    await range.run(0.5)
    const [first, second] = ring.map((bullet) => range.placeOf(bullet))
    // Two projectiles share the ring evenly, so they stand opposite each other: both at the usual
    // radius of 200, and 400 apart.
    expect([first.length(), Vec2.distance(first, second)]).toEqual([near(200, 0.1), near(400, 0.1)])
    // The first one starts at bearing 0. After half a second it has turned by half its speed, so
    // 180 degrees a second would give 90. The tolerance is in degrees.
    expect(first.bearing()).toEqual(near((sense * recordOf(record).getRotateSpeed(1)) / 2, 4))
  })

  it('shoots god swords outwards with their full life at a sprint of their owner, once', async () => {
    const range = await FiringRange.open({ [P.SHOT_GOD_SWORD_BY_SPRINT]: 1 })
    const sprint = (player: number) => EventManager.Instance.emit(EventKey.TRIGGER_CHARA_SPRINT, player)
    const [sword] = await range.launch(() => range.world.shots.createGodSword(0, 1))
    // A sprint of the other player must leave the sword alone, which the distance of 200 shows
    // further down.
    sprint(1)
    await range.run(0.7)
    // Taken apart into plain numbers, so they still tell the place of the shot after the sword has
    // flown on.
    const { x, y } = range.placeOf(sword)
    sprint(0)
    expect([Math.hypot(x, y), sword._lifeTime]).toEqual([near(200, 0.1), sword._totalLifeTime])
    await range.run(0.3)
    sprint(0)
    // An unchanged bearing with a larger distance means a straight flight away from the owner,
    // with no circling left in it.
    expect(range.placeOf(sword).bearing()).toBeCloseTo(new Vec2(x, y).bearing())
    expect(range.placeOf(sword).length()).toBeGreaterThan(400)
    // The second sprint came just before this, so a life below the full one shows that it was not
    // restored again.
    expect(sword._lifeTime).toBeLessThan(sword._totalLifeTime)
  })

  it('spends a hit of a star on each shot that it blocks', async () => {
    const range = await FiringRange.open()
    const star = await range.shoot(SkillName.MINI_STAR, 'BulletMiniStarObj')
    // With only one hit to spend, a single block must be enough to end the star.
    star.setMaxDamageCount(1)
    star.onBlockedEnemyBullet()
    await range.run(0.05)
    expect(star.needDeleted()).toBe(true)
  })

  it('spirals the waves of a minion out of its place, in opposite senses', async () => {
    const range = await FiringRange.open()
    range.world.realCreateMinion({
      charaIndex: 0,
      minionId: MinionType.TURRET,
      canRevive: false,
      createWorldPos: range.at(400, 0),
    })
    const minion = await range.runner.waitFor(() => range.world._minionObjs.items.at(0))
    // Noted before the minion dies, since the shots must circle the place where it stood.
    const centre = minion.node.position
    range.world.shots.createBossRotate(0, minion, 10)
    // The death is what lets the waves go; the call before it only prepares them.
    minion.startDead(false)
    await range.run(0.7)
    const shots = range.fired.filter(({ node }) => node.name === 'BulletBossRotateObj')
    // The first shot of each half. The halves turn in opposite senses, so these two are mirror
    // images and lie on different sides of the centre.
    const [first, second] = [shots[0], shots[shots.length / 2]].map(({ node }) => node.position.subtract(centre))
    expect(Math.sign(first.x)).toBe(-Math.sign(second.x))
    // The first radius of 50 plus 0.7 seconds of growth at the record's moving speed.
    expect(first.length()).toEqual(near(50 + 0.7 * recordOf(SkillName.BOSS_ROTATE).getMoveSpeed(1), 20))
  })

  it('keeps the whirling blade halfway between the players', async () => {
    const range = await FiringRange.open({}, 2)
    const [blade] = await range.launch(() => range.world.shots.createMultiRotateBlade(0))
    range.world._charaNodes[1].worldPosition = range.at(600, 0)
    await range.run(0.05)
    // Only x is checked, because the blade is lowered on purpose in y. Just one player has a
    // blade, so it is not shifted aside either.
    expect(range.placeOf(blade).x).toBe(300)
  })
})

describe('thrown and dropped', () => {
  it('lands a grenade after one second of battle time, whatever it has hit, and explodes there', async () => {
    const range = await FiringRange.open()
    // Stands in the path of the throw, so the grenade has something to hit before it lands.
    await range.dummy(0, 200)
    const grenade = await range.shoot(SkillName.GRENADE, 'BulletGrenadeObj', {
      afterInitCallback(bullet) {
        // One hit or a tenth of a second would end an ordinary projectile early. The grenade has
        // to outlast both limits.
        bullet.setMaxDamageCount(1)
        bullet.setLifeTime(0.1)
      },
    })
    await range.run(0.5)
    // The two paused seconds must not count. Half a second has passed before the pause, so half a
    // second has to be left after it.
    GameManager.Instance.setBattlePause(true)
    await range.run(2)
    GameManager.Instance.setBattlePause(false)
    expect((await flightOf(range, grenade)).seconds).toEqual(near(0.5, 0.04))
    await range.run(0.05)
    expect(range.live.map((blast) => [blast.node.name, range.placeOf(blast).y])).toEqual([
      ['BulletExplodeObj', near(250, 50)],
    ])
  })

  it('throws the bottles of later waves farther, and those of a burst from where it broke', async () => {
    const range = await FiringRange.open({ [P.SKILL_801_FAR]: 1 })
    await range.shoot(SkillName.MOLOTOV, 'BulletMolotovObj', {
      waveNum: 2,
      afterInitCallback(bottle, wave) {
        // Gives the bottle the place where the burst broke, which is why both fires are expected
        // at x 300 and not at 0.
        bottle.setCanSplit(false, range.at(300, 0))
        bottle.setWaveIndex(wave)
      },
    })
    await range.run(1.3)
    // The first wave lands 250 away and the second 400, which is 150 farther.
    expect(range.live.map((fire) => range.placeOf(fire))).toEqual([new Vec2(300, 250), new Vec2(300, 400)])
  })

  it.each([
    [SkillName.STAR_DROP, 'BulletStarDropObj'],
    [SkillName.JUDGEMENT_SWORD, 'BulletJudgementSwordObj'],
    [SkillName.CHAOS_STONE, 'BulletChaosStoneObj'],
  ] as const)('hurts only after its fall, also on a reused node: %i', async (record, key) => {
    const range = await FiringRange.open()
    // Stands exactly where the thing comes down, so a missing hit can only be due to the fall.
    await range.dummy(0, 300)
    // The second round may get the node of the first one back, and any state left over from that
    // fall would show as a hit that comes too early.
    for (const _ of ['new', 'reused']) {
      const counter = countHits(await range.shoot(record, key, { createWorldPos: range.at(0, 300) }))
      await range.run(0.16)
      expect(counter.hits).toBe(0)
      await range.run(0.7)
      // Exactly one hit, and nothing left alive after it.
      expect([counter.hits, range.live]).toEqual([1, []])
    }
  })
})

describe('a laser', () => {
  const fireLaser = (range: FiringRange) =>
    range.shoot(SkillName.LAZER, 'BulletLazerObj', { createForwardDistance: 100 })

  it('hits an enemy once a cooldown, however many of its parts touch it', async () => {
    const range = await FiringRange.open()
    const damaged = vi.spyOn(await range.dummy(0, 520), 'damaged')
    await fireLaser(range)
    // The cooldowns are counted from the first hit, not from the shot, so the time that the laser
    // needs to reach the enemy does not matter.
    await range.runner.waitFor(() => damaged.mock.calls.length > 0)
    // Hits fall at 0, 1 and 2 cooldowns. Stopping at 2.8 leaves room on both sides: the third has
    // surely come and the fourth has not.
    await range.run(2.8 * recordOf(SkillName.LAZER).getDamageCooldown(1))
    // With 21 live projectiles, hits counted for each part on its own could come to far more than
    // three.
    expect([range.live.length, damaged.mock.calls.length]).toEqual([21, 3])
  })

  it('keeps its parts in line as it turns and its owner moves, also reused ones, and ends with them', async () => {
    const range = await FiringRange.open({ [P.SKILL_217_CAN_ROTATE]: 1 })
    for (const _ of ['new', 'reused']) {
      const head = await fireLaser(range)
      await range.run(0.4)
      // Moved just before a single frame, so the parts have only that one step to catch up with
      // their owner.
      range.chara.node.x += 100
      await range.run(FRAME)
      const tip = range.chara.node.position.addScaled(head.getMoveDirection(), 2500)
      expect(head.getMoveDirection().x).toBeLessThan(0)
      // One part must lie almost exactly at the far end of the line from the owner's new place,
      // which fails if the parts lag in either turning or moving.
      expect(Math.min(...range.live.map((part) => Vec2.distance(part.node, tip)))).toBeLessThan(0.01)
      head.startDead()
      // Checked with no step in between, so the parts have to end in the same call as the head.
      expect(range.live).toEqual([])
      await range.run(0.1)
    }
  })

  it('leaves no parts behind when it ends before they have come', async () => {
    const range = await FiringRange.open()
    const enemy = await range.dummy(0, 60)
    ;(await fireLaser(range)).startDead()
    // Long enough for parts that were still on their way to show up. The enemy's full health, 1,
    // proves that none of them struck in the meantime.
    await range.run(0.2)
    expect([range.live, enemy.getCurHpPercentage()]).toEqual([[], 1])
  })
})
