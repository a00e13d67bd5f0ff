/** The way from a player's edge of the screen to its middle: the second player's side is the first's mirror image. */
export const inwards = (player: number): number => (player === 0 ? 1 : -1)
