/*
 * Puts hazards at a world position by handing a shot kind and an attack to `launch`. Ground fire
 * and poison are launched at once, on the ground layer. An explosion first shows a circle warning
 * and launches its blast from the warning's callback. Blast and ground fire look up their records
 * by skill name, while the poison uses the record its caller passes.
 */
import type { SkillData } from '@/data/records'
import { SkillName } from '@/data/vocab'
import { world } from '@/effects'
import type { XY } from '@/engine'
import { AudioManager, BattleConfigDataManager, BattleProcessManager, GameManager } from '@/managers'
import type { EnemyController } from '../actor/enemy-controller'
import type { Creature } from '../body/creature'
import {
  EnemyBulletCommonNotMoveController,
  EnemyBulletCommonNotMoveOnceAnimController,
} from './enemy-bullet-controller'
import { type EnemyShotKey, launch, type ShotKind } from './launch'

export const FUSE_SECONDS = 1
/** Of the warning. The prefab's hit circle is derived from it. */
export const BLAST_SIZE = 400

const BLAST: ShotKind = { key: 'EnemyBulletExplodeObj', type: EnemyBulletCommonNotMoveOnceAnimController }
/**
 * Without `layer`, `launch` would fall back to 'EnemyBulletNode'.
 */
const onGround = (key: EnemyShotKey): ShotKind => ({
  key,
  type: EnemyBulletCommonNotMoveController,
  layer: 'EnemyBulletDownNode',
})
const recordOf = (name: SkillName) => BattleConfigDataManager.Instance.getEnemySkillData(name)

export function shakeCameras(): void {
  for (const player of BattleProcessManager.Instance.getPlayerIndexes()) GameManager.Instance.setCameraShake(player)
}

/** A warning circle, which follows the enemy while it lives, and then the blast where the circle ended. */
export function createEnemyExplode(damage: number, place: XY, enemy: EnemyController | null = null): void {
  // Uses the point that the warning hands over and not `place`, which is only where the circle
  // began. Sound and shake go in as the `aim` callback of `launch`, so they come with the blast
  // and not with the warning.
  const burst = (end: XY) =>
    launch(BLAST, { skillData: recordOf(SkillName.ENEMY_CAN_EXPLODE), damage }, end, () => {
      AudioManager.Instance.playSound('boom_fire')
      shakeCameras()
    })
  world().createCircleWarning(FUSE_SECONDS, BLAST_SIZE, place, burst, enemy)
}

export function createBossGroundFire(damage: number, place: XY): void {
  launch(onGround('EnemyBulletGroundFireObj'), { skillData: recordOf(SkillName.BOSS_GROUND_FIRE), damage }, place)
}

export function createEnemyDeadPoison(skillData: SkillData, enemy: Creature, damage: number): void {
  launch(onGround('EnemyBulletDeadPoisonObj'), { skillData, damage }, enemy.node.worldPosition)
}
