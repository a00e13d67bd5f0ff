/*
 * Describes how each mark on an enemy and each suit sign looks and where it belongs. The creators
 * read path, layer and class from here to place an effect, while the prefab table reads path,
 * class and look to build it. Both sides therefore agree on the path as long as it is written only
 * here. A new mark needs a row in `MARKS` and a function that places it.
 */
import { EquipSuitEnum } from '@/data/vocab'
import type { Layer } from '../../factory/layers'
import type { Look } from '../look'
import * as effect from './controllers'

/**
 * `type` has to be an `EnemyMark`, because `mark` starts each one with the enemy, the pool key and
 * the seconds. `layer` is only the usual one, which a creator may replace.
 */
export interface MarkKind {
  path: string
  layer: Layer
  type: new () => effect.EnemyMark
  look: Look
}

/**
 * Paths become the keys of the prefab table, so two rows with the same path would leave only the
 * later one.
 */
const EFFECT = 'module/chara_effect/prefab/'
const CHARA = 'module/chara/prefab/'

/**
 * One picture serves all rings, and only width and tint tell them apart: the elite circle is 190
 * wide, the rage wave 800.
 */
const ring = (width: number, tint: string): Look => ({ picture: 'BulletBackPowerBoObj', width, tint })

// biome-ignore format: a table
export const MARKS = {
  dead: { path: `${EFFECT}EnemyDeadEffect`, layer: '_effectNode', type: effect.DeadEfffectController, look: { picture: 'EnemyDeadEffect_s' } },
  stun: { path: `${EFFECT}EnemyStunEffect`, layer: '_effectNode', type: effect.StunEffectController, look: { picture: 'EnemyStunEffect' } },
  speedUp: { path: `${EFFECT}EnemySpeedUpEffect`, layer: '_effectNode', type: effect.EffectSpeedUpController, look: { picture: 'EnemySpeedUpEffect' } },
  heal: { path: `${EFFECT}EnemyHealEffect`, layer: '_effectUpNode', type: effect.EfffectHealController, look: { picture: 'EnemyHealEffect', width: 60 } },
  rageShine: { path: `${EFFECT}EnemyBossRageShineEffect`, layer: '_effectUpNode', type: effect.EfffectBossRageShineController, look: { picture: 'LootObj_SuperEffect', width: 360, tint: '#ff8060' } },
  rageWave: { path: `${EFFECT}EnemyBossRageWaveEffect`, layer: '_effectNode', type: effect.EfffectBossRageWaveController, look: ring(800, '#ff7060') },
  rageCircle: { path: `${EFFECT}EnemyBossRageCircleEffect`, layer: '_effectNode', type: effect.EffectBossRageCircleController, look: ring(340, '#ff7060') },
  rageFire: { path: `${EFFECT}EnemyBossRageFireEffect`, layer: '_effectUpNode', type: effect.EffectBossRageFireController, look: { picture: 'EnemyBurnEffect', width: 240 } },
  strategyCircle: { path: `${EFFECT}EnemyBossStrategyCircleEffect`, layer: '_effectNode', type: effect.EffectBossStrategyCircleController, look: ring(380, '#b890ff') },
  eliteCircle: { path: `${EFFECT}EnemyEliteCircleEffect`, layer: '_effectDownNode', type: effect.EffectEliteCircleController, look: ring(190, '#b890ff') },
  dropFrame: { path: `${CHARA}EffectEliteDropFrame`, layer: '_effectTopNode', type: effect.EffectEliteDropFrameController, look: ring(150, '#ffd860') },
  burn: { path: `${CHARA}EffectBurn`, layer: '_effectNode', type: effect.EffectBurnController, look: { picture: 'EnemyBurnEffect' } },
  slow: { path: `${CHARA}EffectSlow`, layer: '_effectNode', type: effect.EffectSlowController, look: { picture: 'EnemySlowEffect' } },
  bleed: { path: `${CHARA}EffectBleed`, layer: '_effectTopNode', type: effect.EffectBleedController, look: { picture: 'EnemyBleedEffect' } },
  breakArmor: { path: `${CHARA}EffectBreakArmor`, layer: '_effectUpNode', type: effect.EffectBreakArmorController, look: { picture: 'EnemyCritSignEffect' } },
} satisfies Record<string, MarkKind>

/**
 * Shared by the creator and the prefab table, which would miss each other if the strings differed.
 */
export const LABEL_PATH = `${EFFECT}CharaLabelEffect`

/**
 * No class is given here, since all suits use `EffectEquipPatternController`. A suit without a row
 * has no sign.
 */
export const SUITS: Partial<Record<EquipSuitEnum, { path: string; look: Look }>> = {
  [EquipSuitEnum.BAIHU]: { path: `${EFFECT}CharaEquipEffect_Baihu`, look: ring(220, '#ffffff') },
  [EquipSuitEnum.ZHUQUE]: { path: `${EFFECT}CharaEquipEffect_Zhuque`, look: ring(220, '#ffb0d0') },
}
