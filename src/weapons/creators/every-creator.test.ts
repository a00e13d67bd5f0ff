// One row for each creator: the type of the table makes a new one fail to compile until it has its row.
import { expect, it } from 'vitest'
import { MinionType, PropertyType as P } from '@/data/vocab'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { Vec2 } from '@/engine'
import { FiringRange } from '@/testing/firing-range'
import type * as creators from '.'

type Shots = typeof creators
/** Beam heads call the first two, and wild magic casts the weapons and skills. */
type Name = Exclude<keyof Shots, 'createLazerSub' | 'createIceStaffSub' | 'createWildMagic' | 'realCreateWildMagic'>

interface Scene {
  range: FiringRange
  /** The place of the first enemy, straight ahead. */
  there: Vec2
  here: Vec2
  enemy: EnemyController
}

const UP = new Vec2(0, 1)
const alone = (): [number] => [0]
const three = (): [number, number] => [0, 3]
const atEnemy = ({ there }: Scene): [number, Vec2] => [0, there]
const byMinion = ({ here }: Scene): [number, Vec2, Vec2, number] => [0, here, UP, 10]

async function summon(range: FiringRange, type: MinionType, place: Vec2) {
  range.world.realCreateMinion({ charaIndex: 0, minionId: type, canRevive: false, createWorldPos: place })
  const minion = await range.runner.waitFor(() => range.world._minionObjs.items.at(0))
  // It only stands there.
  minion.logicUpdate = () => {}
  minion.clearCollsionBody()
  return minion
}

const CALLS: { [Key in Name]: (scene: Scene) => Parameters<Shots[Key]> | Promise<Parameters<Shots[Key]>> } = {
  _createExplodeBullet: atEnemy,
  _createThunderBullet: atEnemy,
  createBackPowerBo: alone,
  createBaseballBall: three,
  createBigBlade: alone,
  createBleedAttack: alone,
  createBloodExplode: atEnemy,
  createBossRotate: async ({ range, here }) => [0, await summon(range, MinionType.VICE_DRAVOK, here), 10],
  createChaosStone: ({ there }) => [0, 2, there],
  createClaw: alone,
  createCurseExplode: atEnemy,
  createCurseFire: three,
  createDeadGodAttack: byMinion,
  createEvilFireBo: alone,
  createExplodeAroundTurrets: async ({ range, there }) => {
    await summon(range, MinionType.TURRET, there)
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
  createPhantom: ({ range }) => [0, range.at(0, 400)],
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

const LAST_ALL_DAY: Name[] = ['createCurseFire', 'createMultiRotateBlade', 'createShadowArea', 'createSlowDownArea']

it.each(Object.keys(CALLS) as Name[])('%s hurts an enemy and leaves nothing behind', async (name) => {
  const range = await FiringRange.open({ [P.FLASH_CAN_DAMAGE]: 1 }, 2)
  range.world._charaNodes[1].worldPosition = range.at(0, 400)
  const enemies = [await range.dummy(0, 170), await range.dummy(150, -60), await range.dummy(-110, 160)]
  const scene = { range, there: range.at(0, 170), here: range.at(0, 0), enemy: enemies[0] }
  Reflect.apply(range.world.shots[name], undefined, await CALLS[name](scene))
  await range.runner.waitFor(() => enemies.some((enemy) => enemy.getCurHpPercentage() < 1), 3)
  // Whoever stands by a Mystic Orb throws another.
  for (const chara of range.world._charaNodes) chara.worldPosition = range.at(-1000, -600)
  await range.run(2)
  if (LAST_ALL_DAY.includes(name)) expect(range.live).not.toEqual([])
  else await range.runner.waitFor(() => range.live.length === 0, 15)
  expect(enemies.every((enemy) => Number.isFinite(enemy.getCurHp()))).toBe(true)
})
