import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { EnemyLife } from '@/enemies/actor/enemy-life'

/** Only the older factory knows traps. Kept by the enemy's life, so a pooled enemy comes back as none. */
const traps = new WeakSet<EnemyLife>()

export function makeTrap({ life }: EnemyController): void {
  traps.add(life)
}

export function isTrap({ life }: EnemyController): boolean {
  return traps.has(life)
}

export function getCanBeAimed(enemy: EnemyController): boolean {
  return !enemy.isDead() && !isTrap(enemy)
}
