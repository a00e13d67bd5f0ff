/*
 * Turns a raw amount of damage into what the character really loses, and also applies its
 * regeneration. `takeDamage` first lets `reduce` scale the amount and split it with minions and
 * partner, then may turn it into healing, and at last changes the hp, records the loss and starts
 * the hurt effects. A hit with an enemy or a bullet behind it counts as sourced; only such a hit
 * meets defence or becomes healing, and only damage without a source is held back from killing. A
 * partner's part comes back into `takeDamage` as unsourced and unshared damage.
 */
import { BattleConstConfig } from '@/data/config/battle-const'
import { DailyChallengeType, EffectType, PropertyType as P } from '@/data/vocab'
import { doubledBy, gainOf, heal, holds, isDayOver, stats, valueOf, wins, world } from '@/effects'
import { AudioManager, BattleAnalysisManager, BattleProcessManager, BattleUIManager, GameManager } from '@/managers'
import type { Source } from '../effects/damage-source'
import type { CharaController } from './chara-controller'

/**
 * An attacker at nearly the same x as the character doesn't count as standing behind it.
 */
const BEHIND_MARGIN = 10
/** The share of the max hp above which a hit counts as big. */
const BIG_HIT = 0.1

interface Manner {
  /** Minions and the partner may take a part of it. */
  readonly isShared: boolean
  /** The character flinches and cries out. */
  readonly isFelt: boolean
}

/** True when damage was taken. While invulnerable, only the hp is spared: shake, statistics and effects still happen. */
export function takeDamage(
  chara: CharaController,
  amount: number,
  source: Source,
  { isShared, isFelt }: Manner = { isShared: true, isFelt: true },
): boolean {
  const player = chara._charaIndex
  const { enemy, bullet } = source
  // The bullet is told of its hit before anything can avert it, so it reacts even when the next
  // line leaves the character unhurt.
  bullet?.onCharaHit()
  if (bullet?.canBeDefended() && holds(player, P.AVOID_ENEMY_BULLET)) return false

  const isSourced = !!(enemy || bullet)
  const reduced = reduce(chara, amount, source, isShared)
  // Unsourced damage is rounded and can't kill: with 5 hp, 7.6 becomes 8 and is then cut to 4. At
  // 1 hp nothing is left of it, and the next line returns false.
  const damage = isSourced ? reduced : Math.min(Math.round(reduced), Math.ceil(stats().getHp(player)) - 1)
  if (damage <= 0) return false
  // Asked after the reductions, so the character is healed by the reduced amount and not by the
  // raw one.
  if (isSourced && turnsToHeal(player)) {
    heal(player, damage)
    return false
  }
  GameManager.Instance.setCameraShake(player, isSourced)
  BattleUIManager.Instance.setCharaHpShake(player)
  if (isFelt && !chara._isInvulnerable) {
    chara._needBeDamagedEffect = true
    chara.figure.flinch()
    AudioManager.Instance.playSound('role_hurt')
  }
  stats().changeHp(player, -damage, true)
  BattleAnalysisManager.Instance.addDayHurt(player, damage)
  // Runs last, so hurt effects find the hp and the day's statistics already changed.
  chara.dealDamagedEffect(damage, enemy, bullet)
  return true
}

function turnsToHeal(player: number): boolean {
  return (
    wins(player, P.DAMAGE_CHANGE_TO_HEAL) ||
    (stats().isCrazy(player) && wins(player, P.ENEMY_DAMAGE_CHANGE_TO_HEAL_WHEN_CRAZY))
  )
}

function reduce(chara: CharaController, amount: number, source: Source, isShared: boolean): number {
  const player = chara._charaIndex
  let damage = amount * ownFactor(player) * sourceFactor(chara, source)
  // Only the part above a tenth of the max hp is softened. With 100 max hp, a hit of 30 and a gain
  // of 0.5, the 20 above the line shrink to 10 and 20 remain.
  damage -=
    Math.max(0, damage - BIG_HIT * stats().getMaxHp(player)) * gainOf(player, P.REDUCE_DAMAGE_BY_OVERFLOW_HP_PERCENTAGE)
  // Minions take their half first, and the partner's share is reckoned from what is left.
  if (isShared) damage = shareWithPartner(player, shareWithMinions(player, damage))
  // The flat reduction follows the factors and the sharing, so it takes off its full value from
  // the character's own part.
  damage -= valueOf(player, P.DAMAGE_TAKEN_SOLID_REDUCE)
  if (wins(player, P.CHANGE_DAMAGE_TO_1_WHEN_HIT)) damage = 1
  // Even a hit reduced to nothing or below comes out as `MinDamage`, whatever the factors were.
  return Math.max(damage, BattleConstConfig.MinDamage)
}

