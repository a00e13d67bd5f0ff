// What bots need as soon as there are two players.
import type { InputPressing } from '@/app/input/input-pressing'
import { Steering } from '@/battle/world/steering'
import { BattleInputType } from '@/data/vocab'
import { Vec2 } from '@/engine'
import { BattleObjectManager, GameManager } from '@/managers'

/** A human pace, which also leaves time for a press to be answered online. */
export const FRAMES_BETWEEN_PRESSES = 12
const HELP_DISTANCE = 40

const charaOf = (player: number) => BattleObjectManager.Instance.getCharaController(player)

export function fallenPartnerOf(player: number) {
  const partner = charaOf(1 - player)
  return partner?.isDead() && charaOf(player)?.isDead() === false ? partner : undefined
}

/** Whether they are close enough to be helped up. */
export function emoteAtFallen(player: number): void {
  const partner = fallenPartnerOf(player)
  const isNear = partner && Vec2.distanceSquared(charaOf(player)!.node, partner.node) < HELP_DISTANCE ** 2
  if (isNear) GameManager.Instance.dispatchBattleInput(player, BattleInputType.Emoji)
}

/** Walks straight to a fallen partner and helps them up, by the real inputs. */
export class Rescuer {
  revives = 0
  private isHelping = false

  act(player: number): void {
    const game = GameManager.Instance
    const partner = fallenPartnerOf(player)
    if (this.isHelping && !partner) {
      if (!charaOf(1 - player)?.isDead()) this.revives++
      game.dispatchBattleInput(player, BattleInputType.Mouse, 0, 0)
    }
    this.isHelping = partner !== undefined
    if (partner) game.dispatchBattleInput(player, BattleInputType.Mouse, partner.node.worldX, partner.node.worldY)
    emoteAtFallen(player)
  }
}

/**
 * The game steers one character at a time by itself, so both would back away from the threats of player 0. Two bots
 * need two judgements.
 */
export class SeparateSteering extends Steering {
  private readonly leader = new Steering()

  override coolDown(dt: number): void {
    super.coolDown(dt)
    this.leader.coolDown(dt)
  }

  override move(dt: number, index: number, input: InputPressing): void {
    if (index === 0) this.leader.move(dt, index, input)
    else super.move(dt, index, input)
  }
}
