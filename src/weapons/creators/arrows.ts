// Small magic arrows: three kinds, each fired as a ring that spins out or as a fan along the aim.
import type { SoundName } from '@/app/audio/sound-table'
import { CreateBulletAimType } from '@/battle/world/create-params'
import { Utils } from '@/core/utils'
import type { SkillData } from '@/data/records'
import { HitSound, HitType, PropertyType as P, SignType, SkillName, SpecialWordType } from '@/data/vocab'
import { attackShare, doubledBy, heal, holds, roll, solidDamageBy, stats, valueOf, wins, worthOf } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { Vec2 } from '@/engine'
import type { BulletController } from '../core/bullet-controller'
import { extraDamage } from '../dispatch/hit-callbacks'
import { countsFrom, fireAbility, pickVariant, recordOf, type Shape, withAdds } from '../dispatch/requests'
import type { ShotKey } from '../shot-keys'
import { createExplodeBullet } from './explosions'
import { createLightingChain } from './lightning-chain'
import { createWildMagic } from './wild-magic'

/**
 * Chance that a shadow arrow's hit calls holy arrows, or the other way round, once the build has
 * the property for it.
 */
const OTHER_KIND_CHANCE = 0.2
/**
 * Share of the player's attack that a shadow arrow adds as holy damage, and a holy arrow as shadow
 * damage.
 */
const OTHER_KIND_ATTACK_SHARE = 0.2

/**
 * Limits the keys to arrow prefabs, so the compiler also checks the key that is put together from
 * a colour number.
 */
type ArrowKey = Extract<ShotKey, `BulletArrowObj${string}`>

interface ArrowHit {
  readonly player: number
  readonly arrow: BulletController
  readonly enemy: EnemyController
}

/**
 * What sets one kind of arrow apart; everything else is shared in `arrowShape` and `onArrowHit`. A
 * hook that is left out is skipped.
 */
interface ArrowKind {
  key: ArrowKey
  sound: SoundName
  word: SpecialWordType
  setUp?(player: number, arrow: BulletController): void
  onFirstHit?(hit: ArrowHit): void
  onLivingHit?(hit: ArrowHit): void
  onKill?(hit: ArrowHit): void
}

/**
 * Without a bow the arrows use the rainbow arrow's record at level 1.
 */
interface Fan {
  count: number
  waves: number
  bow?: SkillData | null
}

/**
 * Builds a first-hit effect from the name of an enemy method. The hit itself may have killed the
 * enemy, and a dead one gets no status.
 */
const ifLiving =
  (status: 'burned' | 'bleeded' | 'frozen' | 'poisoned' | 'stunned') =>
  ({ player, enemy }: ArrowHit) => {
    if (!enemy.isDead()) enemy[status](player)
  }

/** The colours in the order of their prefabs: the property that enhances each, and what its first hit then does. */
const COLOURS: readonly [P, (hit: ArrowHit) => void][] = [
  [P.RAINBOW_ARROW_CAN_EXPLODE, ({ player, arrow }) => createExplodeBullet(player, arrow.node.worldPosition)],
  [P.RAINBOW_ARROW_CAN_BURN, ifLiving('burned')],
  [P.RAINBOW_ARROW_CAN_BLEED, ifLiving('bleeded')],
  [P.RAINBOW_ARROW_CAN_LIGHTING_CHAIN, ({ player, enemy }) => createLightingChain(player, enemy.node)],
  [P.RAINBOW_ARROW_CAN_GET_SHIELD, ({ player }) => stats().gainShield(player, 1)],
  [P.RAINBOW_ARROW_CAN_FREEZE, ifLiving('frozen')],
  [P.RAINBOW_ARROW_CAN_POISON, ifLiving('poisoned')],
  [P.RAINBOW_ARROW_CAN_STUN, ifLiving('stunned')],
]

/** Rolls the one colour of a volley. */
function rainbowArrow(player: number): ArrowKind {
  // Colours count from 1, as the prefab names do, but the table from 0: colour 3 takes
  // `COLOURS[2]`, the bleeding one, and the key ends in `_3`. Keep the order of the table in step
  // with the prefabs.
  const colour = pickVariant([1, 2, 3, 4, 5, 6, 7, 8])
  const [property, effect] = COLOURS[colour - 1]
  // Decides both the prefab and the effect, so an arrow that looks enhanced is also the one that
  // acts on its first hit.
  const enhanced = holds(player, property)
  return {
    key: `${enhanced ? 'BulletArrowObj2' : 'BulletArrowObj'}_${colour}`,
    sound: 'throw_all',
    word: SpecialWordType.RAINBOW_ARROW,
    onFirstHit: enhanced ? effect : undefined,
  }
}

