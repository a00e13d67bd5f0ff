// What follows an emote, or anything that counts as one.
import { EffectType, EventKey, HitType, PropertyType as P, SkillName } from '@/data/vocab'
import {
  amount,
  at,
  attackShare,
  block,
  type CharaTrigger,
  chance,
  coins,
  coinsOf,
  flyShields,
  forPartner,
  frenzy,
  friendBalls,
  has,
  hasPartner,
  hastenRandomSkill,
  heal,
  healAmount,
  holds,
  horrify,
  hpOf,
  isDayOver,
  knockBack,
  knockBackWaves,
  maxHpOf,
  miniStars,
  nonZero,
  onRandomEnemies,
  owns,
  partnerOf,
  per,
  popUp,
  type Row,
  rainbowArrowFan,
  repeat,
  runRows,
  shield,
  sign,
  slow,
  solidHit,
  stats,
  strike,
  type Trigger,
  thunderStrike,
  toNearestEnemy,
  valueOf,
  when,
  widePoint,
  world,
} from '@/effects'
import { EventManager } from '@/managers'

/**
 * An emote is first counted, then taunts, and then runs one table of effects unless the day is
 * over. The count lives in the character's record of today, where everyNth reads it to let some
 * rows through only at certain emotes, and the day's end looks at it too. Two rows trade hp, for
 * shorter cooldowns or for coins, through helpers that refuse the trade when the price rounds down
 * to nothing.
 */
const JEER_SHARE = 0.2
/** Of the current hp. */
const RELOAD_PRICE = 0.05
/** Of the max hp. */
const COIN_PRICE = 0.1
/**
 * A share of the max hp. At exactly half the trade is still allowed, below it is not.
 */
const LEAST_HP_TO_SELL = 0.5
const MOST_COINS_DROPPED = 10
/**
 * Doubled to 0.1 once the hammer's property for other skills is held.
 */
const HAMMER_HASTE = 0.05

/** Rows for every `count`th emote of the day. One property halves that number, rounded up. */
function everyNth(count: number, ...rows: Row<CharaTrigger>[]): Row<CharaTrigger> {
  // Read at every emote, so gaining the property shortens the period at once. A count of 5 becomes
  // 3, 3 becomes 2, and 2 becomes 1, which means every emote.
  const periodOf = (player: number) => (holds(player, P.EMOJI_NEED_COUNT_HALF) ? Math.ceil(count / 2) : count)
  // Relies on the emote being counted already. At a count of 0 the remainder would be 0 for every
  // period, and all these rows would fire on the first emote.
  return when(({ player, chara }) => chara.today.emotes % periodOf(player) === 0, ...rows)
}

/**
 * Stands outside afterEmote because it also runs after the day's end. Other code hears of the
 * taunt through the event, which is sent only if the property is set.
 */
const taunt = nonZero(P.EMOJI_CREATE_TEXT, ({ player }) => {
  popUp(player, HitType.TEXT_TAUNT)
  EventManager.Instance.emit(EventKey.CHARA_TAUNT, player)
})

/**
 * The order affects the trades: healing comes before them, so they work from the hp after it. The
 * last group is closed without a partner, as its rows look one up. The hammer row needs only the
 * skill and no property.
 */
