/*
 * Stuns all living enemies at once, without a shot of its own, and hurts them if the build gives
 * the flash damage.
 */
import { HitType, PropertyType as P, SpecialWordType } from '@/data/vocab'
import { attackShare, staggered, strikeAs, valueOf, world } from '@/effects'
import { AudioManager, BattleUIManager } from '@/managers'
import { createThunderBullet } from './thunder'

const THUNDER_DELAY = 0.2

/** A flash over the whole screen that stuns every enemy. */
export function createFlash(player: number): void {
  BattleUIManager.Instance.playExplodeAnim()
  // All the bolts come together after 0.2, each at its own random place.
  staggered(valueOf(player, P.CREATE_THUNDER_BY_FLASH), THUNDER_DELAY, 0, () =>
    createThunderBullet(player, world().getRandWorldPosInMap()),
  )
  const share = valueOf(player, P.FLASH_CAN_DAMAGE)
  // Worked out once, so all enemies take the same. Without the property it is 0 and the flash only
  // stuns.
  const damage = share > 0 ? attackShare(player, share) : 0
  for (const enemy of world().getAllEnemy()) {
    if (enemy.isDead()) continue
    enemy.stunned(player)
    if (damage > 0) strikeAs({ player, enemy }, damage, HitType.DAMAGE_NORMAL, SpecialWordType.FLASH)
  }
  AudioManager.Instance.playSound('boom_flash')
}
