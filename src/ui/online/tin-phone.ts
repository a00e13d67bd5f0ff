import { type Node, type NodeOptions, node } from '@/engine'
import { charaFigure } from '@/ui/common/figures'
import { picture } from '@/ui/kit'

/** A character that is only a picture: a click on it goes to whatever it stands on. */
export function portrait(roleId: number, x: number, facing: 1 | -1 = 1): Node {
  const figure = charaFigure(roleId, { x, scale: [facing, 1] })
  figure.at('Btn').active = false
  return figure
}

/** Two characters on a line made of tin cans; `span` is the length of the string. */
export function tinPhone(span: number, options: NodeOptions = {}): Node {
  const can = (side: number) =>
    picture('Can', 'tin_can', { x: side * (span / 2 + 12), y: 8, scale: [-side * 0.6, 0.6] })
  return node(
    'TinPhone',
    options,
    portrait(101, -span / 2 - 62),
    portrait(109, span / 2 + 62, -1),
    picture('String', 'tin_string', { y: 8, anchor: [0.5, 0.9], size: [span, span / 4] }),
    can(-1),
    can(1),
  )
}
