import { type Child, engine, type Node } from '@/engine'
import { UIManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { ScreenController, screen } from '@/ui/kit'
import { bootGame } from './boot'

/** Boots the game, waits for its cursors and closes every screen: an empty stage for widgets and dialogs. */
export async function bootEmptyStage(): Promise<Runner> {
  const runner = await bootGame({ seed: 1 })
  await runner.run(0.5)
  UIManager.Instance.closeAll()
  return runner
}

/** Shows the widgets as a screen of their own, and returns its root. */
export function stage(name: string, ...widgets: Child[]): Node {
  return engine.scene.at('PopupCanvas').addChild(screen(name, ScreenController, widgets))
}
