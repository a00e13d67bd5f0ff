import { KelInstantiate } from '@/app/assets/instantiate'
import { tellTrouble } from '@/app/game/trouble'
import { Logger } from '@/core/logger'
import { CanvasLayerEnum } from '@/data/vocab'
import { engine, guarded, type Node, type Prefab } from '@/engine'
import { DescriptionManager, GameManager, NetworkManager, PopupManager, ResourceManager } from '@/managers'
import { SCREENS } from '@/screens'
import { BaseComponent } from './base-component'
import { UIPauseType } from './screen-row'
import { type ControllerOf, type DataOf, type ScreenName, UIPathMap } from './ui-form'

/** Each callback may run inside the call that opens or closes the screen. */
export interface OpenOptions<Data = unknown> {
  /** Handed to the controller's `onInit`. */
  data?: Data
  onOpened?: (() => void) | null
  /** Called only for a screen that has been shown. */
  onClosed?: (() => void) | null
  /** Called in place of the other two when the screen cannot be shown; whoever waits for it goes on here. */
  onFailed?: (() => void) | null
}

/** The options can be left out only for a screen that needs no data. */
type OpenArguments<Data> = undefined extends Data
  ? [options?: OpenOptions<Data> | null]
  : [options: OpenOptions<Data> & { data: Data }]

interface UIBaseData {
  readonly name: ScreenName
  /** The options, the node and the controller are there only while the screen is shown. */
  options: OpenOptions | null
  node: Node | null
  controller: BaseComponent | null
  isAlive: boolean
  /** Remembered from the opening, so that the pause is given back even when the battle has ended meanwhile. */
  readonly pauses: boolean
}

export const CANVAS_NAMES: Record<CanvasLayerEnum, string> = {
  [CanvasLayerEnum.Main]: 'MainCanvas',
  [CanvasLayerEnum.BATTLE]: 'BattleCanvas',
  [CanvasLayerEnum.OPT]: 'OptCanvas',
  [CanvasLayerEnum.POPUP]: 'PopupCanvas',
  [CanvasLayerEnum.TOP]: 'TopCanvas',
}

const PAUSES_NOW: Record<UIPauseType, () => boolean> = {
  [UIPauseType.NONE]: () => false,
  [UIPauseType.ALL]: () => true,
  [UIPauseType.OFFLINE]: () => !NetworkManager.Instance.isOnline(),
  [UIPauseType.ONLINE]: () => NetworkManager.Instance.isOnline(),
  [UIPauseType.InBattle]: () => GameManager.Instance.isInBattle(),
}

/** A toast leaves the tooltips alone; every other screen hides them. */
function hideTooltipsFor(name: ScreenName): void {
  if (name !== 'UITipLabelController') DescriptionManager.Instance.hideAll()
}

/** Opens and closes the screens by name. Each is open at most once, and counts as open while its prefab loads. */
export class UIManager {
  private readonly opened = new Map<ScreenName, UIBaseData>()

  open<Name extends ScreenName>(name: Name, ...options: OpenArguments<DataOf<Name>>): void
  open(name: ScreenName, options?: OpenOptions | null): void {
    if (this.opened.has(name)) return Logger.warn('this UI has already opened :', name)
    if (!Object.hasOwn(UIPathMap, name)) {
      Logger.error('UIName InValid :', name)
      return options?.onFailed?.()
    }
    const pauses = PAUSES_NOW[SCREENS[name].pause]()
    const screen: UIBaseData = { name, options: null, node: null, controller: null, isAlive: true, pauses }
    this.opened.set(name, screen)
    if (pauses) GameManager.Instance.setBattlePause(true)
    ResourceManager.Instance.loadPrefabAssetAsync(UIPathMap[name], (_ok, prefab) =>
      this.show(screen, prefab, options ?? {}),
    )
    hideTooltipsFor(name)
  }

  close(name: ScreenName): void {
    const screen = this.opened.get(name)
    if (screen?.isAlive) {
      screen.isAlive = false
      guarded(() => screen.controller?.onClose())
      guarded(() => screen.options?.onClosed?.())
      this.discard(screen)
      PopupManager.Instance.finishPopup(name)
    }
    hideTooltipsFor(name)
  }

  closeEach(names: readonly ScreenName[]): void {
    for (const name of names) this.close(name)
  }

  closeAll(): void {
    this.closeEach(this.getOpenedNames())
  }

  /** In the order of opening. */
  getOpenedNames(): ScreenName[] {
    return [...this.opened.keys()]
  }

  isUIOpened(name: ScreenName): boolean {
    return this.opened.has(name)
  }

  getUIBaseData(name: ScreenName): UIBaseData | null {
    return this.opened.get(name) ?? null
  }

  getUIControllerByName<Name extends ScreenName>(name: Name): ControllerOf<Name> | null {
    return (this.opened.get(name)?.controller ?? null) as ControllerOf<Name> | null
  }

  /** @public */
  getUIOpenedNum(): number {
    return this.opened.size
  }

  private show(screen: UIBaseData, prefab: Prefab | null, options: OpenOptions): void {
    const path = UIPathMap[screen.name]
    if (!screen.isAlive) return Logger.log('UI has been Closed :', path)
    if (prefab) guarded(() => (screen.node = KelInstantiate(prefab)))
    const controller = screen.node?.getComponent(BaseComponent)
    if (!controller) {
      Logger.error(screen.node ? 'BaseComponent InValid :' : 'UILoad Failed :', path)
      return this.giveUp(screen, options)
    }
    controller.node.setParent(engine.scene.find(CANVAS_NAMES[controller.getCanvasLayer()]))
    screen.options = options
    screen.controller = controller
    try {
      controller.init(screen.name, options.data)
    } catch (error) {
      Logger.caught(error)
      tellTrouble('error_screen')
      return this.giveUp(screen, options)
    }
    options.onOpened?.()
  }

  /** Removes a half-built screen, which would otherwise stay for good, and lets its opener go on without it. */
  private giveUp(screen: UIBaseData, options: OpenOptions): void {
    if (!screen.isAlive) return
    screen.isAlive = false
    guarded(() => screen.controller?.onClose())
    this.discard(screen)
    options.onFailed?.()
  }

  private discard(screen: UIBaseData): void {
    this.opened.delete(screen.name)
    if (screen.pauses) GameManager.Instance.setBattlePause(false)
    screen.node?.destroy()
    ResourceManager.Instance.unloadAsset(UIPathMap[screen.name])
    screen.options = screen.controller = screen.node = null
  }
}
