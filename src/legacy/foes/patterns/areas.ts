// The attacks that cover an area. All that is exported from here is an operation of the factory.
import { Utils } from '@/core/utils'
import { DamageType } from '@/data/vocab'
import { Vec2, type XY } from '@/engine'
import { fanOffset, heading } from '../../compat/bearings'
import type { LegacyRecord } from '../../compat/record'
import type { Factory } from '../../factory/factory'
import { inWaves } from '../../factory/put'
import type { Foe } from '../enemies/traits'
import { SHOTS } from '../shots/kinds'
import { type Attack, Cast } from './cast'
import { rollSpotOnScreen } from './warned'

const GROUND_WAVE = { burstSize: 400, lineStart: 150, waveStart: 60, lineLength: 500 }
const FIREBALL = { size: 200, followUpDelay: 0.3, variant: 1, usualCount: 3, usualDuration: 0.9 }
/** The grid reaches this many cells from its middle. */
const REACH = 4
const CELL = 200
/** Up, right, down and left: the directions 1 to 4. */
const STEPS = [new Vec2(0, 1), new Vec2(1, 0), new Vec2(0, -1), new Vec2(-1, 0)]
const LAST_STRIKES = { count: 2, after: 2, delay: 0.3, gap: 0.05, warning: 1 }

/** The record's special type is the angle between two waves. */
export function createGroundWave(
  factory: Factory,
  damage: number,
  enemy: Foe | null,
  record: LegacyRecord | null,
): void {
  const cast = new Cast(factory, { damage, enemy, record })
  const seconds = cast.param() / 1000
  const size = GROUND_WAVE.burstSize * cast.scale
  cast.circle(cast.source(), { size, seconds }, (spot) => cast.fire(SHOTS.groundBurst, spot))
  for (let index = 0; index < cast.count; index++) {
    cast.show({ ...SHOTS.growingLine, value: seconds }, null, (line) => {
      const direction = heading(cast.aim() + fanOffset(index, cast.count, cast.specialType))
      const start = cast.source().addScaled(direction, GROUND_WAVE.waveStart * cast.scale)
      line.setEnds(cast.enemyNode, cast.charaNode)
      line.setMoveDirection(direction)
      line.node.worldPosition = cast.source().addScaled(direction, GROUND_WAVE.lineStart * cast.scale)
      line.setCallback(() => {
        cast.fire(SHOTS.groundWave, start, (wave) => wave.setMoveDirection(direction))
        cast.list(SHOTS.trail, start, (trail) => trail.setMoveDirection(direction))
      }, GROUND_WAVE.lineLength)
    })
  }
}

function dropFireball(cast: Cast, spot: XY, seconds: number): void {
  cast.circle(spot, { size: FIREBALL.size * cast.scale, seconds }, () => {
    cast.fire(SHOTS.skyFireball, spot)
    cast.followUp(FIREBALL.followUpDelay, spot, FIREBALL.variant, DamageType.ENVIRONMENT)
  })
}

export function createSkyFireball(
  factory: Factory,
  damage: number,
  { enemy = null, record = null }: Partial<Attack> = {},
  count = record?.getSkillNum() ?? FIREBALL.usualCount,
): void {
  const cast = new Cast(factory, { damage, enemy, record })
  const interval = (record?.getDuration() ?? FIREBALL.usualDuration) / count
  inWaves(factory, count, interval, () => dropFireball(cast, rollSpotOnScreen(cast), 0))
}

/** `point` is in the space of the warning layer. */
export function _createFullScreenSingleThunder(factory: Factory, attack: Attack, point: XY, seconds: number): void {
  const spot = factory.layers._warningNode?.toWorld(point)
  if (spot) dropFireball(new Cast(factory, attack), spot, seconds)
}

/**
 * Strikes all cells but a safe path, from the edge inwards, and at last two of the safe ones. The parts of the first
 * parameter: the fewest and the most safe cells, then in milliseconds the jitter, the time of a ring and the warning.
 */
export function createFullScreenThunder(factory: Factory, attack: Attack): void {
  const cast = new Cast(factory, attack)
  const jitter = cast.timePart(2) ?? 0.5
  const ringTime = cast.timePart(3) ?? 1
  const strike = (cell: XY, delay: number, warning: number) =>
    cast.after(delay, () => _createFullScreenSingleThunder(factory, attack, Vec2.from(cell).scale(CELL), warning))
  _chooseSafeArea(factory, Utils.randomIntegerWithRange(cast.part(0) ?? 3, cast.part(1) ?? 6))
  for (let x = -REACH; x <= REACH; x++) {
    for (let y = -REACH; y <= REACH; y++) {
      if (_isContainInSafeArea(factory, x, y)) continue
      const delay = _getBlockLayer(factory, x, y) * ringTime + Utils.randomWithRange(0, jitter)
      strike({ x, y }, delay, cast.timePart(4) ?? 1.3)
    }
  }
  const { count, after, delay, gap, warning } = LAST_STRIKES
  cast.after(REACH * ringTime + after, () =>
    Utils.randomPick(factory._chooseSafeAreaList, count).forEach((cell, index) =>
      strike(cell, delay + gap * index, warning),
    ),
  )
}

/** The path starts inside the outer ring, and ends early in a dead end. */
export function _chooseSafeArea(factory: Factory, length: number): void {
  const roll = () => Utils.randomIntegerWithRange(1 - REACH, REACH - 1)
  let cell: Vec2 | undefined = new Vec2(roll(), roll())
  const path = [cell]
  factory._chooseSafeAreaList = path
  while (cell && path.length < length) {
    cell = _getNextVec2ByDirection(factory, cell, Utils.randomIntegerWithRange(1, STEPS.length))
    if (cell) path.push(cell)
  }
}

export function _getNextVec2ByDirection(factory: Factory, cell: XY, firstDirection: number): Vec2 | undefined {
  return STEPS.map((_, turn) => Vec2.from(cell).add(STEPS[(firstDirection - 1 + turn) % STEPS.length])).find(
    ({ x, y }) => _getBlockLayer(factory, x, y) >= 0 && !_isContainInSafeArea(factory, x, y),
  )
}

export function _isContainInSafeArea(factory: Factory, x: number, y: number): boolean {
  return factory._chooseSafeAreaList.some((cell) => cell.x === x && cell.y === y)
}

/** 0 on the outer ring. */
export function _getBlockLayer(_factory: Factory, x: number, y: number): number {
  return REACH - Math.max(Math.abs(x), Math.abs(y))
}
