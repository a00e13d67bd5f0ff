// Heals, shields and the damage that a player does to themselves, with what the build ties to them.
import { BattleConstConfig } from '@/data/config/battle-const'
import {
  DailyChallengeType as Challenge,
  EffectType,
  EventKey,
  HitType,
  PropertyType as P,
  SkillName,
} from '@/data/vocab'
import {
  after,
  block,
  chance,
  ECHO_DELAY,
  has,
  nearestEnemy,
  onRandomEnemies,
  pick,
  popUp,
  type Row,
  roll,
  rollIfAny,
  runRows,
  stats,
  type Trigger,
  valueOf,
  world,
} from '@/effects'
import { BattleAnalysisManager, BattleConfigDataManager, BattleProcessManager, EventManager } from '@/managers'
import type { PlayerState } from './player-state'
import type { RunState } from './run-state'
import { maxHp } from './stats/body'

/**
 * The chance that a heal fails under the challenge, not the share of it that is lost.
 */
const CHALLENGE_HEAL_FAILURE = 0.7

interface Gain extends Trigger {
  readonly amount: number
}

const afterHeal: Row<Gain>[] = [
  onRandomEnemies(P.POISON_DAMAGE_WHEN_HEAL, ({ player, amount, enemy }) =>
    enemy.damaged(player, stats().calculateDamage(player, amount), true, HitType.DAMAGE_POISON),
  ),
  chance(P.BURN_RANDOM_BY_HEAL, ({ player }) => pick(5, (enemy) => enemy.burned(player))),
  chance(P.GET_BLOCK_BY_HEAL, block),
  chance(P.GET_SHIELD_BY_HEAL, ({ player, amount }) => stats().gainShield(player, amount)),
  chance(P.CRIT_SIGN_RANDOM_BY_HEAL, ({ player }) =>
    world().createSignToRandomEnemies(player, 3, EffectType.CRIT_SIGN),
  ),
  chance(P.HEAL_SEEM_AS_UNSOURCED_DAMAGE, ({ player, amount }) =>
    after(0.1, () => world().getCharaController(player)?.dealDamagedEffect(amount)),
  ),
  chance(P.CREATE_BACK_POWER_BO_BY_HEAL, ({ player }) => world().shots.createBackPowerBo(player)),
  has(P.SHADOW_ATTACK_BY_HEAL, ({ player }) => nearestEnemy(player)?.triggerShadowAttack(player)),
  ({ player }) => {
    // Level 0 means the staff is not owned, which skips the roll. A missing parameter counts as a
    // chance of 0.
    const level = stats().getSkillLevel(player, SkillName.SAKURA_STAFF)
    const staff = level > 0 && BattleConfigDataManager.Instance.getSkillData(SkillName.SAKURA_STAFF)
    if (staff && roll(staff.getCustomParam(2) ?? 0)) {
      after(ECHO_DELAY, () => world().createBullet(player, SkillName.SAKURA_STAFF, level))
    }
  },
  ({ player }) => {
    // The partner's own property sets the size of this shield, not the healed amount. A 0 is
    // dropped by `gainShield`.
    const partner = stats().getOtherCharaIndex(player)
    stats().gainShield(partner, valueOf(partner, P.GET_SHIELD_BY_OTHER_HEAL))
  },
]

const afterShieldGain: Row<Gain>[] = [
  onRandomEnemies(P.HIT_RANDOM_ENEMY_ON_SHIELD_ADD, ({ player, amount, enemy }) =>
    enemy.damaged(player, 5 * amount, true),
  ),
  chance(P.CREATE_FLY_SHIELD_WHEN_ADD_SHIELD, ({ player }) => world().shots.createFlyShieldBullet(player, 1)),
  chance(P.CREATE_STAR_DROP_RANDOM_BY_GET_SHIELD, ({ player }) =>
    pick(3, (enemy) => world().shots.createStarDrop(player, enemy.node.worldPosition)),
  ),
  chance(P.CREATE_CHAOS_STONE_RAIN_BY_SHIELD, ({ player }) => world().shots.createChaosStone(player, 1)),
]

export function heal(p: PlayerState, base: number, showNumber: boolean): void {
  if (base <= 0 || p.has(P.HEAL_FULL_EVERY_DAY_BUT_CAN_NOT_HEAL_ANYMORE)) return
  if (p.run.hasChallenge(Challenge.FAIL_HEAL) && roll(CHALLENGE_HEAL_FAILURE)) return
  // The flat bonus is added before the rate applies: (10 + 2) * 1.5 = 18.
  const amount = (base + p.gain(P.HEAL_NUM_ADD)) * healRate(p)
  // Drawbacks can push the rate below 0; a heal must not wound.
  if (amount <= 0) return
  if (rollIfAny(p.value(P.HEAL_CHANGE_TO_BLEED_RANDOM))) {
    // The amount becomes the number of enemies to pick, up to the field's maximum. The heal ends
    // here, with no hp, no heal effects and no entry in the statistics.
    return pick(Math.min(amount, BattleConstConfig.MaxExistEnemyNum), (enemy) => enemy.bleeded(p.index))
  }
  // The effects run before the hp changes, and they get the amount unrounded and not cut to the hp
  // that is missing.
  runRows(afterHeal, { player: p.index, amount })
  changeHp(p, amount, showNumber, true)
  BattleAnalysisManager.Instance.addDayHeal(p.index, amount)
}

