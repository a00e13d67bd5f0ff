/*
 * Tests how projectiles live, move and hit, on a firing range with dummy enemies. Opening a range
 * takes the properties of a build, shooting gives back the bullet's controller, and running the
 * range lets battle time pass. Some tests let collisions happen by themselves; others call the
 * update or the hit handler directly, so that one step can be checked without flight or aim.
 */
import { describe, expect, it, vi } from 'vitest'
import { Utils } from '@/core/utils'
import { EffectType, HitType, PropertyType as P, SkillName } from '@/data/vocab'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { Sprite, Vec2 } from '@/engine'
import { GameManager } from '@/managers'
import { countHits, FiringRange, keysOf } from '@/testing/firing-range'
import type { BulletController } from './bullet-controller'

/** A pellet that rests at the place. */
function rest(range: FiringRange, x: number, y: number, setUp: (bullet: BulletController) => void = () => {}) {
  return range.shoot(SkillName.LITTLE_GUN, 'BulletBulletObj_1', {
    createWorldPos: range.at(x, y),
    // The caller's set-up comes last so that it can override these defaults, as the cooldown test
    // does with a much longer life.
    afterInitCallback(bullet) {
      bullet.multiMoveSpeed(0)
      bullet.setLifeTime(1.2)
      setUp(bullet)
    },
  })
}

