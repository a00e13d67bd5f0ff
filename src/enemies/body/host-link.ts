import { countDown } from '@/core/count-down'
import { Vec2 } from '@/engine'
import { DataManager, NetworkManager } from '@/managers'

/** Tells the other player that an enemy was removed, not killed. */
export const REMOVED_HP = -9999
const REPORT_INTERVAL = 0.03
const SNAP_DISTANCE = 1

/** Online, the host owns every enemy and minion and reports it; the other player has a copy that follows. */
export class HostLink {
  isHost = false
  isCopy = false
  private readonly reported = new Vec2()
  private hasReport = false
  private untilReport = 0

  reset(): void {
    const isOnline = NetworkManager.Instance.isOnline()
    this.isHost = isOnline && DataManager.Instance.isOnlineHost()
    this.isCopy = isOnline && !this.isHost
    this.hasReport = false
  }

  isReportDue(dt: number): boolean {
    if (!this.isHost) return false
    const isDue = this.untilReport <= 0
    if (isDue) this.untilReport = REPORT_INTERVAL
    this.untilReport = countDown(this.untilReport, dt)
    return isDue
  }

  /** Refuses a report that holds anything but finite numbers. */
  accept(hp: number, x: number, y: number): boolean {
    if (!Number.isFinite(hp + x + y)) return false
    this.reported.set(x, y)
    this.hasReport = true
    return true
  }

  /** Bends a copy's step from the world position towards the reported place. A long frame never overshoots. */
  blend(step: Vec2, position: Vec2, dt: number): void {
    if (!this.isCopy || !this.hasReport) return
    this.hasReport = !this.reported.equals(position)
    if (!this.hasReport) return
    const share = Math.min(1, dt / (2 * REPORT_INTERVAL))
    step.x = blendAxis(step.x, this.reported.x - position.x, share)
    step.y = blendAxis(step.y, this.reported.y - position.y, share)
  }
}

function blendAxis(step: number, gap: number, share: number): number {
  const blended = gap * share + step / 2
  return Math.abs(blended - gap) < SNAP_DISTANCE ? gap : blended
}
