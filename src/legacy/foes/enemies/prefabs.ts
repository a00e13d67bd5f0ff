/*
 * Builds the nodes of enemies, bosses, the door and the decorations, under the paths that the
 * creation code asks for. Each boss row of the enemy table adds a builder keyed by its asset id,
 * in the same form that `_realCreateEnemy` puts together. Ordinary enemies start in the first
 * figure and change it later.
 */
import { BattleConfig } from '@/data/config/battle-config'
import { EnemyType } from '@/data/vocab'
import { type Child, type ComponentClass, type Node, node, Opacity, type PrefabTable, use } from '@/engine'
import { figureSize } from '@/pictures'
import { type Look, lookNode } from '../look'
import { bodyNode, EnemyDoorController, FIRST_FIGURE, LegacyBossController, LegacyEnemyController } from './controllers'

/**
 * The node is a square of the figure's body size. Its opacity is needed, as `beginLife` and
 * `activeTrap` set it.
 */
function creature(type: ComponentClass, cast: 'enemy' | 'boss', assetId: number, more?: Child): Node {
  const { body } = figureSize(`${cast}-${assetId}`)
  return node('EnemyObj', { size: [body, body], opacity: 255, with: [use(type)] }, bodyNode(cast, assetId), more)
}

/** Every enemy needs a figure; a door's is never seen. */
function door(): Node {
  // `Door` is a sibling of `BaseObj`, so hiding the figure leaves it visible. The controller
  // switches it by that name.
  const made = creature(EnemyDoorController, 'enemy', FIRST_FIGURE, lookNode('Door', { picture: 'BulletBigShieldObj' }))
  made.at('BaseObj').ensure(Opacity).opacity = 0
  return made
}

const decoration = (look: Look) => () => node('Decoration', {}, lookNode('Sprite', look))

export const prefabs: PrefabTable = {
  'module/chara/prefab/EnemyObj': () => creature(LegacyEnemyController, 'enemy', FIRST_FIGURE),
  ...Object.fromEntries(
    BattleConfig.EnemyConfig.filter((row) => row.EnemyType === EnemyType.BOSS).map(({ AssetId: id }) => [
      `module/chara/prefab/EnemyObj_${id}`,
      () => creature(LegacyBossController, 'boss', id),
    ]),
  ),
  'module/chara/prefab/EnemyObj_Door': door,
  'module/battle_map/prefab/WorldBossDec': decoration({ picture: 'BulletDoomBookObj' }),
  'module/battle_map/prefab/XiaoyaoBossDec': decoration({ picture: 'BulletDragonStaffObj' }),
  'module/battle_map/prefab/YellowTowerDec': decoration({ picture: 'BulletJudgementSwordObj', width: 150 }),
}
