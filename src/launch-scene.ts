/*
 * Puts together the scene that the game starts from: two cameras, the controllers, the object pool
 * and the canvases, each a child of the engine's scene root. The managers must be wired first,
 * since the building itself asks GameManager and sets up GameObjectPoolManager. Consent is not
 * asked for here: GameController receives askConsent as a field, and that function finds the
 * privacy node by its path when it is called, so the node must be in the tree by then.
 */
import { GetBundleResourcePath } from '@/app/assets/diagnostics'
import { GameController } from '@/app/game/game-controller'
import { InputController } from '@/app/input/input-controller'
import { TimeController } from '@/app/time/time-controller'
import { Const, PackageType } from '@/data/vocab'
import { CANVAS_HEIGHT, CANVAS_WIDTH, Camera, Canvas, type Child, engine, type Node, node, use } from '@/engine'
import { DataManager, GameManager, GameObjectPoolManager } from '@/managers'
import { buildPingNode, PingNode } from '@/ui/online/ping/ping-node'
import {
  buildCanvasMask,
  buildGMNode,
  buildInitLoading,
  buildNewKV,
  buildPrivacyNode,
  PrivacyNode,
} from '@/ui/widgets/launch-widgets'

function addCamera(name: string): Camera {
  return engine.scene.addChild(node(name, { x: CANVAS_WIDTH / 2, y: CANVAS_HEIGHT / 2 })).addComponent(Camera)
}

function addCanvas(name: string, fields: Partial<Canvas>, ...children: Child[]): Node {
  return engine.scene.addChild(node(name, { with: [use(Canvas, fields)] }, children))
}

/**
 * The node stays, and keeps the callback, only where isMobie() holds, the package is not the
 * ANDROID one and no consent is on record. In every other case the node is destroyed and onAgreed
 * runs before this returns.
 */
function askConsent(onAgreed: () => void): void {
  const privacy = engine.scene.get(PrivacyNode, 'InputCanvas/PrivacyNode')
  const storeDemandsIt = GameManager.Instance.isMobie() && Const.PACKAGE_TYPE !== PackageType.ANDROID
  if (storeDemandsIt && !DataManager.Instance.isConfirmPrivacy()) return privacy.setConfirmCallback(onAgreed)
  privacy.node.destroy()
  onAgreed()
}

/** Fills the engine's empty scene. The game starts with the next frame. */
export function buildLaunchScene(): void {
  const { scene, platform, input } = engine
  platform.log('log', `当前环境: ${Const.GAME_ENV}`)
  platform.log('log', `当前包体: ${Const.PACKAGE_TYPE}`)
  input.touchOnly = GameManager.Instance.isMobie()
  const battle = { camera: addCamera('BattleCamera') }
  const ui = { camera: addCamera('UICamera') }
  // Built ahead of its canvas, because GameController takes its PingNode as a field. It joins the
  // tree further down, under InputCanvas.
  const ping = buildPingNode()

  // Components update in the order in which they join: the scene root first, then the timers, then the input.
  scene.addChild(
    node('GameController', { with: [use(GameController, { askConsent, pingIndicator: ping.get(PingNode) })] }),
  )
  scene.addChild(node('TimeController', { with: [use(TimeController)] }))
  scene.addChild(node('GetBundleResourcePath', { with: [use(GetBundleResourcePath)] }))
  const pools = scene.addChild(node('GameObjectPool', {}, node('RecycleNode', { active: false })))
  GameObjectPoolManager.Instance.initGameObjectPoolManager(pools.at('RecycleNode'))

  const main = addCanvas('MainCanvas', ui)
  addCanvas('BattleCanvas', battle)
  for (const name of ['OptCanvas', 'PopupCanvas', 'MouseCanvas', 'DescCanvas', 'TopCanvas']) addCanvas(name, ui)
  const inputCanvas = addCanvas('InputCanvas', ui)
  inputCanvas.addComponent(InputController)
  main.addChild(buildNewKV())
  main.addChild(buildInitLoading())
  inputCanvas.addChild(ping)
  inputCanvas.addChild(buildGMNode())
  inputCanvas.addChild(buildPrivacyNode())
  // The one canvas without a camera, and the last child to join the scene.
  addCanvas('MaskCanvas', { letterbox: true }, buildCanvasMask())
}
