import { BattleConstConfig } from '@/data/config/battle-const'
import type { RoleData } from '@/data/records'
import { Const, EventKey, PropertyType as P } from '@/data/vocab'
import { BattleConfigDataManager, BattleProcessManager, EventManager } from '@/managers'
import { applyHpChange } from './hp'
import { isMirrored } from './ownership'
import type { PlayerState } from './player-state'
import { maxHp, maxShield } from './stats/body'

const MAX_BLOCKS = 3

/** One player's hp, shield and charges, and the base stats that the formulas start from. */
export class CharaData {
  /** False for an index that nobody plays. */
  isPlayed = false
  /** A mirrored character takes its hp and shield from the peer alone. */
  isOnlineChara = false
  isDead = false
  hp = 100
  hurtTime = 0

  private roleData: RoleData | null = null
  private attackDamage = 10
  private maxHp = 100
  private moveSpeed = 80
  private collectScale = 1
  private mustCrit = 0

  constructor(private readonly player: PlayerState) {}

  /** Shield and blocks may last beyond their day. Kept with the run-long values, they survive a reload. */
  get shield(): number {
    return this.player.forever(P.SHIELD_CAN_SAVE_TO_NEXT_DAY)
  }

  set shield(points: number) {
    this.player.foreverValues.set(P.SHIELD_CAN_SAVE_TO_NEXT_DAY, points)
  }

  private get blockCount(): number {
    return this.player.forever(P.MAX_BLOCK_3)
  }

  private set blockCount(count: number) {
    this.player.foreverValues.set(P.MAX_BLOCK_3, count)
  }

  initCharaData(roleId: number): void {
    this.roleData = BattleConfigDataManager.Instance.getRoleData(roleId) ?? null
    this.isPlayed = true
    this.isOnlineChara = isMirrored(this.player.index)
    this.refreshProperties()
    this.hp = maxHp(this.player)
  }

  refreshProperties(): void {
    if (!this.roleData) return
    this.attackDamage = this.roleData.getAttackDamage()
    this.maxHp = this.roleData.getMaxHp()
    this.moveSpeed = this.roleData.getMoveSpeed() * Const.MOVE_SPEED_FACTOR
    this.collectScale = BattleConstConfig.CharaCollectScale
    if (!this.player.has(P.HP_CAN_OVERFLOW_MAX_HP)) this.hp = Math.min(this.hp, maxHp(this.player))
  }

  clearCharaData(): void {
    this.roleData = null
  }

  changeHp(delta: number): void {
    applyHpChange(this.player, delta)
  }

  changeShield(delta: number): void {
    if (this.isDead) return
    // Where the maximum has fallen below the shield, a gain takes nothing away.
    const limit = Math.max(maxShield(this.player), delta > 0 ? this.shield : 0)
    if (!this.isOnlineChara) this.shield += delta
    this.shield = Math.max(0, Math.min(this.shield, limit))
    this.announce()
  }

  /** Reaching 0 hp together with the day's last enemy does not count as dying. */
  dealHpReachZero(): void {
    this.isDead = !BattleProcessManager.Instance.checkHasWinWhenDead()
    this.hp = this.isDead ? 0 : 1
  }

  revive(hpFraction: number): void {
    this.isDead = false
    this.hp = Math.max(1, Math.round(maxHp(this.player) * hpFraction))
    this.announce()
    EventManager.Instance.emit(EventKey.CHARA_REVIVE, this.player.index)
  }

  forceSetHp(hp: number): void {
    this.isDead = hp <= 0
    this.forceSetStatus(hp, this.shield)
  }

  forceSetStatus(hp: number, shield: number): void {
    this.hp = hp
    this.shield = shield
    this.announce()
  }

  announce(): void {
    EventManager.Instance.emit(EventKey.CHARA_HP_CHANGE, this.player.index, this.hp, this.shield, maxHp(this.player))
  }

  getHp(): number {
    return this.hp
  }

  getShield(): number {
    return this.shield
  }

  getMaxHp(): number {
    return this.maxHp
  }

  getAttackDamage(): number {
    return this.attackDamage
  }

  getMoveSpeed(): number {
    return this.moveSpeed
  }

  getCollectScale(): number {
    return this.collectScale
  }

  getHasBlock(): boolean {
    return this.blockCount > 0
  }

  /**
   * Tells whether there was room for one more. There is on a peer's copy, which may hear of a new charge before it
   * meets the hit that has spent the last one.
   */
  blockSet(): boolean {
    const before = this.blockCount
    const most = this.isOnlineChara || this.player.has(P.MAX_BLOCK_3) ? MAX_BLOCKS : 1
    this.blockCount = Math.min(before + 1, most)
    EventManager.Instance.emit(EventKey.BLOCK_OBTAIN, this.player.index)
    return this.blockCount > before
  }

  blockUse(): void {
    if (this.blockCount > 0) this.blockCount--
    EventManager.Instance.emit(EventKey.BLOCK_USE, this.player.index)
  }

  isMustCrit(): boolean {
    return this.mustCrit > 0
  }

  mustCritSet(count: number): void {
    this.mustCrit += count
  }

  mustCritUse(): void {
    this.mustCrit--
  }
}
