import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { EnemyLife } from '@/enemies/actor/enemy-life'

/** What only the older factory knows of an enemy. */
class EnemyMarks {
  isTrap = false
  isLightingChained = false
  lightningChainedNum = 0
}

/** Kept by the enemy's life, so a pooled enemy comes back unmarked. */
const marks = new WeakMap<EnemyLife, EnemyMarks>()

export function marksOf({ life }: EnemyController): EnemyMarks {
  const known = marks.get(life) ?? new EnemyMarks()
  marks.set(life, known)
  return known
}
