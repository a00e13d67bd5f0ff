// The shots of ordinary enemies. All of them can be blocked.
import type { SkillData } from '@/data/records'
import { type Node, Vec2 } from '@/engine'
import { costumeFrame } from '@/pictures'
import type { Creature } from '../body/creature'
import { EnemyBulletController } from './enemy-bullet-controller'
import {
  EnemyBulletAccAttackController,
  EnemyBulletBounceAttackController,
  EnemyBulletFollowAttackController,
  EnemyBulletRotateAttackController,
} from './flyers'
import { inWaves, launch, type ShotKind } from './launch'

interface Volley<T extends EnemyBulletController> extends ShotKind<T> {
  /** A full ring that starts on the shooter, in place of a fan that starts ahead of it. */
  readonly isRing?: boolean
  readonly prepare?: (shot: T, muzzle: Muzzle, bearing: number) => void
}

const FAN_STEP = 15

export const STRAIGHT: Volley<EnemyBulletController> = { key: 'EnemyBulletMoveAttackObj', type: EnemyBulletController }
export const DARTING: Volley<EnemyBulletAccAttackController> = {
  key: 'EnemyBulletAccAttackObj',
  type: EnemyBulletAccAttackController,
}
export const BOUNCING: Volley<EnemyBulletBounceAttackController> = {
  key: 'EnemyBulletBounceAttackObj',
  type: EnemyBulletBounceAttackController,
}

export const HOMING: Volley<EnemyBulletFollowAttackController> = {
  key: 'EnemyBulletFollowAttackObj',
  type: EnemyBulletFollowAttackController,
  prepare: (shot, { target }) => shot.setMoveTarget(target),
}

export const SPIRAL: Volley<EnemyBulletRotateAttackController> = {
  key: 'EnemyBulletRotateAttackObj',
  type: EnemyBulletRotateAttackController,
  isRing: true,
  prepare: (shot, { place, isReversed }, bearing) => shot.setTargetWorldPos(place, bearing, isReversed),
}

/** Where a shooter stands and aims. Its later waves outlive it, and must not follow its node into another life. */
class Muzzle {
  readonly place = new Vec2()
  readonly assetId: number
  target: Node | null = null
  isReversed = false
  private readonly uid: number

  constructor(private readonly shooter: Creature) {
    this.uid = shooter.getId()
    this.assetId = shooter.getAssetId()
    this.aim()
  }

  /** Answers the bearing of the target. */
  aim(): number {
    const { shooter } = this
    if (shooter.getId() === this.uid && shooter.node.activeInHierarchy) {
      shooter.node.getWorldPosition(this.place)
      this.target = shooter.getMoveTargetNode()
      this.isReversed = shooter.isReversed()
    }
    return this.target?.worldPosition.subtract(this.place).bearing() ?? 0
  }
}

/** Each wave is aimed anew. A fan of an even number leans one step to the left. */
export function fire<T extends EnemyBulletController>(
  volley: Volley<T>,
  skillData: SkillData,
  shooter: Creature,
  damage: number,
): void {
  const muzzle = new Muzzle(shooter)
  const count = skillData.getSplitNum(1)
  inWaves(skillData, () => {
    const aim = muzzle.aim()
    for (let index = 0; index < count; index++) {
      const bearing = aim + (volley.isRing ? (index * 360) / count : FAN_STEP * (index - Math.floor(count / 2)))
      launch(volley, { skillData, damage }, muzzle.place, (shot) => {
        shot.setCostume(costumeFrame(volley.key, muzzle.assetId))
        shot.setMoveDirection(new Vec2().setBearing(bearing), volley.isRing)
        shot.setCanBeDefended(true)
        volley.prepare?.(shot, muzzle, bearing)
      })
    }
  })
}
