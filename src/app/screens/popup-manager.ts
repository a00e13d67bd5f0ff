import { Logger } from '@/core/logger'
import { EventKey, PopupPriority } from '@/data/vocab'
import { EventManager, GameManager, UIManager } from '@/managers'
import type { PlainScreenName, ScreenName } from './ui-form'
import type { OpenOptions } from './ui-manager'

interface Popup {
  uiName: PlainScreenName
  options: OpenOptions<never> | null
  priority: PopupPriority
  /** Runs in place of opening the screen, and must call `finishPopup` itself. */
  customTaskCallback: (() => void) | null
}

/** Shows announcements one at a time and never during a battle: the most urgent first, equals in order of arrival. */
export class PopupManager {
  private readonly waiting: Popup[] = []
  /** Never queued again: some popups are asked for in every frame until they have been shown. */
  private readonly unopenable = new Set<ScreenName>()
  private current: ScreenName | null = null
  private canPopup = true

  constructor() {
    EventManager.Instance.on(EventKey.BATTLE_EXIT, this.popup, this)
  }

  addIntoPopupList(
    uiName: PlainScreenName,
    options: OpenOptions<never> | null = null,
    priority = PopupPriority.NORMAL,
    customTaskCallback: (() => void) | null = null,
    unique = false,
  ): void {
    if (this.unopenable.has(uiName)) return
    if (unique && this.waiting.some((popup) => popup.uiName === uiName)) return
    this.waiting.push({ uiName, options, priority, customTaskCallback })
    Logger.log('新增弹窗队列', uiName)
    if (!this.current && this.canPopup) this.popup()
  }

  popup(): void {
    if (GameManager.Instance.isInBattle()) return
    if (!this.canPopup) return Logger.log('不允许弹窗')
    if (this.current) return Logger.log('当前弹窗还没结束', this.current)
    this.waiting.sort((a, b) => a.priority - b.priority)
    for (const { uiName, priority } of this.waiting) Logger.log('弹窗列表内容：', uiName, priority)
    const next = this.waiting.shift()
    if (!next) return Logger.log('无后续弹窗')
    this.current = next.uiName
    if (next.customTaskCallback) next.customTaskCallback()
    else UIManager.Instance.open(next.uiName, { ...next.options, onFailed: () => this.skip(next) })
  }

  /** The screen manager calls it for every screen that closes. */
  finishPopup(uiName: ScreenName): void {
    if (uiName !== this.current) return
    Logger.log('弹窗完成：', uiName)
    this.current = null
    this.popup()
  }

  /** @public */
  setCanPopup(canPopup: boolean): void {
    Logger.log('设置可以弹窗', canPopup)
    this.canPopup = canPopup
  }

  /** @public */
  getCanPopup(): boolean {
    return this.canPopup
  }

  private skip({ uiName, options }: Popup): void {
    this.unopenable.add(uiName)
    options?.onFailed?.()
    this.finishPopup(uiName)
  }
}
