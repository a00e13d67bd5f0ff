import { GuideStage } from '@/data/vocab'
import { assets } from '@/engine'
import { launchGame } from '@/game'
import { DataManager, GameManager } from '@/managers'
import { manifest } from '@/pictures/manifest'
import type { HeadlessOptions } from '@/platform/headless/headless-platform'
import { createEngine, type Runner } from '@/platform/headless/runner'

const START_UP_SECONDS = 30

export interface BootOptions extends HeadlessOptions {
  /** Leaves the guide stage as it is stored. Otherwise the tutorial counts as done. */
  isNewPlayer?: boolean
}

/** Starts the real game afresh, as the desktop package, and steps until its start-up is over. */
export async function bootGame({ isNewPlayer = false, ...options }: BootOptions = {}): Promise<Runner> {
  Reflect.set(globalThis, '__KEL_PACKAGE_TYPE__', Reflect.get(globalThis, '__KEL_PACKAGE_TYPE__') ?? 'windows')
  const runner = createEngine({ ...options, manifest })
  assets.loadEssentials(() => {})
  launchGame()
  await runner.waitFor(() => GameManager.Instance.isInited, START_UP_SECONDS)
  if (!isNewPlayer) DataManager.Instance.setGuideStage(GuideStage.ALL_DONE)
  return runner
}
