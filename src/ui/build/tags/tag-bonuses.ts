import type { TagType } from '@/data/vocab'
import { AudioManager, BattleConfigDataManager, CharaDataManager, GameManager } from '@/managers'
import { text } from '@/texts/text'
import { isHere } from '@/ui/common/seating'
import { whose } from '@/ui/common/texts'
import { withoutColors } from '@/ui/kit'
import { ownedTags } from './owned-tags'

const SEPARATOR = ' · '
/** More would not fit into the message. */
const MOST_TOLD = 2

const bonusesOf = (player: number, tag: TagType) =>
  BattleConfigDataManager.Instance.getTagData(tag)?.getActiveProperties(
    CharaDataManager.Instance.getTagNum(player, tag),
  ) ?? []

/** How many bonuses each tag of a player's build brings. */
export function countTagBonuses(player: number): ReadonlyMap<TagType, number> {
  return new Map(ownedTags(player).map((tag) => [tag, bonusesOf(player, tag).length]))
}

function newBonuses(player: number, before: ReadonlyMap<TagType, number>): string[] {
  return ownedTags(player).flatMap((tag) => {
    const name = `${BattleConfigDataManager.Instance.getTagData(tag)?.getNameStr()} ${CharaDataManager.Instance.getTagNum(player, tag)}`
    const gained = bonusesOf(player, tag).slice(before.get(tag) ?? 0)
    // Without what it gives right now, which would make some too long.
    return gained.map((bonus) =>
      text('common_named_value', name, withoutColors(bonus.getDescStrByLevel(-1, 1, false, false))),
    )
  })
}

function shortened(bonuses: readonly string[], most: number): string {
  const told = bonuses.slice(0, most).join(SEPARATOR)
  return bonuses.length > most ? `${told} ... +${bonuses.length - most}` : told
}

/** Call it before builds grow, and what it returns after that: it says which bonuses their tags have brought. */
export function watchTagBonuses(players: readonly number[]): () => void {
  const before = players.filter(isHere).map((player) => ({ player, bonuses: countTagBonuses(player) }))
  return () => {
    const news = before
      .map(({ player, bonuses }) => ({ player, gained: newBonuses(player, bonuses) }))
      .filter(({ gained }) => gained.length > 0)
    if (news.length === 0) return
    const lines = news.map(({ player, gained }) => whose(player) + shortened(gained, MOST_TOLD / news.length))
    GameManager.Instance.showTipLabel(lines.join(SEPARATOR))
    AudioManager.Instance.playSound('ui_skill_shine')
  }
}
