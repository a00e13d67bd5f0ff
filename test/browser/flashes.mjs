/** The least change of relative luminance that counts, and the share of the screen that has to take part. */
const LEAST_CHANGE = 0.1
const LEAST_SHARE = 0.25

/** The frames in which a cell has turned from growing lighter to growing darker, or back, by enough to be seen. */
function turnsOf(lights) {
  const turns = []
  let [low, high] = [lights[0], lights[0]]
  let way = 0
  lights.forEach((light, frame) => {
    low = Math.min(low, light)
    high = Math.max(high, light)
    const newWay = light - low >= LEAST_CHANGE ? 1 : high - light >= LEAST_CHANGE ? -1 : 0
    if (newWay === 0) return
    if (newWay !== way) turns.push(frame)
    way = newWay
    low = high = light
  })
  return turns
}

/** Each frame holds the relative luminance of the screen's cells, from 0 to 1. Two changes, there and back, are a flash. */
export function mostFlashesInASecond(frames, framesPerSecond) {
  const turns = frames[0].map((_light, cell) => turnsOf(frames.map((lights) => lights[cell])))
  const flashesFrom = (start) =>
    turns
      .map((times) => Math.floor(times.filter((time) => time >= start && time < start + framesPerSecond).length / 2))
      .sort((a, b) => b - a)[Math.ceil(turns.length * LEAST_SHARE) - 1]
  return Math.max(...frames.map((_frame, start) => flashesFrom(start)))
}
