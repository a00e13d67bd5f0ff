// What follows a cast that another cast has caused.
import { EffectType, HitType, PropertyType as P } from '@/data/vocab'
import {
  after,
  bleed,
  chance,
  countsForTheDay,
  ECHO_DELAY,
  has,
  healAmount,
  iceWaves,
  miniStars,
  onRandomEnemies,
  poison,
  type Row,
  repeat,
  shadowArrowRing,
  sign,
  stats,
  swiftCast,
  type Trigger,
  world,
} from '@/effects'
import type { CharaSkillCommonController } from './common-skill'

/**
 * Carries the controller that has just cast, so that a row can make it cast again or name its
 * skill as the source of a linked cast.
 */
interface ExtraCast extends Trigger {
  readonly skill: CharaSkillCommonController
}

/**
 * Run by `multiAttack` after its own volley. The first row repeats through `inAttack`, which
 * ignores the cooldown and runs neither `afterAttack` nor these rows, so that repeat cannot roll
 * for a further multi cast. Holy damage starts from a tenth of maximum health: 500 health puts 50
 * into `calculateDamage`.
 */
export const afterMultiCast: Row<ExtraCast>[] = [
  chance(P.MULTI_CAST_BY_MULTI_CAST, ({ skill }) => after(ECHO_DELAY, () => skill.inAttack())),
  chance(P.LINKED_CAST_BY_MULTI_CAST, ({ skill }) =>
    after(ECHO_DELAY, () => skill._fromController.triggerLinkedCast(skill._skillData.getSkillId())),
  ),
  chance(P.CREATE_MIFA_BALL_BY_MULTI_CAST, ({ player }) =>
    after(ECHO_DELAY, () => world().shots.createMifaBall(player, 1)),
  ),
  has(P.HEAL_BY_MULTI_CAST, healAmount),
  has(P.CREATE_MINI_STAR_BY_MULTI_CAST, miniStars),
  has(P.CREATE_GOD_SWORD_BY_MULTI_CAST, ({ player }, count) => world().shots.createGodSword(player, count)),
  sign(P.PREPARE_SIGN_RANDOM_BY_MULTI_CAST, EffectType.PREPARE_SIGN),
  repeat(P.CREATE_THUNDER_RADNOM_BY_MULTI_CAST, ({ player }) =>
    world().shots.createThunderBullet(player, world().getRandWorldPosInMap()),
  ),
  onRandomEnemies(P.POISON_RANDOM_BY_MULTI_CAST, poison),
  onRandomEnemies(P.HOLY_DAMAGE_BY_MULTI_CAST, ({ player, enemy }) =>
    enemy.damaged(player, stats().calculateDamage(player, 0.1 * stats().getMaxHp(player)), true, HitType.DAMAGE_HOLY),
  ),
  countsForTheDay(P.HOLY_BO_BY_TIME_BASE_ON_MULTI_CAST),
]

/**
 * Run by `linkedAttack` in place of the multi cast rows, so what is granted for one kind of extra
 * cast does not follow from the other.
 */
export const afterLinkedCast: Row<ExtraCast>[] = [
  chance(P.SWIFT_CAST_BY_LINKED_CAST, swiftCast),
  onRandomEnemies(P.BLEED_RANDOM_BY_LINKED_CAST, bleed),
  has(P.CREATE_SHADOW_ARROW_BY_LINKED_CAST, shadowArrowRing),
  has(P.CREATE_ICE_RING_BY_LINKED_CAST, iceWaves),
]
