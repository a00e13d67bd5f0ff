// What happens after every so many units, whether walked, dashed or pushed.
import { EffectType, PropertyType as P, SkillName, SkillRange, SkillType } from '@/data/vocab'
import {
  after,
  at,
  block,
  type CharaTrigger,
  chainLightning,
  chaosStones,
  type Effect,
  explosion,
  fireOwned,
  freeze,
  groundFire,
  healAmount,
  holyWaves,
  ifAny,
  inTurn,
  mapPoint,
  miniStars,
  nTimes,
  ownPlace,
  owns,
  per,
  phantom,
  pick,
  poisonSmoke,
  potentialOf,
  rainbowArrowRing,
  randomEnemyPlace,
  roll,
  shield,
  signRandomEnemies,
  stats,
  stun,
  swiftCast,
  thunderBalls,
  thunderStrike,
  toRandomEnemies,
  valueOf,
  when,
  wildMagic,
  windAttack,
} from '@/effects'
import { runSprintEffects } from './sprint'

/** These effects would hide the character, so they appear this much later, when it has moved on. */
const TRAIL_DELAY = 0.2

/**
 * The property's value is handed to the effect as its second argument, so the same number says
 * whether the row is held and how strong it is.
 */
interface Milestone {
  readonly distance: number
  readonly property: P
  readonly effect: Effect<CharaTrigger>
}

const every = (distance: number, property: P, effect: Effect<CharaTrigger>) => ({ distance, property, effect })

/**
 * The place is chosen before the wait, so the effect appears where the character was when the
 * distance was reached and not where it stands afterwards.
 */
const trail = (create: typeof explosion) =>
  at(ownPlace, (player, place) => after(TRAIL_DELAY, () => create(player, place)))

/**
 * Runs the follow-up of a melee attack without an attack, hence the skill type None.
 */
const emptyMeleeAttack = ({ chara }: CharaTrigger) => chara._afterAttackEffect(SkillType.None, SkillRange.MELEE)

/**
 * The position in this list is the only link between a row and its distance in the Odometer.
 * Several rows can come due in the same call and then fire from top to bottom. Rows with equal
 * distances still count apart, since each is reset only when it fires itself.
 */
const milestones: readonly Milestone[] = [
  every(100, P.BURN_FOOT, at(ownPlace, groundFire)),
  every(100, P.CREATE_POISON_SMOKE_BY_MOVE, trail(poisonSmoke)),
  every(100, P.EXPLODE_BY_MOVE, trail(explosion)),
  every(2000, P.CREATE_RAINBOW_ARROW_BY_MOVE, rainbowArrowRing),
  every(2000, P.SWIFT_CAST_BY_MOVE, nTimes(swiftCast)),
  every(5000, P.GET_BLOCK_BY_MOVE, block),
  every(1000, P.CREATE_QTE_SIGN_BY_MOVE, signRandomEnemies(EffectType.QTE_SIGN)),
  every(1000, P.CREATE_TOGETHER_SIGN_BY_MOVE, signRandomEnemies(EffectType.TOGETHER_SIGN)),
  every(1000, P.OX_SIGN_RANDOM_BY_MOVE, signRandomEnemies(EffectType.OX_SIGN)),
  every(1000, P.THUNDER_SIGN_RANDOM_BY_MOVE, signRandomEnemies(EffectType.THUNDER_SIGN)),
  every(1000, P.HEAL_BY_MOVE, healAmount),
  every(1000, P.GET_SHIELD_BY_MOVE, shield),
  every(5000, P.CREATE_THUNDER_BALL_BY_MOVE, thunderBalls),
  every(2500, P.CREATE_CHAOS_STONE_RAIN_BY_MOVE_BASE_ON_POTENTIAL, per(potentialOf, ifAny(chaosStones))),
  every(2500, P.CREATE_CHAOS_STONE_RAIN_BY_MOVE, chaosStones),
  every(1000, P.EMPTY_MELEE_ATTACK_BY_MOVE, inTurn(emptyMeleeAttack)),
  every(2000, P.EMPTY_SPRINT_BY_MOVE, runSprintEffects),
  every(1000, P.HOLY_BO_BY_MOVE, holyWaves),
  every(
    1000,
    P.SKILL_142_MOVE_ATTACK,
    when(owns(SkillName.MAGIC_HORN), ({ player }) => fireOwned(player, SkillName.MAGIC_HORN)),
  ),
  every(5000, P.WILD_MAGIC_1_BY_MOVE, inTurn(wildMagic)),
  every(2500, P.CREATE_LIGHTING_CHAIN_RANDOM_BY_MOVE, toRandomEnemies(chainLightning)),
  every(2500, P.STUN_RANDOM_BY_MOVE, toRandomEnemies(stun)),
  every(2500, P.CREATE_THUNDER_BY_MOVE, nTimes(at(randomEnemyPlace, thunderStrike))),
  every(2500, P.FREEZE_BY_MOVE, toRandomEnemies(freeze)),
  every(1000, P.CREATE_RANDOM_SIGN_BY_MOVE, signRandomEnemies()),
  every(1500, P.CREATE_PHANTOM_BY_MOVE, at(ownPlace, phantom)),
  every(2000, P.CREATE_PHANTOM_RANDOM_BY_MOVE, nTimes(at(mapPoint, phantom))),
  every(1000, P.MOVE_SEEM_EMOJI, ({ chara }) => chara.afterEmojiEffect()),
  every(2000, P.CREATE_MINI_STAR_BY_MOVE, miniStars),
  every(1000, P.WIND_ATTACK_BY_MOVE_BASE_ON_DODGE, (trigger, count) => {
    // One roll on the dodge rate decides for the whole count: either all the picked enemies get a
    // wind attack or none does.
    if (roll(stats().getDodgeRate(trigger.player)))
      pick(count, (enemy) => windAttack(trigger.player, enemy.node.worldPosition))
  }),
]

/** The distance counts for every row, held or not, and from day to day: a new effect may fire at once. */
export class Odometer {
  /**
   * One running distance per milestone, under the same index. The list is fixed, so the indexes
   * stay matched for the life of the object.
   */
  private readonly covered = new Float64Array(milestones.length)

  /**
   * Only adds up and fires nothing. Several movements can be added before fireDueRows looks at the
   * sums.
   */
  add(distance: number): void {
    for (let i = 0; i < this.covered.length; i++) this.covered[i] += distance
  }

  fireDueRows(trigger: CharaTrigger): void {
    for (let i = 0; i < milestones.length; i++) {
      const { property, distance, effect } = milestones[i]
      // The property is read only once the distance is exceeded, which spares the lookup for rows
      // that are not due. The comparison is strict: at exactly 1000 units a row for 1000 waits for
      // the next bit of movement.
      const value = this.covered[i] > distance ? valueOf(trigger.player, property) : 0
      // Leaves before the reset, so a row without its property keeps the distance it has gathered.
      if (value <= 0) continue
      // Set to 0 and not reduced by the distance: 2600 units on a row for 1000 fire it once, and
      // the other 1600 are dropped. The reset comes before the effect, so movement that the effect
      // itself causes counts toward the next round and cannot find this row still due.
      this.covered[i] = 0
      effect(trigger, value)
    }
  }
}
