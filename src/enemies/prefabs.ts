/*
 * Builds the table of prefabs for enemies, bosses, minions and what enemies fire. Resource keys
 * are gathered by prefix, or taken from the tables here, and each is handed to a builder that
 * returns a node tree with the controller on its root. Creatures share one tree and all
 * projectiles another, in which the root's box is the hit size and the pictures hang below. Keys
 * decide everything: they give the class, the size and the picture to draw.
 */
import { prefabsByKey, resourceKeys } from '@/battle/world/resource-names'
import { assets, type ComponentClass, MotionStreak, type Node, node, type PrefabTable, use } from '@/engine'
import { figureNode, figureSize, shotNode, shotOf } from '@/pictures'
import { EnemyController } from './actor/enemy-controller'
import * as boss from './attacks/boss-flyers'
import {
  EnemyBulletCommonAnimController,
  EnemyBulletCommonNotMoveController,
  EnemyBulletCommonNotMoveOnceAnimController,
  EnemyBulletController,
} from './attacks/enemy-bullet-controller'
import {
  EnemyBulletAccAttackController,
  EnemyBulletBounceAttackController,
  EnemyBulletFollowAttackController,
  EnemyBulletRotateAttackController,
} from './attacks/flyers'
import { EnemyBulletGlostController } from './attacks/ghost'
import { BLAST_SIZE } from './attacks/hazards'
import { MARK_SLACK } from './attacks/marks'
import { STRIKES } from './attacks/strikes'
import {
  BulletEnemyAreaBuffController,
  BulletEnemyAreaHealController,
  BulletEnemyAreaShieldController,
  RINGS,
} from './auras/pulses'
import { teachWalk } from './body/walks'
import { EnemyBossController } from './boss/enemy-boss-controller'
import { MinionController } from './minions/minion-controller'

/** The glow around a shot does not hurt: its hit circle is this share of what is painted. */
const SOLID_SHARE = 0.5
/**
 * Has a builder of its own because it is put together from two pictures instead of one.
 */
const GHOST = 'EnemyBulletGlostObj'
const TRAIL_COLOR = '#ff5a7899'

/** `size` is the diameter of the hit circle. A key without a row flies straight. */
const SHOTS: Readonly<Record<string, { type: ComponentClass; size?: number; hasTrail?: boolean } | undefined>> = {
  EnemyBulletAccAttackObj: { type: EnemyBulletAccAttackController },
  EnemyBulletAccBallObj: { type: EnemyBulletAccAttackController },
  EnemyBulletFollowAttackObj: { type: EnemyBulletFollowAttackController },
  EnemyBulletBounceAttackObj: { type: EnemyBulletBounceAttackController },
  EnemyBulletRotateAttackObj: { type: EnemyBulletRotateAttackController },
  EnemyBulletShiftObj: { type: boss.EnemyBulletShiftController },
  EnemyBulletFlowerObj: { type: boss.EnemyBulletFlowerController },
  EnemyBulletSlowAccObj: { type: boss.EnemyBulletSlowAccController },
  EnemyBulletOutInObj: { type: boss.EnemyBulletOutInController },
  EnemyBulletExplodeBallObj: { type: boss.EnemyBulletExplodeBallController },
  EnemyBulletFollowFireBallObj: { type: boss.EnemyBulletFollowFireBallController, hasTrail: true },
  EnemyBulletBounceFireBallObj: { type: boss.EnemyBulletBounceFireBallController, hasTrail: true },
  EnemyBulletGlostFireFrontObj: { type: EnemyBulletCommonAnimController },
  EnemyBulletGlostFireLockObj: { type: boss.EnemyBulletGlostFireLockController },
  EnemyBulletGlostFireStayObj: { type: boss.EnemyBulletGlostFireStayController },
  EnemyBulletExplodeObj: { type: EnemyBulletCommonNotMoveOnceAnimController, size: BLAST_SIZE - MARK_SLACK },
  EnemyBulletGroundFireObj: { type: EnemyBulletCommonNotMoveController, size: 110 },
  EnemyBulletDeadPoisonObj: { type: EnemyBulletCommonNotMoveController, size: 150 },
  ...Object.fromEntries(Object.values(STRIKES).map(({ key, type, size }) => [key, { type, size: size - MARK_SLACK }])),
}

