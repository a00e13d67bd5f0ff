import { HitType, SkillName } from '@/data/vocab'
import { Random, Vec2 } from '@/engine'
import { BattleObjectManager, HitManager } from '@/managers'
import { fire, recordOf } from '@/weapons/dispatch/requests'
import { enemyParam } from '../enemy-param'

const ENEMY_IDS = [101, 102, 201, 301]
const TOUGH = 10_000
const SMALL_COIN = 1
/** Refilling is spread over frames, as a fight would spread it. */
const MOST_AT_ONCE = 40
const SHOTS_IN_A_VOLLEY = 5

interface CrowdSize {
  enemies: number
  projectiles: number
  coins: number
  numbers: number
}

/** Keeps a running day filled with real enemies, shots, coins and numbers, all of them on the screen. */
export class Crowd {
  private readonly random = new Random(7)
  private enemiesAsked = 0

  constructor(private readonly wanted: CrowdSize) {}

  get size(): CrowdSize {
    const world = BattleObjectManager.Instance
    return {
      enemies: world.getAllEnemy().length,
      projectiles: world._bulletObjs.length,
      coins: world.getExpLootNum(),
      numbers: HitManager.Instance.damage.live,
    }
  }

  /** Once a frame. */
  refill(): void {
    const world = BattleObjectManager.Instance
    const { size, wanted } = this
    const lacking = (kind: keyof CrowdSize) => Math.min(MOST_AT_ONCE, wanted[kind] - size[kind])
    for (; this.enemiesAsked < wanted.enemies; this.enemiesAsked++) {
      const id = ENEMY_IDS[this.enemiesAsked % ENEMY_IDS.length]
      world.realCreateEnemy(
        enemyParam(id, { attackRate: 0, hpRate: TOUGH, speedRate: 0.3, createWorldPos: this.somewhere() }),
      )
    }
    for (let left = lacking('projectiles'); left > 0; left -= SHOTS_IN_A_VOLLEY) this.shoot()
    for (let left = lacking('coins'); left > 0; left--) world.createLoot(this.somewhere(), SMALL_COIN, false)
    for (let left = lacking('numbers'); left > 0; left--) {
      HitManager.Instance.damageShow(this.somewhere(), HitType.DAMAGE_NORMAL, 1 + this.random.next() * 998)
    }
  }

  private shoot(): void {
    fire(
      { player: 0, skill: recordOf(SkillName.LITTLE_GUN), level: 1, extra: [] },
      {
        resourceName: 'BulletBulletObj_1',
        waveNum: 1,
        splitNum: SHOTS_IN_A_VOLLEY,
        createWorldPos: this.somewhere(),
        createDirection: new Vec2().setBearing(this.random.next() * 360),
      },
    )
  }

  private somewhere(): Vec2 {
    return new Vec2(this.random.randomInRange(100, 1820), this.random.randomInRange(100, 980))
  }
}