/**
 * The factors multiply, so bonuses of 0.5 and 0.2 make 1.5 * 1.2 = 1.8.
 */
function healRate(p: PlayerState): number {
  return (
    (1 + p.value(P.HEAL_EFFECT_MULTI)) *
    (1 + p.per(P.HEAL_MULTI_BY_LOST_HP)) *
    (1 + p.per(P.HEAL_EFFECT_MULTI_BY_EXTRA_MAX_HP)) *
    (1 + p.per(P.HEAL_EFFECT_MULTI_BY_CURSE_TAG_NUM)) *
    p.challengeFactor(Challenge.HEAL_DOUBLE, 2)
  )
}

/** Halves round toward plus infinity, so a damage of 2.5 takes 2. */
export function changeHp(p: PlayerState, delta: number, showNumber: boolean, share: boolean): void {
  if (!p.data.isPlayed) return
  const points = Math.round(delta)
  p.data.changeHp(points)
  if (showNumber && points !== 0)
    popUp(p.index, points > 0 ? HitType.SELF_HEAL_HP : HitType.SELF_DAMAGE, Math.abs(points))
  if (
    share &&
    points > 0 &&
    BattleProcessManager.Instance.isMultiPlayer() &&
    rollIfAny(p.value(P.HEAL_OTHER_ON_SELF_HEAL))
  ) {
    // Passing false for `share` keeps two players with this property from healing each other
    // endlessly. The partner gets the finished points, without their own heal bonuses or heal
    // effects.
    changeHp(p.partner, points, showNumber, false)
  }
}

/** True when the damage was taken: a caller that pays with hp grants its effect only then. */
export function hurtSelf(p: PlayerState, base: number): boolean {
  // Comes first, so that avoided damage sets off none of the effects below.
  if (rollIfAny(p.value(P.NO_UNSOURCE_DAMAGED))) return false
  const amount = base * (1 - p.value(P.UNSOURCED_DAMAGE_TAKEN_REDUCE))
  if (rollIfAny(p.value(P.RECOVER_ALL_ENERGY_BY_UNSOURCED_DAMAGE)))
    after(0.01, () => stats().addEnergyPercentage(p.index, 1))
  // At most half the max hp is healed: 80 damage at a maximum of 100 heals from a base of 50.
  // False tells the caller that no hp was paid.
  if (rollIfAny(p.value(P.UNSOURCED_DAMAGE_CHANGE_TO_HEAL))) {
    heal(p, Math.min(amount, maxHp(p) / 2), true)
    return false
  }
  const points = Math.round(amount)
  // Damage that rounds to 0, or a player without a controller, also counts as not taken.
  return points > 0 && !!world().getCharaController(p.index)?.unsourcedDamaged(points)
}

export function gainShield(p: PlayerState, amount: number): void {
  // Without this check the flat bonus would turn a gain of 0 into a shield.
  if (amount <= 0) return
  changeShield(p, (amount + p.value(P.SHIELD_GET_NUM_ADD)) * p.challengeFactor(Challenge.DOUBLE_SHIELD_AND_LIMIT, 2))
}

/** A gain has its effects even when the shield is full. */
export function changeShield(p: PlayerState, delta: number): void {
  const amount = Math.round(delta)
  p.data.changeShield(amount)
  // Losses end here, as do gains that round to 0; the effects and the number are for real gains.
  if (amount <= 0) return
  runRows(afterShieldGain, { player: p.index, amount })
  popUp(p.index, HitType.SELF_GAIN_SHIELD, amount)
}

/** One flag protects both players. The characters count its time down and clear it. */
export function setInvulnerable(run: RunState, flag: boolean, seconds?: number | null): void {
  run.invulnerable = flag
  if (!flag) return
  // A duration that is omitted, null or 0 falls back to the default.
  const duration = seconds || BattleConfigDataManager.Instance.getDefaultInvulnerableTime()
  EventManager.Instance.emit(EventKey.CHARA_RESET_INVULNERABLE_TIME, duration)
}

export function revive(p: PlayerState, hpFraction: number): void {
  // Set before the revival emits its events, so that listeners already find the player protected.
  setInvulnerable(p.run, true, BattleConfigDataManager.Instance.getReviveInvulnerableTime())
  p.data.revive(hpFraction)
}
