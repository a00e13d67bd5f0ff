/*
 * Makes the button that toggles the daily challenge and uses its caption as a clock. A click
 * changes the setting and shows a tip but does not touch the icons; those follow when MainPage
 * refreshes and calls _refreshDailyChallenge, which also sets the moment at which the countdown
 * ends.
 */
import { Formatter } from '@/app/text/formatter'
import { showTip } from '@/app/text/tips'
import { Component, engine, type Node, use } from '@/engine'
import { DataManager } from '@/managers'
import { challengeTooltip } from '@/ui/common/challenge-badge'
import { ButtonView, icon, phrase, TEXT } from '@/ui/kit'
import { tooltip } from '@/ui/tooltip/tooltip-target'
import { themedButton } from '../blocks'
import { Countdown } from './countdown'

const WIDTH = 268
/** From a midnight well into the next day, however long a change of the clocks makes this one. */
const DAY_AND_A_HALF = 36 * 3600 * 1000

/** Switches today's challenge on and off, and counts down to 23:59:59. */
export class DailyChallengeButton extends Component {
  /**
   * The countdown gives null at its end, and the caption then stays at a formatted zero.
   */
  private readonly countdown = new Countdown((clock) =>
    this.node.get(ButtonView).setText(clock ?? Formatter.formatTime_hms(0)),
  )

  override onLoad(): void {
    this.node.on('click', this._onClickDailyChallengeBtn, this)
  }

  override update(): void {
    this.countdown.tick()
  }

  _refreshDailyChallenge(): void {
    const { clock } = engine.platform
    const isOn = DataManager.Instance.isDailyChallengeOn()
    this.node.at('Tick').active = this.node.at('Fire').active = isOn
    this.node.at('Cross').active = !isOn
    // At 15:00 the inner call gives today's 0:00. A day and a half later is noon tomorrow, whose
    // midnight is the end of today, and a second less makes 23:59:59.
    this.countdown.setEnd(clock.midnight(clock.midnight(clock.now()) + DAY_AND_A_HALF) - 1000)
  }

  /**
   * The new state is fixed before the setter changes what DataManager reports, so that the tip
   * names the state just chosen.
   */
  private _onClickDailyChallengeBtn(): void {
    const isOn = !DataManager.Instance.isDailyChallengeOn()
    DataManager.Instance.setDailyChallengeOn(isOn)
    showTip(isOn ? 'daily_challenge_on' : 'daily_challenge_off')
  }
}

export function dailyChallengeButton(): Node {
  const made = themedButton('DailyChallenge', '', {
    width: WIDTH,
    note: phrase('daily_challenge_title'),
    active: false,
    with: [use(DailyChallengeButton), tooltip(() => challengeTooltip(DataManager.Instance.getDailyChallengeData()))],
  })
  // Half of 268 less 26 puts the tick and the cross at x 108, and the flame mirrors them at -108.
  const corner = { x: WIDTH / 2 - 26, y: 24 }
  made.addChild(icon('Fire', 'sign_flame', 48, { ...corner, x: -corner.x, color: TEXT.gold }))
  made.addChild(icon('Tick', 'tick', 48, { ...corner, color: TEXT.good }))
  made.addChild(icon('Cross', 'cross', 40, { ...corner, color: TEXT.bad }))
  return made
}