function ownFactor(player: number): number {
  // The factors multiply and don't add up: reductions of 20% and 50% leave 0.8 * 0.5 = 0.4 of the
  // damage, not 0.3.
  const lostHp = stats().getLostPercentHp(player)
  return (
    (1 + valueOf(player, P.TAKEN_DAMAGE_MULTI)) *
    (1 + stats().getForeverChangedValue(player, P.DAMAGE_TAKEN_MULTI_FOREVER_BY_POTENTIAL_ON_DAY_START)) *
    (stats().hasChallengeId(DailyChallengeType.HURT_SELF_DOUBLE) ? 2 : 1) *
    left(stats().getDamageTakenReduce(player)) *
    left(valueOf(player, P.REDUCE_TAKEN_DAMAGE_BY_LOST_HP) * lostHp) *
    (lostHp === 0 ? left(valueOf(player, P.DAMAGE_TAKEN_REDUCE_WHEN_FULL_HP)) : 1) *
    doubledBy(player, P.SKILL_137_DOUBLE_DAMAGE_AND_HURT)
  )
}

/** Defence helps only against enemies. */
function sourceFactor(chara: CharaController, source: Source): number {
  const player = chara._charaIndex
  const { enemy, bullet } = source
  if (!enemy && !bullet) return 1
  return (
    left(stats().calDefenceEffect(player)) *
    (enemy?.getEffectCtr(EffectType.ANGRY_SIGN) ? 1 + valueOf(player, P.ENEMY_DAMAGE_MULTI_BY_ANGRY_SIGN) : 1) *
    (enemy?.isPoisoned() ? left(gainOf(player, P.POISON_ENMEY_DAMAGE_DECREASE)) : 1) *
    (comesFromBehind(chara, source) ? left(gainOf(player, P.REDUCE_TAKEN_DAMAGE_ON_BEHIND)) : 1)
  )
}

/** Never below 0: two reductions of more than 100% would otherwise multiply into damage. */
function left(reduction: number): number {
  return Math.max(0, 1 - reduction)
}

function comesFromBehind(chara: CharaController, { enemy, bullet }: Source): boolean {
  const facing = chara.figure.facing
  // A bullet that flies the way the character looks comes from its back, wherever it is now. Only
  // without sideways flight does the position decide.
  const flight = bullet?.getMoveDirection().x ?? 0
  if (flight !== 0) return flight * facing > 0
  const attacker = enemy ?? bullet
  // Looking right, with `facing` at 1, a character at x 100 has an enemy at 80 behind it, since 20
  // is more than the margin; one at 95 is not.
  return !!attacker && (chara.node.worldX - attacker.node.worldX) * facing > BEHIND_MARGIN
}

function shareWithMinions(player: number, damage: number): number {
  if (!holds(player, P.MINION_HELP_TAKEN_DAMAGE) || world().getCurMinionNum() === 0) return damage
  // Both sides get the rounded half: of 41 the minions are dealt 20, the character keeps 20, and
  // the odd point is dropped.
  const half = Math.floor(damage / 2)
  world().damagedAllMinions(half)
  return half
}

function shareWithPartner(player: number, damage: number): number {
  // Rounded down, so a share below one whole point passes nothing on and the character keeps it
  // all.
  const passed = Math.floor(damage * gainOf(player, P.DAMAGE_TAKEN_BY_OTHER_PLAYER))
  if (passed <= 0 || !BattleProcessManager.Instance.isMultiPlayer()) return damage
  const partner = world().getCharaController(stats().getOtherCharaIndex(player))
  if (!partner || partner.isDead()) return damage
  // Without a source the partner's defence doesn't apply, and the part can't kill the partner. The
  // last argument keeps it from being shared again.
  partner.damaged(passed, null, null, false)
  return damage - passed
}

/** One tick of regeneration; a negative one drains. */
export function regenerate(chara: CharaController): void {
  const player = chara._charaIndex
  if (chara.isDead() || isDayOver()) return
  const amount =
    stats().getRecoveryHp(player) *
    (stats().getHasBlock(player) ? 1 + gainOf(player, P.RECOVER_HP_MULTI_WHEN_BLOCK) : 1)
  if (amount === 0) return
  // At full hp the number is hidden, unless hp may go above the max. It is settled before the
  // first restore, so a doubled tick shows both numbers or neither.
  const showNumber = stats().getPercentHp(player) < 1 || holds(player, P.HP_CAN_OVERFLOW_MAX_HP)
  restore(player, amount, showNumber)
  if (wins(player, P.HEAL_BY_TIME_DOUBLE_EFFECT)) restore(player, amount, showNumber)
}

function restore(player: number, amount: number, showNumber: boolean): void {
  // A drain is sorted out first, so it is never turned into a shield.
  if (amount < 0) stats().unsourcedDamage(player, -amount)
  else if (holds(player, P.RECOVER_CHANGE_TO_SHIELD)) stats().gainShield(player, amount)
  else stats().heal(player, amount, showNumber)
}
