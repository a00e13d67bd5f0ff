// Every prefab of the character's side: its class, the width of its hit box, its pictures and where it goes.
import type { Layer } from '../factory/layers'
import * as areas from './areas'
import * as bows from './bows'
import * as chains from './chains'
import { BulletDaggerController, STAB } from './dagger'
import * as flyers from './flyers'
import * as guards from './guards'
import * as halos from './halos'
import type { Look, Picture } from './looks'
import * as marks from './marks'
import * as rings from './rings'
import * as slashes from './slashes'
import * as strikes from './strikes'
import * as thrown from './thrown'
import type { TimedBullet } from './timed-bullet'
import * as waves from './waves'

/** The folder is under "module/bullet/". */
type Home = readonly [folder: string, layer: Layer]
/**
 * The class is built without arguments. The box is the hit box's width and is separate from the
 * width of any picture in the look, so changing one leaves the other as it was. An entry without a
 * home counts as one at USUAL_HOME.
 */
export type Entry<T> = readonly [type: new () => T, box: number, look: Look, home?: Home]

/**
 * Also the default of pathOf, so an entry that names no home still gets a path: BulletObj2 becomes
 * "module/bullet/prefab/BulletObj2".
 */
export const USUAL_HOME: Home = ['prefab', '_bulletNode']
/**
 * Folder and layer vary independently. This home shares its folder with USUAL_HOME and differs in
 * the layer, while ABOVE_2 shares this layer and differs in the folder. Changing the folder
 * changes the prefab's path; changing the layer does not.
 */
const ABOVE: Home = ['prefab', '_bullet2Node']
const ABOVE_2: Home = ['prefab2', '_bullet2Node']
const BELOW: Home = ['prefab', '_bulletDownNode']
/**
 * Goes to the same layer as BELOW; only the folder in the path differs.
 */
const BELOW_DOWN: Home = ['prefabDown', '_bulletDownNode']
const TOP: Home = ['prefab', '_bulletSpineNode']
const TOP_SPINE: Home = ['prefabSpine', '_bulletSpineNode']
/**
 * The daggers use this layer too, but with the folder "prefab", so they write their home out in
 * their entries.
 */
const BLADES: Home = ['prefab3', '_bullet3Node']

/**
 * Makes a look with a single picture, on which most of the helpers below build. The options are
 * spread last, so they win over what stands before them: a look that brought its own pictures
 * would replace the whole list, not add to it. Looks with several pictures, such as meteor and
 * dagger, are therefore written out in full.
 */
const once = (key: string, picture?: Partial<Picture>, look?: Look): Look => ({
  pictures: [{ key, ...picture }],
  ...look,
})
/**
 * The loop flag stands before the caller's look, so that look could still turn it off. For
 * BulletGroundFireObj the result is one picture of width 120 and loops set to true.
 */
const looped = (key: string, picture?: Partial<Picture>, look?: Look) => once(key, picture, { loops: true, ...look })
/**
 * Sets a turning picture and a loop of 0.4 s, which the caller's look may override. For
 * BulletFlySickleObj it gives a width of 130, one turn, and a look with loops, 0.4 seconds and
 * fadesBase. The width is given apart from the hit box: the axes have pictures of 36 in boxes of
 * 80.
 */
const whirling = (key: string, width: number, look?: Look) =>
  looped(key, { width, turns: 1 }, { seconds: 0.4, ...look })
/**
 * The entries built with it have a hit box of 0, so the 200 is the size of the picture and says
 * nothing about the ring's reach.
 */
const ring = (key: string) => once(key, { name: 'Sprite', square: 200 })
/**
 * For marks on the ground, which have no hit box. The fire marks pass 200 and the dropped sword's
 * mark passes 84 in place of the usual 150.
 */
const scorch = (key: string, width = 150) => once(key, { name: 'Sprite', width })
/**
 * The picture's width of 400 matches the hit box in the halo entries, so the two should change
 * together. The clip is a parameter because BulletEquipHaloObj plays "bagua" where the others play
 * the default.
 */
