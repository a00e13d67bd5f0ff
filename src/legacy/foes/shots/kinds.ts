// Every prefab that an enemy's attack puts on the field: its path, its class and its look.
import {
  EnemyBulletFlowerController,
  EnemyBulletFollowFireBallController,
  EnemyBulletShiftController,
} from '@/enemies/attacks/boss-flyers'
import type { EnemyBulletController } from '@/enemies/attacks/enemy-bullet-controller'
import { EnemyBulletFlyUpToGroundController } from '@/enemies/attacks/strike-projectiles'
import type { Layer } from '../../factory/layers'
import type { Look } from '../look'
import { LegacyEnemyBullet } from './base'
import * as fly from './flyers'
import * as ground from './ground'
import * as mark from './markers'
import * as strike from './strikes'

/**
 * Keeps what is seen apart from what hurts: `width` and `length` shape the picture, `size` alone
 * sets the hit circle. The spear shows 290 wide and hurts over 244. Without a `size`, a change of
 * `width` changes the hit circle as well.
 */
export interface ShotLook extends Look {
  /** The diameter of the hit circle; half of the picture, unless given. */
  size?: number
  /** Stretches the picture ahead, from its foot. */
  length?: number
  /**
   * Turns the picture inside the prefab and leaves the root as it is; 0 when absent.
   */
  angle?: number
  /** The name of further children, from the table in `prefabs.ts`. */
  extra?: 'warning' | 'streak' | 'ring' | 'embers' | 'smoke' | 'label'
}

/**
 * One row of the shot table. The prefab is built from `path`, `type` and `look`; `layer` plays no
 * part in that. T carries the controller class, so `SHOTS.slash` still offers `setBladeDirection`
 * to the type checker.
 */
export interface Kind<T extends EnemyBulletController = EnemyBulletController> {
  /**
   * Key under which `prefabs.ts` registers the builder, so it must be unique: of two kinds with
   * one path, the later would replace the earlier. The part after the last slash also names the
   * root node.
   */
  readonly path: string
  readonly layer: Layer
  /**
   * Must be constructible without arguments, since the prefab attaches the class and not a ready
   * instance.
   */
  readonly type: new () => T
  readonly look: ShotLook
}

/**
 * The first call fixes folder and layer, and the function that it returns makes one kind per call.
 * `boss('BladeObj', ...)` gives `module/enemy_bullet/prefabBoss/EnemyBulletBladeObj` on
 * `_enemyBulletBossNode`. Names come without `EnemyBullet`, which is added here. T is inferred
 * from `type`, so the table keeps each concrete class.
 */
const folder =
  (prefix: string, usualLayer: Layer) =>
  <T extends EnemyBulletController>(name: string, type: new () => T, look: ShotLook): Kind<T> => ({
    path: `module/${prefix}/EnemyBullet${name}`,
    layer: usualLayer,
    type,
    look,
  })

const plain = folder('enemy_bullet/prefab', '_enemyBulletNode')
const boss = folder('enemy_bullet/prefabBoss', '_enemyBulletBossNode')
/**
 * `SCORCH` spells out this same folder and layer by hand, so a change here has to be repeated
 * there.
 */
const down = folder('enemy_bullet/prefabDown', '_enemyBulletDownNode')
/**
 * The folder is `bullet_warning`, yet the last part of the path still begins with `EnemyBullet`,
 * as in `EnemyBulletLineWarningObj`.
 */
const warning = folder('bullet_warning/prefab', '_warningNode')
const label = folder('enemy_bullet/prefabLabel', '_labelNode')
/**
 * Changes the layer on a copy, while the path stays that of the folder: `flame` keeps its
 * `prefabBoss` path but belongs to `_bulletNode`. `layer` has to follow the spread, or the old one
 * would win.
 */
const on = <K extends Kind>(layer: Layer, kind: K): K => ({ ...kind, layer })

/** Makes a danger of a picture that the players' weapons use. */
const HOSTILE = '#ff6a4a'

/**
 * `more` is spread last, so it can replace even the picture.
 */
const shot = (name: string, more?: Partial<ShotLook>): ShotLook => ({ picture: `EnemyBullet${name}`, ...more })
/**
 * The tint stands before the spread so that a caller can choose another; `rollRock` gives only a
 * size and keeps the hostile one.
 */
const borrowed = (name: string, more?: Partial<ShotLook>): ShotLook => ({
  picture: `Bullet${name}`,
  tint: HOSTILE,
  ...more,
})
/**
 * Sized by its hit circle, with a picture 30% wider: 180 gives a width of 234, and 340 gives 442.
 */
