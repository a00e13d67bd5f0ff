/*
 * Plays the signs out on a simulated field and judges them by the hp the enemy has lost and by
 * whether it still wears a sign. Most cases place one sign through marked, then touch it directly,
 * by an event or by a hit, and let field time pass where timing matters. Explosions are mocked
 * where they are counted, so they add nothing to the loss.
 */
import { describe, expect, it, vi } from 'vitest'
import { EventKey, HitType, PropertyType as P, EffectType as Sign, SignType } from '@/data/vocab'
import { times } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { Sprite } from '@/engine'
import { EventManager } from '@/managers'
import { EnemyField } from '@/testing/enemy-field'
import type { Build } from '@/testing/firing-range'
import { feignProperties } from '@/testing/quiet-field'

/**
 * Far more than the signs here take, so the enemy lives unless a test kills it on purpose.
 */
const HP = 10_000

/** The player's attack is 10. */
async function marked(type: Sign, build: Build = {}, players = 1) {
  const field = await EnemyField.open(build, players)
  const enemy = await field.enemy(500, 0, { hp: HP })
  enemy.showEffect(type, true, 0)
  // The controller may not be there at once after the sign is shown, so the field runs until it
  // is.
  const sign = await field.runner.waitFor(() => enemy.getEffectCtr(type))
  return { field, enemy, sign, lost: () => HP - enemy.getCurHp() }
}

const sprint = () => EventManager.Instance.emit(EventKey.TRIGGER_CHARA_SPRINT, 0)
const emote = () => EventManager.Instance.emit(EventKey.CHARA_EMOJI, 0)
const hit = (enemy: EnemyController, type: HitType, damage = 1) => enemy.damaged(0, damage, true, type)

describe('the timing sign', () => {
  // At attack 10 the ranks' 0.2, 0.5, 1.5 and 3 attacks give 2, 5, 15 and 30. The damage climbs to
  // the middle and falls again as the ring shrinks past its goal; by 3.2 s the sign has gone and
  // the sprint finds nothing.
  it.each([
    [0.5, 2],
    [1.12, 5],
    [1.28, 15],
    [1.5, 30],
    [1.72, 15],
    [2.5, 2],
    [3.2, 0],
  ])('answers a sprint after %d s with %d damage, once', async (seconds, damage) => {
    const { field, enemy, lost } = await marked(Sign.QTE_SIGN)
    await field.run(seconds)
    // The second sprint must add nothing, since the first one removed the sign.
    times(2, sprint)
    expect([lost(), enemy.isSigning()]).toEqual([damage, false])
  })

  it('stands still in a pause, and heeds emotes only in a build for it', async () => {
    const { field, lost } = await marked(Sign.QTE_SIGN)
    await field.run(1.5)
    // Had the ring gone on closing, 3.5 s would have passed and the sign would be gone before the
    // emote.
    await field.pauseFor(2)
    emote()
    expect(lost()).toBe(0)
    feignProperties(0, { [P.EMOJI_CAN_TRIGGER_QTE_SIGN]: 1 })
    emote()
    expect(lost()).toBe(30)
  })

  it('gives the perks of a perfect sprint, and comes back', async () => {
    const { field, enemy, lost } = await marked(Sign.QTE_SIGN, {
      [P.QTE_SIGN_SEEM_AS_PERFECT]: 1,
      [P.DAMAGE_MULTI_BY_QTE_SIGN_PERFECT]: 1,
      [P.QTE_SIGN_DAMAGE_MULIT]: 0.5,
      [P.CREATE_EXPLODE_BY_QTE_SIGN_PERFECT]: 2,
      [P.QTE_SIGN_AGAIN_BY_PERFECT]: 1,
    })
    const explode = vi.spyOn(field.world.shots, 'createExplodeBullet').mockReturnValue()
    // The ring is still at full size, which is a miss; the build lifts it to perfect. The strike
    // is then 3 attacks * 10 * 1.5 * 2 = 90.
    sprint()
    // Longer than the 0.1 s after which the sign comes back.
    await field.run(0.4)
    expect([lost(), explode.mock.calls.length, enemy.isSigning()]).toEqual([90, 2, true])
    expect(field.placeOf(enemy).x).toBeGreaterThan(500)
  })
})

