import { CtrlEffectType } from '@/data/vocab'
import type { EnemyController } from '@/enemies/actor/enemy-controller'

type Apply = (enemy: EnemyController, charaIndex: number, isStrong: boolean) => void

const CONTROL_EFFECTS: Partial<Record<CtrlEffectType, Apply>> = {
  [CtrlEffectType.FREEZE]: (enemy, player) => enemy.realFrozen(player),
  [CtrlEffectType.SLOWDOWN]: (enemy, player) => enemy.realSlowDown(player),
  [CtrlEffectType.BURN]: (enemy, player, isStrong) => enemy.realBurned(player, isStrong),
  [CtrlEffectType.POISON]: (enemy, player, isStrong) => enemy.realPoisoned(player, isStrong),
  [CtrlEffectType.BLEED]: (enemy, player) => enemy.realBleeded(player),
  [CtrlEffectType.STUN]: (enemy, player, isStrong) => enemy.realStunned(player, isStrong),
  [CtrlEffectType.HORROR]: (enemy, player) => enemy.realHorrored(player),
}

/** Repeats on the guest what the host's copy of the enemy has suffered. */
export function applyControlEffect(
  enemy: EnemyController | undefined,
  charaIndex: number,
  type: CtrlEffectType,
  flag: number,
): void {
  if (enemy) CONTROL_EFFECTS[type]?.(enemy, charaIndex, flag === 1)
}

export function withId<T extends { getId(): number }>(units: readonly T[], uid: number): T | undefined {
  return units.find((unit) => unit.getId() === uid)
}
