// How a character enters the battle, and each of its days.
import {
  AchievementName,
  Const,
  CustomDifficultyType,
  DailyChallengeType,
  InstanceDifficulty,
  PropertyType as P,
} from '@/data/vocab'
import { holds, runRows, stats, valueOf, world } from '@/effects'
import { Vec2 } from '@/engine'
import { BattleProcessManager, DataManager, GameManager } from '@/managers'
import { isMirrored } from '../data/ownership'
import { dayStart } from '../effects/day-start'
import type { CharaController } from './chara-controller'
import { endCrazy } from './crazy'
import { TimeBack } from './time-back'
import { Today } from './today'

/** How far from the middle each of two players starts. */
const PAIR_OFFSET = 100
/**
 * Share of the max hp that a morning gives back from the hard difficulty upwards.
 */
const HARD_MORNING_HP = 0.3

/**
 * Each condition is tested anew at every day start, so one that stays true reports its achievement
 * again on later days.
 */
const ACHIEVEMENTS: [AchievementName, (player: number) => boolean][] = [
  [AchievementName.DEFENCE_50, (player) => stats().getDefence(player) >= 50],
  [AchievementName.DAMAGE_MINUS_100, (player) => stats().getCalDamageMultiRate(player) <= 0],
  [AchievementName.MAX_HP_1000, (player) => stats().getMaxHp(player) >= 1000],
  [AchievementName.SPEED_10, (player) => stats().getMoveSpeed(player) / Const.MOVE_SPEED_FACTOR >= 10],
  [AchievementName.RECOVERY_30, (player) => stats().getRecoveryHp(player) >= 30],
  [AchievementName.ANY_TAG_30, (player) => stats().getMaxTagTypeNum(player) >= 30],
  [AchievementName.MONEY_10000, (player) => stats().getCurMoney(player) >= 10000],
]

export function activate(chara: CharaController, player: number): void {
  // The index and the trigger have to be set first: the day reset, the clocks and the property
  // refresh below all read them.
  chara._charaIndex = player
  chara._isOnlineChara = isMirrored(player)
  // A character may enter the battle dead, when its saved hp is used up; the figure is dressed to
  // match.
  chara._isDead = stats().getPercentHp(player) <= 0
  chara.trigger = { player, chara }
  chara.setCharaLogicActive(true)
  chara.figure.dress(stats().getCurPlayingRoleId(player), chara._isDead)
  chara.auras.showBlock(stats().getHasBlock(player))
  resetForDay(chara)
  chara.pickBox.initParam(chara)
  chara.pickBox.createCollsionBody()
  chara.skills.rebuild()
  // A refresh event that came before the index was known can't have given this player's values, so
  // they are taken now.
  chara.onPropertyRefresh()
}

export function startDay(chara: CharaController): void {
  const player = chara._charaIndex
  // Must precede the raise of hp below. Once an hp above 0 has been announced the character is
  // awake, and `revive` would skip its push and its effect.
  chara.revive()
  place(chara)
  resetForDay(chara)
  resetDayCounters(player)
  chara.skills.rebuild()
  chara.skills.rollCurses()
  restoreHpAndShield(player)
  // These effects come after the morning's hp and shield are settled, so they work on the new
  // values and aren't wiped by the shield removal. The achievements then count what the effects
  // added.
  runRows(dayStart, chara.trigger)
  // A mirrored character earns no achievements on this machine.
  if (chara._isOnlineChara) return
  for (const [name, isReached] of ACHIEVEMENTS) if (isReached(player)) DataManager.Instance.setAchievementDone(name)
}

function place(chara: CharaController): void {
  // With two players, index 0 starts at -100 and index 1 at 100; a single player starts in the
  // middle.
  const offset = BattleProcessManager.Instance.isMultiPlayer() ? PAIR_OFFSET : 0
  chara.node.setPosition(chara._charaIndex === 0 ? -offset : offset, 0)
  const { x, y } = chara.node.worldPosition
  // Adding the offset back puts the camera midway between the pair. Only the first player does it,
  // so it is set once a day.
  if (chara._charaIndex === 0) world().setBattleCameraNodeWorldPos(new Vec2(x + offset, y))
}

/** Kept from day to day: the distance covered, the last skill cast and the hit cooldowns. */
function resetForDay(chara: CharaController): void {
  const player = chara._charaIndex
  // Drops all of yesterday's countdowns and counts at once. It has to come before the next line,
  // which writes into the new object.
  chara.today = new Today()
  chara.today.autoEmote.left = valueOf(player, P.AUTO_EMOJI_WHEN_STOP)
  chara.clocks.startDay(chara.trigger)
  chara.timeBack = new TimeBack(chara)
  chara._onlineWorldPos = chara.departure = null
  chara.forces.clear()
  chara.addEnergyPercentage(1)
  chara.inputRecord.clear()
  // The crazy time is kept outside `today`, so the new object alone would let the state run on.
  endCrazy(chara)
  chara.hands.hold(player)
  chara.auras.restartTrail(holds(player, P.SPRINT_CHANGE_TO_TIME_BACK))
}

function resetDayCounters(player: number): void {
  stats().resetCharaContinusMoveTime(player)
  stats().resetMinionDeadNum(player)
  stats().resetAttackCount(player)
  stats().resetBurnDamageMultiNum(player)
  stats().resetBuyInventoryCountInOneDay(player)
  stats().resetCountInOneDay(player)
}

/** These raises are not heals: no effect of healing, and no ban on it, applies. */
function restoreHpAndShield(player: number): void {
  const maxHp = stats().getMaxHp(player)
  // On a reviving day on mobile the player gets full hp, a shield as large as the max hp and a
  // block. The early return keeps this shield from being removed below.
  if (GameManager.Instance.isMobie() && BattleProcessManager.Instance.isRevivingDay()) {
    stats().changeHp(player, maxHp)
    stats().gainShield(player, maxHp)
    return stats().blockSet(player)
  }
  if (holds(player, P.HEAL_FULL_EVERY_DAY_BUT_CAN_NOT_HEAL_ANYMORE)) {
    stats().changeHp(player, maxHp)
  } else {
    // The amount is added to the hp at hand: with 200 max hp and a share of 0.3, the morning gives
    // 60.
    stats().changeHp(player, maxHp * morningShare())
    // Has to follow the raise, which would otherwise lift the hp above 1 again.
    if (stats().hasChallengeId(DailyChallengeType.DAY_START_CUR_HP_1)) stats().getCharaData(player).forceSetHp(1)
  }
  if (!holds(player, P.SHIELD_CAN_SAVE_TO_NEXT_DAY)) return stats().removeAllShield(player)
  // The property is the share that stays: at 0.7 a shield of 55 loses 16.5, rounded down to 16,
  // and 39 remain. From 1 upwards nothing is lost.
  const lostShare = Math.max(0, 1 - valueOf(player, P.SHIELD_CAN_SAVE_TO_NEXT_DAY))
  stats().removeShield(player, Math.floor(stats().getShield(player) * lostShare))
}

function morningShare(): number {
  // Below hard the whole max hp is given. From hard on it is 0.3 of it, or nothing when the custom
  // difficulty bans the morning heal.
  if (BattleProcessManager.Instance.getCurInstanceDifficulty() < InstanceDifficulty.HARD) return 1
  return stats().getCustomDifficultyCalValue(CustomDifficultyType.BAN_DAY_START_HEAL) > 0 ? 0 : HARD_MORNING_HP
}