describe('a projectile', () => {
  it('hits all enemies of one pass, even beyond its limit, and then goes back to its pool', async () => {
    const range = await FiringRange.open()
    const enemies = [await range.dummy(100, 310), await range.dummy(110, 290), await range.dummy(130, 300)]
    // The limit of 2 is below the three enemies in reach. All of them are met in the same pass, so
    // the third is hurt as well.
    const bullet = await rest(range, 115, 300, (made) => made.setMaxDamageCount(2))
    const ended = vi.fn()
    bullet.setDeadCallback(ended)
    await range.run(0.2)
    bullet.startDead()
    expect(enemies.map((enemy) => enemy.getCurHpPercentage() < 1)).toEqual([true, true, true])
    expect(ended).toHaveBeenCalledExactlyOnceWith(range.at(115, 300))
    // Getting the very same object back shows that the dead bullet was returned to the pool and is
    // used again.
    expect(await rest(range, 0, -300)).toBe(bullet)
  })

  it('hits an enemy that it rests on once in each cooldown, whatever that is', async () => {
    const range = await FiringRange.open()
    await range.dummy(0, 300)
    const shots = []
    // Whole twentieths give 39 cooldowns from 0.1 to 2 seconds, without the rounding error that
    // adding 0.05 again and again would build up.
    for (let twentieths = 2; twentieths <= 40; twentieths++) {
      const wait = twentieths * 0.05
      const bullet = await rest(range, 0, 300, (made) => {
        // A count of 0 means no limit, and the life of 100 seconds outlasts the whole run, so the
        // cooldown alone decides the number of hits.
        made.setMaxDamageCount(0)
        made.setLifeTime(100)
        made._damageCooldown = wait
      })
      shots.push({ wait, counter: countHits(bullet) })
    }
    // The first passes may come at any moment; from then on every hit counts.
    await range.run(0.1)
    for (const { counter } of shots) counter.hits = 0
    await range.run(12)
    for (const { wait, counter } of shots) {
      // A cooldown of 0.1 should give 120 hits and one of 2 seconds 6. One hit either way is
      // allowed, since the window may open at any point of a cooldown.
      expect(Math.abs(counter.hits - 12 / wait), `${counter.hits} hits, one each ${wait} s`).toBeLessThanOrEqual(1)
    }
  })

  it('starts each life afresh, whatever the last one was given', async () => {
    const range = await FiringRange.open()
    const first = await rest(range, 0, 300, (bullet) => {
      bullet.setHitType(HitType.DAMAGE_FIRE)
      bullet.setMustCrit(true)
      bullet.multiScale(3)
      bullet.removeDamage()
    })
    // The hook is set just before the bullet dies, with no time run in between, so any call to it
    // would come after that life.
    const oldHook = vi.fn()
    first.setUpdateCallback(oldHook)
    first.startDead()
    await range.run(0.1)
    const second = await range.shoot(SkillName.FIRE_GUN, 'BulletBulletObj_1', {
      afterInitCallback: (bullet) => bullet.addMaxDamageCount(2),
    })
    await range.run(0.1)
    // Without this the checks below would prove nothing, because a newly made bullet has no
    // earlier life to carry over.
    expect(second).toBe(first)
    expect([second.getHitType(), second.isMustCrit(), second.node.box.width]).toEqual([
      HitType.DAMAGE_NORMAL,
      false,
      28,
    ])
    // Adding 2 to an unlimited count must leave it at 0; a plain sum would turn no limit into a
    // limit of 2.
    expect(second.getMaxDamageCount(), 'a record without a limit').toBe(0)
    expect(oldHook).not.toHaveBeenCalled()
  })

  it('turns at a corner one axis an update and lands on the edge of the screen', async () => {
    const range = await FiringRange.open({ [P.BULLET_BOUNCE_BY_WALL]: 1 })
    const bullet = await rest(range, 0, 0)
    const view = new Vec2()
    // Positions are set and read relative to the camera, so the numbers below are screen
    // coordinates with the edges at 960 and 540.
    range.world.getBattleCameraLogicWorldPos(view)
    bullet.setMoveDirection(new Vec2(3, -4))
    bullet.node.worldPosition = new Vec2(991, -571).add(view)
    const state = () => [bullet.node.worldPosition.subtract(view), bullet.getMoveDirection()]
    // With a time step of 0 the bullet does not travel, and any change of place is the bounce
    // itself. It starts 31 beyond both edges with direction (0.6, -0.8): this update puts x back
    // to 960 and turns x, and the next does the same for y at -540.
    bullet.logicUpdate(0)
    expect(state()).toEqual([new Vec2(960, -571), new Vec2(-0.6, -0.8)])
    bullet.logicUpdate(0)
    expect(state()).toEqual([new Vec2(960, -540), new Vec2(-0.6, 0.8)])
  })

  it('bends back to its owner even from straight ahead', async () => {
    const range = await FiringRange.open({ [P.ALL_BULLET_MOVE_AROUND_SELF]: 1 })
    const [bullet] = await range.cast(SkillName.LITTLE_GUN)
    bullet.setLifeTime(1.2)
    await range.run(1.1)
    // A negative dot product means that the bullet is heading against its own offset, and so back
    // rather than further out. It is read at 1.1 seconds, just before its life of 1.2 ends.
    expect(bullet.getMoveDirection().dot(range.placeOf(bullet))).toBeLessThan(0)
  })

  it('stands still in a pause, frames and all, and as a one-shot lives exactly one play of them', async () => {
    const range = await FiringRange.open()
    const blast = await range.shoot(SkillName.LITTLE_GUN, 'BulletExplodeObj')
    const play = blast._anim!.getAnimTime()
    const sprite = blast.node.get(Sprite, 'BaseNode/ImageNode/BulletImg')
    const shown = () => [sprite.frame?.id, blast._picture.node.scaleX, blast._picture.opacity]
    await range.run(0.05)
    GameManager.Instance.setBattlePause(true)
    const before = shown()
    // This second must count neither for the frames nor for the lifetime. Leaving it out, the
    // blast has lived 0.05 seconds less than one play at the first check below and 0.05 more at
    // the second.
    await range.run(1)
    expect(shown()).toEqual(before)
    GameManager.Instance.setBattlePause(false)
    await range.run(play - 0.1)
    expect([blast.needDeleted(), blast.getMaxDamageCount()]).toEqual([false, 0])
    await range.run(0.1)
    expect(blast.needDeleted()).toBe(true)
  })
})

