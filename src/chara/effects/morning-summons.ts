// The minions with which a day begins. The trigger's weight is what doubles them.
import { CustomBlessType, MinionType, PropertyType as P, SkillName } from '@/data/vocab'
import {
  amount,
  applyRows,
  defenceOf,
  has,
  holds,
  minions,
  type Row,
  scaled,
  spendSummonBlessing,
  stats,
  totems,
  type Trigger,
  valueOf,
  world,
} from '@/effects'
import { BattleConfigDataManager } from '@/managers'

const SEALS_FOR_DRAVOK = 5

/**
 * Built once for both Dravok rows below, which differ only in when they call him.
 */
const dravok = amount(1, minions(MinionType.VICE_DRAVOK))

const summons: Row[] = [
  plainMinions,
  scaled(P.MINION_CREATE_9902_ON_DAY_START, minions(MinionType.SKELETON)),
  ({ player, weight = 1 }) => {
    // What the pack has gained for good is added before weighting: a value of 1 and a growth of 2
    // at weight 2 ask for 6 dogs.
    const grown = stats().getForeverChangedValue(player, P.SUMMON_DOG_NUM_FOREVER_ADD_ON_DAY_START)
    world().createMinion(
      player,
      MinionType.DOGGY,
      (valueOf(player, P.MINION_CREATE_9903_ON_DAY_START) + grown) * weight,
    )
  },
  scaled(P.MINION_CREATE_9904_ON_DAY_START, minions(MinionType.DEAD_GOD)),
  scaled(P.MINION_CREATE_9905_ON_DAY_START, minions(MinionType.SKELETON_ARCHER)),
  scaled(P.MINION_CREATE_9906_ON_DAY_START, minions(MinionType.SKELETON_MAGE)),
  scaled(P.CREATE_CAT_ON_DAY_START, minions(MinionType.INVINCIBLE_CAT)),
  has(P.SUMMON_BEAR_ON_DAY_START, amount(1, minions(MinionType.BEAR))),
  scaled(P.SUMMON_TOTEM_ON_DAY_START, totems),
  scaled(P.SUMMON_MAGE_ON_DAY_START, minions(MinionType.MAGA)),
  scaled(P.SUMMON_WARRIOR_ON_DAY_START, minions(MinionType.WARRIOR)),
  scaled(P.SUMMON_GUARD_ON_DAY_START, minions(MinionType.GUARD)),
  scaled(P.SUMMON_EARTH_SPIDER_ON_DAY_START, minions(MinionType.EARTH_SPIDER)),
  scaled(P.SUMMON_CHARM_SPIDER_ON_DAY_START, minions(MinionType.CHARM_SPIDER)),
  scaled(P.SUMMON_TURRET_ON_DAY_START, minions(MinionType.TURRET)),
  has(P.SUMMON_VICE_DRAVOK_ON_DAY_START, (trigger, seals) => {
    if (seals >= SEALS_FOR_DRAVOK) dravok(trigger)
  }),
  has(P.SUMMON_VICE_DRAVOK_WITH_NO_SEAL, (trigger) => {
    // A player who holds the seal property is left to the row above, so the two rows never both
    // summon him.
    if (!holds(trigger.player, P.SUMMON_VICE_DRAVOK_ON_DAY_START)) dravok(trigger)
  }),
]

export function summonForTheDay({ player }: Trigger): void {
  // The blessing is spent here, before any row runs, and its factor multiplies with the
  // property's: 2 and 2 make a weight of 4.
  const weight = spendSummonBlessing(player) * (holds(player, P.SUMMON_DOUBLE_ON_DAY_START) ? 2 : 1)
  applyRows(summons, { player, weight })
}

/** They come in one summon, so that what a build adds to every summon is added once. */
function plainMinions({ player, weight = 1 }: Trigger): void {
  let count =
    valueOf(player, P.MINION_CREATE_9901_ON_DAY_START) +
    stats().getCustomBlessCalValue(player, CustomBlessType.MINION_ON_DAY_START)
  const recruits = warFlagRecruits(player)
  // The recruits go to one side only, as guards in a summon of their own or into the plain count,
  // and the weight applies either way.
  if (holds(player, P.SKILL_131_SUMMON_GUARD)) world().createMinion(player, MinionType.GUARD, recruits * weight)
  else count += recruits
  world().createMinion(player, MinionType.NORMAL, count * weight)
}

function warFlagRecruits(player: number): number {
  const flag = BattleConfigDataManager.Instance.getSkillData(SkillName.WAR_FLAG)
  // Without the flag's record or a level in it there is nothing to divide by, so this returns
  // before the parameter is read.
  if (!flag || stats().getSkillLevel(player, SkillName.WAR_FLAG) <= 0) return 0
  // Halving the price of a recruit doubles the yield before rounding: a defence of 70 at 20 each
  // gives 3, at 10 each 7.
  const defencePerRecruit = flag.getCustomParam(0) * (holds(player, P.SKILL_131_SUMMON_DEFENCE_HALF) ? 0.5 : 1)
  return Math.max(0, Math.floor(defenceOf(player) / defencePerRecruit))
}
