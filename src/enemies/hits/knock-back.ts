/*
 * Applies knock-back to enemies and runs the effects that depend on how hard they are being
 * thrown. Pushes add to a force kept on the enemy, and the length of that sum decides which
 * effects are due when it is pushed, slides or meets another enemy. Rest times keep repeated
 * contacts from setting off the same effect in every frame. A push knows its player, while slides
 * and bumps fall back on the last attacker.
 */
import { FORCE_SCALE } from '@/battle/world/forces'
import { BattleConstConfig } from '@/data/config/battle-const'
import { Const, DailyChallengeType, EffectType, HitType, PropertyType as P } from '@/data/vocab'
import {
  burn,
  byChance,
  callThunder,
  chance,
  explode,
  holds,
  horrify,
  isFrozen,
  leaveSign,
  type OnEnemy,
  placeOf,
  poison,
  type Row,
  resting,
  runRows,
  setOffSign,
  solidHit,
  stats,
  strike,
  stun,
  valueOf,
  wears,
  when,
  wonOnce,
  world,
} from '@/effects'
import type { Node, XY } from '@/engine'
import type { EnemyController } from '../actor/enemy-controller'
import { knockAway, pushFrom } from '../body/forces'

/**
 * Built from the same factors that scale forces, so the threshold corresponds to a power of 0.8
 * whatever their values.
 */
const STRONG = 0.8 * Const.BACK_POWER_FACTOR * FORCE_SCALE
const MEDIUM = STRONG / 2
/** Beyond this distance from its target an enemy gets no bonus for being near. */
const NEAR = 500
/**
 * Seconds that a row must wait before it may run again, so a burst of pushes triggers it at most
 * twice a second.
 */
const KNOCK_REST = 0.5
const BUMP_REST = 1
const GRIND_REST = 0.1
const OX_WAVE_DELAY = 0.2

/**
 * Rows with a rest time wait separately from the wave of the ox sign, which is limited by the sign
 * being used up. The wave starts from where the enemy is when the delay ends, not where it was
 * pushed.
 */
const onStrongKnock: readonly Row<OnEnemy>[] = [
  when(wears(EffectType.OX_SIGN), setOffSign(EffectType.OX_SIGN), (t) =>
    t.enemy.lease.battleTimer(() => world().shots.createBackPowerBo(t.player, placeOf(t)), OX_WAVE_DELAY),
  ),
  resting(BattleConstConfig.QTETimer, P.BACK_POWER_TRIGGER_QTE_SIGN, leaveSign(EffectType.QTE_SIGN)),
  resting(KNOCK_REST, P.BACK_POWER_TRIGGER_THUNDER, byChance(callThunder(1))),
  resting(KNOCK_REST, P.BURN_BY_BACK_POWER, byChance(burn)),
  resting(KNOCK_REST, P.POISON_BY_BACK_POWER, byChance(poison)),
  resting(KNOCK_REST, P.STUN_BY_BACK_POWER, byChance(stun)),
  when(
    isFrozen,
    resting(KNOCK_REST, P.FREEZE_BREAK_DAMAGE_RATE_BY_BACK_POWER, (t, count) => {
      // The strike is made while the enemy is still frozen, and the thaw follows.
      strike(t, count, HitType.DAMAGE_FREEZE)
      t.enemy.unfreeze()
    }),
  ),
  resting(KNOCK_REST, P.BACK_POWER_TRIGGER_SOLID_DAMAGE_ONCE, solidHit),
  resting(KNOCK_REST, P.MAX_HP_DAMAGE_BY_BACK_POWER, (t, share) => solidHit(t, share * stats().getMaxHp(t.player))),
]

const onBeingRammed: readonly Row<OnEnemy>[] = [
  resting(BUMP_REST, P.BACK_POWER_TO_OTHERS_DAMAGE_RATE, strike),
  resting(BUMP_REST, P.BACK_POWER_TO_OTHERS_STUN, byChance(stun)),
  resting(BUMP_REST, P.HORROR_BY_BACK_POWER_TO_OTHER, byChance(horrify)),
]

