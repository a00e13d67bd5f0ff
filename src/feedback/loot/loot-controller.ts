import type { CollisionObj } from '@/battle/world/collision-obj'
import { spawn } from '@/battle/world/spawn'
import type { CharaPickController } from '@/chara/controller/pick-controller'
import { Utils } from '@/core/utils'
import type { CoinOnField } from '@/data/run/open-day'
import { LootType, ObjGroup, PropertyType } from '@/data/vocab'
import { holds, wins } from '@/effects'
import type { XY } from '@/engine'
import { BattleObjectManager, BattleProcessManager, GameManager, GameObjectPoolManager } from '@/managers'
import { LootLightController, LootShadowController } from './loot-companions'
import { type LootLook, SHADOW_KEY } from './loot-looks'
import { LootSpParam } from './loot-sp-param'
import { PAYOUTS } from './payouts'
import { Pickup } from './pickup'

const BY_TOUCH = { kickSeconds: 0.3, speedGainPerFrame: 20 }
const BY_MAGNET = { kickSeconds: 0.5, speedGainPerFrame: 80 }
const FALL_SPEED_PARAM = 4

function livingPlayers(): number[] {
  const isAlive = (player: number) => !BattleObjectManager.Instance.getCharaController(player)?.isDead()
  return BattleProcessManager.Instance.getPlayerIndexes().filter(isAlive)
}

/** A coin, heart or treasure: it bounces out, lies until a pick circle or a magnet takes it, flies in and pays. */
export class LootController extends Pickup {
  /** Set by the prefab. */
  look!: LootLook

  private spParam = LootSpParam.NONE
  private fallSpeed = 0
  /** The player to whom it flies. */
  private taker: number | null = null
  private shadow: LootShadowController | null = null
  private light: LootLightController | null = null

  /** `popOutParams`: sideways speed, upward speed, bounce ratio, gravity, falling speed. */
  initParam(uid: number, resourceName: string, popOut: boolean, popOutParams: readonly number[]): void {
    this.beginLife(uid, resourceName)
    this.spParam = LootSpParam.NONE
    this.fallSpeed = popOutParams[FALL_SPEED_PARAM]
    this.taker = null
    this.setResting(false)
    if (popOut) this.bounce.start(popOutParams)
    this.sendCompanionsAway()
    this.createShadow()
  }

  setSpParam(spParam: LootSpParam): void {
    this.spParam = spParam
  }
  /** @public */
  isEffectedByScaleBuff(): boolean {
    return true
  }

  override logicUpdate(dt: number): void {
    if (this.isDead || GameManager.Instance.isBattlePause()) return
    if (this.bounce.isRunning) this.bounceOn(dt)
    if (this.kick.isRunning) this.kick.step(this.node, dt)
    else if (this.bounce.isRunning) return
    else if (this.taker !== null) this.flyTo(this.taker, dt)
    else if (this.spParam === LootSpParam.MONEY_NO_EXP_CAN_MOVE) this.fall(dt)
    else this.settle()
  }

  /** Only pick circles take it, and only once it lies. It is kicked the way in which the character last moved. */
  override onCollision(other: CollisionObj): void {
    if (other.getObjGroup() !== ObjGroup.CHARA_PICK || this.isDead || this.isPicked || this.bounce.isRunning) return
    const circle = other as CharaPickController
    const chara = circle.getCharaController()
    if (chara && !chara.isDead()) this.sendTo(chara.getCharaIndex(), circle.getCurDirection(), BY_TOUCH)
  }

  /** Loot that no player may attract disappears without paying. While it bounces, only a forced magnet takes it. */
  magnetToChara(force = false): void {
    if (this.isDead || this.isPicked) return
    const candidates = this.magnetCandidates()
    if (candidates.length === 0) this.readyToDead()
    else if (force || !this.bounce.isRunning) this.drawIn(Utils.randomPick(candidates, 1)[0])
  }

