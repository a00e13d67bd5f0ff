/*
 * Builds the nodes for barriers, flags and the phoenix wave, keyed by their pool paths. The table
 * holds functions and not nodes, so each request makes a new node; `item` returns such a function,
 * while `phoenixWave` is one itself. One entry is taken over from the live table under a second
 * path.
 */
import { prefabs as live } from '@/enemies/prefabs'
import { type ComponentClass, node, type PrefabTable, use } from '@/engine'
import { type Look, lookNode } from '../look'
import {
  BarrierController,
  BattleFlagDownController,
  BattleFlagObjController,
  BulletPhoenixWaveController,
  FLAG,
} from './controllers'

const FENCE: Look = { picture: 'BulletIconStickObj' }
const WAVE_SIZE = 400

/**
 * The controller and the `angle` go on the outer node, the picture on its child. Both barriers
 * thus share one picture and differ by a turn of 90.
 */
function item(type: ComponentClass, look: Look, angle = 0) {
  return () => node('Item', { angle, opacity: 255, with: [use(type)] }, lookNode('Sprite', look))
}

const phoenixWave = () =>
  node(
    'BulletPhoenixWaveObj',
    { size: [WAVE_SIZE, WAVE_SIZE], with: [use(BulletPhoenixWaveController)] },
    node('BaseNode', {}, node('ImageNode', { opacity: 255 }, lookNode('BulletImg', { picture: 'BulletFireBoObj' }))),
  )

export const prefabs: PrefabTable = {
  'module/barrier/prefab/BarrierHObj': item(BarrierController, FENCE, 90),
  'module/barrier/prefab/BarrierVObj': item(BarrierController, FENCE),
  'module/battle_flag/prefab/BattleFlagObj': item(BattleFlagObjController, { picture: 'BulletWarFlagObj' }),
  'module/battle_flag/prefab/BattleFlagDownObj': item(BattleFlagDownController, {
    picture: 'BulletHolyShieldObj',
    width: 2 * FLAG.radius,
  }),
  'module/bullet/prefabDown/BulletPhoenixWaveObj': phoenixWave,
  'module/bullet/prefabDown/BulletEnemyAreaBuffObj': live['module/bullet/prefab/BulletEnemyAreaBuffObj'],
}
