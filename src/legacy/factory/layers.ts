/*
 * Fixes which battle layer stands behind each of the factory's names. The order matters as much as
 * the names: `initBattleCanvasNodes` pairs keys and nodes by position, so an entry inserted or
 * moved here shifts the later ones unless the caller hands over its nodes in the same new order.
 */
import type { BattleLayer } from '@/battle/world/layers'

/** The factory's name for each layer that it uses, in the order in which it is handed them. */
export const LAYERS = {
  _objNode: 'ObjNode',
  _lootParentNode: 'LootNode',
  _bulletNode: 'BulletNode',
  _bullet2Node: 'Bullet2Node',
  _bullet3Node: 'Bullet3Node',
  _bulletDownNode: 'BulletDownNode',
  _effectNode: 'EffectNode',
  _effectUpNode: 'EffectUpNode',
  _effectTopNode: 'EffectTopNode',
  _effectDownNode: 'EffectDownNode',
  _expParentNode: 'ExpNode',
  _barrierNode: 'BarrierNode',
  _bulletBottomNode: 'BulletBottomNode',
  _doorNode: 'DoorNode',
  _bulletStreakNode: 'BulletStreakNode',
  _enemyBulletNode: 'EnemyBulletNode',
  _enemyBullet2Node: 'EnemyBullet2Node',
  _enemyBulletDownNode: 'EnemyBulletDownNode',
  _enemyShieldNode: 'EnemyShieldNode',
  _decNode: 'DecNode',
  _boxLightNodeNode: 'BoxLightNode',
  _bulletSpineNode: 'BulletSpineNode',
  _objDownNode: 'ObjDownNode',
  _labelNode: 'LabelNode',
  _objBossNode: 'ObjBossNode',
  _objCharaNode: 'ObjCharaNode',
  _warningNode: 'WarningNode',
  _enemyBulletBossNode: 'EnemyBulletBossNode',
} as const satisfies Record<string, BattleLayer>

/**
 * The keys, not the values: a placement says `_warningNode`, not `WarningNode`.
 */
export type Layer = keyof typeof LAYERS