const halo = (key: string, clip = 'animation') =>
  looped(key, { name: 'Spine', width: 400, turns: 1 }, { seconds: 6, clips: [clip] })
/**
 * The picture starts at 0.15 s of a look of 0.6 s, which leaves it 0.45 s on view. Without clips
 * the field is there but undefined, as for the two plain thunder entries; the advanced ones name
 * theirs.
 */
const bolt = (key: string, name: string, clips?: string[]) =>
  once(key, { name, from: 0.15, width: 170 }, { seconds: 0.6, clips })
/**
 * The picture is 380 wide and is moved by 200 along y, while the hit box comes from the entry: 200
 * for BulletHadokenExObj and 300 for the blades. Only the time and the picture's name vary.
 */
const wave = (key: string, seconds: number, name = 'Spine') => once(key, { name, width: 380, y: 200 }, { seconds })
/**
 * Both sickles draw a picture 30 wider than their hit box: 320 over 290, and 370 over 340.
 */
const swing = (key: string, width: number) => once(key, { name: 'Sprite', width, y: 60 }, { seconds: 0.4 })
/**
 * The four swords that use this have a hit box of 400, the same as the picture's width, so a new
 * size must be set in both places.
 */
const sword = (key: string) => looped(key, { width: 400, turns: 1 }, { seconds: 0.6 })
/**
 * The width serves as the height offset as well, so a larger sword also sits higher: 70 gives a y
 * of 70, and the final sword's 160 gives a y of 160. The fall takes 0.2 s at either size.
 */
const droppedSword = (key: string, width = 70) => once(key, { width, y: width, falls: 0.2 })
/**
 * The four buckets share one picture, and the tint is all that tells their looks apart. Their hit
 * box is 0.
 */
const bucket = (tint: string) => looped('BulletMolotovObj', { tint, turns: 1 }, { seconds: 0.6 })
/**
 * Lists two clips, where BulletAdvancedThunderObj names only "anim_01". The timing stays that of
 * bolt.
 */
const advancedBolt = (key: string) => bolt(key, 'Animation', ['anim_02', 'anim_03'])

/**
 * The two events bracket the part of the swing between 0.05 s and 0.25 s, which is 0.2 s of the
 * 0.35 s look. Their texts are plain strings, so the compiler does not notice when a handler
 * expects a different word. If the look is made shorter, both events must still fall inside it.
 */
const slash = (key: string) =>
  once(
    key,
    { name: 'daoguang', width: 280, y: 20 },
    {
      seconds: 0.35,
      clips: ['Knifelight2'],
      events: [
        { seconds: 0.05, text: 'collisionOn' },
        { seconds: 0.25, text: 'collisionOff' },
      ],
    },
  )

/**
 * Everything hangs on the landing time: the stone falls until then, the explosion starts at that
 * same moment, and the look lasts 0.4 s longer so that the explosion can be seen. A landing at
 * 0.33 s gives a look of 0.73 s, and one at 0.3 s gives 0.7 s. Further pictures are added after
 * these two and bring their own timing; the ring of BulletAdvancedSkyFireBallObj sets none.
 */
const meteor = (lands: number, clip: string, ...more: Picture[]): Look => ({
  seconds: lands + 0.4,
  clips: [clip],
  pictures: [
    { key: 'BulletChaosStoneObj', name: 'stone', part: 'falling', falls: lands, until: lands },
    { key: 'BulletFireBallExplodeObj', name: 'boom', width: 240, from: lands },
    ...more,
  ],
})

/**
 * The times come from STAB, which is kept beside the dagger's controller, so the pictures follow
 * when those numbers change. The phases join without a gap: blood shows from the hit until its own
 * time is over, and the armor break takes the rest. If hit were 0.2, blood 0.3 and armorBreak 0.1,
 * blood would show from 0.2 to 0.5 and the look would last 0.6 s.
 */
