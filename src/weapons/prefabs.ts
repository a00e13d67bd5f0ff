/*
 * Builds the prefab table of all shots from their resource keys. For a key, the family row is
 * looked up, or made up from the picture's reach when there is none, and build turns it into a
 * node with a square hit box and its controller. Most of the tree is fixed by names such as
 * "BaseNode", "ImageNode" and "RayImg", which controllers can look up, so renaming a node here can
 * break them.
 */
import { prefabsByKey, SHOT_KEYS } from '@/battle/world/resource-names'
import { FreeSprite, type Node, node, Opacity, type PrefabTable, sprite } from '@/engine'
import { shotFrame, shotNode, shotOf } from '@/pictures'
import { BulletCommonNoAnimController } from './core/common-bullets'
import { type Family, familyOf, type Layout } from './families'
import { AFTERIMAGE_SHARES } from './projectiles/returning/afterimages'

const DROP_HEIGHT = 420
/** A ring of beams lies over half of the field, which has to show through. */
const BEAM_OPACITY = 185

/** The children of "BaseNode". */
const TREES: Record<NonNullable<Layout['tree']>, (key: string, layout: Layout, hitDiameter: number) => Node[]> = {
  plain: (key, layout) => [image(picture(key, layout))],
  sweep: (key, layout, hitDiameter) => [image(wake(hitDiameter), picture(key, layout))],
  trailing: (key, layout) => [...afterimages(key), image(picture(key, layout))],
  dropped: (key, { ahead = 0 }) => [node('ImageNode', { opacity: 255, y: ahead }, aloft(shotNode('DropImg', key)))],
  meteor: (key, layout) => [image(picture(key, layout), aloft(shotNode('DropImg', key, { part: 'falling' })))],
  beam: (key, layout) => [image(seeThrough(shotNode('RayImg', key.replace('Obj', 'SubObj'))), picture(key, layout))],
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

/** A single node, since the commonest shots fly by the thousand. */
function single(key: string, { ahead = 0, zoom = 1 }: Layout): Node {
  // There is no child node to carry the offset and the size, so they go into the FreeSprite
  // itself.
  const made = shotNode(key, key, { free: true })
  Object.assign(made.get(FreeSprite), { rise: ahead, zoom })
  return made.addComponent(Opacity).node
}

/**
 * Scaled to the hit circle and not by zoom: a wake picture 100 wide gets a scale of 2.3 in a row
 * with a diameter of 230.
 */
function wake(diameter: number): Node {
  const made = shotNode('WakeImg', 'BulletWake')
  made.setScale(diameter / made.box.width)
  return made
}

function seeThrough(made: Node): Node {
  made.addComponent(Opacity, { opacity: BEAM_OPACITY })
  return made
}

function aloft(falling: Node): Node {
  falling.y = DROP_HEIGHT
  return falling
}

/** The faintest first, so that it lies lowest. */
function afterimages(key: string): Node[] {
  // Names are given before the order is turned, so ShadowNode1 still belongs to the first share
  // although it is drawn last.
  return AFTERIMAGE_SHARES.map((_, i) =>
    node(`ShadowNode${i + 1}`, { opacity: 0 }, sprite('BulletImg', shotFrame(key))),
  ).reverse()
}

function plainFlyer(key: string): Family {
  return [BulletCommonNoAnimController, shotOf(key).reach.width]
}

function build(key: string, [controller, diameter, layout = {}]: Family): Node {
  const { tree = 'plain' } = layout
  const isSingle = controller === BulletCommonNoAnimController && !layout.tree
  const made = isSingle ? single(key, layout) : node(key, {}, node('BaseNode', {}, TREES[tree](key, layout, diameter)))
  made.box.setSize(diameter, diameter)
  made.addComponent(controller)
  return made
}

export const prefabs: PrefabTable = prefabsByKey(SHOT_KEYS, (key) => build(key, familyOf(key) ?? plainFlyer(key)))
