/*
 * Deals solid damage and shadow attacks and adds the effects that belong to them. Both go through
 * the methods of the enemy with a fixed source, so the statistics can tell them from ordinary
 * bullets. Shadow damage can be repeated after short delays by running the same strike again.
 * Effects that depend on the result of a shadow attack run after its damage has been dealt.
 */
import { DamageDetailType, HitSound, HitType, PropertyType as P, SpecialWordType } from '@/data/vocab'
import {
  afterIfAlive,
  attackShare,
  chance,
  doubledBy,
  has,
  holds,
  isKilled,
  mayGrow,
  type OnEnemy,
  poison,
  type Row,
  roll,
  runRows,
  stats,
  strikeAs,
  times,
  valueOf,
  when,
  wins,
  worthOf,
} from '@/effects'
import type { EnemyController } from '../actor/enemy-controller'

const ECHO_GAP = 0.1
const SHADOW_ATTACK_SHARE = 0.2

const afterShadowAttack: readonly Row<OnEnemy>[] = [
  chance(P.CHAOS_DAMAGE_BY_SHADOW_ATTACK, (t) =>
    strikeAs(
      t,
      attackShare(t.player, stats().randomChaos(t.player, 0.1, 0.3)),
      HitType.DAMAGE_CHAOS,
      SpecialWordType.SHADOW_ATTACK,
    ),
  ),
  has(P.POISON_BY_SHADOW_ATTACK, poison),
  when(isKilled, mayGrow(P.SPEED_MULTI_FOREVER_BY_SHADOW_ATTACK_KILL, 0.01)),
]

export function solidDamaged(
  enemy: EnemyController,
  player: number,
  value: number,
  showNumber: boolean,
  type: HitType,
  sound: HitSound,
): void {
  // The bonus for solid damage is applied before the hit is handed over, so a property of 0.5
  // turns 10 into 15 before any other multiplier.
  const damage = value * (1 + valueOf(player, P.SOLID_DAMAGE_MULTI))
  enemy.damaged(player, damage, showNumber, type, sound, DamageDetailType.BULLET, SpecialWordType.DAMAGE_SOLID)
  if (wins(player, P.SLOW_DOWN_BY_SOLID_DAMAGE)) enemy.slowDown(player)
}

/** Shadow damage may strike several times; an echo has no echoes of its own. */
export function strikeWithEchoes(enemy: EnemyController, player: number, strike: () => void): void {
  strike()
  // The property is checked before rolling, so a player without it causes no random draw here.
  const mayEcho = holds(player, P.SHADOW_DAMAGE_TRIGGER_MORE_FOR_EACH_SKILL)
  const oneMore = mayEcho && roll(worthOf(player, P.SHADOW_DAMAGE_TRIGGER_MORE_FOR_EACH_SKILL))
  const echoes = valueOf(player, P.DARKNESS_EXTRA_TRIGGER) + (oneMore ? 1 : 0)
  // Echoes are spaced out rather than simultaneous: two sure echoes and a lucky third come 0.1,
  // 0.2 and 0.3 seconds after the first strike. An enemy that has died by then is spared.
  times(echoes, (index) => afterIfAlive(ECHO_GAP * (index + 1), enemy, strike))
}

export function shadowAttack(enemy: EnemyController, player: number): void {
  const damage = attackShare(player, SHADOW_ATTACK_SHARE * doubledBy(player, P.SHADOW_ATTACK_DOUBLE_DAMAGE))
  enemy.darknessDamaged(player, damage, true, HitSound.NORMAL, DamageDetailType.BULLET, SpecialWordType.SHADOW_ATTACK)
  // Runs after the damage, since the bonus for a kill asks whether the enemy is dead now.
  runRows(afterShadowAttack, { enemy, player })
}
