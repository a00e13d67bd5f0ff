import { platform } from '../core/runtime'
import type { Fetch, RemoteFile } from './remote-file'
import { SparingRequests } from './sparing-requests'

/** Small files take longer to be asked for than to arrive. */
const MOST_AT_ONCE = 4

/** Pages of pictures that may be needed some time. They are requested when no others are on their way. */
export class LaterFiles {
  private readonly waiting: { file: RemoteFile; done: (ok: boolean) => void }[] = []
  private readonly requests = new SparingRequests()
  private underWay = 0
  private isAboutToGoOn = false

  add(file: RemoteFile, done: (ok: boolean) => void): void {
    this.waiting.push({ file, done })
    this.goOnSoon()
  }

  /** Every page's download must pass through here, since these wait for its end. */
  counted<Content>(download: Fetch<Content>): Fetch<Content> {
    return (done) => {
      this.underWay++
      download((content) => {
        this.underWay--
        done(content)
        this.goOnSoon()
      })
    }
  }

  /** A screen that opens now asks for its own pictures first. */
  private goOnSoon(): void {
    if (this.waiting.length === 0 || this.isAboutToGoOn) return
    this.isAboutToGoOn = true
    platform().clock.after(0, () => this.goOn())
  }

  private goOn(): void {
    this.isAboutToGoOn = false
    if (this.underWay > 0) return
    while (this.underWay < MOST_AT_ONCE) {
      const next = this.waiting.shift()
      if (!next) return
      this.requests.request(next.file, next.done)
    }
  }
}
