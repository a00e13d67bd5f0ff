import { describe, expect, it, vi } from 'vitest'
import { HitType, PropertyType as P } from '@/data/vocab'
import { Label, PictureLabel } from '@/engine'
import { DataManager, HitManager } from '@/managers'
import { EnemyField } from '@/testing/enemy-field'

const PLACE = { x: 960, y: 540 }

function popups(type: HitType) {
  return HitManager.Instance.getParentNodeByHitType(type)!.children.filter(
    (node) => node.name === `DamageObj_${type}` && node.x < 50000,
  )
}

describe('popups', () => {
  it.each([
    [HitType.DAMAGE_NORMAL, 9999, '9999'],
    [HitType.DAMAGE_CRIT, 12500, ',13K'],
    [HitType.DAMAGE_FIRE, 999999, '[1000K'],
    [HitType.SELF_HEAL_HP, 9999.5, '+10K'],
  ])('of kind %i show %d as %s', async (type, value, text) => {
    const field = await EnemyField.open()
    HitManager.Instance.damageShow(PLACE, type, value)
    await field.run(0.1)
    expect(popups(type)[0].get(PictureLabel, 'DamageText').text).toBe(text)
  })

  it('stop at 301 numbers, and have room again once these are gone', async () => {
    const field = await EnemyField.open()
    for (const count of [400, 5]) {
      for (let i = 0; i < count; i++) HitManager.Instance.damageShow(PLACE, HitType.DAMAGE_NORMAL, 1)
      await field.run(0.1)
      expect(popups(HitType.DAMAGE_NORMAL)).toHaveLength(Math.min(count, 301))
      await field.run(0.6)
    }
  })

  it('obey their switches at once, except dodge and block', async () => {
    const field = await EnemyField.open()
    DataManager.Instance.setDamageText(false)
    DataManager.Instance.setCharText(false)
    const types = [HitType.DAMAGE_CRIT, HitType.TEXT_PRAISE, HitType.TEXT_BLOCK, HitType.SELF_DAMAGE]
    for (const type of types) HitManager.Instance.damageShow(PLACE, type, 1)
    await field.run(0.1)
    expect(types.map((type) => popups(type).length)).toEqual([0, 0, 1, 1])
  })

  it('repeat a word for a talkative build, and let each copy burst', async () => {
    const field = await EnemyField.open({ [P.MORE_TEXT]: 2, [P.EXPLODE_BY_SHOW_TEXT]: 1 })
    const explode = vi.spyOn(field.world.shots, 'createExplodeBullet')
    HitManager.Instance.damageShow(PLACE, HitType.TEXT_TAUNT)
    await field.run(0.3)
    expect(popups(HitType.TEXT_TAUNT).filter((word) => word.get(Label, 'DamageText').text)).toHaveLength(3)
    await field.run(1.1)
    expect([popups(HitType.TEXT_TAUNT).length, explode.mock.calls.length]).toEqual([0, 15])
  })
})
