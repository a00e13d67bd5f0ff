import { PropertyType as P } from '@/data/vocab'
import { type Node, Vec2 } from '@/engine'
import { BattleAnalysisManager, BattleProcessManager, GameManager } from '@/managers'
import { isDayOver, stats, world } from '../effects/acts'
import { after, holds } from '../effects/kit'
import type { CharaController } from './chara-controller'
import { blendTowardPeer } from './mirror'

const DUST_DISTANCE = 50
const DUST_DELAY = 0.2
const SCREEN_MARGIN = 50
const EMOTING_PACE = 0.2
const NIMBLE_EMOTING_PACE = 0.6

const step = new Vec2()
const place = new Vec2()
const camera = new Vec2()

export function steer(chara: CharaController, direction: Readonly<Vec2>): void {
  if (direction.x === 0 && direction.y === 0) return
  chara.today.hasOperated = true
  chara.moveDirection.set(direction.x, direction.y)
  chara._needMove = true
  chara.inputRecord.note(direction)
}

export function aimAt(chara: CharaController, point: Readonly<Vec2>): void {
  const own = chara.node.worldPosition
  // A point on the character itself names no direction; shots along a zero aim would hang in the air.
  if (point.x !== own.x || point.y !== own.y) chara.aimDirection.set(point.x - own.x, point.y - own.y).normalize()
}

export function knockAway(chara: CharaController, from: Node, power: number): void {
  step.set(chara.node.x - from.x, chara.node.y - from.y).normalize()
  chara.forces.push(chara.forces.knockBack, step.x, step.y, power)
}

export function move(chara: CharaController, dt: number): void {
  if (chara.isDead()) return followPeerWhileDead(chara)
  step.set(chara.forces.x * dt, chara.forces.y * dt)
  walk(chara, dt)
  blendTowardPeer(chara, step, dt)
  countDistance(chara, Math.sqrt(step.x ** 2 + step.y ** 2))

  const own = chara.node.worldPosition
  place.set(own.x + step.x, own.y + step.y)
  if (BattleProcessManager.Instance.isMultiPlayer()) keepOnScreen(place)
  settle(chara, place)
  chara.figure.face(chara.moveDirection.x)
  if (chara.distanceSinceDust > DUST_DISTANCE) raiseDust(chara)
  if (!isDayOver()) chara.odometer.fireDueRows(chara.trigger)
}

export function setMoving(chara: CharaController, isMoving: boolean): void {
  if (chara._isMoving === isMoving) return
  chara._isMoving = isMoving
  chara.figure.setGait(isMoving && !holds(chara._charaIndex, P.CAN_NOT_ANIM))
}

function walk(chara: CharaController, dt: number): void {
  const player = chara._charaIndex
  setMoving(chara, chara._needMove || holds(player, P.CAN_NOT_STOP_MOVE))
  chara._needMove = false
  if (!chara._isMoving) return stats().resetCharaContinusMoveTime(player)
  const speed = stats().getMoveSpeed(player) * pace(chara)
  if (chara.forces.isSlippery) {
    chara.forces.accelerate(chara.moveDirection, speed, dt)
  } else {
    step.x += chara.moveDirection.x * speed * dt
    step.y += chara.moveDirection.y * speed * dt
  }
  stats().addCharaContinusMoveTime(player, dt)
}

function pace(chara: CharaController): number {
  if (!chara.isEmojing()) return 1
  return holds(chara._charaIndex, P.CAN_MOVE_WHEN_EMOJI) ? NIMBLE_EMOTING_PACE : EMOTING_PACE
}

function countDistance(chara: CharaController, distance: number): void {
  BattleAnalysisManager.Instance.addDayMove(chara._charaIndex, distance)
  chara.distanceSinceDust += distance
  chara.odometer.add(holds(chara._charaIndex, P.MOVE_DISTANCE_DOUBLE) ? 2 * distance : distance)
}

/** Two players share one camera, so neither may leave its view. */
function keepOnScreen(point: Vec2): void {
  world().getBattleCameraLogicWorldPos(camera)
  const reachX = GameManager.Instance.getCanvasWidth() / 2 - SCREEN_MARGIN
  const reachY = GameManager.Instance.getCanvasHeight() / 2 - SCREEN_MARGIN
  point.x = Math.min(Math.max(point.x, camera.x - reachX), camera.x + reachX)
  point.y = Math.min(Math.max(point.y, camera.y - reachY), camera.y + reachY)
}

function settle(chara: CharaController, point: Vec2): void {
  BattleProcessManager.Instance.resetCharaPosByMapSize(point)
  chara.node.worldPosition = point
  world().updateCharaInfoUIPos(chara._charaIndex, point)
}

function followPeerWhileDead(chara: CharaController): void {
  if (chara._onlineWorldPos) settle(chara, chara._onlineWorldPos)
  chara._onlineWorldPos = null
}

/** The puff rises a moment later, where the character no longer stands. */
function raiseDust(chara: CharaController): void {
  chara.distanceSinceDust = 0
  const spot = chara.node.worldPosition.clone()
  after(DUST_DELAY, () => world().createMoveDustEffect(spot))
}