/** An arrow that another one called does not call a third: the chain is one arrow long. */
const CALLED_SHADOW_ARROW: ArrowKind = {
  key: 'BulletArrowObj_9',
  sound: 'shoot_arrow_shadow',
  word: SpecialWordType.SHADOW_ARROW,
  setUp(player, arrow) {
    arrow.setHitType(HitType.DAMAGE_SHADOW)
    arrow.multiBackPower(1 + worthOf(player, P.BACK_POWER_MULTI_FOR_EACH_DODGE))
  },
  // Shadow and holy arrows can call each other in turn; the roll against `OTHER_KIND_CHANCE` at
  // each step is what lets such a series die out.
  onLivingHit({ player, arrow, enemy }) {
    if (holds(player, P.HOLY_DAMAGE_BY_SHADOW_ARROW)) {
      extraDamage(arrow, enemy, attackShare(player, OTHER_KIND_ATTACK_SHARE), HitType.DAMAGE_HOLY)
    }
    // The property is both the switch and the number of arrows called, so 0 means none and makes
    // no roll.
    const count = valueOf(player, P.CREATE_HOLY_ARROW_BY_SHADOW_ARROW)
    if (count > 0 && roll(OTHER_KIND_CHANCE)) createHolyArrowInDirection(player, count)
  },
}

/**
 * Adds only the first-hit call to the kind above, so a change to the shared hooks there reaches
 * both.
 */
const SHADOW_ARROW: ArrowKind = {
  ...CALLED_SHADOW_ARROW,
  onFirstHit({ player }) {
    if (wins(player, P.CREATE_SHADOW_ARROW_WHEN_SHADOW_ARROW_HIT)) {
      // The last argument picks `CALLED_SHADOW_ARROW`, which has no first-hit hook and so cannot
      // repeat this call.
      createShadowArrowInDirection(player, 1, 1, true)
    }
  },
}

const HOLY_ARROW: ArrowKind = {
  key: 'BulletArrowObj_10',
  sound: 'magic_cast_star_drop',
  word: SpecialWordType.HOLY_ARROW,
  setUp: (_, arrow) => arrow.setHitType(HitType.DAMAGE_HOLY),
  onLivingHit({ player, arrow, enemy }) {
    if (wins(player, P.HEAL_BY_HOLY_ARROW)) heal(player, 1)
    if (holds(player, P.SHADOW_DAMAGE_BY_HOLY_ARROW)) {
      extraDamage(arrow, enemy, attackShare(player, OTHER_KIND_ATTACK_SHARE), HitType.DAMAGE_SHADOW)
    }
    const count = valueOf(player, P.CREATE_SHADOW_ARROW_BY_HOLY_ARROW)
    // The chain is left allowed here, so these shadow arrows may each call one more on their first
    // hit.
    if (count > 0 && roll(OTHER_KIND_CHANCE)) createShadowArrowInDirection(player, count)
  },
  onKill({ player }) {
    if (wins(player, P.WILD_MAGIC_BY_HOLY_ARROW_KILL)) createWildMagic(player, 1)
  },
}

/**
 * The colour is rolled once for each call, before the arrows are fired, so the whole ring has the
 * same one.
 */
export function createRainbowArrow(player: number, count: number, origin?: Readonly<Vec2> | null): void {
  createArrowRing(rainbowArrow(player), player, count, origin)
}

export function createRainbowArrowInDirection(player: number, count: number, waves = 1, bow?: SkillData | null): void {
  createArrowFan(rainbowArrow(player), player, { count, waves, bow })
}

export function createShadowArrow(player: number, count: number): void {
  createArrowRing(SHADOW_ARROW, player, count)
}

/**
 * `noChain` is meant for an arrow that was itself called by a shadow arrow.
 */
export function createShadowArrowInDirection(
  player: number,
  count: number,
  waves = 1,
  noChain = false,
  bow?: SkillData | null,
): void {
  createArrowFan(noChain ? CALLED_SHADOW_ARROW : SHADOW_ARROW, player, { count, waves, bow })
}

export function createHolyArrow(player: number, count: number, origin?: Readonly<Vec2> | null): void {
  createArrowRing(HOLY_ARROW, player, count, origin)
}

export function createHolyArrowInDirection(player: number, count: number, waves = 1, bow?: SkillData | null): void {
  createArrowFan(HOLY_ARROW, player, { count, waves, bow })
}

