import type { BattleLayer } from '@/battle/world/layers'
import { spawnAt } from '@/battle/world/spawn'
import type { SkillData } from '@/data/records'
import { staggered, world } from '@/effects'
import type { XY } from '@/engine'
import { BattleProcessManager } from '@/managers'
import type { frames } from '@/pictures/baked/pictures.json'
import type { EnemyBulletController } from './enemy-bullet-controller'

type KeyOf<Frame> = Frame extends `shots/${infer Key extends `EnemyBullet${string}`}/0` ? Key : never

/** Every baked picture of an enemy's projectile or hazard. Its prefab has the same name. */
export type EnemyShotKey = KeyOf<keyof typeof frames>

export interface ShotKind<T extends EnemyBulletController = EnemyBulletController> {
  readonly key: EnemyShotKey
  readonly type: new () => T
  /** Hazards lie on the ground; everything else flies above the whole field. */
  readonly layer?: BattleLayer
}

/** `damage` is the attacker's attack value, of which each shot deals its record's rate. */
export interface Attack {
  readonly skillData: SkillData | undefined
  readonly damage: number
}

/** Puts one projectile at a world position. `aim` runs after its set-up, before it can touch anything. */
export function launch<T extends EnemyBulletController>(
  kind: ShotKind<T>,
  { skillData, damage }: Attack,
  place: XY,
  aim?: (shot: T) => void,
): void {
  spawnAt(kind.key, kind.layer ?? 'EnemyBulletNode', kind.type, place, (shot, path) => {
    shot.initParam(world().getEnemyBulletIncreasedId(), path, skillData, damage)
    aim?.(shot)
    world()._enemyBulletObjs.push(shot)
    shot.createCollsionBody()
  })
}

/** Returns a test for later: whether it is still the same day. A mini-game keeps the timers of the day before. */
export function watchDay(): () => boolean {
  const { day } = BattleProcessManager.Instance
  return () => BattleProcessManager.Instance.day === day
}

/** The record's waves, spread evenly over its duration, the first in the next frame. They end with their day. */
export function inWaves(skillData: SkillData, fire: (wave: number) => void): void {
  const waves = skillData.getWaveNum(1)
  const isSameDay = watchDay()
  // Counted as they leave, since timers that fall due together run newest first.
  let wave = 0
  staggered(waves, 0, skillData.getDuration(1) / waves, () => {
    if (isSameDay()) fire(wave++)
  })
}
