import type { EnemyBulletController } from '@/enemies/attacks/enemy-bullet-controller'
import type { Node, Vec2, XY } from '@/engine'
import { type LegacyRecord, numberOf } from '../../compat/record'
import { EnemyBulletCircleWarningController } from '../../factory/circle-warning'
import type { Factory } from '../../factory/factory'
import { after, inWaves, put, track } from '../../factory/put'
import type { Foe } from '../enemies/traits'
import type { Kind } from '../shots/kinds'

/** What a caller adds to an attack; each pattern says what it makes of it. */
export type Extra = number | XY | (() => void) | null | undefined

export interface Attack {
  damage: number
  enemy: Foe | null
  record: LegacyRecord | null
  extra?: readonly Extra[]
}

export type Pattern = (cast: Cast) => void
type Place = XY | Node | null
type SetUp<T> = (shot: T) => void

const CIRCLE = {
  path: 'module/bullet_warning/prefab/EnemyBulletCircleWarningObj',
  layer: '_warningNode',
  type: EnemyBulletCircleWarningController,
} as const

/** One call of an attack: what it reads from its record, where it aims, and the ways to put its pieces on the field. */
export class Cast {
  readonly damage: number
  readonly enemy: Foe | null
  readonly record: LegacyRecord | null
  readonly extra: readonly Extra[]

  constructor(
    readonly factory: Factory,
    { damage, enemy, record, extra = [] }: Attack,
  ) {
    this.damage = damage
    this.enemy = enemy
    this.record = record
    this.extra = extra
  }

  get count(): number {
    return this.record?.getSkillNum() ?? 0
  }
  get interval(): number {
    return this.count > 0 ? (this.record?.getDuration() ?? 0) / this.count : 0
  }
  get scale(): number {
    return this.record?.getScaleRate() ?? 1
  }
  get specialType(): number {
    return this.record?.getSpecialType() ?? 0
  }

  /** The number with which a custom parameter begins. */
  param(index = 0): number {
    return this.record?.getCustomParam(index) ?? 0
  }
  parts(index = 0): string[] {
    return (this.record?.getCustomText(index) ?? '').split('|')
  }
  /** Nothing for a part that is missing or empty. */
  part(part: number, index = 0): number | undefined {
    const text = this.parts(index)[part]
    return text ? Math.trunc(numberOf(text)) : undefined
  }
  /** A part in milliseconds, as seconds. */
  timePart(part: number, index = 0): number | undefined {
    const milliseconds = this.part(part, index)
    return milliseconds === undefined ? undefined : milliseconds / 1000
  }

  extraNumber(index: number): number {
    const value = this.extra[index]
    return typeof value === 'number' ? value : 0
  }
  extraPoint(index: number): XY | null {
    const value = this.extra[index]
    return typeof value === 'object' ? value : null
  }
  runExtra(index: number): void {
    const value = this.extra[index]
    if (typeof value === 'function') value()
  }

  /** An attack without an enemy comes from the character's own spot. */
  get enemyNode(): Node {
    return this.enemy?.node ?? this.charaNode
  }
  get charaNode(): Node {
    const { _charaNode: node } = this.factory
    if (!node) throw new Error('An enemy attacks before the factory has its character')
    return node
  }
  source(): Vec2 {
    return this.enemyNode.worldPosition
  }
  target(): Vec2 {
    return this.charaNode.worldPosition
  }
  aimVector(from: XY = this.source()): Vec2 {
    return this.target().subtract(from)
  }
  /** As a bearing. */
  aim(from?: XY): number {
    return this.aimVector(from).bearing()
  }

  after(seconds: number, work: () => void): void {
    after(this.factory, seconds, work)
  }
  /** The record's count of steps, spread over its duration. */
  timed(step: () => void, count = this.count): void {
    inWaves(this.factory, count, this.interval, step)
  }

  /** Neither listed nor with a body. `value` is the fourth of `initParam`: seconds for a warning. */
  show<T extends EnemyBulletController>(kind: Kind<T> & { value?: number }, at: Place, setUp?: SetUp<T>): void {
    put(this.factory, { ...kind, at }, (shot, key) => {
      shot.initParam(this.factory.getEnemyBulletIncreasedId(), key, this.record, kind.value ?? this.damage)
      setUp?.(shot)
    })
  }

  /** Listed, but harmless. */
  list<T extends EnemyBulletController>(kind: Kind<T>, at: Place, setUp?: SetUp<T>): void {
    this.show(kind, at, (shot) => {
      setUp?.(shot)
      this.factory._enemyBulletObjs.push(shot)
    })
  }

  fire<T extends EnemyBulletController>(kind: Kind<T>, at: Place, setUp?: SetUp<T>): void {
    this.show(kind, at, (shot) => {
      setUp?.(shot)
      track(this.factory._enemyBulletObjs, shot)
    })
  }

  /** `onEnd` gets the spot of the circle, before any `shift` of its drawing. */
  circle(at: XY | Node, { size, seconds = 0, shift }: Circle, onEnd?: (spot: Vec2) => void): void {
    put(this.factory, { ...CIRCLE, at }, (circle, key) => {
      const spot = circle.node.worldPosition
      if (shift) circle.node.worldPosition = spot.clone().add(shift)
      circle.initParam(this.factory.getEnemyBulletIncreasedId(), key, null, seconds)
      circle.setCallback(() => onEnd?.(spot), size)
    })
  }

  /** Casts the skill whose id is the whole of the first parameter, if there is one. */
  followUp(seconds: number, ...extra: Extra[]): void {
    const { factory, damage, enemy } = this
    const id = Number(this.record?.getCustomText(0))
    if (!(id > 0)) return
    this.after(seconds, () => factory.createEnemyBullet(damage, enemy, factory.config.getEnemySkillData(id), ...extra))
  }
}

interface Circle {
  size: number
  seconds?: number
  shift?: XY
}
