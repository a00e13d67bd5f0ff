import { DifficultyLabelColor, DifficultyLabelShadowColor, EventKey, InstanceDifficulty } from '@/data/vocab'
import { engine, Label, type Node, node, tween, tweens, use } from '@/engine'
import { AudioManager, BattleProcessManager } from '@/managers'
import { text } from '@/texts/text'
import { erosionLevel } from '@/ui/common/run-facts'
import { dayText, difficultyText } from '@/ui/common/texts'
import { bigText, setText, setTextColor } from '@/ui/kit'
import { prepareDayTip } from '../banners/prepare-day-tip'
import { BattleWidget } from '../battle-widget'
import { counting } from '../busy-text'
import { takeMapColors } from '../map-colors'

const WARNING = { fromSeconds: 5, color: '#FF5555', shade: '#A21E33', popScale: 1.5, popSeconds: 0.2 }
/** Letters that would have to be smaller take a second line. */
const SMALLEST_IN_ONE_LINE = 24
const TIP_DELAY = 0.1
const EROSION_COLORS = InstanceDifficulty.HELL + 1

function dayName(): string {
  const run = BattleProcessManager.Instance
  return run.isInMiniGame() ? text(`battle_mini_game_name_${run.getCurMiniGameDayId()}`) : dayText()
}

/** The countdown, between the day and the difficulty. */
class DayBoard extends BattleWidget {
  private timer!: Node
  private shownSeconds = 0

  override onLoad(): void {
    this.timer = this.node.at('Timer')
    this.showDay()
    this.showDifficulty()
  }

  protected override subscribe(): void {
    // The event comes while the day is still being prepared.
    this.listen(EventKey.ENTER_NEXT_DAY, () => this.scheduleOnce(() => this.beginDay()))
    this.listen(EventKey.LANGUAGE_CHANGE, () => {
      this.showDay()
      this.showDifficulty()
    })
  }

  protected override advance(): void {
    const seconds = Math.max(0, Math.ceil(BattleProcessManager.Instance.getProcessRemainTime()))
    if (seconds !== this.shownSeconds) this.showSeconds(seconds)
  }

  private showSeconds(seconds: number): void {
    const { timer } = this
    const isWarning = seconds <= WARNING.fromSeconds
    this.shownSeconds = seconds
    setText(timer, seconds > 0 ? String(seconds) : text('battle_end_time_tip'))
    tweens.stopAll(timer)
    timer.setScale(isWarning ? WARNING.popScale : 1)
    if (!isWarning) return takeMapColors(timer)
    setTextColor(timer, WARNING.color, WARNING.shade)
    tween(timer).to(WARNING.popSeconds, { scale: 1 }, 'sineIn').start()
    AudioManager.Instance.playSound('battle_countdown')
  }

  /** What the timer will show is rendered while the cover is still closed. */
  private beginDay(): void {
    for (const words of ['0', text('battle_end_time_tip')]) {
      setText(this.timer, words)
      engine.prepareTexts(this.timer)
    }
    this.shownSeconds = -1
    this.showDay()
    // This frame has enough to do.
    this.scheduleOnce(prepareDayTip, TIP_DELAY)
  }

  private showDay(): void {
    const day = this.node.at('DayLabel')
    setText(day, dayName())
    takeMapColors(day, this.timer)
  }

  private showDifficulty(): void {
    const colors = erosionLevel() > 0 ? EROSION_COLORS : BattleProcessManager.Instance.getCurInstanceDifficulty()
    const label = this.node.at('DifficultyLabel')
    const letters = label.get(Label)
    letters.wrap = false
    letters.text = difficultyText()
    letters.wrap = letters.actualFontSize < SMALLEST_IN_ONE_LINE
    setTextColor(label, DifficultyLabelColor[colors], DifficultyLabelShadowColor[colors])
  }
}

export function dayBoard(y: number): Node {
  return node(
    'DayBoard',
    { y, with: [use(DayBoard)] },
    bigText('DayLabel', '', { x: -96, fontSize: 38, align: 'right', width: 250 }),
    bigText('DifficultyLabel', '', { x: 96, fontSize: 30, align: 'left', width: 250 }),
    counting(bigText('Timer', '', { fontSize: 88, width: 160 })),
  )
}
