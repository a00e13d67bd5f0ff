/*
 * Builds the node trees for characters and their dust, and offers them in a table by resource key.
 * A character's tree joins figure, tomb, hands, trails, glows, block bubble and pick-up area under
 * one root that carries the controller. The classes that animate the looks find these parts by
 * name and path, so a renamed or moved node has to be changed there too.
 */
import { prefabsByKey, resourceKeys } from '@/battle/world/resource-names'
import {
  assets,
  type Clip,
  type ComponentClass,
  MotionStreak,
  type Node,
  node,
  type PrefabTable,
  Skeleton,
  sprite,
  use,
} from '@/engine'
import { FOOT_DROP, figureNode, shotNode, tombNode } from '@/pictures'
import { CharaController } from './controller/chara-controller'
import { CharaMoveDustEffectController, CharaSprintDustEffectController } from './controller/dust'
import { CharaPickController } from './controller/pick-controller'
import { handNode } from './looks/hands'

const CHARA_KEY = 'CharaObj_'
/** Much smaller than the picture, since players expect a shot that only touches the hat or cape to miss. */
const BODY_SIZE = 56
/**
 * Far wider than the body, so things are picked up from a distance: 160 to each side against 28.
 */
const PICK_SIZE = 320

/**
 * The first and last keys are equal, so the loop closes without a jump. The track is named after
 * the child node that it moves.
 */
const BUBBLE_PULSE: Clip = {
  seconds: 1.1,
  loop: true,
  tracks: {
    Bubble: [
      [0, 0, 0, 0, 1.03, 0.97, 1],
      [0.5, 0, 0, 0, 0.97, 1.03, 0.8],
      [1, 0, 0, 0, 1.03, 0.97, 1],
    ],
  },
}

function character(key: string): Node {
  // What follows the prefix picks the pictures: "CharaObj_7" gives "chara-7".
  const figureKey = `chara-${key.slice(CHARA_KEY.length)}`
  const figure = figureNode(figureKey)
  // The tomb is hidden until a fall, which switches it on.
  figure.addChild(tombNode(figureKey)).active = false
  const frame = assets.frame('fx/streak')
  // This streak lingers for 3 seconds to show a long path, while the one for a dash is broad and
  // gone after 0.36.
  const trail = use(MotionStreak, { frame, color: '#8fdcff99', stroke: 30, fadeTime: 3, minSeg: 40 })
  const dashTrail = use(MotionStreak, { frame, color: '#e6fbffe0', stroke: 96, fadeTime: 0.36, minSeg: 12 })
  return node(
    key,
    { size: [BODY_SIZE, BODY_SIZE], with: [use(CharaController)] },
    node('TimeBackNode', { active: false }, node('MotionStreakObj', { with: [trail] })),
    node('DashTrail', { y: -10, with: [dashTrail] }),
    sprite('CrazyLight', 'fx/glow', { size: [260, 260], opacity: 0, sprite: { tint: '#ff3040' } }),
    node('BaseNode', {}, figure, handNode('WeaponNode', figureKey), handNode('WeaponNode2', figureKey)),
    sprite('CrazyNode', 'fx/glow', { size: [130, 150], opacity: 0, sprite: { tint: '#ff503c60' } }),
    node(
      'ShieldSpine',
      { y: 6, active: false, with: [use(Skeleton, { clips: { animation: BUBBLE_PULSE } })] },
      sprite('Bubble', 'fx/shield'),
    ),
    node('PickNode', { size: [PICK_SIZE, PICK_SIZE], with: [use(CharaPickController)] }),
  )
}

/** It is placed at the character's middle and rises from its feet. */
function dust(key: string, controller: ComponentClass): Node {
  const puff = shotNode('Sprite', key)
  puff.y = -FOOT_DROP
  // It starts fully transparent, so a fresh puff stays unseen until its opacity is raised.
  return node(key, { opacity: 0, with: [use(controller)] }, puff)
}

/**
 * The character builder runs for each key found under the prefix, whereas the two kinds of dust
 * are named outright and differ only in picture and controller.
 */
export const prefabs: PrefabTable = {
  ...prefabsByKey(resourceKeys(CHARA_KEY), character),
  ...prefabsByKey(['CharaMoveDustEffect'], (key) => dust(key, CharaMoveDustEffectController)),
  ...prefabsByKey(['CharaSprintDustEffect'], (key) => dust(key, CharaSprintDustEffectController)),
}
