/*
 * Drives `HitManager.damageShow` inside an opened `EnemyField` and then inspects the nodes left
 * under the kind's layer. Popups appear only from the next frame on, so the field has to run a
 * little between showing and checking. Two counts matter: `popups` includes those a rival has
 * hidden, while `drawn` leaves out any at opacity 0. The first group of tests checks placing and
 * rivalry with the scatter switched off, the second checks text, caps, switches and lifetimes.
 */
import { afterEach, describe, expect, it, vi } from 'vitest'
import { Utils } from '@/core/utils'
import { HitType, PropertyType as P } from '@/data/vocab'
import { Label, Opacity, PictureLabel } from '@/engine'
import { DataManager, HitManager } from '@/managers'
import { jumpToDay } from '@/testing/battle'
import { EnemyField } from '@/testing/enemy-field'
import { CROWD } from './popup-spots'

const PLACE = { x: 960, y: 540 }

/**
 * Nodes at x 50000 or beyond are left out, so one parked far off the field does not count as
 * showing.
 */
function popups(type: HitType) {
  return HitManager.Instance.getParentNodeByHitType(type)!.children.filter(
    (node) => node.name === `DamageObj_${type}` && node.x < 50000,
  )
}

const FAR = { x: 1500, y: 540 }

const drawn = (type: HitType) => popups(type).filter((node) => node.get(Opacity).opacity > 0)
const textsOf = (type: HitType) => drawn(type).map((node) => node.get(PictureLabel, 'DamageText').text)

async function showAll(field: EnemyField, type: HitType, values: number[], place = FAR) {
  for (const value of values) HitManager.Instance.damageShow(place, type, value)
  await field.run(0.05)
}

describe('popups on one spot', () => {
  // Without their scatter.
  const open = () => {
    // `damageShow` multiplies its scatter by this roll, so 0 puts popups for one place on exactly
    // the same point, and the outcome depends on `PopupSpots` alone.
    vi.spyOn(Utils, 'randomWithRange').mockReturnValue(0)
    return EnemyField.open()
  }
  afterEach(() => vi.restoreAllMocks())

  it.each([HitType.DAMAGE_NORMAL, HitType.TEXT_SWIFT_CAST])(
    'all show in a sparse fight, apart: kind %i',
    async (type) => {
      // Four live popups are far below `CROWD`, so each newcomer moves to a free slot. The numbers
      // take their own place, one line up, one width to the left and one to the right; the words
      // stack upwards in lines of 42.
      await showAll(await open(), type, [5, 5, 5, 5])
      const places = drawn(type).map((node) => node.at('DamageText').position)
      expect(new Set(places.map(({ x, y }) => `${x} ${y}`)).size).toBe(4)
    },
  )

  it('turn faint while a hero walks under them', async () => {
    const field = await open()
    await showAll(field, HitType.DAMAGE_NORMAL, [5])
    const fader = popups(HitType.DAMAGE_NORMAL)[0].get(Opacity)
    expect(fader.opacity).toBe(255)
    // The number rests `NUMBER_RISE` (66) above its hit, at y 606. A hero at y 600 is 6 away, well
    // inside the 76 that `coversHero` allows, so the opacity drops to 44.
    field.chara.setWorldPosition(FAR.x, FAR.y + 60)
    await field.run(0.05)
    expect(fader.opacity).toBeLessThan(60)
  })

  it('yield to a larger one in a crowd, to any once they are old, and never to another group', async () => {
    const field = await open()
    // Exactly `CROWD` shields make the field crowded. They belong to another group and so compete
    // for no spot with the damage numbers.
    const crowd = () => showAll(field, HitType.SELF_GAIN_SHIELD, Array<number>(CROWD).fill(1), { x: 0, y: 0 })
    await crowd()
    await showAll(field, HitType.DAMAGE_NORMAL, [5, 9, 7])
    await showAll(field, HitType.SELF_HEAL_HP, [99])
    // 5 takes the spot, 9 hides it for being larger, and 7 loses to a 9 that is still fresh. The
    // losers stay alive at opacity 0, hence three nodes but one text. The heal of 99 is larger
    // still, yet hides nothing outside its group.
    expect([textsOf(HitType.DAMAGE_NORMAL), popups(HitType.DAMAGE_NORMAL).length]).toEqual([['9'], 3])
    await field.run(0.3)
    // The 9 is now older than 0.3 seconds, so even a 2 replaces it. The shields live for 0.6
    // seconds and about 0.45 have passed, so the crowd still stands; a longer wait above would end
    // it.
    await showAll(field, HitType.DAMAGE_NORMAL, [2])
    expect(textsOf(HitType.DAMAGE_NORMAL)).toEqual(['2'])
    await field.run(1)
    await showAll(field, HitType.DAMAGE_NORMAL, [1, 1, 1, 1])
    expect(drawn(HitType.DAMAGE_NORMAL)).toHaveLength(4)
  })

  it('say nothing again in a crowd while it can still be read, wherever it comes', async () => {
    const field = await open()
    await showAll(field, HitType.SELF_GAIN_SHIELD, Array<number>(CROWD).fill(1), { x: 0, y: 0 })
    // Only the group of words in letters is checked for repeats, by kind and value and regardless
    // of place. Dodge is a group of its own, so its second copy shows because it rests far from
    // the first.
    for (const [type, shown] of [
      [HitType.TEXT_SWIFT_CAST, 1],
      [HitType.TEXT_DODGE, 2],
    ]) {
      await showAll(field, type, [0])
      await showAll(field, type, [0], { x: 300, y: 1000 })
      expect(drawn(type)).toHaveLength(shown)
    }
  })
})

