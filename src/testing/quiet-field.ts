import { EventKey, type PropertyType } from '@/data/vocab'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { XY } from '@/engine'
import { BattleObjectManager, CharaDataManager, EventManager, GameManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { type BattleOptions, emptyDay, keepScreensShut, startBattle } from './battle'
import { bootGame } from './boot'
import { enemyParam } from './enemy-param'

/** Boots the game into a day in which nothing comes and nobody fires. Player 0 stands at (960, 540) when alone. */
export async function bootQuietField(options: BattleOptions = {}): Promise<Runner> {
  const runner = await bootGame({ seed: 1 })
  keepScreensShut()
  // Entering switches the automatic attack on, and the first frame would fire a shot.
  const holdFire = () => [0, 1].forEach((player) => GameManager.Instance.switchAutoAttack(player, false))
  EventManager.Instance.once(EventKey.BATTLE_ACTIVE_CHARA, holdFire, null)
  await startBattle(runner, options)
  emptyDay()
  return runner
}

/** Returns an enemy that stands still at the place, drops nothing and does next to no harm. */
export function standEnemy(runner: Runner, place: XY, enemyId = 101, hpRate = 1): Promise<EnemyController> {
  const world = BattleObjectManager.Instance
  const uid = world.getEnemyIncreasedId()
  world.realCreateEnemy(enemyParam(enemyId, { attackRate: 0, hpRate, speedRate: 0, createWorldPos: place }), uid)
  return runner.waitFor(() => world.getAllEnemy().find((enemy) => enemy.getId() === uid))
}

/** Makes a player seem to hold these properties, to the stat formulas too. */
export function feignProperties(player: number, feigned: Partial<Record<PropertyType, number>>): void {
  const state = CharaDataManager.Instance['run'].of(player)
  const values = new Proxy(state.values, {
    get(held, key) {
      const value = Reflect.get(feigned, key) ?? Reflect.get(held, key)
      // The methods of a typed array do not run on a proxy.
      return typeof value === 'function' ? value.bind(held) : value
    },
    set: (held, key, value) => Reflect.set(held, key, value),
  })
  Object.assign(state, { values })
}
