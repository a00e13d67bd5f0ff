/** What the asset build tells the engine. Files are named relative to the page. */
export interface AssetManifest {
  pages: Readonly<Record<string, PageRow>>
  /** By path, without the ending "/spriteFrame". */
  frames: Readonly<Record<string, FrameRow>>
  /** By path: "audios/<name>". */
  sounds: Readonly<Record<string, SoundRow>>
  /** By path: "fonts/<name>". */
  fonts: Readonly<Record<string, FontRow>>
}

export interface PageRow {
  file: string
  width: number
  height: number
  /** Loaded before the game starts; all others when they are asked for or first drawn. */
  always?: boolean
}

export interface FrameRow {
  page: string
  /** The pixels on the page: x, y from its upper left corner, width, height. */
  rect: readonly number[]
  /** Width and height of the picture's box in canvas units, whatever the resolution at which it was baked. */
  size: readonly number[]
  /**
   * Where those pixels lie, in canvas units from the box's upper left corner: left, top, width, height. Smaller than the
   * box when trimmed, beyond it for an overhang. The whole box when left out.
   */
  drawn?: readonly number[]
  /** x from the left and y from below, 0 to 1. The middle when left out. */
  anchor?: readonly number[]
  /** The edges that never stretch, in canvas units from the box's edges: left, top, right, bottom. */
  slice?: readonly number[]
}

export interface SoundRow {
  /** Effects share one packed file. */
  file: string
  /** Where the sound begins in the decoded file. */
  start: number
  /** Its exact length; a song loops over it. */
  seconds: number
}

export interface FontRow {
  file: string
  /** The name under which the face is registered; it is drawn as it is, without asking for a weight. */
  family: string
  /** Loaded before the game starts. Such fonts also serve labels without one, and characters that theirs lacks. */
  always?: boolean
}
