/*
 * Plays hits against enemies with 1000 health on a test field and compares the health, signs,
 * random draws and statistics that result. The small cases call damaged directly with a build made
 * of the properties under test, so the expected numbers can be worked out by hand. Effects that
 * arrive later need the field to run for a moment before they are checked. The last test instead
 * turns on the whole set of properties at once and looks for crashes and broken numbers.
 */
import { describe, expect, it, vi } from 'vitest'
import { resourceKeys } from '@/battle/world/resource-names'
import { DamageDetailType, EffectType, HitSound, HitType, PropertyType as P, SkillName } from '@/data/vocab'
import { Vec2 } from '@/engine'
import { BattleAnalysisManager, GameManager } from '@/managers'
import { EnemyField } from '@/testing/enemy-field'
import { enemyParam } from '@/testing/enemy-param'
import type { Build } from '@/testing/firing-range'

const {
  DAMAGE_NORMAL: NORMAL,
  DAMAGE_FIRE: FIRE,
  DAMAGE_THUNDER: THUNDER,
  DAMAGE_HOLY: HOLY,
  DAMAGE_BOOM: BOOM,
} = HitType

describe('the damage pipeline', () => {
  // A case holds its name, the build, the hits in order and the total health lost. Blasts grow by
  // half of the base each time, 10 + 15 + 20 = 45. The share of health is taken after the first
  // hit, 200 + 400 + 10 = 610. The finishing hit takes one more than the 50 that remain after 950,
  // hence 1001.
  it.each<[string, Build, [HitType, number][], number]>([
    ['floors', {}, [[NORMAL, 7.9]], 7],
    ['deals at least 1', {}, [[NORMAL, 0.3]], 1],
    [
      'rewards a first thunder hit only',
      { [P.THUNDER_DAMAGE_MULTI_IF_IS_FIRST_HIT]: 1 },
      [
        [THUNDER, 10],
        [THUNDER, 10],
      ],
      30,
    ],
    [
      'rewards a change of element',
      { [P.DAMAGE_MULTI_BY_DIFFERENT_ELEMENT_HIT_TYPE]: 1 },
      [
        [NORMAL, 10],
        [FIRE, 10],
        [FIRE, 10],
        [THUNDER, 10],
      ],
      50,
    ],
    [
      'piles up blasts',
      { [P.EXPLODE_DAMAGE_FOEVER_MULTI_BY_EXPOLDE_DAMAGE]: 0.5 },
      [
        [BOOM, 10],
        [BOOM, 10],
        [BOOM, 10],
      ],
      45,
    ],
    [
      'takes a share of the health once',
      { [P.DAMAGE_BY_ENEMY_CUR_HP]: 0.5 },
      [
        [NORMAL, 200],
        [NORMAL, 10],
      ],
      610,
    ],
    ['finishes the weak', { [P.KILL_BY_HP_LOW]: 0.1 }, [[NORMAL, 950]], 1001],
  ])('%s', async (_, build, hits, lost) => {
    const enemy = await (await EnemyField.open(build)).enemy(500, 0)
    for (const [type, value] of hits) enemy.damaged(0, value, true, type)
    // Health may drop below zero, which is why a loss can exceed 1000.
    expect(1000 - enemy.getCurHp()).toBe(lost)
  })

  // The first hit costs the shield and no health, however large it is; the same hit again then
  // takes its full 500.
  it('spends a shield on a whole hit', async () => {
    const enemy = await (await EnemyField.open()).enemy(500, 0)
    enemy.showEffect(EffectType.SHIELD, true)
    enemy.damaged(0, 500, true)
    expect([enemy.getCurHp(), enemy.getEffectCtr(EffectType.SHIELD)]).toEqual([1000, null])
    enemy.damaged(0, 500, true)
    expect(enemy.getCurHp()).toBe(500)
  })

  // The fire hit is cut to 1, leaving 999. The holy hit takes 600, which leaves 399 and is low
  // enough for a finishing hit. That one is not holy, so it is cut to 1 as well, giving 398. If it
  // could set off another finishing hit, the health would fall further.
  it('lets only holy damage through to the unholy, whom a finishing hit then tries only once', async () => {
    const enemy = await (await EnemyField.open({ [P.KILL_BY_HP_LOW]: 0.5 })).enemy(500, 0)
    enemy.setOnlyDamagedHitType(HOLY)
    enemy.damaged(0, 500, true, FIRE)
    expect(enemy.getCurHp()).toBe(999)
    enemy.damaged(0, 600, true, HOLY)
    expect(enemy.getCurHp()).toBe(398)
  })

  // One charge turns 100 into 150, so 850 health remains, and the sign still has four levels.
  it('adds half to a thunder hit for each charge of a sign that it spends', async () => {
    const field = await EnemyField.open()
    const enemy = await field.enemy(500, 0)
    enemy.showSign(EffectType.THUNDER_SIGN, 0)
    // The sign may appear later than the call that asks for it, so the test waits until the enemy
    // really wears it.
    const sign = await field.runner.waitFor(() => enemy.getEffectCtr(EffectType.THUNDER_SIGN))
    enemy.damaged(0, 100, true, THUNDER)
    expect([enemy.getCurHp(), sign.getRemainLevel()]).toEqual([850, 4])
  })

  it('draws only for chances that the build has and whose conditions hold', async () => {
    const field = await EnemyField.open({
      [P.HEAL_BY_DIFFERENT_DAMAGE_TYPE]: 0.5,
      [P.CREATE_MONEY_BY_KILL_WHEN_FREEZE]: 0.5,
    })
    const enemy = await field.enemy(500, 0)
    // The first fire hit has no predecessor and the second repeats the type, so neither draws.
    // Thunder after fire is a change of type and draws once. The chance on a kill is not drawn,
    // because the enemy survives these hits.
    const draws = [FIRE, FIRE, THUNDER].map((type) => field.chanceDraws(() => enemy.damaged(0, 1, true, type)))
    expect(draws).toEqual([0, 0, 1])
    enemy.frozen(0)
    // Thunder follows thunder, so the chance for a change of type stays out. The one draw belongs
    // to the kill of a frozen enemy.
    expect(field.chanceDraws(() => enemy.damaged(0, 5000, true, THUNDER))).toBe(1)
  })

  // A hit of 1010 overflows by 10, a fifth of which is 2. The property of 2 sets the number of
  // hits, so the other enemy takes 2 twice and ends at 996.
  it('passes on a fifth of the overflow, a little later', async () => {
    const field = await EnemyField.open({ [P.SOLID_DAMAGE_BY_OVERFLOW_DAMAGE]: 2 })
    const [victim, other] = [await field.enemy(500, 0), await field.enemy(-500, 0)]
    victim.damaged(0, 1010, true)
    expect(other.getCurHp()).toBe(1000)
    await field.run(0.15)
    expect([other.getCurHp(), other.life.hits]).toEqual([996, 2])
  })

  // Damage set off by a hit must appear under the same skill as that hit. The total recorded for
  // the skill therefore has to equal the whole loss of health, not just the first point.
  it('counts a random element for the source of the hit that set it off', async () => {
    const field = await EnemyField.open({ [P.RANDOM_ELEMENT_DAMAGE_BY_ELEMENT_DAMAGE]: 1 })
    const enemy = await field.enemy(500, 0)
    enemy.damaged(0, 1, true, FIRE, HitSound.NORMAL, DamageDetailType.SKILL, SkillName.FIRE_GUN)
    const bySkill = BattleAnalysisManager.Instance.getDamageDetailIdMap(0, DamageDetailType.SKILL)
    expect(enemy.life.hits).toBeGreaterThan(1)
    expect(bySkill.get(SkillName.FIRE_GUN)).toBe(1000 - enemy.getCurHp())
  })

  it('lets every third fire hit explode', async () => {
    const field = await EnemyField.open({ [P.BURN_EXPLODE]: 1 })
    const enemy = await field.enemy(500, 0)
    // The replacement does nothing, so explosions are counted without hurting the enemy.
    const explode = vi.spyOn(field.world.shots, 'createExplodeBullet').mockImplementation(() => {})
    // Eight hits contain two complete groups of three; the last two hits must not cause a third
    // explosion.
    for (let i = 0; i < 8; i++) enemy.damaged(0, 1, true, FIRE)
    await field.run(0.3)
    expect(explode).toHaveBeenCalledTimes(2)
  })
})

