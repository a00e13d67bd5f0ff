import { CollisionObj } from '@/battle/world/collision-obj'
import type { CharaController } from '@/chara/controller/chara-controller'
import { Utils } from '@/core/utils'
import type { LootSingleData } from '@/data/records'
import { LootType, ObjGroup, ObjMask } from '@/data/vocab'
import { type Node, Vec2, type XY } from '@/engine'
import { LootExpChecker } from '@/feedback/loot/loot-exp-checker'
import { BounceOut, Flight, Kick } from '@/feedback/loot/loot-motion'
import { LootSpParam } from '@/feedback/loot/loot-sp-param'
import { PAYOUTS } from '@/feedback/loot/payouts'
import { GameManager, GameObjectPoolManager } from '@/managers'
import { CHARA_ID } from '../../compat/chara-stats'
import { BattleObjectManager999, type Factory } from '../../factory/factory'
import type { Pickup } from '../state'

const BOUNCE = { sideways: 120, upward: 500, ratio: 1, gravity: 3000 }
const KICK_SECONDS = 0.3
const SPEED_GAIN_PER_FRAME = 20

/**
 * A pickup of the older factory: it moves and pays like a live one, but has its receiver from the start, follows
 * every magnet and is counted by the factory.
 */
export class LegacyLoot extends CollisionObj implements Pickup {
  override _group = ObjGroup.LOOT
  override _mask = ObjMask.LOOT
  readonly isChest: boolean = false
  protected readonly _canMagnet: boolean = true
  /** False for those that only the character's body collects, and not its pick circle. */
  protected readonly _isEffectedByScaleBuff: boolean = true
  protected lootData: LootSingleData | null = null
  /** Of the chest from which it came. */
  protected recordPos: Vec2 | null = null
  protected isDead = true
  private uid = 0
  private resourceName = ''
  private isPicked = false
  private receiver: CharaController | null = null
  private readonly bounce = new BounceOut()
  private readonly kick = new Kick()
  private readonly flight = new Flight()

  initLootData(lootData: LootSingleData): void {
    this.lootData = lootData
  }

  /** It bounces out of a chest, and when `popsOut` says so. */
  initParam(uid: number, resourceName: string, isFromChest = false, popsOut = false): void {
    this.releaseChestSpot()
    this.uid = uid
    this.resourceName = resourceName
    this.isDead = this.isPicked = false
    this.kick.stop()
    this.bounce.stop()
    if (!isFromChest && !popsOut) return
    const { sideways, upward, ratio, gravity } = BOUNCE
    this.bounce.start([Utils.randomWithRange(-sideways, sideways), upward, ratio, gravity])
  }

  /** The spot stays taken until this pickup has gone. */
  setRecordPos(place: XY): void {
    this.recordPos = Vec2.from(place)
  }
  _setMoveTarget(_node: Node | null, receiver: CharaController | null): void {
    this.receiver = receiver
  }
  getLootType(): LootType {
    return this.lootData?.getLootType() ?? LootType.NONE
  }
  needDeleted(): boolean {
    return this.isPicked
  }
  createLootBody(): void {
    this._body ??= LootExpChecker.Instance.getOneLootBody(this)
  }
  updateLootBody(): void {
    this._body?.updateBound()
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
    if (this._isEffectedByScaleBuff || this.touchesBody()) this.sendToReceiver()
  }

  magnetToChara(isForced = false): void {
    if (!this.isPicked && (isForced || (this._canMagnet && !this.bounce.isRunning))) this.sendToReceiver()
  }

  executeLoot(): void {
    const collected = { player: CHARA_ID, assetId: this._spriteAssetId, spParam: LootSpParam.NONE, isForced: false }
    PAYOUTS[this.getLootType()]?.(collected)
  }

  /** Takes it off the field without paying. One that is already on its way goes on. */
  readyToDead(): void {
    if (this.isPicked) return
    this.startPick()
    this.dead()
  }

  protected get factory(): Factory {
    return BattleObjectManager999.Instance
  }
  protected get _lootValue(): number {
    return this.lootData?.getCount() ?? 0
  }
  protected get _spriteAssetId(): number {
    return this.lootData?.getAssetId() ?? 0
  }

  protected setImageSize(side: number): void {
    this.node.at('LootImg').box.setSize(side, side)
  }

  /** When the bounce is over. */
  protected createLight(): void {}

  protected leaveCount(): void {
    if (this.getLootType() === LootType.EXP) this.factory.reduceExpLoot()
    else if (this.getLootType() === LootType.DEMON_HEART) this.factory.reduceMoneyLoot()
  }

  protected startPick(): void {
    this.isPicked = true
    this.getKeeper().deleteLoot(this.uid)
    this.clearCollsionBody()
    this.releaseChestSpot()
  }

  private releaseChestSpot(): void {
    if (this.recordPos) this.factory.removeChestPos(this.recordPos)
    this.recordPos = null
  }

  private touchesBody(): boolean {
    const body = this.receiver?.node
    return !!body && Vec2.distance(body, this.node) <= (body.box.width + this.node.box.width) / 2
  }

  private bounceOn(dt: number): void {
    this.bounce.step(this.node, dt)
    if (this.bounce.isRunning) return
    this.updateLootBody()
    this.createLight()
  }

  private sendToReceiver(): void {
    if (!this.receiver) return
    this.startPick()
    this.bounce.stop()
    this.kick.start(this.node, this.node.position.subtract(this.receiver.node), KICK_SECONDS)
    this.flight.start(SPEED_GAIN_PER_FRAME)
  }

  private fly(dt: number): void {
    if (this.receiver && !this.flight.hasArrived) return this.flight.step(this.node, this.receiver.node, dt)
    this.executeLoot()
    this.dead()
  }

  private dead(): void {
    this.isDead = true
    this.leaveCount()
    GameObjectPoolManager.Instance.recycleObj(this.resourceName, this.node)
  }
}
