/*
 * Writes the day banner's texts, slides its two lines across the screen one just after the other,
 * and closes it when both have left. Writing is kept apart from moving: `writeDayTip` needs only
 * the node tree, so the banner can also be written without being shown. The tweens follow the
 * battle's pause through events that the screen hears until it is destroyed.
 */
import { BaseComponent } from '@/app/screens/base-component'
import { CanvasLayerEnum, EventKey } from '@/data/vocab'
import { CANVAS_WIDTH, type Node, type TweenHandle, tween } from '@/engine'
import { AudioManager, BattleProcessManager, EventManager } from '@/managers'
import { figureNode } from '@/pictures'
import { text } from '@/texts/text'
import { setText } from '@/ui/kit'
import { takeMapColors } from '../map-colors'
import { setDashedTitle } from './dashed-title'
import { newcomerOfToday } from './newcomer'

/**
 * The second line is the last to leave, after 0.1 + 0.3 + 2 + 0.3 = 2.7 seconds. A longer delay or
 * tween in `cross` needs a longer life here, or that line is cut off.
 */
const LIFE_SECONDS = 2.7
const SECOND_LINE_DELAY = 0.1
const DRIFT = 50

function linesOfToday(): [title: string, instruction: string] {
  const run = BattleProcessManager.Instance
  if (!run.isInMiniGame()) {
    return [text('battle_day_tip_day', run.getCurDayCount()), text('battle_day_tip_end_time')]
  }
  const id = run.getCurMiniGameDayId()
  return [text(`battle_mini_game_title_${id}`), text(`battle_mini_game_content_${id}`)]
}

/** Returns its two lines. */
export function writeDayTip(tip: Node): Node[] {
  const [title, instruction] = [tip.at('UnSafeArea/DayLabel'), tip.at('UnSafeArea/TimeNode')]
  const [titleText, instructionText] = linesOfToday()
  const newcomer = newcomerOfToday()
  setText(instruction.at('EndTimeLabel'), instructionText)
  instruction.at('Newcomer').active = newcomer !== undefined
  // Adds a figure on each call, so a tip should be written once.
  if (newcomer) instruction.at('Newcomer').addChild(figureNode(`enemy-${newcomer}`))
  takeMapColors(...setDashedTitle(title, titleText), instruction.at('EndTimeLabel'))
  return [title, instruction]
}

/** Rushes in from the left, drifts through the middle slowly enough to be read, and rushes on. */
function cross(line: Node, delay: number): TweenHandle {
  // Set before the delay runs, or the second line would stand in its place for 0.1 seconds first.
  line.x = -CANVAS_WIDTH
  return tween(line)
    .delay(delay)
    .to(0.3, { x: -DRIFT }, 'sineOut')
    .to(2, { x: DRIFT })
    .to(0.3, { x: CANVAS_WIDTH }, 'sineIn')
    .start()
}

/** Announces a day, or tells what a mini-game is about. The battle goes on under it, and a pause holds it. */
export class UIBattleDayTipController extends BaseComponent {
  override layer = CanvasLayerEnum.POPUP

  override onInit(): void {
    const [title, instruction] = writeDayTip(this.node)
    for (const slide of [cross(title, 0), cross(instruction, SECOND_LINE_DELAY)]) {
      EventManager.Instance.on(EventKey.GAME_PAUSE, () => slide.pause(), this)
      EventManager.Instance.on(EventKey.GAME_RESUME, () => slide.resume(), this)
    }
    AudioManager.Instance.playSound('ui_bell_ring')
    this.scheduleOnce(() => this.close(), LIFE_SECONDS)
  }

  override onDestroy(): void {
    EventManager.Instance.offOwner(this)
  }
}