describe('the trigger tables', () => {
  // Looks for rows that throw or produce invalid numbers in combination, which tests of single
  // properties cannot show.
  it('survive a build that has every property, against every kind of enemy and with every minion', async () => {
    const everything = Object.fromEntries(Object.values(P).map((property) => [property, 0.1]))
    const field = await EnemyField.open(everything)
    // The id is the number after the underscore: a key such as EnemyObj_301 gives 301.
    const ids = resourceKeys('EnemyObj_').map((key) => Number(key.split('_')[1]))
    const chara = field.chara.worldPosition
    for (const id of ids)
      field.world.createEnemy(
        enemyParam(id, { hpRate: 20, lootId: [1], createWorldPos: new Vec2().setBearing(id).scale(400).add(chara) }),
      )
    for (const key of resourceKeys('MinionObj_')) field.world.createMinion(0, Number(key.split('_')[1]), 1, false)
    // The limit of minions does not count those summoned in the same frame, and this build summons thousands.
    field.world.createMinion = () => {}
    GameManager.Instance.switchAutoAttack(0, true)
    await field.run(6)
    // Fewer enemies than were created means that some died, so the run really went through the
    // rows for kills.
    expect(field.world.getAllEnemy().length).toBeLessThan(ids.length)
    // A sum with NaN in it is NaN, so one check covers both health and position. Comparing the
    // filtered list with an empty one shows the broken enemies when the test fails.
    expect(field.world.getAllEnemy().filter((enemy) => Number.isNaN(enemy.getCurHp() + enemy.node.x))).toEqual([])
    expect(field.runner.platform.errors).toEqual([])
  }, 60_000)
})
