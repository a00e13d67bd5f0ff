import { GameManager } from '@/managers'
import { Bot, humans } from './bot'
import { FRAMES_BETWEEN_PRESSES, Rescuer } from './companions'

/** Fights as the game's automatic steering does, and helps a fallen partner up. */
export class BeginnerBot extends Bot {
  private readonly rescuers = [new Rescuer(), new Rescuer()]
  private frame = 0

  override act(): void {
    super.act()
    if (++this.frame % FRAMES_BETWEEN_PRESSES !== 0 || !GameManager.Instance.isBattleInputLive()) return
    for (const player of humans()) this.rescuers[player].act(player)
  }
}
