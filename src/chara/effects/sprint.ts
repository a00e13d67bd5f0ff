// What follows a sprint, also one that was replaced by another action.
import { PropertyType as P, SkillName } from '@/data/vocab'
import { fireOwned, isDayOver } from './acts'
import { has, type Row, runRows } from './kit'
import type { CharaTrigger } from './trigger'

const afterSprint: Row<CharaTrigger>[] = [
  has(P.SKILL_106_SPRINT_ATTACK, ({ player }, daggers) => fireOwned(player, SkillName.RECYCLE_DAGGER, daggers)),
]

export function runSprintEffects(trigger: CharaTrigger): void {
  if (!isDayOver()) runRows(afterSprint, trigger)
}
