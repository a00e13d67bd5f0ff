// Rings that swell out around the character.
import { HitType, MinionType, PropertyType as P, SkillName, SpecialWordType } from '@/data/vocab'
import {
  attackOf,
  attackShare,
  charaPosition,
  heal,
  healParty,
  holds,
  hpOf,
  pick,
  raisedBy,
  staggered,
  stats,
  strikeAs,
  valueOf,
  wins,
  world,
  worthOf,
} from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { Vec2 } from '@/engine'
import { onLiving } from '../dispatch/hit-callbacks'
import { countsFrom, fireAbility, RING, recordOf, variant, withAdds } from '../dispatch/requests'
import { createMagicBullet } from './magic-bullets'
import { createThunderBullet } from './thunder'

const THUNDER_GAP = 0.2
/** Of the present hp. */
const FIRE_WAVE_HP_COST = 0.05
/**
 * Multiplied by the wave's index before it is added to the running size.
 */
const FIRE_WAVE_GROWTH = 0.1
const NOVA_ATTACK_SHARE = 0.5

/** Knock-back waves around the character, or around a point where they stay. */
export function createBackPowerBo(player: number, origin?: Readonly<Vec2> | null, waves = 1): void {
  const skill = recordOf(SkillName.BACK_POWER_BO)
  const shields = holds(player, P.GET_SHIELD_BASE_ON_MAX_HP_BY_BACK_POWER_BO_DEAD)
  const holy = holds(player, P.BACK_POWER_BO_CHANGE_TO_HOLY_DAMAGE)
  const stuns = wins(player, P.BACK_POWER_BO_CAN_STUN)
  const strikes = valueOf(player, P.CREATE_THUNDER_BY_BACK_POWER_BO)

  // The counts are spread after the character's position, so a starting point that countsFrom
  // yields for `origin` replaces it.
  fireAbility(player, skill, SpecialWordType.BACK_POWER_BO, {
    resourceName: variant(
      'BulletBackPowerBoObj',
      [stuns, 'BulletBackPowerBoObj2'],
      [holy, 'BulletBackPowerBoObj4'],
      [shields, 'BulletBackPowerBoObj5'],
      [strikes > 0, 'BulletBackPowerBoObj3'],
    ),
    createNode: 'BulletDownNode',
    soundName: 'magic_cast_wave',
    ...RING,
    createWorldPos: charaPosition(player),
    ...countsFrom(origin, player, skill, waves, 1),
    afterInitCallback(wave) {
      // With an origin the wave must stay at that point; without one it is left to go along with
      // the character.
      if (origin) wave.setNotFollow()
      if (holy) wave.setHitType(HitType.DAMAGE_HOLY)
      wave.multiScale(1 + valueOf(player, P.BACK_POWER_BO_SCALE_MULTI))
      // Both factors are added to 1, so a property worth 0 leaves the wave as it was, and a worth
      // of 0.3 gives 1.3 times the damage.
      wave.multiBulletDamage(1 + worthOf(player, P.BACK_POWER_BO_DAMAGE_MULTI_BY_DEFENCE))
      wave.setHitCallback(
        onLiving((_, enemy) => {
          if (stuns) enemy.stunned(player)
          // Taken once at the hit, so the delayed strikes don't have to reach for the enemy's node
          // again.
          const position = enemy.node.worldPosition
          staggered(strikes, 0, THUNDER_GAP, () => createThunderBullet(player, position))
          if (wins(player, P.HEAL_BY_BACK_POWER_BO)) heal(player, 1)
        }),
      )
      // Each wave gives its shield when it ends, and the worth is read at that time. Rounding up
      // turns 7.2 into 8, so a small worth above 0 still gives a whole shield.
      if (shields)
        wave.setDeadCallback(() =>
          stats().gainShield(player, Math.ceil(worthOf(player, P.GET_SHIELD_BASE_ON_MAX_HP_BY_BACK_POWER_BO_DEAD))),
        )
    },
  })
}

export function createMagicBo(player: number): void {
  const skill = recordOf(SkillName.MAGIC_BO)
  // Read once, so that the ring and its missiles share a centre even if the character moves.
  const origin = charaPosition(player)
  fireAbility(player, skill, SpecialWordType.MAGIC_BO, {
    resourceName: 'BulletMagicBoObj',
    createNode: 'BulletDownNode',
    soundName: 'magic_cast_magic_bo',
    ...RING,
    ...withAdds(player, skill, 1, 1),
    createWorldPos: origin,
    // Runs for each ring that is set up, so extra waves bring extra missiles. The value is passed
    // as splits of one wave: 6 makes a ring of 6 missiles before their own bonus.
    afterInitCallback() {
      const missiles = valueOf(player, P.CREATE_MAGIC_BULLET_BY_MAGIC_BO)
      if (missiles > 0) createMagicBullet(player, missiles, 1, origin)
    },
  })
}

