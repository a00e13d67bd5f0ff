// Players who have one device and nothing else. They find widgets by their paths, on the screen that lies on top.
import { ownPlayer } from '@/app/focus/press-button'
import { UISelectable } from '@/app/focus/ui-selectable'
import type { ScreenName } from '@/app/screens/ui-form'
import { Button, CANVAS_HEIGHT, CANVAS_WIDTH, KeyCode, Mask, type Node, Opacity, type XY } from '@/engine'
import { GameManager, UIManager } from '@/managers'
import { type PadState, type Runner, screenMiddleOf } from '@/platform/headless/runner'

/**
 * The limit for one call of `until`, not for a whole `press`, which makes three of them.
 */
const PATIENCE_SECONDS = 40
/** Lets an entrance end, or a list scroll to the focus. */
const SETTLING_SECONDS = 0.6
/**
 * Ends a walk that wanders among many widgets. `steps` starts at 0 and the test is `>`, so 61 taps
 * are possible before it throws.
 */
const MOST_FOCUS_STEPS = 60
const MIDDLE: XY = { x: CANVAS_WIDTH / 2, y: CANVAS_HEIGHT / 2 }
/**
 * Tested against the whole path: a node named `Card` matches but its children do not, while
 * `ChooseNode` matches anywhere, so everything below such a node counts too.
 */
const TAKEN_BY_SECOND_TAP = /\/Card$|ChooseNode/
/**
 * y grows upwards. The same vectors rank the ways in `pressWidget` and serve as the states of the
 * pad's cross.
 */
const DIRECTIONS = { up: { x: 0, y: 1 }, down: { x: 0, y: -1 }, left: { x: -1, y: 0 }, right: { x: 1, y: 0 } }

type Direction = keyof typeof DIRECTIONS
export type Control = Direction | 'confirm' | 'back' | 'pause' | 'status' | 'next' | 'dash' | 'attack'

/**
 * Read anew at each call, so that loading this module does not ask for the manager.
 */
const game = () => GameManager.Instance
/** From the canvas down to the node. */
export const lineOf = (node: Node): Node[] => (node.parent ? [...lineOf(node.parent), node] : [])
/**
 * The node without a parent is left out, so a child `A` of it with a child `B` gives `/A/B`.
 */
export const pathOf = (node: Node) => lineOf(node).reduce((path, { name }) => `${path}/${name}`, '')

/** Newest first. */
export function screenNodes(): Node[] {
  const screens = UIManager.Instance
  return screens
    .getOpenedNames()
    .flatMap((name) => screens.getUIBaseData(name)?.node ?? [])
    .toReversed()
}

/** What can be pressed or focused on a screen. */
export function widgetsOf(root: Node): Node[] {
  // An inactive child drops out with everything below it. The root itself is not checked, and a
  // parent comes before its children.
  const below = root.children.filter(({ activeInHierarchy }) => activeInHierarchy).flatMap(widgetsOf)
  return root.getComponent(Button) || root.getComponent(UISelectable) ? [root, ...below] : below
}

/**
 * The first match on the topmost screen wins. Patterns must not carry the `g` flag, since `test`
 * would then remember its position from one path to the next.
 */
function findWidget(pattern: RegExp): Node | undefined {
  return screenNodes()
    .flatMap(widgetsOf)
    .find((node) => pattern.test(pathOf(node)))
}

/**
 * Judges the middle of the node alone, so a widget that is partly clipped still counts. One
 * ancestor with zero opacity, or one enabled mask whose box misses that point, is enough to hide
 * it.
 */
export function isInSight(node: Node): boolean {
  const place = screenMiddleOf(node)
  const hides = (above: Node) => {
    const { x, y } = above.toLocal(place)
    return above.getComponent(Opacity)?.opacity === 0 || (above.getComponent(Mask)?.enabled && !above.box.holds(x, y))
  }
  return place.x > 0 && place.x < CANVAS_WIDTH && place.y > 0 && place.y < CANVAS_HEIGHT && !lineOf(node).some(hides)
}

