/*
 * Checks contacts of projectiles, knock-back and collisions between enemies on a test field. Shots
 * are real bullets whose damage, cooldown and push are replaced by fixed numbers, and contacts are
 * made by calling the collision methods directly. That leaves the arithmetic exact, since no
 * movement comes between the calls unless a test runs the field itself.
 */
import { describe, expect, it } from 'vitest'
import { HitType, PropertyType as P, SkillName } from '@/data/vocab'
import { BattleProcessManager } from '@/managers'
import { EnemyField } from '@/testing/enemy-field'
import type { Build } from '@/testing/firing-range'

/** A real shot of the first gun that is worth 10, flying far from everything. */
async function shotOn(field: EnemyField) {
  field.world.createBullet(0, SkillName.LITTLE_GUN, 1)
  const shot = await field.runner.waitFor(() => field.world._bulletObjs.items[0])
  // Fixed numbers replace those of the gun, so that its balance can change without breaking these
  // tests.
  Object.assign(shot, { getDamage: () => 10, getDamageCooldown: () => 0.15, getBackPower: () => 60 })
  shot.startDead()
  return shot
}

describe('a projectile hit', () => {
  // A case gives the critical rate, the lethal rate, the build, the health lost and the type
  // recorded. With a critical factor of 2 and a lethal one of 5, a shot of 10 takes 20 or 50. At
  // full health the bonus of 0.5 makes it 10 * 2 * 1.5 = 30.
  it.each<[string, number, number, Build, number, HitType]>([
    ['plain', 0, 0, {}, 10, HitType.DAMAGE_NORMAL],
    ['critical', 1, 0, {}, 20, HitType.DAMAGE_CRIT],
    [
      'critical against full health',
      1,
      0,
      { [P.CRIT_DAMAGE_MULTI_BY_ENEMY_HP_PERCENTAGE]: 0.5 },
      30,
      HitType.DAMAGE_CRIT,
    ],
    ['lethal before critical', 1, 1, {}, 50, HitType.DAMAGE_LETHAL],
    ['critical turned lethal', 1, 0, { [P.CRIT_CHANGE_TO_LETHAL]: 1 }, 50, HitType.DAMAGE_LETHAL],
  ])('%s', async (_, crit, lethal, build, lost, type) => {
    const field = await EnemyField.open(build)
    // Rates of 0 and 1 take chance out of the test.
    Object.assign(field.stats, {
      getCritRate: () => crit,
      getLethalRate: () => lethal,
      getCritDamageRate: () => 2,
      getLethalDamageRate: () => 5,
    })
    const enemy = await field.enemy(500, 300)
    enemy.onBulletCollision(await shotOn(field))
    expect([1000 - enemy.getCurHp(), enemy.life.lastHitType]).toEqual([lost, type])
  })

  it('comes once in each cooldown, and pushes away from the player', async () => {
    const field = await EnemyField.open()
    const enemy = await field.enemy(0, -300)
    const shot = await shotOn(field)
    enemy.onBulletCollision(shot)
    enemy.onBulletCollision(shot)
    // The second contact falls within the cooldown and adds neither a hit nor force. The enemy
    // stands below the player, so the push points straight down.
    expect([enemy.life.hits, enemy.getBackPowerForce()]).toEqual([1, { x: 0, y: -600 }])
    const hitsAgain = () => {
      enemy.onBulletCollision(shot)
      return enemy.life.hits > 1
    }
    // Repeats the contact until a second hit counts, which measures the cooldown of 0.15 seconds
    // to one decimal place.
    expect(await field.secondsUntil(hitsAgain)).toBeCloseTo(0.15, 1)
  })
})

describe('knock-back', () => {
  it('sets off its rows when the sum is strong, twice a second at most, and a boss gets a tenth', async () => {
    const field = await EnemyField.open({ [P.BACK_POWER_TRIGGER_SOLID_DAMAGE_ONCE]: 7 })
    const boss = await field.enemy(-500, 0, { id: 8801 })
    const enemy = await field.enemy(500, 0)
    // No time passes between the pushes, so the forces add up. The first is too weak alone, the
    // second lifts the sum past the threshold and costs 7 health, and the third is strong too but
    // falls within the rest.
    const health = [30, 30, 30].map((power) => {
      enemy.addBackPowerForce(0, field.chara, power)
      return enemy.getCurHp()
    })
    boss.addBackPowerForce(0, field.chara, 60)
    expect(health).toEqual([1000, 993, 993])
    // The same power of 60 gives an ordinary enemy a force of 600.
    expect(boss.getBackPowerForce().length()).toBeCloseTo(60)
  })

  it('bounces an enemy off the wall and hurts it there once', async () => {
    const field = await EnemyField.open({ [P.ENEMY_CAN_BOUNCE_ON_WALL]: 1, [P.BACK_POWER_TO_WALL_DAMAGE_RATE]: 2 })
    // Starting at the edge of the map, the enemy reaches the wall within the short run that
    // follows.
    const enemy = await field.enemy(BattleProcessManager.Instance.getMapWidth(), 0)
    enemy.addBackPowerForce(0, field.chara, 60)
    await field.run(0.1)
    // The push went right, away from the player, so a negative force shows that the wall turned it
    // round.
    expect(enemy.getBackPowerForce().x).toBeLessThan(0)
    expect(enemy.getCurHp()).toBe(980)
  })

  it('parts overlapping enemies, of which the higher rank does not yield', async () => {
    const field = await EnemyField.open()
    const [a, b, tank] = [await field.enemy(400, 0), await field.enemy(600, 0), await field.enemy(800, 0, { id: 301 })]
    for (const [index, enemy] of [a, b, tank].entries()) {
      enemy.node.box.setSize(100, 100)
      // Boxes 100 wide stand 80 apart, so each overlaps its neighbour by 20. The first is pushed
      // left, away from the second, while the tank gets no push from the same overlap.
      enemy.node.x = 80 * index
    }
    a.onCollision(b)
    tank.onCollision(b)
    expect([a._pushForce.x, tank._pushForce.x]).toEqual([-30, 0])
  })
})
