/*
 * Checks cooldowns, combos, extra casts and curses on a booted battlefield, from the call to
 * attack down to the volleys asked for. `armed` replaces bullet creation with a spy, so the tests
 * read which skill fired, and with which arguments, without any projectile in flight. Each test
 * then grants properties or buys skills through the shared stats before it attacks.
 */
import { describe, expect, it, vi } from 'vitest'
import { Utils } from '@/core/utils'
import { PropertyType as P, SkillName } from '@/data/vocab'
import { BattleConfigDataManager, BattleObjectManager, BattleProcessManager, CharaDataManager } from '@/managers'
import { bootQuietField, jumpToDay } from '@/testing'
import { chara, grant, stripBuilds } from '@/testing/chara-fixtures'

const stats = () => CharaDataManager.Instance

async function armed(weapon = SkillName.LITTLE_GUN) {
  const runner = await bootQuietField({ weapon })
  stripBuilds()
  // Rebuilding comes after the builds are stripped, because a controller works out its full
  // cooldown when it is constructed.
  chara().skills.rebuild()
  const volleys = vi.spyOn(BattleObjectManager.Instance, 'createBullet').mockImplementation(() => {})
  const record = BattleConfigDataManager.Instance.getSkillData(weapon)
  const skill = chara().getSkillCtrById(weapon)
  if (!record || !skill) throw new Error('The weapon is missing')
  return { runner, volleys, record, skill, fired: () => volleys.mock.calls.map(([, id]) => id) }
}

describe('a weapon', () => {
  it('fires once however often it is asked, and a better build shortens only the next wait', async () => {
    const { volleys, record, skill } = await armed()
    const base = record.getAttackCooldown(1)
    for (let i = 0; i < 4; i++) chara().attack()
    expect(volleys).toHaveBeenCalledOnce()
    grant({ [P.COOLDOWN_ADD]: 20 })
    // The grant leaves the running wait alone: `_attackTime` was set by the cast before it.
    expect(skill.getCd()).toBeCloseTo(base)
    stats().triggerCrazy(0)
    // Takes off nine full cooldowns; the rest is clamped at 0, so the weapon is ready at once.
    skill.reduceCd(9)
    chara().attack()
    // The granted stat halves the wait, and the crazy state multiplies a weapon's base by 0.2.
    expect(skill.getCd()).toBeCloseTo(base * 0.5 * 0.2)
  })

  it('counts a fizzled cast as an attack', async () => {
    const { volleys, skill } = await armed()
    grant({ [P.OLD_GOD_ADD]: 50 })
    const before = stats().getAttackCount(0)
    chara().attack()
    expect([volleys.mock.calls.length, stats().getAttackCount(0) - before, skill.isInCd()]).toEqual([0, 1, true])
  })

  it('with a combo waits longer before and after its third step', async () => {
    const { volleys, record, skill } = await armed(SkillName.TRIPLE_BLADE)
    // After the casts the combo counter stands at 1, 2, 3 and 4, so the next steps are 2, 3, 1 and
    // 2. Only the waits before step 3 and before step 1 are stretched, by custom parameters 1 and
    // 2.
    const waits = [1, 2, 3, 4].map(() => {
      skill.reduceCd(9)
      chara().attack()
      return skill.getCdPercentage()
    })
    // The fourth argument of `createBullet` is the first of the extra cast arguments, here the
    // combo step.
    expect(volleys.mock.calls.map((call) => call[3])).toEqual([1, 2, 3, 1])
    expect(waits).toEqual(
      [1, record.getCustomParam(1), record.getCustomParam(2), 1].map((wait) => expect.closeTo(wait ?? 0)),
    )
  })
})

describe('a skill', () => {
  it('is cast again by a multi cast, which a weapon is not', async () => {
    const { runner, fired } = await armed()
    stats().buySkill(0, SkillName.BOOMERANG, true)
    grant({ [P.MULTI_CAST_RATE_ADD]: 1 })
    chara().attack()
    // The repeat is delayed by `ECHO_DELAY`, so time has to pass before it shows among the
    // volleys.
    await runner.run(0.3)
    expect(fired()).toEqual([SkillName.LITTLE_GUN, SkillName.BOOMERANG, SkillName.BOOMERANG])
  })

  it('links to neither itself, a weapon nor a cursed skill', async () => {
    const { fired } = await armed()
    for (const id of [SkillName.BOOMERANG, SkillName.SPEAR, SkillName.ICE_ARROW]) stats().buySkill(0, id, true, 2)
    chara().realSetSkillCurse([SkillName.SPEAR])
    // The linked skill is drawn at random; twenty tries give a forbidden one ample chance to turn
    // up.
    for (let i = 0; i < 20; i++) chara().triggerLinkedCast(SkillName.BOOMERANG)
    expect(new Set(fired())).toEqual(new Set([SkillName.ICE_ARROW]))
    expect(stats().getCurseSkillLevel(0)).toBe(2)
  })

  it('that was cursed in the morning stays silent', async () => {
    const { fired } = await armed()
    stats().buySkill(0, SkillName.BOOMERANG, true)
    grant({ [P.CURSE_FIRE_ADD]: 2 })
    jumpToDay(2)
    chara().attack()
    expect(fired()).toEqual([SkillName.LITTLE_GUN])
  })

  it('is picked for a curse without a draw from the sequence that two peers share', async () => {
    await armed()
    for (const id of [SkillName.BOOMERANG, SkillName.SPEAR]) stats().buySkill(0, id, true)
    grant({ [P.CURSE_FIRE_ADD]: 1 })
    const nextDrawAfter = (action?: () => void) => {
      BattleProcessManager.Instance.reseedLogicRandom()
      action?.()
      return Utils.randomWithRange(0, 1)
    }
    // Both calls start from the same reseed, so equal values mean that `rollCurses` took nothing
    // from the shared sequence.
    expect(nextDrawAfter(() => chara().skills.rollCurses())).toBe(nextDrawAfter())
    expect(stats().getCurseSkillLevel(0)).toBe(1)
  })

  it('that steers shots stops doing so overnight', async () => {
    await armed()
    stats().buySkill(0, SkillName.AIM_TIME, true)
    chara().attack()
    expect(BattleObjectManager.Instance.isInCharaAimTime(0)).toBe(true)
    // A new day replaces the controller, and the old one's `onDead` has to end the effect.
    jumpToDay(2)
    expect(BattleObjectManager.Instance.isInCharaAimTime(0)).toBe(false)
  })
})
