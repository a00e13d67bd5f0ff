/*
 * Builds the prefab behind each key of `BATTLE_OBJ_RESOURCE_NAME_MAP`, then some rooms, and checks
 * that they are complete. `FAMILIES` says which component and which child paths a key needs;
 * `instantiate` makes the tree, and `faultOf` turns it into a short text, or undefined when
 * nothing is wrong. The game has to be booted before anything is loaded. Both tests share the set
 * `assets.missing`, so each clears it before building and expects it to be empty afterwards.
 */
import { beforeAll, describe, expect, it } from 'vitest'
import { CollisionObj } from '@/battle/world/collision-obj'
import { BattleRemainController } from '@/battle/world/remains'
import { BATTLE_OBJ_RESOURCE_NAME_MAP } from '@/battle/world/resource-names'
import { CharaController } from '@/chara/controller/chara-controller'
import { CharaMoveDustEffectController, CharaSprintDustEffectController } from '@/chara/controller/dust'
import { HIDDEN_MAP_POOL } from '@/data/vocab'
import { EnemyController } from '@/enemies/actor/enemy-controller'
import { EnemyBulletController } from '@/enemies/attacks/enemy-bullet-controller'
import { EnemyBossController } from '@/enemies/boss/enemy-boss-controller'
import { MinionController } from '@/enemies/minions/minion-controller'
import { assets, type ComponentKind, Drawable, type Node } from '@/engine'
import { EffectNameController, EffectShadowController } from '@/feedback/effects/companions'
import {
  EffectCommonAnimController,
  EffectCommonAnimOnceController,
  EffectHealController,
  EffectHorrorController,
} from '@/feedback/effects/overlays'
import { LootShadowController } from '@/feedback/loot/loot-companions'
import { LootController } from '@/feedback/loot/loot-controller'
import { DamageObj } from '@/feedback/numbers/damage-obj'
import { StickerController } from '@/feedback/signs/sticker'
import { EffectQTEController } from '@/feedback/signs/timing-sign'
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
import { bootGame } from '@/testing'
import { BulletController } from '@/weapons/core/bullet-controller'

/**
 * Both paths start below the root, since `faultOf` looks them up from there.
 */
const PICTURE = 'BaseNode/ImageNode'
const BODY = 'BaseObj/BaseNode/AnimNode/ImageNode'

/** The class on the root and the paths that it needs. The first row that fits a key holds. */
const FAMILIES: readonly [RegExp, ComponentKind, ...paths: string[]][] = [
  [/^CharaObj/, CharaController, 'BaseNode/AnimNode/TombNode', 'BaseNode/WeaponNode', 'PickNode'],
  [/^EnemyBossObj/, EnemyBossController, BODY],
  [/^EnemyObj/, EnemyController, BODY],
  [/^MinionObj/, MinionController, BODY],
  [/^EnemyBullet/, EnemyBulletController, PICTURE],
  [/^Bullet/, BulletController],
  [/^LootObj_\d/, LootController],
  [/^LootObj_Shadow/, LootShadowController],
  [/^DamageObj/, DamageObj, 'DamageText'],
  [/^BattleRemain/, BattleRemainController],
  [/^BattleWarningBoss/, BattleWarningBossController, `${PICTURE}/Warning`],
  [/^BattleWarningCircle/, BattleWarningCircleController, `${PICTURE}/Warning`, `${PICTURE}/PreWarning`],
  [/^BattleWarningLine/, BattleWarningLineController, `${PICTURE}/Warning`, `${PICTURE}/PreWarning`],
  [/^BlockBullet/, BlockBulletEffectController],
  [/^Summon/, SummonEffectController],
  [/^CharaLevelUp/, EfffectLevelUpController, 'Sprite'],
  [/^CharaRevive/, EfffectReviveController, 'Sprite'],
  [/^CharaMoveDust/, CharaMoveDustEffectController, 'Sprite'],
  [/^CharaSprintDust/, CharaSprintDustEffectController, 'Sprite'],
  [/^CharaName/, EffectNameController, 'Label'],
  [/^EffectShadow/, EffectShadowController],
  [/^EnemyHeal/, EffectHealController, 'Sprite'],
  [/^EnemyHorror/, EffectHorrorController, 'AnimNode'],
  [/^Enemy(Dead|OnHit)/, EffectCommonAnimOnceController],
  [/^EnemyQTE/, EffectQTEController, 'Standard'],
  [/^Enemy\w+SignEffect/, StickerController, 'Node'],
  [/^Enemy\w+Effect$/, EffectCommonAnimController, 'Sprite'],
]

