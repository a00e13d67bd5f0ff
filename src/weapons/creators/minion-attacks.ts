import { DamageDetailType, HitSound, MinionType, SkillName } from '@/data/vocab'
import { Vec2 } from '@/engine'
import { CharaDataManager } from '@/managers'
import { recordOf } from '../dispatch/requests'
import { _createBullet } from '../dispatch/volley-engine'

const REAPER_REACH = 72

/** The damage is the minion's, put through its owner's formula. */
export function createDeadGodAttack(
  player: number,
  from: Readonly<Vec2>,
  direction: Readonly<Vec2>,
  damage: number,
): void {
  _createBullet(player, {
    skillData: recordOf(SkillName.PLACEHOLDER),
    skillLevel: 1,
    waveNum: 1,
    splitNum: 1,
    resourceName: 'BulletDeadGodAttackObj',
    createNode: 'BulletNode',
    soundName: 'attack_claw',
    hitSound: HitSound.BLADE,
    damageDetailType: DamageDetailType.SUMMON,
    damageDetailId: MinionType.DEAD_GOD,
    createWorldPos: new Vec2(from.x + direction.x * REAPER_REACH, from.y + direction.y * REAPER_REACH),
    createDirection: direction.clone(),
    afterInitCallback: (swing) => swing.setDamage(CharaDataManager.Instance.calculateDamage(player, damage)),
  })
}
