import type { TagType } from '@/data/vocab'
import { AudioManager, BattleConfigDataManager, CharaDataManager, GameManager } from '@/managers'
import { text } from '@/texts/text'
import { isHere } from '@/ui/common/seating'
import { whose } from '@/ui/common/texts'
import { withoutColors } from '@/ui/kit'
import { ownedTags } from './owned-tags'

const SEPARATOR = ' · '

const bonusesOf = (player: number, tag: TagType) =>
  BattleConfigDataManager.Instance.getTagData(tag)?.getActiveProperties(
    CharaDataManager.Instance.getTagNum(player, tag),
  ) ?? []

/** How many bonuses each tag of a player's build brings. */
export function countTagBonuses(player: number): ReadonlyMap<TagType, number> {
  return new Map(ownedTags(player).map((tag) => [tag, bonusesOf(player, tag).length]))
}

function newBonuses(player: number, before: ReadonlyMap<TagType, number>): string {
  const lines = ownedTags(player).flatMap((tag) => {
    const gained = bonusesOf(player, tag).slice(before.get(tag) ?? 0)
    if (gained.length === 0) return []
    const name = `${BattleConfigDataManager.Instance.getTagData(tag)?.getNameStr()} ${CharaDataManager.Instance.getTagNum(player, tag)}`
    const gains = gained.map((bonus) => withoutColors(bonus.getDescStrByLevel(player, 1, false, false)))
    return text('common_named_value', name, gains.join(', '))
  })
  return lines.length > 0 ? whose(player) + lines.join(SEPARATOR) : ''
}

/** Call it before builds grow, and what it returns after that: it says which bonuses their tags have brought. */
export function watchTagBonuses(players: readonly number[]): () => void {
  const before = players.filter(isHere).map((player) => ({ player, bonuses: countTagBonuses(player) }))
  return () => {
    const news = before.map(({ player, bonuses }) => newBonuses(player, bonuses)).filter(Boolean)
    if (news.length === 0) return
    GameManager.Instance.showTipLabel(news.join(SEPARATOR))
    AudioManager.Instance.playSound('ui_skill_shine')
  }
}
