/*
 * Shows a visual effect on a battle target. `createEffect` looks the type up in `EFFECTS`, settles
 * layer, angle and scale, and passes them as one request to `placeEffect`, which spawns the prefab
 * and sets up its controller. Unless the row is loose, the finished effect is then handed to the
 * target through `bindEffect`. A type without a row, or a null target, shows nothing.
 */
import { Utils } from '@/core/utils'
import { Const, EffectType } from '@/data/vocab'
import { EffectController } from '@/feedback/effects/effect-controller'
import type { CreateEffectParam, EffectTarget } from './create-params'
import type { BattleLayer } from './layers'
import { spawn } from './spawn'

interface EffectRow {
  readonly key: string
  /** A layer of its own, whatever the target. */
  readonly layer?: BattleLayer
  /** It plays out by itself and is not handed to the target. */
  readonly isLoose?: boolean
}

/**
 * Applies to any effect on a boss, its name and shadow included.
 */
const BOSS_SCALE = 2
const HIT_SPREAD_DEGREES = 10
const HIT_MIN_SCALE = 0.8

/** The prefab of each key brings the controller class that it needs. */
const EFFECTS: Partial<Record<EffectType, EffectRow>> = {
  [EffectType.DEAD]: { key: Const.SAFE_MODE ? 'EnemyDeadEffect_s' : 'EnemyDeadEffect', isLoose: true },
  [EffectType.ON_HIT]: { key: 'EnemyOnHitEffect', isLoose: true },
  [EffectType.HEAL]: { key: 'EnemyHealEffect', isLoose: true },
  [EffectType.NAME]: { key: 'CharaNameEffect', layer: 'LabelNode' },
  [EffectType.SHADOW]: { key: 'EffectShadowEffect', layer: 'ShadowNode' },
  [EffectType.SPEED_UP]: { key: 'EnemySpeedUpEffect' },
  [EffectType.SLOW]: { key: 'EnemySlowEffect' },
  [EffectType.BURN]: { key: 'EnemyBurnEffect' },
  [EffectType.POISON]: { key: 'EnemyPoisonEffect' },
  [EffectType.BLEED]: { key: 'EnemyBleedEffect' },
  [EffectType.STUN]: { key: 'EnemyStunEffect' },
  [EffectType.HORROR]: { key: 'EnemyHorrorEffect' },
  [EffectType.FREEZE]: { key: 'EnemyFreezeEffect' },
  [EffectType.SHIELD]: { key: 'EnemyShieldEffect' },
  [EffectType.QTE_SIGN]: { key: 'EnemyQTEEffect' },
  [EffectType.PREPARE_SIGN]: { key: 'EnemyPrepareSignEffect' },
  [EffectType.CRIT_SIGN]: { key: 'EnemyCritSignEffect' },
  [EffectType.OX_SIGN]: { key: 'EnemyOxSignEffect' },
  [EffectType.POISON_SIGN]: { key: 'EnemyPoisonSignEffect' },
  [EffectType.TOGETHER_SIGN]: { key: 'EnemyTogetherSignEffect' },
  [EffectType.ANGRY_SIGN]: { key: 'EnemyAngrySignEffect' },
  [EffectType.THUNDER_SIGN]: { key: 'EnemyThunderSignEffect' },
  [EffectType.CURSE_SIGN]: { key: 'EnemyCurseSignEffect' },
  [EffectType.MINION_SIGN]: { key: 'EnemyMinionSignEffect' },
  [EffectType.BAD_LUCK_SIGN]: { key: 'EnemyBadLuckSignEffect' },
  [EffectType.EXPLODE_SIGN]: { key: 'EnemyExplodeSignEffect' },
  [EffectType.REVENGE_SIGN]: { key: 'EnemyRevengeSignEffect' },
}

/** The sparks of a hit fly away from the character that the enemy is chasing. */
function hitAngle(target: EffectTarget): number {
  // With nobody to chase, the target's own node is subtracted and the difference is a zero vector.
  const away = target.node.position.subtract(target.getMoveTargetNode() ?? target.node)
  // The spread is rolled for each hit, up to 10 degrees to either side, so repeated hits do not
  // overlap exactly.
  return -away.bearing() + Utils.randomWithRange(-HIT_SPREAD_DEGREES, HIT_SPREAD_DEGREES)
}

function placeEffect(request: CreateEffectParam): void {
  spawn(request.resourceKey, request.layer, EffectController, (effect, path) => {
    effect.initParam(request.ctr, path)
    effect.setScale(request.scale)
    effect.setCharaIndex(request.charaIndex)
    effect.node.worldPosition = request.createWorldPos
    // An angle of 0 is not written, so effects other than hits keep the rotation that the node
    // already has.
    if (request.createAngle) effect.node.angle = request.createAngle
    // Comes last, so that the target is bound to an effect that already has its parameters, scale
    // and place.
    request.afterInitCallback?.(effect)
  })
}

export function createEffect(charaIndex: number, type: EffectType, target: EffectTarget | null): void {
  const row = EFFECTS[type]
  if (!row || !target) return
  const isBoss = target.isBoss()
  const isHit = type === EffectType.ON_HIT
  // A layer named by the row wins over the boss rule: a boss's name still goes to `LabelNode`,
  // while its burn goes to `EffectUpNode`. The two scale factors multiply, so a hit on a boss
  // comes out between 2 * 0.8 = 1.6 and 2, and a burn on an ordinary enemy stays at 1.
  placeEffect({
    ctr: target,
    charaIndex,
    resourceKey: row.key,
    layer: row.layer ?? (isBoss ? 'EffectUpNode' : 'EffectNode'),
    createWorldPos: target.node.worldPosition,
    createAngle: isHit ? hitAngle(target) : 0,
    scale: (isBoss ? BOSS_SCALE : 1) * (isHit ? Utils.randomWithRange(HIT_MIN_SCALE, 1) : 1),
    afterInitCallback: row.isLoose ? undefined : (effect) => target.bindEffect(type, effect),
  })
}
