// For the tests of the menus that open over the title.
import type { ScreenName } from '@/app/screens/ui-form'
import { Label, type Node } from '@/engine'
import { UIManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { type BootOptions, bootGame } from './boot'

/** The real game with no screen open. */
export async function bootWithoutScreens(options?: BootOptions): Promise<Runner> {
  const runner = await bootGame(options)
  await runner.run(0.1)
  for (const name of UIManager.Instance.getOpenedNames()) UIManager.Instance.close(name)
  return runner
}

/** Returns the screen's "SafeArea". */
export async function openMenu(runner: Runner, name: ScreenName): Promise<Node> {
  UIManager.Instance.open(name)
  const { node } = await runner.waitFor(() => UIManager.Instance.getUIControllerByName(name))
  await runner.run(0.1)
  return node.at('SafeArea')
}

export const textAt = (root: Node, path: string): string => root.get(Label, path).text
