/**
 * Polls a test once per animation frame, without a time limit.
 */
export const nextFrame = () => new Promise(requestAnimationFrame)

export async function waitFor(test) {
  while (!test()) await nextFrame()
}
