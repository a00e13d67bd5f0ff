// What follows the cast of a skill, or of a weapon that counts as one.
import { PropertyType as P, SkillName } from '@/data/vocab'
import { after, ECHO_DELAY, has, holds, rollIfAny, type Row, runRows, stats, throwCoins, valueOf } from '@/effects'
import type { Attack } from './attack'

interface Cast extends Attack {
  /** How often this cast counts. */
  readonly weight: number
}

const afterSkillCast: Row<Cast>[] = [
  ({ player, chara, skillId }) => {
    const alwaysLinks = skillId === SkillName.ROUND_BALL && holds(player, P.SKILL_202_LINKED_CAST)
    if (rollIfAny(alwaysLinks ? 1 : stats().getLinkedCastRate(player)))
      after(ECHO_DELAY, () => chara.triggerLinkedCast(skillId))
  },
  has(P.CREATE_MONEY_BULLET_BY_SKILL, throwCoins),
]

export function runSkillCastEffects(cast: Attack): void {
  runRows(afterSkillCast, { ...cast, weight: 1 + valueOf(cast.player, P.SKILL_TRIGGER_EFFECT_TRIGGER_MORE) })
}
