import { TimeController } from '@/app/time/time-controller'
import { engine, Node } from '@/engine'
import { DataManager, GameManager } from '@/managers'
import { createEngine, type Runner, type RunnerOptions } from '@/platform/headless/runner'
import { wireManagers } from '@/wiring'

/** Fresh managers and running timers, but no launch scene and no start-up: for tests of a single service. */
export function bareShell(options: RunnerOptions = {}): Runner {
  const runner = createEngine(options)
  wireManagers()
  DataManager.Instance.initLanguage('english')
  GameManager.Instance.timers = engine.scene.addChild(new Node('TimeController')).addComponent(TimeController)
  return runner
}
