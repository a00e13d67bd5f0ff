// Where offers are compared, a tooltip stands in a place that the screen keeps for it, and not beside the cursor.
import { type Node, Opacity } from '@/engine'
import { GlossaryPanel } from './glossary-panel'
import type { Area } from './tooltip-placement'

/** One way to stand. The panel takes the width of its area, and both hang from their area's upper edge. */
interface DockPlace {
  panel: Area
  /** For a glossary that finds no room below the panel. */
  glossary?: Area
  /** Below 1 for smaller letters. */
  scale?: number
}

/** The first place with room enough is taken; in the last one, which needs a `glossary`, what is too high shrinks. */
export type Dock = readonly DockPlace[]

export const dockArea = (left: number, right: number, top: number, bottom: number): Area => ({
  x: (left + right) / 2,
  y: (top + bottom) / 2,
  width: right - left,
  height: top - bottom,
})

const GAP = 24

const topOf = ({ y, height }: Area) => y + height / 2

/** Returns whether both have room there. */
function standIn(place: DockPlace, panel: Node, glossary: Node): boolean {
  const { scale: fullScale = 1 } = place
  const isPanelShown = panel.get(Opacity, 'AnimNode/MainNode').opacity > 0
  const scale = Math.min(fullScale, isPanelShown ? place.panel.height / panel.box.height : 1)
  const height = scale * panel.box.height
  panel.setScale(scale)
  panel.setPosition(place.panel.x, topOf(place.panel) - height / 2)
  if (!glossary.active) return scale === fullScale

  const fitsInto = (area: Area) => {
    glossary.get(GlossaryPanel).spreadOver(area.width / fullScale)
    return glossary.box.height * fullScale <= area.height
  }
  const below = { ...place.panel, y: place.panel.y - (height + GAP) / 2, height: place.panel.height - height - GAP }
  const area = isPanelShown && fitsInto(below) ? below : place.glossary
  if (!area) return false
  const fits = fitsInto(area)
  // The glossary is the panel's child, and so shrinks with it.
  const ownScale = Math.min(fullScale, area.height / glossary.box.height)
  glossary.setScale(ownScale / scale)
  const y = topOf(area) - (ownScale * glossary.box.height) / 2
  glossary.setPosition((area.x - panel.x) / scale, (y - panel.y) / scale)
  return fits && scale === fullScale
}

/** `fillAt` fills the panel at a width, which gives it its height. */
export function dock(panel: Node, places: Dock, fillAt: (width: number) => void): void {
  for (const place of places) {
    fillAt(place.panel.width / (place.scale ?? 1))
    if (standIn(place, panel, panel.at('SubLayout'))) return
  }
}
