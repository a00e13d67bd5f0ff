/*
 * Runs a sign that is a shrinking ring, judged by its size at the moment a player sprints or, with
 * the right build, emotes. setTimer derives the rank, tint and scale from the seconds left, so
 * these agree at each update. A trigger goes through onTriggerEffect, which settles the rank, to
 * setOff, which removes the sign and runs the rows with that rank. A ring that runs out is removed
 * without running them.
 */
import { isMirrored, isOwnOnline } from '@/chara/data/ownership'
import { BattleConstConfig } from '@/data/config/battle-const'
import { CharaMoment, EffectType, EventKey, HitType, PropertyType as P, SpecialWordType as Word } from '@/data/vocab'
import {
  afterIfAlive,
  chance,
  explosion,
  has,
  healAmount,
  holds,
  knockBack,
  mayGrow,
  placeOf,
  type Row,
  runRows,
  swiftCast,
  valueOf,
  when,
  wins,
} from '@/effects'
import { Color, Sprite } from '@/engine'
import { EventManager, HitManager, NetworkManager } from '@/managers'
import { forOwner, type SetOff, SignController, seriesThere, signStrike } from './sign'

/**
 * The numbers matter: they index RANKS from its end, are sent to the partner and are shown with
 * the hit.
 */
enum QTERank {
  MISS = 0,
  OK = 1,
  GOOD = 2,
  PERFECT = 3,
}

/** Best first. A rank holds while the ring's scale is within its bounds; `attacks` is its damage. */
const RANKS = [
  { rank: QTERank.PERFECT, from: 0.45, to: 0.55, attacks: 3, color: new Color(255, 0, 0) },
  { rank: QTERank.GOOD, from: 0.4, to: 0.6, attacks: 1.5, color: new Color(255, 92, 0) },
  { rank: QTERank.OK, from: 0.35, to: 0.65, attacks: 0.5, color: new Color(255, 245, 0) },
  { rank: QTERank.MISS, from: 0, to: 1, attacks: 0.2, color: new Color(255, 255, 255) },
]
const FOREVER_STEP = 0.01
const AGAIN_DELAY = 0.1

interface Timed extends SetOff {
  readonly rank: QTERank
}

const isPerfect = ({ rank }: Timed) => rank === QTERank.PERFECT

/**
 * The two bonuses multiply: 0.5 and 1 give 1.5 * 2 = 3 on a perfect sprint, and 1.5 on a lesser
 * one.
 */
function bonus(trigger: Timed, always: P, onPerfect: P): number {
  return (1 + valueOf(trigger.player, always)) * (isPerfect(trigger) ? 1 + valueOf(trigger.player, onPerfect) : 1)
}

function strike(trigger: Timed): void {
  // RANKS runs from best to worst, so a perfect 3 finds index 0 and a miss, 0, finds index 3.
  // Reordering either breaks this.
  const attacks = RANKS[QTERank.PERFECT - trigger.rank].attacks * BattleConstConfig.QTEBaseDamageRate
  signStrike(
    Word.QTE_SIGN,
    attacks * bonus(trigger, P.QTE_SIGN_DAMAGE_MULIT, P.DAMAGE_MULTI_BY_QTE_SIGN_PERFECT),
  )(trigger)
}

function comeAgain({ enemy, player }: Timed): void {
  afterIfAlive(AGAIN_DELAY, enemy, () => {
    // The enemy may have been killed during the delay, so it is asked again. The returning sign
    // belongs to the player who set it off, who need not be its former owner.
    if (!enemy.isKilled()) enemy.showEffect(EffectType.QTE_SIGN, true, player)
  })
}

/**
 * The order counts. Explosions take the enemy's place before the knock-back moves it, and the
 * return comes last, when it is known whether the strike has killed.
 */
