import { enemyKey, resourcePath } from '@/battle/world/resource-names'
import { EnemyController } from '@/enemies/actor/enemy-controller'
import { Node, type XY } from '@/engine'
import { BattleObjectManager999 } from '@/legacy/factory'
import type { Factory } from '@/legacy/factory/factory'
import { LAYERS } from '@/legacy/factory/layers'
import { put, track } from '@/legacy/factory/put'
import { BattleConfigDataManager, BattleObjectManager, GameManager } from '@/managers'

/**
 * Drives the older factory on the stage of a running battle. The battle lends its canvas and its character; its own
 * passes, the day among them, stand still until `release`.
 */
export class LegacyHost {
  readonly factory: Factory = BattleObjectManager999.Instance

  constructor() {
    const { factory } = this
    const { root } = GameManager.Instance
    const { layers, followers, _charaNodes: charas } = BattleObjectManager.Instance
    if (!root || !layers) throw new Error('The older factory needs a running battle')
    const [{ bars, aimMarker, label }] = followers
    factory.initCommonResource()
    factory.initCharaNode(charas[0], bars, aimMarker, layers.LabelNode.addChild(new Node('BlockNode')), label)
    factory.initBattleCanvasNodes(...Object.values(LAYERS).map((name) => layers[name]))
    factory.initBattleGame(root.cameras.battle.node, () => factory.initBreakChestRandomList(1))
    root.logicUpdate = (dt) => this.runPasses(dt)
  }

  /** A live enemy in the factory's list, which stands still, drops nothing and does next to no harm. */
  standEnemy(at: XY, enemyId = 101, hpRate = 1e6): Promise<EnemyController> {
    const { factory } = this
    const data = BattleConfigDataManager.Instance.getEnemyData(enemyId)
    if (!data) throw new Error(`There is no enemy ${enemyId}`)
    const path = resourcePath(enemyKey(enemyId, data.getEnemyType()))
    return new Promise((done) =>
      put(factory, { path, layer: '_objNode', type: EnemyController, at }, (enemy, key) => {
        enemy.initParam(factory.getEnemyIncreasedId(), key, data, [], 1)
        enemy.setRevise(0, hpRate, 0)
        enemy.finishSetAllRevise()
        for (const skill of enemy.skills) skill.logicUpdate = () => {}
        track(factory._enemyObjs, enemy)
        done(enemy)
      }),
    )
  }

  /** The two worlds share the collision pass, so the borrowed battle can only be left afterwards. */
  release(): void {
    this.factory.clearAllObj()
    this.factory.releaseAll()
    this.factory.stats.forget()
    Reflect.deleteProperty(GameManager.Instance.root ?? {}, 'logicUpdate')
  }

  private runPasses(dt: number): void {
    if (GameManager.Instance.isBattlePause()) return
    const { factory } = this
    BattleObjectManager.Instance.dealDelete()
    factory.followChara()
    factory.dealDelete()
    factory.updateCollision(dt)
    factory.updateLootCheker(dt)
    factory.updateEnemys(true)
    factory.checkObjLayers()
    factory.updateCamera()
  }
}
