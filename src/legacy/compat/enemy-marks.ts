import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { EnemyLife } from '@/enemies/actor/enemy-life'

/** What only the older factory knows of an enemy. */
class EnemyMarks {
  private isTrap = false
  private isChained = false
  private chainedNum = 0

  getIsTrap(): boolean {
    return this.isTrap
  }
  makeTrap(): void {
    this.isTrap = true
  }

  isLightingChained(): boolean {
    return this.isChained
  }
  setLightingChained(isChained: boolean): void {
    this.isChained = isChained
  }

  /** How many beams hold it, of those that may share a boss or an elite. */
  getLightningChainedNum(): number {
    return this.chainedNum
  }
  addLightningChainedNum(): void {
    this.chainedNum++
  }
  resetLightningChainedNum(): void {
    this.chainedNum = 0
  }
}

/** Kept by the enemy's life, so a pooled enemy comes back unmarked. */
const marks = new WeakMap<EnemyLife, EnemyMarks>()

export function marksOf({ life }: EnemyController): EnemyMarks {
  let known = marks.get(life)
  if (!known) marks.set(life, (known = new EnemyMarks()))
  return known
}

export function getCanBeAimed(enemy: EnemyController): boolean {
  return !enemy.isDead() && !marksOf(enemy).getIsTrap()
}
