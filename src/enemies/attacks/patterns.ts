import { notYet } from '@/core/not-yet'
import { isDayOver, world } from '@/chara/effects/acts'
import type { SkillData } from '@/data/records'
import { SkillName, SkillType } from '@/data/vocab'
import type { Creature } from '../body/creature'
import * as barrages from './barrages'
import { BOSS_VOLLEYS } from './boss-volleys'
import type { Pattern } from './volley'

const straight: Pattern = (...attack) => world().createEnemyMoveAttack(...attack)
const spiral: Pattern = (...attack) => world().createEnemyRotateAttack(...attack)

const FROM_ATTACKER: Partial<Record<SkillName, Pattern>> = {
  [SkillName.ENEMY_MOVE_ATTACK]: straight,
  [SkillName.ENEMY_SUPER_SLOW_ATTACK]: straight,
  [SkillName.ENEMY_ALL_CAN_SHOT]: straight,
  [SkillName.ENEMY_ACC_ATTACK]: (...attack) => world().createEnemyAccAttack(...attack),
  [SkillName.ENEMY_FOLLOW_ATTACK]: (...attack) => world().createEnemyFollowAttack(...attack),
  [SkillName.ENEMY_BOUNCE_ATTACK]: (...attack) => world().createEnemyBounceAttack(...attack),
  [SkillName.ENEMY_ROTATE_ATTACK]: spiral,
  [SkillName.ENEMY_DEAD_ROTATE_ATTACK]: spiral,
  [SkillName.ENEMY_DEAD_POISON]: (...attack) => world().createEnemyDeadPoison(...attack),
  [SkillName.ENEMY_CAN_EXPLODE]: (_, attacker, damage) =>
    world().createEnemyExplode(damage, attacker.node.worldPosition, attacker.isEnemy() ? attacker : null),
  ...BOSS_VOLLEYS,
}

const FROM_NOWHERE: Partial<Record<SkillName, (skillData: SkillData, damage: number) => void>> = {
  [SkillName.BOSS_BULLET_NET]: barrages.net,
  [SkillName.BOSS_BULLET_DROP]: barrages.drop,
}

/** Only the call minds the end of the day: waves that are already on their way still come. */
export function attack(damage: number, attacker: Creature | null, skillData: SkillData): void {
  if (isDayOver()) return
  const name = skillData.getSkillName()
  const barrage = FROM_NOWHERE[name]
  const pattern = FROM_ATTACKER[name]
  if (barrage) barrage(skillData, damage)
  else if (pattern && attacker) pattern(skillData, attacker, damage)
  else if (skillData.getSkillType() === SkillType.BOSS) notYet('createEnemyBullet.bossStrike')
}
