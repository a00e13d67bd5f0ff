/*
 * Alternates between a melee whirl and a ranged shot, chosen by the parity of a number passed with
 * the cast. `futureSword` computes the waves and rolls the perks, then hands both to `whirl` or
 * `shoot`, which build their own requests. Both finish in `upgrade`, where two flags say which
 * family of hit effects the bullet gets, so borrowed effects need no second implementation.
 */
import { HitSound, HitType, PropertyType as P, SkillName } from '@/data/vocab'
import { charaPosition, doubledBy, heal, holds, raisedBy, stats, valueOf, wins, world } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { BulletController } from '../core/bullet-controller'
import { shakeOnFirstHit } from '../dispatch/hit-callbacks'
import {
  type Cast,
  fire,
  numberArgument,
  RING,
  recordOf,
  splitAdd,
  type VolleyTable,
  variant,
  wavesOf,
} from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.FUTURE_SWORD]: futureSword }

/** What is rolled once for a cast. */
interface Perks {
  readonly slows: boolean
  readonly shields: boolean
  readonly heals: boolean
}

/**
 * Whirls and shoots in turn; the skill controller passes its count of attacks. Each form has upgrades of its own, and
 * borrows those of the other when the build swaps melee and ranged.
 */
function futureSword(cast: Cast): void {
  const { player } = cast
  const waves = wavesOf(cast)
  // All three are rolled whichever form follows, because either form may borrow the perks of the
  // other.
  const perks: Perks = {
    slows: wins(player, P.SKILL_128_MELEE_SLOW),
    shields: wins(player, P.SKILL_128_MELEE_SHIELD),
    heals: wins(player, P.SKILL_128_RANGE_HEAL),
  }
  // Counts 0, 2 and 4 whirl; 1, 3 and 5 shoot.
  if (numberArgument(cast) % 2 === 0) whirl(cast, waves, perks)
  else shoot(cast, waves, perks)
}

function whirl(cast: Cast, waves: number, perks: Perks): void {
  const { player, skill, level } = cast
  // The whirl has a record of its own for its data and base splits, while the waves and the split
  // bonus still come from the skill that was cast.
  const record = recordOf(SkillName.FUTURE_SWORD_M)
  // Borrowing also takes over the ranged wave upgrade: 2 waves become 4 if both properties are
  // held.
  const borrows = holds(player, P.MELEE_CHANGE_TO_RANGE)
  const charged = holds(player, P.SKILL_128_MELEE_THUNDER)

  fire(cast, {
    skillData: record,
    resourceName: variant(
      'BulletFutureSwordObjM',
      [perks.shields, 'BulletFutureSwordObjM4'],
      [perks.slows, 'BulletFutureSwordObjM3'],
      [charged, 'BulletFutureSwordObjM2'],
    ),
    createNode: 'Bullet6Node',
    soundName: 'attack_future_sword_m',
    hitSound: HitSound.BLADE,
    waveNum: waves * (borrows ? doubledBy(player, P.SKILL_128_RANGE_WAVE_DOUBLE) : 1),
    splitNum: record.getSplitNum(level) + splitAdd(player, skill),
    ...RING,
    createWorldPos: charaPosition(player),
    afterInitCallback(bullet) {
      if (charged) bullet.setHitType(HitType.DAMAGE_THUNDER)
      shakeOnFirstHit(bullet)
      // Melee effects are a given for the whirl; the ranged ones depend on the swap.
      upgrade(bullet, perks, { melee: true, ranged: borrows })
    },
  })
}

function shoot(cast: Cast, waves: number, perks: Perks): void {
  const { player } = cast
  const fiery = holds(player, P.SKILL_128_RANGE_BURN)

  fire(cast, {
    resourceName: variant(
      'BulletFutureSwordObjR',
      [perks.heals, 'BulletFutureSwordObjR4'],
      [fiery, 'BulletFutureSwordObjR2'],
      [holds(player, P.SKILL_128_RANGE_BACK_POWER), 'BulletFutureSwordObjR3'],
    ),
    createNode: 'Bullet6Node',
    soundName: 'attack_future_sword_r',
    waveNum: waves * doubledBy(player, P.SKILL_128_RANGE_WAVE_DOUBLE),
    afterInitCallback(bullet) {
      if (fiery) bullet.setHitType(HitType.DAMAGE_FIRE)
      // The mirror image of the whirl: ranged effects are a given, melee ones need the opposite
      // swap.
      upgrade(bullet, perks, { melee: holds(player, P.RANGE_CHANGE_TO_MELEE), ranged: true })
    },
  })
}

/**
 * With both flags set, the two sets of effects are applied by the same hit callback.
 */
function upgrade(bullet: BulletController, perks: Perks, { melee, ranged }: Record<'melee' | 'ranged', boolean>): void {
  const player = bullet.getFromCharaIndex()
  if (melee) bullet.multiScale(raisedBy(player, P.SKILL_128_MELEE_SCALE_MULTI))
  bullet.setHitCallback((_, enemy) => {
    // Pushing and slowing need a living enemy, whereas the shield and the heal below need a kill,
    // so a dead enemy must not end the callback here.
    if (!enemy.isDead()) {
      // Tested before the slow of this same hit is applied, so that slow cannot earn its own push.
      if (ranged && enemy.isSlowed()) push(bullet, enemy)
      if (melee && perks.slows) enemy.slowDown(player)
    }
    if (!enemy.isKilled()) return
    if (melee && perks.shields) stats().gainShield(player, 1)
    if (ranged && perks.heals) heal(player, 1)
  })
}

function push(bullet: BulletController, enemy: EnemyController): void {
  const player = bullet.getFromCharaIndex()
  const factor = valueOf(player, P.SKILL_128_RANGE_BACK_POWER)
  // The push starts from the character, not the bullet, so enemies are driven away from the player
  // even by a distant shot.
  const from = world().getCharaNode(player)
  // A factor of zero means no push, which lets `upgrade` call this without checking the property.
  // Back power 10 with factor 0.5 adds a force of 5.
  if (factor > 0 && from) enemy.addBackPowerForce(player, from, bullet.getBackPower() * factor)
}
