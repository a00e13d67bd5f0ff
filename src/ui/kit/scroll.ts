import { EventKey } from '@/data/vocab'
import { Component, clamp, Mask, type Node, node, ScrollView, use, type XY } from '@/engine'
import { EventManager, GameManager } from '@/managers'
import { DragScrollBar, ScrollViewAutoScroll } from '@/ui/widgets/scroll-helpers'
import { inset, pin, type Sized, withParts } from './arrange'
import { picture, plate } from './blocks'

const KEY_STEP = 120
const GLIDE_SECONDS = 0.3
/** What stays visible beyond a focused row, so that the next one shows. */
const LOOK_AHEAD = 60

/** Scrolls to whichever of its widgets a player's focus arrives on. */
class ScrollToFocus extends Component {
  private readonly focused: (Node | undefined)[] = []

  override update(): void {
    for (let player = 0; player < 2; player++) {
      const focus = GameManager.Instance.getCurSelectable(player)?.node
      if (focus && focus !== this.focused[player] && this.holds(focus)) this.reveal(focus)
      this.focused[player] = focus
    }
  }

  private holds(widget: Node | null): boolean {
    return widget !== null && (widget.parent === this.node || this.holds(widget.parent))
  }

  private reveal(widget: Node): void {
    const list = this.node.get(ScrollView)
    const view = this.node.at('View')
    const place = view.toLocal(widget.worldPosition)
    const excess = (at: number, room: number, size: number) => {
      const reach = Math.max(0, (room - size) / 2 - LOOK_AHEAD)
      return at - clamp(at, -reach, reach)
    }
    const { offset } = list
    const x = excess(place.x, view.box.width, widget.box.width) - offset.x
    list.scrollTo({ x, y: offset.y - excess(place.y, view.box.height, widget.box.height) }, GLIDE_SECONDS)
  }
}

/** Lets up and down scroll a text that has nothing to focus. */
class ScrollByKeys extends Component {
  override onEnable(): void {
    EventManager.Instance.on(EventKey.UI_DIRECTION_INPUT, this.onStep, this)
  }

  override onDisable(): void {
    EventManager.Instance.off(EventKey.UI_DIRECTION_INPUT, this.onStep, this)
  }

  private onStep(direction: XY): void {
    const list = this.node.get(ScrollView)
    if (list.enabled && direction.y !== 0)
      list.scrollTo({ x: 0, y: list.offset.y - direction.y * KEY_STEP }, GLIDE_SECONDS)
  }
}

const DRIVERS = { focus: ScrollToFocus, keys: ScrollByKeys, itself: ScrollViewAutoScroll, hand: Component }

export interface ScrollOptions extends Sized {
  horizontal?: boolean
  /** The colour of the track of a vertical bar, which stands to the right of the box while there is anything to scroll. */
  bar?: string
  /** What moves it besides wheel and drag: the focus on its rows, the keys up and down, its own rolling, or nothing. */
  by?: keyof typeof DRIVERS
}

/** Shows `content`, mostly a `column`, `grid` or `paragraph`, from its start. It becomes "View/Content". */
export function scrollArea(name: string, options: ScrollOptions, content: Node): Node {
  const { horizontal = false, bar, by = 'focus' } = options
  content.name = 'Content'
  content.box.setAnchor(horizontal ? 0 : 0.5, horizontal ? 0.5 : 1)
  content.setPosition(horizontal ? -options.size[0] / 2 : 0, horizontal ? 0 : options.size[1] / 2)
  const handle = bar ? picture('Handle', 'bone', { size: [24, 64] }) : null
  const track =
    bar &&
    plate('Bar', bar, 8, { size: [16, 0], with: [pin({ right: -32, top: 0, bottom: 0 }), use(DragScrollBar)] }, handle)
  const scrolling = use(ScrollView, { content, handle, horizontal, vertical: !horizontal })
  const area = node(
    name,
    withParts(options, scrolling, use<Component>(DRIVERS[by])),
    node('View', { size: options.size, with: [inset(), use(Mask)] }, content),
    track || null,
  )
  if (track) track.get(DragScrollBar).scrollView = area.get(ScrollView)
  return area
}
