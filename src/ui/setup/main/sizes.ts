/** The single player's menu on the left, and the stage's panel on the right. */
export const SIDE_PANEL = { width: 448, height: 680, y: 30 }

/** With two players each has a column of the room left of the stage's panel: the figure above, the menu below. */
export const COLUMN_WIDTH = 648
export const PLAYER_COLUMNS = [-572, 100]
