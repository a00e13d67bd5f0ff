/*
 * Works out one contact between a minion and an enemy, seen from the enemy. hitByMinion lets the
 * contact through by the enemy's cooldown for that minion, then carries one Bite through the
 * kind's before row, the critical roll, rounding, the main damage and the after rows. The steps
 * ahead of the damage may still change the value or type in the Bite. The rows behind it react to
 * what the damage left, such as a killed enemy.
 */
import { DamageDetailType, EffectType, HitSound, HitType, MinionType, PropertyType as P } from '@/data/vocab'
import {
  attackShare,
  bleed,
  callThunder,
  chance,
  dropCoin,
  explode,
  finishOff,
  giveExtraSoul,
  has,
  healAmount,
  healShare,
  holds,
  horrify,
  isBleeding,
  isKilled,
  isNoBoss,
  isPoisoned,
  isSigned,
  leaveSign,
  lightFire,
  mayGrow,
  poison,
  type Row,
  roll,
  runRows,
  slow,
  solidHit,
  stats,
  strike,
  stun,
  stunForGood,
  summonMinion,
  when,
  wins,
  world,
} from '@/effects'
import type { EnemyController } from '../actor/enemy-controller'
import { TOUCH_POWER } from '../body/forces'
import { bonus } from '../damage/multipliers'
import type { MinionController } from '../minions/minion-controller'
import { type Blow, countMissedCrit, makeCritical, makeLethal, roundOff } from './blow'

interface Bite extends Blow {
  readonly minion: MinionController
  /** Whether this contact has set off the enemy's minion sign. */
  usedSign: boolean
}

/**
 * What sets one kind of minion apart. The element is the type of its main damage, before runs
 * ahead of the critical roll, and after runs once the main damage is dealt.
 */
interface Kind {
  readonly element?: HitType
  readonly before?: Row<Bite>
  readonly after?: readonly Row<Bite>[]
}

const DOG_KILL_DAMAGE = 9999
const FIRE_IMP_CHANCE = 0.3

/**
 * Main and extra bites both go through here, so they are booked alike as summon damage, with the
 * minion type as the detail id.
 */
function deal({ enemy, player, minion }: Bite, damage: number, type: HitType): void {
  enemy.damaged(player, damage, true, type, HitSound.NORMAL, DamageDetailType.SUMMON, minion.getDamageDetailId())
}

/**
 * The extra damage comes from the player and the count, not from bite.value, so neither the before
 * bonus nor a critical factor carries over to it.
 */
const biteAgain = (bite: Bite, count: number, type: HitType) => deal(bite, attackShare(bite.player, count), type)

const SKELETON: Kind = { after: [when(isKilled, chance(P.EXTRA_SOUL_BY_SKELETON_KILL, giveExtraSoul))] }

const smellBlood = when<Bite>(isBleeding, bonus(P.DOG_DAMAGE_MULTI_TO_BLEED_ENEMY))
/**
 * Shared by both dogs. The isNoBoss test keeps the solid hit of DOG_KILL_DAMAGE away from bosses.
 */
const dogRows: readonly Row<Bite>[] = [
  has(P.HEAL_BY_DOG_ATTACK, healAmount),
  chance(P.REDUCE_WEAPON_CD_BY_DOG_ATTACK, ({ player }) => stats().reduceWeaponCd(player, 1)),
  has(P.DOG_CAN_BLEED, bleed),
  when(
    isNoBoss,
    chance(P.SOLID_DAMAGE_BY_DOG_ATTACK, (bite) => solidHit(bite, DOG_KILL_DAMAGE)),
  ),
]

/**
 * The property's value becomes the count of the extra bite, which has the same element as the main
 * one.
 */
function totem(element: HitType): Kind {
  return { element, after: [has(P.ELEMENT_DAMAGE_BY_TOTEM, (bite, count) => biteAgain(bite, count, element))] }
}

/**
 * A kind without an entry deals DAMAGE_NORMAL and goes straight on to afterAnyBite. HELL_DOG has
 * dogRows spread in first, so its fire and shadow bites follow them.
 */
