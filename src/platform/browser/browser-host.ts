/*
 * Answers the game's requests by name with what a browser page can offer. Replies go through a
 * single handler and come from a timer, after the request has returned, while leaving the game and
 * running on when hidden are passed to the page that made the host. Copying text has a second way
 * for when the clipboard is absent or refuses.
 */
import { type Cloud, type Farewell, guarded, type Host } from '@/engine'
import { readDeviceId } from './device-id'

const VIBRATION_MILLISECONDS = 30

interface HostPage {
  keepRunningHidden(on: boolean): void
  quit(farewell: Farewell): void
}

/** What a native shell would be to a packaged game. */
export class BrowserHost implements Host {
  readonly hasAds = false
  private answerHandler: ((name: string, text: string) => void) | null = null

  constructor(
    private readonly page: HostPage,
    readonly cloud: Cloud,
  ) {}

  send(name: string): void {
    // A name that is not listed here is ignored and gets no answer. The answer to login goes by
    // another name than the request, and vibrate has none.
    if (name === 'getDeviceId') this.answer(name, readDeviceId())
    else if (name === 'getDeviceInfo') this.answer(name, `Browser(-)${systemName()}`)
    else if (name === 'login') this.answer('onLoginSucc', 'local')
    else if (name === 'vibrate') navigator.vibrate?.(VIBRATION_MILLISECONDS)
  }

  onAnswer(handler: (name: string, text: string) => void): void {
    // There is one handler at a time: a later one replaces it.
    this.answerHandler = handler
  }

  onVisibility(handler: (hidden: boolean) => void): void {
    document.addEventListener('visibilitychange', () => guarded(() => handler(document.hidden)))
  }

  language(): string {
    return navigator.language
  }

  async copyText(text: string): Promise<boolean> {
    try {
      // Without a clipboard this line throws a TypeError, which lands in the same catch as a
      // refusal.
      await navigator.clipboard.writeText(text)
      return true
    } catch {
      return copyBySelection(text)
    }
  }

  openUrl(url: string): void {
    window.open(url, '_blank', 'noopener')
  }

  keepRunningHidden(on: boolean): void {
    this.page.keepRunningHidden(on)
  }

  quit(farewell: Farewell): void {
    this.page.quit(farewell)
  }

  private answer(name: string, text: string): void {
    // The handler is looked up when the timer fires, so one set just after the request still gets
    // the answer; with none set, it is dropped.
    setTimeout(() => guarded(() => this.answerHandler?.(name, text)))
  }
}

function systemName(): string {
  return /Android|iPhone|iPad|Windows|Mac|Linux/.exec(navigator.userAgent)?.[0] ?? 'Unknown'
}

/** A page from a friend's machine is not a secure one, and has no clipboard but this. */
function copyBySelection(text: string): boolean {
  // Selecting the field takes the focus, so its holder is remembered and gets it back at the end.
  const focused = document.activeElement
  const field = Object.assign(document.createElement('textarea'), { value: text, readOnly: true })
  field.style.cssText = 'position: fixed; opacity: 0'
  // Only a field that is in the document can be selected and copied from, so it is added unseen
  // and removed straight after.
  document.body.append(field)
  field.select()
  const isCopied = document.execCommand('copy')
  field.remove()
  if (focused instanceof HTMLElement) focused.focus()
  return isCopied
}
