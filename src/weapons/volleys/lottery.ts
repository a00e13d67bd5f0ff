/*
 * Draws minions from a weighted table over the duration of the skill. The cast settles the number
 * of draws and the table, then each draw summons its prize and shows the tier. Draws also keep a
 * streak of low prizes on the character, and the next cast reads it to decide whether the low tier
 * is left out.
 */
import { Utils } from '@/core/utils'
import { HitType, MinionType, PropertyType as P, SkillName } from '@/data/vocab'
import { holds, popUp, staggered, stats, wins, world, worthOf } from '@/effects'
import type { Cast, VolleyTable } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.LOTTERY]: lottery }

const MOST_DRAWS = 15
const LOW_TIER = 1
const LOW_STREAK_ENDS_AT = 3

const M = MinionType
/**
 * The weight belongs to each kind, not to the row, so a row with four kinds at 10 adds 40. The
 * whole table sums to 565, of which the low tier holds 400.
 */
const PRIZES = [
  { tier: 1, weight: 300, kinds: [M.NORMAL] },
  { tier: 1, weight: 100, kinds: [M.SKELETON] },
  { tier: 2, weight: 30, kinds: [M.MINI_ICE_MAN, M.SKELETON_ARCHER] },
  { tier: 2, weight: 10, kinds: [M.TOTEM_FIRE, M.TOTEM_POISON, M.TOTEM_FREEZE, M.TOTEM_THUNDER] },
  { tier: 3, weight: 10, kinds: [M.MAGA, M.WARRIOR, M.GUARD, M.SKELETON_MAGE, M.MINI_FIRE_MAN] },
  { tier: 4, weight: 3, kinds: [M.DEAD_GOD, M.DOGGY, M.EARTH_SPIDER, M.CHARM_SPIDER] },
  { tier: 5, weight: 1, kinds: [M.INVINCIBLE_CAT, M.BEAR, M.HELL_DOG] },
].flatMap(({ tier, weight, kinds }) => kinds.map((kind) => [{ kind, tier }, weight] as const))
const BETTER_PRIZES = PRIZES.filter(([{ tier }]) => tier > LOW_TIER)

/** Fires nothing: each wave rolls a kind of minion, and the splits say how many come. The build adds to neither. */
function lottery(cast: Cast): void {
  const { player, skill, level } = cast
  // Must come before the table is chosen, because isLowTierBarred asks whether the player is
  // crazy.
  if (wins(player, P.SKILL_1801_CRAZY)) stats().triggerCrazy(player)
  const draws = Math.min(skill.getWaveNum(level) + worthOf(player, P.SKILL_1801_MONEY_WAVE), MOST_DRAWS)
  // Chosen once for all draws, so a streak that reaches 3 in the middle of a cast changes nothing
  // until the next one.
  const prizes = isLowTierBarred(player) ? BETTER_PRIZES : PRIZES
  // The gap shrinks as draws are added: a duration of 3 with 6 draws gives 0.5.
  staggered(draws, 0, skill.getDuration(level) / draws, () => draw(cast, prizes))
}

function isLowTierBarred(player: number): boolean {
  // Without a character controller the streak counts as 0.
  const lowStreak = world().getCharaController(player)?.getLotteryContinusLowCount() ?? 0
  if (holds(player, P.SKILL_1801_3_NO_LOW) && lowStreak >= LOW_STREAK_ENDS_AT) return true
  return holds(player, P.SKILL_1801_CRAZY_NO_LOW) && stats().isCrazy(player)
}

function draw({ player, skill, level }: Cast, prizes: typeof PRIZES): void {
  const [{ kind, tier }] = Utils.randomPickWithWeight(prizes, 1)
  const chara = world().getCharaController(player)
  // The streak is kept whether or not the player holds the upgrade that uses it. A single prize of
  // tier 2 or above ends it.
  if (tier === LOW_TIER) chara?.addLotteryContinusLowCount()
  else chara?.resetLotteryContinusLowCount()
  world().createMinion(player, kind, skill.getSplitNum(level))
  popUp(player, HitType.TEXT_LOTTERY, tier)
}
