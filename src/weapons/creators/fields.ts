// Fields that lie around the character for a whole day.
import { EffectType, PropertyType as P, SkillName, SpecialWordType } from '@/data/vocab'
import { holds, raisedBy, stats, wins } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { onLiving } from '../dispatch/hit-callbacks'
import { fireAbility, recordOf } from '../dispatch/requests'
import { createLightingChain } from './lightning-chain'

export function createSlowDownArea(player: number): void {
  fireAbility(player, recordOf(SkillName.SLOW_DOWN_AREA), SpecialWordType.SLOW_DOWN_AREA, {
    resourceName: 'BulletSlowDownAreaObj',
    createNode: 'BulletDownNode',
    soundName: 'magic_cast_defender_create',
    afterInitCallback(field) {
      // The build enlarges the field when it is created; a later change of the property does not
      // reach a field that already lies there.
      field.multiScale(raisedBy(player, P.SLOW_DOWN_AREA_SCALE_MULTI))
      field.setHitCallback((_, enemy) => {
        // The order matters. The stun asks whether the enemy is already slowed, so it must come
        // before this hit slows it. The other way round, the first touch could stun at once.
        if (!enemy.isDead()) hamper(player, enemy)
        enemy.slowDown(player)
      })
    },
  })
}

/**
 * The extra effects of the slowing field, for living enemies. They are independent of each other,
 * so one hit may bring several.
 */
function hamper(player: number, enemy: EnemyController): void {
  if (holds(player, P.STUN_BY_SLOW_DOWN_AREA) && enemy.isSlowed()) enemy.stunned(player)
  if (wins(player, P.CREATE_LIGHTING_CHAIN_BY_SLOW_DOWN_AREA)) {
    // The chain starts from the enemy that was hit, not from the character.
    createLightingChain(player, enemy.node)
  }
  if (wins(player, P.QTE_SIGN_BY_SLOW_DOWN_AREA)) enemy.showSign(EffectType.QTE_SIGN, player)
  if (wins(player, P.BLEED_BY_SLOW_DOWN_AREA)) enemy.bleeded(player)
}

export function createShadowArea(player: number): void {
  fireAbility(player, recordOf(SkillName.SHADOW_AREA), SpecialWordType.SHADOW_AREA, {
    resourceName: 'BulletShadowAreaObj',
    createNode: 'BulletDownNode',
    soundName: 'magic_cast_defender_create',
    afterInitCallback(field) {
      field.multiScale(raisedBy(player, P.SHADOW_AREA_SCALE_MULTI))
      // The build is asked at each hit, so traits gained while the field lies there count from
      // then on. Poison and shadow attack need only be held, while the swift cast must be won each
      // time and goes to the player.
      field.setHitCallback(
        onLiving((_, enemy) => {
          if (holds(player, P.POISON_BY_SHADOW_AREA)) enemy.poisoned(player)
          if (holds(player, P.SHADOW_ATTACK_BY_SHADOW_AREA)) enemy.triggerShadowAttack(player)
          if (wins(player, P.SWIFT_CAST_BY_SHADOW_AREA)) stats().triggerSwiftCast(player)
        }),
      )
    },
  })
}
