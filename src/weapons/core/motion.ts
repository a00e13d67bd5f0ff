// The ways in which projectiles move. All layers of the field share one origin, so the nodes on them are compared by
// their own x and y, without going through world space.
import { Const } from '@/data/vocab'
import { CANVAS_HEIGHT, CANVAS_WIDTH, type Node, Vec2, type XY } from '@/engine'
import { BattleObjectManager, BattleProcessManager, GameManager } from '@/managers'
import type { BulletController } from './bullet-controller'

const STEERING_GAIN = 4
const IN_LINE = 0.01
const SIDEWAYS_PUSH = 10
/** A projectile turns once it is this far beyond the edge of the screen. */
const WALL_MARGIN = 30
const CAUGHT_WITHIN = 25
/** Half a point of a character's speed. */
const CREEP_SPEED = 0.5 * Const.MOVE_SPEED_FACTOR

const normal = new Vec2()
const view = new Vec2()

export function advance({ node, _moveDirection: direction }: BulletController, distance: number): void {
  node.setPosition(node.x + direction.x * distance, node.y + direction.y * distance)
}

/** Straight on, unless the build bends the path or keeps it on the screen. */
export function fly(bullet: BulletController, dt: number): void {
  flySteered(bullet, steeringTarget(bullet), STEERING_GAIN, dt)
}

export function flySteered(bullet: BulletController, target: Node | null, gain: number, dt: number): void {
  advance(bullet, bullet._moveSpeed * dt)
  if (target) steer(bullet, target, gain, dt)
  if (bullet._canBounceWall) bullet.checkWallReflect()
}

function steeringTarget(bullet: BulletController): Node | null {
  const world = BattleObjectManager.Instance
  if (bullet._needMoveCharaAim || world.isInCharaAimTime(bullet._fromCharaIndex)) {
    const enemy = world.getNearestEnemyObj(bullet._fromCharaIndex)
    if (enemy) return enemy.node
  }
  return bullet._needMoveAroundSelf ? bullet._charaNode : null
}

/** In plain numbers: vector calls that are not inlined box their results, for every projectile in every frame. */
function steer(bullet: BulletController, target: Node, gain: number, dt: number): void {
  const direction = bullet._moveDirection
  const dx = target.x - bullet.node.x
  const dy = target.y - bullet.node.y
  const distance = Math.sqrt(dx * dx + dy * dy) || 1
  const pullX = dx / distance
  const pullY = dy / distance
  // A target straight ahead or straight behind would never bend the path.
  const side = pullX * direction.x + pullY * direction.y < 0 ? -1 : 1
  const inLine = Math.abs(pullX - direction.x * side) <= IN_LINE && Math.abs(pullY - direction.y * side) <= IN_LINE
  // A single push takes the target out of line, so it must be as strong in a short frame.
  const time = inLine ? 1 / GameManager.Instance.getTargetFrameRate() : dt
  const x = direction.x + (inLine ? -pullY * SIDEWAYS_PUSH : pullX) * gain * time
  const y = direction.y + (inLine ? pullX * SIDEWAYS_PUSH : pullY) * gain * time
  const length = Math.sqrt(x * x + y * y) || 1
  direction.x = x / length
  direction.y = y / length
  bullet.resetImgAngle()
}

/** Turns the direction, but not the picture. */
export function headFor(bullet: BulletController, target: XY): void {
  bullet._moveDirection.copy(target).subtract(bullet.node).normalize()
}

/** `friction` is in units per second squared. Returns whether the projectile has come to a halt. */
export function brake(bullet: BulletController, friction: number, dt: number): boolean {
  const speed = bullet._moveSpeed - friction * dt
  bullet._moveSpeed = Math.max(0, speed)
  return speed < 0
}

/** Straight at its owner, ever faster. Returns whether it has arrived. */
export function moveToChara(bullet: BulletController, acceleration: number, dt: number): boolean {
  const chara = bullet._charaNode
  if (!chara) return false
  const distance = Vec2.distance(bullet.node, chara)
  // From far away it comes so fast that a whole step could carry it past the owner.
  const step = Math.min(distance, bullet._moveSpeed * dt)
  if (distance > 0) headFor(bullet, chara)
  bullet.resetImgAngle()
  advance(bullet, step)
  bullet._moveSpeed += acceleration * dt
  return distance - step < CAUGHT_WITHIN
}

/** Slowly towards its owner, without turning its picture. */
export function creepHome(bullet: BulletController, speedFactor: number, dt: number): void {
  if (!bullet._charaNode) return
  headFor(bullet, bullet._charaNode)
  advance(bullet, CREEP_SPEED * speedFactor * dt)
}

/** The first player whose character is that near. */
export function playerWithin({ node }: BulletController, distance: number): number | undefined {
  for (let player = 0; player < BattleProcessManager.Instance.getPlayerNum(); player++) {
    const chara = BattleObjectManager.Instance.getCharaNode(player)
    if (chara && Vec2.distanceSquared(node, chara) < distance * distance) return player
  }
  return undefined
}

/** Keeps its place beside the character: the forward distance along the direction that it was fired in. */
export function stayWithChara(bullet: BulletController): void {
  const chara = bullet._charaNode
  if (!chara) return
  bullet.node.setPosition(chara.x, chara.y)
  advance(bullet, bullet._createForwardDistance)
}

/** Mirrors `direction` as a round body at `obstacle` throws back what touches it at `contact`. */
export function reflect(direction: Vec2, obstacle: XY, contact: XY): Vec2 {
  normal.copy(contact).subtract(obstacle).normalize()
  return direction
    .normalize()
    .addScaled(normal, -2 * direction.dot(normal))
    .normalize()
}

/** One axis a call; the projectile lands on the visible edge. Returns whether it has turned. */
export function reflectAtScreenEdge({
  node,
  _moveDirection: direction,
}: Pick<BulletController, 'node' | '_moveDirection'>): boolean {
  const game = GameManager.Instance
  BattleObjectManager.Instance.getBattleCameraLogicWorldPos(view)
  // The layers stand at the middle of the canvas.
  const x = node.x + CANVAS_WIDTH / 2 - view.x
  const y = node.y + CANVAS_HEIGHT / 2 - view.y
  const beyondX = Math.abs(x) - game.getCanvasWidth() / 2
  if (beyondX > WALL_MARGIN) {
    direction.x = -direction.x
    node.x -= Math.sign(x) * beyondX
    return true
  }
  const beyondY = Math.abs(y) - game.getCanvasHeight() / 2
  if (beyondY <= WALL_MARGIN) return false
  direction.y = -direction.y
  node.y -= Math.sign(y) * beyondY
  return true
}
