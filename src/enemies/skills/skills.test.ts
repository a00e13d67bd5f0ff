/*
 * Plays enemy skills in a simulated battle field and checks what can be seen of them: positions,
 * speeds, shots, coins and health. Each test opens its own field, places enemies by record id, and
 * lets time pass with a fixed run or until a condition holds. The ids choose which skills take
 * part, so the outcomes rest on the game's records as well as on the code.
 */
import { describe, expect, it, vi } from 'vitest'
import { insideMap } from '@/battle/world/placement'
import { EffectType, PropertyType, SkillName } from '@/data/vocab'
import { EnemyField } from '@/testing/enemy-field'
import { createEnemyAreaShield } from '../auras/pulses'
import { EnemyBossController } from '../boss/enemy-boss-controller'

describe('enemy skills', () => {
  // The cooldown stands still off screen and starts at zero, so the first shot comes almost at
  // once when the shooter moves into view.
  it('a shooter waits off screen, fires as it comes on, and swells before the next shot', async () => {
    const field = await EnemyField.open()
    const shooter = await field.enemy(0, 700, { id: 401 })
    await field.run(1)
    expect(field.shots).toHaveLength(0)
    shooter.node.y -= 200
    expect(await field.secondsUntil(() => field.shots.length)).toBeLessThan(0.12)
    const body = shooter.node.at('BaseObj')
    expect(body.scaleX).toBe(1)
    // About 0.1 of the 0.8 seconds of wind-up is left at this point, so the swelling stands near 1
    // - 0.1 / 0.8 = 0.875.
    await field.run(field.skill(SkillName.ENEMY_MOVE_ATTACK).getAttackCooldown(1) - 0.1)
    expect(body.scaleX).toBeGreaterThan(1.2)
  })

  it('a charger shows its lane, dashes straight past a dodging target, and then chases again', async () => {
    const field = await EnemyField.open()
    const goat = await field.enemy(400, 0, { id: 501, speedRate: 1 })
    await field.run(0.5)
    expect(field.shown('BattleWarningLineController')[0].at('BaseNode').angle).toBeCloseTo(90)
    // The speed tells the phases apart: a fifth of the usual while it prepares, above the usual in
    // the dash, and the usual again in the chase.
    await field.secondsUntil(() => goat._moveSpeed > goat._originMoveSpeed)
    const { x, y } = goat.node
    // The target dodges after the dash has begun. Steering is off by then, so the charger's y must
    // stay exactly the same until it chases again.
    field.chara.y += 300
    await field.secondsUntil(() => goat._moveSpeed === goat._originMoveSpeed)
    expect([goat.node.y, x - goat.node.x > 400]).toEqual([y, true])
    expect(field.shown('BattleWarningLineController')).toHaveLength(0)
    await field.run(0.2)
    expect(goat.node.y).toBeGreaterThan(y)
  })

  it.each([0, 0.5])('a charger that a buff makes %f faster runs to the end of its lane', async (haste) => {
    const field = await EnemyField.open()
    const goat = await field.enemy(400, 0, { id: 501, speedRate: 1 })
    goat.addSpeedUpBuff(PropertyType.SPEED_MULTI, haste, 10)
    // Read after the buff, so that a speed above this one means the dash and not the haste.
    const usual = goat._moveSpeed
    const lane = await field.runner.waitFor(() => field.shown('BattleWarningLineController')[0])
    const { width, height } = lane.at('BaseNode/ImageNode/PreWarning').box
    await field.secondsUntil(() => goat._moveSpeed > usual)
    const { x } = goat.node
    await field.secondsUntil(() => goat._moveSpeed === usual)
    // The lane's box is longer than the run by half its width, and 30 units of difference are
    // allowed.
    expect(Math.abs(x - goat.node.x - (height - width / 2))).toBeLessThan(30)
  })

  // The target stands where the map ends, so the wall takes away part of the upward movement while
  // the sideways part goes on in full. Moving the target during the run shows that it does not
  // steer.
  it.each([501, 8801])('the charge of %i runs its whole time, and slides along a wall', async (id) => {
    const field = await EnemyField.open()
    field.chara.worldPosition = insideMap({ x: 960, y: 9000 })
    const charger = await field.enemy(-150, -260, { id, speedRate: 1 })
    if (charger instanceof EnemyBossController) charger.syncComboList([SkillName.BOSS_RUN_STRAIGHT])
    await field.secondsUntil(() => charger._moveSpeed > charger._originMoveSpeed)
    const start = charger.node.position
    const way = charger._tempDirection.clone().scale(0.6 * charger._moveSpeed)
    field.chara.x -= 900
    await field.run(0.6)
    const { x, y } = charger.node.position.subtract(start)
    expect(Math.abs(x - way.x)).toBeLessThan(20)
    expect(y).toBeLessThan(way.y - 50)
  })

  it('a shy one backs away from a near target, and returns to a far one', async () => {
    const field = await EnemyField.open()
    const thief = await field.enemy(200, 0, { id: 701, speedRate: 1 })
    await field.run(1)
    expect([field.placeOf(thief).x > 340, thief.isReversed()]).toEqual([true, false])
    // Distance is checked again only when the flight, half a second plus the record's duration,
    // has run out. The second run gives it time to turn back.
    await field.run(1)
    expect(thief._moveSpeed).toBeGreaterThan(0)
  })

  // The first step lights the fuse, as 150 is within its range of 200, and then the bomb is
  // killed. Both the fuse and the death ask for the burst, but it may happen once.
  it('a bomb that is killed while its fuse burns bursts once, and spares the next user of its node', async () => {
    const field = await EnemyField.open()
    const bomb = await field.enemy(150, 0, { id: 904 })
    const explode = vi.spyOn(field.world, 'createCircleWarning')
    await field.runner.step()
    bomb.startDead()
    await field.run(0.75)
    // Takes over the same node while standing too far off to light a fuse of its own. If it died,
    // the first bomb's timer would have outlived its owner.
    const next = await field.enemy(900, 0, { id: 904 })
    await field.runner.waitFor(() => field.shots.length)
    expect(field.placeOf(field.shots[0])).toEqual({ x: 150, y: 0 })
    await field.run(1)
    expect([next === bomb, next.isDead(), explode.mock.calls.length, field.shots.length]).toEqual([true, false, 1, 0])
  })

  it('a treasure bunny sheds a coin for each step of health, ten a hit at most', async () => {
    const field = await EnemyField.open()
    const bunny = await field.enemy(900, 0, { id: 801 })
    const step = field.skill(SkillName.ENEMY_BE_ATTACKED_DROP_MONEY).getAttackCooldown(1)
    // The bunny starts to watch its health from a timer set at its creation, so damage dealt
    // before that runs would shed nothing.
    await field.run(0.1)
    // The first hit gives floor(3.5) = 3 coins and raises the step by a fifth. The second stays
    // below 1.2 steps and gives none, but its loss is kept. The third makes it 101 steps, or 84
    // coins, cut to 10, hence 13 in all.
    const coins = [3.5 * step, step, 100 * step].map((damage) => {
      bunny.damaged(0, damage, true)
      return field.world._lootObjs.length
    })
    expect(coins).toEqual([3, 3, 13])
  })

  // The boss stands 200 from the healer, just as the first enemy does, so it is left out for being
  // a boss and not for its distance. The last enemy is 1000 away. Those healed gain 30 once,
  // although the pulse goes on spreading.
  it('pulses heal each enemy in reach once, wherever it stands, but no boss, and shield anybody', async () => {
    const field = await EnemyField.open()
    const boss = await field.enemy(500, 200, { id: 8801 })
    const [low, high, far] = [await field.enemy(500, -200), await field.enemy(340, 0), await field.enemy(-500, 0)]
    const everybody = [low, high, far, boss]
    for (const enemy of everybody) enemy.damaged(0, 500, false)
    await field.enemy(500, 0, { id: 303 })
    await field.run(0.8)
    expect(everybody.map((enemy) => enemy.getCurHp())).toEqual([530, 530, 500, 500])
    createEnemyAreaShield(boss, field.skill(SkillName.ENEMY_AREA_SHIELD))
    await field.run(0.2)
    expect(boss.getEffectCtr(EffectType.SHIELD)).not.toBeNull()
  })
})