describe('the hit effects of a build', () => {
  // Both effects are in the build for every case, so what differs in the results comes from the
  // weapon record alone.
  const build = { [P.FIRST_ATTACK_POISON]: 1, [P.MELEE_ATTACK_BURN]: 1 }

  it.each([
    ['a ranged shot', SkillName.LITTLE_GUN, { poisoned: [true, false], burned: [false, false] }],
    ['a melee blow', SkillName.TRIPLE_BLADE, { poisoned: [false, false], burned: [true, true] }],
    ['a blast', SkillName.EXPLODE, { poisoned: [false, false], burned: [false, false] }],
  ])('follow the range of %s', async (_, record, expected) => {
    const range = await FiringRange.open(build)
    const enemies = [await range.dummy(400, 0), await range.dummy(-400, 0)]
    const bullet = await range.shoot(record, 'BulletBulletObj_1')
    // The order matters: the first-attack poison goes to the enemy hit first, while the melee burn
    // reaches both.
    for (const enemy of enemies) bullet.onEnemyHit(enemy, HitType.DAMAGE_NORMAL)
    expect({
      poisoned: enemies.map((enemy) => enemy.isPoisoned()),
      burned: enemies.map((enemy) => enemy.isBurned()),
    }).toEqual(expected)
  })

  const wearing = (sign: EffectType) => (enemy: EnemyController) => enemy.getEffectCtr(sign) !== null

  // The check gets the range besides the enemy, because some effects leave no mark on the enemy:
  // they fire another object or add to the player's shield.
  it.each<[P, SkillName, (enemy: EnemyController, range: FiringRange) => boolean]>([
    [P.FIRST_ATTACK_BURN, SkillName.LITTLE_GUN, (enemy) => enemy.isBurned()],
    [P.FIRST_ATTACK_BLEED, SkillName.LITTLE_GUN, (enemy) => enemy.isBleeded()],
    [P.FIRST_ATTACK_STUN, SkillName.LITTLE_GUN, (enemy) => enemy.isStunned()],
    [P.SLOW_DOWN_BY_RANGED_BULLET_FIRST_HIT, SkillName.LITTLE_GUN, (enemy) => enemy.isSlowed()],
    [P.FIRST_ATTACK_EXPLODE, SkillName.LITTLE_GUN, (_, { fired }) => fired.at(-1)?.node.name === 'BulletExplodeObj'],
    [P.MELEE_ATTACK_SHIELD_ADD, SkillName.TRIPLE_BLADE, (_, { stats }) => stats.getShield(0) > 0],
    [P.CURSE_MARK_BY_RANGED_FIRST_HIT, SkillName.LITTLE_GUN, wearing(EffectType.CURSE_SIGN)],
    [P.DAMAGE_TRIGGER_PREPARE_SIGN, SkillName.EXPLODE, wearing(EffectType.PREPARE_SIGN)],
    [P.POISON_SIGN_BY_MELEE_DAMAGE, SkillName.TRIPLE_BLADE, wearing(EffectType.POISON_SIGN)],
    [P.THUNDER_SIGN_BY_RANGED_DAMAGE, SkillName.LITTLE_GUN, wearing(EffectType.THUNDER_SIGN)],
    [
      P.WIND_ATTACK_BY_MELEE_ATTACK,
      SkillName.TRIPLE_BLADE,
      (_, { fired }) => keysOf(fired).includes('BulletWindAttackObj'),
    ],
  ])('include effect %i on a hit of weapon %i', async (effect, record, shows) => {
    const range = await FiringRange.open({ [effect]: 1 })
    const enemy = await range.dummy(400, 0)
    const bullet = await range.shoot(record, 'BulletBulletObj_1')
    // Checked before the hit too, so that an effect already there from the start cannot pass for
    // one that the hit caused.
    expect(shows(enemy, range)).toBe(false)
    bullet.onEnemyHit(enemy, HitType.DAMAGE_NORMAL)
    await range.run(0.2)
    expect(shows(enemy, range)).toBe(true)
  })

  it('spare the hit limit, and roll for a crit even when a burn has spared it already', async () => {
    const range = await FiringRange.open({
      [P.BURN_NOT_REDUCE_DAMAGE_COUNT]: 1,
      [P.CRIT_NOT_REDUCE_DAMAGE_COUNT]: 0.5,
      [P.PIERCE_BY_LUCK]: 0.5,
    })
    const enemy = await range.dummy(400, 0)
    const bullet = await rest(range, 0, 300, (made) => made.setMaxDamageCount(1))
    enemy.burned(0)
    // Mocked only now, so that draws made while setting up are not counted. A draw of 0.9 fails
    // against both chances of 0.5.
    const random = vi.spyOn(Utils, 'randomWithRange').mockReturnValue(0.9)
    bullet.onEnemyHit(enemy, HitType.DAMAGE_CRIT)
    // The burn spares the single hit, yet the crit chance is still drawn; the luck chance is not.
    // That makes one draw, and the limit is not reached.
    expect([random.mock.calls.length, bullet.checkDamageCount()]).toEqual([1, false])
    enemy.burnRecover()
    bullet.onEnemyHit(enemy, HitType.DAMAGE_CRIT)
    // With the burn gone, crit and luck are both drawn and both fail: two more draws make three,
    // and the one allowed hit is used up.
    expect([random.mock.calls.length, bullet.checkDamageCount()]).toEqual([3, true])
    random.mockRestore()
  })
})
