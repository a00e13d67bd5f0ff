/*
 * Creates what is neither an enemy nor loot for the factory: consumables, waves, the flag,
 * daggers, the barrier and labels. Most functions ask put for a prefab on a layer and finish the
 * component in its callback, where it gets its id and pool key and is entered in the list that
 * later clears it. Shots go through shoot or a Cast instead. The barrier and the flag also leave
 * state on the factory, which other code asks for the centre of the arena or the flag's ground.
 */
import type { SkillData } from '@/data/records'
import { MapType } from '@/data/vocab'
import type { EnemyController } from '@/enemies/actor/enemy-controller'
import { BulletEnemyAreaBuffController } from '@/enemies/auras/pulses'
import type { Creature } from '@/enemies/body/creature'
import { Vec2, type XY } from '@/engine'
import { AudioManager, BattleConfigDataManager, BattleProcessManager } from '@/managers'
import type { SubSkillRequest } from '../../compat/bullet'
import { CHARA_ID } from '../../compat/chara-stats'
import type { LegacyRecord } from '../../compat/record'
import { BuffType, ConsumptionName } from '../../compat/vocab'
import { shoot } from '../../creators/shoot'
import type { Factory } from '../../factory/factory'
import { after, put, track } from '../../factory/put'
import type { DaggerParam } from '../../projectiles/dagger'
import { Cast } from '../patterns/cast'
import { SHOTS } from '../shots/kinds'
import type { LabelOptions } from '../shots/markers'
import {
  BarrierController,
  BattleFlagDownController,
  BattleFlagObjController,
  BulletPhoenixWaveController,
  FLAG,
} from './controllers'

/**
 * Length of one piece along its row, without the gap to the next.
 */
const PIECE = 116
/** How far a barrier stands outside its rectangle. */
const CLEARANCE = 60
/** Between two pieces. Rooms have no barrier. */
const GAPS: Partial<Record<MapType, number>> = { [MapType.INFINITE]: 8, [MapType.VERTICAL]: 5 }

/**
 * Spells out the names of four Factory methods, so a wrong name in the table below fails to
 * compile.
 */
type Use = `_useHealOnce${'Point' | 'Percentage'}Consumption` | `_create${'Boomerang' | 'Yoyo'}Bullet`

const USES: Partial<Record<number, Use>> = {
  [ConsumptionName.HEAL_ONCE_POINT]: '_useHealOncePointConsumption',
  [ConsumptionName.HEAL_ONCE_PERCENTAGE]: '_useHealOncePercentageConsumption',
  [ConsumptionName.BOOMERANG]: '_createBoomerangBullet',
  [ConsumptionName.YOYO]: '_createYoyoBullet',
}

/** A consumable that has no row of its own goes by the id of its skill. */
export function useConsumption(factory: Factory, consumptionId: number): void {
  if (factory._needStopAttack || !factory._charaNode) return
  const skillId = BattleConfigDataManager.Instance.getConsumptionData(consumptionId)?.getConsumptionSkillId()
  // Always read at level 1. An id that leads to no record, or to one whose name is not in the
  // table, does nothing.
  const record = factory.config.getSkillData(skillId ?? consumptionId, 1)
  const use = record && USES[record.getConsumptionName()]
  // Called through the factory, so the method keeps its this.
  if (use) factory[use](record)
}

export function createCaishenClap(factory: Factory, at: XY, record: LegacyRecord): void {
  shoot(factory, { name: 'BulletCaishenClapObj', record, at })
}

export function createPhoenixWave(factory: Factory, ...[record, param]: SubSkillRequest): void {
  const path = 'module/bullet/prefabDown/BulletPhoenixWaveObj'
  // Without a position of its own the wave starts at the character.
  const at = param?.pos ?? factory._charaNode
  put(factory, { path, layer: '_bulletDownNode', type: BulletPhoenixWaveController, at }, (wave, key) => {
    wave.initParam(factory.getBulletIncreasedId(), key, record, record.level, CHARA_ID)
    wave.setNotFollow()
    wave.setParentSkillName(param?.parentSkillName)
    wave.setBuffId(param?.buffId)
    track(factory._bulletObjs, wave)
  })
}

export function createEnemyAreaBuff(factory: Factory, enemy: Creature, record: SkillData, speedUpRate: number): void {
  const path = 'module/bullet/prefabDown/BulletEnemyAreaBuffObj'
  put(factory, { path, layer: '_bulletDownNode', type: BulletEnemyAreaBuffController }, (pulse, key) => {
    // The record is null here because the pulse gets its values from the enemy skill's data in the
    // next call.
    pulse.initParam(factory.getBulletIncreasedId(), key, null, 1, CHARA_ID)
    pulse.initWithEnemySkillData(record, speedUpRate)
    pulse.setFollowNode(enemy.node)
    track(factory._bulletObjs, pulse)
  })
}

export function createBattleFlag(factory: Factory): void {
  // Read once, before the delay, so the flag and its ground share one spot even if the character
  // walks on in between.
  const at = factory._charaNode?.worldPosition
  if (!at) return
  const flagType = factory.run.getFlagType()
  const path = 'module/battle_flag/prefab/BattleFlag'
  put(factory, { path: `${path}Obj`, layer: '_bulletSpineNode', type: BattleFlagObjController, at }, (flag, key) => {
    flag.initParam(key, flagType)
    AudioManager.Instance.playSound('battle_flag_start')
  })
  after(factory, FLAG.areaDelay, () =>
    put(
      factory,
      { path: `${path}DownObj`, layer: '_bulletDownNode', type: BattleFlagDownController, at },
      (area, key) => {
        area.setCheckNode(factory._charaNode)
        area.initParam(key, flagType)
        // The factory keeps the latest ground, which is how others learn the flag's countdown and
        // whether it has ended.
        factory._battleFlagController = area
      },
    ),
  )
}

