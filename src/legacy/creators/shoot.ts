// What all creators of the character's side share.
import type { SoundName } from '@/app/audio/sound-table'
import { type Node, Vec2, type XY } from '@/engine'
import { AudioManager } from '@/managers'
import { fanOffset, heading } from '../compat/bearings'
import type { SubSkillParam } from '../compat/bullet'
import type { LegacyRecord } from '../compat/record'
import type { Factory } from '../factory/factory'
import { after, inWaves, put, track } from '../factory/put'
import { type Entry, MARKS, pathOf, SHOTS, type ShotName, type ShotOf, USUAL_HOME } from '../projectiles/catalogue'
import type { GroundMark } from '../projectiles/marks'
import type { TimedBullet } from '../projectiles/timed-bullet'

export interface Shot<Name extends ShotName> {
  name: Name
  record: LegacyRecord | null
  /** The character's place when the projectile is made, unless given. */
  at?: XY | Node
  /** In place of the prefab's usual layer. */
  layer?: Node
  /** For projectiles that an enemy is to count as one. */
  id?: number
  fromCharaId?: number
  /** For the classes whose `initParam` takes another number in the owner's place. */
  value?: number
  param?: SubSkillParam
  sound?: SoundName
  isBodiless?: boolean
  beforeInit?: (bullet: ShotOf<Name>) => void
}

/** `aim` runs between `initParam` and the projectile's entry into the list. */
export function shoot<Name extends ShotName>(
  factory: Factory,
  shot: Shot<Name>,
  aim?: (bullet: ShotOf<Name>) => void,
): void {
  const [type, , , home = USUAL_HOME]: Entry<TimedBullet> = SHOTS[shot.name]
  const placement = {
    path: pathOf(shot.name, home),
    layer: shot.layer ?? home[1],
    type,
    at: shot.at ?? factory._charaNode,
  }
  put(factory, placement, (bullet, key) => {
    shot.beforeInit?.(bullet as ShotOf<Name>)
    bullet.initParam(shot.id ?? factory.getBulletIncreasedId(), key, shot.record, shot.value ?? shot.fromCharaId)
    bullet.setParentSkillName(shot.param?.parentSkillName)
    bullet.setBuffId(shot.param?.buffId)
    AudioManager.Instance.playSound(shot.sound)
    aim?.(bullet as ShotOf<Name>)
    if (shot.isBodiless) factory._bulletObjs.push(bullet)
    else track(factory._bulletObjs, bullet)
  })
}

interface Mark {
  name: keyof typeof MARKS
  at: XY
  delay: number
  scale?: number
}

export function leaveMark(factory: Factory, { name, at, delay, scale }: Mark): void {
  const [type, , , home = USUAL_HOME]: Entry<GroundMark> = MARKS[name]
  after(factory, delay, () =>
    put(factory, { path: pathOf(name, home), layer: home[1], type, at }, (mark, key) => mark.initParam(key, scale)),
  )
}

/** The record's waves, spread over its duration. */
export function eachWave(factory: Factory, record: LegacyRecord, wave: (index: number) => void): void {
  inWaves(factory, record.getWaveNum(), record.getOnceIntervalCooldown(), wave)
}

/** A copy. */
export function aimOf(factory: Factory): Vec2 {
  return factory._charaController?.getCurAimDirection().clone() ?? new Vec2(0, 1)
}

export function charaPlace(factory: Factory): Vec2 {
  return factory._charaNode?.worldPosition ?? factory._charaTempWorldPos.clone()
}

/** A unit vector from the character to the point; the aim if there is no point. */
export function directionTo(factory: Factory, point: Vec2 | null | undefined): Vec2 {
  return point?.clone().subtract(charaPlace(factory)).normalize() ?? aimOf(factory)
}

export function toNearestEnemy(factory: Factory): Vec2 {
  return directionTo(factory, factory.getNearestEnemyObj()?.node.worldPosition)
}

/** Each call of the result gives the next direction of a fan around `middle`. */
export function fanOf(count: number): (middle: Vec2) => Vec2 {
  let index = 0
  return (middle) => heading(middle.bearing() + fanOffset(index++, count))
}

/** Runs `make` with the character's node, if there is one. */
export function withChara(factory: Factory, make: (chara: Node) => void): void {
  if (factory._charaNode) make(factory._charaNode)
}
