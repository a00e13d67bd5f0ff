// The three prompts of the tutorial.
import type { ScreenTable } from '@/app/screens/ui-form'
import { FuncButtonType as Func } from '@/data/vocab'
import { type ComponentClass, type Node, node, sprite } from '@/engine'
import { portraitOf, STRANGER } from '@/pictures/portraits'
import type { TextKey } from '@/texts/keys'
import {
  BLEED,
  bigText,
  icon,
  panel,
  paragraph,
  phrase,
  picture,
  plate,
  pressable,
  safeArea,
  screen,
  TEXT,
  TYPE,
  unSafeArea,
} from '@/ui/kit'
import { boundKey } from './bound-key'
import { UIGuideAttackController, UIGuideMoveController, UIGuideSprintController } from './prompt-controllers'

/**
 * What one lesson hands to the builders below. `func` does more than pick the keys: it also
 * chooses the height of the board, the shape of the outline and the area that takes the touch.
 */
interface Prompt {
  controller: ComponentClass
  func: Func
  tip: TextKey
  /**
   * Left out where one wording serves both boards, since `board` falls back to `tip`.
   */
  touchTip?: TextKey
  /** How the mouse does it. */
  mouseTip: TextKey
  /** Of the outline around the touch control. */
  controlSide: number
}

const BOARD_WIDTH = 900
/**
 * The upper edge that every board shares, whatever its height. As y is the middle of a board, a
 * height of 280 gives 418 - 140 = 278, and a height of 200 gives 318.
 */
const BOARD_TOP = 418
const MOUSE_TIP_WIDTH = 300
/**
 * Larger than the outlines (320 for the stick, 176 and 140 for the buttons), so a touch that lands
 * a little outside of the ring still counts.
 */
const TOUCH_SIDE = { joystick: 480, button: 240 }

function keys({ func, mouseTip }: Prompt): Node {
  const isCross = func === Func.MOVE
  return node(
    'Layout',
    { y: isCross ? -44 : -38, scale: 1.25 },
    boundKey('Value', { player: 0, func, device: 'keyboard' }, { x: -230, y: isCross ? -27 : 0 }),
    bigText('Slash', '/', { x: -112, color: TEXT.soft }),
    boundKey('Icon', { player: 0, func, device: 'gamepad' }, { x: -24, scale: 1.2 }),
    paragraph('Mouse', phrase(mouseTip), { x: 186, fontSize: TYPE.body, align: 'center', width: MOUSE_TIP_WIDTH }),
  )
}

/** Stands above the hero, and the stranger peeps over its edge. Whoever plays by touch needs no keys. */
function board(name: 'Board' | 'TouchBoard', lesson: Prompt): Node {
  const { func, tip, touchTip = tip } = lesson
  const isTouched = name === 'TouchBoard'
  const height = isTouched ? 140 : func === Func.MOVE ? 280 : 200
  const words = bigText('Tip', phrase(isTouched ? touchTip : tip), { y: height / 2 - 62, width: BOARD_WIDTH - 80 })
  // Only the attack board is pressable, because its controller waits for a click on the board
  // itself, while the other two listen to the shade.
  return node(
    name,
    {
      y: BOARD_TOP - height / 2,
      size: [BOARD_WIDTH, height],
      with: func === Func.ATTACK && !isTouched ? [pressable({ focus: false })] : [],
    },
    sprite('Stranger', portraitOf(STRANGER), { x: 130 - BOARD_WIDTH / 2, y: height / 2 + 6, scale: 0.46, angle: 8 }),
    panel('Panel', { size: [BOARD_WIDTH, height] }),
    words,
    !isTouched && keys(lesson),
  )
}

/** Gold, since red is kept for danger. */
function outline(func: Func, side: number): Node[] {
  const size = [side, side] as const
  if (func === Func.MOVE)
    return [picture('Ring', 'joystick_ring', { size, color: TEXT.gold }), picture('Knob', 'joystick_knob')]
  return [picture('Ink', 'focus_ink', { size }), picture('Ring', 'focus_plate', { size, color: TEXT.gold })]
}

/** The controller puts it on the touch control. */
function pointer({ func, controlSide }: Prompt): Node {
  const side = func === Func.MOVE ? TOUCH_SIDE.joystick : TOUCH_SIDE.button
  // Keeps 64 above the upper edge of the outline and points down at it: a side of 320 puts it at
  // 224, a side of 140 at 134.
  const arrow = icon('Arrow', 'arrow', 96, { y: controlSide / 2 + 64, angle: -90, color: TEXT.gold })
  return node(
    'Pointer',
    {},
    node('Mark', {}, outline(func, controlSide), arrow),
    node('ConfirmNode', { size: [side, side] }),
  )
}

/**
 * Both boards are built, and `showForDevice` in the controller switches between them. It finds the
 * parts by path, such as `SafeArea/TouchBoard` and `UnSafeArea/Shade`, so a renamed node must be
 * renamed there too.
 */
function prompt(name: string, lesson: Prompt): Node {
  return screen(
    name,
    lesson.controller,
    unSafeArea(plate('Shade', '#150b2655', 0, { size: BLEED })),
    safeArea(board('Board', lesson), board('TouchBoard', lesson), pointer(lesson)),
  )
}

export const screens: ScreenTable = {
  UIGuideMoveController: () =>
    prompt('UIGuideMove', {
      controller: UIGuideMoveController,
      func: Func.MOVE,
      tip: 'guide_tip_move',
      touchTip: 'guide_tip_touch_move',
      mouseTip: 'battle_key_tip_mouse_move',
      controlSide: 320,
    }),
  UIGuideSprintController: () =>
    prompt('UIGuideSprint', {
      controller: UIGuideSprintController,
      func: Func.SPRINT,
      tip: 'guide_tip_sprint',
      mouseTip: 'battle_key_tip_mouse_sprint',
      controlSide: 176,
    }),
  UIGuideAttackController: () =>
    prompt('UIGuideAttack', {
      controller: UIGuideAttackController,
      func: Func.ATTACK,
      tip: 'guide_tip_attack',
      mouseTip: 'guide_tip_mouse_attack',
      controlSide: 140,
    }),
}
