/** The room of a page inside the window. */
export const PAGE_SIZE = [1300, 770] as const
/** A little narrower, so that the list's mask cuts no ink line. */
export const ROW_WIDTH = PAGE_SIZE[0] - 12
