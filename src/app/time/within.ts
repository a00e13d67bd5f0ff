import { GameManager } from '@/managers'

/** Waits for the work, but fails when it takes longer than that many seconds of frames. */
export function within<T>(seconds: number, work: Promise<T>): Promise<T> {
  const game = GameManager.Instance
  return new Promise<T>((resolve, reject) => {
    const timer = game.registerTimer(() => reject(new Error(`No answer within ${seconds} s`)), seconds)
    void work.then(resolve, reject).finally(() => game.unregisterTimer(timer))
  })
}
