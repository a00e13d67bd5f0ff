import { CollisionObj } from '@/battle/world/collision-obj'
import type { LootSingleData } from '@/data/records'
import { LootType, ObjGroup, ObjMask } from '@/data/vocab'
import { engine } from '@/engine'
import { SimpleAnimation } from '@/pictures/simple-animation'
import { LootExpChecker } from './loot-exp-checker'
import { BounceOut, Flight, Kick } from './loot-motion'

/** Loot on the field: what it holds, its body and its motions. Who takes it, and how, is up to the subclass. */
export abstract class Pickup extends CollisionObj {
  override _group = ObjGroup.LOOT
  override _mask = ObjMask.LOOT

  protected uid = 0
  protected resourceName = ''
  protected lootData: LootSingleData | null = null
  protected isDead = true
  protected isPicked = false
  protected readonly bounce = new BounceOut()
  protected readonly kick = new Kick()
  protected readonly flight = new Flight()
  private animation: SimpleAnimation | null = null

  override onLoad(): void {
    this.animation = (this.node.child('LootImg') ?? this.node).getComponent(SimpleAnimation)
  }

  initLootData(lootData: LootSingleData): void {
    this.lootData = lootData
  }

  getId(): number {
    return this.uid
  }
  getResourceName(): string {
    return this.resourceName
  }
  getLootData(): LootSingleData | null {
    return this.lootData
  }
  getLootType(): LootType {
    return this.lootData?.getLootType() ?? LootType.NONE
  }
  getLootAssetId(): number {
    return this.lootData?.getAssetId() ?? 0
  }
  needDeleted(): boolean {
    return this.isPicked
  }

  /** A body of the pickup checker, which reads its place only when `updateLootBody` says so. */
  createLootBody(): void {
    this._body ??= LootExpChecker.Instance.getOneLootBody(this)
  }
  updateLootBody(): void {
    this._body?.updateBound()
  }

  /** Takes it off the field without paying. One that is already on its way to a player goes on. */
  readyToDead(): void {
    if (this.isDead || this.isPicked) return
    this.startPick()
    this.dead()
  }

  override onGamePause(): void {
    this.animate(false)
  }
  override onGameResume(): void {
    this.animate(true)
  }

  protected beginLife(uid: number, resourceName: string): void {
    this.uid = uid
    this.resourceName = resourceName
    this.isDead = this.isPicked = false
    this.animate(true)
    this.kick.stop()
    this.bounce.stop()
  }

  protected startPick(): void {
    this.getKeeper().deleteLoot(this.uid)
    this.clearCollsionBody()
    this.isPicked = true
  }

  protected abstract dead(): void

  private animate(on: boolean): void {
    if (this.animation) this.animation.enabled = on && engine.isWatched
  }
}
