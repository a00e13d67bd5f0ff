import { BaseComponent } from '@/app/screens/base-component'
import { CANVAS_NAMES } from '@/app/screens/ui-manager'
import { Const, GameEnv } from '@/data/vocab'
import { engine, type Node } from '@/engine'
import { prepareScreen } from './prepare/layout'
import { noviceLoadingScreen, parallaxTitleScreen } from './title/layout'
import { toolScreen } from './tool/layout'
import { trainScreen } from './train/layout'

const LAYOUTS = {
  UIPrepareController: prepareScreen,
  UILoginOldController: parallaxTitleScreen,
  UILoadingNoviceController: noviceLoadingScreen,
  UIToolController: toolScreen,
  UITrainController: trainScreen,
}

type UnlistedScreen = keyof typeof LAYOUTS

/** They send free text, switch environments and spawn bosses. */
const TEST_BUILDS_ONLY: UnlistedScreen[] = ['UIToolController', 'UITrainController']

/** `UIManager` has no row for these screens, so they open here. Returns the screen's root. */
export function openScreen(name: UnlistedScreen, data?: unknown): Node {
  if (TEST_BUILDS_ONLY.includes(name) && Const.GAME_ENV !== GameEnv.TEST) throw new Error(`${name} needs a test build`)
  const root = LAYOUTS[name]()
  const controller = root.get(BaseComponent)
  root.setParent(engine.scene.at(CANVAS_NAMES[controller.getCanvasLayer()]))
  controller.onInit(data)
  return root
}
