// What the shops and the ability choice share when they roll their offers.
import { Utils } from '@/core/utils'
import { BattleConstConfig } from '@/data/config/battle-const'
import { CommonIconType, type TagType } from '@/data/vocab'
import { BattleConfigDataManager, CharaDataManager } from '@/managers'

/**
 * How likely an item is to be offered, at least 1. It grows with the tags that the item shares with the build and with
 * the `owned` levels or copies; `pull` scales these two, but not the player's own raising and lowering of tags.
 */
export function offerWeight(
  player: number,
  kind: CommonIconType,
  tags: readonly TagType[],
  owned: number,
  pull = 1,
): number {
  const stats = CharaDataManager.Instance
  let weight = BattleConstConfig.RandomBaseWeight
  for (const [tag, count] of stats.getCurTags(player)) {
    if (tags.includes(tag)) weight += stats.getTagAddWeight() * pull * count
  }
  weight += owned * stats.getLevelAddWeight(kind) * pull
  for (const tag of tags) weight += stats.getAddWeightTagRate(player, tag) - stats.getReduceWeightTagRate(player, tag)
  return Math.max(1, weight)
}

export function abilityWeight(player: number, id: number, pull = 1): number {
  const tags = BattleConfigDataManager.Instance.getInventoryData(id)?.getTagTypes() ?? []
  return offerWeight(
    player,
    CommonIconType.Inventory,
    tags,
    CharaDataManager.Instance.getInventoryNum(player, id),
    pull,
  )
}

/** What the player has refreshed away on this screen seldom comes back. */
export function wantRate(id: number, notWanted: ReadonlySet<number>): number {
  return notWanted.has(id) ? BattleConstConfig.NotWantWeightRate : 1
}

/** Up to `count` different ids, in the order of their drawing. */
export function drawByWeight(ids: readonly number[], count: number, weigh: (id: number) => number): number[] {
  const weights = ids.map((id) => [id, weigh(id)] as const)
  return Utils.randomPickWithWeight(weights, Math.min(count, ids.length))
}

/**
 * The rolled ids with the locked ones in front, in the order of their locking. A locked id that was not rolled takes the
 * place of the earliest rolled that is still free; when none is, it is left out.
 */
export function withLocked(drawn: readonly number[], locked: readonly number[]): number[] {
  const free = [...drawn]
  const kept = locked.slice(0, drawn.length)
  for (const id of kept) free.splice(Math.max(0, free.indexOf(id)), 1)
  return [...kept, ...free]
}

/** The place of the highest score, the first of several; -1 when there is none. */
export function bestIndex(scores: readonly number[]): number {
  return scores.indexOf(Math.max(...scores))
}
