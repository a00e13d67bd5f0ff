// The hit circles along a beam, which its head asks for one by one.
import type { BulletController } from '../core/bullet-controller'
import { type Cast, fire, recordOf } from '../dispatch/requests'
import type { Beam } from '../projectiles/beams/beams'
import { upgradeIceStaff, upgradeLazer } from '../projectiles/beams/upgrades'

const ONE_FREE_PART = { waveNum: 1, splitNum: 1, canTriggerAttackEffect: false }

export function createLazerSub(player: number, head: Beam, index: number, level: number): void {
  const id = head.getId()
  fire(castOf(player, head, level), {
    resourceName: 'BulletLazerSubObj',
    createNode: 'Bullet3Node',
    ...ONE_FREE_PART,
    afterInitCallback(part) {
      if (isGone(head, id)) return discard(part)
      part.bindLazerBulletCtr(head, index)
      upgradeLazer(part)
    },
  })
}

export function createIceStaffSub(player: number, head: Beam, index: number, level: number): void {
  const id = head.getId()
  fire(castOf(player, head, level), {
    resourceName: 'BulletIceStaffSubObj',
    createNode: 'Bullet4Node',
    ...ONE_FREE_PART,
    afterInitCallback(part) {
      if (isGone(head, id)) return discard(part)
      part.bindIceStaffBulletCtr(head, index)
      upgradeIceStaff(part)
    },
  })
}

function castOf(player: number, head: Beam, level: number): Cast {
  return { player, skill: recordOf(head.getSkillId()), level, extra: [] }
}

/** The first parts of a battle wait for their prefab; by then the head may have ended, or be another beam. */
function isGone(head: Beam, id: number): boolean {
  return head.needDeleted() || head.getId() !== id
}

function discard(part: BulletController): void {
  part.removeDamage()
  part.setLifeTime(0)
}
