/*
 * Carries each change of a character's health from the hit or heal to its consequences. A loss is
 * reported and met by the shield first, and only the remainder reaches the health, which is then
 * checked for passing the maximum or for running out. A character about to die goes through the
 * rescue table in order before the death is dealt. Online, the owner's machine decides rescues and
 * overflow and sends a moment message, and the exported replay functions repeat the effects for
 * the partner's character.
 */
import { BattleConstConfig } from '@/data/config/battle-const'
import { CharaMoment, EventKey, PropertyType as P } from '@/data/vocab'
import { pick, roll } from '@/effects'
import { BattleObjectManager, CharaDataManager, EventManager, NetworkManager } from '@/managers'
import { isOwnOnline } from './ownership'
import type { PlayerState } from './player-state'
import { maxHp, maxShield } from './stats/body'
import { dodgeRate } from './stats/chances'
import { calculateDamage } from './stats/damage'
import { attack } from './stats/strength'

/** A way to survive a lethal hit, for a player who holds its property. */
interface Rescue {
  property: P
  hp: number
  /**
   * Without a chance the rescue is certain; with one, `rescue` rolls for it.
   */
  chance?: (player: PlayerState) => number
  /**
   * Uses are counted in the player's day counts under `property`; left out, there is no limit.
   */
  usesPerDay?: number
  effect?: (player: PlayerState, value: number) => void
}

/** The first that applies saves the character. */
const RESCUES: Rescue[] = [
  {
    property: P.AVOID_DEATH_AND_CREATE_BACK_POWER_BO_BASE_ON_DODGE,
    hp: 1,
    chance: dodgeRate,
    effect: ({ index }) => BattleObjectManager.Instance.shots.createBackPowerBo(index),
  },
  {
    property: P.HEAL_WHEN_DEAD_BASE_ON_CURSE_TAG_NUM,
    hp: 20,
    // The formula's current result serves as the odds, not the bare property value.
    chance: (p) => p.worth(P.HEAL_WHEN_DEAD_BASE_ON_CURSE_TAG_NUM),
  },
  {
    property: P.REVIVE_3_TIMES,
    hp: 1,
    usesPerDay: 3,
    // `rate` is the property's value: 2 with an attack of 30 puts 60 into `calculateDamage`.
    effect: (p, rate) => {
      CharaDataManager.Instance.heal(p.index, maxHp(p), true)
      BattleObjectManager.Instance.dealDamageToAllEnemies(p.index, calculateDamage(p, rate * attack(p)))
    },
  },
  {
    property: P.AVOID_DEATH_AND_GAIN_SHIELD_TO_MAX,
    hp: 1,
    usesPerDay: 1,
    effect: (p) => CharaDataManager.Instance.gainShield(p.index, maxShield(p)),
  },
  {
    property: P.DEAD_PROTECT_AND_GET_BLOCK,
    hp: 1,
    usesPerDay: 1,
    effect: ({ index }) => CharaDataManager.Instance.blockSet(index),
  },
]

/** The one path of every hp change of a living character; `delta` is a whole number. */
export function applyHpChange(p: PlayerState, delta: number): void {
  const { data, run } = p
  // Invulnerability stops losses and zero changes but lets healing through.
  if (run.godMode || data.isDead || (run.invulnerable && delta <= 0)) return
  if (delta < 0) {
    data.hurtTime++
    EventManager.Instance.emit(EventKey.CHARA_HURT, p.index, -delta)
    // From here on `delta` is what passed the shield, so the shield gain below ignores blocked
    // damage; the hurt event above reported the full hit.
    delta = -passShield(p, -delta)
  }
  if (!data.isOnlineChara) data.hp = Math.min(data.hp + delta, BattleConstConfig.MaxValue)
  if (data.hp > maxHp(p)) overflow(p)
  else if (data.hp <= 0 && !rescue(p)) data.dealHpReachZero()
  if (delta < 0 && p.has(P.BE_DAMAGED_GET_SHIELD)) {
    // With a value of 0.05, 30 lost points give 1.5, floored to 1; smaller losses still give 1.
    data.changeShield(Math.max(1, Math.floor(-delta * p.value(P.BE_DAMAGED_GET_SHIELD))))
  }
  data.announce()
}

/** Returns the damage that the shield lets through, in whole points. */
function passShield(p: PlayerState, damage: number): number {
  const { data } = p
  if (data.shield <= 0) return damage
  // With 10 shield and a value of 0.5, each point stops 1.5 and the capacity is 15. A hit of 10
  // costs 7 points, 6.67 rounded up; a hit of 20 breaks the shield and lets 5 through.
  const damagePerPoint = 1 + p.value(P.SHIELD_EXTRA_BLOCK_DAMAGE)
  const capacity = data.shield * damagePerPoint
  if (capacity >= damage) {
    data.shield = Math.max(0, data.shield - Math.ceil(damage / damagePerPoint))
    return 0
  }
  data.shield = 0
  EventManager.Instance.emit(EventKey.CHARA_SHIELD_BREAK, p.index)
  return Math.round(damage - capacity)
}

function overflow(p: PlayerState): void {
  if (!p.has(P.HP_CAN_OVERFLOW_MAX_HP)) p.data.hp = maxHp(p)
  // The copy's hp only follows, so its owner says when this happens.
  if (p.data.isOnlineChara || !(p.has(P.SHIELD_ADD_BY_OVERFLOW_HEAL) || p.has(P.HEAL_OVERFLOW_POISON))) return
  spillOver(p)
  if (isOwnOnline(p.index)) NetworkManager.Instance.sendBattleCharaMoment(CharaMoment.OVERFLOW)
}

/** Also for the partner's character, whose machine tells of it. */
export function spillOver(p: PlayerState): void {
  // The gain is the property's flat value, however far the heal went over the maximum.
  CharaDataManager.Instance.gainShield(p.index, p.value(P.SHIELD_ADD_BY_OVERFLOW_HEAL))
  pick(p.value(P.HEAL_OVERFLOW_POISON), (enemy) => enemy.poisoned(p.index))
}

function rescue(p: PlayerState): boolean {
  if (p.data.isOnlineChara) return false
  for (const way of RESCUES) {
    const { property, hp, chance, usesPerDay } = way
    // The roll comes last, so it happens only for a rescue that is held and has uses left today.
    if (!p.has(property) || (usesPerDay && p.today(property) >= usesPerDay) || (chance && !roll(chance(p)))) continue
    // Health must be above zero before the effect runs, since an effect may heal further from
    // here.
    p.data.hp = hp
    if (usesPerDay) p.countToday(property)
    surviveBy(way, p)
    if (isOwnOnline(p.index)) NetworkManager.Instance.sendBattleCharaMoment(CharaMoment.RESCUE, property)
    return true
  }
  return false
}

function surviveBy({ property, effect }: Rescue, p: PlayerState): void {
  effect?.(p, p.value(property))
  CharaDataManager.Instance.setInvulnerable(true)
  BattleObjectManager.Instance.createCharaReviveEffect(p.index)
}

/** What the rescue of the partner's character does on this machine. */
export function repeatRescue(p: PlayerState, property: P): void {
  // Health, roll and daily count are left out here, because the owner's machine has already
  // settled them.
  const way = RESCUES.find((rescue) => rescue.property === property)
  if (way && p.has(property)) surviveBy(way, p)
}
