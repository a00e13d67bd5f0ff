import { playsByTouch } from '@/app/focus/press-button'
import { WALK_BY_TOGGLE } from '@/app/input/pointer-input'
import { EventKey, FuncButtonType as Func, InstanceType } from '@/data/vocab'
import { Label, type Node, node, use } from '@/engine'
import { BattleProcessManager, DataManager, GameManager } from '@/managers'
import type { TextKey } from '@/texts/keys'
import { text } from '@/texts/text'
import { playersHere } from '@/ui/common/seating'
import { INK, paragraph, phrase, picture, plainText, playerTag, row, setText, TYPE } from '@/ui/kit'
import { BattleWidget } from '../battle-widget'
import { takeMapColors } from '../map-colors'
import { boundKey } from './bound-key'

const LAST_DAY = 2
const PANEL = { width: 920, height: 260, gap: 24 }
/** Faint enough to pass for paint on the ground, and not for a part of the HUD. */
const PAINT_OPACITY = 150
const LINE_Y = { title: 92, single: 10, cross: -16, note: -82 }
const NOTE_WIDTH = 220
/** In the corner beside the upper key of the cross, clear of the titles in every language. */
const TAG = { x: -412, y: 38 }

interface Lesson {
  name: 'Move' | 'Sprint' | 'Aim' | 'Attack' | 'Emoji'
  x: number
  /** Without a function there is nothing to press, and a sign stands in place of the keys. */
  func?: Func
  /** A word on the other way to do it, or on what the game does by itself. */
  note?: (seat: Seat) => TextKey | false
}

interface Seat {
  player: number
  hasMouse: boolean
  hasGamepad: boolean
}

function moveNote({ hasMouse }: Seat): TextKey | false {
  const switches = DataManager.Instance.getMouseTypeMode() === WALK_BY_TOGGLE
  return hasMouse && (switches ? 'battle_key_tip_mouse_move_switch' : 'battle_key_tip_mouse_move')
}

function aimNote({ player, hasMouse, hasGamepad }: Seat): TextKey | false {
  if (GameManager.Instance.isAutoAim(player)) return 'battle_key_tip_auto_aim'
  return hasGamepad ? 'battle_key_tip_stick_aim' : hasMouse && 'battle_key_tip_mouse_aim'
}

const LESSONS: Lesson[] = [
  { name: 'Move', x: -330, func: Func.MOVE, note: moveNote },
  { name: 'Sprint', x: -122, func: Func.SPRINT, note: ({ hasMouse }) => hasMouse && 'battle_key_tip_mouse_sprint' },
  { name: 'Aim', x: 50, note: aimNote },
  { name: 'Attack', x: 216, func: Func.ATTACK, note: () => 'battle_key_tip_auto_attack' },
  { name: 'Emoji', x: 374, func: Func.EMOJI },
]

function isWanted(): boolean {
  const run = BattleProcessManager.Instance
  return (
    !playsByTouch() &&
    run.getCurDayCount() <= LAST_DAY &&
    run.getCurInstanceType() !== InstanceType.TRAIN &&
    !DataManager.Instance.needsTutorial()
  )
}

/** The controls, written on the ground where the first days begin. */
class KeyGuide extends BattleWidget {
  protected override subscribe(): void {
    this.listen(EventKey.ENTER_NEXT_DAY, this.refresh)
    this.listen(EventKey.IS_USING_GAMEPAD_CHANGE, this.refresh)
    this.listen(EventKey.IS_USING_TOUCH_CHANGE, this.refresh)
    // Settings change only behind the pause menu, which holds the battle or, online, the input. The tutorial's last
    // prompt holds the battle too.
    this.listen(EventKey.GAME_RESUME, this.refresh)
    this.listen(EventKey.BATTLE_INPUT_PAUSE_CHANGE, this.refresh)
  }

  private refresh(): void {
    const panels = this.node.at('Panels')
    panels.active = isWanted()
    if (!panels.active) return
    // The computer partner presses no keys.
    const players = BattleProcessManager.Instance.isCpuPlayer() ? [0] : playersHere()
    players.forEach((player, index) => {
      const shown = panels.children[index] ?? panels.addChild(panel(player, players.length > 1))
      const hasGamepad = GameManager.Instance.isUsingGamepad(player)
      const seat = { player, hasGamepad, hasMouse: index === 0 && !hasGamepad }
      for (const { name, note } of LESSONS) {
        takeMapColors(shown.at(`${name}/Name`))
        const key = note?.(seat)
        setText(shown.at(`${name}/Note`), key ? text(key) : '')
      }
    })
  }
}

function note(): Node {
  const words = paragraph('Note', '', { y: LINE_Y.note, fontSize: TYPE.smallest, align: 'center', width: NOTE_WIDTH })
  words.get(Label).outline = { color: INK, width: 3 }
  return words
}

function lesson(player: number, { name, x, func }: Lesson): Node {
  return node(
    name,
    { x },
    plainText('Name', phrase(`battle_key_tip_${name.toLowerCase() as Lowercase<typeof name>}`), {
      y: LINE_Y.title,
      fontSize: 36,
      width: 150,
    }),
    func === undefined
      ? picture('Sign', 'sign_aim', { y: LINE_Y.single })
      : boundKey('Keys', { player, func }, { y: func === Func.MOVE ? LINE_Y.cross : LINE_Y.single }),
    note(),
  )
}

function panel(player: number, isOneOfTwo: boolean): Node {
  return node(
    `Player${player + 1}`,
    { size: [PANEL.width, PANEL.height] },
    LESSONS.map((one) => lesson(player, one)),
    isOneOfTwo && playerTag('Tag', player, { ...TAG, fontSize: 30 }),
  )
}

export function keyGuide(y: number): Node {
  return node(
    'GuideTipNode',
    { y, with: [use(KeyGuide)] },
    row('Panels', { gap: PANEL.gap, opacity: PAINT_OPACITY, active: false }),
  )
}
