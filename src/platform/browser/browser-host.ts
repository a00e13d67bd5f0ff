import { guarded, type Host } from '@/engine'

const DEVICE_ID_KEY = 'quorvane.device'
/** Where no id can be kept, the same one each time at least finds whatever was saved under it. */
const FALLBACK_DEVICE_ID = 'browser'
const VIBRATION_MILLISECONDS = 30
/** A page has no ads to show; it waits a little longer than the shortest ad that the game accepts. */
const PRETENDED_AD_MILLISECONDS = 5100

interface HostPage {
  keepRunningHidden(on: boolean): void
  quit(): void
}

/** What a native shell would be to a packaged game. */
export class BrowserHost implements Host {
  private answerHandler: ((name: string, text: string) => void) | null = null

  constructor(private readonly page: HostPage) {}

  send(name: string): void {
    if (name === 'getDeviceId') this.answer(name, deviceId())
    else if (name === 'getDeviceInfo') this.answer(name, `Browser(-)${systemName()}`)
    else if (name === 'showAd') this.answer('onAdFinish', '', PRETENDED_AD_MILLISECONDS)
    else if (name === 'vibrate') navigator.vibrate?.(VIBRATION_MILLISECONDS)
  }

  onAnswer(handler: (name: string, text: string) => void): void {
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
      await navigator.clipboard.writeText(text)
      return true
    } catch {
      return false
    }
  }

  openUrl(url: string): void {
    window.open(url, '_blank', 'noopener')
  }

  keepRunningHidden(on: boolean): void {
    this.page.keepRunningHidden(on)
  }

  quit(): void {
    this.page.quit()
  }

  private answer(name: string, text: string, delay = 0): void {
    setTimeout(() => guarded(() => this.answerHandler?.(name, text)), delay)
  }
}

/** It names the save files, so it is kept apart from what the game may clear. "?device=" gives a second profile. */
function deviceId(): string {
  const wanted = new URLSearchParams(location.search).get('device')
  if (wanted && /^[\w-]{1,40}$/.test(wanted)) return wanted
  try {
    const kept = localStorage.getItem(DEVICE_ID_KEY)
    if (kept) return kept
    const id = crypto.getRandomValues(new BigUint64Array(1))[0].toString(36)
    localStorage.setItem(DEVICE_ID_KEY, id)
    return id
  } catch {
    return FALLBACK_DEVICE_ID
  }
}

function systemName(): string {
  return /Android|iPhone|iPad|Windows|Mac|Linux/.exec(navigator.userAgent)?.[0] ?? 'Unknown'
}
