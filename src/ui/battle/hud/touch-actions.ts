import { BattleInputType, TouchButtonType } from '@/data/vocab'
import type { Node, NodeOptions, XY } from '@/engine'
import { DataManager, GameManager } from '@/managers'
import { iconButton, phrase, TONE } from '@/ui/kit'

// biome-ignore format: one button a line
export const TOUCH_ACTIONS = [
  { name: 'AutoAttackBtn', input: BattleInputType.Attack, place: TouchButtonType.AUTO_ATTACK, sign: 'sign_swords', caption: 'battle_key_tip_attack' as const, side: 112 },
  { name: 'EmojiBtn', input: BattleInputType.Emoji, place: TouchButtonType.EMOJI, sign: 'sign_emote', caption: 'battle_key_tip_emoji' as const, side: 112 },
  { name: 'SprintBtn', input: BattleInputType.Sprint, place: TouchButtonType.SPRINT, sign: 'sign_dash', caption: 'battle_key_tip_sprint' as const, side: 148, tone: TONE.main },
]

const JOYSTICK = { place: TouchButtonType.JOYSTICK, side: 320 }

/** Whether a phone's controls, where the player has put them, cover any of a square. */
export function isUnderTouchControl({ x, y }: XY, squareSide: number): boolean {
  if (!GameManager.Instance.isMobie()) return false
  return [...TOUCH_ACTIONS, JOYSTICK].some(({ place, side }) => {
    const control = DataManager.Instance.getTouchWorldPos(place)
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
