// Rings by which an enemy helps those around it. They are players' projectiles in form, so that enemies touch them.
import type { CollisionObj } from '@/battle/world/collision-obj'
import { spawn } from '@/battle/world/spawn'
import type { SkillData } from '@/data/records'
import { EffectType, ObjGroup, PropertyType } from '@/data/vocab'
import { world } from '@/effects'
import { clamp, easings, lerp, type Node, Sprite } from '@/engine'
import { BulletController } from '@/weapons/core/bullet-controller'
import type { EnemyController } from '../actor/enemy-controller'
import type { Creature } from '../body/creature'

/**
 * Just enough for the slowest ring: `Sprite2` waits 0.15, leaps for 0.15 and drifts for 0.45
 * seconds. If delays or drifts grow, this must grow too, or a ring is cut off before it has faded.
 */
const LIFE = 0.75
const TOUCH_COOLDOWN = 5
const HASTE_SECONDS = 3
/** Each ring leaps to most of its size, then drifts to the rest while it fades. */
const LEAP = { seconds: 0.15, scale: 0.7 }
export const RINGS = [
  { name: 'Sprite', delay: 0, drift: 0.45 },
  { name: 'Sprite2', delay: 0.15, drift: 0.45 },
  { name: 'Sprite3', delay: 0, drift: 0.5 },
] as const

/**
 * Stays on a node for its short life and helps each enemy it touches at most once; a subclass only
 * says how. It has to be given its record and its node before it gets a collision body, as
 * `sendPulse` does.
 */
abstract class Pulse extends BulletController {
  /** The speed-up, or the share that is healed. */
  protected rate = 0
  private _followNode: Node | null = null
  private rings: readonly Sprite[] = []
  /** Kept here, because an enemy may note the pulse before the pulse is told of the enemy. */
  private readonly touched = new Set<number>()

  protected abstract help(enemy: EnemyController): void

  /**
   * Kept in the order of `RINGS`, since `move` pairs the two by index. The names must match child
   * nodes of the picture.
   */
  override onLoad(): void {
    super.onLoad()
    this.rings = RINGS.map(({ name }) => this._picture.node.get(Sprite, name))
  }

  /**
   * The record's damage rate steps in when `rate` is undefined, as it is for shield and heal.
   * `touched` is emptied here because enemies noted in an earlier use of the same object would
   * otherwise get no help.
   */
  initWithEnemySkillData(skillData: SkillData, rate = skillData.getDamageRate(1)): void {
    this.rate = rate
    this.touched.clear()
    this._noDamage = true
    this._scaleRate = skillData.getScaleRate(1)
    this._totalLifeTime = LIFE
    this.inflictDamage()
    this.multiTotalLifeTime(1)
  }

  /**
   * Moves at once, so that the pulse is already on its node when its body is created.
   */
  setFollowNode(followNode: Node): void {
    this._followNode = followNode
    this.move()
  }

  /**
   * Sizes follow from the age alone. The first ring has scale 0.35 at 0.075 seconds, 0.7 at 0.15,
   * and at 0.6 it is full size and fully faded. Before its delay is over a ring's age is negative,
   * and the clamp holds it at scale 0.
   */
  override move(): void {
    if (this._followNode) this.node.position = this._followNode
    for (let i = 0; i < RINGS.length; i++) {
      const age = this._lifedTime - RINGS[i].delay
      const leap = clamp(age / LEAP.seconds, 0, 1)
      const drift = clamp((age - LEAP.seconds) / RINGS[i].drift, 0, 1)
      this.rings[i].node.setScale(lerp(LEAP.scale * leap, 1, easings.quadOut(drift)))
      this.rings[i].tint.a = 255 * (1 - drift)
    }
  }

  /**
   * Longer than a pulse lives, so it does not run out within one pulse.
   */
  override getDamageCooldown(): number {
    return TOUCH_COOLDOWN
  }

  /**
   * The group check comes first, since the cast below relies on it. An enemy without health is
   * passed over and not noted.
   */
  override onCollision(other: CollisionObj): void {
    if (other.getObjGroup() !== ObjGroup.ENEMY) return
    const enemy = other as EnemyController
    if (this.touched.has(enemy.getId()) || enemy.getCurHp() <= 0) return
    this.touched.add(enemy.getId())
    this.help(enemy)
  }
}

export class BulletEnemyAreaBuffController extends Pulse {
  /**
   * The haste lasts 3 seconds from the touch, well beyond the end of the pulse.
   */
  protected override help(enemy: EnemyController): void {
    enemy.addSpeedUpBuff(PropertyType.SPEED_MULTI, this.rate, HASTE_SECONDS)
  }
}

export class BulletEnemyAreaHealController extends Pulse {
  /**
   * A boss is noted as touched like the others, but gets no healing.
   */
  protected override help(enemy: EnemyController): void {
    if (!enemy.isBoss()) enemy.healHpInPercentage(this.rate)
  }
}

export class BulletEnemyAreaShieldController extends Pulse {
  protected override help(enemy: EnemyController): void {
    enemy.showEffect(EffectType.SHIELD, true)
  }
}

export function createEnemyAreaBuff(enemy: Creature, skillData: SkillData, speedUpRate: number): void {
  sendPulse('BulletEnemyAreaBuffObj', enemy.node, skillData, speedUpRate)
}

export function createEnemyAreaShield(enemy: Creature, skillData: SkillData): void {
  sendPulse('BulletEnemyAreaShieldObj', enemy.node, skillData)
}

export function createEnemyAreaHeal(followNode: Node, skillData: SkillData): void {
  sendPulse('BulletEnemyAreaHealObj', followNode, skillData)
}

/**
 * `Pulse` is abstract, so `key` decides which kind of help is sent. The body comes last: a touch
 * before the set-up would find the old rate and the old list of touched enemies.
 */
function sendPulse(key: string, followNode: Node, skillData: SkillData, rate?: number): void {
  spawn(key, 'EnemyBulletDownNode', Pulse, (pulse, path) => {
    pulse.initParam(world().getBulletIncreasedId(), path, null, 1, 0)
    pulse.initWithEnemySkillData(skillData, rate)
    pulse.setFollowNode(followNode)
    world()._bulletObjs.push(pulse)
    pulse.createCollsionBody()
  })
}