describe('signs', () => {
  it.each<[string, number, number, Sign, Build]>([
    ['prepare', 6, 20, Sign.PREPARE_SIGN, {}],
    ['prepare, two lamps a hit,', 4, 20, Sign.PREPARE_SIGN, { [P.PREPARE_SIGN_COUNT_MORE]: 1 }],
    ['poison', 11, 20, Sign.POISON_SIGN, {}],
    ['angry', 5, 30, Sign.ANGRY_SIGN, {}],
    ['thunder', 7, 0, Sign.THUNDER_SIGN, { [P.THUNDER_SIGN_LEVEL_ADD]: 2 }],
    ['curse', 1, 666, Sign.CURSE_SIGN, {}],
    ['minion', 1, 10, Sign.MINION_SIGN, {}],
    ['crit', 1, 0, Sign.CRIT_SIGN, {}],
    ['ox', 1, 0, Sign.OX_SIGN, {}],
  ])('%s goes at touch %i and deals %i, also when it comes from the pool', async (_, touches, damage, type, build) => {
    const { field, enemy, lost } = await marked(type, build)
    // The second round shows that no count is left over from the first.
    for (const round of [1, 2]) {
      const sign = enemy.getEffectCtr(type)!
      // One touch short of the goal: the loss is still that of the earlier rounds.
      times(touches - 1, () => sign.onTriggerEffect(0))
      expect([lost(), enemy.isSigning()]).toEqual([(round - 1) * damage, true])
      // The first touch fires the sign, and the second must do nothing to one that has ended.
      times(2, () => sign.onTriggerEffect(0))
      expect([lost(), enemy.isSigning()]).toEqual([round * damage, false])
      await field.run(0.1)
      enemy.showEffect(type, true, 0)
    }
  })

  // A plain share would leave 5 * 0.05 = 0.25 s in the second case; 0.5 s is expected, so the
  // shortening has a floor.
  it.each([
    [0, 5],
    [0.95, 0.5],
  ])('a curse shortened by %d goes off after %d s', async (share, seconds) => {
    const { field, lost } = await marked(Sign.CURSE_SIGN, { [P.CURSE_SIGN_CD_MULTI]: share })
    expect(await field.secondsUntil(lost)).toBeCloseTo(seconds, 1)
  })

  it('a poison sign fills only while its enemy is poisoned, and never fires by itself', async () => {
    const { field, enemy, sign, lost } = await marked(Sign.POISON_SIGN)
    const gauge = sign.node.get(Sprite, 'Node/Trigger')
    await field.run(1)
    expect(gauge.fillRange).toBe(0)
    // Keeps the poison itself from taking hp, so that the loss stays at zero.
    vi.spyOn(enemy, 'damaged').mockReturnValue()
    enemy.poisoned(0)
    await field.run(1)
    expect([gauge.fillRange, lost()]).toEqual([expect.closeTo(0.3, 1), 0])
  })

  it('an angry sign calms down between slow emotes', async () => {
    const { field, lost } = await marked(Sign.ANGRY_SIGN)
    // Eight emotes are more than the five that fire it when they come at once, so the second
    // between them must cost it some anger.
    for (let i = 0; i < 8; i++) {
      emote()
      await field.run(1)
    }
    expect(lost()).toBe(0)
    times(5, emote)
    expect(lost()).toBe(30)
  })

  it('seven thunder charges at once make a hit 4.5 times as hard', async () => {
    const build = { [P.THUNDER_SIGN_LEVEL_ADD]: 2, [P.THUNDER_SIGN_COST_ALL_LEVEL]: 1 }
    const { enemy, lost } = await marked(Sign.THUNDER_SIGN, build)
    hit(enemy, HitType.DAMAGE_THUNDER, 100)
    expect([lost(), enemy.isSigning()]).toEqual([450, false])
  })

  it("a together sign passes on the partner's hurt with its owner's bonus, and stays", async () => {
    const { lost } = await marked(Sign.TOGETHER_SIGN, { [P.DAMAGE_MULTI_BY_TOGETHER_SIGN]: 1 }, 2)
    // Each hurt of 7 is doubled by the owner's bonus of 1, so two make 28. The second one counts
    // only because the sign stayed.
    times(2, () => EventManager.Instance.emit(EventKey.CHARA_HURT, 1, 7))
    expect(lost()).toBe(28)
  })

  it.each([0, 1])("a bad luck sign deals a fifth of the player's hp, and stays with a chance of %i", async (stays) => {
    const { field, enemy, lost } = await marked(Sign.BAD_LUCK_SIGN, { [P.BAD_LUCK_SIGN_TRIGGER_NOT_REMOVE]: stays })
    // The normal hit takes 1 hp and leaves the sign alone; the holy one takes 1 more and sets it
    // off. With a sign that stays, the single fifth also shows that its strike does not set it off
    // again.
    hit(enemy, HitType.DAMAGE_NORMAL)
    hit(enemy, HitType.DAMAGE_HOLY)
    expect([lost(), enemy.isSigning()]).toEqual([2 + field.stats.getMaxHp(0) / 5, stays === 1])
  })

  it('an explode sign goes off when it is placed again and when its enemy is killed', async () => {
    const { field, enemy } = await marked(Sign.EXPLODE_SIGN, { [P.EXPLODE_SIGN_TRIGGER_BY_AGAIN]: 1 })
    const explode = vi.spyOn(field.world.shots, 'createExplodeBullet').mockReturnValue()
    enemy.showEffect(Sign.EXPLODE_SIGN, true, 0)
    // The first explosion came from placing the sign again, the second comes from this kill.
    hit(enemy, HitType.DAMAGE_NORMAL, HP)
    expect(explode).toHaveBeenCalledTimes(2)
  })

  it('never cover each other, and close ranks when some go', async () => {
    const { field, enemy } = await marked(Sign.QTE_SIGN)
    for (const type of SignType) enemy.showEffect(type, true, 0)
    await field.run(0.1)
    // The timing sign has no child called Node, so it drops out here and the stickers remain.
    const spots = () => SignType.flatMap((type) => enemy.getEffectCtr(type)?.node.child('Node')?.position ?? [])
    // Positions are compared as text, because a Set would take two equal objects for different
    // ones.
    expect(new Set(spots().map(({ x, y }) => `${x} ${y}`)).size).toBe(12)
    const lowest = Math.min(...spots().map(({ y }) => y))
    for (const type of SignType.slice(0, -1)) enemy.showEffect(type, false)
    // The last sticker left must move to the middle of the bottom row.
    expect(spots()).toMatchObject([{ x: 0, y: lowest }])
  })
})
