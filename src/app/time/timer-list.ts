import { countDown } from '@/core/count-down'
import { Logger } from '@/core/logger'

/** What registering returns and cancelling takes; `null` is no timer. */
export type TimerId = number | null
export type TimerCallback = () => void

interface TimerItem {
  id: number
  remaining: number
  callback: TimerCallback | null
  /** Its time has come in this tick, at whose end it leaves the list. */
  isSpent: boolean
}

const SHORTEST_DELAY = 0.001

/**
 * One-shot timers on one clock. A tick either fires a timer or shortens it, never both, so none fires before its
 * second tick; timers that fall due together fire newest first.
 */
export class TimerList {
  private items: TimerItem[] = []
  private readonly spare: TimerItem[] = []

  constructor(private readonly failureText: string) {}

  /** The timers that will still call. */
  get count(): number {
    return this.items.filter((item) => item.callback).length
  }

  add(id: number, delay: number, callback: TimerCallback): void {
    // Records live long; with the callback in this literal, the script engine would make every callback long-lived too.
    const item = this.spare.pop() ?? { id, remaining: 0, callback: null, isSpent: false }
    item.id = id
    item.remaining = delay > 0 ? delay : SHORTEST_DELAY
    item.callback = callback
    item.isSpent = false
    this.items.push(item)
  }

  /** The record stays until its time is up, which keeps the places of a running tick intact. */
  cancel(id: TimerId | undefined): void {
    if (!id) return
    for (const item of this.items) {
      if (item.id !== id) continue
      item.callback = null
      return
    }
  }

  clear(): void {
    this.items = []
  }

  tick(dt: number): void {
    const items = this.items
    let firstSpent = Infinity
    // A callback that clears the list replaces it, which ends this walk.
    for (let i = items.length - 1; i >= 0 && items === this.items; i--) {
      const item = items[i]
      if (item.remaining > 0) {
        item.remaining = countDown(item.remaining, dt)
        continue
      }
      firstSpent = i
      this.fire(item)
    }
    if (firstSpent < items.length) this.dropSpent(items, firstSpent)
  }

  /** In one go: wild builds fire tens of thousands in a tick, and add as many behind them. */
  private dropSpent(items: TimerItem[], from: number): void {
    let kept = from
    for (let i = from; i < items.length; i++) {
      if (items[i].isSpent) this.spare.push(items[i])
      else items[kept++] = items[i]
    }
    items.length = kept
  }

  private fire(item: TimerItem): void {
    const callback = item.callback
    item.callback = null
    item.isSpent = true
    try {
      callback?.()
    } catch (error) {
      Logger.caught(this.failureText, error)
    }
  }
}
