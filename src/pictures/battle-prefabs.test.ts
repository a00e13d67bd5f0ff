import { beforeAll, describe, expect, it } from 'vitest'
import { BattleRemainController } from '@/battle/world/remains'
import { BATTLE_OBJ_RESOURCE_NAME_MAP } from '@/battle/world/resource-names'
import { CharaController } from '@/chara/controller/chara-controller'
import { HIDDEN_MAP_POOL } from '@/data/vocab'
import { EnemyController } from '@/enemies/actor/enemy-controller'
import { EnemyBulletController } from '@/enemies/attacks/enemy-bullet-controller'
import { MinionController } from '@/enemies/minions/minion-controller'
import { assets, Component, type ComponentKind, Drawable, type Node, Opacity } from '@/engine'
import { LootController } from '@/feedback/loot/loot-controller'
import { DamageObj } from '@/feedback/numbers/damage-obj'
import { bootGame } from '@/testing'
import { BulletController } from '@/weapons/core/bullet-controller'

/** The class on the root, and whether the root's box is a hit circle. The first row that fits a key holds. */
const FAMILIES: readonly [RegExp, ComponentKind<Component>, boolean][] = [
  [/^CharaObj/, CharaController, true],
  [/^Enemy(Boss)?Obj/, EnemyController, true],
  [/^MinionObj/, MinionController, true],
  [/^EnemyBullet/, EnemyBulletController, true],
  [/^Bullet/, BulletController, true],
  [/^LootObj_\d/, LootController, true],
  [/^DamageObj/, DamageObj, false],
  [/^BattleRemain/, BattleRemainController, false],
  [/Effect|Warning/, Component, false],
]

function instantiate(path: string): Node | undefined {
  let root: Node | undefined
  assets.load(path, 'prefab', (_, prefab) => {
    root = prefab?.instantiate()
  })
  return root
}

function faultOf(key: string, root: Node | undefined): string | undefined {
  if (!root) return 'has no prefab'
  const [, type, collides] = FAMILIES.find(([pattern]) => pattern.test(key)) ?? []
  if (!type || root.getComponents(type).every((part) => part instanceof Opacity)) return 'lacks its component'
  if (collides && root.box.width <= 0) return 'has no hit circle'
  let shows = false
  root.walk((part) => {
    shows ||= part.getComponent(Drawable) !== null
  })
  return shows ? undefined : 'shows nothing'
}

describe('battle prefabs', () => {
  beforeAll(async () => {
    await bootGame()
  })

  it('all build with their component and their own pictures', () => {
    assets.missing.clear()
    const faults = [...BATTLE_OBJ_RESOURCE_NAME_MAP].flatMap(([key, path]) => {
      const fault = faultOf(key, instantiate(path))
      return fault ? `${key} ${fault}` : []
    })
    expect(BATTLE_OBJ_RESOURCE_NAME_MAP.size).toBe(596)
    expect(faults).toEqual([])
    expect([...assets.missing]).toEqual([])
  })

  it('every room builds from its own pictures, the same each time', () => {
    assets.missing.clear()
    for (const id of [...HIDDEN_MAP_POOL, 5001]) {
      const places = () => instantiate(`module/battle_map/prefab/MapCell_${id}`)?.children.map(({ x, y }) => [x, y])
      expect(places()?.length, `room ${id}`).toBeGreaterThan(0)
      expect(places()).toEqual(places())
    }
    expect([...assets.missing]).toEqual([])
  })
})
