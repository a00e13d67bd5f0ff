// Every point of damage that players deal to an enemy passes through here.
import { BattleConstConfig } from '@/data/config/battle-const'
import { BattleRemainType, EffectType, HitType } from '@/data/vocab'
import { stats, world } from '@/effects'
import { Vec2 } from '@/engine'
import { AudioManager, BattleAnalysisManager, HitManager } from '@/managers'
import { announceBossHp } from '../actor/death'
import { afterHit } from '../triggers/on-hit'
import { afterOutcome } from '../triggers/on-kill-or-survival'
import type { Hit } from './hit'
import { multiply } from './multipliers'

const HURT_FACE_TIME = 0.4
const SPLASH_INTERVAL = 0.2
const SQUASH_INTERVAL = 0.2
const BOSS_NUMBER_LIFT = 50

/**
 * Scratch vector for show and showNumber. Each use fills it before reading it, so nothing may rely
 * on its contents from one use to the next.
 */
const place = new Vec2()

/**
 * Health is checked first, so a hit on an enemy that has none left does not use up its shield.
 */
export function damaged(hit: Hit): void {
  if (hit.enemy._hp > 0 && !isAbsorbed(hit)) land(hit)
}

/** A shield takes one hit whole. A boss cannot be hurt before its fight begins. */
function isAbsorbed({ enemy }: Hit): boolean {
  if (!enemy.getEffectCtr(EffectType.SHIELD)) return enemy._isBoss && !enemy._body
  enemy.showEffect(EffectType.SHIELD, false)
  return true
}

/**
 * The order matters: the previous type is saved before count replaces it, the overflow is measured
 * before health is taken, and the rows for the outcome see the health that is left.
 */
function land(hit: Hit): void {
  const { enemy, player } = hit
  const { life } = enemy
  hit.previous = life.lastHitType
  life.lastAttacker = player
  multiply(hit)
  // Comes after the multipliers, so no bonus can lift a hit of the wrong type above 1. The minimum
  // damage on the next line still applies.
  if (life.onlyHitType !== HitType.NONE && hit.type !== life.onlyHitType) hit.value = 1
  // The minimum is applied before rounding down: 7.9 becomes 7, and with a minimum of 1 a hit of
  // 0.3 becomes 1.
  hit.value = Math.floor(Math.max(hit.value, stats().getMinDamage(player)))
  // Uses the health before the subtraction: 1010 against 1000 leaves an overflow of 10.
  hit.overflow = Math.max(0, hit.value - enemy._hp)
  // A copy of a boss keeps its health here, yet the hit is still counted, shown and followed by
  // its effects.
  if (!(enemy._isBoss && enemy.online.isCopy)) enemy._hp -= hit.value
  count(hit)
  show(hit)
  afterOutcome(hit)
  afterHit(hit)
  life.onDamaged?.(hit.value)
}

/**
 * The value is recorded whole, including any part beyond the enemy's remaining health.
 */
function count({ enemy: { life }, player, value, type, detailType, detailId }: Hit): void {
  life.lastHitType = type
  life.hitTypes.add(type)
  life.hits++
  if (type === HitType.DAMAGE_THUNDER) life.thunderHits++
  if (type === HitType.DAMAGE_FIRE) life.fireHits++
  const analysis = BattleAnalysisManager.Instance
  analysis.addDamage(player, value, type)
  analysis.addDayDamage(player, value)
  analysis.addDamageDetail(player, value, detailType, detailId)
}

function show(hit: Hit): void {
  const { enemy } = hit
  const { life } = enemy
  life.calmFaceAt = life.age + HURT_FACE_TIME
  AudioManager.Instance.playSound(hit.sound)
  if (hit.value > 0 && hit.showNumber) showNumber(hit)
  // The time is compared with the enemy's age, so rapid hits share one splash per interval. A
  // killing hit makes none.
  if (enemy._hp > 0 && life.splashAt <= life.age) {
    life.splashAt = life.age + SPLASH_INTERVAL
    world().createEffect(hit.player, EffectType.ON_HIT, enemy)
  }
  if (enemy._isBoss) announceBossHp(enemy)
  if (life.stainAt <= life.age) {
    life.stainAt = life.age + BattleConstConfig.CreateRemainBloodTime
    world().createRemainObj(BattleRemainType.BLOOD, enemy.node.getWorldPosition(place))
  }
  // A frozen enemy is neither squashed nor highlighted.
  if (hit.value <= 0 || life.freeze.on) return
  if (life.squashAt <= life.age) {
    life.squashAt = life.age + SQUASH_INTERVAL
    enemy.figure.squash()
  }
  enemy.setHighlight(true, hit.type)
}

function showNumber({ enemy, type, value }: Hit): void {
  enemy.node.getWorldPosition(place)
  if (enemy._isBoss) place.y += BOSS_NUMBER_LIFT
  HitManager.Instance.damageShow(place, type, value, enemy._isBoss ? 'boss' : undefined)
}
