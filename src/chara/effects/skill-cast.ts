// What follows the cast of a skill, or of a weapon that counts as one.
import { PropertyType as P, SkillName } from '@/data/vocab'
import { ECHO_DELAY, stats, throwCoins } from './acts'
import type { Attack } from './attack'
import { after, has, holds, type Row, rollIfAny, runRows, valueOf } from './kit'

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
  has(P.CREATE_MONEY_BULLET_BY_SKILL, ({ player, weight }, rate) => throwCoins(player, rate, weight)),
]

export function runSkillCastEffects(cast: Attack): void {
  runRows(afterSkillCast, { ...cast, weight: 1 + valueOf(cast.player, P.SKILL_TRIGGER_EFFECT_TRIGGER_MORE) })
}
