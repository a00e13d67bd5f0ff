// Which volley or creator serves which skill.
import { SkillName as Live } from '@/data/vocab'
import { times } from '@/effects'
import type { SubSkillRequest } from '../compat/bullet'
import type { LegacyRecord } from '../compat/record'
import { LegacySkillName as Old } from '../compat/vocab'
import type { Factory } from '../factory/factory'
import * as elements from './elements'
import * as equipment from './equipment'
import { createThrowMonitor, createThrowMouse } from './fans'
import * as lightning from './lightning'
import { charaPlace, eachWave, toNearestEnemy } from './shoot'
import * as swings from './swings'
import * as swords from './swords'
import type { Cast } from './volleys'
import * as kinds from './volleys'

/**
 * Fits a chain creator that wants a fourth argument into the Cast shape. The first custom
 * parameter is read inside the callback, so every wave that eachWave starts asks the record again
 * instead of sharing a value taken at the cast. Both lightning chain skills use this for their
 * ordinary form. The type of `create` is taken from createLightingChain, so the advanced creator
 * has to keep a matching signature.
 */
const links =
  (create: typeof lightning.createLightingChain): Cast =>
  (factory, record, chara) =>
    eachWave(factory, record, () => create(factory, record, chara, record.getCustomParam(0)))

/**
 * Repeats a creator that already has the Cast shape, once per wave: a wave number of 3 gives three
 * calls with the same arguments. The index is not passed on, so a creator cannot tell which of the
 * calls it is serving, and no interval is passed either. Any spacing in time would have to come
 * from the creator itself.
 */
const beams =
  (create: Cast): Cast =>
  (factory, record, chara) =>
    times(record.getWaveNum(), () => create(factory, record, chara))

/**
 * Calls the creator a single time and leaves the handling of the whole volley to it, giving it the
 * wave number and the interval. The order here is count, then interval, while `given` passes
 * interval, then count. Both are plain numbers, so the compiler would not notice a swap when a
 * creator is moved from one helper to the other. The character is dropped, since these creators do
 * not take it.
 */
const swordRing =
  (create: typeof swords.createDropSword): Cast =>
  (factory, record) =>
    create(factory, record, record.getWaveNum(), record.getOnceIntervalCooldown())

/** For the creators that take their prefab, and the record's rhythm beside the record. */
const given =
  <Path extends string>(
    path: Path,
    create: (
      factory: Factory,
      path: Path,
      ...rest: [record: LegacyRecord, interval: number, count: number, isEx: boolean]
    ) => void,
  ): Cast =>
  (factory, record) =>
    create(factory, path, record, record.getOnceIntervalCooldown(), record.getWaveNum(), record.isEx())

/** A skill with one cast uses it for both forms. */
export const CASTS: Readonly<Partial<Record<number, readonly [ordinary: Cast, ex?: Cast]>>> = {
  [Old.ADVANCED_NORMAL]: [
    kinds.aimedWaves('BulletObj2', 'normal_attack'),
    kinds.aimedWaves('BulletExObj2', 'normal_attack'),
  ],
  [Old.BLADE]: [kinds.bladeWaves('BulletBladeObj'), kinds.thrustWaves('BulletBladeExObj')],
  [Old.ADVANCED_BLADE_JUSTICE]: [kinds.bladeWaves('BulletBladeObj2'), kinds.thrustWaves('BulletBladeExObj2')],
  [Old.ADVANCED_BLADE_EVIL]: [kinds.bladeWaves('BulletBladeObj3'), kinds.thrustWaves('BulletBladeExObj3')],
  [Old.ADVANCED_NEWBLADE]: [kinds.bladeWaves('BulletBladeObj2'), kinds.thrustsWithCompanion],
  [Old.DEFENDER]: [kinds.ring('BulletDefenderObj'), kinds.ring('BulletDefenderExObj')],
  [Old.THUNDER]: [lightning.createThunder],
  [Old.HALO]: [kinds.halo('BulletHaloObj'), kinds.halo('BulletHaloExObj')],
  [Old.ADVANCED_HALO]: [kinds.halo('BulletHaloObj2'), kinds.halo('BulletHaloExObj2')],
  [Live.BOOMERANG]: [kinds.returningWaves('BulletBoomerangObj'), kinds.returningBurst('BulletBoomerangExObj')],
  [Old.ADVANCED_BOOMERANG]: [
    kinds.returningWaves('BulletBoomerangObj2'),
    kinds.returningBurst('BulletBoomerangExObj2'),
  ],
  [Old.BOW]: [kinds.bouncingArrows, kinds.homingArrows],
  [Old.BURNBUCKET]: [kinds.bucketWaves('BulletBurnBucketObj'), kinds.bucketWaves('BulletBurnBucketExObj')],
  [Old.ADVANCED_BURNBUCKET]: [kinds.bucketWaves('BulletBurnBucketObj2'), kinds.bucketWaves('BulletBurnBucketExObj2')],
  [Old.AXE]: [kinds.axeWaves('BulletAxeObj'), kinds.axeBurst],
  [Old.ADVANCED_AXE]: [kinds.axeWaves('BulletAdvancedAxeObj'), kinds.axeRing],
  [Old.FREEZEPIN]: [kinds.aimedWaves('BulletFreezePinObj'), kinds.pinStrikes],
  [Old.ADVANCED_FREEZEPIN]: [kinds.pinFan, kinds.pinDrops],
  [Old.HADOKEN]: [() => {}],
  [Old.ADVANCED_SPEAR]: [kinds.spearWaves, kinds.thrustWaves('BulletSpearExObj2')],
  [Live.SELF_COLLISION]: [kinds.selfBody],
  [Live.LITTLE_GUN]: [createThrowMouse],
  [Live.SPEAR]: [createThrowMonitor],
  [Live.LIGHTING_CHAIN]: [links(lightning.createLightingChain), beams(lightning.createLightingChainEx)],
  [Old.ADVANCED_LIGHTING_CHAIN]: [
    links(lightning.createAdvancedLightingChain),
    beams(lightning.createAdvancedLightingChainEx),
  ],
  [Old.SWORD]: [swords.createSword, swords.createSwordEx],
  [Old.ADVANCED_SWORD]: [swords.createAdvancedSword, swords.createAdvancedSwordEx],
  [Old.DROP_SWORD]: [swordRing(swords.createDropSword), swordRing(swords.createDropSwordEx)],
  [Old.ADVANCED_DROP_SWORD]: [swordRing(swords.createAdvancedDropSword), swordRing(swords.createAdvancedDropSwordEx)],
  [Old.STICK]: [
    given('module/bullet/prefab/BulletStickObj', swings.createStick),
    given('module/bullet/prefab/BulletStickExObj', swings.createStick),
  ],
  [Old.ADVANCED_STICK]: [
    given('module/bullet/prefab/BulletAdvancedStickObj', swings.createStick),
    given('module/bullet/prefab/BulletAdvancedStickExObj', swings.createStick),
  ],
  [Old.ADVANCED_SICKLE]: [
    given('module/bullet/prefab/BulletAdvancedSickleObj', swings.createSickle),
    given('module/bullet/prefab/BulletAdvancedSickleExObj', swings.createSickle),
  ],
  [Old.ADVANCED_THUNDER]: [
    given('module/bullet/prefab/BulletAdvancedThunderObj', lightning.createAdvancedThunder),
    given('module/bullet/prefab/BulletAdvancedThunderExObj', lightning.createAdvancedThunder),
  ],
  [Old.ADVANCED_TRIPLEBLADE]: [
    given('module/bullet/prefab/BulletTripleBladeObj', swings.createTripleBlade),
    given('module/bullet/prefab/BulletTripleBladeExObj', swings.createTripleBlade),
  ],
}

