import type { DailyChallengeData } from '@/data/records'
import { type CustomBlessType, type CustomDifficultyType, type DailyChallengeType } from '@/data/vocab'
import { PlayerState } from './player-state'

/** What both players of a battle share. Both indexes always have a state; one that is not played stays empty. */
export class RunState {
  readonly players = [new PlayerState(0, this), new PlayerState(1, this)]
  private readonly nobody = new PlayerState(-1, this)
  /** Kept from one battle to the next, since the menus choose them. */
  readonly roleIds: number[] = []
  readonly erosion = new Map<CustomDifficultyType, number>()
  blessings: Map<CustomBlessType, number>[] = []
  challenge: DailyChallengeData | null = null

  level = 1
  needExp = 50
  exp = 0
  /** Coins picked up today and not paid out yet. */
  dayMoney = 0

  godMode = false
  invulnerable = false

  /** For an index that is no player's, such as that of a hit that nobody dealt, it returns an empty state. */
  of(player: number): PlayerState {
    return this.players[player] ?? this.nobody
  }

  erosionOf(type: CustomDifficultyType): number {
    return this.erosion.get(type) ?? 0
  }

  hasChallenge(type: DailyChallengeType): boolean {
    return this.challenge?.hasChallengeId(type) ?? false
  }
}
