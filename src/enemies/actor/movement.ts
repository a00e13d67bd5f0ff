/*
 * Chooses whom an enemy chases and turns that into a velocity, a facing and an animation pace.
 * Each `move` aims afresh, adds push, knock-back and walk together, takes the step, and only then
 * deals with walls and facing. Fleeing is no separate path: `setSpeed` makes the speed negative,
 * so the same walk leads away from the target.
 */
import { countDown } from '@/core/count-down'
import { PropertyType as P } from '@/data/vocab'
import { chance, forEachPlayer, stun, world } from '@/effects'
import { clamp } from '@/engine'
import { BattleProcessManager, GameManager } from '@/managers'
import { grind } from '../hits/knock-back'
import type { EnemyController } from './enemy-controller'

const RETARGET_INTERVAL = 1
const SPIRAL_TURN = -45
const SLOWEST_CLIP = 0.25
const FASTEST_CLIP = 2.5

const onTurning = chance(P.STUN_BY_ENEMY_SWITCH_SIDE, stun)

export function chaseNearest(enemy: EnemyController): void {
  if (enemy._isDead) return
  // If no character is found, the old target stays, so the enemy keeps a place to walk to.
  enemy._moveTargetNode = world().getNearestCharaController(enemy.node.worldPosition)?.node ?? enemy._moveTargetNode
}

export function chase(enemy: EnemyController, player: number): void {
  if (!enemy._isDead) enemy._moveTargetNode = world().getCharaController(player)?.node ?? enemy._moveTargetNode
}

export function retarget(enemy: EnemyController, dt: number): void {
  // With a single player there is nobody to switch to, so the regular search is skipped.
  if (!BattleProcessManager.Instance.isMultiPlayer()) return
  const { life } = enemy
  if (life.untilRetarget > 0) {
    life.untilRetarget = countDown(life.untilRetarget, dt)
    return
  }
  life.untilRetarget = RETARGET_INTERVAL
  chaseNearest(enemy)
}

/** Turns a direction that was just aimed, so that a spiral mover winds round its target. */
export function veer(enemy: EnemyController): void {
  if (enemy.life.spirals && enemy._needUpdateDirection) enemy._tempDirection.rotate(SPIRAL_TURN)
}

/** A frozen enemy does not even slide; one that is stunned or touches a character slides, but does not walk. */
export function move(enemy: EnemyController, dt: number): void {
  const { life, _backPowerForce: knock } = enemy
  if (!enemy._isMoveable || !enemy._moveTargetNode || life.freeze.on) return
  enemy.updateDirection()
  // The velocity is rebuilt from the push force each time, so nothing adds up from frame to frame.
  const velocity = enemy._tempVelocity.copy(enemy._pushForce)
  const isKnocked = !knock.isZero()
  if (isKnocked && life.takesKnockBack)
    velocity.addScaled(knock, 1 - BattleProcessManager.Instance.getExtraEnemyBackPowerDefenceRate())
  if (!life.stun.on && !life.isHittingChara) enemy.addWalk(velocity, dt)
  const edge = enemy.stride(dt)
  // Only a knocked enemy bounces; one that walks against the edge does not.
  if (isKnocked && edge) enemy.onWallCollision(edge)
  enemy.checkReversed()
  if (isKnocked) grind(enemy)
}

export function isFleeing(enemy: EnemyController): boolean {
  return enemy._isAvoiding || enemy.life.horror.on
}

export function checkReversed(enemy: EnemyController): void {
  // The players' chance to stun comes up only when `faceTarget` reports a turn.
  if (enemy.faceTarget(isFleeing(enemy))) forEachPlayer(enemy, onTurning)
}

export function setSpeed(enemy: EnemyController, pace: number): void {
  // With a pace of 100 and a slow rate of 0.3 the speed is 70, or -70 in flight.
  const speed = pace * (1 - enemy.life.slowRate)
  enemy._moveSpeed = isFleeing(enemy) ? -speed : speed
  // The pace uses the unsigned speed, so fleeing does not play backwards. The `|| 1` avoids a
  // division by zero.
  enemy.figure.setPace(clamp(speed / (enemy._originMoveSpeed || 1), SLOWEST_CLIP, FASTEST_CLIP))
}

/** The screen is taken to be centred on the character that it chases, wherever the camera is. */
export function checkInScreen(enemy: EnemyController): boolean {
  const { node, _moveTargetNode: target } = enemy
  const game = GameManager.Instance
  enemy.life.isInScreen =
    target !== null &&
    Math.abs(node.x - target.x) <= game.getCanvasWidthHalf() &&
    Math.abs(node.y - target.y) <= game.getCanvasHeightHalf()
  return enemy.life.isInScreen
}