export abstract class Hand {
  /** Every screen that has been open while this hand waited. */
  readonly seen = new Set<ScreenName>()

  constructor(protected readonly runner: Runner) {}

  /** For whom the device acts. */
  get player(): number {
    return ownPlayer()
  }

  /** Presses the widget once the game takes input. */
  async press(pattern: RegExp): Promise<void> {
    // Looked up again after `settle`, because the screen may have replaced its widgets in the
    // meantime; the first result only tells that there is something to wait for.
    await this.until(() => findWidget(pattern), `a widget ${pattern}`)
    await this.settle()
    await this.pressWidget(await this.until(() => findWidget(pattern), `a widget ${pattern}`))
    await this.wait(0.3)
  }

  /** By the control where the device has it, and otherwise by the button that does the same. */
  abstract use(control: Control, button: RegExp): Promise<void>
  abstract pressAnywhere(): Promise<void>
  abstract pressWidget(widget: Node): Promise<void>

  async settle(): Promise<void> {
    const isBusy = () => game().isLockingSelectable() || UIManager.Instance.isUIOpened('UILoadingController')
    await this.until(() => !isBusy(), 'the input to be unlocked')
    await this.wait(SETTLING_SECONDS)
  }

  /**
   * A falsy result means "not yet", and the first truthy one is returned. On a timeout the error
   * names what was awaited and which screens were open, and keeps the original as its cause.
   */
  async until<T>(test: () => T, what: string): Promise<NonNullable<T>> {
    try {
      return await this.runner.waitFor(() => {
        // Noted at every test, so that a screen which opens and closes during the wait still ends
        // up in `seen`.
        this.noteScreens()
        return test()
      }, PATIENCE_SECONDS)
    } catch (cause) {
      throw new Error(`Still waiting for ${what}. Open: ${UIManager.Instance.getOpenedNames().join(', ')}`, { cause })
    }
  }

  async wait(seconds: number): Promise<void> {
    await this.runner.run(seconds, 20)
    // Screens are noted only at the end here, so one that comes and goes within `seconds` is
    // missed.
    this.noteScreens()
  }

  private noteScreens(): void {
    for (const name of UIManager.Instance.getOpenedNames()) this.seen.add(name)
  }
}

/** Reaches widgets by steps of the focus, which has to be in sight before and after each of them. */
export abstract class FocusHand extends Hand {
  protected abstract hold(control: Control, isDown: boolean): void

  async tap(control: Control): Promise<void> {
    // Press and release each get their own 0.1 seconds, so the game can run between the two
    // states.
    for (const isDown of [true, false]) {
      this.hold(control, isDown)
      await this.wait(0.1)
    }
  }

  /** Throws unless the player can see the ring on it. */
  async focus(): Promise<Node> {
    await this.wait(SETTLING_SECONDS)
    const node = game().getCurSelectable(this.player)?.node
    const cursor = game().getMouseAimController(this.player)
    if (!node || !cursor?.isShowing() || cursor.isUsingMouse())
      throw new Error(`No focus shows on ${screenNodes()[0].name}`)
    // The ring has to lie within the box of the focused node; one that is still elsewhere counts
    // as hidden.
    const ring = node.toLocal(cursor.node.worldPosition)
    if (!isInSight(node) || !node.box.holds(ring.x, ring.y)) throw new Error(`The focus is hidden at ${pathOf(node)}`)
    return node
  }

  /**
   * The button pattern of the base method is not needed, as these devices have every control.
   */
  async use(control: Control): Promise<void> {
    await this.settle()
    await this.tap(control)
  }

  pressAnywhere(): Promise<void> {
    return this.tap('confirm')
  }

