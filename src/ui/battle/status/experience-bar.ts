/*
 * Shows the shared level and the progress to the next one. The first values are read from the
 * managers at load; later ones arrive with EXP_UP, and both go through show. The numbers are
 * composed from the stored fields when BusyText asks for them, so the fields must be set before it
 * is invalidated.
 */
import { EventKey } from '@/data/vocab'
import { clamp, type Node, node, use } from '@/engine'
import { BattleConfigDataManager, CharaDataManager } from '@/managers'
import { text } from '@/texts/text'
import { Bar, bar, bigText, setText, stampDown, TONE } from '@/ui/kit'
import { BattleWidget } from '../battle-widget'
import { BusyText, counting } from '../busy-text'
import { givingWay } from '../hud/fade-near-hero'

const WIDTH = 1420
/** With the level at its left. A character's own bar and name hang below it, and so need more room. */
const AREA = { x: -60, width: WIDTH + 120, height: 150 }

/** The level and the way to the next, which the players share. */
class ExperienceBar extends BattleWidget {
  private exp = 0
  private needed = 0
  /**
   * Zero means that no level has been shown yet, which keeps the first one from being stamped.
   */
  private level = 0
  private numbers!: BusyText

  override onLoad(): void {
    const stats = CharaDataManager.Instance
    const compose = () => text('common_named_value', text('common_exp'), `${this.exp}/${this.needed}`)
    const level = stats.getLevel()
    this.numbers = BusyText.on(this.node.at('ExpNode/Label'), compose)
    this.show(Math.floor(stats.getCurExp()), BattleConfigDataManager.Instance.getNeededExpNum(level), level)
  }

  protected override subscribe(): void {
    this.listen(EventKey.EXP_UP, (_gained: number, exp: number, needed: number, level: number) =>
      this.show(exp, needed, level),
    )
    this.listen(EventKey.LANGUAGE_CHANGE, () => {
      this.numbers.invalidate()
      // Called directly, because show returns early while the level is unchanged.
      this.showLevel()
    })
  }

  private show(exp: number, needed: number, level: number): void {
    this.exp = exp
    this.needed = needed
    // 70 of 50 fills the bar and no more; a level that needs nothing gives 0 instead of a division
    // by zero.
    this.node.get(Bar, 'ExpNode').value = needed > 0 ? clamp(exp / needed, 0, 1) : 0
    this.numbers.invalidate()
    if (level === this.level) return
    if (this.level > 0) stampDown(this.node.at('LevelLabel'))
    this.level = level
    this.showLevel()
  }

  private showLevel(): void {
    setText(this.node.at('LevelLabel'), text('common_level', this.level))
  }
}

export function experienceBar(y: number): Node {
  const { light, lip } = TONE.experience
  const both = node(
    'Experience',
    { y, with: [use(ExperienceBar)] },
    bar('ExpNode', { size: [WIDTH, 24], tone: TONE.experience, value: 0 }),
    counting(
      bigText('LevelLabel', '', { x: -WIDTH / 2 - 68, y: 2, fontSize: 40, width: 110, color: light, shade: lip }),
    ),
  )
  // The area runs from -830 to 710. The bar ends at 710 on both sides, so the extra 120 lies
  // wholly on the left, around the level.
  return givingWay(both, AREA)
}
