/*
 * Turns steering, forces and the peer's reports into a character's displacement for one frame.
 * Steering only stores a wish; move then gathers the forces, the walk and the correction toward
 * the peer in one shared step vector, counts its length and places the node. The order is fixed
 * because each stage reads what the previous one left in that vector. A dead character skips all
 * this and merely follows its owner's reports.
 */
import { PropertyType as P } from '@/data/vocab'
import { after, holds, isDayOver, stats, world } from '@/effects'
import { clamp, type Node, Vec2, type XY } from '@/engine'
import { BattleAnalysisManager, BattleProcessManager, GameManager } from '@/managers'
import type { CharaController } from './chara-controller'
import { blendTowardPeer } from './mirror'

const DUST_DISTANCE = 50
const DUST_DELAY = 0.2
const SCREEN_MARGIN = 50
const EMOTING_PACE = 0.2
const NIMBLE_EMOTING_PACE = 0.6

/**
 * Scratch vectors shared by all characters to spare allocations. Their contents last only until
 * the next function here that uses them, so nothing may keep a reference to them.
 */
const step = new Vec2()
const place = new Vec2()
const camera = new Vec2()

export function steer(chara: CharaController, direction: XY): void {
  if (direction.x === 0 && direction.y === 0) return
  chara.today.hasOperated = true
  chara.moveDirection.copy(direction)
  chara._needMove = true
  chara.inputRecord.note(direction)
}

export function aimAt(chara: CharaController, point: XY): void {
  step.copy(point).subtract(chara.node.getWorldPosition(place))
  // A point on the character itself names no direction; shots along a zero aim would hang in the air.
  if (!step.isZero()) chara.aimDirection.copy(step).normalize()
}

export function knockAway(chara: CharaController, from: Node, power: number): void {
  chara.forces.push(chara.forces.knockBack, step.copy(chara.node).subtract(from).normalize(), power)
}

export function move(chara: CharaController, dt: number): void {
  if (chara.isDead()) return followPeerWhileDead(chara)
  // Overwrites whatever the last caller left in the vector, so it has to come before the walk is
  // added.
  chara.forces.total(step).scale(dt)
  walk(chara, dt)
  blendTowardPeer(chara, step, dt)
  // Measured before the limits of screen and map apply, so pushing against an edge still counts as
  // distance.
  countDistance(chara, step.length())

  chara.node.getWorldPosition(place).add(step)
  if (BattleProcessManager.Instance.isMultiPlayer()) keepOnScreen(place)
  settle(chara, place)
  chara.figure.face(chara.moveDirection.x)
  if (chara.distanceSinceDust > DUST_DISTANCE) raiseDust(chara)
  if (!isDayOver()) chara.odometer.fireDueRows(chara.trigger)
}

export function setMoving(chara: CharaController, isMoving: boolean): void {
  // The gait is set only on a change, so a walk animation is not restarted in each frame.
  if (chara._isMoving === isMoving) return
  chara._isMoving = isMoving
  chara.figure.setGait(isMoving && !holds(chara._charaIndex, P.CAN_NOT_ANIM))
}

function walk(chara: CharaController, dt: number): void {
  const player = chara._charaIndex
  setMoving(chara, chara._needMove || holds(player, P.CAN_NOT_STOP_MOVE))
  // A wish lasts one frame: without another call of steer the character stops at the next move.
  chara._needMove = false
  if (!chara._isMoving) return stats().resetCharaContinusMoveTime(player)
  const speed = stats().getMoveSpeed(player) * pace(chara)
  // This feeds the glide force, which was already read for this frame, so the push shows in the
  // next one.
  if (chara.forces.isSlippery) chara.forces.accelerate(chara.moveDirection, speed, dt)
  else step.addScaled(chara.moveDirection, speed * dt)
  stats().addCharaContinusMoveTime(player, dt)
}

function pace(chara: CharaController): number {
  if (!chara.isEmojing()) return 1
  return holds(chara._charaIndex, P.CAN_MOVE_WHEN_EMOJI) ? NIMBLE_EMOTING_PACE : EMOTING_PACE
}

function countDistance(chara: CharaController, distance: number): void {
  BattleAnalysisManager.Instance.addDayMove(chara._charaIndex, distance)
  chara.distanceSinceDust += distance
  // Only the odometer doubles. A step of 3 adds 3 toward the next puff of dust and 6 here.
  chara.odometer.add(holds(chara._charaIndex, P.MOVE_DISTANCE_DOUBLE) ? 2 * distance : distance)
}

/** Two players share one camera, so neither may leave its view. */
function keepOnScreen(point: Vec2): void {
  world().getBattleCameraLogicWorldPos(camera)
  // On a canvas 1920 wide this gives 960 - 50 = 910 units to either side of the camera.
  const reachX = GameManager.Instance.getCanvasWidth() / 2 - SCREEN_MARGIN
  const reachY = GameManager.Instance.getCanvasHeight() / 2 - SCREEN_MARGIN
  point.x = clamp(point.x, camera.x - reachX, camera.x + reachX)
  point.y = clamp(point.y, camera.y - reachY, camera.y + reachY)
}

function settle(chara: CharaController, point: Vec2): void {
  // Adjusts the point in place, so it must run before the node and the info display receive it.
  BattleProcessManager.Instance.resetCharaPosByMapSize(point)
  chara.node.worldPosition = point
  world().updateCharaInfoUIPos(chara._charaIndex, point)
}

function followPeerWhileDead(chara: CharaController): void {
  if (chara._onlineWorldPos) settle(chara, chara._onlineWorldPos)
  // Each report is applied once; the body then rests until the next arrives.
  chara._onlineWorldPos = null
}

/** The puff rises a moment later, where the character no longer stands. */
function raiseDust(chara: CharaController): void {
  chara.distanceSinceDust = 0
  const spot = chara.node.worldPosition
  after(DUST_DELAY, () => world().createMoveDustEffect(spot))
}
