// The plain page in front of the canvas, for the moments in which the game cannot speak for itself.

const notice = () => document.querySelector<HTMLElement>('#notice')

export function hideNotice(): void {
  notice()?.setAttribute('hidden', '')
}

/** With a button that loads the page anew. */
export function showNotice(text: string, buttonLabel = ''): void {
  const paragraph = notice()?.querySelector('p')
  const button = notice()?.querySelector('button')
  if (!paragraph || !button) return
  notice()?.removeAttribute('hidden')
  paragraph.textContent = text
  if (buttonLabel) button.textContent = buttonLabel
  button.hidden = false
  button.onclick = () => location.reload()
  button.focus()
}
