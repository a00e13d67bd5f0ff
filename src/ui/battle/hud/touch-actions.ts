import { playsByTouch } from '@/app/focus/press-button'
import { BattleInputType, TouchButtonType } from '@/data/vocab'
import { CANVAS_HEIGHT, CANVAS_WIDTH, clamp, type Node, type NodeOptions, Vec2, type XY } from '@/engine'
import { DataManager } from '@/managers'
import { iconButton, phrase, TONE } from '@/ui/kit'

/** A dodge must not wait for the finger to lift, and an emote is held; switching the attack can wait. */
// biome-ignore format: one button a line
export const TOUCH_ACTIONS = [
  { name: 'AutoAttackBtn', trigger: 'click', input: BattleInputType.Attack, place: TouchButtonType.AUTO_ATTACK, sign: 'sign_swords' as const, caption: 'battle_key_tip_attack' as const, side: 112 },
  { name: 'EmojiBtn', trigger: 'touch-start', input: BattleInputType.Emoji, place: TouchButtonType.EMOJI, sign: 'sign_emote' as const, caption: 'battle_key_tip_emoji' as const, side: 112 },
  { name: 'SprintBtn', trigger: 'touch-start', input: BattleInputType.Sprint, place: TouchButtonType.SPRINT, sign: 'sign_dash' as const, caption: 'battle_key_tip_sprint' as const, side: 148, tone: TONE.main },
]

export const TOUCH_CONTROLS = [...TOUCH_ACTIONS, { name: 'JoyStick', place: TouchButtonType.JOYSTICK, side: 320 }]

/** Where the player has put a control. Its middle never leaves the picture, or no finger would find it again. */
export function placeOf(control: TouchButtonType): Vec2 {
  const { x, y } = DataManager.Instance.getTouchWorldPos(control)
  return new Vec2(clamp(x, 0, CANVAS_WIDTH), clamp(y, 0, CANVAS_HEIGHT))
}

/** Whether the controls, where the player has put them, cover any of a square. */
export function isUnderTouchControl({ x, y }: XY, squareSide: number): boolean {
  if (!playsByTouch()) return false
  return TOUCH_CONTROLS.some(({ place, side }) => {
    const control = placeOf(place)
    return Math.max(Math.abs(control.x - x), Math.abs(control.y - y)) < (side + squareSide) / 2
  })
}

/** The same in the fight and in the editor of the layout. */
export function actionButton(
  { name, sign, caption, side, tone }: (typeof TOUCH_ACTIONS)[number],
  options: NodeOptions = {},
): Node {
  return iconButton(name, sign, { ...options, side, tone, caption: phrase(caption), focus: false })
}
