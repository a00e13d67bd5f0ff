import type { Node } from '@/engine'

/**
 * The layers of the field by node name, from the ground up. They share one origin and are never scaled. Players' shots
 * lie under everything that matters, and enemy shots above all.
 */
export const BATTLE_LAYERS = [
  'DecNode',
  'RemainNode',
  'BulletBottomNode',
  'BulletDownNode',
  'BulletStreakNode',
  'BulletNode',
  'Bullet2Node',
  'Bullet3Node',
  'Bullet4Node',
  'Bullet5Node',
  'Bullet6Node',
  'BulletSpineNode',
  'EnemyBulletDownNode',
  'WarningNode',
  'ShadowNode',
  'EffectDownNode',
  'DoorNode',
  'BarrierNode',
  'BoxLightNode',
  'ExpNode',
  'LootNode',
  'ObjDownNode',
  'ObjNode',
  'EffectNode',
  'LabelNode',
  'ObjBossNode',
  'EnemyShieldNode',
  'EffectUpNode',
  'ObjCharaNode',
  'EffectTopNode',
  'MouseFollowNode',
  'EnemyBulletNode',
  'EnemyBullet2Node',
  'EnemyBulletBossNode',
] as const

export type BattleLayer = (typeof BATTLE_LAYERS)[number]
export type BattleLayers = Readonly<Record<BattleLayer, Node>>
