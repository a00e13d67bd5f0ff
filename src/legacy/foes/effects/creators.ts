// The factory keeps none of these effects: each ends by itself. The low mode leaves out those that only adorn.
import type { EquipSuitEnum } from '@/data/vocab'
import type { Node, XY } from '@/engine'
import { EfffectLevelUpController } from '@/feedback/warnings/flashes'
import { GameManager } from '@/managers'
import type { Factory } from '../../factory/factory'
import { type Placement, put, putNode } from '../../factory/put'
import { BulletRotateBladeEffectController, EquipFenghuangEffectController } from '../../projectiles'
import type { Foe } from '../enemies/traits'
import { EffectEquipPatternController, EffectLabelController, type EnemyMark } from './controllers'
import { LABEL_PATH, MARKS, type MarkKind, SUITS } from './kinds'

/**
 * Leaving out the table's `layer` lets `Placement` supply its own, so that a burn or slow can hang
 * on a node that the caller passes. Without `seconds` the effect keeps the life set by its class.
 */
type Mark = Omit<MarkKind, 'layer'> & Placement & { seconds?: number }
type OnMade = (effect: EnemyMark) => void

const isLowMode = () => GameManager.Instance.getLowModeOn()

/**
 * Makes the effect through `put` and starts it on the enemy before anything else touches it.
 */
function mark(factory: Factory, enemy: Foe, kind: Mark, onMade?: OnMade): void {
  // The life is noted before `put`, because the enemy may have ended it, or begun another, by the
  // time the callback runs. An effect that comes too late is ended at once and `onMade` is not
  // called, so it can't be bound to the wrong life.
  const { life } = enemy
  put(factory, kind, (effect, key) => {
    effect.initParam(enemy, key, kind.seconds)
    if (enemy.life === life) onMade?.(effect)
    else effect.effectEnd()
  })
}

/**
 * In low mode nothing is made and `onMade` never runs, so a caller must not wait for it.
 */
function adorn(...values: Parameters<typeof mark>): void {
  if (!isLowMode()) mark(...values)
}

/** The first effect of a kind keeps the enemy's slot. */
function wear(factory: Factory, enemy: Foe, kind: Mark): void {
  // The slot comes from the effect's own class, for example `EffectType.BURN`. It is reserved
  // before the binding, and an effect that is refused the slot is not bound. `EnemyMark.dead`
  // later closes the slot only if it still holds that same effect.
  adorn(factory, enemy, kind, (effect) => enemy.effects.reserve(effect.slot) && enemy.bindEffect(effect.slot, effect))
}

/**
 * May be called for an enemy that is about to die: a `Flash` stops following once the life is
 * over, but still fades out over its 0.6 seconds.
 */
export function createEnemyDeadEffect(factory: Factory, enemy: Foe): void {
  adorn(factory, enemy, MARKS.dead)
}
export function createEnemyHealEffect(factory: Factory, enemy: Foe): void {
  adorn(factory, enemy, MARKS.heal)
}
export function createEnemyBossRageShineEffect(factory: Factory, enemy: Foe): void {
  adorn(factory, enemy, MARKS.rageShine)
}
export function createEnemyBossRageWaveEffect(factory: Factory, enemy: Foe): void {
  adorn(factory, enemy, MARKS.rageWave)
}
/**
 * `onMade` hands the caller the running effect. A `seconds` of 0 does not mean an instant end:
 * `initParam` then falls back to the 3 seconds of `Status`.
 */
export function createEnemyStunEffect(factory: Factory, enemy: Foe, seconds: number, onMade?: OnMade): void {
  adorn(factory, enemy, { ...MARKS.stun, seconds }, onMade)
}

export function createEnemySpeedUpEffect(factory: Factory, enemy: Foe): void {
  wear(factory, enemy, MARKS.speedUp)
}
/**
 * `layer` must stand after the spread, or the table's layer would win over `parent`.
 */
export function createEnemyBurnEffect(factory: Factory, parent: Node, enemy: Foe): void {
  wear(factory, enemy, { ...MARKS.burn, layer: parent })
}
export function createEnemySlowEffect(factory: Factory, parent: Node, enemy: Foe): void {
  wear(factory, enemy, { ...MARKS.slow, layer: parent })
}

/**
 * The circle has no time limit and goes with the enemy's life, or earlier when a newer one of its
 * kind takes its place in `keep`. The call is optional because a `Foe` may lack the binding
 * method; the circle follows it all the same.
 */
