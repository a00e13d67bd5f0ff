// What the enemies' trigger tables say beyond the common kit: conditions on the enemy and the deeds that many rows share.
import { attackShare, stats, world } from '@/chara/effects/acts'
import { after, type Effect, gainOf, has, roll, rollBelow, type Row, type Trigger } from '@/chara/effects/kit'
import {
  DamageDetailType,
  type EffectType,
  HitSound,
  HitType,
  MinionType,
  type PropertyType,
  type SpecialWordType,
} from '@/data/vocab'
import type { Vec2 } from '@/engine'
import { BattleProcessManager, BattleUIManager } from '@/managers'
import type { EnemyController } from '../actor/enemy-controller'

export interface OnEnemy extends Trigger {
  readonly enemy: EnemyController
}

/** Damage that is a share of an enemy's health stops at this many times the player's attack. */
const ATTACKS_AT_MOST = 30
const SOUL_DELAY = 0.1
/** The enemy that some builds call, and that rewards whoever catches it. */
export const SIN_DEMON = 6602

export const isFrozen = ({ enemy }: OnEnemy) => enemy.life.freeze.on
export const isStunned = ({ enemy }: OnEnemy) => enemy.life.stun.on
export const isHorrified = ({ enemy }: OnEnemy) => enemy.life.horror.on
export const isSlowed = ({ enemy }: OnEnemy) => enemy.life.slow.on
export const isBurning = ({ enemy }: OnEnemy) => enemy.life.burn.on
export const isBleeding = ({ enemy }: OnEnemy) => enemy.life.bleed.on
export const isPoisoned = ({ enemy }: OnEnemy) => enemy.life.poison.on
export const isSigned = ({ enemy }: OnEnemy) => enemy.isSigning()
/** True from the killing hit on; `isDead` follows only in the enemy's next frame. */
export const isBeaten = ({ enemy }: OnEnemy) => enemy._hp <= 0
export const isNoBoss = ({ enemy }: OnEnemy) => !enemy._isBoss
export const wears =
  (type: EffectType) =>
  ({ enemy }: OnEnemy) =>
    enemy.getEffectCtr(type) !== null

export const placeOf = ({ enemy }: OnEnemy): Vec2 => enemy.node.worldPosition

/** A row that acts at most once in so many seconds on one enemy. The rest begins whatever the effect then draws. */
export function resting<T extends OnEnemy>(seconds: number, property: PropertyType, effect: Effect<T>): Row<T> {
  return has(property, (trigger, value) => {
    const { life } = trigger.enemy
    if (!life.isReady(property)) return
    life.rest(property, seconds)
    effect(trigger, value)
  })
}

/** A chance that rests only after it was won. Without `seconds` it is won once in an enemy's life. */
export function wonOnce<T extends OnEnemy>(property: PropertyType, effect: Effect<T>, seconds = Infinity): Row<T> {
  const take = resting(seconds, property, effect)
  return has(property, (trigger, value) => {
    if (trigger.enemy.life.isReady(property) && roll(value)) take(trigger)
  })
}

/** Makes the row's value the probability of the effect. */
export function byChance<T extends Trigger>(effect: Effect<T>): Effect<T> {
  return (trigger, value) => {
    if (roll(value)) effect(trigger, value)
  }
}

/** Like `chance`, for the few rows that lose a draw which equals their value. */
export function belowChance<T extends Trigger>(property: PropertyType, effect: Effect<T>): Row<T> {
  return has(property, (trigger, value) => {
    if (rollBelow(value)) effect(trigger, value)
  })
}

/** On the same enemy, dead or alive, but never on one that has got its node since. */
export function later<T extends OnEnemy>(seconds: number, effect: (trigger: T) => void): (trigger: T) => void {
  return (trigger) => {
    const id = trigger.enemy.getId()
    after(seconds, () => {
      if (trigger.enemy.getId() === id) effect(trigger)
    })
  }
}

/** At the place where the enemy stands now. */
export function laterThere(seconds: number, action: (player: number, place: Vec2) => void): (trigger: OnEnemy) => void {
  return (trigger) => {
    const place = placeOf(trigger)
    after(seconds, () => action(trigger.player, place))
  }
}

/** Runs the row once for each player, with that player's build. */
export function forEachPlayer(enemy: EnemyController, row: Row<OnEnemy>): void {
  const players = BattleProcessManager.Instance.getPlayerNum()
  for (let player = 0; player < players; player++) row({ enemy, player })
}

