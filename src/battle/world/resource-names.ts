// The keys of all pooled battle prefabs: one for each figure's row, each kind of hit and each baked picture.
import { BattleConfig } from '@/data/config/battle-config'
import { EnemyType, HitType } from '@/data/vocab'
import type { Node, PrefabTable } from '@/engine'
import { manifest } from '@/pictures/manifest'
import type { ShotKey } from '@/weapons/shot-keys'

const PICTURES = Object.keys(manifest.frames).flatMap((frame) => /^shots\/(\w+)\/0$/.exec(frame)?.[1] ?? [])

const pictured = (pattern: RegExp) => PICTURES.filter((key) => pattern.test(key))

export const SHOT_KEYS = pictured(/^Bullet(?!Enemy)\w+Obj/) as readonly ShotKey[]

const KEYS_BY_FOLDER: Record<string, readonly string[]> = {
  chara: [
    ...BattleConfig.RoleConfig.map((row) => `CharaObj_${row.RoleType}`),
    ...BattleConfig.EnemyConfig.map((row) => enemyKey(row.EnemyId, row.EnemyType)),
    ...BattleConfig.MinionConfig.map((row) => `MinionObj_${row.MinionId}`),
  ],
  damage_text: Object.values(HitType).flatMap((type) =>
    typeof type === 'number' && type !== HitType.NONE ? `DamageObj_${type}` : [],
  ),
  chara_effect: ['CharaNameEffect', ...pictured(/^(?!LootObj)\w+Effect(_s)?$/)],
  bullet_warning: pictured(/^BattleWarning/),
  loot: pictured(/^LootObj_(\d|Shadow)/),
  battle_remain: pictured(/^BattleRemain/),
  enemy_bullet: pictured(/^EnemyBullet/),
  bullet: [...SHOT_KEYS, ...pictured(/^BulletEnemy/)],
}

export function enemyKey(id: number, type: EnemyType): string {
  return type === EnemyType.BOSS ? `EnemyBossObj_${id}` : `EnemyObj_${id}`
}

/** Resource key to prefab path. The path is also the key of the prefab's pool. */
export const BATTLE_OBJ_RESOURCE_NAME_MAP: ReadonlyMap<string, string> = new Map(
  Object.entries(KEYS_BY_FOLDER).flatMap(([folder, keys]) =>
    keys.map((key) => [key, `module/${folder}/prefab/${key}`]),
  ),
)

/** An unknown key is returned as it is, so that the load which then fails names it. */
export function resourcePath(key: string): string {
  return BATTLE_OBJ_RESOURCE_NAME_MAP.get(key) ?? key
}

export function resourceKeys(prefix: string): string[] {
  return [...BATTLE_OBJ_RESOURCE_NAME_MAP.keys()].filter((key) => key.startsWith(prefix))
}

/** The prefab rows of a family whose members are all made by one builder. */
export function prefabsByKey(keys: readonly string[], build: (key: string) => Node): PrefabTable {
  return Object.fromEntries(keys.map((key) => [resourcePath(key), () => build(key)]))
}
