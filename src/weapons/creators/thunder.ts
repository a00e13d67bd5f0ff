import { attackShare } from '@/chara/effects/acts'
import { after, afterIfAlive, holds, nearestEnemy, roll, valueOf, wins } from '@/chara/effects/kit'
import { BattleRemainType, HitType, PropertyType as P, SkillName, SpecialWordType } from '@/data/vocab'
import type { Vec2 } from '@/engine'
import { BattleObjectManager, CharaDataManager } from '@/managers'
import { BulletCommonOnceAnimNotMoveReverseController } from '../core/common-bullets'
import { extraDamage, isKilled, shakeOnFirstHit } from '../dispatch/hooks'
import { fireAbility, recordOf, variant } from '../dispatch/requests'

const FOLLOW_UP_DELAY = 0.1
const AGAIN_DELAY = 0.2
const COIN_CHANCE = 0.03
const COIN_COOLDOWN = 0.5
const HOLY_ATTACK_SHARE = 0.5
const MISSILES_PER_KILL = 5

/** One strike. It shows only the rarest of its traits, but has them all. */
export function createThunder(player: number, at: Readonly<Vec2>): void {
  const world = BattleObjectManager.Instance
  const magic = wins(player, P.CREATE_MAGIC_BULLET_BY_THUNDER)
  const holy = wins(player, P.HOLY_DAMAGE_BY_THUNDER)
  const recasts = wins(player, P.SWIFT_CAST_BY_THUNDER_KILL)
  const explodes = wins(player, P.EXPLODE_BY_THUNDER)
  const ignites = wins(player, P.CREATE_FIRE_BY_THUNDER)
  const coins = rollCoins(player)
  const target = holds(player, P.THUNDER_AIM_NEAREST_ENEMY) ? nearestEnemy(player) : null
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
    component: BulletCommonOnceAnimNotMoveReverseController,
    createNode: coins > 0 || ignites || explodes || recasts ? 'Bullet3Node' : 'Bullet2Node',
    soundName: 'magic_cast_thunder',
    createWorldPos: position,
    lockDirection: true,
    afterInitCallback(bullet) {
      bullet.setHitType(HitType.DAMAGE_THUNDER)
      shakeOnFirstHit(bullet)
      bullet.setHitCallback((_, enemy) => {
        if (wins(player, P.CREATE_LIGHTING_CHAIN_BY_THUNDER)) {
          afterIfAlive(FOLLOW_UP_DELAY, enemy, () => world.createLightingChain(player, enemy.node))
        }
        if (holy) extraDamage(bullet, enemy, attackShare(player, HOLY_ATTACK_SHARE), HitType.DAMAGE_HOLY)
        if (!isKilled(enemy)) return
        if (magic) world.createMagicBullet(player, MISSILES_PER_KILL, 1, position)
        if (recasts) CharaDataManager.Instance.triggerSwiftCast(player)
      })
      bullet.setDeadCallback((place) => {
        if (wins(player, P.CREATE_THUNDER_AGAIN)) after(AGAIN_DELAY, () => world.createThunderBullet(player, place))
      })
      world.createRemainObj(BattleRemainType.EXPLODE, position)
      if (explodes) after(FOLLOW_UP_DELAY, () => world.createExplodeBullet(player, position))
      if (ignites) after(FOLLOW_UP_DELAY, () => world.createFireBullet(player, position))
      if (coins > 0) after(FOLLOW_UP_DELAY, () => world.createExtraMoney(player, coins, position))
    },
  })
}

/** How many coins this strike drops; nothing is drawn while the character's cooldown for them runs. */
function rollCoins(player: number): number {
  const coins = valueOf(player, P.CREATE_COIN_BY_CREATE_THUNDER)
  const chara = BattleObjectManager.Instance.getCharaController(player)
  if (coins <= 0 || !chara || chara.getThunderCreateMoneyCd() > 0 || !roll(COIN_CHANCE)) return 0
  chara.setThunderCreateMoneyCd(COIN_COOLDOWN)
  return coins
}
