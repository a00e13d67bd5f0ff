// The energy that sprints, emotes and special moves spend.
import { BattleConstConfig } from '@/data/config/battle-const'
import { CustomBlessType, DailyChallengeType, EventKey, HitType, PropertyType as P, SkillName } from '@/data/vocab'
import {
  chance,
  fireOwned,
  gainOf,
  has,
  heal,
  holds,
  popUp,
  type Row,
  roll,
  runRows,
  stats,
  type Trigger,
  valueOf,
  world,
  worthOf,
} from '@/effects'
import { EventManager } from '@/managers'
import type { CharaController } from './chara-controller'

export const FULL_ENERGY = 100
/** Below this share of hp, missing energy cannot be paid with hp. */
const HP_TO_BORROW = 0.4

/**
 * Runs after energy has left the bar, with the amount really taken rather than the price asked.
 */
const afterSpending: Row<Trigger & { spent: number }>[] = [
  chance(P.SKILL_209_ENERGY_COST, ({ player }) => fireOwned(player, SkillName.BOOMERANG, 1)),
  has(P.SWIFT_CAST_BY_COST_ENERGY, ({ player, spent }) => {
    // The chance grows with the amount: spending 30 rolls against 0.3, and a full bar against 1.
    if (roll(spent / FULL_ENERGY)) stats().triggerSwiftCast(player)
  }),
  has(P.HEAL_BY_COST_ENERGY, ({ player, spent }, rate) => heal(player, spent * rate)),
]

export function addEnergy(chara: CharaController, amount: number): void {
  // Capped at the top only, so a negative amount could push the energy below zero.
  chara._energy = Math.min(FULL_ENERGY, chara._energy + amount)
  announceEnergy(chara)
}

export function announceEnergy(chara: CharaController): void {
  EventManager.Instance.emit(EventKey.CHARA_ENERGY_CHANGE, chara._charaIndex, chara._energy / FULL_ENERGY)
}

export function recoverEnergy(chara: CharaController, dt: number): void {
  // A full bar is skipped, which also spares the listeners an event in each frame.
  if (chara._energy < FULL_ENERGY) addEnergy(chara, energyPerSecond(chara._charaIndex) * dt)
}

function energyPerSecond(player: number): number {
  // The three bonuses add up before they multiply. With 0.5 in total, while aiming on a halved
  // day, the rate is 1.5 * 2 * 0.5 = 1.5 times the base.
  const bonus =
    Math.max(0, stats().getCustomBlessCalValue(player, CustomBlessType.ENERGY_RECOVER_MULTI)) +
    gainOf(player, P.ENERGY_RECOVER_MULTI) +
    worthOf(player, P.ENERGY_RECOVER_MULTI_BY_SKILL_NUM)
  const isAiming = holds(player, P.SKILL_401_DOUBLE_ENERGY_RECOVER) && world().isInCharaAimTime(player)
  const isHalved = stats().hasChallengeId(DailyChallengeType.HALF_ENERGY_RECOVERY)
  return BattleConstConfig.CharaEnergyRecover * (1 + bonus) * (isAiming ? 2 : 1) * (isHalved ? 0.5 : 1)
}

/** Whether the player can afford that much energy. Some builds pay the missing part with hp; others see a warning. */
export function coverCost(chara: CharaController, cost: number): boolean {
  const player = chara._charaIndex
  if (chara._energy >= cost) return true
  if (!holds(player, P.ENERGY_CAN_USE_HP) || stats().getPercentHp(player) < HP_TO_BORROW) {
    popUp(player, HitType.TEXT_NO_ENERGY)
    return false
  }
  // Pays only the missing part. For a cost of 30 with 10 energy, a property value of 0.01 and 100
  // max hp, the damage is 20 * 0.01 * 100 = 20. The energy itself stays untouched until
  // spendEnergy runs.
  stats().unsourcedDamage(
    player,
    (cost - chara._energy) * valueOf(player, P.ENERGY_CAN_USE_HP) * stats().getMaxHp(player),
  )
  return true
}

export function spendEnergy(chara: CharaController, cost: number): void {
  // The cost may exceed the energy when coverCost took the rest from hp, so this stops at zero.
  const spent = Math.min(chara._energy, cost)
  chara._energy -= spent
  runRows(afterSpending, { player: chara._charaIndex, spent })
}
