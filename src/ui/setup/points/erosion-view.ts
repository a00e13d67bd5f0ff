/*
 * Lets the first player raise the hardships that count for both, and warns when their total passes
 * the cap. PointView handles the rows and steps. This class supplies shared counts without a
 * player index, decides about steps across the cap and fades the warning plate that erosionView
 * hangs beside the panels.
 */
import { showTip } from '@/app/text/tips'
import type { CustomDifficultyType } from '@/data/vocab'
import type { Node } from '@/engine'
import { BattleConfigDataManager, DataManager } from '@/managers'
import { text } from '@/texts/text'
import { erosionPanel } from '@/ui/build/lists/layout'
import { UIBattleDeadCustomDifficultyScrollView } from '@/ui/build/lists/modifier-lists'
import { fadeTo, INK, phrase, plate } from '@/ui/kit'
import { BELOW_BAR, boxedText, ROOM } from '../blocks'
import { EROSION_COLOR } from '../palette'
import { EROSION_CAP } from '../selection'
import { PointView, pointPage, type Tally } from './point-view'

const WARNING = { width: 800, height: 96, color: '#ff9c9c' }

const total = () => DataManager.Instance.getTotalCustomDifficultyValue()

/** The hardships that both players take on. They are the first player's to set. */
export class UIMainCustomDifficultySelectView extends PointView<CustomDifficultyType> {
  protected readonly sign = '+'
  protected readonly tips = { atMost: 'custom_difficulty_tip_max', atZero: 'custom_difficulty_tip_zero' } as const

  /**
   * The index passed by callers is ignored, so player keeps its initial 0 and the row buttons stay
   * reserved for the first player.
   */
  setCharaIndex(): void {
    this.refreshAll(true)
  }

  /**
   * A step stores its count before it refreshes, so the total read here already includes it and
   * the warning comes and goes with that very step.
   */
  protected override refreshAll(playAnim = false): void {
    super.refreshAll(playAnim)
    fadeTo(this.node.at('Warning'), total() > EROSION_CAP ? 255 : 0)
  }

  protected options() {
    return BattleConfigDataManager.Instance.getCustomDifficultyDataMap()
  }

  protected countOf(type: CustomDifficultyType): number {
    return DataManager.Instance.getCustomDifficultyCount(type)
  }

  protected setCount(type: CustomDifficultyType, count: number): void {
    DataManager.Instance.setCustomDifficultyCount(type, count)
  }

  /** Only the step that crosses the cap is questioned. */
  protected allowsStep(cost: number): boolean {
    // If the cap were 70, a step of 2 from 68 would pass silently, a step of 3 would go on to the
    // check below, and from 71 a further step would pass without another tip.
    if (total() > EROSION_CAP || total() + cost <= EROSION_CAP) return true
    const mayCross = DataManager.Instance.isUnlockErosionMaxOn()
    showTip(mayCross ? 'custom_difficulty_tip_overflow' : 'custom_difficulty_tip_max')
    return mayCross
  }

  protected tally(): Tally {
    const isOver = total() > EROSION_CAP
    const beyond = isOver ? ` (${text('custom_difficulty_beyond')})` : ''
    return { level: total(), limit: `/${EROSION_CAP}${beyond}`, isOver }
  }

  protected refreshChosen(playAnim: boolean): void {
    const chosen = this.node.get(UIBattleDeadCustomDifficultyScrollView, 'Erosion')
    chosen.needShowTitleLevel = false
    chosen.refreshAll(playAnim)
  }
}

export function erosionView(): Node {
  const { width, height, color } = WARNING
  // The plate becomes a direct child of the page node, where refreshAll looks it up as 'Warning'.
  // It starts at opacity 0, so it stays unseen until a refresh finds the total above the cap.
  const warning = plate(
    'Warning',
    `${INK}e6`,
    24,
    { x: (ROOM.width - width) / 2, y: BELOW_BAR / 2 + 70, size: [width, height], opacity: 0 },
    boxedText('Label', phrase('custom_difficulty_extra_tip'), { size: [width - 40, height], fontSize: 24, color }),
  )
  const kind = UIMainCustomDifficultySelectView
  return pointPage({ kind, title: 'custom_difficulty_title', color: EROSION_COLOR, chosen: erosionPanel }, warning)
}
