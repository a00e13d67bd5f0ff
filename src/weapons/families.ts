/*
 * Maps the resource key of a shot to the controller class that drives it, the diameter of its hit
 * circle and hints for arranging its picture. The code in prefabs.ts passes keys to familyOf and
 * builds a node from the row it gets back, adding the controller as a component, so the rows hold
 * classes and create nothing themselves. Straight is also compared by identity there: a row with
 * it and no tree becomes a single node instead of a small tree. A new kind of shot needs a row
 * whose name equals what familyOf cuts out of its key, otherwise it falls back to a straight
 * flyer.
 */
import type { BulletController } from './core/bullet-controller'
import {
  BulletCommonAnimController as Flickering,
  BulletCommonOnceAnimController as Passing,
  BulletCommonOnceAnimNotMoveController as Standing,
  BulletCommonOnceAnimNotMoveReverseController as StandingMirrored,
  BulletCommonNoAnimController as Straight,
} from './core/common-bullets'
import {
  BulletRotateBladeController,
  BulletShadowAreaController,
  BulletSlowDownAreaController,
} from './projectiles/areas/carried-areas'
import {
  BulletBigShieldController,
  BulletBlackHoleController,
  BulletDoomBookController,
  BulletPoisonLakeController,
} from './projectiles/areas/ground-areas'
import {
  BulletIceStaffController,
  BulletIceStaffSubController,
  BulletLazerController,
  BulletLazerSubController,
} from './projectiles/beams/beams'
import { BulletLightingChainController } from './projectiles/chain/chain-link'
import {
  BulletBounceShurikenController,
  BulletCoinBulletController,
  BulletMagicArrowController,
  BulletThunderTornadoController,
} from './projectiles/flyers/bouncers'
import { BulletEndlessDaggerController } from './projectiles/flyers/endless-dagger'
import {
  BulletButterflyController,
  BulletFriendBallController,
  BulletReflectBulletController,
} from './projectiles/flyers/escorts'
import { BulletFireController } from './projectiles/flyers/ground-fire'
import { BulletFollowSowrdController, BulletVampireController } from './projectiles/flyers/seekers'
import {
  BulletBubbleController,
  BulletGoldHeapController,
  BulletIronStickController,
  BulletPhoenixController,
  BulletRollRockController,
} from './projectiles/flyers/special-flyers'
import {
  BulletBaseballBallController,
  BulletFutureSwordRController,
  BulletMagicHornController,
  BulletMoonController,
  BulletSpikeBallController,
  BulletWrenchController,
} from './projectiles/flyers/spinners'
import {
  BulletBigBladeController,
  BulletFutureSwordMController,
  BulletWarFlagController,
} from './projectiles/melee/held-blades'
import { BulletSpearController } from './projectiles/melee/lance'
import {
  BulletAngelSwordController,
  BulletBaseballBatController,
  BulletBlackSwordController,
  BulletBleedAttackController,
  BulletBloodBladeController,
  BulletClawController,
  BulletGoldDaggerController,
  BulletHellAxeController,
  BulletMaceController,
  BulletMoonDaggerController,
  BulletRainbowSwordController,
  BulletStabSwordController,
  BulletTimeBladeController,
} from './projectiles/melee/swings'
import { BulletFlyCircleController } from './projectiles/orbit/fly-circle'
import { BulletGodSwordController } from './projectiles/orbit/god-sword'
import { BulletMultiRotateBladeController } from './projectiles/orbit/multi-rotate-blade'
import { BulletCurseFireController, BulletMiniStarController } from './projectiles/orbit/satellites'
import { BulletBossRotateController, BulletFlyShieldController } from './projectiles/orbit/spirals'
import { BulletThunderBallController } from './projectiles/orbit/thunder-ball'
import { BulletAutoDaggerController } from './projectiles/returning/auto-dagger'
import { BulletBoomerangController } from './projectiles/returning/boomerang'
import { BulletMifaBallController } from './projectiles/returning/mifa-ball'
import { BulletPhantomController } from './projectiles/returning/phantom'
import { BulletRecycleDaggerController } from './projectiles/returning/recycle-dagger'
import { BulletSpinBladesController } from './projectiles/returning/spin-blades'
import { BulletCristalBallController, BulletYoyoController } from './projectiles/returning/yoyos'
import {
  BulletChaosStoneController,
  BulletJudgementSwordController,
  BulletStarDropController,
} from './projectiles/thrown/drops'
import { BulletGrenadeController } from './projectiles/thrown/grenade'
import { BulletMagicBlastController, BulletMagicBlastExplodeController } from './projectiles/thrown/magic-blast'
import { BulletMolotovController } from './projectiles/thrown/molotov'
import { BulletHolyShieldController } from './projectiles/waves/holy-shield'
import {
  BulletBackPowerBoController,
  BulletDragonStaffController,
  BulletFireBoController,
  BulletHolyNovaController,
  BulletHummerController,
  BulletIceBoController,
  BulletMagicBoController,
} from './projectiles/waves/shock-wave'

