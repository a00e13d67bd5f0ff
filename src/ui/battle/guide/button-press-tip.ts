/*
 * Puts a pulsing prompt over a player, with a sign for touch and the bound key or pad button
 * otherwise. The tip is built inactive; an event turns it on and off, and a new day turns it off
 * in any case. Both paths go through one setter, which also starts and stops the pulse.
 */
import { handOf } from '@/app/focus/press-button'
import { EventKey, FuncButtonType } from '@/data/vocab'
import { type Node, node, tween, tweens, use } from '@/engine'
import { BattleProcessManager, GameManager, NetworkManager } from '@/managers'
import { icon } from '@/ui/kit'
import { BattleWidget } from '../battle-widget'
import { boundKey } from './bound-key'

const PULSE = { scale: 0.8, seconds: 0.05 }
/** Online a name stands over every head. */
const ONLINE_LIFT = 35

/** Over a player who touches a fallen partner: the button that, hammered, brings the partner back sooner. */
class ButtonPressTip extends BattleWidget {
  protected override subscribe(): void {
    // The computer partner presses no keys.
    if (this.player === 1 && BattleProcessManager.Instance.isCpuPlayer()) return
    this.listenOwn(EventKey.SHOW_BATTLE_QUICK_BUTTON_PRESS_TIP, this.setButtonPressTipShow)
    this.listen(EventKey.ENTER_NEXT_DAY, () => this.setButtonPressTipShow(false))
  }

  private setButtonPressTipShow(shown: boolean): void {
    const tip = this.node.at('Tip')
    // A repeated event with the same state ends here, so a running pulse is not started over.
    if (tip.active === shown) return
    tip.active = shown
    const isTouched = GameManager.Instance.isMobie() || handOf(this.player) === 'finger'
    tip.at('Sign').active = isTouched
    tip.at('Keys').active = !isTouched
    // The pulse repeats without end, so it has to be stopped on hiding as well.
    tweens.stopAll(tip)
    if (!shown) return
    tip.y = NetworkManager.Instance.isOnline() ? ONLINE_LIFT : 0
    // One beat takes 0.05 + 0.05 = 0.1 seconds, down to a scale of 0.8 and back to 1.
    tween(tip)
      .to(PULSE.seconds, { scale: PULSE.scale }, 'sineInOut')
      .to(PULSE.seconds, { scale: 1 }, 'sineInOut')
      .repeatForever()
      .start()
  }
}

export function buttonPressTip(player: number, y: number): Node {
  return node(
    'ButtonPressTip',
    { y, scale: 1.2, with: [use(ButtonPressTip, { player })] },
    node(
      'Tip',
      { active: false },
      icon('Sign', 'sign_emote', 56),
      boundKey('Keys', { player, func: FuncButtonType.EMOJI }),
    ),
  )
}
