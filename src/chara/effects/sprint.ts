// What follows a sprint, also one that was replaced by another action.
import { PropertyType as P, SkillName } from '@/data/vocab'
import {
  type CharaTrigger,
  fireOwned,
  has,
  isDayOver,
  mayGrow,
  nonZero,
  roll,
  type Row,
  runRows,
  stats,
} from '@/effects'

const afterSprint: Row<CharaTrigger>[] = [
  mayGrow(P.DAMAGE_MULTI_FOREVER_BY_SPRINT, 0.01),
  nonZero(P.DAMAGE_MULTI_FOREVER_BY_SPRINT_NAGATIVE, ({ player }, step) => {
    if (roll(0.3)) stats().addForeverChangedValue(player, P.DAMAGE_MULTI_FOREVER_BY_SPRINT_NAGATIVE, step, true)
  }),
  has(P.SKILL_106_SPRINT_ATTACK, ({ player }, daggers) => fireOwned(player, SkillName.RECYCLE_DAGGER, daggers)),
]

export function runSprintEffects(trigger: CharaTrigger): void {
  if (!isDayOver()) runRows(afterSprint, trigger)
}
