import { CustomCommonParam } from '@/data/vocab'
import type { Node } from '@/engine'
import { DataManager, GameManager, NetworkManager } from '@/managers'

const PRESS_SECONDS = 0.1

/** Presses a button as a finger would: down now, and the click a moment later if the node still lives. */
export function pressButton(button: Node, player?: number): void {
  button.emit('touch-start')
  GameManager.Instance.registerTimer(() => {
    button.values[CustomCommonParam.CHARA_INDEX] = player
    button.emit('touch-end')
    delete button.values[CustomCommonParam.CHARA_INDEX]
  }, PRESS_SECONDS)
}

/** The player whom the pointer acts for. In the lobby nobody is a guest yet. */
export function ownPlayer(): number {
  const isInRoom = NetworkManager.Instance.isOnline() && DataManager.Instance.getOnlineRoomId() !== 0
  return isInRoom ? DataManager.Instance.getOnlineSelfCharaIndex() : 0
}

/** On a phone always, elsewhere since the last input came from a finger. */
export function playsByTouch(): boolean {
  return GameManager.Instance.input?.usesTouch ?? false
}

export type Hand = 'finger' | 'mouse' | 'keyboard' | 'gamepad'

/** What a player plays with now. */
export function handOf(player: number): Hand {
  const game = GameManager.Instance
  if (playsByTouch() && player === ownPlayer()) return 'finger'
  if (game.isUsingGamepad(player)) return 'gamepad'
  return game.isUsingMouse(player) ? 'mouse' : 'keyboard'
}

/** Who pressed the button; only known inside its click handlers. */
export function actingPlayer(button: Node): number {
  const player = button.values[CustomCommonParam.CHARA_INDEX]
  return typeof player === 'number' ? player : ownPlayer()
}
