// The four moves that a sequence of steps and an emote set off. Their caller has taken the price.
import { CreateBulletAimType } from '@/battle/world/create-params'
import { HitType, PropertyType as P, SkillName, SpecialWordType } from '@/data/vocab'
import { maxHpOf, staggered, stats, valueOf } from '@/effects'
import { extraDamage, onLiving } from '../dispatch/hit-callbacks'
import { fireAbility, pickVariant, recordOf, withAdds } from '../dispatch/requests'
import type { ShotKey } from '../shot-keys'
import { createExplodeBullet } from './explosions'

/**
 * Step between the explosions that one first hit sets off: a count of 3 starts them at 0, 0.2 and
 * 0.4.
 */
const EXPLOSION_GAP = 0.2

/**
 * What both kinds of move share. The record and the word go to fireAbility, while waves is only a
 * base that withAdds receives together with the player and the skill.
 */
interface Move {
  record: SkillName
  word: SpecialWordType
  waves: number
}

/** Shot after shot along the aim. */
interface Stream extends Move {
  key: ShotKey
}

/** Rings of uppercuts, each from the right or from the left. */
interface Uppercuts extends Move {
  /**
   * A pair, of which pickVariant chooses one key whenever the resource name is asked for.
   */
  keys: readonly [right: ShotKey, left: ShotKey]
  /**
   * Base number of uppercuts in a ring. Streams have no such field and pass 1 instead.
   */
  splits: number
}

const HADOUKEN: Stream = {
  record: SkillName.HADOUKEN,
  word: SpecialWordType.HADOUKEN,
  key: 'BulletHadoukenObj',
  waves: 5,
}

const ULTRA_HADOUKEN: Stream = {
  record: SkillName.ULTRA_HADOUKEN,
  word: SpecialWordType.ULTRA_HADOUKEN,
  key: 'BulletUltraHadoukenObj',
  waves: 20,
}

const SHORYUKEN: Uppercuts = {
  record: SkillName.SHORYUKEN,
  word: SpecialWordType.SHORYUKEN,
  keys: ['BulletShoryukenRObj', 'BulletShoryukenLObj'],
  waves: 3,
  splits: 6,
}

const ULTRA_SHORYUKEN: Uppercuts = {
  record: SkillName.ULTRA_SHORYUKEN,
  word: SpecialWordType.ULTRA_SHORYUKEN,
  keys: ['BulletUltraShoryukenRObj', 'BulletUltraShoryukenLObj'],
  waves: 10,
  splits: 10,
}

export function createHadouken(player: number): void {
  fireStream(player, HADOUKEN)
}

export function createUltraHadouken(player: number): void {
  fireStream(player, ULTRA_HADOUKEN)
}

export function createShoryuken(player: number): void {
  fireUppercuts(player, SHORYUKEN)
}

export function createUltraShoryuken(player: number): void {
  fireUppercuts(player, ULTRA_SHORYUKEN)
}

/**
 * Turns a stream's settings into one fireAbility request. The spread of withAdds supplies the wave
 * and split numbers, so a key of the same name written after it would override them.
 */
function fireStream(player: number, { record, word, key, waves }: Stream): void {
  const skill = recordOf(record)
  fireAbility(player, skill, word, {
    resourceName: key,
    createNode: 'Bullet2Node',
    soundName: 'magic_cast_hadouken',
    accuracyOffset: 10,
    ...withAdds(player, skill, waves, 1),
    afterInitCallback(shot) {
      // Bound to the first hit, so a shot that goes on to strike more enemies does not set off the
      // explosions again.
      shot.setFirstHitCallback(
        onLiving((position) => {
          // Read at the moment of the hit, not at the cast, so a property gained while the shot is
          // flying counts. A value of 0 leaves nothing to stagger.
          const explosions = valueOf(player, P.CREATE_EXPLODE_BY_HADOKEN_FIRST_HIT)
          staggered(explosions, 0, EXPLOSION_GAP, () => createExplodeBullet(player, position))
        }),
      )
    },
  })
}

function fireUppercuts(player: number, { record, word, keys, waves, splits }: Uppercuts): void {
  const skill = recordOf(record)
  fireAbility(player, skill, word, {
    // A function instead of a fixed name, which leaves the choice between right and left open
    // until a name is needed.
    getResourceNameFunc: () => pickVariant(keys),
    createNode: 'Bullet2Node',
    soundName: 'attack_shoryuken',
    aimType: CreateBulletAimType.Round,
    ...withAdds(player, skill, waves, splits),
    afterInitCallback(uppercut) {
      // Unlike the streams, this reacts to hits in general, so the extra damage is not limited to
      // the first enemy struck.
      uppercut.setHitCallback(
        onLiving((_, enemy) => {
          // A share of the attacking player's own maximum hp, not the enemy's: 0.05 with 400
          // maximum hp puts 20 into calculateDamage. Without the check below, a share of 0 would
          // still send an extra damage request.
          const hpShare = valueOf(player, P.MAX_HP_DAMAGE_BY_SHORYUKEN)
          if (hpShare <= 0) return
          extraDamage(
            uppercut,
            enemy,
            stats().calculateDamage(player, hpShare * maxHpOf(player)),
            HitType.DAMAGE_NORMAL,
          )
        }),
      )
    },
  })
}
