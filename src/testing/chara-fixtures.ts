// Builds made to order for the characters of a running battle.
import { vi } from 'vitest'
import type { CharaController } from '@/chara/controller/chara-controller'
import type { EventKey, PropertyType, TagType } from '@/data/vocab'
import { BattleObjectManager, CharaDataManager, EventManager } from '@/managers'
import { type Line, makeUpAbility } from './proof/kit'

export type Build = Partial<Record<PropertyType, number>>

export function chara(player = 0): CharaController {
  const controller = BattleObjectManager.Instance.getCharaController(player)
  if (!controller) throw new Error(`Player ${player} has no character`)
  return controller
}

/** Gives the player a made-up ability with these effects and tags, and returns its id. */
export function grant(build: Build, { player = 0, tags = [] as TagType[] } = {}): number {
  const lines = Object.entries(build).map(([type, value]): Line => [Number(type), value])
  const id = makeUpAbility(lines, tags)
  CharaDataManager.Instance.buyInventory(player, id, true)
  return id
}

/** Takes away the abilities that the characters bring along, so that a test starts from the bare stats. */
export function stripBuilds(): void {
  const stats = CharaDataManager.Instance
  for (const player of [0, 1]) for (const id of stats.getOwnedInventoryIdList(player)) stats.deleteInventory(player, id)
}

export function listen(event: EventKey) {
  const heard = vi.fn()
  EventManager.Instance.on(event, heard)
  return heard
}
