// What effects do to enemies.
import {
  Const,
  DamageDetailType,
  type EffectType,
  FieldMoment,
  HitSound,
  HitType,
  type PropertyType,
  type SpecialWordType,
} from '@/data/vocab'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { BattleUIManager, NetworkManager } from '@/managers'
import { giveSoul, heal } from './actions'
import { explosion, groundFire, poisonLake, thunderStrike } from './creations'
import { laterThere } from './delays'
import { at, placeOf } from './targets'
import type { Effect, OnEnemy, Row } from './triggers'
import { attackShare, cappedByAttack, stats, valueOf, world } from './values'

const SOUL_DELAY = 0.1

/** Deals a share of the player's attack. */
export function strike({ enemy, player }: OnEnemy, share: number, type = HitType.DAMAGE_NORMAL): void {
  enemy.damaged(player, attackShare(player, share), true, type)
}

/** For a base damage that is a share of an enemy's hp. */
export function strikeCapped({ enemy, player }: OnEnemy, base: number, type = HitType.DAMAGE_NORMAL): void {
  enemy.damaged(player, cappedByAttack(player, stats().calculateDamage(player, base)), true, type)
}

/** Damage that the statistics list under a glossary word. */
export function strikeAs({ enemy, player }: OnEnemy, damage: number, type: HitType, word: SpecialWordType): void {
  enemy.damaged(player, damage, true, type, HitSound.NORMAL, DamageDetailType.BULLET, word)
}

/** Deals the player's value of the property as solid damage, if there is any. */
export function solidDamageBy(player: number, property: PropertyType, enemy: EnemyController): void {
  const damage = valueOf(player, property)
  if (damage > 0) enemy.solidDamaged(player, damage, true)
}

/** Deals the damage as it is, without the player's damage formula. */
export const plainHit = ({ enemy, player }: OnEnemy, damage: number) => enemy.damaged(player, damage, true)
export const solidHit = ({ enemy, player }: OnEnemy, damage: number) => enemy.solidDamaged(player, damage, true)
export const finishOff = ({ enemy, player }: OnEnemy) => enemy.damaged(player, enemy._hp + 1, true)
export const shadowStrike = ({ enemy, player }: OnEnemy) => enemy.triggerShadowAttack(player)
export const chainLightning = ({ enemy, player }: OnEnemy) => world().shots.createLightingChain(player, enemy.node)

export const freeze = ({ enemy, player }: OnEnemy) => enemy.frozen(player)
export const stun = ({ enemy, player }: OnEnemy) => enemy.stunned(player)
export const stunForGood = ({ enemy, player }: OnEnemy) => enemy.stunned(player, !enemy._isBoss)
export const horrify = ({ enemy, player }: OnEnemy) => enemy.horrored(player)
export const slow = ({ enemy, player }: OnEnemy) => enemy.slowDown(player)
export const burn = ({ enemy, player }: OnEnemy) => enemy.burned(player)
export const bleed = ({ enemy, player }: OnEnemy) => enemy.bleeded(player)
export const poison = ({ enemy, player }: OnEnemy) => enemy.poisoned(player)
export const burnAgain = ({ enemy }: OnEnemy) => enemy.dealBurned()

/** For what a guest's copy of the enemy may miss: the host heals, and tells the guest of it. */
export const healToldByHost: Effect<OnEnemy> = ({ enemy, player }, amount) => {
  if (enemy.online.isCopy) return
  heal(player, amount)
  if (enemy.online.isHost) NetworkManager.Instance.sendBattleFieldMoment(FieldMoment.HEAL, player, amount)
}

/** Away from the player's character. */
export function knockBack({ enemy, player }: OnEnemy, power = 1): void {
  const from = world().getCharaNode(player)
  if (from) enemy.addBackPowerForce(player, from, power * Const.BACK_POWER_FACTOR)
}

/** A negative power pulls. */
export function knockBackAll(power = 1): Row {
  return ({ player }) => world().backPowerToAllEnemies(player, power * Const.BACK_POWER_FACTOR)
}

export function leaveSign(type: EffectType): Row<OnEnemy> {
  return ({ enemy, player }) => enemy.showSign(type, player)
}

export function setOffSign(type: EffectType): Row<OnEnemy> {
  return ({ enemy, player }) => enemy.getEffectCtr(type)?.onTriggerEffect(player)
}

/** Brings every curse sign nearer to going off, by a share of its time. */
export const advanceCurses: Effect = ({ player }, share) => world().curseSignAccProgressToAllEnemies(player, share)

export const explode = at(placeOf, explosion)
export const lightFire = at(placeOf, groundFire)
export const spillPoison = at(placeOf, poisonLake)
export const dropCoin = (trigger: OnEnemy) => world().createExtraMoney(trigger.player, 1, placeOf(trigger))
export const callThunder = (seconds: number) => laterThere(seconds, thunderStrike)

const showSoulSoon = laterThere(SOUL_DELAY, (player, place) => BattleUIManager.Instance.createSoulEffect(player, place))

export function giveExtraSoul(trigger: OnEnemy): void {
  if (trigger.enemy._lootIds.length === 0) return
  giveSoul(1)
  showSoulSoon(trigger)
}