const dagger = (key: string): Look => ({
  seconds: STAB.hit + STAB.blood + STAB.armorBreak,
  pictures: [
    { key, name: 'Dagger', width: 110 },
    { key: 'BulletBloodExplodeObj', name: 'Sprite', width: 110, from: STAB.hit, until: STAB.hit + STAB.blood },
    { key: 'BlockBulletEffect', name: 'ArmorBreak', width: 120, from: STAB.hit + STAB.blood },
  ],
})

/**
 * Each key is the last part of a prefab's path, so renaming one changes the path that pathOf
 * builds. The check with satisfies keeps the exact keys and classes for ShotName and ShotOf, which
 * a plain Record annotation would widen to any string and to TimedBullet. Picture and hit box need
 * not be in the same entry: BulletStickObj has a picture and a box of 0, while BulletStickSubObj
 * has a box of 130 and an empty look. Entries that share a class may differ in no more than their
 * picture or box.
 */
export const SHOTS = {
  BulletObj2: [flyers.BulletAdvancedArrowController, 34, once('BulletArrowObj_1', {}, { trail: '#ffffff66' })],
  BulletExObj2: [flyers.BulletAdvancedArrowExController, 44, once('BulletMagicArrowObj', {}, { trail: '#b9a6ff88' })],
  BulletBowObj: [bows.BulletBowController, 34, once('BulletArrowObj_2', {}, { trail: '#ffffff66', fadesBase: true })],
  BulletBowExObj: [bows.BulletBowExController, 44, once('BulletWindArrowObj')],
  BulletThrowMouseObj: [flyers.BulletCommonNoAnimController, 40, once('BulletBaseballBallObj')],
  BulletThrowKeyboardObj: [flyers.BulletCommonNoAnimController, 70, once('BulletWrenchObj')],
  BulletHadokenObj: [flyers.BulletHadokenController, 62, once('BulletHadoukenObj')],
  BulletHadokenExObj: [waves.BulletHadokenExController, 200, wave('BulletLaserObj', 0.6, 'daoguang')],

  BulletBladeObj: [slashes.BulletBladeController, 240, slash('BulletTripleBladeObj_1')],
  BulletBladeObj2: [slashes.BulletBladeController, 240, slash('BulletAngelSwordObj')],
  BulletBladeObj3: [slashes.BulletBladeController, 240, slash('BulletBloodBladeObj')],
  BulletBladeExObj: [waves.BulletBladeExController, 300, wave('BulletTripleBladeObj_3', 0.9), TOP],
  BulletBladeExObj2: [waves.BulletBladeExController, 300, wave('BulletAngelSwordObj', 0.9), TOP],
  BulletBladeExObj3: [waves.BulletBladeExController, 300, wave('BulletBloodBladeObj', 0.9), TOP],
  BulletNewBladeAdvancedExObj: [waves.BulletNewBladeExController, 0, wave('BulletRainbowSwordObj', 0.4), TOP],
  BulletNewBladeAdvancedExDamageObj: [waves.BulletNewBladeExDamageController, 300, {}],
  BulletAdvancedNewBladeBulletObj: [slashes.BulletAdvancedNewBladeBulletController, 130, once('BulletHolyBoObj')],
  BulletNewBladeCircleAdvancedExObj: [
    areas.BulletNewBladeCircleExController,
    100,
    once('BulletBlackSwordObj', { name: 'Spine', width: 390 }),
  ],
  BulletTripleBladeObj: [slashes.BulletTripleBladeController, 90, once('BulletWarriorSwordAttackObj'), ABOVE],
  BulletTripleBladeExObj: [slashes.BulletTripleBladeController, 130, once('BulletEvilFireBoObj'), ABOVE],
  BulletSpearObj: [
    slashes.BulletSpearController,
    250,
    once('BulletSpearObj', { name: 'Sprite' }, { clips: ['bullet_spear_anim'] }),
  ],
  BulletSpearObj2: [
    slashes.BulletSpearController,
    250,
    once('BulletSpearObj2', { name: 'Sprite' }, { clips: ['bullet_spear_anim'] }),
  ],
  BulletSpearExObj2: [
    waves.BulletSpearExController,
    200,
    once('BulletIceSpearObj', { name: 'Spine', width: 150, y: 180 }, { seconds: 0.7 }),
    TOP,
  ],
  BulletAdvancedSickleObj: [slashes.BulletSickleController, 290, swing('BulletShadowSickleObj', 320), ABOVE],
  BulletAdvancedSickleExObj: [slashes.BulletSickleController, 340, swing('BulletDeadGodAttackObj', 370), ABOVE],
  BulletFlySickleObj: [
    flyers.BulletFlySickleController,
    130,
    whirling('BulletMoonObj', 130, { fadesBase: true }),
    ABOVE,
  ],
  BulletAdvancedFlySickleObj: [
    flyers.BulletFlySickleController,
    170,
    whirling('BulletMoonObj2', 170, { fadesBase: true }),
    ABOVE,
  ],
  BulletStickObj: [slashes.BulletStickController, 0, once('BulletBaseballBatObj', { width: 300, y: 160 }), TOP],
  BulletStickExObj: [slashes.BulletStickController, 0, once('BulletBaseballBatObj', { width: 400, y: 220 }), TOP],
  BulletAdvancedStickObj: [slashes.BulletStickController, 0, once('BulletMaceObj', { width: 300, y: 160 }), TOP],
  BulletAdvancedStickExObj: [slashes.BulletStickController, 0, once('BulletMaceObj2', { width: 400, y: 220 }), TOP],
  BulletStickSubObj: [slashes.BulletStickSubController, 130, {}],
  BulletDaggerObj1: [BulletDaggerController, 0, dagger('BulletRecycleDaggerObj'), ['prefab', '_bullet3Node']],
  BulletDaggerObj2: [BulletDaggerController, 0, dagger('BulletRecycleDaggerObj2'), ['prefab', '_bullet3Node']],

  BulletSwordObj: [areas.BulletSwordController, 400, sword('BulletFutureSwordObjM')],
  BulletSwordExObj: [areas.BulletSwordController, 400, sword('BulletFutureSwordObjM2')],
  BulletAdvancedSwordObj: [areas.BulletSwordController, 400, sword('BulletBigBladeObj')],
  BulletAdvancedSwordExObj: [areas.BulletSwordController, 400, sword('BulletBigBladeObj2')],
  BulletDropSwordObj: [strikes.BulletDropSwordController, 130, droppedSword('BulletJudgementSwordObj')],
  BulletDropSwordExObj: [strikes.BulletDropSwordController, 130, droppedSword('BulletJudgementSwordObj2')],
  BulletAdvancedDropSwordObj: [strikes.BulletDropSwordController, 130, droppedSword('BulletJudgementSwordObj3')],
  BulletAdvancedDropSwordExObj: [strikes.BulletDropSwordController, 130, droppedSword('BulletJudgementSwordObj3')],
  BulletEquipDropSwordObj: [strikes.BulletDropSwordController, 130, droppedSword('BulletJudgementSwordObj')],
  BulletAdvancedDropSwordMiddleExObj: [
    strikes.BulletDropSwordFinalController,
    500,
    droppedSword('BulletJudgementSwordObj2', 160),
    TOP,
  ],

  BulletHaloObj: [halos.BulletHaloController, 400, halo('BulletSlowDownAreaObj'), BELOW],
  BulletHaloObj2: [halos.BulletAdvancedHaloController, 400, halo('BulletShadowAreaObj'), BELOW],
  BulletHaloExObj: [halos.BulletHaloExController, 400, halo('BulletHolyNovaObj'), BELOW],
  BulletHaloExObj2: [halos.BulletAdvancedHaloExController, 400, halo('BulletMagicBoObj'), BELOW],
  BulletEquipHaloObj: [halos.BulletHaloExController, 400, halo('BulletIceBoObj', 'bagua'), BELOW_DOWN],
  BulletSelfObj: [areas.BulletSelfController, 160, {}, BELOW],
  BulletDefenderObj: [guards.BulletDefenderController, 70, whirling('BulletFlyShieldObj', 70, { trail: '#ffffff55' })],
  BulletDefenderExObj: [
    guards.BulletDefenderExController,
    90,
    whirling('BulletFlyShieldObj2', 90, { trail: '#ffffff55' }),
  ],
  BulletEquipDefenderObj: [guards.BulletEquipDefenderController, 66, whirling('BulletFlyCircleObj', 66), ABOVE_2],
  BulletRotateBlade1Obj: [guards.BulletRotateBladeController, 110, whirling('BulletRotateBladeObj', 110), BLADES],
  BulletRotateBlade2Obj: [guards.BulletRotateBladeController, 110, whirling('BulletRotateBladeObj2', 110), BLADES],
  BulletRotateBlade3Obj: [guards.BulletRotateBladeController, 110, whirling('BulletRotateBladeObj3', 110), BLADES],

  BulletThunderObj: [strikes.BulletThunderController, 140, bolt('BulletThunderObj', 'Sprite')],
  BulletThunderExObj: [strikes.BulletThunderExController, 160, bolt('BulletThunderObj2', 'Sprite')],
  BulletAdvancedThunderObj: [
    strikes.BulletAdvancedThunderController,
    160,
    bolt('BulletThunderObj3', 'Animation', ['anim_01']),
    ABOVE,
  ],
  BulletAdvancedThunderExObj: [
    strikes.BulletAdvancedThunderExController,
    160,
    advancedBolt('BulletThunderObj4'),
    ABOVE,
  ],
  BulletAdvancedThunderFinalExObj: [
    strikes.BulletAdvancedThunderExController,
    220,
    advancedBolt('BulletThunderObj5'),
    ABOVE,
  ],
  BulletLightningArcObj: [
    guards.BulletLightningArcController,
    90,
    looped('BulletThunderBallObj', { width: 90 }),
    BELOW,
  ],
  BulletLightingChainObj: [chains.BulletLightingChainController, 50, once('BulletLightingChainObj')],
  BulletAdvancedLightingChainObj: [chains.BulletAdvancedLightingChainController, 50, once('BulletLightingChainObj2')],
  BulletLightingChainExObj: [chains.BulletLightingChainExController, 50, looped('BulletLightingChainObj3')],
  BulletAdvancedLightingChainExObj: [chains.BulletLightingChainExController, 50, looped('BulletLightingChainObj4')],

  BulletFreezePinObj: [flyers.BulletFreezePinController, 34, once('BulletIceArrowObj')],
  BulletEquipFreezePinObj: [flyers.BulletFreezePinController, 34, once('BulletIceArrowObj')],
  BulletFreezePinObj2: [
    flyers.BulletAdvancedFreezePinController,
    34,
    once('BulletIceArrowObj2', {}, { trail: '#aee8ff88' }),
  ],
  BulletFreezePinExObj: [
    strikes.BulletFreezePinExController,
    180,
    once('BulletExplodeIceObj', { width: 180, from: 0.15 }, { seconds: 0.55 }),
    BELOW,
  ],
  BulletFreezePinExFlyObj2: [
    flyers.BulletAdvancedFreezePinExFlyController,
    50,
    once('BulletIceArrowObj2', { width: 60 }, { trail: '#aee8ff88' }),
  ],
  BulletFreezePinExObj2: [
    strikes.BulletAdvancedFreezePinExController,
    300,
    once('BulletExplodeIceObj', { width: 300 }, { seconds: 0.35 }),
    ABOVE,
  ],

  BulletBoomerangObj: [thrown.BulletBoomerangController, 80, looped('BulletBoomerangObj')],
  BulletBoomerangObj2: [thrown.BulletBoomerangController, 80, looped('BulletBoomerangObj2')],
  BulletBoomerangExObj: [thrown.BulletSpinBladesController, 96, looped('BulletSpinBladesObj')],
  BulletBoomerangExObj2: [thrown.BulletSpinBladesController, 96, looped('BulletSpinBladesObj2')],
  BulletYoyoObj: [thrown.BulletYoyoController, 68, looped('BulletYoyoObj')],
  BulletAxeObj: [thrown.BulletAxeController, 80, whirling('BulletWrenchObj', 36)],
  BulletAdvancedAxeObj: [thrown.BulletAxeController, 80, whirling('BulletWrenchObj2', 36)],
  BulletAxeExObj: [thrown.BulletAxeExController, 100, whirling('BulletWrenchObj3', 44)],
  BulletAdvancedAxeExObj: [thrown.BulletAdvancedAxeExController, 100, whirling('BulletWrenchObj4', 44)],
  BulletBurnBucketObj: [thrown.BulletBurnBucketController, 0, bucket('#ffffff')],
  BulletBurnBucketExObj: [thrown.BulletBurnBucketExController, 0, bucket('#ffd0b0')],
  BulletBurnBucketObj2: [thrown.BulletAdvancedBurnBucketController, 0, bucket('#c8e0ff')],
  BulletBurnBucketExObj2: [thrown.BulletAdvancedBurnBucketExController, 0, bucket('#e8c0ff')],

  BulletTornadoObj: [flyers.BulletTornadoController, 130, looped('BulletThunderTornadoObj2'), ABOVE_2],
  BulletWhirlwindObj: [
    flyers.BulletWhirlwindController,
    130,
    looped('BulletThunderTornadoObj'),
    ['prefab2', '_bulletNode'],
  ],
  BulletArrowBombObj: [strikes.BulletArrowBombController, 230, once('BulletExplodeObj'), ABOVE_2],
  BulletGroundFireObj: [areas.BulletGroundFireController, 130, looped('BulletFireObj', { width: 120 }), BELOW_DOWN],
  BulletSkyFireBallObj: [strikes.BulletSkyFireBallController, 240, meteor(0.33, 'yunshi_luoshi'), ABOVE_2],
  BulletFlagFireBallObj: [strikes.BulletFlagFireBallController, 240, meteor(0.3, 'boom'), TOP_SPINE],
  BulletAdvancedSkyFireBallObj: [
    rings.BulletAdvancedSkyFireBallController,
    0,
    meteor(0.3, 'boom', { key: 'BulletFireBoObj', name: 'Sprite', square: 200 }),
    TOP_SPINE,
  ],
  BulletFlagFireBallWaveObj: [rings.BulletFlagFireBallWaveController, 0, ring('BulletFireBoObj'), BELOW_DOWN],
  BulletFireRingObj: [rings.BulletFireRingController, 0, ring('BulletFireBoObj')],
  BulletThunderClapObj: [rings.BulletThunderClapController, 0, ring('BulletBackPowerBoObj'), BELOW],
  BulletStickClapObj: [rings.BulletStickClapController, 0, ring('BulletBackPowerBoObj'), BELOW],
  BulletFlagSlowAreaObj: [areas.BulletFlagSlowAreaController, 800, {}, BELOW_DOWN],
  BulletCaishenClapObj: [
    areas.BulletCaishenClapController,
    2200,
    once('BulletHolyNovaObj', { name: 'Spine' }, { seconds: 0.6 }),
    TOP_SPINE,
  ],
} satisfies Record<string, Entry<TimedBullet>>

