// The effects that change only how a battle looks or sounds.
import { expect, it, vi } from 'vitest'
import { HitType, PropertyType as P, SkillName, SkillRange, SkillType } from '@/data/vocab'
import { AudioManager, HitManager } from '@/managers'
import { bootQuietField, jumpToDay } from '@/testing'
import { chara, grant } from '@/testing/chara-fixtures'
import { runDodgeEffects } from './dodge'

/**
 * A function, because the case table below is built before any field is booted and chara() must
 * wait for one.
 */
const cast = () => chara()._afterAttackEffect(SkillType.Special, SkillRange.MELEE, SkillName.SPEAR)
const dodge = () => runDodgeEffects(chara().trigger)

it.each([
  ['shouts the name of a skill', P.SPEEK_SKILL_NAME, cast, HitType.TEXT_SKILL_NAME],
  ['is praised for a dodge', P.DODGE_CREATE_TEXT, dodge, HitType.TEXT_PRAISE],
])('a character %s only with the effect', async (_, property, act, word) => {
  const runner = await bootQuietField()
  const shown = vi.spyOn(HitManager.Instance, 'damageShow')
  // The spy is not cleared between rounds, so its calls add up. The count equals the value only in
  // this order: none after 0, one after 1.
  for (const value of [0, 1]) {
    grant({ [property]: value })
    act()
    await runner.run(1)
    // Other hit types pass through damageShow too, so only calls with the expected one are
    // counted.
    expect(shown.mock.calls.filter(([, type]) => type === word)).toHaveLength(value)
  }
})

it('a stiff character glides without walking', async () => {
  const runner = await bootQuietField()
  const gait = vi.spyOn(chara().figure, 'setGait')
  for (const isStiff of [false, true]) {
    grant({ [P.CAN_NOT_ANIM]: Number(isStiff) })
    chara().setMoveDirection({ x: 1, y: 0 })
    await runner.step()
    // Both rounds must report movement; only the gait differs, true for a normal character and
    // false for a stiff one.
    expect([chara().isMoving(), gait.mock.lastCall]).toEqual([true, [!isStiff]])
    await runner.step()
  }
})

it('the music of the bosses plays on an ordinary day for whoever wants it', async () => {
  await bootQuietField()
  const music = vi.spyOn(AudioManager.Instance, 'playMusic')
  // This jump comes before the grant and gives the ordinary song to compare with; day 3 then
  // differs by the effect.
  jumpToDay(2)
  grant({ [P.BOSS_BGM]: 1 })
  jumpToDay(3)
  expect(music.mock.calls.map(([song]) => song)).toEqual(['bgm_battle', 'bgm_boss_1'])
})
