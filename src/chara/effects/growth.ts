// Rows that add to the run-long value kept under their own property. The stat formulas read these values.
import type { PropertyType } from '@/data/vocab'
import { stats } from './acts'
import { chance, has, type Row, type Trigger } from './kit'

/** By the property's value, times the trigger's weight where it has one. */
export function grow(property: PropertyType, rebuild = false): Row<Trigger & { readonly weight?: number }> {
  return has(property, ({ player, weight = 1 }, value) =>
    stats().addForeverChangedValue(player, property, value * weight, rebuild),
  )
}

/** By a fixed step, with the property's value as the chance. */
export function mayGrow(
  property: PropertyType,
  step: number,
  rebuild = true,
): Row<Trigger & { readonly weight?: number }> {
  return chance(property, ({ player, weight = 1 }) =>
    stats().addForeverChangedValue(player, property, step * weight, rebuild),
  )
}