/**
 * Affects looks only: the hit circle takes its size from the row's diameter, whatever stands here.
 * Every field may be left out, and a missing layout counts as an empty one, which gives a plain
 * picture in the middle of the circle at its own size.
 */
export interface Layout {
  /**
   * Picks the child nodes that prefabs.ts builds. "sweep" lays a wake as wide as the hit circle
   * under the picture, "trailing" puts afterimages under it, "dropped" hangs the picture high
   * above the spot, and "meteor" shows one picture on the ground and another falling. "beam" adds
   * a ray whose picture belongs to the key of the beam's parts, and "unseen" leaves the image node
   * empty. Left out it means "plain", yet the two differ for Straight: naming any tree, even
   * "plain", costs that row its single-node form.
   */
  tree?: 'plain' | 'sweep' | 'trailing' | 'dropped' | 'meteor' | 'beam' | 'unseen'
  /** Moves the picture along the direction, away from the middle of the hit circle. */
  ahead?: number
  /**
   * Factor on the main picture, 1 when left out. It reaches neither the hit circle nor the wake,
   * the afterimages or the ray, so a picture can be fitted to its circle without changing what is
   * hit. The "dropped" tree ignores it.
   */
  zoom?: number
}

/**
 * The diameter becomes both the width and the height of the node's box, before any scaling of the
 * shot in play. In the row [Straight, 28, { ahead: 14 }] the box is 28 by 28 and the radius 14, so
 * the middle of the picture lies exactly on the front rim of the circle. The controller must have
 * a constructor without arguments, because only the class is handed on.
 */
export type Family = readonly [controller: new () => BulletController, hitDiameter: number, layout?: Layout]

/**
 * A family is a resource key without "Bullet", "Obj" and the numbers of its recolourings. Where a number behind an
 * underscore means another shape, it has a row of its own. A family without a row flies straight and hits as wide as
 * its picture.
 */
