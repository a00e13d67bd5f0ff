/*
 * Shows the day, the difficulty and the seconds left, and marks the last seconds and the end with
 * colour, a pop and a sound. `advance` reads the remaining time in each frame but hands on only a
 * changed number, which `shownSeconds` remembers. `showSeconds` then swaps the timer for the end
 * label at zero. A new day resets all this in a scheduled call, and a change of the language
 * writes the three other labels anew.
 */
import { bigLetters } from '@/app/text/lettering'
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
/** As wide as the room between the day and the difficulty, also as it pops. */
const END = { fontSize: 60, width: 140, popScale: 1.15 }
/** Letters that would have to be smaller take a second line. */
const SMALLEST_IN_ONE_LINE = 24
const TIP_DELAY = 0.1
/**
 * One past HELL: the index that a run with erosion uses in both tables of difficulty colours.
 */
const EROSION_COLORS = InstanceDifficulty.HELL + 1

function dayName(): string {
  const run = BattleProcessManager.Instance
  return run.isInMiniGame() ? text(`battle_mini_game_name_${run.getCurMiniGameDayId()}`) : dayText()
}

/** The countdown, between the day and the difficulty. */
class DayBoard extends BattleWidget {
  private timer!: Node
  private end!: Node
  private shownSeconds = 0

  override onLoad(): void {
    this.timer = this.node.at('Timer')
    this.end = this.node.at('End')
    this.showDay()
    this.writeEnd()
    this.showDifficulty()
  }

  protected override subscribe(): void {
    // The event comes while the day is still being prepared.
    this.listen(EventKey.ENTER_NEXT_DAY, () => this.scheduleOnce(() => this.beginDay()))
    this.listen(EventKey.LANGUAGE_CHANGE, () => {
      this.showDay()
      this.showDifficulty()
      this.writeEnd()
    })
  }

  protected override advance(): void {
    // Rounded up, so 4.2 seconds left read as 5, and zero appears only once the time is up. A
    // negative rest counts as zero.
    const seconds = Math.max(0, Math.ceil(BattleProcessManager.Instance.getProcessRemainTime()))
    if (seconds !== this.shownSeconds) this.showSeconds(seconds)
  }

  private showSeconds(seconds: number): void {
    const { timer, end } = this
    this.shownSeconds = seconds
    timer.active = seconds > 0
    end.active = !timer.active
    // A pop from the second before may still be running and would go on changing the scale that is
    // set below.
    tweens.stopAll(timer)
    if (end.active) return this.warn(end, END.popScale)
    setText(timer, String(seconds))
    if (seconds <= WARNING.fromSeconds) {
      setTextColor(timer, WARNING.color, WARNING.shade)
      return this.warn(timer, WARNING.popScale)
    }
    timer.setScale(1)
    takeMapColors(timer)
  }

  private warn(label: Node, popScale: number): void {
    label.setScale(popScale)
    tween(label).to(WARNING.popSeconds, { scale: 1 }, 'sineIn').start()
    AudioManager.Instance.playSound('battle_countdown')
  }

  /** A long word shrinks, and its outline with it. */
  private writeEnd(): void {
    const letters = this.end.get(Label)
    const style = (fontSize: number) => bigLetters(fontSize, WARNING.color, WARNING.shade)
    // The word is first set at full size, because `actualFontSize` tells how far it had to shrink.
    // The second pass builds the style for that size, which fits the outline to the letters.
    Object.assign(letters, style(END.fontSize), { text: text('battle_end_time_tip') })
    Object.assign(letters, style(letters.actualFontSize))
  }

  /** What the board will show is rendered while the cover is still closed. */
  private beginDay(): void {
    this.timer.active = this.end.active = true
    setText(this.timer, '0')
    engine.prepareTexts(this.node)
    this.end.active = false
    // The clamped seconds can never be -1, so the next `advance` is sure to write the timer and to
    // choose between the two labels.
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
    // Erosion takes precedence over the colours of the chosen difficulty.
    const colors = erosionLevel() > 0 ? EROSION_COLORS : BattleProcessManager.Instance.getCurInstanceDifficulty()
    const label = this.node.at('DifficultyLabel')
    const letters = label.get(Label)
    // The size has to be measured on a single line, so wrapping is off until then. A text that
    // would shrink to 22 wraps, while one at 24 stays on its line.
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
    bigText('End', '', { active: false, width: END.width }),
  )
}
