import type { Page } from './sprite-frame'

/**
 * What the game tells the renderer about its pages. A page that has arrived stays for good as the small file that it
 * came in; only its decoded pixels come and go.
 */
export class PagePlan {
  /** About to be seen. The renderer takes a page out when it has decoded and uploaded it. */
  readonly expected = new Set<Page>()
  /** Never let go, whatever the budget. */
  kept: ReadonlySet<Page> = new Set()
  /** Any frame may need them for the first time. They stay as well, but at half their size, in this order, if need be. */
  likely: ReadonlySet<Page> = new Set()
  /**
   * Bytes of decoded pixels, set while no frame may be late. The renderer then lets go of pages to stay within it, and
   * leaves out a picture for the few frames that its decoding takes. Without a budget it decodes on the spot.
   */
  budget: number | null = null
  /**
   * The same for menus and pauses, on devices with little memory. Beyond it, what was seen longest ago goes down to half
   * its size: it can then be shown at once, and is whole again a few frames later.
   */
  menuBudget = Infinity

  /** Others are no longer expected either: pixels that wait for their upload would count against the budget. */
  keepOnly(pages: readonly Page[], likely: readonly Page[]): void {
    this.kept = new Set(pages)
    this.likely = new Set(likely.filter((page) => !this.kept.has(page)))
    for (const page of this.expected) {
      if (this.kept.has(page) || this.likely.has(page)) continue
      this.expected.delete(page)
      page.file?.content?.release()
    }
  }
}
