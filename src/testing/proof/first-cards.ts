// What a new profile may be offered before it owns anything else.
import type { InventoryData, ModuleData, RoleData } from '@/data/records'
import { stats } from '@/effects'
import { BattleConfigDataManager, GameManager } from '@/managers'
import { enterBattle, keepScreensShut } from '../battle'
import { bootGame } from '../boot'
import type { Claim } from './claims'
import { linesOf } from './kit'

type Card = readonly [source: string, record: ModuleData | InventoryData]

/**
 * The instance is looked up on each call and not kept, because every battle below starts with a
 * fresh boot.
 */
const config = () => BattleConfigDataManager.Instance

/**
 * The list holds one card, or none when the id has no record, so `flatMap` drops unknown ids
 * without a check by the caller.
 */
const talentCard = (id: number): Card[] => {
  const talent = config().getModuleData(id)
  return talent ? [[`talent ${id}`, talent]] : []
}

const abilityCard = (id: number): Card[] => {
  const ability = config().getInventoryData(id)
  return ability ? [[`ability ${id}`, ability]] : []
}

/**
 * Gathers what the shops may offer player 0, the character's own abilities and the evolutions of
 * the skills already owned. An id that stands in two of these lists gives two cards.
 */
function cardsOnOffer(role: RoleData): Card[] {
  const abilities = [
    ...stats().getCanBuyInventoryIdList(0),
    ...stats().getCanBuyInventoryIdListInBlack(0),
    ...role.getRoleClassInventoryIds(),
    ...stats()
      .getOwnedSkillIdList(0)
      .flatMap((id) => config().getSkillData(id)?.getEvoInventoryIds() ?? []),
  ]
  return [...stats().getCanUpgradeModuleIdList(0).flatMap(talentCard), ...abilities.flatMap(abilityCard)]
}

/** With two players, who are also offered what only a pair can use. */
async function cardsFor(role: number, weapon: number): Promise<Claim[]> {
  const runner = await bootGame()
  keepScreensShut()
  await enterBattle(runner, { players: 2, role, weapon })
  const record = config().getRoleData(role)
  // The offer depends on the running battle, so it is read before `exitBattle`. The claims below
  // need only the records.
  const cards = record ? cardsOnOffer(record) : []
  GameManager.Instance.exitBattle()
  return cards.map(([source, card]) => ({
    name: `character ${role} with weapon ${weapon}, first card`,
    sources: [source],
    effect: { lines: linesOf(card.getProperties()) },
    companies: [{ role, weapon }],
    isFirstCard: true,
  }))
}

export async function listFirstCards(): Promise<Claim[]> {
  await bootGame()
  const roles = config()
    .getAllRoleIdList()
    .flatMap((id) => config().getRoleData(id) ?? [])
    .filter((role) => role.isUnlocked())
  const claims: Claim[] = []
  // The pairs play one after the other, since all battles share the same global managers. A
  // character with three weapons, one of them locked, brings two battles.
  for (const role of roles)
    for (const weapon of role.getCanUseWeaponIdList())
      if (config().getSkillData(weapon)?.isUnlocked()) claims.push(...(await cardsFor(role.getRoleType(), weapon)))
  return claims
}
