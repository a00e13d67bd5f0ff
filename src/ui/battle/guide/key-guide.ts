import { EventKey, FuncButtonType as Func, GuideStage, InstanceType } from '@/data/vocab'
import { type Node, node, use } from '@/engine'
import { BattleProcessManager, DataManager, GameManager } from '@/managers'
import { playersHere } from '@/ui/common/seating'
import { bigText, INK, phrase, picture, plainText, plate, playerTag, row, TEXT, TYPE } from '@/ui/kit'
import { BattleWidget } from '../battle-widget'
import { takeMapColors } from '../map-colors'
import { boundKey } from './bound-key'

const LAST_DAY = 2
const PANEL = { width: 760, height: 248, gap: 32 }

const ROWS = [
  { name: 'Move', func: Func.MOVE, x: -266, title: 'battle_key_tip_move', mouse: 'mouse_left' },
  { name: 'Sprint', func: Func.SPRINT, x: -50, title: 'battle_key_tip_sprint', mouse: 'mouse_right' },
  { name: 'Attack', func: Func.ATTACK, x: 146, title: 'battle_key_tip_attack', note: 'battle_key_tip_on_off' },
  { name: 'Emoji', func: Func.EMOJI, x: 298, title: 'battle_key_tip_emoji' },
]

function isWanted(): boolean {
  const run = BattleProcessManager.Instance
  return (
    !GameManager.Instance.isMobie() &&
    run.getCurDayCount() <= LAST_DAY &&
    run.getCurInstanceType() !== InstanceType.TRAIN &&
    DataManager.Instance.getGuideStage() >= GuideStage.ATTACK_DONE
  )
}

/** The controls, written on the ground where the first days begin. */
class KeyGuide extends BattleWidget {
  protected override subscribe(): void {
    this.listen(EventKey.ENTER_NEXT_DAY, this.refresh)
    this.listen(EventKey.IS_USING_GAMEPAD_CHANGE, this.refresh)
  }

  private refresh(): void {
    const panels = this.node.at('Panels')
    panels.active = isWanted()
    if (!panels.active) return
    // The computer partner presses no keys.
    const players = BattleProcessManager.Instance.isCpuPlayer() ? [0] : playersHere()
    players.forEach((player, index) => {
      const shown = panels.children[index] ?? panels.addChild(panel(player, players.length > 1))
      const hasMouse = index === 0 && !GameManager.Instance.isUsingGamepad(player)
      for (const { name } of ROWS) {
        takeMapColors(shown.at(`${name}/Title/Name`))
        const mouse = shown.child(`${name}/Title/Mouse`)
        if (mouse) mouse.active = hasMouse
      }
    })
  }
}

function panel(player: number, isOneOfTwo: boolean): Node {
  const cells = ROWS.map(({ name, func, x, title, mouse, note }) =>
    node(
      name,
      { x },
      boundKey('Keys', player, func, { y: 22 }),
      row(
        'Title',
        { y: -36, gap: 12 },
        bigText('Name', phrase(title), { fontSize: 32, width: 130 }),
        mouse !== undefined && picture('Mouse', mouse, { size: [32, 43] }),
      ),
      note !== undefined && plainText('Note', phrase(note), { y: 68, fontSize: TYPE.small, width: 150 }),
    ),
  )
  return plate(
    `Player${player + 1}`,
    `${INK}66`,
    34,
    { size: [PANEL.width, PANEL.height] },
    cells,
    plainText('Aim', phrase('battle_key_tip_auto_aim'), { y: -86, color: TEXT.gold, width: PANEL.width - 48 }),
    isOneOfTwo && playerTag('Tag', player, { y: PANEL.height / 2, fontSize: 30 }),
  )
}

export function keyGuide(y: number): Node {
  return node('GuideTipNode', { y, with: [use(KeyGuide)] }, row('Panels', { gap: PANEL.gap, active: false }))
}
