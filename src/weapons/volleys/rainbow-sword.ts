/*
 * Fires one slash per cast and throws rainbow arrows along with it. The arrow count is worked out
 * once at the cast and kept in a closure, so the opening volley and any volley won by a kill are
 * equally large. Each hit first passes a living enemy to dazzle for elemental and control extras,
 * then looks at whether the enemy was killed and rolls for the rewards.
 */
import { HitSound, HitType, PropertyType as P, SkillName } from '@/data/vocab'
import { doubledBy, freeze, healOne, horrify, shieldOne, slow, stats, stun, valueOf, wins } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { BulletController } from '../core/bullet-controller'
import { createRainbowArrowInDirection } from '../creators'
import { extraStrike, shakeOnFirstHit } from '../dispatch/hit-callbacks'
import { type Cast, fire, pickVariant, sizeFactor, type VolleyTable } from '../dispatch/requests'

/**
 * The table can name rainbowSword above its definition because function declarations are hoisted;
 * as a const arrow it would fail when the module loads.
 */
export const volleys: VolleyTable = { [SkillName.RAINBOW_SWORD]: rainbowSword }

const ELEMENTS = [HitType.DAMAGE_FIRE, HitType.DAMAGE_FREEZE, HitType.DAMAGE_POISON, HitType.DAMAGE_THUNDER]
const CONTROLS = [slow, stun, horrify, freeze]
/**
 * These are called with the player alone, whereas CONTROLS also get the enemy, so an effect that
 * needs a target does not belong here.
 */
const REWARDS = [healOne, shieldOne]

/** A slash, and rainbow arrows by the cooldown stat. */
function rainbowSword(cast: Cast): void {
  const { player, skill } = cast
  const arrows =
    stats().getWeaponWorth(player, SkillName.RAINBOW_SWORD, skill) * doubledBy(player, P.SKILL_136_DOUBLE_NUM)
  const shootArrows = () => {
    // A worth of 3 with a doubling factor of 2 throws 6 arrows; a worth of 0 throws none, here or
    // on a kill.
    if (arrows > 0) createRainbowArrowInDirection(player, arrows)
  }
  shootArrows()

  fire(cast, {
    resourceName: 'BulletRainbowSwordObj',
    createNode: 'Bullet4Node',
    soundName: 'attack_rainbow',
    hitSound: HitSound.BLADE,
    createForwardDistance: 84,
    afterInitCallback(bullet) {
      bullet.multiMoveSpeed(sizeFactor(cast))
      shakeOnFirstHit(bullet)
      bullet.setHitCallback((_, enemy) => {
        if (!enemy.isDead()) dazzle(player, bullet, enemy)
        // Asked after dazzle, so the answer takes in what the extra strike has already done to the
        // enemy.
        if (!enemy.isKilled()) return
        if (wins(player, P.SKILL_136_KILL_SHOT)) shootArrows()
        if (wins(player, P.SKILL_136_HEAL_SHIELD)) pickVariant(REWARDS)({ player })
      })
    },
  })
}

function dazzle(player: number, bullet: BulletController, enemy: EnemyController): void {
  const share = valueOf(player, P.SKILL_136_ELEMENT_DAMAGE)
  if (share > 0) extraStrike(bullet, enemy, share, pickVariant(ELEMENTS))
  if (wins(player, P.SKILL_136_CONTROL)) pickVariant(CONTROLS)({ player, enemy })
}
