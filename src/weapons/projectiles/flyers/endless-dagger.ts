/*
 * Drives a dagger that bounces off walls and enemies and turns its hits into extras for its owner.
 * The start of its life reads the owner's build for smoke and for the number of walls before a
 * split, while the coin property is asked at each touch. Updates run the smoke beat and the coin
 * wait; the hit callbacks then spend that state. Wall hits count down to a new dagger, and
 * touching the owner pays a coin once the wait is over.
 */
import type { CharaController } from '@/chara/controller/chara-controller'
import { countDown } from '@/core/count-down'
import { PropertyType as P, SkillName } from '@/data/vocab'
import { stats, world, worthOf } from '@/effects'
import { Metronome } from '@/weapons/core/metronome'
import { createPoisonSmokeBullet } from '@/weapons/creators'
import { SpinningBullet } from './spinners'

const NEVER = -1
const FIRST_COIN_WAIT = 1
const COIN_WAIT = 15

/** Bounces between walls and enemies all day. */
export class BulletEndlessDaggerController extends SpinningBullet {
  protected override readonly turnTime = -0.2
  private readonly smoke = new Metronome(0.2)
  private smokes = false
  private wallsBeforeSplit = NEVER
  private coinWait = 0

  protected override onInit(): void {
    super.onInit()
    this.smokes = this.ownerHolds(P.SKILL_212_CREATE_POISON_SMOKE)
    this.smoke.restart()
    this.coinWait = FIRST_COIN_WAIT
    this.resetSplitCount()
    this._canBounceEnemy = this._canBounceWall = true
    stats().addCountInOneDay(this._fromCharaIndex, P.SKILL_ENDLESS_DAGGER_NUM)
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt)
    if (this.smokes && this.smoke.tick(dt)) {
      createPoisonSmokeBullet(this._fromCharaIndex, this.node.worldPosition)
    }
    this.coinWait = countDown(this.coinWait, dt)
  }

  override onHitWall(): void {
    // With a worth of 3, three wall hits return and leave 0, and the fourth splits. That fourth
    // hit also takes the count to -1, which equals NEVER, so without the reset below the dagger
    // would not split again.
    if (this.wallsBeforeSplit === NEVER || this.wallsBeforeSplit-- > 0) return
    const player = this._fromCharaIndex
    const level = stats().getSkillLevel(player, SkillName.ENDLESS_DAGGER)
    // The direction is cloned first, because scaling it in place would turn this dagger round as
    // well.
    const backwards = this._moveDirection.clone().scale(-1)
    world().createBullet(player, SkillName.ENDLESS_DAGGER, level, this.node.worldPosition, backwards)
    this.resetSplitCount()
  }

  override onCharaHit(chara: CharaController): void {
    const player = this._fromCharaIndex
    if (this.coinWait > 0 || chara.getCharaIndex() !== player || !this.ownerHolds(P.SKILL_212_CREATE_MONEY)) return
    world().createExtraMoney(player, 1, this.node.worldPosition)
    this.coinWait = COIN_WAIT
  }

  private resetSplitCount(): void {
    // A worth of 0 has to become NEVER, since a count of 0 would split at the very next wall. The
    // build is read anew after each split.
    this.wallsBeforeSplit = worthOf(this._fromCharaIndex, P.SKILL_212_SPLIT_ON_WALL) || NEVER
  }
}
