// What a defeat teaches, in one line under the title: who hit last, what the boss had left, and Soul that was not spent.

import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { assets, type Node } from '@/engine'
import {
  BattleAnalysisManager,
  BattleConfigDataManager,
  BattleObjectManager,
  BattleProcessManager,
  CharaDataManager,
} from '@/managers'
import { text } from '@/texts/text'
import { iconPath } from '@/ui/common/icons'
import { wholeNumber } from '@/ui/common/texts'
import { phrase, plainText, row, setText, TEXT } from '@/ui/kit'
import { LoadedSprite, loadedSprite } from '@/ui/widgets/loaded-sprite'

const FONT_SIZE = 26
const PORTRAIT = { size: [56, 56] } as const

export function lesson(y: number): Node {
  const words = (name: string) => plainText(name, '', { fontSize: FONT_SIZE })
  const caption = plainText('Caption', phrase('battle_dead_last_hit'), { fontSize: FONT_SIZE, color: TEXT.soft })
  return row(
    'Lesson',
    { y, gap: 32 },
    row('LastHit', { gap: 10 }, caption, loadedSprite('Portrait', PORTRAIT)),
    row('Boss', { gap: 10 }, loadedSprite('Portrait', PORTRAIT), words('Left')),
    words('Soul'),
  )
}

/** The living boss; of two, the one that had more left. */
function strongestBoss(): EnemyController | undefined {
  const bosses = BattleObjectManager.Instance.getAllEnemy().filter((enemy) => enemy.isBoss() && !enemy.isKilled())
  return bosses.toSorted((a, b) => b.getCurHpPercentage() - a.getCurHpPercentage())[0]
}

/** Whether the last shop could have sold the player a weapon or a skill for it. */
function couldHaveBought(player: number): boolean {
  const stats = CharaDataManager.Instance
  const isAffordable = (id: number) => {
    const price = BattleConfigDataManager.Instance.getSkillData(id)?.getPrice(
      player,
      stats.getSkillLevel(player, id) + 1,
    )
    return price !== undefined && price <= stats.getCurInfluence(player)
  }
  return stats.getCanBuySkillIdList(player).some(isAffordable)
}

function unspentSoul(): number {
  const run = BattleProcessManager.Instance
  if (run.getCurDayCount() <= 1) return 0
  const savers = run.getPlayerIndexes().filter(couldHaveBought)
  return savers.reduce((sum, player) => sum + CharaDataManager.Instance.getCurInfluence(player), 0)
}

/** The last bosses have no token among the other enemies. */
function showPortrait(part: Node, assetId: number): void {
  const token = iconPath('enemy', assetId)
  const picture = assets.has(token, 'spriteFrame')
    ? token
    : `module/battle_tip/texture_load/boss_icon_${assetId}/spriteFrame`
  part.active = assets.has(picture, 'spriteFrame')
  if (part.active) part.get(LoadedSprite, 'Portrait').show(picture)
}

export function showLesson(line: Node): void {
  const boss = strongestBoss()
  const bossId = boss?.getAssetId() ?? 0
  // Only what a boss sets off has no known sender.
  const attacker = BattleAnalysisManager.Instance.getLastAttacker() || bossId
  const soul = unspentSoul()
  showPortrait(line.at('LastHit'), attacker)
  showPortrait(line.at('Boss'), bossId)
  line.at('Boss/Portrait').active = attacker !== bossId
  setText(line.at('Boss/Left'), text('battle_dead_boss_hp', Math.ceil(100 * (boss?.getCurHpPercentage() ?? 0))))
  line.at('Soul').active = soul > 0
  setText(line.at('Soul'), text('battle_dead_unspent_soul', wholeNumber(soul)))
}
