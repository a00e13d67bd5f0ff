/*
 * Brings lightning down on a spot, at once or after a short random wait. The waiting entry copies
 * the position and hands over to the immediate strike, which rolls its traits before firing and
 * lets the callbacks reuse the results. Hits, kills and the end of the bullet lead to separate
 * follow-ups, among them chains, missiles, explosions and further strikes. The coin roll also sets
 * a cooldown on the character, which later strikes read.
 */
import { Utils } from '@/core/utils'
import { BattleRemainType, HitType, PropertyType as P, SkillName, SpecialWordType } from '@/data/vocab'
import { after, afterIfAlive, attackShare, holds, nearestEnemy, roll, stats, valueOf, wins, world } from '@/effects'
import type { Vec2 } from '@/engine'
import { extraDamage, shakeOnFirstHit } from '../dispatch/hit-callbacks'
import { fireAbility, recordOf, variant } from '../dispatch/requests'
import { createExplodeBullet, createFireBullet } from './explosions'
import { createLightingChain } from './lightning-chain'
import { createMagicBullet } from './magic-bullets'

const LONGEST_DELAY = 0.5
const FOLLOW_UP_DELAY = 0.1
const AGAIN_DELAY = 0.2
const COIN_CHANCE = 0.03
const COIN_COOLDOWN = 0.5
const HOLY_ATTACK_SHARE = 0.5
const MISSILES_PER_KILL = 5

/** The random delay keeps strikes that were called together from landing as one. */
export function createThunderBullet(player: number, position: Readonly<Vec2>, randomDelay = true): void {
  // Copied before any wait, since the caller may change its vector before the strike lands.
  const place = position.clone()
  const delay = randomDelay ? Utils.randomWithRange(0, LONGEST_DELAY) : 0
  // With no delay the strike runs inside this call instead of going through a timer.
  if (delay > 0) after(delay, () => _createThunderBullet(player, place))
  else _createThunderBullet(player, place)
}

/** One strike, at once. It shows only the rarest of its traits, but has them all. */
export function _createThunderBullet(player: number, at: Readonly<Vec2>): void {
  // The traits are rolled once per strike, here and not in the callbacks, because the picture and
  // node chosen below must match what the strike later does.
  const magic = wins(player, P.CREATE_MAGIC_BULLET_BY_THUNDER)
  const holy = wins(player, P.HOLY_DAMAGE_BY_THUNDER)
  const recasts = wins(player, P.SWIFT_CAST_BY_THUNDER_KILL)
  const explodes = wins(player, P.EXPLODE_BY_THUNDER)
  const ignites = wins(player, P.CREATE_FIRE_BY_THUNDER)
  // More than a roll: a win also starts the character's coin cooldown, so this must run just once
  // per strike.
  const coins = rollCoins(player)
  // Tests only that the player has the property, with no chance involved. If no enemy is found,
  // the strike falls back to the place that was passed in.
  const target = holds(player, P.THUNDER_AIM_NEAREST_ENEMY) ? nearestEnemy(player) : null
  // A copy, because the delayed follow-ups use it after the target's node may have moved.
  const position = (target?.node.worldPosition ?? at).clone()

  fireAbility(player, recordOf(SkillName.PLACEHOLDER), SpecialWordType.THUNDER, {
    resourceName: variant(
      'BulletThunderObj',
      [coins > 0, 'BulletThunderObj7'],
      [ignites, 'BulletThunderObj6'],
      [explodes, 'BulletThunderObj5'],
      [recasts, 'BulletThunderObj4'],
      [holy, 'BulletThunderObj3'],
      [magic, 'BulletThunderObj2'],
    ),
    createNode: coins > 0 || ignites || explodes || recasts ? 'Bullet3Node' : 'Bullet2Node',
    soundName: 'magic_cast_thunder',
    createWorldPos: position,
    lockDirection: true,
    afterInitCallback(bullet) {
      bullet.setHitType(HitType.DAMAGE_THUNDER)
      shakeOnFirstHit(bullet)
      bullet.setHitCallback((_, enemy) => {
        // Rolled per hit, unlike the traits above, so one strike can start chains from some of its
        // enemies and not from others.
        if (wins(player, P.CREATE_LIGHTING_CHAIN_BY_THUNDER)) {
          afterIfAlive(FOLLOW_UP_DELAY, enemy, () => createLightingChain(player, enemy.node))
        }
        if (holy) extraDamage(bullet, enemy, attackShare(player, HOLY_ATTACK_SHARE), HitType.DAMAGE_HOLY)
        // Checked after the holy damage is dealt out; what follows is for kills alone.
        if (!enemy.isKilled()) return
        // The missiles start from where the strike fell, not from the killed enemy's own position.
        if (magic) createMagicBullet(player, MISSILES_PER_KILL, 1, position)
        if (recasts) stats().triggerSwiftCast(player)
      })
      bullet.setDeadCallback((place) => {
        // The repeat goes through the entry with the random delay, so it lands 0.2 to 0.7 after
        // this bullet ends. It rolls its own traits and may repeat in turn.
        if (wins(player, P.CREATE_THUNDER_AGAIN)) after(AGAIN_DELAY, () => createThunderBullet(player, place))
      })
      world().createRemainObj(BattleRemainType.EXPLODE, position)
      // These three depend on the strike alone and happen even if it hits nobody.
      if (explodes) after(FOLLOW_UP_DELAY, () => createExplodeBullet(player, position))
      if (ignites) after(FOLLOW_UP_DELAY, () => createFireBullet(player, position))
      if (coins > 0) after(FOLLOW_UP_DELAY, () => world().createExtraMoney(player, coins, position))
    },
  })
}

/** How many coins this strike drops; nothing is rolled while the character's cooldown for them runs. */
function rollCoins(player: number): number {
  // The property sets the amount, not the odds. With a value of 5, a strike off cooldown has a 3%
  // chance to drop 5 coins, and otherwise drops none.
  const coins = valueOf(player, P.CREATE_COIN_BY_CREATE_THUNDER)
  const chara = world().getCharaController(player)
  // The roll stands last, so it is drawn only when there are coins to give, a controller exists
  // and the cooldown is over.
  if (coins <= 0 || !chara || chara.getThunderCreateMoneyCd() > 0 || !roll(COIN_CHANCE)) return 0
  // Set only on a win, so failed rolls do not hold back the next strike.
  chara.setThunderCreateMoneyCd(COIN_COOLDOWN)
  return coins
}