/**
 * Kept apart from SHOTS because these classes are ground marks, not timed bullets, so their names
 * are not part of ShotName. They all have a hit box of 0 and go to "_bulletDownNode", though from
 * two folders.
 */
export const MARKS = {
  BulletThunderSubObj: [marks.BulletThunderSubController, 0, scorch('BattleRemainExplode_1'), BELOW_DOWN],
  BulletThunderExSubObj: [marks.BulletThunderExSubController, 0, scorch('BattleRemainExplode_2'), BELOW],
  BulletAdvancedThunderSubObj: [marks.BulletAdvancedThunderSubController, 0, scorch('BattleRemainExplode_3'), BELOW],
  BulletAdvancedThunderFinalExSubObj: [
    marks.BulletAdvancedThunderExSubController,
    0,
    scorch('BattleRemainExplode_4'),
    BELOW,
  ],
  BulletSkyFireBallDownObj: [marks.BulletSkyFireBallDownController, 0, scorch('BattleRemainFire_1', 200), BELOW_DOWN],
  BulletFlagFireBallDownObj: [marks.BulletSkyFireBallDownController, 0, scorch('BattleRemainFire_2', 200), BELOW_DOWN],
  BulletAdvancedDropSwordDownExObj: [marks.BulletDropSwordDownController, 0, scorch('BulletBackPowerBoObj', 84), BELOW],
} satisfies Record<string, Entry<marks.GroundMark>>

