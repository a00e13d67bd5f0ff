// What follows the cast of a skill, or of a weapon that counts as one.
import { PropertyType as P, SkillName } from '@/data/vocab'
import { ECHO_DELAY, stats } from './acts'
import type { Attack } from './attack'
import { after, holds, type Row, rollIfAny, runRows } from './kit'

const afterSkillCast: Row<Attack>[] = [
  ({ player, chara, skillId }) => {
    const alwaysLinks = skillId === SkillName.ROUND_BALL && holds(player, P.SKILL_202_LINKED_CAST)
    if (rollIfAny(alwaysLinks ? 1 : stats().getLinkedCastRate(player)))
      after(ECHO_DELAY, () => chara.triggerLinkedCast(skillId))
  },
]

export function runSkillCastEffects(cast: Attack): void {
  runRows(afterSkillCast, cast)
}
