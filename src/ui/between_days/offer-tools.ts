// The refresh and lock buttons, as far as the shops and the ability choice have them alike.
import { assets, type Node, Sprite, tween, tweens } from '@/engine'
import { AudioManager, BattleProcessManager, CharaDataManager } from '@/managers'
import { text } from '@/texts/text'
import { tipFor } from '@/ui/common/seating'
import { ButtonView, TONE, type Tone } from '@/ui/kit'

const TURN_SECONDS = 0.5

/** With the number of free refreshes, on a day that uses them up. */
export function showRefreshCaption(button: Node, player: number): void {
  const free = BattleProcessManager.Instance.isInfiniteRefreshInCurDay()
    ? 0
    : CharaDataManager.Instance.getFreeRefreshTime(player)
  button.get(ButtonView).setText(text('common_refresh') + (free > 0 ? `(${free})` : ''))
}

export function turnOnce(sign: Node): void {
  tweens.stopAll(sign)
  tween(sign).set({ angle: 0 }).to(TURN_SECONDS, { angle: 360 }, 'circOut').start()
}

export function showLock(button: Node, isLocked: boolean, openTone: Tone): void {
  button.get(ButtonView).setTone(isLocked ? TONE.paper : openTone)
  button.get(Sprite, 'Top').frame = assets.frame(isLocked ? 'ui/padlock' : 'ui/sign_unlock')
}

/** The sounds are named after the padlock that was pressed, not the one that follows. */
export function announceLock(player: number, isLocked: boolean): void {
  tipFor(player, isLocked ? 'common_set_lock' : 'common_set_unlock')
  AudioManager.Instance.playSound(isLocked ? 'ui_unlock' : 'ui_lock')
}
