import { guarded } from '../core/runtime'

export type Fetch<Content> = (done: (content: Content | null) => void) => void

/** A file that many may wait for and that is fetched once. After a failure the next request tries again. */
export class RemoteFile<Content extends object = object> {
  content: Content | null = null
  failed = false
  private waiting: ((ok: boolean) => void)[] | null = null

  constructor(
    private readonly fetchFile: Fetch<Content>,
    private readonly onFailure?: () => void,
  ) {}

  /** Calls back at once when the file is there. */
  request(done?: (ok: boolean) => void): void {
    if (this.content) return done?.(true)
    const underWay = this.waiting !== null
    this.waiting ??= []
    if (done) this.waiting.push(done)
    if (!underWay) this.fetchFile((content) => this.arrive(content))
  }

  private arrive(content: Content | null): void {
    const waiting = this.waiting ?? []
    this.waiting = null
    this.content = content
    this.failed = content === null
    if (this.failed && this.onFailure) guarded(this.onFailure)
    for (const done of waiting) guarded(() => done(content !== null))
  }
}