const bolt = (size: number, seconds: number) => borrowed('ThunderObj', { size, seconds, width: 1.3 * size })
/**
 * The picture is a third wider than the hit circle: 300 gives 399. Under `warned` the marker for
 * that size is 356 wide, so the burst reaches a little past it.
 */
const blast = (size: number, seconds: number) => shot('ExplodeObj', { size, seconds, width: 1.33 * size })
const disc = (size: number) => shot('FollowSwordObj', { size, width: 1.1 * size })
/**
 * Gives no `size`, so the danger grows in step with the picture: `waveC` at 360 has twice the hit
 * circle of `groundWave` at 180.
 */
const wave = (width: number) => shot('MoveAttackObj6', { width })
/**
 * Has the widest margin of these helpers: a size of 110 shows 187 wide, so much of the flame's
 * edge does not hurt.
 */
const fire = (size: number) => shot('GroundFireObj', { size, width: 1.7 * size })
/**
 * The fixed size lets the picture change without the danger: `dropSword2` widens it to 130 and
 * still hurts over 100.
 */
const falling = (name: string) => shot(name, { angle: 180, size: 100 })
/**
 * Without an argument the `tint` key is present but undefined. That loses nothing with `shot`,
 * which sets no tint; `borrowed` would lose its own to it.
 */
const hammer = (tint?: string) => shot('FireStoneObj', { tint, extra: 'embers' })
/**
 * Adds the child named `Warning`, which timed strikes look up by that name and show until they
 * begin. A look has room for one extra, so this replaces any that it had. The marker is 56 wider
 * than the hit circle: for `jumpCircle` 344 + 56 = 400, the width of its own picture, which
 * therefore fills the marker when fully grown.
 */
const warned = (look: ShotLook): ShotLook => ({ ...look, extra: 'warning' })
/**
 * `length` becomes the height of the picture. The growing lines read that height on load and take
 * it as their limit unless `setEnds` gets a `maxLength`, so the 900 in their rows also decides how
 * far they reach.
 */
const line = (length: number): ShotLook => ({ picture: 'BattleWarningLineBigController', width: 130, length })
/**
 * One object shared by several marks and by `SCORCH`, so a change in place would reach them all. A
 * kind that differs must copy it, as `trail` does to add a length.
 */
const CRATER: ShotLook = { picture: 'BattleRemainExplode_1', width: 220 }

