/*
 * Maps prefab paths to functions that build a new node tree on demand, so nothing is built while
 * the table is made. Catalogue entries go through build, and the enemy blades and the plain trail
 * are put together here.
 */
import { type Component, node, type PrefabTable, use } from '@/engine'
import { shotNode } from '@/pictures'
import { EFFECTS, type Entry, MARKS, pathOf, SHOTS } from './catalogue'
import { EnemyBulletRotateBladeController } from './enemy-rotate-blade'
import { build, trailNode } from './looks'

/**
 * The order sets the number in the path: the first key becomes EnemyBulletRotateBlade1Obj.
 */
const ENEMY_BLADES = ['EnemyBulletRotateAttackObj', 'EnemyBulletShiftObj', 'EnemyBulletFlowerObj']

const enemyBlade = (key: string) =>
  node(
    'EnemyBulletRotateBlade',
    { size: [50, 50], with: [use(EnemyBulletRotateBladeController)] },
    node('BaseNode', {}, node('ImageNode', { opacity: 255 }, shotNode('Sprite', key))),
  )

const entries = Object.entries<Entry<Component>>

/**
 * Should two entries share a path, the later one wins.
 */
export const prefabs: PrefabTable = Object.fromEntries([
  ...entries({ ...SHOTS, ...MARKS }).map(([name, [type, box, look, home]]) => [
    pathOf(name, home),
    () => build(type, box, look),
  ]),
  ...entries(EFFECTS).map(([path, [type, box, look]]) => [path, () => build(type, box, look)]),
  ...ENEMY_BLADES.map((key, index) => [
    `module/enemy_bullet/prefab2/EnemyBulletRotateBlade${index + 1}Obj`,
    () => enemyBlade(key),
  ]),
  ['module/bullet/prefab/BulletMotionStreakObj', () => trailNode('BulletMotionStreakObj', '#ffffff88')],
])
