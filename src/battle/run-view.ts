/*
 * Answers the run's questions about the battle by forwarding them to the managers. Each call looks
 * its manager up anew and no result is kept here, so an answer holds only for the moment it is
 * given. Outside a battle the prices are the base values passed in and level 6 is out of reach.
 */
import type { RunView } from '@/data/run/current-run'
import { PropertyType as P, SkillType } from '@/data/vocab'
import { holds, valueOf } from '@/effects'
import { BattleProcessManager, CharaDataManager, GameManager, NetworkManager } from '@/managers'
import { priceAbility, priceOnDay, priceSkill } from './process/prices'
import { captureBattle } from './process/snapshot-capture'

const stats = () => CharaDataManager.Instance
const isInBattle = () => GameManager.Instance.isInBattle()
const asInTable = (base: number) => ({ full: base, real: base })

/**
 * A main weapon has two ways to pass: its own property, or counting as a skill while skills may
 * reach level 6. A special skill has only the second.
 */
function canReachLevel6(player: number, type: SkillType): boolean {
  if (!isInBattle()) return false
  const isWeapon = type === SkillType.Main
  const isSkill = type === SkillType.Special || (isWeapon && holds(player, P.WEAPON_SEEM_AS_SKILL))
  return (isSkill && holds(player, P.SKILL_CAN_LEVEL_6)) || (isWeapon && holds(player, P.WEAPON_CAN_LV6))
}

/** The bonuses of two players compound. */
function getHeartRate(): number {
  // Bonuses of 0.5 and 0.2 give 1.5 * 1.2 = 1.8, not 1.7.
  let rate = 1
  for (let player = 0; player < BattleProcessManager.Instance.getPlayerNum(); player++)
    rate *= 1 + valueOf(player, P.HEAL_HEART_CREATE_RATE_MULTI)
  return rate
}

export const runView: RunView = {
  isOnline: () => NetworkManager.Instance.isOnline(),
  getInstanceId: () => BattleProcessManager.Instance.getInstanceId(),
  takeSnapshot: captureBattle,
  forgetPartner: () => stats().resetCharaManager(),
  getAbilityCount: (player, id) => stats().getInventoryNum(player, id),
  getEffectNow: (player, ...line) => stats().getEffectNow(player, ...line),
  getWeaponNow: (player, ...weapon) => stats().getWeaponNow(player, ...weapon),
  canReachLevel6,
  getHeartRate,
  priceSkill: (player, base, ...rest) => (isInBattle() ? priceSkill(player, base, ...rest) : asInTable(base)),
  priceAbility: (player, ability, base, day) =>
    isInBattle() ? priceAbility(player, ability, base, day) : asInTable(base),
  // Rounded down only in battle; outside it the base comes back as it is.
  priceConsumable: (base) => (isInBattle() ? Math.floor(priceOnDay(base, 0)) : base),
}
