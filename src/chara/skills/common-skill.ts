import { countDown } from '@/core/count-down'
import { CharaMoment, CustomBlessType, HitType, PropertyType as P, SkillName, SkillType } from '@/data/vocab'
import { after, ECHO_DELAY, fizzles, holds, popUp, rollIfAny, runRows, stats, wins, world } from '@/effects'
import { NetworkManager } from '@/managers'
import type { CharaController } from '../controller/chara-controller'
import { isMirrored, isOwnOnline } from '../data/ownership'
import { fullCooldown } from './cooldown'
import { afterLinkedCast, afterMultiCast } from './extra-casts'
import { SkillController } from './skill-controller'

/** The values that choose the word of `TEXT_MULTI_CAST`. */
const MULTI_CAST_WORD = 1
const LINKED_CAST_WORD = 2
const MISSILES_AROUND = 10
const REFUNDED_COOLDOWN = 0.1

/** Casts a player's weapon or skill. */
export class CharaSkillCommonController extends SkillController<CharaController> {
  private _isCursed = false

  override logicUpdate(dt: number): void {
    if (this._attackTime > 0) this._attackTime = countDown(this._attackTime, dt)
  }

  protected override _calAttackCd(): number {
    return fullCooldown(this._charaIndex, this._skillData, this._skillLevel)
  }

  /** A cast that fizzles still counts as an attack and starts the cooldown. */
  override attack(): boolean {
    if (this._isCursed || this.isInCd()) return false
    this.inAttack()
    this.afterAttack()
    return true
  }

  /** Casts without regard to cooldown or curse. False when it fizzles. */
  inAttack(): boolean {
    const player = this._charaIndex
    if (fizzles(player)) return false
    if (this.countsAsSkill() && holds(player, P.SKILL_SEEM_WILD_MAGIC)) this.fireOrConjure()
    else this.fire()
    return true
  }

  /** One volley, whatever else belongs to a cast. */
  fire(extra = this.nextCastArguments()): void {
    world().createBullet(this._charaIndex, this._skillData.getSkillId(), this._skillLevel, ...extra)
  }

  /** Online only the player's own machine rolls, and tells the other. */
  private fireOrConjure(): void {
    const player = this._charaIndex
    const skillId = this._skillData.getSkillId()
    if (isMirrored(player)) return
    const extra = this.nextCastArguments()
    if (wins(player, P.SKILL_SEEM_WILD_MAGIC)) return world().shots.createWildMagic(player, this._skillLevel, skillId)
    this.fire(extra)
    if (isOwnOnline(player)) NetworkManager.Instance.sendBattleCharaMoment(CharaMoment.CAST, skillId)
  }

  /** For a weapon whose volleys differ from cast to cast: advances the combo and returns the arguments of this cast. */
  protected nextCastArguments(): number[] {
    return []
  }

  afterAttack(): void {
    const player = this._charaIndex
    const isWeapon = this.getSkillType() === SkillType.Main
    const isSkill = this.countsAsSkill()
    if (isWeapon && stats().getCustomBlessCalValue(player, CustomBlessType.DOUBLE_WEAPON_BUT_DAMAGE_REDUCE) !== 0) {
      after(ECHO_DELAY, () => this.inAttack())
    }
    if (isSkill && wins(player, P.CREATE_MAGIC_BULLE_AROUND_BY_SKILL))
      world().shots.createMagicBullet(player, MISSILES_AROUND, 1)
    const isRefunded = isSkill && wins(player, P.REDUCE_SKILL_CD_IMMEDIATE_BY_COST)
    const canRepeat = isSkill || (isWeapon && holds(player, P.WEAPON_CAN_MULTI_CAST))
    if (canRepeat && rollIfAny(this.multiCastRate())) after(ECHO_DELAY, () => this.multiAttack())
    this.resetSkillData()
    this._attackTime = this._attackCooldown * (isRefunded ? REFUNDED_COOLDOWN : 1)
  }

  multiAttack(): void {
    this.inAttack()
    popUp(this._charaIndex, HitType.TEXT_MULTI_CAST, MULTI_CAST_WORD)
    runRows(afterMultiCast, { player: this._charaIndex, skill: this })
  }

  linkedAttack(): void {
    this.inAttack()
    popUp(this._charaIndex, HitType.TEXT_MULTI_CAST, LINKED_CAST_WORD)
    runRows(afterLinkedCast, { player: this._charaIndex, skill: this })
  }

  /** True when that changed anything. */
  setCursed(flag: boolean): boolean {
    const changed = flag !== this._isCursed
    this._isCursed = flag
    return changed
  }

  isCursed(): boolean {
    return this._isCursed
  }

  countsAsSkill(): boolean {
    return stats().countsAsSkill(this._charaIndex, this.getSkillType())
  }

  private multiCastRate(): number {
    const player = this._charaIndex
    const addsCrit = this._skillData.getSkillName() === SkillName.ICE_BOOM && holds(player, P.SKILL_206_MULTI_CAST)
    return stats().getMultiCastRate(player) + (addsCrit ? stats().getCritRate(player) : 0)
  }
}
