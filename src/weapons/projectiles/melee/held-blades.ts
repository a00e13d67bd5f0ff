// Blades that whirl once around the character and travel with it. Life and hit limit are the record's.
import { SkillName } from '@/data/vocab'
import { stats } from '@/effects'
import { BattleConfigDataManager } from '@/managers'
import { BulletController } from '@/weapons/core/bullet-controller'
import { rollMirrored } from '@/weapons/core/common-bullets'
import { stayWithChara } from '@/weapons/core/motion'
import type { RowNeeds } from '@/weapons/core/row-needs'
import { damageFrom } from '@/weapons/core/shared-traits'

class HeldBlade extends BulletController {
  /** It turns only once. In a longer life it would then stand still and go on hitting. */
  static override readonly needs: RowNeeds = { most: { LifeTime: 0.35 } }

  protected override onInit(): void {
    this.whirl(true)
  }

  override move(): void {
    stayWithChara(this)
  }

  /** The blur is drawn for a clockwise turn, so the other way round the picture is mirrored. */
  protected whirl(counterClockwise: boolean): void {
    this._picture.popIn(0.2, 0.05, counterClockwise)
    this._picture.turn(counterClockwise ? 360 : -360, 0.2)
  }
}

export class BulletFutureSwordMController extends HeldBlade {}

/** As strong and as large as the owner's triple blade, if there is one. */
export class BulletBigBladeController extends HeldBlade {
  protected override onInit(): void {
    super.onInit()
    const player = this._fromCharaIndex
    const level = stats().getSkillLevel(player, SkillName.TRIPLE_BLADE)
    const blade = BattleConfigDataManager.Instance.getSkillData(SkillName.TRIPLE_BLADE)
    if (level <= 0 || !blade) return
    this._damageRate = blade.getDamageRate(level)
    this.setDamage(this.calBulletInitDamage())
    this._scaleRate = blade.getScaleRate(level)
    this.multiScale(1 + stats().getScaleMultiRate(player, blade.getSkillType(), this.getSkillRange()))
  }
}

export class BulletWarFlagController extends HeldBlade {
  protected override onInit(): void {
    this.whirl(rollMirrored())
  }

  override calBulletInitDamage(): number {
    return damageFrom(
      this,
      (stats().getAttackDamage(this._fromCharaIndex) + stats().getDefence(this._fromCharaIndex)) / 2,
    )
  }
}