  async pressWidget(widget: Node): Promise<void> {
    // Remembers which ways were tried from each widget. If a tap leaves the focus where it was, or
    // the walk comes back, the next best way is taken instead of the same one again.
    const tried = new Map<Node, Direction[]>()
    for (let focus = await this.focus(), steps = 0; focus !== widget; focus = await this.focus(), steps++) {
      const offset = widget.worldPosition.subtract(focus.worldPosition)
      const taken = tried.get(focus) ?? []
      // The dot product ranks the ways by how far they lead towards the widget. For an offset of
      // (300, -100) the order is right (300), down (100), up (-100), left (-300).
      const way = (Object.keys(DIRECTIONS) as Direction[])
        .filter((each) => !taken.includes(each))
        .toSorted((a, b) => offset.dot(DIRECTIONS[b]) - offset.dot(DIRECTIONS[a]))
        .at(0)
      if (!way || steps > MOST_FOCUS_STEPS) throw new Error(`No way from ${pathOf(focus)} to ${pathOf(widget)}`)
      tried.set(focus, [...taken, way])
      await this.tap(way)
    }
    await this.tap('confirm')
  }
}

/**
 * `back` and `pause` share a key, so both send the same input and the state of the game decides
 * what it does.
 */
const KEYS: Record<Control, KeyCode> = {
  up: KeyCode.KEY_W,
  down: KeyCode.KEY_S,
  left: KeyCode.KEY_A,
  right: KeyCode.KEY_D,
  confirm: KeyCode.ENTER,
  back: KeyCode.ESCAPE,
  pause: KeyCode.ESCAPE,
  status: KeyCode.TAB,
  next: KeyCode.KEY_E,
  dash: KeyCode.SPACE,
  attack: KeyCode.KEY_Q,
}

export class Keyboard extends FocusHand {
  protected hold(control: Control, isDown: boolean): void {
    this.runner.key(KEYS[control], isDown)
  }
}

const PAD_STATES: Record<Control, PadState> = {
  up: { dpad: DIRECTIONS.up },
  down: { dpad: DIRECTIONS.down },
  left: { dpad: DIRECTIONS.left },
  right: { dpad: DIRECTIONS.right },
  confirm: { a: 1 },
  back: { b: 1 },
  pause: { start: 1 },
  status: { select: 1 },
  next: { r1: 1 },
  dash: { a: 1 },
  attack: { y: 1 },
}

export class Gamepad extends FocusHand {
  /** Of two people at one machine, the second has the only pad. */
  override get player(): number {
    // `focus` reads the selectable and the cursor through this, so the walk follows the ring of
    // the second player.
    return game().isMultiController() ? 1 : ownPlayer()
  }

  protected hold(control: Control, isDown: boolean): void {
    // The runner is given a state that names only the held control, and the empty one lets go of
    // it.
    this.runner.pad(isDown ? PAD_STATES[control] : {})
  }
}

abstract class PointingHand extends Hand {
  protected abstract pressAt(place: XY): Promise<void>

  /**
   * Pointers have no controls of their own, so the pattern of the matching button is what counts.
   */
  use(_control: Control, button: RegExp): Promise<void> {
    return this.press(button)
  }

  pressAnywhere(): Promise<void> {
    return this.pressAt(MIDDLE)
  }

  async pressWidget(widget: Node): Promise<void> {
    // This hand does not scroll, so a widget beyond the canvas or clipped by a list is an error
    // rather than a press on whatever lies there.
    if (!isInSight(widget)) throw new Error(`${pathOf(widget)} is out of sight`)
    await this.pressAt(screenMiddleOf(widget))
  }
}

export class Mouse extends PointingHand {
  protected async pressAt(place: XY): Promise<void> {
    // The pointer moves there first, so that the game can notice it over the place before the
    // button goes down.
    for (const action of ['move', 'down', 'up'] as const) {
      this.runner.pointer(action, place)
      await this.wait(0.05)
    }
  }
}

export class Finger extends PointingHand {
  override async pressWidget(widget: Node): Promise<void> {
    await super.pressWidget(widget)
    // The second tap checks the sight again, so it throws if the first one has already taken the
    // widget out of view.
    if (TAKEN_BY_SECOND_TAP.test(pathOf(widget))) await super.pressWidget(widget)
  }

  async pressAt(place: XY): Promise<void> {
    for (const type of ['touch-start', 'touch-end'] as const) {
      this.runner.touch(type, place)
      await this.wait(0.05)
    }
  }
}
