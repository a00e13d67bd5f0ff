/*
 * Turns the shot table into builders keyed by path, each of which makes a fresh node tree when
 * called. A tree runs from the root, which has the controller and the hit circle's size, through
 * `BaseNode` and `ImageNode` to the picture and an optional extra. Controllers find these children
 * by name, so the names used here must match theirs.
 */
import { bigLetters } from '@/app/text/lettering'
import { assets, label, MotionStreak, type Node, node, type PrefabTable, use } from '@/engine'
import { shotOf } from '@/pictures'
import { lookNode } from '../look'
import { type Kind, SCORCH, SHOTS, type ShotLook } from './kinds'

/** The glow around a shot does not hurt. */
const SOLID_SHARE = 0.5
/** A warning is wider than its strike by a character's body. */
const MARK_SLACK = 56
const SMOKE = { puffs: 6, step: 300 }

function puff(index: number): Node {
  const made = lookNode(`Sprite${index + 1}`, { picture: 'EnemyDeadEffect_s', seconds: 0.15 })
  made.y = index * SMOKE.step
  return made
}

/** What lies under the picture, for a hit circle of the given size. */
const EXTRAS: Record<NonNullable<ShotLook['extra']>, (size: number) => Node> = {
  warning: (size) =>
    lookNode('Warning', { picture: 'BattleWarningCircleController', width: size + MARK_SLACK, tint: '#ffffffa0' }),
  ring: (size) => lookNode('BaseSprite', { picture: 'EnemyBulletFlyUpToGroundObj', width: size + MARK_SLACK }),
  embers: () => lookNode('IdleEffect', { picture: 'EnemyBulletGroundFireObj' }),
  smoke: () =>
    node(
      'EndSprite',
      {},
      Array.from({ length: SMOKE.puffs }, (_, index) => puff(index)),
    ),
  streak: (stroke) =>
    node('Streak', { with: [use(MotionStreak, { frame: assets.frame('fx/streak'), color: '#ff5a7899', stroke })] }),
  label: () => label('Label', '', { label: bigLetters(28) }),
}

function shot({ path, type, look }: Kind): Node {
  const { width, reach } = shotOf(look.picture)
  // Without a given size, takes half of the picture's reach, scaled to the width shown. A picture
  // 100 wide with a reach of 80, shown at 200, gets 0.5 * 80 * 200 / 100 = 80.
  const size = look.size ?? (SOLID_SHARE * reach.width * (look.width ?? width)) / width
  const picture = lookNode('Sprite', look)
  picture.angle = look.angle ?? 0
  if (look.length) {
    picture.box.setSize(picture.box.width, look.length)
    picture.box.setAnchor(0.5, 0)
  }
  const extra = look.extra && EXTRAS[look.extra](size)
  const image = node('ImageNode', { opacity: 255 }, extra, picture)
  // The bubble's controller looks for `Label` under the sprite, so the text has to move there from
  // `ImageNode`.
  if (look.extra === 'label') extra?.setParent(picture)
  const name = path.slice(path.lastIndexOf('/') + 1)
  return node(name, { size: [size, size], with: [use(type)] }, node('BaseNode', {}, image))
}

export const prefabs: PrefabTable = {
  ...Object.fromEntries(Object.values<Kind>(SHOTS).map((kind) => [kind.path, () => shot(kind)])),
  [SCORCH.path]: () => node('Scorch', { with: [use(SCORCH.type)] }, lookNode('Sprite', SCORCH.look)),
}
