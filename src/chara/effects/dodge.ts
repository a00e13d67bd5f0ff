// What follows a dodge, also after the day's end.
import { PropertyType as P } from '@/data/vocab'
import { type CharaTrigger, grow, has, holds, mayGrow, roll, type Row, runRows, stats, valueOf, when } from '@/effects'
import type { Source } from './damage-source'

interface Dodge extends CharaTrigger, Source {
  /** How often this dodge counts: 1, 2 or 4. */
  readonly weight: number
}

const afterDodge: Row<Dodge>[] = [
  grow(P.DODGE_ADD_SPEED_MULTI_FOREVER, true),
  mayGrow(P.ATTACK_MULTI_FOREVER_BY_DODGE, 0.01),
  has(P.SPRINT_POWER_MULTI_BY_DODGE, ({ chara, weight }, bonus) => {
    chara.today.nextSprintBonus = bonus * weight
  }),
  has(P.SKILL_111_DODGE_NEXT_SPLIT_ADD, ({ chara, weight }, splits) => {
    chara._weapon111SplitAdd = splits * weight
  }),
  when<Dodge>(({ chara }) => chara.isSprinting(), grow(P.SPRINT_DODGE_ATTACK_ADD_FOREVER, true)),
  has(P.EXTRA_DODGE_RATE_ADD_FOREVER_WHEN_NOT_DODGE, ({ player }) => stats().resetUnDodgeCount(player)),
]

export function runDodgeEffects(dodge: CharaTrigger & Source): void {
  const { player } = dodge
  // This draw is made with or without the property.
  const lucky = roll(valueOf(player, P.DODGE_TRIGGER_MORE))
  const weight = (lucky ? 2 : 1) * (holds(player, P.DODGE_RATE_HALF_BUT_EFFECT_DOUBLE) ? 2 : 1)
  runRows(afterDodge, { ...dodge, weight })
}
