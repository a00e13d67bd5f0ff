// Sticks, sickles and fans of blades.
import { Utils } from '@/core/utils'
import { times } from '@/effects'
import type { Vec2 } from '@/engine'
import { AudioManager } from '@/managers'
import type { SubSkillRequest } from '../compat/bullet'
import { type LegacyRecord, numberOf } from '../compat/record'
import { LegacyProperty, LegacySkillName, SubSkillId } from '../compat/vocab'
import type { Factory } from '../factory/factory'
import { after, inWaves } from '../factory/put'
import { nameOf, type ShotPath } from '../projectiles/catalogue'
import { aimOf, charaPlace, shoot, toNearestEnemy } from './shoot'

/** Distances at a scale of 1. */
const STICK = { firstHit: 50, hitGap: 100, clap: 400 }
/**
 * Seconds from the cast, not gaps between swings: the last three come 0.1 apart.
 */
const EX_SICKLE_TIMES = [0, 0.3, 0.6, 0.7, 0.8]
/** In degrees, counter-clockwise: the first two swings, and the most for the others. */
const EX_SICKLE_TURNS = { opening: [-30, 30], widest: 90 }
const BLADE_FAN = { spread: 60, milliseconds: 100 }

/**
 * Each wave makes one stick for show and a row of separate hits in front of the character. The
 * direction to the nearest enemy is taken once per wave and shared by the stick, its hits and its
 * clap, so they stay in line even if another enemy comes closer meanwhile.
 */
export function createStick(
  factory: Factory,
  path: ShotPath<`Bullet${'' | 'Advanced'}Stick${'' | 'Ex'}Obj`>,
  record: LegacyRecord,
  interval: number,
  count: number,
): void {
  const { config, stats } = factory
  inWaves(factory, count, interval, () => {
    const direction = toNearestEnemy(factory)
    shoot(factory, { name: nameOf(path), record, isBodiless: true }, (stick) => {
      stick.setMoveDirection(direction)
      stick.setClapCallback(() => {
        const group = config.getGroupIdBySkillName(LegacySkillName.ADVANCED_STICK)
        // Decided when the stick calls back, not when it is swung. It needs an Ex record, a
        // sub-skill that the advanced stick's group may use, and data for that sub-skill; the
        // first that fails leaves no clap.
        const clap =
          record.isEx() &&
          stats.canUseSubSkillId(group, SubSkillId.STICKCLAP) &&
          config.getSkillData(SubSkillId.STICKCLAP)
        // The size is that of the stick's record, while the clap's own record goes to the
        // projectile.
        if (clap) createStickClap(factory, clap, direction, record.getScaleRate())
      })
    })
    // With one id, an enemy's cooldown counts them as one projectile.
    const id = factory.getBulletIncreasedId()
    times(record.isEx() ? 4 : 3, (index) => {
      // At a scale of 1 the hits lie 50, 150 and 250 away, and the Ex form adds one at 350.
      const at = charaPlace(factory).addScaled(
        direction,
        (STICK.firstHit + STICK.hitGap * index) * stats.scaleFactorOf(record),
      )
      shoot(factory, { name: 'BulletStickSubObj', record, at, id }, (hit) => hit.setMoveDirection(direction))
    })
  })
}

/**
 * The distance is measured from where the character stands now, which may differ from where the
 * swing began.
 */
export function createStickClap(factory: Factory, record: LegacyRecord, direction: Vec2, scale: number): void {
  shoot(factory, {
    name: 'BulletStickClapObj',
    record,
    at: charaPlace(factory).addScaled(direction, STICK.clap * scale),
  })
}

/** The Ex form always swings five times, in a rhythm of its own. */
export function createSickle(
  factory: Factory,
  path: ShotPath<`BulletAdvancedSickle${'' | 'Ex'}Obj`>,
  record: LegacyRecord,
  ...[interval, count, isEx]: [interval: number, count: number, isEx: boolean]
): void {
  const shot = { name: nameOf(path), record }
  if (!isEx) {
    // The aim is read in each wave, so later swings follow a turn of the character.
    return inWaves(factory, count, interval, () =>
      shoot(factory, shot, (sickle) => sickle.setDirection(aimOf(factory), true)),
    )
  }
  const { opening, widest } = EX_SICKLE_TURNS
  EX_SICKLE_TIMES.forEach((delay, index) =>
    after(factory, delay, () =>
      shoot(factory, shot, (sickle) => {
        // The first two swings take the fixed turns, -30 facing and 30 not facing. The other three
        // turn at random within 90 degrees to either side and toss a coin for the facing.
        const isFar = index >= opening.length
        const turn = isFar ? Utils.randomWithRange(-widest, widest) : opening[index]
        const isFacing = isFar ? Utils.randomIntegerWithRange(1, 2) === 1 : index === 0
        sickle.setDirection(aimOf(factory).rotate(turn), isFacing, isFar)
      }),
    ),
  )
}

/** The record's custom text, "spread|spread per blade|milliseconds", sets the rhythm, and not the interval. */
export function createTripleBlade(
  factory: Factory,
  path: ShotPath<`BulletTripleBlade${'' | 'Ex'}Obj`>,
  record: LegacyRecord,
  ...[, perSide, isEx]: [interval: number, bladesPerSide: number, isEx: boolean]
): void {
  const fields = record.getCustomText(0)?.split('|') ?? []
  // A missing or empty field takes the fallback, but the text "0" is not empty and so counts as
  // given. Fractions are cut off.
  const field = (index: number, otherwise: number) => (fields[index] ? Math.trunc(numberOf(fields[index])) : otherwise)
  // With "40|10|80" and 3 blades per side the spread is 40 + 10 * 3 = 70 and the volleys come 0.08
  // seconds apart; without the text they are 60 and 0.1.
  const spread = field(0, BLADE_FAN.spread) + field(1, 0) * perSide
  const extra = LegacyProperty.SKILL_SPECIAL_PARAM_UP
  // The buff adds whole volleys to the first: a bonus of 2 gives 3.
  const volleys = 1 + factory.stats.getBuffProperty(extra, record.getSkillGroupId(), isEx)
  inWaves(factory, volleys, field(2, BLADE_FAN.milliseconds) / 1000, () =>
    times(2 * perSide, (made) =>
      shoot(factory, { name: nameOf(path), record }, (blade) =>
        blade.setDirection(perSide, 2 * perSide - 1 - made, spread),
      ),
    ),
  )
  AudioManager.Instance.playSound('triple_blade_attack')
}

/** At the nearest enemy, unless the first custom parameter is 0. */
function throwSickle(
  factory: Factory,
  name: `Bullet${'' | 'Advanced'}FlySickleObj`,
  [record, param, fromCharaId]: SubSkillRequest,
): void {
  // The text must be there as well: without it the sickle goes for the nearest enemy, even if the
  // parameter reads as 0.
  const keepsAim = !!record.getCustomText(0) && record.getCustomParam(0) === 0
  shoot(factory, { name, record, param, fromCharaId }, (sickle) =>
    sickle.setMoveDirection(keepsAim ? aimOf(factory) : toNearestEnemy(factory)),
  )
}

export function createFlySickle(factory: Factory, ...request: SubSkillRequest): void {
  throwSickle(factory, 'BulletFlySickleObj', request)
}

export function createAdvancedFlySickle(factory: Factory, ...request: SubSkillRequest): void {
  throwSickle(factory, 'BulletAdvancedFlySickleObj', request)
}