const kinds: Partial<Record<MinionType, Kind>> = {
  [MinionType.INVINCIBLE_CAT]: {
    after: [
      (bite) => biteAgain(bite, 1, HitType.DAMAGE_NORMAL),
      has(P.STUN_FOREVER_BY_CAT, stunForGood),
      when(isNoBoss, chance(P.IMM_KILL_BY_CAT, finishOff)),
      has(P.HEAL_MAX_HP_BY_CAT, healShare),
      mayGrow(P.MAX_HP_ADD_FOREVER_BY_CAT, 1),
    ],
  },
  [MinionType.SKELETON]: SKELETON,
  [MinionType.SKELETON_ARCHER]: SKELETON,
  [MinionType.SKELETON_MAGE]: SKELETON,
  [MinionType.DOGGY]: { before: smellBlood, after: dogRows },
  [MinionType.HELL_DOG]: {
    before: smellBlood,
    after: [
      ...dogRows,
      (bite) => biteAgain(bite, 0.5, HitType.DAMAGE_FIRE),
      (bite) => biteAgain(bite, 0.5, HitType.DAMAGE_SHADOW),
    ],
  },
  [MinionType.MINI_ICE_MAN]: { element: HitType.DAMAGE_FREEZE },
  [MinionType.MINI_FIRE_MAN]: { element: HitType.DAMAGE_FIRE, after: [when(() => roll(FIRE_IMP_CHANCE), lightFire)] },
  [MinionType.BEAR]: { after: [stun] },
  [MinionType.GUARD]: {
    after: [
      chance(P.CREATE_BACK_POWER_BO_BY_GURAD, ({ player, minion }) =>
        world().shots.createBackPowerBo(player, minion.node.worldPosition),
      ),
    ],
  },
  [MinionType.EARTH_SPIDER]: { after: [slow] },
  [MinionType.MINI_EARTH_SPIDER]: { after: [has(P.SLOW_BY_MINI_EARTH_SPIDER, slow)] },
  [MinionType.CHARM_SPIDER]: { after: [horrify] },
  [MinionType.MINI_CHARM_SPIDER]: { after: [has(P.HORROR_BY_MINI_CHARM_SPIDER, horrify)] },
  [MinionType.TOTEM_FIRE]: totem(HitType.DAMAGE_FIRE),
  [MinionType.TOTEM_POISON]: totem(HitType.DAMAGE_POISON),
  [MinionType.TOTEM_FREEZE]: totem(HitType.DAMAGE_FREEZE),
  [MinionType.TOTEM_THUNDER]: totem(HitType.DAMAGE_THUNDER),
}

/**
 * The healing row gives at least 1: a maximum of 60 HP yields 0.6, which floors to 0 and is raised
 * to 1, while 250 yields 2. The isKilled tests belong to single rows, because poison and slow need
 * a living enemy and summonMinion a dead one.
 */
const afterAnyBite: readonly Row<Bite>[] = [
  chance(P.MINION_ATTACK_RECOVER_CHARA_HP, (bite) =>
    healAmount(bite, Math.max(1, Math.floor(0.01 * stats().getMaxHp(bite.player)))),
  ),
  chance(P.CREATE_THUNDER_BY_MINION_ATTACK, callThunder(1)),
  when(({ usedSign }) => !usedSign, has(P.MINION_SIGN_BY_MINION_ATTACK, leaveSign(EffectType.MINION_SIGN))),
  chance(P.PREPARE_SIGN_BY_MINION_ATTACK, leaveSign(EffectType.PREPARE_SIGN)),
  chance(P.CREATE_EXPLODE_BY_MINION_ATTACK, explode),
  chance(P.CREATE_MONEY_BY_MINION_ATTACK, dropCoin),
  when(isSigned, has(P.MINION_EXTRA_DAMAGE_BY_MARK, strike)),
  when((bite) => !isKilled(bite), chance(P.MINION_POISON_ATTACK, poison)),
  when((bite) => !isKilled(bite), chance(P.MINION_ATTACK_CAN_SLOW_DOWN_ENEMY, slow)),
  when(
    (bite) => isKilled(bite) && isPoisoned(bite),
    chance(P.MINION_CREATE_BY_POISON_ENEMY_KILL_BY_MINION, summonMinion),
  ),
]

export function hitByMinion(enemy: EnemyController, minion: MinionController): void {
  // Zero damage is tested first, so a minion that deals none never reaches admit and takes up no
  // cooldown.
  if (minion.getDamage() === 0 || !enemy._minionDamagedMap.admit(minion.getId(), minion.getDamageCooldown())) return
  const player = minion.getFromCharaIndex()
  const kind = kinds[minion.getMinionData().getMinionType()]
  const value = stats().calculateDamage(player, minion.getDamage())
  const bite: Bite = { enemy, player, minion, value, type: kind?.element ?? HitType.DAMAGE_NORMAL, usedSign: false }
  kind?.before?.(bite)
  tryLuck(bite)
  // Rounding waits until the bonus and the critical factors are in, so their fractions are not
  // lost on the way.
  roundOff(bite)
  deal(bite, bite.value, bite.type)
  enemy.addBackPowerForce(player, minion.node, TOUCH_POWER)
  if (bite.type === HitType.DAMAGE_CRIT) enemy.crited(player)
  else countMissedCrit(bite)
  // The sign is looked up before any after row can leave a new one. Noting it in usedSign stops
  // afterAnyBite from laying a fresh sign in the contact that set off the old one.
  const sign = enemy.getEffectCtr(EffectType.MINION_SIGN)
  sign?.onTriggerEffect(player)
  bite.usedSign = sign !== null
  if (kind?.after) runRows(kind.after, bite)
  runRows(afterAnyBite, bite)
}

/** Unlike a projectile's, a minion's critical hit that turns lethal keeps both factors. */
function tryLuck(bite: Bite): void {
  const { enemy, player } = bite
  // Without MINION_CAN_CRIT the enemy is not even asked for a critical hit.
  if (!holds(player, P.MINION_CAN_CRIT) || !enemy.isCrit(player)) return
  makeCritical(bite)
  // Reached only by a hit that is already critical, so CRIT_CHANGE_TO_LETHAL has no effect here on
  // its own.
  if (wins(player, P.CRIT_CHANGE_TO_LETHAL)) makeLethal(bite, stats().getLethalDamageRate(player))
}
