/*
 * Builds a node that holds both key caps and a gamepad picture for one function, and shows the one
 * that fits the device. `boundKey` lays out the caps and attaches the component, which reads the
 * bindings afresh when it subscribes, when the device changes and when the input pause changes.
 * Caps and key names are paired by index, so both must come from `keysOf` in the same order.
 */
import { EventKey, FuncButtonType as Func } from '@/data/vocab'
import { type Node, type NodeOptions, node, Sprite, sprite, use } from '@/engine'
import { DataManager, GameManager, NetworkManager } from '@/managers'
import { keyCap, padPicture, Widget, withParts } from '@/ui/kit'
import { HeldPicture } from '@/ui/widgets/held-picture'
import { setKeyCapName } from '@/ui/widgets/key-cap-name'

const CAP_STEP = 54

/** Where the keys of a function lie, in key caps from its middle. */
function keysOf(func: Func): [key: Func, x: number, y: number][] {
  if (func !== Func.MOVE) return [[func, 0, 0]]
  return [
    [Func.UP, 0, 1],
    [Func.LEFT, -1, 0],
    [Func.DOWN, 0, 0],
    [Func.RIGHT, 1, 0],
  ]
}

interface Binding {
  player: number
  func: Func
  /** Without one, whichever the player holds. */
  device?: 'keyboard' | 'gamepad'
}

/** Shows what a player has to press for a function. */
class BoundKey extends Widget {
  player = 0
  func = Func.NONE
  device: Binding['device']
  private readonly glyph = new HeldPicture((frame) => (this.node.get(Sprite, 'Gamepad').frame = frame))

  protected override subscribe(): void {
    this.listen(EventKey.IS_USING_GAMEPAD_CHANGE, this.refresh)
    this.listen(EventKey.BATTLE_INPUT_PAUSE_CHANGE, this.refresh)
    this.refresh()
  }

  override onDestroy(): void {
    this.glyph.release()
  }

  private refresh(): void {
    const game = GameManager.Instance
    // A device fixed in the binding wins over the one in the player's hands.
    const onPad = this.device ? this.device === 'gamepad' : game.isUsingGamepad(this.player)
    // Online each player has a machine to themselves, and so the first player's bindings.
    const owner = NetworkManager.Instance.isOnline() ? 0 : this.player
    const binding = (func: Func) => DataManager.Instance.getFuncButtonBindValue(owner, func, onPad)
    const keyboard = this.node.at('Keyboard')
    keyboard.active = !onPad
    this.node.at('Gamepad').active = onPad
    // The caps keep their old names while hidden; the refresh that brings the keyboard back names
    // them again.
    if (onPad) return this.glyph.show(padPicture(binding(this.func)))
    keysOf(this.func).forEach(([key], i) => setKeyCapName(keyboard.children[i], game.getKeyCodeStr(binding(key))))
  }
}

export function boundKey(name: string, binding: Binding, options: NodeOptions = {}): Node {
  // With a step of 54, the cap for Up lies at (0, 54) and the one for Left at (-54, 0).
  const caps = keysOf(binding.func).map(([, x, y]) => keyCap('Key', '', { x: x * CAP_STEP, y: y * CAP_STEP }))
  return node(
    name,
    withParts(options, use(BoundKey, binding)),
    node('Keyboard', {}, caps),
    sprite('Gamepad', null, { scale: 1.15 }),
  )
}