/** The dagger buff's special parameters are the dagger's skill, the buff that holds its cooldown, and its level. */
export function createBattleDagger(factory: Factory): void {
  // Only the first dagger buff counts. Without one the list is empty, the skill id is undefined
  // and nothing is thrown.
  const [buff] = factory.stats.getBuffDataListByType(BuffType.BATTLE_DAGGER)
  const [skillId, cooldownBuffId, skillLevel] = buff?.getSpecialParamList?.().map(Number) ?? []
  const record = skillId ? factory.config.getSkillData(skillId, skillLevel) : null
  if (!record) return
  // A missing buff gives 0, which means no extra damage and, for the recovery, no healing.
  const firstParamOf = (type: BuffType) => factory.stats.getBuffDataListByType(type)[0]?.getFirstParam?.() ?? 0
  const param: DaggerParam = {
    damageMulti: firstParamOf(BuffType.BATTLE_DAGGER),
    totalTime: buff.getSecondParam(),
    cooldown: factory.run.buffsById.get(cooldownBuffId)?.getFirstParam?.() ?? 1,
    skillLevel,
    hurtAdditon: firstParamOf(BuffType.BLEED_DAMAGEUP),
  }
  const name = skillLevel > 1 ? 'BulletDaggerObj2' : 'BulletDaggerObj1'
  const targets = factory.findDaggerAimEnenmyList(record.getWaveNum())
  // The wave number of the record limits the targets found above. The recovery covers them
  // together, while the loop below gives each its own dagger.
  setBleedRecover(factory, firstParamOf(BuffType.BLEED_RECOVER), param.totalTime, targets)
  for (const target of targets) {
    shoot(factory, { name, record, at: target.node, isBodiless: true }, (dagger) => {
      dagger.stab(target, param)
      dagger.setFollowNode(target.node)
    })
  }
}

/** The character regains the amount in each second in which one of the targets still bleeds. */
function setBleedRecover(factory: Factory, amount: number, seconds: number, targets: EnemyController[]): void {
  // The watches are taken now and asked later, so each second's check is about the enemies that
  // were stabbed.
  const lives = targets.map((target) => target.watchLife())
  // With an amount of 3 and 2 seconds, 3 is healed after the first second and again after the
  // second. Several bleeding targets still give one heal per second, and an amount of 0 plans
  // none.
  for (let second = 1; amount > 0 && second <= seconds; second++)
    after(factory, second, () => lives.some((isAlive) => isAlive()) && factory.stats.heal(amount))
}

/** Rows above and below the rectangle, and on an endless map also columns beside it. */
export function createBarrier(
  factory: Factory,
  ...[centreX, centreY, width, height]: [centreX: number, centreY: number, width: number, height: number]
): void {
  const mapType = BattleProcessManager.Instance.getCurMapType()
  const gap = GAPS[mapType]
  // Leaves before the centre is stored, so a room keeps the middle of the canvas as its centre.
  if (gap === undefined) return
  const centre = new Vec2(centreX, centreY)
  factory.run.arenaCentre = centre
  // Centres of the pieces along a side, spread around 0. For 232 and a gap of 8 the count is 2 and
  // the first lies at (116 - 232 - 8) / 2 = -62, the next at 62. A length that isn't a multiple of
  // 116 is rounded up to a whole piece, so 300 gets three and the row reaches further on the
  // positive side.
  const offsetsAlong = (length: number) => {
    const count = length / PIECE
    const first = (PIECE - length - gap * (count - 1)) / 2
    return Array.from({ length: Math.ceil(count) }, (_, index) => first + index * (PIECE + gap))
  }
  const place = (kind: 'H' | 'V', x: number, y: number) => {
    const path = `module/barrier/prefab/Barrier${kind}Obj`
    const at = centre.clone().add({ x, y })
    put(factory, { path, layer: '_barrierNode', type: BarrierController, at }, (piece, key) => {
      piece.initParam(factory.getBarrierIncreasedId(), key)
      // Kept so that deleteBarrier can return the pieces.
      factory._barrierControllers.push(piece)
    })
  }
  // The rows stand 60 beyond the edge: with a height of 116 they lie at 118 and -118.
  for (const x of offsetsAlong(width)) for (const side of [1, -1]) place('H', x, side * (height / 2 + CLEARANCE))
  if (mapType !== MapType.INFINITE) return
  for (const y of offsetsAlong(height)) for (const side of [1, -1]) place('V', side * (width / 2 + CLEARANCE), y)
}

export function deleteBarrier(factory: Factory): void {
  // The splice empties the list as it hands the pieces over, so a second call finds nothing and no
  // piece is returned twice.
  for (const piece of factory._barrierControllers.splice(0)) piece.dead()
  factory.run.arenaCentre = null
}

/** The middle of the canvas while no barrier stands. */
export function getBarrierCenterWorldPos(factory: Factory): Vec2 {
  // A copy, so a caller that changes the result doesn't move the stored centre.
  return factory.run.arenaCentre?.clone() ?? new Vec2(factory._canvasWidth / 2, factory._canvasHeight / 2)
}

export function createEnemyLabel(factory: Factory, text: string, enemy: EnemyController, options?: LabelOptions): void {
  // The bubble travels as an enemy shot, so the cast needs a damage, and 0 makes it a mere label.
  const cast = new Cast(factory, { damage: 0, enemy, record: null })
  cast.list(SHOTS.bubble, null, (bubble) => bubble.setLabel(text, enemy, options))
}
