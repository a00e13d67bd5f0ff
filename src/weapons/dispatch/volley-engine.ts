import { CreateBulletAimType } from '@/battle/world/create-params'
import { spawn } from '@/battle/world/spawn'
import { Utils } from '@/core/utils'
import { DamageDetailType } from '@/data/vocab'
import { after } from '@/effects'
import { type Node, Vec2 } from '@/engine'
import { AudioManager, BattleObjectManager, BattleProcessManager, CharaDataManager } from '@/managers'
import { BulletController } from '../core/bullet-controller'
import type { CreateBulletParam } from '../core/create-bullet-param'
import type { ShotKey, ShotOf } from '../shot-keys'
import { payAttackCosts } from './attack-costs'

const DEFAULT_SPLIT_ANGLE = 15
/** In the optimise mode no volley starts while this many projectiles live. */
const CROWDED_FIELD = 1500
/**
 * In any mode the field takes no more than this: blasts whose hits cause blasts multiply from frame to frame. Weapons
 * and skills have more room, so that what they set off does not silence them.
 */
export const MOST_PROJECTILES = { ofEffects: 3000, ofAttacks: 4000 }

/** A request with its counts settled. */
interface Flight {
  readonly player: number
  readonly param: CreateBulletParam
  readonly waves: number
  readonly splits: number
  readonly damageBonus: number
  readonly shooter: Node
}

interface Wave {
  readonly index: number
  fired: number
}

const direction = new Vec2()

/** Nothing flies inside this call: even the first wave waits for a battle timer. */
export function _createBullet(player: number, param: CreateBulletParam): void {
  if (BattleProcessManager.Instance.isGameProcessEnd()) return
  const world = BattleObjectManager.Instance
  const waves = settleCount(param.waveNum)
  const baseSplits = settleCount(param.splitNum)
  const { extraSplits, damageBonus } = payAttackCosts(player, param)
  const shooter = world.getCharaNode(player)
  // Effects cast weapons that the player does not own at level 0, where a record has no values.
  if (!shooter || param.skillLevel < 1 || isFieldFull(param)) return
  if (world.isOptimizeMode() && world._bulletObjs.length >= CROWDED_FIELD) return

  const flight: Flight = { player, param, waves, splits: baseSplits + extraSplits, damageBonus, shooter }
  const interval = param.skillData.getDuration(param.skillLevel) / waves
  for (let index = 0; index < waves; index++) after(index * interval, () => fireWave(flight, { index, fired: 0 }))
}

function isFieldFull({ damageDetailType }: CreateBulletParam): boolean {
  const most = damageDetailType === DamageDetailType.SKILL ? MOST_PROJECTILES.ofAttacks : MOST_PROJECTILES.ofEffects
  return BattleObjectManager.Instance._bulletObjs.length >= most
}

function settleCount(count: number): number {
  const whole = Math.floor(count)
  return Utils.randomWithRange(0, 1) < count - whole ? whole + 1 : whole
}

function fireWave(flight: Flight, wave: Wave): void {
  if (BattleProcessManager.Instance.isGameProcessEnd()) return
  const { param } = flight
  const ready = (bullet: BulletController, path: string) => launch(flight, wave, bullet, path)
  for (let i = 0; i < flight.splits && !isFieldFull(param); i++) {
    const key = param.getResourceNameFunc?.() ?? param.resourceName
    if (key) spawn(key, param.createNode, BulletController, ready)
  }
}

function launch(flight: Flight, wave: Wave, bullet: BulletController, path: string): void {
  const { player, param } = flight
  const world = BattleObjectManager.Instance
  bullet.node.worldPosition = flight.shooter.worldPosition
  bullet.initParam(world.getBulletIncreasedId(), path, param.skillData, param.skillLevel, player)
  bullet.setDamageDetailType(param.damageDetailType, param.damageDetailId)
  // The prefab of a key carries the class that the callback was typed with.
  param.afterInitCallback?.(bullet as ShotOf<ShotKey>, wave.index)
  spendMustCrit(player, bullet)
  if (flight.damageBonus > 0) bullet.multiBulletDamage(1 + flight.damageBonus)
  if (param.soundName) AudioManager.Instance.playSound(param.soundName)
  aimAndPlace(flight, wave, bullet)
  if (param.hitSound) bullet.setHitSound(param.hitSound)
  wave.fired++
  world._bulletObjs.push(bullet)
  bullet.createCollsionBody()
  param.afterPlaceCallback?.(bullet.node.worldPosition)
}

function spendMustCrit(player: number, bullet: BulletController): void {
  const stats = CharaDataManager.Instance
  if (!stats.isMustCrit(player)) return
  stats.mustCritUse(player)
  bullet.setMustCrit(true)
}

function aimAndPlace(flight: Flight, wave: Wave, bullet: BulletController): void {
  const { param } = flight
  const aim =
    param.createDirection ?? BattleObjectManager.Instance.getCharaController(flight.player)?.getCurAimDirection()
  let bearing = (aim?.bearing() ?? 0) + spread(flight, wave)
  if (param.accuracyOffset) bearing += Utils.randomWithRange(-param.accuracyOffset, param.accuracyOffset)

  if (param.getCreateForwardDistance)
    bullet.setCreateForwardDistance(param.getCreateForwardDistance(flight.splits, wave.index))
  else if (param.createForwardDistance) bullet.setCreateForwardDistance(param.createForwardDistance)
  bullet.setMoveDirection(direction.setBearing(param.lockDirection ? 0 : bearing))

  const place = param.getCreateWorldPosFunc?.(wave.fired) ?? param.createWorldPos
  if (place) bullet.node.worldPosition = place
}

/** Degrees from the aim for the next projectile of a wave. */
function spread({ param, waves, splits }: Flight, wave: Wave): number {
  const around = (360 * wave.fired) / splits
  if (param.aimType === CreateBulletAimType.Round) return around
  if (param.aimType === CreateBulletAimType.Rotate) return (360 * wave.index) / waves + around
  return (wave.fired - Math.floor(splits / 2)) * (param.splitAngle ?? DEFAULT_SPLIT_ANGLE)
}
