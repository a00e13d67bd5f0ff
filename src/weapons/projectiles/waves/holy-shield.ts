/*
 * Adds a closing reward to the shock wave: hits are counted as they land, and the count decides at
 * the end what the owner gets. Upgrades can trade knockback for damage, base the damage on
 * defence, or double the reward.
 */
import { type HitType, PropertyType as P } from '@/data/vocab'
import { heal, stats } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { RowNeeds } from '@/weapons/core/row-needs'
import { damageFromDefence } from '@/weapons/core/shared-traits'
import { ShockWave } from './shock-wave'

/** Ends with a heal after an even number of hits, with a shield after an odd one. */
export class BulletHolyShieldController extends ShockWave {
  static override readonly needs: RowNeeds = { params: 2 }
  private hits = 0

  protected override onInit(): void {
    super.onInit()
    // Stands before the early return, so the count starts at zero with or without the upgrade.
    this.hits = 0
    if (!this.ownerHolds(P.SKILL_109_NO_BACK_POWER_BUT_DOUBLE_DAMAGE)) return
    this.multiBackPower(0)
    this.multiBulletDamage(2)
  }

  override calBulletInitDamage(): number {
    return this.ownerHolds(P.SKILL_109_CAL_DEFENCE) ? damageFromDefence(this) : super.calBulletInitDamage()
  }

  override onEnemyHit(enemy: EnemyController, hitType: HitType): void {
    super.onEnemyHit(enemy, hitType)
    this.hits++
  }

  protected override onEnd(): void {
    if (this.hits === 0) return
    const player = this._fromCharaIndex
    const heals = this.hits % 2 === 0
    const share = this.getCustomParam(heals ? 0 : 1) * (this.ownerHolds(P.SKILL_109_DOUBLE_HEAL_AND_SHIELD) ? 2 : 1)
    // A share of 0.02 of 400 maximum hp gives 8. Of 30 it would give 0.6, which is raised to 1.
    const amount = Math.max(1, stats().getMaxHp(player) * share)
    if (heals) heal(player, amount)
    else stats().gainShield(player, amount)
  }
}
