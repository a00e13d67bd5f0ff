/*
 * Feeds the engine's frame driver from animation frames while the page is visible and, if asked
 * to, from a worker's ticks while it is hidden.
 */
import { engine, FrameDriver, guarded } from '@/engine'

/** A worker's timers are not slowed in a hidden tab, as the page's own are. */
const TICKER = 'setInterval(() => postMessage(0), 1000 / 120)'

export class FrameLoop {
  private readonly driver = new FrameDriver(
    (dt) => guarded(() => engine.advance(dt)),
    () => document.hidden || engine.draw(),
    () => engine.targetFrameRate,
    () => performance.now(),
  )
  private request = 0
  private ticker: Worker | null = null

  start(): void {
    const onFrame = (now: number) => {
      // Asked for before the feed, so that a stop() during the feed cancels this next frame.
      this.request = requestAnimationFrame(onFrame)
      this.driver.feed(now)
    }
    // A second start would otherwise leave two chains of frames running.
    this.stop()
    this.request = requestAnimationFrame(onFrame)
  }

  stop(): void {
    cancelAnimationFrame(this.request)
    this.keepRunningHidden(false)
  }

  keepRunningHidden(on: boolean): void {
    this.ticker?.terminate()
    this.ticker = on ? new Worker(`data:text/javascript,${encodeURIComponent(TICKER)}`) : null
    this.ticker?.addEventListener('message', () => document.hidden && this.driver.feed(performance.now()))
  }
}