/**
 * Keyed by the skill name of the record, like CASTS, but with one creator per skill and no choice
 * between an ordinary and an ex form. Each entry is called with the factory, the record, the
 * optional parameter and the optional character id. A creator listed directly may declare fewer
 * parameters and then ignores the rest, as createEquipHalo does with the id. The table is partial:
 * a skill without an entry yields undefined, which createSubSkillBullet skips, so adding a
 * sub-skill means adding its line here.
 */
export const SUB_SKILLS: Readonly<Partial<Record<number, (factory: Factory, ...request: SubSkillRequest) => void>>> = {
  [Live.TORNADO]: elements.createTornado,
  [Live.THUNDERCLAP]: elements.createThunderClap,
  // The direction is worked out once, at the moment of the call, and handed over as a value. The
  // request's parameter and character id are not forwarded, so nothing in them can influence the
  // stick clap.
  [Live.STICKCLAP]: (factory, record) => swings.createStickClap(factory, record, toNearestEnemy(factory), 1),
  [Live.SUBSKILL_THUNDERCLAP]: elements.createThunderClap,
  [Live.SUBSKILL_FIRERING]: elements.createFireRing,
  // The bomb goes off where the request says, or at the character's place if the request has no
  // parameter or no position in it. The choice is made here because createArrowBomb demands a
  // place and takes no request. Only null and undefined trigger the fallback, so a position at the
  // origin is kept.
  [Live.SUBSKILL_ARROWBOMB]: (factory, record, param) =>
    elements.createArrowBomb(factory, record, param?.pos ?? charaPlace(factory)),
  [Live.SUBSKILL_LIGHTNING_ARC]: lightning.createLightningArc,
  [Live.SUBSKILL_FLY_SICKLE]: swings.createFlySickle,
  [Live.SUBSKILL_ADVANCED_FLY_SICKLE]: swings.createAdvancedFlySickle,
  [Live.WHIRLWIND]: elements.createWhirlwind,
  [Live.EQUIP_HALO]: equipment.createEquipHalo,
  [Live.EQUIP_DEFENDER]: equipment.createEquipDefender,
  [Live.SKY_FIREBALL]: elements.createSkyFireBall,
  [Live.ADVANCED_SKY_FIREBALL]: elements.createAdvancedSkyFireBall,
  [Live.BATTLE_FLAG_SKY_FIREBALL]: elements.createBattleFlagSkyFireBall,
  [Live.EQUIP_DROPSWORD]: swords.createEquipDropSword,
  [Live.EQUIP_FREEZEPIN]: equipment.createEquiFreezePin,
  [Live.GROUND_FIRE]: elements.createGroundFire,
  [Live.BATTLE_FLAG_FIREBALL_WAVE]: elements.createFlagFireBallWave,
  [Live.BATTLE_FLAG_FREEZE_SLOW]: elements.createBattleFlagSlowArea,
  // This creator is a method of the factory and not an imported function, so it has to be called
  // through the instance that arrives with the request. The rest of the request is passed on
  // whole.
  [Live.PHOENIX_REVIVE_WAVE]: (factory, ...request) => factory.createPhoenixWave(...request),
}