export function createFireBo(player: number, waves: number): void {
  const skill = recordOf(SkillName.FIRE_BO)
  // The cost, such as 10 out of 200 hp, is paid before the size is worked out, so a size that goes
  // by remaining hp sees what is left after it. It is paid once, however many waves follow.
  stats().unsourcedDamage(player, FIRE_WAVE_HP_COST * hpOf(player))
  // Kept outside the callback because the waves of one cast share it and it builds up from one to
  // the next.
  let size = 1 + worthOf(player, P.FIRE_BO_SCALE_MULTI_BY_REMAIN_HP)

  fireAbility(player, skill, SpecialWordType.FIRE_BO, {
    resourceName: 'BulletFireBoObj',
    createNode: 'BulletDownNode',
    soundName: 'magic_cast_fire_bo',
    ...RING,
    ...withAdds(player, skill, waves + valueOf(player, P.FIRE_BO_WAVE_ADD), 1),
    createWorldPos: charaPosition(player),
    afterInitCallback(wave, index) {
      if (wins(player, P.SUMMON_MINI_FIRE_MAN_BY_FIRE_BO)) world().createMinion(player, MinionType.MINI_FIRE_MAN, 1)
      // The growth adds up: called with 0, 1, 2 and 3 from a size of 1, the waves get 1, 1.1, 1.3
      // and 1.6.
      if (holds(player, P.FIRE_BO_BIGGER_AND_BIGGER)) size += FIRE_WAVE_GROWTH * index
      wave.multiScale(size)
    },
  })
}

export function createIceBo(player: number, waves = 1, origin?: Readonly<Vec2> | null): void {
  const skill = recordOf(SkillName.ICE_BO)
  fireAbility(player, skill, SpecialWordType.ICE_BO, {
    resourceName: 'BulletIceBoObj',
    createNode: 'BulletDownNode',
    soundName: 'magic_cast_ice_bo',
    ...RING,
    createWorldPos: charaPosition(player),
    ...countsFrom(origin, player, skill, waves, 1),
    afterInitCallback(wave) {
      // Follows the same rule as the knock-back wave: a given origin pins the ring in place.
      if (origin) wave.setNotFollow()
      wave.setHitCallback(onLiving((_, enemy) => enemy.frozen(player)))
    },
  })
}

export function createHolyNova(player: number, waves = 1): void {
  const skill = recordOf(SkillName.HOLY_NOVA)
  // These strikes are dealt once per cast and straight away, apart from the rings, so they don't
  // wait for a ring to reach the enemy or grow with the number of waves.
  pick(valueOf(player, P.HOLY_DAMAGE_BY_HOLY_NOVA), (enemy) => smite(player, enemy, HitType.DAMAGE_HOLY))
  fireAbility(player, skill, SpecialWordType.HOLY_NOVA, {
    resourceName: 'BulletHolyNovaObj',
    createNode: 'Bullet3Node',
    soundName: 'magic_cast_holy_nova',
    ...RING,
    ...withAdds(player, skill, waves, 1),
    afterInitCallback(nova) {
      nova.setHitType(HitType.DAMAGE_HOLY)
      nova.multiScale(raisedBy(player, P.HOLY_NOVA_SCALE_MULTI))
      nova.setHitCallback((_, enemy) => onNovaHit(player, enemy))
    },
  })
}

/**
 * Runs for every enemy a nova hits, living or not. The first part needs a survivor, the last part
 * a kill.
 */
function onNovaHit(player: number, enemy: EnemyController): void {
  if (!enemy.isDead()) {
    if (wins(player, P.HEAL_BY_HOLY_NOVA)) heal(player, 1)
    if (wins(player, P.SLOW_BY_HOLY_NOVA)) enemy.slowDown(player)
    if (holds(player, P.BURN_AND_BURN_DAMAGE_BY_HOLY_NOVA)) {
      enemy.burned(player)
      // Dealt on top of the burning, as a separate strike of fire damage.
      smite(player, enemy, HitType.DAMAGE_FIRE)
    }
  }
  // Checked after the fire strike, so an enemy finished off by it can count as a kill as well. A
  // share of 0.1 with an attack of 50 heals the party for 5.
  const healShare = valueOf(player, P.HEAL_ALL_BY_HOLY_NOVA_KILL)
  if (healShare > 0 && enemy.isKilled()) healParty(player, healShare * attackOf(player))
}

/**
 * The strike is booked under the nova's word type although no bullet deals it, so it counts as
 * part of that ability whichever damage type is used.
 */
function smite(player: number, enemy: EnemyController, type: HitType): void {
  strikeAs({ player, enemy }, attackShare(player, NOVA_ATTACK_SHARE), type, SpecialWordType.HOLY_NOVA)
}
