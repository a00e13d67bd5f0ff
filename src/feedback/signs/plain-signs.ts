// The signs that keep no count of their own.
import { EffectType, EventKey, HitType, PropertyType as P, SpecialWordType as Word } from '@/data/vocab'
import {
  bleed,
  burn,
  chainLightning,
  chance,
  dropCoin,
  explode,
  has,
  healOne,
  healShare,
  horrify,
  type Row,
  raisedBy,
  runRows,
  shadowStrike,
  shieldOne,
  slow,
  stats,
  strikeAs,
  stun,
  wins,
} from '@/effects'
import { EventManager } from '@/managers'
import { forOwner, type SetOff, signStrike } from './sign'
import { StickerController } from './sticker'

/**
 * Taken from the max hp of the player who sets the sign off: 100 max hp gives a strike of 20.
 */
const BAD_LUCK_HP_SHARE = 0.2

/** The hit that uses it up is critical. */
export class EffectCritSignController extends StickerController {
  protected override readonly type = EffectType.CRIT_SIGN

  override onTriggerEffect(player: number): void {
    // With no rows to run, firing just takes the sign off.
    this.fire([], player)
  }
}

/** Its enemy takes double damage, to the end of its life. */
export class EffectRevengeSignController extends StickerController {
  protected override readonly type = EffectType.REVENGE_SIGN
}

/**
 * The whole list sits in forOwner, so these perks come from the player who placed the sign, even
 * when the other one knocks the enemy back.
 */
const OX: readonly Row<SetOff>[] = [
  forOwner(
    has(P.HEAL_MAX_HP_BY_OX_SIGN_TRIGGER, healShare),
    has(P.CREATE_LIGHTING_CHAIN_BY_OX_SIGN_TRIGGER, chainLightning),
    chance(P.CREATE_MONEY_BY_OX_SIGN_TRIGGER, dropCoin),
  ),
]

/** Set off by a strong knock-back, to which the enemy adds a shock wave. */
export class EffectOxSignController extends StickerController {
  protected override readonly type = EffectType.OX_SIGN

  override onTriggerEffect(player: number): void {
    this.fire(OX, player)
  }
}

/**
 * Two builds meet here: the strike is one full attack of the player who sets the sign off, while
 * the chances below are rolled for the owner.
 */
const MINION: readonly Row<SetOff>[] = [
  signStrike(Word.MINION_SIGN, 1),
  forOwner(
    chance(P.BURN_BY_MINION_SIGN, burn),
    chance(P.STUN_BY_MINION_SIGN, stun),
    chance(P.CREATE_MONEY_BY_MINION_SIGN, dropCoin),
  ),
]

/** Set off by a minion's hit. */
export class EffectMinionSignController extends StickerController {
  protected override readonly type = EffectType.MINION_SIGN

  override onTriggerEffect(player: number): void {
    this.fire(MINION, player)
  }
}

const EXPLODE: readonly Row<SetOff>[] = [explode, forOwner(has(P.GET_SHIELD_BY_EXPLODE_SIGN_TRIGGER, shieldOne))]

/** Set off by the killing hit. */
export class EffectExplodeSignController extends StickerController {
  protected override readonly type = EffectType.EXPLODE_SIGN

  override onTriggerEffect(player: number): void {
    // The enemy getter asks whether the sign has ended, not whether its enemy still lives, so a
    // killing hit does not stop the rows.
    this.fire(EXPLODE, player)
  }
}

/**
 * The strike is normal damage, which does not set this sign off, so a sign that stays does not
 * answer its own strike.
 */
const BAD_LUCK: readonly Row<SetOff>[] = [
  (t) => strikeAs(t, BAD_LUCK_HP_SHARE * stats().getMaxHp(t.player), HitType.DAMAGE_NORMAL, Word.BAD_LUCK_SIGN),
]

/** Set off by any hit that is not normal damage. */
export class EffectBadLuckSignController extends StickerController {
  protected override readonly type = EffectType.BAD_LUCK_SIGN

  override onTriggerEffect(player: number): void {
    const { enemy, _charaIndex: owner } = this
    if (!enemy) return
    // The owner's build decides whether the sign stays. A win runs the rows without removing it;
    // otherwise fire removes it first.
    if (wins(owner, P.BAD_LUCK_SIGN_TRIGGER_NOT_REMOVE)) runRows(BAD_LUCK, { enemy, player, owner })
    else this.fire(BAD_LUCK, player)
  }
}

/**
 * The hurt is what the player suffered, the bonus is the owner's: 7 hurt with a bonus of 1 makes 7
 * * 2 = 14.
 */
const TOGETHER: readonly Row<SetOff & { readonly hurt: number }>[] = [
  (t) =>
    strikeAs(t, t.hurt * raisedBy(t.owner, P.DAMAGE_MULTI_BY_TOGETHER_SIGN), HitType.DAMAGE_NORMAL, Word.TOGETHER_SIGN),
  forOwner(
    chance(P.BLEED_BY_TOGETHER_SIGN_DAMAGE, bleed),
    chance(P.SLOW_BY_TOGETHER_SIGN_DAMAGE, slow),
    chance(P.HORROR_BY_TOGETHER_SIGN_DAMAGE, horrify),
    chance(P.SHADOW_ATTACK_BY_TOGETHER_SIGN_DAMAGE, shadowStrike),
    chance(P.HEAL_BY_TOGETHER_SIGN_DAMAGE, healOne),
  ),
]

/** Its enemy suffers whatever either player suffers. It stays. */
export class EffectTogetherSignController extends StickerController {
  protected override readonly type = EffectType.TOGETHER_SIGN

  override onEnable(): void {
    super.onEnable()
    EventManager.Instance.on(EventKey.CHARA_HURT, this.share, this)
  }

  override onDisable(): void {
    super.onDisable()
    // Must name the same event, method and target as onEnable, or the sign would go on hearing of
    // hurts after it is disabled.
    EventManager.Instance.off(EventKey.CHARA_HURT, this.share, this)
  }

  private share(player: number, hurt: number): void {
    const { enemy } = this
    // Calls runRows and not fire, so the sign is not removed and the next hurt is shared too.
    if (enemy) runRows(TOGETHER, { enemy, player, owner: this._charaIndex, hurt })
  }
}
