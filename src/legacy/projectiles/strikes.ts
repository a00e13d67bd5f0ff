// What comes down on one spot and hurts there for a moment.
import { SkillName } from '@/data/vocab'
import { LegacySkillName, SubSkillId } from '../compat/vocab'
import { StandingBullet } from './timed-bullet'

class Strike extends StandingBullet {
  /**
   * Counted from the start of the life. `onInit` shuts the hit box and queues both ends; if one
   * long frame passes both, the opening still runs before the closing.
   */
  protected override readonly window: readonly [number, number] = [0.2, 0.4]
}

export class BulletThunderController extends Strike {
  protected override begin(): void {
    // Opaque until 0.5 s, half gone at 0.75 s and invisible at 1 s, so the picture outlasts the
    // hit box, which shuts at 0.4 s.
    this.fade(this.spriteAt('Sprite'), 0.5, 0.5)
  }
}

export class BulletThunderExController extends BulletThunderController {}

export class BulletAdvancedThunderController extends Strike {}

export class BulletAdvancedThunderExController extends Strike {
  /**
   * No step here resets it between lives, so it has to be set for each use, with false as well as
   * true.
   */
  private _isLastThunder = false

  /** Before `initParam`, which leaves it as it is. */
  setIsLast(isLast: boolean): void {
    this._isLastThunder = isLast
  }

  /**
   * Asked for by `onInit` as the life begins, which is why the flag has to be there before.
   */
  protected override clipName(): string {
    return this._isLastThunder ? 'anim_03' : 'anim_02'
  }

  protected override onWindowOpen(): void {
    super.onWindowOpen()
    const { world } = this
    const parentSkillName = LegacySkillName.ADVANCED_THUNDER
    const group = world.config.getGroupIdBySkillName(parentSkillName)
    // Only the last bolt of a cast may leave a whirlwind, and only if that sub-skill is usable in
    // the group of the parent skill.
    if (!this._isLastThunder || !world.stats.canUseSubSkillId(group, SubSkillId.WHIRLWIND)) return
    const param = { pos: this.node.worldPosition, parentSkillName }
    world.createSubSkillBullet(world.config.getSkillData(SubSkillId.WHIRLWIND), param, this._charaIndex)
  }
}

export class BulletFlagFireBallController extends StandingBullet {
  protected override readonly sound = 'sky_ball_fall'
  /**
   * The wide type lets the subclass name other bounds; with `as const` here, its 0.33 would not
   * compile.
   */
  protected override readonly window: readonly [number, number] = [0.3, 0.5]
}

/** Its impact sets off every sub-skill that has been learned for it. */
export class BulletSkyFireBallController extends BulletFlagFireBallController {
  protected override readonly window = [0.33, 0.5] as const

  protected override onWindowOpen(): void {
    super.onWindowOpen()
    const { world } = this
    const parentSkillName = SkillName.SKY_FIREBALL
    const learned = world.stats.getCurLearnedSubSkillIdMap().get(world.config.getGroupIdBySkillName(parentSkillName))
    // Passes on the buff that this fireball came from, so that the sub-skills carry the same
    // origin.
    const param = { pos: this.node.worldPosition, parentSkillName, buffId: this._fromBuffId }
    // A group with nothing learned has no entry in the map, and then nothing is created.
    for (const { id } of learned ?? [])
      world.createSubSkillBullet(world.config.getSkillData(id), param, this._charaIndex)
  }
}

export class BulletDropSwordController extends Strike {}

export class BulletDropSwordFinalController extends Strike {
  setBackPower(power: number): void {
    this._backPower = power
  }
}

export class BulletFreezePinExController extends Strike {}

export class BulletArrowBombController extends StandingBullet {
  /**
   * The opening at 0 is only queued, so it takes effect in the first update and not during
   * `onInit`.
   */
  protected override readonly window = [0, 0.3] as const
}

/** Where a falling pin was aimed. */
export class BulletAdvancedFreezePinExController extends StandingBullet {
  protected override readonly sound = 'freeze_pin_attack'

  protected override begin(): void {
    // Lasts 0.35 s whatever life the record gives.
    this.live(0.35)
  }
}
