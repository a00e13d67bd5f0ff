import { assets, engine, tweens } from '@/engine'
import { EventManager, FrameManager, GameManager, GameObjectPoolManager, ResourceManager, UIManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { dismissUnlockNews } from './unlocks'

/** Long enough for toasts to go and for unused assets to be released. */
export async function settle(runner: Runner): Promise<void> {
  await runner.run(3, 10)
  dismissUnlockNews()
  await runner.run(32, 10)
}

/** Everything that a battle could leave behind. Two settled visits of the same menu must count alike. */
export function census(runner: Runner) {
  const game = GameManager.Instance
  const { render, logic, battle } = game.timers ?? {}
  return {
    nodes: runner.nodeCount(),
    renderTimers: render?.count,
    logicTimers: logic?.count,
    battleTimers: battle?.count,
    scheduled: engine.scheduler.size,
    tweens: tweens.count(),
    pools: GameObjectPoolManager.Instance.poolCount,
    listeners: EventManager.Instance.listenerCount() + engine.input.listenerCount(),
    logicUpdaters: FrameManager.Instance.registeredCount,
    screens: UIManager.Instance.getOpenedNames(),
    // Sorted, since a prefab that has been let go and fetched again moves to the end.
    prefabUsers: [...ResourceManager.Instance.getRefCounts()]
      .filter(([path, users]) => users > 0 && assets.has(path, 'prefab'))
      .sort(([a], [b]) => a.localeCompare(b)),
    paused: game.isBattlePause(),
    locked: game.isLockingSelectable(),
  }
}

export type Census = ReturnType<typeof census>

/** The counts that have grown, and whatever else is not as it was. */
export function leftovers(before: Census, after: Census): string[] {
  return (Object.keys(before) as (keyof Census)[]).flatMap((count) => {
    const [was, is] = [before, after].map((counts) => JSON.stringify(counts[count]))
    return was === is || Number(is) < Number(was) ? [] : `${count} ${was} -> ${is}`
  })
}
