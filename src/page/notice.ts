// The plain page in front of the canvas, for the moments in which the game cannot speak for itself.

const notice = () => document.querySelector<HTMLElement>('#notice')

/** The share of the first download that is code; the rest is pictures and fonts. */
export const CODE_SHARE = 0.3

export const isNoticeShown = () => notice()?.hidden === false

export function hideNotice(): void {
  notice()?.setAttribute('hidden', '')
}

/** A file tells nothing of itself until it is whole, so the bar creeps on meanwhile, ever more slowly. */
const CREEP = { duration: 10_000, easing: 'cubic-bezier(0.1, 0.7, 0.3, 1)', fill: 'forwards' } as const

/** `done` is the share of the loading that is over, `next` the share that the step under way will bring it to. */
export function showProgress(done: number, next: number): void {
  const bar = notice()?.querySelector('.progress')
  bar?.setAttribute('aria-valuenow', String(Math.round(100 * done)))
  bar?.firstElementChild?.animate({ translate: [done, next].map((share) => `${100 * (share - 1)}%`) }, CREEP)
}

/** With a button that loads the page anew. */
export function showNotice(text: string, buttonLabel = ''): void {
  const paragraph = notice()?.querySelector('p')
  const button = notice()?.querySelector('button')
  if (!paragraph || !button) return
  notice()?.removeAttribute('hidden')
  notice()?.querySelector('.progress')?.remove()
  paragraph.textContent = text
  if (buttonLabel) button.textContent = buttonLabel
  button.hidden = false
  button.focus()
}
