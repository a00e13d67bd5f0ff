/*
 * Builds two notices for the battle: the call to revive a fallen partner, and a line with the DPS.
 * Both start hidden. The call is switched by its own widget, which sits on the outer node and thus
 * outside the badge that it turns on and off, while the line only keeps its text up to date.
 */
import { ownPlayer } from '@/app/focus/press-button'
import { EventKey } from '@/data/vocab'
import { type Node, node, use } from '@/engine'
import {
  BattleAnalysisManager,
  BattleObjectManager,
  BattleProcessManager,
  GameManager,
  LanguageManager,
} from '@/managers'
import { badge, bigText, phrase, popIn, setText, TEXT, TONE } from '@/ui/kit'
import { BattleWidget } from '../battle-widget'
import { givingWay } from './fade-near-hero'

const REVIVE_TIP_SIZE = { width: 740, height: 130 }

/** Whether somebody at this machine still stands. */
function canHelp(): boolean {
  const players = GameManager.Instance.isMultiController() ? [0, 1] : [ownPlayer()]
  // A player without a controller counts as standing, since `!undefined` is true.
  return players.some((player) => !BattleObjectManager.Instance.getCharaController(player)?.isDead())
}

class ReviveTip extends BattleWidget {
  protected override subscribe(): void {
    // Asked anew at each death, so the second one can take the call away again.
    this.listen(EventKey.CHARA_DEAD, () => this.show(BattleProcessManager.Instance.isMultiPlayer() && canHelp()))
    this.listen(EventKey.CHARA_REVIVE, () => this.show(false))
    this.listen(EventKey.ENTER_NEXT_DAY, () => this.show(false))
  }

  private show(shown: boolean): void {
    const tip = this.node.at('ReviveTip')
    tip.active = shown
    if (shown) popIn(tip)
  }
}

/** Calls one of two players to the other's grave, which may lie behind it. */
export function reviveTip(y: number): Node {
  const look = { active: false, fontSize: 32, color: TEXT.bright, face: TONE.red.lip }
  const tip = badge('ReviveTip', phrase('battle_revive_tip'), look)
  tip.addChild(bigText('How', phrase('battle_revive_how'), { y: -46, fontSize: 26 }))
  return givingWay(node('Revive', { y, with: [use(ReviveTip)] }, tip), REVIVE_TIP_SIZE)
}

class DpsLine extends BattleWidget {
  protected override subscribe(): void {
    this.listen(EventKey.DPS_CHANGE, this.show)
    // Without this first call the line would stay empty until the value changes.
    this.show()
  }

  private show(): void {
    setText(this.node, LanguageManager.Instance.getText('battle_dps_tip') + BattleAnalysisManager.Instance.getDps())
  }
}

export function dpsLine(x: number, y: number): Node {
  return bigText('DpsText', '', { x, y, active: false, fontSize: 30, align: 'left', with: [use(DpsLine)] })
}
