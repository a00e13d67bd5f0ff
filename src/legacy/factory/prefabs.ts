/*
 * Builds the warning circle, with its controller on the root, where `put` looks for it.
 */
import { node, type PrefabTable, use } from '@/engine'
import { shotNode } from '@/pictures'
import { EnemyBulletCircleWarningController } from './circle-warning'

const PICTURE = 'BattleWarningCircleController'

/**
 * The controller finds both children by name, so renaming one here breaks its resizing.
 */
const circleWarning = () =>
  node(
    'EnemyBulletCircleWarningObj',
    { with: [use(EnemyBulletCircleWarningController)] },
    shotNode('PreWarning', PICTURE, { part: 'outline' }),
    shotNode('Warning', PICTURE, { part: 'filling' }),
  )

export const prefabs: PrefabTable = {
  'module/bullet_warning/prefab/EnemyBulletCircleWarningObj': circleWarning,
  'module/bullet_warning/prefab/EnemyBulletCircleWarningObj2': circleWarning,
}
