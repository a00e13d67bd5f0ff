/*
 * Fires a spear whose freezing is settled before it leaves the hand. The cast rolls the freeze and
 * the helper minion once, and the hit callback then applies that result to each enemy struck.
 * Enemies that are already frozen take an additional strike, so one cast prepares the damage of
 * later ones.
 */
import { HitSound, HitType, MinionType, PropertyType as P, SkillName } from '@/data/vocab'
import { holds, roll, stats, valueOf, wins, world } from '@/effects'
import { createIceBo } from '../creators'
import { extraStrike, shakeOnFirstHit } from '../dispatch/hit-callbacks'
import { type Cast, fire, sizeFactor, type VolleyTable } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.ICE_SPEAR]: iceSpear }

/** A thrust that may freeze. */
function iceSpear(cast: Cast): void {
  const { player, skill } = cast
  // The part of the speed multiplier above 1 is added to the freeze chance: a multiplier of 1.3
  // turns a chance of 0.2 into 0.5.
  const speedBonus = holds(player, P.SKILL_117_SPEED_FREEZE_RATE) ? stats().calSpeedMultiRate(player) - 1 : 0
  if (wins(player, P.SKILL_117_SUMMON_MINI_ICE_MAN)) world().createMinion(player, MinionType.MINI_ICE_MAN, 1)
  const freezes = roll(skill.getCustomParam(0) + speedBonus)
  const charged = holds(player, P.SKILL_117_THUNDER_DAMAEG)

  fire(cast, {
    resourceName: charged ? 'BulletIceSpearObj2' : 'BulletIceSpearObj',
    soundName: 'attack_ice_spear',
    hitSound: HitSound.BLADE,
    createForwardDistance: 64,
    afterInitCallback(bullet) {
      bullet.multiMoveSpeed(sizeFactor(cast))
      if (charged) bullet.setHitType(HitType.DAMAGE_THUNDER)
      shakeOnFirstHit(bullet)
      bullet.setHitCallback((_, enemy) => {
        // This stands before the return for dead enemies, which would otherwise skip the reward
        // for a kill.
        if (enemy.isKilled() && enemy.isFroze() && wins(player, P.SKILL_117_KILL_ICE_BO)) createIceBo(player)
        if (enemy.isDead()) return
        // Tested before the freeze below, so an enemy that this very hit freezes does not take the
        // additional strike from it.
        if (enemy.isFroze())
          extraStrike(bullet, enemy, valueOf(player, P.SKILL_117_FREEZE_DAMAGE), HitType.DAMAGE_FREEZE)
        if (freezes) enemy.frozen(player)
      })
    },
  })
}
