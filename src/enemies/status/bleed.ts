/*
 * Starts a bleed on an enemy and deals its single ticks. A start fixes the tick damage from the
 * causing player's attack, runs the rows of that player's build and reports the bleed. Each tick
 * then reads damage and owner back from the enemy's `life`. When a tick falls due and when the
 * bleed ends is decided in damage-over-time.
 */
import { CtrlEffectType, EffectType, HitType, PropertyType as P, SpecialWordType } from '@/data/vocab'
import {
  attackShare,
  chance,
  healOne,
  leaveSign,
  type OnEnemy,
  type Row,
  raisedBy,
  runRows,
  strikeAs,
  wins,
} from '@/effects'
import type { EnemyController } from '../actor/enemy-controller'
import { begin } from './damage-over-time'
import { reportStart } from './online-report'

const TICK_SHARE = 0.2
const SECONDS = 1
const HARDER_BY = 0.1

function cut(trigger: OnEnemy, bonus: number): void {
  strikeAs(trigger, trigger.enemy.life.bleed.tickDamage * (1 + bonus), HitType.DAMAGE_BLEED, SpecialWordType.BLEED)
}

const onBleed: readonly Row<OnEnemy>[] = [
  chance(P.HEAL_WHEN_BLEED_TRIGGER, healOne),
  chance(P.EXTRA_BLEED_DAMAGE_WHEN_BLEED, (t) => cut(t, 0)),
  chance(P.QTE_SIGN_BY_BLEED, leaveSign(EffectType.QTE_SIGN)),
  chance(P.CRIT_SIGN_BY_BLEED, leaveSign(EffectType.CRIT_SIGN)),
  chance(P.THUNDER_SIGN_BY_BLEED, leaveSign(EffectType.THUNDER_SIGN)),
]

/** A weaker bleed than the present one changes nothing. */
export function start(enemy: EnemyController, player: number): void {
  const { bleed } = enemy.life
  const damage = attackShare(player, TICK_SHARE)
  // An equally strong bleed passes and takes over the ownership.
  if (damage < bleed.tickDamage) return
  bleed.owner = player
  // Must come before the rows: the extra cut among them reads the tick damage set here.
  begin(bleed, damage, SECONDS * raisedBy(player, P.BLEED_TIME_MULTI))
  enemy.showEffect(EffectType.BLEED, true, player)
  const trigger = { enemy, player }
  runRows(onBleed, trigger)
  reportStart(trigger, CtrlEffectType.BLEED, 0)
}

export function tick(enemy: EnemyController): void {
  const { life } = enemy
  if (!life.bleed.on) return
  const player = life.bleed.owner
  cut({ enemy, player }, life.bleedBonus)
  // Raised after the cut, so it counts from the next tick on: a cut of 10 is followed by 11, then
  // 12.
  if (wins(player, P.BLEED_HARDER_AND_HARDER)) life.bleedBonus += HARDER_BY
}
