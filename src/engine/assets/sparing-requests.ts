import { platform } from '../core/runtime'
import type { RemoteFile } from './remote-file'

/** After a failure. Each further one doubles it, as after an update the old page's files may be gone for good. */
const FIRST_PAUSE_MILLISECONDS = 3000
const LONGEST_PAUSE_MILLISECONDS = 30_000

/** For whoever asks for the same files again and again. */
export class SparingRequests {
  private readonly asked = new WeakMap<RemoteFile, { at: number; pause: number }>()

  /** Says no at once while the pause after a failure lasts. */
  request(file: RemoteFile, done?: (ok: boolean) => void): void {
    const last = this.asked.get(file)
    if (!last || file.failed) {
      const now = platform().clock.precise()
      if (last && now - last.at <= last.pause) return done?.(false)
      const pause = last ? Math.min(2 * last.pause, LONGEST_PAUSE_MILLISECONDS) : FIRST_PAUSE_MILLISECONDS
      this.asked.set(file, { at: now, pause })
    }
    file.request(done)
  }
}