/**
 * These keys are also the list from which the pulse prefabs are built, so a new pulse needs just a
 * row here and its picture.
 */
const PULSES: Readonly<Record<string, ComponentClass>> = {
  BulletEnemyAreaBuffObj: BulletEnemyAreaBuffController,
  BulletEnemyAreaHealObj: BulletEnemyAreaHealController,
  BulletEnemyAreaShieldObj: BulletEnemyAreaShieldController,
}

/**
 * The tail of the key is the asset id: with the prefix "EnemyObj_" and the cast "enemy",
 * "EnemyObj_12" gives 12 and the figure "enemy-12". A tail that is not a number would give NaN and
 * a figure name to match. Other code finds the inner nodes by name, as with "BaseObj", so renaming
 * one breaks those lookups.
 */
function creatures(prefix: string, cast: string, type: ComponentClass): PrefabTable {
  return prefabsByKey(resourceKeys(prefix), (key) => {
    const assetId = Number(key.slice(prefix.length))
    const figure = `${cast}-${assetId}`
    const { body } = figureSize(figure)
    return node(
      key,
      { size: [body, body], opacity: 255, with: [use(type)] },
      node('BaseObj', {}, node('EffectDownNode'), node('BaseNode', {}, teachWalk(figureNode(figure), assetId))),
    )
  })
}

/**
 * Only the root carries the hit size. The pictures keep their own, so a glow can reach beyond the
 * box without hurting.
 */
function projectile(key: string, type: ComponentClass, size: number, pictures: Node[]): Node {
  return node(
    key,
    { size: [size, size], with: [use(type)] },
    node('BaseNode', {}, node('ImageNode', { opacity: 255 }, pictures)),
  )
}

/**
 * The streak is as wide as the hit circle, not as the painted shot.
 */
function trail(width: number): Node {
  return node('Streak', {
    with: [use(MotionStreak, { frame: assets.frame('fx/streak'), color: TRAIL_COLOR, stroke: width })],
  })
}

/**
 * Fills in what the row leaves out. With no size, a shot whose reach is 80 wide gets a hit circle
 * of 40; a size from the row is taken as it is, so the ground fire stays at 110. The trail comes
 * first among the pictures and uses the size settled here.
 */
function shot(key: string): Node {
  const { type = EnemyBulletController, hasTrail, size = shotOf(key).reach.width * SOLID_SHARE } = SHOTS[key] ?? {}
  return projectile(key, type, size, [...(hasTrail ? [trail(size)] : []), shotNode('Sprite', key)])
}

/**
 * Body and eyes are two parts of one drawing, each on its own node, while the hit circle is worked
 * out as for a plain shot.
 */
function ghost(): Node {
  const pictures = [shotNode('Sprite', GHOST, { part: 'body' }), shotNode('EnemyEyeNode', GHOST, { part: 'eyes' })]
  return projectile(GHOST, EnemyBulletGlostController, shotOf(GHOST).reach.width * SOLID_SHARE, pictures)
}

/**
 * Each ring's node takes its name from RINGS and its picture from its position there: the first
 * shows "ring1". Reordering RINGS therefore swaps the pictures. The box is the full width, not the
 * solid share of it.
 */
function pulse(key: string): Node {
  const rings = RINGS.map(({ name }, index) => shotNode(name, key, { part: `ring${index + 1}` }))
  return projectile(key, PULSES[key], shotOf(key).width, rings)
}

/**
 * A later entry replaces an earlier one with the same key. The ghost's key also begins with
 * "EnemyBullet", so its line must stay below that of the general shots.
 */
export const prefabs: PrefabTable = {
  ...creatures('EnemyObj_', 'enemy', EnemyController),
  ...creatures('EnemyBossObj_', 'boss', EnemyBossController),
  ...creatures('MinionObj_', 'minion', MinionController),
  ...prefabsByKey(resourceKeys('EnemyBullet'), shot),
  ...prefabsByKey([GHOST], ghost),
  ...prefabsByKey(Object.keys(PULSES), pulse),
}
