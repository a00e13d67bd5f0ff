/** Mini-games about gathering money: what is still lying about at their end is lost. */
export const TREASURE_MINI_GAMES: readonly number[] = [6601, 6602, 6608, 6609, 6610]
/** Mini-games about staying alive, paid with two ability choices. */
export const CHALLENGE_MINI_GAMES: readonly number[] = [6603, 6604, 6605, 6606, 6607]
/** Played at night from start to end. */
export const DARK_MINI_GAMES: readonly number[] = [6605, 6609]
/** Every coin but the smallest brings another one. */
export const COIN_CHAIN_MINI_GAME = 6610
