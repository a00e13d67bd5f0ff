// What touches a character, and whether it is dodged, blocked or taken.
import type { CollisionObj } from '@/battle/world/collision-obj'
import { Const, EventKey, HitType, ObjGroup, PropertyType as P } from '@/data/vocab'
import { heal, holds, isDayOver, popUp, roll, runRows, stats, valueOf, world } from '@/effects'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import type { EnemyBulletController } from '@/enemies/attacks/enemy-bullet-controller'
import { Vec2 } from '@/engine'
import { DataManager, EventManager } from '@/managers'
import { afterBump } from '../effects/bump-and-shield-break'
import type { Source } from '../effects/damage-source'
import { runDodgeEffects } from '../effects/dodge'
import type { CharaController } from './chara-controller'
import { takeDamage } from './damage'

/**
 * Seconds without any contact damage after a hit, given only while the hurt god setting is on. It
 * covers all enemies and bullets at once, whereas the hit cooldowns work for each attacker
 * separately.
 */
const HURT_IMMUNITY = 1
/** Contacts are reported now and then, so a touch counts as over only after this long without one. */
const TOUCH_SECONDS = 0.2
/** Hit circles lie well inside the pictures. A grave is touched where the pictures meet. */
const GRAVE_REACH = 110
const PARTNER_PUSH = 0.5 * Const.BACK_POWER_FACTOR
const AVOIDED_HITS_FOR_REWARD = 5
const REWARD_ARROWS = 30

export function collide(chara: CharaController, other: CollisionObj): void {
  // A dead character takes no part in contacts. The reverse case, a living one touching a dead
  // partner, is handled in `touchPartner`.
  if (chara.isDead()) return
  const group = other.getObjGroup()
  if (group === ObjGroup.ENEMY) touchEnemy(chara, other as EnemyController)
  else if (group === ObjGroup.ENEMY_BULLET) touchShot(chara, other as EnemyBulletController)
  else if (group === ObjGroup.CHARA) touchPartner(chara, other as CharaController)
}

function touchEnemy(chara: CharaController, enemy: EnemyController): void {
  // Judged before `admit` is asked, so the touch of a frozen or stunned enemy can't use up the
  // cooldown of its next real hit.
  const isHarmless =
    chara.today.contactImmunity.isRunning || enemy.isFroze() || enemy.isStunned() || enemy.getDamage() === 0
  if (!isHarmless && chara.enemyHits.admit(enemy.getId(), enemy.getDamageCooldown())) {
    receiveHit(chara, enemy.getDamage(), { enemy })
  }
  // Set for every touch, also when it was harmless or still on cooldown.
  enemy.setIsHittingChara(true)
}

function touchShot(chara: CharaController, bullet: EnemyBulletController): void {
  if (!chara.today.contactImmunity.isRunning && chara.shotHits.admit(bullet.getId(), bullet.getDamageCooldown())) {
    receiveHit(chara, bullet.getDamage(), { bullet })
  }
}

function receiveHit(chara: CharaController, amount: number, source: Source): void {
  const player = chara._charaIndex
  // Dodge comes before block, so a dodged hit costs no block charge. Either one ends the hit here,
  // without damage and without the immunity below.
  if (rollsDodge(player)) return dodge(chara, source)
  if (stats().getHasBlock(player)) {
    countAvoidedHit(chara)
    popUp(player, HitType.TEXT_BLOCK)
    return stats().blockTrigger(player, source.enemy)
  }
  takeDamage(chara, amount, source)
  if (DataManager.Instance.isHurtGodOn()) chara.today.contactImmunity.left = HURT_IMMUNITY
}

/** Blocks never stop it, and only some players can dodge it. */
export function receiveSelfDamage(chara: CharaController, amount: number): boolean {
  const player = chara._charaIndex
  const { selfDodge } = chara.today
  // The roll stands last on purpose: a failed roll can raise the forever growing count in
  // `rollsDodge`, so it must not happen while the dodge is unavailable.
  if (holds(player, P.UNSOURCED_DAMAGE_CAN_DODGE) && !selfDodge.isRunning && rollsDodge(player)) {
    // The property is both permission and cooldown: a value of 2 allows the dodge and then bars
    // the next one for 2 seconds.
    selfDodge.left = valueOf(player, P.UNSOURCED_DAMAGE_CAN_DODGE)
    dodge(chara, {})
    return false
  }
  return takeDamage(chara, amount, {}, { isShared: false, isFelt: false })
}

function rollsDodge(player: number): boolean {
  const rate = stats().getDodgeRate(player)
  // Leaves before the failure is counted, so a player without any dodge rate gathers nothing from
  // missed dodges.
  if (rate <= 0) return false
  if (roll(rate)) return true
  if (holds(player, P.EXTRA_DODGE_RATE_ADD_FOREVER_WHEN_NOT_DODGE)) stats().addUnDodgeCount(player)
  return false
}

function dodge(chara: CharaController, source: Source): void {
  countAvoidedHit(chara)
  popUp(chara._charaIndex, HitType.TEXT_DODGE)
  runDodgeEffects({ ...chara.trigger, ...source })
}

function countAvoidedHit(chara: CharaController): void {
  const player = chara._charaIndex
  // Dodges and blocks share one count, so three dodges and two blocks bring the reward. Testing
  // for exactly the fifth gives it at most once a day, and the count starts again with the new
  // `today`.
  if (++chara.today.avoidedHits !== AVOIDED_HITS_FOR_REWARD) return
  if (valueOf(player, P.DODGE_OR_BLOCK_TRIGGER_HEAL_AND_RAINBOW_ARROW) === 0) return
  heal(player, stats().getMaxHp(player))
  world().shots.createRainbowArrow(player, REWARD_ARROWS)
  world().createCharaReviveEffect(player)
}

function touchPartner(chara: CharaController, partner: CharaController): void {
  // Has to be read before the flag is set, or no contact would count as the first.
  const isFirstContact = !chara._isCollisonOtherChara
  chara._isCollisonOtherChara = true
  chara.today.partnerTouch.left = TOUCH_SECONDS
  // A grave isn't pushed against and sets off no bump effects; it only brings up the tip for
  // helping.
  if (partner.isDead()) return showHelpTip(chara, true)
  chara.addBackPowerForce(partner.node, PARTNER_PUSH)
  if (isFirstContact && !isDayOver()) runRows(afterBump, chara.trigger)
}

export function advancePartnerTouch(chara: CharaController, dt: number): void {
  // Goes first so that a grave within reach renews the touch time before it is counted down.
  // Otherwise the tip could go out while the character still stands there.
  reachForGrave(chara)
  if (!chara._isCollisonOtherChara || !chara.today.partnerTouch.tick(dt)) return
  chara._isCollisonOtherChara = false
  showHelpTip(chara, false)
}

function reachForGrave(chara: CharaController): void {
  // Turns 0 into 1 and 1 into 0. Without a partner the optional call gives undefined, and the next
  // line leaves.
  const partner = world().getCharaController(1 - chara._charaIndex)
  if (!partner?.isDead() || chara.isDead()) return
  // Both sides are squared, so the distance is compared with 110 without a square root.
  if (Vec2.distanceSquared(chara.node, partner.node) <= GRAVE_REACH * GRAVE_REACH) touchPartner(chara, partner)
}

function showHelpTip(chara: CharaController, show: boolean): void {
  EventManager.Instance.emit(EventKey.SHOW_BATTLE_QUICK_BUTTON_PRESS_TIP, chara._charaIndex, show)
}
