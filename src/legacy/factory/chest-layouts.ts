type Pair = readonly [number, number]

/** For each map, where chests may stand, measured from the middle of one of its tiles. */
export const CHEST_POS_ARR: readonly (readonly Pair[])[] = [
  [
    [-600, 400],
    [600, 400],
    [-600, -400],
    [600, -400],
    [0, 600],
    [0, -600],
  ],
  [
    [-300, 700],
    [300, 350],
    [-300, -350],
    [300, -700],
  ],
  [
    [-500, 0],
    [500, 0],
    [0, 400],
    [0, -400],
  ],
]

/** The width and height of each map's tiles. */
export const MAP_SIZE: readonly Pair[] = [
  [2400, 1800],
  [1200, 2400],
  [1920, 1080],
]
