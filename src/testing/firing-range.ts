import type { PropertyType, SkillName } from '@/data/vocab'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { type Node, Vec2 } from '@/engine'
import { BattleObjectManager, CharaDataManager } from '@/managers'
import type { Runner } from '@/platform/headless/runner'
import type { BulletController } from '@/weapons/core/bullet-controller'
import type { CreateBulletParam } from '@/weapons/core/create-bullet-param'
import { type CastArgument, fire, recordOf } from '@/weapons/dispatch/requests'
import type { ShotKey, ShotOf } from '@/weapons/shot-keys'
import { bootQuietField, feignProperties, standEnemy } from './quiet-field'

export type Build = Partial<Record<PropertyType, number>>

const DUMMY_HP_RATE = 1000

/** A quiet field on which player 0 aims straight up and fires only when told to. Places count from where it began. */
export class FiringRange {
  readonly world = BattleObjectManager.Instance
  readonly stats = CharaDataManager.Instance
  readonly chara = this.world.getCharaController(0)!
  /** Every projectile that was fired, in order; a reused one stands here again. */
  readonly fired: BulletController[] = []
  private readonly origin = this.chara.node.worldPosition

  private constructor(readonly runner: Runner) {
    const list = this.world._bulletObjs
    const push = list.push.bind(list)
    list.push = (bullet) => {
      this.fired.push(bullet)
      push(bullet)
    }
    this.chara.getCurAimDirection = () => new Vec2(0, 1)
  }

  static async open(build: Build = {}, players = 1): Promise<FiringRange> {
    const runner = await bootQuietField({ players })
    await runner.run(0.2)
    feignProperties(0, build)
    return new FiringRange(runner)
  }

  get live(): BulletController[] {
    return this.world._bulletObjs.items.filter((bullet) => !bullet.needDeleted())
  }

  at(x: number, y: number): Vec2 {
    return new Vec2(x, y).add(this.origin)
  }

  placeOf({ node }: { node: Node }): Vec2 {
    return node.worldPosition.subtract(this.origin)
  }

  /** An enemy that outlasts any test and is not pushed around. */
  async dummy(x: number, y: number, hpRate = DUMMY_HP_RATE): Promise<EnemyController> {
    const enemy = await standEnemy(this.runner, this.at(x, y), 101, hpRate)
    const place = enemy.node.position
    const update = enemy.logicUpdate.bind(enemy)
    enemy.logicUpdate = (dt) => {
      update(dt)
      if (!enemy.isDead()) enemy.node.position = place
    }
    return enemy
  }

  /** Steps until the action has put projectiles on the field, and returns these. */
  async launch(action: () => void): Promise<BulletController[]> {
    const before = this.fired.length
    action()
    await this.runner.waitFor(() => this.fired.length > before, 1)
    return this.fired.slice(before)
  }

  /** Returns the first wave. */
  cast(name: SkillName, level = 1, ...extra: CastArgument[]): Promise<BulletController[]> {
    return this.launch(() => this.world.createBullet(0, name, level, ...extra))
  }

  /** Fires one projectile of any prefab with any record. */
  async shoot<Key extends ShotKey>(
    name: SkillName,
    resourceName: Key,
    shape: Partial<CreateBulletParam<Key>> = {},
  ): Promise<ShotOf<Key>> {
    const cast = { player: 0, skill: recordOf(name), level: 1, extra: [] }
    const [bullet] = await this.launch(() => fire(cast, { resourceName, waveNum: 1, splitNum: 1, ...shape }))
    return bullet as ShotOf<Key>
  }

  run(seconds: number): Promise<void> {
    return this.runner.run(seconds)
  }
}

export function bearingsOf(bullets: readonly BulletController[]): number[] {
  return bullets.map((bullet) => Math.round(bullet.getMoveDirection().bearing()) + 0)
}

/** The last piece of each prefab path. */
export function keysOf(bullets: readonly BulletController[]): string[] {
  return bullets.map(({ node }) => node.name)
}

/** Counts from now on. */
export function countHits(bullet: BulletController): { hits: number } {
  const counter = { hits: 0 }
  bullet.setHitCallback(() => counter.hits++)
  return counter
}
