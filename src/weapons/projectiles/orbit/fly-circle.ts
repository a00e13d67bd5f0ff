import { PropertyType as P } from '@/data/vocab'
import { CharaDataManager } from '@/managers'
import { Orbiter } from './orbiter'

const RADIUS = 200

export class BulletFlyCircleController extends Orbiter {
  protected override onInit(): void {
    const stats = CharaDataManager.Instance
    const player = this._fromCharaIndex
    const sizeBonus = stats.getScaleMultiRate(player, this.getSkillType(), this.getSkillRange())
    const hpBonus = this.ownerGain(P.SKILL_108_RADUIS_MAX_HP) * stats.getExtraMaxHp(player)
    this.enterOrbit(RADIUS * (1 + sizeBonus) * (1 + hpBonus), 0.2)
    if (this.ownerHolds(P.SKILL_108_SPEED_HALF_LIFE_TIME_DOUBLE)) {
      this._rotateSpeed /= 2
      this.multiTotalLifeTime(2)
    }
    if (this.ownerHolds(P.SKILL_108_ROTATE_STAY)) this.centre = this._charaNode?.position ?? null
  }
}
