import { HitType, SkillName } from '@/data/vocab'
import { Random, Vec2 } from '@/engine'
import { BattleObjectManager, HitManager } from '@/managers'
import { fire, recordOf } from '@/weapons/dispatch/requests'
import { MOST_PROJECTILES } from '@/weapons/dispatch/volley-engine'
import { ThrownDagger } from '@/weapons/projectiles/returning/thrown-dagger'
import { enemyParam } from '../enemy-param'

const ENEMY_IDS = [101, 102, 201, 301]
const TOUGH = 10_000
const SMALL_COIN = 1
/** Refilling is spread over frames, as a fight would spread it. */
const MOST_AT_ONCE = 40
const FEWEST_FRAMES_TO_FILL = 40
const SHOTS_IN_A_VOLLEY = 5
/** Not the weapon's own, so that tuning it leaves the figures comparable. */
const BULLET_SECONDS = 1.2

const BULLET = { skill: SkillName.LITTLE_GUN, key: 'BulletBulletObj_1' } as const
const DAGGERS = [
  { skill: SkillName.RECYCLE_DAGGER, key: 'BulletRecycleDaggerObj' },
  { skill: SkillName.AUTO_DAGGER, key: 'BulletAutoDaggerObj' },
] as const

interface CrowdSize {
  enemies: number
  projectiles: number
  coins: number
  numbers: number
  /** How many of the projectiles are daggers, which spend most of their life lying about. */
  daggers?: number
}

/** Keeps a running day filled with real enemies, shots, coins and numbers, all of them on the screen. */
export class Crowd {
  private readonly random = new Random(7)
  private enemiesAsked = 0
  private daggerVolleys = 0

  /** A crowd larger than the game allows lifts that limit for good. */
  constructor(private readonly wanted: CrowdSize) {
    if (wanted.projectiles > MOST_PROJECTILES.ofAttacks) MOST_PROJECTILES.ofAttacks = Infinity
  }

  get size(): CrowdSize {
    const world = BattleObjectManager.Instance
    return {
      enemies: world.getAllEnemy().length,
      projectiles: world._bulletObjs.length,
      coins: world.getExpLootNum(),
      numbers: HitManager.Instance.damage.live,
      ...(this.wanted.daggers && { daggers: world._bulletObjs.count((shot) => shot instanceof ThrownDagger) }),
    }
  }

  /** Once a frame. */
  refill(): void {
    const world = BattleObjectManager.Instance
    const { size, wanted } = this
    const most = Math.max(MOST_AT_ONCE, wanted.projectiles / FEWEST_FRAMES_TO_FILL)
    const lacking = (kind: keyof CrowdSize) => Math.min(most, (wanted[kind] ?? 0) - (size[kind] ?? 0))
    for (; this.enemiesAsked < wanted.enemies; this.enemiesAsked++) {
      const id = ENEMY_IDS[this.enemiesAsked % ENEMY_IDS.length]
      world.realCreateEnemy(
        enemyParam(id, { attackRate: 0, hpRate: TOUGH, speedRate: 0.3, createWorldPos: this.somewhere() }),
      )
    }
    for (let shots = 0; shots < lacking('projectiles'); shots += SHOTS_IN_A_VOLLEY) {
      this.shoot(shots < lacking('daggers') ? DAGGERS[this.daggerVolleys++ % DAGGERS.length] : BULLET)
    }
    for (let left = lacking('coins'); left > 0; left--) world.createLoot(this.somewhere(), SMALL_COIN, false)
    for (let left = lacking('numbers'); left > 0; left--) {
      HitManager.Instance.damageShow(this.somewhere(), HitType.DAMAGE_NORMAL, 1 + this.random.next() * 998)
    }
  }

  private shoot({ skill, key }: typeof BULLET | (typeof DAGGERS)[number]): void {
    fire(
      { player: 0, skill: recordOf(skill), level: 1, extra: [] },
      {
        resourceName: key,
        waveNum: 1,
        splitNum: SHOTS_IN_A_VOLLEY,
        afterInitCallback: (shot) => skill === BULLET.skill && shot.setLifeTime(BULLET_SECONDS),
        createWorldPos: this.somewhere(),
        createDirection: new Vec2().setBearing(this.random.next() * 360),
      },
    )
  }

  private somewhere(): Vec2 {
    return new Vec2(this.random.randomInRange(100, 1820), this.random.randomInRange(100, 980))
  }
}
