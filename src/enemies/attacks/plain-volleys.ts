// The shots of ordinary enemies.
import { EnemyBulletController } from './enemy-bullet-controller'
import {
  EnemyBulletAccAttackController,
  EnemyBulletBounceAttackController,
  EnemyBulletFollowAttackController,
  EnemyBulletRotateAttackController,
} from './flyers'
import { fan, ring, volley } from './volley'

/**
 * Each row spreads this first, so that its own fields win, as `ring` does over the fan further
 * down. With the default fan, three shots leave at 15 degrees to either side of the aim and
 * straight along it.
 */
const plain = { isPlain: true, spread: fan(), waveSound: 'enemy_shot' } as const

export const createEnemyMoveAttack = volley({ ...plain, key: 'EnemyBulletMoveAttackObj', type: EnemyBulletController })

export const createEnemyAccAttack = volley({
  ...plain,
  key: 'EnemyBulletAccAttackObj',
  type: EnemyBulletAccAttackController,
})

export const createEnemyBounceAttack = volley({
  ...plain,
  key: 'EnemyBulletBounceAttackObj',
  type: EnemyBulletBounceAttackController,
})

export const createEnemyFollowAttack = volley({
  ...plain,
  key: 'EnemyBulletFollowAttackObj',
  type: EnemyBulletFollowAttackController,
  // The target is the one the muzzle last saw, and is null if the shooter had none.
  prepare: (shot, { target }) => shot.setMoveTarget(target),
})

export const createEnemyRotateAttack = volley({
  ...plain,
  key: 'EnemyBulletRotateAttackObj',
  type: EnemyBulletRotateAttackController,
  spread: ring,
  startsOnShooter: true,
  // Each shot of the ring gets its own bearing: of four, the aim plus 0, 90, 180 and 270 degrees.
  prepare: (shot, { place, isReversed }, bearing) => shot.setTargetWorldPos(place, bearing, isReversed),
})
