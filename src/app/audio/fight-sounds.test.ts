/*
 * Makes hits, deaths, shots and wounds happen in a test field and checks that each one's sound
 * reaches the platform within a single step after the event.
 */
import { expect, it } from 'vitest'
import { SkillName } from '@/data/vocab'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { EnemyField } from '@/testing/enemy-field'

type Happening = (field: EnemyField, enemy: EnemyController) => unknown

const fire: Happening = (field, enemy) => {
  field.world.createEnemyBullet(5, enemy, field.skill(SkillName.ENEMY_MOVE_ATTACK))
  // The shot may take some frames to appear, so the test waits for it.
  return field.runner.waitFor(() => field.shots[0])
}

const hurtPlayer: Happening = ({ world, stats }, enemy) => {
  stats.setInvulnerable(false)
  world.getCharaController(0)!.damaged(5, enemy)
}

it.each<[string, Happening]>([
  ['hit_normal', (_field, enemy) => enemy.damaged(0, 5, true)],
  ['enemy_down', (_field, enemy) => enemy.startDead()],
  ['enemy_shot', fire],
  ['role_hurt', hurtPlayer],
])('plays %s without delay', async (sound, happen) => {
  const field = await EnemyField.open()
  const enemy = await field.enemy(0, -500)
  const { played } = field.runner.platform
  // Empties the platform's own list in place, so that earlier sounds cannot satisfy the check.
  played.length = 0
  await happen(field, enemy)
  await field.runner.step()
  expect(played).toContainEqual(expect.stringContaining(sound))
})