export function strike({ enemy, player }: OnEnemy, count: number, type = HitType.DAMAGE_NORMAL): void {
  enemy.damaged(player, attackShare(player, count), true, type)
}

export function strikeCapped({ enemy, player }: OnEnemy, base: number, type = HitType.DAMAGE_NORMAL): void {
  const cap = ATTACKS_AT_MOST * stats().getAttackDamage(player)
  enemy.damaged(player, Math.min(stats().calculateDamage(player, base), cap), true, type)
}

/** Damage that the statistics list under a glossary word. */
export function strikeAs({ enemy, player }: OnEnemy, damage: number, type: HitType, word: SpecialWordType): void {
  enemy.damaged(player, damage, true, type, HitSound.NORMAL, DamageDetailType.BULLET, word)
}

/** 1 plus the player's value, where that is above 0. */
export function raisedBy(player: number, property: PropertyType): number {
  return 1 + gainOf(player, property)
}

export function giveSoul(amount: number): void {
  for (const player of BattleProcessManager.Instance.getPlayerIndexes()) stats().tryChangeInfluence(player, amount)
}

const showSoulSoon = laterThere(SOUL_DELAY, (player, place) => BattleUIManager.Instance.createSoulEffect(player, place))

export function giveExtraSoul(trigger: OnEnemy): void {
  if (trigger.enemy._lootIds.length === 0) return
  giveSoul(1)
  showSoulSoon(trigger)
}

export const freeze = ({ enemy, player }: OnEnemy) => enemy.frozen(player)
export const stun = ({ enemy, player }: OnEnemy) => enemy.stunned(player)
export const stunForGood = ({ enemy, player }: OnEnemy) => enemy.stunned(player, !enemy._isBoss)
export const horrify = ({ enemy, player }: OnEnemy) => enemy.horrored(player)
export const slow = ({ enemy, player }: OnEnemy) => enemy.slowDown(player)
export const burn = ({ enemy, player }: OnEnemy) => enemy.burned(player)
export const bleed = ({ enemy, player }: OnEnemy) => enemy.bleeded(player)
export const poison = ({ enemy, player }: OnEnemy) => enemy.poisoned(player)
export const burnAgain = ({ enemy }: OnEnemy) => enemy.dealBurned()
export const shadowStrike = ({ enemy, player }: OnEnemy) => enemy.triggerShadowAttack(player)
export const solidHit = ({ enemy, player }: OnEnemy, damage: number) => enemy.solidDamaged(player, damage, true)
export const finishOff = ({ enemy, player }: OnEnemy) => enemy.damaged(player, enemy._hp + 1, true)
export const leaveSign =
  (type: EffectType) =>
  ({ enemy, player }: OnEnemy) =>
    enemy.showSign(type, player)
export const setOffSign =
  (type: EffectType) =>
  ({ enemy, player }: OnEnemy) =>
    enemy.getEffectCtr(type)?.onTriggerEffect(player)

export const explode = (trigger: OnEnemy) => world().createExplodeBullet(trigger.player, placeOf(trigger))
export const lightFire = (trigger: OnEnemy) => world().createFireBullet(trigger.player, placeOf(trigger))
export const spillPoison = (trigger: OnEnemy) => world().createPoisonLakeBullet(trigger.player, placeOf(trigger))
export const dropCoin = (trigger: OnEnemy) => world().createExtraMoney(trigger.player, 1, placeOf(trigger))
export const callThunder = (seconds: number) =>
  laterThere(seconds, (player, place) => world().createThunderBullet(player, place))

export const heal = ({ player }: Trigger, amount: number) => stats().heal(player, amount, true)
export const healOne = (trigger: Trigger) => heal(trigger, 1)
export const healShare = (trigger: Trigger, share: number) => heal(trigger, share * stats().getMaxHp(trigger.player))
export const shieldOne = ({ player }: Trigger) => stats().gainShield(player, 1)
export const swiftCast = ({ player }: Trigger) => stats().triggerSwiftCast(player)
export const frenzy = ({ player }: Trigger) => stats().triggerCrazy(player)
export const summonMinion = ({ player }: Trigger) => world().createMinion(player, MinionType.NORMAL, 1)
export const hasten =
  (skillId: number) =>
  ({ player }: Trigger) =>
    stats().reduceSpecificSkillCd(player, skillId, 0.05)

/** A chance to add `amount` to what the property has earned for the rest of the run. */
export function growsForever<T extends Trigger>(property: PropertyType, amount: number): Row<T> {
  return has(
    property,
    byChance(({ player }) => stats().addForeverChangedValue(player, property, amount, true)),
  )
}