const onRamming: readonly Row<OnEnemy>[] = [
  wonOnce(P.BACK_POWER_TO_OTHERS_EXPLODE, explode, BUMP_REST),
  chance(P.BACK_POWER_TO_OTHERS_LIKE_TO_WALL, ({ enemy }) => enemy.onWallCollision()),
]

const onSliding = resting(GRIND_REST, P.BACK_POWER_TRIGGER_SOLID_DAMAGE, solidHit)

/**
 * Compares squares, which saves a square root. A force exactly at the limit is not beyond it.
 */
function isKnockedBeyond(enemy: EnemyController, force: number): boolean {
  return enemy._backPowerForce.lengthSquared() > force * force
}

/** Effects of bumps and slides use the build of the player who hurt the enemy last. */
function byLastAttacker(enemy: EnemyController): OnEnemy {
  return { enemy, player: enemy.life.lastAttacker }
}

/** Forces add up, and it is their sum that makes a knock-back strong. */
export function knock(enemy: EnemyController, player: number, from: Node | null | undefined, power: number): void {
  // Without a source there is no direction to push in, so neither the force nor the rows are
  // touched.
  if (!from) return
  knockAway(enemy, from, power * powerFactor(enemy, player))
  // The check follows the push and uses the sum, so several weak pushes can set off what none
  // would alone.
  if (isKnockedBeyond(enemy, STRONG)) runRows(onStrongKnock, { enemy, player })
}

function powerFactor(enemy: EnemyController, player: number): number {
  let factor = enemy._isBoss ? BattleConstConfig.BossBackPowerMultiRate : 1
  const nearBonus = valueOf(player, P.BACK_POWER_MULTI_BY_DISTANCE)
  // The bonus fades with distance: 0.4 at a distance of 250 gives a factor of 1 + 0.4 * 0.5 = 1.2,
  // and from 500 on nothing is added. The distance comes squared, hence the root.
  if (nearBonus > 0) factor *= 1 + nearBonus * Math.max(0, 1 - Math.sqrt(enemy.getToTargetDistancePow()) / NEAR)
  if (enemy.isPoisoned()) factor *= 1 + valueOf(player, P.BACK_POWER_MULTI_TO_POISON_ENEMY)
  // A negative factor pulls the enemy towards the source. The strength check looks at length
  // alone, so a pull can be strong as well.
  return stats().hasChallengeId(DailyChallengeType.BACK_POWER_REVERSE) ? -factor : factor
}

/** After each step of an enemy that is being knocked back. */
export function grind(enemy: EnemyController): void {
  // The property is checked first, so most steps of a slide end after one lookup.
  if (holds(enemy.life.lastAttacker, P.BACK_POWER_TRIGGER_SOLID_DAMAGE) && isKnockedBeyond(enemy, MEDIUM))
    onSliding(byLastAttacker(enemy))
}

export function jostle(enemy: EnemyController, other: EnemyController): void {
  const push = pushFrom(enemy, other)
  if (push) enemy.onEnemyCollision(other, push)
}

/**
 * Handles one side of a collision: the push and the rows are for enemy, and other is consulted for
 * its speed. If both are flying hard, enemy is rammed and ramming at once, and both lists run.
 */
export function bump(enemy: EnemyController, other: EnemyController, push: XY): void {
  enemy._pushForce.add(push)
  if (isKnockedBeyond(other, STRONG)) runRows(onBeingRammed, byLastAttacker(enemy))
  if (isKnockedBeyond(enemy, STRONG)) runRows(onRamming, byLastAttacker(enemy))
  const { life } = enemy
  // The poison passes to the other enemy under its original owner, whose build decides whether it
  // spreads, not that of the last attacker. Burning below works the same way.
  if (life.poison.on && holds(life.poison.owner, P.POISON_CAN_BE_INFECTED)) other.poisoned(life.poison.owner, true)
  if (life.burn.on && holds(life.burn.owner, P.BURN_CAN_BE_SPREADED)) other.burned(life.burn.owner, true)
}