// biome-ignore format: a table
export const SHOTS = {
  move: plain('MoveAttackObj', LegacyEnemyBullet, shot('MoveAttackObj')),
  move2: plain('MoveAttack2Obj', fly.EnemyBulletAnimationController, shot('GlostFireFrontObj')),
  move3: plain('MoveAttack3Obj', LegacyEnemyBullet, shot('MoveAttackObj3')),
  move4: plain('MoveAttack4Obj', LegacyEnemyBullet, shot('MoveAttackObj4')),
  fireBall: plain('FireBallObj', fly.EnemyBulletFireBallController, shot('FollowFireBallObj')),
  stand: plain('StandAttackObj', LegacyEnemyBullet, shot('MoveAttackObj5')),
  dead: plain('DeadAttackObj', LegacyEnemyBullet, shot('RotateAttackObj')),
  sector: plain('MoveSectorAttackObj', fly.EnemyBulletSimpleAnimationController, shot('MoveAttackObj7')),
  circle: plain('MoveCircleAttackObj', fly.EnemyBulletSimpleAnimationController, shot('MoveAttackObj8')),
  bladeWave: plain('BladeAttackObj', fly.EnemyBulletBladeAttackController, wave(180)),
  arrow: plain('ArrowObj', fly.EnemyBulletArrowController, shot('SpearObj', { width: 56 })),
  splitFire: plain('SplitFireObj', fly.EnemyBulletSplitFireController, shot('GlostFireLockObj')),
  rollRock: plain('RollRockObj', fly.EnemyBulletRollRockController, borrowed('RollRockObj', { size: 130 })),
  explode: plain('ExplodeObj', strike.EnemyBulletExplodeController, warned(blast(300, 0.45))),
  skyFireball: plain('SkyFireballObj', ground.EnemyBulletSkyFireballController, shot('FireStoneObj', { size: 144 })),
  shield: on('_enemyShieldNode', plain('ShieldObj', mark.EnemyBulletShieldController, { picture: 'EnemyShieldEffect' })),

  slash: boss('BladeObj', strike.EnemyBulletBladeController, borrowed('DeadGodAttackObj', { size: 260 })),
  thunder: boss('ThunderObj', strike.EnemyBulletThunderController, warned(bolt(180, 0.8))),
  thunder2: boss('Thunder2Obj', strike.EnemyBulletThunder2Controller, bolt(340, 1.1)),
  formation: boss('ThunderFormationObj', strike.EnemyBulletThunderFormationController, bolt(184, 0.55)),
  hummer: boss('HummerObj', strike.EnemyBulletHummerController, warned(blast(260, 0.75))),
  jade: boss('JadeObj', strike.EnemyBulletJadeController, blast(244, 0.7)),
  spear: boss('SpearObj', strike.EnemyBulletSpearController, shot('GroundSpikeObj', { size: 244, width: 290 })),
  bigRotate: boss('BigRotateObj', strike.EnemyBulletBigRotateController, warned(disc(500))),
  runRotate: boss('RunRotateObj', strike.EnemyBulletRunRotateController, disc(360)),
  dragon: boss('DragonObj', strike.EnemyBulletDragonController, borrowed('LaserObj', { width: 260, size: 180, length: 1900, seconds: 1.4 })),
  storm: boss('Obj', ground.EnemyBulletNormalController, shot('MeleeSickleObj', { size: 444, width: 500 })),
  rock: boss('RockObj', ground.EnemyBulletRockController, shot('GroundSpikeObj', { size: 90, width: 130, seconds: 1 })),
  fu: boss('FuObj', fly.EnemyBulletFuController, shot('MoveAttackObj2')),
  feather: boss('FeatherObj', fly.EnemyBulletFeatherController, shot('AccAttackObj')),
  sword: boss('SwordObj', fly.EnemyBulletSwordController, shot('CurseSwordObj', { width: 76 })),
  flower: boss('FlowerObj', EnemyBulletFlowerController, shot('FlowerObj')),
  shift: boss('ShiftObj', EnemyBulletShiftController, shot('ShiftObj')),
  lightningBall: boss('LightingBallObj', EnemyBulletFollowFireBallController, shot('FollowAttackObj')),
  tornado: boss('TornadoObj', fly.EnemyBulletTornadoController, borrowed('ThunderTornadoObj')),
  axe: boss('FlyAxeObj', fly.EnemyBulletFlyAxeController, shot('SlowAccObj', { width: 130 })),
  axe2: boss('FlyAxe2Obj', fly.EnemyBulletFlyAxeController, shot('OutInObj', { width: 120 })),
  axe3: boss('FlyAxe3Obj', fly.EnemyBulletFlyAxeController, shot('SlowAccObj', { width: 160 })),
  splinter: boss('FlyAxe3SubObj', fly.EnemyBulletSplitSubController, shot('SlowAccObj')),
  bounce: boss('BounceObj', fly.EnemyBulletBounceController, shot('BounceAttackObj')),
  bounceBack: boss('BounceBackObj', fly.EnemyBulletBounceBackController, shot('OutInObj')),
  selfShoot: boss('SelfShootObj', fly.EnemyBulletSelfShootController, shot('BounceFireBallObj', { width: 190, extra: 'streak' })),
  splitBase: boss('SplitBaseObj', fly.EnemyBulletSplitController, shot('ExplodeBallObj')),
  splitBase2: boss('SplitBase2Obj', fly.EnemyBulletSplitController, shot('GlostFireStayObj', { width: 130 })),
  splitThunder: boss('SplitThunderObj', fly.EnemyBulletSplitThunderController, shot('AccBallObj')),
  splitMulti: boss('SplitMultiObj', fly.EnemyBulletSplitMultiController, shot('MoveAttackObj3')),
  doubleWave: boss('DoubleWaveObj', fly.EnemyBulletDoubleWaveController, shot('MoveAttackObj4')),
  waveA: boss('WaveAObj', fly.EnemyBulletBossWaveController, wave(240)),
  waveB: boss('WaveBObj', fly.EnemyBulletBossWaveController, wave(300)),
  waveC: boss('WaveCObj', fly.EnemyBulletBossWaveController, wave(360)),
  waveD: boss('WaveDObj', fly.EnemyBulletBossWaveController, wave(160)),
  waveE: boss('WaveEObj', fly.EnemyBulletBossWaveController, wave(420)),
  groundWave: boss('GroundWaveObj', fly.EnemyBulletGroundWaveController, wave(180)),
  dropSword: boss('DropSwordObj', ground.EnemyBulletDropSwordController, falling('CurseSwordObj')),
  dropSword2: boss('DropSword2Obj', ground.EnemyBulletDropSwordController, { ...falling('CurseSwordObj'), width: 130 }),
  swordWave: boss('DropSwordWaveObj', fly.EnemyBulletDropSwordWaveController, wave(130)),
  swordWave2: boss('DropSwordWave2Obj', fly.EnemyBulletDropSwordWaveController, wave(170)),
  dropHalberd: boss('DropHalberdObj', ground.EnemyBulletDropHalberdController, falling('SpearObj')),
  dropHammer: boss('DropHammerObj', ground.EnemyBulletDropHammerController, hammer()),
  dropHammer2: boss('DropHammer2Obj', ground.EnemyBulletDropHammerController, hammer('#ffc0e0')),
  dropHammer3: boss('DropHammer3Obj', ground.EnemyBulletDropHammerController, hammer('#ffe090')),
  hammerBall: boss('DropHammerBallObj', fly.EnemyBulletDropHammerBallController, shot('MoveAttackObj')),
  fireStrike: boss('FireStrikeObj', ground.EnemyBulletFireStrikeController, shot('BounceFireBallObj', { extra: 'smoke' })),
  flame: on('_bulletNode', boss('FireStrikeSubObj', ground.EnemyBulletFireStrikeSubController, fire(110))),

  smash: down('SmashGroundObj', strike.EnemyBulletSmashGroundController, warned(blast(600, 0.5))),
  landing: down('FlyUpToGroundObj', EnemyBulletFlyUpToGroundController, shot('FlyUpToGroundObj', { size: 444, width: 505 })),
  stones: down('StoneFormationObj', ground.EnemyBulletStoneFormationController, shot('GroundSpikeObj', { size: 144, seconds: 1.2, extra: 'ring' })),
  halberdShock: down('DropHalberdSubObj', ground.EnemyBulletDropHalberdSubController, blast(130, 0.8)),
  hammerShock: down('DropHammerSubObj', ground.EnemyBulletDropHalberdSubController, blast(170, 0.8)),
  groundBurst: down('GroundWaveSubObj', ground.EnemyBulletGroundWaveSubController, shot('FlyUpToGroundObj', { size: 344, width: 400 })),
  trail: down('GroundWaveTarilObj', ground.EnemyBulletGroundWaveTrailController, { ...CRATER, length: 100 }),
  spearMark: down('SpearDownObj', ground.EnemyBulletSpearDownController, CRATER),
  thunder2Mark: down('Thunder2DownObj', ground.EnemyBulletThunder2DownController, CRATER),
  fireballMark: down('SkyFireballDownObj', ground.EnemyBulletSkyFireballDownController, CRATER),
  fire1: down('DeadFireObj1', ground.EnemyBulletDeadFireController, fire(110)),
  fire2: down('DeadFireObj2', ground.EnemyBulletDeadFireController, shot('DeadPoisonObj', { size: 150 })),
  fire4: down('DeadFireObj4', ground.EnemyBulletDeadFireController, fire(150)),

  line: warning('LineWarningObj', mark.EnemyBulletLineWarningController, line(1200)),
  followLine: warning('LineFollowWarningObj', mark.EnemyBulletLineFollowWarningController, line(2200)),
  growingLine: warning('LineProgressWarningObj', mark.EnemyBulletLineProgressWarningController, line(900)),
  growingFollowLine: warning('LineFollowProgressWarningObj', mark.EnemyBulletLineFollowProgressWarning, line(900)),
  jumpCircle: warning('CircleWarningProgressObj', mark.EnemyBulletCircleProgressWarningController, warned({ picture: 'BattleWarningCircleController', width: 400, size: 344 })),
  bossWarning: warning('BossWarningObj', mark.EnemyBulletBossWarningController, { picture: 'BattleWarningBossController' }),
  summon: warning('SummonWarningObj', mark.EnemyBulletSummonWarningController, warned({ picture: 'SummonEffect', size: 60 })),
  bubble: label('LabelBubbleObj', mark.EnemyBulletLabelBubbleController, { picture: 'LootObj_ShadowEffect', width: 340, extra: 'label' }),
}

/**
 * Stands outside `SHOTS`, so the loop over that table passes it by and `prefabs.ts` gives it an
 * entry of its own, with a bare sprite and no hit circle size. `as const` keeps the layer a
 * literal instead of widening it to string.
 */
export const SCORCH = {
  path: 'module/enemy_bullet/prefabDown/EnemyBulletThunderFormationDownObj',
  layer: '_enemyBulletDownNode',
  type: ground.EnemyBulletThunderFormationDownController,
  look: CRATER,
} as const
