// Warnings, flashes and dust. Each ends by itself and goes back to its pool.
import { CharaMoveDustEffectController, CharaSprintDustEffectController } from '@/chara/controller/dust'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { Lane } from '@/enemies/attacks/marks'
import type { Node, Vec2, XY } from '@/engine'
import {
  BlockBulletEffectController,
  EfffectLevelUpController,
  EfffectReviveController,
  SummonEffectController,
} from '@/feedback/warnings/flashes'
import {
  BattleWarningBossController,
  BattleWarningCircleController,
  BattleWarningLineController,
} from '@/feedback/warnings/warnings'
import { spawn, spawnAt } from './spawn'

const BOSS_WARNING_SIZE = 300

/**
 * Takes no place of its own: the warning gets the enemy, and a lane if there is one, instead of a
 * point on the field.
 */
export function lineWarning(key: string, seconds: number, enemy: EnemyController, lane?: Lane): void {
  spawn(key, 'WarningNode', BattleWarningLineController, (line, path) => line.initParam(path, seconds, enemy, lane))
}

export function circleWarning(
  seconds: number,
  size: number,
  place: XY,
  callback: ((worldPos: Vec2) => void) | null,
  follow: EnemyController | null,
): void {
  // Lies in `WarningNode`, below the shadows and all creatures, so the circle never hides who
  // stands in it.
  spawnAt('BattleWarningCircleController', 'WarningNode', BattleWarningCircleController, place, (circle, path) =>
    circle.initParam(path, seconds, size, callback, follow),
  )
}

export function bossWarning(seconds: number, place: XY, callback: (() => void) | null): void {
  // Unlike the other warnings this one lies in `EffectUpNode`, above the bosses' layer but still
  // below the characters.
  spawnAt('BattleWarningBossController', 'EffectUpNode', BattleWarningBossController, place, (marker, path) =>
    marker.initParam(path, seconds, BOSS_WARNING_SIZE, callback),
  )
}

export function levelUpFlash(chara: Node | undefined): void {
  // Without a node nothing is spawned, so callers may pass the result of a failed lookup. The
  // flash is given the node rather than a point, and lies above the characters.
  if (chara) spawn('CharaLevelUpEffect', 'EffectTopNode', EfffectLevelUpController, (flash) => flash.initParam(chara))
}

export function reviveFlash(chara: Node | undefined): void {
  if (chara) spawn('CharaReviveEffect', 'EffectTopNode', EfffectReviveController, (flash) => flash.initParam(chara))
}

export function blockFlash(place: XY): void {
  spawnAt('BlockBulletEffect', 'EffectNode', BlockBulletEffectController, place, (flash, path) => flash.initParam(path))
}

/**
 * `callback` is handed to the flash and not called here, so whatever has to wait for the flash
 * belongs in it.
 */
export function summonFlash(place: XY, callback: () => void): void {
  spawnAt('SummonEffect', 'EffectNode', SummonEffectController, place, (flash, path) => flash.initParam(path, callback))
}

/**
 * Dust lies in `EffectDownNode`, under the layers of creatures and characters.
 */
export function moveDust(place: XY): void {
  spawnAt('CharaMoveDustEffect', 'EffectDownNode', CharaMoveDustEffectController, place, (dust, path) =>
    dust.initParam(path),
  )
}

/**
 * `direction` is passed on as it is, without being normalized here.
 */
export function sprintDust(place: XY, direction: XY): void {
  spawnAt('CharaSprintDustEffect', 'EffectDownNode', CharaSprintDustEffectController, place, (dust, path) =>
    dust.initParam(path, direction),
  )
}
