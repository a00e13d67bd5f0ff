// The two shapes in which volleys are asked for: as the attack of a weapon or skill, and as the shot of an ability.
import { CreateBulletAimType } from '@/battle/world/create-params'
import { Utils } from '@/core/utils'
import type { SkillData } from '@/data/records'
import { DamageDetailType, type PropertyType, type SkillName, SkillType, type SpecialWordType } from '@/data/vocab'
import { charaPosition, stats, world } from '@/effects'
import { Vec2 } from '@/engine'
import { BattleConfigDataManager } from '@/managers'
import type { CreateBulletParam } from '../core/create-bullet-param'
import { scattered } from '../core/shared-traits'
import type { ShotKey } from '../shot-keys'
import { _createBullet } from './volley-engine'

/** What some casts carry besides the level: a combo step, a count, a flag or a place. */
export type CastArgument = number | Readonly<Vec2>

/** One attack of a weapon or skill. */
export interface Cast {
  readonly player: number
  readonly skill: SkillData
  readonly level: number
  readonly extra: readonly CastArgument[]
}

type Volley = (cast: Cast) => void

/** What a file of `volleys/` exports as `volleys`. */
export type VolleyTable = Partial<Record<SkillName, Volley>>

/** What sets a volley apart. Unless it says otherwise it lies on the first projectile layer and hits with the plain sound. */
export type Shape<Key extends ShotKey = ShotKey> = Partial<CreateBulletParam<Key>> &
  ({ resourceName: Key } | { getResourceNameFunc: () => Key })

/** Several projectiles that stay with the character share a ring around it; a single one stands on it. */
export const RING = {
  aimType: CreateBulletAimType.Round,
  getCreateForwardDistance: (splitCount: number) => (splitCount === 1 ? 0 : 60),
} as const

/** Fires with the record's waves and splits plus those that the build adds, unless the shape gives counts. */
export function fire<Key extends ShotKey>(cast: Cast, shape: Shape<Key>): void {
  request(cast.player, shape, {
    createNode: 'BulletNode',
    skillData: cast.skill,
    skillLevel: cast.level,
    waveNum: shape.waveNum ?? wavesOf(cast),
    splitNum: shape.splitNum ?? splitsOf(cast),
    damageDetailType: DamageDetailType.SKILL,
    damageDetailId: cast.skill.getSkillId(),
  })
}

/** Fires one projectile, unless the shape gives counts; `word` is the line of the statistics that it counts under. */
export function fireAbility<Key extends ShotKey>(
  player: number,
  skill: SkillData,
  word: SpecialWordType,
  shape: Shape<Key>,
): void {
  request(player, shape, {
    createNode: 'BulletNode',
    skillData: skill,
    skillLevel: 1,
    waveNum: 1,
    splitNum: 1,
    damageDetailType: DamageDetailType.BULLET,
    damageDetailId: word,
  })
}

type Defaults = Omit<CreateBulletParam, 'afterInitCallback'>

function request(player: number, shape: Shape, defaults: Defaults): void {
  // Spreading both into a new object takes several times as long, and some frames ask for tens of thousands.
  const param: CreateBulletParam = Object.assign(defaults, shape)
  // Waves fire later, when the caller's vectors have long moved on.
  param.createWorldPos &&= param.createWorldPos.clone()
  param.createDirection &&= param.createDirection.clone()
  _createBullet(player, param)
}

/** The look of a volley tells which upgrade is at work: the key of the first rule that holds, else the plain one. */
export function variant<const Key extends string>(plain: Key, ...rules: [holds: boolean, key: Key][]): Key {
  return rules.find(([holds]) => holds)?.[1] ?? plain
}

/** One rounded roll, so the first and the last come half as often as the others. */
export function pickVariant<const Choice>(choices: readonly Choice[]): Choice {
  return choices[Utils.randomIntegerWithRange(1, choices.length) - 1]
}

/** The record of something that abilities set off. */
export function recordOf(name: SkillName): SkillData {
  const skill = BattleConfigDataManager.Instance.getSkillData(name)
  if (!skill) throw new Error(`The skill ${name} has no record`)
  return skill
}

/** No plain getter: a call may roll, and may reset a counter of the day. So each use of the number is a call of its own. */
export function waveAdd(player: number, skill: SkillData): number {
  return stats().getWaveAddNum(player, skill.getSkillRange())
}

/** Without a record it is the add that abilities get, which leaves out the one for weapons. */
export function splitAdd(player: number, skill?: SkillData): number {
  return stats().getSplitAddNum(player, skill?.getSkillType() ?? SkillType.None)
}

export function wavesOf({ player, skill, level }: Cast): number {
  return skill.getWaveNum(level) + waveAdd(player, skill)
}

export function splitsOf({ player, skill, level }: Cast): number {
  return skill.getSplitNum(level) + splitAdd(player, skill)
}

type Counts = Pick<CreateBulletParam, 'waveNum' | 'splitNum'>

/** An ability's counts with what the build adds. */
export function withAdds(player: number, skill: SkillData, waves: number, splits: number): Counts {
  return { waveNum: waves + waveAdd(player, skill), splitNum: splits + splitAdd(player) }
}

/** From the character an ability gets the build's adds; from any other point it does not. */
export function countsFrom(
  origin: Readonly<Vec2> | null | undefined,
  player: number,
  skill: SkillData,
  waves: number,
  splits: number,
): Counts & Pick<CreateBulletParam, 'createWorldPos'> {
  return origin ? { waveNum: waves, splitNum: splits, createWorldPos: origin } : withAdds(player, skill, waves, splits)
}

/** The first extra argument of a cast if it is a number, else 0. */
export function numberArgument({ extra: [first] }: Cast): number {
  return typeof first === 'number' ? first : 0
}

/** An extra argument of a cast if it is a place or a direction. */
export function placeArgument({ extra }: Cast, index = 0): Readonly<Vec2> | undefined {
  const argument = extra.at(index)
  return typeof argument === 'object' ? argument : undefined
}

/** Counts the cast in a counter of the day, and tells whether that has reached a multiple of `n`. */
export function isNthCast(player: number, counter: PropertyType, n: number): boolean {
  stats().addCountInOneDay(player, counter)
  return stats().getCountInOneDay(player, counter) % n === 0
}

/** All round, or else a fan along the aim. */
export function roundIf(isRound: boolean): CreateBulletAimType {
  return isRound ? CreateBulletAimType.Round : CreateBulletAimType.Direction
}

/** How much larger the build makes what is cast. Blows that travel multiply their speed by it, to reach farther too. */
export function sizeFactor({ player, skill }: Cast): number {
  return 1 + stats().getScaleMultiRate(player, skill.getSkillType(), skill.getSkillRange())
}

/** Places the first projectile of a wave by the nearest enemy and the others by random ones, or else by the character. */
export function nearEnemies(player: number, scatter: number): (splitIndex: number) => Vec2 {
  return (splitIndex) => {
    const offset = scattered(new Vec2(), scatter)
    const enemy = splitIndex === 0 ? world().getNearestEnemyObj(player) : world().getRandEnemyObj()
    return enemy?.node.worldPosition.add(offset) ?? charaPosition(player)?.add(offset) ?? offset
  }
}
