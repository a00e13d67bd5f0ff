import type { EnemyController } from '@/enemies/actor/enemy-controller'

/** Tells whether the enemy still lives, and has not been made anew from its pooled node. */
export function watch(enemy: EnemyController): () => boolean {
  const { life } = enemy
  return () => enemy.life === life && !enemy.isDead()
}