export function createEnemyBossStrategyCircleEffect(factory: Factory, enemy: Foe): void {
  adorn(factory, enemy, MARKS.strategyCircle, (effect) => enemy.bindEffectStrategyCircle?.(effect))
}
export function createEnemyEliteCircleEffect(factory: Factory, enemy: Foe): void {
  adorn(factory, enemy, MARKS.eliteCircle, (effect) => enemy.bindEffectEliteCircle?.(effect))
}
export function createEnemyBossRageCircleEffect(factory: Factory, enemy: Foe): void {
  adorn(factory, enemy, MARKS.rageCircle, (effect) => enemy.bindEffectRageCircle?.(effect))
}
export function createEnemyBossRageFireEffect(factory: Factory, enemy: Foe): void {
  adorn(factory, enemy, MARKS.rageFire, (effect) => enemy.bindEffectRageFire?.(effect))
}

/**
 * Shown in low mode too, since it goes through `mark`. `initParam` first sets it to follow the
 * enemy's own node, so the change to the image node has to come afterwards.
 */
export function createEliteEnemyDropFrame(factory: Factory, enemy: Foe): void {
  mark(factory, enemy, MARKS.dropFrame, (frame) => frame.setFollowNode(enemy.getImageNode()))
}
/**
 * Also made in low mode. It stands 30 units above the enemy times its scale, so 60 at a scale of
 * 2.
 */
export function createBleedBuff(factory: Factory, enemy: Foe, seconds: number): void {
  mark(factory, enemy, { ...MARKS.bleed, seconds })
}
export function createArmorBreakBuff(factory: Factory, enemy: Foe, seconds: number): void {
  mark(factory, enemy, { ...MARKS.breakArmor, seconds })
}

export function createCharaLevelUpEffect(factory: Factory): void {
  if (isLowMode()) return
  const path = 'module/chara_effect/prefab/CharaLevelUpEffect'
  put(factory, { path, layer: '_effectTopNode', type: EfffectLevelUpController }, (effect) =>
    effect.initParam(factory._charaNode),
  )
}

/**
 * The character's node is taken before the label is made, and the callback uses that same node.
 * The text rises from 90 to 160 above it in one second, so it is at 125 halfway.
 */
export function createCharaLabelEffect(factory: Factory, value: string | number): void {
  const chara = factory._charaNode
  if (isLowMode() || !chara) return
  put(factory, { path: LABEL_PATH, layer: '_labelNode', type: EffectLabelController }, (effect, key) =>
    effect.initParam(chara, key, value),
  )
}

/**
 * Gives undefined for a suit without a row in `SUITS`, and `createEquipEffect` then shows nothing.
 */
export function _getEquipEffectResourcePath(_factory: Factory, suit: EquipSuitEnum): string | undefined {
  return SUITS[suit]?.path
}

export function createEquipEffect(factory: Factory, suit: EquipSuitEnum): void {
  const chara = factory._charaNode
  const path = _getEquipEffectResourcePath(factory, suit)
  if (isLowMode() || !chara || !path) return
  put(factory, { path, layer: '_effectDownNode', type: EffectEquipPatternController }, (effect, key) =>
    effect.initParam(chara, key),
  )
}

/**
 * Not tied to low mode, and neither is the rotating blade below.
 */
export function createAvoidDeathPhoenixEffect(factory: Factory, buffId: number, charaId = -1): void {
  const path = 'module/chara_effect/prefab/CharaEquipEffect_Fenghuang'
  const at = factory._charaNode
  put(factory, { path, layer: '_effectTopNode', type: EquipFenghuangEffectController, at }, (effect, key) =>
    effect.initParam(key, buffId, charaId),
  )
}

export function createRotateBladeEffect(factory: Factory, at: XY): void {
  const path = 'module/bullet/prefab3/BulletRotateBladeEffectObj'
  put(factory, { path, layer: '_bullet3Node', type: BulletRotateBladeEffectController, at }, (effect, key) =>
    effect.initParam(key),
  )
}

/** The callback gets the bare node with the key of its pool, and has to return it. */
export function createLight(factory: Factory, path: string, onMade: (node: Node, key: string) => void): void {
  putNode(factory, { path, layer: '_boxLightNodeNode' }, onMade)
}

/**
 * The callback has the same duty as in `createLight`: it must give the node back under its key.
 */
export function createMotionStreak(factory: Factory, onMade: (node: Node, key: string) => void): void {
  putNode(factory, { path: 'module/bullet/prefab/BulletMotionStreakObj', layer: '_bulletStreakNode' }, onMade)
}
