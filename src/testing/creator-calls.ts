// One row for each creator: the type of the table makes a new one fail to compile until it has its row.
import { MinionType } from '@/data/vocab'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { MinionController } from '@/enemies/minions/minion-controller'
import { Vec2 } from '@/engine'
import { BattleObjectManager } from '@/managers'
import type * as creators from '@/weapons/creators'

/**
 * Only the type of the module is imported, so this file does not load the creators; `callCreator`
 * takes the functions from `BattleObjectManager`.
 */
type Shots = typeof creators
/** Beam heads call the first two, and wild magic casts the weapons and skills. */
export type CreatorName = Exclude<
  keyof Shots,
  'createLazerSub' | 'createIceStaffSub' | 'createWildMagic' | 'realCreateWildMagic'
>

interface Scene {
  /** The place of the first enemy, straight ahead. */
  there: Vec2
  /**
   * The place that rows use as a starting point, for a shot, a minion or a phantom.
   */
  here: Vec2
  enemy: EnemyController
  summon(type: MinionType, place: Vec2): Promise<MinionController>
}

const UP = new Vec2(0, 1)
const alone = (): [number] => [0]
const three = (): [number, number] => [0, 3]
const atEnemy = ({ there }: Scene): [number, Vec2] => [0, there]
const byMinion = ({ here }: Scene): [number, Vec2, Vec2, number] => [0, here, UP, 10]

/**
 * Rows are functions so that nothing is summoned until `callCreator` picks one. Each result is
 * checked against the parameters of its own creator, and a row that has to prepare the field may
 * return a promise.
 */
const CALLS: { [Key in CreatorName]: (scene: Scene) => Parameters<Shots[Key]> | Promise<Parameters<Shots[Key]>> } = {
  _createThunderBullet: atEnemy,
  createBackPowerBo: alone,
  createBaseballBall: three,
  createBigBlade: alone,
  createBleedAttack: alone,
  createBloodExplode: atEnemy,
  // The minion is itself an argument here, so it has to exist before the list can be built.
  createBossRotate: async (scene) => [0, await scene.summon(MinionType.VICE_DRAVOK, scene.here), 10],
  createChaosStone: ({ there }) => [0, 2, there],
  createClaw: alone,
  createCurseExplode: atEnemy,
  createCurseFire: three,
  createDeadGodAttack: byMinion,
  createEvilFireBo: alone,
  // The turret is not passed on. It is awaited so that it already stands in the world when the
  // creator is called.
  createExplodeAroundTurrets: async (scene) => {
    await scene.summon(MinionType.TURRET, scene.there)
    return [0, 5]
  },
  createExplodeBullet: atEnemy,
  createFireBall: three,
  createFireBo: three,
  createFireBullet: atEnemy,
  createFlash: alone,
  createFlyShieldBullet: three,
  createFreezeExplodeBullet: atEnemy,
  createFriendBall: three,
  createGodSword: three,
  createHadouken: alone,
  createHolyArrow: three,
  createHolyArrowInDirection: three,
  createHolyBo: alone,
  createHolyNova: alone,
  createIceBall: three,
  createIceBo: alone,
  createJudgementSword: three,
  createLightingChain: ({ enemy }) => [0, enemy.node],
  createMagicBlast: ({ there }) => [0, there, 3],
  createMagicBo: alone,
  createMagicBullet: () => [0, 3, 1],
  createMagicBulletInDirection: () => [0, 3, 1],
  createMagicBulletInPos: ({ here }) => [0, here, UP, 1, 1],
  createMifaBall: three,
  createMiniStar: three,
  createMoneyBullet: three,
  createMoneyBulletInDirection: three,
  createMultiRotateBlade: alone,
  // A new vector leaves `scene.here` untouched: from (100, 50) the phantom is sent to (100, 450).
  createPhantom: ({ here }) => [0, new Vec2(here.x, here.y + 400)],
  createPoisonExplodeBullet: atEnemy,
  createPoisonLakeBullet: atEnemy,
  createPoisonSmokeBullet: atEnemy,
  createRainbowArrow: three,
  createRainbowArrowInDirection: three,
  createShadowArea: alone,
  createShadowArrow: three,
  createShadowArrowInDirection: three,
  createShoryuken: alone,
  createSkeletonArrowAttack: byMinion,
  createSlowDownArea: alone,
  createStarDrop: atEnemy,
  createThunderBall: three,
  createThunderBullet: atEnemy,
  createTurretBulletInPos: ({ here }) => [0, here, UP],
  createUltraHadouken: alone,
  createUltraShoryuken: alone,
  createWarriorSwordAttack: byMinion,
  createWindArrow: three,
  createWindAttack: atEnemy,
}

/**
 * The cast holds because the type of `CALLS` demands exactly these keys; `Object.keys` alone would
 * give plain strings.
 */
export const CREATOR_NAMES = Object.keys(CALLS) as CreatorName[]

/** Calls it for player 0. */
export async function callCreator(name: CreatorName, scene: Scene): Promise<void> {
  // With a `name` known only at run time the compiler cannot match a row to its creator, hence
  // `Reflect.apply`; the table has checked the arguments already. The creator's own result is not
  // awaited, so a shot that appears later has to be waited for by the caller.
  Reflect.apply(BattleObjectManager.Instance.shots[name], undefined, await CALLS[name](scene))
}
