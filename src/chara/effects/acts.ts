// Small deeds that the character's tables and rules have in common.
import { HitType, PropertyType as P } from '@/data/vocab'
import { BattleObjectManager, BattleProcessManager, CharaDataManager, HitManager } from '@/managers'
import { holds, roll, rollIfAny, type Trigger } from './kit'

/** The pause between a cast and the extra cast that it causes. */
export const ECHO_DELAY = 0.2
const FAILURE_PER_WHISPER = 0.02

export const world = () => BattleObjectManager.Instance
export const stats = () => CharaDataManager.Instance

/** Once a day's script has run out, nothing triggers any more. */
export function isDayOver(): boolean {
  return BattleProcessManager.Instance.isGameProcessEnd()
}

/** A floating word or number at the player's character. */
export function popUp(player: number, type: HitType, value = 0): void {
  const node = world().getCharaNode(player)
  if (node) HitManager.Instance.damageShow(node.worldPosition, type, value)
}

/** Whether the Whisper of the Old God spoils a cast, sprint or emote; it says so when it does. */
export function fizzles(player: number): boolean {
  if (holds(player, P.NO_OLD_GOD_EFFECT) || !rollIfAny(FAILURE_PER_WHISPER * stats().getWhisper(player))) return false
  popUp(player, HitType.TEXT_DISABLE)
  return true
}

/** With its number shown. */
export function heal(player: number, amount: number): void {
  stats().heal(player, amount, true)
}

export function healParty(player: number, amount: number): void {
  heal(player, amount)
  if (BattleProcessManager.Instance.isMultiPlayer()) heal(stats().getOtherCharaIndex(player), amount)
}

/** A share of the player's attack, through the damage formula. */
export function attackShare(player: number, share: number): number {
  return stats().calculateDamage(player, share * stats().getAttackDamage(player))
}

/** Rolls a chance that grows with the player's luck, and sets off what they tie to being lucky. */
export function winsByLuck(player: number, base: number): boolean {
  if (base <= 0 || !roll(base * (1 + stats().getLuck(player)) * (holds(player, P.LUCK_RATE_DOUBLE) ? 2 : 1)))
    return false
  stats().triggerLuck(player)
  return true
}

/** One volley of a weapon or skill at the level that the player owns, outside its cooldown. */
export function fireOwned(player: number, skillId: number, ...extra: number[]): void {
  world().createBullet(player, skillId, stats().getSkillLevel(player, skillId), ...extra)
}

/** A blast 100 to 400 units from the character. */
export function explodeNearby({ player }: Trigger): void {
  const point = world().getRandWorldPosAroundChara(player, 100, 300)
  if (point) world().createExplodeBullet(player, point)
}

/** Waves of coins by a share of the coins held; none is spent. */
export function throwCoins(player: number, share: number, weight = 1): void {
  const waves = Math.round(share * stats().getCurMoney(player))
  if (waves > 0) world().createMoneyBullet(player, waves * weight)
}
