import { BattleConstConfig } from '@/data/config/battle-const'
import { HitType, type PropertyType } from '@/data/vocab'

/** Freeze, stun, horror or slow. */
export class Control {
  on = false
  left = 0
  /** Counts down only while the status is off. */
  immunity = 0
  owner = 0
  untilPulse = 0
}

/** Burn, bleed or poison. */
export class Ailment {
  on = false
  left = 0
  tickDamage = 0
  /** Ticks in the enemy's whole life. */
  ticks = 0
  owner = 0

  /** A start never resets `untilTick`. */
  constructor(public untilTick: number) {}
}

/** All that happens to an enemy between its set-up and its death. Each life gets a new one, so nothing carries over. */
export class EnemyLife {
  /** Seconds of battle time since the set-up; the fields that end in `At` are read against it. */
  age = 0
  splashAt = 0
  squashAt = 0
  stainAt = 0
  calmFaceAt = 0
  untilRetarget = 1
  /** Seconds left of the red blinking by which a boss announces a skill. */
  warningLeft = 0

  takesKnockBack = true
  spirals = false
  isInScreen = false
  isHittingChara = false
  /** When set, damage of any other type is cut to 1. */
  onlyHitType = HitType.NONE
  onDamaged: ((damage: number) => void) | null = null

  lastAttacker = 0
  lastHitType = HitType.NONE
  readonly hitTypes = new Set<HitType>()
  hits = 0
  thunderHits = 0
  fireHits = 0
  recycleDaggerHits = 0
  hitsOnCharas = 0
  blastBonus = 0
  isLightingChained = false
  lightningChainedNum = 0
  isBeingFinished = false

  readonly freeze = new Control()
  readonly stun = new Control()
  readonly horror = new Control()
  readonly slow = new Control()
  slowRate = 0
  slowedSeconds = 0

  readonly burn = new Ailment(BattleConstConfig.BurnDamageIntervalTime)
  readonly bleed = new Ailment(BattleConstConfig.BleedDamageIntervalTime)
  readonly poison = new Ailment(BattleConstConfig.PoisonDamageIntervalTime)
  bleedBonus = 0
  isPoisonDealtAtOnce = false

  hasGrownDamage = false
  hasGrownChaosDamage = false

  /** The age from which a property may act on this enemy again. */
  private readonly readyAt = new Map<PropertyType, number>()

  isReady(property: PropertyType): boolean {
    return (this.readyAt.get(property) ?? 0) <= this.age
  }

  rest(property: PropertyType, seconds: number): void {
    this.readyAt.set(property, this.age + seconds)
  }
}
