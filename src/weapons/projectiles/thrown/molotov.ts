/*
 * A lobbed bottle whose landing does the work: one fire where it breaks, then, as the owner's
 * skills allow, more fires around it, a blast and smaller bottles. Its distance and starting place
 * must be set after onInit and before setMoveDirection, which fixes the arc.
 */
import { PropertyType as P, SkillName } from '@/data/vocab'
import { stats, times, world } from '@/effects'
import type { Vec2 } from '@/engine'
import { scattered } from '@/weapons/core/shared-traits'
import { createExplodeBullet, createFireBullet } from '@/weapons/creators'
import { LobbedBullet } from './arc'

const THROW_DISTANCE = 250
const FARTHER_PER_WAVE = 150
const FIRE_SCATTER = 100
const SHARD_SIZE = 0.5

/** Leaves fire where it breaks, and may burst into smaller bottles that cannot burst again. */
export class BulletMolotovController extends LobbedBullet {
  private canSplit = false

  protected override onInit(): void {
    super.onInit()
    this.canSplit = false
    this.throwDistance = THROW_DISTANCE
  }

  /** With `from` it is one of the small bottles, and is thrown from there. */
  setCanSplit(canSplit: boolean, from?: Readonly<Vec2> | null): void {
    this.canSplit = canSplit
    if (!from) return
    // The arc starts from this position, which startThrow reads.
    this.node.worldPosition = from
    this.multiScale(SHARD_SIZE)
  }

  setWaveIndex(index: number): void {
    // Index 0 adds nothing; index 2 gives 250 + 2 × 150 = 550.
    if (this.ownerHolds(P.SKILL_801_FAR)) this.throwDistance += FARTHER_PER_WAVE * index
  }

  protected override startFire(place: Vec2): void {
    const player = this._fromCharaIndex
    createFireBullet(player, place)
    // Each extra fire gets its own scattered place around the first.
    times(this.ownerValue(P.SKILL_801_MORE_FIRE), () => createFireBullet(player, scattered(place, FIRE_SCATTER)))
    if (this.ownerHolds(P.SKILL_801_EXPLODE)) createExplodeBullet(player, place)
    const bottles = this.ownerValue(P.SKILL_801_SPLIT_MORE)
    if (this.canSplit && bottles > 0) {
      world().createBullet(player, SkillName.MOLOTOV, stats().getSkillLevel(player, SkillName.MOLOTOV), bottles, place)
    }
  }
}
