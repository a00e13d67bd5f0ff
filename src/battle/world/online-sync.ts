import { CtrlEffectType } from '@/data/vocab'
import type { EnemyController } from '@/enemies/actor/enemy-controller'

/** `flag` is what some of them take besides: whether a burn or poison has spread, or a stun lasts for good. */
type Apply = (enemy: EnemyController, player: number, flag: boolean) => void

const CONTROL_EFFECTS: Partial<Record<CtrlEffectType, Apply>> = {
  [CtrlEffectType.FREEZE]: (enemy, player) => enemy.realFrozen(player),
  [CtrlEffectType.SLOWDOWN]: (enemy, player) => enemy.realSlowDown(player),
  [CtrlEffectType.BURN]: (enemy, player, flag) => enemy.realBurned(player, flag),
  [CtrlEffectType.POISON]: (enemy, player, flag) => enemy.realPoisoned(player, flag),
  [CtrlEffectType.BLEED]: (enemy, player) => enemy.realBleeded(player),
  [CtrlEffectType.STUN]: (enemy, player, flag) => enemy.realStunned(player, flag),
  [CtrlEffectType.HORROR]: (enemy, player) => enemy.realHorrored(player),
}

/** Repeats on the guest what the host's copy of the enemy has suffered. */
export function applyControlEffect(
  enemy: EnemyController | undefined,
  player: number,
  type: CtrlEffectType,
  detail: number,
): void {
  if (enemy) CONTROL_EFFECTS[type]?.(enemy, player, detail === 1)
}

export function withId<T extends { getId(): number }>(units: readonly T[], uid: number): T | undefined {
  return units.find((unit) => unit.getId() === uid)
}
