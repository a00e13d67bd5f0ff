import { guarded } from '@/engine'

/** The state of the page's own entry in the browser's history. */
const OWN_ENTRY = 'quorvane.run'
const [THUMB_BACK, THUMB_FORWARD] = [3, 4]

/**
 * Keeps a run from ending by a thumb button of the mouse, or by a swipe from the screen's edge. Call the returned
 * function as a fight begins: browsers only heed an entry that a page adds after the player has done something.
 */
export function guardWayBack(isInRun: () => boolean, offerWayOut: () => void): () => void {
  window.addEventListener('mouseup', (event) => {
    if ((event.button === THUMB_BACK || event.button === THUMB_FORWARD) && isInRun()) event.preventDefault()
  })
  window.addEventListener('popstate', () => {
    if (history.state === OWN_ENTRY) return
    if (!isInRun()) return history.back()
    history.forward()
    guarded(offerWayOut)
  })
  return () => {
    if (history.state !== OWN_ENTRY) history.pushState(OWN_ENTRY, '')
  }
}
