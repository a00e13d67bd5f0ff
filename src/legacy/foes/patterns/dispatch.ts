/*
 * Starts the attack that belongs to a skill record. The record's skill name picks a pattern from
 * one table, and that pattern gets a new `Cast` with the damage, the enemy and the extras.
 */
import { SkillName as Skill } from '@/data/vocab'
import type { LegacyRecord } from '../../compat/record'
import type { Factory } from '../../factory/factory'
import type { Foe } from '../enemies/traits'
import { Cast, type Extra, type Pattern } from './cast'
import { VOLLEYS } from './volleys'
import { WARNED } from './warned'

/**
 * Where a key occurs twice the later entry wins, so the three below go before both spreads.
 */
export const PATTERNS: Readonly<Record<number, Pattern | undefined>> = {
  ...VOLLEYS,
  ...WARNED,
  [Skill.BOSS_GROUNG_WAVE]: ({ factory, damage, enemy, record }) => factory.createGroundWave(damage, enemy, record),
  [Skill.BOSS_FULLSCREEN_THUNDER]: (cast) => cast.factory.createFullScreenThunder(cast),
  // A missing extra reads as 0, which `|| undefined` turns into the default count: the record's
  // own, or 3 without a record.
  [Skill.BOSS_SKY_FIRE_BALL]: (cast) =>
    cast.factory.createSkyFireball(cast.damage, cast, cast.extraNumber(0) || undefined),
}

/** A pattern runs to its end whatever becomes of its enemy. A name without a pattern makes nothing. */
export function createEnemyBullet(
  factory: Factory,
  ...[damage, enemy, record, ...extra]: [damage: number, enemy: Foe | null, record?: LegacyRecord, ...extra: Extra[]]
): void {
  if (record) PATTERNS[record.getSkillName()]?.(new Cast(factory, { damage, enemy, record, extra }))
}
