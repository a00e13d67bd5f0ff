/** What a day still owes its players when the run is stored before that day's end. */
export interface OpenDay {
  /** Picked up and not paid out yet. */
  coins: number
  coinsOnField: CoinOnField[]
  bossRewardRate: number
  choices: OpenChoices
  /** Missing in older saves. */
  deeds?: DayDeeds[]
}

/** What a player has done on a day, as far as its end asks for it. */
export interface DayDeeds {
  hasOperated: boolean
  emotes: number
}

export interface CoinOnField {
  assetId: number
  spParam: number
}

/** The choices that the players have earned, by kind. */
export interface OpenChoices {
  talents: number
  /** For each choice the ability ids on offer, by player. */
  spoils: number[][][]
  classes: ClassSelect[]
}

/** For each player the stage to choose, 0 for none. */
export interface ClassSelect {
  isSubRole: boolean
  classLevel: number[]
}
