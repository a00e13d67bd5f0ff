/*
 * Throws a capped number of icons out from a point, each along its own low arc while it fades in
 * and out, then destroys them. The prefab is loaded first and given back after the last flight.
 */
import { KelInstantiate } from '@/app/assets/instantiate'
import { curve } from '@/core/curve'
import { Utils } from '@/core/utils'
import { isValid, type Node, Opacity, tween, Vec2, type XY } from '@/engine'
import { ResourceManager } from '@/managers'

const MOST_ICONS = 20
const SCATTER = 100
const ARC = 20

/**
 * Later icons fly longer, which spreads the arrivals: 0.5 seconds for the first, 1.26 for the
 * twentieth.
 */
const flightSeconds = (index: number) => 0.5 + 0.04 * index

function fly(icon: Node, from: XY, seconds: number): void {
  const scatter = () => Utils.randomWithRangeNoLogic(-SCATTER, SCATTER)
  const to = new Vec2(scatter(), scatter()).add(from)
  // The midpoint raised by 20: from (0, 0) to (100, 0) the control point is (50, 20).
  const control = new Vec2(0, ARC).addScaled(from, 0.5).addScaled(to, 0.5)
  const onUpdate = (_: Node, t: number) =>
    icon.setWorldPosition(curve(from.x, control.x, to.x, t), curve(from.y, control.y, to.y, t))
  const quarter = seconds / 4
  const fader = icon.get(Opacity)
  fader.opacity = 0
  icon.setScale(0.7)
  tween(icon)
    .parallel(
      tween(icon).to(seconds, {}, { onUpdate }),
      tween(icon)
        .to(quarter, { scale: 1 }, 'sineIn')
        .delay(2 * quarter)
        .to(quarter, { scale: 0.7 }, 'sineOut'),
      tween(fader)
        .to(quarter, { opacity: 255 }, 'sineIn')
        .delay(2 * quarter)
        .to(quarter, { opacity: 0 }, 'sineOut'),
    )
    .call(() => icon.destroy())
    .start()
}

/** A burst of what was just spent. */
export function flyCostIcons(path: string, count: number, parent: Node | null, worldPosition: XY): void {
  const from = Vec2.from(worldPosition)
  ResourceManager.Instance.loadPrefabAssetAsync(path, (_ok, prefab) => {
    if (!prefab) return
    // The parent may have been destroyed during the load; then no icon is made and the prefab is
    // released at once.
    const icons = isValid(parent) ? Math.min(count, MOST_ICONS) : 0
    for (let i = 0; i < icons; i++) {
      const icon = KelInstantiate(prefab)
      icon.setParent(parent)
      fly(icon, from, flightSeconds(i))
    }
    // On a tween of its own: a closing screen may destroy the icons before they arrive.
    const release = () => ResourceManager.Instance.unloadAsset(path)
    if (icons > 0)
      tween({})
        .delay(flightSeconds(icons - 1))
        .call(release)
        .start()
    else release()
  })
}
