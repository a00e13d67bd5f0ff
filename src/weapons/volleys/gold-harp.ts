/*
 * Fires notes on every cast and, when `isNthCast` says so, first plays a chord. The chord smites
 * picked enemies directly, without bullets, and then runs the upgrade rows of `onChord`. One
 * `weight` runs through it all: it multiplies the smites, is passed to the rows and selects the
 * louder set of notes.
 */
import { DamageDetailType, HitSound, HitType, PropertyType as P, SkillName } from '@/data/vocab'
import {
  attackShare,
  doubledBy,
  dropCoin,
  horrify,
  miniStars,
  onRandomEnemies,
  pick,
  type Row,
  runRows,
  scaled,
  shadowStrike,
} from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { createHolyArrow } from '../creators'
import { type Cast, fire, isNthCast, pickVariant, type VolleyTable } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.GOLD_HARP]: goldHarp }

const NOTES = ['BulletHolyHeapObj1', 'BulletHolyHeapObj2', 'BulletHolyHeapObj3'] as const
const LOUD_NOTES = ['BulletHolyHeapObj21', 'BulletHolyHeapObj22', 'BulletHolyHeapObj23'] as const

/** What a chord plays besides its holy strikes. */
const onChord: Row[] = [
  onRandomEnemies(P.SKILL_140_SHADOW_STRIKE, shadowStrike),
  onRandomEnemies(P.SKILL_140_FEAR, horrify),
  scaled(P.SKILL_140_MINI_STAR, miniStars),
  scaled(P.SKILL_140_HOLY_ARROW, ({ player }, count) => createHolyArrow(player, count)),
]

/** Stray notes; every few casts are a chord that strikes random enemies. */
function goldHarp(cast: Cast): void {
  const { player, skill } = cast
  const weight = doubledBy(player, P.SKILL_140_DOUBLE_EFFECT)
  if (isNthCast(player, P.WEAPON_GOLD_HEAP_ATTACK_COUNT, skill.getCustomParam(0))) {
    // The weight raises the number of enemies, not the damage: 3 picks at weight 2 ask for 6.
    pick(skill.getCustomParam(1) * weight, (enemy) => smite(cast, enemy))
    runRows(onChord, { player, weight })
  }

  fire(cast, {
    // Passed as a function, so the note can be drawn anew per call instead of once for the volley.
    getResourceNameFunc: () => pickVariant(weight > 1 ? LOUD_NOTES : NOTES),
    createNode: 'Bullet4Node',
    soundName: 'attack_heap',
    accuracyOffset: 20,
  })
}

function smite({ player, skill }: Cast, enemy: EnemyController): void {
  // The damage is a share of the player's attack, so it grows with the build and not with the
  // enemy's hp.
  const damage = attackShare(player, skill.getCustomParam(2))
  enemy.damaged(player, damage, true, HitType.DAMAGE_HOLY, HitSound.NORMAL, DamageDetailType.SKILL, skill.getSkillId())
  // Only a kill by the smite itself drops a coin here; the notes have no such callback.
  if (enemy.isKilled()) dropCoin({ player, enemy })
}
