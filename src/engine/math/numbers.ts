export const DEG_TO_RAD = Math.PI / 180
export const RAD_TO_DEG = 180 / Math.PI

export function clamp(value: number, min: number, max: number): number {
  return value < min ? min : value > max ? max : value
}

export function lerp(from: number, to: number, ratio: number): number {
  return from + (to - from) * ratio
}

/** For bearings in degrees: goes the shorter way round. The result may lie outside 0 to 360. */
export function lerpBearing(from: number, to: number, ratio: number): number {
  const turn = to - from
  return from + (turn - 360 * Math.round(turn / 360)) * ratio
}