export const FAMILIES = {
  // Shots, arrows and balls.
  Bullet: [Straight, 28, { ahead: 14 }],
  Bullet_2: [Straight, 44, { ahead: 20 }],
  MiniArrow: [Straight, 32, { zoom: 1.3 }],
  Arrow: [Straight, 34],
  IceArrow: [Straight, 34],
  WindArrow: [Straight, 56],
  SkeletonArrow: [Straight, 32],
  PoisonBlowGun: [Straight, 30, { zoom: 1.25 }],
  PoisonDagger: [Straight, 38],
  MagicBall: [Straight, 46],
  MagicBullet: [Straight, 30],
  IceBall: [Straight, 42],
  IceBoom: [Straight, 48],
  Blunderbuss: [Straight, 26],
  ExplodeFu: [Straight, 56],
  Sakura: [Straight, 40],
  MoneyFinger: [Straight, 38],
  ChainBattleCry: [Straight, 130],
  HolyBo: [Straight, 130],
  EvilFireBo: [Straight, 130],
  ShadowSlash: [Straight, 160],
  WarriorSwordAttack: [Straight, 90],
  Hadouken: [Straight, 62],
  UltraHadouken: [Straight, 92],
  ShortFire: [Flickering, 68, { zoom: 1.2 }],
  FireBall: [Flickering, 60],
  ThunderStaff: [Flickering, 88],

  // Flyers with a class of their own.
  BounceShuriken: [BulletBounceShurikenController, 54],
  MagicArrow: [BulletMagicArrowController, 42],
  Money: [BulletCoinBulletController, 38],
  ThunderTornado: [BulletThunderTornadoController, 130],
  EndlessDagger: [BulletEndlessDaggerController, 66],
  HolyHeap: [BulletGoldHeapController, 52],
  IconStick: [BulletIronStickController, 70],
  RollRock: [BulletRollRockController, 148],
  Bubble: [BulletBubbleController, 58],
  Phoenix: [BulletPhoenixController, 180],
  BaseballBall: [BulletBaseballBallController, 34],
  Moon: [BulletMoonController, 78],
  SpikeBall: [BulletSpikeBallController, 70],
  Wrench: [BulletWrenchController, 76],
  MagicHorn: [BulletMagicHornController, 110],
  FutureSwordR: [BulletFutureSwordRController, 52],
  Vampire: [BulletVampireController, 58, { zoom: 1.15 }],
  FollowSword: [BulletFollowSowrdController, 50],
  FriendBall: [BulletFriendBallController, 46],
  Butterfly: [BulletButterflyController, 60],
  ReflectBullet: [BulletReflectBulletController, 68],

  // Returning and stopping.
  RecycleDagger: [BulletRecycleDaggerController, 44],
  AutoDagger: [BulletAutoDaggerController, 44],
  Boomerang: [BulletBoomerangController, 80, { tree: 'trailing' }],
  Yoyo: [BulletYoyoController, 68, { tree: 'trailing' }],
  CristalBall: [BulletCristalBallController, 62, { tree: 'trailing' }],
  SpinBlades: [BulletSpinBladesController, 96, { tree: 'trailing' }],
  Phantom: [BulletPhantomController, 90],
  MifaBall: [BulletMifaBallController, 46],

  // Circling.
  FlyCircle: [BulletFlyCircleController, 66],
  FlyShield: [BulletFlyShieldController, 62],
  BossRotate: [BulletBossRotateController, 68],
  CurseFire: [BulletCurseFireController, 56],
  MiniStar: [BulletMiniStarController, 56],
  GodSword: [BulletGodSwordController, 90],
  ThunderBall: [BulletThunderBallController, 66],
  MultiRotateBlade: [BulletMultiRotateBladeController, 180],

  // Blows. A crescent is drawn around its fighter, so it is moved ahead until it lies on the rim of its hit circle;
  // a thrust is moved back until its point does. A sweep that can grow to reach behind its fighter shows all its circle.
  TripleBlade: [Standing, 230, { tree: 'sweep', ahead: 32 }],
  TripleBlade_3: [Standing, 320, { tree: 'sweep', ahead: 46 }],
  BloodBlade: [BulletBloodBladeController, 220, { tree: 'sweep', ahead: 38, zoom: 1.35 }],
  BleedAttack: [BulletBleedAttackController, 230, { ahead: 40 }],
  Claw: [BulletClawController, 220, { ahead: 40 }],
  DeadGodAttack: [Standing, 250, { ahead: 30 }],
  ShadowSickle: [StandingMirrored, 290, { tree: 'sweep', ahead: 30 }],
  TimeBlade: [BulletTimeBladeController, 260, { tree: 'sweep', ahead: 40 }],
  AngelSword: [BulletAngelSwordController, 270, { tree: 'sweep', ahead: 36 }],
  RainbowSword: [BulletRainbowSwordController, 260, { tree: 'sweep', ahead: 36 }],
  BaseballBat: [BulletBaseballBatController, 210, { tree: 'sweep', ahead: 26, zoom: 0.92 }],
  HellAxe: [BulletHellAxeController, 230, { tree: 'sweep', ahead: 22, zoom: 0.82 }],
  Mace: [BulletMaceController, 190, { tree: 'sweep', ahead: 12, zoom: 0.85 }],
  BlackSword: [BulletBlackSwordController, 280],
  BigBlade: [BulletBigBladeController, 300],
  FutureSwordM: [BulletFutureSwordMController, 260],
  WarFlag: [BulletWarFlagController, 280],
  WindAttack: [Standing, 160, { ahead: -18 }],
  CurseHead: [StandingMirrored, 116],
  ShadowFlash: [Passing, 150, { ahead: -25 }],
  ShoryukenL: [Passing, 90],
  ShoryukenR: [Passing, 90],
  UltraShoryukenL: [Passing, 126, { ahead: -20 }],
  UltraShoryukenR: [Passing, 126, { ahead: -20 }],
  Laser: [Passing, 140, { ahead: -110 }],
  Spear: [BulletSpearController, 222, { zoom: 0.75 }],
  IceSpear: [Passing, 130, { ahead: -22, zoom: 0.75 }],
  StabSword: [BulletStabSwordController, 120, { ahead: -20, zoom: 0.72 }],
  GoldDagger: [BulletGoldDaggerController, 100, { ahead: -25 }],
  MoonDagger: [BulletMoonDaggerController, 100, { ahead: -25 }],

  // Blasts, areas and waves.
  Explode: [Standing, 230],
  ExplodeIce: [Standing, 230],
  ExplodePoison: [Standing, 230],
  BloodExplode: [Standing, 230],
  CurseExplode: [Standing, 230],
  FireBallExplode: [Standing, 230],
  PoisonSmoke: [Standing, 160],
  Thunder: [StandingMirrored, 140],
  LightingChain: [BulletLightingChainController, 50],
  Fire: [BulletFireController, 96],
  Poison: [BulletPoisonLakeController, 190],
  BlackHole: [BulletBlackHoleController, 260],
  DoomBook: [BulletDoomBookController, 224],
  BigShield: [BulletBigShieldController, 300],
  RotateBlade: [BulletRotateBladeController, 140],
  SlowDownArea: [BulletSlowDownAreaController, 480],
  ShadowArea: [BulletShadowAreaController, 400],
  HolyShield: [BulletHolyShieldController, 370],
  BackPowerBo: [BulletBackPowerBoController, 370],
  MagicBo: [BulletMagicBoController, 370],
  FireBo: [BulletFireBoController, 370],
  IceBo: [BulletIceBoController, 370],
  HolyNova: [BulletHolyNovaController, 390],
  Hummer: [BulletHummerController, 350],
  DragonStaff: [BulletDragonStaffController, 196],

  // Thrown and dropped.
  Grenade: [BulletGrenadeController, 48],
  Molotov: [BulletMolotovController, 48],
  MagicBlast: [BulletMagicBlastController, 56],
  MagicBlastExplode: [BulletMagicBlastExplodeController, 210],
  StarDrop: [BulletStarDropController, 110, { tree: 'dropped' }],
  JudgementSword: [BulletJudgementSwordController, 130, { tree: 'dropped', ahead: 60 }],
  ChaosStone: [BulletChaosStoneController, 250, { tree: 'meteor' }],

  // Beams.
  Lazer: [BulletLazerController, 140, { tree: 'beam' }],
  LazerSub: [BulletLazerSubController, 120, { tree: 'unseen' }],
  IceStaff: [BulletIceStaffController, 70, { tree: 'beam' }],
  IceStaffSub: [BulletIceStaffSubController, 60, { tree: 'unseen' }],
} satisfies Record<string, Family>

