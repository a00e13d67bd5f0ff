import { Utils } from '@/core/utils'
import type { SkillName } from '@/data/vocab'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { type Node, Vec2 } from '@/engine'
import {
  BattleConfigDataManager,
  BattleObjectManager,
  BattleProcessManager,
  CharaDataManager,
  GameManager,
} from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import { enemyParam } from './enemy-param'
import type { Build } from './firing-range'
import { bootQuietField, feignProperties } from './quiet-field'

interface Spawn {
  id?: number
  /** Its health, whatever its record says. */
  hp?: number
  speedRate?: number
  lootIds?: number[]
}

/** A quiet field for trying enemies on. Player 0 cannot die, has an attack of 10 and no luck; places count from it. */
export class EnemyField {
  readonly world = BattleObjectManager.Instance
  readonly stats = CharaDataManager.Instance
  readonly chara = this.world.getCharaNode(0)!

  private constructor(readonly runner: Runner) {}

  static async open(build: Build = {}, players = 1): Promise<EnemyField> {
    const field = new EnemyField(await bootQuietField({ players, god: true }))
    Object.assign(field.stats, { getAttackDamage: () => 10, getCritRate: () => 0, getLethalRate: () => 0 })
    feignProperties(0, build)
    return field
  }

  /** Resolves in the frame in which the enemy appears, before its first move. It stands still unless given a speed. */
  async enemy(
    x: number,
    y: number,
    { id = 101, hp = 1000, speedRate = 0, lootIds = [] }: Spawn = {},
  ): Promise<EnemyController> {
    const uid = this.world.getEnemyIncreasedId()
    const hpRate = hp / BattleConfigDataManager.Instance.getEnemyData(id)!.getHp()
    const createWorldPos = new Vec2(x, y).add(this.chara.worldPosition)
    this.world.realCreateEnemy(enemyParam(id, { hpRate, speedRate, lootId: lootIds, createWorldPos }), uid)
    const enemy = await this.runner.waitFor(() => this.world.getAllEnemy().find((one) => one.getId() === uid))
    enemy._hp = enemy._maxHp = hp
    if (enemy.isBoss()) this.beginBossFight()
    return enemy
  }

  /** The field has no HUD to introduce a boss. */
  private beginBossFight(): void {
    BattleProcessManager.Instance.bossStartProcess(1)
    this.world.createAllBossCollsionBody()
  }

  /** The last boss's death would end the day, and with it whatever is on the field. */
  keepDayOpen(): void {
    BattleProcessManager.Instance.bossStartProcess(1)
  }

  placeOf({ node }: { node: Node }): Vec2 {
    return node.position.subtract(this.chara)
  }

  /** The nodes of one prefab that are showing on a layer. */
  shown(name: string): Node[] {
    const layers = Object.values(this.world.layers ?? {})
    return layers.flatMap((layer) => layer.children).filter((node) => node.name === name && Math.abs(node.x) < 50000)
  }

  get shots() {
    return this.world._enemyBulletObjs.items.filter((shot) => !shot.isDead())
  }

  skill(name: SkillName) {
    return BattleConfigDataManager.Instance.getEnemySkillData(name)!
  }

  /** Counts the rolls of the logic generator that the action takes for chances. */
  chanceDraws(action: () => void): number {
    const real = Utils.randomWithRange
    let count = 0
    Utils.randomWithRange = (min, max) => {
      if (min === 0 && max === 1) count++
      return real(min, max)
    }
    try {
      action()
    } finally {
      Utils.randomWithRange = real
    }
    return count
  }

  run(seconds: number): Promise<void> {
    return this.runner.run(seconds)
  }

  async pauseFor(seconds: number): Promise<void> {
    GameManager.Instance.setBattlePause(true)
    await this.run(seconds)
    GameManager.Instance.setBattlePause(false)
  }

  /** Steps until the test holds, and returns the seconds that it took. */
  async secondsUntil(test: () => unknown, maxSeconds = 10): Promise<number> {
    let frames = -1
    await this.runner.waitFor(() => ++frames >= 0 && test(), maxSeconds)
    return frames / 60
  }
}
