// The living figures of the menus: about 135 high, sharp up to a scale of 3, with their feet at y = -FOOT_DROP.
import { Const } from '@/data/vocab'
import { Button, type Node, type NodeOptions, node, sprite, use } from '@/engine'
import { FOOT_DROP, figureNode, tombNode } from '@/pictures'
import { withParts } from '@/ui/kit'
import { CatObj } from './cat-obj'
import { CharaUIObj } from './chara-ui-obj'

const clickArea = () => node('Btn', { y: 20, size: [110, 130], with: [use(Button)] })

export function charaFigure(roleId: number, options: NodeOptions = {}): Node {
  const key = `chara-${roleId}`
  const body = figureNode(key, { large: true })
  const tomb = body.addChild(tombNode(key, { large: true }))
  tomb.active = false
  for (const part of tomb.children) part.active = part.name === (Const.SAFE_MODE ? 'TombAnimSafe' : 'TombAnim')
  return node(
    `CharaUIObj_${roleId}`,
    withParts(options, use(CharaUIObj)),
    sprite('Shadow', 'fx/shadow', { x: 6, y: -FOOT_DROP - 2, size: [84, 22], sprite: { tint: '#1b103055' } }),
    node('BaseNode', {}, body, node('WeaponNode'), node('WeaponNode2')),
    clickArea(),
  )
}

/** "CatObj". In the Mystery Shop she wears `shades`; a `small` one needs no picture page of its own. */
export function catFigure({
  shades = false,
  small = false,
  ...options
}: NodeOptions & { shades?: boolean; small?: boolean } = {}): Node {
  return node(
    'CatObj',
    withParts(options, use(CatObj)),
    figureNode(shades ? 'tilly-shades' : 'tilly', { large: !small }),
    clickArea(),
  )
}
