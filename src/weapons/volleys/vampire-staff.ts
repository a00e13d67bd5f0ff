/*
 * Charges the caster a share of the current hp at once, then fires a split volley whose hits may
 * heal. Upgrades are read once per cast and captured by the callbacks, except the max hp share,
 * which drain reads when it heals. Ordinary hits reach drain by a roll, critical ones without a
 * roll when critsDrain was won.
 */
import { HitType, PropertyType as P, SkillName } from '@/data/vocab'
import { doubledBy, heal, pick, roll, stats, valueOf, wins } from '@/effects'
import type { BulletController } from '../core/bullet-controller'
import { extraDamage } from '../dispatch/hit-callbacks'
import { type Cast, fire, splitsOf, type VolleyTable, variant } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.VAMPIRE_STAFF]: vampireStaff }

/** Bats that seek the nearest enemy. They are paid for with hp and may bring some back. */
function vampireStaff(cast: Cast): void {
  const { player, skill } = cast
  const stake = doubledBy(player, P.SKILL_114_DOUBLE_SPLIT_AND_HURT)
  const splitNum = splitsOf(cast) * stake
  // Rounded down before the doubling: 110 hp at a share of 0.05 cost 5, and 10 with a stake of 2,
  // not 11.
  stats().unsourcedDamage(player, Math.floor(stats().getHp(player) * skill.getCustomParam(0)) * stake)
  const critsDrain = wins(player, P.SKILL_114_CRIT_EXTRA_HEAL)
  const poisonVictims = valueOf(player, P.SKILL_114_POISON_RANDOM)
  const extraBleedTime = valueOf(player, P.SKILL_114_MORE_BLEED)

  fire(cast, {
    resourceName: variant(
      'BulletVampireObj',
      [critsDrain, 'BulletVampireObj2'],
      [poisonVictims > 0, 'BulletVampireObj3'],
      [extraBleedTime > 0, 'BulletVampireObj4'],
    ),
    createNode: 'Bullet6Node',
    soundName: 'magic_cast_vampire',
    splitNum,
    afterInitCallback(bullet) {
      bullet.setHitCallback((_, enemy) => {
        if (roll(skill.getCustomParam(1))) drain(player, bullet, poisonVictims)
        if (extraBleedTime > 0 && !enemy.isDead()) enemy.addBleedTime(extraBleedTime)
      })
      if (critsDrain) bullet.setCritCallback(() => drain(player, bullet, poisonVictims))
    },
  })
}

function drain(player: number, bullet: BulletController, poisonVictims: number): void {
  const maxHpShare = valueOf(player, P.SKILL_114_HEAL_MAX_HP)
  // Without a share the heal is a flat 1 hp, and the poison damage is calculated from the same
  // amount.
  const amount = maxHpShare > 0 ? stats().getMaxHp(player) * maxHpShare : 1
  heal(player, amount)
  pick(poisonVictims, (enemy) =>
    extraDamage(bullet, enemy, stats().calculateDamage(player, amount), HitType.DAMAGE_POISON),
  )
}