/**
 * Finds the row for a full resource key, or undefined when the key has another form or its family
 * has no row. The caller must handle undefined; prefabs.ts answers it with a plain flyer.
 */
export function familyOf(key: string): Family | undefined {
  // Widens the type of the table, whose literal row names could not be indexed with a computed
  // string. Partial keeps a missing row visible to the type checker as undefined.
  const rows: Partial<Record<string, Family>> = FAMILIES
  // Splits the key into the stem before "Obj", an optional capital letter right after it, digits
  // that are dropped, and an optional underscore with a number. "BulletTripleBladeObj2_3" gives
  // "TripleBlade", "" and "_3", while "BulletFutureSwordObjR2" gives "FutureSword", "R" and "". A
  // key that doesn't match leaves stem and form undefined; adding them makes NaN, a name that no
  // row has, so the result is undefined without a check of its own.
  const [, stem, form, shape = ''] = /^Bullet(\w+)Obj([A-Z]?)\d*(_\d+)?$/.exec(key) ?? []
  // The row with the shape must be tried first: "TripleBlade" and "_3" find TripleBlade_3 with a
  // diameter of 320, where the shorter name would give 230. A shape without a row of its own, say
  // "_2" behind "Moon", falls back to the row of its stem and letter.
  return rows[stem + form + shape] ?? rows[stem + form]
}