/** The count becomes waves, each turned on from the last. */
function createArrowRing(kind: ArrowKind, player: number, count: number, origin?: Readonly<Vec2> | null): void {
  // Shadow and holy arrows are fired from this record too; only their key, sound, word and hooks
  // differ.
  const skill = recordOf(SkillName.RAINBOW_ARROW)
  const counts = countsFrom(origin, player, skill, count + valueOf(player, P.TINY_ARROW_NUM_ADD), 1)
  // Only the waves are doubled or merged. The result must be set after `counts` is spread below,
  // or the old number would win.
  const [waveNum, damageFactor] = multiplyOrMerge(player, counts.waveNum)
  fireAbility(player, skill, kind.word, {
    ...arrowShape(kind, player, damageFactor, false),
    ...counts,
    waveNum,
    aimType: CreateBulletAimType.Rotate,
  })
}

/** The count becomes splits. A bow that fires these passes its own record, and with it its level and upgrades. */
function createArrowFan(kind: ArrowKind, player: number, { count, waves, bow }: Fan): void {
  // The record also decides which additions apply, so a bow's arrows get those of the bow.
  const skill = bow ?? recordOf(SkillName.RAINBOW_ARROW)
  const counts = withAdds(player, skill, waves, count + valueOf(player, P.TINY_ARROW_NUM_ADD))
  // Merging works on the splits alone: three waves of five arrows become three waves of one.
  const [splitNum, damageFactor] = multiplyOrMerge(player, counts.splitNum)
  fireAbility(player, skill, kind.word, {
    ...arrowShape(kind, player, damageFactor, Boolean(bow)),
    ...counts,
    splitNum,
    skillLevel: bow ? stats().getSkillLevel(player, bow.getSkillId()) : 1,
    accuracyOffset: 10,
  })
}

/** The build may double the arrows, and may then merge them into a single one that hits for all. */
function multiplyOrMerge(player: number, count: number): [count: number, damageFactor: number] {
  // Doubling comes first, so a merged arrow profits from it. With 5 arrows, a doubling and 0.3 per
  // arrow, the result is one arrow with a damage factor of 1 + 10 * 0.3 = 4; without merging it is
  // 10 arrows with a factor of 1.
  const arrows = count * doubledBy(player, P.TINY_ARROW_NUM_DOUBLE)
  const damagePerArrow = valueOf(player, P.MINI_ARROW_FORCE_1_NUM)
  return damagePerArrow > 0 ? [1, 1 + arrows * damagePerArrow] : [arrows, 1]
}

function arrowShape(kind: ArrowKind, player: number, damageFactor: number, fromBow: boolean): Shape<ArrowKey> {
  return {
    resourceName: kind.key,
    soundName: kind.sound,
    hitSound: HitSound.ARROW,
    // Runs for an arrow once it is set up. The kind's own hook goes first, and the factors for all
    // small arrows are multiplied on top of it.
    afterInitCallback(arrow) {
      kind.setUp?.(player, arrow)
      arrow.multiBulletDamage(damageFactor)
      arrow.multiBackPower(1 + valueOf(player, P.MINI_ARROW_BACK_POWER_MULTI))
      arrow.multiTotalLifeTime(1 + valueOf(player, P.MINI_ARROW_LIFT_TIME_MULTI))
      if (holds(player, P.MINI_ARROW_CAN_BOUNCE_WALL)) arrow.setCanBounceWall(true)
      // `fromBow` keeps this upgrade, and the solid damage in `onArrowHit`, away from arrows that
      // other effects call.
      if (fromBow && holds(player, P.SKILL_102_DOUBLE_CRIT)) arrow.multiCritMultiRate(2)
      arrow.setFirstHitCallback((_, enemy) => kind.onFirstHit?.({ player, arrow, enemy }))
      arrow.setHitCallback((_, enemy) => onArrowHit(kind, { player, arrow, enemy }, fromBow))
    },
  }
}

function onArrowHit(kind: ArrowKind, hit: ArrowHit, fromBow: boolean): void {
  const { player, arrow, enemy } = hit
  // Stands before the check for death, so a hit that kills can also win the extra hit.
  if (wins(player, P.DAMAGE_COUNT_TEMP_ADD_WHEN_TINY_ARROW_HIT)) arrow.addExtraDamageCount(1)
  if (!enemy.isDead()) {
    if (fromBow) solidDamageBy(player, P.SKILL_102_SOLID_DAMAGE, enemy)
    if (wins(player, P.RANDOM_MARK_BY_MINI_ARROW)) enemy.showSign(Utils.randomPick(SignType, 1)[0], player)
    kind.onLivingHit?.(hit)
  }
  // Asked only now because the steps above may deal further damage, and a kill by them should
  // count as well.
  if (!enemy.isKilled()) return
  if (wins(player, P.HEAL_BY_MINI_ARROW_KILL)) heal(player, 1)
  kind.onKill?.(hit)
}
