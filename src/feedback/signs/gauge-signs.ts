// The signs that fill up or run down.
import { EffectType, EventKey, HitType, PropertyType as P, SpecialWordType as Word } from '@/data/vocab'
import {
  attackShare,
  chance,
  freeze,
  gainOf,
  has,
  heal,
  healOne,
  holds,
  type Row,
  spillPoison,
  stats,
  strikeAs,
  valueOf,
  wins,
} from '@/effects'
import { clamp } from '@/engine'
import { BattleProcessManager, EventManager } from '@/managers'
import { forOwner, type SetOff, signStrike } from './sign'
import { GaugeController, PulsingGaugeController } from './sticker'

/** Ten tenths do not quite add up to 1. */
const FULL = 1 - 1e-9

/**
 * Time alone fills the gauge in about 3.3 seconds and hits alone take ten; the two add up.
 */
const POISON = { perSecond: 0.3, perHit: 0.1, attacks: 2 }
const POISON_ROWS: readonly Row<SetOff>[] = [
  forOwner(
    signStrike(Word.POISON_SIGN, POISON.attacks, HitType.DAMAGE_POISON),
    has(P.CREATE_POISON_LAKE_BY_POISON_SIGN_TRIIGER, spillPoison),
  ),
]

/** Fills while its enemy is poisoned, and fires on the first poison hit that finds it full. */
export class EffectPoisonSignController extends GaugeController {
  protected override readonly type = EffectType.POISON_SIGN
  private _triggerProgress = 0
  /**
   * Read once in `setCharaIndex`, so a later change of the owner's property has no effect until
   * that is called again.
   */
  private _burnCanTrigger = false

  override setCharaIndex(owner: number): void {
    super.setCharaIndex(owner)
    this._burnCanTrigger = holds(owner, P.BURN_CAN_TRIGGER_POISON_SIGN)
    this.fillTo(0)
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt)
    const life = this.enemy?.life
    // Poison and burn together fill no faster than one of them. A full gauge just waits here, as
    // firing is left to the hits.
    if (life?.poison.on || (life?.burn.on && this._burnCanTrigger)) {
      this.fillTo(this._triggerProgress + POISON.perSecond * dt)
    }
  }

  override onTriggerEffect(player: number): void {
    // Checked before the hit is added, so the hit that completes the gauge does not fire it. From
    // 0.95 a hit brings it to 1, and the next one goes off.
    if (this._triggerProgress >= FULL) this.fire(POISON_ROWS, player)
    else this.fillTo(this._triggerProgress + POISON.perHit)
  }

  private fillTo(progress: number): void {
    this._triggerProgress = Math.min(1, progress)
    this.showFill(this._triggerProgress)
  }
}

/**
 * One emote is undone by one second of calm. Two emotes a second gain 0.4 and lose 0.2, so the
 * gauge fills at a net 0.2 a second.
 */
const ANGER = { perEmote: 0.2, lostPerSecond: 0.2, attacks: 3 }
const ANGRY_ROWS: readonly Row<SetOff>[] = [
  (t) => {
    // The attack is that of the player whose emote set it off, while the bonus comes from the
    // sign's owner: a bonus of 0.5 makes the damage 1.5 times as large.
    const damage = attackShare(t.player, ANGER.attacks) * (1 + valueOf(t.owner, P.DAMAGE_MULTI_BY_ANGRY_SIGN_TRIGGER))
    strikeAs(t, damage, HitType.DAMAGE_NORMAL, Word.ANGRY_SIGN)
  },
  forOwner(chance(P.FREEZE_BY_ANGRY_SIGN_TRIGGER, freeze), chance(P.HEAL_BY_ANGRY_SIGN_TRIGGER, healOne)),
]

/** Either player's emotes fill it, and time calms it. */
export class EffectAngrySignController extends PulsingGaugeController {
  protected override readonly type = EffectType.ANGRY_SIGN
  private _triggerProgress = 0

  override onEnable(): void {
    super.onEnable()
    EventManager.Instance.on(EventKey.CHARA_EMOJI, this.onTriggerEffect, this)
  }

  override onDisable(): void {
    super.onDisable()
    // Needs the same event, method and target as the call in `onEnable`. If the listener stayed, a
    // disabled sign would go on filling with every emote.
    EventManager.Instance.off(EventKey.CHARA_EMOJI, this.onTriggerEffect, this)
  }

