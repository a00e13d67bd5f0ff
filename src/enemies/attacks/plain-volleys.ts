// The shots of ordinary enemies.
import { EnemyBulletController } from './enemy-bullet-controller'
import {
  EnemyBulletAccAttackController,
  EnemyBulletBounceAttackController,
  EnemyBulletFollowAttackController,
  EnemyBulletRotateAttackController,
} from './flyers'
import { fan, ring, volley } from './volley'

const plain = { isPlain: true, spread: fan(), waveSound: 'enemy_shot' }

export const straight = volley({ ...plain, key: 'EnemyBulletMoveAttackObj', type: EnemyBulletController })

export const darting = volley({ ...plain, key: 'EnemyBulletAccAttackObj', type: EnemyBulletAccAttackController })

export const bouncing = volley({ ...plain, key: 'EnemyBulletBounceAttackObj', type: EnemyBulletBounceAttackController })

export const homing = volley({
  ...plain,
  key: 'EnemyBulletFollowAttackObj',
  type: EnemyBulletFollowAttackController,
  prepare: (shot, { target }) => shot.setMoveTarget(target),
})

export const spiral = volley({
  ...plain,
  key: 'EnemyBulletRotateAttackObj',
  type: EnemyBulletRotateAttackController,
  spread: ring,
  startsOnShooter: true,
  prepare: (shot, { place, isReversed }, bearing) => shot.setTargetWorldPos(place, bearing, isReversed),
})
