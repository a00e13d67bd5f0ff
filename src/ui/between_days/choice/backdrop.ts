import { Utils } from '@/core/utils'
import { Blocker, CANVAS_HEIGHT, CANVAS_WIDTH, Component, type Node, node, Opacity, tween, use } from '@/engine'
import { dimmer, icon } from '@/ui/kit'
import type { Theme } from './themes'

const MOTES = 18
const TOP = CANVAS_HEIGHT / 2 + 60
const SPIN = 14
/** Under the tint alone the bright numbers of the battle would read as part of the choice. */
const HUD_VEIL = '#150b2690'

/** Lets its children rise through the screen for ever, the larger the faster. */
class Rising extends Component {
  override update(dt: number): void {
    for (const mote of this.node.children) {
      mote.y = mote.y > TOP ? -TOP : mote.y + mote.box.width * dt
      mote.angle += SPIN * dt
    }
  }
}

/** Dims the field in the colour of a kind of choice. */
export function backdrop({ ground, ribbon, mote }: Theme): Node {
  const between = Utils.randomWithRangeNoLogic
  const motes = Array.from({ length: MOTES }, (_, index) =>
    icon('Mote', mote, between(24, 60), {
      x: ((index + 0.5) / MOTES - 0.5) * CANVAS_WIDTH,
      y: between(-TOP, TOP),
      angle: between(0, 360),
      color: `${ribbon.light}30`,
    }),
  )
  return node('Backdrop', {}, dimmer(HUD_VEIL), dimmer(ground), node('Effect', { with: [use(Rising)] }, motes))
}

/** Lets a backdrop outlive its screen for a moment, so that the field does not flash between two choices. */
export function fadeAway(veil: Node, canvas: Node | null, seconds: number): void {
  for (const blocker of veil.getComponentsInChildren(Blocker)) blocker.enabled = false
  veil.setParent(canvas)
  tween(veil.ensure(Opacity))
    .to(seconds, { opacity: 0 }, 'quadIn')
    .call(() => veil.destroy())
    .start()
}
