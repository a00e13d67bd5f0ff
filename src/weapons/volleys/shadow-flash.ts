/*
 * Thrusts forward with thunder damage, and for each kill picks further enemies and hands them to
 * leapTo. The picked enemies are struck directly and not by another thrust, so this callback does
 * not start itself again.
 */
import { EffectType, HitType, PropertyType as P, SkillName } from '@/data/vocab'
import { holds, pick, valueOf, worthOf } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { createThunderBullet } from '../creators'
import { shakeOnFirstHit } from '../dispatch/hit-callbacks'
import { type Cast, fire, sizeFactor, type VolleyTable } from '../dispatch/requests'

export const volleys: VolleyTable = { [SkillName.SHADOW_FLASH]: shadowFlash }

/** A lightning thrust whose kills send shadow strikes to random enemies. */
function shadowFlash(cast: Cast): void {
  const { player } = cast

  fire(cast, {
    resourceName: 'BulletShadowFlashObj',
    createNode: 'Bullet6Node',
    soundName: 'attack_thunder_flash',
    createForwardDistance: 64,
    afterInitCallback(bullet) {
      // The size factor goes into the speed: at 1.5 the thrust moves one and a half times as fast.
      bullet.multiMoveSpeed(sizeFactor(cast))
      bullet.setHitType(HitType.DAMAGE_THUNDER)
      // A worth of 0.3 gives 1.3 times the damage, and 0 leaves it as it is.
      bullet.multiBulletDamage(1 + worthOf(player, P.SHADOW_FLASH_DAMAGE_MULTI_BY_SHADOW_TAG))
      shakeOnFirstHit(bullet)
      bullet.setHitCallback((_, enemy) => {
        // One enemy is asked for even without the upgrade; a value of 2 asks for three.
        if (enemy.isKilled()) pick(1 + valueOf(player, P.SHADOW_FLASH_MORE_TARGET), (next) => leapTo(player, next))
      })
    },
  })
}

/**
 * The shadow attack comes with every leap, while the sign and the thunder each need their own
 * property.
 */
function leapTo(player: number, enemy: EnemyController): void {
  enemy.triggerShadowAttack(player)
  if (holds(player, P.SHADOW_FLASH_THUNDER_SIGN)) enemy.showSign(EffectType.THUNDER_SIGN, player)
  if (holds(player, P.SHADOW_FLASH_THUNDER)) createThunderBullet(player, enemy.node.worldPosition)
}
