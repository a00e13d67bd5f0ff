import { prefabsByKey, SHOT_KEYS } from '@/battle/world/resource-names'
import { type Node, node, Opacity, type PrefabTable, sprite, use } from '@/engine'
import { shotFrame, shotNode, shotOf } from '@/pictures'
import { BulletCommonNoAnimController } from './core/common-bullets'
import { type Family, familyOf, type Layout } from './families'
import { AFTERIMAGE_SHARES } from './projectiles/returning/afterimages'

const DROP_HEIGHT = 420

/** The children of "BaseNode". */
const TREES: Record<NonNullable<Layout['tree']>, (key: string, layout: Layout, hitDiameter: number) => Node[]> = {
  plain: (key, layout) => [image(picture(key, layout))],
  still: (key, layout) => [stillImage(key, layout)],
  sweep: (key, layout, hitDiameter) => [image(wake(hitDiameter), picture(key, layout))],
  trailing: (key, layout) => [...afterimages(key), image(picture(key, layout))],
  dropped: (key, { ahead = 0 }) => [node('ImageNode', { opacity: 255, y: ahead }, aloft(shotNode('DropImg', key)))],
  meteor: (key, layout) => [image(picture(key, layout), aloft(shotNode('DropImg', key, { part: 'falling' })))],
  beam: (key, layout) => [image(shotNode('RayImg', key.replace('Obj', 'SubObj')), picture(key, layout))],
  unseen: () => [node('ImageNode')],
}

function image(...pictures: Node[]): Node {
  return node('ImageNode', { opacity: 255 }, pictures)
}

function picture(key: string, { ahead = 0, zoom = 1 }: Layout): Node {
  const made = shotNode('BulletImg', key)
  made.y = ahead
  made.setScale(zoom)
  return made
}

/** "ImageNode" shows the picture itself, which spares the commonest shots a node each. */
function stillImage(key: string, { ahead = 0, zoom = 1 }: Layout): Node {
  const made = shotNode('ImageNode', key)
  const { box } = made
  box.setSize(zoom * box.width, zoom * box.height)
  box.setAnchor(box.anchorX, box.anchorY - ahead / box.height)
  made.addComponent(Opacity)
  return made
}

function wake(diameter: number): Node {
  const made = shotNode('WakeImg', 'BulletWake')
  made.setScale(diameter / made.box.width)
  return made
}

function aloft(falling: Node): Node {
  falling.y = DROP_HEIGHT
  return falling
}

/** The faintest first, so that it lies lowest. */
function afterimages(key: string): Node[] {
  return AFTERIMAGE_SHARES.map((_, i) =>
    node(`ShadowNode${i + 1}`, { opacity: 0 }, sprite('BulletImg', shotFrame(key))),
  ).reverse()
}

function plainFlyer(key: string): Family {
  return [BulletCommonNoAnimController, shotOf(key).reach.width]
}

function build(key: string, [controller, diameter, layout = {}]: Family): Node {
  const fields = layout.startsAhead ? { _createForwardDistance: layout.startsAhead } : undefined
  const tree = layout.tree ?? (controller === BulletCommonNoAnimController ? 'still' : 'plain')
  const base = node('BaseNode', {}, TREES[tree](key, layout, diameter))
  return node(key, { size: [diameter, diameter], with: [use(controller, fields)] }, base)
}

export const prefabs: PrefabTable = prefabsByKey(SHOT_KEYS, (key) => build(key, familyOf(key) ?? plainFlyer(key)))
