/*
 * Stands in for the host without a browser: it records what the game sends, opens, copies and
 * quits, and answers messages from a table. Answers go through the clock, so they arrive only when
 * its time is moved on, not within send().
 */
import type { Clock, Cloud, Host } from '@/engine'

export class HeadlessHost implements Host {
  /** What the host answers to a message, as the answer's name and text. Without an entry it stays silent. */
  readonly answers: Record<string, readonly [name: string, text: string] | undefined> = {
    getDeviceId: ['getDeviceId', 'headless'],
    getDeviceInfo: ['getDeviceInfo', 'Node(-)Headless'],
    login: ['onLoginSucc', ''],
  }
  readonly sent: string[] = []
  readonly openedUrls: string[] = []
  clipboard = ''
  hasAds = true
  hasQuit = false
  private answerHandler: ((name: string, text: string) => void) | null = null
  private readonly visibilityHandlers: ((hidden: boolean) => void)[] = []

  constructor(
    private readonly clock: Clock,
    public cloud: Cloud,
  ) {}

  send(name: string): void {
    this.sent.push(name)
    const answer = this.answers[name]
    // A name without an entry is still recorded in sent.
    if (answer) this.answer(...answer)
  }

  answer(name: string, text = ''): void {
    // The handler is looked up when the answer is due, so it may be set after the message was
    // sent. A later handler replaces the earlier one, whereas visibility handlers add up.
    this.clock.after(0, () => this.answerHandler?.(name, text))
  }

  onAnswer(handler: (name: string, text: string) => void): void {
    this.answerHandler = handler
  }

  onVisibility(handler: (hidden: boolean) => void): void {
    this.visibilityHandlers.push(handler)
  }

  setHidden(hidden: boolean): void {
    for (const handler of this.visibilityHandlers) handler(hidden)
  }

  language(): string {
    return 'en'
  }

  async copyText(text: string): Promise<boolean> {
    this.clipboard = text
    return true
  }

  openUrl(url: string): void {
    this.openedUrls.push(url)
  }

  keepRunningHidden(): void {}

  quit(): void {
    this.hasQuit = true
  }
}
