// What circles a node, clockwise.
import type { EventManager } from '@/app/event-manager'
import { EventKey } from '@/data/vocab'
import { type Node, RAD_TO_DEG } from '@/engine'
import { LegacyProperty, LegacySkillName, REPLACE_ROTATE_BLADE } from '../compat/vocab'
import { adoptRecord } from './refresh'
import { TimedBullet } from './timed-bullet'

const RADIUS = 200
const FOR_GOOD = 999999

class Circling extends TimedBullet {
  protected _centerNode: Node | null = null
  protected bearing = 0
  protected _radius = RADIUS

  protected override begin(): void {
    const { record } = this
    // Without a record the radius stays as it was. A bonus of 0.25 widens it from 200 to 250.
    if (record)
      this._radius = RADIUS * (1 + this.world.stats.bonusFor(record, LegacyProperty.SCALE_UP, this._charaIndex))
  }

  /** The second of the ring starts straight above the centre. */
  setRotateCenterNode(centre: Node, count: number, index: number): void {
    this._centerNode = centre
    // Indexes count from 0, so in a ring of 4 they give -90, 0, 90 and 180 degrees.
    this.bearing = ((index - 1) / count) * 360
    this.move(0)
  }

  override move(dt: number): void {
    // Until a centre is set, the bullet neither turns nor moves, but it stays alive.
    if (!this._centerNode) return
    this.bearing += this._rotateSpeed * dt
    this.placeOnCircle(this._centerNode, this.bearing, this._radius)
  }
}

export class BulletDefenderController extends Circling {
  override _canBlockEnemyBullet = true
  protected override readonly sound = 'defender_attack'
}

export class BulletEquipDefenderController extends BulletDefenderController {}

/** Stays until its hits are used up, and keeps up with its owner's properties. */
export class BulletDefenderExController extends BulletDefenderController {
  protected override subscribe(events: EventManager): void {
    events.on(EventKey.PROPERTY_REFRESH, this.onPassiveSkillUpgrade, this)
  }

  protected override begin(): void {
    super.begin()
    this.live(FOR_GOOD)
  }

  onPassiveSkillUpgrade(player: number): void {
    // The event may concern another player, so only a live bullet of that player with a record
    // reloads.
    if (player === this._charaIndex && this.record && !this._isDead) this.resetSkillData(this.record.getSkillMaxLevel())
  }

  resetSkillData(level: number): void {
    // The record is adopted first because the parent's begin works out the radius from it. Calling
    // super.begin rather than this class's own begin refreshes that radius without setting the
    // life again.
    adoptRecord(this, this.world.config.getSkillData(LegacySkillName.DEFENDER, level), this.world.stats)
    super.begin()
    this.inflictDamage()
  }
}

/** Makes way for the next set of blades. */
export class BulletRotateBladeController extends Circling {
  level = 1

  protected override subscribe(events: EventManager): void {
    events.on(REPLACE_ROTATE_BLADE, this.startDead, this)
  }

  setRotateBladeLevel(level: number): void {
    this.level = level
  }
}

/** One of six. It is told its angle and its centre before `initParam`. */
export class BulletLightningArcController extends Circling {
  setIndexAndRadian(_index: number, radians: number): void {
    // The angle is taken as given and the index is ignored: a third of pi becomes 60 degrees.
    this.bearing = radians * RAD_TO_DEG
  }

  setMoveTarget(centre: Node): void {
    this._centerNode = centre
  }

  protected override begin(): void {
    super.begin()
    // Places the arc at once, which is why its centre and angle must be known by now. Without a
    // centre the inherited move returns early and the node isn't placed.
    this.move(0)
  }

  override move(dt: number): void {
    super.move(dt)
    // Bearings grow clockwise and node angles the other way, hence the sign: a bearing of 90 turns
    // the picture to -90.
    this._baseNode.angle = -this.bearing
  }
}