  /** With `force` it also pays when nobody has taken it, to a player picked at random. */
  executeLoot(force = false): void {
    const player = this.taker ?? (force ? this.anyPlayer() : null)
    if (player === null) return
    PAYOUTS[this.getLootType()]?.({ player, assetId: this.getLootAssetId(), spParam: this.spParam, isForced: force })
  }

  /** For a run that is stored while the coin is still on the field. */
  getCoin(): CoinOnField {
    return { assetId: this.getLootAssetId(), spParam: this.spParam }
  }

  private anyPlayer(): number {
    const process = BattleProcessManager.Instance
    return process.isMultiPlayer() ? Utils.randomIntegerWithRange(0, process.getPlayerNum() - 1) : 0
  }

  private magnetCandidates(): readonly number[] {
    const players = livingPlayers()
    if (this.getLootType() === LootType.EXP) return players
    if (this.getLootType() !== LootType.HP) return []
    return players.filter((player) => holds(player, PropertyType.AUTO_COLLECT_HEAL_HEART_ON_DAY_END))
  }

  private bounceOn(dt: number): void {
    const hasLanded = this.bounce.step(this.node, dt)
    if (!this.bounce.isRunning) this.updateLootBody()
    if (hasLanded && !this.isPicked) this.land()
  }

  private land(): void {
    const players = this.getLootType() === LootType.EXP ? livingPlayers() : []
    const collector = players.find((player) => wins(player, PropertyType.AUTO_COLLECT_WHEN_CREATE_COIN))
    if (collector !== undefined) this.drawIn(collector)
    else if (this.spParam !== LootSpParam.MONEY_NO_EXP_CAN_MOVE) this.createLight()
  }

  private settle(): void {
    this.setResting(true)
    this.shadow?.settle()
  }

  private fall(dt: number): void {
    this.node.y -= this.fallSpeed * dt
    this.updateLootBody()
  }

  /** It first backs off, as if to take a run-up. */
  private drawIn(player: number): void {
    const chara = BattleObjectManager.Instance.getCharaNode(player) ?? this.node
    this.sendTo(player, this.node.position.subtract(chara), BY_MAGNET)
  }

  private sendTo(player: number, kickDirection: XY, manner: typeof BY_TOUCH): void {
    this.taker = player
    this.startPick()
    this.kick.start(this.node, kickDirection, manner.kickSeconds)
    this.flight.start(manner.speedGainPerFrame)
  }

  private flyTo(player: number, dt: number): void {
    const chara = BattleObjectManager.Instance.getCharaNode(player)
    if (!chara) return
    if (!this.flight.hasArrived) return this.flight.step(this.node, chara, dt)
    // Whatever the payout sets off, the count must come down, or the day would wait for this coin for ever.
    this.isDead = true
    try {
      this.executeLoot()
    } finally {
      this.dead()
    }
  }

  protected override startPick(): void {
    super.startPick()
    this.setResting(false)
    this.sendCompanionsAway()
  }

  protected dead(): void {
    const world = BattleObjectManager.Instance
    const type = this.getLootType()
    this.isDead = true
    if (type === LootType.EXP) world.reduceExpLoot()
    else if (type === LootType.TREASURE) world.reduceTreasureLoot()
    else world.reduceHeartLoot()
    GameObjectPoolManager.Instance.recycleObj(this.resourceName, this.node)
  }

  private createShadow(): void {
    const serial = this.lease.serial
    spawn(SHADOW_KEY, 'ShadowNode', LootShadowController, (shadow, path) => {
      shadow.initParam(this.node, path, this.look.shadow)
      if (serial === this.lease.serial) this.shadow = shadow
      else shadow.startDead()
    })
  }

  private createLight(): void {
    const serial = this.lease.serial
    if (!this.look.light) return
    spawn(this.look.light, 'BoxLightNode', LootLightController, (light, path) => {
      light.initParam(this.node, path)
      if (serial === this.lease.serial) this.light = light
      else light.startDead()
    })
  }

  /** Also those whose prefab is still loading: they find the lease ended. */
  private sendCompanionsAway(): void {
    this.lease.end()
    this.shadow?.startDead()
    this.light?.startDead()
    this.shadow = this.light = null
  }
}
