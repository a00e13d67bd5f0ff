// What a new profile may be offered before it owns anything else.
import type { InventoryData, ModuleData, RoleData } from '@/data/records'
import { stats } from '@/effects'
import { BattleConfigDataManager, GameManager } from '@/managers'
import { enterBattle, keepScreensShut } from '../battle'
import { bootGame } from '../boot'
import type { Claim } from './claims'
import { linesOf } from './kit'

type Card = readonly [source: string, record: ModuleData | InventoryData]

const config = () => BattleConfigDataManager.Instance

const talentCard = (id: number): Card[] => {
  const talent = config().getModuleData(id)
  return talent ? [[`talent ${id}`, talent]] : []
}

const abilityCard = (id: number): Card[] => {
  const ability = config().getInventoryData(id)
  return ability ? [[`ability ${id}`, ability]] : []
}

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
async function cardsFor(role: number): Promise<Claim[]> {
  const runner = await bootGame()
  keepScreensShut()
  await enterBattle(runner, { players: 2, role })
  const record = config().getRoleData(role)
  const cards = record ? cardsOnOffer(record) : []
  GameManager.Instance.exitBattle()
  return cards.map(([source, card]) => ({
    name: `character ${role}, first card`,
    sources: [source],
    effect: { lines: linesOf(card.getProperties()) },
    companies: [{ role }],
    isFirstCard: true,
  }))
}

export async function listFirstCards(): Promise<Claim[]> {
  await bootGame()
  const roles = config()
    .getAllRoleIdList()
    .filter((id) => config().getRoleData(id)?.isUnlocked())
  const claims: Claim[] = []
  for (const role of roles) claims.push(...(await cardsFor(role)))
  return claims
}