const afterEmote: Row<CharaTrigger>[] = [
  onRandomEnemies(P.EMOJI_DAMAGE_RANDOM_ENEMY, amount(JEER_SHARE, strike)),
  has(P.DAMAGE_NEAREST_BY_EMOJI, toNearestEnemy(strike)),
  has(P.HORROR_NEAREST_BY_EMOJI, toNearestEnemy(horrify)),
  has(P.SLOW_NEAREST_BY_EMOJI, toNearestEnemy(slow)),
  onRandomEnemies(P.SLOW_RANDOM_BY_EMOJI, slow),
  has(P.EMOJI_HEAL, healAmount),
  has(P.EMOJI_HEAL_ALL_MINION, (_, hp) => world().healAllMinions(hp, false)),
  everyNth(2, has(P.EMOJI_GET_SHIELD, shield)),
  everyNth(20, has(P.EMOJI_GET_BLOCK, block)),
  everyNth(8, has(P.SOLID_DAMAGE_NEAREST_BY_EMOJI_BASE_ON_MONEY, per(coinsOf, toNearestEnemy(solidHit)))),
  has(P.EMOJI_REDUCE_SKILL_CD, hastenRandomSkill),
  has(P.REFRESH_WEAPON_CD_BY_EMOJI, tradeHpForHaste),
  has(P.CREATE_MONEY_BUT_HURT_BY_EMOJI, tradeHpForCoins),
  everyNth(
    5,
    has(P.EMOJI_CREATE_FRIEND_BALL, friendBalls),
    has(P.EMOJI_CREATE_POWER_BO, knockBackWaves),
    has(P.CREATE_MINI_STAR_BY_EMOJI, miniStars),
  ),
  everyNth(10, has(P.EMOJI_CREATE_FLY_SHIELD, flyShields)),
  has(P.EMOJI_CREATE_RAINBOW_ARROW, rainbowArrowFan),
  repeat(P.EMOJI_CREATE_THUNDER, at(widePoint, thunderStrike)),
  chance(P.CRAZY_BY_EMOJI, frenzy),
  everyNth(2, sign(P.EMOJI_CREATE_QTE_SIGN, EffectType.QTE_SIGN)),
  everyNth(
    3,
    sign(P.EMOJI_CREATE_CRIT_SIGN, EffectType.CRIT_SIGN),
    sign(P.EMOJI_CREATE_OX_SIGN, EffectType.OX_SIGN),
    sign(P.EMOJI_CREATE_PREPARE_SIGN, EffectType.PREPARE_SIGN),
    sign(P.EMOJI_CREATE_ANGRY_SIGN, EffectType.ANGRY_SIGN),
  ),
  sign(P.CREATE_CURSE_SIGN_BY_EMOJI, EffectType.CURSE_SIGN),
  // Also with a count of 0: what the player adds to every drop of coins is dropped all the same.
  everyNth(3, ({ player, chara }) => coins(player, chara.node.worldPosition, valueOf(player, P.EMOJI_CREATE_COIN))),
  onRandomEnemies(P.BACK_POWER_RAND_ENEMY_BY_EMOJI, knockBack),
  has(P.DAMAGE_ALL_STUN_ENEMY_BY_EMOJI, ({ player }, share) =>
    world().dealDamageToAllStunEnemies(player, attackShare(player, share)),
  ),
  when(owns(SkillName.HUMMER), hastenHammer),
  when(
    hasPartner,
    has(P.EMOJI_HEAL_OTHER, ({ player }, hp) => heal(partnerOf(player), hp)),
    forPartner(chance(P.GET_BLOCK_BY_OTHER_EMOJI, block)),
  ),
]

/** After the day's end an emote still counts and taunts. */
export function runEmoteEffects(trigger: CharaTrigger): void {
  // Must come first, since the periods in the table count this emote too.
  trigger.chara.today.emotes++
  taunt(trigger)
  if (!isDayOver()) runRows(afterEmote, trigger)
}

/** The cooldowns fall even when the damage is avoided. */
function tradeHpForHaste({ player }: Trigger, share: number): void {
  // Rounded down: 50 hp cost 2, and anything under 20 hp costs 0.
  const price = Math.floor(RELOAD_PRICE * hpOf(player))
  // A price of 0 ends the trade, so a character with very little hp gets no free haste.
  if (price <= 0) return
  stats().unsourcedDamage(player, price)
  stats().reduceWeaponCd(player, share)
}

/** Drops a limited number of pickups. The coins beyond that go straight to the player. */
function tradeHpForCoins({ player, chara }: CharaTrigger, coinsPerHp: number): void {
  const price = Math.floor(COIN_PRICE * maxHpOf(player))
  // The damage stands last because it is more than a test: it is dealt only after the hp and price
  // checks have passed. If it reports that nothing was taken, no coins are paid.
  if (stats().getPercentHp(player) < LEAST_HP_TO_SELL || price <= 0 || !stats().unsourcedDamage(player, price)) return
  // A trade that went through earns at least 1: a price of 25 at 0.02 coins per hp is 0.5, which
  // would round down to 0.
  const earned = Math.max(1, Math.floor(price * coinsPerHp))
  coins(player, chara.node.worldPosition, Math.min(earned, MOST_COINS_DROPPED))
  // With 15 earned, 10 are dropped and 5 are credited here, so the limit on pickups costs the
  // player nothing.
  if (earned > MOST_COINS_DROPPED) stats().pickMoney(earned - MOST_COINS_DROPPED)
}

function hastenHammer({ player }: Trigger): void {
  // The property does two things: it doubles the share, and it lets a random skill profit before
  // the hammer does. Both cooldowns then fall by 0.1, while without it only the hammer's falls, by
  // 0.05.
  const isEvolved = holds(player, P.SKILL_120_ALSO_EFFECT_SKILL)
  const share = isEvolved ? 2 * HAMMER_HASTE : HAMMER_HASTE
  if (isEvolved) stats().reduceRandomSkillCd(player, share)
  stats().reduceSpecificSkillCd(player, SkillName.HUMMER, share)
}