/**
 * Counts on `load` running its callback before it returns. A later callback would leave `root`
 * undefined here, and the key would then be reported as having no prefab.
 */
function instantiate(path: string): Node | undefined {
  let root: Node | undefined
  assets.load(path, 'prefab', (_, prefab) => {
    root = prefab?.instantiate()
  })
  return root
}

/**
 * Gives the first fault only, so the order counts: the component has to be found before its kind
 * can decide whether a hit circle is needed.
 */
function faultOf(key: string, root: Node | undefined): string | undefined {
  if (!root) return 'has no prefab'
  // A key that fits no row falls back to the empty list, which leaves `type` undefined, so it is
  // reported as lacking its component. Since `find` takes the first fit, narrow patterns must
  // stand above wide ones: "EnemyDeadEffect" would fit both the `Enemy(Dead|OnHit)` row and the
  // later `Enemy\w+Effect$` row.
  const [, type, ...paths] = FAMILIES.find(([pattern]) => pattern.test(key)) ?? []
  const controller = type && root.getComponent(type)
  if (!controller) return 'lacks its component'
  // Only classes derived from `CollisionObj` are held to this; plain effects may have an empty
  // box.
  if (controller instanceof CollisionObj && root.box.width <= 0) return 'has no hit circle'
  const absent = paths.find((path) => !root.child(path))
  if (absent) return `lacks ${absent}`
  // A beam's head draws the whole ray.
  let shows = key.endsWith('SubObj')
  // One drawable part anywhere in the walk is enough. Once `shows` is true, `||=` no longer looks
  // at the remaining parts.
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
    // Sound keys yield an empty list and vanish, so one run names every faulty key instead of
    // stopping at the first.
    const faults = [...BATTLE_OBJ_RESOURCE_NAME_MAP].flatMap(([key, path]) => {
      const fault = faultOf(key, instantiate(path))
      return fault ? `${key} ${fault}` : []
    })
    const keys = new Set(BATTLE_OBJ_RESOURCE_NAME_MAP.keys())
    // Keeps the table from outliving the keys it describes. A row counts as used when its pattern
    // fits some key, even if an earlier row takes that key in `faultOf`.
    const unused = FAMILIES.filter(([pattern]) => ![...keys].some((key) => pattern.test(key)))
    expect(unused).toEqual([])
    expect(faults).toEqual([])
    expect([...assets.missing]).toEqual([])
  })

  it('every room builds from its own pictures, the same each time', () => {
    assets.missing.clear()
    for (const id of [...HIDDEN_MAP_POOL, 5001]) {
      // Each call builds the room anew and lists the positions of its direct children, in order.
      // Without a prefab it gives undefined.
      const places = () => instantiate(`module/battle_map/prefab/MapCell_${id}`)?.children.map(({ x, y }) => [x, y])
      // Has to come before the comparison, because two rooms that both failed to build would be
      // equal as undefined.
      expect(places()?.length, `room ${id}`).toBeGreaterThan(0)
      // Compares two separate builds, so a layout that took unseeded random rolls would differ
      // here.
      expect(places()).toEqual(places())
    }
    expect([...assets.missing]).toEqual([])
  })
})