describe('popups', () => {
  // Values are rounded before they are formatted, so 9999.5 becomes 10000 and reads 10K, while
  // 9999 is still written out in full. The leading characters are the emblems in the picture font.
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

  // `hasRoomFor` lets a popup in while the count is still equal to the cap, so one more than the
  // cap gets through. The count rises inside `damageShow` itself, which is why 400 calls within
  // one frame are stopped as well.
  it('stop at 301 numbers, and have room again once these are gone', async () => {
    const field = await EnemyField.open()
    for (const count of [400, 5]) {
      for (let i = 0; i < count; i++) HitManager.Instance.damageShow(PLACE, HitType.DAMAGE_NORMAL, 1)
      await field.run(0.1)
      expect(popups(HitType.DAMAGE_NORMAL)).toHaveLength(Math.min(count, 301))
      // Together with the 0.1 above this outlasts `NUMBER_SECONDS`, so the numbers are recycled
      // and their count is given back before the next round.
      await field.run(0.6)
    }
  })

  it('obey their switches at once, except dodge and block', async () => {
    const field = await EnemyField.open()
    DataManager.Instance.setDamageText(false)
    DataManager.Instance.setCharText(false)
    // Crits obey the damage switch and praise the one for words. Block passes without a switch,
    // and self damage has a switch of its own that is left alone here.
    const types = [HitType.DAMAGE_CRIT, HitType.TEXT_PRAISE, HitType.TEXT_BLOCK, HitType.SELF_DAMAGE]
    for (const type of types) HitManager.Instance.damageShow(PLACE, type, 1)
    await field.run(0.1)
    expect(types.map((type) => popups(type).length)).toEqual([0, 0, 1, 1])
  })

  it('return to their pool when a day begins under them', async () => {
    const field = await EnemyField.open()
    await showAll(field, HitType.TEXT_TAUNT, [0])
    jumpToDay(2)
    // Longer than `WORD_SECONDS`, so the word must be gone whether the new day or its own timer
    // ended it.
    await field.run(1.5)
    expect(popups(HitType.TEXT_TAUNT)).toEqual([])
  })

  it('repeat a word for a talkative build, and let each copy burst', async () => {
    // `MORE_TEXT` adds to the one copy that always shows, giving 3, started 0.1 seconds apart.
    // Each copy sets off 5 blasts when it expires, which makes the 15 below.
    const field = await EnemyField.open({ [P.MORE_TEXT]: 2, [P.EXPLODE_BY_SHOW_TEXT]: 1 })
    const explode = vi.spyOn(field.world.shots, 'createExplodeBullet')
    HitManager.Instance.damageShow(PLACE, HitType.TEXT_TAUNT)
    await field.run(0.3)
    expect(popups(HitType.TEXT_TAUNT).filter((word) => word.get(Label, 'DamageText').text)).toHaveLength(3)
    await field.run(1.1)
    expect([popups(HitType.TEXT_TAUNT).length, explode.mock.calls.length]).toEqual([0, 15])
  })
})
