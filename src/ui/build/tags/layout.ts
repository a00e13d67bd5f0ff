import { GamepadKeyCode } from '@/data/vocab'
import { type Node, type NodeOptions, node, use } from '@/engine'
import { bigText, chip, icon, inset, keyCap, padGlyph, picture, plate, pressable, sweep, withParts } from '@/ui/kit'
import type { Dock } from '@/ui/tooltip/tooltip-dock'
import { ModuleInventoryLayout } from './module-inventory-layout'
import { TagListItem } from './tag-list-item'

const FONT_SIZE = 26
const ARROW_HEIGHT = 44

const light = () => node('Light', { active: false }, icon('Beams', 'glow', 130, { opacity: 230 }))

/** The lights of chips in several lines. They lie below all chips, since they would cover the words of other lines. */
export const tagLights = (name: string): Node => node(name, {}, node('Cell', {}, node('AnimNode', {}, light())))

/** A chip for a `TagListItem` to fill. */
export function tagChip(name: string, options: NodeOptions = {}): Node {
  const body = chip('Chip', { fontSize: FONT_SIZE })
  const size = [0, body.box.height] as const
  return node(
    name,
    withParts({ ...options, size }, pressable({ anyColumn: true }), use(TagListItem)),
    node(
      'AnimNode',
      { size },
      light(),
      plate('SelectFrame', '#ffffff', 20, { active: false, with: [inset(-9)] }),
      body,
      sweep({ size: [100, 0], active: false, opacity: 110, with: [inset(3, { left: 20 })] }),
      picture('Gray', 'chip', { color: '#1d123373', opacity: 0, with: [inset()] }),
      node('Arrow', { y: ARROW_HEIGHT, active: false }, icon('Shape', 'arrow', 34, { angle: -90 })),
    ),
  )
}

interface StripOptions extends NodeOptions {
  /** The room of the chips; the "..." and the hint need up to 130 more. */
  width?: number
  align?: 'start' | 'centre'
  dock?: Dock
}

/** A player's tags in a line that starts at the node; its `ModuleInventoryLayout` fills it. */
export function tagStrip(name: string, { width = 0, align = 'start', dock, ...options }: StripOptions = {}): Node {
  const lights = tagLights('Lights')
  return node(
    name,
    withParts(options, use(ModuleInventoryLayout, { width, isCentred: align === 'centre', lights, dock })),
    lights,
    tagChip('Template', { active: false }),
    node('Layout'),
    bigText('More', '...', { fontSize: 32, active: false }),
    node(
      'HintBtn',
      { size: [0, 56], with: [pressable({ focus: false })] },
      keyCap('Keyboard', ''),
      padGlyph('Gamepad', GamepadKeyCode.Share, { active: false }),
    ),
  )
}

/** Takes the lights out of a strip, so that they can lie below the chips of its neighbours too. */
export function takeLights(strip: Node): Node {
  const lights = strip.at('Lights')
  lights.setPosition(strip.x, strip.y)
  return lights
}
