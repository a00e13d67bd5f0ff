/*
 * Carries a pickup from its drop to its payout. A frame runs one motion at most: the bounce, else
 * the kick away from the receiver, else the flight towards it. A collision or a magnet starts the
 * kick and readies the flight; on arrival the pickup pays, leaves the factory's count and goes
 * back to its pool. Pickups are set up again for another life, so `initParam` comes before the
 * chest spot is recorded.
 */
import type { CollisionObj } from '@/battle/world/collision-obj'
import type { CharaController } from '@/chara/controller/chara-controller'
import { Utils } from '@/core/utils'
import { LootType, ObjGroup } from '@/data/vocab'
import { type Node, Vec2, type XY } from '@/engine'
import { LootSpParam } from '@/feedback/loot/loot-sp-param'
import { PAYOUTS } from '@/feedback/loot/payouts'
import { Pickup } from '@/feedback/loot/pickup'
import { GameManager, GameObjectPoolManager } from '@/managers'
import { CHARA_ID } from '../../compat/chara-stats'
import { BattleObjectManager999, type Factory } from '../../factory/factory'

const BOUNCE = { sideways: 120, upward: 500, ratio: 1, gravity: 3000 }
const KICK_SECONDS = 0.3
const SPEED_GAIN_PER_FRAME = 20

/**
 * A pickup of the older factory: it moves and pays like a live one, but has its receiver from the start, follows
 * every magnet and is counted by the factory.
 */
export class LegacyLoot extends Pickup {
  readonly isChest: boolean = false
  protected readonly _canMagnet: boolean = true
  /** False for those that only the character's body collects, and not its pick circle. */
  protected readonly _isEffectedByScaleBuff: boolean = true
  /** Of the chest from which it came. */
  protected recordPos: Vec2 | null = null
  private receiver: CharaController | null = null

  /** It bounces out of a chest, and when `popsOut` says so. */
  initParam(uid: number, resourceName: string, isFromChest = false, popsOut = false): void {
    // A reused pickup may still hold the spot of its last chest. It is given back here, before
    // `setRecordPos` writes a new one over it.
    this.releaseChestSpot()
    this.beginLife(uid, resourceName)
    if (!isFromChest && !popsOut) return
    const { sideways, upward, ratio, gravity } = BOUNCE
    // The first value is rolled from -120 to 120, so that drops from one chest part to both sides.
    this.bounce.start([Utils.randomWithRange(-sideways, sideways), upward, ratio, gravity])
  }

  /** The spot stays taken until this pickup has gone. */
  setRecordPos(place: XY): void {
    this.recordPos = Vec2.from(place)
  }
  _setMoveTarget(_node: Node | null, receiver: CharaController | null): void {
    this.receiver = receiver
  }

  override logicUpdate(dt: number): void {
    if (this.isDead || GameManager.Instance.isBattlePause()) return
    if (this.bounce.isRunning) this.bounceOn(dt)
    else if (this.kick.isRunning) this.kick.step(this.node, dt)
    else if (this.isPicked) this.fly(dt)
  }

  override onCollision(other: CollisionObj): void {
    const group = other.getObjGroup()
    if (this.isPicked || this.bounce.isRunning || (group !== ObjGroup.CHARA && group !== ObjGroup.CHARA_PICK)) return
    // The pick circle also gets as far as this line. A pickup that does not follow that circle
    // goes on only if it touches the body itself.
    if (this._isEffectedByScaleBuff || this.touchesBody()) this.sendToReceiver()
  }

  magnetToChara(isForced = false): void {
    // Force overrides both `_canMagnet` and a running bounce, but a pickup that is already picked
    // is not sent again.
    if (!this.isPicked && (isForced || (this._canMagnet && !this.bounce.isRunning))) this.sendToReceiver()
  }

  executeLoot(): void {
    const collected = { player: CHARA_ID, assetId: this.getLootAssetId(), spParam: LootSpParam.NONE, isForced: false }
    PAYOUTS[this.getLootType()]?.(collected)
  }

  protected get factory(): Factory {
    return BattleObjectManager999.Instance
  }
  protected get _lootValue(): number {
    return this.lootData?.getCount() ?? 0
  }

  protected setImageSize(side: number): void {
    this.node.at('LootImg').box.setSize(side, side)
  }

  /** When the bounce is over. */
  protected createLight(): void {}

  /**
   * Undoes the counting done when the pickup was placed. Types other than these two are not
   * counted.
   */
  protected leaveCount(): void {
    if (this.getLootType() === LootType.EXP) this.factory.reduceExpLoot()
    else if (this.getLootType() === LootType.DEMON_HEART) this.factory.reduceMoneyLoot()
  }

  /**
   * The chest spot becomes free when the pick begins, before the kick and the flight, and not at
   * the end of them.
   */
  protected override startPick(): void {
    super.startPick()
    this.releaseChestSpot()
  }

  private releaseChestSpot(): void {
    if (this.recordPos) this.factory.removeChestPos(this.recordPos)
    this.recordPos = null
  }

  private touchesBody(): boolean {
    const body = this.receiver?.node
    // Two nodes touch within half the sum of their widths: a body of 80 and a pickup of 40 meet at
    // a distance of 60 or less.
    return !!body && Vec2.distance(body, this.node) <= (body.box.width + this.node.box.width) / 2
  }

  private bounceOn(dt: number): void {
    this.bounce.step(this.node, dt)
    if (this.bounce.isRunning) return
    this.updateLootBody()
    this.createLight()
  }

  private sendToReceiver(): void {
    // Without a receiver the pickup stays unpicked, so a later collision or magnet can still send
    // it.
    if (!this.receiver) return
    this.startPick()
    // `logicUpdate` looks at the bounce first, so a pickup pulled in by force would go on bouncing
    // if this were left running.
    this.bounce.stop()
    this.kick.start(this.node, this.node.position.subtract(this.receiver.node), KICK_SECONDS)
    this.flight.start(SPEED_GAIN_PER_FRAME)
  }

  private fly(dt: number): void {
    // The step that arrives only moves the pickup; the payout follows in the next frame. If the
    // receiver has become null, it pays where it is.
    if (this.receiver && !this.flight.hasArrived) return this.flight.step(this.node, this.receiver.node, dt)
    this.executeLoot()
    this.dead()
  }

  protected dead(): void {
    this.isDead = true
    this.leaveCount()
    GameObjectPoolManager.Instance.recycleObj(this.resourceName, this.node)
  }
}
