import { Component, tween, tweens } from '@/engine'
import { AudioManager, GameManager, TweenManager } from '@/managers'
import { wholeNumber } from '@/ui/common/texts'
import { Bar, setText, stampDown, TONE } from '@/ui/kit'
import type { Score } from './day-stats'

const ROW_STAGGER = 0.3
const PLAYER_STAGGER = 0.1
const COUNT_SECONDS = 1
const FIRST_CROWN_AT = 2.1
const CROWN_STAGGER = 0.1
/** Keeps the crown of a short bar off its number. */
const CROWN_ROOM = 48
/** Leaves a stub of the fill at a value of 0. */
const LEAST_SHARE = 1e-6

/** One player's bar of one statistic: it settles in, counts up and may be crowned. */
export class TallyRow extends Component {
  private score: Score = { value: 0, base: 0, scale: 1, isKing: false }
  private hasEntered = false
  private counted = 0

  /** The share of the score that shows. */
  get progress(): number {
    return this.counted
  }

  set progress(progress: number) {
    this.counted = progress
    const { value, base, scale } = this.score
    const bar = this.node.get(Bar, 'AnimNode/Bar')
    bar.value = Math.max(LEAST_SHARE, (progress * Math.min(value, base)) / scale)
    bar.trail = value === base ? 0 : (progress * Math.max(value, base)) / scale
    setText(this.node.at('AnimNode/ProcessLabel'), wholeNumber(progress * value))
  }

  /** `place` is the row's number from the top, counted from 0. */
  play(score: Score, place: number, player: number): void {
    this.score = score
    this.node.get(Bar, 'AnimNode/Bar').setTrailTone(score.value < score.base ? TONE.red : TONE.green)
    this.progress = 0
    const start = place * ROW_STAGGER + player * PLAYER_STAGGER
    tween<TallyRow>(this)
      .delay(start)
      .call(() => {
        this.enter()
        AudioManager.Instance.playSound(`ui_popup_stage_${place + 1}`)
        if (score.base !== 0) AudioManager.Instance.playSound('ui_number_change')
      })
      .to(COUNT_SECONDS, { progress: 1 }, 'circOut')
      .delay(FIRST_CROWN_AT + place * CROWN_STAGGER - start - COUNT_SECONDS)
      .call(() => this.crown())
      .start()
  }

  /** Jumps to the end from wherever it is. */
  finish(): void {
    tweens.stopAll(this)
    this.enter()
    this.progress = 1
    this.crown()
  }

  private enter(): void {
    if (!this.hasEntered) TweenManager.Instance.playListItemShowAnim(this.node.at('AnimNode'))
    this.hasEntered = true
  }

  private crown(): void {
    const body = this.node.at('AnimNode')
    const mark = body.at('WinNode')
    if (!this.score.isKing || mark.active) return
    const widthOf = (path: string) => body.at(path).box.width
    const reach = Math.max(widthOf('Bar/Fills/Fill'), widthOf('Bar/Fills/Trail'), widthOf('ProcessLabel') + CROWN_ROOM)
    const crown = mark.at('Crown')
    crown.x = Math.sign(crown.x) * (reach - widthOf('Bar') / 2)
    mark.active = true
    for (const part of mark.children) stampDown(part)
    const pulse = tween(body).delay(0.1)
    for (const scale of [0.95, 1.03, 0.98, 1]) pulse.to(0.08, { scale }, 'sineInOut')
    pulse.start()
    AudioManager.Instance.playSound('ui_item_drop')
    for (const player of [0, 1]) GameManager.Instance.setCameraShake(player, true)
  }
}