/** By their whole paths. */
export const EFFECTS = {
  'module/chara/prefab/EffectBurst': [marks.EffectBurstController, 0, once('BulletMagicBlastExplodeObj')],
  'module/chara/prefab/EffectEliteBossCircle': [
    marks.EffectEliteBossCircle,
    0,
    once('BulletEnemyAreaBuffObj', { width: 260, turns: 1 }, { seconds: 2 }),
  ],
  'module/chara/prefab/EffectKillAddProperty': [marks.EffectKillAddProperty, 0, once('CharaLevelUpEffect')],
  'module/chara_effect/prefab/CharaEquipEffect_Fenghuang': [
    marks.EquipFenghuangEffectController,
    0,
    once('BulletPhoenixObj', { name: 'spine', y: 60 }, { seconds: 1, clips: ['ani'] }),
  ],
  'module/bullet/prefab3/BulletRotateBladeEffectObj': [
    marks.BulletRotateBladeEffectController,
    0,
    once('BlockBulletEffect', { name: 'Sprite' }, { seconds: 0.2 }),
  ],
} as const

/**
 * Follows the table by itself: a new entry in SHOTS is a valid name at once, and a removed one
 * breaks the code that still uses it.
 */
export type ShotName = keyof typeof SHOTS
/**
 * Takes the class at the front of the entry and gives the type of its instances, so
 * ShotOf<'BulletBowObj'> is BulletBowController. The class must therefore stay first in an entry.
 */
export type ShotOf<Name extends ShotName> = InstanceType<(typeof SHOTS)[Name][0]>

/** For the creators that are handed a prefab. */
export type ShotPath<Name extends ShotName> = `module/bullet/${string}/${Name}`

/**
 * Reads only the folder, since the layer has no part in the path. The default also covers an
 * undefined home, so the optional last item of an entry can be passed as it is. BulletTornadoObj
 * with ABOVE_2 gives "module/bullet/prefab2/BulletTornadoObj". The name is not checked against the
 * tables.
 */
export function pathOf(name: string, [folder] = USUAL_HOME): string {
  return `module/bullet/${folder}/${name}`
}

/**
 * Keeps what follows the last slash, so "module/bullet/prefab/BulletBowObj" gives "BulletBowObj".
 * The folder is dropped unchecked. The cast is needed because slice returns a plain string; the
 * name is held to SHOTS by the type of the path alone, not at run time.
 */
export function nameOf<Name extends ShotName>(path: ShotPath<Name>): Name {
  return path.slice(path.lastIndexOf('/') + 1) as Name
}