const ROWS: readonly Row<Timed>[] = [
  when<Timed>(
    isPerfect,
    mayGrow(P.BACK_POWER_FOREVER_MULTI_BY_QTE_SIGN_PERFECT, FOREVER_STEP),
    chance(P.SWFIT_CAST_BY_QTE_SIGN_PERFECT, swiftCast),
    has(P.HEAL_BY_QTE_SIGN_PERFECT, healAmount),
    mayGrow(P.ATTACK_MULTI_FOREVER_BY_QTE_SIGN_PERFECT, FOREVER_STEP, false),
    forOwner(has(P.CREATE_EXPLODE_BY_QTE_SIGN_PERFECT, seriesThere(explosion))),
  ),
  strike,
  (t) => knockBack(t, bonus(t, P.QTE_SIGN_BACK_POWER_MULIT, P.BACK_POWER_MULTI_BY_QTE_SIGN_PERFECT)),
  (t) => HitManager.Instance.damageShow(placeOf(t), HitType.TEXT_QTE_RANK, t.rank),
  when((t) => isPerfect(t) && !t.enemy.isKilled(), chance(P.QTE_SIGN_AGAIN_BY_PERFECT, comeAgain)),
]

/** A ring that closes on its enemy. Any player's sprint sets it off: the nearer the ring is to its goal, the harder. */
export class EffectQTEController extends SignController {
  protected override readonly type = EffectType.QTE_SIGN
  protected override readonly mirrors = true
  private _sprite!: Sprite
  private _qteTimer = 0
  private _qteRank = QTERank.MISS

  override onLoad(): void {
    this._sprite = this.node.get(Sprite, 'Sprite')
  }

  override onEnable(): void {
    super.onEnable()
    EventManager.Instance.on(EventKey.TRIGGER_CHARA_SPRINT, this.onTriggerEffect, this)
    EventManager.Instance.on(EventKey.CHARA_EMOJI, this.onEmote, this)
  }

  override onDisable(): void {
    super.onDisable()
    EventManager.Instance.off(EventKey.TRIGGER_CHARA_SPRINT, this.onTriggerEffect, this)
    EventManager.Instance.off(EventKey.CHARA_EMOJI, this.onEmote, this)
  }

  override setCharaIndex(owner: number): void {
    super.setCharaIndex(owner)
    this.setTimer(BattleConstConfig.QTETimer)
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt)
    // The clamp keeps the scale within the bounds of the lowest rank; below zero no rank would
    // match and the search in setTimer would run off the list.
    if (this._qteTimer > 0) this.setTimer(Math.max(0, this._qteTimer - dt))
    else this.remove()
  }

  override onTriggerEffect(player: number): void {
    const { enemy, _qteRank } = this
    if (!enemy || enemy.isDead() || isMirrored(player)) return
    // Chance is rolled only when the ring itself is not already perfect.
    const seemsPerfect = _qteRank !== QTERank.PERFECT && wins(player, P.QTE_SIGN_SEEM_AS_PERFECT)
    const rank = seemsPerfect ? QTERank.PERFECT : _qteRank
    this.setOff(player, rank)
    // Uses the enemy read at the top, since the getter gives null once setOff has removed the
    // sign.
    if (isOwnOnline(player)) NetworkManager.Instance.sendBattleCharaMoment(CharaMoment.RING, rank, enemy.getId())
  }

  /** Online, whoever sprints is judged by the ring on their own screen, since the partner's runs ahead or behind. */
  setOff(player: number, rank: number): void {
    const { enemy, _charaIndex: owner } = this
    // A numeric enum also holds its numbers as keys, so 0 to 3 pass and a rank such as 4, which
    // has no entry in RANKS, is dropped.
    if (!enemy || !(rank in QTERank)) return
    this.remove()
    runRows(ROWS, { enemy, player, owner, rank })
  }

  private onEmote(player: number): void {
    if (this.enemy && holds(player, P.EMOJI_CAN_TRIGGER_QTE_SIGN)) this.onTriggerEffect(player)
  }

  private setTimer(seconds: number): void {
    const scale = seconds / BattleConstConfig.QTETimer
    let best = 0
    // Takes the first fit, so the narrow bounds win over the wide ones around them: 0.57 fails
    // 0.45 to 0.55 and is good. A miss spans 0 to 1, which ends the search.
    while (scale < RANKS[best].from || scale > RANKS[best].to) best++
    this._qteTimer = seconds
    this._qteRank = RANKS[best].rank
    this._sprite.tint = RANKS[best].color
    this._sprite.node.setScale(scale)
  }
}
