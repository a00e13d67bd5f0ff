import { assets } from '@/engine'
import { launchGame } from '@/game'
import { GameManager } from '@/managers'
import { manifest } from '@/pictures/manifest'
import type { HeadlessOptions } from '@/platform/headless/headless-platform'
import { createEngine, type Runner } from '@/platform/headless/runner'

const START_UP_SECONDS = 30

/** Starts the real game afresh, as the desktop package, and steps until its start-up is over. */
export async function bootGame(options: HeadlessOptions = {}): Promise<Runner> {
  Reflect.set(globalThis, '__KEL_PACKAGE_TYPE__', Reflect.get(globalThis, '__KEL_PACKAGE_TYPE__') ?? 'windows')
  const runner = createEngine({ ...options, manifest })
  assets.loadEssentials(() => {})
  launchGame()
  await runner.waitFor(() => GameManager.Instance.isInited, START_UP_SECONDS)
  return runner
}
