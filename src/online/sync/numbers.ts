import { fixNum } from '@/core/rounding'
import type { XY } from '@/engine'

/** Fights are reported with two decimals. */
export const rounded = (value: number) => fixNum(value, 2)

export const placeFields = ({ x, y }: XY) => ({ wpx: rounded(x), wpy: rounded(y) })

/** A last sliver of health must not be rounded to a death, which only one side would see. */
export const roundedHp = (hp: number) => (hp > 0 ? Math.max(0.01, rounded(hp)) : rounded(hp))
