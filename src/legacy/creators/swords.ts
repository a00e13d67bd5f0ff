/*
 * Makes swords that whirl along with the character and swords that drop in a ring around a fixed
 * place. The exported functions mostly pick a projectile and hand over to whirl or dropRing. A
 * whirl needs a live character node and does nothing without one, while a ring falls back to the
 * place stored in the factory. Two forms add to this: the advanced whirls may cast a sub-skill,
 * and the advanced Ex ring ends with a sword in its middle.
 */
import { SkillName } from '@/data/vocab'
import { heading } from '../compat/bearings'
import type { SubSkillParam } from '../compat/bullet'
import { CHARA_ID } from '../compat/chara-stats'
import type { LegacyRecord } from '../compat/record'
import { LegacyProperty, LegacySkillName, SubSkillId } from '../compat/vocab'
import type { Factory } from '../factory/factory'
import { after, inWaves } from '../factory/put'
import { charaPlace, leaveMark, type Shot, shoot, withChara } from './shoot'

const RING_RADIUS = 200
/** Seconds from the ring to its final strike, and from that to its mark. */
const FINAL_DELAY = 0.2

type Form = `${'' | 'Advanced'}${'Sword' | 'SwordEx'}`
type Ring = [record: LegacyRecord, count: number, interval: number]

function whirl(factory: Factory, record: LegacyRecord, form: Form): void {
  const { config, stats } = factory
  withChara(factory, (chara) =>
    shoot(factory, { name: `Bullet${form}Obj`, record }, (sword) => {
      sword.setFollowNode(chara)
      const group = config.getGroupIdBySkillName(LegacySkillName.ADVANCED_SWORD)
      // The plain forms end here. Both advanced forms ask for the same group, that of the advanced
      // sword.
      if (!form.startsWith('Advanced') || !stats.canUseSubSkillId(group, SubSkillId.FIRE_TORBADO)) return
      // Tells the sub-skill's projectiles which skill they came from.
      const param = { parentSkillName: record.getSkillName() }
      factory.createSubSkillBullet(config.getSkillData(SubSkillId.FIRE_TORBADO), param, CHARA_ID)
    }),
  )
}

export function createSword(factory: Factory, record: LegacyRecord): void {
  whirl(factory, record, 'Sword')
}

export function createSwordEx(factory: Factory, record: LegacyRecord): void {
  whirl(factory, record, 'SwordEx')
}

export function createAdvancedSword(factory: Factory, record: LegacyRecord): void {
  whirl(factory, record, 'AdvancedSword')
}

export function createAdvancedSwordEx(factory: Factory, record: LegacyRecord): void {
  whirl(factory, record, 'AdvancedSwordEx')
}

type Dropped = Pick<
  Shot<`Bullet${'' | 'Advanced'}DropSword${'' | 'Ex'}Obj` | 'BulletEquipDropSwordObj'>,
  'name' | 'param'
>

/** Clockwise from above, around the place where the character stands at the call. */
function dropRing(factory: Factory, shot: Dropped, [record, count, interval]: Ring): void {
  // Read once, so that swords of later waves keep to the same ring while the character walks on.
  const centre = charaPlace(factory)
  const radius = RING_RADIUS * factory.stats.scaleFactorOf(record)
  // With 8 swords they stand 45 degrees apart, so index 2 falls at 90, straight to the right, 200
  // away at a scale of 1.
  inWaves(factory, count, interval, (index) =>
    shoot(factory, {
      ...shot,
      record,
      at: heading((index * 360) / count)
        .scale(radius)
        .add(centre),
    }),
  )
}

export function createDropSword(factory: Factory, ...ring: Ring): void {
  dropRing(factory, { name: 'BulletDropSwordObj' }, ring)
}

export function createDropSwordEx(factory: Factory, ...ring: Ring): void {
  dropRing(factory, { name: 'BulletDropSwordExObj' }, ring)
}

export function createAdvancedDropSword(factory: Factory, ...ring: Ring): void {
  dropRing(factory, { name: 'BulletAdvancedDropSwordObj' }, ring)
}

/** A last, larger sword falls into the middle of the ring. */
export function createAdvancedDropSwordEx(factory: Factory, ...ring: Ring): void {
  const [record, count, interval] = ring
  // Without this a ring of no swords would still drop the middle one.
  if (count <= 0) return
  const { config, stats } = factory
  // Taken in the same call as the ring's own centre, so the two agree when the last sword falls.
  const at = charaPlace(factory)
  dropRing(factory, { name: 'BulletAdvancedDropSwordExObj' }, ring)
  // For 8 swords at 0.1 seconds this is 1 second after the call. The record and the bonus are
  // looked up only then, so buffs gained during the ring count.
  after(factory, interval * count + FINAL_DELAY, () => {
    const final = config.getSkillData(SkillName.CONFIG_EX_ADVANCED_SWORD_FINAL) ?? record
    // A share on top of the record's value: a bonus of 0.5 gives 1.5 times the back power.
    const bonus = stats.getBuffProperty(LegacyProperty.SKILL_SPECIAL_PARAM_UP, final.getSkillGroupId(), true)
    shoot(factory, { name: 'BulletAdvancedDropSwordMiddleExObj', record: final, at }, (sword) =>
      sword.setBackPower(final.getBackPower() * (1 + bonus)),
    )
    // The mark is sized by the ring's record, even when the final sword has one of its own.
    const scale = stats.scaleFactorOf(record)
    leaveMark(factory, { name: 'BulletAdvancedDropSwordDownExObj', at, delay: FINAL_DELAY, scale })
  })
}

export function createEquipDropSword(factory: Factory, record: LegacyRecord, param?: SubSkillParam): void {
  // Keeps the stored place up to date, which charaPlace gives when there is no character node.
  factory._charaTempWorldPos.copy(charaPlace(factory))
  dropRing(factory, { name: 'BulletEquipDropSwordObj', param }, [
    record,
    record.getWaveNum(),
    record.getOnceIntervalCooldown(),
  ])
}