  override setCharaIndex(owner: number): void {
    super.setCharaIndex(owner)
    this.fillTo(0)
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt)
    // The clamp in `fillTo` stops the loss at 0; without it a long calm would build up a debt that
    // emotes had to pay off first.
    this.fillTo(this._triggerProgress - ANGER.lostPerSecond * dt)
  }

  override onTriggerEffect(player: number): void {
    // Emotes arrive as a global event, so one can come while the sign has no enemy.
    if (!this.enemy) return
    // The owner's property speeds up the filling, whoever made the emote. With 0.5 an emote gives
    // 0.3, and four in quick succession fill the gauge instead of five.
    this.fillTo(this._triggerProgress + ANGER.perEmote * (1 + valueOf(this._charaIndex, P.ANGRY_SPEED_MULTI)))
    // Checked after filling, unlike the poison sign, so the emote that completes the gauge also
    // fires it.
    if (this._triggerProgress >= FULL) this.fire(ANGRY_ROWS, player)
    else this.pulse()
  }

  private fillTo(progress: number): void {
    this._triggerProgress = clamp(progress, 0, 1)
    this.showFill(this._triggerProgress)
  }
}

const THUNDER_CHARGES = 5

/** Holds charges, which thunder hits spend for more damage. */
export class EffectThunderSignController extends PulsingGaugeController {
  protected override readonly type = EffectType.THUNDER_SIGN
  private _totalCount = THUNDER_CHARGES
  private _remainCount = THUNDER_CHARGES

  override setCharaIndex(owner: number): void {
    super.setCharaIndex(owner)
    // Both counts start equal, so the gauge is full whatever the owner's level adds.
    this._remainCount = this._totalCount = THUNDER_CHARGES + valueOf(owner, P.THUNDER_SIGN_LEVEL_ADD)
    this.showFill(1)
  }

  override getRemainLevel(): number {
    return this._remainCount
  }

  override onTriggerEffect(_player: number): void {
    // Leaves before the count is touched, so no charge is lost without an enemy.
    if (!this.enemy) return
    // With 5 charges the gauge shows 0.8, 0.6, 0.4 and 0.2, and the fifth hit removes the sign.
    // Returning here keeps a removed sign from being drawn or pulsed.
    if (--this._remainCount <= 0) return this.remove()
    this.showFill(this._remainCount / this._totalCount)
    this.pulse()
  }
}

const CURSE = { seconds: 5, shortestShare: 0.1, damage: 666 }
const CURSE_ROWS: readonly Row<SetOff>[] = [
  (t) => strikeAs(t, stats().calculateDamage(t.player, CURSE.damage), HitType.DAMAGE_NORMAL, Word.CURSE_SIGN),
  ({ owner }) => {
    // Every player gets a roll of their own, but against the chance of the sign's owner, so one
    // curse may heal both, one or neither.
    for (const player of BattleProcessManager.Instance.getPlayerIndexes()) {
      if (wins(owner, P.HEAL_WHEN_CURSE_SIGN_TRIGGER)) heal(player, 1)
    }
  },
]

/** A fuse that goes off by itself. */
export class EffectCurseSignController extends GaugeController {
  protected override readonly type = EffectType.CURSE_SIGN
  private _totalTriggerTime = CURSE.seconds
  private _remainTriggerTime = CURSE.seconds

  override setCharaIndex(owner: number): void {
    super.setCharaIndex(owner)
    // A gain of 0.4 cuts the fuse to 3 seconds. From 0.9 on it stays at half a second, which also
    // keeps the total that `burnDown` divides by above zero.
    const share = Math.max(CURSE.shortestShare, 1 - gainOf(owner, P.CURSE_SIGN_CD_MULTI))
    this._remainTriggerTime = this._totalTriggerTime = CURSE.seconds * share
    this.showFill(0)
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt)
    this.burnDown(dt)
  }

  override addProgress(share: number): void {
    // The share is of the whole fuse, not of what remains: 0.25 on a fuse of 5 seconds burns 1.25.
    // It can set the curse off at once.
    this.burnDown(share * this._totalTriggerTime)
  }

  override onTriggerEffect(player: number): void {
    this.fire(CURSE_ROWS, player)
  }

  /**
   * Time and added progress both pass through here, so the fuse goes off the same way for either.
   * The remaining time may drop below zero in a long step; the clamp then shows a full gauge and
   * it fires.
   */
  private burnDown(seconds: number): void {
    this._remainTriggerTime -= seconds
    const progress = clamp(1 - this._remainTriggerTime / this._totalTriggerTime, 0, 1)
    this.showFill(progress)
    // Nobody hits the sign to set it off, so its owner counts as the player who did.
    if (progress >= FULL) this.onTriggerEffect(this._charaIndex)
  }
}
